// The ceremony: the host praises the party and gives them the grand prize. Then the knight strikes him down.
#include "core/border.hpp"
#include "core/sounds.hpp"
#include "cutscene/host/darud.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "scenes/snow/fallen_host.hpp"
#include "scenes/snow/knight_stage.hpp"
#include "sounds/couch.hpp"
#include "sounds/moves.hpp"
#include "text/funnytext.hpp"
#include "text/writer.hpp"

namespace {

constexpr double host_x = 2255, host_y = 290;
// The height, y 150, at which the capsule stops and opens before it drops to the ground.
constexpr double ball_comes_to = host_y - 140;

const Talk winners = {"ceremony_winners",
                      {{"darud", 0, "* Folks^1, put your HANDS together!^1 For ROVA!^1 For DAROZ!^1 For DUZAZI!"},
                       {"darud", 0, "* They were KIND!^1 They were BRAVE!^1 They told me the TRUTH^1, and I'm still ON!"},
                       {"darud", 0, "* And they have won the&||||||||\\O0&||||||||||||||||||||||"}}};
const Talk here_she_is = {"ceremony_here_she_is", {{"darud", 0, "* There you go.^1&She hasn't spilled a drop."}}};
const Talk family = {"ceremony_family",
                     {{"darud", 0, "* The whole FAMILY^1, together again!"}, {"darud", 0, "* Say^1, when you take the picture...^1 could I maybe be in i%%"}}};
const Talk darud_cry = {"ceremony_darud", {{"daroz", 'e', "* DARUD!!"}}};
const Talk who = {"ceremony_who", {{"daroz", 'd', "* WHO'S THERE!?"}}};

}  // namespace

// The cast can't be const here, because add_host gives the host a slot in it. The actor must exist
// before c_host_is_struck is called, which looks him up.
void KnightStage::c_ceremony(Cast& cast) const {
    add_host(cast, host_x, host_y);
    scr_funnytext_init(0, 0, -14, scr_loc_get_sprite("spr_funnytext_grand_prize"));
    c_pannable(true);
    c_panspeed(6, 0, 35);
    c_host(stance::laughing, spr_darud_laugh_pose);
    for (const auto& [slot, x, y] : {std::tuple{cast.rova, 1910.0, 195.0}, {cast.daroz, 1850.0, 206.0}, {cast.duzazi, 1800.0, 230.0}}) {
        c_sel(slot);
        c_walkdirect(x, y, 20);
        // One frame more than the walk, so that each of them turns only after arriving. The three
        // walk at the same time, and the wait of 40 covers them all.
        c_delayfacing(21, "r");
    }
    c_wait(40);
    c_mus_initloop("tv_hall_of_fame.ogg");
    c_mus_volume(0.7, 0);
    c_msgside("bottom");
    c_say(winners);
    c_mus_initloop("dazaze_audience.ogg");  // in addition to the song
    c_prize_comes_down();
    c_say(here_she_is);
    c_darud_preset(stance::with_rose);
    c_wait(20);
    c_say_on(family);
    // Waits for the second message, so that the raised arms and the new rate belong to it and not
    // to the first one.
    c_wait_box(family.message(2));
    c_host(stance::at_rest, spr_darud_hooray_armsup);
    c_script([] { the<obj_writer>()->rate = 3; });
    // The text breaks off in the middle of a word, and the blow follows without a pause.
    c_wait_talk();
    c_host_is_struck(cast);
}

void KnightStage::c_prize_comes_down() const {
    // Goes up 6 * 70 = 420 pixels. The later move down has the same numbers and brings the view
    // back to where it was.
    c_panspeed_wait(0, -6, 70);
    c_wait(30);
    c_soundplay_x(snd_popup, 1, 1.2);
    c_var_instance(capsule, &obj_ch3_PTB02_rovire::floats, true);
    c_var_lerp_add_instance(capsule, &Instance::y, -80, 12, ease::quad, ease::in);  // a short rise before the descent
    // The rise takes 12 of these 42 frames, so the capsule hangs still for 30 before it comes
    // down.
    c_wait(42);
    c_var_lerp_to_instance(capsule, &Instance::y, ball_comes_to, 60);
    c_var_lerp_to_instance(capsule, &obj_ch3_PTB02_rovire::shadow_alpha, 0.5, 60);
    c_var_lerp_to_instance(capsule, &obj_ch3_PTB02_rovire::shadow_y, 100, 60);
    c_panspeed(0, 6, 70);
    // Longer than both the descent of 60 frames and the view's 70, so the capsule opens in a
    // resting picture.
    c_wait(100);
    c_soundplay_x(snd_popup, 1, 1.2);
    // The lambda holds its own copy of the reference, so it does not need this stage object when
    // it runs.
    c_script([it = capsule] { it->open(); });
    c_var_lerp_to_instance(capsule, &obj_ch3_PTB02_rovire::shadow_alpha, 0, 10);
    c_wait(30);
    c_var_instance(capsule, &obj_ch3_PTB02_rovire::floats, false);
    c_var_lerp_to_instance(capsule, &Instance::y, obj_ch3_PTB02_rovire::lands_at, 30, ease::quad, ease::in);
    // As long as the fall, so that the sound comes at the moment of landing.
    c_wait(30);
    c_soundplay(snd_land);
    c_wait(30);
}

// The blow is hidden: all is black, with a streak of light.
void KnightStage::c_host_is_struck(const Cast& cast) const {
    // Ends the song and the audience together.
    c_mus_free_all();
    c_script([] { the<obj_border_controller>()->hide_border(); });
    c_var_instance(knight, &Instance::visible, true);
    c_black_out(host_x, host_y - 130, 96);
    // The actor is looked up now, but his position is read only when this step runs. He is
    // destroyed there, so no later step may use his slot.
    c_script([darud = the<obj_actor_darud>()] {
        make<obj_daruddeath_event>(darud->x, darud->y);
        darud->destroy();
    });
    for (const auto& [slot, picture] : {std::pair{cast.daroz, spr_daroz_shock_r}, {cast.duzazi, spr_duzazi_shocked_right}}) {
        c_sel(slot);
        c_pose(picture);
    }
    c_wait(120);
    c_say(darud_cry);
    c_sel(cast.daroz);
    // Walking pictures are needed again for the steps that follow the shocked pose.
    c_autowalk(true);
    c_facing("darozunhappy");
    c_sel(cast.duzazi);
    c_autowalk(true);
    c_facing("duzaziunhappy");
    // Daroz goes furthest, to about 100 pixels from where the host stood, with Rova and Duzazi
    // behind.
    for (const auto& [slot, x, y] : {std::tuple{cast.rova, 2066.0, 234.0}, {cast.duzazi, 2000.0, 246.0}, {cast.daroz, 2150.0, 204.0}}) {
        c_sel(slot);
        c_walkdirect(x, y, 25);
        c_delayfacing(26, "r");
    }
    c_wait(60);
    c_sel(cast.daroz);
    c_soundplay(snd_rush);
    c_shakeobj();
    c_say(who);
}
