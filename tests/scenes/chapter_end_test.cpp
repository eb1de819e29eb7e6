// The next chapter begins with the save that this one makes at its end, so the player must notice before the credits if it fails.
#include <doctest/doctest.h>

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "flags/plot.hpp"
#include "overworld/walking/player.hpp"
#include "save/completion.hpp"
#include "tests/save/saves.hpp"
#include "text/choices.hpp"

struct obj_ch3_PTB04_shelter;

namespace {

constexpr int left_arrow = 37;

void press(TestWorld& world, std::initializer_list<int> keys) {
    input::Devices held;
    for (const int key : keys) held.keys[static_cast<std::size_t>(key)] = true;
    input::frame(held);
    world.run();
    input::frame({});
    world.run();
}

}  // namespace

TEST_CASE("if saving the chapter's end fails, the player can try again") {
    Saves saves;
    global::plot = plot::homewards;
    make<obj_mainchara>(145, 20);
    make<obj_ch3_PTB04_shelter>(0, 0);
    files::inject_faults([] { return ENOSPC; });
    for (int i = 0; i < 5000 && !exists<obj_choicer_neo>(); i++) press(saves.world, {'Z'});
    REQUIRE(exists<obj_choicer_neo>());
    CHECK_FALSE(scr_completed_chapter(3));
    CHECK(global::plot == plot::homewards);

    files::inject_faults(nullptr);
    saves.world.run(5);
    press(saves.world, {left_arrow});
    for (int i = 0; i < 200 && global::plot < plot::chapter_over; i++) press(saves.world, {'Z'});
    CHECK(global::plot == plot::chapter_over);
    CHECK(scr_completed_chapter(3));
}
