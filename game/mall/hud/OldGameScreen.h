/*
 * Declares the mall HUD panel, which is both a view and a meeting point for other systems. Outside
 * code gets references to its offer buttons and positions for flights, and calls it to show buff
 * countdowns and popup text. Inside, callbacks from widgets and the player lead to small private
 * handlers. Services arrive through Construct, which must come before Initialize.
 */
#pragma once
#include "engine/motion/Tween.h"
#include "framework/ui/Panel.h"
#include "game/Game.h"
#include "game/foundation/ids/BuffType.h"
#include "game/foundation/session/INonBlockingPanel.h"

namespace Zolt::Core {
class AudioService;
template <class TPanel>
class PanelLoader;
}  // namespace Zolt::Core

namespace Tidewell {

// Forward declarations are enough because the class holds these types only through links, pointers
// and references. Code that calls their methods must include their headers.
class BottomBarPanel;
class BuffGameScreenTimer;
class ClickableDefaultCurrencyWidget;
class ClickableFlyCurrencyWidget;
class CurrencyShowMeManager;
class DefaultCurrencyWidget;
struct ICameraStateProvider;
struct ILazyPlayerInstanceProvider;
class InappEndlessOffersHudButton;
class InappPiggyBankHudButton;
struct IInappShop;
class InappSpecialOfferHudButton;
class PlayerExpProgressBar;
class SettingsPopup;
class UiPopupText;
struct UiPopupTextAnimationConfig;
class WorldToUIConverter;

// The mall's HUD: currency counters, experience bar, boost countdowns, offer buttons, the button that returns carried
// products, and the bottom bar.
class OldGameScreen : public Panel, public INonBlockingPanel {
 public:
  DECLARE_FIELDS(OldGameScreen);

  // Takes references, so a service can't be left out, and the cancellation token by value.
  void Construct(AudioService& audioService, IInappShop& inappShop, PanelLoader<SettingsPopup>& settingsPopupLoader,
                 ILazyPlayerInstanceProvider& lazyPlayerInstanceProvider, WorldToUIConverter& worldToUIConverter,
                 CurrencyShowMeManager& showMeManager, ICameraStateProvider& cameraStateProvider,
                 CancellationToken moduleLifetime);

  // Targets of flights and highlights.
  SceneObject& MapButtonTransform() const { return *_mapButton; }
  SceneObject& HighlightUpgradePlayerCharacterVfxRoot() const { return *_highlightUpgradePlayerCharacterVfxRoot; }
  RectTransform& InAppButtonPoint() const { return *_inAppButtonPoint; }
  // Returns a position at the time of the call, unlike the neighbouring getters that return the
  // object itself. Ask again if the layout may have changed.
  glm::vec3 ManagerCardsButtonPos() const { return _managerCardsStorageButton->Position(); }

  // The three offer getters dereference required links and hand out the button without giving up
  // ownership.
  InappEndlessOffersHudButton& EndlessOffersHudButton() const { return *_inappEndlessOffersHudButton; }
  InappSpecialOfferHudButton& SpecialOfferHudButton() const { return *_specialOfferHudButton; }
  InappPiggyBankHudButton& PiggyBankHudButton() const { return *_piggyBankHudButton; }

  // See IGameHud.
  void StartBuffTimer(BuffType buffType, const Subject<std::string>& timer);
  // Pass the same buff type as to StartBuffTimer, since it is the key to the slot.
  void EndBuffTimer(BuffType buffType);
  void SetCurrenciesVisible(bool isVisible);

  // See UiPopupText::Play.
  Task<> ShowPopupText(std::string text, const UiPopupTextAnimationConfig* config);

 protected:
  // Both overrides call the Panel version first, then handle the child widgets.
  void Initialize() override;
  void DeInitialize() override;

 private:
  void InitializeRxExpressions();
  void FollowCarriedProducts();
  // Visibility is the button's whole state: it is shown exactly while the last reported value is
  // true.
  void OnReturnProductsButtonStateChanged(bool canReturn) { _returnProductsButton->Owner().SetActive(canReturn); }
  void OnReturnProductsButtonClicked();
  void OnShopButtonClicked();
  void PulseReturnProductsButton();
  // Bridges a plain click callback to a coroutine, since the subscriber itself can't await the
  // popup.
  void OnSettingButtonClicked() { StartTask(ShowSettingsPopupAsync()); }
  Task<> ShowSettingsPopupAsync();
  glm::vec3 GetStartFlyAnimationPosition() const;
  bool FlyAnimationStartCondition() const;
  // Shared by the two callbacks above, so that position and visibility can't disagree about the
  // offset.
  glm::vec3 GetFlyStartInWorld() const;

  Link<SceneObject> _currenciesRoot;
  Link<ClickableFlyCurrencyWidget> _gemsAmountDisplay;
  Link<DefaultCurrencyWidget> _goldAmountDisplay;
  Link<ClickableDefaultCurrencyWidget> _metaCurrencyAmountDisplay;
  Link<BottomBarPanel> _bottomBarPanel;
  Link<PlayerExpProgressBar> _playerExpProgressBar;
  Link<UiPopupText> _uiPopupText;
  Link<Button> _settingsButton, _returnProductsButton;
  // Its size is the number of buffs that can be counted down at once.
  std::vector<Link<BuffGameScreenTimer>> _buffTimers;
  Link<SceneObject> _managerCardsStorageButton, _mapButton, _highlightUpgradePlayerCharacterVfxRoot;
  Link<RectTransform> _inAppButtonPoint;
  Link<InappEndlessOffersHudButton> _inappEndlessOffersHudButton;
  Link<InappSpecialOfferHudButton> _specialOfferHudButton;
  Link<InappPiggyBankHudButton> _piggyBankHudButton;
  // Added in world space, before conversion to UI coordinates.
  glm::vec3 _playerAnimationOffset{0};

  // The pointers from here on are borrowed and null until Construct has run.
  AudioService* _audioService = nullptr;
  IInappShop* _inappShop = nullptr;
  PanelLoader<SettingsPopup>* _settingsPopupLoader = nullptr;
  ILazyPlayerInstanceProvider* _lazyPlayerInstanceProvider = nullptr;
  const WorldToUIConverter* _worldToUIConverter = nullptr;
  CurrencyShowMeManager* _showMeManager = nullptr;
  // Kept only to be handed to the popup text in Initialize.
  ICameraStateProvider* _cameraStateProvider = nullptr;
  // Outlives a single showing of the screen: each Initialize builds a new _lifeCycleCts from it.
  CancellationToken _moduleLifetime;
  CancellationSource _lifeCycleCts;
  // Kept so that PulseReturnProductsButton can tell whether a pulse is still running.
  Tween _returnProductsPulse;
};

}  // namespace Tidewell
