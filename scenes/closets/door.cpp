/*
 * Runs a closet's exit from the question at the lock to the opened door. The room selects a row of
 * the lock table, and with it the code, the flag and the description. Addressing the door starts a
 * sequence that step() advances frame by frame: it asks, shows the wheels and goes on to open() or
 * fail(). Declining, failing and opening all end in let_go(), which gives control back to the
 * player. Between attempts, resultcheck remembers which hint is due, while global flags keep the
 * opened locks and the near misses of the first closet.
 */
#include "scenes/closets/door.hpp"

#include "board/closet_screens.hpp"
#include "board/props/grass.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "flags/closets.hpp"
#include "flags/night.hpp"
#include "flags/show.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/closets.hpp"
#include "pictures/dozadov.hpp"
#include "rooms/puzzle_closets.hpp"
#include "scenes/closets/first.hpp"
#include "show/code_entry.hpp"
#include "sounds/doors.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"

namespace {

constexpr int time_to_see = 30;             // frames for which the result's colour is visible before the text
constexpr int frame_stays = 10;             // frames for which the box stays open, for a hint that follows at once
constexpr int tufts_that_hide_nothing = 4;  // with more of them the digits can't be read yet

const Talk movies = {"closet_lock_movies", {"* (A parental lock^1, against \"R-RATED MOVIES\".^1 It wants a number^1, or a parent.)"}};
const Talk videos = {"closet_lock_videos", {"* (A parental lock^1, against \"MUSIC VIDEOS\".^1 Some parent must have heard one.)"}};
const Talk undefined = {"closet_lock_undefined", {"* (A parental lock.^1 What it prevents seems to be undefined.^1 Perhaps a rocket.)"}};
// Has answers but no text of its own, because what_it_is sends the description of the lock ahead
// of it with go_on().
const Talk enter_code = {"closet_lock_enter", {}, {"#Enter Code", "#Do Not"}};
const Talk wrong = {"closet_lock_wrong", {"* (wrong combination!)"}};
const Talk right = {"closet_lock_right", {"* (You entered the numbers knowingly.)"}};
const Talk that_was_close = {"closet_lock_close", {{"duzazi", 'J', "* Oh!^1 That one felt close."}}};
const Talk other_order = {"closet_lock_order",
                          {{"duzazi", 'J', "* I think those ARE the digits!"}, {"duzazi", '2', "* Perhaps they'd like to stand in another order."}}};

struct Lock {
    Room room;
    // A string and not a number, because the entry on the wheels is a string too and same_digits()
    // sorts the characters.
    const char* code;
    Flag is_open;
    const Talk& prevents;
};
const Lock locks[] = {{room_dw_puzzlecloset_1, "524", flag_closet_1_open, movies},
                      {room_dw_puzzlecloset_2, "1225", flag_closet_2_open, videos},
                      {room_dw_puzzlecloset_3, "543210", flag_closet_3_open, undefined}};

// Valid only in the three rooms of the table: the result of the search is dereferenced unchecked,
// so a door in another room needs a row first.
const Lock& lock() { return *std::ranges::find(locks, world::room(), &Lock::room); }

// Until the televisions are on, the player can't decline: the wheels for the code appear at once.
const Dialogue what_it_is{1304,
                          []() -> Reply {
                              if (global::flag[flag_closet_1_screens] == 0) return lock().prevents;
                              go_on(lock().prevents);
                              return enter_code;
                          },
                          [](int) -> Reply { return nothing; }};

// Returns the Dozadovs who wonder about the code. They are there as long as the door is shut.
std::vector<Ref<obj_npc_room>> bystanders() {
    // Collected before anything is done to them, so that callers can destroy them while going
    // through this list instead of the live instances.
    std::vector<Ref<obj_npc_room>> found;
    for (obj_npc_room& it : each<obj_npc_room>())
        if (it.sprite == spr_dozadov_Idle) found.push_back(it);
    return found;
}

// Sorts its own copies, so the order drops out but repeated digits still count. "542" and "524"
// both become "245" and match; "1225" and "1255" don't.
bool same_digits(std::string a, std::string b) {
    std::ranges::sort(a), std::ranges::sort(b);
    return a == b;
}

// The talk is held by reference while the sequence is suspended, so pass only talks that live on,
// like the constants above. Side and stay are set before the wait, while the box is still open.
Sequence say_above(const Talk& talk, int stay = 0) {
    const Ref<obj_dialoguer> box = say(talk);
    box->side = box_at::top;
    box->stay = stay;
    co_await box;
}

}  // namespace

