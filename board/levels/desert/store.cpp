// The host's store in the hut. He sells a key and a TV dinner. Once Daroz can lift, she steals the key.
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walks.hpp"
#include "board/props/npc.hpp"
#include "board/props/shop_item.hpp"
#include "board/props/tv_dinner.hpp"
#include "board/typed_sign.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "flags/show.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/board.hpp"
#include "sounds/crowd.hpp"

namespace {

constexpr Text offer = {"NEED HEALING IN#BATTLE? TRY OUR#IN-GAME PURCHASES!", "b1store_offer"}, later = {"BUY MORE LATER!!", "b1store_later"},
               hey_thief = {"HEY THIEF!GET A KEY!#JUST 250 POINTS!", "b1store_hey_thief"}, thief = {"THIEF!!", "b1store_thief"},
               key_label = {"KEY", "b1store_key"};
constexpr Text save_up = {"Then save up those POINTs, folks!#I accept no tears!", "b1store_save"},
               have_saved = {"Then save up those POINTs, folks!#You HAVE? Then SPEND them!", "b1store_spend"};

const Talk no_points = {"b1store_no_points", {"NO POINTS^1, NO KEY! I HAVE A MOTHER TO FEED!", "THEY'RE ALL OVER MY BOARD^1! PICK A FIGHT!"}};
const Talk can_buy = {"b1store_can_buy", {"YOU HAVE THE POINTS! FACE THE KEY^1, PRESS^1, AND PAY!"}};
const Talk sold = {"b1store_sold", {"THE KEY IS GONE^1! I NEVER LIKED IT. I LOVED IT."}};
// The key itself tells how things stand: once it no longer exists it is sold, and until then the
// points are compared with its own cost, so 250 are enough for a price of 250.
const BoardSays shopkeeper{"b1store", spr_board_npc_darud, [](obj_board_npc&) -> Reply {
                               const Ref<obj_board_store_key> key = the<obj_board_store_key>();
                               if (!key) return sold;
                               return global::flag[flag_points] >= key->cost ? can_buy : no_points;
                           }};

constexpr int key_price = 250;
constexpr double key_x = 1760, key_y = 208;                      // on the map
constexpr draw::Point beside_key{256, 208}, tossed_to{224, 96};  // in the room
constexpr double out_of_the_door = 320;
constexpr int patience = 300;  // frames after which the theft goes on, even if Daroz or the stolen key hasn't arrived

constexpr std::string_view browse =
    "up 20 up-right 3 right 8 up-right 3 up 23 up-left 1 left 2 still 16 down 10 left 20 up-left 1 up 7 still 3 right 3 still 12 left 4 down 8 down-right 2 right 19 "
    "up-right 1 up 8 up-left 1 left 2 still 20 down 27 down-left 2 still 1 left 17 down 16";
constexpr std::string_view looks_around = "left 4 right 3 left 4 right 3 left 4 right 3 left 4 right 3 left 4 right 3 left 4 right 3 up-left 1 up 4";
constexpr std::string_view sneaks_out = "down 4 down-right 4 right 9 down-right 6 right 11 down 91";

}  // namespace

// entered() picks one story per visit from the theft, the lifting flag and talks, and shown()
// keeps the signs and goods in step with it. key, heal and shopwriter are Refs that turn empty
// when their object is gone, and the checks on them rest on that.
struct obj_b1store : Object<obj_b1store, obj_board_event> {
    bool darozshoplift = false;  // Daroz has stolen the key
    int talks = 0;               // talks between the host and the friends in the store, 0 to 2
    FIELDS(darozshoplift, talks)

    obj_b1store() {
        visible = true;
        depth = layer::board_marks;
    }

    void entered() override {
        snd_pause(global::currentsong[1]);
        // The key is made only on the first visit, so one that is sold doesn't come back, while
        // the dinner is put out again on any visit when it is missing.
        if (visit == 1) open();
        if (!heal) heal = instance_create_board<obj_board_duveviro>(8, 4.5);
        has_pockets = obj_board_duveviro::fits();
        put_up(darozshoplift && key ? hey_thief : offer);
        // The order matters: a theft that has happened goes before everything else, then comes the
        // chance to steal, and only then the talks by number. Without a key there is nothing to
        // steal, so the talks go on.
        story = darozshoplift                                   ? slink_off()
                : global::flag[flag_daroz_can_lift] == 1 && key ? steal()
                : talks == 0                                    ? look_at_goods()
                : talks == 1                                    ? explain_points()
                                                                : wait_at_door();
    }

