// The figures in a quiz: three contestants behind their podiums, and the host. The stage rises in front of the couch. It sinks when `con` is set to
// `sinks`, and is out of sight at `closed`.
#pragma once

#include "core/numbers.hpp"
#include "cutscene/host/darud.hpp"
#include "show/stage/podium.hpp"

// A figure whose position is between its feet, so that sprites of any size fit.
struct obj_quiz_figure : Object<obj_quiz_figure> {
    double press = 0;  // pixels by which it leans onto its button; below 0: it jumps for joy
    int dazzled = 0;   // frames for which it is completely white
    FIELDS(press)

    obj_quiz_figure() { xscale = yscale = 2; }
    void step() override { press = scr_approach(press, 0, press > 0 ? 1 : 1.5); }
    void draw() override;
};

struct QuizPodium {
    enum Light { idle, chosen, right, wrong };
    Ref<obj_quiz_figure> figure;
    Ref<obj_quiz_podium> desk;
    Sprite usual;  // the contestant's usual sprite
    double x = 0;

    void light(Light) const;
    void pose(Sprite, double frame_speed = 0) const;
    void press(double pixels) const;
    void hear(bool is_right) const;  // shows a reaction to the judgement
};

struct obj_quizroom : Object<obj_quizroom> {
    enum { open = 0, sinks = 1, closed = 4 };
    int con = open;
    double sunk = 160;  // pixels
    static constexpr double height_of_panel = 52;
    bool makes_room = false;  // it rises further, because the party's panel appears below it
    FIELDS(con, sunk)

    QuizPodium rova, daroz, duzazi;
    Ref<obj_actor_darud> darud;

    obj_quizroom();
    void create() override;
    void step() override;
    void draw() override;
    void clean_up() override;

    void take_usual_poses();
    void host_pose(Sprite, double frame = 0, bool hops = true) const;

private:
    void place_all() const;
    Ref<obj_actor_darud> host_on_couch;
};
