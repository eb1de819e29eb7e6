/*
 * Runs the party's attack: bolts move towards a line, a press near it earns points, and each
 * fighting hero strikes with the points of the lane. create() fixes when each bolt is due, and
 * `boltx` counts the frames, so every position and judgement follows from `due - boltx`. All of
 * this advances in draw(), which first hands finished lanes to the heroes, then reads the buttons,
 * then counts on. When all lanes are done or no enemy is left, `posttimer` runs to `timermax`, and
 * end_party_attack() passes the battle on while the bars fade out.
 */
#include "battle/menus/attack_bars.hpp"

#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/layers.hpp"
#include "battle/rules.hpp"
#include "core/autoplay.hpp"
#include "core/colours.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "flags/battle.hpp"
#include "gfx/afterimages.hpp"
#include "party/panel.hpp"
#include "party/party.hpp"
#include "pictures/effects.hpp"
#include "pictures/menu.hpp"
#include "text/glyphs.hpp"

namespace {

// At 8 pixels a frame, a bolt that is due in 29 frames starts 232 pixels to the right of the line.
constexpr double line_x = 80, lane_height = 38, pixels_a_frame = 8, top = 365;
constexpr int first_due = 29;                  // frames until the first bolt is on the line
constexpr int most_early = 15, most_late = 5;  // frames around the line in which a press counts
constexpr int after_last = 50, nobody_fights = 3;
constexpr int flash_for = 5;

// For Daroz when she fights by herself.
constexpr int own_blow_delay = 15, own_blow_time = 25;  // frames after the last bolt; frames for her blow
constexpr double own_blow_points = 160;

// `off` is the distance from the line in frames, early or late alike. Beyond 2 the score drops at
// once: 3 gives 94, and 14, the earliest press that counts, gives 72.
double score(int off) { return off == 0 ? obj_heroparent::perfect : off == 1 ? 120 : off == 2 ? 110 : 100 - 2 * off; }

// `due` is the value of `boltx` at which the bolt is on the line. `alive` ends with a hit or when
// the bolt is too late; `handed_over` then makes sure that the hero strikes only once.
struct Lane {
    bool fights = false, handed_over = false;
    int due = 0;
    bool alive = false;  // its bolt can still be met
    double points = 0;
    int flash = 0;
};

// Spreads as it fades.
struct obj_burstbolt : Object<obj_burstbolt> {
    double mag = 0.1;
    obj_burstbolt() {
        sprite = spr_attackspot;
        frame_speed = 0;
        depth = layer::attack_bars - 1;
    }
    void step() override {
        // Moves back by half of what the picture grows in this step, so that the burst stays
        // centred on its place.
        x -= draw::sprite_width(sprite) * mag / 2;
        y -= draw::sprite_height(sprite) * mag / 2;
        xscale = yscale = xscale + mag;
        if ((alpha -= 0.1) < 0) destroy();
    }
};

// Draws the key or pad button that strikes in a lane, as it is bound at present. The key is blank if its name is too long.
void draw_button(double x, double y, int input) {
    constexpr draw::Point pad_button{48, 6}, letter{59, 10}, name{60, 12};
    constexpr double room = 34, narrowest = 0.7;
    // A name that starts with a backslash and a star stands for a pad button; its third character
    // picks the picture.
    if (const std::string code = scr_get_input_name(input); code.starts_with("\\*"))
        return draw::sprite(scr_getbuttonsprite(code[2]), 0, x + pad_button.x, y + pad_button.y, {2, 2});
    const std::string key = key_name(global::input_k[static_cast<std::size_t>(input)]);
    const draw::Keep keep;
    draw::state().align = draw::Align::centre;
    if (key.size() > 1) {
        scr_loc_set_draw_font("small");
        draw::state().colour = colour::white;
        // Longer names are narrowed to fit 34 pixels: a width of 40 gives 0.85 and is drawn, a
        // width of 50 gives 0.68 and leaves the key blank.
        const double width = std::min(1.0, room / draw::text_width(key));
        if (width > narrowest) return draw::text(x + name.x, y + name.y, key, {.xscale = width});
    }
    draw::sprite(spr_pressfront_b, 0, x, y);
    if (key.size() > 1) return;
    scr_loc_set_draw_font("main");
    draw::state().colour = rgb(73, 52, 96);
    draw::text(x + letter.x, y + letter.y, key);
}

}  // namespace

struct obj_attackpress : Object<obj_attackpress>, KeyHints {
    PerSlot<Lane> lanes;
    int boltx = 0, posttimer = 0, timermax = nobody_fights;
    int by_herself = -1;  // Daroz's slot while she has yet to strike by herself; else -1
    bool fade = false;
    double fadeamt = 0;
    FIELDS(boltx, posttimer, timermax)

    obj_attackpress() { depth = layer::attack_bars; }

