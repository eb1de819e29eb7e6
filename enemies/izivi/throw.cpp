// Daroz's idea: she throws Duzazi at the crown. One press sets the angle, another one the power.
#include "battle/back.hpp"
#include "battle/heroes/heroes.hpp"
#include "core/controls.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "enemies/izivi/izivi.hpp"
#include "party/party.hpp"
#include "pictures/battle_heroes.hpp"
#include "pictures/cast.hpp"
#include "pictures/earlier_foes.hpp"
#include "pictures/menu.hpp"
#include "sounds/carrying.hpp"
#include "sounds/impacts.hpp"
#include "sounds/things.hpp"
#include "text/glyphs.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {

constexpr double highest_aim = 30, lowest_aim = -15, turning = 2;     // degrees; degrees per frame
constexpr double strongest = 30, weakest = 15, strengthens_by = 0.6;  // pixels per frame, and their change per frame
constexpr double pull_down = 1;
// The crown comes off at 100. From 0, three hits on the crown make 105, but three on the body only
// 60.
constexpr int crown_hit = 35, body_hit = 20;  // percent

const Talk idea = {"izivi_idea",
                   {{"duzazi", 6, "* Daroz^1? You want to ACT^1? Aww, what's your idea?"},
                    {"daroz", 0, "* Umm..^1. well..^1. how do I say this."},
                    {"daroz", 0, "* I kind of..^1.&* Need you for this one."},
                    {"duzazi", 8, "* That's fine^1, Daroz^1!&* I'll help!"},
                    {"duzazi", 0, "* You want to apologize to it for earlier^1, right?"},
                    {"daroz", 2, "* Nah^1, I just need you to stay still."}}};
const Talk help_me = {"izivi_help_me", {{"daroz", 7, "* Rova^1! We gotta get that CROWN off its head!"}, {"daroz", 7, "* Help me throw Duzazi at it!"}}};

}  // namespace

// A target for the throw: the crown, or the body below it.
struct obj_throwtarget : Object<obj_throwtarget> {
    obj_throwtarget() {
        xscale = yscale = 2;
        frame_speed = 0.2;
    }
    void step() override {
        // flies() pushes a target that was hit 10 or 8 pixels to the right. It slides back in 5 or
        // 4 frames and stops exactly at xstart, since both numbers are even.
        if (x > xstart) x -= 2;
    }
};

// Duzazi in flight.
struct obj_duzazithrown : Object<obj_duzazithrown> {
    // False for the walk back, when the angle has to stay at 0.
    bool faces_direction = true;
    obj_duzazithrown() {
        sprite = spr_duzazi_thrown;
        xscale = yscale = 2;
        gravity = pull_down;
    }
    void step() override {
        if (faces_direction) angle = direction;
    }
};

// Daroz, who holds Duzazi and throws him.
struct obj_throwduzazi : Object<obj_throwduzazi>, KeyHints {
    // takes_aim() moves con on, and swing(), ready() and draw() go by it. holds_him is a mere
    // pose; at gone, Duzazi is an object of his own and is no longer drawn here.
    enum Step { holds_him, angle_first, then_power, gone } con = holds_him;
    double aim = 0, power = weakest;
    // Set by throws_duzazi(). It stays null in the pose that hear_idea() shows, so press() has to
    // check it.
    Ref<obj_throwtarget> crown;
    FIELDS(aim, power)

    obj_throwduzazi() {
        sprite = spr_darozb_attack_unarmed;
        frame_speed = 0;
        xscale = yscale = 2;
    }
    draw::Point hands() const { return {x + 70, y + 30}; }
    // Where he would be after so many frames if he were thrown now. With an aim of 0 and a power
    // of 15, ten frames take him 150 pixels to the right and 50 down.
    draw::Point after(double frames) const {
        return {hands().x + x_towards(power, aim) * frames, hands().y + y_towards(power, aim) * frames + pull_down * frames * frames / 2};
    }

    draw::Point dot(double frames) const {  // a dot of the path that is shown while the player sets the power
        // The 20 pixels raise the path to the height at which draw() puts the arrow.
        return {hands().x + x_towards(power, aim) * frames, hands().y + y_towards(power, aim) * frames + pull_down * (frames + 1) * (frames + 2) / 2 - 20};
    }

