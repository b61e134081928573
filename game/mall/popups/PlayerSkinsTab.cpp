/*
 * Shows the configured skins as tiles, with a preview of the selected one and the means to equip
 * or buy it. Two tiles are tracked: the selected one, which the preview describes, and the
 * equipped one, which carries the check mark. Select and MarkEquipped move these marks and end in
 * UpdatePreview, which derives the buttons and labels from the state of the selected tile. A
 * purchase runs as a coroutine in BuySelected, and the selection may change before it finishes.
 */
#include "game/mall/popups/PlayerSkinsTab.h"

#include "engine/core/ScopeExit.h"
#include "engine/ui/Layout.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/ScrollView.h"
#include "framework/services/audio/AudioService.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/mall/config/PlayerSkinsConfig.h"
#include "game/mall/popups/PriceOptionButton.h"
#include "game/mall/progression/PlayerSkins.h"
#include "game/mall/progression/PriceOptionsHelper.h"
#include "game/ui/animation/ConfettiBurst.h"

namespace Tidewell {

void SkinItemView::DescribeFields(FieldList<SkinItemView>& f) {
  FIELD(_icon).Required();
  FIELD(_selectedStroke).Required();
  FIELD(_equippedCheckMark).Required();
  FIELD(_reachLevelLockState).Tip("shown while a skin that a level gives is locked");
  FIELD(_selectButton).Required();
}

// Keeps a pointer to the skin's entry, so the configuration must stay in place while the tile
// exists. The entry is stored first because UpdateUnlockState reads its type.
void SkinItemView::Initialize(const PlayerSkinInfo& skinInfo, AudioService& audioService, bool isUnlocked,
                              bool isEquipped) {
  _skinInfo = &skinInfo;
  _icon->SetIcon(skinInfo.Icon);
  MarkSelected(false);
  _clickSound = RxSelected().Subscribe([&audioService] { audioService.PlaySound(CommonSounds::DefaultClick); });
  UpdateUnlockState(isUnlocked);
  UpdateEquippedState(isEquipped);
}

void SkinItemView::UpdateUnlockState(bool value) {
  _isUnlocked = value;
  // Skins that have to be bought do not get this lock; the price buttons of the preview stand for
  // it.
  for (const auto& object : _reachLevelLockState)
    object->SetActive(!value && _skinInfo->Type == SkinType::GetFromPlayerLevel);
}

void SkinItemView::UpdateEquippedState(bool value) {
  _isEquipped = value;
  _equippedCheckMark->SetActive(value);
}

const Signal& SkinItemView::RxSelected() const { return _selectButton->Clicked(); }

void PlayerSkinsTab::DescribeFields(FieldList<PlayerSkinsTab>& f) {
  FIELD(_skinItemTemplate).Required();
  FIELD(_scrollRect).Required().Tip("its content holds the tiles");
  FIELD(_selectedSkinTitle).Required();
  FIELD(_selectedSkinPreview).Required();
  FIELD(_equippedMark).Required();
  FIELD(_selectedSkinReachLevelLabel).Required();
  FIELD(_reachLevelTextFormat).Tip("{0}: the level that gives the skin");
  FIELD(_priceOptionButtons).Tip("at most this many price options are offered");
  FIELD(_equipButton).Required();
  FIELD(_boughtConfetti).Required();
}

void PlayerSkinsTab::Construct(Container& container, PlayerSkinsConfig& config, AudioService& audioService,
                               IPlayerSkinsController& skinsController, ProfilesMediator& profilesMediator,
                               PriceOptionsHelper& priceOptionsHelper) {
  _container = &container;
  _config = &config;
  _audioService = &audioService;
  _skinsController = &skinsController;
  _profilesMediator = &profilesMediator;
  _priceOptionsHelper = &priceOptionsHelper;
}

// The tiles come first: the layout and the scrolling at the end need them. Calling this twice
// would add the tiles and the subscriptions twice.
void PlayerSkinsTab::Initialize() {
  for (const PlayerSkinInfo& skin : _config->SkinsInfo) AddTile(skin);
  _popupLifeCycleDisposables +=
      _priceOptionsHelper->PriceOptionsAvailabilityUpdated().Subscribe([this] { UpdatePriceOptionsAvailability(); });
  _popupLifeCycleDisposables += _equipButton->Clicked().Subscribe([this] { EquipSelected(); });
  for (std::size_t index = 0; index < _priceOptionButtons.size(); ++index) {
    // Each button passes its own index, which is also the index of the price option it shows.
    _popupLifeCycleDisposables +=
        _priceOptionButtons[index]->ObserveButtonClick().Subscribe([this, index] { BuySelected(index).Forget(); });
  }
  Layout::RebuildNow(*_scrollRect->Content());
  // There is no equipped tile if the save names a skin that the configuration lacks; the list then
  // stays where it is.
  if (_activeSkinView) _scrollRect->ShowItem(*_activeSkinView->Owner().Get<RectTransform>());
}

void PlayerSkinsTab::AddTile(const PlayerSkinInfo& skin) {
  SkinItemView* view = _skinItemTemplate.Instantiate(*_container, &_scrollRect->Content()->Owner());
  if (!view) return;
  view->Owner().SetName(skin.Id);
  view->Initialize(skin, *_audioService, _skinsController->IsSkinUnlocked(skin.Id),
                   _skinsController->IsSkinEquipped(skin.Id));
  _popupLifeCycleDisposables += view->RxSelected().Subscribe([this, view] { Select(*view); });
  // Also selects the tile, so the equipped skin takes over the selection from the first tile,
  // which got it by default.
  if (view->IsEquipped()) MarkEquipped(*view);
  // The save may name an equipped skin that the configuration lacks.
  if (!_selectedSkinView) Select(*view);
}

void PlayerSkinsTab::Select(SkinItemView& view) {
  // The old mark is cleared before the new one is set, so selecting the same tile again leaves it
  // marked.
  if (_selectedSkinView) _selectedSkinView->MarkSelected(false);
  _selectedSkinView = &view;
  view.MarkSelected(true);
  UpdatePreview();
}

void PlayerSkinsTab::MarkEquipped(SkinItemView& view) {
  // Clearing the old tile first keeps one check mark at most, and works even if the same tile is
  // equipped again.
  if (_activeSkinView) _activeSkinView->UpdateEquippedState(false);
  _activeSkinView = &view;
  view.UpdateEquippedState(true);
  // Follows the change of state, because the preview shows the equip button or the equipped mark
  // by what the tile says.
  Select(view);
}

// Needs a selected tile. The equip button is active only while the selected skin is unlocked and
// not yet equipped.
void PlayerSkinsTab::EquipSelected() {
  _skinsController->ActivateSkin(_selectedSkinView->SkinInfo().Id);
  MarkEquipped(*_selectedSkinView);
}

// Empty unless the selected skin is locked and for sale. The span points into the configuration
// and keeps its order, so option and button share an index. With 3 options and 2 buttons, the
// first 2 are offered.
std::span<const PriceOption> PlayerSkinsTab::OfferedPriceOptions() const {
  if (!_selectedSkinView || _selectedSkinView->IsUnlocked()) return {};
  const PlayerSkinInfo& skin = _selectedSkinView->SkinInfo();
  if (skin.Type != SkinType::ShouldBuy) return {};
  return std::span(skin.PriceOptions).first(std::min(skin.PriceOptions.size(), _priceOptionButtons.size()));
}

void PlayerSkinsTab::UpdatePreview() {
  const SkinItemView& view = *_selectedSkinView;
  const PlayerSkinInfo& skin = view.SkinInfo();
  _selectedSkinTitle->SetText(skin.Title);
  _selectedSkinPreview->SetIcon(skin.LargeIcon);
  // Of the equip button and the equipped mark, at most one shows. A locked skin that is not
  // equipped shows neither, but the level label or the price buttons.
  _equipButton->Owner().SetActive(view.IsUnlocked() && !view.IsEquipped());
  _equippedMark->SetActive(view.IsEquipped());
  _selectedSkinReachLevelLabel->Owner().SetActive(!view.IsUnlocked() && skin.Type == SkinType::GetFromPlayerLevel);
  // The controller counts levels from 0 and the label from 1: index 4 reads as level 5.
  _selectedSkinReachLevelLabel->SetText(_reachLevelTextFormat, _skinsController->GetSkinLevelIndexUnlock(skin.Id) + 1);

  const auto options = OfferedPriceOptions();
  for (std::size_t index = 0; index < _priceOptionButtons.size(); ++index) {
    PriceOptionButton& button = *_priceOptionButtons[index];
    // Buttons without an option are hidden, so none keeps the price of the skin selected before.
    button.Owner().SetActive(index < options.size());
    if (index >= options.size()) continue;
    button.SetData(options[index], _priceOptionsHelper->GetRewardAdProgress(skin.Id),
                   _priceOptionsHelper->IsPriceOptionAvailable(options[index]));
  }
}

// Refreshes only whether the offered options can be used; prices and ad progress are set by
// UpdatePreview. The index stays in range because no more options are offered than there are
// buttons.
void PlayerSkinsTab::UpdatePriceOptionsAvailability() {
  for (std::size_t index = 0; const PriceOption& option : OfferedPriceOptions())
    _priceOptionButtons[index++]->UpdatePriceOptionAvailability(_priceOptionsHelper->IsPriceOptionAvailable(option));
}

Task<> PlayerSkinsTab::BuySelected(std::size_t optionIndex) {
  // Ignores a tap during a purchase, which could otherwise pay twice, and a tap on a button whose
  // option is no longer offered.
  if (_isBuying || optionIndex >= OfferedPriceOptions().size()) co_return;
  _isBuying = true;
  // Clears the flag at whichever exit the coroutine takes, so a refused payment does not block
  // later ones.
  const ScopeExit finish([this] { _isBuying = false; });
  // The option, tile and id are kept in locals because the player may select another skin during
  // the wait below. Reading the selection afterwards could unlock a skin that was not paid for.
  const PriceOption option = OfferedPriceOptions()[optionIndex];
  const Weak<SkinItemView> view = _selectedSkinView;
  const std::string skinId = view->SkinInfo().Id;

  const bool isPaid = co_await _priceOptionsHelper->WithdrawPriceOption(option, skinId, AdsOrigins::SKINS, skinId);
  if (isPaid) {
    // Unlocking and saving come before the check of the tile, so a paid skin is recorded whether
    // or not its tile still exists.
    _skinsController->UnlockSkin(skinId, option.GetTypeAsAnalyticsString());
    _profilesMediator->Save();
  }
  if (!view) co_return;
  if (isPaid) {
    view->UpdateUnlockState(true);
    _audioService->PlaySound(UiSounds::ButtonUpgrade);
    _boughtConfetti->Play();
  }
  // Also runs after a payment that did not go through, which rereads the ad progress. It describes
  // the tile selected now, which need not be the one bought.
  UpdatePreview();
}

}  // namespace Tidewell
