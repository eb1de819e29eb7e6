// After his fight the host is small, in the snow and in the dark. Duzazi steps into a lamp of his own and is right; Daroz takes the lamp and
// tells a story. In the end somebody has to want a television.
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/verbs.hpp"
#include "flags/overworld.hpp"
#include "flags/plot.hpp"
#include "overworld/camera.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "pictures/snow.hpp"
#include "scenes/cover.hpp"
#include "scenes/restart_point.hpp"
#include "show/stage/funometer.hpp"
#include "show/stage/light_cones.hpp"
#include "sounds/couch.hpp"
#include "sounds/stage.hpp"
#include "text/funnytext.hpp"
#include "text/writer.hpp"

namespace {

constexpr double view_x = 1040, host_x = 1520, host_y = 290, lamp_x = 1250, floor_y = 295;
constexpr double in_the_dark = 600010, over_the_cover = behind_the_scene - 10, under_the_cover = behind_the_scene + 10;
constexpr double small = 0.5, smaller = 0.35, himself = 2;  // the host's size

const Talk no = {"lamps_no", {{"darud", 0, "* No!^1 No^1, no^1, no^1, no!"}, {"darud", 0, "* .^3.^3.no."}}};
const Talk to_be_on = {"lamps_to_be_on",
                       {{"darud", 0, "* I only wanted to be on."}, {"darud", 0, "* With somebody there^1. Looking."}, {"darud", 0, "* One last time."}}};
const Talk silence = {"lamps_silence", {{"darud", 0, "* ..."}}};
const Talk junk = {"lamps_junk",
                   {{"darud", 0, "* It's been reruns for a while now."},
                    {"darud", 0, "* The same three tapes."},
                    {"darud", 0, "* Nobody wants to watch anything I have."},
                    {"darud", 0, "* There's a box in the garage^1. It says \"junk\"^1.&It's my size."},
                    {"darud", 0, "* I don't want to be thrown away."}}};
const Talk comfort = {"lamps_comfort",
                      {{"duzazi", 8, "* I know what that's like^1, Darud."},
                       {"duzazi", 'Q', "* To want to be needed."},
                       {"duzazi", 5, "* B-but you haven't failed^1, only because fewer people watch!"},
                       {"duzazi", 'Q', "* You lit up a whole room^1, for years."},
                       {"duzazi", 0, "* Rova's family sat there^1.&Rova's friends."},
                       {"duzazi", 2, "* They laughed!^1&That was you!"},
                       {"duzazi", 0, "* So if it ends one day..."},
                       {"duzazi", 'Q', "* There's nothing to be ashamed of."},
                       {"duzazi", 'e', "* Every Gloomling grows old^1, and is put away."},
                       {"duzazi", 'a', "* And that's all right.^1&We aren't real."},
                       {"duzazi", 'e', "* Nobody out there should be sad about us."},
                       {"duzazi", 'b', "* That would be much worse^1, wouldn't it?"}}};
const Talk maybe = {"lamps_maybe",
                    {{"darud", 0, "* Maybe."}, {"darud", 0, "* You're a smart kid^1. It's probably all true."}, {"darud", 0, "* It's just that I..."}}};
const Talk hey = {
    "lamps_hey",
    {{"daroz", 'V', "* Hey^1. Darud."}, {"daroz", 'W', "* Wanna know what I think?"}, {"duzazi", 8, "* Daroz..."}, {"daroz", 'V', "* I think..."}}};
const Talk not_okay = {"lamps_not_okay", {{"daroz", 2, "* You don't have to be okay with that."}}};
const Talk scary_girl = {"lamps_scary_girl",
                         {{"daroz", "* I never could make friends."},
                          {"daroz", "* I was the scary girl^1. The bad kid^1.&Every school has one."},
                          {"daroz", "* If somebody sat down next to me^1, it was a dare."},
                          {"daroz", "* I could hear them counting."},
                          {"daroz", "* And if it wasn't a dare..."},
                          {"daroz", "* If somebody just LIKED me..."}}};
const Talk came_home = {"lamps_came_home", {{"daroz", "* ...I came home^1, and there were boxes in the hall."}}};
const Talk moving = {"lamps_moving", {{"daroz", "* We were moving."}}};
const Talk back_row = {"lamps_back_row",
                       {{"daroz", "* So when we came here^1, I took the last row."},
                        {"daroz", "* Didn't learn anybody's name."},
                        {"daroz", "* I was like you^1, Darud^1.&A toy with a leg off."}}};
const Talk dots = {"lamps_dots", {{"daroz", "* ..."}}};
const Talk bench = {"lamps_bench",
                    {{"daroz", "* There's a bench at the graveyard.^1&Good for crying^1. Nobody comes."},
                     {"daroz", "* Rova's mom came."},
                     {"daroz", "* She sat down^1, and asked what's wrong."}}};
const Talk all_right = {"lamps_all_right", {{"daroz", "* \"It'll be all right^1, honey\"^1, she said."}}};
const Talk chocolate = {"lamps_chocolate",
                        {{"daroz", "* Then she took me to the diner^1, and bought me a hot chocolate."},
                         {"daroz", "* We talked about pie."},
                         {"daroz", "* \"You'll make friends\"^1, she said.^1&Like it was the weather."},
                         {"daroz", "* So I waited for it."}}};
const Talk friends = {"lamps_friends",
                      {{"daroz", 'V', "* And then it came."},
                       {"daroz", 'L', "* I've got real ones now.^1&I wanna KEEP them."},
                       {"daroz", 2, "* Rova!^1 Duzazi!"},
                       {"daroz", 9, "* Dizura!^1 Even Dizura!"},
                       {"daroz", 2, "* And Rovire.^1 She still buys."},
                       {"daroz", 'R', "* I thought I was broken."},
                       {"daroz", 'S', "* I just hadn't met the right people."},
                       {"daroz", 'D', "* So stay out of that box^1, you hear?"},
                       {"daroz", 'S', "* Somebody out there wants you."},
                       {"daroz", 'T', "* You just haven't met."},
                       {"daroz", 2, "* We'll ask around town^1, me and Rova."},
                       {"daroz", 9, "* Somebody's GOTTA want a TV!"}}};
const Talk help_me = {"lamps_help_me", {{"darud", 0, "* You'd do that...^1 for me?"}, {"darud", 0, "* ...Daroz!"}}};
const Talk million = {
    "lamps_million",
    {{"darud", 0, "* You're INCREDIBLE!^1 You're MARVELOUS!"}, {"darud", 0, "* I feel like a MILLION bucks!^1&I was forty-nine ninety-five!"}}};
const Talk hope = {"lamps_hope", {{"darud", 0, "* So THIS is hope!^1 It TICKLES!"}, {"darud", 0, "* They'll have to build a&||||||||||||\\O0&just for YOU!"}}};
const Talk give_back = {"lamps_give_back", {{"daroz", 'D', "* But you gotta give Rovire back."}, {"daroz", 'T', "* She's got people waiting^1, too."}}};
const Talk hesitates = {"lamps_hesitates", {{"darud", 0, "* ...Rovire."}}};
const Talk understands = {"lamps_understands", {{"darud", 0, "* Right^1. People.^1 Of course."}}};
const Talk deveda = {"lamps_deveda", {{"darud", 0, "* The Deveda won't like it^1, but..."}}};
const Talk good_prize = {"lamps_good_prize", {{"darud", 0, "* GOOD contestants deserve a GOOD prize!"}}};
const Talk this_way = {"lamps_this_way", {{"darud", 0, "* THIS way!"}}};
const Talk her_name = {"lamps_her_name", {{"duzazi", 'I', "* Daroz..."}}};
const Talk nobody = {"lamps_nobody",
                     {{"daroz", 2, "* On this team^1, nobody gets thrown away."}, {"daroz", 'Q', "* Not you.^1 Not me."}, {"daroz", 'L', "* Not Rova."}}};
const Talk got_it = {"lamps_got_it", {{"daroz", 9, "* Got it?"}}};
const Talk quiet = {"lamps_quiet", {{"duzazi", 'I', "* ..."}, {"duzazi", 2, "* Got it."}, {"daroz", 7, "* Then let's GO!"}}};

}  // namespace

