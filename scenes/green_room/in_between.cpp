// The room between the green room and the stars' changing room. A Vovazo lets only players with an S rank pass, or with a false one. Rova is alone here.
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/board.hpp"
#include "flags/plot.hpp"
#include "flags/show.hpp"
#include "flags/studio.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/people.hpp"
#include "rooms/green_room.hpp"
#include "rooms/studio.hpp"
#include "scenes/backstage_song.hpp"
#include "show/ranks.hpp"
#include "sounds/items.hpp"
#include "sounds/moves.hpp"
#include "text/dialoguer.hpp"

namespace {

constexpr double vovazo_x = 286, vovazo_y = 112, steps_aside = 120;
// slide_time is one frame longer than the 15 frames of the slide in step_aside(), so he has
// arrived before the player is freed.
constexpr int time_to_take_pass = 14, slide_time = 16;  // frames

// Rank and entry are kept per board. If ranked_board() is 1, both flags lie one after the first of
// their row, and the text calls it Board 2. Being let in for one board therefore doesn't count for
// another.
Flag rank_flag() { return flag_board_rank + ranked_board(); }
Flag let_in_flag() { return flag_let_in_to_the_stars + ranked_board(); }
int earned() { return static_cast<int>(global::flag[rank_flag()]); }

}  // namespace

// vovazo_move_start links the talk to the movement: the Says below sets it, and step() acts on it
// once the box is closed. On later visits create() restores the result from let_in_flag(), so the
// move isn't played again.
struct obj_room_inbetween : Object<obj_room_inbetween> {
    bool vovazo_move_start = false;  // true: the Vovazo steps aside as soon as the player is free
    FIELDS(vovazo_move_start)

    void create() override {
        scr_setparty();
        play_backstage_song();
        // Returns before a door is looked for, so the way to the changing room isn't shut here
        // either.
        if (global::plot >= plot::alone_with_host && has_s_rank()) return;  // the Vovazo with the list has left

        const bool has_been_convinced = global::flag[let_in_flag()] > 0;
        // Once convinced he stands at 286 + 120 = 406, where step_aside() ends its slide.
        vovazo_npc = make<obj_npc_room>(vovazo_x + (has_been_convinced ? steps_aside : 0), vovazo_y);
        // The name selects the answer: vovazo checks the rank, vovazo_moved only greets.
        vovazo_npc->extflag = has_been_convinced ? "vovazo_moved" : "vovazo";
        vovazo_npc->sprite = spr_npc_vovazo_talk;
        scr_depth(vovazo_npc);
        if (has_been_convinced) return;
        // The door is kept for step_aside(), which opens it again. With a convinced Vovazo this
        // point isn't reached and guarded_door stays empty.
        for (obj_doorparent& door : each<obj_doorparent>())
            if (door.doorRoom == room_dw_changing_room) guarded_door = door, door.shut = true;
    }

    void step() override {
        if (vovazo_move_start && !d_ex() && global::interact == 0) {
            // Cleared before the move begins, so that one talk starts it only once.
            vovazo_move_start = false;
            move = step_aside();
        }
        move.step();
    }

private:
    Ref<obj_npc_room> vovazo_npc;
    Ref<obj_doorparent> guarded_door;  // shut until the Vovazo steps aside
    Sequence move;

    Sequence step_aside() {
        hold_player(*this);
        snd_play(snd_item);
        the<obj_mainchara>()->usprite = spr_rovau_dark;  // without an S on the back
        co_await frames(time_to_take_pass);
        snd_play(snd_slide_start);
        scr_lerpvar(vovazo_npc, &Instance::x, vovazo_npc->x, vovazo_npc->x + steps_aside, 15, ease::cubic);
        co_await frames(slide_time);
        free_player(*this);
        // Nothing waits after the player is freed, so name, door and flag change in the same step.
        vovazo_npc->extflag = "vovazo_moved";
        guarded_door->shut = false;
        global::flag[let_in_flag()] = 1;
        // A pass at 1 can be used, at 2 it is spent. If both are at 1, both are spent.
        for (const Flag pass : {flag_false_rank_1, flag_false_rank_2})
            if (global::flag[pass] == 1) global::flag[pass] = 2;
    }
};

namespace {

const Talk finds_the_list = {"between_list", {"* Halt.^1 Behind me^1, only stars.", "* Let's see if you're on the list..."}};
const Talk from_behind = {"between_from_behind",
                          {"* Halt.^1 Behind me^1, only stars.^1 ...Then what were YOU doing there?", "* Let's see if you're on the list..."}};
const Talk banned = {"between_banned", {"* Here you are!^1 Right on top!^1 Of the OTHER list.^1 The ban list.", "* Try harder next time."}};
// ~1 takes the rank letter and ~2 the board number, in the order they have in result.
const Talk too_low = {"between_too_low", {"* Says here you got only ~1-Rank on Board ~2.^1 Try harder next time."}};
// After the show
const Talk banned_for_good = {"between_banned_for_good",
                              {"* Here you are!^1 Right on top!^1 Of the OTHER list.^1 The ban list.", "* Try harder next time.^1 If there is one."}};
const Talk too_late = {"between_too_late", {"* Says here you got only ~1-Rank on Board ~2.^1 Try harder next time.^1 If there is one."}};
const Talk welcome = {"between_welcome", {"* ~1-Rank on Board ~2!^1 Please enjoy our luxury facilities."}};
const Talk an_angular_s = {"between_angular_s",
                           {"* ...Wait.^1 What's that on your back?^1 An S?", "* It's got corners.^1 I've never seen an S with so many corners.",
                            "* Must be the new model.^1 Go on in^1, star.", "* (The counterfeit S-rank was used up.)"}};
const Talk enjoy = {"between_enjoy", {"* Please enjoy."}};

const Says vovazo{room_dw_inbetween, "vovazo", [](Addressable&, int talked) -> Reply {
                      const bool has_pass = global::flag[flag_false_rank_1] == 1 || global::flag[flag_false_rank_2] == 1;
                      const std::vector<std::string> result = {scr_get_rank_letter(rank_flag()), std::to_string(ranked_board() + 1)};
                      // Set while the box is still open; step() waits for it to close. It is true
                      // exactly in the cases that end in welcome or an_angular_s.
                      the<obj_room_inbetween>()->vovazo_move_start = has_s_rank() || has_pass;
                      if (talked == 0) go_on(global::entrance == entrance_number("B") ? from_behind : finds_the_list);
                      if (has_s_rank()) return {welcome, result};
                      // Without a pass, rank Z gets the ban and any other rank too_low. With a
                      // pass too_low comes first, even at rank Z, and then he notices the S.
                      if (!has_pass) {
                          const bool is_over = global::plot >= plot::alone_with_host;
                          if (earned() == rank::Z) return is_over ? banned_for_good : banned;
                          return {is_over ? too_late : too_low, result};
                      }
                      go_on(too_low, result);
                      return an_angular_s;
                  }};
const Says vovazo_moved{room_dw_inbetween, "vovazo_moved", enjoy};

}  // namespace
