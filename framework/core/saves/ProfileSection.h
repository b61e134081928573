#pragma once
#include "framework/Framework.h"
#include "framework/core/app/VersionNumber.h"

namespace Zolt::Core {

// Converts what an older build has saved to the layout that this version brought.
struct BumpToVersion {
  VersionNumber Version;
  std::function<void()> Migrate;
};

// A part of what the player keeps, in a file of its own. It is read once, at the start; from then on the object is the
// truth, and the file follows it at certain moments. Values that others listen to stay the same objects all the time.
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

  // The build that last loaded the section.
  std::optional<std::string> Version;

  // Also the name of the file.
  virtual std::string Name() const { return GetFields().Name; }

  // Asks for this one section to be written now.
  void Save() { _saveRequested.Send(this); }
  Completion<>::Awaiter WaitForSection(CancellationToken token = {}) const { return _loaded.Get(std::move(token)); }
  // Once, when the section is ready. Whoever may come later uses WaitForSection.
  const Subject<ProfileSection*>& OnSectionReady() const { return _ready; }
  const Subject<ProfileSection*>& OnSaveRequested() const { return _saveRequested; }

  // The profile service calls it when the file has been read, or when there was none.
  void SectionLoaded(bool justCreated);

  static std::string GetBuildVersion();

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
