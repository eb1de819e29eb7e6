// Numbers and words that jump up over a figure after a hit, healing or mercy.
#pragma once

#include "battle/layers.hpp"
#include "engine/engine.hpp"

struct obj_dmgwriter : Object<obj_dmgwriter> {
    // Determines the colour or the word. -1 to 2 and 6 are damage: to the party, and by Rova, Daroz, Duzazi, Zideza.
    enum Type { to_party = -1, by_rova, by_daroz, by_duzazi, heal, fallen, mercy, by_zideza, knocked_out = 12, tired };
    enum Word { the_number, full_hp = 3, got_up };  // in place of the number

    double damage = 0;
    int type = to_party;
    int specialmessage = the_number;
    int delay = 2;                       // frames until it is visible
    int delaytimer = 0, mercytimer = 0;  // frames since it was created
    draw::Point aside;                   // offset at which it is drawn, so that it covers no face
    bool killactive = false;             // true: it fades out now, to make room for others
    int killtimer = 0;                   // frames since it became visible, or since the last new number
    FIELDS(damage, type, specialmessage, delay, delaytimer, killactive)

    obj_dmgwriter() { depth = layer::numbers; }
    void create() override;
    void step() override;
    void draw() override;
    void stay(double shows);  // if called in each frame, it doesn't fade; it jumps when its number changes

private:
    int word() const;
    Colour ink(int word) const;
    void bounce();
    double kill = 0, stretch = 0.2, thrown = 0;
    int bounces = 0;
};

void finish_numbers();  // fades out all visible numbers
