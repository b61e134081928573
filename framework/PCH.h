#pragma once
#include "framework/Framework.h"
