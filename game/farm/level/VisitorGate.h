#pragma once
#include "engine/motion/PoseSource.h"
#include "game/Game.h"

namespace Tidewell {

class CustomRectZone;
class VisitorCharacterPositionManager;
struct ILazyPlayerInstanceProvider;

// Swings the door node of the sibling ModelView open while a visitor or the player is in the zone. It blocks nobody.
class VisitorGate : public Component, public IPoseSource {
 public:
  DECLARE_FIELDS(VisitorGate);
  void Construct(VisitorCharacterPositionManager& visitors, ILazyPlayerInstanceProvider& player);
  void Started() override;
  void Update();

  void Show(const Model& model, Pose& pose) override;
  std::uint32_t PoseVersion() const override { return _version; }

 private:
  bool IsSomebodyNear() const;

  Link<CustomRectZone> _zone;
  std::string _node = "Door";
  float _openAngle = 88;
  float _speed = 300;

  VisitorCharacterPositionManager* _visitors = nullptr;
  ILazyPlayerInstanceProvider* _player = nullptr;
  float _angle = 0;
  std::uint32_t _version = 0;
};

}  // namespace Tidewell
