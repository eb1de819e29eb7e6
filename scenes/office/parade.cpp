// The freed workers leave. Some dance past Rova, some shake a hand, the last one has to think about it first.
#include "battle/recruit_label.hpp"
#include "board/console.hpp"
#include "board/effects.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "party/recruits.hpp"
#include "pictures/heroes.hpp"
#include "pictures/vezuroror.hpp"
#include "scenes/office/office.hpp"
#include "sounds/board_places.hpp"
#include "sounds/impacts.hpp"
#include "sounds/things.hpp"

namespace {

constexpr int vezuroror = 54, spares_needed = 25;  // type of recruit, and how many of them are needed
constexpr double rova_stands = 1428, view_x = 1194;
constexpr double below_all_feet = 385, next_row = 56;
constexpr double behind_rova = layer::standing_at(346.1), before_rova = layer::standing_at(368);

void come_over(double label_y, int how_many = 1) {
    // Each figure counts singly, but the number is shown once, after the last. With 9 dancers, 10
    // for the pyramid and the last worker, a whole parade makes 20 calls.
    for (int i = 0; i < how_many; i++) scr_recruit(vezuroror, spares_needed);
    show_recruit_count(camerax() + 530, label_y, vezuroror);
}

Ref<obj_marker> dancer(double x, double y) {
    const Ref<obj_marker> it = scr_dark_marker_depth(x, y, behind_rova, spr_shadowman_dancewalk);
    it->frame_speed = 0.25;
    return it;
}

// Dances to Rova, takes two poses, and dances out of the view on the right. Then it joins as a recruit.
struct obj_happy_shadow : Object<obj_happy_shadow> {
    Ref<obj_marker> figure;
    double pace = 8;     // pixels per frame
    int poses_for = 15;  // frames
    draw::Point leaves{8, 8};

    obj_happy_shadow() { visible = false; }
    void step() override { act.step(); }

private:
    // Made before dance_past has set the figure, so it relies on dance() not running until the
    // first step. By then figure, pace, poses_for and leaves must be set.
    Sequence act = dance();
    Sequence dance() {
        // Turns the distance into frames at the given pace, at least 1: from seat 10 at x 1248,
        // 180 pixels at pace 12 take 15 frames.
        const int way = std::max(1, static_cast<int>(std::lround(std::abs(figure->x - rova_stands) / pace)));
        scr_lerpvar(figure, &Instance::x, figure->x, rova_stands, way);
        co_await frames(way + 1);
        snd_play(snd_impact, 0.5);
        figure->sprite = spr_shadowman_doffhat;
        co_await frames(poses_for);
        snd_play(chance::one_of({snd_sax_1, snd_sax_2, snd_sax_3}));
        figure->sprite = spr_shadowman_spare;
        co_await frames(poses_for);
        figure->sprite = spr_shadowman_dancewalk;
        figure->depth = before_rova;
        double speed = leaves.x;
        while (figure->x <= camerax() + camerawidth()) {
            figure->x += speed;
            // Sinks by leaves.y each frame and stops at 284: from 242 in steps of 8 that takes 6
            // frames. Meanwhile the speed to the right grows by 0.5 a frame.
            figure->y = std::min(figure->y + leaves.y, 284.0);
            speed += 0.5;
            co_await frames(1);
        }
        const bool is_lower = ++the<obj_dw_teevie_shadow_guys>()->joined % 2 == 0;  // two rows, so that two numbers can be read at once
        come_over(below_all_feet + (is_lower ? next_row : 0));
        figure->destroy();
        destroy();
    }
};
void dance_past(Ref<obj_marker> who, double pace, int poses_for, draw::Point leaves) {
    make<obj_happy_shadow>(0, 0, [&](obj_happy_shadow& it) {
        it.figure = who;
        it.pace = pace;
        it.poses_for = poses_for;
        it.leaves = leaves;
    });
}

}  // namespace

void obj_dw_teevie_shadow_guys::gone_from_screen(int seat, double volume) {
    const Ref<obj_board_marker>& figure = workers[static_cast<std::size_t>(seat)].figure;
    // A figure that is already gone is skipped. With volume 0 the puff still shows, and only the
    // sound is left out.
    if (!figure) return;
    board_puff(figure->x, figure->y);
    if (volume > 0) snd_play(snd_board_swing, volume);
    figure->destroy();
}

Sequence obj_dw_teevie_shadow_guys::set_free(bool quietly) {
    safe_delete(knock);
    std::vector<Ref<obj_marker>> happy;
    for (int i = 0; i < left_behind; i++) {
        // Replaces the bodies with plain dancers in the order of the seats, passing over empty
        // ones. So `happy` gets 11 entries: 0 to 6 for the same seats, and 7 to 10 for seats 9 to
        // 12. workers_dance_past counts on that.
        const Ref<obj_npc_room>& it = workers[static_cast<std::size_t>(i)].body;
        if (!it) continue;
        if (it->xscale < 0) scr_flip(it, "x");
        happy.push_back(dancer(it->x, it->y));
        it->destroy();
    }
    pyramid->pose(spr_shadowman_dancewalk, 0.25, false);
    while (console->con != obj_b3bs_console::idle) co_await frames(1);
    hold_view(camx);
    hold_player(*this);
    co_await party_makes_way();
    co_await workers_dance_past(happy, quietly ? 0 : 1);
    co_await pyramid_says_thanks();
    co_await last_one_leaves(quietly);

    scr_caterpillar_facing(facing::keep);
    destroy_all<obj_board_marker>();
    pyramid->destroy();
    shut_lane();
    // Must be off before the frame ends, or end_step would set `cutscene` to 1 again.
    camcontrol = false;
    the<obj_mainchara>()->cutscene = 0;
    global::facing = facing::down;
    free_player(*this);
}

