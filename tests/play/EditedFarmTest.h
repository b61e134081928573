#pragma once
#include "engine/host/Application.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "tests/play/farm/PlayedFarm.h"

namespace Tidewell {

// A FarmTest that prepares its save by changing the running game. No other game may be open meanwhile.
class EditedFarmTest : public FarmTest {
 protected:
  // Opens the saved farm, passes its view to `change`, and saves.
  template <class Change>
  void Edit(Change change) {
    PlayedFarm game(Options());
    game.Open();
    change(game.View);
    game.Host.GetApplication().SetFocus(false);
  }

  // Buys every building of the saved farm and raises all of their upgrades to the maximum.
  void BuildEverything() {
    // Buildings read the purchases when the farm opens, and have upgrade levels only after that.
    Edit([](FarmView& view) {
      auto& bought = view.Progress->RxBoughtObjects;
      for (auto* area : view.Areas)
        if (!bought.Contains(area->PurchasableObjectId())) bought.Add(area->PurchasableObjectId());
    });
    Edit([](FarmView& view) {
      constexpr int AboveTheMaximum = 20;
      for (auto& [id, gallery] : view.Progress->GalleriesProgress)
        for (auto& [type, level] : gallery->UpgradesProgress) level = AboveTheMaximum;
    });
  }
};

}  // namespace Tidewell