    // Needs the heroes' actions to be chosen already, as they are read here once. If nobody
    // fights, `timermax` stays at 3 and the attack ends after a few frames, unless Daroz strikes
    // by herself.
    void create() override {
        const int daroz = slot_of(who::daroz);
        if (global::charauto[who::daroz] == 1 && stands(daroz) && global::hero[daroz].can_act) {
            by_herself = daroz;
            timermax = after_last;
        }
        std::vector<int> order;
        for (const int slot : slots) {
            lanes[slot].fights = global::hero[slot].action == action::fight && stands(slot);
            if (lanes[slot].fights) order.push_back(slot);
        }
        if (order.empty()) return;
        timermax = after_last;
        // Shuffles the fighters, so that the order of the bolts doesn't follow the party slots.
        for (std::size_t i = order.size(); i > 1; i--) std::swap(order[i - 1], order[static_cast<std::size_t>(chance::below(static_cast<double>(i)))]);
        // Two bolts may come at once, never three.
        const int gap = global::flag[flag_three_buttons] == 1 ? 10 : 12;
        int due = first_due;
        bool at_once = false;
        for (const int slot : order) {
            lanes[slot].alive = true;
            lanes[slot].due = due;
            // The kind drawn here sets the distance to the next bolt, not to this one. With a gap
            // of 12 the next comes 0, 12 or 18 frames later: 29, 29, 47 is possible. After a 0,
            // only 1 or 2 can be drawn, which rules out three at once.
            const int kind = static_cast<int>(at_once ? 1 + chance::below(2) : chance::below(3));
            at_once = kind == 0;
            due += kind == 0 ? 0 : kind == 1 ? gap : gap * 3 / 2;
        }
    }

    // Frames until the bolt is on the line; negative once it has passed. Both limits in
    // can_be_met() are exclusive, so a press counts from 14 frames early to 4 frames late.
    int distance_of(const Lane& lane) const { return lane.due - boltx; }
    bool can_be_met(const Lane& lane) const { return lane.alive && distance_of(lane) > -most_late && distance_of(lane) < most_early; }
    std::string hold() const override {  // autoplay confirms in the frame in which a bolt is on the line
        return std::ranges::any_of(lanes, [&](const Lane& lane) { return lane.alive && distance_of(lane) == 0; }) ? "confirm" : "";
    }
    double bolt_place(const Lane& lane) const { return x + line_x + distance_of(lane) * pixels_a_frame; }

    void draw() override {
        // Leaving here also stops the clock, since bolts, presses and timers all advance further
        // down in this method.
        if (any_rule(&obj_battlerules::stands_still)) return;
        const draw::Keep keep;
        const bool enemies = scr_monsterpop() > 0;
        if (std::ranges::any_of(lanes, &Lane::fights)) {
            draw::state().colour = rgb(0, 0, 128);
            for (const int between : {1, 2}) draw::rectangle(x + 77, y + lane_height * between, x + 300, y + lane_height * between + 1);
        }
        for (const int slot : slots) draw_lane(slot);
        for (const int slot : slots) {
            Lane& lane = lanes[slot];
            if (!lane.fights) continue;
            // Such a lane keeps its 0 points, and its hero still strikes with them just below.
            if (lane.alive && distance_of(lane) < -most_late) lane.alive = false;
            if (lane.alive) draw_bolt(slot);
            // A lane that was hit in listen() gets here in the next frame. The exchange lets it
            // through once; later frames skip it.
            if (lane.alive || std::exchange(lane.handed_over, true)) continue;
            if (enemies)
                if (const Ref<obj_heroparent> hero = global::hero[slot].instance) hero->strike(lane.points);
        }
        // Must come before `boltx` is raised, so that a press is judged by the distance that was
        // just drawn.
        if (enemies) listen();
        boltx++;
        for (Lane& lane : lanes) lane.flash = std::max(0, lane.flash - 1);
        const bool done = std::ranges::all_of(lanes, [](const Lane& lane) { return !lane.fights || lane.handed_over; });
        // With no enemy left the wait is shortened: with a `timermax` of 50, `posttimer` jumps to
        // 16 and the end comes within 35 frames. With 3 the condition can't hold, and nothing is
        // skipped.
        if (!enemies && posttimer < timermax - 35) posttimer = timermax - 34;
        if (done || !enemies) posttimer++;
        // Her blow waits for `posttimer`, so it comes after all bolts are done.
        if (by_herself >= 0 && enemies && posttimer > own_blow_delay) strike_by_herself();
        if (posttimer > timermax) end_party_attack();
        // Without enemies the bars darken at once, but the object stays until end_party_attack()
        // has set `fade`.
        if (fade || !enemies) {
            fadeamt += 0.08;
            draw::state().colour = colour::black;
            draw::state().alpha = std::min(1.0, fadeamt);
            draw::rectangle(x - 1, y, x + 640, y + 300);
            if (fade && fadeamt > 1) destroy();
        }
    }

