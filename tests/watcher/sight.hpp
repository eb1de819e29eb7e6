// What the player sees and hears in a frame.
#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/engine.hpp"

using Id = long;  // an instance's number, which no other gets

// An instance that can be seen, with the largest picture that it draws.
struct Figure {
    std::string type, picture;
    int frame = 0;       // of the picture
    Instance::Box box;   // in the frame, without transparent edges
    draw::Point ground;  // the place of the room, or of the board, in the frame's upper left corner
    double alpha = 1, depth = 0;
    bool is_mirrored = false;
    bool is_covered = false;  // by a rectangle, such as the black between two rooms
    bool is_at_edge = false;  // so it may come from outside, or leave
    bool is_on_board = false;
    bool is_fighter = false;  // a hero or an enemy in a battle
};

struct Sight {
    long frame = 0;
    std::string room;
    draw::Point view;
    bool is_game = false;   // a battle or a minigame
    bool is_press = false;  // the player presses confirm or cancel
    bool is_lost = false;   // the player walks outside of the view
    double darkness = 0;    // of the whole frame, 0 to 1
    std::map<Id, Figure> figures;
    std::map<std::pair<Id, std::string>, draw::Point> texts;  // places in the frame, by writer and words
    std::set<Id> typing;                                      // writers of text boxes that confirm can't close yet
    std::map<std::pair<std::string, long>, int> sounds;       // how many are heard, by name and pitch in percent
};

Sight sight_now();

draw::Point shift(const Instance::Box& from, const Instance::Box& to);  // how far the whole figure has moved
double length(draw::Point);                                             // of the longer side

// Returns a line for each difference.
std::vector<std::string> changes(const Sight& before, const Sight& now);
