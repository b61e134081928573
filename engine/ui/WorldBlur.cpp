#include "engine/ui/WorldBlur.h"

#include "engine/ui/CanvasGroup.h"

namespace Engine {
namespace {
std::vector<WorldBlur*>& Seen() {
  static std::vector<WorldBlur*> seen;
  return seen;
}
}  // namespace

float WorldBlur::Amount() {
  float amount = 0;
  for (auto* one : Seen()) amount = std::max(amount, CanvasGroup::AlphaAt(one->Owner()));
  return amount;
}

void WorldBlur::Enabled() { Seen().push_back(this); }
void WorldBlur::Disabled() { std::erase(Seen(), this); }

}  // namespace Engine
