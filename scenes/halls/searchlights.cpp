// Groups of three searchlights pulse over a long wall. Between the groups, new followers join the party. The last light never goes out. Once the party
// has passed the light before it, that one stays on, too. The guard who catches the party between the two joins it.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "core/until.hpp"
#include "core/view.hpp"
#include "cutscene/speak_up.hpp"
#include "flags/far_halls.hpp"
#include "flags/temporary.hpp"
#include "flags/tv_world.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/camera.hpp"
#include "overworld/doors/triggers.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/generic_follower.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/far_halls.hpp"
#include "pictures/people.hpp"
#include "pictures/vezuroror.hpp"
#include "pictures/vovazo.hpp"
#include "pictures/zezeruv.hpp"
#include "rooms/studio.hpp"
#include "scenes/side/spring.hpp"
#include "show/stealth/searchlight.hpp"
#include "show/stealth/stealth.hpp"
#include "show/stealth/vovazo_arrives.hpp"
#include "show/stealth/zones.hpp"
#include "show/tv_walls/tv_wall.hpp"
#include "sounds/moves.hpp"
#include "text/dialoguer.hpp"
#include "text/talk.hpp"

namespace {

constexpr int too_violent = 5;           // encounters; then the others don't join the party
constexpr int begins_anew = 10;          // the entrance J
constexpr double dash_in_the_dark = 24;  // pixels per frame, when the lights are out for good
constexpr draw::Point caught_stand{142, 166};

constexpr double first_light = 480, groups = 1120, groups_apart = 1000, lights_apart = 200;
constexpr double last_but_one = 4520, last = 5240;  // x of two lights that trap the party: once it is between them, neither goes out
constexpr double no_way_back = 4682;                // the view's x
constexpr double wall_foot = 320, carpet = 36, below_the_ceiling = 28;
constexpr Colour warm = rgb(255, 203, 62);

// Televisions up to the ceiling, which hide the party. Behind all but the first of them, a new follower joins it.
constexpr int pillars = 4;
constexpr double before_the_party = layer::standing_at(1265.5), behind_the_party = layer::standing_at(308);  // depths

struct Look {
    Sprite sprite;
    double halign, valign;
};
const Look company[] = {{spr_zezeruv_sneak, -14, 4}, {spr_shadowman_sneak, -14, 24}, {spr_shadowman_sneak_shh, 6, 12}, {spr_zezeruv_sneak, 8, -36}};
const Look guard_comes_along{spr_npc_vovazo_sneak, -14, 16};

const Talk to_the_wall = {"searchlights_to_the_wall",
                          {{"daroz", 'A', "* Okay.^1 Backs to the wall."}, {"daroz", '2', "* And when the first light's out^1, we go SUPER fast."}}};
// The friends' advice: the first two texts in turn after each capture, the third one if the player waits for the last light to go out.
const Talk out_in_a_row = {
    "searchlights_out_in_a_row",
    {{"duzazi", 'J', "* They go out one after the other^1, from left to right!"}, {"daroz", '2', "* So when the first one's out^1, we run past all three."}}};
const Talk run_and_breathe = {"searchlights_run_and_breathe",
                              {{"duzazi", 'J', "* Behind the televisions nobody looks for us^1, Rova."}, {"daroz", 'A', "* Good.^1 Run^1, breathe^1, run."}}};
const Talk never_goes_out = {"searchlights_never_goes_out",
                             {{"daroz", '1', "* This one's not going out^1, is it."}, {"duzazi", '7', "* Then... we go all together?^1 N-now?"}}};
const Talk back_here = {"searchlights_caught", {"* Hey^1! None of youse is supposed to be back here!!"}};
const Talk to_be_here = {"searchlights_last_caught", {"* HEY^1! None of youse is supposed to be here!"}};
const Talk neither = {"searchlights_neither", {"* I don't wanna be here either!", "* ...is it okay if I come with youse?"}};

const Talk cannot_help = {"searchlights_cannot_help",
                          {"* I'm Dedoduv Edi. I wish there was a Dedoduv Edi 2.", "* I can't help you across right now^1, all the lights are in the way!"}};
const Talk many_friends = {"searchlights_many_friends", {"* Wow^1! You've got a lot of friends!"}};

using Light = obj_dw__backstagelight;

}  // namespace

