// Three closed eyes over three switches. Daroz and Duzazi take the outer ones; the one in the middle waits for Rova.
#include "core/directions.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "flags/plot.hpp"
#include "gfx/markers.hpp"
#include "gfx/shake.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/couch.hpp"
#include "pictures/heroes.hpp"
#include "pictures/shapes.hpp"
#include "scenes/couch/walking_talk.hpp"
#include "sounds/impacts.hpp"
#include "text/dialoguer.hpp"

namespace global {
// Kept outside the puzzle object so that it outlasts a visit to another room: arrive sets it,
// room_start reads it, and rova_presses clears it when the puzzle is done.
bool pause_follow = false;  // the partners stand on their switches instead of following
GLOBALS(pause_follow)
}  // namespace global

namespace {
constexpr const char* bridge_layer = "ASSETS_Magical_Glass";
constexpr double floor_depth = layer::standing_at(1900);
// From left to right. The same index serves the eye, its switch and its sparkle: 0 is Daroz's, 1
// Rova's and 2 Duzazi's.
constexpr std::array<draw::Point, 3> eyes{{{1222, 2712}, {1362, 2690}, {1504, 2714}}};

// A partner's place on a switch, and how the partner walks there.
struct Partner {
    const char* name;
    std::size_t eye;
    double x, feet, pace, walk_speed;
    Sprite pressing;
};
// The place in this table (0 or 1) is the index for solved, pressed, press_timer, block and
// readable. The eye is a separate number, because the middle one, 1, is left out for Rova.
const Partner partners[] = {{"daroz", 0, 1240, 2816, 16, 0.3, spr_daroz_up_press}, {"duzazi", 2, 1520, 2820, 14, 0.4, spr_duzazi_up_press}};
}  // namespace

struct obj_ch3_PGS01B_eyepuzzle;

struct obj_ch3_PGS01B_eyepuzzle_switch : Object<obj_ch3_PGS01B_eyepuzzle_switch, obj_interactable> {
    obj_ch3_PGS01B_eyepuzzle_switch();
    void addressed() override;
};

// Each partner goes through two stages, walking until solved and then pressing until pressed.
// Rova's part is started from outside, when the switch object sets rova_press, and from then on
// rova_presses runs by its own timer until it records the result in the plot. The global
// pause_follow carries the middle state over a change of rooms.
struct obj_ch3_PGS01B_eyepuzzle : Object<obj_ch3_PGS01B_eyepuzzle> {
    std::array<Ref<obj_marker>, 3> eyemarker, eyesparkle, snap;
    std::array<Ref<obj_solidblock>, 2> block;  // where the partners stand
    std::array<Ref<obj_readable_room1>, 2> readable;
    Ref<obj_soliddark> bridge_collider;
    bool puzzle_ready = false, rova_press = false;
    // solved means that the partner has reached the switch, pressed that the short press after it
    // is over. solved comes first.
    std::array<bool, 2> solved{}, pressed{};
    std::array<int, 2> press_timer{};
    int rova_press_timer = 0, waited = 0;
    bool helped = false;
    FIELDS(puzzle_ready, rova_press, solved, pressed, rova_press_timer)

