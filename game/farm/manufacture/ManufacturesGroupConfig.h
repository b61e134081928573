#pragma once
#include "engine/world/Template.h"
#include "game/characters/animation/CharacterInteractionData.h"
#include "game/characters/animation/VfxPlaytimeModifier.h"
#include "game/farm/upgrades/GalleryUpgradesConfigData.h"
#include "game/interactive/converters/ProductRecipe.h"

namespace Tidewell {

// A recipe with exactly one required product and no currencies.
class ManufactureConverterProductRecipe : public IProductRecipe {
 public:
  FIELDS(ManufactureConverterProductRecipe) {
    FIELD(_requiredProduct).Required();
    FIELD(_outcomeProduct).Required();
  }

  const ProductRecipeItem& RequiredProduct() const { return _requiredProduct; }
  std::span<const CurrencyRecipeItem> RequiredCurrencies() const override { return {}; }
  std::span<const ProductRecipeItem> RequiredProducts() const override { return {&_requiredProduct, 1}; }
  const ProductRecipeItem& OutcomeProduct() const override { return _outcomeProduct; }

 private:
  ProductRecipeItem _requiredProduct;
  ProductRecipeItem _outcomeProduct;
};

struct ManufactureConverterConfigData {
  FIELDS(ManufactureConverterConfigData) {
    CONFIG_FIELD(MaxLoadCapacity).Range(1, 10000).Required();
    CONFIG_FIELD(ProductionTimeSeconds).Range(0.1, 86400).Required();
    CONFIG_FIELD(ShouldCalculateOfflineConversion).Tip("catch up on the time during which the game was closed");
  }
  int MaxLoadCapacity = 1;
  float ProductionTimeSeconds = 1;
  bool ShouldCalculateOfflineConversion = true;
};

// Shared by all product sources of one manufacture. Meshes are model names; times are seconds.
struct ManufactureProductSourceConfigData {
  DECLARE_FIELDS(ManufactureProductSourceConfigData);
  int MaxFillCapacity = 1;
  float RefillTimeSeconds = 0;
  float WorkerDelay = 0;
  float PlayerDelay = 0;
  float DelayBeforeChangeMesh = 0;
  TemplateRef<SceneObject> InstrumentTemplate;
  TemplateRef<VfxPlaytimeModifier> VfxTemplate;
  std::string EmptyMesh;
  std::vector<std::string> FilledMeshes;
  SimpleCharacterFixedTimeInteractionData WorkerInteractionData;

  // The first filled mesh is shown only by a full source.
  const std::string& GetMeshAccordingToFill(int fill) const;
};

struct ManufactureWorkersAiConfigData {
  FIELDS(ManufactureWorkersAiConfigData) {
    CONFIG_FIELD(MinProductSourceInteractionCount).Range(1, 1000);
    CONFIG_FIELD(MaxProductSourceInteractionCount).Range(1, 1000);
    CONFIG_FIELD(WorkerIdleTimeoutSeconds).Range(0, 600).Tip("unused: all workers pause for the same time");
    f.Check(&ManufactureWorkersAiConfigData::FindMistake);
  }
  // Bounds, both included, of the number of steps in one visit to a product source.
  int MinProductSourceInteractionCount = 2;
  int MaxProductSourceInteractionCount = 5;
  float WorkerIdleTimeoutSeconds = 1;

  std::string FindMistake() const;
};

struct ManufactureConfigData {
  FIELDS(ManufactureConfigData) {
    CONFIG_FIELD(Id).Required();
    CONFIG_FIELD(ConverterRecipe).Required();
    CONFIG_FIELD(ConverterConfigData).Required();
    CONFIG_FIELD(ProductSourcesConfigData).Required();
    CONFIG_FIELD(WorkersAiConfigData);
    CONFIG_FIELD(UpgradesConfigData).Required();
  }
  // The purchasable object id. Upgrades, storages and converters are saved under it.
  std::string Id;
  ManufactureConverterProductRecipe ConverterRecipe;
  ManufactureConverterConfigData ConverterConfigData;
  ManufactureProductSourceConfigData ProductSourcesConfigData;
  ManufactureWorkersAiConfigData WorkersAiConfigData;
  GalleryUpgradesConfigData UpgradesConfigData;
};

// The manufactures of one farm.
struct ManufacturesGroupConfig {
  FIELDS(ManufacturesGroupConfig) { CONFIG_FIELD(ManufacturesConfigData); }
  std::vector<ManufactureConfigData> ManufacturesConfigData;

  // The first with that id, or null.
  const ManufactureConfigData* GetManufactureConfigById(const std::string& id) const;
};

}  // namespace Tidewell
