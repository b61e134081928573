#pragma once
#include "engine/data/ConfigRef.h"
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/foundation/config/AnimationConfigs.h"

namespace Engine {
class ModelView;
}

namespace Tidewell {

class BaseProductsHolder;
class ProductsConfig;
class ProductsStack;

// The box of one packing: it appears, products fly in, and it closes. Whoever created it destroys it. Times are in
// seconds. The tasks return normally on cancellation.
class PackingBox : public Component {
 public:
  struct BoxVariants {
    FIELDS(BoxVariants) {
      FIELD(BoxIdInProducts).Required();
      FIELD(Box).Required().Model();
      FIELD(Cover).Required().Model();
    }
    std::string BoxIdInProducts;  // product id of the closed box
    std::string Box, Cover;       // model names
  };

  class Factory : public Object {
   public:
    void Construct(Container& container) { _container = &container; }
    // Returns null if the template is missing.
    PackingBox* Create(const TemplateRef<PackingBox>& source, SceneObject* parent) const;

   private:
    Container* _container = nullptr;
  };

  DECLARE_FIELDS(PackingBox);
  // Chooses a random look.
  void Initialize(const ProductsConfig& productsConfig);
  // Logs an error and chooses a random look if there is none for `boxProductId`.
  void Initialize(const ProductsConfig& productsConfig, const std::string& boxProductId);

  Task<> ShowBox(float showDuration, CancellationToken token);
  // Packs everything that the holder carries.
  Task<> PackProducts(Ref<BaseProductsHolder> sourceHolder, float productFlyDelay, CancellationToken token);
  // `onProductStartPacking` returns the world position from which the product flies.
  Task<> PackProducts(std::vector<std::string> productIds, float productFlyDelay,
                      std::function<glm::vec3(const std::string&)> onProductStartPacking, CancellationToken token);
  // Returns the product id of the closed box, also on cancellation.
  Task<std::string> CloseBoxAsync(float coverDuration, float closeDuration, CancellationToken token);

 private:
  void Initialize(const ProductsConfig& productsConfig, const BoxVariants& variant);

  Link<SceneObject> _openPosition;
  Link<SceneObject> _closePosition;
  Link<SceneObject> _boxCoverTransform;
  Link<ModelView> _boxCoverMesh;
  Link<ModelView> _boxMesh;
  Link<ProductsStack> _productsStack;
  std::vector<BoxVariants> _boxVariants;
  ConfigRef<PackingBoxAnimationConfig> _boxAnimaConfig;

  const BoxVariants* _selectedVariant = nullptr;
};

}  // namespace Tidewell
