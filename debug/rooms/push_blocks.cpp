// A television with blocks to push. When one of them is on the plate, the bells that call the blocks back are removed.
#include "board/effects.hpp"
#include "board/props/block.hpp"
#include "board/props/plates.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "scenes/consoles/console_room.hpp"
#include "sounds/board_places.hpp"

// Lets bells send the blocks home until a block touches a trigger. From then on `solved` ends the
// search early in each step, and the bells are destroyed.
struct obj_b3bs_bigtest : Object<obj_b3bs_bigtest, obj_console_room> {
    bool solved = false;
    FIELDS(solved)

    void step() override {
        // Taking the flag back at once makes one ring start one glide. Otherwise the glide would
        // begin anew in each step.
        for (obj_board_resetbell& bell : each<obj_board_resetbell>())
            if (std::exchange(bell.reset, false)) call_blocks_home();
        if (solved) return;
        for (obj_pushableblock_board& block : each<obj_pushableblock_board>())
            if (touching<obj_board_trigger>(block)) return solve();
    }

private:
    static void call_blocks_home() {
        constexpr int glides_for = 15;  // frames
        for (obj_pushableblock_board& block : each<obj_pushableblock_board>()) {
            // The way home leads to the `daddy`, so a block without one stays where it is.
            if (!block.daddy) continue;
            scr_lerpvar(block, &Instance::x, block.x, block.daddy->x, glides_for, ease::back, ease::out);
            scr_lerpvar(block, &Instance::y, block.y, block.daddy->y, glides_for, ease::back, ease::out);
        }
    }
    void solve() {
        solved = true;
        snd_play(snd_board_chime);
        // The puffs need the bells' positions, so they come before the bells are destroyed.
        for (obj_board_resetbell& bell : each<obj_board_resetbell>()) board_puff(bell.x, bell.y, rgb(255, 242, 0));
        destroy_all<obj_board_resetbell>();
    }
};