struct obj_ch3_PTB01 : Object<obj_ch3_PTB01> {
    Con con = 0;
    Cast cast;
    int host = 0;
    Ref<obj_actor_darud> darud;
    Ref<obj_light_cones> lamps, her_lamp;
    Ref<obj_marker> blackall;
    Ref<obj_dw_tv_funometer> meter;
    bool slow_text = false, lamp_follows = false;
    FIELDS(con, slow_text)

    void create() override {
        if (global::plot < plot::host_beaten || global::plot >= plot::knight_fights) return destroy();
        the<obj_mainchara>()->cutscene = 1;
        camerax_set(view_x);
        blackall = cover(colour::black, behind_the_scene, 0);
        lamps = make<obj_light_cones>(0, 0);
        her_lamp = make<obj_light_cones>(0, 0);
        lamps->visible = her_lamp->visible = false;
        her_lamp->depth = 500000;
        meter = make<obj_dw_tv_funometer>(view_x - 160, 4);
        meter->hope = true;
        meter->visible = false;
    }

    void step() override {
        if (con == 0) {
            con = 1;
            global::interact = 1;
            global::facing = facing::down;
            set_the_stage();
            he_despairs();
            duzazi_is_right();
            daroz_takes_the_lamp();
            she_tells();
            somebody_wants_a_tv();
            he_blossoms();
            he_gives_her_back();
            nobody_gets_thrown_away();
        }
        if (slow_text)
            for (obj_writer& it : each<obj_writer>()) it.rate = 10;
        if (lamp_follows) lamps->cones.back().x = cast.daroz_actor->x + 25;
        if (con == 1 && !exists<obj_cutscene_master>()) go_on();
    }

