/*
 * Puts a word's picture into a slot for the text, finds the sound that belongs to a picture, and
 * animates the word. The word lives as long as there is a writer, plays its sound in its first
 * step and drops into the line from above.
 */
#include "text/funnytext.hpp"

#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "sounds/words.hpp"
#include "text/slots.hpp"

struct obj_writer;

namespace {

constexpr double jump_time = 6, jump_height = 12;  // frames, pixels
constexpr double frames_a_second = 8;

const struct {
    Sound sound;
    std::vector<std::string_view> words;  // behind "spr_funnytext_"
} sounds[] = {
    {snd_funny_board, {"board", "challenge", "physical_challenge", "physical_challenges"}},
    {snd_funny_star, {"star", "stars"}},
    {snd_funny_quiz, {"green_room", "quizzes"}},
    {snd_funny_special, {"fun_o_meter", "special"}},
    {snd_funny_love, {"love", "lovely", "lovers"}},
    {snd_funny_bonus, {"bonus_round", "word", "hall_of_fame", "amazing_01"}},
    {snd_funny_prize, {"grand_prize", "prizes", "coffee", "alligator", "tan", "rock_concert", "city_feet", "relax"}},
    {snd_funny_loop, {"fun_loop"}},
    {snd_funny_flames, {"flames"}},
    {snd_funny_engine, {"zidoduduru"}},
    {snd_funny_fountain, {"dark_fountain"}},
    {snd_funny_brother, {"brother"}},
    {snd_funny_names, {"names"}},
    {snd_funny_rovire, {"rovire"}},
    {snd_funny_tears, {"tears"}},
    {snd_funny_win, {"win", "win_big"}},
};

}  // namespace

// The slot has to be a valid index of all three arrays. A later call for the same slot replaces
// the word.
void scr_funnytext_init(int slot, double dx, double dy, Sprite word) {
    const auto i = static_cast<std::size_t>(slot);
    global::writerimg[i] = word;
    global::writerobjx[i] = dx;
    global::writerobjy[i] = dy;
}

Sound scr_funnytext_get_sound(Sprite sprite) {
    // Words are compared by the picture that scr_loc_get_sprite() gives for them, so the sound is
    // found for a translated picture too.
    for (const auto& row : sounds)
        for (const std::string_view word : row.words)
            if (scr_loc_get_sprite(fmt::format("spr_funnytext_{}", word)) == sprite) return row.sound;
    return {};
}

void obj_funnytext::step() {
    if (!exists<obj_writer>()) return destroy();  // ends with its text
    frame_speed = frames_a_second / world::frames_per_second;
    // The timer is counted before the sound is tested, so it also runs for silent words, whose
    // drop depends on it.
    if (const Sound sound = scr_funnytext_get_sound(sprite); timer++ == 0 && sound) snd_play(sound);
}

// The word drops into the line.
void obj_funnytext::draw() {
    // At timer 3 the word is 12 * (1 - 3 / 6) = 6 pixels above the line; from 6 on it rests there.
    const double height = jump_height * (1 - clamp01(timer / jump_time));
    draw::sprite(sprite, frame, x, y - height);
}
