#pragma once
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/ProfileService.h"

namespace Zolt::Core {

// How long the game has been played in all its runs.
class PlayedTimeProvider : public Object {
 public:
  void Construct(CommonProfile& commonProfile, ProfileService& profileService);

  // In milliseconds. The profile learns it only when somebody asks.
  std::int64_t GetPlayedTime();

 private:
  Task<> WaitForProfile();

  CommonProfile* _commonProfile = nullptr;
  ProfileService* _profileService = nullptr;
  std::int64_t _playedBefore = 0;
};

}  // namespace Zolt::Core
