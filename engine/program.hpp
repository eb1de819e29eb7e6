// A program made with the engine: what it is called, how it begins, and what its test plays may say.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

struct Program {
    std::string title;
    std::vector<std::string> arguments;  // the command line's words that the engine doesn't know

    // Everything is open, no room yet: make what lives for the whole run, and go to the first room.
    void (*start)(const Program&) = nullptr;

    // For test plays: words for keys (Windows key codes), and what `room NAME entrance E` must set before the room begins.
    std::map<std::string, int> keys;
    void (*enter_by)(const std::string& entrance) = nullptr;
    // Automatic players, by the word that calls them in a play. Each frame they say which keys they hold; `plan` is what the
    // play asks of them, often nothing.
    std::map<std::string, std::function<std::vector<std::string>(const std::string& plan)>> pilots;
    // Lines of the game's own, `WORD ... [with hp[1] = 5]`: called before each frame until what they are for has begun.
    std::map<std::string, std::function<bool(const std::vector<std::string>& words, long frame)>> scenes;
    // Other people, who go a play's way in their own manner: they hear each of its lines, and play what they like in its place.
    std::map<std::string, void (*)(const std::string& line, const std::function<void(const std::string&)>& play)> manners;
    // What happened in the last frame, in lines that two people's ways can be compared by.
    std::vector<std::string> (*story)() = nullptr;
};

// Where the program lies, with a slash at the end: the built assets are beside it.
std::string folder_of_program();

// Plays the game in a window until it ends. The exit code for main.
int run(Program, int argc, char** argv);

// For trying things out in a window: each frame lasts so many times as long. 1 is as it should be.
void slow_motion(int times);

// Runs plays (text files, see docs/plays.md), several at once. The exit code for main: 0 when all passed.
int run_plays(Program, int argc, char** argv);
