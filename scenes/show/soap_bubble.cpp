// While the host shows the prizes, soap bubbles drift across the stage. When one is near Rova, the player can pop it with any arrow key.
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/idle_hands.hpp"
#include "sounds/moves.hpp"

namespace {
constexpr double radius = 13, reach = 64;
constexpr double enters_x = 420, drift_speed = 1.5, floats_at = 196, sway_height = 12;  // pixels; positions are in the view
constexpr int next_after = 120, bursts_for = 7;                                         // frames
}  // namespace

struct obj_soap_bubble : Object<obj_soap_bubble> {
    int timer = -next_after;  // below 0: frames until the next one
    int burst = 0;            // frames until the burst is over
    int poked = 0;
    FIELDS(timer, poked)

    obj_soap_bubble() { depth = layer::standing_at(430); }  // in front of all figures

    void step() override {
        if (burst > 0 && --burst == 0) timer = -next_after;
        if (burst > 0 || ++timer < 0) return;
        x = camerax() + enters_x - drift_speed * timer;
        y = cameray() + floats_at + sway_height * std::sin(timer / 18.0);
        if (x < camerax() - radius) timer = -next_after;
        else if (any_arrow(idle_hands()) && is_in_reach()) pop();
    }

    void draw() override {
        if (timer < 0) return;
        const draw::Keep keep;
        const double size = burst > 0 ? radius + 2 * (bursts_for - burst) : radius;
        draw::state().alpha = burst > 0 ? 0.12 * burst : 0.2;
        draw::state().colour = rgb(180, 230, 255);
        draw::circle(x, y, size, burst > 0);
        if (burst > 0) return;
        draw::state().alpha = 0.9;
        draw::state().colour = colour::white;
        draw::circle(x, y, radius, true);
        draw::circle(x - 5, y - 5, is_in_reach() ? 4 : 2);  // its reflection is larger while the player can pop it
    }

private:
    bool is_in_reach() const {
        const Ref<obj_actor> rova = actor_called("rova");
        return rova && std::abs(rova->x + 20 - x) < reach;
    }
    void pop() {
        poked++;
        burst = bursts_for;
        snd_play(snd_popup, 0.5, 2);
    }
};
