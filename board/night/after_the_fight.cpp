// The screen behind the floor's first door. It warps Rova at once to a room that looks the same, but has a way out.
#include "board/camera.hpp"
#include "board/screen_event.hpp"
#include "rooms/board_swords.hpp"

struct obj_board_prepostreradidirere : Object<obj_board_prepostreradidirere, obj_board_event> {
    void entered() override { scr_board_instawarp(board_tilex(0), board_tiley(0), rova->x, rova->y, "none", room_board_postreradidirere); }
};
