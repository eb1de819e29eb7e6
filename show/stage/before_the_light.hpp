// While the title shows, the stage behind it is still dark. Somebody is always there early.
//
//     c_in_the_dark(early::lamp);
//     c_title_card();              they are gone with it
#pragma once

#include "core/layers.hpp"
#include "show/stage/title_card.hpp"

enum class early { crowd, lamp, ladder };
void c_in_the_dark(early who, double card_depth = layer::cards);
