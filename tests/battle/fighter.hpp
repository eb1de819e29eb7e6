// A battle that the automatic player (tests/pilots) plays to its end.
//
//     Fighter fighter(125, luck);
//     CHECK(fighter.fight(Fighter::strikes) == Fighter::won);
#pragma once

#include <deque>
#include <string>

#include "engine/engine.hpp"
#include "engine/plays/fresh_start.hpp"
#include "engine/plays/words.hpp"
#include "tests/pilots/pilots.hpp"

class Fighter {
public:
    enum Manner { strikes, befriends, mashes, gives_up, still, presses, lasts };  // who gives up neither dodges nor fights
    enum End { won, lost, hangs };

    explicit Fighter(int encounter, unsigned luck = 1, draw::Renderer = draw::Renderer::null);
    ~Fighter();

    End fight(Manner);
    static void everybody_has(double hp);                                       // also more than there is room for: nobody falls
    static bool under_fire();                                                   // there is something to dodge, or to play
    void frame();                                                               // one frame, with what it presses
    std::string where() const;                                                  // how far the battle is, for messages
    int lost_accesses() const { return world::lost_accesses() - lost_before; }  // in this battle, whatever other tests have done

    Manner manner = strikes;
    std::string wanted;  // the key that it presses
    int late = 0;        // frames from what it sees to its fingers, while it dodges
    long frames = 0, hits = 0;
    long unseen = 0;      // frames in which something behind the box could have hit
    long covered = 0;     // ... in which words lay over the box
    long unreadable = 0;  // ... in which the panel's letters were as black as the panel

private:
    Keys keys() const;
    Keys late_keys();

    std::deque<Keys> on_their_way;
    const int lost_before = world::lost_accesses();
    FreshStart fresh;
    input::Devices held;
    KeyWords words;
};
