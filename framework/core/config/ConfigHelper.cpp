#include "framework/core/config/ConfigHelper.h"

#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "engine/data/JsonText.h"
#include "engine/data/ProblemLog.h"
#include "engine/host/Application.h"
#include "engine/platform/AtomicFile.h"
#include "framework/core/config/ConfigSection.h"

namespace Zolt::Core {
namespace {

std::string FileName(const ConfigSection& section) { return ConfigHelper::FixName(section.Name()) + ".json"; }
std::string OverridePath(const ConfigSection& section) {
  return ConfigHelper::PathInPersistentData() + "/" + FileName(section);
}

void CollectSecretKeys(const DataType& type, std::set<const DataType*>& visited, std::vector<std::string>& keys) {
  if (!visited.insert(&type).second) return;  // a record may contain itself
  if (type.Item) CollectSecretKeys(type.Item(), visited, keys);
  for (const Field& field : type.Fields) {
    if (field.IsSecret) keys.push_back(field.Key);
    if (field.IsSecret && *field.FormerName) keys.emplace_back(field.FormerName);
    CollectSecretKeys(field.Type(), visited, keys);
  }
}

bool Names(std::string_view line, const std::string& key) {  // keys are read in any case
  const auto isSame = [](char a, char b) { return std::tolower(a) == std::tolower(b); };
  return std::search(line.begin(), line.end(), key.begin(), key.end(), isSame) != line.end();
}

// Leaves out each line that names a Secret() field, and the value's line if that is the next one. By text, because the
// file may be no valid JSON.
std::string WithoutSecrets(std::string_view text, const DataType& type) {
  std::vector<std::string> keys;
  std::set<const DataType*> visited;
  CollectSecretKeys(type, visited, keys);
  std::string kept;
  bool awaitsValue = false;
  for (const std::string_view line : SplitText(text, '\n')) {
    const bool isSecret =
        awaitsValue || std::ranges::any_of(keys, [&](const std::string& key) { return Names(line, key); });
    awaitsValue = isSecret && (TrimText(line).empty() || TrimText(line).ends_with(':'));
    kept.append(isSecret ? "(hidden)" : line).push_back('\n');
  }
  kept.pop_back();
  return kept;
}

bool Populate(ConfigSection& section, const std::string& text, const std::string& file) {
  Problems problems;
  const JsonValue tree = JsonValue::Parse(text, file, problems);
  if (problems.empty() && !tree.IsObject()) problems.push_back({file, tree.Line(), "", "expected an object"});
  if (tree.IsObject()) {
    const Problems wrong = ReadJson(tree, section.GetFields(), &section, JsonMode::Replace);
    problems.insert(problems.end(), wrong.begin(), wrong.end());
  }
  if (!problems.empty()) Log::Warning(Summarize(problems));
  return problems.empty();
}

// Copies the Secret() texts of `from` that are empty in `into`, also in nested records.
void CopySecrets(const DataType& type, const void* from, void* into) {
  for (const Field& field : type.Fields) {
    if (field.Type().Kind == DataKind::Record) CopySecrets(field.Type(), field.In(from), field.In(into));
    if (!field.IsSecret || field.Type().Kind != DataKind::Text) continue;
    auto& secret = *static_cast<std::string*>(field.In(into));
    if (secret.empty()) secret = *static_cast<const std::string*>(field.In(from));
  }
}

// An override file is written without secrets, so they still come from the shipped text.
void RestoreSecrets(ConfigSection& section) {
  Problems ignored;
  const auto text = Assets::Read("Configs/" + FileName(section), ignored);
  if (!text) return;
  const LooseValue shipped(section.GetFields());
  ReadJson(*text, section.GetFields(), shipped.Get(), JsonMode::Replace);
  CopySecrets(section.GetFields(), shipped.Get(), &section);
}

}  // namespace

std::string ConfigHelper::FixName(std::string_view name) {
  std::string fixed;
  for (const char c : name)
    if (static_cast<unsigned char>(c) > ' ' && std::string_view("\"*/:<>?\\|").find(c) == std::string_view::npos)
      fixed += c;
  return fixed;
}

std::string ConfigHelper::PathInPersistentData() {
  const Application& application = Application::Get();
  return application.PersistentDataPath() + "/Configs/" + application.Version();
}

bool ConfigHelper::TryPopulateFromPersistentDataTo(ConfigSection& section) {
  const std::string path = OverridePath(section);
  try {
    const auto text = AtomicFile::Read(path);
    if (!text || !Populate(section, *text, path)) return false;
    RestoreSecrets(section);
    return true;
  } catch (const std::exception& exception) {
    Log::Warning(exception.what());
    return false;
  }
}

void ConfigHelper::SaveSectionToPersistentData(const ConfigSection& section) {
  const std::string path = OverridePath(section);
  try {
    AtomicFile::Write(path, WriteJson(section.GetFields(), &section, JsonMode::Replace, JsonLayout::Indented));
  } catch (const std::exception& exception) {
    Log::Error("Can't save config " + section.Name() + " to " + path);
    Log::Exception(exception.what());
  }
}

void ConfigHelper::PopulateFromAddressedAssetsTo(ConfigSection& section) {
  const std::string file = FileName(section);
  Problems problems;
  const auto text = Assets::Read("Configs/" + file, problems);
  if (!text)
    return Log::Warning("Can't load " + file + ": " + (problems.empty() ? "no such asset" : problems[0].ToText()));
  if (!Populate(section, *text, file))
    Log::Error("Can't load config " + file + ": wrong json\n" + WithoutSecrets(*text, section.GetFields()));
}

}  // namespace Zolt::Core
