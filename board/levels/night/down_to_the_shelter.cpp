// The way down to the shelter. Rova's piece gets slower, and in front of the last door the Rova before the television hesitates.
#include "board/camera.hpp"
#include "board/moves.hpp"
#include "board/screen_event.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"

namespace {

// On the map: above each of the two screens
constexpr draw::Point above_tunnel{4896, 1568}, above_shelter{4896, 1824};

// Called on the first visit only, so walls don't pile up on later entries.
void shut_behind(draw::Point place) {
    const Ref<obj_board_solid> wall = make<obj_board_solid>();
    wall->xscale = 2;
    setxy_board(wall, place.x, place.y);
}

}  // namespace

struct obj_board_dungeon3_sheltertunnel : Object<obj_board_dungeon3_sheltertunnel, obj_board_event> {
    void entered() override {
        if (visit == 1) shut_behind(above_tunnel);
    }
    void shown() override {
        // From y 136 the speed is capped at 3, from 224 it is 2. The minimum never makes her
        // faster: if she turns back from 224 to 200, she stays at 2.
        if (rova->y >= 224) rova->wspeed = 2;
        else if (rova->y >= 136) rova->wspeed = std::min(rova->wspeed, 3.0);
    }
};

struct obj_board_dungeon_3_shelter : Object<obj_board_dungeon_3_shelter, obj_board_event> {
    void entered() override {
        if (visit != 1) return;
        shut_behind(above_shelter);
        story = hesitate_at_door();
    }
    // Set again in each frame shown, so clearing it elsewhere doesn't last.
    void shown() override { rova->cantleave = true; }

private:
    // Repeats one press per step and closes with another: 3 steps give "0U0U0U0W".
    void go_back(int steps) const {
        std::string presses;
        for (int i = 0; i < steps; i++) presses += "0U";
        scr_play_recording("rova", presses + "0W");
    }
    void show_pain(bool hurts) const {
        rova_real->fun = 1;
        rova_real->sprite = hurts ? spr_rovau_holdcontroller_hurt : spr_rovau_holdcontroller;
    }

    // Three halts, each longer than the last: 3, 6 and then 32 steps back. The third also needs x
    // between 244 and 362, in front of the door.
    Sequence hesitate_at_door() {
        while (rova->y < 128) co_await frames(1);
        go_back(3);
        show_pain(true);
        co_await frames(5);
        show_pain(false);
        while (rova->y < 176) co_await frames(1);
        go_back(6);
        show_pain(true);
        co_await frames(12);
        show_pain(false);
        while (rova->y < 208 || rova->x < 244 || rova->x > 362) co_await frames(1);
        // Only this last retreat takes control away, for the 95 frames until it is given back
        // below.
        rova->controlled = false;
        go_back(32);
        show_pain(true);
        co_await frames(95);
        rova->controlled = true;
        show_pain(false);
    }
};
