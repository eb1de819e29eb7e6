// Dazerud, a book without its first pages, plays a game in which he looks for a ticket. He sends Rova to the right, where nothing is.
// Meanwhile a wardrobe appears on the first screen.
#include "board/camera.hpp"
#include "board/closet_screens.hpp"
#include "board/props/npc.hpp"
#include "board/text_box.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "flags/consoles.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "party/keyitems.hpp"
#include "pictures/board.hpp"
#include "pictures/people.hpp"
#include "pictures/tv_world.hpp"
#include "rooms/backstage.hpp"
#include "scenes/consoles/console_room.hpp"
#include "show/tv_room.hpp"
#include "sounds/board.hpp"
#include "sounds/items.hpp"

namespace {

// Tells a search in stages, kept in flag_book: 0 and to_the_right while Dazerud mumbles, then
// wardrobe, wardrobe_is_empty and has_ticket. The speeches further down do part of the work: they
// save the stage and change the tags that decide which speech answers next. look_for_ticket() does
// the rest by waiting, first for the board to be busy and idle again, then for finds_ticket.
// create() rebuilds the figures from the flags, so the search goes on where it was left.
constexpr int mumbled_texts = 14;
constexpr draw::Point dazerud_at{9, 3}, wardrobe_at{7, 1};  // cells of the first screen
constexpr double page_frame_speed = 0.05;
constexpr int to_the_right = 1, wardrobe = 2, wardrobe_is_empty = 3, has_ticket = 4;  // flag_book

Ref<obj_board_npc> on_board(draw::Point cell, const char* tag) {  // `cell` is on the first screen, even while the other one is shown
    const auto [left, top] = board::origin();
    return make<obj_board_npc>(left + board::cell * cell.x, top + board::cell * cell.y, [&](obj_board_npc& it) { it.extflag = tag; });
}
// Clearing read makes the next talk count as the first one under the new tag. dazerud3 depends on
// it, because it gives its long answer only when read is 0.
void rename(const std::string& from, const char* to) {
    for (obj_board_npc& it : each<obj_board_npc>())
        if (it.extflag == from) it.extflag = to, it.read = 0;
}

}  // namespace

struct obj_b3bs_dazerud : Object<obj_b3bs_dazerud, obj_console_room> {
    bool finds_ticket = false;  // Dazerud has said that Rova had the ticket all the time
    FIELDS(finds_ticket)

    void create() override {
        const int search = static_cast<int>(global::flag[flag_book]);
        player = make<obj_npc_room>(424, 204);
        player->extflag = search == has_ticket ? "dazerud_after" : "dazerud";
        player->sprite = spr_npc_dazerud_up;
        // The tag selects the speech: stages 0 and 1 give dazerud, 2 gives dazerud2, 3 and 4 give
        // dazerud3.
        figure = on_board(dazerud_at, search >= wardrobe_is_empty ? "dazerud3" : search == wardrobe ? "dazerud2" : "dazerud");
        figure->frame_speed = page_frame_speed;
        // Up to stage 1 the count of talks continues from the flag. At 4 it is 1, so that dazerud3
        // only mumbles. At 2 and 3 it is 0, so a wardrobe opened before the player left still gets
        // its answer.
        figure->read = search < wardrobe ? static_cast<int>(global::flag[flag_book_talks]) : search == has_ticket;
        if (search >= wardrobe) put_wardrobe();
        kept.emplace();
        act = look_for_ticket();
    }

    void step() override {
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.freeroam = piece.nocamtransition = false;
        for (obj_board_writer& box : each<obj_board_writer>()) box.depth = layer::before_the_glass - 1;  // on the television; the board is out of sight
        act.step();
    }

protected:
    // The closet's television takes the place of the console's screen as the area that the base
    // class paints black once the consoles are dead.
    Box glass() const override { return the<obj_closet_tv>()->box(); }

private:
    std::optional<KeptPoses> kept;  // from create() on, because the engine keeps samples of each type
    // player is the one in front of the television, figure is his piece on the board.
    Ref<obj_npc_room> player;
    Ref<obj_board_npc> figure;
    Sequence act;

    static void put_wardrobe() {
        const Ref<obj_board_npc> it = on_board(wardrobe_at, "cupboard");
        // read = 1 keeps the wardrobe's speech out of its first-time branch, which would put
        // flag_book back from 4 to 3.
        if (global::flag[flag_book] >= wardrobe_is_empty) it->frame = 1, it->read = 1;
    }

    Sequence look_for_ticket() {
        // Skipped when create() has already put the wardrobe there. The first wait needs read
        // above 14, so that over_there has had its turn, and a board that is not idle. The second
        // lets the board become idle before the wardrobe appears.
        if (global::flag[flag_book] < wardrobe) {
            while (figure->read <= mumbled_texts || board_idle()) co_await frames(1);
            while (!board_idle()) co_await frames(1);
            put_wardrobe();
            global::flag[flag_book] = wardrobe;
            rename("dazerud", "dazerud2");
        }
        while (!finds_ticket || bw_ex()) co_await frames(1);
        // Reached once had_it is given and bw_ex() is false. Whoever leaves before this is still
        // at stage 3 and can hear had_it again. Whoever returns at stage 4 finds read = 1, so
        // finds_ticket stays false and the ticket isn't handed out twice.
        player->extflag = "dazerud_after";
        snd_play(snd_item);
        global::flag[flag_book] = has_ticket;
        scr_keyitemget(key::trip_ticket);
    }
};

