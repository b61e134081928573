/*
 * Searches the object effects for a type listed more than once, because the controller keeps one
 * instance for each type.
 */
#include "game/mall/purchase/PurchaseAreasVfxConfig.h"

namespace Tidewell {

std::string PurchaseAreasVfxConfig::FindMistake() const {
  for (const CreateObjectVfxConfigData& data : CreateObjectVfxData)
    if (std::ranges::count(CreateObjectVfxData, data.Type, &CreateObjectVfxConfigData::Type) > 1)
      return "the effect type " + EnumName(data.Type) + " is listed twice";
  return "";
}

}  // namespace Tidewell
