#pragma once
#include "framework/core/app/Service.h"
#include "framework/core/config/ConfigSection.h"

namespace Zolt::Core {

// A remote key-value source. Each TryGetValue returns whether the key exists.
struct IRemoteConfig {
  virtual ~IRemoteConfig() = default;
  // Sent on the main thread when new values are available.
  virtual const Signal& OnFeaturesUpdated() const = 0;
  virtual bool TryGetValue(const std::string& key, bool& value) const = 0;
  virtual bool TryGetValue(const std::string& key, std::int64_t& value) const = 0;
  virtual bool TryGetValue(const std::string& key, double& value) const = 0;
  virtual bool TryGetValue(const std::string& key, std::string& value) const = 0;
};

// Declares that a field of a configuration section can be overridden remotely.
struct RemotePropertyAttribute {
  std::string Property;       // the field's name in the section's field list
  std::string Id;             // the remote key
  bool AlwaysUpdate = false;  // also on fetches after the first
};

// Implemented by the configuration sections that have remote properties.
struct IRemoteProperties {
  virtual ~IRemoteProperties() = default;
  virtual std::vector<RemotePropertyAttribute> RemoteProperties() const = 0;
};

// Overrides configuration fields from an IRemoteConfig, at start and whenever it reports new values. A value that can't
// be converted is logged and leaves its field unchanged. The game binds neither this service nor a source.
class RemoteConfigService : public Service {
 public:
  void Construct(All<ConfigSection> sections, IRemoteConfig* remote);
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "RemoteConfig"; }
  void Terminate() override;

  // Null if the container has no source.
  IRemoteConfig* Implementation() const { return _remote; }

 protected:
  Task<> InitializeAsync() override;

 private:
  void UpdateSections();
  bool UpdateProperty(ConfigSection& section, const RemotePropertyAttribute& property);

  All<ConfigSection> _sections;
  IRemoteConfig* _remote = nullptr;
  Subscription _updates;
  bool _isFirstFetch = true;
};

}  // namespace Zolt::Core