// Draws Rova half transparent over the pillars, so that the player sees where Rova is.
struct obj_glimpse_of_rova : Object<obj_glimpse_of_rova> {
    obj_glimpse_of_rova() { depth = before_the_party - 10; }
    void draw() override {
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        if (rova && rova->visible) draw::sprite(rova->sprite, rova->frame, rova->x, rova->y, {rova->xscale, rova->yscale, 0, colour::white, 0.5});
    }
};

struct obj_dw_teevie_stealth_d : Object<obj_dw_teevie_stealth_d> {
    void create() override {
        visible = false;
        if (global::flag[flag_searchlights_out] == 1) global::flag[flag_searchlights_out] = 2;
        for (int i = 0; i < pillars; i++) make<obj_dw_teevie_tv_screens>(760 + 1000 * i, 0)->arrange(3, 6, before_the_party);
        make<obj_dw_teevie_tv_screens>(760 + 1000 * pillars, 0)->arrange(3, 4, behind_the_party);
        make<obj_glimpse_of_rova>();
        stealth = make<obj_b3bs_stealth>();
        if (global::flag[flag_searchlights_out] == 2) stealth->stealthspeed = dash_in_the_dark;
        scr_stealth_drawmarkers();
        if (global::flag[flag_searchlights_out] == 0 || is_violent) put_lights();
        if (is_violent) destroy_all<obj_trigger>();
        else if (global::flag[flag_searchlights_out] == 0) hold_still(last);
        if (global::flag[flag_searchlights_out] == 2) put_springs();
        else if (global::flag[flag_searchlight_catches] > 0) put_adviser();
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        if (!same(rova->x, caught_stand.x) || !same(rova->y, caught_stand.y)) return;
        place_party(caught_stand, {186, 150}, {100, 154}, facing::down);
        talk = speak_up(*this, static_cast<int>(global::flag[flag_searchlight_catches]) % 2 == 1 ? out_in_a_row : run_and_breathe);
    }

    void step() override {
        if (adviser && adviser->myinteract == interaction::on && talk.over()) talk = give_advice();
        talk.step();
        if (stealth->active) explain_wall();
        if (last_stretch) tire_of_waiting();
        meet_company();
        if (!last_stretch && global::flag[flag_searchlights_out] == 0 && !is_violent && at_least(camerax(), no_way_back)) {
            last_stretch = true;
            hold_still(last_but_one);
        }
        if (stealth->alert == obj_b3bs_stealth::caught && act.over()) act = stealth->special ? find_a_friend() : be_caught();
        act.step();
        const double rova_x = the<obj_mainchara>()->x;
        if (friend_is_here && (rova_x >= 5800 || rova_x <= 460)) say_goodbye();
    }

    // Moves the view ahead of Rova during a dash, so that the player sees what is coming.
    void end_step() override {
        constexpr double view_ahead = 160, pace = 8;  // pixels, and pixels per frame
        const double goal = !stealth->active || stealth->alert != obj_b3bs_stealth::unseen ? 0
                            : stealth->dir == obj_b3bs_stealth::to_right                   ? view_ahead
                                                                                           : -view_ahead;
        looks_ahead += std::clamp(goal - looks_ahead, -pace, pace);
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        if (rova->cutscene || camera_is_shaking()) return;
        camerax_set(rova->view_place().x + looks_ahead);
        keep_view_in_room();
    }

private:
    double looks_ahead = 0;
    Ref<obj_b3bs_stealth> stealth;
    Sequence act;
    const bool is_violent = scr_ch3_violencecheck() >= too_violent;
    bool last_stretch = false, friend_is_here = false;

    // --- Dedoduv Edi ----------------------------------------------------------------------------------------------------------------

    Ref<obj_trigger_interact> adviser;
    Sequence talk;

