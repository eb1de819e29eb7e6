// The sea on the console: five banks of sand with marks to dig at, and the important key card, which is washed away.
#include "board/console.hpp"
#include "board/props/dig_spot.hpp"
#include "board/text_box.hpp"
#include "board/warps.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/verbs.hpp"
#include "flags/plot.hpp"
#include "flags/studio.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/board.hpp"
#include "pictures/cast.hpp"
#include "pictures/green_room.hpp"
#include "show/bubbles.hpp"
#include "sounds/board_places.hpp"
#include "sounds/moves.hpp"
#include "sounds/stage.hpp"
#include "text/dialoguer.hpp"

namespace {

// The map below fills this area exactly: 16 columns of 32 pixels run from 64 to 576, and 5 rows
// from 96 to 256.
constexpr double left = 64, top = 96, bottom = 256;  // edges of the screen in the room

// #: water. x: a mark with POINTs. 9: a mark that never runs out. a, b: pads that take the piece to another bank, like the holes 2 and 3
// once they are open. 1: the hole with the card.
constexpr std::string_view sea[] = {
    "x..2#....x.#x..x", "....#...1..#...3", "################", "x.......a##....b", "..9..x.x.##x....",
};
// The pads join the banks into one path. Pad a leads from the bottom left to the bottom right, pad
// b to the top left, hole 2 to the top right and hole 3 to the top middle, where the card lies.
// Each target must be on sand: 480, 224 is column 13 of row 4.
constexpr draw::Point pad_a_to{480, 224}, pad_b_to{128, 128}, hole_2_to{480, 128}, hole_3_to{224, 128};
// The highest value of the flag for the holes: 0 is none, 1 is hole 2, 2 is hole 3 and 3 is the
// card.
constexpr double card_is_out = 3, pad_depth = layer::marks - 15;

const Text dug_up = {"YOU DUG UP THE IMPORTANT ELEVATOR KEY CARD.", "key_card_dug_up"},
           washed_away = {"THE KEY CARD WAS WASHED SOMEWHERE BACKSTAGE...", "key_card_washed_away"};
const Text ready = {"Board 2 is now ready!!", "key_card_ready"},
           report = {"All performers and#contestants report to the#STAGE immediately!!", "key_card_report"};

const Talk supposed_to = {"key_card_supposed_to", {{"duzazi", '6', "* ...Were we supposed to do that?"}, {"dizura", '0', "* What were we supposed to do?"}}};
const Talk an_announcement = {"key_card_an_announcement", {{"dizura", '8', "* Oh^1, TV Guy is doing an announcement!"}}};
const Talk have_to_go = {
    "key_card_have_to_go",
    {{"daroz", '6', "* Oh^1, crud.^1 That's us.^1 Back out the door!"}, {"dizura", '3', "* Go^1, go!^1 I will see you in the funny stages!"}}};

void lay_pad(double x, double y, draw::Point to) {
    const Ref<obj_board_bs_warp> pad = make<obj_board_bs_warp>(x, y);
    pad->playX = to.x, pad->playY = to.y;
    pad->buffer = 10;  // frames until it works, because the piece that has just dug it up is on it
    scr_board_marker(x, y, spr_behind_pad, 0.1, pad_depth);
}

}  // namespace

struct obj_board_b3bs_intro;

// Floats on the sea. Only the part within the screen is drawn.
struct FloatingCard : Object<FloatingCard, obj_board_marker> {
    FloatingCard() {
        sprite = spr_board_keycard;
        frame_speed = 0;
        xscale = yscale = 2;
    }
    void draw() override {
        // Needs a name, since the limit lasts as long as this object does. Right and bottom are
        // the last pixels inside, hence 511 and -1. The card sinks past the lower edge, so without
        // this it would be seen outside the screen.
        const draw::Within picture(left, top, left + 511, bottom - 1);
        Parent::draw();
    }
};

struct obj_console_hole : Object<obj_console_hole, obj_board_treasuremarker> {
    // put() replaces this with the character from the map.
    char holeid = '1';
    void dug() override;
    void open();  // without a scene
};

struct obj_board_b3bs_intro : Object<obj_board_b3bs_intro> {
    Con con = 0;  // 1: the card has been dug up, 10: all is over
    FIELDS(con)

