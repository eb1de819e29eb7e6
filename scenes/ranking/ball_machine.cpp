/*
 * Plays one turn of the ball machine, from the bet to the prize. step() sees dispense and starts
 * turn(), which shakes the machine, calls give() and then shows, opens and explains the ball.
 * give() settles the prize and the POINTs before the ball appears, so the animation just reveals a
 * result that already stands. It leaves prize, received and noroom for the rest of the turn to
 * read. con tells others how far the turn is, and its return to idle means that the next bet can
 * come.
 */
#include "scenes/ranking/ball_machine.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/one_of.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/until.hpp"
#include "flags/ranking.hpp"
#include "flags/show.hpp"
#include "gfx/markers.hpp"
#include "gfx/shake.hpp"
#include "party/gifts.hpp"
#include "pictures/couch.hpp"
#include "pictures/green_room.hpp"
#include "pictures/ranking.hpp"
#include "pictures/studio.hpp"
#include "sounds/crowd.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/items.hpp"
#include "sounds/moves.hpp"
#include "sounds/things.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/speakers.hpp"

namespace {

constexpr int shakes_for = 30, rises_for = 15, waits_for = 60, opens_for = 20, goes_in = 10;  // frames
constexpr double comes_from = 68;                                                             // pixels from the machine's middle down to its opening
constexpr double most_points = 9999, comfort = 100;

}  // namespace

// A capsule that floats before the machine. Its halves drift apart and fade, and the prize in it becomes visible.
struct obj_prize_ball : Object<obj_prize_ball> {
    // Must be set before the first draw(), which uses it unchecked.
    const Prize* prize = nullptr;
    double open = 0;  // 1: its halves have faded out
    int siner = 0;
    FIELDS(open)

    obj_prize_ball() { depth = layer::bubbles; }

    void draw() override {
        siner++;
        // At open 0.5 the halves are 40 pixels from the middle in both directions at half opacity,
        // and the prize has half its brightness. At 0 the prize is drawn black.
        const double at_y = y + 4 * std::sin(siner / 8.0), apart = 80 * open;
        const double light = 255 * open;
        draw::sprite(spr_ranking_prizes, prize->picture, x, at_y, {xscale, yscale, angle, rgb(light, light, light)});
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        const Colour tint = prize->is_gold ? scr_make_color_hsv(110 + 8 * std::sin(siner / 3.0), 255, 255) : prize->ball;
        draw::sprite(spr_dw_tv_gachaball_colorless, 1, x + apart, at_y + apart, {xscale, yscale, angle, tint, 1 - open});
        draw::sprite(spr_dw_tv_gachaball_colorless, 0, x - apart, at_y - apart, {xscale, yscale, angle, colour::white, 1 - open});
        if (open >= 1 && siner % 4 == 0) sparkle(at_y);
    }
    void sparkle(double around_y) const {
        const auto somewhere = [] { return chance::between(-30, 30); };
        const Ref<obj_marker> it = scr_dark_marker_animated(x + somewhere(), around_y + somewhere(), spr_couch_sparkle, chance::between(0.1, 0.25));
        it->depth = depth - 1;
        it->gravity = 0.2;
        it->gravity_direction = 270;
        // Starts above full opacity, so the sparkle stays solid until the value drops below 1.
        scr_lerpvar(it, &Instance::alpha, 3, 0, 30, ease::quad);
        scr_doom(it, 30);
    }
};

obj_ch3_gachapon::obj_ch3_gachapon() {
    sprite = spr_ranking_ball_machine;
    xscale = yscale = 2;
    depth = layer::behind_everybody;
}

void obj_ch3_gachapon::create() { taken.assign(prizes.size(), 0); }

int obj_ch3_gachapon::gold_left() {
    int left = flag_gold_prizes.count;
    for (int i = 0; i < flag_gold_prizes.count; i++) left -= global::flag[flag_gold_prizes + i] != 0;
    return left;
}

// With all five gold prizes left, the chance is 5 % for 100 POINTs and 45 % for 300. Missed bets make it rise faster.
double obj_ch3_gachapon::gold_chance(int bet) {
    const int left = gold_left();
    if (left == 0) return 0;
    // With five left, base is 0.2. After missed bets of 100 the bonus is 0.4, and 200 POINTs give
    // 5 + 100 * 0.6 = 65 instead of 25. A bet of 100 stays at 5 whatever was missed, and high bets
    // can pass 100.
    const double base = 0.1 + left / 50.0, bonus = global::flag[flag_missed_bets] * base * 2 / 100;
    return std::max(5.0, 5 + (bet - 100) * (base + bonus));
}

void obj_ch3_gachapon::step() {
    // Waits for an open dialogue box to close. dispense is cleared and con leaves idle within the
    // same step, so a caller that watches both sees no gap.
    if (dispense && !d_ex()) {
        dispense = false;
        story = turn();
    }
    story.step();
    light = scr_approach(light, ball ? 0.35 : 1, 0.05);
    const double grey = 255 * light;
    colour = rgb(grey, grey, grey);
}

