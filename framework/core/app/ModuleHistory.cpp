/*
 * Keeps a sliding window of load times for each scene and averages it on request.
 */
#include "framework/core/app/ModuleHistory.h"

#include <numeric>

namespace Zolt::Core {
namespace {

// After loads of 2, 4, 6, 8 and 10 seconds the window holds 4, 6, 8 and 10, and the average is 7.
constexpr std::size_t KeptTimes = 4;

// `times` must not be empty. This holds because ReportLoadingTime adds a time to each entry it
// creates.
float Average(const std::deque<float>& times) {
  return std::accumulate(times.begin(), times.end(), 0.0f) / static_cast<float>(times.size());
}

}  // namespace

void ModuleHistory::ReportLoadingTime(const std::string& scene, float seconds) {
  auto& times = _loadTimeHistory[scene];
  times.push_back(seconds);
  while (times.size() > KeptTimes) times.pop_front();
}

float ModuleHistory::GetAverageLoadingTime(const std::string& scene) const {
  // Find adds no entry for an unknown scene.
  const auto* times = _loadTimeHistory.Find(scene);
  return times ? Average(*times) : 0;
}

std::vector<std::pair<std::string, float>> ModuleHistory::GetAverageLoadingTime() const {
  std::vector<std::pair<std::string, float>> averages;
  for (auto& [scene, times] : _loadTimeHistory) averages.emplace_back(scene, Average(times));
  return averages;
}

}  // namespace Zolt::Core
