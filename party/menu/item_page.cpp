/*
 * Runs the bag page as a small state machine: the player picks a mode, then a thing in its list,
 * then a target or an answer to whether it should be thrown away. USE and TOSS work on the bag and
 * KEY on the key items; thing_at hides that difference from the other methods. After a thing is
 * used or tossed, back_to_things repairs the selection, because the list may have become shorter.
 */
#include "party/menu/item_page.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "flags/party.hpp"
#include "party/bags.hpp"
#include "party/item_use.hpp"
#include "party/items.hpp"
#include "party/keyitems.hpp"
#include "party/menu/drawing.hpp"
#include "party/menu/field_menu.hpp"
#include "party/panel.hpp"
#include "pictures/props.hpp"
#include "sounds/answers.hpp"
#include "sounds/items.hpp"
#include "sounds/menu.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

namespace {

constexpr int places = bag::item_places, columns = 2;
constexpr double left = 70, top = 90, right = 570, bottom = 360, wider_in_japanese = 24;
constexpr double mode_x = 160, mode_distance = 120, mode_y = 102;
constexpr double list_x = 112, column_width = 236, list_y = 154, row_height = 30, name_width = 208;
constexpr double heart_gap = 30;
constexpr Text mode_names[] = {{"USE", "menu_item_use"}, {"TOSS", "menu_item_toss"}, {"KEY", "menu_item_key"}};
constexpr Colour useless = rgb(192, 192, 192);

// Duzazi has made the manual. He would never say that it hurts him.
const Talk manual_returns = {"manual_tossed_first",
                             {{"* (You drop the manual on the floor with a resounding thud.)"},
                              {"duzazi", 0, "* Hey^1, Rova^1.&* What are you doing...?"},
                              {"duzazi", 3, "* Oh no^1!&* Is that the manual?"},
                              {"duzazi", 1, "* Looks like you accidentallly dropped it..."},
                              {"duzazi", 8, "* Here you go^1, Rova^1!&* You don't wanna lose that!"},
                              {"* (You got the Manual.^1)&* (Again.)"}}};
const Talk manual_is_gone = {"manual_tossed_second",
                             {{"* (You tossed the Manual hard.^1)&* (Its pages scatter in the wind.)"},
                              {"duzazi", 9, "* .............."},
                              {"duzazi", 5, "* Umm..^1.&* Th-that's OK^1, Rova^1!&* I can always..."},
                              {"duzazi", 6, "* I'll just make a better one next time!"}}};
const Talk no_words = {"manual_tossed_later", {{"duzazi", 9, "* ..."}}};

// The flag counts tosses up to 2 and picks the words: at 0 the manual comes back, at 1 it is gone
// for good, at 2 the short line is left. toss_thing has already taken the manual out of the bag,
// so scr_itemget has to add it again.
void toss_manual() {
    scr_closemenu();
    clear_holders();
    const double before = global::flag[flag_manuals_tossed];
    const Talk& talk = before <= 0 ? manual_returns : before <= 1 ? manual_is_gone : no_words;
    if (before <= 0) scr_itemget(item::manual);
    if (before <= 1) global::flag[flag_manuals_tossed] += 1;
    say(talk)->free = 1;
}

// Draws Dizura, one of the key items, beside their list. Now and then he wags his tongue.
void draw_dizura() {
    constexpr int period = 75, polite = 50, wag = 5;  // frames: the tongue is out from `polite` on
    // At moments 50 to 54 the image is 1, at 55 to 59 it is 2, and so on in turns up to 74; then
    // image 0 returns for 50 frames.
    const int moment = static_cast<int>(global::time) % period;
    menu::picture(spr_ch3_dw_zavuvo_dizura_tongue, moment < polite ? 0 : 1 + moment / wag % 2, 586, 350);
}

}  // namespace

void ItemPage::open() {
    mode = use;
    stage = modes;
    marks = {};
}

// A result of 0 marks an empty place; the selection relies on it to stay on things that exist.
int ItemPage::thing_at(int place) const { return (mode == key ? global::keyitem : global::item)[static_cast<std::size_t>(place)]; }
std::string ItemPage::name_at(int place) const { return mode == key ? scr_keyiteminfo(thing_at(place)).name : item_menu_name(thing_at(place)); }

// If the player steps back, the earlier stage runs in the same frame.
bool ItemPage::step() {
    // The checks run from the deepest stages to the first. A step forward therefore waits for the
    // next frame, and the press that opens a stage isn't read there at once.
    if (stage == targets) choose_target();
    if (stage == sure) ask_whether_sure();
    if (stage == things) choose_thing();
    return stage != modes || choose_mode();
}

bool ItemPage::choose_mode() {
    move(mode, static_cast<int>(std::size(mode_names)), left_p(), right_p());
    // An empty bag can't be entered, while the key items open even if there are none.
    if (button1_p() && (mode == key || thing_at(0))) {
        snd_play(snd_menu_select);
        stage = things;
        // The comparison serves as the index: 0 for the bag, which USE and TOSS share, and 1 for
        // the key items.
        thing = marks[mode == key];
        return true;
    }
    return buffers.onebuffer >= 0 || !cancels();
}

