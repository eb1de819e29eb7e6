// The encore's beginning. It takes over the stage if the host has just shut the party in, otherwise it sets up the stage.
#include "core/border.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "pictures/borders.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "scenes/cover.hpp"
#include "scenes/show/encore/encore.hpp"
#include "show/stage/capsule.hpp"
#include "show/stage/podium.hpp"
#include "show/stage/screen.hpp"
#include "sounds/impacts.hpp"

struct obj_dw_gameshow_stage_fire;

namespace {
constexpr double host_x = 493, host_y = 274;
constexpr draw::Point rova_at{84, 177}, daroz_at{165, 167}, duzazi_at{250, 166};  // in their capsules
}  // namespace

obj_ch3_GSD01::obj_ch3_GSD01() { begins = plot::locked_up, ends = plot::encore_off; }

// Due at exactly this point of the plot, not at later ones.
bool obj_ch3_GSD01::due() const { return global::plot == plot::locked_up; }

// Two ways in, chosen by before. If it is set, the scene borrows the existing stage and returns
// early, without podiums, a new background or a black cover. Otherwise it builds all three.
void obj_ch3_GSD01::prepare() {
    funometer = make<obj_dw_tv_funometer>(camerax() + camerawidth() + 80, 17);
    funometer->cracked = true;
    funometer->depth = layer::standing_at(2100);
    // blackall stays empty on this path; only set_the_stage() uses it, and play() doesn't call
    // that when before is set.
    if (before) return void(bg_vfx = before->stage);
    scr_setparty(true, true);
    place_podiums();
    bg_vfx = make<obj_ch3_GSC07_bg>(0, 0);
    blackall = cover(colour::black, layer::behind_all_boxes);
}

void obj_ch3_GSD01::begin() { global::facing = facing::down; }

// Either branch sets host and bg_vfx is ready from prepare(), which the common part afterwards
// relies on.
void obj_ch3_GSD01::play() {
    before ? take_over() : set_the_stage();
    introduce();
    next_round();
}

// --- Taking over the stage --------------------------------------------------------------------------------------------------------------

void obj_ch3_GSD01::take_over() {
    // Each row pairs an actor of the earlier scene with its successor in this cast and the fixed
    // place in the capsule.
    const std::tuple<Ref<obj_actor>, Ref<obj_actor>, draw::Point> all[] = {
        {before->rova, cast.rova_actor, rova_at}, {before->daroz, cast.daroz_actor, daroz_at}, {before->duzazi, cast.duzazi_actor, duzazi_at}};
    for (const auto& [old, now, place] : all) {
        now->put(place.x, place.y);  // not the old actor's place: a blow can be shaking it
        now->auto_walk = now->auto_facing = 0;
        // Picture, frame and speed are carried over so that the exchange of actors doesn't show as
        // a jump in the animation.
        now->sprite = old->sprite;
        now->frame = old->frame;
        now->frame_speed = old->frame_speed;
        // Capsules still aimed at the old actor are turned to the new one. This has to come before
        // old->destroy(), or they would be left with a target that is gone.
        for (obj_ch3_GSC07_gacha& ball : each<obj_ch3_GSC07_gacha>())
            if (ball.actor_target == Ref<>(old)) ball.actor_target = now;
        old->destroy();
    }
    // The host's actor is already on the stage, so he is entered in the cast's next slot instead
    // of being made a second time.
    host = cast.next_slot();
    scr_actor_setup_nofacing(host, the<obj_actor_darud>(), "darud");
    daroz_punch = true;
}

// --- Setting up the stage -----------------------------------------------------------------------------------------------------------------

// First takes a picture of the stage without figures, from which the red podiums are cut out.
void obj_ch3_GSD01::set_the_stage() {
    host = add_host(cast, camerax() + host_x, cameray() + host_y);
    // Queues the change for the party and the host alike, and leaves the host selected.
    const auto show_all = [this](bool shown) {
        for (const int who : {cast.rova, cast.daroz, cast.duzazi, host}) {
            c_sel(who);
            c_visible(shown);
        }
    };
    const auto stand = [](int who, draw::Point place) {
        c_sel(who);
        c_facing("d");
        c_autowalk(false);
        c_setxy(place.x, place.y);
    };
    // The order matters: the figures are hidden and the cover lifted, then 5 frames pass before
    // the picture is taken and 5 more before anyone is shown again. Showing them sooner could put
    // them in the picture.
    show_all(false);
    c_var_instance(blackall, &Instance::visible, false);
    c_wait(5);
    c_var_instance(bg_vfx, &obj_ch3_GSC07_bg::con, obj_ch3_GSC07_bg::takes_picture);
    c_wait(5);
    c_var_instance(bg_vfx, &obj_ch3_GSC07_bg::show_overlay, false);
    show_all(true);
    stand(cast.rova, rova_at);
    stand(cast.daroz, daroz_at);
    stand(cast.duzazi, duzazi_at);
    // This and the speed below go to Duzazi, whom the last stand() left selected.
    c_sprite(spr_duzazi_trapped);
    c_imagespeed(0.1);
    c_host(stance::leaning, spr_darud_pose_podium);
    // All of this happens in one go when the queue gets here, after the actors have been moved to
    // their places, so that capsules, fire, border and red stage appear together.
    c_script([this] {
        make<obj_dw_gameshow_stage_fire>(0, 0);
        the<obj_border_controller>()->set_border(border_encore);
        capsule_for(cast.rova_actor, obj_ch3_GSC07_gacha::rova, layer::standing_at(290))->catch_character();
        capsule_for(cast.daroz_actor, obj_ch3_GSC07_gacha::daroz, layer::standing_at(300))->catch_character();
        capsule_for(cast.duzazi_actor, obj_ch3_GSC07_gacha::duzazi, layer::standing_at(290))->catch_character();
        bg_vfx->turn_red();
        bg_vfx->palette_index = 1;
        bg_vfx->color_changing = true;
        // take_over() sets the same flag directly, so both ways in reach introduce() with it
        // raised.
        daroz_punch = true;
    });
}

// --- The host's world on the video wall ---------------------------------------------------------------------------------------------------

void obj_ch3_GSD01::introduce() {
    // The lava screen is made and its transition started before the plain screen is destroyed, so
    // the wall has a screen throughout. The podiums are only made invisible and still exist.
    c_script([this] {
        for (obj_quiz_podium& podium : each<obj_quiz_podium>()) podium.visible = false;  // the red ones replace them
        lava_screen = make<obj_dw_gameshow_screen_lava>(0, 0);
        lava_screen->star_transition();
        destroy_all<obj_dw_gameshow_screen>();
    });
    c_host(stance::pointing_up);
    c_wait(60);
    tell(greeting, nullptr);
    c_script([this] { lava_screen->flash_background(); });
    c_soundplay(snd_flash);
    c_wait(90);
    c_var_instance(this, &obj_ch3_GSD01::daroz_punch_sound, false);
    c_mus_initloop("board_4.ogg");
    move(lava::runs);
    c_wait(30);
    tell(wants_to_be_fun, nullptr);
}
