#pragma once
#include "framework/debug/menu/IGuiRenderable.h"
#include "framework/services/purchases/PurchaseService.h"

namespace Zolt::Core {

// While a purchase reset is in progress, never finishes loading and tells the developer to clear the game's data.
// No shipped installer binds it.
class PurchaseService::ResetPurchasesLocker : public Service, public IGuiRenderable {
 public:
  std::vector<RequireService> Requirements() const override { return {RequireService::Of<PurchaseService>()}; }
  void Construct(CommonProfile& profile) { _profile = &profile; }
  void GuiRender() override;

 protected:
  Task<> InitializeAsync() override;

 private:
  CommonProfile* _profile = nullptr;
};

}  // namespace Zolt::Core
