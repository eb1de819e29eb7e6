/*
 * Puts an area on air while Rova stands in its band. create() builds the crowds; step() then
 * compares sees_rova() with glitz_active, so that begin() and end() run only when this changes,
 * and make_a_fuss() runs in the frames between them. The crowds move by themselves once they have
 * been told to show or hide.
 */
#include "show/crowd/camera.hpp"

#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "gfx/markers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/shapes.hpp"
#include "pictures/stage.hpp"
#include "sounds/crowd.hpp"

namespace {

constexpr double cell = 20;
constexpr double front_row = 18, out_of_sight = 200;  // from the room's lower edge, up and down

}  // namespace

obj_dw_teevie_cameras::obj_dw_teevie_cameras() {
    mask = shape_area;
    visible = false;
}

void obj_dw_teevie_cameras::create() {
    applause = snd_init("dazaze_audience.ogg");
    // The crowds are at least 60 pixels wide, even if the area in which Rova is seen is narrower.
    const double width = std::max(xscale, 3.0);
    if (!has_wall) {
        crowd = make<obj_dw_teevie_cameras_crowd>(x, y);
        crowd->depth = layer::behind_walls;
        crowd->xscale = width;
        crowd->framed = framed;
        crowd->init_crowd();
    }
    cheer = make<obj_dw_teevie_cameras_cheer>(x, y);
    cheer->depth = layer::spotlight + 10;
    cheer->xscale = width;
    cheer->framed = framed;
    if (framed) cheer->init_crowd(y + 280, y + 500);
    else cheer->init_crowd(world::room_height() - front_row, world::room_height() + out_of_sight);
}

bool obj_dw_teevie_cameras::sees_rova() const {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    return !disable && rova && rova->x >= x && rova->x <= x + xscale * cell && rova->y >= y + band_top && rova->y <= y + band_bottom;
}

void obj_dw_teevie_cameras::step() {
    // `disable` stays set here, so sees_rova() is false from then on.
    if (audience_stays_away()) disable = true;
    if (cheer_flag > 0 && same(scr_flag_get(cheer_flag), 0)) return;
    if (const bool watched = sees_rova(); watched != glitz_active) watched ? begin() : end();
    if (glitz_active) make_a_fuss();
}
void obj_dw_teevie_cameras::room_end() { snd_free(applause); }

void obj_dw_teevie_cameras::begin() {
    glitz_active = true;
    if (crowd) crowd->show_crowd();
    cheer->show_crowd();
    // end() fades the loop but doesn't stop it, so it may still be running and then just needs its
    // volume back.
    if (!snd_is_playing(playing)) playing = mus_loop(applause);
    mus_volume(playing, 1, 8);
    // A head start: with the first intervals of 60 and 30, a whoop comes after 31 frames and a
    // picture after 6.
    whoop_timer = 30;
    flash_timer = 25;
}
void obj_dw_teevie_cameras::end() {
    glitz_active = false;
    if (crowd) crowd->hide_crowd();
    cheer->hide_crowd();
    mus_volume(playing, 0, 8);
}

void obj_dw_teevie_cameras::make_a_fuss() {
    if (++whoop_timer > whoop_interval) {
        snd_play(chance::one_of({snd_crowd_cheer, snd_crowd_cheer_single}), 0.7, chance::between(0.75, 1.5));
        whoop_timer = 0;
        whoop_interval = chance::whole(30, 170);
    }
    if (++flash_timer > flash_interval) take_picture();
}

void obj_dw_teevie_cameras::take_picture() {
    flash_timer = 0;
    flash_interval = chance::whole(10, 13);
    const Ref<obj_marker> flash =
        scr_marker(x + chance::whole(0, std::max(0, static_cast<int>(xscale * cell) - 80)), y - 40 + chance::whole(0, 40), spr_camera_flash);
    flash->xscale = chance::between(1.75, 2.5);
    flash->yscale = chance::between(1.5, 2);
    flash->depth = layer::behind_walls - 1;
    scr_lerpvar(flash, &Instance::frame, 0, 3, 6);
    scr_script_delayed(flash, 6, [flash] { scr_lerpvar(flash, &Instance::alpha, 1, 0, 8); });
    // The flash opens for 6 frames and fades for 8, so it is invisible well before it is
    // destroyed.
    scr_doom(flash, flash_interval + 16);
}

bool on_air() {
    for (const obj_dw_teevie_cameras& camera : each<obj_dw_teevie_cameras>())
        if (camera.glitz_active) return true;
    // A camera leaves `active` alone when it shows its crowd, so this loop is for the pits.
    for (const obj_dw_teevie_cameras_cheer& pit : each<obj_dw_teevie_cameras_cheer>())
        if (pit.active) return true;
    return false;
}
