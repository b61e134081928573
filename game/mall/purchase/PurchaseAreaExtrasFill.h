#pragma once
#include "framework/core/app/IBeginable.h"
#include "framework/ui/Panel.h"
#include "game/Game.h"

namespace Engine {
class Label;
}

namespace Zolt::Core {
class AdsService;
class AudioService;
template <class TPanel>
class PanelLoader;
}  // namespace Zolt::Core

// Paying the rest of a purchase area with crystals or advertisements.
namespace Tidewell {

class CurrencyStorage;
class GameConditionsController;
struct PurchaseAreaConfig;
class WorldToUIConverter;

// A bubble that follows a point in the world, within the rectangle of the panel. It leaves the joystick free.
class PurchaseAreaFillWithExtrasPopup : public Panel {
 public:
  using Action = std::function<void()>;

  DECLARE_FIELDS(PurchaseAreaFillWithExtrasPopup);
  void Construct(WorldToUIConverter& worldToUIConverter) { _worldToUIConverter = &worldToUIConverter; }

  // Call once, before showing. Without a crystal cost, only the advertisements are offered.
  void Configure(int crystalsCost, int adsCost, int adsProgress, bool isEnoughCrystals, bool isAdsAvailable,
                 glm::vec3 popupWorldPos, Action crystalsButtonClickCallback, Action adsButtonClickCallback);
  void UpdateEnoughCrystals(bool isEnoughCrystals);
  void UpdateAdsProgress(int currentProgress, int adsCost);
  void UpdateAdsAvailability(bool isAvailable);
  void LateUpdate();

 private:
  Link<SceneObject> _popup;
  Link<Button> _buyForCrystaslsButton;
  Link<Button> _buyForAdsButton;
  Link<Label> _crystalsPriceLabel;
  Link<Label> _adsPriceLabel;
  Color _enoughCrystalsColor;
  Color _notEnoughCrystalsColor;

  const WorldToUIConverter* _worldToUIConverter = nullptr;
  glm::vec3 _popupWorldPos{0};
};

// Shows the bubble for one area at a time and takes its price, once the configured condition is met.
class PurchaseAreaExtrasFillManager : public Object, public IBeginable, public IDisposable {
 public:
  void Construct(PanelLoader<PurchaseAreaFillWithExtrasPopup>& popupLoader,
                 GameConditionsController& conditionsController, CurrencyStorage& currencyStorage,
                 PurchaseAreaConfig& config, AudioService& audioService, AdsService& adsService);
  void Begin() override;
  void Dispose() override;

  // `remainingFill` is the unpaid fraction. `onSucceed` is called at most once, when the rest is paid; for a running
  // advertisement also after the bubble has hidden. Does nothing while another offer lasts. If the bubble of the one
  // before is still hiding, the new one follows it.
  void TryShowFillWithExtrasBubble(glm::vec3 areaPosition, std::string purchaseAreaId, float remainingFill,
                                   std::function<void()> onSucceed);
  void TryHideFillWithExtrasBubble();

 private:
  // The token ends only the wait for the bubble before.
  Task<> ShowBubble(glm::vec3 position, CancellationToken token);
  bool HasEnoughCrystals() const;
  Task<> OnCrystalsButtonClicked();
  Task<> OnAdsButtonClicked();

  PanelLoader<PurchaseAreaFillWithExtrasPopup>* _popupLoader = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  const PurchaseAreaConfig* _config = nullptr;
  AudioService* _audioService = nullptr;
  AdsService* _adsService = nullptr;

  CancellationSource _lifecycleCts;
  CancellationSource _offer;
  Subscriptions _popupDisposables;
  Subscription _conditionSubscription;
  bool _isConditionCompleted = false;
  int _crystalsCost = 0;
  std::string _purchaseAreaId;
  std::function<void()> _onExtrasFillSucceed;  // empty once the offer has ended
  bool _isPaying = false;
};

}  // namespace Tidewell
