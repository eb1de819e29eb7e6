// Plays the game from a text file, line by line.
#pragma once

#include <functional>
#include <iosfwd>
#include <string>
#include <vector>

#include "../program.hpp"
#include "sum.hpp"
#include "words.hpp"

class PlayLine;
class Sheets;

class Player {
public:
    // The frames to draw, because a picture depends on them. All others are skipped.
    struct Moments {
        std::vector<long> pictures;  // frames in which a picture is taken, or kept by the game; the frame before each is drawn, too
        std::vector<long> painted;   // frames that draw on a surface which a picture still shows
    };
    Player(Program program, std::string picture_folder, Moments moments)
        : program(std::move(program)), picture_folder(std::move(picture_folder)), moments(std::move(moments)) {}
    Sums* sums = nullptr;                        // if set, records a checksum of what is seen
    std::ostream* story = nullptr;               // if set, receives Program::story after each frame
    std::ostream* watch_log = nullptr;           // if set, Program::watch is called after each frame
    std::string manner;                          // one of Program::manners; empty: plays the lines as they are
    std::vector<long> shown_frames;              // pictures of these are saved, too; sorted
    Sheets* sheets = nullptr;                    // if set, receives every tenth frame
    bool renews_traces = false;                  // `trace` lines write their files instead of comparing them
    static void run_game();                      // for one frame
    std::function<void()> run_frame = run_game;  // benchmarks set their own

    // Throws std::runtime_error that names the file, the line, the frame and what was wrong.
    void play(const std::string& file);
    void start();    // starts the program as if it were just opened
    Moments needed;  // for the pictures taken so far
    int faults = 0;  // found by Program::watch, and printed

private:
    void run_line(const std::string& line);
    void try_line(const std::string& line);
    void restart(PlayLine&);
    void room(PlayLine&);
    void wait(PlayLine&);
    void press(PlayLine&, bool hold);
    void repeat_until(PlayLine&, const std::function<void()>& action);
    void mash(PlayLine&);
    void always(PlayLine&);
    void pad(PlayLine&);
    bool steer(PlayLine&);
    bool begin_scene(PlayLine&);
    void trace(PlayLine&);
    void clock(PlayLine&);
    void need_frame();
    void take_picture(const std::string& file);
    void step();  // one frame with what is held now
    void hold_key(const std::string& word, bool down) { set_held(devices, program.keys, word, down); }

    Program program;
    std::string picture_folder;  // empty: takes no pictures, and compares no traces
    Moments moments;             // what to draw for the pictures
    std::string folder;          // of the play that runs
    std::string name;            // of the outermost play
    std::string prefix;          // of the pictures' names
    int traces = 0;              // number of `trace` lines so far
    input::Devices devices;
    input::Devices always_held, always_pressed;  // in addition to `devices`
    input::Devices last;                         // what was held in the previous frame
};
