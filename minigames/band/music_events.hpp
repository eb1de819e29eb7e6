// Events at given times of a song, and on each of its beats.
//
//     scr_music_event_add(16.7, lane, &obj_rhythmgame_chart::mash_hit, 1);      16.7 seconds into the song, on the nearest quarter beat
//     scr_music_beat([this] { left_beat = 1; });
//
// Events happen in the order in which they were added: add them in the order of their times.
#pragma once

#include "engine/engine.hpp"

inline constexpr double unsnapped = -1;

struct obj_music_event_reroriz : Object<obj_music_event_reroriz> {
    struct Event {
        double event_time;
        std::function<void()> happens;
    };
    std::vector<Event> events;
    std::size_t con = 0;  // the next event

    Sound track1_instance;  // the stem that it follows; none: it pauses
    double trackpos = 0;    // seconds
    double bpm = 230;
    double beat_offset = 0;  // beats by which the grid is shifted
    bool loop = true;        // a jump back restarts the events
    bool beat_event = false;
    double next_beat = 0;
    std::function<void()> beat;
    FIELDS(trackpos, bpm, beat_offset, loop, beat_event, next_beat)

    obj_music_event_reroriz() { visible = false; }
    void step() override;
    void scr_music_event_clear();

private:
    double beat_from(double time) const;
};

Ref<obj_music_event_reroriz> music_events();  // the only instance; created by the first call

void add_music_event(double time, double parts, std::function<void()> happens);  // parts of a beat, or unsnapped
template <class T, class Value>
void scr_music_event_add(double time, std::type_identity_t<Ref<T>> target, Value T::*field, std::type_identity_t<Value> value, double parts = 4) {
    add_music_event(time, parts, [target, field, value] { (*target).*field = value; });
}
void scr_music_beat(std::function<void()> happens, bool start = true);  // replaces the previous function
