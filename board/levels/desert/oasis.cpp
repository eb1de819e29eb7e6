// The oasis, and the two weather people who love it. Once it is dry, they fight the party.
#include "battle/controller.hpp"
#include "board/battles/fight.hpp"
#include "board/battles/manager.hpp"
#include "board/camera.hpp"
#include "board/health.hpp"
#include "board/layers.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walls.hpp"
#include "board/points.hpp"
#include "board/props/npc.hpp"
#include "board/props/pickup.hpp"
#include "board/props/tree_gate.hpp"
#include "board/props/water.hpp"
#include "board/screen_event.hpp"
#include "board/text_box.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "engine/chance.hpp"
#include "flags/battle.hpp"
#include "flags/show.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "show/bubbles.hpp"
#include "show/tv_room.hpp"
#include "sounds/board.hpp"

namespace {

// Runs the oasis screen through three states: calm, a fight with the two weather people, and their
// absence after it. While it is calm, Daroz collects points, the host praises the performer who is
// spoken to, and pictures in the lawn show the way to the stone. shown() watches for the
// provocation that starts quarrel(), which carries the scene through the battle to the stone. A
// defeat leaves that sequence unfinished: party_stands_up() drops it and goes back to calm, so the
// quarrel can start afresh.
constexpr Colour sand = rgb(255, 236, 189);
constexpr int couple_battle = 113;
constexpr int frames_of_pose = 120;
constexpr draw::Point stone_at{5.5, 4.5}, finder_at{5.5, 3.5};      // cells
constexpr draw::Point oasis_screen{896, 576}, top_edge{1072, 584};  // on the map

const Talk clogged = {
    "board1_weather_clogged",
    {"YOU CLOGGED OUR OASIS! WITHOUT SO MUCH AS A STORM WATCH!", "YOU DARE END OUR SEASON OF LOVE?", "TODAY'S FORECAST: YOU^1, ALL OVER THE PLACE!"}};
const Talk drunk = {
    "board1_weather_drunk",
    {"YOU SUCKED OUR OASIS DRY! WITH A STRAW! WHO BRINGS A STRAW?", "YOU DARE END OUR SEASON OF LOVE?", "TODAY'S FORECAST: YOU^1, ALL OVER THE PLACE!"}};
const Talk again = {"board1_weather_again",
                    {"WE HAD JUST MADE UP^1, AND YOU DARE SHOW YOURSELF AGAIN?", "THE OUTLOOK HASN'T CHANGED: YOU^1, ALL OVER THE PLACE!"}};

const Text what_a_stone = {"The MOONCLOUD STONE!#My pyramid's door EATS those!", "board1_stone"};
const Text praise_dezoda = {"What a performance, DEZODA!#I'm soaked to the circuits!", "board1_praise_dezoda"};
const Text praise_rerozi = {"What a performance, REROZI!#My chrome is melting!", "board1_praise_rerozi"};

const Talk mown_story = {"board1_lawn", {"A STORY, MOWN INTO THE GRASS!", "A KID WITH BELLS DIGS AT AN L^1. ROCKS FALL^1. A STONE APPEARS!"}};

// Goes with columns[] entry by entry, and picture_count is taken from here, so both need the same
// length.
constexpr Sprite pictures[] = {spr_board_dizura_dig, spr_board_treasuremarker_lmarkonly, spr_board_boulder, spr_board_sunmoonstone};
constexpr double columns[] = {0.95, 2.35, 3.75, 7.25};  // cells; pieces that come in from the north don't stand on a picture
constexpr int picture_count = std::size(pictures), pictures_row = 1;

// An oasis that doesn't exist counts as dry here, which hides the pictures. take_provocation() is
// stricter and needs a real one, so a missing oasis starts no fight.
bool is_dry() {
    const Ref<obj_board_oasis> oasis = the<obj_board_oasis>();
    return !oasis || oasis->wither;
}

}  // namespace

struct obj_b1oasis : Object<obj_b1oasis, obj_board_event> {
    // A provocation leads from calm to fight, a defeat back to calm, and a victory on to gone,
    // which is final.
    enum { calm, fight, gone };  // con
    bool retry = false;          // the two have won once
    bool has_posed = false;
    std::string talker;  // the performer whom the host praises in this visit
    FIELDS(retry, has_posed, talker)

