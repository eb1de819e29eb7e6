/*
 * Takes the party from the board into a battle and back. run_battle() stops the pieces, slides the
 * furniture out, starts the battle and waits until its controller has come and gone; then it
 * records a defeat or leaves the rest to read_results(), which counts up the card, pays and
 * records the rank. During the battle, board_battle_rules and end_step() feed the three counters
 * that grade() judges. `con` tells the other methods which part is running. The encounter's number
 * and flag are read after the furniture's wait, so the maker has time to set them.
 */
#include "board/battles/manager.hpp"

#include "battle/back.hpp"
#include "battle/controller.hpp"
#include "battle/encounters.hpp"
#include "board/battles/fight.hpp"
#include "board/game_room.hpp"
#include "board/health.hpp"
#include "board/layers.hpp"
#include "board/points.hpp"
#include "board/tools/grab.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/battle.hpp"
#include "flags/board.hpp"
#include "flags/board_battles.hpp"
#include "flags/show.hpp"
#include "gfx/fades.hpp"
#include "gfx/screen_copy.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "show/bubbles.hpp"
#include "show/ranks.hpp"
#include "sounds/board_screens.hpp"
#include "sounds/fanfares.hpp"

namespace {

constexpr int leaves_for = 15, returns_for = 25;  // frames
constexpr double furniture_sinks = 300, host_steps_aside = 512;
constexpr int repeated_encounters[] = {110, 111, 113};  // encounters that are repeated after a defeat, which isn't graded

}  // namespace

// Counts turns and tension for the manager during the battle.
struct board_battle_rules : Object<board_battle_rules, obj_battlerules> {
    std::array<double, party_slots> chosen{};  // TP of this turn's choices. They count once the player can't take them back any more

    void party_turn() override { the<obj_gameshow_battlemanager>()->turns++; }
    void tension_gained(double tp) override {
        // Example: hero 0 makes a choice worth 40, so chosen[0] is 40 and the turn passes to hero
        // 1. If the player goes back to hero 0, step() clears the 40 again, and it is never
        // counted.
        if (is_choosing()) chosen[global::charturn] += tp;
        else the<obj_gameshow_battlemanager>()->tpgained += tp;
    }
    void step() override {
        if (is_choosing()) {
            chosen[global::charturn] = 0;  // this hero has yet to choose, perhaps once more
            return;
        }
        for (const double tp : chosen) the<obj_gameshow_battlemanager>()->tpgained += tp;
        // Cleared at once, or the same choices would be added again in the next frame.
        chosen = {};
    }
    static bool is_choosing() { return global::charturn < party_slots; }
};

// The board's picture from the battle's start flies towards the player.
struct obj_frozen_board : Object<obj_frozen_board> {
    static constexpr int still_frames = 7, flight_frames = 10;
    static constexpr double final_size = 4;
    int timer = -1;  // the picture is taken a frame before the battle begins
    draw::Surface picture;

    obj_frozen_board() { depth = layer::letters - 10; }
    void step() override {
        if (++timer > still_frames + flight_frames) destroy();
    }
    void draw() override {
        if (!picture) return;
        // At timer 7 `away` is 0 and the picture has its own size. At 12 it is 0.5, which gives
        // size 2.5 and half the opacity; at 17 it is 1, with size 4 and nothing left to see.
        // Before 7 the max keeps it still.
        const double away = std::max(0.0, static_cast<double>(timer - still_frames) / flight_frames), size = lerp(1, final_size, away);
        const double w = camerawidth(), h = cameraheight();
        // Grows around the middle of the view: at size 2.5 in a view 640 wide, the left edge lies
        // at 320 * -1.5 = -480 and the right one at 1120.
        draw_screen_copy(picture, camerax() + w / 2 * (1 - size), cameray() + h / 2 * (1 - size), {size, size, 0, colour::white, 1 - away});
    }
    void draw_end() override {
        // Taken once, at the end of the first frame drawn. draw() shows nothing until then, so the
        // picture can't contain itself.
        if (!picture) copy_screen(picture);
    }
};

obj_gameshow_battlemanager::obj_gameshow_battlemanager() { depth = layer::board_front + 10; }

void obj_gameshow_battlemanager::create() {
    scr_board_battlehealth();
    snd_play_delay(this, snd_twinkle, 3, 1, 1.1);
    snd_play_delay(this, snd_twinkle, 10, 1, 1.2);
    global::flag[flag_battles_begun] += 1;
}

// Updates `active` of all board objects, however the battle has ended.
void obj_gameshow_battlemanager::clean_up() {
    for (obj_board_parent& it : each<obj_board_parent>()) it.screen_shown();
    global::rank1hurtcount = 0;
}

void obj_gameshow_battlemanager::begin_step() {
    // Entry 0 of global::hp is not watched: places 0 to 2 here stand for entries 1 to 3 there.
    for (std::size_t i = 0; i < hp_before.size(); i++) hp_before[i] = global::hp[i + 1];
}
void obj_gameshow_battlemanager::end_step() {
    if (con != battle_runs) return;
    bool hurt = false;
    // Compares only the start and the end of a frame. Two heroes hurt in one frame count once, and
    // a loss of 10 that is healed by 20 in the same frame doesn't count.
    for (std::size_t i = 0; i < hp_before.size(); i++) hurt = hurt || global::hp[i + 1] < hp_before[i];
    hitcount += hurt;
}

