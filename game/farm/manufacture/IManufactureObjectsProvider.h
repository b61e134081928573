#pragma once
#include <span>
#include "game/Game.h"

namespace Tidewell {

class ManufactureConverter;
class ManufactureProductSource;
class ProductsStorage;

// The objects of a manufacture that its workers use.
struct IManufactureObjectsProvider {
  virtual ~IManufactureObjectsProvider() = default;
  virtual ProductsStorage& SourceProductsStorage() const = 0;
  virtual const std::vector<Link<ManufactureProductSource>>& ProductSources() const = 0;
  // The active converters only.
  virtual std::span<ManufactureConverter* const> Converters() const = 0;
};

}  // namespace Tidewell
