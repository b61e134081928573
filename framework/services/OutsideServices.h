#pragma once
#include "framework/core/app/Service.h"
#include "framework/core/saves/CommonProfile.h"

// Services that speak to the world outside: stores, consent, crash reports, push messages, support. They have their names
// and their places in the loading order; what each of them will do stands beside it.
namespace Zolt::Core {

// Will buy and restore products.
class PurchaseService : public Service {
 public:
  std::vector<RequireService> Requirements() const override;
};

// Will hand purchases to those who grant them.
class PurchaseHandler : public Object {};

}  // namespace Zolt::Core
