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

class Player {
public:
    // Only what is seen in a picture is drawn.
    struct Moments {
        std::vector<long> pictures;  // frames in which one is taken, or kept by the game; others lead up to them
        std::vector<long> painted;   // frames in which something comes onto a surface that is still there in a picture
    };
    Player(Program program, std::string pictures, Moments moments) : program(std::move(program)), pictures(std::move(pictures)), moments(std::move(moments)) {}
    Sums* sums = nullptr;                        // writes them down
    std::ostream* story = nullptr;               // writes down what happens
    std::string manner;                          // whose; empty: the play's own
    bool renews_traces = false;                  // keeps what it sees instead of comparing it
    static void run_game();                      // for a frame
    std::function<void()> run_frame = run_game;  // who measures does it himself

    // Throws std::runtime_error that names the file, the line, the frame and what was wrong.
    void play(const std::string& file);
    void start();   // the program, as if it were just opened
    Moments taken;  // so far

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
    void step();  // one frame with what is held now
    void hold_key(const std::string& word, bool down) { set_held(devices, program.keys, word, down); }

    Program program;
    std::string pictures;  // the folder for pictures; empty in a rehearsal, which takes none
    Moments moments;       // what to draw for them
    std::string folder;    // of the play that runs
    std::string name;      // of the outermost play
    std::string prefix;    // of its pictures' names
    int traces = 0;        // so far
    input::Devices devices;
    input::Devices always_held, always_pressed;  // whatever else a line does
    input::Devices last;                         // held in the frame before
};
