// The hooks of a game made with the engine, and what it adds to the language of test plays.
#pragma once

#include <functional>
#include <iosfwd>
#include <map>
#include <string>
#include <vector>

struct Program {
    std::string title;
    std::vector<std::string> arguments;  // command-line arguments that the engine doesn't know

    // Called when everything is open but no room is loaded. Makes the persistent instances and goes to the first room.
    void (*start)(const Program&) = nullptr;

    // For test plays: key names with their Windows key codes.
    std::map<std::string, int> keys;
    // Prepares the player when a play has the line `room NAME [entrance E]`, before the room starts. Without an entrance, the text is empty.
    void (*enter_by)(const std::string& entrance) = nullptr;
    // Automatic players, by the word that starts them in a play. They return the keys to hold in this frame. `plan` is
    // the word after `to` in the play's line, often empty.
    std::map<std::string, std::function<std::vector<std::string>(const std::string& plan)>> pilots;
    // The game's own commands for plays: `WORD ... [with hp[1] = 5]`. Called before each frame until it returns true, when its scene has begun.
    std::map<std::string, std::function<bool(const std::vector<std::string>& words, long frame)>> scenes;
    // Variations of a play, by name. Each receives every line of the play, and plays any lines in its place.
    std::map<std::string, void (*)(const std::string& line, const std::function<void(const std::string&)>& play)> manners;
    // The events of the last frame as lines of text, to compare two runs.
    std::vector<std::string> (*story)() = nullptr;
    // Writes to the log what has changed for the player's eyes and ears in the last frame, and returns what looks or sounds wrong.
    std::vector<std::string> (*watch)(std::ostream& log) = nullptr;
};

// The program's folder, with a trailing slash. The built assets are in it.
std::string folder_of_program();

// Runs the game in a window until it ends. Returns the exit code for main.
int run(Program, int argc, char** argv);

// For debugging in a window: each frame takes `times` as long. 1 is normal speed.
void slow_motion(int times);

// Runs plays (text files, see docs/plays.md), several at once. Returns the exit code for main: 0 if all passed.
int run_plays(Program, int argc, char** argv);
