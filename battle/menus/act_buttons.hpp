// For battles in which ACT is the only choice: all five buttons are ACT. A boss creates this object in its set_up().
//
// After bring_spade() choosing is a game: a spade runs along the buttons, and confirming on it adds to `spadepower`, which the
// boss spends. Later the row is the lowest of a grid: candles fall through it, and a hero whose selected button is touched by one loses the turn.
// Then the spade falls, and a heart if the party needs healing.
#pragma once

#include "battle/controller.hpp"
#include "battle/rules.hpp"

struct obj_act_buttons : Object<obj_act_buttons, obj_battlerules> {
    // --- What the boss decides -----------------------------------------------------------------------------------------------------
    bool picks_an_act = false;  // true: a button opens the ACTs; false: pressing it is the whole choice
    bool turns_silently = false;
    bool rozozigridenabled = false;
    int phase = 1;        // 1 to 3. In 2, two candles come before each spade, in 3 four
    int buttonspeed = 0;  // number of successful presses; the boss resets it after its attack
    void bring_spade();   // from now on there is a spade to catch
    void candle_first();  // the next turn on the grid begins with a candle
    void heart_first();   // a heart that falls begins anew, above the last column

    // --- What the boss can read ------------------------------------------------------------------------------------------------------
    bool spadebuttonenabled = false;
    int spadepower = 0;       // number of spades that were caught
    bool dogtrigger = false;  // the dog was caught often enough

    int introtimer = -30;  // until it reaches `intro_frames`, the usual buttons turn into these
    int dogtimer = 0;      // frames without a choice of Rova's
    enum { never_again = -1, no_dog, perhaps_a_dog, surely_a_dog };
    int dogcon = no_dog;  // whether the spade is a dog
    FIELDS(picks_an_act, spadebuttonenabled, rozozigridenabled, phase, buttonspeed, spadepower, dogtrigger, introtimer, dogtimer, dogcon)

    void party_turn() override;

    int spade_cell() const { return spade.cell; }
    int heart_cell() const { return heart.cell; }
    int candle_cell() const { return candle.cell; }

    // --- For the battle's menu and panel ------------------------------------------------------------------------------------------------
    bool turning() const { return introtimer < intro_frames; }
    bool busy() const { return turning() || resolving || error; }
    void wait_for_rova();  // call it in each frame in which the buttons are open
    virtual void press(obj_battlecontroller&);
    virtual void frame();  // called when the panel is drawn, so hiding the panel stops the buttons
    void draw_buttons(int slot, double x, double top, double lift);

protected:
    static constexpr int absent = -6, intro_frames = 60;
    struct Button {
        int cell = absent;  // 1 to 5: the upper row; 21 to 25: the lowest row of the grid; 0 or less: not yet on it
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
    Sprite at_rest(int cell) const;
    void draw_cell(int cell, double x, double y, bool lit) const;
};