// A lottery: a prize's index goes in once per ball, so one with 3 balls is drawn three times as
// often as one with 1. Prizes taken in this visit or marked as won are left out. If none remain,
// the result is the consolation.
const Prize& obj_ch3_gachapon::pick(bool gold) {
    std::vector<std::size_t> balls;
    for (std::size_t i = 0; i < prizes.size(); i++) {
        const Prize& it = prizes[i];
        if (it.is_gold != gold || taken[i] || (it.won && global::flag[*it.won] == 1)) continue;
        balls.insert(balls.end(), static_cast<std::size_t>(it.balls), i);
    }
    if (balls.empty()) return consolation;
    return prizes[chance::one_of(balls)];
}

void obj_ch3_gachapon::give() {
    const bool gold = std::round(chance::below(100)) <= gold_chance(betPoints);
    prize = &pick(gold);
    if (gold) snd_play(snd_great_shine);
    else global::flag[flag_missed_bets] += betPoints;
    const Gift gift = prize->kind.empty() ? Gift() : scr_itemget_anytype_text(prize->id, prize->kind);
    received = gift.message;
    noroom = gift.noroom;
    if (noroom) {
        global::flag[flag_missed_bets] = std::max(0.0, global::flag[flag_missed_bets] - betPoints);
        // The cap turns 9950 into 9999, not 10050. Returning right after this leaves the prize
        // unmarked, so it can be drawn again.
        global::flag[flag_points] = std::min<double>(most_points, global::flag[flag_points] + comfort);
        return;
    }
    if (gold) global::flag[flag_missed_bets] = 0;
    if (prize->won) global::flag[*prize->won] = 1;
    // The index comes from the address, which works for elements of prizes but not for
    // consolation.
    if (prize != &consolation) taken[static_cast<std::size_t>(prize - prizes.data())] = 1;
}

Ref<obj_dialoguer> obj_ch3_gachapon::tell_of_consolation() const {
    scr_speaker("no_name");
    msgset(0, scr_itemget_anytype_text(prize->id, prize->kind, "/").message);
    msgnextloc("* (As a consolation^1, you received 100 POINTs.)/%", "prize_no_room");
    return d_make();
}

Sequence obj_ch3_gachapon::turn() {
    con = shaking;
    for (int i = 1; i <= shakes_for; i++) {
        clear_holders();
        if (i % 2 == 0) {
            // Measured from the starting place, so the jolts don't add up. After the loop the
            // machine must be back there, as the ball's place is worked out from x and y.
            x = xstart + chance::whole(-4, 4);
            y = ystart + chance::whole(-4, 4);
            snd_play(snd_rummage, 0.6, chance::between(0.6, 1));
        }
        co_await frames(1);
    }
    x = xstart;
    y = ystart;
    give();
    snd_play(snd_popup, 0.6, 1.5);
    snd_play(snd_popup, 0.6, 0.5);
    scr_shakescreen();

    con = ball_shown;
    const double middle_x = x + width() / 2, middle_y = y + height() / 2;
    ball = make<obj_prize_ball>(middle_x, middle_y + comes_from);
    ball->prize = prize;
    ball->xscale = ball->yscale = 0;
    scr_lerpvar(ball, &Instance::y, middle_y + comes_from, middle_y, rises_for, ease::quad);
    scr_lerpvar(ball, &Instance::angle, 180, 0, rises_for, ease::back);
    scr_lerpvar(ball, &Instance::xscale, 0, 2, rises_for, ease::back);
    scr_lerpvar(ball, &Instance::yscale, 0, 2, rises_for, ease::back);
    // Waits up to 59 frames. Button 2 ends this at once, even while the ball rises; button 1
    // counts from the 16th round on, when the rise is over.
    for (int i = 1; i < waits_for && !button2_p() && !(i > rises_for && button1_p()); i++) co_await frames(1);

    con = ball_open;
    snd_play(snd_locker);
    if (prize->is_gold) snd_play(snd_crowd_cheer);
    if (prize->ball == colour::blue) snd_play(snd_honk);
    else if (prize->kind.empty()) snd_play(snd_twinkle);
    scr_lerpvar(ball, &obj_prize_ball::open, 0, 1, opens_for, ease::quad);
    co_await frames(opens_for);
    con = told;
    if (!noroom) snd_play(snd_item);
    const Ref<obj_dialoguer> box = noroom ? tell_of_consolation() : tell_of_prize(*prize, received);
    box->side = box_at::bottom;
    box->stay = 10;
    co_await box;

    // Squeezes the ball into a tall line of no width, and removes it one frame after that. con
    // turns idle without waiting, so the next question can come while the ball is still vanishing.
    scr_lerpvar(ball, &Instance::yscale, 2, 6, goes_in, ease::quad, ease::in);
    scr_lerpvar(ball, &Instance::xscale, 2, 0, goes_in, ease::quad, ease::in);
    scr_doom(ball, goes_in + 1);
    con = idle;
}