    void shown() override {
        if (is_theft) {
            if (key) key->buffer = 2;
            if (heal) heal->tempblock = true;
        } else if (heal) {
            heal->tempblock = false;
        }
        if (story.over()) name_price();
        // Comparing with the text that is already up keeps the sign from being started again in
        // each frame.
        if (!heal && !darozshoplift && shopwriter && shopwriter->shopstring != later()) put_up(later);
        if (!key && darozshoplift && shopwriter && shopwriter->shopstring != offer()) shopwriter->destroy();  // the party has paid after all
    }

    void left() override {
        snd_resume(global::currentsong[1]);
        if (shopwriter) shopwriter->destroy();
        daroz->freeroam = is_theft = false;
        // A stolen key that isn't paid for is put at its place on the map when the party leaves,
        // wherever it lay in the room.
        if (darozshoplift && key) setxy_board(key, key_x, key_y);
    }

    void draw() override {
        if (!active || !board_idle()) return;
        const draw::Keep keep;
        draw::state().colour = colour::white;
        // No price is drawn while a grabbed object exists, for instance the key in Daroz's hands.
        if (key && !exists<obj_board_grabobject>()) {
            draw_price_sign(key->x + 16, key->y + 36, key_label() + "\n" + fmt::format("{}", key->cost));
        }
        if (!heal || heal->con != obj_board_duveviro::offered) return;
        // Comes after the key's price, since the colour holds for whatever is drawn next.
        if (!has_pockets) draw::state().colour = colour::grey;
        draw_price_sign(heal->x + 16, heal->y + 36, string_hash_to_newline_ex(heal->mystring));
    }

private:
    Ref<obj_board_store_key> key;
    Ref<obj_board_duveviro> heal;
    Ref<obj_board_shopwriter> shopwriter;
    bool is_theft = false, has_pockets = true, has_named_price = false;

    void open() {
        key = instance_create_board<obj_board_store_key>(3, 4.5);
        key->cost = key_price;
        key->active = true;
        const Ref<obj_board_npc> host = instance_create_board<obj_board_npc>(5.5, 1.25);
        host->extflag = "b1store";
        host->active = true;
        host->take_shape();
        for (const auto& [column, row] : {draw::Point{3, 4.5}, {8, 4.5}, {5.5, 0.75}}) board_puff(board_tilex(column), board_tiley(row));
        scr_board_gridreset();
    }

    void put_up(const Text& text) {
        if (shopwriter) shopwriter->destroy();
        shopwriter = type_sign(text);
    }

    // If Rova comes near the key without enough POINTs, the host tells him how many he has.
    void name_price() {
        const int points = static_cast<int>(global::flag[flag_points]);
        // He speaks once at most, and only with Rova within a cell and a quarter of the key. At
        // 249 points he speaks, at 250 he doesn't.
        if (has_named_price || !key || points >= key->cost || std::hypot(rova->x - key->x, rova->y - key->y) > 1.25 * board::cell) return;
        has_named_price = true;
        remark("darud", {"That key is ~1 POINTs! You have ~2!#I counted TWICE!", "b1store_counted"}, 110, {as_value(key->cost), as_value(points)});
    }

    // Waits for this many frames in which the player neither buys nor reads.
    Sequence free_frames(int count) {
        // With a count of 8, five frames of reading make the wait last 13. A count of 0 returns at
        // once.
        for (; count > 0; count -= global::interact == 0) co_await frames(1);
    }

    // --- Daroz can't lift yet ------------------------------------------------------------------------------------------------
    Sequence look_at_goods() {
        co_await free_frames(8);
        scr_play_daroz_recording(walk_of(browse));
        co_await free_frames(122);
        // Raised before the remarks, so a party that leaves in the middle gets the next talk on
        // its next visit.
        talks = 1;
        remark("daroz", {"How do I beat up the shopkeeper?", "b1store_beat"}, 80);
        co_await free_frames(73);
        remark("darud", {"Get in line, missy!", "b1store_line"}, 90);
        co_await free_frames(20);
        snd_play(snd_crowd_laugh);
    }

