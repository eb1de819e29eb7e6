// The mantle's screen, above the place of the last fight. It warps Rova at once to another room with the same screen, which has a way out.
#include "board/camera.hpp"
#include "board/screen_event.hpp"
#include "rooms/board_swords.hpp"

struct obj_board_prepostreradidirere : Object<obj_board_prepostreradidirere, obj_board_event> {
    void entered() override { scr_board_instawarp(board_tilex(0), board_tiley(0), rova->x, rova->y, "none", room_board_postreradidirere); }
};
