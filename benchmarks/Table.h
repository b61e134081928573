#pragma once
#include <optional>
#include <string>
#include <vector>

// A limit that a measurement has to stay under, or over.
struct Budget {
  double Limit;
  const char* Unit;
  bool IsMinimum = false;
};

void PrintHeading(const std::string& text);
// Prints the budget beside the value found, and marks a miss. Nullopt is shown as not measured.
void PrintRow(const std::string& what, Budget budget, std::optional<double> found, const std::string& remark = "");

// `values` must not be empty.
double Median(std::vector<double> values);
