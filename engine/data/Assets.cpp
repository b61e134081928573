/*
 * Finds the assets folder, turns addresses into paths below it, and reads files or whole records
 * from there. Every access by address goes through Locate, which rejects unsuitable addresses
 * before the disk is touched. The folder path and the loaded records are shared by the whole
 * process; the folder is searched for on first use, unless FindFolder was called earlier.
 */
#include "engine/data/Assets.h"

#include "engine/core/Text.h"
#include "engine/data/JsonText.h"
#include "engine/data/ProblemLog.h"
#include "engine/data/RecordFile.h"

#include <algorithm>
#include <cerrno>
#include <filesystem>
#include <fstream>
#include <map>
#include <memory>
#include <system_error>

namespace Engine {
namespace {

namespace fs = std::filesystem;

constexpr const char* FolderName = "assets";

std::string& FolderPath() {
  static std::string path;
  return path;
}

using LoadedRecords = std::map<std::pair<std::string, const DataType*>, std::unique_ptr<LooseValue>, std::less<>>;
// The type is part of the key, so one file loaded as two types gives two separate records.
LoadedRecords& Loaded() {
  static LoadedRecords loaded;
  return loaded;
}

// Returns nullopt for an address that could leave the assets folder.
std::optional<fs::path> Locate(std::string_view address) {
  std::string_view file = address.substr(0, address.find(':'));
  if (file.empty() || file.find('\0') != std::string_view::npos || file.find('\\') != std::string_view::npos) return {};
  // An empty step also means a leading slash. Without this test, "/etc/x" would replace the assets
  // folder in the join below instead of extending it.
  for (std::string_view step : SplitText(file, '/')) {
    if (step.empty() || step == "." || step == "..") return {};
  }
  return fs::path(Assets::Folder()) / file;
}

}  // namespace

bool Assets::FindFolder(const std::string& known) {
  std::vector<fs::path> candidates;
  std::error_code error;
  if (!known.empty()) {
    candidates.emplace_back(known);
  } else {
    candidates.emplace_back(fs::current_path(error) / FolderName);
    // The executable of a build tree lies a few folders below the project root.
    fs::path folder = fs::read_symlink("/proc/self/exe", error).parent_path();
    // From /p/build/bin/game this tries /p/build/bin, /p/build, /p and /. The parent of the root
    // is the root itself, so the count is what ends the loop there; an empty path means that the
    // link could not be read.
    for (int level = 0; level < 4 && !folder.empty(); ++level, folder = folder.parent_path()) {
      candidates.push_back(folder / FolderName);
    }
  }
  for (const fs::path& candidate : candidates) {
    if (!fs::is_directory(candidate, error)) continue;
    // Made absolute, so that a later change of the working directory doesn't move it.
    FolderPath() = fs::absolute(candidate, error).lexically_normal().string();
    return true;
  }
  return false;
}

const std::string& Assets::Folder() {
  // Storing the bare name after a failed search also keeps later calls from searching again.
  if (FolderPath().empty() && !FindFolder()) FolderPath() = FolderName;
  return FolderPath();
}

std::string Assets::PathOf(std::string_view address) {
  std::optional<fs::path> path = Locate(address);
  std::error_code error;
  return path && fs::is_regular_file(*path, error) ? path->string() : "";
}

bool Assets::Exists(std::string_view address) { return !PathOf(address).empty(); }

std::int64_t Assets::Size(std::string_view address) {
  std::string path = PathOf(address);
  std::error_code error;
  std::uintmax_t size = path.empty() ? 0 : fs::file_size(path, error);
  // An empty file has size 0, so a missing one needs a different value.
  return path.empty() || error ? -1 : static_cast<std::int64_t>(size);
}

std::optional<std::string> Assets::Read(std::string_view address, Problems& problems) {
  auto fail = [&](std::string reason) -> std::optional<std::string> {
    problems.push_back({std::string(address), 0, "", std::move(reason)});
    return std::nullopt;
  };
  if (!Locate(address)) return fail("this is no address of an asset");
  std::string path = PathOf(address);
  if (path.empty()) return fail("there is no such file in " + Folder());
  std::ifstream file(path, std::ios::binary);
  if (!file) return fail("can't be opened: " + std::generic_category().message(errno));
  std::string content(std::istreambuf_iterator<char>(file), {});
  if (file.bad()) return fail("can't be read to its end");
  return content;
}

std::optional<std::string> Assets::Read(std::string_view address) {
  Problems problems;
  std::optional<std::string> content = Read(address, problems);
  LogAssetProblems(problems);
  return content;
}

std::vector<std::string> Assets::List(std::string_view folder, std::string_view ending) {
  std::vector<std::string> addresses;
  fs::path root = Folder();
  // Locate rejects an empty address, so the root is taken directly.
  std::optional<fs::path> start = folder.empty() ? root : Locate(folder);
  if (!start) return addresses;
  std::error_code error;
  for (fs::recursive_directory_iterator at(*start, error), end; !error && at != end; at.increment(error)) {
    // A file whose status can't be read is skipped. Using `error` here would end the whole walk.
    std::error_code ignored;
    std::string address = at->path().lexically_relative(root).generic_string();
    if (at->is_regular_file(ignored) && address.ends_with(ending)) addresses.push_back(std::move(address));
  }
  // The file system gives no fixed order, so sorting makes the result the same everywhere.
  std::sort(addresses.begin(), addresses.end());
  return addresses;
}

void* Assets::LoadRecord(std::string_view address, const DataType& type, Problems* problems) {
  std::pair key(std::string(address), &type);
  // A cached record returns before any reading, so only the first load reports problems.
  if (auto found = Loaded().find(key); found != Loaded().end()) return found->second->Get();

  Problems found;
  auto record = std::make_unique<LooseValue>(type);
  if (std::optional<JsonValue> file = ReadRecordFile(address, found)) {
    Problems wrong = ReadJson(*file, type, record->Get(), JsonMode::Authored);
    found.insert(found.end(), wrong.begin(), wrong.end());
  }
  if (problems)
    problems->insert(problems->end(), found.begin(), found.end());
  else
    LogAssetProblems(found);
  // The record is cached even if the file could not be read. Callers then get a valid object with
  // default values, and the file is not tried again until Unload.
  return (Loaded()[std::move(key)] = std::move(record))->Get();
}

void Assets::Unload() {
  // This destroys the records. A ConfigRef that was already read still holds its pointer, so it
  // must not be used afterwards.
  Loaded().clear();
  ForgetLoggedAssetProblems();
}

}  // namespace Engine