    void swing() {
        if (con == angle_first) {
            aim += turn;
            // The limits are tested after the change, so the aim can pass them by part of a step:
            // from 30 it goes down in twos to -16 before it turns.
            if (aim >= highest_aim) turn = -turning;
            if (aim <= lowest_aim) turn = turning;
        } else if (con == then_power) {
            power += grow;
            if (power >= strongest) grow = -strengthens_by;
            if (power <= weakest) grow = strengthens_by;
            // path is both the opacity of the dots and the clock for ready(). It gains an eighth
            // per frame: after seven frames it is 0.875, still short of 0.9, so the power can be
            // set from the eighth on.
            path = std::min(path + 0.125, 1.0);
        }
    }
    bool ready() const { return con == angle_first || path >= 0.9; }  // an early press doesn't count

    std::string press() const override {  // for automatic players: when the throw would hit the crown
        // The angle is taken at around 20 degrees. For the power, the loop tries 40 frames of
        // flight and looks for one that comes within 20 pixels across and 16 up or down of a point
        // on the crown.
        if (con == angle_first) return aim > 16 && aim < 24 ? "menu" : "";
        for (int t = 0; t < 40; t++)
            if (crown && std::abs(after(t).x - crown->x - 80) < 20 && std::abs(after(t).y - crown->y - 76) < 16) return "menu";
        return "";
    }

    void draw() override {
        draw_self();
        if (con == gone) return;
        draw::sprite(spr_duzazi_thrown, 0, hands().x, hands().y, {2, 2, aim});
        if (con == holds_him) return;
        const draw::Keep keep;
        draw::state().colour = merge_colour(colour::blue, colour::white, 0.5);
        draw::state().alpha = path;
        // Twelve dots, two frames of flight apart, each joined to the next. path is 0 until the
        // power is being set, so none appear while the angle swings.
        for (int t = 0; t < 24 && path > 0; t += 2) {
            draw::circle(dot(t).x, dot(t).y, 4);
            draw::line(dot(t).x, dot(t).y, dot(t + 2).x, dot(t + 2).y, 2);
        }
        draw::sprite(spr_throwarrow, 0, hands().x, hands().y - 20, {2, 2, aim, con == then_power ? colour::red : colour::white});
    }

private:
    double turn = turning, grow = strengthens_by, path = 0;
};

// Returns null if Daroz or Duzazi isn't in the party.
static Ref<obj_throwduzazi> take_duzazi() {
    const Ref<obj_heroparent> daroz = battle_hero("daroz"), duzazi = battle_hero("duzazi");
    if (!daroz || !duzazi) return {};
    snd_play(snd_grab);
    for (const std::string_view hero : {"daroz", "duzazi"}) scr_battle_sprite_reset(hero);  // they may still hold the pose of an ACT
    // The heroes only become invisible and keep their places; throws_duzazi() uses the hidden
    // Duzazi's x as the goal of his walk. It also sets both alphas back to 1, which hear_idea()
    // leaves to the throw that follows its pose.
    daroz->alpha = duzazi->alpha = 0;
    duzazi->stand_in = {};
    const Ref<obj_throwduzazi> thrower = make<obj_throwduzazi>(daroz->x, daroz->y);
    thrower->depth = daroz->depth;
    daroz->stand_in = thrower;
    return thrower;
}

Sequence obj_checkers_enemy::hear_idea() {
    // exchange() sets thrown and returns its old value, so the talk and the pose come only the
    // first time. Later calls go straight to the throw.
    if (!std::exchange(thrown, true)) {
        reply(idea);
        co_await all_read();
        const Ref<obj_throwduzazi> holding = take_duzazi();
        co_await frames(30);
        reply(help_me);
        co_await all_read();
        // The pose has to go before throws_duzazi() makes a thrower of its own, or there would be
        // two.
        safe_delete(holding);
        acts[myself][who::rova][2].name = {"Throw", "izivi_throw"};
    }
    co_await throws_duzazi();
    // A sum can jump past 100, as 70 + 35 = 105 does, hence >=.
    if (crown >= 100) co_await loses_crown();
}

