/*
 * Runs the small events of several couch rooms from one object. create() looks at the room and the
 * saved flags, builds what belongs there and notes in con which event to wait for. step() tests
 * con each frame and sets off the swap of a prop, the uncovering of the chest or the figure's
 * leap. The texts about the chest are a coroutine that starts when open_chest is true and that
 * step() resumes. show_chest() serves both a fresh burst and a later visit, so the scenery is the
 * same in both cases.
 */
#include "scenes/couch/controller.hpp"

#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/couch.hpp"
#include "flags/plot.hpp"
#include "flags/temporary.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/cast.hpp"
#include "pictures/couch.hpp"
#include "pictures/props.hpp"
#include "rooms/couch.hpp"
#include "scenes/couch/dustpile.hpp"
#include "scenes/couch/wobbler.hpp"
#include "show/points_box.hpp"
#include "sounds/items.hpp"
#include "sounds/moves.hpp"
#include "text/dialoguer.hpp"
#include "text/talk.hpp"

namespace global {
extern bool pause_follow;  // eye_puzzle.cpp
}

namespace {

constexpr draw::Point pile{390, 270};
constexpr int patience = 300;  // frames until the Vovazo in disguise shows himself
constexpr double sees_the_end = 430;

const Talk opened = {"points_opened", {"* You opened the chest."}};
const Talk inside = {"points_inside", {"* Inside was 10 POINTs!"}};
const Talk added = {"points_added", {"* 10 POINTs was added to your SCORE."}};
const Talk dead_end = {"couch_dead_end", {{"daroz", 'K', "* Dead end.^1 With a calculator."}, {"daroz", '9', "* The thread goes the OTHER way^1, Rova."}}};

void wall(double x, double y, double width, double height) {
    const Ref<obj_solidblock> block = make<obj_solidblock>(x, y);
    // The scale counts in blocks of 40 pixels: a wall of 100 by 60 becomes 2.5 by 1.5.
    scr_size(block, width / 40, height / 40);
}

}  // namespace

void obj_ch3_couch_overworld_controller::create() {
    if (world::room() == room_dw_couch_overworld_03) {
        special_wobbler = make<obj_dw_wobbler>(1264, 335);
        if (global::plot >= plot::floor_glows) swap_prop();
        else con = watches_prop;
    }
    if (world::room() == room_dw_couch_points) {
        con = watches_dust;
        if (global::pause_follow) {  // the partners are on their switches
            scr_losechar();
            destroy_all<obj_caterpillarchara>();
        }
        // 0 means that the pile is still whole, 1 that the chest lies bare, and more than 1 that
        // it is shown open.
        if (global::flag[flag_couch_chest] > 0) {
            show_chest();
            treasure_marker->frame = global::flag[flag_couch_chest] > 1;
        } else {
            dustpile = make<obj_dustpile>(pile.x, pile.y);
        }
    }
    if (world::room() == room_dw_couch_overworld_intro_left) {
        vovazo = scr_dark_marker(140, 308, spr_vovazo_boo);
        vovazos_feet = vovazo->y + vovazo->height();
        vovazo->frame = 3;
        scr_depth(vovazo);
        const Ref<obj_readable_room1> text = make<obj_readable_room1>(vovazo->x, vovazo->y);
        scr_sizeexact(text, vovazo->width(), vovazo->height());
        text->extflag = "calculator";
        if (global::flag[flag_couch_popped_up] == 0) con = waits_for_figure;
    }
}

void obj_ch3_couch_overworld_controller::step() {
    // A prop changes into another one while the player can't see it.
    if (con == watches_prop && the<obj_mainchara>()->x > special_wobbler->x + world::view().width / 2 + 40) {
        // With the prop at x 1264 and a view 640 wide, the player is now beyond 1264 + 320 + 40 =
        // 1624. Clearing con makes this happen once; swap_prop() moves the prop relative to its
        // place, so a second call would shift it again.
        con = has_nothing_to_do;
        swap_prop();
    }
    // over() keeps a running sequence from being replaced by a new one. The sequence clears
    // open_chest at its end, otherwise the texts would start again.
    if (open_chest && chest.over()) chest = tell_of_chest();
    chest.step();
    if (con == watches_dust && dustpile && dustpile->bust && global::flag[flag_couch_chest] == 0) {
        global::flag[flag_couch_chest] = 1;
        show_chest();
        // The pile's own script frees the player 6 frames after the burst, so the pile has to last
        // longer than that.
        scr_doom(dustpile, 7);
    }
    // The timer goes on counting while the player is busy, because it is raised before interact is
    // tested. The figure then appears in the first free frame after frame 300.
    if (con == waits_for_figure && ++vovazo_timer >= patience && global::interact == 0) pop_up();
    if (world::room() == room_dw_couch_overworld_intro_left) turn_back();
    if (vovazo) vovazo->y = vovazos_feet - vovazo->height();  // keeps his feet on the ground while he is stretched
}

