// The room behind the stars' changing room. The manhole only opens from above. After the show, Davi is here, turned to stone and in the way.
#include "board/night/console.hpp"
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "flags/night.hpp"
#include "flags/plot.hpp"
#include "flags/show.hpp"
#include "flags/studio.hpp"
#include "gfx/glints.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "party/gifts.hpp"
#include "party/keyitems.hpp"
#include "pictures/board_night.hpp"
#include "pictures/green_room.hpp"
#include "rooms/green_room.hpp"
#include "rooms/studio.hpp"
#include "scenes/ranking/manhole.hpp"
#include "scenes/shut_doors.hpp"
#include "sounds/moves.hpp"
#include "text/slots.hpp"
#include "text/talk.hpp"

namespace {

// Decides on entry what stands in the room, from the plot and global flags, then answers when
// things are examined. create() places the controller, Davi and the block on the door under
// separate conditions, so each of them can be absent. The two Says at the end call back into the
// room object: one starts the scene in which Davi slides aside, which step() advances, and the
// other hides the controller, which step() later removes. flag_stone_davi_met joins the visits:
// the scene writes it, and create() reads it next time to put Davi where he ended up.
constexpr double davi_x = 32, in_the_way_y = 350, aside_y = 320;

const Talk will_not_open = {"console_manhole", {"* (A ladder^1, and a lid above it.)", "* (It won't open from down here.^1 It's the kind for falling in.)"}};
const Talk schedule = {"console_schedule",
                       {"* (\"ACT 1: THE DESERT.^1 ACT 2: THE SEA.^1 ACT 3: A SURPRISE.\")", "* (Below \"ACT 4\" there's only a drawing of a couch.)"}};
const Talk its_back = {"console_schedule_back", {"* (Somebody has turned it over.^1 The back says:^1 \"WHAT DO THEY LIKE\"^1, eleven times.)"}};
// The plot is looked up when the paper is examined, so the front is read until concert_over and
// the back from then on.
const Says paper{room_dw_console_room, "schedule", [](Addressable&, int) -> Reply { return global::plot < plot::concert_over ? schedule : its_back; }};

const Talk still_warm = {"console_davi_still_warm",
                         {"* (It's Davi^1, in stone.^1 One of his sockets is still warm.)", "* ...Kid.^1 Don't make that face.",
                          "* The show's off.^1 When nobody's watching^1, I get a little stiff.", "* You want to go on^1, huh?^1 Even now?",
                          "* Sure you do.^1 I'm the one who told you about freedom."}};
const Talk saw_it = {
    "console_davi_saw_it",
    {"* Say^1, kid.^1 I was behind your couch^1, that night.", "* Nobody looks at a plug.^1 But a plug looks at everybody.", "* I saw who made that Fountain.",
     "* Quite a spark^1, for somebody your size.", "* Was it for fun?", "* ...You don't have to say.",
     "* I only wanted to be an engine again.^1 That's no better.", "* But your mother's asleep in the middle of it.", "* What if she wakes up^1, kid?",
     "* What if she asks who left it all on?", "* ...Ahh^1, what does a plug know.^1 Just play your games."}};
const Talk mums_the_word = {"console_davi_mum", {"* If it wasn't for fun...^1 then what for?", "* Mum's the word^1, kid.^1 I'm a stone."}};

const Talk at_its_end = {"console_controller", {"* (It's a VadOduvuzuruz^1, a game controller.^1 Its console is further left^1, all alone.)"}};

}  // namespace

struct obj_room_console_room : Object<obj_room_console_room> {
    obj_room_console_room() { depth = layer::flat; }  // of the glint
    void create() override {
        if (!manhole_is_open()) shut_doors(room_dw_ranking_z, "console_manhole");
        // Once the key item is held, the controller is not put out again. Its name is the one that
        // the Says at the end of the file answers to.
        if (global::plot < plot::studio_empties && !scr_keyitemcheck(key::vad_oduvuzuruz)) controller = add_npc(284, 300, "controller", spr_old_controller);
        if (global::plot < plot::alone_with_host || global::flag[flag_sword_route] >= night_is::at_the_shelter) return;
        davi = make<obj_npc_room>(davi_x, global::flag[flag_stone_davi_met] > 0 ? aside_y : in_the_way_y);
        davi->extflag = "davi";
        davi->sprite = spr_npc_davi_stone;
        // If he has been met, he starts at 320, which is not beyond aside_y, and the way stays
        // open. At 350 the block is made. So shut_way exists just when the flag was unset on
        // entry, and davi_moves_aside() relies on that.
        if (davi->y <= aside_y) return;
        shut_way = make<obj_solidblocksized>(0, 300);
        scr_sizeexact(shut_way, 12, 166);  // as wide as the door
    }
    void step() override {
        hide_followers();
        meeting.step();
        if (davi) scr_depth(davi);
        glint++;
        if (controller && !controller->visible && global::interact == 0) controller->destroy();  // its text has been read
    }
    // A glint that runs along the yellow cable to the left, where the controller can be plugged in.
    void draw() override {
        if (!scr_keyitemcheck(key::vad_oduvuzuruz) || !plays_tonight()) return;
        constexpr std::array<draw::Point, 6> cable{{{232, 424}, {190, 394}, {145, 380}, {84, 409}, {40, 404}, {6, 394}}};
        // The glint rests ten steps at each point and starts over after sixty. At glint 73, 73 /
        // 10 is 7 and 7 % 6 is 1, so it is at (190, 394).
        const draw::Point& at = cable[static_cast<std::size_t>(glint / 10) % cable.size()];
        draw_glint(at.x, at.y, glint);
    }
    void meet_davi() { meeting = davi_moves_aside(); }
    // Hidden rather than destroyed, because its message is still to be read. step() destroys it
    // when interact is back at 0.
    void hand_over_controller() { controller->visible = false; }

private:
    Ref<obj_npc_room> davi, controller;
    Ref<> shut_way;
    int glint = 0;
    Sequence meeting;

    Sequence davi_moves_aside() {
        constexpr int slides_for = 40;
        hold_player(*this);
        co_await say(still_warm);
        snd_play(snd_slide_start, 1, 0.5);
        scr_lerpvar(davi, &Instance::y, davi->y, aside_y, slides_for);
        // One frame more than the slide takes, so he rests at 320 before the block goes and the
        // player is let loose.
        co_await frames(slides_for + 1);
        shut_way->destroy();
        global::flag[flag_stone_davi_met] = 1;
        free_player(*this);
        the<obj_mainchara>()->onebuffer = 5;
    }
};

static const Says controller{room_dw_console_room, "controller", [](Addressable&, int) -> Reply {
                                 go_on(at_its_end);
                                 const Gift gift = scr_itemget_anytype_text(key::vad_oduvuzuruz, "key");
                                 // If there was no room for it, the controller stays visible and
                                 // can be tried again. The message is shown either way.
                                 if (!gift.noroom) the<obj_room_console_room>()->hand_over_controller();
                                 return gift.message;
                             }};
static const Says davi{room_dw_console_room, "davi", [](Addressable&, int) -> Reply {
                           if (global::flag[flag_stone_davi_met] == 0) {
                               the<obj_room_console_room>()->meet_davi();
                               return scene;
                           }
                           // exchange stores 1 but returns the old value, so the first question
                           // gets saw_it and later ones get mums_the_word.
                           return std::exchange(global::flag[flag_stone_davi_asked], Number(1)) == 0 ? saw_it : mums_the_word;
                       }};