    void create() override {
        for (std::size_t row = 0; row < std::size(sea); row++)
            for (std::size_t column = 0; column < sea[row].size(); column++)
                put(sea[row][column], left + 32 * static_cast<double>(column), top + 32 * static_cast<double>(row));
        // The sea itself only blocks where it has water, so these four walls keep the piece from
        // leaving the map at its edges.
        const auto wall = [](double x, double y, double width, double height) { scr_sizeexact(make<obj_board_solid>(x, y), width, height); };
        wall(left - 32, top - 32, 576, 48);  // the piece's head stays within the screen
        wall(left - 32, bottom, 576, 32);
        wall(left - 32, top, 32, 160);
        wall(576, top, 32, 160);
    }

    void step() override {
        // Moving on to 2 makes sure the story is started once and not anew in each step.
        if (con == 1) con = 2, story = wash_card_away();
        story.step();
        // Runs after the story, so a bobbing that the story has just started takes effect in the
        // same step.
        waves.step();
        spin();
    }

private:
    Sequence story, waves;
    Ref<obj_board_marker> card;
    bool spins = false, holds_still = false;

    static void put(char what, double x, double y) {
        if (what == '.') return;
        if (what == '#') return void(make<obj_board_solid>(x, y));
        if (what == 'a') return lay_pad(x, y, pad_a_to);
        if (what == 'b') return lay_pad(x, y, pad_b_to);
        if (what == 'x' || what == '9') {
            const Ref<obj_board_treasuremarker> mark = make<obj_board_treasuremarker>(x, y);
            if (what == '9') mark->endless = true, mark->amount = 1;
            return;
        }
        // Whatever isn't handled above becomes a hole with that character as its id, so a new sign
        // in the map needs its own line before this.
        const Ref<obj_console_hole> hole = make<obj_console_hole>(x, y);
        hole->holeid = what;
        const double dug = global::flag[flag_console_holes];
        // Restores what was dug on an earlier visit. The holes can only be reached in the order 2,
        // 3, 1, so one number is enough: with 2 stored, holes 2 and 3 open and the card's hole
        // stays shut. The plot value opens that one as well.
        if ((what == '2' && dug >= 1) || (what == '3' && dug >= 2) || (what == '1' && (dug >= card_is_out || global::plot >= plot::key_card_lost)))
            hole->open();
    }

    // Lets Dizura's piece spin in a random direction while nobody plays it.
    void spin() {
        const Ref<obj_mainchara_board> piece = the<obj_b3bs_console>()->player;
        if (!piece) return;
        if (piece->controlled && spins) piece->fun = 0, piece->frame_speed = 0, spins = false;
        if (piece->controlled || spins || holds_still) return;
        spins = true;
        piece->fun = 1;
        piece->sprite = spr_board_dizura_spin;
        piece->frame_speed = chance::one_of({0.25, -0.25});
    }

    static Ref<obj_board_writer> write(const Text& text) {
        const Ref<obj_board_writer> box = bw_make();
        box->mymessage = text() + "/%";
        box->side = box_at::top;
        box->yoff = 32;
        box->boxleft = box->boxright = 64;  // as wide as the screen
        return box;
    }

    Sequence bob() {
        // Has no end of its own and must be stopped by clearing waves. The height swings between
        // 168 and 172 and starts at 168, where the card's jump ends, so there is no jerk.
        for (int frame = 0;; frame++, co_await frames(1)) card->y = 168 + std::abs(4 * std::sin(frame / 30.0));
    }

    // Waits for the board's box, the dialogue and the cutscene alike, so text and walking may
    // overlap and the story goes on when the last of them is done.
    Sequence until_silence() {
        while (bw_ex() || d_ex() || exists<obj_cutscene_master>()) co_await frames(1);
    }

