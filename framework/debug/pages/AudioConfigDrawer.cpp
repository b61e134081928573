/*
 * Brings the configured sound categories in line with those declared in code, then draws them as
 * nested foldouts: categories, and sounds inside them. Draw runs FindCategories before the first
 * drawing, so the drawing methods can walk the configuration's list without looking at the
 * declarations again. Settings are carried over by name, for categories and sounds alike.
 */
#include "framework/debug/pages/AudioConfigDrawer.h"

#include "framework/debug/editors/GUITools.h"

namespace Zolt::Core {
namespace {

using Utilities::GUITools;

// `old` is null for a category that the configuration lacks.
CategorySettings Rebuild(const AudioCategoryContainerAttribute& declared, const CategorySettings* old) {
  // A known category keeps its own settings but starts with no sounds, since the loop below
  // refills them; a new one starts from its declaration.
  CategorySettings category =
      old ? old->CopyWithoutSounds()
          : CategorySettings(std::string(declared.Sounds.Type), declared.SoundType, declared.SingleMode);
  std::vector<Enumerator> sounds = declared.Sounds.Entries;
  // Sorts a copy, leaving the shared declaration as it is; sounds with equal values keep their
  // declared order.
  std::ranges::stable_sort(sounds, {}, &Enumerator::Value);
  for (const Enumerator& sound : sounds) {
    auto& container = category.SoundPropertyContainers.emplace_back(std::string(sound.Name));
    if (!old) continue;
    // Matching is by name, so a renamed sound starts with fresh settings.
    const auto kept = std::ranges::find(old->SoundPropertyContainers, sound.Name, &AudioPropertyContainer::Name);
    if (kept != old->SoundPropertyContainers.end()) container = *kept;
  }
  return category;
}

}  // namespace

void AudioConfigDrawer::Draw(Prefs&, AudioConfig& config, const ConfigSections&) {
  // The flag is set in the same step that tests it, so the rebuild runs once per drawer object.
  if (!std::exchange(_hasFoundCategories, true)) FindCategories(config);
  DrawAudio(config);
}

void AudioConfigDrawer::FindCategories(AudioConfig& config) {
  // Takes the old list out and keeps it alive for the loop, as Rebuild gets pointers into it. With
  // {A, B} stored and {A, C} declared, A keeps its settings, C is new and B is dropped.
  const auto kept = std::exchange(config.CategorySettings, {});
  for (const AudioCategoryContainerAttribute* declared : AudioCategoryContainerAttribute::All()) {
    const auto old = std::ranges::find(kept, declared->Sounds.Type, &CategorySettings::Category);
    config.CategorySettings.push_back(Rebuild(*declared, old == kept.end() ? nullptr : &*old));
  }
}

void AudioConfigDrawer::DrawAudio(AudioConfig& config) {
  Gui::Label("Default sound properties", 0, GuiStyle::Heading);
  {
    const auto section = GUITools::BeginSectionScope();
    GUITools::DrawSimpleFields(config.DefaultProvider);
    GUITools::DrawSimpleFields(config);
  }
  Gui::Space(10);
  Gui::Label("Categories configs", 0, GuiStyle::Heading);
  for (CategorySettings& category : config.CategorySettings) {
    Gui::Space(10);
    DrawFoldoutCategory(category);
  }
}

void AudioConfigDrawer::DrawFoldoutCategory(CategorySettings& categorySetting) {
  Gui::Column column;
  if (!GUITools::DrawStoredFoldout(categorySetting.Category, _prefs, categorySetting.Category, 15)) return;
  // The name is already the foldout's caption, and the other two are drawn separately below.
  GUITools::Names exclude{"Category", "DefaultProvider", "SoundPropertyContainers"};
  if (categorySetting.SoundType != AudioType::Sound) exclude.push_back("StopOnFocusLost");
  const auto section = GUITools::BeginSectionScope();
  GUITools::DrawSimpleFields(categorySetting, 25, exclude);
  GUITools::DrawSimpleFields(categorySetting.DefaultProvider, 25);
  Gui::Label("Sounds collection", 0, GuiStyle::Heading);
  for (AudioPropertyContainer& sound : categorySetting.SoundPropertyContainers) {
    Gui::Space(5);
    DrawFoldOutSoundConfig(sound);
  }
}

void AudioConfigDrawer::DrawFoldOutSoundConfig(AudioPropertyContainer& propertyContainer) {
  Gui::Column column;
  if (!GUITools::DrawStoredFoldout(propertyContainer.Name, _prefs, propertyContainer.Name, 45)) return;
  const auto section = GUITools::BeginSectionScope();
  GUITools::DrawSimpleFields(propertyContainer, 55, {"Name"});
  GUITools::DrawSimpleFields(propertyContainer.Provider, 55);
}

}  // namespace Zolt::Core
