// The rules of the report of faults between two frames must find them, or the whole story would pass without being watched.
#include "tests/watcher/rules.hpp"

#include <doctest/doctest.h>

#include "core/layers.hpp"
#include "cutscene/actor.hpp"
#include "pictures/heroes.hpp"
#include "tests/frame.hpp"

// Runs real actors in a world and judges what was drawn, so sight_now is tested along with
// CharacterRules.
TEST_CASE("characters who leap, slide, walk on the spot or backwards, flash up or are missing are reported, those who walk aren't") {
    struct Case {
        const char* fault;  // "": none
        std::function<void(obj_actor&, int frame)> act;
    };
    // The picture changes every five frames, well below the twelve that count as sliding. The
    // number runs on to 7; figures_now wraps it to the frames that the sprite has.
    const auto walk = [](obj_actor& actor, double speed, int frame) {
        actor.x += speed;
        actor.frame = frame / 5;
    };
    // A leap is known only after the next step: the 40 pixels of frame 10 are reported a frame
    // later, as 40 > max(0, 0) + 20. The run passes, since each step of 30 has a neighbour as
    // long, and 30 > 30 + 20 is false.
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
        // direction() ignores pictures of fewer than two frames, and figures_now drops sprites
        // that don't exist, so the feet can't be checked without assets.
        draw::open(draw::Renderer::null, "test", built_assets());  // with the real pictures
        // The second one stands still and must raise no fault. It also keeps the tracks from being
        // empty when daroz returns at frame 21: only then is since set, and the two frames count
        // as a flash.
        const Ref<obj_actor> daroz = make<obj_actor>(200, 200), other = make<obj_actor>(100, 100);
        daroz->sprite = spr_daroz_walk_right_dw;
        other->sprite = spr_rovad_dark;
        for (const Ref<obj_actor>& actor : {daroz, other}) actor->auto_walk = actor->auto_facing = 0;
        CharacterRules rules;
        Sight before;
        std::string found;
        // A foot in the air takes longest: twenty frames after the one that begins the track.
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

TEST_CASE("other faults are reported, with the time or the way that tells how grave they are") {
    draw::open(draw::Renderer::null, "test", built_assets());
    const auto figure = [](const char* type, const char* picture, double x, double depth = 0) {
        return Figure{.type = type, .picture = picture, .box = {x, 200, x + 40, 280}, .depth = depth};
    };
    const struct {
        const char* report;
        std::function<void(Sight&, int frame)> see;
    } cases[] = {
        {"the view leaps (by 100 pixels)",
         [&](Sight& now, int frame) {
             now.view.x = frame < 10 ? 0 : 100;
             // The tree keeps its place in the room, so its box shifts by 100. Without a figure
             // that moves on the screen, ViewRule takes the step for 0.
             now.figures[1] = figure("obj_tree", "spr_tree", 300 - now.view.x);
         }},
        {"the view doesn't follow rova", [](Sight& now, int frame) { now.is_lost = frame > 15; }},
        {"\"Mind the gap!\" can't be read (for 3 frames)",
         [](Sight& now, int frame) {
             // Seen in frames 5 to 7: three frames for ten letters.
             if (frame > 4 && frame < 8) now.texts[{1, "Mind the gap!"}] = {100, 100}, now.typing = {1};
             now.is_press = true;  // can't close a text that is still typed
         }},
        {"snd_bell is doubled (after 1 frames)",
         [](Sight& now, int frame) {
             now.sounds[{"snd_bell", 100}] = frame < 12 ? 0 : frame < 13 ? 1 : 2;
         }},
        {"a fade is cut short",
         [](Sight& now, int frame) {
             // The room changes at frame 10, the darkness jumps from 0.5 to 1 at frame 11.
             // has_left makes that frame count as part of the change.
             now.room = frame < 10 ? "stage" : "hall";
             now.darkness = frame < 11 ? 0.05 * frame : 1;
         }},
        {"the light flickers", [](Sight& now, int frame) { now.darkness = frame == 20 ? 0 : 0.4; }},
        {"duzazi is missing (for 30 frames), spr_duzazi_walk_down",  // until a scene ends
         [&](Sight& now, int frame) {
             // Thirty frames are too long for a short gap. This one counts because rova was seen
             // and an obj_caterpillarchara appears.
             now.figures[1] = figure("obj_mainchara", "spr_rovad_dark", 300);
             if (frame < 10) now.figures[2] = figure("obj_actor", "spr_duzazi_walk_down", 200);
             if (frame >= 40) now.figures[3] = figure("obj_caterpillarchara", "spr_duzazi_walk_down", 200);
         }},
        {"obj_enemy is missing (for 1 frames), spr_enemy",
         [&](Sight& now, int frame) {
             // The first gap is 11 - 9 - 1 = 1 frame. The second lasts eleven, more than a moment,
             // and must pass.
             if (frame != 10 && (frame < 20 || frame > 30)) now.figures[1] = {.type = "obj_enemy", .picture = "spr_enemy", .is_fighter = true};
         }},
        {"obj_npc#1 leaps (by 40 pixels), spr_npc",  // but not the cloud, which isn't on the floor
         [&](Sight& now, int frame) {
             const double x = frame < 10 ? 300 : 340;
             now.figures[1] = figure("obj_npc", "spr_npc", x, layer::standing_at(280));
             now.figures[2] = figure("obj_cloud", "spr_cloud", x, layer::flat);
         }},
    };
    for (const auto& it : cases) {
        CAPTURE(it.report);
        AllRules rules;
        Sight before;
        Faults found;
        // Must go beyond frame 45, when the view has been lost for thirty frames.
        for (int frame = 1; frame < 50; frame++) {
            Sight now;
            now.frame = frame;
            it.see(now, frame);
            for (const std::string& fault : rules.check(before, now)) found.push_back(fault);
            before = std::move(now);
        }
        // Compares the whole list: the fault must come once, and no other rule may report
        // anything.
        CHECK(found == Faults{it.report});
    }
}