    void go_on() {
        global::interact = 0;
        global::facing = facing::down;
        global::plot = plot::knight_fights;
        global::flag[flag_menu_shut] = 0;
        lamps->destroy();
        her_lamp->destroy();
        meter->destroy();
        keep_restart_point();
        destroy();
    }

    // --- Words that come again -----------------------------------------------------------------------------------------------------------------

    static void pose(Sprite picture, double frame = 0, double speed = 0) {
        c_autowalk(false);
        c_sprite(picture);
        c_imageindex(frame);
        c_imagespeed(speed);
    }
    static void put_at_depth(double depth) {
        c_autodepth(false);
        c_depth(depth);
    }
    void grow(double size, int frames) const {
        c_var_lerp_to_instance(darud, &Instance::xscale, size, frames);
        c_var_lerp_to_instance(darud, &Instance::yscale, size, frames);
    }
    void fade_cover(double from, double to, int frames = 60) const {
        c_var_lerp_instance(blackall, &Instance::alpha, from, to, frames);
        c_wait(frames + 30);
    }
    static void click_a_lamp() {
        c_soundplay(snd_spotlight);
        c_soundplay(snd_spotlight_hum);
    }

    // --- What happens, in its order ----------------------------------------------------------------------------------------------------------------

    void set_the_stage() {
        scr_cutscene_make(this);
        cast = scr_maincharacters_actors();
        scr_funnytext_init(0, 0, 0, scr_loc_get_sprite("spr_funnytext_hall_of_fame"));
        host = add_host(cast, host_x, host_y);
        darud = the<obj_actor_darud>();
        darud->darkenalpha = 1;
        darud->scaled_bounce = true;
        c_sel(cast.daroz);
        c_facing("darozunhappy");
        c_sel(cast.duzazi);
        c_facing("duzaziunhappy");
        for (const auto& [slot, x, y] : {std::tuple{cast.rova, 1170.0, 168.0}, {cast.duzazi, 1080.0, 212.0}, {cast.daroz, 1120.0, 182.0}}) {
            c_sel(slot);
            c_setxy(x, y);
            c_facing("r");
            c_halt();
        }
    }

    void he_despairs() {
        c_host(0, spr_darud_grasp);
        const Repeated shaking = c_script_repeat(this, 15, [this] { scr_shakeobj(darud); });
        c_say_on(no);
        c_wait_box(no.message(2));
        c_script([this] {
            slow_text = true;
            const Ref<obj_tvturnoff_reroriz> black = the<obj_tvturnoff_reroriz>();  // his fight ended in it
            black->kind = obj_tvturnoff_reroriz::moves_nobody;
            black->darudending = false;
        });
        grow(small, 90);
        c_wait_talk();
        c_var_instance(this, &obj_ch3_PTB01::slow_text, false);
        c_wait_until([this] { return darud->xscale <= small; });
        c_script_stop(shaking);
        c_var_instance(darud, &Instance::sprite, spr_darud_lonely);
        c_wait(60);

        click_a_lamp();
        c_script([this] {
            lamps->cones = {{.x = host_x, .floor_y = floor_y}};
            lamps->visible = true;
        });
        for (const int slot : {cast.rova, cast.daroz, cast.duzazi}) {
            c_sel(slot);
            put_at_depth(slot == cast.duzazi ? in_the_dark - 5 : in_the_dark);
        }
        c_wait(60);
        c_say(to_be_on);
        c_say(silence);
        c_say(junk);
    }

