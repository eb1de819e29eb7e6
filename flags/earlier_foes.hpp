// What is remembered of battles with enemies of earlier days.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_lesson{205};               // how Duzazi's lesson went: enemies/lesson/lesson.cpp
inline constexpr Flag flag_ranger_complimented{503};  // 1: Daroz has found something nice to say
