#include "text/slots.hpp"

#include "core/language.hpp"
#include "core/sounds.hpp"
#include "pictures/lettering.hpp"
#include "sounds.hpp"

namespace global {
std::array<Sound, 10> writersnd = [] {
    std::array<Sound, 10> all;
    all.fill(snd_text);
    return all;
}();
std::array<Sprite, 10> writerimg{};
std::array<double, 10> writerobjx{}, writerobjy{}, writerobjsettinga{}, writerobjsettingb{};
GLOBALS(writersnd, writerimg, writerobjx, writerobjy, writerobjsettinga, writerobjsettingb)
}  // namespace global

namespace {

struct Row {
    Sound sound;
    std::initializer_list<const char*> words;
};
const Row word_sounds[] = {
    {snd_funny_board, {"spr_funnytext_board", "spr_funnytext_challenge"}},
    {snd_funny_star, {"spr_funnytext_star", "spr_funnytext_stars"}},
    {snd_funny_quiz, {"spr_funnytext_green_room", "spr_funnytext_quizzes"}},
    {snd_funny_special, {"spr_funnytext_fun_o_meter", "spr_funnytext_special"}},
    {snd_funny_love, {"spr_funnytext_love", "spr_funnytext_lovely", "spr_funnytext_lovers"}},
    {snd_funny_bonus, {"spr_funnytext_bonus_round", "spr_funnytext_word", "spr_funnytext_hall_of_fame", "spr_funnytext_amazing_01"}},
    {snd_funny_prize, {"spr_funnytext_grand_prize", "spr_funnytext_prizes"}},
    {snd_funny_loop, {"spr_funnytext_fun_loop"}},
    {snd_funny_flames, {"spr_funnytext_flames"}},
    {snd_funny_engine, {"spr_funnytext_zidoduduru"}},
    {snd_funny_fountain, {"spr_funnytext_dark_fountain"}},
    {snd_funny_brother, {"spr_funnytext_brother"}},
    {snd_funny_names, {"spr_funnytext_names"}},
    {snd_funny_rovire, {"spr_funnytext_rovire"}},
    {snd_funny_tears, {"spr_funnytext_tears"}},
    {snd_funny_win, {"spr_funnytext_win_big"}},
};

}  // namespace

Sound scr_funnytext_get_sound(Sprite sprite) {
    for (const Row& row : word_sounds)
        for (const char* word : row.words)
            if (scr_loc_get_sprite(word) == sprite) return row.sound;
    return {};
}

void scr_funnytext_init(int slot, double dx, double dy, Sprite sprite, double settinga, double settingb) {
    const auto i = static_cast<std::size_t>(slot);
    global::writerobjx[i] = dx;
    global::writerobjy[i] = dy;
    global::writerimg[i] = sprite;
    global::writerobjsettinga[i] = settinga;
    global::writerobjsettingb[i] = settingb;
}

// It jumps in, then sways.
void obj_funnytext::step() {
    if (timer++ == 0)
        if (const Sound sound = scr_funnytext_get_sound(sprite)) snd_play(sound);
    frame_speed = 0.2;
}
void obj_funnytext::draw() {
    const double jump = timer < 8 ? 1.3 - 0.3 * timer / 8 : 1;
    draw::sprite(sprite, frame, x, y + std::sin(timer / 6.0) * 2, {jump, jump});
}

static void set_minifaces(std::initializer_list<const char*> names) {
    std::size_t slot = 1;
    for (const char* name : names) global::writerimg[slot++] = Sprite(name);
}
void scr_miniface_init_sweet() { set_minifaces({"spr_miniface_sweet_1", "spr_miniface_sweet_2", "spr_miniface_sweet_3"}); }
void scr_miniface_init_clover() { set_minifaces({"spr_miniface_clover_1", "spr_miniface_clover_2", "spr_miniface_clover_3"}); }