    Sequence wash_card_away() {
        const Ref<obj_mainchara_board> piece = the<obj_b3bs_console>()->player;
        hold_player(*this);
        piece->digfreeze = true;
        card = make<FloatingCard>(piece->x, piece->y + 24);
        scr_jump_to_point(card, 376, 168, 8, 30);
        co_await frames(30);
        snd_play(snd_splash);
        waves = bob();
        co_await frames(30);
        write(dug_up);
        co_await until_silence();
        co_await frames(15);

        // Set before the piece is let go, or spin() would turn it as soon as it is no longer
        // controlled.
        holds_still = true;
        the<obj_b3bs_console>()->endplay = facing::right + 1;
        piece->digfreeze = false;
        piece->digcon = BoardTools::digs_no_more, piece->digtime = 0;
        // bob() sets the height afresh in each step. If it went on, the card would be lifted back
        // to the surface every time and the loop below would not end.
        waves = {};
        for (double fall = 0; card->y <= bottom; card->y += fall) {
            // Closes a twentieth of the gap to 2 in each frame: 0.1, then 0.195, and so on. The
            // card sinks slowly at first and nears 2 pixels a frame.
            fall += (2 - fall) * 0.05;
            co_await frames(1);
        }
        scr_doom(card, 8);
        write(washed_away);
        // The friends walk while the text is still on the screen; the next wait covers both.
        friends_come_closer();
        co_await until_silence();
        say(supposed_to);
        co_await until_silence();
        co_await frames(15);
        snd_play(snd_sign_drop);
        co_await frames(30);
        say(an_announcement);
        co_await until_silence();
        co_await frames(15);
        // Exists only while the two announcements are shown, and stands far from everything else
        // in the meantime.
        const Ref<obj_actor_darud> far_away = make<obj_actor_darud>(999, 999);
        scr_darudbubble_xytail(ready(), 320, 86, 162, 26, 60);
        co_await frames(75);
        scr_darudbubble_xytail(report(), 320, 86, 162, 26, 130);
        co_await frames(130);
        far_away->destroy();
        say(have_to_go);
        co_await until_silence();
        holds_still = false;
        piece->canfreemove = true;
        // Written only when the whole story has been seen. From then on put() opens the card's
        // hole at once, so the scene can't be started a second time.
        global::plot = plot::key_card_lost;
        con = 10;
        global::facing = facing::down;
        free_player_after_press(*this);
        // The story goes on after the player is free, so step() has to keep running it.
        co_await leave_console_alone();
    }

    // Blocks the console until Rova has walked away from it. Otherwise a late press of confirm would take the controller again, though the party has to go.
    static Sequence leave_console_alone() {
        constexpr double out_of_reach = 60;
        const Ref<obj_b3bs_console> console = the<obj_b3bs_console>();
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        // A copy of the position, as the distance is measured from where Rova stood when the story
        // ended.
        const draw::Point stood{rova->x, rova->y};
        console->cantuse = true;
        while (distance(rova->x, rova->y, stood.x, stood.y) < out_of_reach) co_await frames(1);
        console->cantuse = false;
    }

    void friends_come_closer() {
        // Changes every such figure in the room, so another one placed here would get this picture
        // too.
        for (obj_npc_room& someone : each<obj_npc_room>()) someone.sprite = spr_dizura_dt;
        scr_cutscene_make(this);
        const Cast cast = scr_maincharacters_actors();
        c_sel(cast.rova);
        c_facing("r");
        c_sel(cast.duzazi);
        c_walkdirect(256, 284, 30);
        c_sel(cast.daroz);
        // Both walks take 30 frames, so waiting for the second is enough for both.
        c_walkdirect_wait(308, 312, 30);
        for (const int who : {cast.duzazi, cast.daroz}) {
            c_sel(who);
            c_facing("r");
        }
        c_party_back("r");
    }
};

// Shared by digging and by restoring. Holes 2 and 3 leave a pad behind, the card's hole just the
// dug sand. The hole then removes itself, so it can't be dug again and mustn't be used after this
// call.
void obj_console_hole::open() {
    scr_board_marker(x, y, spr_board_dizura_dug, 0, depth);
    if (holeid == '2') lay_pad(x, y, hole_2_to);
    if (holeid == '3') lay_pad(x, y, hole_3_to);
    destroy();
}

void obj_console_hole::dug() {
    const double depth_now = holeid == '1' ? card_is_out : holeid == '3' ? 2 : 1;
    // Taking the larger value means the stored progress can't go down, whichever hole is dug.
    global::flag[flag_console_holes] = std::max<double>(global::flag[flag_console_holes], depth_now);
    // Only gives the signal; the story starts in the next step() that sees it. This hole has no
    // chime.
    if (holeid == '1') the<obj_board_b3bs_intro>()->con = 1;
    else snd_play(snd_board_chime);
    // Comes last because it destroys this object.
    open();
}
