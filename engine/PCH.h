#pragma once
// Read once for the whole library. Only what nearly every file needs, and nothing that is slow to read.
#include "engine/core/Core.h"
