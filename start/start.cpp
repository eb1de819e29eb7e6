// Starts the program: creates everything that exists for the whole run, then enters the first room.
#include "start/start.hpp"

#include "core/border.hpp"
#include "core/controls.hpp"
#include "core/full_screen.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/keyboard.hpp"
#include "core/language.hpp"
#include "core/platform.hpp"
#include "core/sounds.hpp"
#include "core/storage.hpp"
#include "core/trophies.hpp"
#include "engine/engine.hpp"
#include "engine/fact.hpp"
#include "flags/overworld.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/doors/room_ids.hpp"
#include "overworld/walking/members.hpp"
#include "rooms/menus.hpp"
#include "save/new_game.hpp"

struct obj_prefetchtex;
struct obj_debug_keys;
struct obj_closed_way;
struct obj_leaving;

// `mossgrove ps5` shows the differences on that system.
constexpr std::pair<std::string_view, System> consoles[] = {{"ps4", System::ps4}, {"ps5", System::ps5}, {"switch", System::switch_console}};

// Counts the time played.
struct obj_time : Object<obj_time> {
    obj_time() { persistent = true; }
    void begin_step() override { global::time += 1; }
};

// Prepares the player before a play enters a room by an entrance.
static void enter_by(const std::string& entrance) {
    global::entrance = entrance.empty() ? 0 : entrance_number(entrance);
    clear_holders(entrance.empty() ? 0 : player_is::leaving_the_room);
    global::flag[flag_door_pause] = -10;
}

// `mossgrove room_diner` begins in that room, at the place where the room puts the player.
static const Fact<double> plot_there{"plot"}, who_is_along{"along"};
static void begin_in(Room room) {
    global::darkzone = room_is_light.of(room) > 0 ? 0 : 1;
    global::plot = plot_there.of(room);
    for (int friends = static_cast<int>(who_is_along.of(room)); friends > 0; friends /= 10) scr_getchar(friends % 10);
    enter_by("");
    world::go_to(room);
}

static void start(const Program& program) {
    globals::reset();
    const LaunchParameters launched = scr_init_launch_parameters(program.arguments);
    global::launcher = launched.is_launcher;
    global::switchlogin = launched.switch_id;
    for (const auto& [word, system] : consoles)
        if (std::ranges::find(program.arguments, word) != program.arguments.end()) pretend_system(system);
    global::savepath = files::user_folder();
    global::debug = std::ranges::find(program.arguments, "debug") != program.arguments.end();
    ossafe_savedata_load();
    while (ossafe_savedata_busy()) world::run_frame();  // no files are available before that
    scr_loc_init_localization();
    restore_full_screen();
    scr_input_reroriz_init();
    scr_controls_default();
    controls_load(0);
    make<obj_time>();
    make(type_of<obj_closed_way>(), 0, 0);
    make(type_of<obj_leaving>(), 0, 0);
    make<obj_border_controller>();
    make(type_of<obj_prefetchtex>(), 0, 0);
    const Ref<obj_event_reroriz> trophies = make<obj_event_reroriz>();
    trophies->load_trophies(0);
    trophies->enable_trophies();
    if (scr_debug()) make(type_of<obj_debug_keys>(), 0, 0);
    scr_gamestart();
    global::darkzone = 1;  // for plays that enter a room at once: most rooms are dark
    world::go_to(room_intro_ch3);
    for (const std::string& word : program.arguments)
        if (const Room room = world::room_named(word)) begin_in(room);
        else if (word.starts_with("room_")) note("there is no {}", word);
}

Program the_program() {
    Program program;
    program.title = "MOSSGROVE Chapter 3";
    program.start = start;
    program.keys = {{"up", 38}, {"down", 40}, {"left", 37}, {"right", 39}, {"confirm", 'Z'}, {"cancel", 'X'}, {"menu", 'C'}};
    program.enter_by = enter_by;
    return program;
}
