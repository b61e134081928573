#pragma once
#include <string>
#include <vector>

#include "engine/gpu/DrawCounts.h"

namespace Engine {

// Collects frame times for the script command `print frames`, which ./bench reads.
class FrameStatistics {
 public:
  void AddLogic(double seconds) { _logic.push_back(float(seconds)); }
  // `seconds` is the real time of a whole frame in a window, without the wait for the next one.
  void AddDrawn(double seconds, DrawCounts counts);

  // Describes the frames since the last call as "name=value" pairs, with times in milliseconds, and starts afresh.
  std::string TakeSummary();

 private:
  static double ProcessorSeconds();  // of all threads

  std::vector<float> _logic, _drawn;
  DrawCounts _most;
  double _processorAtStart = ProcessorSeconds();
};

}  // namespace Engine