    void create() override {
        // Everything is first made in its finished state, with open eyes and pressed switches at x
        // 1242, 1382 and 1522. After the puzzle is solved, create stops below and that picture is
        // left; otherwise the next loop closes the eyes again.
        for (std::size_t i = 0; i < 3; i++) {
            eyemarker[i] = scr_dark_marker(eyes[i].x, eyes[i].y, spr_couch_eye);
            scr_depth(eyemarker[i]);
            snap[i] = scr_dark_marker(1242 + 140.0 * static_cast<double>(i), 2798, spr_couch_snap);
            snap[i]->depth = floor_depth;
            open_eye(i);
        }
        if (global::plot >= plot::eye_closed) return destroy();

        for (std::size_t i = 0; i < 3; i++) {
            eyemarker[i]->frame = 0;
            snap[i]->sprite = spr_couch_snap;
            eyesparkle[i] = scr_dark_marker(1252 + 140.0 * static_cast<double>(i), 2814, spr_couch_sparkle);
            eyesparkle[i]->frame_speed = 0.1;
            eyesparkle[i]->depth = floor_depth - 1;
        }
        for (std::size_t i = 0; i < 2; i++) {
            block[i] = make<obj_solidblock>(i == 0 ? 1244 : 1524, 2820);
            scr_size(block[i], 1, 0.1);  // low, so that the player can walk past below the partners' feet
            readable[i] = make<obj_readable_room1>(block[i]->x, block[i]->y);
            readable[i]->xscale = readable[i]->yscale = 2;
            readable[i]->extflag = partners[i].name;
        }
        make<obj_ch3_PGS01B_eyepuzzle_switch>(1380, 2800);
        // The bridge is hidden and its place is blocked until clear_the_way undoes both. The layer
        // is looked up each time and may be absent.
        if (Layer* bridge = world::layer(bridge_layer)) bridge->visible = false;
        bridge_collider = make<obj_soliddark>(1640, 2840);
        bridge_collider->yscale = 2;
    }

    void room_start() override {
        if (global::entrance == entrance_number("B")) global::pause_follow = false;  // the player comes from the room above, with the partners
        if (!global::pause_follow) return;
        // If the player has only left for a moment, the partners are still on their switches.
        puzzle_ready = true;
        scr_setparty(true, true);
        for (std::size_t i = 0; i < 2; i++) {
            // Both stages count as done, so step neither walks the partners again nor repeats the
            // noise.
            solved[i] = pressed[i] = true;
            open_eye(partners[i].eye);
        }
        for (obj_caterpillarchara& follower : each<obj_caterpillarchara>()) {
            follower.follow = 0;
            follower.fun = 1;
            follower.sprite = follower.dsprite;
            // The comparison gives 0 or 1 and serves as the index: "duzazi" is 1, and any other
            // name is taken as Daroz's 0.
            const Partner& partner = partners[follower.name == "duzazi"];
            setxy(follower, partner.x, 2820 - follower.height());
        }
    }

    void step() override {
        // arrive can set puzzle_ready, and then the partners take their first step in this same
        // frame, hence a second test and no else.
        if (!puzzle_ready) arrive();
        if (puzzle_ready) {
            for (obj_caterpillarchara& follower : each<obj_caterpillarchara>()) {
                const std::size_t i = follower.name == "duzazi";
                if (!solved[i]) walk_to_switch(follower, i);
                else if (!pressed[i]) press(follower, i);
            }
        }
        if (rova_press) rova_presses();
        else remind_of_third_switch();
    }

    // If Rova waits on the third switch while the friends are on theirs, a friend says once that it has to be pressed.
    void remind_of_third_switch() {
        constexpr int patience = 25;
        constexpr double near_switch = 16;
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        const Ref<obj_ch3_PGS01B_eyepuzzle_switch> third = the<obj_ch3_PGS01B_eyepuzzle_switch>();
        const bool may_speak = global::interact == 0 && !friends_talk() && !d_ex();
        // third is tested before it is dereferenced, as the switch is gone once the puzzle is
        // solved.
        const bool stands_there = pressed[0] && pressed[1] && third && gap_between(*rova, *third) < near_switch && may_speak;
        // One frame in which a condition fails starts the count anew, so it takes 25 frames in a
        // row.
        waited = stands_there ? waited + 1 : 0;
        // helped is only exchanged when the count is exactly 25. It thus turns true with the
        // remark itself, and a later wait of 25 frames finds it true and stays silent.
        if (waited == patience && !std::exchange(helped, true)) remark(*Talk::named("eyes_duzazi_again"));
    }

    void arrive() {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        if (player->sliding || player->y < 2760 || player->x < 1100) return;
        // All followers are checked before any is changed; if one is still on the slide, nothing
        // happens and the next step tries again.
        for (const obj_caterpillarchara& follower : each<obj_caterpillarchara>())
            if (follower.on_slide()) return;
        puzzle_ready = true;
        global::pause_follow = true;
        for (obj_caterpillarchara& follower : each<obj_caterpillarchara>()) {
            // follow and fun are put back together in rova_presses. Until then the puzzle itself
            // moves the followers and sets their pictures.
            follower.follow = 0;
            follower.fun = 1;
            follower.frame = 0;
        }
    }

