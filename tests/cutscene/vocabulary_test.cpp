// Tests cutscene verbs that no scene uses yet, so that new scenes can rely on them.
#include <doctest/doctest.h>

#include "battle/attack_override.hpp"
#include "core/globals.hpp"
#include "gfx/animations.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "party/spells.hpp"
#include "pictures/props.hpp"
#include "spare/scenes.hpp"
#include "tests/frame.hpp"

namespace {

// A type of its own, so that counting by type sees just the lamp of the running case and what its
// verbs add.
struct obj_lamp : Object<obj_lamp> {};

// An empty or destroyed instance counts as standing nowhere, so such a case fails its check
// instead of crashing.
bool stands_at(Ref<> it, double x, double y) { return it && same(it->x, x) && same(it->y, y); }

}  // namespace

// Each case starts with the player at (400, 300), the lamp at (300, 200) and the actor at (100,
// 100), and the expected places follow from these. In the first case the lamp is moved to 0 and
// back to 300 around the call. The actor must end at 300 + 5 and 200 - 20, where reading the place
// too early would give 5.
TEST_CASE("cutscene verbs that no scene uses yet") {
    Ref<obj_lamp> lamp;
    Ref<obj_actor> actor;
    struct Case {
        const char* name;
        std::function<void()> run_verbs;
        std::function<bool()> is_right;
    };
    // The lambdas capture lamp and actor by reference because both are still empty here and are
    // filled anew for each case by the loop below.
    const Case cases[] = {
        {"c_arg_objectxy reads the place when its turn comes", [&] { lamp->x = 0, c_arg_objectxy(lamp, 5, -20, c_setxy), lamp->x = 300; },
         [&] { return stands_at(actor, 305, 180); }},
        {"c_actormoveparty_single", [] { c_actormoveparty_single(0, 10); }, [&] { return stands_at(actor, 400, 300); }},
        {"c_walkto_object finds the object where it is when its turn comes", [&] { c_walkto_object(lamp, 10, -20, 10, false), lamp->x = 250; },
         [&] { return stands_at(actor, 260, 180); }},
        {"c_delaywalktoobject_wait", [&] { c_delaywalktoobject_wait(5, lamp, 10, 0, 10), c_addxy(0, 1); }, [&] { return stands_at(actor, 310, 201); }},
        {"c_actorsetsprites keeps what it isn't given", [&] { actor->lsprite = spr_dog_sleep, c_actorsetsprites(actor, spr_treasurebox, {}, {}, {}); },
         [&] { return actor->usprite == spr_treasurebox && actor->lsprite == spr_dog_sleep; }},
        {"c_shakestep_x takes all its steps", [] { c_shakestep_x(10, 1, 3, 12, 3, false), c_wait(40); }, [&] { return stands_at(actor, 130, 103); }},
        {"c_instance", [] { c_instance<obj_lamp>(50, 60); }, [] { return count<obj_lamp>() == 2; }},
        {"c_actortoobject", [] { c_actortoobject<obj_lamp>(); }, [&] { return count<obj_lamp>() == 2 && !actor->visible; }},
        {"c_var_add", [&] { c_var_add(&Instance::x, 7), c_var_add_instance(lamp, &Instance::y, -7); },
         [&] { return stands_at(actor, 107, 100) && stands_at(lamp, 300, 193); }},
        {"c_msgsetsub",
         [] {
             // The numbers pick the texts by position, not by order in the sentence: ~1 is "a" and
             // ~2 is "b".
             c_msgsetsub(0, "~2 before ~1", {"a", "b"}), c_msgnextsub("~1", {"c"});
         },
         [] { return global::msg[0] == "b before a" && global::msg[1] == "c"; }},
        {"scr_move_precise", [&] { actor->x = 33, actor->y = 33, scr_move_precise(actor, 32, 1); }, [&] { return stands_at(actor, 64, 32); }},
        {"scr_syncsprite", [] { scr_syncsprite(spr_dog_sleep, 0, 0, 90, 2, 5); },
         [] { return same(the<obj_sprite_musicsync>()->frame_speed, draw::sprite_frames(spr_dog_sleep) / 10.0); }},
        {"scr_spellget learns a spell once", [] { global::spell[who::rova] = {3}, scr_spellget(who::rova, 7), scr_spellget(who::rova, 7); },
         [] { return global::spell[who::rova][1] == 7 && global::spell[who::rova][2] == 0; }},
    };
    for (const Case& it : cases) {
        INFO(std::string(it.name));
        TestWorld world;
        make<obj_mainchara>(400, 300);
        lamp = make<obj_lamp>(300, 200);
        scr_cutscene_make(&*lamp);
        actor = make<obj_actor>(100, 100);
        scr_actor_setup(0, actor, "rova");
        // Verbs that name no actor act on the selected one, so this must come before the verbs of
        // the case.
        c_sel(0);
        it.run_verbs();
        // Long enough for the longest case, which waits 40 after its shake.
        world.run(45);
        CHECK(it.is_right());
    }
    // Some cases leave messages and spells in the globals, which outlive the world of a case.
    globals::reset();
}

TEST_CASE("scr_attack_override() chooses a boss's attack by the digit keys") {
    constexpr std::size_t pad_3 = 99, minus = 189;
    struct Case {
        std::size_t key;
        int now, then;
    };
    // A digit within the boss's attacks replaces the current choice, and minus gives -1. With
    // eight attacks, 9 is out of range and leaves 2 as it was, just as the letter leaves 5.
    for (const Case& it : {Case{pad_3, 0, 3}, {'9', 2, 2}, {minus, 3, -1}, {'A', 5, 5}}) {  // the boss has eight attacks
        CAPTURE(it.key);
        const TestWorld world;
        // A frame without keys comes first, so that the key goes from up to down in the next one.
        input::frame({});
        input::Devices held;
        held.keys[it.key] = true;
        input::frame(held);
        CHECK(scr_attack_override(it.now, 8, "The Deveda") == it.then);
        // Releases the key again, so that it isn't still held in later tests.
        input::frame({});
    }
}
