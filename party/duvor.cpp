#include "party/duvor.hpp"

#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "engine/fact.hpp"
#include "flags/party.hpp"
#include "flags/plot.hpp"
#include "flags/temporary.hpp"
#include "party/items.hpp"
#include "sounds/couch.hpp"
#include "sounds/fanfares.hpp"

namespace global {
Sound duvor_voice;  // the instance that is playing. Its sounds are also used elsewhere, at their usual pitch
GLOBALS(duvor_voice)
}  // namespace global

namespace {

constexpr double chirps_after = 27000, speaks_after = 54000;  // 15 and 30 minutes

constexpr int making_a_sound = 1000, sound_frames = 25;  // value of the timer from which it counts during a sound; frames of the sound
constexpr struct Habit {
    int pause;
    double chance;  // percent per frame
} usual{150, 2}, excited{6, 50};

constexpr Sound chirp = snd_twinkle, word = snd_laugh;

// The Duvor's mood in a room, set by the room's rules: `has duvor=excited`, quiet or asleep.
const Fact<std::string> its_mood{"duvor", "", {"excited", "quiet", "asleep"}};
bool feels(std::string_view mood) { return its_mood.here() == mood; }

bool awake(bool excited_here) {
    if (scr_itemcheck(item::duvor) == 0) return false;
    if (excited_here) return true;
    return !feels("asleep") && global::darkzone && global::interact == 0 && scr_havechar(who::daroz);
}

void grow(Number& stage) {
    if (stage >= 2) return;
    Number& frames = global::tempflag[temp::duvor_carried_for];
    frames += 1;
    if (stage == 1) frames = std::max<double>(frames, chirps_after);
    if (stage == 0 && frames >= chirps_after) stage = 1;
    if (stage == 1 && frames >= speaks_after) stage = 2;
}

void begin_sound(double stage) {
    const bool quiet = global::plot >= plot::alone_with_host && feels("quiet");
    global::duvor_voice = snd_play_x(stage < 2 ? chirp : word, quiet ? 0.3 : 0.5, (stage < 2 ? 0.3 : 0.2) + chance::below(0.3));
}

}  // namespace

void update_duvor() {
    const bool excited_here = feels("excited");
    if (!awake(excited_here)) return;
    Number& stage = global::flag[flag_duvor_stage];
    grow(stage);
    if (stage == 0) return;

    Number& timer = global::tempflag[temp::duvor_silent_for];
    timer += 1;
    const Habit& habit = excited_here ? excited : usual;
    if (timer >= habit.pause && timer < making_a_sound && chance::below(100) < habit.chance) {
        timer = making_a_sound;
        begin_sound(stage);
    }
    if (timer < making_a_sound) return;
    snd_pitch(global::duvor_voice, stage < 2 ? 0.8 + chance::below(1) : 0.2 + chance::below(1.1));
    if (timer < making_a_sound + sound_frames) return;
    snd_stop(global::duvor_voice);
    timer = -chance::below(30);
}
