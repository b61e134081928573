/*
 * Presents a group of product containers to a converter as one load zone. Each container that
 * reports a filled product triggers the common ItemLoaded signal, and counts and withdrawals are
 * passed to the container that holds the product. Withdrawn products can leave visible copies
 * behind, which are queued by product id and removed oldest first.
 */
#include "game/mall/converters/ContainersLoadZone.h"

#include "game/foundation/config/ProductsConfig.h"
#include "game/mall/objects/ProductContainers.h"

namespace Tidewell {

void ContainersLoadZone::LoadContainerMapping::DescribeFields(FieldList<LoadContainerMapping>& f) {
  FIELD(orderId).Required();
  FIELD(container).Required();
}

void ContainersLoadZone::Initialize(IShopObjectParent& parent, const std::string& progressId) {
  _productsConfig = &parent.ProductsConfig();
  for (auto& [orderId, container] : _loadContainers) {
    // The order id keeps the saved data of the containers apart: progress id "table" and order id
    // "2" give "table_load_2".
    container->Initialize(parent, progressId + "_load_" + orderId);
    _containerFilledDisposables += container->ProductFilled().Subscribe([this] { _itemLoaded.Send(); });
  }
}

void ContainersLoadZone::Dispose() {
  for (auto& mapping : _loadContainers)
    if (mapping.container) mapping.container->Dispose();
  _containerFilledDisposables.Clear();
}

std::vector<BaseProductContainer*> ContainersLoadZone::LoadContainers() const {
  std::vector<BaseProductContainer*> containers;
  for (auto& mapping : _loadContainers) containers.push_back(&*mapping.container);
  return containers;
}

BaseProductContainer* ContainersLoadZone::FindContainer(const std::string& productId) const {
  // The first match wins, so a second container for the same product would be neither counted nor
  // emptied.
  for (auto& mapping : _loadContainers)
    if (mapping.container->ProductId() == productId) return mapping.container.Get();
  return nullptr;
}

int ContainersLoadZone::GetLoadedProductCount(const std::string& productId) const {
  const BaseProductContainer* container = FindContainer(productId);
  return container ? container->CurrentFill() : 0;
}

void ContainersLoadZone::WithdrawProduct(const std::string& productId, int count) {
  BaseProductContainer* container = FindContainer(productId);
  // A product without a container ends the loop at once. The count is not compared with the fill
  // here; callers can ask GetLoadedProductCount first.
  for (int i = 0; container && i < count; ++i) {
    // Read before GiveProduct, which takes that product away.
    const glm::vec3 position = container->GetLastProductPosition();
    container->GiveProduct();
    if (_withdrawProductsIntoTempBuffer) AddToWithdrawnBuffer(productId, position);
  }
}

void ContainersLoadZone::AddToWithdrawnBuffer(const std::string& productId, glm::vec3 position) {
  const ProductInfo* product = _productsConfig->TryGetProductInfoById(productId);
  if (!product) return;
  SceneObject& root = _withdrawnProductsBufferRoot ? *_withdrawnProductsBufferRoot : Owner();
  // The map entry is created only once a copy exists, so a failed instantiation leaves no empty
  // list behind.
  if (SceneObject* copy = product->GetProductPrefab().Instantiate(*_container, &root, Place{position, root.Rotation()}))
    _withdrawnProductsBuffer[productId].emplace_back(copy);
}

glm::vec3 ContainersLoadZone::RemoveWithdrawnBufferProduct(const std::string& id) {
  const auto found = _withdrawnProductsBuffer.find(id);
  if (found == _withdrawnProductsBuffer.end()) {
    Log::Error(Owner().Name() + " do not contain withdrawn buffer products with id: " + id);
    return glm::vec3(0);
  }
  auto& copies = found->second;
  // This reference keeps the copy alive after its list entry is erased, until its position has
  // been read.
  const Ref<SceneObject> oldest = copies.front();
  copies.erase(copies.begin());
  // No list stays empty, which is why `front()` above needs no check. `copies` is dangling after
  // this line.
  if (copies.empty()) _withdrawnProductsBuffer.erase(found);
  const glm::vec3 position = oldest->Position();
  oldest->Destroy();
  return position;
}

}  // namespace Tidewell
