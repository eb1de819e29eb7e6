// A shop that is free to friends: it has a camera and two Dizuras. Only Zezeruv costs something, and he runs away with the money.
#include "board/camera.hpp"
#include "board/game_room.hpp"
#include "board/layers.hpp"
#include "board/levels/remarks.hpp"
#include "board/points.hpp"
#include "board/props/pickup.hpp"
#include "board/typed_sign.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "flags/show.hpp"
#include "pictures/board.hpp"
#include "sounds/moves.hpp"

namespace {

constexpr Text greeting = {"WELCOME! MY STORE#IS FREE TO FRIENDS!", "board3_shop_free"},
               wanted = {"HO HO! I'VE ALWAYS#WANTED ONE OF THOSE.", "board3_shop_wanted"}, help = {"HELP!", "board3_shop_help"},
               sucker = {"SUCKER", "board3_shop_sucker"}, camera_label = {"CAMERA", "board3_shop_camera"}, dizura_label = {"DIZURA", "board3_shop_dizura"},
               no_charge = {"FREE", "board3_shop_no_charge"};
constexpr int price = 100;  // POINTs

}  // namespace

// Zezeruv is bought by touching him.
struct obj_board_b3camerashop_zezeruv : Object<obj_board_b3camerashop_zezeruv, obj_board_parent> {
    // is_sold is set at the sale and stops a second one; has_fled follows once he is past the left
    // edge, and the shop reads it to change the words under his place.
    bool is_sold = false, has_fled = false;
    FIELDS(is_sold, has_fled)

    obj_board_b3camerashop_zezeruv() { sprite = spr_board_npc_zezeruv; }
    void create() override { wall = make<obj_board_solid>(x, y); }
    void step() override {
        // The wall follows him but lies 4 pixels higher, so that a piece coming from below can
        // overlap him, which the sale needs.
        wall->x = x, wall->y = y - 4;
        scr_depth_board(this);
        escape.step();
        // Noted while he is still sliding, because he destroys himself at the end of the slide and
        // the shop can't ask him afterwards.
        has_fled = has_fled || x < board_tilex(-1);
        if (!active || is_sold || global::interact != 0 || global::flag[flag_points] < price || !touching<obj_mainchara_board>(*this)) return;
        is_sold = true;
        hold_player(*this);
        scr_board_score(this, -price);
        global::flag[flag_points_earned] += price;  // spent POINTs still count as earned
        escape = flee();
    }

private:
    Ref<obj_board_solid> wall;
    Sequence escape;

    // The player is held for 15 + 50 + 20 = 85 frames. The first move takes 20 of the 50, so he
    // stands still for 30 before he slides off. Release and removal of the wall come before
    // destroy, as both belong to him.
    Sequence flee() {
        co_await frames(15);
        scr_lerpvar(this, &Instance::y, y, y - board::cell, 20, ease::quad, ease::in);
        co_await frames(50);
        snd_play(snd_jump, 1, 1.8);
        snd_play(snd_slide_start, 0.4, 1.8);
        scr_lerpvar(this, &Instance::x, x, x - 320, 20);
        co_await frames(20);
        free_player(*this);
        wall->destroy();
        destroy();
    }
};

struct obj_b3camerashop : Object<obj_b3camerashop, obj_board_event> {
    obj_b3camerashop() {
        visible = true;
        depth = layer::board_marks;
    }
    void create() override {
        Parent::create();
        // This Dizura also tells whether the greeting is due: once it has been taken, entered
        // types no sign and draw doesn't wait for one.
        counter_dizura = lay_out("dizura", 1456, 1376);
        dizura = lay_out("dizura", 1568, 1472);
        camera = lay_out("camera", 1456, 1472);
        zezeruv = make<obj_board_b3camerashop_zezeruv>();
        setxy_board(zezeruv, 1344, 1472);
    }

    void entered() override {
        // Paired with snd_resume in left; the music would stay silent if one were changed without
        // the other.
        snd_pause(global::currentsong[1]);
        duzazi->follow = false;
        scr_pathfind_to_point("daroz", 7.5, 6, facing::up);
        scr_pathfind_to_point("duzazi", 3.5, 6, facing::up);
        if (counter_dizura) sign = type_sign(greeting);
    }

    void shown() override {
        // The counter isn't reset between visits, so it passes 30 once and the remark isn't
        // repeated.
        if (++frames_seen == 30) remark("daroz", {"Now THIS is good.", "board3_this_is_good"}, 80);
        if (zezeruv && zezeruv->has_fled) below_zezeruv = sucker;
        // The exchange comes last in the condition, so has_thanked is set only when the sign is
        // really replaced. Moved to the front, it would be used up in the first frame.
        if (!dizura && sign && !std::exchange(has_thanked, true)) {
            sign->destroy();
            sign = type_sign(wanted);
            if (!zezeruv) below_zezeruv = {};
        }
        if (the<obj_board_inventory>()->dizura == 2 && !std::exchange(has_cheered, true)) remark("daroz", {"Hell yeah, 2 Dizuras!", "board3_two_dizuras"}, 60);
        // The key identifies the text. It becomes that of sucker only through has_fled, so this
        // remark follows his flight.
        if (below_zezeruv.key == sucker.key && !std::exchange(has_comforted, true)) remark("daroz", {"Least Dizura's here.", "board3_least_dizura"}, 60);
    }

    void left() override {
        snd_resume(global::currentsong[1]);
        safe_delete(sign);
        duzazi->follow = true;
        if (!zezeruv) below_zezeruv = {};
    }

    void draw() override {
        // A sign has to be typed out before prices appear. Without a sign they appear only if the
        // counter's Dizura is gone, since otherwise a greeting is still to come.
        const bool is_greeted = sign ? sign->textcomplete : !counter_dizura;  // the greeting begins a frame after the screen has arrived
        if (!active || !board_idle() || !is_greeted) return;
        const auto label = [](const Ref<obj_board_pickup>& it, const Text& name) {
            // A label disappears as soon as its thing is picked up and no longer lies there.
            if (!it || it->con != obj_board_pickup::lies) return;
            draw_price_sign(it->x + 16, it->y + 36, name() + "\n" + no_charge());
        };
        label(camera, camera_label);
        label(dizura, dizura_label);
        const bool is_for_sale = zezeruv && !zezeruv->is_sold;
        // Either part may be empty: before the sale this gives "HELP!" above 100, after it "HELP!"
        // alone, then "SUCKER". The line break is added only between two parts, and with neither
        // there is no sign.
        const std::string words = below_zezeruv.key.empty() ? "" : below_zezeruv(), cost = is_for_sale ? std::to_string(price) : "";
        if (!(words + cost).empty()) draw_price_sign(208, 228, words + (words.empty() || cost.empty() ? "" : "\n") + cost);
    }

private:
    Ref<obj_board_pickup> counter_dizura, dizura, camera;
    Ref<obj_board_b3camerashop_zezeruv> zezeruv;
    Ref<obj_board_shopwriter> sign;
    // Goes from help to sucker when he has fled, and is emptied when the party leaves or the sign
    // thanks them after his flight.
    Text below_zezeruv = help;
    int frames_seen = 0;  // in all visits
    bool has_thanked = false, has_cheered = false, has_comforted = false;

    static Ref<obj_board_pickup> lay_out(const char* type, double map_x, double map_y) {
        const Ref<obj_board_pickup> it = make<obj_board_pickup>();
        it->type = type;
        setxy_board(it, map_x, map_y);
        return it;
    }
};
