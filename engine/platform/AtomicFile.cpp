/*
 * Replaces files so that a reader finds either the old text or the whole new one, and also reads,
 * lists, removes and sets files aside. Replace() fills a file with UnfinishedEnding and renames it
 * over the target, which POSIX does in one step. Write() also flushes the text before the rename
 * and the folder after it; WriteUnflushed() skips both, so a power cut may cost the new text.
 * Fail() turns an error number into an exception that names the path.
 */
#include "engine/platform/AtomicFile.h"

#include <cerrno>
#include <filesystem>
#include <system_error>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Engine {

namespace {

constexpr std::string_view UnfinishedEnding = ".unfinished";

[[noreturn]] void Fail(const char* what, const std::string& path, int error) {
  throw std::runtime_error(std::string("Can't ") + what + " " + path + ": " + std::generic_category().message(error));
}

class Descriptor {
 public:
  explicit Descriptor(int number) : _number(number) {}
  Descriptor(const Descriptor&) = delete;
  Descriptor& operator=(const Descriptor&) = delete;
  ~Descriptor() {
    if (_number >= 0) close(_number);
  }
  bool IsOpen() const { return _number >= 0; }
  int Number() const { return _number; }
  // Some file systems report a full disk only on close.
  bool Close() { return close(std::exchange(_number, -1)) == 0; }

 private:
  // Negative if opening failed or after Close(), which keeps the destructor from closing a number
  // that may belong to another file by then.
  int _number;
};

bool WriteAll(int descriptor, std::string_view text) {
  // write() may take only a part: if it takes 4 of 10 bytes, the loop goes on with the other 6.
  // EINTR means that a signal came before any byte was written.
  while (!text.empty()) {
    ssize_t written = write(descriptor, text.data(), text.size());
    if (written < 0 && errno == EINTR) continue;
    if (written < 0) return false;
    text.remove_prefix(static_cast<size_t>(written));
  }
  return true;
}

// Without this a power cut can undo the rename.
void FlushFolder(const std::string& path) {
  std::string folder = std::filesystem::path(path).parent_path().string();
  Descriptor descriptor(open(folder.empty() ? "." : folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC));
  // The rename has already happened, so a failure here isn't reported.
  if (descriptor.IsOpen()) fsync(descriptor.Number());
}

void Replace(const std::string& path, std::string_view text, bool isFlushed) {
  std::error_code error;
  std::filesystem::path folder = std::filesystem::path(path).parent_path();
  if (!folder.empty()) std::filesystem::create_directories(folder, error);
  if (error) Fail("make the folder of", path, error.value());

  // It lies in the target's folder, because rename() can't move a file to another file system.
  std::string unfinished = path + std::string(UnfinishedEnding);
  Descriptor file(open(unfinished.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644));
  if (!file.IsOpen()) Fail("write", path, errno);
  // The order matters: the text must be on the disk before the rename, or a power cut could leave
  // the new name with missing content. The first step that fails skips the rest and leaves its
  // errno.
  if (!WriteAll(file.Number(), text) || (isFlushed && fsync(file.Number()) != 0) || !file.Close() ||
      rename(unfinished.c_str(), path.c_str()) != 0) {
    // unlink() may overwrite errno.
    int reason = errno;
    unlink(unfinished.c_str());
    Fail("write", path, reason);
  }
  if (isFlushed) FlushFolder(path);
}

}  // namespace

void AtomicFile::Write(const std::string& path, std::string_view text) { Replace(path, text, true); }
void AtomicFile::WriteUnflushed(const std::string& path, std::string_view text) { Replace(path, text, false); }

std::optional<std::string> AtomicFile::Read(const std::string& path) {
  Descriptor file(open(path.c_str(), O_RDONLY | O_NONBLOCK | O_CLOEXEC));  // opening a pipe would wait for its writer
  if (!file.IsOpen()) {
    // A missing file is an ordinary result and differs from an empty one, which gives an empty
    // string.
    if (errno == ENOENT) return std::nullopt;
    Fail("read", path, errno);
  }
  struct stat status;
  if (fstat(file.Number(), &status) != 0) Fail("read", path, errno);
  // Opening a folder for reading succeeds, so it has to be caught here.
  if (S_ISDIR(status.st_mode)) Fail("read", path, EISDIR);
  if (!S_ISREG(status.st_mode)) throw std::runtime_error("Can't read " + path + ": it is no regular file");
  std::string text;
  // The size only saves reallocations. The loop reads up to the actual end, even if the file grows
  // or shrinks meanwhile.
  text.reserve(static_cast<size_t>(status.st_size));
  char piece[1 << 16];
  while (true) {
    ssize_t count = read(file.Number(), piece, sizeof piece);
    if (count < 0 && errno == EINTR) continue;
    if (count < 0) Fail("read", path, errno);
    if (count == 0) return text;
    text.append(piece, static_cast<size_t>(count));
  }
}

std::vector<std::string> AtomicFile::List(const std::string& folder, std::string_view ending) {
  std::vector<std::string> names;
  std::error_code error;
  std::filesystem::directory_iterator entry(folder, error), end;
  for (; !error && entry != end; entry.increment(error)) {
    std::string name = entry->path().filename().string();
    std::error_code ignored;
    // A file left behind by an interrupted write is skipped even if it matches `ending`.
    if (name.ends_with(ending) && !name.ends_with(UnfinishedEnding) && entry->is_regular_file(ignored))
      names.push_back(std::move(name));
  }
  // A missing folder gives an empty list. Other errors throw, so that a partial list isn't taken
  // for a complete one.
  if (error && error != std::errc::no_such_file_or_directory) Fail("list", folder, error.value());
  // The file system gives the entries in no particular order.
  std::sort(names.begin(), names.end());
  return names;
}

std::string AtomicFile::KeepSideCopy(const std::string& path) {
  std::string side = path + ".damaged";
  // Tries ".damaged", then ".damaged-2", ".damaged-3" and so on, because rename() would replace an
  // earlier copy.
  for (int number = 2; std::filesystem::exists(side); number++) side = path + ".damaged-" + std::to_string(number);
  if (rename(path.c_str(), side.c_str()) != 0) Fail("set aside", path, errno);
  FlushFolder(path);
  return side;
}

void AtomicFile::Remove(const std::string& path) {
  // A file that is already gone counts as removed.
  if (unlink(path.c_str()) != 0 && errno != ENOENT) Fail("remove", path, errno);
}

}  // namespace Engine
