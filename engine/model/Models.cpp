/*
 * Keeps one ModelLibrary for the whole program, created on first use, and finds models and
 * "Model:Clip" names through it.
 */
#include "engine/model/Models.h"

#include "engine/core/Log.h"
#include "engine/data/Assets.h"
#include "engine/model/ModelLibrary.h"

namespace Engine {

ModelLibrary& Models::Library() {
  static std::string folder;
  static std::unique_ptr<ModelLibrary> library;
  // Tests switch between asset folders.
  if (!library || folder != Assets::Folder()) {
    folder = Assets::Folder();
    // Destroys the previous library, so a reference kept from an earlier Library() call is invalid
    // after a change of folder.
    library = std::make_unique<ModelLibrary>(folder + "/models", [](const std::string& error) { Log::Error(error); });
  }
  return *library;
}

std::shared_ptr<const Model> Models::Get(const std::string& name) { return Library().Get(name); }

void Models::Put(const std::string& name, std::shared_ptr<const Model> model) { Library().Put(name, std::move(model)); }

std::shared_ptr<const Clip> Models::GetClip(std::string_view name) {
  // "Hen:Walk" splits into model "Hen" and clip "Walk"; without a colon no model is loaded.
  const auto colon = name.find(':');
  auto clip = colon == name.npos ? nullptr : Get(std::string(name.substr(0, colon)))->FindClip(name.substr(colon + 1));
  if (!clip) Log::Error("There is no clip \"" + std::string(name) + "\"; expected a model and its clip, \"Hen:Walk\"");
  return clip;
}

}  // namespace Engine
