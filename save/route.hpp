// Moved: party/route.hpp. This line goes when everybody asks there.
#pragma once
#include "party/route.hpp"
