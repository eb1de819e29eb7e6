// A quiz that is answered by stepping on keys in the floor. It begins once, when Rova walks past the wall. After a wrong answer, the televisions shoot.
//
//     make<obj_dw_ch3_teevie_quiz_controller>()->put("A", 440, 440, 1131);    the wall's corner, and the flag that remembers it
#pragma once

#include "core/sequence.hpp"
#include "overworld/walking/stand_ins.hpp"
#include "show/floor_quiz/quiz_screen.hpp"

struct obj_caterpillarchara;
struct obj_dw_ch3_teevie_keyboard_tile;
struct obj_dw_ch3_teevie_spikes;

struct obj_dw_ch3_teevie_quiz_controller : Object<obj_dw_ch3_teevie_quiz_controller> {
    bool waits = false;    // for Rova to walk past
    bool hurried = false;  // shorter pauses
    int quiz_flag = 0;
    FIELDS(waits, hurried, quiz_flag)

    void put(const std::string& set, double wall_x, double wall_y, int flag);
    void step() override;
    void room_end() override;

private:
    struct Lane {
        Ref<> who;
        Sprite up, left, right, jumps, proud, shocked;
        double x, y;  // between the two keys
        std::array<Ref<obj_dw_ch3_teevie_keyboard_tile>, 2> keys;
    };
    Sequence play();
    Sequence jump_into_lanes();
    Sequence wait_for_answer();
    Sequence be_right();
    Sequence be_wrong();
    Sequence gather_again();
    double key_time(const Lane&) const;
    void drop_keys();
    void lift_keys();
    void follow_rova(Lane&, int letter, int delay);
    void stand_between_keys();
    void hold_rova(bool);
    Lane& lane(int i) { return lanes[static_cast<std::size_t>(i)]; }

    std::string quiz_set;
    bool has_turned = false;  // left or right was pressed since the question appeared; if `hurried`, since the quiz took control of Rova
    Ref<obj_dw_ch3_teevie_quiz_screen> screen;
    std::array<Ref<obj_dw_ch3_teevie_spikes>, 2> spikes;
    StandIns partners;
    std::vector<Lane> lanes;  // Rova's first
    Sequence act;
};
