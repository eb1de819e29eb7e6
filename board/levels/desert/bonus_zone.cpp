// A reward: points lie everywhere. They are worth one POINT each.
#include "board/levels/remarks.hpp"
#include "board/points.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "engine/chance.hpp"
#include "flags/board.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/heroes.hpp"
#include "show/tv_room.hpp"
#include "sounds/couch.hpp"

// Daroz cheers until the first points are picked up, then complains. `has_complained` divides the
// two moods and is never cleared. The complaint has a sequence of its own, apart from `story`, and
// is stepped in `end_step()`.
struct obj_b1bonuszone : Object<obj_b1bonuszone, obj_board_event> {
    void entered() override {
        duzazi->follow = true;
        // The exchange is reached only after the complaint. The first entry then finds
        // `has_sulked` false and goes on to send Daroz to the top row; later entries return here
        // and leave him alone.
        if (has_complained && std::exchange(has_sulked, true)) return;
        daroz->sleepy = has_complained;
        scr_pathfind_to_point("daroz", has_complained ? chance::whole(4, 6) : chance::whole(3, 8), has_complained ? 1 : 5, facing::down);
        if (!has_complained && visit == 1)
            story = couch({{0, "darud", {"You've earned it! Welcome to#the BONUS ZONE!", "b1bonus_welcome"}, 100},
                           {80, "daroz", {"BONUS! BONUS! BONUS!", "b1bonus_cheer"}, 70}});
    }

    void shown() override {
        // The display of points is the sign that some were picked up. The welcome and whatever is
        // being said are broken off first, so the complaint doesn't run into them.
        if (has_complained || !exists<obj_board_pointsGetDisplay>()) return;
        has_complained = true;
        story = {};
        break_off_talk();
        complaint = complain();
    }

    // The complaint continues on other screens. Any event that holds the player ends it.
    void end_step() override {
        if (global::interact == 0) complaint.step();
        else complaint = {};
    }

private:
    Sequence complaint;

    Sequence complain() {
        scr_pathfind_end("daroz");
        co_await frames(4);
        {
            // The block ends the life of `kept` before the next sprite is set, so that what it
            // puts back can't replace that sprite.
            const KeptPoses kept;
            daroz_real->sprite = spr_daroz_exasperated;
            scr_shakeobj(daroz_real);
            snd_play(snd_slap);
            co_await said("daroz", {"ONE POINT!? It's ONE POINT!?", "b1bonus_one_point"}, 90);
        }
        daroz_real->sprite = spr_daroz_walk_right_dw_unhappy;
        scr_resetgameshowcharacter_delay("daroz", 90);
        co_await said("darud", {"It's a BEAUTIFUL point!#I POLISHED it!", "b1bonus_budget"}, 90);
        // The player may have left in the meantime, and the walk below is meant for this screen
        // only.
        if (!active) co_return;
        daroz->sleepy = true;
        scr_pathfind_to_point("daroz", chance::whole(3, 8), 6, facing::down);
    }

    bool has_complained = false, has_sulked = false;  // `has_sulked`: Daroz has waited beside the wall, in the first visit after it
};
