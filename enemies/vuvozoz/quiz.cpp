// The quiz: she says one letter or several. A little later the whole box is struck except for the letter's quarter, one letter after the other.
#include "core/directions.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "enemies/vuvozoz/vuvozoz.hpp"
#include "party/party.hpp"
#include "pictures/cast.hpp"
#include "sounds/vuvozoz.hpp"

namespace {

constexpr int all_letters = 4, hardest_with_one = 3;
// Indexed by letter: 0 is at the top, 1 left, 2 right and 3 at the bottom. The letter pictures and
// the voices in say() use the same index, so their orders must change together.
constexpr draw::Point places[all_letters] = {{0, -50}, {-50, 0}, {50, 0}, {0, 50}};  // from the centre of the box, which is rotated by 45 degrees

// Frames. The arrays are indexed by difficulty.
constexpr int strikes_for[] = {20, 15, 15, 20}, next_after[] = {90, 60, 60, 40};
constexpr int thinks_for = 10, winds_up_for = 19;
// 30 frames up to level 3, then 40, 35 and 30 for levels 4, 5 and 6.
int turnspeed(int level) { return level <= hardest_with_one ? 30 : 40 - 5 * (level - 4); }
// Level 4 gives 40 - 20 = 20, level 5 gives 15 and level 6 gives 10, which leaves 20 frames
// between strikes at each of them. A negative level uses the table's first entry.
int strike_length(int level) { return level <= hardest_with_one ? strikes_for[std::max(level, 0)] : std::clamp(turnspeed(level) - 20, 10, 20); }

draw::Point place_of(int letter) {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    return {box->x + places[letter].x, box->y + places[letter].y};
}
Ref<obj_bulletparent> lay_tile(Sprite picture, int frame, draw::Point at) {
    const Ref<obj_bulletparent> tile = make<obj_bulletparent>(at.x, at.y);
    tile->sprite = picture;
    tile->frame = frame;
    tile->frame_speed = 0;
    tile->colour = colour::grey;
    tile->depth = the<obj_growtangle>()->depth - 1;
    return tile;
}

}  // namespace

// A letter in a bubble that flies out of her spout; several fan out, the first one highest.
struct obj_tm_quizletter : Object<obj_tm_quizletter, obj_bulletparent> {
    int letter = 0;
    obj_tm_quizletter() { friction = 1; }
    void alarm0() override { destroy(); }
    void draw() override {
        const draw::Keep keep;
        // The black pass is 2 pixels larger than the white one drawn over it, which leaves a black
        // rim. The triangle's tip points back against the flight, toward the spout.
        for (const auto& [rim, ink] : {std::pair{2.0, colour::black}, {0.0, colour::white}}) {
            draw::state().colour = ink;
            const auto corner = [&, rim = 1.5 * rim](double far, double way) {
                return draw::Point{x + x_towards(far + rim, way), y + y_towards(far + rim, way)};
            };
            const draw::Point tip = corner(36, direction + 180), left = corner(16, direction + 90), right = corner(16, direction - 90);
            draw::circle(x, y, 24 + rim);
            draw::triangle(tip.x, tip.y, left.x, left.y, right.x, right.y);
        }
        draw::sprite(spr_tm_letters, letter, x, y, {2, 2, 0, colour::black});
    }
};

// A strike that covers a letter's quarter of the box.
struct obj_tm_quizzap : Object<obj_tm_quizzap, obj_collidebullet> {
    int letter = 0;
    Ref<obj_tm_quizzler> question;
    obj_tm_quizzap() {
        sprite = spr_tm_zapbox;
        frame_speed = 0.5;
        xscale = yscale = 1.8;
        angle = 45;
        destroyonhit = false;
    }
    void alarm0() override { destroy(); }
    void hits() override {
        // Tested before Parent::hits() runs; a touch with inv at 0 or more is not counted. The
        // total decides whether asks() stops early and is what destroyed() reports.
        if (question && global::inv < 0) question->hits++;
        Parent::hits();
    }
    void draw() override {
        draw_self();
        draw::sprite(spr_tm_letters, letter, x + chance::whole(-2, 2), y + chance::whole(-2, 2), {1, 1, 0, colour::black});
    }
};

