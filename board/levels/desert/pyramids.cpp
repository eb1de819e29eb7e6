// A small pyramid, and an even smaller one inside it, of which the host says that nobody will find it.
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walls.hpp"
#include "board/props/tree_gate.hpp"
#include "board/screen_event.hpp"
#include "board/text_box.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "pictures/board.hpp"
#include "pictures/pyramids.hpp"
#include "show/bubbles.hpp"
#include "sounds/carrying.hpp"
#include "text/messages.hpp"
#include "text/speakers.hpp"
#include "text/writer.hpp"

namespace {
// How far the joke has got, kept in a global flag because three screens take part: admire() sets
// `suspected`, notice_pyramid() sets `found`, and the screen between them turns that into
// `walled_up` when the party comes back.
enum Joke { unheard = 0, suspected = 1, found = 2, walled_up = 3 };
Joke joke() { return static_cast<Joke>(static_cast<int>(global::flag[flag_pyramid_joke])); }
void set_joke(Joke now) { global::flag[flag_pyramid_joke] = now; }
}  // namespace

// --- Inside it. The way south is only open once the friends suspect a smaller one ----------------------------------------------

struct obj_b1pyramid2 : Object<obj_b1pyramid2, obj_board_event> {
    void create() override {
        Parent::create();
        if (joke() != suspected) shut_south();
    }

    void entered() override {
        // `found` lasts from the scene in the smallest pyramid until this entry. Setting
        // `walled_up` below keeps later entries from closing the way and puffing again.
        if (joke() != found) return;
        constexpr double last_free_row = 256;
        // Pieces are moved up before the wall is made, so that it doesn't close on top of them.
        // One at y 280 goes to 256, one at y 200 stays.
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.y = std::min(piece.y, last_free_row);
        set_joke(walled_up);
        snd_play(snd_put_down);
        shut_south();
        for (const double column : {5, 6}) board_puff(board_tilex(column), board_tiley(7));
    }

    void shown() override {  // the friends keep watch beside the door
        if (timer == 1) {
            duzazi->follow = false;
            scr_pathfind_to_point("daroz", 8, 3, facing::down);
        }
        if (timer == 15) scr_pathfind_to_point("duzazi", 3, 3, facing::down);
    }

    // Called from obj_b1pyramid1 when Duzazi voices his suspicion. Empty references are skipped,
    // so a way that is already open does no harm here. The grid is reset after the walls are gone,
    // as it is after they are made.
    void open_south() {
        for (Ref<obj_board_solid>& wall : southblock)
            if (wall) wall->destroy();
        scr_board_gridreset();
    }

private:
    void shut_south() {
        // Fills columns 4 to 7 of row 7. The references are kept because open_south() needs them
        // to take the same walls away again.
        for (int i = 0; i < 4; i++) southblock[i] = board_wall(*this, 4 + i, 7, spr_board_bricktile);
        scr_board_gridreset();
    }
    std::array<Ref<obj_board_solid>, 4> southblock;
};

// --- The small one ---------------------------------------------------------------------------------------------------------------

struct obj_b1pyramid1 : Object<obj_b1pyramid1, obj_board_event> {
    void create() override {
        Parent::create();
        const auto [stairs_x, stairs_y] = board_place(*this, 5.5, 3);
        scr_board_marker(stairs_x, stairs_y, spr_board_tinypyramid, 0, layer::board_floor);
    }

    void entered() override {
        // The story starts on the first visit only. If it is cut short before set_joke(), a later
        // visit doesn't start it again and the joke stays `unheard`.
        if (visit == 1) story = admire();
    }
    void shown() override {
        if (timer == 1) scr_pathfind_to_point("daroz", 6, 4, facing::up);
        if (timer == 15) scr_pathfind_to_point("duzazi", 5, 4, facing::up);
    }
    void left() override {  // if the party leaves early, it never hears of the smaller one
        // Dropping the sequence stops it at its current wait. After `suspected` is set this costs
        // the party just the host's last remark, since the way south is open by then.
        story = {};
        if (joke() == unheard) scr_couchclear("darud");  // he would praise the pyramid while the party is inside
    }

private:
    Sequence admire() {
        remark("darud", {"Behold! The GIANT PYRAMID!#Step onto it!", "b1pyramid_giant"}, 90);
        co_await frames(164);
        co_await said("daroz", {"Why's it so small?", "b1pyramid_small"}, 90);
        remark("duzazi", {"Perhaps there is a smaller one inside?", "b1pyramid_smaller"}, 90);
        // The flag and the call belong together: create() of the inner screen reads the flag to
        // decide whether to build its wall, while open_south() removes a wall that already stands.
        // The call needs that screen's object to exist at this moment.
        set_joke(suspected);
        the<obj_b1pyramid2>()->open_south();
        co_await frames(90);
        remark("darud", {"HA! You'll never find the#EVEN SMALLER one!", "b1pyramid_never"}, 90);
    }
};

