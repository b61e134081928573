#pragma once
#include "engine/core/Failure.h"
#include "game/characters/carrying/BaseCharacterWithProductHolder.h"

namespace Tidewell {

// RAII guard that marks a place as busy for a character and frees it on every exit, including cancellation.
// `character` must outlive the guard.
template <class TPlace>
class Reservation {
 public:
  Reservation(Ref<TPlace> place, BaseCharacterWithProductHolder& character)
      : _place(std::move(place)), _character(character) {
    _place->MarkAsBusy(character);
  }
  Reservation(const Reservation&) = delete;
  ~Reservation() {
    Attempt("the end of a reservation", [this] { _place->MarkAsFree(_character); });
  }

 private:
  Ref<TPlace> _place;
  BaseCharacterWithProductHolder& _character;
};

}  // namespace Tidewell
