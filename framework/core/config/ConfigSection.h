#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

// Values that are tuned without a compiler. They come from assets/Configs/NAME.json; what the text doesn't give keeps
// the constructor's value.
//
//   class VibrationConfig : public ConfigSection {
//    public:
//     CONFIG_SECTION(VibrationConfig) { FIELD(LightPattern).Range(0, 3); }
//     int LightPattern = 1;
//   };
#define CONFIG_SECTION(Class)                                                                    \
  const ::Engine::DataType& GetFields() const override { return ::Engine::Fields::Of<Class>(); } \
  FIELDS(Class)

class ConfigSection : public Object {
 public:
  FIELDS(ConfigSection) {}
  virtual const DataType& GetFields() const { return Fields::Of<ConfigSection>(); }

  virtual std::string Name() const { return GetFields().Name; }
  // Once, when all sections have been filled.
  virtual void OnConfigLoaded() {}
  // Whenever somebody has changed values from outside.
  virtual void OnConfigUpdated() {}
};

}  // namespace Zolt::Core
