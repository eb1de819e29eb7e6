// A bridge. Things that are thrown from the roofs come down on it.
#include "board/camera.hpp"
#include "board/hazard.hpp"
#include "board/levels/city/across.hpp"
#include "board/levels/remarks.hpp"

// Daroz is kept from harm while a rock that meets her or the carried Duzazi costs him health
// instead.
struct obj_b3bridge : Object<obj_b3bridge, RunAcross> {
    void entered() override {
        Parent::entered();
        // Clears safe frames left over from the visit before.
        umbrella = {};
        if (visit == 2) remark("darud", {"Watch out! Falling rocks!", "board3_rocks"}, 60);
    }
    void begin_step() override {  // before hits are checked in the step: nothing hurts Daroz here
        if (active && daroz && board_idle()) daroz->iframes = UmbrellaHurts::safe_frames;
    }
    void shown() override {
        constexpr int wait_frames = 30, run_frames = 96;
        constexpr double middle = 320;
        if (timer == wait_frames && !runs) {
            lift_duzazi();
            // Runs to the far side: from x = 128 to the right, from x = 480 to the left.
            run(daroz->x < middle ? "right" : "left", run_frames);
        }
        umbrella.step(carried);
        // During the safe frames rocks aren't even looked for, so they fall past without being
        // destroyed.
        if (!carried || umbrella.frames_left > 0) return;
        Ref<obj_board_hazard> rock = touching<obj_board_hazard>(*daroz);
        if (!rock) rock = touching<obj_board_hazard>(*carried);
        if (!rock) return;
        if (rock->active_hitbox) umbrella.hurt(*this);
        // The rock goes even if its hitbox is off and it didn't hurt.
        rock->destroy();
    }
    void left() override {
        Parent::left();
        // begin_step has been refilling these; without the reset she would take some safety along
        // to the next screen.
        daroz->iframes = 0;
    }

private:
    UmbrellaHurts umbrella;
};
