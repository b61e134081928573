/*
 * Maps a product and its count onto a fixed row of placed models. The models are set up once per
 * product, then switched on from the front as the count grows, and their positions serve as end
 * points for flying products.
 */
#include "game/farm/storage/ShownProducts.h"

#include "engine/motion/ModelView.h"
#include "engine/ui/widgets/Image.h"
#include "game/foundation/config/ProductsConfig.h"

namespace Tidewell {

void ShownProducts::InitProductMeshesAndIcons(const Places& places, Image& icon, const std::string& productId,
                                              const ProductsConfig& productsConfig) {
  const ProductInfo* info = productsConfig.TryGetProductInfoById(productId);
  if (!info) return;
  icon.SetIcon(info->Icon);
  // The icon is already set by now, so a product whose prefab has no model still gets its icon.
  const Template* look = info->GetProductPrefab().Get();
  const ModelView* model = look ? look->ExampleInChildren<ModelView>() : nullptr;
  if (!model) return;
  for (auto& place : places) place->SetModel(model->ModelName());
}

void ShownProducts::Show(const Places& places, int count) {
  // Compared as signed numbers, so a negative count hides all models; unsigned, -1 would show them
  // all.
  for (std::size_t i = 0; i < places.size(); ++i) places[i]->Owner().SetActive(static_cast<int>(i) < count);
}

glm::vec3 ShownProducts::PositionOf(const Places& places, int index, const SceneObject& elsewhere) {
  if (places.empty()) return elsewhere.Position();
  // With 4 places, index -1 gives 0 and index 9 gives 3. The empty case must return earlier, as
  // std::clamp needs an upper bound no lower than 0 here.
  return places[static_cast<std::size_t>(std::clamp(index, 0, static_cast<int>(places.size()) - 1))]
      ->Owner()
      .Position();
}

}  // namespace Tidewell