    void entered() override {
        // Allows one praise per visit. has_posed isn't reset, so the pose itself is seen just
        // once.
        talker.clear();
        coins = collect_coins();
    }
    void left() override { coins = {}, praise = {}; }

    void shown() override {
        coins.step();
        praise.step();
        // The readable spots go together with the pictures, which draw() stops showing once the
        // oasis is dry.
        if (is_dry()) std::ranges::for_each(lawn, safe_delete);
        if (con == calm && take_provocation()) {
            // Set before the story begins, so that the next frame can't start a second quarrel.
            con = fight;
            praise = {};  // nobody poses in a quarrel
            story = quarrel();
        }
    }

    // After a defeat the party stands up here, and the two have calmed down.
    void party_stands_up() override {
        // A defeat in another battle finds con at calm or gone and changes nothing here.
        if (con != fight) return;
        con = calm;
        retry = true;
        // quarrel() is still waiting for the end of the battle. If it went on, it would take the
        // defeat for a victory and leave the stone.
        story = {};
        // Takes back the angry pictures that quarrel() has set.
        if (const Ref<obj_board_npc> she = person("dezoda1")) she->sprite = spr_board_dezoda_glasses_left;
        if (const Ref<obj_board_npc> he = person("rerozi1")) he->sprite = spr_board_rerozi_glasses_right;
        scr_board_instawarp(oasis_screen.x, oasis_screen.y, top_edge.x, top_edge.y);
    }

    // Pictures in the lawn tell how to get the stone: Dizura digs at an L, rocks fall, and the stone appears.
    void create() override {
        Parent::create();
        visible = true;
        depth = layer::board_marks;
        for (const double column : columns) {
            const auto [left, top] = board_place(*this, column, pictures_row);
            lawn.push_back(readable_ground(left, top, 1, 1, mown_story));  // in case the player takes it for a switch
        }
    }
    void draw() override {
        if (!active || !board_idle() || con != calm || is_dry()) return;
        const draw::Keep keep;
        const double top = board_tiley(pictures_row);
        for (int i = 0; i < picture_count; i++) {
            const double left = board_tilex(columns[i]);
            // Each picture is lit for 30 frames in turn, and the added fifth step lights none, so
            // a round takes 150 frames. At pictured = 70, 70 / 30 is 2 and the third picture is
            // lit; from 120 to 149 the step is 4 and all are dim.
            const bool is_lit = pictured / 30 % (picture_count + 1) == i;
            draw::sprite(pictures[i], is_lit ? pictured / 8 : 1, left, top, {2, 2, 0, is_lit ? colour::white : sand, is_lit ? 1 : 0.6});
            draw::state().colour = sand;
            if (i == picture_count - 1) continue;
            const double next = board_tilex(columns[i + 1]);
            // Arrowheads 26 pixels apart fill the gap up to the next picture. The last gap is the
            // widest and so gets more of them.
            for (double tip = left + 43; tip < next; tip += 26) draw::triangle(tip - 8, top + 10, tip - 8, top + 22, tip, top + 16);
        }
        // Counts only frames that were drawn, so the round halts while the board is busy.
        pictured++;
    }

    void start_praise(std::string_view who) {
        // The first performer who is spoken to wins; a second one in the same visit must not
        // replace the talker while the praise is running.
        if (!talker.empty()) return;
        talker = who;
        praise = praise_performer();
    }

private:
    Sequence coins, praise;
    std::vector<Ref<>> lawn;
    int pictured = 0;  // frames

    // The result is empty if nobody has the tag, as after the two have been removed, so callers
    // test it.
    static Ref<obj_board_npc> person(std::string_view tag) {
        for (obj_board_npc& it : each<obj_board_npc>())
            if (it.extflag == tag) return it;
        return {};
    }

