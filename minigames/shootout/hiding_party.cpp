// When the host shoots, the party hides in the train. It looks out of the window that the player selects, and trembles.
#include "minigames/shootout/shootout.hpp"
#include "minigames/shootout/window.hpp"
#include "pictures/shootout.hpp"

namespace {
constexpr double fully_out = 4, trembles_from = 3;
constexpr int tremble = 8;  // steps, half of them to the right
// After a hit the party blinks: it is invisible at these values of `invtimer`.
constexpr int unseen[] = {29, 28, 25, 24, 20, 19, 16, 15, 12, 11, 8, 7, 4, 3};
}  // namespace

void obj_shootout_window::party_acts(draw::Point at) {
    char_timer++;
    if (char_state == comes) {
        set_char_state(idle);
        char_sprite = spr_shootout_rova_popout;
        char_imgindex = 2.0 / 3;
        char_x = 5, char_y = 40;
    } else if (partypopout) {
        char_imgindex = std::min(fully_out, char_imgindex + 1.0 / 3);
        raise_blind();
    } else {
        char_imgindex = blind = 0;
    }

    double dx = 0;
    if (at_least(char_imgindex, trembles_from)) {
        trembletimer = trembletimer == tremble ? 0 : trembletimer + 1;
        dx = trembletimer == 0 ? 0 : trembletimer <= tremble / 2 ? 1 : -1;
    }
    if (std::ranges::find(unseen, game->invtimer) != std::end(unseen)) return;
    for (const Sprite it : {spr_shootout_daroz_popout, spr_shootout_duzazi_popout, spr_shootout_rova_popout})
        draw::sprite(it, char_imgindex + tolerance, at.x + char_x - 72 + dx, at.y + char_y - 122, {2, 2});
}
