// The rules of the report of faults between two frames must find them, or the whole story would pass without being watched.
#include "tests/watcher/rules.hpp"

#include <doctest/doctest.h>

#include "core/layers.hpp"
#include "cutscene/actor.hpp"
#include "pictures/heroes.hpp"
#include "tests/frame.hpp"

TEST_CASE("characters who leap, slide, walk on the spot or backwards, flash up or are missing are reported, those who walk aren't") {
    struct Case {
        const char* fault;  // "": none
        std::function<void(obj_actor&, int frame)> act;
    };
    const auto walk = [](obj_actor& actor, double speed, int frame) {
        actor.x += speed;
        actor.frame = frame / 5;
    };
    const Case cases[] = {
        {"", [&](obj_actor& actor, int frame) { walk(actor, 4, frame); }},
        {"", [](obj_actor& actor, int frame) { actor.x += frame > 10 && frame < 20 ? 30 : 0; }},  // runs
        {"leaps", [](obj_actor& actor, int frame) { actor.x += frame == 10 ? 40 : 0; }},
        {"slides", [](obj_actor& actor, int) { actor.x += 2; }},
        {"walks on the spot", [&](obj_actor& actor, int frame) { walk(actor, 0, frame); }},
        {"walks backwards", [&](obj_actor& actor, int frame) { walk(actor, -4, frame); }},
        {"stands with a foot in the air", [](obj_actor& actor, int) { actor.frame = 1; }},
        {"is missing", [](obj_actor& actor, int frame) { actor.visible = frame < 10 || frame > 11; }},
        {"flashes up", [](obj_actor& actor, int frame) { actor.visible = frame == 0 || (frame > 20 && frame < 23); }},
    };
    for (const Case& it : cases) {
        CAPTURE(it.fault);
        TestWorld world;
        draw::open(draw::Renderer::null, "test", built_assets());  // with the real pictures
        const Ref<obj_actor> daroz = make<obj_actor>(200, 200), other = make<obj_actor>(100, 100);
        daroz->sprite = spr_daroz_walk_right_dw;
        other->sprite = spr_rovad_dark;
        for (const Ref<obj_actor>& actor : {daroz, other}) actor->auto_walk = actor->auto_facing = 0;
        CharacterRules rules;
        Sight before;
        std::string found;
        for (int frame = 0; frame < 40; frame++) {
            it.act(*daroz, frame);
            world.run();
            Sight now = sight_now();
            for (const std::string& fault : rules.check(before, now)) found += fault + "\n";
            before = std::move(now);
        }
        CAPTURE(found);
        CHECK((it.fault[0] ? found.starts_with(std::string("daroz ") + it.fault) : found.empty()));
    }
}

TEST_CASE("a view that leaps or doesn't follow the player, a text that can't be read and a doubled sound are reported") {
    const std::pair<Id, std::string> sign{1, "Mind the gap!"};
    const std::pair<std::string, long> bell{"snd_bell", 100};
    ViewRule view;
    TextRule texts;
    SoundRule sounds;
    Sight before;
    std::string found;
    for (int frame = 1; frame < 50; frame++) {
        Sight now;
        now.frame = frame;
        now.view.x = frame < 10 ? 0 : 100;
        now.figures[2].box = {300 - now.view.x, 200, 340 - now.view.x, 240};  // stands in the room
        now.is_lost = frame > 15;
        if (frame > 4 && frame < 8) now.texts[sign] = {100, 100}, now.typing = {sign.first};
        now.is_press = frame < 9;  // can't close a text that is still typed
        now.sounds[bell] = frame < 12 ? 0 : frame < 13 ? 1 : 2;
        for (const Faults& faults : {view.check(before, now), texts.check(before, now), sounds.check(before, now)})
            for (const std::string& fault : faults) found += fault + "\n";
        before = now;
    }
    CHECK(found ==
          "\"Mind the gap!\" can't be read (for 3 frames)\nthe view leaps (by 100 pixels)\nsnd_bell is doubled (after 1 frames)\n"
          "the view doesn't follow rova\n");
}

TEST_CASE("a fade that is cut short and a light that flickers are reported") {
    LightRule light;
    Sight before;
    std::string found;
    for (int frame = 1; frame < 30; frame++) {
        Sight now;
        now.room = frame < 10 ? "stage" : "hall";
        now.darkness = frame < 11 ? 0.05 * frame : frame == 11 ? 1 : frame == 20 ? 0 : 0.4;
        for (const std::string& fault : light.check(before, now)) found += fault + "\n";
        before = now;
    }
    CHECK(found == "a fade is cut short\nthe light flickers\n");
}

TEST_CASE("a friend who is missing until a scene ends is reported") {
    draw::open(draw::Renderer::null, "test", built_assets());
    const auto figure = [](const char* type, const char* picture, double x) { return Figure{.type = type, .picture = picture, .box = {x, 200, x + 40, 280}}; };
    CharacterRules rules;
    Sight before;
    std::string found;
    for (int frame = 1; frame < 50; frame++) {
        Sight now;
        now.frame = frame;
        now.figures[1] = figure("obj_mainchara", "spr_rovad_dark", 300);
        if (frame < 10) now.figures[2] = figure("obj_actor", "spr_duzazi_walk_down", 200);
        if (frame >= 40) now.figures[3] = figure("obj_caterpillarchara", "spr_duzazi_walk_down", 200);
        for (const std::string& fault : rules.check(before, now)) found += fault + "\n";
        before = now;
    }
    CHECK(found == "duzazi is missing (for 30 frames), spr_duzazi_walk_down\n");
}

TEST_CASE("an enemy who is missing for a moment is reported") {
    FighterRule rule;
    std::string found;
    for (int frame = 1; frame < 40; frame++) {
        Sight now;
        now.frame = frame;
        if (frame != 10 && (frame < 20 || frame > 30)) now.figures[1] = {.type = "obj_enemy", .picture = "spr_enemy", .is_fighter = true};
        for (const std::string& fault : rule.check(now)) found += fault + "\n";
    }
    CHECK(found == "obj_enemy is missing (for 1 frames), spr_enemy\n");
}

TEST_CASE("anybody who stands on the floor is reported after a leap") {
    CharacterRules rules;
    Sight before;
    std::string found;
    for (int frame = 1; frame < 20; frame++) {
        Sight now;
        now.frame = frame;
        const double x = frame < 10 ? 300 : 340;
        now.figures[1] = {.type = "obj_npc", .picture = "spr_npc", .box = {x, 200, x + 40, 280}, .depth = layer::standing_at(280)};
        now.figures[2] = {.type = "obj_cloud", .picture = "spr_cloud", .box = {x, 200, x + 40, 280}, .depth = layer::flat};
        for (const std::string& fault : rules.check(before, now)) found += fault + "\n";
        before = now;
    }
    CHECK(found == "obj_npc#1 leaps (by 40 pixels), spr_npc\n");
}
