// The rooms for rank Z: a hallway, a door that Daroz and Duzazi don't want to go through, and a manhole behind it.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "cutscene/verbs.hpp"
#include "flags/studio.hpp"
#include "gfx/fades.hpp"
#include "gfx/glints.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/answers/shut_door.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/musicer.hpp"
#include "overworld/walking/alone.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/ranking.hpp"
#include "rooms/green_room.hpp"
#include "rooms/studio.hpp"
#include "scenes/cover.hpp"
#include "scenes/ranking/manhole.hpp"
#include "sounds/doors.hpp"
#include "sounds/things.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"

namespace {

constexpr draw::Point door{334, 82}, before_door{356, 145}, daroz_waits{362, 220}, duzazi_waits{325, 268}, manhole{176, 222};

const Talk like_a_bathroom = {"ranking_last_bathroom",
                              {{"daroz", 'K', "* Uhh^1, that's like a bathroom^1, right?"}, {"duzazi", 'Q', "* We'll just^1, um^1, go play games."}}};

void music() { scr_musicer("tv_changingroom.ogg", 0.7, 0.8); }
void dim() { cover(colour::black, layer::before_the_room, 0.4); }
template <class Kind = obj_readable_room1>
void area(double x, double y, double width, double height, const char* tag) {
    // The tag links the area to the Says with the same tag at the end of the file. By default the
    // area is a readable; the hallway asks for an obj_shut_door instead.
    const Ref<Kind> it = make<Kind>(x, y);
    scr_sizeexact(it, width, height);
    it->extflag = tag;
}

// Waits for the end of the question. Until then confirm can't ask it again.
Sequence question_is_over() {
    while (d_ex() || global::interact != 0) {
        // Renewed in every frame, so the buffer can't run out while the question is still open.
        the<obj_mainchara>()->onebuffer = 5;
        co_await frames(1);
    }
    clear_holders();
}

}  // namespace

// --- The hallway --------------------------------------------------------------------------------------------------------------------

struct obj_room_ranking_z_hallway : Object<obj_room_ranking_z_hallway> {
    int customcon = 0;  // 1: Rova stands before the door
    FIELDS(customcon)

    void create() override {
        music();
        dim();
        scr_setparty(true, true);
        area<obj_shut_door>(door.x, 150, 84, 80, "z_rank_door");
    }
    void step() override { story.step(); }
    // Called from the answer to the question at the door, while its dialoguer may still be open.
    // That is why rova_goes_in() waits first.
    void enter_door() { story = rova_goes_in(); }

private:
    Sequence story;

    Sequence rova_goes_in() {
        co_await question_is_over();
        scr_cutscene_make(this);
        const Cast cast = scr_maincharacters_actors();
        // Reads the old value and sets the flag in one go, so the friends make their remark only
        // the first time.
        const bool is_first = std::exchange(global::flag[flag_bathroom_was_seen], 1) == 0;
        c_sel(cast.rova);
        c_walkdirect(before_door.x, before_door.y, 10);
        // One frame after the 10-frame walk, so that the walk doesn't override the facing.
        c_delayfacing(11, "d");
        send_follower("daroz", cast.daroz, daroz_waits);
        send_follower("duzazi", cast.duzazi, duzazi_waits);
        // As long as the longest walk that send_follower() allows.
        c_wait(30);
        c_msgside("top");  // the friends stand at the bottom
        if (is_first) c_say(like_a_bathroom);
        c_wait(is_first ? 15 : 5);
        c_sel(cast.rova);
        c_facing("u");
        c_walkdirect_wait(before_door.x, before_door.y - 10, 30);
        // The last command in the queue. The loop below holds this sequence until customcon is 1,
        // so the door opens only after Rova has walked up to it.
        c_waitcustom();
        while (customcon != 1) co_await frames(1);

        make<obj_fadeout>()->fadespeed = 0.06;
        scr_dark_marker_depth(door.x, door.y, layer::flat, spr_ranking_last_door_open);
        snd_play(snd_dooropen);
        co_await frames(30);
        go_on_alone(room_dw_ranking_z);
    }

    // Sends a follower to its place, which takes 10 to 30 frames.
    static void send_follower(std::string_view name, int who, draw::Point there) {
        for (const obj_caterpillarchara& it : each<obj_caterpillarchara>()) {
            // A follower who isn't here matches nothing, and no command is queued for that name.
            if (it.name != name) continue;
            // About 8 pixels per frame within the limits: 160 pixels take 20 frames, 40 pixels
            // would take 5 but get 10, and 400 would take 50 but get 30.
            const int time = static_cast<int>(std::clamp(distance(it.x, it.y, there.x, there.y) / 8, 10.0, 30.0));
            c_sel(who);
            c_walkdirect(there.x, there.y, time);
            c_delayfacing(time + 1, "u");
        }
    }
};

