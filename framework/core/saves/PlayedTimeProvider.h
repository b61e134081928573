#pragma once
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/ProfileService.h"

namespace Zolt::Core {

// Total play time over all runs.
class PlayedTimeProvider : public Object {
 public:
  void Construct(CommonProfile& commonProfile, ProfileService& profileService);

  // In milliseconds. Also stores the value in CommonProfile, which is updated only by this call.
  std::int64_t GetPlayedTime();

 private:
  Task<> WaitForProfile();

  CommonProfile* _commonProfile = nullptr;
  ProfileService* _profileService = nullptr;
  std::int64_t _playedBefore = 0;
  double _start = Time::Real();
};

}  // namespace Zolt::Core
