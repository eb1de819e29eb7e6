// Below the second wall the host asks his staff for Rova, Daroz and Duzazi. The three watch him from a distance.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/tv_world.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/tv_world.hpp"
#include "pictures/vezuroror.hpp"
#include "show/halls/loudspeaker.hpp"
#include "show/halls/ropes.hpp"
#include "show/halls/staff.hpp"
#include "sounds/impacts.hpp"

namespace {

// Once the player has walked far enough right and down, a host fires, hires and scolds a crowd of
// employees, who then run off after him. begin() lays the floor and ropes and fills the staff
// list, which play() needs, because its steps act on that list and on one employee picked from it.
// play() lines up the commands in four private parts, between a camera move away and back. over()
// sets the flag that due() tests and removes the crowd.
constexpr double watches_from_x = 1080, watches_from_y = 1040;  // Rova's position from which the scene begins
constexpr int too_violent = 3;                                  // encounters: then they are afraid

// host_fires_staff() changes the host's stance at the second and third message of this talk, so a
// line added or moved here shifts those cues.
const Talk not_found = {"staff_not_found",
                        {{"darud", "* NOBODY has found them!? There are THREE of them! One has a SCARF!"},
                         {"darud", "* I looked in the fridge! I looked in my OTHER fridge!"},
                         {"darud", "* That's it! You're FIRED! All of you! Hand in your little hats!"}}};
const Talk who_claps = {"staff_who_claps", {{"darud", "* ...^1But who'd clap for me?"}}};
const Talk hired = {"staff_hired", {{"darud", "* You're HIRED! Welcome to the family! Keep the little hats!"}}};
const Talk they_eat = {"staff_they_eat", {{"darud", "* ...^1Families eat a LOT."}}};
const Talk no_points = {"staff_no_points", {{"darud", "* No more POINTs! For ANYBODY! Until you capture them!"}}};
const Talk is_it_clear = {"staff_clear", {{"darud", "* ...Is that clear? Somebody nod. I get lonely up here."}}};
const Talk why_not = {
    "staff_why_not",
    {{"darud", "* YOU there. You're not nodding. Why don't you want to FIGHT them?"}, {"darud", "* \"They seem NICE\"!? ...Is that a NEW hat?"}}};
const Talk why_afraid = {"staff_why_afraid",
                         {{"darud", "* YOU there. You're shaking. Why are you SCARED to fight them?"}, {"darud", "* They did WHAT to Gary...?"}}};
const Talk fine_print = {"staff_fine_print", {{"darud", "* Read the FINE PRINT of your contract! It says \"GO\"! In very small letters! GO!"}}};

using Staff = obj_dw_teevie_employee;

}  // namespace

struct obj_staff_is_hired : Object<obj_staff_is_hired, obj_story_scene> {
protected:
    // over() sets this flag to 1, so the scene isn't due again afterwards.
    bool due() const override { return global::flag[flag_staff_was_hired] == 0; }
    // Both coordinates must be reached: at x 1100 and y 1000 Rova is far enough right but still
    // too high, and nothing starts.
    bool ready() override {
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        return global::interact == 0 && rova->x >= watches_from_x && rova->y >= watches_from_y;
    }

    void begin() override {
        for (int i = 0; i < 5; i++)
            scr_dark_marker_depth(1440 + 2 * draw::sprite_width(spr_dw_teevie_floor) * i, 1080, layer::stage_floor, spr_dw_teevie_floor);
        put_ropes(1480, 1100, 25, true, layer::stage_floor - 10);
        put_ropes(1480, 1200, 25, false, 0);
        gather_staff();
        for (obj_npc_PAspeaker& it : each<obj_npc_PAspeaker>()) it.hush();  // its line would cover the host's eyes
    }

    void play() override {
        // The view's corner is read once, before the camera moves, so the host's place and the
        // pan's target are measured from the same point. After the pan he stands 140 from the
        // view's left edge.
        const double view_x = camerax(), view_y = cameray();
        host = add_host(cast, view_x + 940, view_y + 310);
        c_msgside("bottom");
        c_all_look("r");
        c_wait(15);
        c_pannable(true);
        c_pan_wait(view_x + 800, view_y, 60);
        c_wait(15);
        host_fires_staff();
        host_hires_staff();
        host_picks_on_one();
        staff_runs_off();
        c_panobj(cast.rova_actor, 60);
        c_wait(60);
        c_pannable(false);
        c_wait(15);
        c_sel(cast.rova);
        c_facing("d");
        c_party_back();
    }

