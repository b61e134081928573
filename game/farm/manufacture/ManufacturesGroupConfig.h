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
  FIELDS(ManufactureConverterProductRecipe);

  const ProductRecipeItem& RequiredProduct() const { return _requiredProduct; }
  std::span<const CurrencyRecipeItem> RequiredCurrencies() const override { return {}; }
  std::span<const ProductRecipeItem> RequiredProducts() const override { return {&_requiredProduct, 1}; }
  const ProductRecipeItem& OutcomeProduct() const override { return _outcomeProduct; }

 private:
  ProductRecipeItem _requiredProduct;
  ProductRecipeItem _outcomeProduct;
};

class ManufactureConverterConfigData {
 public:
  FIELDS(ManufactureConverterConfigData);

  int MaxLoadCapacity() const { return _maxLoadCapacity; }
  float ProductionTimeSeconds() const { return _productionTimeSeconds; }
  bool ShouldCalculateOfflineConversion() const { return _shouldCalculateOfflineConversion; }

 private:
  int _maxLoadCapacity = 1;
  float _productionTimeSeconds = 1;
  bool _shouldCalculateOfflineConversion = true;
};

// Shared by all product sources of one manufacture. Meshes are model names; times are seconds.
class ManufactureProductSourceConfigData {
 public:
  FIELDS(ManufactureProductSourceConfigData);

  int MaxFillCapacity() const { return _maxFillCapacity; }
  float RefillTimeSeconds() const { return _refillTimeSeconds; }
  float WorkerDelay() const { return _workerDelay; }
  float PlayerDelay() const { return _playerDelay; }
  float DelayBeforeChangeMesh() const { return _delayBeforeChangeMesh; }
  const TemplateRef<SceneObject>& InstrumentTemplate() const { return _instrumentTemplate; }
  const TemplateRef<VfxPlaytimeModifier>& VfxTemplate() const { return _vfxTemplate; }
  const ICharacterFixedTimeInteractionData& WorkerInteractionData() const { return _workerInteractionData; }
  // The first filled mesh is shown only by a full source.
  const std::string& GetMeshAccordingToFill(int fill) const;

 private:
  int _maxFillCapacity = 1;
  float _refillTimeSeconds = 0;
  float _workerDelay = 0;
  float _playerDelay = 0;
  float _delayBeforeChangeMesh = 0;
  TemplateRef<SceneObject> _instrumentTemplate;
  TemplateRef<VfxPlaytimeModifier> _vfxTemplate;
  std::string _emptyMesh;
  std::vector<std::string> _filledMeshes;
  SimpleCharacterFixedTimeInteractionData _workerInteractionData;
};

class ManufactureWorkersAiConfigData {
 public:
  FIELDS(ManufactureWorkersAiConfigData);

  // Bounds, both included, of the number of steps in one visit to a product source.
  int MinProductSourceInteractionCount() const { return _minProductSourceInteractionCount; }
  int MaxProductSourceInteractionCount() const { return _maxProductSourceInteractionCount; }

 private:
  std::string FindMistake() const;

  int _minProductSourceInteractionCount = 2;
  int _maxProductSourceInteractionCount = 5;
  float _workerIdleTimeoutSeconds = 1;
};

class ManufactureConfigData {
 public:
  FIELDS(ManufactureConfigData);

  // The purchasable object id. Upgrades, storages and converters are saved under it.
  const std::string& Id() const { return _id; }
  const ManufactureConverterProductRecipe& ConverterRecipe() const { return _converterRecipe; }
  const ManufactureConverterConfigData& ConverterConfigData() const { return _converterConfigData; }
  const ManufactureProductSourceConfigData& ProductSourcesConfigData() const { return _productSourcesConfigData; }
  const ManufactureWorkersAiConfigData& WorkersAiConfigData() const { return _workersAiConfigData; }
  const GalleryUpgradesConfigData& UpgradesConfigData() const { return _upgradesConfigData; }

 private:
  std::string _id;
  ManufactureConverterProductRecipe _converterRecipe;
  ManufactureConverterConfigData _converterConfigData;
  ManufactureProductSourceConfigData _productSourcesConfigData;
  ManufactureWorkersAiConfigData _workersAiConfigData;
  GalleryUpgradesConfigData _upgradesConfigData;
};

// The manufactures of one farm.
class ManufacturesGroupConfig {
 public:
  FIELDS(ManufacturesGroupConfig);

  const std::vector<ManufactureConfigData>& ManufacturesConfigData() const { return _manufacturesConfigData; }
  // The first with that id, or null.
  const ManufactureConfigData* GetManufactureConfigById(const std::string& id) const;

 private:
  std::vector<ManufactureConfigData> _manufacturesConfigData;
};

}  // namespace Tidewell
