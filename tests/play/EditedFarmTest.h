#pragma once
#include "engine/host/Application.h"
#include "engine/platform/AtomicFile.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "tests/play/farm/PlayedFarm.h"

namespace Tidewell {

// A FarmTest that prepares its save by changing the running game. No other game may be open meanwhile.
class EditedFarmTest : public FarmTest {
 protected:
  // The save of a player who has just come to that farm, counted from 1.
  void StartAtFarm(int number) {
    AtomicFile::Write(File("profiles/Common.json"),
                      R"({"LevelsPassedCount": {"Value": )" + std::to_string(number - 1) + "}}");
  }

  // Opens the saved farm, passes its view to `change`, and saves.
  template <class Change>
  void Edit(Change change) {
    PlayedFarm game(Options());
    game.Open();
    change(game.View);
    game.Host.GetApplication().SetFocus(false);
  }

  // Buys the first half of the saved farm's buildings.
  void BuildHalf() {
    Buy([](const FarmView& view) { return view.Areas.size() / 2; });
  }

  // Buys every building of the saved farm and raises all of their upgrades to the maximum.
  void BuildEverything() {
    // Buildings read the purchases when the farm opens, and have upgrade levels only after that.
    Buy([](const FarmView& view) { return view.Areas.size(); });
    Edit([](FarmView& view) {
      constexpr int AboveTheMaximum = 20;
      for (auto& [id, gallery] : view.Progress->GalleriesProgress)
        for (auto& [type, level] : gallery->UpgradesProgress) level = AboveTheMaximum;
    });
  }

 private:
  template <class Count>
  void Buy(Count count) {
    Edit([&](FarmView& view) {
      auto& bought = view.Progress->RxBoughtObjects;
      for (auto* area : std::vector(view.Areas.begin(), view.Areas.begin() + static_cast<std::ptrdiff_t>(count(view))))
        if (!bought.Contains(area->PurchasableObjectId())) bought.Add(area->PurchasableObjectId());
    });
  }
};

}  // namespace Tidewell
