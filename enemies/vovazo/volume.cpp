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
constexpr int usual = 10, loud = 15, silent = 0, most = 20;  // bars
constexpr double louder = 1.4;
constexpr draw::Point place{186, 290};
}  // namespace

// The volume's green bars above the panel. They are visible while they change, and a little longer.
struct obj_volume_meter : Object<obj_volume_meter> {
    int shown = usual, goal = usual;
    int timer = 0;  // frames until it disappears
    FIELDS(shown, goal, timer)

    obj_volume_meter() { depth = layer::panel - 2; }

    void draw() override {
        if (timer <= 0) return;
        timer--;
        if (shown < goal && timer % 3 == 0) shown++;
        if (shown > goal) shown--;
        const double x = camerax() + place.x, y = cameray() + place.y;
        draw::sprite(scr_loc_get_sprite("spr_vovazo_volume_text"), 0, x + 8, y - 18);
        for (int bar = 1; bar <= most; bar++) draw::sprite(spr_vovazo_volume, bar > shown, x + 12 * bar, y, {bar > shown ? 1 : 1.6, 1});
    }
};

static void set_meter(int goal, int frames) {
    const Ref<obj_volume_meter> meter = exists<obj_volume_meter>() ? the<obj_volume_meter>() : make<obj_volume_meter>();
    meter->goal = goal;
    meter->timer = frames;
}

void volume::turn_up(double x, double y) {
    make<obj_volumeup>(x, y);
    snd_resume(global::batmusic[1]);
    mus_volume(global::batmusic[1], louder, 1);
    set_meter(loud, 60);
}
void volume::mute() {
    snd_pause(global::batmusic[1]);
    set_meter(silent, 60);
}
void obj_volumeup::step() {
    if (!global::fighting) return destroy();
    if (!scr_isphase(Phase::bullets) || global::turntimer >= 1) return;
    destroy_all<obj_volumeup>();
    mus_volume(global::batmusic[1], 1, 1);
    if (const Ref<obj_volume_meter> meter = the<obj_volume_meter>(); meter && meter->goal > usual) set_meter(usual, 20);  // a muted battle stays muted
}