    void draw_lane(int slot) const {
        const Lane& lane = lanes[slot];
        if (!lane.fights) return;
        const int who = character_in(slot);
        const double lane_y = y + lane_height * slot;
        const auto brighter = [&](Colour tint) {
            // Moves each colour channel towards 255 by the share of `flash`. As draw() lowers
            // `flash` in the frame of the press, the first value seen is 4, which turns a channel
            // of 0 into 204.
            const auto part = [&](int shift) { return static_cast<int>(std::lerp(tint >> shift & 255, 255, lane.flash / 5.0)); };
            return rgb(part(0), part(8), part(16));
        };
        const Colour rims[] = {colour::white, colour::blue, colour::purple, colour::green, colour::yellow};
        draw::state().colour = brighter(rims[who]);
        // The box reaches 15 frames, or 120 pixels, to the right of the line, so its edge shows
        // from where a press begins to count.
        draw::rectangle(x + 78, lane_y, x + line_x + most_early * pixels_a_frame, lane_y + 36, true);
        draw::rectangle(x + 79, lane_y + 2, x + line_x + most_early * pixels_a_frame - 1, lane_y + 35, true);
        draw::sprite(spr_pressfront, who - 1, x, lane_y);
        constexpr int own_buttons[] = {button::confirm, button::cancel, button::menu};
        draw_button(x, lane_y, global::flag[flag_three_buttons] == 1 ? own_buttons[slot] : button::confirm);
        draw::sprite(spr_pressspot, who - 1, x + line_x, lane_y);
        draw::state().colour = colour::white;
    }

    void draw_bolt(int slot) const {
        const Lane& lane = lanes[slot];
        const int d = distance_of(lane);
        const double lane_y = y + lane_height * slot;
        // Leaves a trail in every second frame, and none once the bolt has passed the line.
        if (d >= 0 && boltx % 2 == 0) {
            const Ref<obj_afterimage> trail = make<obj_afterimage>(bolt_place(lane), lane_y);
            trail->sprite = spr_attackspot;
            trail->alpha = 0.4;
            trail->depth = depth;
        }
        // After the line the bolt fades over three frames: 0.67, 0.33, 0.
        draw::sprite(spr_attackspot, 0, bolt_place(lane), lane_y, {1, 1, 0, colour::white, d < 0 ? std::max(0.0, 1 + d / 3.0) : 1});
    }

    void listen() {
        if (global::flag[flag_three_buttons] == 1) {
            const bool pressed[] = {button1_p(), button2_p(), button3_p()};
            for (const int slot : slots)
                if (pressed[slot] && lanes[slot].fights) press_for({slot});
        } else if (button1_p()) {
            press_for({0, 1, 2});
        }
    }

    // A press counts for the bolt that is furthest along, and for all others that are as far.
    void press_for(std::initializer_list<int> of) {
        // Starts at the first distance that can't be met, so if no bolt is in reach, none matches
        // below and the press is without effect.
        int best = most_early;
        for (const int slot : of) {
            lanes[slot].flash = flash_for;
            // The smallest distance wins, and a late bolt is negative: with bolts at -2 and 10,
            // the press takes the one at -2 for 110 points and leaves the other alive.
            if (can_be_met(lanes[slot])) best = std::min(best, distance_of(lanes[slot]));
        }
        for (const int slot : of) {
            Lane& lane = lanes[slot];
            if (!can_be_met(lane) || distance_of(lane) != best) continue;
            const int off = std::abs(best);
            lane.points += score(off);
            lane.alive = false;
            const Ref<obj_burstbolt> burst = make<obj_burstbolt>(bolt_place(lane), y + lane_height * slot);
            if (off == 0) {
                burst->colour = colour::yellow;
                burst->mag = 0.2;
            } else if (off > 2) {
                burst->colour = merge_colour(member_colour(character_in(slot)), colour::white, 0.5);
            }
        }
    }

    void strike_by_herself() {
        // Clearing the slot first makes this a single blow. Setting `posttimer` back by 25, from
        // 16 to -9, keeps the attack open long enough for it.
        const int slot = std::exchange(by_herself, -1);
        const bool misses = global::enemy[global::hero[slot].target].on_guard;
        global::hero[slot].instance->strike(misses ? 0 : own_blow_points);
        posttimer -= own_blow_time;
    }

    // Runs again in each frame until the fade is over, because `posttimer` stays above `timermax`.
    // The check of `myfight` therefore keeps a later call from changing a turn that has already
    // moved on.
    void end_party_attack() {
        fade = true;
        for (obj_heroparent& hero : each<obj_heroparent>()) {
            if (hero.state == obj_heroparent::attacking) hero.state = obj_heroparent::standing;
            hero.attacked = hero.itemed = false;
        }
        if (global::myfight != side::bars) return;  // the battle has gone on meanwhile
        if (scr_monsterpop() == 0) return scr_wincombat();
        if (global::mnfight == side::idle) global::mnfight = side::talk;
        global::myfight = side::theirs;
    }
};

// The place is taken from the camera once, at the start; the bars don't follow it afterwards.
void start_bars() { make<obj_attackpress>(camerax() + 2, cameray() + top); }
