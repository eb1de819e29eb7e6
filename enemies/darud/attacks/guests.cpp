/*
 * Chooses the face for a star from the host's season and the star's number in the turn, and draws
 * it centred on the star. Without a host the season counts as 1.
 */
#include "enemies/darud/attacks/guests.hpp"

#include "enemies/darud/host.hpp"
#include "pictures/board.hpp"
#include "pictures/board_foes.hpp"
#include "pictures/suits.hpp"

Sprite guest_on(int star) {
    const Sprite have_left[] = {spr_board_dezoda, spr_board_rerozi, spr_board_vovazo, spr_board_rozozi, spr_board_npc_zezeruv, spr_board_enemy_shadowman_down};
    constexpr int appearances = 3;  // per guest
    const int guests = static_cast<int>(std::size(have_left)), season = the<obj_darud_enemy>() ? the<obj_darud_enemy>()->season : 1;
    if (season <= 1) return {};
    // Six guests appear three times each, so stars 0 to 17 have faces and star 18 is the first
    // cardboard one.
    return season == 2 && star < appearances * guests ? have_left[star % guests] : spr_allstar_cardboard;
}

void draw_guest(const Instance& star, Sprite guest, double picture) {
    // Distance from the sprite's origin to its middle, so that sprites with different origins all
    // sit centred.
    const double left = draw::sprite_width(guest) / 2 - draw::sprite_xorigin(guest), top = draw::sprite_height(guest) / 2 - draw::sprite_yorigin(guest);
    draw::sprite(guest, picture, star.x - left * star.xscale, star.y - top * star.yscale, {star.xscale, star.yscale, 0, colour::white, star.alpha});
}
