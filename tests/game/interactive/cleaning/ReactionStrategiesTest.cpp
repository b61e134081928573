/*
 * Checks how an object reacts while a visitor interacts with it: one reaction switches a door, the
 * other plays a clip on a well. Both are read as entries of a JSON template, initialized once and
 * then told of each change of interaction. A change without a matching entry, or a stop, brings
 * back the rest state.
 */
#include "engine/motion/ClipPlayer.h"
#include "engine/world/Template.h"
#include "game/interactive/cleaning/IReactionToVisitorInteractionStrategy.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {
namespace {

using enum CharacterInteractionType;

// Gives the reactions a place in the template, where "$type" picks the class of each entry.
struct ReactingObject : Component {
  FIELDS(ReactingObject) { FIELD(Reactions); }
  std::vector<std::unique_ptr<IReactionToVisitorInteractionStrategy>> Reactions;
};

// "Door" is active by default and inactive during Loop. "Well" plays its clip during Loop.
class ReactionStrategiesTest : public TestApplication {
 protected:
  ReactionStrategiesTest() {
    ComponentRegister::Add<ReactingObject>();
    Problems mistakes;
    // The door is authored inactive although its default is active, so the rest state has to come
    // from Initialize. Loop has two contradicting entries, to show that the first one counts.
    made = Template::FromText(R"({
      "components": { "ReactingObject": { "Reactions": [
        { "$type": "SwitchSingleObjectReactionToVisitorInteraction", "_targetObject": "Door", "_defaultIsObjectActive": true,
          "_objectStatesPerInteraction": [{ "InteractionType": "Loop", "IsObjectActive": false },
                                          { "InteractionType": "Loop", "IsObjectActive": true }] },
        { "$type": "PlayAnimationReactionToVisitorInteraction", "_animation": "Well",
          "_clipDataPerInteraction": [{ "InteractionType": "Loop", "Clip": "Pump" }] }] } },
      "children": {
        "Door": { "active": false },
        "Well": { "components": { "ModelView": { "_model": "Well" }, "ClipPlayer": { "_clip": "Pump", "_isLooping": false } } } } })",
                              "reacting", mistakes);
    // A mistake in the text fails the test with its own message instead of surfacing later as a
    // reaction that does nothing.
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    object = made->Instantiate(*container);
    for (auto& reaction : Reactions()) reaction->Initialize(nullptr);
  }
  ~ReactionStrategiesTest() override { container->Close(); }

  const std::vector<std::unique_ptr<IReactionToVisitorInteractionStrategy>>& Reactions() const {
    return object->Get<ReactingObject>()->Reactions;
  }
  void ChangeClip(CharacterInteractionType type, float cycleTime = 1) {
    for (auto& reaction : Reactions()) reaction->HandleInteractionClipChange(type, 20, cycleTime);
  }
  bool IsDoorActive() const { return object->Find("Door")->IsActive(); }
  bool IsPlaying() const { return object->GetInChildren<ClipPlayer>()->IsPlaying(); }

  Ref<Container> container = New<Container>("module");
  Ref<Template> made;
  Ref<SceneObject> object;
};

TEST_F(ReactionStrategiesTest, FirstEntryAppliesAndAMissingEntryOrStopRestoresTheRestState) {
  EXPECT_TRUE(IsDoorActive() && !IsPlaying());
  ChangeClip(Loop);
  EXPECT_TRUE(!IsDoorActive() && IsPlaying());
  // Neither reaction has an entry for End, so both go back to rest.
  ChangeClip(End);
  EXPECT_TRUE(IsDoorActive() && !IsPlaying());
  ChangeClip(Loop);
  for (auto& reaction : Reactions()) reaction->StopActiveReactionsIfAny();
  EXPECT_TRUE(IsDoorActive() && !IsPlaying());
}

TEST_F(ReactionStrategiesTest, ClipIsStretchedToOneCycle) {
  ChangeClip(Loop, 7);
  // The clip does not loop, so it plays once over the 7 s cycle: still running at 6.8 s, over at
  // 7.2 s.
  Advance(6.8);
  EXPECT_TRUE(IsPlaying());
  Advance(0.4);
  EXPECT_FALSE(IsPlaying());
}

}  // namespace

}  // namespace Tidewell
