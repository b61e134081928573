/*
 * Draws the activation condition in a foldout of its own, then the section's simple fields below
 * it.
 */
#include "game/ads/GameAdsConfigDrawer.h"

#include "framework/debug/editors/GUITools.h"

namespace Tidewell {

using Zolt::Utilities::GUITools;

void GameAdsConfigDrawer::Draw(Prefs& prefs, GameAdsConfig& config, const ConfigSections&) {
  GUITools::BeginSection();
  if (GUITools::DrawStoredFoldout("Interstitial activation condition ", prefs, config.Name() + "_IsConditionFolded",
                                  15)) {
    auto& condition = config.InterstitialActivationCondition;
    // The id changes only after an edit, so merely opening the foldout leaves the condition as it
    // was.
    if (Gui::WasEdited([&] { GUITools::DrawSimpleFields(condition); })) condition.RegenerateSystemId();
  }
  GUITools::EndSection();
  GUITools::DrawSimpleFields(config);
}

}  // namespace Tidewell
