#pragma once
#include "framework/core/config/ConfigSection.h"

namespace Zolt::Core {

class Prefs;

using ConfigSections = std::vector<ConfigSection*>;

// Draws the body of one type of configuration section on the debug menu's page "Configs". Derive from
// ConfigSectionDrawerOf<T> and bind the class in the framework's container. A drawer whose buttons edit the section
// calls Gui::SetChanged(true), so that the change is saved.
class ConfigSectionDrawer : public Object {
 public:
  class Default;

  // The exact type of the sections that it draws; derived types do not match.
  virtual const std::type_info& SectionType() const = 0;
  virtual void DrawInternal(Prefs& prefs, ConfigSection& config, const ConfigSections& configs) = 0;
  // Whether the section's foldout starts open.
  virtual bool DefaultVisible() const { return false; }
};

// Shows the simple fields of a section that has no drawer of its own.
class ConfigSectionDrawer::Default : public ConfigSectionDrawer {
 public:
  const std::type_info& SectionType() const override { return typeid(ConfigSection); }
  void DrawInternal(Prefs& prefs, ConfigSection& config, const ConfigSections& configs) override;
};

template <class T>
class ConfigSectionDrawerOf : public ConfigSectionDrawer {
 public:
  const std::type_info& SectionType() const final { return typeid(T); }
  void DrawInternal(Prefs& prefs, ConfigSection& config, const ConfigSections& configs) final {
    Draw(prefs, dynamic_cast<T&>(config), configs);
  }

 protected:
  virtual void Draw(Prefs& prefs, T& config, const ConfigSections& configs) = 0;
};

}  // namespace Zolt::Core
