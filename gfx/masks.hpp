// Drawing that shows only within shapes of your choice. The mask is the alpha channel of what is drawn on, which nobody sees.
//
//     scr_draw_set_mask(true);                  all hidden; shapes drawn now open it
//     draw::rectangle(100, 100, 200, 200);
//     scr_draw_in_mask_begin();
//     draw::sprite(...);                        seen in the rectangle only
//     scr_draw_in_mask_end();
//
// All of it happens within one draw handler.
#pragma once

#include "engine/engine.hpp"

// Without clearing, shapes hide; `fill` opens everything first. Pictures write their own alpha.
void scr_draw_set_mask(bool clear, bool fill = false);
void scr_draw_in_mask_begin();
void scr_draw_in_mask_end(bool reset = true);  // the next mask needs the reset, unless it clears or fills
void scr_draw_mask_reset();
void write_mask_only();  // what is drawn sets the alpha channel to its own alpha, and nothing else
