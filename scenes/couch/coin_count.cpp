// Below this room's last slide, Daroz or Duzazi says how many coins Rova has caught on the slides so far.
#include "core/globals.hpp"
#include "flags/couch.hpp"
#include "overworld/walking/player.hpp"
#include "scenes/couch/walking_talk.hpp"
#include "text/dialoguer.hpp"

namespace {

const Talk no_coin = {"coin_count_none", {{"daroz", 'K', "* You missed every coin.^1 Every single one.^1 That's talent."}}};
const Talk one_coin = {"coin_count_one", {{"duzazi", 'H', "* You caught a coin^1, Rova!^1 I saw it!"}}};
const Talk some_coins = {"coin_count_some", {{"daroz", '7', "* ~1 coins.^1 Half's mine.^1 I was steering."}}};
const Talk all_coins = {"coin_count_all", {{"duzazi", 'O', "* All ~1 coins!^1 I clapped the whole way down!^1 With both ears!"}}};

constexpr int on_the_way = 36;  // coins up to here; two more are in the next room
constexpr double landing_y = 4700;

}  // namespace

struct obj_coin_count : Object<obj_coin_count> {
    void create() override {
        if (global::flag[flag_couch_coins_counted] == 1) destroy();
    }
    void step() override {
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        if (rova->y < landing_y || rova->sliding || global::interact != 0 || friends_talk() || d_ex()) return;
        int caught = 0;
        for (int i = 0; i < flag_couch_coins.count; i++) caught += global::flag[flag_couch_coins + i] == 1;
        const Talk& verdict = caught == 0 ? no_coin : caught == 1 ? one_coin : caught < on_the_way ? some_coins : all_coins;
        remark(verdict, {std::to_string(caught)});
        global::flag[flag_couch_coins_counted] = 1;
        destroy();
    }
};
