// A quiz on the studio's television, with four answers to each question and three contestants. Create one, then choose its questions:
//
//     const Ref<obj_quizsequence> quiz = make<obj_quizsequence>();
//     scr_quizsetup(3, 6);                   // 6, 7 and 8 of questions.cpp
//     ... once it is destroyed: global::flag[flag_quiz_right] of 9 answers were right
//
// The quiz does the rest: it plays music, gives POINTs or PAIN, and frees the player at the end.
//
//   quiz.cpp       from the title to the exit        partners.cpp   the answers of Daroz and Duzazi
//   reactions.cpp  scenes for single questions       scoring.hpp    POINTs or PAIN for the answers
//   encore.cpp     the encore's quiz: wrong answers cost hit points
//   screen.cpp     the television's picture          results.cpp    the last screen
//   stage.hpp      the contestants and the host
#pragma once

#include "core/sequence.hpp"
#include "engine/object.hpp"
#include "show/quiz/questions.hpp"
#include "show/quiz/scoring.hpp"

struct obj_quizroom;
struct obj_writer_quiz;
struct QuizPodium;

inline constexpr Colour gameshowblue = rgb(0, 162, 232);

// A partner's mark on the answers.
struct QuizMark {
    int row = 0, target = 0;
    bool is_locked = false;  // its answer is final
    enum { undecided = 0, guesses = -1, walks_to_answer = 1 };
    int choice = undecided;
    int timer = 0;           // frames to the next step
    bool has_begun = false;  // it has begun to walk to its answer
    int follow_delay = 0;    // frames until it reacts to Rova's last move
};

struct obj_quizsequence : Object<obj_quizsequence>, QuizRecord {
    std::string extflag = "none";  // name of the caller
    bool board4 = false;           // in the encore: on the stage's wall, and wrong answers cost real hit points
    std::vector<int> quizQs;       // the questions' numbers
    int quizno = 0;                // the current question; without a list, the only one

    // The results are passed to these functions. The encore's quiz calls none of them, not even `over`.
    std::function<void(std::string_view who, int points)> hurts;
    std::function<void(int points)> pays;
    std::function<void()> over;  // called at the end, when the player is free and the music has stopped

    enum { title = 0, asks = 1, types = 2, answers = 3, judges = 4, reacts = 5, moves_on = 6, results = 7, leaves = 8 };
    int con = title;
    int timer = 0;  // frames in that state
    int quiz_index = 0;
    int timelimit = 360, countdown = -1;  // frames for an answer, and what is left of them
    int commenttimer = 0;                 // frames since the answers were shown
    bool paused = false;

    int menurow = 0;    // Rova's mark
    int myanswer = -1;  // Rova's answer; -1: none yet
    int ktimer = 0;     // frames for which the player has hesitated beside the right answer, see nudge_to_answer(); -1: no more help
    bool movelock = false;
    QuizMark daroz_mark, duzazi_mark;
    enum { stays = 0, follows_rova, ponders } duzBehavior = stays;  // how Duzazi's mark moves until he has chosen; debug keys change it

    int subcon = 0;                       // number of contestants that have been judged
    std::vector<QuizAnswers> judgements;  // by question
    QuizOutcome outcome;                  // once there are results
    FIELDS(extflag, board4, quizno, con, timer, quiz_index, countdown, commenttimer, paused, menurow, myanswer, ktimer, subcon, quizid, correctanswer)

    obj_quizsequence();
    void step() override;
    void draw() override;
    void clean_up() override;

    int total_correct() const;

private:
    // quiz.cpp
    void begin();
    void wait_for_question();
    void ask();
    void type_out();
    void let_answer();
    bool move_mark();
    void lock_in();
    void judge();
    bool judge_next();
    void react();
    void show_outcome();
    void next_question();
    void leave();
    void show_lights();
    void show_remarks();
    QuizAnswers& current_answers();
    bool is_last() const { return quiz_index + 1 >= static_cast<int>(quizQs.size()); }

    // partners.cpp
    void reset_partners();  // for a new question
    void restart_daroz();
    void restart_duzazi();
    void delay_partners();  // Rova has moved
    void early_answer();
    void daroz_turn();
    void duzazi_turn();
    bool daroz_remarks_on_answer();
    void wander(QuizMark&, bool short_way, int frames_a_row) const;
    void flip_about();
    int row_beside_rova() const;
    Sequence ponder();
    Sequence pondering;
    void walk_to_answer(QuizMark&, int first_wait, int frames_a_row, bool on_its_way = false);
    void lock(QuizMark&, double higher = 0.1);
    int bored_flips = 0, bored_offset = 0;

    // reactions.cpp
    void nudge_to_answer();
    Sequence cancelled_show();
    Sequence name_the_kid();
    Sequence quarrel_about_axe();
    Sequence reaction();
    Sequence line(std::string_view who, Text, Sprite pose, int length = 140, Sound later = {});
    Sequence beat(int length = 140, Sound later = {});
    void remark(std::string_view who, const Text&, int frames = 120);
    void pose_at_judgement();
    Sequence scene;  // of the present question
    bool scene_runs = false;

    // results.cpp
    Sequence show_results();
    Sequence hurt(int who);
    void draw_results() const;
    int marks_shown = 0;
    bool shows_bonus = false, shows_sum = false;
    int rating_shown = 0;  // frames
    std::array<Ref<>, 3> figures;

    // encore.cpp
    Sequence punish();
    void strike(int who);

    void debug_keys();  // debug/quiz_keys.cpp

    // screen.cpp
    void draw_wallpaper();
    void draw_title() const;
    void draw_clock() const;
    void draw_marks() const;
    void draw_answers();
    void draw_picture() const;
    double top() const;                                // of the view; higher in the encore
    double question_top() const, answers_top() const;  // in the encore both are within the wall's golden frame
    Colour background() const;                         // blue; red in the encore
    int flashtimer = 0, wallpaper = 0;

    bool has_begun = false;
    double choicepitch = 0.9;
    int host_rests_in = 0;  // frames
    Ref<obj_quizroom> quizzler;
    Ref<obj_writer_quiz> questionwriter;
    Sound song, playing;
};

// Sets the questions of the quiz that was just created: `count` questions from `start` on, or random ones from `start` to `end`.
void scr_quizsetup(int count = 3, int start = 0, int end = 27, bool shuffle = false);
Ref<obj_quizsequence> ask_in_encore(int question, double depth);