// Moves in two columns, but only to places that hold something.
void ItemPage::choose_thing() {
    const int marked = thing;
    int next = thing;
    const bool in_left_column = thing % columns == 0;
    // Left and right both lead to the other column: from 2 to 3, and from 3 to 2. Opposite keys
    // pressed together cancel each other out.
    if (left_p() != right_p()) next = in_left_column ? thing + 1 : thing - 1;
    else if (up_p() != down_p()) next = up_p() ? thing - columns : thing + columns;
    // From 3, down leads to 5; if 5 is empty, 4 is tried. If that is empty too, the check below
    // refuses the move.
    if (down_p() && !in_left_column && next < places && !thing_at(next)) next--;  // the last row may have only a left entry
    if (next != thing && next >= 0 && next < places && thing_at(next)) {
        thing = next;
        snd_play(snd_menu_move);
    }
    if (cancels()) {
        stage = modes;
        marks[mode == key] = thing;
        return;
    }
    if (mode == key) {
        if (!confirms_silently()) return;
        buffers.twobuffer = 1;
        const int id = thing_at(marked);  // selected before this frame's move: the thing that the player has seen
        if (scr_keyiteminfo(id).usable) use_key_item(id, marked);
        else snd_play(snd_refuse);
        return;
    }
    if ((mode == use && buffers.twobuffer >= 0) || !confirms_silently(3)) return;
    const Target target = scr_iteminfo(thing_at(thing)).target;
    if (mode == use && target == Target::none) return;
    snd_play(snd_menu_select);
    stage = mode == toss ? sure : targets;
    member = std::min(member, party_size() - 1);
    // choose_target learns from global::charselect whether one member or everybody is meant, so
    // the selection must be set before that stage runs.
    select_member(mode == use && target == Target::member ? member : everybody_picked);
}

void ItemPage::choose_target() {
    const bool for_everybody = global::charselect == everybody_picked;
    // Before the selection moves: the player has seen this member lit.
    if ((for_everybody || buffers.twobuffer < 0) && confirms_silently()) return use_thing();
    if (!for_everybody && move(member, party_size(), left_p(), right_p())) select_member(member);
    if ((for_everybody || buffers.onebuffer < 0) && cancels()) back_to_things();
}

// The effect comes first and the bag changes afterwards. A thing that becomes another one is
// replaced in its place, one that is used up is taken out by scr_itemshift, and otherwise the bag
// stays as it is.
void ItemPage::use_thing() {
    const ItemUse result = scr_itemuse(thing_at(thing));
    for (int slot = 0; slot < 3; slot++)
        if (const std::string& remark = result.remarks[static_cast<std::size_t>(slot)]; !remark.empty()) scr_itemcomment(slot, remark);
    if (result.used_up) report_trophy(trophy_for::using_an_item);
    if (result.becomes) global::item[static_cast<std::size_t>(thing)] = result.becomes;
    else if (result.used_up) scr_itemshift(thing);
    back_to_things();
}

void ItemPage::ask_whether_sure() {
    if (confirms_silently()) toss_thing();
    else if (cancels()) back_to_things();
}

void ItemPage::toss_thing() {
    // Must be read before the shift, since the place may hold the next thing afterwards.
    const int tossed = thing_at(thing);
    scr_itemshift(thing);
    snd_play(snd_discard);
    back_to_things();
    if (tossed == item::manual && scr_havechar(who::duzazi)) toss_manual();
}

// With three things and the last one gone, place 2 is empty and the selection goes to 1. If place
// 0 is empty, the list has run out and the page returns to the modes. The locks are needed because
// step still runs choose_mode in this frame, where a cancel would close the page.
void ItemPage::back_to_things() {
    select_member(-1);
    stage = things;
    if (thing > 0 && !thing_at(thing)) thing--;
    if (thing_at(thing)) return;
    stage = modes;
    marks[mode == key] = thing;
    buffers.onebuffer = buffers.twobuffer = lock_frames;
}

std::string ItemPage::about() const {
    if (stage == modes) return "";
    if (stage == sure) return stringsetsubloc("Really throw away the#~1?", "menu_item_sure", name_at(thing));
    return mode == key ? scr_keyiteminfo(thing_at(thing)).about : scr_itemdesc_single(thing_at(thing));
}

void ItemPage::draw() const {
    const double wider = langopt(0.0, wider_in_japanese);
    menu::box(left - wider, top, right + wider, bottom);
    for (int i = 0; i < static_cast<int>(std::size(mode_names)); i++) {
        const double x = mode_x - wider + mode_distance * i;
        menu::write(x, mode_y, mode_names[i](), stage == modes ? colour::white : i == mode ? menu::chosen : menu::inactive);
        if (stage == modes && i == mode) menu::heart(x - heart_gap, mode_y);
    }
    for (int i = 0; i < places; i++) {
        // In Japanese the left column moves 24 pixels outwards and the right one stays, so their
        // distance grows from 236 to 260.
        const double x = i % columns == 0 ? list_x - wider : list_x + column_width, y = list_y + row_height * (i / columns);
        const std::string name = name_at(i);
        const bool idle = mode == key && !scr_keyiteminfo(thing_at(i)).usable;
        menu::write_within(x + 2, y + 2, name_width, name, menu::shadow);
        menu::write_within(x, y, name_width, name, stage == modes ? menu::inactive : idle ? useless : colour::white);
        if (stage == things && i == thing) menu::heart(x - heart_gap, y);
    }
    if (mode == key && stage == things && scr_keyitemcheck(key::dizura)) draw_dizura();
}
