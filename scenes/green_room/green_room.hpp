// The green room. Its guests depend on the story, and some of them have scenes.
#pragma once

#include "core/sequence.hpp"
#include "cutscene/actor.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "text/talk.hpp"

struct obj_readable_room1;
struct obj_solidblock;

struct obj_room_green_room : Object<obj_room_green_room> {
    // Requests for scenes that hold the player.
    enum Scene {
        idle = -1,
        alone_to_the_stars,
        back_on_air = 40,
        arrival = 50,
        unhappy_talk = 55,
        dizura_has_a_job = 60,
        asks_the_guard = 70,
        dezoda_alone = 150
    };
    Con con = idle;
    int memories_told = 0;  // how often Davi was asked to talk during this visit; he tells a memory only the first time
    FIELDS(con, memories_told)

    void create() override;
    void step() override;

private:
    enum { darkens = 41, leaves = 42, running = 99 };
    Cast cast;
    Ref<obj_npc_room_animated> dizura, dezoda, gambler;
    Ref<obj_solidblock> shut_way;
    Ref<obj_marker> white;
    double plot_after = 0;  // value of global::plot after the running scene

    void gather_the_party();
    void put_guests();
    void put_late_room();  // after_the_show.cpp
    void show_the_way();
    static bool comes_from_behind();  // behind_the_bar.cpp
    void stand_behind_the_bar();
    static void welcome_back();  // back_from_the_night.cpp
    void begin(double x, double y);
    void end();
    void arrive();
    void talk_of_the_next_round();
    bool walks_into_dizura() const;
    void meet_dizura();
    static void point_to_the_stars();  // star_door.cpp
    void go_in_alone();

    // --- Between the third board and its tower (yogurt_break.cpp) ---
    Ref<obj_marker> black;
    int dark_in = 0;  // frames until the view is black
    void go_back_on_air();

    // --- Dezoda (dezoda.cpp) ---
    void comfort_dezoda();
    void ask_about_rerozi();
    void sneak_away();
    void clear_up(int who, const Talk& answer, int how);

    // --- The guard (guard.cpp) ---
    enum { guard_has_sneezed = 1, guard_has_left = 2 };
    Sequence guard_scene;
    Ref<obj_npc_room> vovazo_npc;
    Ref<obj_marker> vovazo_marker;  // replaces vovazo_npc during the talk
    Ref<obj_readable_room1> note_on_tape;
    void put_guard();
    void tear_off_the_tape() const;
    Sequence vovazo_says(const Talk&);
    Sequence ask_the_guard();
    Sequence vovazo_sneezes();
    Sequence vovazo_leaves();
    Sequence vovazo_attacks();
};