    void over() override {
        global::flag[flag_staff_was_hired] = 1;
        global::facing = facing::down;
        destroy_all<Staff>();
    }

private:
    int host = 0;
    std::vector<Ref<Staff>> staff;
    Ref<Staff> one;  // the employee who doesn't nod

    void hire(int kind, double x, double y) {
        staff.push_back(make<Staff>(x, y));
        staff.back()->init(kind);
    }
    // Six rounds of three and two extra make twenty. Odd rounds stand 40 lower and even ones 10
    // further right, which breaks up the rows: the vovazo of round 1 lands at 2010, 1055.
    void gather_staff() {
        for (int i = 0; i < 6; i++) {
            const int aside = i % 2 ? 0 : 10, lower = i % 2 ? 40 : 0;
            hire(Staff::vovazo, 1940 + 70 * i + aside, 1005 + 10 * i + lower);
            hire(Staff::vezuroror, 1880 + 80 * i + aside, 1040 - 10 * i + lower);
            // This must stay right behind the vezuroror's hire(), since back() is whoever was
            // added last.
            if (i == 0) one = staff.back();
            hire(Staff::zezeruv, 1880 + 60 * i + aside, 1020 + 5 * i + lower);
        }
        hire(Staff::vezuroror, 2010, 1040);
        hire(Staff::vezuroror, 2080, 1050);
    }

    // The mood is a pointer to a method of Staff, called on each employee when the script's turn
    // comes. The lambda holds copies of both arguments, because c_all() has returned by then.
    void c_all(void (Staff::*mood)(), bool jolts = true) {
        c_script([this, mood, jolts] {
            if (jolts) snd_play(snd_impact, 0.6);
            for (const Ref<Staff>& it : staff) ((*it).*mood)();
        });
    }

    void host_fires_staff() {
        c_sel(host);
        c_host(stance::grasping);
        c_say_on(not_found);
        c_wait_box(not_found.message(2));
        c_host(stance::grasping_wildly);
        c_wait_box(not_found.message(3));
        c_host(stance::evil);
        c_flip("x");
        c_all(&Staff::shock);
        c_wait_talk();
        c_wait(30);
    }
    void host_hires_staff() {
        c_host(stance::at_rest);
        c_wait(30);
        c_say(who_claps);
        c_wait(15);
        c_host(stance::pointing_up);
        c_all(&Staff::joy);
        c_say(hired);
        c_host(stance::at_rest);
        c_wait(30);
        c_say(they_eat);
        c_wait(15);
        c_host(stance::evil);
        c_all(&Staff::shock);
        c_say(no_points);
        c_all(&Staff::unhappy, false);
        c_wait(30);
        c_host(stance::at_rest);
        c_say(is_it_clear);
    }
    void host_picks_on_one() {
        // The check is made once, while the commands are lined up, so that reaction, waiting time
        // and talk agree. A result of 2 still counts as nice, 3 doesn't.
        const bool is_nice = scr_ch3_violencecheck() < too_violent;
        c_script([this, is_nice] {
            snd_play(snd_impact, 0.6);
            if (is_nice) one->joy();
            else scr_shakeobj(one);
        });
        c_wait(is_nice ? 60 : 30);
        const Talk& why = is_nice ? why_not : why_afraid;
        c_shakeobj();
        c_say_on(why);
        c_wait_box(why.message(2));
        c_shakeobj();
        // The cheer at the second message belongs to the nice version alone, while the shock after
        // the talk comes in both.
        if (is_nice) c_all(&Staff::joy);
        c_wait_talk();
        c_all(&Staff::shock);
        c_shakeobj();
        c_say(fine_print);
    }
    // The host rushes off. The staff turn round and follow him, each after another delay.
    void staff_runs_off() {
        c_var_lerp_add_instance(the<obj_actor_darud>(), &Instance::x, 690, 30, ease::cubic, ease::out);
        c_script([this] {
            for (const Ref<Staff>& it : staff) {
                if (it->kind == Staff::vezuroror) {
                    it->pose(spr_shadowman_run2);
                    it->frame_speed = 0.25;
                } else {
                    scr_flip(it, "x");
                    it->unhappy();
                }
                // Each employee starts after 30 to 45 frames and runs for 30, so the last arrives
                // at 75, just as the wait below ends. A longer delay or run needs a longer wait.
                // The Ref is captured by copy, as the loop has ended when the delayed call runs.
                scr_script_delayed(it, 30 + chance::whole(0, 15), [it] { scr_lerpvar(it, &Instance::x, it->x, it->x + 400, 30, ease::cubic, ease::out); });
            }
        });
        c_wait(75);
    }
};