    void duzazi_is_right() {
        click_a_lamp();
        c_script([this] { lamps->cones.push_back({.x = lamp_x, .floor_y = floor_y, .half_width = 40}); });
        c_wait(30);
        c_sel(cast.duzazi);
        c_walkdirect_wait(view_x + 190, 212, 30);
        c_autodepth(true);
        c_wait(15);
        c_say_on(comfort);
        c_wait_box(comfort.message(2));
        c_facing("d");
        c_wait_box(comfort.message(3));
        c_facing("r");
        c_wait_box(comfort.message(7));
        c_facing("d");
        c_wait_box(comfort.message(9));
        pose(spr_duzazi_head_down_sad_right);
        c_wait_box(comfort.message(10));
        c_autowalk(true);
        c_facing("r");
        c_wait_talk();
        c_script([this] {
            for (const double width : {50.0, 40.0}) scr_script_delayed(this, width > 45 ? 10 : 25, [this, width] { lamps->cones.front().half_width = width; });
        });
        grow(smaller, 30);
        c_wait(60);
        c_say(maybe);
    }

    // She takes his place, and the lamp comes along.
    void daroz_takes_the_lamp() {
        c_sel(cast.daroz);
        c_facing("darozunhappy");
        c_walkdirect_wait(1120, 206, 8);
        c_autodepth(true);
        c_soundplay(snd_slap);
        c_sel(cast.duzazi);
        c_walkdirect(view_x + 190, 190, 6);
        c_delaycmd(8, [] { put_at_depth(in_the_dark); });
        c_sel(cast.daroz);
        c_walkdirect_wait(view_x + 190, 206, 10);
        c_facing("r");
        c_say(hey);
        c_var_instance(this, &obj_ch3_PTB01::lamp_follows, true);
        c_walkdirect_wait(view_x + 300, 206, 30);
        c_wait(60);
        c_facing("u");
        c_var_instance(this, &obj_ch3_PTB01::lamp_follows, false);
        c_say(not_okay);
        c_script([this] {
            her_lamp->cones = {{.x = cast.daroz_actor->x + 25, .floor_y = floor_y, .half_width = 40, .cuts = false, .strength = 0.9}};
            her_lamp->visible = true;
            her_lamp->darkness = 0;
            scr_lerpvar(her_lamp, &obj_light_cones::darkness, 0, 1, 30);
        });
        c_sel(host);
        put_at_depth(550000);
        c_wait(60);
    }

    void she_tells() {
        c_say_on(scary_girl);
        c_wait_box(scary_girl.message(2));
        c_mus_free_all();
        c_mus_initloop("zideza_normal.ogg");
        c_wait_talk();
        c_sel(cast.daroz);
        put_at_depth(over_the_cover);
        fade_cover(0, 1);
        c_say(came_home);
        c_var_lerp(&Instance::alpha, 1, 0, 60);
        c_wait(90);
        c_visible(false);
        c_var(&Instance::alpha, 1);
        c_say(moving);
        c_wait(60);

        const Ref<obj_marker> classroom = show(spr_told_classroom);
        fade_cover(1, 0);
        c_msgside("top");
        c_say(back_row);
        c_wait(30);
        fade_cover(0, 1);
        put_away(classroom);

        const Ref<obj_marker> graveyard = show(spr_told_graveyard);
        c_say(dots);
        c_wait(30);
        fade_cover(1, 0);
        c_msgside("bottom");
        c_say(bench);
        fade_cover(0, 1);
        put_away(graveyard);
        c_say(all_right);
        c_wait(30);

        const Ref<obj_marker> diner = show(spr_told_diner);
        fade_cover(1, 0);
        c_say(chocolate);
        c_wait(30);
        fade_cover(0, 1);
        put_away(diner);
    }

    static Ref<obj_marker> show(Sprite picture) {
        const Ref<obj_marker> told = scr_dark_marker_depth(view_x, 0, under_the_cover, picture);
        told->visible = false;
        c_var_instance(told, &Instance::visible, true);
        return told;
    }
    static void put_away(Ref<obj_marker> told) {
        c_script([told] { told->destroy(); });
    }

