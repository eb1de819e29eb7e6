/*
 * Raises, mutes and restores the battle's music and shows the level as bars. The volume counts as
 * raised while an obj_volumeup exists; its step() waits until the bullets phase has run out of
 * time, then destroys every copy and brings the music back to 1. turn_up() sets the song's volume
 * but does not resume a paused song, so a caller must do that itself. The meter just follows its
 * goal and has no effect on the sound.
 */
#include "enemies/vovazo/volume.hpp"

#include "battle/layers.hpp"
#include "battle/state.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "pictures/vovazo.hpp"

namespace {
constexpr int usual_volume = 10, loud_volume = 15, no_volume = 0, full_volume = 20;
constexpr double loud_song = 1.4;
constexpr draw::Point place{186, 290};
}  // namespace

// The volume's green bars above the panel. They are visible while they change, and a little longer.
struct obj_volume_meter : Object<obj_volume_meter> {
    int shown = usual_volume, goal = usual_volume;
    int timer = 0;  // frames until it disappears
    FIELDS(shown, goal, timer)

    obj_volume_meter() { depth = layer::panel - 2; }

    void draw() override {
        if (!global::fighting) return destroy();  // the next battle begins with the usual volume
        if (timer <= 0) return;
        timer--;
        // Rises by one bar every third frame but falls by one every frame: 10 to 15 takes 15 of
        // the 60 frames, 10 to 0 takes ten.
        if (shown < goal && timer % 3 == 0) shown++;
        if (shown > goal) shown--;
        const double x = camerax() + place.x, y = cameray() + place.y;
        draw::sprite(scr_loc_get_sprite("spr_vovazo_volume_text"), 0, x + 8, y - 18);
        for (int bar = 1; bar <= full_volume; bar++) draw::sprite(spr_vovazo_volume, bar > shown, x + 12 * bar, y, {bar > shown ? 1 : 1.6, 1});
    }
};

static void set_meter(int goal, int frames) {
    const Ref<obj_volume_meter> meter = exists<obj_volume_meter>() ? the<obj_volume_meter>() : make<obj_volume_meter>();
    meter->goal = goal;
    meter->timer = frames;
}

void volume::turn_up(double x, double y) {
    make<obj_volumeup>(x, y);
    mus_volume(global::batmusic[1], loud_song, 1);
    set_meter(loud_volume, 60);
}
void volume::mute() {
    snd_pause(global::batmusic[1]);
    set_meter(no_volume, 60);
}
void obj_volumeup::step() {
    if (!global::fighting) return destroy();
    if (!scr_isphase(Phase::bullets) || global::turntimer >= 1) return;
    destroy_all<obj_volumeup>();
    mus_volume(global::batmusic[1], 1, 1);
    if (const Ref<obj_volume_meter> meter = the<obj_volume_meter>(); meter && meter->goal > usual_volume)
        set_meter(usual_volume, 20);  // a muted battle stays muted
}