void hang_up_closet_sign(double x, double y) { scr_dark_marker_depth(x, y, layer::tv_wall, scr_loc_get_sprite("spr_closet_sign")); }

obj_dw_puzzlecloset_dooriel::obj_dw_puzzlecloset_dooriel() { sprite = spr_closet_door; }

void obj_dw_puzzlecloset_dooriel::create() {
    scr_darksize(this);
    mask = Sprite();                                  // the whole sprite is solid
    depth = layer::standing_at(y + height()) + 1000;  // behind all that stands at the same height
    // Comes before the early return and the removal below, so the sign hangs there whether the
    // door is shut or gone.
    hang_up_closet_sign(x - 6, y - 50);
    // The door stays only if its own lock is unopened and the sword route hasn't got as far as
    // night_is::won. Otherwise it goes, together with the bystanders, who would be puzzling over
    // nothing.
    if (global::flag[lock().is_open] == 0 && !at_least(global::flag[flag_sword_route], night_is::won)) return;
    for (const Ref<obj_npc_room>& it : bystanders()) it->destroy();
    destroy();
}

void obj_dw_puzzlecloset_dooriel::addressed() {
    // While a sequence is running, another press must not replace it, as that would cut it off
    // halfway.
    if (story.over() && buffer <= 0) story = ask_for_code();
}

void obj_dw_puzzlecloset_dooriel::step() {
    if (buffer > 0) buffer--;
    story.step();
}

Sequence obj_dw_puzzlecloset_dooriel::ask_for_code() {
    hold_player(*this);
    // The same flag decides in what_it_is whether answers are offered. Without them global::choice
    // says nothing about this box, so it mustn't be looked at.
    const bool may_decline = global::flag[flag_closet_1_screens] != 0;
    scr_text(1304);
    d_make()->side = box_at::top;
    while (d_ex()) co_await frames(1);
    if (may_decline && global::choice != 0) {
        // A hint that fail() held back can still come here: order_is_wrong remains set until the
        // digits have been seen, and declining is then enough to hear it.
        co_await hint();
        co_return let_go();
    }

    const Ref<obj_codeentry> wheels = make<obj_codeentry>(x, y);
    wheels->correctcode = lock().code;
    wheels->side = box_at::top;
    wheels->noquit = true;
    while (wheels->result == obj_codeentry::undecided) co_await frames(1);
    co_await frames(time_to_see);
    const bool is_right = wheels->result == obj_codeentry::right;
    // Copied because the wheels are destroyed next. The copy lives in this sequence for as long as
    // fail() looks at it.
    const std::string tried = wheels->entrystring;
    wheels->destroy();
    if (is_right) co_await open();
    else co_await fail(tried);
}

void obj_dw_puzzlecloset_dooriel::let_go() {
    free_player(*this);
    buffer = 3;
    the<obj_mainchara>()->onebuffer = 5;
}

// --- The wrong number --------------------------------------------------------------------------------------------------------------------

Sequence obj_dw_puzzlecloset_dooriel::fail(std::string_view tried) {
    // Must run before the box opens, since it may set resultcheck, on which the next line and
    // hint() depend. The third closet doesn't count near misses.
    if (world::room() != room_dw_puzzlecloset_3 && same_digits(std::string(tried), lock().code)) count_near_miss();
    co_await say_above(wrong, resultcheck == felt_close ? frame_stays : 0);
    // Any wrong number will do, near miss or not. The scene itself waits until global::interact is
    // 0.
    if (world::room() == room_dw_puzzlecloset_1) the<obj_dw_puzzlecloset_1_consolesequence>()->start_console();
    co_await hint();
    let_go();
}