void obj_gameshow_battlemanager::move_furniture(bool away) {
    const Ref<obj_ch3_gameshow> room = the<obj_ch3_gameshow>();
    // Without the show's room there is nothing to move, and the battle goes on all the same.
    if (!room) return;
    const int time = away ? leaves_for : returns_for;
    const ease::Way way_there = away ? ease::in : ease::out;
    // Moves by a distance from where the thing stands now, so a call with true needs one with
    // false later, after the first slide has ended. Otherwise things stay at the wrong height.
    for (const Ref<obj_marker>& it : {room->couch, room->gameconsole, room->wires, room->playerpodiums})
        if (it) scr_lerpvar(it, &Instance::y, it->y, it->y + (away ? furniture_sinks : -furniture_sinks), time, ease::quad, way_there);
    for (const Ref<obj_marker>& it : {room->gameconsole, room->wires})
        if (it) scr_lerpvar(it, &Instance::alpha, away ? 1 : 0, away ? 0 : 1, away ? 5 : 33);
    if (!away && global::flag[flag_host_is_away] == 1) scr_resetgameshowcharacter("darud");  // the host can leave while a battle runs
    else if (const Ref<obj_actor_darud> host = room->darud)
        scr_lerpvar(host, &Instance::x, host->x, host->x + (away ? host_steps_aside : -host_steps_aside), time, ease::quad, way_there);
    // The host's words slide as far and as long as he does, so that they stay with him.
    for (obj_couchwriter& last_words : each<obj_couchwriter>())
        if (away && last_words.speaker == "darud") scr_lerpvar(last_words, &obj_couchwriter::slid, 0, host_steps_aside, time, ease::quad, way_there);
}

void obj_gameshow_battlemanager::record_rank(int rank) const {
    if (board::number() != 1 && board::number() != 2) return;
    const bool second = board::number() == 2;
    Number& fought = global::flag[second ? flag_board_2_battles : flag_board_1_battles];
    if (fought < 0 || fought >= battles_a_board) return;  // more than the show can list
    // Example: with 3 battles of board 2 already listed, the rank goes to place 3 + 10 = 13, and
    // the count becomes 4.
    global::battlegrade[static_cast<std::size_t>(fought) + (second ? battles_a_board : 0)] = rank;
    fought += 1;
}

Sequence obj_gameshow_battlemanager::run_battle() {
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) {
        // Kept by name, because read_results() goes through the pieces anew and has to find the
        // matching entry.
        remmove.emplace_back(piece.name, piece.canfreemove);
        piece.canfreemove = false;
    }
    move_furniture(true);
    con = furniture_leaves;
    // 14 frames here and 1 below make up `leaves_for`. The frozen board uses the last one to copy
    // the screen.
    co_await frames(leaves_for - 1);
    destroy_all<obj_couchwriter>();
    make<obj_frozen_board>();
    co_await frames(1);

    // Made before the battle, so that the rules are there from its first turn.
    make<board_battle_rules>();
    global::flag[flag_outcome_goes_to] = encounterflag;
    scr_battle(encounterno);
    con = battle_runs;
    // `began` stays false until the controller has been seen. Without it the loop would end at
    // once if the controller takes a frame or more to appear.
    for (bool began = false; !began || exists<obj_battlecontroller>(); began = began || exists<obj_battlecontroller>()) {
        destroy_all<obj_couchwriter>();
        // Set again in each round, so that it holds even if something clears it during the battle.
        if (const Ref<obj_mainchara> rova = the<obj_mainchara>()) rova->cutscene = 1;
        co_await frames(1);
    }
    move_furniture(false);
    while (exists<obj_battleback>()) co_await frames(1);
    for (const char* who : {"duzazi", "daroz", "rova"}) scr_resetgameshowcharacter(who);

    if (global::boardbattleresult == "lost") {
        // A defeat in a repeated encounter takes no place in the list, so the next attempt can
        // still be graded there.
        if (std::ranges::find(repeated_encounters, encounterno) == std::end(repeated_encounters)) record_rank(rank::Z);
    } else {
        co_await read_results();
    }
    destroy();
}

Sequence obj_gameshow_battlemanager::read_results() {
    constexpr double complete = 70;
    scr_board_boardhealth();
    con = shows_results;
    // The card closes only when the count has reached 70 and button 1 is pressed anew; an earlier
    // press just helps to speed it up. Held buttons bring 70 within 14 frames instead of 70.
    for (rtimer = 0; rtimer < complete || !button1_p();) {
        hold_player(*this);
        const double before = rtimer;
        rtimer += button1_h() || button3_h() ? 5 : 1;
        for (const double row : {10, 20, 30, 40, 50})
            if (before < row && rtimer >= row) snd_play(snd_caption_letter);
        if (before < complete && rtimer >= complete) snd_play(snd_caption_end);
        co_await frames(1);
    }
    con = pays;
    // The fade begins with the opacity that the card's black had reached, so the screen doesn't
    // jump when `con` hides the card.
    make<obj_fadein>()->alpha = dark;
    free_player(*this);
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) {
        for (const auto& [name, could] : remmove)
            if (name == piece.name) piece.canfreemove = piece.canfreemove || could;  // a pull or a throw may have ended during the battle
        piece.fun = 0;
    }
    scr_board_forcethrow();
    const BattleGrade result = grade();
    global::flag[flag_points_in_battles] += result.points;
    scr_board_score(this, result.points);
    record_rank(result.rank);
}

// Worked out from the counters at each call, so the card and the payment use the same rule and no
// stored result can become stale.
BattleGrade obj_gameshow_battlemanager::grade() const { return grade_battle(turns, hitcount, tpgained); }