// --- On the board -----------------------------------------------------------------------------------------------------------------------

namespace {

const Text mumbling[mumbled_texts] = {{"Mumble^1, mumble..^1. Where did I put it...", "book_mumbles_1"},
                                      {"It was on page one^1. I have no page one.", "book_mumbles_2"},
                                      {"A ticket^1, mumble^1. One ticket^1. To nowhere.", "book_mumbles_3"},
                                      {"Nowhere is lovely^1. Nobody has ever been there.", "book_mumbles_4"},
                                      {"Somebody left it somewhere^1. That is the trouble.", "book_mumbles_5"},
                                      {"If it is somewhere^1, is it still a ticket to nowhere?", "book_mumbles_6"},
                                      {"Mumble..^1. I had a note about that^1. It is lent out.", "book_mumbles_7"},
                                      {"Are you alone^1? Good^1. Mumble^1. Alone is good.", "book_mumbles_8"},
                                      {"I have but one ticket^1, you see^1. Two of us would be late.", "book_mumbles_9"},
                                      {"They had me read aloud once^1. I mumbled^1. They clapped.", "book_mumbles_10"},
                                      {"Is it under M^1, for mumble^1? No^1, all of me is under M.", "book_mumbles_11"},
                                      {"Every place has a door^1. Nowhere has none^1. Hm. Hm.", "book_mumbles_12"},
                                      {"Mumble..^1. A door^1, yes^1. Two doors^1! Small ones!", "book_mumbles_13"},
                                      {"Mumble^1, mumble..^1. That's right^1, it's in the wardrobe!", "book_mumbles_14"}};
const Talk over_there = {"book_to_the_right", {"Why don't you head over to the right..^1. mumble..."}};
const Talk odd = {"book_odd", {"Mumble..^1. That's odd..^1. I thought it was in the wardrobe..."}};
const Talk had_it = {
    "book_had_it",
    {"Mumble..^1. Not in there^1? Then it can't be found.", "It can't be^1, for nobody has lost it.", "You have held it since you stepped into the room."}};
const Talk only_mumbles = {"book_only_mumbles", {"Mumble^1, mumble..^1. Mumble^1, mumble..."}};
const Talk looked_in = {"book_wardrobe", {"YOU LOOKED IN THE WARDROBE.", "ALAS^1, THE WARDROBE WAS EMPTY!"}};

const BoardSays searches{"dazerud", spr_dw_ch3_board_npc_dazerud, [](obj_board_npc& it) -> Reply {
                             // Saved one higher, because this talk counts too: the first one has
                             // read 0, uses mumbling[0] and saves 1.
                             global::flag[flag_book_talks] = it.read + 1;
                             // Talks 1 to 14 use up the mumbles. The 15th has read 14, which would
                             // be past the end of the array.
                             if (it.read >= mumbled_texts) {
                                 global::flag[flag_book] = to_the_right;
                                 return over_there;
                             }
                             return mumbling[it.read]() + "/%";
                         }};
const BoardSays wonders{"dazerud2", spr_dw_ch3_board_npc_dazerud, [](obj_board_npc&) -> Reply { return odd; }};
const BoardSays knows{"dazerud3", spr_dw_ch3_board_npc_dazerud, [](obj_board_npc& it) -> Reply {
                          if (it.read > 0) return only_mumbles;
                          // look_for_ticket() polls this field. It is set on the first talk only,
                          // since later ones return above.
                          the<obj_b3bs_dazerud>()->finds_ticket = true;
                          return had_it;
                      }};
const BoardSays is_empty{"cupboard", spr_board_cupboard, [](obj_board_npc& it) -> Reply {
                             if (it.read == 0) {
                                 snd_play(snd_board_stairs);
                                 global::flag[flag_book] = wardrobe_is_empty;
                                 // Whichever of the two tags the figure has, it becomes dazerud3
                                 // with read 0, so the next talk gives had_it.
                                 for (const char* name : {"dazerud", "dazerud2"}) rename(name, "dazerud3");
                             }
                             return looked_in;
                         }};

// --- In front of the television -----------------------------------------------------------------------------------------------------------

const Talk fumbles = {"book_fumbles", {"* Mumble^1, mumble..^1. fumble... (It turns a page^1, and turns it back.)", "* (You can hardly make out a word.)"}};
const Talk speak_up = {
    "book_speak_up",
    {"* Mumble..^1. What was that^1, Rova?", "* I can hardly understand you^1, mumble...", "* You should speak up^1. People will think you're a book."}};
const Talk favourite = {"book_favourite",
                        {"* Mumble^1, mumble..^1. That was my favorite game...", "* A shame^1. I never got to the end^1. I haven't got one^1, either."}};
const Says reads{room_dw_b3bs_dazerud, [](Addressable& it, int) -> Reply {
                     // Dead consoles go before the tag, so favourite is said whether the ticket
                     // was found or not.
                     if (consoles_are_dead()) return favourite;
                     return it.extflag == "dazerud_after" ? speak_up : fumbles;
                 }};

}  // namespace
