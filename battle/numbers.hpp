// Numbers and words that jump up over whoever was hit, healed or moved to mercy.
#pragma once

#include "battle/layers.hpp"
#include "engine/engine.hpp"

struct obj_dmgwriter : Object<obj_dmgwriter> {
    // Whose colour it has, or what it tells. -1 to 2 and 6 are damage: to the party, and by Rova, Daroz, Duzazi, Zideza.
    enum Type { to_party = -1, by_rova, by_daroz, by_duzazi, heal, fallen, mercy, by_zideza, knocked_out = 12, tired };
    enum Word { the_number, full_hp = 3, got_up };  // in place of the number

    double damage = 0;
    int type = to_party;
    int specialmessage = the_number;
    int delay = 2;                       // frames before it is seen
    int delaytimer = 0, mercytimer = 0;  // frames of its life
    draw::Point aside;                   // it is seen there, so far from its place: nobody has it on his face
    bool killactive = false;             // it makes room for others now
    int killtimer = 0;                   // frames seen
    FIELDS(damage, type, specialmessage, delay, delaytimer, killactive)

    obj_dmgwriter() { depth = layer::numbers; }
    void create() override;
    void step() override;
    void draw() override;
    void stay(double shows);  // in each frame that it isn't to fade; it jumps when it shows something new

private:
    int word() const;
    Colour ink(int word) const;
    void bounce();
    double kill = 0, stretch = 0.2, thrown = 0;
    int bounces = 0;
};

void finish_numbers();  // those that are already seen make room
