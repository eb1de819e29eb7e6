// Duzazi catches up with the two and comes along.
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/overworld.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "scenes/couch/wind.hpp"
#include "sounds/couch.hpp"
#include "text/writer.hpp"

namespace {

const Talk wait = {"duzazi_joins_wait", {{"duzazi", 'P', "* Rova!^1 Daroz!^1&Please wait for me!"}}};
const Talk hey = {"duzazi_joins_hey", {{"daroz", '7', "* Hey^1, Duzazi!^1 Princes can RUN?"}}};
const Talk presence = {"duzazi_joins_presence",
                       {{"duzazi", 'd', "* I felt a dark presence^1, so I ran.^1 I never run."},
                        {"duzazi", 'E', "* A Rora Dizuzovi is near^1, a fountain of darkness.^1 We must seal it!"}}};
const Talk night = {"duzazi_joins_night",
                    {{"daroz", '7', "* After you left^1, I went to Rova's."},
                     {"daroz", '9', "* We baked a pie.^1 Almost."},
                     {"daroz", '2', "* We ate it with spoons."},
                     {"daroz", '9', "* Then it was movies^1, all night."},
                     {"daroz", '2', "* No bedtime.^1 No plates.^1 No crust."},
                     {"duzazi", 'H', "* That sounds...^1 wonderful!"}}};
const Talk going = {"duzazi_joins_going",
                    {{"daroz", 'Q', "* Eh.^1 It was just a pie."},
                     {"duzazi", '2', "* You must tell me everything."},
                     {"duzazi", 'Q', "* But perhaps we should get going first?"},
                     {"daroz", '6', "* Huh?^1 Oh^1, yeah.^1 Fountain first^1, pie second."}}};

}  // namespace

struct obj_ch3_PGS01B : Object<obj_ch3_PGS01B, obj_story_scene> {
    bool noskip = false;  // his call is heard to its end
    FIELDS(noskip)

    obj_ch3_PGS01B() {
        ends = plot::duzazi_along;
        settles = 1;
    }

    void prepare() override {
        if (global::plot >= plot::awake) let_the_wind_blow(0.5);
    }
    bool ready() override {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        return player->x >= 1260 && player->y >= 1050 && global::interact == 0;
    }
    void begin() override {
        scr_getchar(who::duzazi);
        scr_makecaterpillar(the<obj_mainchara>()->x + 40, cameray() - 100, who::duzazi, 1)->visible = false;
    }
    void play() override {
        he_calls();
        he_arrives();
        news_of_the_night();
        get_going();
        strike_a_pose();
        c_party_back();
    }
    void over() override {
        global::facing = facing::down;
        snd_resume(global::currentsong[1]);
    }

    void step() override {
        obj_story_scene::step();
        if (noskip)
            for (obj_writer& writer : each<obj_writer>()) writer.skippable = 0;
    }
    void room_end() override { global::flag[flag_menu_shut] = 0; }

    void he_calls() {
        c_pannable(true);
        c_sel(cast.duzazi);
        c_setxy(camerax() - 80, the<obj_mainchara>()->y - 10);
        c_facing("r");
        c_msgside("top");
        c_var_instance(this, &obj_ch3_PGS01B::noskip, true);
        c_say(wait);
        c_var_instance(this, &obj_ch3_PGS01B::noskip, false);
        c_msgside("any");
    }

    void he_arrives() {
        const double left = camerax(), rova_x = the<obj_mainchara>()->x, y = the<obj_mainchara>()->y;
        c_sel(cast.rova);
        c_facing("l");
        c_sel(cast.daroz);
        c_emote("!", 30);
        c_facing("l");
        c_pan(scr_even(rova_x - 480), cameray(), 60);
        c_sel(cast.duzazi);
        c_walkdirect_wait(left, scr_even(y - 10), 60);
        c_sel(cast.daroz);
        c_say(hey);
        c_walkdirect_wait(scr_even(left + 80), 0, 20);
        c_wait(30);

        c_sel(cast.duzazi);
        c_autowalk(false);
        c_sprite(spr_duzazi_breathless);
        c_imageindex(0);
        c_wait(5);
        c_imageindex(1);
        c_say_on(presence);
        c_wait_box(presence.message(2));
        c_autowalk(true);
        c_facing("r");
        c_wait_talk();
    }

    // Daroz acts out what she tells, line by line.
    void news_of_the_night() {
        c_sel(cast.daroz);
        c_walkdirect_wait(camerax() + 60, 0, 5);
        c_autowalk(false);
        c_say_on(night);
        c_sprite(spr_daroz_tell);
        c_wait_box(night.message(2));
        stand("l");
        c_wait_box(night.message(3));
        stand("r");
        c_wait_box(night.message(4));
        c_sprite(spr_daroz_tell);
        c_wait_box(night.message(6));
        stand("l");
        c_sel(cast.duzazi);
        c_autowalk(false);
        c_sprite(spr_duzazi_delighted);
        c_imagespeed(0.2);
        c_addxy(0, 6);
        c_wait_talk();
        c_addxy(0, -6);
        c_autowalk(true);
        c_facing("r");
    }

    static void stand(Facing facing) {  // not in the middle of a step
        c_facing(facing);
        c_imageindex(0);
        c_imagespeed(0);
    }

    void get_going() {
        c_say_on(going);
        c_wait_box(going.message(3));
        c_facing("d");
        c_sel(cast.daroz);
        c_autowalk(true);
        c_facing("l");
        c_wait_talk();
        c_sel(cast.duzazi);
        c_facing("r");
    }

    void strike_a_pose() {
        const double x = the<obj_mainchara>()->x, y = the<obj_mainchara>()->y;
        c_walkdirect(x - 120, y - 10, 30);
        c_sel(cast.daroz);
        c_walkdirect(x - 60, 0, 20);
        c_panobj(cast.rova_actor, 30);
        c_wait(30);

        const std::array<int, 3> everybody{cast.rova, cast.daroz, cast.duzazi};
        c_script([] { snd_pause(global::currentsong[1]); });  // nobody strikes a pose to the sound of wind
        c_soundplay(snd_pose_coming);
        for (const int slot : everybody) {
            c_sel(slot);
            c_spin(2);
        }
        c_wait(16);
        c_soundplay(snd_pose);
        const std::array<Sprite, 3> poses{spr_rova_pose, spr_daroz_pose, spr_duzazi_pose};
        const std::array<draw::Point, 3> offsets{{{-2, -2}, {2, 2}, {-10, 0}}};
        const std::array<Facing, 3> facings{"d", "r", "r"};
        for (std::size_t i = 0; i < 3; i++) {
            c_sel(everybody[i]);
            c_spin(0);
            c_autowalk(false);
            c_sprite(poses[i]);
            c_addxy(offsets[i].x, offsets[i].y);
        }
        c_wait(15);
        for (std::size_t i = 0; i < 3; i++) {
            c_sel(everybody[i]);
            c_addxy(-offsets[i].x, -offsets[i].y);
            c_autowalk(true);
            c_facing(facings[i]);
        }
        c_pannable(false);
    }
};
