/*
 * Runs each worker in a loop until cancelled: clean a home that needs it, walk back to the start
 * point, pause, look again. A reservation keeps two workers from choosing the same home.
 */
#include "game/farm/hotel/HotelStaffAiManager.h"

#include "game/characters/npc/WorkerCharacter.h"
#include "game/farm/galleries/Reservation.h"
#include "game/farm/hotel/HotelGallery.h"
#include "game/farm/hotel/HotelHomeInteractObject.h"

namespace Tidewell {

Task<> HotelStaffAiManager::StartWorkerAiCycleAsync(Ref<WorkerCharacter> worker, CancellationToken token) {
  while (!token.IsCancelled()) {
    if (HotelHomeInteractObject* home = FindDirtyHome(*worker)) co_await CleanHome(worker, home, token);
    co_await worker->MoveToStartPointAsync(token);
    // Also keeps the loop from searching without a break while no home is dirty.
    co_await Seconds(WorkerIdleTimeout, token);
  }
}

HotelHomeInteractObject* HotelStaffAiManager::FindDirtyHome(const WorkerCharacter& worker) const {
  for (HotelHomeInteractObject* home : _hotelGallery.GetPurchasedHomes())
    if (home->CanInteractWithWorker(worker)) return home;
  return nullptr;
}

Task<> HotelStaffAiManager::CleanHome(Ref<WorkerCharacter> worker, Ref<HotelHomeInteractObject> home,
                                      CancellationToken token) {
  // Taken before the walk, so that other workers pass over this home meanwhile. It lasts until the
  // coroutine ends, also when an exception ends it.
  const Reservation reservation(home, *worker);
  co_await worker->MoveToShopObjectAsync(home, token);
  while (!token.IsCancelled() && home->CanInteractWithWorker(*worker)) co_await home->InteractWithWorker(worker, token);
  // A cancelled InteractWithWorker returns normally, so the loop just ends. Throwing here stops
  // the worker's cycle before it starts the walk back.
  token.ThrowIfCancelled();
}

}  // namespace Tidewell
