// Two shops for clothes. Nothing in them costs anything, and it shows.
#include "board/levels/island/island.hpp"
#include "board/levels/island/shop.hpp"
#include "board/levels/remarks.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "overworld/followers.hpp"
#include "overworld/shakes.hpp"
#include "pictures/board.hpp"
#include "pictures/heroes.hpp"
#include "sounds/walking.hpp"

namespace {

constexpr Text touch_it = {"TOUCH THE ITEM#TO WEAR IT!", "fashion_touch"}, you_look_great = {"YOU LOOK GREAT!#HEH, HEH!", "fashion_great"},
               retired = {"GUESS I'M RETIRED.", "fashion_retired"}, please_leave = {"PLEASE LEAVE,#YOU SMELL SO BAD.", "fashion_leave"},
               smells_like = {"SMELLS LIKE#DEZEDOZUV", "fashion_smells"};
constexpr Text ribbon_label = {"RIBBON", "fashion_ribbon"}, deodorant_label = {"PIZZA#DEODORANT#(FOR NERDS)", "fashion_deodorant"};

}  // namespace

struct obj_b2fashionshop1 : Object<obj_b2fashionshop1, obj_island_shop> {
    void entered() override {
        Parent::entered();
        put_up(rova->stink || daroz->stink ? please_leave : is_there(bow) ? touch_it : retired);
        if (is_there(bow) && darudhere()) story = she_is_teased();
    }
    void shown() override {
        if (is_there(bow) || std::exchange(is_worn, true)) return;
        if (says(touch_it)) put_up(you_look_great);
        story = they_admire_it();
    }

private:
    Ref<obj_board_pickup> bow;
    bool is_worn = false;

    void open() override { bow = lay_out("ribbon", 5.5, 4); }
    void draw_labels() const override {
        if (is_there(bow)) label(*bow, ribbon_label());
    }

    Sequence she_is_teased() {
        while (!sign->textcomplete) co_await frames(1);
        co_await frames(30);
        remark("darud", {"Daroz, darling! It's YOU!#Shall I wrap it?", "fashion_wrap"}, 80);
        co_await frames(80);
        pose(*this, "daroz", spr_daroz_walk_right_dw_unhappy, 90);
        scr_shakeobj(su_real);
        snd_play(snd_noise);
        remark("daroz", {"Wrap YOURSELF!", "fashion_yourself"}, 80);
    }
    Sequence they_admire_it() {
        co_await frames(80);
        pose(*this, "duzazi", spr_duzazi_smile_up, 90);
        remark("duzazi", {"Daroz, doesn't Rova look nice?", "fashion_nice"}, 90);
        co_await frames(90);
        pose(*this, "daroz", spr_daroz_walk_right_dw, 100);
        pose(*this, "duzazi", spr_duzazi_walk_left_unhappy, 100);
        remark("daroz", {"Yeah, if he was in second grade.", "fashion_second_grade"}, 90);
    }
};

struct obj_b2fashionshop2 : Object<obj_b2fashionshop2, obj_island_shop> {
    void entered() override {
        Parent::entered();
        put_up(is_there(bow) || is_there(deodorant) ? touch_it : retired);
        duzazi->follow = true;
    }
    void shown() override {
        if (!is_there(bow) && !std::exchange(bow_is_worn, true)) {
            put_up(you_look_great);
            she_says({"THAT'S what we came back for!?", "fashion_came_back"}, spr_daroz_exasperated);
        }
        if (!is_there(deodorant) && !std::exchange(somebody_smells, true)) {
            put_up(smells_like);
            she_says({"You've earned that controller.#And you needed that.", "fashion_needed"}, spr_daroz_walk_right_dw);
        }
    }

private:
    Ref<obj_board_pickup> bow, deodorant;
    bool bow_is_worn = false, somebody_smells = false;

    void open() override {
        bow = lay_out("ribbon", 3, 4);
        deodorant = lay_out("deodorant", 8, 4);
    }
    void draw_labels() const override {
        if (is_there(bow)) label(*bow, ribbon_label());
        if (is_there(deodorant)) label(*deodorant, deodorant_label());
    }
    void she_says(const Text& text, Sprite looks) const {
        pose(*this, "daroz", looks, 101);
        scr_shakeobj(su_real);
        snd_play(snd_noise);
        remark("daroz", text, 90);
    }
};
