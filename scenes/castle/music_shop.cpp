// The three owners of the music shop. They wait on the meadow until the party has enough recruits, then they sell bagels in the shop again.
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "party/gifts.hpp"
#include "party/items.hpp"
#include "party/party.hpp"
#include "party/recruits.hpp"
#include "pictures/people.hpp"
#include "rooms/castle.hpp"
#include "rooms/town.hpp"
#include "show/point_display.hpp"
#include "sounds/items.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/slots.hpp"

namespace {

// When the room is created, the trio is placed either in the shop or on the meadow, and one
// condition, is_open, decides which. On the meadow each figure answers with a line of its own. In
// the shop the counter and the figures lead to dialogue 1071, whose choices go on to buy or chat.
// The chat does not play the song itself: it sets con on obj_ch2_room_city_savepoint, whose step
// starts the music once the text is closed.
constexpr int this_chapter = 3, enough_fans = 4;
constexpr double musician_frame_speed = 0.1;

// The limit is inclusive: with three full recruits the shop stays closed, with four it opens. The
// owners ask this in create, so a recruit gained later moves them when their room is next set up.
bool is_open() { return scr_recruits_to_array(Recruits::full, this_chapter).size() >= enough_fans; }

}  // namespace

// Puts the owners into the shop if it is open, else onto the meadow.
struct obj_music_shop_owners : Object<obj_music_shop_owners> {
    void create() override {
        // Both branches test is_open with opposite results, so the trio is never in both rooms. In
        // the shop's closed state nobody is put here, and in other rooms nothing happens.
        if (world::room() == room_shop_music && is_open()) {
            put(250, 150, spr_npc_zik);
            put(396, 98, spr_npc_hatguy);
            put(530, 160, spr_npc_sweet);
        } else if (world::room() == room_castle_tutorial && !is_open()) {
            put(346, 176, spr_npc_sweet);
            put(400, 176, spr_npc_hatguy);
            put(520, 176, spr_npc_zik);
        }
    }

private:
    static void put(double x, double y, Sprite who) { add_moving_npc(x, y, "", who, musician_frame_speed); }
};

// Starts the shop's song after the owners' first chat with the player.
struct obj_ch2_room_city_savepoint : Object<obj_ch2_room_city_savepoint> {
    // con goes from 0 to sings, set from outside by chat, and from there to plays_on, set by step.
    // chat also reads plays_on to tell that the song is already running.
    enum { sings = 10, plays_on = 50 };
    int con = 0;
    FIELDS(con)

    void step() override {
        // The song waits while the chat's text is still open.
        if (con != sings || d_ex()) return;
        mus_initloop("neon_shop.ogg");
        // Leaving sings makes this happen once; otherwise the song would be started again on every
        // step.
        con = plays_on;
    }
};

