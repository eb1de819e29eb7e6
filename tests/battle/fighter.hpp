// Plays battles by itself: chooses, strikes in time, and dodges as well as a person could. For tests only.
//
//     Fighter fighter(125, luck);
//     CHECK(fighter.fight(Fighter::strikes) == Fighter::won);
#pragma once

#include <functional>
#include <string>

#include "engine/engine.hpp"
#include "engine/plays/fresh_start.hpp"

class Fighter {
public:
    enum Manner { strikes, befriends, mashes, gives_up };  // the last one neither dodges nor fights
    enum End { won, lost, hangs };

    explicit Fighter(int encounter, unsigned luck = 1);
    ~Fighter();

    End fight(Manner);
    void frame();  // one frame, with what it presses
    std::string where() const;  // how far the battle is, for messages

    Manner manner = strikes;
    long frames = 0, hits = 0;

private:
    void choose();
    void press(int key);
    void dodge();

    FreshStart fresh;
    input::Devices held;
    bool pressed = false;  // in the frame before: then it lets go
};