    Sequence explain_points() {
        co_await free_frames(8);
        scr_pathfind_to_point("daroz", 4, 6, facing::down);
        co_await free_frames(52);
        talks = 2;
        remark("darud", {"Back already? Are you#CRYING for a BUYING?", "b1store_crying"}, 100);
        co_await free_frames(111);
        // If the key has been bought, the dinner's price counts. With neither left the price is 0,
        // and have_saved is said.
        const int price = key ? key->cost : heal ? heal->cost : 0;
        remark("darud", global::flag[flag_points] >= price ? have_saved : save_up, 120);
        co_await free_frames(231);
        pose(*this, "duzazi", duzazi_real->lsprite, 156);
        remark("duzazi", {"I see! POINTs can be traded for goods and services!", "b1store_goods"}, 145);
    }

    Sequence wait_at_door() {
        co_await free_frames(8);
        scr_pathfind_to_point("daroz", 4, 6, facing::down);
    }

    // --- Daroz can lift ------------------------------------------------------------------------------------------------------------
    Sequence steal() {
        co_await free_frames(15);
        scr_pathfind_to_point("daroz", beside_key.x, beside_key.y, facing::left, 0);
        // Ends when she is beside the key, when it has been bought, or after 300 free frames. The
        // key is checked again afterwards, because the party can still pay during these waits.
        for (int waited = 0; key && waited < patience && !scr_board_checklocation("daroz", beside_key.x, beside_key.y); waited++) co_await free_frames(1);
        if (key) co_await free_frames(30);
        if (!key) co_return scr_pathfind_to_point("daroz", 3, 6, facing::down);  // the party has paid for it

        // Both stay set until the last line of the theft. cantleave keeps the party in the room,
        // so the key comes to rest before left() can move it.
        is_theft = rova->cantleave = true;
        shopwriter->destroy();
        daroz->freeroam = true;
        board_lift(daroz, key)->drawreticle = false;
        co_await free_frames(10);
        scr_shakeobj(daroz_real);
        snd_play(snd_crowd_gasp);
        // From now on entered() chooses slink_off(), and left() moves the key on the map.
        darozshoplift = true;
        remark("daroz", {"...You didn't see that.", "b1store_see"}, 80);
        scr_play_daroz_recording(walk_of(looks_around));
        co_await free_frames(10);
        put_up(thief);
        co_await free_frames(39);
        daroz->facing = facing::up;
        daroz->doagrab = true;  // throws the stolen key
        co_await free_frames(2);
        scr_play_daroz_recording(walk_of(sneaks_out));
        // Two things have to be true: the key lies at its landing place, and Daroz is out of the
        // door. After 300 free frames the scene goes on regardless, and the lines below bring the
        // key to the same place.
        for (int waited = 0; waited < patience && !(has_landed() && daroz->y >= out_of_the_door); waited++) {
            // Rova is pushed down 4 pixels a frame while the key touches him, so that he doesn't
            // stay stuck in it.
            if (key && touching_at<obj_mainchara_board>(*key, key->x, key->y) == rova) rova->y = scr_even(rova->y) + 4;
            co_await free_frames(1);
        }
        // If she still holds the key, it is thrown and gets 20 frames before its place is set, or
        // the throw could carry it off again.
        if (exists<obj_board_grabobject>()) scr_board_forcethrow(), co_await frames(20);
        if (key) key->x = tossed_to.x, key->y = tossed_to.y, key->visible = true;
        is_theft = rova->cantleave = false;
    }
    // Allows less than a pixel either way, and is false for a key that is gone.
    bool has_landed() const { return key && std::abs(key->x - tossed_to.x) < 1 && std::abs(key->y - tossed_to.y) < 1; }

    Sequence slink_off() {
        daroz->facing = facing::up;
        if (key) co_await free_frames(80);
        if (!key) co_return co_await wait_at_door();  // the party has paid for it, perhaps just now
        // left() takes this back when the party goes.
        daroz->freeroam = true;
        scr_play_daroz_recording(walk_of("down 36"));
    }
};
