// The entertainment district: an empty screen. The host on the board praises it, until Daroz laughs at it.
#include "board/effects.hpp"
#include "board/levels/partners.hpp"
#include "board/levels/quiet.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/npc.hpp"
#include "board/text_box.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "cutscene/host/darud.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/board.hpp"
#include "pictures/heroes.hpp"
#include "show/bubbles.hpp"
#include "show/tv_room.hpp"
#include "sounds/carrying.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {
const Talk welcome = {"board3_district", {"WELCOME TO OUR ENTERTAINMENT DISTRICT!"}};
const Talk even_i = {"board3_even_i", {"^1...", "OKAY MAN EVEN I HAVE TROUBLE DEFENDING THIS ONE."}};

// Removes the board's box together with the text writers; the scene calls it because the last box
// can't be closed by the player.
void close_box() {
    destroy_all<obj_board_writer>();
    destroy_all<obj_writer>();
}
}  // namespace

struct obj_b3entertainmentdistrict : Object<obj_b3entertainmentdistrict, QuietScreen> {
    Spot spot() const override { return {6, 4}; }
    // Called from the host's answer at the end of the file. It only starts the story; the scene
    // frees the player at its end.
    void be_welcomed() { story = welcome_party(); }

private:
    Sequence welcome_party() {
        welcome.set_messages();
        const Ref<obj_board_writer> box = bw_make();
        while (box && !box->halt) co_await frames(1);
        co_await frames(1);
        // Clears the remarks still on show before the laugh begins.
        destroy_all<obj_couchwriter>();
        co_await frames(4);
        laugh(*this);
        co_await frames(46);
        remark("daroz", {"HAHAHA!!! Fun? There's nothing here!", "board3_nothing_here"}, 60);
        co_await frames(64);
        daroz_real->sprite = spr_daroz_right_dw;
        duzazi_real->sprite = spr_duzazi_head_down_sad_right;
        duzazi_real->y -= 6;
        rova_real->sprite = spr_rovar_dark;
        // Awaited, unlike the remark above: the box has to stay until this line has been said.
        co_await said("darud", {"It's, it's... Darud, tell 'em!", "board3_tell_them"}, 80);
        close_box();
        // Stops the host's animation, so that he stands still while he gives up.
        for (obj_board_npc& it : each<obj_board_npc>())
            if (it.extflag == extflag_of_host) it.frame_speed = 0;
        scr_resetgameshowcharacter("all");
        co_await give_up();
    }

    // The box stays until the host on the board is removed.
    Sequence give_up() {
        even_i.set_messages();
        // Index 1 is the second of the two messages just set, the one that has to stay on show. It
        // must be changed after set_messages, which fills it.
        global::msg[1].erase(global::msg[1].size() - 2);  // without "/%", confirm doesn't close it
        // Waits until the second message is fully typed: msgno counts from 0. The loop also ends
        // if the box disappears, hence the test before its triangle is switched off.
        const Ref<obj_board_writer> box = bw_make();
        while (box && !(box->writer && box->writer->msgno > 0 && box->writer->reachedend)) co_await frames(1);
        if (box) box->reachedend_draw_triangle = false;
        co_await frames(30);
        co_await said("darud", {"You can't say that! You're me!", "board3_you_are_me"}, 70);
        // Not awaited: the host vanishes 30 frames later, while this line is still on show.
        remark("darud", {"Get out of here!", "board3_get_out"}, 70);
        co_await frames(30);
        for (obj_board_npc& it : each<obj_board_npc>()) {
            if (it.extflag != extflag_of_host) continue;
            // The puff and the sound come first because they use his place, which is gone after
            // destroy.
            board_puff(it.x, it.y);
            snd_play(snd_break);
            it.destroy();
        }
        scr_board_gridreset();
        close_box();
        free_player();
    }

    // Has to match the string in proud_host below, since the loops above find the host by it.
    static constexpr std::string_view extflag_of_host = "b3entertainment";
};

static const BoardSays proud_host{"b3entertainment", spr_board_npc_darud, [](obj_board_npc&) -> Reply {
                                      // Relies on this screen's object existing whenever the host
                                      // can be spoken to. The answer scene then leaves the talk to
                                      // the story.
                                      the<obj_b3entertainmentdistrict>()->be_welcomed();
                                      return scene;
                                  }};
