#pragma once
#include <functional>
#include <string>

namespace Tidewell {

// RunInChild with limits on processor time and memory. Under AddressSanitizer, memory that is leaked when `play` has
// returned ends the child too.
std::string RunInLimitedChild(int processorSeconds, const std::function<void()>& play);

// The number in that environment variable, if it is set.
int FromEnvironment(const char* name, int otherwise);

}  // namespace Tidewell
