// A character with a quiz. It paces about until Rova comes near, then it runs after him. If it catches him, he has to answer three questions.
#pragma once

#include "board/board_object.hpp"

struct obj_quizchaser_spawner;
struct obj_quizsequence;

// Settings of a quiz chaser in the map. Its spawner copies them.
struct QuizChaserWays {
    int quizno = 0;  // the first of its three questions
    enum { stands = 0, paces = 1, patrols = 2 };
    int pacetype = stands;
    enum { when_near = 0, when_on_trigger = 1 };
    int chasetype = when_near;     // when_on_trigger: Rova steps on a trigger with the chaser's extflag
    bool triggeredonstart = true;  // a pacing one begins the chase after its first round in any case
};

struct obj_quizchaser : Object<obj_quizchaser, obj_board_parent>, QuizChaserWays {
    enum { looks_left = 0, looks_right = 1 };  // values of its facing
    Ref<obj_quizchaser_spawner> daddy;
    bool triggered = false;
    double myspeed = 0;  // pixels per frame of the chase; kept while the player is held
    double alertradius = 120;
    bool freeze = false;
    int pacetimer = 0;
    FIELDS(quizno, pacetype, chasetype, triggered, myspeed, alertradius, freeze, pacetimer)

    obj_quizchaser();
    bool is_sitter() const { return extflag == "sitter"; }
    void step() override;
    void draw() override;
    void screen_left() override;

private:
    void pace();
    void chase(const Instance& rova, double aim_below);
    void begin_quiz();
    void leave_picture() const;
};

// Makes a quiz chaser whenever the party comes to its screen, until its quiz has been played. Then it leaves a Q.
struct obj_quizchaser_spawner : Object<obj_quizchaser_spawner, obj_board_parent>, QuizChaserWays {
    enum { runs_after_rova = 0, runs_away = 1 };
    int kind = runs_after_rova;
    bool reqdarud = true;  // not while the host is away
    bool completed = false;
    FIELDS(quizno, pacetype, chasetype, triggeredonstart, kind, reqdarud, completed)

    obj_quizchaser_spawner() { visible = false; }
    void step() override;

    void ask(std::string_view who);  // call it when the chaser has caught Rova, or was caught
    Ref<obj_board_parent> mychaser;

private:
    Ref<obj_quizsequence> quiz;
    bool made = false, asks = false;
    void leave_q();
};

// Makes the chaser that runs away (shy_quiz.cpp).
Ref<obj_board_parent> shy_quiz(obj_quizchaser_spawner& daddy);

// Begins a quiz on the board, where nothing moves until it is over.
Ref<obj_quizsequence> ask_on_board(std::string_view who, int first_question, int count = 3);
