// Automatic players: each looks at the game before a frame and says which keys it holds in it, in the words of plays.
#pragma once

#include <deque>
#include <functional>
#include <string>
#include <vector>

#include "engine/program.hpp"

Program played_by_pilots();

using Keys = std::vector<std::string>;

Keys dodge(const std::string& towards);              // keeps away from what hurts; "right": and goes there when it can
Keys dodge_late(const std::deque<Keys>& under_way);  // the same, when its fingers have yet to press these, a set in each frame
Keys walk(const std::string& towards);               // around walls, as far "right" as one gets, or to the next "obj_savepoint"
Keys hunt(const std::string& how);                   // strikes whoever falls to a sword, the nearest first; "carefully": and dodges
Keys ask(const std::string&);                        // everybody in the room, and every thing
Keys duel(const std::string& foe);                   // on a board, with Rova's sword: against "obj_reradi_direre_enemy"
Keys fight(const std::string& plan);                 // a whole battle, to "win" it, to "last" in it, to "spare" all, or to "lose"
Keys leave(const std::string& to);                   // by the nearest door that leads to that room; "": by the nearest
Keys wishes();                                       // what a minigame that says how it is played wants now

// `battle dozadov [attack 110]`: called before each frame until the party's menu is open, or until the enemies begin with
// that pattern and no other. Throws std::runtime_error when nobody is called so.
bool begin_battle(const std::vector<std::string>& words, long frame);

// Other people's manners: what they do in place of a play's line.
using Play = std::function<void(const std::string& line)>;
void runs(const std::string& line, const Play&);            // wherever she walks
void hammers(const std::string& line, const Play&);         // on confirm, in every frame
void saves(const std::string& line, const Play&);           // at every save point; the program ends, and goes on from the file
void turns_back(const std::string& line, const Play&);      // behind each door, and comes again
void reads(const std::string& line, const Play&);           // everything, and talks to everybody until they repeat themselves
void spares(const std::string& line, const Play&);          // everybody
void loses(const std::string& line, const Play&);           // each battle and each minigame, once
void strays(const std::string& line, const Play&);          // at each new place, in a copy of the game: does what he likes, and must then be able to go on
void reads_japanese(const std::string& line, const Play&);  // every text and letter is there

// What happened since it was asked last.
std::vector<std::string> story();
