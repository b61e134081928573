/*
 * Lists the states that a visitor's CurrentState property can take.
 */
#pragma once
#include "engine/core/EnumNames.h"

namespace Tidewell {

// What a visitor is doing in a shop.
enum class VisitorState {
  // The others count up from here, ComingToShop being 1 and InteractingWithStand 12, so an
  // insertion shifts those after it.
  None = 0,
  ComingToShop,
  ComingToQueue,
  InQueueToCashbox,
  InteractingWithCashbox,
  MovingToContainer,
  InteractingWithContainer,
  WaitingForIntermediate,
  MovingToIntermediate,
  InteractingWithIntermediate,
  ComingToExit,
  MovingToStand,
  InteractingWithStand,
};
// Repeats the enumerators; extend both together.
ENUM_NAMES(VisitorState, None, ComingToShop, ComingToQueue, InQueueToCashbox, InteractingWithCashbox, MovingToContainer,
           InteractingWithContainer, WaitingForIntermediate, MovingToIntermediate, InteractingWithIntermediate,
           ComingToExit, MovingToStand, InteractingWithStand)

}  // namespace Tidewell
