/*
 * Copies values from a remote key-value source into the fields of configuration sections.
 * Initialization subscribes to the source and makes a first pass at once; each update makes
 * another. A pass visits the sections that implement IRemoteProperties, finds each declared field
 * by name, and lets the field's data type choose the TryGetValue overload. Conversion errors
 * travel as exceptions up to UpdateProperty, which logs them, so one bad value doesn't end the
 * pass. A section is notified at most once per pass, after its fields are written.
 */
#include "framework/services/remoteconfig/RemoteConfigService.h"

#include <stdexcept>

#include "engine/data/JsonText.h"
#include "framework/core/config/ConfigService.h"

namespace Zolt::Core {

namespace {

// Calls `set` with the remote value of type T. Returns the value's text, or nothing if the key is missing.
template <class T>
std::optional<std::string> Read(const IRemoteConfig& remote, const std::string& key, auto set) {
  T value{};
  // A missing key returns before `set` runs, so the target keeps its configured value.
  if (!remote.TryGetValue(key, value)) return {};
  set(value);
  return Format("{0}", value);
}

void SetEnum(const DataType& type, void* target, const std::string& text) {
  std::int64_t number = 0;
  // The text must convert and lie within Lowest..Highest before anything is written, so a rejected
  // value leaves the target as it was.
  if (!type.Enumeration->FromText(text, number) || number < type.Lowest || number > type.Highest)
    throw std::invalid_argument("\"" + text + "\" is not a value of " + type.Name);
  type.SetInteger(target, number);
}

void SetFromJson(const DataType& type, void* target, const std::string& text) {
  // A trial run, because the reader keeps whatever precedes an error.
  const LooseValue trial(type);
  const Problems problems = ReadJson(text, type, trial.Get(), JsonMode::Replace);
  if (!problems.empty()) throw std::invalid_argument(problems.front().What);
  // The problems of this run are not examined, because the same text has just passed with the same
  // type and mode.
  ReadJson(text, type, target, JsonMode::Replace);
}

std::optional<std::string> Apply(const IRemoteConfig& remote, const std::string& key, const DataType& type,
                                 void* target) {
  using Text = const std::string&;
  switch (type.Kind) {
    case DataKind::Bool: return Read<bool>(remote, key, [&](bool value) { type.SetInteger(target, value); });
    case DataKind::Integer:
      return Read<std::int64_t>(remote, key, [&](std::int64_t value) { type.SetInteger(target, value); });
    case DataKind::Float:
      // Read as a double and narrowed here. The log shows the double's text, not the rounded
      // float.
      return Read<double>(remote, key, [&](double value) { *static_cast<float*>(target) = static_cast<float>(value); });
    case DataKind::Double:
      return Read<double>(remote, key, [&](double value) { *static_cast<double*>(target) = value; });
    case DataKind::Text:
      return Read<std::string>(remote, key, [&](Text value) { *static_cast<std::string*>(target) = value; });
    case DataKind::Enum:
      // An enumeration with a Highest of up to 255 is refused: if the key exists, the callback
      // throws and UpdateProperty logs it. From 256 on, the value is read as text.
      if (type.Highest <= UINT8_MAX)
        return Read<std::int64_t>(remote, key, [](std::int64_t) { throw std::invalid_argument("8-bit enumeration"); });
      return Read<std::string>(remote, key, [&](Text value) { SetEnum(type, target, value); });
    default:
      // Decimal is recognized by the address of its type description, which relies on there being
      // one such object per type. Other types that reach this point are read as JSON text.
      if (&type == &Fields::Of<Decimal>())
        return Read<double>(remote, key, [&](double value) { *static_cast<Decimal*>(target) = Decimal(value); });
      return Read<std::string>(remote, key, [&](Text value) { SetFromJson(type, target, value); });
  }
}

}  // namespace

void RemoteConfigService::Construct(All<ConfigSection> sections, IRemoteConfig* remote) {
  _sections = std::move(sections);
  _remote = remote;
}

std::vector<RequireService> RemoteConfigService::Requirements() const {
  // The `false` goes with the null check in InitializeAsync: a container without a source is
  // allowed.
  return {RequireService::Of<ConfigService>(), RequireService::Of<IRemoteConfig>(false)};
}

Task<> RemoteConfigService::InitializeAsync() {
  if (!_remote) co_return Log("IRemoteConfig not found in container");
  _updates = _remote->OnFeaturesUpdated().Subscribe([this] { UpdateSections(); });
  UpdateSections();
}

void RemoteConfigService::Terminate() {
  // Ends the callbacks that capture `this`, since the source may go on sending updates.
  _updates.Dispose();
  Service::Terminate();
}

void RemoteConfigService::UpdateSections() {
  Log(Format("Update properties from remote. IsFirstFetch: {0}", _isFirstFetch));
  for (ConfigSection* section : _sections) {
    const auto* declared = dynamic_cast<const IRemoteProperties*>(section);
    if (!declared) continue;
    bool isChanged = false;
    for (const RemotePropertyAttribute& property : declared->RemoteProperties())
      isChanged |= UpdateProperty(*section, property);
    if (isChanged) section->OnConfigUpdated();
  }
  // Cleared even when the pass found no key, so a property without AlwaysUpdate has its one chance
  // in the pass that InitializeAsync makes.
  _isFirstFetch = false;
}

bool RemoteConfigService::UpdateProperty(ConfigSection& section, const RemotePropertyAttribute& property) {
  if (!_isFirstFetch && !property.AlwaysUpdate) {
    Log("Skipping property " + property.Id +
        " because it is not first fetch and AlwaysUpdate (for this property) is 'false'");
    return false;
  }
  const Field* field = section.GetFields().FindField(property.Property);
  if (!field) {
    LogError(section.Name() + " has no field " + property.Property);
    return false;
  }
  try {
    // The cast to void* yields the start of the complete object. A ConfigSection reference may
    // point at a base inside it, which would shift the field's address.
    const auto value = Apply(*_remote, property.Id, field->Type(), field->In(dynamic_cast<void*>(&section)));
    Log(value ? Format("Update property {0} with value {1}", property.Id, *value)
              : "Skipping property " + property.Id + " because it is wasn't found in remote config");
    // A value that was found counts as a change even if it equals the old one.
    return value.has_value();
  } catch (const std::exception& failure) {
    Engine::Log::Exception("Failed to convert to " + field->Type().Name + " (" + field->Key + ")\n" +
                           TypeName(typeid(failure)) + "\n" + failure.what());
    return false;
  }
}

}  // namespace Zolt::Core
