/*
 * Runs the scene in which Dezoda and Rerozi offer Rova a friendly battle, and keeps it repeatable.
 * The first time, Rova's position starts it and the question is asked within the scene. Afterwards
 * the player talks to one of the two, a yes sets wanted on the scene object, and ready lets the
 * battle start once the talk has closed. When a scene is over, it leaves a new object in its
 * place, which waits for the next yes.
 */
#include "scenes/cellar/rematch.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/timed.hpp"
#include "flags/tv_world.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/emotes.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/couple.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"

namespace {

constexpr int rematch_battle = 141;
constexpr double near_enough = 230;  // Rova's x

const Talk over_here = {"rematch_over_here",
                        {"* Rova!^1 Over here!^1 I have an announcement!", "* ...A request^1, Rerozi.", "* A REQUEST!^1 With sunshine!",
                         "* Last time we fought because we were sad.", "* We'd like to know what it's like without."}};
const Talk rematch = {"rematch_question", {"* A rematch?"}, {"#Rematch", "#Not Today"}};
const Talk warning = {"rematch_warning", {"* Severe weather warning!^1 And it's ME!", "* ...And me.^1 With the rest."}};
const Talk mild = {"rematch_mild", {"* Then it stays mild.^1 We'll be here."}};
const Talk best_storm = {"rematch_best_storm", {"* That was the best storm of my life!", "* ...Mine^1, too.^1 I didn't cry once."}};

const Talk dezoda_again = {"rematch_dezoda_again", {"* Tonight: clear^1, with a little holding hands.", "* Unless you'd like a storm."}};
const Talk rerozi_again = {"rematch_rerozi_again", {"* Today: sunny!^1 Tomorrow: her!", "* And in between: YOU?"}};

Reply answer(int choice) {
    if (choice != 0) return mild;
    the<obj_weather_rematch>()->wanted = true;
    return warning;
}
// go_on is called first; the value after the comma, the question, is what the function returns.
const Dialogue ask_dezoda{1510, []() -> Reply { return go_on(dezoda_again), rematch; }, answer};
const Dialogue ask_rerozi{1512, []() -> Reply { return go_on(rerozi_again), rematch; }, answer};

}  // namespace

bool obj_weather_rematch::ready() {
    if (global::interact != 0 || d_ex()) return false;
    return wanted || (global::flag[flag_rematch_offered] == 0 && the<obj_mainchara>()->x > near_enough);
}

Sequence obj_weather_rematch::story() {
    boxes_at("bottom");  // they stand at the top
    if (!wanted) {
        // Set before the question, so a no also counts and they don't call Rova over again.
        global::flag[flag_rematch_offered] = 1;
        scr_emote(rerozi, "!", 20);
        co_await frames(20);
        co_await gather({374, 200}, {436, 186}, {306, 190}, 24, "u");
        co_await say(over_here);
        const bool yes = co_await ask(rematch) == 0;
        co_await say(yes ? warning : mild);
        if (yes) co_await fight();
    } else {
        // The question and the warning were already part of the talk.
        co_await fight();
    }
    party_back();
}

Sequence obj_weather_rematch::fight() {
    // In battle they are twice as tall. They grow while they run.
    const auto step_forward = [](const Ref<obj_npc_room>& who, Sprite in_battle) {
        constexpr int grows_for = 20;
        // The figure starts exactly as tall as the actor: a height of 60 with a battle picture of
        // 40 gives 1.5, and from there it grows to 2.
        const double size = who->height() / draw::sprite_height(in_battle);
        // The scaled origin is added so that the figure's top left corner falls on the actor's
        // position.
        const Ref<obj_marker> figure =
            scr_dark_marker_depth(who->x + draw::sprite_xorigin(in_battle) * size, who->y + draw::sprite_yorigin(in_battle) * size, who->depth, in_battle);
        scr_lerpvar(figure, &Instance::xscale, size, 2, grows_for);
        scr_lerpvar(figure, &Instance::yscale, size, 2, grows_for);
        who->visible = false;
        return figure;
    };
    co_await battle({.encounter = rematch_battle,
                     .enemies =
                         [this, step_forward] {
                             return std::array<Ref<>, 3>{step_forward(rerozi, spr_rerozi_idle), step_forward(dezoda, spr_dezoda_idle)};
                         },
                     .ends =
                         [this] {
                             // Undoes the hiding in step_forward.
                             dezoda->visible = rerozi->visible = true;
                             heroes_run_to_actors();
                         }});
    co_await frames(10);
    co_await say(best_storm);
}

// Prepares another rematch. There is no limit.
void obj_weather_rematch::over() {
    const Ref<obj_weather_rematch> next = make<obj_weather_rematch>();
    // Without them, the next scene would have no one to move or hide. Its wanted starts as false,
    // so it waits for another yes.
    next->dezoda = dezoda, next->rerozi = rerozi;
    destroy();
}
