/*
 * Ties a debug menu entry to the tutorial queue through the cheats interface alone.
 * TutorialInstaller.cpp binds it in development builds.
 */
#pragma once
#include "framework/debug/menu/IDebugEntry.h"
#include "game/tutorials/ILinearTutorial.h"

namespace Tidewell {

// Debug menu entry that skips tutorials.
class TutorialCheats : public Object, public IDebugEntry {
 public:
  // Must run before Draw, which uses the pointer without a null check.
  void Construct(ITutorialsIteratorCheats& tutorialsIterator) { _tutorialsIterator = &tutorialsIterator; }

  std::string Name() const override { return "TutorialCheats"; }
  bool Foldable() const override { return true; }
  float SortingWeight() const override { return 1; }
  DebugEntryResult Draw(Prefs& prefs) override;

 private:
  ITutorialsIteratorCheats* _tutorialsIterator = nullptr;
};

}  // namespace Tidewell
