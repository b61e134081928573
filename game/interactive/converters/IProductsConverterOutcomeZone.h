#pragma once
#include "game/Game.h"

namespace Tidewell {

// Where things go that have been grown or made.
struct IProductsConverterOutcomeZone {
  virtual ~IProductsConverterOutcomeZone() = default;
  // Somebody has taken one out.
  virtual const Signal& ProductCollected() const = 0;
  virtual bool CanAddProduct(const std::string& id, int count) const = 0;
  virtual void AddProduct(const std::string& productId, int count) = 0;
  // They count at once. Ends when they have flown in from that place.
  virtual Task<> AddProductAsync(std::string productId, int count, glm::vec3 originPosition,
                                 CancellationToken token) = 0;
};

}  // namespace Tidewell
