// A window of the train, its blind, and the figure behind it:
//
//   gunman.cpp        leans out, turns red, shoots        host_gunman.cpp   the host, in his battle
//   hiding_party.cpp  the party, when the host shoots
//
// Everything happens in draw(). While a gunman leans out, he acts twice per frame.
#pragma once

#include "engine/engine.hpp"

struct obj_shootout_controller;

struct obj_shootout_window : Object<obj_shootout_window> {
    int column = 0, row = 0;
    double x_offset = 0, y_offset = 0;  // from its carriage
    bool active = false;                // its carriage is near

    enum State { closed, opening, open, closing };
    int state = closed;
    int timer = 0;  // frames since it has opened, or begun to close
    enum Guest { nobody, gunman, host, party = 4 };
    int type = nobody;
    int waited = 0;  // frames that the host has already stood there when it opens

    enum CharState { away, comes, idle, aims, shoots, is_hit, goes, is_gone };
    int char_state = away;
    int char_timer = -1;  // steps in this state
    Sprite char_sprite;
    double char_imgindex = 0;
    double char_x = 0, char_y = 0;  // from the window's centre
    bool hit = false;
    bool partypopout = false;  // the party looks out here
    int shaketimer = 0;        // frames for which it shakes after a shot
    FIELDS(column, row, active, state, timer, type, char_state, char_timer, char_sprite, char_y, hit, partypopout, shaketimer)

    void draw() override;

    void open_up();    // if it is shut
    bool take_shot();  // called for Rova's shot; returns true for a hit
    void send_away();  // makes the figure behind it leave
    bool is_occupied() const { return type == gunman && char_state >= idle && char_state <= is_hit; }
    bool can_be_hit() const { return active && state == open && !hit && type != party && blind_is_up(); }

private:
    Ref<obj_shootout_controller> game;
    double blind = 0;  // frame of its sprite; 3: fully open
    bool blind_is_up() const { return at_least(blind, 1); }
    bool show_hit_spike = false;
    int windowshaketimer = 0;

    bool follow_train();
    void live(draw::Point at);
    void draw_blind(draw::Point at);
    void act(draw::Point at, bool in_front);
    void set_char_state(int new_state) { char_state = new_state, char_timer = -1; }
    void raise_blind();
    void lower_blind();
    void begin_closing() { state = closing, timer = 0; }
    void fire();

    // gunman.cpp
    int timerb = 0;  // steps since he began to leave
    void show_gunman(draw::Point at, bool in_front);
    void gunman_acts();
    void run_gunman_picture();
    void gunman_waits();
    void gunman_leaves();
    void gunman_scores();
    bool leans_out() const;
    int patience() const;

    // host_gunman.cpp
    bool drawinfront = false;
    double yextra = -100, headangle = 0, bodyangle = 0, armangle = 180;
    int armindex = 0;
    void host_acts();
    void host_comes();
    void host_shoots();
    void host_is_struck();
    void host_sinks(double from_timer);
    void draw_host(draw::Point at) const;

    // hiding_party.cpp
    int trembletimer = 0;
    void party_acts(draw::Point at);
};
