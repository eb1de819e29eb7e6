// Zezeruv sells Dizura for 999 POINTs. Two of the nines are so pale that a photo takes them off the price, though not off the label.
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/game_room.hpp"
#include "board/grey.hpp"
#include "board/layers.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/island/shopkeeper.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/shop_item.hpp"
#include "board/props/tree_gate.hpp"
#include "board/text_box.hpp"
#include "board/tools/camera_frame.hpp"
#include "board/typed_sign.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "fonts.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/shapes.hpp"
#include "sounds/crowd.hpp"

namespace {

constexpr Text buy_him = {"PLEASE BUY THIS BOY!#HE'S MAKING ME LOSE#MY MARBLES!", "b2dizura_buy_him"},
               got_nothing = {"WHAT?#WE GOT NOTHING.", "b2dizura_nothing"}, retired = {"GUESS I'M#RETIRED NOW.", "b2dizura_retired"},
               earned_less = {"HUH? I FEEL LIKE#I EARNED LESS#THAN I THOUGHT.", "b2dizura_less"};
// dizura_thanks() picks between this talk and the next by the price that was paid.
const Talk dirt_cheap = {"b2dizura_dirt_cheap",
                         {{"dizura", "ONE SHOULD NEVER BUY FRIENDSHIP!"},
                          {"dizura", "BUT IF ONE MUST^1, LET IT BE DIRT CHEAP!"},
                          {"dizura", "I WAIT AMONG YOUR ITEMS^1, FOR SOME CHEAP DIRT OF MY OWN!"},
                          {"dizura", "DIG^1, DIG!"}}};
const Talk true_friendship = {"b2dizura_true_friendship",
                              {{"dizura", "YOU DID NOT EVEN WAIT FOR A SALE!"}, {"dizura", "TRUE FRIENDSHIP! IF YOU GET STUCK IN MUD^1, I DIG YOU OUT!"}}};

constexpr int full_price = 999;
// The pale grey is for the two nines that a photo can remove; the dark one is for the last digit,
// the rims and the signs.
constexpr Colour dark_grey = rgb(107, 107, 107), pale_grey = rgb(209, 209, 209);

}  // namespace

// A pale digit of the price. A photo removes it until the next photo, or until the party leaves.
struct obj_b2_pale_nine : Object<obj_b2_pale_nine, obj_board_parent> {
    obj_b2_pale_nine() {
        mask = shape_cell;
        xscale = yscale = 0.5;
        visible = false;
    }
    void screen_left() override { photod = false; }
};

// While Dizura is for sale, shown() sets his price on each frame from the two pale nines. When his
// reference goes empty, it takes that as the sale and starts the thanks. Later entries find no
// Dizura and lead to the other sign and scene.
struct obj_b2savedizura : Object<obj_b2savedizura, obj_board_event> {
    bool is_sold = false;
    FIELDS(is_sold)

    void create() override {
        Parent::create();
        visible = true;
        depth = layer::board_marks;
        open();
    }

    void entered() override {
        // The reference to Dizura decides here, not is_sold.
        put_up(dizura ? buy_him : got_nothing);
        story = dizura ? admire() : ask_for_another();
    }

    void shown() override {
        // His body keeps half a cell below him. When he is gone, it is removed once and the grid
        // is reset, as it was after he was put there.
        if (dizura) setxy(body, dizura->x, dizura->y + board::cell / 2);
        else if (body) safe_delete(body), scr_board_gridreset();
        // Grabbing Zezeruv stops the sign in the middle of the text. It is also marked as
        // complete, since until_sign_is_written() would otherwise wait on for a sign that no
        // longer types.
        if (sign && zezeruv->grabbed) sign->active = false, sign->textcomplete = true;
        const bool aims = exists<obj_board_playercamera>();
        // Only the frame's appearance counts, not its presence. Taking the camera out again brings
        // both nines back, so they have to be removed with the same photo.
        if (aims && !aimed)
            for (const Ref<obj_b2_pale_nine>& nine : nines) nine->photod = false;
        aimed = aims;
        // Both nines in the photo leave 9, one of them 99, none 999. Must come after the reset
        // above, so that the price rises in the same frame.
        if (dizura) dizura->cost = nines[0]->photod && nines[1]->photod ? 9 : nines[0]->photod || nines[1]->photod ? 99 : full_price;
        else if (!is_sold && !bw_ex()) is_sold = true, story = dizura_thanks();
    }

    void left() override {
        if (sign) sign->destroy();
        duzazi->follow = true;
    }

