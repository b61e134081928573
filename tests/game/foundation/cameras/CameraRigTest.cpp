/*
 * Flies the camera rig between a player and points of interest and checks what is seen on the way.
 * The rig gets its player target in the fixture, and a focus call then returns a task that ends
 * with the blend. Most checks compare the ground point at the screen centre or the player's offset
 * from it, so they hold without knowing the rig's angles.
 */
#include "game/foundation/cameras/CamerasDistributor.h"
#include "game/foundation/cameras/LookAtCamera.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {
namespace {

// The shipped farm's camera rig and a player to follow.
class CameraRigTests : public TestYard {
 protected:
  CameraRigTests() {
    // Only the "Cameras" subtree: the scene's context would need the whole game.
    Problems mistakes;
    const JsonValue whole = JsonValue::Parse(*Assets::Read("scenes/gameplay.json"), "gameplay", mistakes);
    const JsonValue* cameras = whole.Find("children")->Find("Cameras");
    object = Template::FromText(cameras->ToText(), "Cameras", mistakes)->Instantiate(*container);
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    distributor = object->Get<CamerasDistributor>();
    rig = &distributor->CameraController();
    // The target is set before the first frame, so that the camera already rests on the player
    // when a test begins.
    rig->SetPlayerTarget(player);
    Advance(Frame);
  }
  glm::vec3 Eye() const { return distributor->WorldCamera().Owner().Position(); }
  // The player's vertical distance from the screen centre, as a fraction of the screen height.
  float Off() const { return std::abs(distributor->WorldCamera().WorldToViewport(player.Owner().Position()).y - 0.5f); }
  // The ground point at the screen centre.
  glm::vec3 Seen() const {
    const auto& camera = distributor->WorldCamera().Owner();
    // Follows the view ray down to height 0. Forward().y is negative when looking down: from a
    // height of 20 with -0.5 the quotient is -40, so the point lies 40 units ahead.
    return camera.Position() - camera.Forward() * (camera.Position().y / camera.Forward().y);
  }

  PlayerCharacter& player = AddPlayer();
  Ref<SceneObject> object;
  CamerasDistributor* distributor = nullptr;
  CameraRigController* rig = nullptr;
};

TEST_F(CameraRigTests, CameraFollowsAMovingPlayer) {
  // The player need not rest exactly in the centre, so the later checks compare with this offset
  // and not with 0.
  const float atRest = Off();
  EXPECT_LT(atRest, 0.1f);
  Push({0, 1});
  Advance(3);
  EXPECT_GT(player.Owner().Position().z, 11);
  EXPECT_NEAR(Off(), atRest, 0.05) << "close behind him";
  Push({0, 0});
  Advance(1);
  // One second after the stop the lag has to be gone, hence a far tighter tolerance than during
  // the walk.
  EXPECT_NEAR(Off(), atRest, 0.001);
  EXPECT_FALSE(rig->IsBlending());
}

TEST_F(CameraRigTests, FocusTaskCompletesWhenTheBlendEnds) {
  const glm::vec3 there(6, 0, 9);
  // The second argument is the distance from the eye to the focused point, as the last check of
  // this flight shows. The blend lasts longer than 0.4 seconds and at most 1.
  const Task<> flight = rig->FocusToPurchaseAreaTask(there, 30, {});
  EXPECT_TRUE(rig->IsBlending()) << "from the moment on in which it was asked for";
  Advance(0.4);
  EXPECT_FALSE(flight.IsDone());
  Advance(0.6);
  EXPECT_TRUE(flight.IsDone());
  EXPECT_LT(glm::distance(Seen(), there), 0.01f);
  EXPECT_NEAR(glm::distance(Eye(), there), 30, 0.01);

  // The camera that is already in use takes the new point without a blend, so there is nothing to
  // wait for. Going back to the player changes cameras and takes time again.
  const Task<> another = rig->FocusToTutorialObjectAsyncTask({0, 0, 5}, {});
  EXPECT_TRUE(another.IsDone()) << "the same camera only moves on";

  const Task<> home = rig->FocusToPlayerAsync({});
  Advance(1);
  EXPECT_TRUE(home.IsDone());
  EXPECT_LT(Off(), 0.1f);
}

TEST_F(CameraRigTests, FlightBeginsAtThePlayerAlsoInTheFrameInWhichHeAppears) {
  // No frame runs between the move and the flight, so the rig has to catch up with the player by
  // itself. After one frame the view must still be within 2 units of him, although the destination
  // is 10 units away; a start from his old place would miss that.
  player.Owner().SetPosition({15, 0, 15});
  rig->SetPlayerTarget(player);
  const Task<> flight = rig->FocusToPurchaseAreaTask({15, 0, 5}, 30, {});
  Advance(Frame);
  EXPECT_LT(glm::distance(Seen(), player.Owner().Position()), 2);
}

TEST_F(CameraRigTests, FocusWithACancelledTokenDoesNotMoveTheCamera) {
  CancellationSource source;
  source.Cancel();
  const glm::vec3 before = Eye();
  // The task is finished at once, so a caller awaiting it is not held up. The later second shows
  // that no flight was begun either.
  EXPECT_TRUE(rig->FocusToPurchaseAreaTask({6, 0, 9}, 30, source).IsDone());
  Advance(1);
  EXPECT_LT(glm::distance(Eye(), before), 1e-3f);
}

TEST_F(CameraRigTests, LookAtCameraRotatesOnlyWhileActive) {
  container->BindInstance(*distributor);
  auto sign = scene->Create("sign");
  auto& looking = sign->Add<LookAtCamera>();
  // The component was added in code, so its dependencies are injected by hand, after the
  // distributor has been bound.
  container->Inject(looking);
  Advance(Frame);
  // A quaternion and its negative describe the same rotation, so the absolute dot product is
  // compared: 1 means equal.
  EXPECT_GT(std::abs(glm::dot(sign->Rotation(), distributor->WorldCamera().Owner().Rotation())), 0.9999f);
  sign->SetActive(false);
  // Set while the sign is inactive, this turn must survive the next frame. Once active again, the
  // sign follows the camera anew.
  sign->SetRotation(Turned(90));
  Advance(Frame);
  EXPECT_GT(std::abs(glm::dot(sign->Rotation(), Turned(90))), 0.9999f);
  sign->SetActive(true);
  Advance(Frame);
  EXPECT_GT(std::abs(glm::dot(sign->Rotation(), distributor->WorldCamera().Owner().Rotation())), 0.9999f);
}

}  // namespace
}  // namespace Tidewell