// --- A question ---------------------------------------------------------------------------------------------------------------------------

void obj_tm_quizzler::ask() { asking = asks(); }
void obj_tm_quizzler::destroyed() {
    // The result is handed over as the question disappears; quiz::challenge() waits for that and
    // then reads the hits from her.
    if (const Ref<obj_vozova_reroriz_enemy> her = the<obj_vozova_reroriz_enemy>()) her->question_over(hits);
}

// Says all the letters, then strikes for them in the same order. At level 5, with two letters, the
// second is said 15 frames after the first; 1 + 26 frames later she winds up for 19, then come a
// strike of 15, a gap of 20 and another strike of 15.
Sequence obj_tm_quizzler::asks() {
    const int pace = turnspeed(difficulty), strike_time = strike_length(difficulty), count = static_cast<int>(letters.size());
    animator = the<obj_tm_whip_animation>();
    if (!animator) {
        animator = childbullet<obj_tm_whip_animation>(x, y);
        animator->quizmode = true;
        animator->state = obj_tm_whip_animation::away;
        animator->visible = false;
    }
    for (int i = 0; i < count; i++) {
        say(i);
        co_await frames(i + 1 < count ? pace - 20 : 1);
    }
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) co_return;
    next = letters.front();
    animator->aim(box->x + 100, box->y);
    animator->begin();
    // The wind-up takes the last 19 frames of the pause, so the first strike still comes pace +
    // thinks_for frames after this point.
    co_await frames(pace + thinks_for - winds_up_for);
    animator->wind_up();
    co_await frames(winds_up_for);
    for (int i = 0; i < count; i++) {
        animator->lash();
        strike(letters[i], strike_time);
        // No quarter is announced while a strike is out, so will_hurt() reports nothing until the
        // next letter is set.
        next = -1;
        co_await frames(strike_time);
        animator->zapping = false;
        if (hits > 0 && difficulty > hardest_with_one) break;  // in the challenge, a hit ends the question
        if (i + 1 == count) break;
        next = letters[i + 1];
        co_await frames(pace - strike_time);
    }
    animator->pull_back();
    destroy();
}

void obj_tm_quizzler::say(int which) {
    constexpr double spout_x = 30, spout_y = 40, out_of_it = 36;
    static constexpr struct { double first, last; } fans[] = {{180, 180}, {170, 190}, {155, 205}, {140, 220}};
    static constexpr Sound voices[all_letters] = {snd_tm_letter_a, snd_tm_letter_b, snd_tm_letter_c, snd_tm_letter_d};
    const int count = static_cast<int>(letters.size()), later = count - 1 - which;
    const auto& fan = fans[std::min(count, 4) - 1];
    // Three letters fly at 155, 180 and 205 degrees. A single letter takes the fan's first angle,
    // which avoids dividing by 0.
    const double way = count < 2 ? fan.first : lerp(fan.first, fan.last, which / (count - 1.0));
    const Ref<obj_tm_quizletter> bubble = make<obj_tm_quizletter>(x + spout_x + x_towards(out_of_it, way), y + spout_y + y_towards(out_of_it, way));
    bubble->letter = letters[which];
    bubble->direction = way;
    bubble->speed = 10;
    // The last letter stays for 20 frames and each earlier one for 18 more: with three letters,
    // 56, 38 and 20.
    bubble->alarm[0] = 20 * (later + 1) - 2 * later;
    snd_play(voices[bubble->letter]);
}

void obj_tm_quizzler::strike(int free, int strike_time) {
    for (int letter = 0; letter < all_letters; letter++) {
        if (letter == free) continue;
        const Ref<obj_tm_quizzap> zap = childbullet<obj_tm_quizzap>(place_of(letter).x, place_of(letter).y);
        if (!zap) return;
        zap->letter = letter;
        zap->question = *this;
        zap->alarm[0] = strike_time;
    }
}

