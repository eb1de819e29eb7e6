/*
 * Overwrites the points flag in one assignment, without reading its old value.
 */
#include "board/spare/points.hpp"

#include "core/globals.hpp"
#include "flags/show.hpp"

void scr_board_score_set(int value) { global::flag[flag_points] = value; }
