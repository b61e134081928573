#pragma once
#include "framework/services/purchases/local/LocalStoreCatalog.h"
#include "framework/services/sdk/PlatformWindow.h"

namespace Engine {
class Image;
class Label;
}  // namespace Engine

namespace Zolt::Core {

// The confirmation that LocalStoreSdk shows for a purchase. The result `Ok` means "buy".
class StoreSheet : public PlatformWindow {
 public:
  DECLARE_FIELDS(StoreSheet);
  void SetProduct(const LocalStoreCatalog::Product& product);

 protected:
  void Initialize() override;

 private:
  Link<Button> _buy;
  Link<Label> _title;
  Link<Label> _price;
  Link<Image> _icon;
};

}  // namespace Zolt::Core
