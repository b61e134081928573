#pragma once
#include "engine/data/Problem.h"

namespace Engine {

// The first problem and the number of the others, in one line. `problems` must not be empty.
std::string Summarize(const Problems& problems);

// Logs the problems that were found while loading one asset as a single error, if any. Leaves out those of the files
// that an earlier error has named: a mistake in a base shows in everything that inherits from it. Main thread only.
void LogAssetProblems(const Problems& problems);
// Lets every file be reported again. Assets::Unload calls it.
void ForgetLoggedAssetProblems();

}  // namespace Engine