    static void put_springs() {
        make<obj_teevie_spring>(210, 190)->name = "left";
        make<obj_teevie_spring>(6060, 230)->name = "right";
    }
    void put_adviser() {
        const Ref<obj_marker> he = scr_dark_marker(20, 202, spr_teevie_spring);  // beside the place where the party stands after a capture
        he->frame_speed = 0;
        scr_depth(he);
        scr_sizeexact(make<obj_solidblock>(26, 258), 68, 40);
        adviser = make<obj_trigger_interact>(14, 222);
        scr_sizeexact(adviser, 92, 70);
    }
    Sequence give_advice() {
        hold_player(*this);
        co_await say(friend_is_here || global::flag[flag_searchlights_out] == 1 ? many_friends : cannot_help);
        adviser->myinteract = interaction::off;
        free_player_after_press(*this);
    }

    // Explains the wall to players who haven't sneaked past the guards below yet.
    static void explain_wall() {
        if (global::flag[flag_searchlights_out] != 0 || global::flag[flag_sneaks_fast] == 1 || global::tempflag[temp::wall_is_explained] == 1 ||
            global::interact != 0)
            return;
        global::tempflag[temp::wall_is_explained] = 1;
        clear_holders();
        say(to_the_wall)->free = 1;
    }

    // If the player waits for the last light to go out, the friends say that it won't.
    int waited = 0;
    void tire_of_waiting() {
        constexpr int patience = 120;  // frames
        const double rova_x = the<obj_mainchara>()->x;
        if (global::flag[flag_searchlights_out] != 0 || global::interact != 0 || stealth->alert != obj_b3bs_stealth::unseen || rova_x < last_but_one + 100 ||
            rova_x > last - 40 || waited > patience)
            return;
        if (++waited <= patience) return;
        clear_holders();
        say(never_goes_out)->free = 1;
    }

    // --- Lights -----------------------------------------------------------------------------------------------------------------

    void put_lights() const {
        put_light(first_light);
        for (int group = 0; group < (is_violent ? 5 : 4); group++)
            for (int i = 0; i < 3; i++) put_light(groups + groups_apart * group + lights_apart * i);
    }
    static Ref<Light> put_light(double at) {
        const Ref<Light> light = make<Light>(at, 160);
        light->timer = -std::round(at / 30);
        light->type = Light::beam;
        light->drawlamp = false;
        light->lightpos = below_the_ceiling;
        light->colour = warm;
        light->movetype = Light::up_and_down;
        light->mt1off = 28;
        light->movespeed = 120;
        light->rate = 21.33;
        light->wally = wall_foot;
        light->lane = carpet;
        return light;
    }
    // Makes a light that never goes out. It replaces a light at the same place.
    static void hold_still(double at) {
        for (Light& light : each<Light>())
            if (same(light.x, at)) light.destroy();
        const Ref<Light> light = put_light(at);
        light->special = true;
        light->movespeed = 0;
    }

    // --- Company ----------------------------------------------------------------------------------------------------------------

    void meet_company() {
        const Ref<obj_trigger> place = touching<obj_trigger>(*the<obj_mainchara>());
        if (!place) return;
        place->destroy();
        if (global::flag[flag_searchlights_out] == 2) return;
        const int number = count<obj_caterpillar_generic>();
        if (number < static_cast<int>(std::size(company))) come_along(company[number], 0);
        if (number == 0) guard_way_back();
    }
    static void come_along(const Look& look, double dx) {
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        Ref<> before_him = last_in_line();
        const Ref<obj_caterpillar_generic> he = make<obj_caterpillar_generic>(rova->x + dx, rova->y);
        he->name = "company";
        he->daddy = before_him;
        he->sprite = look.sprite;
        he->xscale = he->yscale = 2;
        he->halign = look.halign, he->valign = look.valign;
        he->flip = he->interpolate = true;
        he->visible = false;  // stealth mode draws him while the party sneaks
    }
    static Ref<> last_in_line() {
        Ref<> found = the<obj_mainchara>();
        for (obj_caterpillarchara& it : each<obj_caterpillarchara>()) found = it;
        for (obj_caterpillar_generic& it : each<obj_caterpillar_generic>()) found = it;
        return found;
    }
    static void guard_way_back() {
        for (Light& light : each<Light>()) {
            if (!same(light.x, first_light)) continue;
            scr_lerpvar(light, &Light::timerrate, light.timerrate, 0, 15, ease::quad, ease::out);
            scr_lerpvar(light, &Light::timer, light.timer, 0, 15, ease::quad, ease::out);
        }
    }
    // The followers run off to the nearer side.
    void say_goodbye() {
        friend_is_here = false;
        const bool to_the_left = the<obj_mainchara>()->x < world::room_width() / 2;
        for (const obj_b3bs_stealth::Companion& companion : stealth->companions) {
            const Ref<obj_marker> he = scr_dark_marker_animated(companion.marker->x, companion.marker->y, companion.marker->sprite, 0.25);
            he->depth = companion.marker->depth;
            he->frame = companion.marker->frame;
            he->xscale = companion.marker->xscale;
            if (to_the_left != (he->xscale < 0)) scr_flip(he, "x");
            he->hspeed = to_the_left ? -16 : 16;
            scr_doom(he, 240);
            companion.marker->destroy();
        }
        stealth->companions.clear();
        destroy_all<obj_caterpillar_generic>();
    }

