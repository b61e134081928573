#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

// Base of tunable settings, deserialized from assets/Configs/NAME.json. Missing keys keep their defaults.
//
//   class VibrationConfig : public ConfigSection {
//    public:
//     CONFIG_SECTION(VibrationConfig) { FIELD(LightPattern).Range(0, 3); }
//     int LightPattern = 1;
//   };
#define CONFIG_SECTION(Class)                                                                    \
  const ::Engine::DataType& GetFields() const override { return ::Engine::Fields::Of<Class>(); } \
  DECLARE_FIELDS(Class)

class ConfigSection : public Object {
 public:
  FIELDS(ConfigSection) {}
  virtual const DataType& GetFields() const { return Fields::Of<ConfigSection>(); }

  virtual std::string Name() const { return GetFields().Name; }
  // Called once, after all sections have been read.
  virtual void OnConfigLoaded() {}
  // Called after the values were edited at run time.
  virtual void OnConfigUpdated() {}
};

}  // namespace Zolt::Core
