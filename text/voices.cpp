/*
 * Holds the constant voices and plays them. say_letter() makes one sound per call, at a pitch
 * drawn anew from the voice's range. The host is told apart by its sound and goes through
 * say_host_word(), with a pitch kept in a global flag.
 */
#include "text/voices.hpp"

#include "core/globals.hpp"
#include "core/one_of.hpp"
#include "core/sounds.hpp"
#include "flags/texts.hpp"
#include "sounds/voices.hpp"

namespace voice {
const Voice plain = snd_text, silent = snd_silence, both = snd_txtboth, daroz = snd_txtdaroz, dazaze = snd_txtdazaze, dazi = snd_txtdazi,
            dizura = snd_txtdizura, duzazi = snd_txtduzazi, king = snd_txtking, queen2 = snd_txtq_2, rovire = snd_txtrovire, rovu = snd_txtrovu2,
            ruvod = snd_txtruvod, vazore = snd_txtvazore, vidozo = snd_txtvidozo, viduru = snd_txtviduru, zideza = snd_txtzideza, far_away = snd_txt65,
            from_below = snd_txt999;
const Voice divo{snd_txtdivo, 2};
const Voice queen{snd_txtq_2, 2, 1, 0.9, 1.05};
// Low equals high, so the pitch stays at 1.2.
const Voice vedirur{snd_txtrovu2, 2, 0.8, 1.2, 1.2};
const Voice host{snd_tv_voice_short, 3};
}  // namespace voice

namespace {
constexpr Sound host_words[] = {snd_tv_voice_short,   snd_tv_voice_short_2, snd_tv_voice_short_3, snd_tv_voice_short_4, snd_tv_voice_short_5,
                                snd_tv_voice_short_6, snd_tv_voice_short_7, snd_tv_voice_short_8, snd_tv_voice_short_9};
}  // namespace

void say_host_word(double pitch) {
    // Which word came last isn't remembered, so all nine are stopped.
    for (const Sound word : host_words) snd_stop(word);
    snd_play(chance::one_of(host_words), 0.7, (0.86 + chance::below(0.35)) * pitch);
}

void say_letter(const Voice& voice) {
    if (voice.sound == voice::host.sound) {
        // The flag is a factor of the pitch, so 0 or less becomes 1 and is stored that way.
        if (global::flag[flag_host_pitch] <= 0) global::flag[flag_host_pitch] = 1;
        return say_host_word(global::flag[flag_host_pitch]);
    }
    // Only voices with a letter count cut off their own last sound.
    if (voice.letters_per_sound > 0) snd_stop(voice.sound);
    snd_play(voice.sound, voice.volume, chance::between(voice.low, voice.high));
}