// --- The even smaller one -----------------------------------------------------------------------------------------------------------

struct obj_b1pyramid_rozozijoke : Object<obj_b1pyramid_rozozijoke, obj_board_event> {
    void create() override {
        Parent::create();
        // Both are solid and stand side by side, in columns 5 and 6 of row 4, until
        // notice_pyramid() destroys them.
        rozozi = board_wall(*this, 5, 4, spr_board_rozozi);
        pyramid = board_wall(*this, 6, 4, spr_board_evensmallerpyramid);
    }

    void entered() override {
        if (visit > 1) return;
        duzazi->follow = true;  // else he would stay in the doorway, hidden behind Daroz
        // Set before the scene starts, because take_player() comes only after 44 + 65 frames of
        // waiting and the player can act until then. notice_pyramid() clears it at its end.
        rova->cantleave = true;
        story = notice_pyramid();
    }

    void left() override {  // the party can't come back
        if (visit != 1) return;
        // Each trigger area marked "rozoziEnd" gets a solid with the same position and scale, so
        // the areas placed on the map decide where the way is closed. The test for the first visit
        // keeps the walls from being made twice.
        for (obj_board_trigger& area : each<obj_board_trigger>()) {
            if (area.extflag != "rozoziEnd") continue;
            const Ref<obj_board_solid> wall = make<obj_board_solid>(area.x, area.y);
            wall->xscale = area.xscale, wall->yscale = area.yscale;
        }
    }

private:
    Ref<obj_board_solid> rozozi, pyramid;

    Sequence notice_pyramid() {
        const Text cry = {"SMALL PYRAMID!!!", "b1pyramid_cry"};
        scr_couchtalk(cry(), "daroz", obj_couchwriter::same_speaker, 60);
        scr_couchtalk(cry(), "duzazi", obj_couchwriter::same_speaker, 60);
        co_await frames(44);
        remark("darud", {"Who left THAT there?", "b1pyramid_who_left"}, 60);
        co_await frames(65);
        take_player();
        scr_speaker("rozozi");
        msgsetloc(0, "GOOD EVEN^1, TRAVELERS! METHOUGHT IT MIGHT BE CONVENIENT^1, IF ^9I/%", "b1pyramid_rozozi");  // he is interrupted here
        bw_make()->skippable = false;                                                                              // only the host can interrupt him
        co_await frames(49);
        remark("darud", {"Get HIM off my desert!", "b1pyramid_off"}, 60);
        co_await frames(50);
        // The message has no chance to finish: after 49 + 50 frames the box and its writer are
        // destroyed, which is why free_player() has to be called by hand below.
        destroy_all<obj_board_writer>();
        destroy_all<obj_writer>();
        // The puff reads the position, so it comes before destroy(). The grid is reset once, when
        // both solids are gone.
        for (const Ref<obj_board_solid>& it : {rozozi, pyramid}) {
            board_puff(it->x, it->y);
            it->destroy();
        }
        scr_board_gridreset();
        snd_play(snd_break, 1, 1.4);
        // From here on, obj_b1pyramid2::entered() will wall up the way when the party returns
        // there.
        set_joke(found);
        rova->cantleave = false;
        free_player();
    }
};

// --- South of the pyramid: strong arms for Daroz ------------------------------------------------------------------------------------------------

const Talk strong = {
    "b1power", {"DAROZ GOT STRONG ARMS!", "NOW SHE LIFTS POTS^1, PULLS WEEDS^1, AND OPENS HER OWN JARS.", "NOBODY HAS TO ASK HER^1. NOBODY WAS GOING TO."}};

struct obj_b1strength : Object<obj_b1strength, obj_board_event> {
    void shown() override {
        if (timer == 1) duzazi->follow = true;
        // Tested again and again while the screen is shown, so the boast follows as soon as the
        // flag is set, or on arrival if it was set elsewhere. `had_it` is set before the sequence
        // starts, so it starts once.
        if (had_it || global::flag[flag_daroz_can_lift] == 0) return;
        had_it = true;
        story = boast();
    }

private:
    bool had_it = false;

    // The player is held for the text box only. The bubbles after it run while the game goes on.
    Sequence boast() {
        co_await frames(32);
        take_player();
        co_await say(strong);
        free_player();
        co_await frames(10);
        co_await said("daroz", {"I can lift stuff? I can THROW stuff!", "b1power_throw"}, 90);
        remark("duzazi", {"...Why are you looking at me?", "b1power_me"}, 90);
    }
};
