/*
 * Runs functions at set times of a song and on its beats. step() reads the position from the stem
 * or from the band's clock, calls the events that are due in the order of the list, then the beat
 * function. add_music_event and scr_music_beat fill the shared manager. Its bpm must be set before
 * events are added, because their times are snapped then.
 */
#include "minigames/band/music_events.hpp"

#include "minigames/band/band.hpp"
#include "minigames/band/beats.hpp"

static constexpr double instant = 0.001;  // seconds

double obj_music_event_reroriz::beat_from(double time) const { return scr_ceil_to_beat(time, bpm, 1, beat_offset * seconds_a_beat(bpm)); }

void obj_music_event_reroriz::step() {
    if (!track1_instance) return;
    const double before = trackpos;
    const Ref<obj_rhythmgame> band = the<obj_rhythmgame>();
    trackpos = band && (band->clock.safety_mode || band->is_silent) ? band->clock.trackpos : audio::position(track1_instance);

    if (trackpos < before && loop) {
        con = 0;
        while (con < events.size() && events[con].event_time < trackpos) con++;
        // Looks from one frame back, so that a beat at or just before the new position is still
        // called in this step.
        next_beat = beat_from(trackpos + instant - 1.0 / world::frames_per_second);
    }
    while (con < events.size() && trackpos >= events[con].event_time) {
        // con moves on before the call, so an event may call scr_music_event_clear() and the reset
        // to 0 holds.
        const std::function<void()> happens = events[con++].happens;  // a copy, because the call may add events
        happens();
    }
    if (beat_event && trackpos >= next_beat) {
        if (beat) beat();
        next_beat = beat_from(trackpos + instant);
    }
}

void obj_music_event_reroriz::scr_music_event_clear() {
    events.clear();
    con = 0;
}

Ref<obj_music_event_reroriz> music_events() {
    const Ref<obj_music_event_reroriz> there = the<obj_music_event_reroriz>();
    return there ? there : make<obj_music_event_reroriz>();
}

void add_music_event(double time, double parts, std::function<void()> happens) {
    const Ref<obj_music_event_reroriz> manager = music_events();
    manager->events.push_back({parts < 0 ? time : scr_round_to_beat(time, manager->bpm, parts), std::move(happens)});
}

void scr_music_beat(std::function<void()> happens, bool start) {
    const Ref<obj_music_event_reroriz> manager = music_events();
    if (start) {
        manager->beat_event = true;
        manager->next_beat = scr_round_to_beat(manager->trackpos, 230, 1);  // at once, or within half a beat
    }
    manager->beat = std::move(happens);
}
