#pragma once
#include "game/Game.h"

namespace Tidewell {

class BaseProductsHolder;
struct ILazyPlayerInstanceProvider;

// Says what the player must carry for the steps on its object. While one of them waits and he carries something else,
// LinearTutorial goes to the steps on `_otherwise`. If those come earlier in the tutorial, it continues from there. If
// their object is inactive, it plays them as an aside, and then this object's steps from their start.
class TutorialHandsRule : public Component {
 public:
  FIELDS(TutorialHandsRule) {
    FIELD(_product).Tip("a product id; without one the hands must be empty");
    FIELD(_isRequired).Tip("empty hands do not do");
    FIELD(_otherwise).Required();
  }
  void Construct(ILazyPlayerInstanceProvider& playerProvider) { _playerProvider = &playerProvider; }
  void Update();

  // False until the hands have been wrong for a moment: a product that flies into or out of them is nowhere.
  bool IsBroken() const;
  const std::string& Product() const { return _product; }
  const SceneObject& Otherwise() const { return *_otherwise; }

 private:
  bool Allows(const BaseProductsHolder& hands) const;

  std::string _product;
  bool _isRequired = false;
  Link<SceneObject> _otherwise;

  ILazyPlayerInstanceProvider* _playerProvider = nullptr;
  std::optional<double> _brokenSince;
};

}  // namespace Tidewell
