// The Zodivud: the knight pulls in stars and the soul, roars, and cuts the screen in two. It comes once in a battle.
//
//   zodivud.cpp       the course of events      zodivud_stars.cpp   the stars' flight
//   zodivud_look.cpp  the drawing
#pragma once

#include "enemies/deveda/attacks/star.hpp"

struct obj_deveda_zodivud_star : Object<obj_deveda_zodivud_star, obj_knight_star> {
    void step() override;
    void draw() override;
    void hits() override;

protected:
    Piece piece(int i) const override;
    void burst() override;

private:
    bool was_inside = false;
};

struct obj_deveda_zodivud2 : Object<obj_deveda_zodivud2, obj_knight_figure> {
    enum { gathers, roars, lets_fall, slashes };
    int con = gathers;
    int timer = 0, roar_timer = 0;  // frames
    double intensity = 1.5;         // up to 4
    double player_suck = 0.5;       // pixels per frame; below 0 the soul is blown away
    FIELDS(con, timer, roar_timer, intensity, player_suck)

    void begin();
    void step() override;
    void draw() override;
    void draw_end() override;
    void clean_up() override;

private:
    // zodivud.cpp
    Sequence play();
    Sequence darken();
    Sequence cry_out();
    Sequence cut_world();
    void open_world();
    void pull_soul();
    void echo(double grows) const;  // leaves an afterimage of the whole screen
    static double centre_x();
    double centre_y() const;
    double origin_y() const;  // for draw_self(): there the sprite is as high as in draw_figure()

    // zodivud_stars.cpp
    void gather_stars();
    static void move_stars_near();
    void fly_inwards();
    void spray();
    Ref<obj_deveda_zodivud_star> throw_star(double way, double pace, double grows_to, int grows_in);
    void star_from_afar(double way, double pace);

    // zodivud_look.cpp
    void draw_ball();
    void draw_figure();
    void draw_line() const;
    void split_screen();

    Sequence script;
    std::vector<Ref<obj_deveda_zodivud_star>> falling;
    int fires_in = 4, fired = 0;
    double star_way = 0;

    double figure_y = 24, figure_alpha = 0, darkness = 0, ball_darkness = 0, ball_speed = 2, ball_at = 0;
    double bobs_by = 4, bobs = 0, bob_pace = 1, distortion = 0;
    int hue = 128, hue_step = 1, line = -1, clock = 0;
    bool splits = false, light = false;  // light: the battle is visible again
    draw::Surface ball;
};
