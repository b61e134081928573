/*
 * Draws the build's details as labelled fields and ignores what the fields return, so nothing
 * typed there is kept.
 */
#include "framework/debug/pages/BuildInfoDrawer.h"

#include "framework/core/app/BuildInfo.h"
#include "framework/debug/editors/GUITools.h"

namespace Zolt::Core {

using Utilities::GUITools;

DebugEntryResult BuildInfoDrawer::Draw(Prefs&) {
  GUITools::DrawField("Version", BuildInfo::Version());
  GUITools::DrawField("Build number", BuildInfo::VersionCode());
  GUITools::DrawField("Environment", EnumName(BuildInfo::Environment()));
  GUITools::DrawField("Type", EnumName(BuildInfo::Type()));
  // Only the last three fields depend on this check; the version, build number, environment and
  // type are shown either way.
  const bool isValid = BuildInfo::IsValid();
  const std::string unknown = "This build wasn't made by CI";
  GUITools::DrawField("Distributor", isValid ? BuildInfo::Distributor() : unknown);
  GUITools::DrawField("Branch", isValid ? BuildInfo::Branch() : unknown);
  GUITools::DrawField("Commit", isValid ? BuildInfo::Commit() : unknown);
  return DebugEntryResult::Nothing;
}

}  // namespace Zolt::Core
