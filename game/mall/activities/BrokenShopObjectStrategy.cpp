/*
 * Runs the event in which a purchased shop object breaks and the player is paid once it works
 * again. StartActivity draws a target and writes it to the save record, while LoadActivity finds
 * the target from that record; both then go through InitiateActivity, which breaks the object,
 * waits and pays. The record is written before the first wait and cleared after the payment, so an
 * event cut off in between can be resumed. Initialize must come first, because the draw uses the
 * table of breakable types that it fills.
 */
#include "game/mall/activities/BrokenShopObjectStrategy.h"

#include "framework/core/util/CoreLogger.h"
#include "framework/services/audio/AudioService.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/config/MoneyOperationMetaInfoModel.h"
#include "game/foundation/saves/ActivitiesProfile.h"
#include "game/mall/activities/ActivityDraws.h"
#include "game/mall/activities/UniqueActivitiesConfig.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/objects/BaseShopObject.h"
#include "game/mall/shops/Shop.h"

namespace Tidewell {
namespace {

constexpr const char* LogKey = "BrokenShopObjectStrategy";

}  // namespace

void BrokenShopObjectStrategy::Construct(ActivitiesProfile& activitiesProfile) {
  _saveData = &activitiesProfile.BrokeObjectData;
}

const IConditionData& BrokenShopObjectStrategy::Condition() const {
  return Config().BrokenObjectActivityModel.ActivityCondition;
}

bool BrokenShopObjectStrategy::IsSavedAtLastSession() const { return _saveData->IsValid(); }

// Turns the configured list into a table by shop type. Bad entries are reported but do not stop
// the rest: types that cannot break are removed, and for a shop type listed twice the first entry
// stays. A list left empty is harmless, as GetAvailableShops drops shops without types.
void BrokenShopObjectStrategy::Initialize() {
  BaseActivityStrategy::Initialize();
  for (const ShopElementsTypePair& pair : Config().BrokenObjectActivityModel.BreakableShopElementsTypes) {
    std::vector<ShopElementType> types = pair.ElementTypes;
    if (std::erase_if(types, std::not_fn(BrokenObjectActivityModel::CanBreak)) > 0)
      CoreLogger::LogError(LogKey, Format("An element type listed for {0} cannot break", pair.ShopType));
    if (!_breakableTypes.emplace(pair.ShopType, std::move(types)).second)
      CoreLogger::LogError(LogKey, Format("{0} is listed twice", pair.ShopType));
  }
}

void BrokenShopObjectStrategy::Dispose() {
  // Without this, another Initialize would report the shop types as listed twice. The save record
  // is left alone, so the interrupted event can still be loaded.
  _breakableTypes.clear();
  BaseActivityStrategy::Dispose();
}

// ---- choosing the object

Task<BrokenShopObjectStrategy::Result> BrokenShopObjectStrategy::StartActivity() {
  const std::vector<ShopBreakablesInfo> shops = GetAvailableShops();
  if (shops.empty()) {
    Log::Warning("BrokenShopObjectStrategy can't find available shops to start activity!");
    co_return Result::Failed;
  }
  // The draw goes by shop, then type, then object, so objects do not have equal chances. With even
  // draws, the sole candidate of one shop gets 1/2, while four of one type in a second shop get
  // 1/8 each.
  const auto& [zoneId, shop, types] = Random::Pick(shops);
  const ShopElementType type = Random::Pick(types);
  const std::vector<BaseShopObject*> objects = shop->GetPurchasedShopObjects(type);
  // There is at least one object, because GetAvailableShops dropped the types without any.
  const std::size_t index = Random::Index(objects.size());
  _saveData->Initialize(zoneId, type, static_cast<int>(index));
  co_return co_await InitiateActivity(objects[index], false);
}

Task<BrokenShopObjectStrategy::Result> BrokenShopObjectStrategy::LoadActivity() {
  if (BaseShopObject* object = FindSavedObject()) co_return co_await InitiateActivity(object, true);
  Log::Warning(Format("BrokenShopObjectStrategy: the saved {0} {1} in {2} doesn't exist", _saveData->ObjectType,
                      _saveData->ObjectIndex, _saveData->ShopZoneId));
  // Cleared after the warning, which still reads the record. If it stayed, IsSavedAtLastSession
  // would keep asking for an object that cannot be found.
  _saveData->Clear();
  co_return Result::Failed;
}

std::vector<ShopBreakablesInfo> BrokenShopObjectStrategy::GetAvailableShops() const {
  std::vector<ShopBreakablesInfo> available;
  for (Shop* shop : Level().Shops()) {
    const auto configured = _breakableTypes.find(shop->Type());
    if (configured == _breakableTypes.end()) continue;
    // A copy, since the types this shop lacks are erased from it and the table must keep them for
    // other shops.
    std::vector<ShopElementType> types = configured->second;
    // The count comes from the saved progress, which may name objects that the shop does not have.
    std::erase_if(types, [&](ShopElementType type) {
      return shop->GetBuiltObjectsCountByType(type) == 0 || shop->GetPurchasedShopObjects(type).empty();
    });
    if (!types.empty()) available.push_back({shop->ShopZoneId(), shop, std::move(types)});
  }
  return available;
}

// The record holds a zone, a type and a position in the list of purchased objects, so it depends
// on that list keeping its order between sessions. An index past the end gives null: index 3 fails
// when the shop has three such objects.
BaseShopObject* BrokenShopObjectStrategy::FindSavedObject() const {
  const std::vector<Shop*> shops = Level().Shops();
  const auto shop = std::ranges::find(shops, _saveData->ShopZoneId, &Shop::ShopZoneId);
  if (shop == shops.end() || !BrokenObjectActivityModel::CanBreak(_saveData->ObjectType)) return nullptr;
  const std::vector<BaseShopObject*> objects = (*shop)->GetPurchasedShopObjects(_saveData->ObjectType);
  return _saveData->ObjectIndex < std::ssize(objects) ? objects.at(_saveData->ObjectIndex) : nullptr;
}

// ---- waiting for the repair

Task<BrokenShopObjectStrategy::Result> BrokenShopObjectStrategy::InitiateActivity(Ref<BaseShopObject> object,
                                                                                  bool isResumed) {
  const glm::vec3 position = object->Owner().Position();
  SetTriggerActivityPoint(&object->Owner());
  co_await BreakWhenIdle(object);
  co_await ShowArrowAt(position);
  // A resumed event is not announced or counted as started again.
  if (!isResumed) {
    Audio().PlaySound(ActivitySounds::ObjectBreaks);
    LogStarted(position);
  }

  co_await NextFrame(LifeToken());
  // Any state other than Broken counts as repaired.
  co_await object->CurrentState().WaitFor([](ShopObjectState state) { return state != ShopObjectState::Broken; },
                                          LifeToken());

  SetTriggerActivityPoint(nullptr);
  const BrokenObjectActivityModel& model = Config().BrokenObjectActivityModel;
  // The upper limit of the draw is exclusive, hence the + 1: a range of 2 to 4 becomes
  // DrawBelow(2, 5) and can give 2, 3 or 4.
  const int gems = DrawBelow(model.MinGemsReward, model.MaxGemsReward + 1);
  HideArrow();
  OfferInterstitial(AdsOrigins::BROKEN_COMPLETED, "broken_object");
  PayCrystals(gems, {"broken_object", "", position}, position);
  // There is no co_await between the repair and this point, so a cancellation cannot fall between
  // the payment and the clearing.
  _saveData->Clear();
  LogFinished(Result::Success, position);
  co_return Result::Success;
}

// The wait resumes inside the change to Idle, so the object breaks before the next visitor can take it.
Task<> BrokenShopObjectStrategy::BreakWhenIdle(Ref<BaseShopObject> object) {
  // The state is read again after each attempt, so a mark that did not take is repeated at the
  // next idle moment. An object that is already broken skips the loop.
  for (LoopPace pace; object->CurrentState() != ShopObjectState::Broken; co_await pace.Next(LifeToken())) {
    co_await object->CurrentState().WaitFor(ShopObjectState::Idle, LifeToken());
    object->MarksAsBroken(Config().BrokenObjectActivityModel.SecondsToFixBrokenObject);
  }
}

}  // namespace Tidewell
