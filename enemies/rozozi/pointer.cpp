// Rozozi's laser pointer: moons and rain first fall as usual, stop when he asks them to, and then follow a red dot.
#include "battle/balloons.hpp"
#include "battle/bullets/patterns.hpp"
#include "battle/enemy.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "enemies/rozozi/guests.hpp"
#include "enemies/rozozi/pointer_dot.hpp"
#include "enemies/rozozi/pointer_walkers.hpp"
#include "enemies/rozozi/rozozi.hpp"
#include "enemies/weather/sky/sky.hpp"
#include "pictures/chef.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {

using Dot = obj_rozozi_laser_pointer_controller;
using Route = Dot::Route;

// The dot takes 30 frames from point to point, so the length of a route has to suit the waits in
// play(): 7 points last 180 frames, 16 points 450 and 8 points 210. After that the dot rests at
// the last point.
const Route in_a_corner{{450, 189}, {272, 167}, {274, 168}, {279, 185}, {280, 178}, {272, 181}, {276, 182}},
    everywhere{{517, 166}, {317, 175}, {268, 123}, {377, 211}, {342, 197}, {389, 122}, {395, 118}, {264, 233},
               {310, 185}, {198, 190}, {273, 197}, {284, 203}, {364, 125}, {364, 113}, {364, 131}, {326, 131}},
    to_and_fro{{505, 171}, {270, 225}, {296, 99}, {377, 175}, {256, 231}, {414, 118}, {261, 217}, {267, 118}};

// What the three pointer turns share: Rozozi's and the lovers' looks, his speech, the dot, and
// control over the weather. Each turn's play() is a script of waits that calls these helpers in
// order and closes with end().
struct PointerTurn : Pattern {
    // Shows Rozozi with the pointer in his hand, or without it.
    static void show_pointer(bool on) {
        if (const Ref<obj_rozozi_ch3_enemy> he = the<obj_rozozi_ch3_enemy>())
            he->idlesprite = he->sparedsprite = on ? spr_rozozi_chef_pointer : spr_rozozi_chef;
    }
    static void show_lovers(Mood mood, bool look_away) {
        // A generic lambda, because the two lovers are of different types and share no base class
        // that has face_right().
        const auto show = [&](auto& it) {
            it.head = mood;
            it.face_right(look_away);
        };
        for (obj_rerozi_enemy_rozozi& it : each<obj_rerozi_enemy_rozozi>()) show(it);
        for (obj_dezoda_enemy_rozozi& it : each<obj_dezoda_enemy_rozozi>()) show(it);
    }
    static void be_silent() { destroy_all<obj_writer>(); }
    static void say(const obj_dbulletcontroller& it, const Text& line) {
        const Ref<obj_monsterparent> speaker = it.creatorid.as<obj_monsterparent>();
        // Comes before the check of the speaker, so the old line goes away even when nobody can
        // say the new one.
        be_silent();
        if (!speaker) return;
        global::typer = speech::enemy;
        msgset(0, line());
        scr_enemyblcon(speaker->x + 46, speaker->y + 26, balloon::to_text_above).as<obj_battleblcon>()->stays = true;
    }
    static Ref<Dot> point(const Route& route) {
        // At most one dot may exist, because the walkers look for the<Dot>() and wouldn't know
        // which one to follow.
        destroy_all<Dot>();
        const auto dot = make<Dot>();
        dot->go(route);
        for (obj_rozozi_walker& it : each<obj_rozozi_walker>()) it.be_startled();
        return dot;
    }
    // Starts the moons and the rain, unless they are there.
    static void send_for_weather(const obj_dbulletcontroller& it) {
        constexpr double moons = 69, rain = 71;
        for (const double type : {moons, rain}) {
            // Weather that already runs as an attack of its own isn't started twice.
            if (obj_dbulletcontroller::running_pattern(type)) continue;
            const Ref<obj_dbulletcontroller> made = make<obj_dbulletcontroller>(it.x, it.y);
            it.inherit(*made);
            // Type and creator are set after inherit(), so that nothing it hands over can replace
            // them.
            made->type = type;
            made->creatorid = it.creatorid;
            if (!same(type, rain)) continue;
            made->ratio = std::max(made->ratio, 1.6);               // slower drops, and no water in the box
            if (exists<obj_rozozi_ch3_enemy>()) made->special = 2;  // it also falls beside the box
        }
    }
    // Reaches all controllers, so it works both on weather started here and on weather that was
    // already running.
    static void half(int side) {  // half of the box in which the weather comes down: -1 the left one, 1 the right one
        for (obj_dbulletcontroller& it : each<obj_dbulletcontroller>()) it.side = side;
    }
    // Acts only on moons and drops that exist now. New ones must be stopped before with
    // `weather_paused`, or they would go on falling as usual. The friction stays until the dot
    // calls them.
    static void slow_down() {
        for (obj_bullet_submoon& it : each<obj_bullet_submoon>()) it.slowdown = true, it.friction = 0.1;
        for (obj_bullet_rain& it : each<obj_bullet_rain>()) {
            // Otherwise the tween would go on writing the gravity and undo the 0 set below.
            cancel_timed(it);  // the tween of its gravity
            it.gravity = 0, it.friction = 0.1, it.destroyonhit = false;
        }
    }
    static void end() {
        be_silent();
        show_pointer(false);
        destroy_all<Dot>();
        end_turn(1);
    }

