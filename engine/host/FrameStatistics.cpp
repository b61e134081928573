#include "engine/host/FrameStatistics.h"

#include <algorithm>
#include <ctime>
#include <numeric>

#include "engine/core/Format.h"

namespace Engine {
namespace {

std::string Describe(const std::string& name, std::vector<float> seconds) {
  if (seconds.empty()) return {};
  std::sort(seconds.begin(), seconds.end());
  return Format("{0}-count={1} {0}-median={2:0.0000} {0}-longest={3:0.000} {0}-total={4:0.000}", name, seconds.size(),
                seconds[seconds.size() / 2] * 1000.0, seconds.back() * 1000.0,
                std::accumulate(seconds.begin(), seconds.end(), 0.0) * 1000);
}

}  // namespace

double FrameStatistics::ProcessorSeconds() { return double(std::clock()) / CLOCKS_PER_SEC; }

void FrameStatistics::AddDrawn(double seconds, DrawCounts counts) {
  _drawn.push_back(float(seconds));
  _most = {std::max(_most.Calls, counts.Calls), std::max(_most.Triangles, counts.Triangles)};
}

std::string FrameStatistics::TakeSummary() {
  std::string summary = _logic.empty() ? "logic-count=0" : Describe("logic", _logic);
  if (!_drawn.empty())
    summary +=
        " " + Describe("drawn", _drawn) +
        Format(" processor-mean={0:0.0} most-triangles={1} most-calls={2}",
               (ProcessorSeconds() - _processorAtStart) * 1000 / double(_drawn.size()), _most.Triangles, _most.Calls);
  *this = {};
  return summary;
}

}  // namespace Engine
