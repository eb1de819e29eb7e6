// A Vovazo that comes after a catch. He has looked over the wall before and jumps down from there, or he falls from above. The room waits until he has
// landed:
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

// A Vovazo's head, which looks out from behind the scenery. In a room with several zones, `extflag` names the one that he watches.
struct obj_dw_ch3_b3bs_vovazohead : Object<obj_dw_ch3_b3bs_vovazohead> {
    std::string extflag = "none";
    FIELDS(extflag)

    void create() override;
    void draw() override;
};

// Replaces one of the heads in view by a Vovazo that jumps down beside Rova, or to x = `lands_at`. With a `zone`, only the heads that watch it count. If
// there is none, a Vovazo falls from above.
Ref<obj_vovazo_arrives> vovazo_jumps_out(double leap = 40, std::string_view zone = {}, std::optional<double> lands_at = {});
Ref<obj_vovazo_arrives> vovazo_falls(double gravity = 3);
// He jumps off to the right, into the dark.
Sequence vovazo_leaves(Ref<obj_vovazo_arrives>);

// The complete scene after a lamp's catch: he falls, tells the party to leave, and fights. It ends with the battle.
Sequence vovazo_catches_party();
