#pragma once
#include <string>

#include "engine/core/Task.h"

namespace Engine {

// Reads, parses and merges a template and its bases on another thread, so that its next use on the main thread only has
// to check the fields. That use also reports the errors. Always completes in the next frame, waiting for the thread if
// it must, so that the order of events doesn't depend on the machine's speed.
Task<> PreloadTemplate(InCallerScope, std::string address);

// Reads a template now, on the calling thread, so that a much later first use reads no file. Errors are logged as by
// Template::Find. A template that was released is read again.
void LoadTemplateAhead(const std::string& address);

}  // namespace Engine
