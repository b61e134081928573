/*
 * Brings a section up to the running build after it was read or created. SectionLoaded calls
 * either SectionCreated or the due migrations, then records the build's version, releases those
 * waiting for the section and announces it.
 */
#include "framework/core/saves/ProfileSection.h"

#include "framework/core/app/BuildInfo.h"

namespace Zolt::Core {

void ProfileSection::SectionLoaded(bool justCreated) {
  if (justCreated)
    SectionCreated();
  else
    UpdateVersion();
  // Must follow UpdateVersion, which compares the saved version with the build's to find the due
  // migrations.
  Version = GetBuildVersion();
  _loaded.TrySet();
  SectionLoaded();
  _ready.Send(this);
}

void ProfileSection::UpdateVersion() {
  const VersionNumber current = Version ? VersionNumber(*Version) : VersionNumber();
  if (current >= VersionNumber(GetBuildVersion())) return;
  // Sorted by version, with equal versions in the order listed. For a save of 1.2.0 in a newer
  // build, migrations listed as 1.5.0, 1.1.0 and 1.3.0 run as 1.3.0, then 1.5.0.
  std::multimap<VersionNumber, std::function<void()>> due;
  for (BumpToVersion& bump : Migrations())
    if (bump.Version > current) due.emplace(std::move(bump.Version), std::move(bump.Migrate));
  for (auto& [version, migrate] : due) migrate();
}

VersionNumber ProfileSection::LastMigrationVersion() {
  VersionNumber last;
  for (const BumpToVersion& bump : Migrations()) last = std::max(last, bump.Version);
  return last;
}

std::string ProfileSection::GetBuildVersion() {
  std::string version = BuildInfo::Version();
#ifdef __ANDROID__
  // Android package versions carry a two-character suffix.
  version.resize(version.size() - std::min<std::size_t>(version.size(), 2));
#endif
  return version;
}

}  // namespace Zolt::Core