Sequence obj_dw_teevie_shadow_guys::party_makes_way() {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    place_party(rova_waits, daroz_waits, duzazi_waits, facing::left);
    // Stays 1 through most of the parade; last_one_leaves sets it back to 0 before it turns the
    // party.
    rova->fun = 1;
    rova->sprite = spr_roval_dark;
    rova->frame = rova->frame_speed = 0;
    co_await frames(14);
    scr_lerpvar(this, &obj_dw_teevie_shadow_guys::camx, camx, view_x, 60, ease::quad, ease::out);
    co_await frames(61);
}

// First the nearest workers, then some from beyond the view.
Sequence obj_dw_teevie_shadow_guys::workers_dance_past(std::vector<Ref<obj_marker>> happy, double loud) {
    const draw::Point hurries{8, 8};
    // happy[10] is the worker of seat 12, and the two numbers differ by 2 here and below because
    // seats 7 and 8 have no body. The sound gets softer from one to the next, as each seat is
    // farther left.
    dance_past(happy[10], 4, 15, hurries);
    gone_from_screen(12, loud);
    co_await frames(44);
    dance_past(happy[9], 8, 15, hurries);
    gone_from_screen(11, 0.75 * loud);
    co_await frames(35);
    dance_past(happy[8], 12, 15, hurries);
    gone_from_screen(10, 0.5 * loud);
    co_await frames(27);
    dance_past(happy[7], 12, 15, hurries);
    gone_from_screen(9, 0.25 * loud);
    // Seats 0 to 6 reach only to x 936, left of the view at 1194, so these dancers can vanish
    // unseen.
    for (std::size_t i = 0; i < 7; i++) happy[i]->destroy();
    co_await frames(78);
    for (int i = 0; i < 5; i++) {
        const Ref<obj_marker> another = dancer(camerax() - 80, 242);
        another->frame_speed = 0.35;
        dance_past(another, 20, 8, {16, 10});
        co_await frames(30);
    }
    co_await frames(3);
}

Sequence obj_dw_teevie_shadow_guys::pyramid_says_thanks() {
    scr_lerpvar(pyramid, &Instance::x, pyramid->x, 1358, 20);
    co_await frames(21);
    snd_play(snd_impact, 0.5);
    pyramid->lowest_right()->sprite = spr_shadowman_shakehand;
    // One less than Rova's depth puts the pyramid just in front for the handshake.
    pyramid->come_forward(the<obj_mainchara>()->depth - 1);
    co_await frames(14);
    pyramid->pose(spr_shadowman_doffhat, 0.25);
    snd_play(snd_sax_2);
    co_await frames(15);
    pyramid->pose(spr_shadowman_dancewalk, 0.25, false);
    pyramid->come_forward(layer::standing_at(568));
    // The drop of 4 frames and the exit of 40 run at the same time, so only the longer one is
    // waited for.
    scr_lerpvar(pyramid, &Instance::y, pyramid->y, 142, 4, ease::quad, ease::out);
    scr_lerpvar(pyramid, &Instance::x, pyramid->x, 1980, 40);
    co_await frames(40);
    come_over(below_all_feet, 10);
    co_await frames(2);
}

Sequence obj_dw_teevie_shadow_guys::last_one_leaves(bool quietly) {
    // set_free stops before this seat, so its body is still there. The marker takes over its
    // place, depth and picture before the body goes.
    const Ref<obj_npc_room>& seated = workers[left_behind].body;
    const Ref<obj_marker> he = scr_dark_marker_depth(seated->x, seated->y, seated->depth, seated->sprite);
    he->frame_speed = 0;
    seated->destroy();
    the<obj_mainchara>()->fun = 0;
    global::facing = facing::right;
    scr_caterpillar_facing(facing::right);
    scr_caterpillar_facing_single("duzazi", "u");
    co_await frames(30);
    he->sprite = spr_shadowman_sadlookaround;
    he->frame_speed = 0.0625;
    co_await frames(45);
    he->frame_speed = 0;
    scr_flip(he, "x");
    he->sprite = spr_shadowman_doffhat;
    he->frame = 0;
    co_await frames(15);
    he->frame = 1;
    snd_play(snd_sax_3);
    co_await frames(15);
    scr_flip(he, "x");
    he->sprite = spr_shadowman_run2;
    he->frame_speed = 0.35;
    he->hspeed = 12;
    // At 12 pixels a frame he covers 720 before he is removed. The count and the puff on the
    // screen come after 15 frames, while he is still running.
    scr_doom(he, 60);
    co_await frames(15);
    come_over(below_all_feet);
    gone_from_screen(left_behind, quietly ? 0 : 1);
    scr_caterpillar_facing(facing::right);
    co_await frames(30);
}
