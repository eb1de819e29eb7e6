// Shows a figure or the crowd on the dark stage behind the title.
//
//     c_in_the_dark(early::lamp);
//     c_title_card();              the figures disappear with it
#pragma once

#include "core/layers.hpp"
#include "show/stage/title_card.hpp"

enum class early { crowd, lamp, ladder };
void c_in_the_dark(early who, double card_depth = layer::cards);
