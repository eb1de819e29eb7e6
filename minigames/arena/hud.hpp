// The arena's display: shadows walk in from the sides and hold up the score and the hit points of the figure in the centre. In the short games, others
// hold up the time. In the full game, two hold the frame in which the host talks.
#pragma once

#include "minigames/arena/figures.hpp"

struct obj_zidoduduru_gamecontroller;
void raise_hud(obj_zidoduduru_gamecontroller&);

struct obj_zidoduduru_singlescreen_hud_element : Object<obj_zidoduduru_singlescreen_hud_element, obj_arena_figure> {
    double xoff = 0, movespeed = 0.2;  // target x in the view; share of the distance per frame

    obj_zidoduduru_singlescreen_hud_element();
    void step() override;
    void end_step() override;
    void draw() override;
    virtual void show(double /*hop*/) {}  // pixels up

private:
    double cur_movespeed = 0.025;
    std::optional<double> along;  // current x in the view
    int timer = 0;
};

// A card with a digit that turns over when it changes.
class DigitCard {
public:
    void turn_to(char digit);
    void frame();
    void draw(Sprite paper, double picture, double x, double y) const;

private:
    static constexpr int half_turn = 3;  // frames
    char shown = ' ';
    int turning = 0;
};
