/*
 * Prints the benchmark's table line by line and picks the median of a series.
 */
#include "benchmarks/Table.h"

#include <algorithm>
#include <cstdio>

namespace {

std::string Describe(double value, const char* unit) {
  char text[64];
  // From 100 on, "%.3g" would turn 1234 into 1.23e+03, so large values are printed as whole
  // numbers.
  std::snprintf(text, sizeof text, value >= 100 ? "%.0f %s" : "%.3g %s", value, unit);
  return text;
}

}  // namespace

void PrintHeading(const std::string& text) {
  std::printf("\n%-62s %-18s %s\n", text.c_str(), "promised", "found");
  std::fflush(stdout);
}

void PrintRow(const std::string& what, Budget budget, std::optional<double> found, const std::string& remark) {
  const std::string promised = (budget.IsMinimum ? "over " : "under ") + Describe(budget.Limit, budget.Unit);
  const bool isMissed = found && (budget.IsMinimum ? *found < budget.Limit : *found > budget.Limit);
  std::printf("  %-60s %-18s %-13s %s%s\n", what.c_str(), promised.c_str(),
              found ? Describe(*found, budget.Unit).c_str() : "not measured", isMissed ? "MISSED " : "",
              remark.c_str());
  // Child processes print rows too and leave with _Exit(), which drops buffered text, so each row
  // goes out at once.
  std::fflush(stdout);
}

double Median(std::vector<double> values) {
  const auto middle = values.begin() + static_cast<std::ptrdiff_t>(values.size() / 2);
  // An even count gives the upper middle value: 1, 2, 3, 4 gives 3.
  std::nth_element(values.begin(), middle, values.end());
  return *middle;
}