    // Writes the label as three nines whatever the cost is at the moment, so a photo changes the
    // price but not the sign on the sand.
    void draw() override {
        if (!active || !board_idle() || !dizura) return;
        // Puts font and colour back when it goes out of scope.
        const draw::Keep keep;
        draw::state().font = fnt_8bit;
        for (int i = 0; i < 3; i++) {
            // The digits are 16 pixels apart: with Dizura at x 200 they start at 192, 208 and 224.
            // open() places the pale nines by the same sums, so both have to change together.
            const double left = dizura->x - 8 + 16 * i, top = dizura->y + 34;
            draw::state().colour = dark_grey;
            // Four dark copies, 2 pixels to each side, above and below. They have to be drawn
            // before the pale digit, which would be covered otherwise.
            for (const double rim : {-2.0, 2.0})  // else the pale digits can't be seen on the sand
                if (i < 2) draw::text(left + rim, top, "9"), draw::text(left, top + rim, "9");
            draw::state().colour = i < 2 ? pale_grey : dark_grey;
            draw::text(left, top, "9");
        }
    }

private:
    Ref<obj_board_zezeruv_grabbable> zezeruv;
    Ref<obj_board_store_key> dizura;
    Ref<obj_board_solid> body;  // Rova can walk through things for sale, but not through him
    Ref<obj_b2_pale_nine> nines[2];
    Ref<obj_board_shopwriter> sign;
    bool aimed = false, has_called = false, has_asked = false;

    // Sets up the stall once, from create(). The grid is reset last, when the solid body is in
    // place.
    void open() {
        zezeruv = shopkeeper(*this);
        const auto [to_x, to_y] = board_place(*this, 5.5, 4.5);
        dizura = make<obj_board_store_key>(to_x, to_y, [](obj_board_store_key& it) { it.mytype = "dizura"; });
        dizura->cost = full_price;
        body = make<obj_board_solid>(to_x, to_y + board::cell / 2);
        body->yscale /= 2;  // as high as his hitbox, so that he can be addressed from above
        // Only the first two digits get an object; the third can't be removed.
        for (int i = 0; i < 2; i++) nines[i] = make<obj_b2_pale_nine>(dizura->x - 8 + 16 * i, dizura->y + 34);
        scr_board_gridreset();
    }

    void put_up(const Text& text) {
        // The old sign goes first, so there is at most one from here.
        if (sign) sign->destroy();
        sign = type_sign(text);
        sign->textcol = dark_grey;
    }
    // Also ends if the sign is destroyed meanwhile, as its reference is then empty.
    Sequence until_sign_is_written() {
        while (sign && !sign->textcomplete) co_await frames(1);
    }

    Sequence admire() {
        duzazi->follow = false;
        scr_pathfind_to_point("daroz", 3.5, 6, facing::up);
        scr_pathfind_to_point("duzazi", 2.5, 6, facing::up);
        co_await until_sign_is_written();
        // Marked only after the sign is finished, so leaving early doesn't cost Daroz his line.
        if (!std::exchange(has_called, true)) remark("daroz", {"Dizura!!!", "b2dizura_dizura"}, 80);
    }

    // For visits after the sale. The sign comes up each time, but the talk about a second Dizura
    // is held once.
    Sequence ask_for_another() {
        duzazi->follow = true;
        scr_pathfind_to_point("daroz", chance::one_of({1, 2, 9, 10}), 6, facing::up);
        co_await until_sign_is_written();
        if (std::exchange(has_asked, true)) co_return;
        pose(*this, "daroz", daroz_real->rsprite, 80);
        co_await said("daroz", {"Aw. I wanted to get two Dizuras.", "b2dizura_two"}, 70);
        // The answer and the laughter need the host. If he is away, they are not made up for
        // later, because has_asked is already set.
        if (!darudhere()) co_return;
        remark("darud", {"TWO!? With the union breathing down my neck!?", "b2dizura_union"}, 100);
        snd_play_delay(this, snd_crowd_laugh, 20);
    }

    // Started by shown() in the first frame without Dizura and without a text box. is_sold is set
    // along with it, so it isn't started anew on the next frame.
    Sequence dizura_thanks() {
        take_player();
        while (!the<obj_board_inventory>()->dizura) co_await frames(1);
        co_await frames(30);  // the finder holds him up
        if (sign) sign->destroy();
        destroy_all<obj_board_grayregion>();
        // Dizura's own cost can't be read any more, so the flag tells what was paid. 9 and 99 both
        // count as cheap; only 999 earns the other talk and sign.
        const bool at_full_price = global::flag[flag_paid_for_dizura] >= full_price;
        scr_boarddizura_voice();
        if (at_full_price) co_await say(true_friendship);
        else co_await say(dirt_cheap);
        co_await frames(15);
        free_player();
        put_up(at_full_price ? retired : earned_less);
    }
};
