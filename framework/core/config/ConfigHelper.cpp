/*
 * Loads config sections from JSON and saves them back. A section has two sources under the same
 * file name: an asset shipped with the program and an override in the persistent data folder. Both
 * go through Populate, which reads the fields and logs the problems; an override then gets its
 * missing secrets from the shipped asset. Failures are logged rather than thrown to the caller.
 */
#include "framework/core/config/ConfigHelper.h"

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

// Looks into nested records too, so a secret at any depth counts.
bool HasSecrets(const DataType& type) {
  return std::ranges::any_of(type.Fields, [](const Field& field) {
    return field.IsSecret || (field.Type().Kind == DataKind::Record && HasSecrets(field.Type()));
  });
}

// Returns true only if there was no problem at all. After false the section may already hold some
// of the new values.
bool Populate(ConfigSection& section, const std::string& text, const std::string& file) {
  Problems problems;
  const JsonValue tree = JsonValue::Parse(text, file, problems);
  // Added only if parsing reported nothing, so that a syntax error isn't followed by a second,
  // misleading message.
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
    // Records are entered before the check below, which would skip them because they aren't texts.
    if (field.Type().Kind == DataKind::Record) CopySecrets(field.Type(), field.In(from), field.In(into));
    if (!field.IsSecret || field.Type().Kind != DataKind::Text) continue;
    auto& secret = *static_cast<std::string*>(field.In(into));
    if (secret.empty()) secret = *static_cast<const std::string*>(field.In(from));
  }
}

// An override file is written without secrets, so they still come from the shipped text.
void RestoreSecrets(ConfigSection& section) {
  // Problems with the shipped text are dropped here: without it the override still counts as
  // loaded, just with its secrets as they are.
  Problems ignored;
  const auto text = Assets::Read("Configs/" + FileName(section), ignored);
  if (!text) return;
  // The shipped text is read into a scratch value, because reading it into the section would
  // overwrite the override's other fields.
  const LooseValue shipped(section.GetFields());
  ReadJson(*text, section.GetFields(), shipped.Get(), JsonMode::Replace);
  CopySecrets(section.GetFields(), shipped.Get(), &section);
}

}  // namespace

// Drops spaces, control characters and characters that file names can't hold on some platforms:
// "My Section: A/B" becomes "MySectionAB". The unsigned cast keeps bytes above 127, so UTF-8
// letters survive.
std::string ConfigHelper::FixName(std::string_view name) {
  std::string fixed;
  for (const char c : name)
    if (static_cast<unsigned char>(c) > ' ' && std::string_view("\"*/:<>?\\|").find(c) == std::string_view::npos)
      fixed += c;
  return fixed;
}

std::string ConfigHelper::PathInPersistentData() {
  const Application& application = Application::Get();
  // The version is part of the path, so overrides saved under one version aren't picked up by
  // another.
  return application.PersistentDataPath() + "/Configs/" + application.Version();
}

// False means that there is no override or that it couldn't be read without problems.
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
  // The raw text is added to the log only for sections without secret fields.
  if (!Populate(section, *text, file))
    Log::Error("Can't load config " + file + ": wrong json" + (HasSecrets(section.GetFields()) ? "" : "\n" + *text));
}

}  // namespace Zolt::Core