// Duzazi's hints. He mentions the wrong order only if the player has seen all three digits.
Sequence obj_dw_puzzlecloset_dooriel::hint() {
    const Ref<obj_dw_puzzlecloset_1_solidarea> strip = the<obj_dw_puzzlecloset_1_solidarea>();
    // The strip is looked for in each closet, and where there's none this is simply false. Where
    // there is one, it must have been pressed, and at most 4 tufts may be left: with 5 the hint
    // waits.
    const bool has_seen_all = strip && strip->everpressed && count<obj_board_grabbablegrass>() <= tufts_that_hide_nothing;
    if (resultcheck == felt_close) co_await say_above(that_was_close);
    else if (resultcheck == order_is_wrong && has_seen_all) co_await say_above(other_order);
    else co_return;
    resultcheck = hint_given;
}

// In the first closet, with the code "524", trying "542" raises the count to 1 and sets
// felt_close. Trying "245" next raises it to 2 and sets order_is_wrong, even over hint_given.
// Elsewhere only the first near miss has an effect.
void obj_dw_puzzlecloset_dooriel::count_near_miss() {
    if (resultcheck == none) resultcheck = felt_close;
    if (world::room() != room_dw_puzzlecloset_1) return;
    global::flag[flag_closet_1_near_misses] += 1;
    if (global::flag[flag_closet_1_near_misses] >= 2) resultcheck = order_is_wrong;
}

// --- The right number --------------------------------------------------------------------------------------------------------------------

Sequence obj_dw_puzzlecloset_dooriel::open() {
    co_await say_above(right);
    // Set before the animation, so that create() removes the door on later visits.
    global::flag[lock().is_open] = 1;
    is_opening = true;

    for (const Ref<obj_npc_room>& it : bystanders()) {
        // A marker with the same picture, place and depth stands in for each bystander, who thus
        // can leave without being an answering character any longer.
        const Ref<obj_marker> he = scr_dark_marker_depth(it->x, it->y, it->depth, it->sprite);
        he->frame_speed = 0.2;
        it->destroy();
        // The marker is captured by value, because this runs 15 frames later, when the loop is
        // long over.
        scr_script_delayed(he, 15, [he] {
            scr_lerpvar(he, &Instance::x, he->x, he->x - 120, 45, ease::quad);
            scr_lerpvar(he, &Instance::alpha, 1, 0, 45, ease::quad);
            scr_doom(he, 45);
        });
    }

    using Door = obj_dw_puzzlecloset_dooriel;
    for (const double pitch : {0.5, 0.25, 0.2}) snd_play(snd_gate, 1, pitch);
    // The lock takes 20 frames to open and rests for 4 more. Its fading then takes 8, which the
    // waits of 7 and 1 cover, so it's gone when the door starts to move.
    scr_lerpvar(this, &Door::unlockindex, 0, 10, 20);
    co_await frames(24);
    scr_lerpvar(this, &Door::fade, 1, 0, 8);
    co_await frames(7);
    snd_play(snd_switch, 1, 0.5);
    snd_play_delay(this, snd_switch, 1, 1, 0.833);
    snd_play_delay(this, snd_switch, 2, 1, 1.167);
    co_await frames(1);
    for (const auto& [volume, pitch] : {std::pair{1.0, 0.5}, {0.8, 0.4}, {0.7, 0.3}}) snd_play(snd_dooropen, volume, pitch);
    scr_lerpvar(this, &Door::openindex, 0, 5, 10);
    co_await frames(10);
    // Comes before destroy() because it still writes to the door's own buffer.
    let_go();
    destroy();
}

void obj_dw_puzzlecloset_dooriel::draw() {
    draw_self_sprite(*this, spr_closet_door, openindex);
    // Drawn after the door to lie on top of it. The fade applies to the lock alone.
    draw::sprite(spr_closet_lock, unlockindex, x, y, {xscale, yscale, 0, colour::white, fade});
}
