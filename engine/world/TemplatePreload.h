#pragma once
#include <string>

#include "engine/core/Task.h"

namespace Engine {

// Reads, parses and merges a template and its bases on another thread, so that its next use on the main thread only has
// to check the fields. That use also reports the errors. Always completes in the next frame, waiting for the thread if
// it must, so that the order of events doesn't depend on the machine's speed.
Task<> PreloadTemplate(InCallerScope, std::string address);

// The same on the calling thread, for a template that is needed much later. Also brings back one that was released.
void LoadTemplateAhead(const std::string& address);

}  // namespace Engine
