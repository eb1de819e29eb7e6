/*
 * Shows a word that rises over a place, stays briefly and fades out, with a count such as 2/5
 * under it if one is given. The functions create the label first and then fill in its fields; from
 * there it ages and destroys itself in draw(). Other code can ask below_labels for a height that
 * keeps clear of the labels.
 */
#include "battle/recruit_label.hpp"

#include "battle/enemy.hpp"
#include "battle/layers.hpp"
#include "core/easing.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "party/recruits.hpp"
#include "sounds/fanfares.hpp"
#include "text/captions.hpp"

struct obj_recruitanim : Object<obj_recruitanim> {
    static constexpr int recruit = 6;                                      // the picture with this word
    static constexpr int rise_time = 10, fade_start = 50, fade_time = 15;  // frames
    int word = recruit;
    int type = 0;  // the recruit that it counts
    int firstnumber = 0, secondnumber = 0;
    int age = 0;
    FIELDS(firstnumber, secondnumber)

    obj_recruitanim() { depth = layer::labels; }
    void draw() override {
        age++;
        // The opacity stays at 1 up to age 50, is about 0.47 at age 58 and reaches 0 at 65; one
        // frame later the label is destroyed.
        const double up = 20 * scr_ease_out(std::min(1.0, age / static_cast<double>(rise_time)), ease::back),
                     opacity = std::min(1.0, 1 - (age - fade_start) / static_cast<double>(fade_time));
        draw::sprite(scr_loc_get_sprite("spr_battlemsg"), word, x, y - up, {1, 1, 0, colour::white, opacity});
        // Labels from show_last_word keep secondnumber at 0 and so show the word alone.
        if (secondnumber > 0) {
            const draw::Keep keep;
            scr_loc_set_draw_font("mainbig");
            draw::state().align = draw::Align::centre;
            draw::state().alpha = opacity;
            draw::state().colour = colour::yellow;
            draw_text_outline(x, y - up + 14, fmt::format("{}/{}", firstnumber, secondnumber), colour::black, 2);
        }
        if (age > fade_start + fade_time) destroy();
    }
};

static Ref<obj_recruitanim> label_over(const obj_monsterparent& enemy) {
    return make<obj_recruitanim>(global::enemy[enemy.myself].x, global::enemy[enemy.myself].y - 40);
}

static void tell_count(Ref<obj_recruitanim> label, int recruit, int needed) {
    snd_play(snd_twinkle);
    label->firstnumber = recruit_progress(recruit);
    label->secondnumber = needed;
}

void show_recruit_count(const obj_monsterparent& enemy) { tell_count(label_over(enemy), global::enemy[enemy.myself].type, enemy.recruitcount); }
void show_recruit_count(double x, double y, int recruit) {
    // Runs before the new label is made, so that only older ones skip ahead, to age 50 + 7 = 57.
    // The maximum keeps a label that has faded further from becoming visible again.
    for (obj_recruitanim& it : each<obj_recruitanim>())
        if (it.type == recruit) it.age = std::max(it.age, it.fade_start + it.fade_time / 2);  // the older count fades out
    const Ref<obj_recruitanim> label = make<obj_recruitanim>(x, y);
    label->type = recruit;
    tell_count(label, recruit, scr_recruit_info(recruit).spares);
}
void show_last_word(const obj_monsterparent& enemy, LastWord word) { label_over(enemy)->word = static_cast<int>(word); }

// Returns `top`, moved down if a label is in the way. With a label at y 200 less than 90 pixels to
// the side, any top between 144 and 224 becomes 224.
double below_labels(double middle, double top) {
    constexpr double reach = 90, highest = 56, lowest = 24;  // pixels from the label's place
    for (const obj_recruitanim& it : each<obj_recruitanim>())
        if (std::abs(it.x - middle) < reach && top > it.y - highest && top < it.y + lowest) top = it.y + lowest;
    return top;
}
