/*
 * Plays the opening of a loot box as a chain of steps, each of which enables the next. SetData
 * stores the cards, Initialize hides the buttons and slots, and Appear scales the closed box up
 * once the panel is shown. Only then does the open button come up and the box start to rattle. The
 * tap fills the slots and starts the flight of the cards, and the end of that sequence brings up
 * the continue button. The code relies on card i belonging to slot i throughout.
 */
#include "game/store/cards/LootBoxPopup.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Layout.h"
#include "engine/ui/widgets/Image.h"
#include "framework/services/audio/AudioService.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/config/AnimationConfigs.h"
#include "game/store/cards/RewardViews.h"
#include "game/ui/animation/ConfettiBurst.h"

namespace Tidewell {

void LootBoxPopup::DescribeFields(FieldList<LootBoxPopup>& f) {
  f.Base<Panel>();
  FIELD(_openLootBoxButton).Required();
  FIELD(_continueButton).Required();
  FIELD(_lootBoxImage).Required();
  FIELD(_itemViews).Required().Tip("one for each card type that a box can hold");
  FIELD(_cardsRoot).Required();
  FIELD(_cardStartFlyPoint).Required();
  FIELD(_confetti).Required();
  FIELD(_config).Required();
}

void LootBoxPopup::SetData(AudioService& audioService, std::vector<ManagerCardViewInfo> cardsToShow,
                           LootBoxViewData lootBoxViewData) {
  _audioService = &audioService;
  _cardsToShow = std::move(cardsToShow);
  _lootBoxViewData = std::move(lootBoxViewData);
  // Entries without card data are dropped first, so that they do not take a slot from one that can
  // be shown. OnOpenButtonClicked dereferences ViewData without a check and depends on this.
  std::erase_if(_cardsToShow, [](const ManagerCardViewInfo& card) { return !card.ViewData; });
  // With six cards and five slots the last card is not shown. The cap keeps each card index valid
  // for _itemViews.
  _cardsToShow.resize(std::min(_cardsToShow.size(), SlotCount()));
}

void LootBoxPopup::Initialize() {
  Panel::Initialize();
  // Stays hidden until the box has finished growing, so a tap cannot interrupt its appearance.
  _openLootBoxButton->Owner().SetActive(false);
  _continueButton->Owner().SetActive(false);
  Disposers() += _openLootBoxButton->Clicked().Subscribe([this] { OnOpenButtonClicked(); });
  _lootBoxImage->SetIcon(_lootBoxViewData.LootBoxIconClosed);
  for (const auto& slot : _itemViews) slot->Owner().SetActive(false);
  StartTask(Appear());
}

void LootBoxPopup::DeInitialize() {
  Panel::DeInitialize();
  _cardsToShow.clear();
}

Task<> LootBoxPopup::Appear() {
  // Set before the wait, so that the box does not show at another size before its animation
  // starts.
  _lootBoxImage->Owner().SetLocalScale(_config->LootBoxStartScale);
  co_await State().WaitFor(PanelState::Show);
  _audioService->PlaySound(UiSounds::LootboxAppear);
  Tween::Scale(_lootBoxImage->Owner(), _config->LootBoxTargetScale, _config->LootBoxScaleDuration)
      .SetEase(_config->LootBoxScaleEase)
      .OnComplete([this] {
        _openLootBoxButton->Owner().SetActive(true);
        StartRattling();
      });
}

// One round is seven swings of 0.07 seconds and a rest of 0.6, about 1.09 seconds in all. The
// angles end at 0, where the next round starts, so the loop has no jump.
void LootBoxPopup::StartRattling() {
  constexpr float SwingSeconds = 0.07f, RestSeconds = 0.6f;
  _rattling = Sequence(*this);
  float from = 0;
  for (const float degrees : {4.f, -6.f, 8.f, -8.f, 6.f, -3.f, 0.f}) {
    _rattling.Append(Tween::Value<float>(*this, from, degrees, SwingSeconds, [this](float angle) {
      _lootBoxImage->Owner().SetLocalRotation(glm::angleAxis(glm::radians(angle), glm::vec3(0, 0, 1)));
    }));
    // Each swing starts at the angle where the previous one ended.
    from = degrees;
  }
  _rattling.AppendInterval(RestSeconds).SetEndless();
}

void LootBoxPopup::OnOpenButtonClicked() {
  _rattling.Kill();
  // Killing the sequence leaves the box at whatever angle it had, so it is set upright here with
  // the identity rotation.
  _lootBoxImage->Owner().SetLocalRotation(glm::quat(1, 0, 0, 0));
  _lootBoxImage->SetIcon(_lootBoxViewData.LootBoxIconOpened);
  _openLootBoxButton->Owner().SetActive(false);
  _audioService->PlaySound(UiSounds::LootboxOpen);
  _confetti->Play();
  for (std::size_t i = 0; i < _cardsToShow.size(); ++i) {
    _itemViews[i]->SetData(*_cardsToShow[i].ViewData, _cardsToShow[i].Count);
    // Slots beyond the number of cards stay inactive and take no part in the flight.
    _itemViews[i]->Owner().SetActive(true);
  }
  AnimateCards();
}

void LootBoxPopup::AnimateCards() {
  // The slots were activated just now, and InsertFlight reads their positions as targets. Without
  // an immediate layout they could still be the old ones.
  Layout::RebuildNow(*_cardsRoot);
  Sequence sequence(*this);
  sequence.Join(Tween::PunchScale(_lootBoxImage->Owner(), _config->LootBoxOpenAddScale, _config->LootBoxOpenDuration,
                                  _config->LootBoxOpenVibrato, _config->LootBoxOpenElasticity));
  for (std::size_t i = 0; i < _cardsToShow.size(); ++i) InsertFlight(sequence, i);
  // Runs after the box's punch and the last flight have both ended, whichever takes longer. It
  // also runs if there are no cards, so the popup does not get stuck.
  sequence.OnComplete([this] { _continueButton->Owner().SetActive(true); });
}

// Adds move, scale, rotation and fade of one card, all from the same start time. The root inside
// the slot is animated while the slot itself stays put and gives the target position.
void LootBoxPopup::InsertFlight(Sequence& sequence, std::size_t index) {
  const LootBoxPopupAnimationConfig& config = *_config;
  const LootBoxCardItemView& slot = *_itemViews[index];
  SceneObject& card = slot.Root();
  CanvasGroup& group = slot.CanvasGroup();
  // With a delay of 0.2 the cards start at 0, 0.2 and 0.4 seconds; flights overlap if they last
  // longer than the delay.
  const float start = static_cast<float>(index) * config.DelayBetweenCards;
  if (index > 0) sequence.InsertCallback(start, [this] { _audioService->PlaySound(UiSounds::LootboxWhoosh); });

  // Applied at once, because a later card waits for its start time and would otherwise be seen
  // with its old alpha until then.
  group.SetAlpha(config.CardStartAlpha);
  sequence
      .Insert(start, Tween::Move(card, slot.Owner().Position(), config.CardMoveDuration)
                         .From(_cardStartFlyPoint->Position())
                         .SetEase(config.CardMoveEase))
      .Insert(start, Tween::Scale(card, config.CardTargetScale, config.CardScaleDuration)
                         .From(config.CardStartScale)
                         .SetEase(config.CardScaleEase))
      .Insert(start, Tween::RotateLocal(card, config.CardTargetRotation, config.CardRotationDuration)
                         .From(config.CardStartRotation)
                         .SetEase(config.CardRotationEase))
      .Insert(start, Tween::Value<float>(group, config.CardStartAlpha, config.CardTargetAlpha, config.CardAlphaDuration,
                                         [&group](float alpha) { group.SetAlpha(alpha); })
                         .SetEase(config.CardAlphaEase));
}

}  // namespace Tidewell
