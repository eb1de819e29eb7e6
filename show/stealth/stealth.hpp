// Stealth: in a zone (zones.hpp) the party stands with its back to the wall, and dashes along it. A light that finds Rova slides onto him. Then
// `alert` is `caught`, and the room decides what follows.
#pragma once

#include "engine/object.hpp"

struct obj_caterpillar_generic;
struct obj_caterpillarchara;
struct obj_dw__backstagelight;
struct obj_mainchara;
struct obj_marker;

struct obj_b3bs_stealth : Object<obj_b3bs_stealth> {
    enum Alert { unseen, lit, caught };
    int alert = unseen;
    bool special = false;  // found by a light whose catch leads to a different scene
    bool active = false;   // Rova stands in a zone
    enum { to_right, to_left };
    int dir = to_right;         // where the party looks
    double stealthspeed = 16;   // pixels per frame
    double lerpstrength = 0.1;  // share of the distance by which the followers close up per frame
    FIELDS(alert, special, active, dir, stealthspeed, lerpstrength)

    // A follower who isn't one of the party.
    struct Companion {
        Ref<obj_caterpillar_generic> who;
        Ref<obj_marker> marker;  // replaces the follower during stealth
        double walked = 0;       // pixels
        int hold = 0;            // frames for which the legs still move
    };
    std::vector<Companion> companions;

    obj_b3bs_stealth();
    void create() override;
    void step() override;
    void end_step() override;

private:
    struct Partner {
        Ref<obj_marker> marker;
        std::string_view name;
        Ref<obj_caterpillarchara> follower() const;
    };
    void look_for_company();
    void look_for_lights();
    void enter();
    void leave();
    void press_against_wall();
    void choose_speed();
    void close_up();
    void close_up(Companion&, int number);
    void be_caught();

    Ref<obj_mainchara> rova;
    Partner daroz, duzazi;
    Ref<obj_dw__backstagelight> alertlight;
    int alerttimer = 0, stealthtimer = 0;
    bool wasactive = false;
};
