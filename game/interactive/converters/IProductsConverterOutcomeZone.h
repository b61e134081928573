#pragma once
#include "game/Game.h"

namespace Tidewell {

// The destination for the products of a garden or converter.
struct IProductsConverterOutcomeZone {
  virtual ~IProductsConverterOutcomeZone() = default;
  // Sent when a product is taken out.
  virtual const Signal& ProductCollected() const = 0;
  virtual bool CanAddProduct(const std::string& id, int count) const = 0;
  virtual void AddProduct(const std::string& productId, int count) = 0;
  // Adds the products at once; completes when their animation from `originPosition` ends.
  virtual Task<> AddProductAsync(std::string productId, int count, glm::vec3 originPosition,
                                 CancellationToken token) = 0;
};

}  // namespace Tidewell
