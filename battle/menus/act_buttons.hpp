// Battles in which nobody may do anything but ACT: all five buttons say so. A boss makes this in his set_up().
//
// Once there is a spade to catch, choosing is a game. It runs along the buttons, and whoever confirms where it stands adds to
// `spadepower`, which the boss spends. Later the row is the lowest of a grid: candles fall through it, and who is touched by one
// loses the turn; then the spade falls, and, for those in need, a heart.
#pragma once

#include "battle/controller.hpp"
#include "battle/rules.hpp"

struct obj_act_buttons : Object<obj_act_buttons, obj_battlerules> {
    // --- What the boss decides -----------------------------------------------------------------------------------------------------
    bool picks_an_act = false;  // a button opens the ACTs; otherwise pressing it is all there is to do
    bool turns_silently = false;
    bool rozozigridenabled = false;
    int phase = 1;        // in the second two candles come before each spade, in the third four
    int buttonspeed = 0;  // presses that met something; he sets it back after his attack
    void bring_spade();   // from now on there is one to catch
    void candle_first();  // the next turn on the grid begins with one

    // --- What he is told -------------------------------------------------------------------------------------------------------------
    bool spadebuttonenabled = false;
    int spadepower = 0;       // spades that were caught
    bool dogtrigger = false;  // the dog was caught often enough

    int introtimer = -30;  // the usual buttons turn into these
    int dogtimer = 0;      // frames that Rova has let go by
    enum { never_again = -1, no_dog, perhaps_a_dog, surely_a_dog };
    int dogcon = no_dog;  // is the spade one?
    FIELDS(picks_an_act, spadebuttonenabled, rozozigridenabled, phase, buttonspeed, spadepower, dogtrigger, introtimer, dogtimer, dogcon)

    void party_turn() override;

    int spade_cell() const { return spade.cell; }
    int heart_cell() const { return heart.cell; }
    int candle_cell() const { return candle.cell; }

    // --- For the battle's menu and panel ------------------------------------------------------------------------------------------------
    bool turning() const { return introtimer < turned; }
    bool busy() const { return turning() || resolving || error; }
    void wait_for_rova();  // each frame with the buttons open
    virtual void press(obj_battlecontroller&);
    virtual void frame();  // drawn or not at all: whoever hides the panel stops them, too
    void draw_buttons(int slot, double x, double top, double lift);

protected:
    static constexpr int absent = -6, turned = 60;
    struct Button {
        int cell = absent;  // 1 to 5 is the upper row, 21 to 25 the lowest of the grid; up to 0 it is about to come in
        int timer = 0;
    };
    Button spade, heart, candle;
    int mark() const;

private:
    int buttonorder = 0;     // candles since the last spade
    bool resolving = false;  // a press is being answered
    bool missed = false, healing = false, again = false, error = false;
    int errortimer = 0, dogselectedcount = 0, blink = 0;

    void marks_to_the_middle() const;
    void begin_anew();
    void press_dog();
    void move_spade(), move_heart(), move_candle();
    void resolve(), heal() const;
    void step_sound(const Button&) const;
    void draw_cell(int cell, double x, double y, bool lit) const;
};
