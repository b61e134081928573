#pragma once
#include "engine/PCH.h"