namespace {

// --- On the meadow --------------------------------------------------------------------------------------------------------------

const Talk great_town = {"sweet_great_town", {"\\m1* This town's GREAT! It has an echo!", "\\m1* I wish everybody was here! Everybody ELSE^1, I mean!"}};
const Talk need_fans = {"cap_need_fans",
                        {"\\m3* Yo! You bring the fans^1, and we open up shop again!", "\\m3* Every enemy you spare's a fan. That's math!",
                         "\\m3* Maybe there's a discount. MAYBE."}};
const Talk keep_recruiting = {"cap_keep_recruiting", {"\\m3* Keep 'em coming! We take anybody with ears!"}};
const Talk the_box = {"zik_the_box", {"\\m2* Gotta keep the box."}};

// The small faces are set up before the line is handed back, because these texts switch between
// speakers with \\m1 to \\m3. The answers of buy and chat skip this, since the question that
// opened dialogue 1071 has already done it.
Reply choir(const Talk& line) {
    scr_miniface_init_sweet();
    return line;
}
const Says sweet{room_castle_tutorial, spr_npc_sweet, [](Addressable&, int) -> Reply { return choir(great_town); }};
// talked is 0 at the first talk, which gives need_fans; from then on he gives keep_recruiting.
const Says cap{room_castle_tutorial, spr_npc_hatguy, [](Addressable&, int talked) -> Reply { return choir(talked ? keep_recruiting : need_fans); }};
const Says zik{room_castle_tutorial, spr_npc_zik, [](Addressable&, int) -> Reply { return choir(the_box); }};

// --- In the shop -----------------------------------------------------------------------------------------------------------------

constexpr double cd_bagel_price = 80;

const Talk needs_fans = {"music_shop_needs_fans", {"* (\"CLOSED. BACK WHEN WE HAVE FANS.\")", "* (\"IF YOU'RE A FAN: HI!!\")"}};
// The counter passes the talk on to the hatguy. While the shop is closed he isn't in the room, so
// needs_fans goes along as the sign to read instead.
const Says over_the_counter{room_shop_music, "counter", [](Addressable&, int) { return answer_by(spr_npc_hatguy, needs_fans); }};
const Says anybody{room_shop_music, 1071};

// The price is spelled out in this text too and has to agree with cd_bagel_price. The choices
// arrive below as 0, 1 and 2 in this order.
const Talk what_will_it_be = {"choir_what_will_it_be", {"\\m3* What'll it be? CD Bagels^1, 80 a piece!"}, {"#Buy", "#Talk", "Leave"}};
const Talk good_ear = {"choir_good_ear", {"\\m3* Good choice! You've got an ear for it! TWO^1, even!"}};
const Talk wont_fit = {"choir_wont_fit", {"\\m3* You carry too much. It won't fit.&\\m2I wouldn't^1, either."}};
const Talk a_bit_short = {"choir_a_bit_short", {"\\m3* Hey! You can't underpay me!&\\m2He's short enough."}};
const Talk nice_music = {"choir_nice_music", {"\\m3* Nice music^1, huh?&\\m2My favorite kind. The on kind."}};
const Talk the_lady = {"choir_the_lady",
                       {"\\m3* Ooh la la! Who is ze lady?&\\m1Cap! Leave her ALONE!", "\\m3* I like her antenna!&\\m1Those are ANTLERS^1, Cap!",
                        "\\m3* I... knew that! I was... uh...", "\\m2* Let's play her a song."}};
const Talk where_is_she = {"choir_where_is_she",
                           {"\\m3* Hey^1, where's the lady?&\\m1She got KIDNAPPED!", "\\m1* Nooo!&\\m3Nooooo!&\\m2No.", "\\m2* Let's cheer up."}};

// The first chat finds con at 0, sets it to sings and goes on to the lines about the lady. Once
// step has moved con to plays_on, chat answers with nice_music. Without such an object in the room
// the loop does nothing and no song follows.
Reply chat() {
    for (obj_ch2_room_city_savepoint& it : each<obj_ch2_room_city_savepoint>()) {
        if (it.con == it.plays_on) return nice_music;
        it.con = it.sings;
    }
    return scr_havechar(who::zideza) ? the_lady : where_is_she;
}
Reply buy() {
    // Exactly 80 is enough and leaves 0; with 79 the deal ends here.
    if (global::gold < cd_bagel_price) return a_bit_short;
    // This call both hands over the bagel and reports whether it fitted. The gold is taken after
    // that check, so a full bag costs nothing.
    const Gift gift = scr_itemget_anytype_text(item::cd_bagel, "item");
    if (gift.noroom) return wont_fit;
    global::gold -= cd_bagel_price;
    snd_play(snd_coins);
    go_on(good_ear);
    return gift.message;
}
const Dialogue bagels{1071,
                      []() -> Reply {
                          // The money display appears together with the question, so the player
                          // sees the gold before choosing.
                          make<obj_moneydisplay>();
                          return choir(what_will_it_be);
                      },
                      [](int choice) -> Reply {
                          if (choice == 0) return buy();
                          // Leave is choice 2 and ends the talk without a reply.
                          return choice == 1 ? chat() : nothing;
                      }};

}  // namespace
