// A hall that the party crosses three times. Two of its walls ask questions.
#include "core/layers.hpp"
#include "flags/tv_world.hpp"
#include "show/floor_quiz/floor_quiz.hpp"

// Furnishes the hall once, in create(): two television walls as a backdrop, and two quizzes at
// different heights and depths.
struct obj_staff_is_hired;

struct obj_room_teevie_large_02 : Object<obj_room_teevie_large_02> {
    void create() override {
        visible = false;
        for (const double at : {410, 690}) make<obj_dw_teevie_tv_screens>(at, 40)->arrange(3, 3, layer::backdrop + 50);
        put_quiz("A", 440, layer::marks, flag_floor_quizzes + 0);
        put_quiz("B", 840, layer::backdrop, flag_floor_quizzes + 1);
        make<obj_staff_is_hired>();
    }

private:
    // Each quiz has its own set of questions and its own flag, so that one doesn't count as the
    // other.
    static void put_quiz(const std::string& set, double y, double at_depth, Flag flag) {
        const Ref<obj_dw_ch3_teevie_quiz_controller> quiz = make<obj_dw_ch3_teevie_quiz_controller>();
        quiz->depth = at_depth;
        quiz->put(set, 440, y, flag.number);
    }
};
