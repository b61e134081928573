#pragma once
#include <string>
#include <vector>

#include "engine/core/Format.h"
#include "engine/core/OrderedMap.h"
#include "framework/Framework.h"

namespace Zolt::Core {

struct ILocalizer {
  virtual ~ILocalizer() = default;
  // The text of a key; the key itself where there is none.
  virtual std::string Translate(const std::string& key) = 0;
  template <class... Arguments>
  std::string Translate(const std::string& key, const Arguments&... arguments) {
    return Format(Translate(key), arguments...);
  }
};

// Looks texts up in one table, assets/texts.json. Further languages are still missing.
class Localizer : public Object, public ILocalizer {
 public:
  using ILocalizer::Translate;
  std::string Translate(const std::string& key) override;

 private:
  OrderedMap<std::string, std::string> _texts;
  bool _isLoaded = false;
};

}  // namespace Zolt::Core
