// Somebody was caught, and a Vovazo comes: out of a head that looks over the wall, or from above. The room waits until he has landed,
// then he speaks.
//
//     const Ref<obj_vovazo_arrives> guard = vovazo_jumps_out();
//     while (!guard->landed) co_await frames(1);
#pragma once

#include "core/sequence.hpp"
#include "engine/object.hpp"

struct obj_vovazo_arrives : Object<obj_vovazo_arrives> {
    bool landed = false;
    FIELDS(landed)

    obj_vovazo_arrives();
    void come_down_at(double middle, double feet);
    void step() override { act.step(); }
    void end_step() override;

private:
    Sequence act;
    Sequence land();
    double ground = 0;
};

// He peeps out from behind the scenery. In a room with several zones the tag says which one he watches.
struct obj_dw_ch3_b3bs_vovazohead : Object<obj_dw_ch3_b3bs_vovazohead> {
    std::string extflag = "none";
    FIELDS(extflag)

    void create() override;
    void draw() override;
};

// Out of one of the heads in view, of this zone if one is named, and to Rova's side or a place of the room. If there is none he falls.
Ref<obj_vovazo_arrives> vovazo_jumps_out(double leap = 40, std::string_view zone = {}, std::optional<double> lands_at = {});
Ref<obj_vovazo_arrives> vovazo_falls(double gravity = 3);
// He has no more business here: off to the right, and into the dark.
Sequence vovazo_leaves(Ref<obj_vovazo_arrives>);

// The whole of it, where lamps hunt: he falls, says that the party has to go, and fights. It is over when the battle is.
Sequence vovazo_catches_party();
