// A letter is shown. A little later the box is struck everywhere but at that letter.
#include "battle/bullets/patterns.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "pictures/cast.hpp"
#include "sounds/enemies.hpp"

namespace {

constexpr int letters = 4;
// The index is the letter, which is also its frame in spr_tm_letters, so this order and that of
// the pictures belong together.
constexpr draw::Point places[letters] = {{0, -50}, {-50, 0}, {50, 0}, {0, 50}};   // from the box's middle, which stands on its corner
constexpr int strikes_after = 41;                                                 // frames
// Counted from the question. At difficulty 0 the strike ends after 41 + 20 = 61 frames and the
// next question waits until 90 have passed. At 3 the 40 are over before the strike is, so there
// the end of the quizzler decides.
constexpr int strikes_for[] = {20, 15, 15, 20}, next_after[] = {90, 60, 60, 40};  // frames, by difficulty

// Reads the box at the moment of the call, so there must be one.
draw::Point place_of(int letter) {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    return {box->x + places[letter].x, box->y + places[letter].y};
}
// Lays a still grey picture just in front of the box, and returns it so that the caller can still
// turn it.
Ref<obj_bulletparent> lay(Sprite picture, int frame, draw::Point at) {
    const Ref<obj_bulletparent> tile = make<obj_bulletparent>(at.x, at.y);
    tile->sprite = picture;
    tile->frame = frame;
    tile->frame_speed = 0;
    tile->colour = colour::grey;
    tile->depth = the<obj_growtangle>()->depth - 1;
    return tile;
}

}  // namespace

// Says its letter in a bubble that flies towards the box.
struct obj_tm_quizletter : Object<obj_tm_quizletter, obj_bulletparent> {
    int letter = 0;
    obj_tm_quizletter() {
        // With a friction of 1 the bubble comes to rest after ten frames, and it stays for about
        // ten more before its alarm removes it.
        hspeed = -10;
        friction = 1;
    }
    void create() override { alarm[0] = 20; }
    void alarm0() override { destroy(); }
    void draw() override {
        const draw::Keep keep;
        // The black shape is drawn first and 2 pixels larger, so the white one leaves it showing
        // as an outline. The triangle is the bubble's tail and points right, away from the flight.
        for (const auto& [rim, ink] : {std::pair{2.0, colour::black}, {0.0, colour::white}}) {
            draw::state().colour = ink;
            draw::circle(x, y, 24 + rim);
            draw::triangle(x + 36 + rim, y, x, y - 16 - rim, x, y + 16 + rim);
        }
        draw::state().colour = colour::black;
        draw::sprite(spr_tm_letters, letter, x, y, {2, 2, 0, colour::black});
    }
};

// Covers a letter's quarter.
struct obj_tm_quizzap : Object<obj_tm_quizzap, obj_collidebullet> {
    int letter = 0;
    obj_tm_quizzap() {
        sprite = spr_tm_zapbox;
        frame_speed = 0.5;
        xscale = yscale = 1.8;
        angle = 45;
        // A zap stays for its full time even after it has hit the soul.
        destroyonhit = false;
    }
    void alarm0() override { destroy(); }
    void draw() override {
        draw_self();
        draw::sprite(spr_tm_letters, letter, x + chance::whole(-2, 2), y + chance::whole(-2, 2), {1, 1, 0, colour::black});
    }
};

// The unseen timekeeper of one question. ask() shows the letter, alarm 0 strikes the other three
// places, and alarm 1 ends it together with its zaps. Quiz takes its absence as the sign that a
// new question may come.
struct obj_tm_quizzler : Object<obj_tm_quizzler, obj_bulletparent> {
    int letter = 0, difficulty = 0;
    FIELDS(letter, difficulty)

    void ask(int which) {
        static constexpr double pitches[letters] = {1, 0.8, 1.25, 1.5};
        letter = which;
        make<obj_tm_quizletter>(x, y)->letter = letter;
        snd_play_pitch(snd_remote_click, pitches[letter]);
        alarm[0] = strikes_after;
    }
    void alarm0() override {
        const int lasts = strikes_for[std::clamp(difficulty, 0, 3)];
        for (int other = 0; other < letters; other++) {
            if (other == letter) continue;
            const Ref<obj_tm_quizzap> zap = childbullet<obj_tm_quizzap>(place_of(other).x, place_of(other).y);
            zap->letter = other;
            zap->alarm[0] = lasts;
        }
        // The same span as the zaps have, so no new question can start during a strike.
        alarm[1] = lasts;
    }
    void alarm1() override { destroy(); }
    void draw() override {}
};

namespace {

struct Quiz : Pattern {
    bool again = true;
    int last = -1;  // never twice the same

    void begin(obj_dbulletcontroller& it) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return;
        box->angle = box->target_angle = 45;
        lay(spr_tm_grid, 0, {box->x + 1, box->y})->angle = 45;
        for (int letter = 0; letter < letters; letter++) lay(spr_tm_letters, letter, place_of(letter));
        global::turntimer += 120;
        ask(it);
    }
    void frame(obj_dbulletcontroller& it) override {
        if (again && !exists<obj_tm_quizzler>() && it.btimer > next_after[std::clamp(it.difficulty, 0, 3)]) ask(it);
    }
    void ask(obj_dbulletcontroller& it) {
        it.btimer = 0;
        // After the first question one letter fewer is drawn, and a draw that hits the last letter
        // becomes the highest one. If the last was 1, the draws 0, 1 and 2 give 0, 3 and 2, so the
        // other three stay equally likely. If it was 3, no draw can hit it.
        int letter = chance::whole(0, last < 0 ? letters - 1 : letters - 2);
        if (letter == last) letter = letters - 1;
        last = letter;
        const Ref<obj_tm_quizzler> question = it.place<obj_tm_quizzler>(it.x - 22, it.y - 6);
        question->difficulty = it.difficulty;
        question->ask(letter);
    }
};
// begin() still asks once; only the repeats in frame() are switched off.
struct SingleQuestion : Quiz {
    SingleQuestion() { again = false; }
};

const PatternOf<Quiz> quiz(32);
const PatternOf<SingleQuestion> single_question(35);

}  // namespace
