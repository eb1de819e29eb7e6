// The forgotten man, a tree of blocks on a forgotten island. If Rova promises to remember him, he tells his story and gives a keepsake.
#include "board/text_box.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/numbers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/party.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/walking/player.hpp"
#include "party/healing.hpp"
#include "party/keyitems.hpp"
#include "pictures/heroes.hpp"
#include "pictures/props.hpp"
#include "sounds/items.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

namespace {

// YES stands first in each question below, so it comes back as choice 0. The other three are
// counted in frames.
constexpr int yes = 0, frames_between_talks = 3, frames_held = 3, egg_is_looked_at = 10;

const Talk will_you = {"forgotten_will_you",
                       {"WELL^1, THERE IS A MAN HERE.", "A FORGOTTEN MAN^1. IT IS QUITE A CAREER.", "PEOPLE COME BY^1. THEY LOOK^1. THEY GO.",
                        "THEN I AM A TREE AGAIN.", "WILL YOU FORGET ME^1, TOO?"},
                       {"YES", "NO"}};
const Talk really = {"forgotten_really",
                     {"NO^1, YOU SAY.", "THE LAST ONE SAID NO^1. SO DID THE ONE BEFORE.", "I DON'T REMEMBER THEIR NAMES^1. WE ARE EVEN.",
                      "ONCE MORE^1, THEN^1. WILL YOU FORGET ME?"},
                     {"YES", "NO"}};
const Talk story = {"forgotten_story",
                    {"THEN SIT^1, OR STAND^1. NONE OF YOUR FOUR PICTURES SITS.", "LONG AGO^1, THE WHOLE WORLD LOOKED LIKE THIS ISLAND.",
                     "FOUR GREENS^1. ONE SONG^1. A HOUSE WAS AS BIG AS ITS DOOR.", "NOBODY HAD A BACK^1. ONE WALKED SIDEWAYS TO CHURCH.",
                     "WE LACKED NOTHING^1. THERE WAS NO ROOM FOR IT.", "DO YOU BELIEVE THAT?"},
                    {"YES", "NO"}};
// The short replies here and after the next question have no box of their own: remember() hands
// one of them to ask(), which sets it in front of the following question.
const Talk believes = {"forgotten_believes", {"GOOD^1. IT IS EASIER WITH TWO."}};
const Talk doubts = {"forgotten_doubts", {"NOBODY DOES^1. IT WAS TRUE ALL THE SAME."}};
const Talk changes = {"forgotten_changes",
                      {"BUT LISTEN.", "ONE DAY SOMEBODY BROUGHT A FIFTH COLOR.", "THEN CAME SHADOWS^1. THEN CAME OPINIONS.",
                       "THE ISLANDS WERE PAINTED OVER^1, ONE BY ONE.", "ONLY THIS ONE WAS LEFT OUT^1. HERE I CAN STILL TALK.", "DO YOU UNDERSTAND?"},
                      {"YES", "NO"}};
const Talk understands = {"forgotten_understands", {"HOW NICE^1. I NEVER HAVE."}};
const Talk wonders = {"forgotten_wonders", {"NEITHER DO I^1. WE GET ALONG."}};
const Talk once_more = {"forgotten_once_more",
                        {"THIS ISLAND WILL GO^1, TOO.", "THE BATTERIES ARE OLD^1. THE SUN IS DIM ON MONDAYS.", "IT MAY BE THAT WE DON'T MEET AGAIN.",
                         "WOULD YOU LIKE TO MEET AGAIN?"},
                        {"YES", "NO"}};
const Talk no_wonder = {"forgotten_no_wonder", {"WELL. I'M STARTING TO REALIZE WHY I WAS FORGOTTEN."}};
const Talk schedule = {
    "forgotten_schedule",
    {"THEN TAKE A PENCIL.", "THURSDAY^1, I AM A TREE UNTIL NOON.", "FRIDAY^1, THE SEA IS CLOSED.", "SATURDAY COMES BEFORE FRIDAY HERE^1, IF IT RAINS.",
     "ON SATURDAY IT RAINS.", "SUNDAY^1, ASK FOR ME UNDER ANOTHER NAME.", "I HAVEN'T CHOSEN IT YET.", "DID YOU WRITE THAT DOWN?"},
    {"YES", "NO"}};
const Talk thanks = {"forgotten_thanks", {"THANK YOU^1. SO THERE IS ONE PLACE WHERE I STAND."}};
const Talk reproach = {"forgotten_reproach", {"SO IT BEGINS ALREADY."}};
// Queued only after the egg has found a place among the key items, so the line about receiving it
// can't appear when the pockets are full.
const Talk keepsake = {"forgotten_keepsake", {"TAKE THIS^1, AND KEEP IT FOR MY SAKE.", "(ROVA RECEIVED THE \\cYEGG\\cW.)"}};
const Talk no_room = {"forgotten_no_room",
                      {"I HAVE A KEEPSAKE FOR YOU^1. BUT YOUR POCKETS ARE FULL OF KEEPSAKES.", "COME BACK WITH ROOM IN THEM^1. I'LL BE THE TREE."}};
const Talk mind_it = {"forgotten_mind_it", {"KEEP IT WARM^1, BUT NOT TOO WARM.", "NEVER ASK IT WHAT IS INSIDE.", "CAN YOU DO THAT?"}, {"YES", "NO"}};
const Talk farewell = {"forgotten_farewell",
                       {"EITHER WAY^1, I LIKE YOU.", "YOU STOOD STILL FOR A TREE.", "THAT IS KIND^1, AND I SHALL REMEMBER IT.",
                        "I HAVE A LOT OF ROOM FOR REMEMBERING.", "NOW GO^1, BEFORE THE ISLAND DOES.", "DON'T LOOK BACK^1. YOU HAVE NO PICTURE FOR IT.",
                        "AND IF YOU ARE EVER TIRED OF SHADOWS...", "MOSSGROVE WILL BE WAITING."}};
const Talk whom = {"forgotten_whom", {"WHO ARE YOU TALKING TO?"}};
const Talk nobody = {"forgotten_nobody", {"WELL, THERE IS NOT A MAN HERE."}};

}  // namespace

