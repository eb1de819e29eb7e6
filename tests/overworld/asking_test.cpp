// Tests which figure confirm talks to in a room.
#include <doctest/doctest.h>

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "engine/plays/words.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/zezeruv.hpp"
#include "rooms/tests.hpp"
#include "tests/game.hpp"

namespace {

// Puts test figures near Rova in the battle test room, presses confirm for one frame and compares
// how often each figure was addressed. The figures count the calls of addressed() in `asked`, and
// the talker also runs its parent's answer, so that a talk starts. The cases take Rova from
// rova_in_the_field(), bring figures to Rova's own position and then shift them by the differences
// between the collision boxes, so the distances hold for pictures of any size. Where confirm is
// tested, global::facing is set before press_confirm(). The last case holds arrow keys instead and
// looks at where Rova can stand.
struct obj_test_notice : Object<obj_test_notice, obj_interactable> {
    int asked = 0;
    void addressed() override { asked++; }
};
struct obj_test_person : Object<obj_test_person, obj_interactablesolid> {
    int asked = 0;
    void addressed() override { asked++; }
};

// Passes the call on to the parent after counting it, so that global::interact tells when the talk
// is over.
struct obj_test_talker : Object<obj_test_talker, obj_interactablesolid> {
    int asked = 0;
    void addressed() override {
        asked++;
        Parent::addressed();
    }
};

// The picture and the scale give the figure a box that callers can measure. It starts at Rova's
// position, so callers shift it before the next frame.
template <class T>
Ref<T> bring(const obj_mainchara& rova) {
    return make<T>(rova.x, rova.y, [](T& it) {
        it.sprite = spr_npc_zezeruv;
        it.xscale = it.yscale = 2;
    });
}

// Begins the game anew, so one Game serves many combinations. The 20 frames let the room settle,
// and clearing global::interact afterwards frees Rova if something in the room still holds the
// controls.
Ref<obj_mainchara> rova_in_the_field(const Game& game) {
    game.begin();
    global::darkzone = 1;
    world::go_to(room_battletest);
    for (int frame = 0; frame < 20; frame++) world::run_frame();
    global::interact = 0;
    return the<obj_mainchara>();
}

// The empty input at the end releases the key. Without it, a second call would look like a key
// that is still held, not like a new press.
void press_confirm(const Game& game) {
    input::Devices held;
    set_held(held, game.program.keys, "confirm", true);
    input::frame(held);
    world::run_frame();
    input::frame({});
}

}  // namespace

TEST_CASE("confirm talks to the figure that Rova faces, also if it stands a little aside, but not to one beside or behind Rova") {
    const Game game;
    const std::string names[] = {"down", "right", "up", "left"};
    const auto sideways = [](int way) { return way == facing::left || way == facing::right; };
    for (const int way : {facing::down, facing::right, facing::up, facing::left})
        for (const int side : {facing::down, facing::right, facing::up, facing::left})
            for (const double aside : {-0.8, 0.0, 0.8}) {        // share of the width or height at which the two would just miss each other
                if (way != side && !same(aside, 0)) continue;    // at a corner, either result is right
                if (sideways(way) && !sideways(side)) continue;  // a player who faces left or right also reaches figures just above and below
                INFO("faces ", names[way], ", stands ", names[side], ", aside ", aside);
                const Ref<obj_mainchara> rova = rova_in_the_field(game);
                const Ref<obj_test_person> person = bring<obj_test_person>(*rova);
                const Instance::Box feet = rova->box(), body = person->box();
                // Half the sum of both sizes is the distance between the centres at which the
                // boxes just touch: feet 30 wide and a body 40 wide give 35.
                const double wide = (feet.right - feet.left + body.right - body.left) / 2, high = (feet.bottom - feet.top + body.bottom - body.top) / 2;
                // Turns the side's number into an angle: down is 0 and gives -90, right gives 0,
                // up gives 90 and left gives 180.
                const auto [ahead_x, ahead_y] = std::pair{x_towards(1, 90.0 * side - 90), y_towards(1, 90.0 * side - 90)};
                // The first part lays the figure's centre on that of the feet. The second part
                // moves it one pixel past touching on its side, or by the share `aside` along the
                // other axis, where 0.8 still leaves a fifth of the touching distance as overlap.
                person->x += (feet.left + feet.right - body.left - body.right) / 2 + (sideways(side) ? ahead_x * (wide + 1) : aside * wide);
                person->y += (feet.top + feet.bottom - body.top - body.bottom) / 2 + (sideways(side) ? aside * high : ahead_y * (high + 1));
                global::facing = way;
                press_confirm(game);
                CHECK(person->asked == (way == side));
            }
}