    void somebody_wants_a_tv() {
        c_var_instance(lamps, &Instance::visible, false);
        c_var_instance(her_lamp, &Instance::visible, false);
        for (const auto& [slot, x, y] : {std::tuple{cast.duzazi, 1226.0, 210.0}, {cast.rova, 1155.0, 222.0}}) {
            c_sel(slot);
            c_setxy(x, y);
            c_autodepth(true);
            c_autowalk(true);
            c_facing("r");
        }
        c_sel(host);
        c_autodepth(true);
        c_sel(cast.daroz);
        c_visible(true);
        c_facing("r");
        c_var_lerp_instance(blackall, &Instance::alpha, 1, 0.5, 30);
        c_wait(60);
        c_say_on(friends);
        c_wait_box(friends.message(2));
        c_autodepth(true);
        c_var_lerp_instance(blackall, &Instance::alpha, 0.5, 0, 30);
        c_facing("daroz");
        c_facing("l");
        c_sel(cast.duzazi);
        c_facing("duzazi");
        c_facing("r");
        c_sel(cast.daroz);
        c_wait_box(friends.message(5));
        c_facing("d");
        c_wait_box(friends.message(7));
        c_facing("r");
        c_wait_box(friends.message(11));
        c_facing("l");
        c_wait_talk();
    }

    void he_blossoms() {
        c_wait(30);
        c_facing("r");
        c_var_instance(darud, &Instance::sprite, spr_darud_pleading);
        c_mus_volume(0, 30);
        c_say(help_me);
        c_mus_free_all();
        c_mus_initloop("zuzi_varozaru.ogg");
        c_wait(10);
        c_darud_preset(19);
        c_var_instance(darud, &obj_actor_darud::scaled_bounce, false);
        c_say(million);
        c_wait_until([this] { return darud->xscale >= himself; });
        c_var_instance(meter, &Instance::visible, true);
        slide_meter(view_x + 14, 12);
        c_var_instance(meter, &obj_dw_tv_funometer::fun, 1);
        c_wait(15);
        c_var_instance(meter, &obj_dw_tv_funometer::hope_flower_active, true);
        c_say_on(hope);
        c_wait_box(hope.message(2));
        c_darud_preset(5);
        c_wait_talk();
        c_wait(15);
    }
    void slide_meter(double x, int frames) const {
        c_var_lerp_to_instance(meter, &Instance::x, x, frames, ease::quad, ease::out);
        c_var_lerp_to_instance(meter, &Instance::xstart, x, frames, ease::quad, ease::out);
    }

    void he_gives_her_back() {
        c_walk_wait("r", 4, 4);
        pose(spr_daroz_pose);
        c_wait(60);
        c_autowalk(true);
        c_facing("r");
        c_mus_pause();
        c_host(0, spr_darud_refused);
        c_say(give_back);
        c_host(0, spr_darud_whisper);
        c_say(hesitates);
        c_host(0, spr_darud_pose_headlowered);
        c_say(understands);
        c_host(0, spr_darud_tie_adjust_a);
        c_say(deveda);
        c_darud_preset(5);
        c_mus_resume();
        c_say(good_prize);
        c_host(stance::pointing_up);
        c_soundplay(snd_snap);
        c_wait(15);
        c_say(this_way);
        c_host(30);
        c_mus_volume(0, 60);
        slide_meter(view_x - 160, 20);
        c_var_lerp_to_instance(darud, &Instance::x, view_x + 840, 60, ease::quad, ease::in);
        c_wait(60);
    }

    void nobody_gets_thrown_away() {
        c_sel(cast.duzazi);
        c_facing("d");
        c_sel(cast.daroz);
        c_facing("l");
        c_say(her_name);
        c_wait(15);
        c_sel(cast.duzazi);
        c_facing("r");
        c_sel(cast.daroz);
        c_walkdirect_wait(1264, 206, 15);
        c_facing("l");
        c_say_on(nobody);
        c_wait_box(nobody.message(2));
        c_sel(cast.duzazi);
        pose(spr_duzazi_shocked_standing_right);
        c_wait_talk();
        c_say(got_it);
        c_autowalk(true);
        c_facing("r");
        c_say(quiet);
        c_sel(cast.daroz);
        c_walk("l", 4, 16);
        c_sel(cast.duzazi);
        c_walk_wait("r", 4, 12);
        c_pannable(true);
        c_panobj(cast.rova_actor, 30);
        c_wait(31);
        c_pannable(false);
        c_sel(cast.rova);
        c_facing("d");
        c_mus_free_all();
        c_actortorova();
        c_actortocaterpillar();
        c_terminatekillactors();
    }
};