// A tree that loses one block after the other. The blocks drift away.
struct obj_blocktree_bg : Object<obj_blocktree_bg, obj_interactablesolid> {
    int siner = 0, blocktimer = 0;

    obj_blocktree_bg() {
        sprite = spr_blocktree_parts;
        xscale = yscale = 2;
    }
    void create() override {
        Parent::create();
        // A random start for the sway, so that trees standing side by side don't move in step.
        siner = chance::whole(0, 600);
    }
    // A plain tree gives no answer; the derived tree below puts the talk here.
    void addressed() override {}
    // One round lasts 48 steps. The block is made at 20 with alpha 0 and gains 0.2 in that same
    // step, so it is opaque at 24. From 38 on it loses 0.1 a step and is down to about 0 at 47. At
    // 48 it is destroyed and the count starts again.
    void step() override {
        constexpr int loose_at = 20, visible_at = 30, fades_from = 38, gone_at = 48;
        blocktimer++;
        if (blocktimer == loose_at) lose_block();
        // The limit of 1 matters because the adding goes on until step 30. Without it alpha would
        // climb to 2.2, and the block would still look solid when it is destroyed.
        if (block && blocktimer <= visible_at) block->alpha = std::min(1.0, block->alpha + 0.2);
        if (block && blocktimer >= fades_from) block->alpha -= 0.1;
        if (blocktimer < gone_at) return;
        if (block) block->destroy();
        blocktimer = 0;
    }
    // The sway advances per drawing, not per step. Part 1 stands still, part 2 strays up to 2
    // pixels and part 3 up to 1, with different divisors across and down so that the path doesn't
    // close into a simple circle.
    void draw() override {
        siner++;
        const auto part = [&](int picture, double dx, double dy) { draw::sprite(sprite, picture, x + dx, y + dy, {2, 2, 0, colour, 1}); };
        part(1, 0, 0);
        part(2, 2 * std::sin(siner / 12.0), 2 * std::cos(siner / 20.0));
        part(3, std::sin(siner / 14.0), std::cos(siner / 24.0));
    }

private:
    Ref<obj_marker> block;

    // The block starts in the middle half of the width and in the second quarter of the height, so
    // it seems to come out of the crown and not out of the air beside it.
    void lose_block() {
        block = scr_dark_marker(x + width() / 4 + chance::below(width() / 2), y + height() / 4 + chance::below(height() / 4), spr_blocktree_block_dmg);
        block->depth = depth - 1;
        block->alpha = block->frame_speed = 0;
        block->hspeed = 0.4 + chance::below(1), block->vspeed = 0.7 + chance::below(1.5);
        block->gravity = 0.1, block->gravity_direction = 0;
        // Negative friction adds speed instead of taking it away, so the block drifts off faster
        // and faster.
        block->friction = -0.1;
    }
};

