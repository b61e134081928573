#pragma once
#include <string>

// Measures the shipped program on one saved level, headless and in a window, and prints the rows. `folder` is a data
// folder with the scripts described in benchmarks/levels/README.md; it is not changed. Returns false if a run failed.
bool MeasureLevel(const std::string& name, const std::string& folder);
