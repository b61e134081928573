#pragma once

#include "engine/PCH.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
