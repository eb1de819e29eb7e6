// Duzazi catches up with Rova and Daroz, and comes along.
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/overworld.hpp"
#include "overworld/camera.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "scenes/couch/wind.hpp"
#include "sounds/couch.hpp"
#include "text/writer.hpp"

namespace {

// The box for this talk is kept at the top and can't be skipped; duzazi_calls sets both just
// before it and takes both back after it.
const Talk wait = {"duzazi_joins_wait", {{"duzazi", 'P', "* Rova!^1 Daroz!^1&Please wait for me!"}}};
const Talk hey = {"duzazi_joins_hey", {{"daroz", '7', "* Hey^1, Duzazi!^1 Princes can RUN?"}}};
const Talk presence = {"duzazi_joins_presence",
                       {{"duzazi", 'd', "* I felt a dark presence^1, so I ran.^1 I never run."},
                        {"duzazi", '4', "* A Rora Dizuzovi is near^1, a fountain of darkness.^1 We must seal it!"}}};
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

// The story runs its five parts strictly in order, since each is awaited. They hand on state:
// duzazi_calls takes the camera and notes the left edge of the view, the middle parts place the
// actors by it, and strike_a_pose pauses the song and gives the camera back. over resumes the
// song.
struct obj_ch3_PGS01B : Object<obj_ch3_PGS01B, obj_story_scene> {
    bool noskip = false;  // Duzazi's call can't be skipped
    FIELDS(noskip)

    obj_ch3_PGS01B() {
        ends = plot::duzazi_along;
        settling_frames = 1;
    }

    void prepare() override {
        if (global::plot >= plot::awake) let_the_wind_blow(0.5);
    }
    bool ready() override {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        // Both coordinates must be reached and the player must be free, so the scene can't cut
        // into a talk or a menu that has set interact.
        return player->x >= 1260 && player->y >= 1050 && global::interact == 0;
    }
    void begin() override {
        scr_getchar(who::duzazi);
        // The follower is made out of sight, above the view and invisible, because during the
        // story Duzazi is moved as an actor that comes in from the left.
        scr_makecaterpillar(the<obj_mainchara>()->x + 40, cameray() - 100, who::duzazi, 1)->visible = false;
    }
    Sequence story() override {
        co_await duzazi_calls();
        co_await duzazi_arrives();
        co_await news_of_the_night();
        co_await get_going();
        co_await strike_a_pose();
        party_back();
    }
    void over() override {
        // Matches the "d" with which Rova's entry in poses ends.
        global::facing = facing::down;
        // strike_a_pose pauses this song and doesn't resume it, so without this line the wind
        // would stay silent after the scene.
        snd_resume(global::currentsong[1]);
    }

    void step() override {
        obj_story_scene::step();
        // Repeated in each step, because the writer only appears after noskip is set, and a later
        // one has to be caught as well.
        if (noskip)
            for (obj_writer& writer : each<obj_writer>()) writer.skippable = 0;
    }
    void room_end() override { global::flag[flag_menu_shut] = 0; }

    Sequence duzazi_calls() {
        lead_camera(true);
        // Noted before duzazi_arrives pans the view. The walks to left, left + 80 and left + 60
        // still mean the old edge, whatever camerax() gives by then.
        left = camerax();
        put(duzazi, left - 80, the<obj_mainchara>()->y - 10);
        turn(duzazi, "r");
        noskip = true;
        boxes_at("top");
        co_await say(wait);
        boxes_at("any");
        noskip = false;
    }

    Sequence duzazi_arrives() {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        turn(rova, "l");
        scr_emote(daroz, "!", 30);
        turn(daroz, "l");
        // The pan isn't awaited and has the same 60 as Duzazi's walk, so that view and walker move
        // together.
        pan(scr_even(player->x - 480), cameray(), 60);
        co_await walk_to(duzazi, left, scr_even(player->y - 10), 60);
        co_await say(hey);
        co_await walk_to(daroz, scr_even(left + 80), 0, 20);
        co_await frames(30);

        pose(duzazi, spr_duzazi_breathless);
        duzazi->frame = 0;
        co_await frames(5);
        duzazi->frame = 1;
        // The talk starts here but is awaited at the end, which lets the actors move while the box
        // is open.
        const Ref<obj_dialoguer> box = say(presence);
        co_await line(presence, 2);
        pose_no_more(duzazi);
        turn(duzazi, "r");
        co_await box;
    }

    // Daroz acts out what she tells, line by line.
    Sequence news_of_the_night() {
        co_await walk_to(daroz, left + 60, 0, 5);
        const Ref<obj_dialoguer> box = say(night);
        pose(daroz, spr_daroz_tell);
        co_await line(night, 2);
        stand_still(daroz, "l");
        co_await line(night, 3);
        stand_still(daroz, "r");
        co_await line(night, 4);
        pose(daroz, spr_daroz_tell);
        co_await line(night, 6);
        stand_still(daroz, "l");
        pose(duzazi, spr_duzazi_delighted);
        duzazi->frame_speed = 0.2;
        // Moved by 6 for this picture only; the same 6 is taken off again after the box, so she
        // ends where she stood.
        put(duzazi, duzazi->x, duzazi->y + 6);
        co_await box;
        put(duzazi, duzazi->x, duzazi->y - 6);
        pose_no_more(duzazi);
        turn(duzazi, "r");
    }

    static void stand_still(Ref<obj_actor> who, Facing facing) {  // not in the middle of a step
        turn(who, facing);
        who->frame = who->frame_speed = 0;
    }

    Sequence get_going() {
        const Ref<obj_dialoguer> box = say(going);
        co_await line(going, 3);
        turn(duzazi, "d");
        // Daroz's telling picture is given up here; stand_still only turns her and stops her
        // frames.
        pose_no_more(daroz);
        turn(daroz, "l");
        co_await box;
        turn(duzazi, "r");
    }

    Sequence strike_a_pose() {
        struct Pose {
            Ref<obj_actor> who;
            Sprite picture;
            double dx, dy;
            Facing then;
        };
        // dx and dy shift each actor while the pose is held and are subtracted afterwards, so
        // Duzazi goes 10 to the left and 10 back. The last entry is the direction in which each
        // one is left standing.
        const std::array<Pose, 3> poses{{{rova, spr_rova_pose, -2, -2, "d"}, {daroz, spr_daroz_pose, 2, 2, "r"}, {duzazi, spr_duzazi_pose, -10, 0, "r"}}};
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        // Neither walk nor the pan is awaited. The 30 frames below cover the longest of them, and
        // the three then stand 60 apart: Duzazi at -120, Daroz at -60 and the player.
        walk_to(duzazi, player->x - 120, player->y - 10, 30);
        walk_to(daroz, player->x - 60, 0, 20);
        scr_pan_to_obj(rova, 30);
        co_await frames(30);

        snd_pause(global::currentsong[1]);  // the wind is silent during the pose
        snd_play(snd_pose_coming);
        for (const Pose& it : poses) it.who->spinspeed = 2;
        co_await frames(16);
        snd_play(snd_pose);
        for (const Pose& it : poses) {
            it.who->spinspeed = 0;
            pose(it.who, it.picture);
            put(it.who, it.who->x + it.dx, it.who->y + it.dy);
        }
        co_await frames(15);
        for (const Pose& it : poses) {
            put(it.who, it.who->x - it.dx, it.who->y - it.dy);
            pose_no_more(it.who);
            turn(it.who, it.then);
        }
        lead_camera(false);
    }

private:
    double left = 0;  // left edge of the view when Duzazi calls
};
