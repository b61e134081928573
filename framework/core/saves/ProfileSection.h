#pragma once
#include "framework/Framework.h"
#include "framework/core/app/VersionNumber.h"

namespace Zolt::Core {

// A migration. It runs for a section that was saved by a build older than `version`.
struct BumpToVersion {
  VersionNumber Version;
  std::function<void()> Migrate;
};

// Base of a save section, stored in its own file. It is deserialized once at start-up, in place, so subscriptions to
// its observables stay valid. After that the object is authoritative and ProfileService writes it out.
//
//   class CurrencyProfile : public ProfileSection {
//    public:
//     PROFILE_SECTION(CurrencyProfile) {
//       FIELD(Money);
//       FIELD(RewardsProgress);
//     }
//     Property<int> Money{100};
//     OrderedMap<std::string, int> RewardsProgress;
//
//    protected:
//     std::vector<BumpToVersion> Migrations() override {
//       return {{"1.4.0", [this] { Money = Money * 10; }}};
//     }
//   };
#define PROFILE_SECTION(Class)                                                                   \
  using FieldsOwner = Class;                                                                     \
  static constexpr const char* TypeName = #Class;                                                \
  static void DescribeFields(::Engine::FieldList<Class>& f) {                                    \
    f.template Base<::Zolt::Core::ProfileSection>();                                             \
    DescribeSection(f);                                                                          \
  }                                                                                              \
  const ::Engine::DataType& GetFields() const override { return ::Engine::Fields::Of<Class>(); } \
  static void DescribeSection(::Engine::FieldList<Class>& f)

class ProfileSection : public Object {
 public:
  FIELDS(ProfileSection) { FIELD(Version); }
  virtual const DataType& GetFields() const = 0;

  // The version of the build that last loaded the section.
  std::optional<std::string> Version;

  // Also the name of the file.
  virtual std::string Name() const { return GetFields().Name; }

  // Requests an immediate save of this section only.
  void Save() { _saveRequested.Send(this); }
  Completion<>::Awaiter WaitForSection(CancellationToken token = {}) const { return _loaded.Get(std::move(token)); }
  // Sent once, after loading. Late subscribers use WaitForSection instead.
  const Subject<ProfileSection*>& OnSectionReady() const { return _ready; }
  const Subject<ProfileSection*>& OnSaveRequested() const { return _saveRequested; }

  // Called by ProfileService after reading the file, or with `justCreated` if there was none. Runs the migrations.
  void SectionLoaded(bool justCreated);

  static std::string GetBuildVersion();
  // The highest version among Migrations(). While the build's is lower, that migration runs again at every update.
  VersionNumber LastMigrationVersion();

 protected:
  virtual void SectionCreated() {}
  virtual void SectionLoaded() {}
  virtual std::vector<BumpToVersion> Migrations() { return {}; }

 private:
  void UpdateVersion();

  Completion<> _loaded;
  Subject<ProfileSection*> _ready, _saveRequested;
};

}  // namespace Zolt::Core
