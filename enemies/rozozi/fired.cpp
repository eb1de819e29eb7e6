// Duzazi has become a ball of yarn, so Rozozi fires the two guests that throw yarn.
#include "battle/back.hpp"
#include "battle/controller.hpp"
#include "battle/heroes/heroes.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/rozozi/guests.hpp"
#include "enemies/rozozi/rozozi.hpp"
#include "pictures/battle_heroes.hpp"
#include "sounds/rozozi.hpp"

namespace {

// Plays the scene in which the yarn throwers leave, and goes straight on to love_phase without
// their having been won over. fires_goons() first lets everyone speak, then removes the old
// guests, sets the phase and has new ones invited. Only after that does it hand the battle back to
// the controller, so the order of these steps matters.
constexpr double slow_words = 33;  // pixels from line to line

const Talk cuddly_ball = {"rozozi_cuddly_ball", {{"duzazi", 'O', "* Rova, Daroz, I'm sorry! I've become a big cuddly ball...!"}}};
const Talk fired_words = {"rozozi_fires",
                          {{"rozozi", 'C', "* ..."},
                           {"rozozi", 'C', "* I don't thinketh, THIS is what I askedst for."},
                           {"rozozi", 'C', "* Likest, Yarne? You don't even havest Gun's?"},
                           {"rozozi", 'C', "* Okaye. Okaye. I see. I see."},
                           {"rozozi", 'C', "* Your a little bit Fired, byst the way..."},
                           {"rozozi", 'C', "* NEXTST!!!"}}};
const Talk refund = {"rozozi_refund", {{"rozozi", 'C', "* Don't worry guys, I'll get a refund on that one."}}};
const std::vector<Text> love = {{"You may hath&gotten rid&of my Goones.", "rozozi_fired_1"},
                                {"But can thou&defeast...&The powere...&of Love?", "rozozi_love_2"},
                                {"Honeyes!!!&Oh my Honeyes!!!!", "rozozi_love_3"}};

}  // namespace

Sequence obj_rozozi_ch3_enemy::fires_goons() {
    co_await frames(15);
    snd_play_pitch(snd_yarn, 1.5);
    const Ref<obj_heroparent> duzazi = battle_hero("duzazi");
    // A fallen Duzazi says nothing, but Rozozi's speech and the firing go on.
    if (stands(duzazi->myself)) co_await tells(cuddly_ball, slow_words);
    co_await tells(fired_words, slow_words);
    // The guests only slide aside here. They still exist until the loop further down removes them.
    for (obj_rozozi_goon& it : each<obj_rozozi_goon>()) scr_lerpvar(&it, &Instance::x, it.x, it.x + 200, 20);
    co_await tells(refund, slow_words);

    scr_battle_sprite_reset("duzazi");
    // Takes Duzazi's place, one step in front, just after the yarn pose has been reset. At 4
    // pixels a frame it rolls 360 to the left before it is removed.
    const Ref<obj_marker> ball = scr_dark_marker_depth(duzazi->x, duzazi->y, duzazi->depth - 1, spr_duzazib_yarn_2);  // the empty ball rolls away
    ball->hspeed = -4;
    throw_shadow(ball);
    scr_doom(ball, 90);
    snd_play_x(snd_yarn, 0.4, 0.6);
    co_await frames(30);

    co_await says_all(love);
    for (obj_rozozi_goon& it : each<obj_rozozi_goon>()) {
        // Called while the guest still exists, so it has to come before destroy().
        it.scr_monsterdefeat();
        it.destroy();
    }
    // Both are set at once, since the change happens in the middle of a turn and before the new
    // guests are invited.
    phase = next_phase = love_phase;
    co_await invites_guests();
    const Ref<obj_battlecontroller> battle = the<obj_battlecontroller>();
    battle->noreturn = false;
    // Lets the controller's alarm go off two frames from now, after noreturn has been cleared.
    battle->alarm[2] = 2;
}
