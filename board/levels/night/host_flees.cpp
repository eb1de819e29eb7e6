// The host flees from screen to screen and talks to himself, until Rova stands behind him.
#include "board/camera.hpp"
#include "board/enemies/creature.hpp"
#include "board/layers.hpp"
#include "board/piece.hpp"
#include "board/sword.hpp"
#include "board/text_box.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "flags/party.hpp"
#include "pictures/board.hpp"
#include "sounds/board_night.hpp"

namespace {

const Talk how = {"night_host_1", {"..^1. HOW DID THINGS TURN OUT LIKE THIS...", "KEEPING POOR ROVIRE LOCKED UP..^1. ME!"}},
           partner = {"night_host_2", {"IF ONLY MY OLD PARTNER HADN'T WALKED OUT ON ME.", "IF ONLY HE'D STAYED..."}},
           a_star = {"night_host_3", {"I WAS GONNA PUT HIM ON TV! MAKE HIM A STAR!", "I GAVE HIM EVERYTHING!"}},
           secret = {"night_host_4", {"ALL HE HAD TO DO WAS TELL ME HIS SECRET.", "HOW DO YOU GET TO BE A BIG SHOT?"}},
           the_deal = {"night_host_5",
                       {"AND THEN^1! FINALLY!", "HE SAT DOWN^1. HE TOOK THE PEN.", "HE WAS ABOUT TO SIGN THE DEAL!",
                        "AND HE SAID^1: SORRY^1, I HAVE TO TAKE THIS CALL."}},
           turned_pale = {"night_host_6", {"HE LISTENED^1. HE TURNED PALE.", "HE RAN^1. THE RECEIVER WAS STILL SWINGING."}},
           nobody_there = {"night_host_7", {"SO I PICKED IT UP^1. MY BIG CHANCE!", "HELLO^1? HELLO!?", "THERE WAS NOBODY THERE."}},
           ripped_off = {"night_host_8", {"I WAS RIPPED OFF!", "I WISH WE'D NEVER BROUGHT THAT LAPTOP HOME."}},
           begs = {"night_host_9", {"R-ROVA!?", "I DID WHAT YOU SAID! LIKE IN OUR DEAL!", "Y-YOU AREN'T GONNA TURN ME OFF AGAIN^1, ARE YOU...?"}};

// One place on the host's way. The talk is pointed to, not copied, so it has to last as long as
// the table.
struct Stop {
    const Talk* talk;
    double near, jump;  // pixels: he speaks when Rova is that near, and then moves on by `jump`
};
// In the order of the way. The jumps add up to 128 + 256 + 128 + 256 + 128 + 256 + 384 = 1536
// pixels; changing one shifts all later places. The 0 at the end keeps him where he is, for the
// last meeting.
const Stop stops[] = {{&how, 96, 128},       {&partner, 96, 256},     {&a_star, 96, 128},       {&secret, 96, 256},
                      {&the_deal, 128, 128}, {&turned_pale, 96, 256}, {&nobody_there, 96, 384}, {&ripped_off, 128, 0}};
constexpr double near_host = 64;

}  // namespace

// Puts a single solid on the way back, the first time a screen is shown while this is active.
// Screens shown before that don't use up is_shut.
struct obj_dungeon3_darudtaps : Object<obj_dungeon3_darudtaps, obj_board_parent> {
    static constexpr draw::Point way_back{2400, 1472};  // on the map

    obj_dungeon3_darudtaps() { visible = false; }
    void screen_shown() override {
        Parent::screen_shown();
        if (!active || std::exchange(is_shut, true)) return;
        const Ref<obj_board_solid> wall = make<obj_board_solid>();
        setxy_board(wall, way_back.x, way_back.y);
    }

private:
    bool is_shut = false;
};

struct obj_dungeon_3_darudhint : Object<obj_dungeon_3_darudhint, obj_board_parent> {
    obj_dungeon_3_darudhint() {
        sprite = spr_board_npc_darud_back;
        depth = layer::board_things;
    }
    void screen_left() override {
        // An inactive one stays, so changes between other screens don't remove him before he has
        // been seen.
        if (active) destroy();  // the host has moved on
    }
};

// The host himself. His first active step fades the song, bars the way back and starts confess(),
// which takes him from stop to stop, through his begging, to be_turned_off().
struct obj_board_dungeon3_darud : Object<obj_board_dungeon3_darud, obj_board_parent> {
    int con = 0;  // number of his talks that are over
    FIELDS(con)

    obj_board_dungeon3_darud() { sprite = spr_board_npc_darud_back; }
    void step() override {
        scr_depth_board(this);
        if (active && !std::exchange(was_seen, true)) {
            mus_fade(global::currentsong[1], 60);
            no_way_back = make<obj_board_solid>();
            // Stretched to ten times its height, it bars the left edge and not just one cell.
            no_way_back->yscale = 10;
            story = confess();
        }
        // Placed anew at each step, one column outside the left edge, so the wall goes along when
        // the screen changes and Rova can't turn back.
        if (no_way_back) no_way_back->x = board_tilex(-1), no_way_back->y = board_tiley(0);
        story.step();
    }

private:
    bool was_seen = false;
    Sequence story;
    Ref<obj_board_solid> no_way_back;

    // Only the horizontal distance counts, whatever row Rova is in. At 96, a difference of exactly
    // 96 pixels is near enough. While the board moves or the host is off the screen, the answer is
    // no.
    bool is_near(double pixels) const {
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        return board_idle() && scr_board_onscreen(*this) && std::abs(x - rova->x) <= pixels;
    }

    Sequence confess() {
        for (const Stop& stop : stops) {
            while (!is_near(stop.near)) co_await frames(1);
            co_await speak(*stop.talk);
            con++;
            // The last stop ends here, without the sound and without a move.
            if (stop.jump <= 0) continue;
            snd_play(snd_night_warp, 0.6, 1.4);
            x += stop.jump;
        }
        while (!is_near(near_host)) co_await frames(1);
        // He steps one cell down and turns round, now that Rova is within 64 pixels.
        y += board::cell;
        sprite = spr_board_npc_darud;
        co_await speak(begs);
        // Makes 9: eight from the stops and this one.
        con++;
        while (!touching<obj_board_swordhitbox>(*this)) co_await frames(1);
        co_await be_turned_off();
    }

    // Holds the player for exactly as long as the box is open, so Rova can walk between the talks.
    Sequence speak(const Talk& talk) {
        hold_player(*this);
        co_await bw_say(talk, box_at::bottom);
        free_player(*this);
    }

    // The host is struck down. Only then the sea is heard behind this place.
    Sequence be_turned_off() {
        board_splash(*this);
        // The same count that the dungeon's jingle controller in glacier.cpp reads.
        global::flag[flag_beaten_on_board] += 1;
        // Every piece gains a level here, whatever level it has, and starts it with no xp.
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.swordlv++, piece.xp = 0;
        // Hidden and not destroyed: the Sequence belongs to this object and still has to wait for
        // the next change of screen to start the sea.
        visible = false;
        while (board_idle()) co_await frames(1);
        mus_initloop("board_ocean.ogg");
        mus_volume(global::currentsong[1], 0.6);
    }
};