// For automatic players: the danger grows with the distance from the next letter, so that the soul goes there at once, but stays near the centre.
std::vector<Instance::Box> obj_tm_quizzler::will_hurt(int /*frames*/) const {
    constexpr double danger_range = 300, near_middle = 0.64;
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    std::vector<Box> there;
    if (next < 0 || !box) return there;
    const double px = box->x + near_middle * places[next].x, py = box->y + near_middle * places[next].y;
    // Eight rings of four boxes, with ever larger openings around the goal. A point 40 pixels to
    // the side lies in the rings of 14, 26 and 38, one at 20 pixels just in that of 14, so moving
    // inward looks better.
    for (const double off : {14.0, 26.0, 38.0, 50.0, 62.0, 74.0, 86.0, 98.0}) {
        there.push_back({px - danger_range, py - danger_range, px - off, py + danger_range});
        there.push_back({px + off, py - danger_range, px + danger_range, py + danger_range});
        there.push_back({px - danger_range, py - danger_range, px + danger_range, py - off});
        there.push_back({px - danger_range, py + off, px + danger_range, py + danger_range});
    }
    return there;
}

// --- The turn -------------------------------------------------------------------------------------------------------------------------------

void quiz::lay_out(obj_dbulletcontroller& /*unused*/) {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) return;
    // Turned so that the corners point up, down, left and right, which puts a quarter under each
    // of the places.
    box->angle = box->target_angle = 45;
    lay_tile(spr_tm_grid, 0, {box->x + 1, box->y})->angle = 45;
    for (int letter = 0; letter < all_letters; letter++) lay_tile(spr_tm_letters, letter, place_of(letter));
}

Ref<obj_tm_quizzler> quiz::ask(obj_dbulletcontroller& it, int level, int& last) {
    const Ref<obj_tm_quizzler> question = it.place<obj_tm_quizzler>(it.x - vuvozoz_dx, it.y - vuvozoz_dy);
    question->difficulty = level;
    // Level 5 asks for two letters, level 6 for three, and level 4 or lower for one.
    for (int i = 0; i < std::max(1, level - hardest_with_one); i++) {
        // After the first letter, it draws from 0 to 2 and swaps a repeat for 3: if last is 1, a
        // draw of 1 becomes 3, so 0, 2 and 3 are equally likely. The caller keeps last, so the
        // next question does not begin with the same letter either.
        int letter = chance::whole(0, last < 0 ? all_letters - 1 : all_letters - 2);
        if (letter == last) letter = all_letters - 1;
        question->letters.push_back(last = letter);
    }
    question->ask();
    return question;
}

namespace {

struct Quiz : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        quiz::lay_out(it);
        lengthen_turn(120);
    }
    Sequence play(obj_dbulletcontroller& it) override {
        if (same(it.special, 1)) return quiz::challenge(it);
        return one_by_one(it);
    }
    static Sequence one_by_one(obj_dbulletcontroller& it) {
        const int level = std::clamp(it.difficulty, 0, hardest_with_one);
        for (int last = -1;;) {
            const Ref<obj_tm_quizzler> question = quiz::ask(it, level, last);
            // The next question needs both the last one gone and next_after passed. At level 1 a
            // question takes about 56 frames, so the 60 decide; at level 3 it takes about 61, so
            // the 40 have no effect.
            for (int since = 0; question || since <= next_after[level]; since++) co_await frames(1);
        }
    }
};
struct SingleQuestion : Quiz {
    Sequence play(obj_dbulletcontroller& it) override {
        int last = -1;
        quiz::ask(it, 0, last);
        // An empty sequence is enough, because the question runs its own asks() and destroys
        // itself at the end.
        return {};
    }
};

const PatternOf<Quiz> questions(32);
const PatternOf<SingleQuestion> single_question(35);

}  // namespace