void obj_ch3_couch_overworld_controller::swap_prop() {
    special_wobbler->sprite = spr_dw_couch_zavuvo_hand;
    special_wobbler->x += 15;
    special_wobbler->y += 66;
}

void obj_ch3_couch_overworld_controller::show_chest() {
    const Ref<obj_marker> rest = scr_dark_marker(pile.x, pile.y, spr_dustpile_parts);
    rest->frame = 3;
    scr_depth(rest);
    wall(pile.x + 10, pile.y + 60, 100, 60);
    treasure_marker = scr_dark_marker(pile.x + 42, pile.y + 20, spr_treasurebox);
    treasure_marker->depth = rest->depth - 10;
    const Ref<obj_readable_room1> text = make<obj_readable_room1>(pile.x + 10, pile.y + 20);
    scr_size(text, 5, 5);  // the whole heap, so that the chest can be opened from every side of it
    text->extflag = "points";
}

Sequence obj_ch3_couch_overworld_controller::tell_of_chest() {
    while (d_ex() || global::interact != 0) co_await frames(1);
    // Odd steps are set here, even ones by tell() a frame later. The first text goes from 1 to 2,
    // stays at 2 until its box is gone, and then 3 begins the next one.
    chest_con = 1;
    hold_player(*this);
    snd_play(snd_locker);
    treasure_marker->frame = 1;
    co_await tell(opened, 2);

    chest_con = 3;
    points_display = make<obj_dw_points_fake_ui>();
    points_display->add_points(10);
    co_await tell(inside, 4);

    chest_con = 5;
    snd_play(snd_item);
    points_display->show_point_increase();
    co_await tell(added, 6);

    chest_con = 0;
    open_chest = false;
    free_player_after_press(*this);
    safe_delete(points_display);
}

// The coroutine keeps only a reference to talk while it is suspended, so the Talk must outlive it,
// as the constants at the top do.
Sequence obj_ch3_couch_overworld_controller::tell(const Talk& talk, int next) {
    say(talk)->stay = 5;
    co_await frames(1);
    chest_con = next;
    while (d_ex()) co_await frames(1);
}

// Says once that this is a dead end, if the player comes here before Duzazi has joined the party.
void obj_ch3_couch_overworld_controller::turn_back() {
    if (global::plot != plot::awake || global::tempflag[temp::dead_end_is_told] == 1) return;
    if (global::interact != 0 || the<obj_mainchara>()->x > sees_the_end) return;
    global::tempflag[temp::dead_end_is_told] = 1;
    clear_holders();
    say(dead_end)->free = 1;
}

void obj_ch3_couch_overworld_controller::pop_up() {
    // Without this, the timer would stay above its limit and the leap would start anew each frame.
    // The flag does the same for later visits.
    con = has_nothing_to_do;
    global::flag[flag_couch_popped_up] = 1;
    snd_play_delay(this, snd_popup, 11);
    scr_delay_var(vovazo, &Instance::frame, 1, 3);
    scr_delay_var(vovazo, &Instance::frame, 2, 7);
    scr_delay_var(vovazo, &Instance::frame, 3, 16);
    // The height goes from 2 to 1.5 in frames 0 to 6, to 3 in frames 7 to 13, and back to 2 in
    // frames 16 to 22. The stretches must not overlap, since they all write yscale. step() moves y
    // to match.
    scr_lerpvar(vovazo, &Instance::yscale, 2, 1.5, 6, ease::cubic);
    const Ref<obj_marker> figure = vovazo;
    scr_script_delayed(figure, 7, [figure] { scr_lerpvar(figure, &Instance::yscale, 2, 3, 6, ease::cubic); });
    scr_script_delayed(figure, 13, [figure] { scr_shakeobj(figure); });
    scr_script_delayed(figure, 16, [figure] { scr_lerpvar(figure, &Instance::yscale, 3, 2, 6, ease::cubic); });
}
