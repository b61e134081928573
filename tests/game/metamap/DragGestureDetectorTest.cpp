/*
 * Drives a drag detector by hand and records what its listener hears as one string, so the order
 * and the touch numbers are checked together. Detection is switched off and on in the middle of a
 * drag.
 */
#include "game/metamap/camera/DragGestureDetector.h"

#include "tests/framework/TestApplication.h"

namespace Tidewell {
namespace {

struct GestureRecorder : Object, IDragGestureListener {
  void OnDragStart(const PointerEvent& event) override { Calls += Format("start{0} ", event.Touch); }
  void OnDrag(const PointerEvent& event) override { Calls += Format("drag{0} ", event.Touch); }
  void OnDragEnd(const PointerEvent& event) override { Calls += Format("end{0} ", event.Touch); }
  std::string Calls;
};

using DragGestures = Zolt::Core::TestApplication;

TEST_F(DragGestures, ListenersGetMatchingStartsAndEndsWhenDetectionIsDisabledDuringADrag) {
  GestureRecorder recorder;
  const auto detector = New<DragGestureDetector>();
  All<IDragGestureListener> listeners;
  listeners.push_back(&recorder);
  detector->Construct(listeners);

  detector->DragBegan({.Touch = 1});
  // The first call ends touch 1 at once. Both subscriptions must be disposed before drags count
  // again, so touch 2 begins unheard.
  Subscription first = detector->DisableGestureDetection(), second = detector->DisableGestureDetection();
  first.Dispose();
  detector->DragBegan({.Touch = 2});
  second.Dispose();
  // Neither touch has a live drag now, so these calls must add nothing.
  for (const int touch : {1, 2}) {
    detector->Dragged({.Touch = touch});
    detector->DragEnded({.Touch = touch});
  }
  detector->DragBegan({.Touch = 3});
  detector->Dragged({.Touch = 3});
  detector->DragEnded({.Touch = 3});
  EXPECT_EQ(recorder.Calls, "start1 end1 start3 drag3 end3 ");
}

}  // namespace
}  // namespace Tidewell
