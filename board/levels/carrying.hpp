// Daroz carries Duzazi for a scene, whatever the player does meanwhile.
//
//     carried = carry_duzazi(*this);
//     if (carried) set_down(*this, carried);    in left(), too: he mustn't hang in the air on the next screen
#pragma once

#include "board/screen_event.hpp"
#include "board/tools/grab.hpp"

Ref<obj_board_grabobject> carry_duzazi(const obj_board_event&);
void set_down(const obj_board_event&, Ref<obj_board_grabobject>);
