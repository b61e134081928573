#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/economy/boosts/BaseBuffStrategy.h"

namespace Tidewell {

namespace Mall {
class LevelDecorator;
}

// Shows the prize in place of a percentage.
class MetaCurrencyBuffPopup : public BaseBuffPopup {
 public:
  FIELDS(MetaCurrencyBuffPopup) { f.Base<BaseBuffPopup>(); }
  Tidewell::BuffType BuffType() const override { return Tidewell::BuffType::MetaCurrency; }
  // Call before Initialize.
  void SetMetaCount(int count) { _metaCount = count; }

 protected:
  int GetBuffPower() const override { return _metaCount; }

 private:
  int _metaCount = 0;
};

// A boost that pays the meta currency at once: the highest reward among the warehouse's open gates.
class MetaCurrencyBuffStrategy : public BaseBuffStrategy {
 public:
  using Super = BaseBuffStrategy;
  using Factory = BuffStrategyFactory<MetaCurrencyBuffStrategy, BuffType::MetaCurrency>;
  using BaseBuffStrategy::BaseBuffStrategy;
  void Construct(PanelLoader<MetaCurrencyBuffPopup>& popupLoader, Mall::LevelDecorator& levelDecorator);

 protected:
  // Stars from the store unlock the boost before any gate is open, and a prize of 0 must not be sold.
  bool HasSomethingToOffer() const override { return GetPrize() > 0; }
  Task<Ref<BaseBuffPopup>> LoadPopup() override;
  void OnBuffCollected() override;
  UiSounds PickupSound() const override { return UiSounds::MoneyBuffPickupSound; }

 private:
  // Logs an error and returns 0 without a warehouse.
  int GetPrize() const;

  PanelLoader<MetaCurrencyBuffPopup>* _popupLoader = nullptr;
  const Mall::LevelDecorator* _levelDecorator = nullptr;
  int _offeredPrize = 0;  // fixed when the popup opens
};

}  // namespace Tidewell
