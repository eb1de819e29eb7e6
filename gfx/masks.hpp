// Masks: drawing that shows only within given shapes. The mask is the render target's alpha channel, which is never shown.
//
//     scr_draw_set_mask(true);                  all hidden; shapes drawn now open it
//     draw::rectangle(100, 100, 200, 200);
//     scr_draw_in_mask_begin();
//     draw::sprite(...);                        seen in the rectangle only
//     scr_draw_in_mask_end();
//
// Call all of it within one draw handler.
#pragma once

#include "engine/engine.hpp"

// Without `clear`, shapes hide instead; `fill` reveals everything first. Pictures write their own alpha.
void scr_draw_set_mask(bool clear, bool fill = false);
void scr_draw_in_mask_begin();
void scr_draw_in_mask_end(bool reset = true);  // the next mask needs the reset, unless it clears or fills
void scr_draw_mask_reset();
void write_mask_only();  // drawing replaces the alpha channel, and nothing else
