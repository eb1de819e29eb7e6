// The parts of the engine that most game files need, used as a precompiled header. Other parts, such as film.hpp, are included where they are needed.
#pragma once

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "angles.hpp"
#include "chance.hpp"
#include "collide.hpp"
#include "draw.hpp"
#include "files.hpp"
#include "globals.hpp"
#include "input.hpp"
#include "log.hpp"
#include "object.hpp"
#include "sound.hpp"
#include "types.hpp"
#include "world.hpp"
