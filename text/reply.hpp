// What follows when the player answers a question or talks to a figure.
//
//     if (global::plot >= plot::had_enough) return worried;   a talk
//     return {low_rank, {letter, board}};                 with values for ~1 and ~2
//     return to_the_stage;                                a question, see text/dialogue/dialogue.hpp
//     return nothing;                                     no box: the player walks on
//     return scene;                                       no box: a scene has taken over, and gives the player back
#pragma once

#include "text/talk.hpp"

struct Dialogue;
enum Silence { nothing, scene };

class Reply {
public:
    Reply(const Talk& talk, std::vector<std::string> values = {}) : talk(&talk), values(std::move(values)) {}
    Reply(std::string text) : text(std::move(text)) {}  // a finished text, such as the message of a gift
    Reply(const Dialogue& question) : question(&question) {}
    Reply(int question) : number(question) {}  // a question in another file
    Reply(Silence silence) : silence(silence) {}

    // Adds its messages to the list, after those of go_on(). False if there are none.
    bool add_messages() const;
    bool asks_another() const { return question || number != 0; }
    bool is_scene() const { return silence == scene; }

private:
    const Talk* talk = nullptr;
    std::vector<std::string> values;
    std::string text;
    const Dialogue* question = nullptr;
    int number = 0;
    Silence silence = nothing;
};
