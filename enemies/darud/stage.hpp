// The host's stage: the background of his battle, which also counts the points.
#pragma once

#include "engine/engine.hpp"

struct obj_darud_enemy_bg : Object<obj_darud_enemy_bg> {
    static constexpr double maxscore = 1000;
    double myscore = 0;
    double addscore = 0;            // points still to be counted; below 0: a stake to be taken
    int paused = 0;                 // 1: no motion yet
    int speedup = 0, slowdown = 0;  // 1: the motion starts, or stops
    double audience_y_pos = 360;    // 480: no audience
    enum Banner { no_banner, flashes, fades, stays };
    int minigametimecon = no_banner;  // the "GAME TIME!" banner
    FIELDS(myscore, addscore, paused, speedup, slowdown, audience_y_pos, minigametimecon)

    obj_darud_enemy_bg();
    void step() override;
    void draw() override;
    void draw_end() override;
    double total() const { return myscore + addscore; }

private:
    bool has_begun = false;
    double siner = 0, rate = 1, scrollx = 0;
    int minigametimetimer = 0;
    double whitefgalpha = 0, fill_alpha = 0;
    bool is_hidden() const;
    void keep_pace();
    void count();
    void draw_score();
    void draw_floor();
    void draw_banner();
    void draw_audience() const;
};
