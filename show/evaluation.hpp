// The results after a round of the show: ranks for the battles, the POINTs and the challenge. They fill the screen, and then move onto the big screen
// behind the stage (stage/screen.hpp). After a replay there is only the challenge's result.
#pragma once

#include <optional>

#include "core/language.hpp"
#include "core/layers.hpp"
#include "flags/flag.hpp"
#include "show/stage/screen.hpp"

// The grade of a round, added up row by row.
struct RoundGrade {
    double total = 0;
    int battle_rank = 0, point_rank = 0, challenge_rank = -1;  // battle_rank: of the last battle above Z; challenge_rank -1: not counted yet
    int secrets = 0;

    void add_secret();
    int rank() const;
};

// The data of the round that has just ended.
struct Round {
    struct Secret {
        Text text;
        int times = 1;
    };
    struct Statistic {
        Text label;
        double value;
        Colour colour = colour::white;
        bool is_record = false;
        bool is_time = false;  // in seconds
    };
    bool is_replay = false;
    std::vector<int> battles{};  // their ranks
    std::vector<Secret> secrets{};
    std::vector<Statistic> statistics{};  // of a replay
    bool has_best_rank = false;           // the challenge's rank is T, whatever the score
};

// A challenge and its ranks. Define it beside the scene of its victory:  const Challenge arena{{.room = room_dw_zidoduduru, ...}};
struct ChallengeRow {
    Room room;
    Round (*round_data)();
    Text name{}, title;                       // beside its score; over the results of a replay
    std::vector<double> thresholds;           // the scores for C, B, A, S and T
    std::vector<double> replay_thresholds{};  // empty: `thresholds` are used
    double step = 20, tick = 100;             // the score counts up by `step` per frame, with a sound at each multiple of `tick`
    int first_row = 28;                       // frames until the first row of a replay
    double points = 800;                      // POINTs that the board offers, without those of its battles
    bool zero_has_rank = true;
    bool secrets_leave_first = false;
    Flag score, rank;  // of the best result
    std::optional<Flag> round_rank{};
    std::optional<int> trophy{};  // for any rank above Z
    void (*on_best_score)() = nullptr;
};
struct Challenge {
    explicit Challenge(ChallengeRow);
};

struct obj_round_evaluation : Object<obj_round_evaluation, obj_screen_results> {
    static constexpr double stars_drop = 0, pause = 0.5, results = 1, results_leave = 2;
    double con = stars_drop;
    int timer = 0;
    double rtimer = 0;  // the results' clock
    int waited = 0;     // after a replay: frames since the score has been counted
    bool replayversion = false;
    double physicalchallengepoints = 0, totalpoints = 0;
    FIELDS(con, timer, rtimer, waited, replayversion, physicalchallengepoints, totalpoints, _lettergrade)

    std::function<void()> over;  // called when a replay's results have been read

    obj_round_evaluation() { depth = layer::before_everything; }
    void create() override;
    void draw() override;
    void show_overlay(int frames) override;
    void show_vignette(int frames);

private:
    struct Row {
        double shown = 0, target = 0;
        bool is_done = false;
    };
    const ChallengeRow* played = nullptr;
    Round round;
    struct {
        int count = 0, graded = 0;
        int climb = -8;            // frames for which the current battle's letter has climbed; the first one waits for 8
        std::vector<int> letters;  // as they are shown; -1: F
        int rank = -1;             // of all together
        bool is_done = false;
    } battles;
    Row points, challenge;
    RoundGrade grade;
    struct {
        double frame = 0, x = 0, y = 0;
        double veil = 0;              // opacity of the dark layer over them
        int bounces = 0, in_air = 0;  // while they drop
    } stars;
    double yyscroll = 0, shakes = 0;
    int blink = 0;
    double white_overlay_alpha = 0, tv_vignette_alpha = 0;

    void drop_stars();
    void draw_stars();
    void advance();
    void step_clock();
    void grade_battles();
    static void cue(int rank);  // the sound of a finished row
    void count(Row&, double step, double tick, int& rank, const std::vector<double>& thresholds, double worth);
    void draw_rows();

    std::vector<double> challenge_thresholds() const;
    void report_challenge() const;  // a trophy for a rank above Z

    // evaluation_replay.cpp
    void replay_results();
    void write_replay_rows() const;
    void count_replay_score();
    void wait_for_replay_rank();
    void show_replay_rank();
    void end_replay();

    void leave();
    void file_best_score() const;
    void write(double x, double row, std::string_view text, draw::Align = draw::Align::left, Colour = colour::white) const;
    void write_title(double row, std::string_view) const;
    static void write_letter(double middle, double from_top, std::string_view, double size);
};
