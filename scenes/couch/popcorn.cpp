// Popcorn to play with while the others talk. The wind rolls it to Rova's feet. The arrow keys kick it up, away, over
// the edge, or to Daroz, who eats it.
#include <numbers>

#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/idle_hands.hpp"
#include "pictures/couch.hpp"
#include "sounds/items.hpp"
#include "sounds/walking.hpp"

namespace {
constexpr double rolls_at = 3, weight = 0.8;
constexpr double toe_x = 34, toe_y = 54, mouth_x = 40, mouth_y = 30;  // relative to the figures
constexpr int next_after = 40, eaten_after = 20;                      // frames
}  // namespace

struct obj_popcorn : Object<obj_popcorn> {
    enum { on_its_way, lies, flies, to_daroz };
    int con = on_its_way;
    int timer = -next_after;  // below 0: frames until the next piece
    int kicked = 0, eaten = 0;
    FIELDS(con, timer, kicked, eaten)

    obj_popcorn() {
        sprite = spr_couch_popcorn;
        xscale = yscale = 2;
        frame_speed = 0;
        visible = false;
    }

    void step() override {
        const Ref<obj_actor> rova = actor_called("rova");
        if (!rova || ++timer < 0) return;
        if (timer == 0) appear(*rova);
        if (con == on_its_way) roll_to(*rova);
        else if (con == lies) wait_for_a_foot();
        else if (con == flies) fall(*rova);
        else fly_to(actor_called("daroz"));
    }

private:
    draw::Point from;

    void appear(const obj_actor& rova) {
        con = on_its_way;
        visible = true;
        x = camerax() - 30;
        y = rova.y + toe_y;
        depth = rova.depth - 1;
    }
    void roll_to(const obj_actor& rova) {
        x += rolls_at;
        y = rova.y + toe_y - std::abs(8 * std::sin(timer / 5.0));
        frame = timer / 5 % 2;
        if (x < rova.x + toe_x) return;
        con = lies;
        y = rova.y + toe_y;
    }
    void wait_for_a_foot() {
        const Inputs hands = idle_hands();
        if (!any_arrow(hands)) return;
        kicked++;
        timer = 0;
        from = {x, y};
        const Ref<obj_actor> daroz = actor_called("daroz");
        const int aside = hands.press_right - hands.press_left;
        con = daroz && aside * (daroz->x - x) > 0 ? to_daroz : flies;
        hspeed = con == flies ? 7 * aside : 0;
        vspeed = hands.press_up ? -13 : -6;
        if (hands.press_down) depth = layer::foreground;  // over the edge, past all cushions
        snd_play(snd_step1, 0.8, 1.6);
    }
    // Popcorn that was kicked straight up comes back to the foot. All other popcorn is lost.
    void fall(const obj_actor& rova) {
        vspeed += weight;
        frame = timer / 4 % 2;
        const bool to_the_foot = same(hspeed, 0) && depth > layer::foreground;
        if (to_the_foot && vspeed > 0 && y >= rova.y + toe_y) rest_at(rova.y + toe_y);
        else if (y > cameray() + cameraheight()) leave();
    }
    void rest_at(double floor) {
        con = lies;
        y = floor;
        vspeed = 0;
        snd_play(snd_step2, 0.5, 1.8);
    }
    void fly_to(const Ref<obj_actor>& daroz) {
        const double share = static_cast<double>(timer) / eaten_after;
        vspeed = 0;
        x = std::lerp(from.x, daroz->x + mouth_x, share);
        y = std::lerp(from.y, daroz->y + mouth_y, share) - 60 * std::sin(share * std::numbers::pi);
        if (timer < eaten_after) return;
        eaten++;
        snd_play(snd_bagel_daroz, 0.5, 1.5);
        leave();
    }
    void leave() {
        visible = false;
        hspeed = vspeed = 0;
        timer = -next_after;
    }
};
