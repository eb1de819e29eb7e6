// Automatic players. Each is called before a frame and returns the keys to hold in it, by their names in plays.
#pragma once

#include <deque>
#include <functional>
#include <iosfwd>
#include <string>
#include <vector>

#include "engine/program.hpp"

Program played_by_pilots();

using Keys = std::vector<std::string>;

Keys dodge(const std::string& towards);              // avoids dangers; "right": and moves there when it can
Keys dodge_late(const std::deque<Keys>& under_way);  // dodge() with a reaction time: `under_way` has the keys of the next frames, which are fixed already
Keys walk(const std::string& towards);               // walks around walls, as far "right" as possible, or to the nearest "obj_savepoint"
Keys hunt(const std::string& how);                   // strikes the nearest creature that a sword can defeat; "carefully": and dodges
Keys ask(const std::string&);                        // talks to each figure in the room and looks at each thing
Keys duel(const std::string& foe);                   // fights on a board with Rova's sword, against "obj_reradi_direre_enemy"
Keys fight(const std::string& plan);                 // fights a whole battle: to "win", to "last", to "spare" all, or to "lose"
Keys leave(const std::string& to);                   // leaves through the nearest door to that room; "": through the nearest door
Keys key_hints();                                    // the keys that a minigame asks for, if it derives from KeyHints

// Begins the battle of a line such as `battle dozadov [attack 110]`. Called before each frame until it returns true: when the party's menu is open,
// or when the enemies begin with that pattern, the only one they use. Throws std::runtime_error if the enemy or the pattern doesn't exist.
bool begin_battle(const std::vector<std::string>& words, long frame);

// Manners imitate other players. Each plays a line in its own way.
using Play = std::function<void(const std::string& line)>;
void runs(const std::string& line, const Play&);            // runs instead of walking
void hammers(const std::string& line, const Play&);         // presses confirm all the time
void saves(const std::string& line, const Play&);           // saves at every save point, restarts the program and loads the save
void turns_back(const std::string& line, const Play&);      // goes back through each door, and returns
void reads(const std::string& line, const Play&);           // in each room, looks at each thing and talks to each figure four times
void spares(const std::string& line, const Play&);          // spares all enemies
void loses(const std::string& line, const Play&);           // loses each battle and each minigame once
void strays(const std::string& line, const Play&);          // acts at random at each new place, in a copy of the game, and must then be able to go on
void reads_japanese(const std::string& line, const Play&);  // plays in Japanese; no text and no letter may be missing

// Returns the events since the last call.
std::vector<std::string> story();
bool plays_a_game();                     // true in battles and minigames
bool is_typing(std::string_view sound);  // of letters and menus: heard in quick succession

// Writes to the log what is seen and heard, whenever it changes, and returns faults such as a figure that leaps.
std::vector<std::string> watch(std::ostream& log);
