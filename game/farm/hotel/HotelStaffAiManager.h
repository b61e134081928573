#pragma once
#include "game/farm/staff/BaseWorkerAiManager.h"

namespace Tidewell {

class HotelGallery;
class HotelHomeInteractObject;

// AI of the hotel workers. Each cleans all dirty rooms of one home, then returns to its start point.
class HotelStaffAiManager : public BaseWorkerAiManager {
 public:
  explicit HotelStaffAiManager(const HotelGallery& hotelGallery) : _hotelGallery(hotelGallery) {}

 protected:
  Task<> StartWorkerAiCycleAsync(Ref<WorkerCharacter> worker, CancellationToken token) override;

 private:
  // The first home with a dirty room that no other worker has reserved, or null.
  HotelHomeInteractObject* FindDirtyHome(const WorkerCharacter& worker) const;
  Task<> CleanHome(Ref<WorkerCharacter> worker, Ref<HotelHomeInteractObject> home, CancellationToken token);

  const HotelGallery& _hotelGallery;
};

}  // namespace Tidewell
