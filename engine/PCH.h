#pragma once
// Precompiled header of the engine. Only what nearly every source needs.
#include "engine/core/Core.h"