// --- Behind the door ------------------------------------------------------------------------------------------------------------------

struct obj_room_ranking_z : Object<obj_room_ranking_z> {
    obj_room_ranking_z() { depth = layer::flat; }  // of the glint
    void create() override {
        music();
        dim();
        area(324, 204, 40, 40, "broken_glass");
        area(256, 170, 60, 60, "sink");
        for (const double x : {165, 430}) area(x, 150, 70, 26, "poster");  // low, so that it doesn't reach down to the manhole
        area(520, 160, 60, 70, "phone");
        // Returns before the doorway to the console room is removed, so an open manhole can simply
        // be walked into. is_shut stays false, and no light is drawn.
        if (manhole_is_open()) return void(scr_dark_marker_depth(manhole.x, manhole.y, layer::flat, spr_ranking_manhole_open));
        // While the manhole is shut, its doorway is taken away. The way down then leads through
        // the question and rova_climbs_down().
        for (obj_doorparent& it : each<obj_doorparent>())
            if (it.doorRoom == room_dw_console_room) it.destroy();
        area(manhole.x, manhole.y + 10, 90, 32, "manhole");
        is_shut = true;
    }
    void draw() override {  // the light that shines through the manhole's holes
        if (is_shut) draw_glint(manhole.x + 44, manhole.y + 20, ++glint);
    }
    void step() override {
        hide_followers();
        story.step();
    }
    void enter_manhole() {
        // Recorded as soon as the choice is made, before the text and the fade.
        global::flag[flag_manhole_entered] = part_of_evening();
        story = rova_climbs_down();
    }

private:
    bool is_shut = false;
    int glint = 0;
    Sequence story;

    Sequence rova_climbs_down() {
        // Also waits for went_in, which the answer shows after the question.
        co_await question_is_over();
        // The fade runs for 30 frames before the room changes, and the heavy door is heard halfway
        // through.
        make<obj_fadeout>()->fadespeed = 0.04;
        co_await frames(15);
        snd_play(snd_door_heavy);
        co_await frames(15);
        // Made before the change of room, so that it is there to fade the next room in.
        make<obj_persistentfadein>();
        enter_room(*this, room_dw_console_room, "C");
    }
};

// --- Texts ---------------------------------------------------------------------------------------------------------------------------

namespace {

const Talk sign = {"ranking_last_door", {"* (The door says \"Exclusive Z-RANK changing room!\")"}, {"#Enter", "#Do not"}};
// Choice 0 is "#Enter". No text follows, so the walk to the door can start as soon as the
// dialoguer has closed.
const Dialogue at_door{1357, sign, [](int choice) -> Reply {
                           if (choice == 0) the<obj_room_ranking_z_hallway>()->enter_door();
                           return nothing;
                       }};
const Says last_door{room_dw_ranking_z_hallway, "z_rank_door", at_door};

const Talk lid = {"ranking_last_manhole", {"* (It's a manhole...)"}, {"#Enter", "#Do not"}};
const Talk went_in = {"ranking_last_went_in", {"* (You went in the manhole...)"}};
// Unlike at the door, a text follows here. enter_manhole() only starts the sequence, which lets
// that text finish first.
const Dialogue at_manhole{1355, lid, [](int choice) -> Reply {
                              if (choice != 0) return nothing;
                              the<obj_room_ranking_z>()->enter_manhole();
                              return went_in;
                          }};
const Says way_down{room_dw_ranking_z, "manhole", at_manhole};

const Talk two_stars = {"ranking_last_poster",
                        {"* (It's an old poster. Seems like a collaboration between two stars...)", "* (Their smiles seemed so bright...)"}};
const Says old_poster{room_dw_ranking_z, "poster", two_stars};
const Talk unplugged = {"ranking_last_phone", {"* (It's a phone...)&* (It seems to be unplugged.)"}};
const Says phone{room_dw_ranking_z, "phone", unplugged};
const Talk taps = {"ranking_last_sink", {"* (A sink.^1 The taps say \"COLD\" and \"NO\".)"}};
const Says sink{room_dw_ranking_z, "sink", taps};
// Answers with a sound and no text. The last argument varies from 0.25 to 0.5, so the steps on the
// glass don't all sound alike.
const Says glass{room_dw_ranking_z, "broken_glass", [](Addressable&, int) -> Reply {
                     snd_play(snd_glass, 0.6, 0.25 + chance::below(0.25));
                     return nothing;
                 }};

}  // namespace
