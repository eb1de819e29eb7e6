// Flags of the battles with enemies of the earlier chapters.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_lesson{205};               // outcome of Duzazi's lesson: enemies/lesson/lesson.hpp
inline constexpr Flag flag_ranger_complimented{503};  // 1: Daroz has found something nice to say
