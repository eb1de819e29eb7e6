// A battle that the automatic player (tests/pilots) plays to its end.
//
//     Fighter fighter(125, seed);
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
    enum Manner { strikes, befriends, mashes, gives_up, still, presses, lasts };  // gives_up: neither dodges nor attacks
    enum End { won, lost, hangs };

    explicit Fighter(int encounter, unsigned seed = 1, draw::Renderer = draw::Renderer::null);
    ~Fighter();

    End fight(Manner);
    static void set_party_hp(double hp);                                        // a value above the maximum keeps all three standing
    static bool under_fire();                                                   // true while there are bullets to dodge or a minigame to play
    void frame();                                                               // runs one frame with the manner's key presses
    std::string where() const;                                                  // the battle's state, for messages
    int lost_accesses() const { return world::lost_accesses() - lost_before; }  // in this battle only, not in earlier tests

    Manner manner = strikes;
    std::string key_to_press;  // for Manner::presses
    int reaction_frames = 0;   // reaction time while dodging
    long frames = 0, hits = 0;
    long frames_with_hidden_bullets = 0;   // active bullets behind the box
    long frames_with_covered_box = 0;      // a speech balloon over the box
    long frames_with_unreadable_text = 0;  // black text on the black panel

private:
    Keys keys() const;
    Keys late_keys();

    std::deque<Keys> delayed_keys;
    const int lost_before = world::lost_accesses();
    FreshStart fresh;
    input::Devices held;
    KeyWords words;
};
