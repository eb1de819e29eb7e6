// The King listens to the noise of the town above the dungeon. This scene needs nearly all recruits of the previous journey.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "flags/castle.hpp"
#include "sounds/castle.hpp"
#include "text/talk.hpp"

// Plays a scene as a coroutine that the object's step resumes: two noises, the King's talk, his
// move to the left and a last remark. The player is held from creation on and freed at the end,
// just before the object destroys itself.
struct obj_npc_king;

namespace {

constexpr double through_the_ceiling = 0.3;              // volume
// The second noise comes after 20 frames, the talk after 40.
constexpr int between_two_noises = 20, moves_over = 24;  // frames; pixels

const Talk somebody_sweeps = {"king_somebody_sweeps",
                              {{"king", 5, "* Quiet."},
                               "* (Above the ceiling^1, a whip cracks^1, and a cat answers on the beat.)",
                               "* (Somebody sweeps around them.)",
                               {"king", 1, "\\M2* Those aren't guards."},
                               {"king", 6, "* You didn't leave them behind. You gave them a bakery."},
                               {"king", 6, "\\M1* I had a town^1, too. I filled it with soldiers."},
                               {"king", 1, "* It was very quiet."},
                               {"king", 0, "\\M0* ..."},
                               {"king", 5, "* I am NOT coming up."}}};
const Talk other_side = {"king_other_side", {"* (From over there^1, one hears the chorus better.)"}};

}  // namespace

struct obj_room_dungeon_2f_ee : Object<obj_room_dungeon_2f_ee> {
    void create() override {
        hold_player(*this);
        scene = play();
    }
    void step() override { scene.step(); }

private:
    Sequence scene;

    Sequence play() {
        snd_play_volume(snd_managers_whip, through_the_ceiling);
        co_await frames(between_two_noises);
        snd_play_volume(snd_cat_in_time, through_the_ceiling);
        co_await frames(between_two_noises);
        co_await say(somebody_sweeps);
        hold_player(*this);
        const Ref<> king = the<obj_npc_king>();
        // One pixel per frame, 24 in all, and the loop ends early if the King is gone. x and
        // xstart go down together, because his own step takes xstart as his resting place: after a
        // later flight he would otherwise return to the old spot.
        for (int moved = 0; king && moved < moves_over; moved++, co_await frames(1)) king->x--, king->xstart--;
        co_await say(other_side);
        // Set after the last text, so king.cpp counts him as settled only when the scene has been
        // played to its end.
        global::flag[flag_king_settled] = 1;
        free_player(*this);
        destroy();
    }
};