    // --- Caught -----------------------------------------------------------------------------------------------------------------

    // Changes the guard's fighting sprite to the talking one. His feet stay at the same place.
    static void open_mouth(Ref<obj_vovazo_arrives> guard) {
        guard->sprite = spr_npc_vovazo_talk;
        guard->frame = 0;
        guard->frame_speed = 0.25;
        setxy(guard, guard->x + 18, guard->y + 10);
    }

    // The guard lands beyond the third and the fourth follower: they stand at the place beside Rova where guards usually land.
    static Ref<obj_vovazo_arrives> guard_falls() {
        constexpr double past_followers = 92;  // pixels
        const Ref<obj_vovazo_arrives> guard = vovazo_falls(1);
        if (count<obj_caterpillar_generic>() > 2) guard->x += guard->x > the<obj_mainchara>()->x ? past_followers : -past_followers;
        return guard;
    }

    Sequence be_caught() {
        const Ref<obj_vovazo_arrives> guard = guard_falls();
        while (!guard->landed) co_await frames(1);
        stealth->dir = obj_b3bs_stealth::to_right;
        co_await frames(20);
        open_mouth(guard);
        global::flag[flag_searchlight_catches] += 1;
        co_await say(back_here);
        co_await frames(5);
        send_party_to(room_dw_teevie_stealth_d, begins_anew);
        for (;;) co_await frames(60);
    }

    Sequence find_a_friend() {
        const Ref<obj_vovazo_arrives> guard = guard_falls();
        while (!guard->landed) co_await frames(1);
        stealth->dir = obj_b3bs_stealth::to_right;
        co_await frames(20);
        const double stood_x = guard->x, stood_y = guard->y;
        open_mouth(guard);
        co_await say(to_be_here);
        guard->frame = guard->frame_speed = 0;
        co_await frames(60);
        guard->sprite = spr_vovazo_spare;
        setxy(guard, stood_x + 2, stood_y);
        say(neither);
        while (d_ex() && scr_getmsgno_d() != 1) co_await frames(1);
        guard->frame = 1;
        while (d_ex()) co_await frames(1);

        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        guard->sprite = spr_vovazo_jump_noshadow;
        guard->frame = 0;
        setxy(guard, stood_x, stood_y);
        snd_play(snd_jump);
        scr_jump_to_point(guard, rova->x - 88, rova->y - 22, 8, 20);
        for (Light& light : each<Light>()) {  // they go out before he lands, because the last one would call another guard
            scr_lerpvar(light, &Instance::alpha, light.alpha, 0, 15);
            scr_doom(light, 16);
        }
        scr_lerpvar(guard, &Instance::frame, 1, 8, 20);
        co_await frames(20);
        snd_play(snd_land, 0.8, 0.9);
        co_await frames(2);
        guard->destroy();
        come_along(guard_comes_along, -20);
        global::flag[flag_searchlights_out] = 1;
        friend_is_here = true;
        stealth->alert = obj_b3bs_stealth::unseen;
        free_player(*this);
    }
};
