// Props of the host's secret bonus zone: chests with Zezeruvs in them, prizes that are carried off, and a chest as large as a car.
#pragma once

#include "core/numbers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "overworld/answers/interactable.hpp"
#include "sounds/moves.hpp"

struct obj_marker;
struct obj_readable_room1;

// Lets a running figure hop. `height` is the figure's field that it changes.
template <class Who>
void hop(Who* who, double Who::*height, double ground, double loud) {
    const double top = ground - 80 - chance::whole(-10, 20);
    snd_play(snd_jump, loud);
    scr_lerpvar(who, height, ground, top, 6, ease::cubic, ease::out);
    scr_script_delayed(who, 7, [=] { scr_lerpvar(who, height, top, ground, 10, ease::cubic, ease::in); });
}

// A chest with a Zezeruv who searches it.
struct obj_dw_zezeruv_rummage : Object<obj_dw_zezeruv_rummage> {
    enum Mode { beside_chest, inside, deep_inside };
    int zezeruv_mode = inside;
    FIELDS(zezeruv_mode)

    void create() override;
    void step() override;
    void draw() override;
    void pause();     // the Zezeruv is startled
    void look_out();  // he looks out, grabs a coin and runs away
    void clean_up_zone();

private:
    Sequence run_away();
    Ref<obj_marker> chest;
    Ref<> block;
    Ref<obj_readable_room1> readable;
    Sequence act;
    Sprite pose;
    double picture = 0, pace = 0.2;  // pictures per frame
    double dx = 0, dy = 0;           // from the chest's corner
    bool is_inside = true, holds_coin = false;
};

// A prize. When its turn comes, a Zezeruv lifts it and carries it off. A theft that has begun is always completed.
struct obj_dw_zezeruv_steal : Object<obj_dw_zezeruv_steal> {
    std::string prize;  // "yak", "sink", "curtain", "car", "gum"; empty: a chest
    bool is_stolen = false;
    FIELDS(prize, is_stolen)

    void create() override;
    void step() override { act.step(); }
    void draw() override {}
    void start_stealing();
    void clean_up_zone();

private:
    Sequence steal();
    Ref<obj_marker> marker, thief;
    Ref<> block;
    Sequence act;
};

struct obj_dw_zezeruv_large_treasure : Object<obj_dw_zezeruv_large_treasure, obj_interactablesolid> {
    obj_dw_zezeruv_large_treasure();
    void create() override;
    void addressed() override;
    void step() override { act.step(); }
    void draw() override;

private:
    Sequence open();
    Sequence act;
    Sprite pose;
    double dx = 60, dy = 120, picture = 0;
    bool is_inside = true, is_gone = false;
};