    bool take_provocation() const {
        const Ref<obj_board_oasis> oasis = the<obj_board_oasis>();
        if (!oasis || !oasis->wither) return false;
        // Emptying the oasis provokes them once, as the mark is used up here. After a defeat it is
        // gone, and the next fight starts when the controlled piece steps on the trigger while the
        // player is free.
        if (std::exchange(oasis->was_emptied, false)) return true;
        const Ref<obj_mainchara_board> piece = controlled_piece();
        return piece && global::interact == 0 && is_on_trigger(piece, "oasisBattle");
    }

    Sequence quarrel() {
        take_player();
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.canfreemove = false;
        mus_volume(global::currentsong[1], 0, 15);
        snd_play(snd_board_hurt);
        int sign = 0;
        // Each of the two gets an exclamation mark, with frame 0 for the first and frame 1 for the
        // second. A person who is missing is passed over.
        for (const auto& [tag, angry, column] :
             {std::tuple{"dezoda1", spr_board_dezoda_glasses_mad_left, 3.0}, {"rerozi1", spr_board_rerozi_glasses_mad_right, 8.0}}) {
            const Ref<obj_board_npc> it = person(tag);
            if (!it) continue;
            // A pose from praise_performer() may still have its end pending, which would put the
            // idle picture over the angry one.
            cancel_timed(it);
            it->sprite = angry;
            it->frame_speed = 0;
            const Ref<obj_board_marker> mark = scr_board_marker(board_tilex(column) + 8, board_tiley(3), spr_board_exclaim, 0, depth - 100);
            mark->frame = sign++;
            mark->vspeed = -2.8;
            // Rising at 2.8 and slowed by 0.2 a frame, the mark comes to rest after 14 frames. At
            // 15 it is stopped, or it would begin to fall, and at 20 it vanishes.
            mark->gravity = 0.2;
            scr_script_delayed(mark, 15, [mark] { mark->gravity = mark->vspeed = 0; });
            scr_doom(mark, 20);
        }
        co_await frames(30);
        // A second attempt has its own speech, whatever dried up the oasis. Otherwise the flag
        // tells drinking from clogging.
        co_await say(retry ? again : global::flag[flag_oasis_dry] == 1 ? drunk : clogged);
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.myhealth = piece.maxhealth;
        global::flag[flag_battle_music] = battle_music::by_caller;
        global::firstboardbattle = 2;  // neither in this fight nor later does the host explain the grades
        // The controller doesn't exist yet at this point, so the story first waits for it to
        // appear and then for it to go. With the second wait alone, it would run straight on to
        // the victory.
        const Ref<obj_gameshow_battlemanager> battle = make<obj_gameshow_battlemanager>(x, y);
        battle->encounterno = couple_battle;
        battle->retry = retry;
        while (!exists<obj_battlecontroller>()) co_await frames(1);
        while (exists<obj_battlecontroller>()) co_await frames(1);  // after a defeat, party_stands_up() ends this story
        global::flag[flag_battle_music] = battle_music::by_battle;  // or the next battles would be silent
        con = gone;
        // Done while the manager still exists, after the controller has gone; the wait for the
        // manager comes next, and then the player is freed.
        const Ref<obj_board_pickup> stone = leave_stone();
        while (battle) co_await frames(1);
        scr_resetgameshowcharacter("all");
        global::flag[flag_host_is_away] = 0;
        free_player();
        stone->be_taken(rova);
        remark("darud", what_a_stone, 100);
        while (stone) co_await frames(1);
        free_player();
        duzazi->follow = true;
        scr_board_caterpillar_interpolate_duzazi(this);
    }

    // Prepares the screen before it is seen again: the two are gone, and the party stands in front of the stone that they left.
    Ref<obj_board_pickup> leave_stone() {
        for (const char* tag : {"dezoda1", "rerozi1"})
            if (const Ref<obj_board_npc> it = person(tag)) it->destroy();
        const Ref<obj_board_pickup> stone = make<obj_board_pickup>(board_tilex(stone_at.x), board_tiley(stone_at.y));
        stone->type = "sunmoonstone";
        stone->con = obj_board_pickup::lies;
        // One row above the stone, so that Rova looks down on it. Duzazi stands 6 pixels higher,
        // just behind her.
        rova->x = board_tilex(finder_at.x), rova->y = board_tiley(finder_at.y);
        duzazi->x = rova->x, duzazi->y = rova->y - 6;
        // Daroz may be on her way to a coin or on a recorded walk, and either would lead her out
        // of the scene.
        scr_pathfind_end("daroz");
        scr_stop_daroz_recording();
        rova->facing = daroz->facing = duzazi->facing = facing::down;
        scr_board_caterpillar_interpolate_duzazi(this);
        return stone;
    }

