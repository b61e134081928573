/*
 * Checks the configs of all farms for mistakes and hands out the one for a level number.
 * FarmLevelsConfig::FindMistake goes through the farms in order and asks each for its own mistake,
 * which covers unknown names and whether the farm can be begun at all. The first mistake ends the
 * check, and an empty text means there is none.
 */
#include "game/farm/FarmLevelsConfig.h"

#include <set>

#include "engine/data/DataVisitor.h"
#include "framework/core/CoreLogger.h"

namespace Tidewell {
namespace {

// The first full name ("Farm1/Well") in a record that nothing has.
template <class T>
std::string FindUnknownName(const T& record, const std::set<std::string>& known) {
  std::string unknown;
  // The cast only gives VisitData the pointer type it is called with; the callback reads the
  // record and doesn't change it.
  VisitData(Fields::Of<T>(), const_cast<T*>(&record), [&](const DataType& type, void* value, const DataPlace&) {
    // The callback can't end the visit, so once a name is found the remaining texts are passed
    // over.
    if (type.kind != DataKind::Text || !unknown.empty()) return;
    const auto& text = *static_cast<const std::string*>(value);
    // A text is taken for a full name only if it has a slash and no space. "Farm1/Well" is looked
    // up, while "Well" and "Buy 1/2 now" are passed over.
    if (text.find('/') == text.npos || text.find(' ') != text.npos || known.contains(text)) return;
    unknown = text;
  });
  return unknown;
}

}  // namespace

std::string FarmLevelConfigsData::FindMistake() const {
  const auto& objects = PurchasableObjectsConfig();
  std::set<std::string> known;
  for (const IKeysProviderConfig* config : {static_cast<const IKeysProviderConfig*>(&objects),
                                            static_cast<const IKeysProviderConfig*>(&ProductsConfig())})
    for (const std::string& key : config->GetKeys()) known.insert(key);
  for (const std::string& unknown :
       {FindUnknownName(objects, known), FindUnknownName(FarmGalleryConfig(), known),
        FindUnknownName(MarketGalleryConfig(), known), FindUnknownName(FarmGoalsConfig(), known)})
    if (!unknown.empty()) return "nothing on " + objects.Name() + " is called " + unknown;

  // A new farm begins without money.
  bool hasField = false, hasDesk = false;
  for (auto& object : objects.PurchasableObjects()) {
    // Only what costs nothing and waits for no other purchase can be had at the start. A free
    // field that is blocked by a paid desk doesn't count.
    if (!object.CostData().IsCostZero() || !object.BlockerByOtherPurchases().empty()) continue;
    const std::string id = objects.GetFullName(object);
    const auto& zones = FarmGalleryConfig().GardenZones();
    // The field and the desk are usually different objects, so both flags gather over the whole
    // loop.
    hasField |= std::any_of(zones.begin(), zones.end(), [&](auto& zone) { return zone.Id() == id; });
    hasDesk |= MarketGalleryConfig().GetCashBoxConfigById(id) != nullptr;
  }
  return hasField && hasDesk ? "" : "nobody can begin on " + objects.Name() + ": one field and one desk have to be free";
}

std::string FarmLevelsConfig::FindMistake() const {
  std::set<std::string> names;
  for (auto& farm : _farmLevels) {
    const std::string& name = farm.PurchasableObjectsConfig().Name();
    if (!names.insert(name).second) return "two farms are called " + name + ": the second would find the first one's things";
    if (const std::string mistake = farm.FindMistake(); !mistake.empty()) return mistake;
  }
  return {};
}

// Level numbers begin at 1, so level 3 is the entry at index 2. The result points into
// _farmLevels; a number without a farm is logged and gives null.
const FarmLevelConfigsData* FarmLevelsConfig::GetFarmLevelConfigsData(int levelNumber) const {
  if (HasFarmLevel(levelNumber)) return &_farmLevels[static_cast<std::size_t>(levelNumber) - 1];
  CoreLogger::LogError("FarmLevelsConfig",
                       Engine::Format("Cannot get farm level configs data for level number {0}", levelNumber));
  return nullptr;
}

}  // namespace Tidewell