    void walk_to_switch(obj_caterpillarchara& follower, std::size_t i) {
        const Partner& partner = partners[i];
        // The table holds the height of the feet, while y is the top of the picture: with a
        // picture 80 high, Daroz's 2816 becomes 2736.
        const double y = partner.feet - follower.height();
        // A distance of up to 5 counts as arrived, since a pace of 14 or 16 need not land on the
        // exact point.
        solved[i] = distance(follower.x, follower.y, partner.x, y) <= 5;
        follower.sprite = solved[i] ? partner.pressing : follower.rsprite;
        follower.frame_speed = solved[i] ? 0 : partner.walk_speed;
        if (solved[i]) follower.frame = 0;
        scr_obj_movetowards_point(follower, partner.x, y, partner.pace);
    }

    void press(obj_caterpillarchara& follower, std::size_t i) {
        // Counts frames on the switch: noise at 1, the eye opens at 4, and at 8 pressed turns
        // true, after which step stops calling this.
        press_timer[i]++;
        if (press_timer[i] == 1) snd_play(snd_noise);
        if (press_timer[i] == 4) open_eye(partners[i].eye);
        if (press_timer[i] == 8) {
            pressed[i] = true;
            follower.sprite = follower.dsprite;
        }
    }

    void rova_presses() {
        // Begins like a partner's press, with the noise at 1 and the eye at 4. The bridge follows
        // at 20, and at 35 control returns to the player, who is held from frame 1.
        rova_press_timer++;
        if (rova_press_timer == 1) {
            hold_player(*this);
            if (helped && !friends_talk()) k_d();  // closes the hint, which isn't needed any more
            snd_play(snd_noise);
        }
        if (rova_press_timer == 4) open_eye(1);
        if (rova_press_timer == 20) {
            clear_the_way();
            snd_play(snd_impact);
            scr_shakescreen();
        }
        if (rova_press_timer == 35) {
            rova_press = false;
            global::pause_follow = false;
            // With the switch gone, rova_press can't be set again, and remind_of_third_switch
            // finds nothing to remind of.
            destroy_all<obj_ch3_PGS01B_eyepuzzle_switch>();
            free_player(*this);
            global::facing = facing::down;
            for (obj_caterpillarchara& follower : each<obj_caterpillarchara>()) {
                follower.fun = 0;
                follower.follow = 1;
            }
            // From now on create stops early and leaves the eyes open when the room is entered
            // again.
            global::plot = plot::eye_closed;
        }
    }

    // The eye's switch glows from then on, so that the player sees which one is missing.
    void open_eye(std::size_t i) {
        eyemarker[i]->frame = 1;
        snap[i]->sprite = spr_couch_snap_pressed;
    }

    void clear_the_way() {
        for (const auto& wall : block) safe_delete(wall);
        for (const auto& text : readable) safe_delete(text);
        // The sparkles are only hidden, while the blocks and their texts are deleted, so that
        // nothing is left in the way or to be read there.
        for (const auto& sparkle : eyesparkle) sparkle->visible = false;
        if (Layer* bridge = world::layer(bridge_layer)) bridge->visible = true;
        safe_delete(bridge_collider);
    }
};

obj_ch3_PGS01B_eyepuzzle_switch::obj_ch3_PGS01B_eyepuzzle_switch() {
    mask = shape_area;
    // The picture of this switch is drawn by the middle marker in snap; this object only gives the
    // area in which Rova can press it.
    visible = false;
    xscale = 2;
}
// Defined down here because it reaches into the puzzle, whose type has to be complete first.
void obj_ch3_PGS01B_eyepuzzle_switch::addressed() {
    myinteract = interaction::off;
    the<obj_ch3_PGS01B_eyepuzzle>()->rova_press = true;
}
