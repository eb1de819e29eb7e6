// An office of shadows who have to play all day because of their contracts. On the screen above them, the
// player can destroy the contracts with a lawnmower.
#pragma once

#include "core/sequence.hpp"
#include "overworld/answers/says.hpp"
#include "scenes/office/pyramid.hpp"

struct obj_b3bs_console;
struct obj_board_lawnmower;
struct obj_board_marker;
struct obj_marker;
struct obj_npc_room;
struct obj_trigger_interact;

Reply answer_with_a_note(Addressable&, int talked);  // a worker answers with a note on a saxophone

struct obj_dw_teevie_shadow_guys : Object<obj_dw_teevie_shadow_guys> {
    static constexpr int seats = 15, console_seat = 13, left_behind = 14;
    static constexpr draw::Point rova_waits{1496, 270}, daroz_waits{1524, 276}, duzazi_waits{1570, 280};  // before the console
    bool camcontrol = false;                                                                              // true: the view follows `camx`
    double camx = 0;
    int joined = 0;  // number of workers that have danced out of the view
    FIELDS(camcontrol, camx)

    obj_dw_teevie_shadow_guys();
    void create() override;
    void begin_step() override;
    void step() override;
    void end_step() override;
    void draw() override;

private:
    struct Worker {
        Ref<obj_npc_room> body;
        Ref<obj_board_marker> figure;  // on the screen
    };
    std::array<Worker, seats> workers;
    Ref<obj_shadow_pyramid> pyramid;
    Ref<obj_trigger_interact> knock;  // where the player talks to the pyramid
    Ref<obj_b3bs_console> console;
    Ref<obj_trigger_interact> dead_console;
    Ref<obj_board_lawnmower> lawnmower;
    Ref<> shine;
    int siner = 0;  // phase of the shine's glow
    Sequence act;

    void seat_workers();
    void leave_consoles_alone();
    void put_pyramid();
    void hold_view(double at);
    static void shut_lane();
    Sequence mow();
    Sequence mow_without_workers();
    Sequence give_up();
    void party_steps_up();

    // parade.cpp
    Sequence set_free(bool quietly);
    Sequence party_makes_way();
    Sequence workers_dance_past(std::vector<Ref<obj_marker>> happy, double loud);
    Sequence pyramid_says_thanks();
    Sequence last_one_leaves(bool quietly);
    void gone_from_screen(int seat, double volume);
};