    bool weather_paused = false;  // true: no new moons or drops
    void frame(obj_dbulletcontroller& it) override {
        if (!weather_paused) return;
        // Holds the counters of the other controllers at 0 in each frame, so they never get as far
        // as the next moon or drop. The pointer's own controller is left out.
        for (obj_dbulletcontroller& other : each<obj_dbulletcontroller>())
            if (&other != &it) other.btimer = 0;
    }
};

// The long first lesson. The turn is held, so its length comes from the waits in play() alone:
// 1260 frames until end(). A changed wait moves everything after it.
struct FirstPointer : PointerTurn {
    void begin(obj_dbulletcontroller& it) override {
        hold_turn();  // grazing doesn't shorten what Rozozi has to say
        send_for_weather(it);
    }
    Sequence play(obj_dbulletcontroller& it) override {
        constexpr int nothing_falls = -9999;
        co_await frames(90);
        say(it, {"Go left?", "pointer_left"});
        show_lovers(Mood::glum, true);  // they look at Rozozi: he talks to them, and not to the player
        co_await frames(90);
        be_silent();
        co_await frames(30);
        say(it, {"Go left?", "pointer_left"});
        half(-1);
        co_await frames(90);
        be_silent();
        co_await frames(20);
        say(it, {"GO RIGHT?", "pointer_right"});
        co_await frames(5);
        // Neither -1 nor 1: for 21 frames the weather gets no half at all, before it changes from
        // the left one to the right one.
        half(nothing_falls);
        co_await frames(21);
        half(1);
        co_await frames(74);
        be_silent();
        co_await frames(26);
        // Four frames before slow_down(), so the last moons and drops are already there when it
        // goes through them.
        weather_paused = true;
        co_await frames(4);
        say(it, {"Okay. Guyse? Pauseth?&Pauseth for a second?", "pointer_pause"});
        slow_down();
        show_lovers(Mood::flustered, true);
        co_await frames(90);
        show_pointer(true);
        say(it, {"So I haveth a&Laser Pointere.", "pointer_shown"});
        // Only shown for now: `attracts_weather` stays false, so the weather doesn't move towards
        // this dot.
        point(in_a_corner);
        co_await frames(90);
        show_lovers(Mood::flustered, false);
        say(it, {"If you could&juste... Followe that?", "pointer_follow"});
        co_await frames(90);
        destroy_all<Dot>();
        show_pointer(false);
        show_lovers(Mood::gleeful, false);
        say(it, {"Everyone readye?&Okaye go.", "pointer_go"});
        co_await frames(90);
        be_silent();
        show_pointer(true);
        const auto dot = point(everywhere);
        co_await frames(6);
        // The dot may have gone during the wait, so it is checked first. From here to end() there
        // are 444 frames, which with the 6 before make the 450 of the route.
        if (dot) dot->attracts_weather = true;
        co_await frames(84);
        say(it, {"Just follow...&follow...", "pointer_just_follow"});
        co_await frames(100);
        say(it, {"Over here...", "pointer_here"});
        co_await frames(150);
        say(it, {"A little&over there?", "pointer_there"});
        co_await frames(110);
        end();
    }
};

// The short form without speech. Its waits add up to 265 frames, so end() comes before the 450 of
// the turn timer are over.
struct LaterPointer : PointerTurn {
    void begin(obj_dbulletcontroller& it) override {
        scr_turntimer(450);
        send_for_weather(it);
    }
    Sequence play(obj_dbulletcontroller& /*it*/) override {
        co_await frames(36);
        weather_paused = true;
        co_await frames(4);
        slow_down();
        co_await frames(10);
        show_pointer(true);
        const auto dot = point(to_and_fro);
        co_await frames(36);
        if (dot) dot->attracts_weather = true;
        // With the 36 frames before, the dot has 215 for a route of 210, so it rests for the last
        // five.
        co_await frames(179);
        end();
    }
};

// The moon and the cloud walk round the box, and then chase the dot. The waits add up to 650
// frames, within the 700 of the turn timer.
struct MoonAndCloud : PointerTurn {
    void begin(obj_dbulletcontroller& /*it*/) override { scr_turntimer(700); }
    Sequence play(obj_dbulletcontroller& it) override {
        co_await frames(3);
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        // The two start at opposite corners, the moon at the upper right and the cloud at the
        // lower left. The box must exist by now, as it is used unchecked.
        it.place<obj_rozozi_moon_bullet>(box->x + 44, box->y - 37);
        it.place<obj_rozozi_cloud_bullet>(box->x - 37, box->y + 42);
        // The walkers need 20 + 4 * (30 + 26) = 244 frames for their way, so they are back at
        // their corners before chase() is called.
        co_await frames(287);
        for (obj_rozozi_walker& other : each<obj_rozozi_walker>()) other.chase();
        say(it, {"Follow&my laser&pointer!", "pointer_mine"});
        co_await frames(60);
        be_silent();
        show_pointer(true);
        // `attracts_weather` stays false here: the walkers look for the dot by themselves, and the
        // small moons go on circling the big one. In 300 frames the dot does ten of the route's
        // fifteen legs.
        point(everywhere);
        co_await frames(300);
        end();
    }
};

const PatternOf<FirstPointer> first(73);
const PatternOf<LaterPointer> later(73.1);
const PatternOf<MoonAndCloud> moon_and_cloud(73.5);

}  // namespace