TEST_CASE("a figure beside Rova doesn't keep a notice a little aside from being read") {
    const Game game;
    const Ref<obj_mainchara> rova = rova_in_the_field(game);
    const Instance::Box feet = rova->box();
    const auto put = [](Instance& it, double left, double bottom) {
        const Instance::Box body = it.box();
        it.x += left - body.left, it.y += bottom - body.bottom;
    };
    const Ref<obj_test_person> person = bring<obj_test_person>(*rova);
    // Both figures begin 2 pixels to the right of the feet, so neither is straight ahead. Only the
    // notice lies wholly above the feet, which is the way that Rova faces.
    put(*person, feet.right + 2, feet.bottom);
    const Ref<obj_test_notice> notice = bring<obj_test_notice>(*rova);
    put(*notice, feet.right + 2, feet.top - 2);
    global::facing = facing::up;
    press_confirm(game);
    CHECK(notice->asked == 1);
    CHECK(person->asked == 0);
}

TEST_CASE("a press right after a talk doesn't restart it; a moment later it does, and another figure answers sooner") {
    const Game game;
    // Returns how often the figure below Rova answers a press that comes `frames` frames after a
    // talk has ended. With `another`, a new figure takes the place of the one that talked.
    const auto asked_after = [&game](int frames, bool another) {
        const Ref<obj_mainchara> rova = rova_in_the_field(game);
        const auto somebody_below = [&] {
            const Ref<obj_test_talker> person = bring<obj_test_talker>(*rova);
            person->y += rova->box().bottom + 2 - person->box().top;
            return person;
        };
        Ref<obj_test_talker> person = somebody_below();
        global::facing = facing::down;
        press_confirm(game);
        while (global::interact != 0) world::run_frame(), press_confirm(game);
        REQUIRE(person->asked == 1);
        if (another) {
            // Moves the first figure far out of reach, so that only the new one can answer.
            person->x += 300;
            person = somebody_below();
        }
        const int before = person->asked;
        for (; frames > 0; frames--) world::run_frame();
        press_confirm(game);
        return person->asked - before;
    };
    // After 6 and 9 frames only another figure answers, after 13 frames the same one does too, and
    // after 4 frames neither does.
    for (const auto& [frames, another, same] : {std::tuple{4, 0, 0}, {6, 1, 0}, {9, 1, 0}, {13, 1, 1}}) {
        INFO(frames, " frames later");
        CHECK(asked_after(frames, true) == another);
        CHECK(asked_after(frames, false) == same);
    }
}

TEST_CASE("a figure answers at once after the menu was closed") {
    const Game game;
    const Ref<obj_mainchara> rova = rova_in_the_field(game);
    const Ref<obj_test_person> person = bring<obj_test_person>(*rova);
    person->y += rova->box().bottom + 2 - person->box().top;
    global::facing = facing::down;
    press_confirm(game);
    global::interact = player_is::in_the_menu;
    world::run_frame();
    global::interact = 0;
    press_confirm(game);
    CHECK(person->asked == 2);
}

TEST_CASE("Rova is moved off a figure that covers the feet a little, and can walk out of one that covers them completely") {
    const Game game;
    // At 3 pixels, one frame is enough to free Rova. At 12 pixels Rova still overlaps the figure
    // and has to walk out.
    for (const auto& [deep, is_put_out] : {std::pair{3, true}, {12, false}}) {
        INFO(deep, " pixels deep");
        const Ref<obj_mainchara> rova = rova_in_the_field(game);
        const Ref<obj_test_person> person = bring<obj_test_person>(*rova);
        const Instance::Box feet = rova->box(), body = person->box();
        person->x += (feet.left + feet.right - body.left - body.right) / 2;
        person->y += feet.bottom - deep - body.top;
        world::run_frame();
        CHECK(rova->can_stand(rova->x, rova->y) == is_put_out);
        const auto hold = [&](const char* key) {
            input::Devices held;
            set_held(held, game.program.keys, key, true);
            for (int frame = 0; frame < 60; frame++) input::frame(held), world::run_frame();
            input::frame({});
            world::run_frame();
        };
        // The wall begins 4 pixels from the feet and reaches far above and below them. Walking out
        // of the figure must not let Rova pass through other solids.
        const Ref<obj_solidblock> wall = make<obj_solidblock>(feet.right + 4, feet.top - 100);
        scr_sizeexact(wall, 20, 200);
        hold("right");
        CHECK(rova->box().right < wall->box().left);
        hold("left");
        CHECK(rova->can_stand(rova->x, rova->y));
    }
}
