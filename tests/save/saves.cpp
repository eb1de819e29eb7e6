/*
 * Gives each test a small world of two rooms and an empty save folder, and fills the global values
 * with numbers that tests can predict. The constructor writes the room table before the world is
 * opened on it, and starts the new game last. The destructor resets the global state that would
 * otherwise reach the next test.
 */
#include "tests/save/saves.hpp"

#include <filesystem>
#include <fstream>

#include "core/controls.hpp"
#include "core/storage.hpp"
#include "tests/folder.hpp"

Saves::Saves() {
    std::ofstream(folder / "rooms/rooms.tsv") << "name\tid\tindex\tstory_begins\ttakes_in_lost_players\n"
                                                 "room_dw_castle_town\t20001\t83\t\t1\n"
                                                 "room_dw_couch_overworld_intro\t30097\t98\t1\t\n";
    world::open(folder);
    global::savepath = folder / "";
    scr_controls_default();
    scr_gamestart();
}

// Without this, a test that ends early could leave the next one with a full disk or a console's
// saves.
Saves::~Saves() {
    files::inject_faults(nullptr);
    pretend_system(System::linux_desktop);
    global::savedata.clear();
}

void change_saved_values(double seed) {
    global::truename = "Tuesday";
    global::othername = {"a", "b", "", "d, e", "\"f\"", "g", "never saved"};
    global::party = {2, 3, 0};
    global::gold = seed;
    global::time = 1234567;
    global::currentroom = 30097;
    for (std::size_t id = 0; id < 5; id++) {
        global::hp[id] = 10 + static_cast<double>(id);
        global::spell[id][11] = static_cast<int>(id);
        global::itemelementamount[id][3] = 0.1 * static_cast<double>(id);
    }
    const auto count_up = [](std::span<int> list, int first) {
        for (int& entry : list) entry = first++;
    };
    count_up(global::item, 0);
    count_up(global::keyitem, 100);
    count_up(global::weapon, 200);
    count_up(global::armor, 300);
    count_up(global::pocketitem, 400);
    count_up(global::litem, 500);
    count_up(global::phone, 600);
    // Flag 700 becomes seed + 100. Flags below 100 keep their values.
    for (std::size_t i = 100; i < 9000; i++) global::flag.all[i] = seed + static_cast<double>(i) / 7;
    // The letters that an English game shows instead of a name chosen in Japanese. With others, loading would change them.
    global::flag.all[1273] = 1;
    // Has to come after the loop, which fills these flags too.
    global::flag.all[1012] = 17, global::flag.all[1013] = 14, global::flag.all[1014] = 21;
}