struct obj_blocktree_dmg : Object<obj_blocktree_dmg, obj_blocktree_bg> {
    bool here = true;  // false after the talk; true again if Rova had no room for the keepsake
    FIELDS(here)

    void addressed() override {
        // Refuses while the pause after the last talk runs, while something else holds the player,
        // or while the talk is still going. Assigning a new Sequence in the middle of a talk would
        // throw the old one away before it could free the player.
        if (buffer > 0 || global::interact != 0 || !talk.over()) return;
        hold_player(*this);
        is_first_box = true;
        talk = tell();
    }
    void step() override {
        Parent::step();
        // Counted down before the talk runs, so the step in which tell() sets the pause doesn't
        // use any of it up: 3 becomes 2, 1 and 0 in the three steps after it.
        if (buffer > 0) buffer--;
        talk.step();
    }

private:
    Sequence talk;
    int buffer = 0;
    bool is_first_box = true;  // later boxes skip the opening, as if all were one box

    void open_box() {
        const Ref<obj_board_writer> box = bw_make();
        box->stay = frames_held;
        // exchange() returns the old value, so the first box gets skip = false and clears the
        // mark; each later box of the same talk gets true.
        box->skip = !std::exchange(is_first_box, false);
    }
    // The messages must be set before the box is made. The Talk is held by reference, so it has to
    // outlive the sequence, as the constants above do.
    Sequence say(const Talk& lines) {
        lines.set_messages();
        open_box();
        while (bw_ex()) co_await frames(1);
    }
    // Asks a question. If `first` is given, its lines come before the question.
    Sequence ask(const Talk& question, const Talk* first = nullptr) {
        // Clears the previous answer, or the loop below would end at once on a stale one. If the
        // box goes away without an answer, -1 stays and counts as not YES.
        global::choice = -1;
        if (first) first->set_messages(), question.add_messages();
        else question.set_messages();
        open_box();
        while (global::choice == -1 && bw_ex()) co_await frames(1);
        // The loop can end on the choice while the box is still open, so the box is removed before
        // the next one is made.
        destroy_all<obj_board_writer>();
    }

    Sequence tell() {
        // The man is marked as gone before he speaks. Each way out of remember() leaves it so,
        // except the one for full pockets.
        if (std::exchange(here, false)) co_await remember();
        else co_await say(nobody);
        // remember() ends in four different places, but all of them come back here, so the player
        // is freed in one spot.
        buffer = frames_between_talks;
        free_player(*this);
    }

    Sequence remember() {
        co_await ask(will_you);
        if (global::choice != yes) co_await ask(really);
        // Reached with YES from either question: the first YES skips the second question and is
        // still in choice. Only NO twice leads on to the story.
        if (global::choice == yes) co_return co_await say(whom);
        co_await ask(story);
        // The reply is picked from the old answer while the arguments are evaluated, before ask()
        // resets the choice to -1.
        co_await ask(changes, global::choice == yes ? &believes : &doubts);
        co_await ask(once_more, global::choice == yes ? &understands : &wonders);
        if (global::choice != yes) co_return co_await say(no_wonder);
        co_await ask(schedule);
        const Talk& reply = global::choice == yes ? thanks : reproach;
        // This call already hands over the egg and reports whether there was room. Without room
        // the chosen reply is dropped, the flag stays unset and the next talk begins again at the
        // first question.
        if (scr_keyitemget(key::egg).noroom) {
            here = true;
            co_return co_await say(no_room);
        }
        global::flag[flag_egg_given] = 1;
        reply.set_messages();
        keepsake.add_messages();
        open_box();
        while (bw_ex()) co_await frames(1);
        snd_play(snd_item);
        co_await frames(egg_is_looked_at);
        // The answer isn't read; the farewell fits both.
        co_await ask(mind_it);
        co_await say(farewell);
        scr_healall(999);
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        rova->dsprite = spr_rovad_dark, rova->rsprite = spr_rovar_dark, rova->usprite = spr_rovau_dark, rova->lsprite = spr_roval_dark;
        snd_play(snd_item, 1, 0.8);
    }
};
