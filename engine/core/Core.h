#pragma once
// The precompiled header of engine, framework and game.
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

#include "engine/core/Log.h"
#include "engine/core/Object.h"
#include "engine/core/Reactive.h"
#include "engine/core/Task.h"
#include "engine/core/Time.h"