    // Daroz collects all POINTs on the screen. Then she has a nap at the water.
    Sequence collect_coins() {
        // The limit ends the search if a coin can't be reached, since the same one would be chosen
        // again and again.
        for (int tried = 0; tried < 9; tried++) {
            Ref<obj_board_pointsGet> coin;
            for (obj_board_pointsGet& it : each<obj_board_pointsGet>())
                if (scr_board_onscreen(it)) coin = it;
            if (!coin) break;
            scr_pathfind_end("daroz");
            scr_pathfind_to_point("daroz", coin->x, coin->y, facing::down);
            // Waits at least one frame before the test, to give the new walk time to start;
            // otherwise she might seem to have arrived already.
            do co_await frames(1);
            while (daroz->is_moving);
        }
        co_await frames(15);
        daroz->sleepy = true;
        scr_pathfind_to_point("daroz", chance::one_of({4, 7}), 3, facing::down);
    }

    Sequence host_praises() { return couch({{0, "darud", talker == "rerozi1" ? praise_rerozi : praise_dezoda, 90}}); }
    // Waits for the performer's own words to end, then lets the host speak, and adds the pose
    // after a short pause. A quarrel or leaving the screen drops the sequence at any of these
    // waits.
    Sequence praise_performer() {
        while (exists<obj_board_writer>() || global::interact != 0) co_await frames(1);
        co_await host_praises();
        co_await frames(40);
        const Ref<obj_board_npc> star = person(talker);
        // has_posed is set only if the performer is still there, so a missing one doesn't use up
        // the pose.
        if (!star || std::exchange(has_posed, true)) co_return;
        const Sprite idle = star->sprite;
        star->sprite = talker == "rerozi1" ? spr_board_rerozi_pose : spr_board_dezoda_cute;
        // At 0.125 a frame, the 120 frames of the pose play 15 pictures.
        star->frame_speed = 0.125;
        // star and idle are captured by value, because the coroutine has ended long before this
        // runs.
        scr_script_delayed(star, frames_of_pose, [star, idle] {
            star->sprite = idle;
            star->frame = star->frame_speed = 0;
        });
    }
};

// --- The two weather people ------------------------------------------------------------------------------------------------------

static Reply ask_performer(obj_board_npc& it, const Talk& first) {
    static const Talk later = {"board1_weather_later", {"WEATHER STICKS TOGETHER!", "AS LONG AS THE OASIS SHINES^1, SO DO WE."}};
    if (it.read) return later;
    // Only a first talk gets here. Whoever is first spoken to after the other one in the same
    // visit gets no praise, and a later talk doesn't make up for it.
    if (const Ref<obj_b1oasis> screen = the<obj_b1oasis>()) screen->start_praise(it.extflag);
    return first;
}

const Talk sunny_moon = {"board1_dezoda", {"O OASIS^1! O OASIS!", "IN YOUR WATER I SEE A SUNNY MOON...", "THE PERFECT FORECAST FOR LOVE!"}};
const Talk soft_clouds = {"board1_rerozi", {"O OASIS^1! O OASIS!", "IN YOUR WATER I SEE HER SOFT CLOUDS...", "THE PERFECT FORECAST FOR LOVE!"}};
// The tags of these two are also the keys for person() and for the choice of praise and pose, so
// they must be changed together.
const BoardSays dezoda{"dezoda1", spr_board_dezoda_glasses_left, [](obj_board_npc& she) -> Reply { return ask_performer(she, sunny_moon); }};
const BoardSays rerozi{"rerozi1", spr_board_rerozi_glasses_right, [](obj_board_npc& he) -> Reply { return ask_performer(he, soft_clouds); }};
