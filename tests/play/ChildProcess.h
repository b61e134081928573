#pragma once
#include <functional>
#include <string>

namespace Tidewell {

// Runs `play` in a child process, with limits on processor time and memory. Returns how the child ended: the name of a
// signal, a description of its failure, or an empty string if `play` returned without a test failure. An exception ends
// the child. Under AddressSanitizer, so does memory that is leaked when `play` has returned.
std::string RunInChild(int processorSeconds, const std::function<void()>& play);

// The number in that environment variable, if it is set.
int FromEnvironment(const char* name, int otherwise);

}  // namespace Tidewell
