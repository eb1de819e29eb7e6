// The player chooses Rova's name in the show with up and down: three letters on Rova's podium, while the host talks. The podium creates this object,
// which is destroyed once there is a name.
#pragma once

#include "cutscene/actor.hpp"
#include "show/stage/podium.hpp"

struct obj_gameshow_nameentry : Object<obj_gameshow_nameentry> {
    enum { third_letter = 2, confirmed = 3, closing = 4 };
    int con = 0;  // below 3: the letter that is chosen now
    std::array<int, 3> letter{};
    Ref<obj_quiz_podium> mydad;
    int badwordcon = 0;                        // 1 once a name was refused
    int presscount = 0;                        // 1 once up or down was held
    double tutprog = 1;                        // position of the help at the bottom; 1: hidden, 0: visible
    int darudtalktimer = 0, overalltimer = 0;  // frames since it began
    FIELDS(con, letter, badwordcon, presscount, tutprog, darudtalktimer, overalltimer)

    void create() override;
    void step() override;
    void draw() override;

private:
    // A partner at another podium who pretends to type.
    struct Typist {
        std::string_view name;
        Sprite pose;
        int next_press;      // frames
        int gives_up_after;  // frames; the partner finishes then at the latest
        Ref<obj_actor> actor = {};
        Sprite before = {};
        int timer = 0;
        enum { typing, finish, finished } state = typing;
    };
    std::array<Typist, 2> partners;
    Ref<obj_actor> rova;
    Sprite rova_before;
    int up_held = -1, down_held = -1;  // frames; -1: not held
    int buffer = 0;                    // frames in which confirm and cancel don't count
    int told_at = -1;                  // when the host explained the arrows to a player who hadn't used them; -1: never
    int timer = 0, refused_timer = 0, drawn = 0;
    bool begun = false;

    void take_places();
    void choose();
    bool is_untouched() const;
    void restart_input();
    void step_letter(int way);
    bool is_refused() const;
    void confirm();
    void go_back();
    void judge();
    void set_name(const std::array<int, 3>&);
    void react_to_refusal();
    void hint();
    void close();
    void type_out(Typist&);
    void finish(Typist&);
    void draw_letters() const;
    void draw_arrows() const;
    void draw_help() const;
};