Sequence obj_checkers_enemy::throws_duzazi() {
    const Ref<obj_throwduzazi> thrower = take_duzazi();
    if (!thrower) co_return;
    const Ref<obj_heroparent> daroz = battle_hero("daroz"), duzazi = battle_hero("duzazi");
    visible = false;
    // Two targets take the place of the hidden enemy, so that flies() can tell a hit on the crown
    // from one on the body. Taking off the margins puts the figure inside these larger sprites
    // where the enemy stood.
    const Ref<obj_throwtarget> body = make<obj_throwtarget>(x - motion_margin_x, y - motion_margin_y),
                               top = make<obj_throwtarget>(x - motion_margin_x, y - motion_margin_y);
    body->sprite = spr_checkers_idle_crownless;
    top->sprite = spr_checkers_crown_alone;
    body->depth = depth;
    throw_shadow(body);
    // Lower depths are drawn in front: the crown over the body, and the flier, at depth - 2, over
    // both.
    top->depth = depth - 1;
    thrower->crown = top;
    co_await takes_aim(thrower);

    thrower->frame_speed = 0.5;
    snd_play(snd_swing);
    const Ref<obj_duzazithrown> flier = make<obj_duzazithrown>(thrower->hands().x, thrower->hands().y);
    flier->depth = depth - 2;
    flier->direction = thrower->aim;
    flier->speed = thrower->power;
    // Either kind of hit adds to crown, so an unchanged value after the flight means a miss.
    const int before = crown;
    co_await flies(flier, thrower, body);

    // Duzazi walks in again from the left.
    flier->faces_direction = false;
    // faces_direction has to be off by now, or the flier's step() would overwrite the angle with
    // its direction.
    flier->vspeed = flier->gravity = flier->angle = 0;
    flier->sprite = spr_duzazib_idle;
    flier->x = camerax() - 40;
    flier->y = duzazi->y;
    flier->hspeed = 20;
    throw_shadow(flier, who::duzazi);
    while (flier->x < duzazi->x - 10) co_await frames(1);
    // No co_await stands between this and the return of the heroes and the enemy, so they change
    // places within one frame.
    for (const Ref<> it : {Ref<>(flier), Ref<>(thrower), Ref<>(body), Ref<>(top)}) it->destroy();
    daroz->alpha = duzazi->alpha = 1;
    visible = true;
    if (crown == before) reply(Text{"* Missed!", "izivi_missed"}());
    // Waits for whichever message came: the miss, or the one that flies() sent while he was in the
    // air.
    co_await all_read();
}

Sequence obj_checkers_enemy::takes_aim(Ref<obj_throwduzazi> thrower) {
    for (const auto& [step, what] : {std::pair{obj_throwduzazi::angle_first, Text{"* Press ~1 to determine the ANGLE!", "izivi_angle"}},
                                     {obj_throwduzazi::then_power, Text{"* Press ~1 to determine the POWER!", "izivi_power"}}}) {
        thrower->con = step;
        destroy_all<obj_writer>();
        msgset(0, substringargs(what(), {scr_get_input_name(button::menu)}));
        scr_battletext_default(*this);
        do {
            // A frame passes before the button is read, so the press that ended the first step
            // isn't taken for the second as well.
            co_await frames(1);
            thrower->swing();
        } while (!button3_p() || !thrower->ready());
    }
    thrower->con = obj_throwduzazi::gone;
    destroy_all<obj_writer>();
}

// Only the first target that Duzazi hits counts.
Sequence obj_checkers_enemy::flies(Ref<obj_duzazithrown> flier, Ref<obj_throwduzazi> thrower, Ref<obj_throwtarget> body) {
    constexpr Text greatly{"* The crown greatly loosened!", "izivi_greatly"}, a_little{"* The crown loosened a little!", "izivi_little"};
    const Ref<obj_throwtarget> top = thrower->crown;
    bool hit = false, bounces = false;
    // Before a bounce he leaves by the right edge or the top, after it by the left edge or the
    // bottom. The loop ends either way: the aim stays between -16 and 30 degrees, so he keeps
    // moving right until a bounce sends him left.
    while (bounces ? flier->x > camerax() - 40 && flier->y < cameray() + 520 : flier->x < camerax() + 700 && flier->y > cameray() - 40) {
        // At half a frame per step the swing takes about 10 frames. It then holds its pose while
        // he flies.
        if (thrower->frame >= 5) thrower->frame_speed = 0;
        const std::vector<Ref<obj_throwtarget>> touched = all_touching<obj_throwtarget>(*flier);
        // The crown comes first: if he touches both targets, only the crown counts. After that,
        // hit lets him pass through the body without a second gain.
        const bool on_crown = !hit && std::ranges::find(touched, top) != touched.end(), on_body = !hit && !on_crown && !touched.empty();
        if (on_crown || on_body) {
            hit = true;
            crown += on_crown ? crown_hit : body_hit;
            snd_play(on_crown ? snd_impact : snd_swing);
            (on_crown ? top : body)->x += on_crown ? 10 : 8;
            reply(on_crown ? greatly() : a_little());
        }
        if (on_body) {
            // Only the body throws him back. He rises for 8 frames, until a gravity of 0.5 has
            // used up the 4 of upward speed, and then falls.
            bounces = true;
            flier->hspeed = -12;
            flier->vspeed = -4;
            flier->gravity = 0.5;
        }
        co_await frames(1);
    }
}
