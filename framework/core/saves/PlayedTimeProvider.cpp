/*
 * Adds the time since this object was made to the total found in the save.
 */
#include "framework/core/saves/PlayedTimeProvider.h"

namespace Zolt::Core {

void PlayedTimeProvider::Construct(CommonProfile& commonProfile, ProfileService& profileService) {
  _commonProfile = &commonProfile;
  _profileService = &profileService;
  WaitForProfile().Forget();
}

Task<> PlayedTimeProvider::WaitForProfile() {
  co_await _profileService->LoadAwaiter();
  // A copy is needed because GetPlayedTime overwrites the field. With 60000 here and 2.5 seconds
  // elapsed, each call gives 62500 instead of adding to the last result.
  _playedBefore = _commonProfile->PlayedTimeMilliseconds;
}

std::int64_t PlayedTimeProvider::GetPlayedTime() {
  return _commonProfile->PlayedTimeMilliseconds =
             _playedBefore + static_cast<std::int64_t>((Time::Real() - _start) * 1000);
}

}  // namespace Zolt::Core
