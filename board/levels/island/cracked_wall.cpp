// A cracked wall, and moss beside it. It can only be broken from the other side, where the bombs are. On this screen the host comes back.
#include "board/levels/island/bombs.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walls.hpp"
#include "board/props/npc.hpp"
#include "board/text_box.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/trophies.hpp"
#include "cutscene/host/darud.hpp"
#include "flags/party.hpp"
#include "flags/show.hpp"
#include "pictures/board.hpp"
#include "pictures/islands.hpp"
#include "sounds/board.hpp"
#include "sounds/moves.hpp"
#include "text/writer.hpp"

// Runs the screen with the cracked wall, the moss and the host's return. One story at a time is
// active: normally an endless watch over triggers, which the moss replaces with its own scene and
// which that scene takes up again at its end. The wall is opened from elsewhere through
// open_cracked_wall(), and the host returns only after that. A chaser's presence only changes
// where Daroz strolls.
struct obj_quizchaser;

static const Talk cracked = {"board2_cracked", {"CRACKS FROM TOP TO BOTTOM.", "ONE GOOD BANG FROM THE OTHER SIDE WOULD DO."}};

struct obj_b2bombfun2 : Object<obj_b2bombfun2, obj_board_event> {
    void create() override {
        Parent::create();
        wall = board_wall(*this, 11, 4, spr_board_crackedblock);
        // Lies on the same spot as the wall and gives it its text, so the two have to go together.
        cracks = readable_wall(wall->x, wall->y, 1, 1, cracked);
    }
    void entered() override { story = wait_for_what_happens(); }
    void shown() override {
        if (timer == 1) duzazi->follow = true;
        if (timer == 15) stroll();
    }

    // Can be called again without effect, as the wall's reference is then empty. The cracks need
    // no test of their own because they are made and destroyed along with the wall.
    void open() {
        if (wall) wall->destroy(), cracks->destroy();
    }
    // Started by moss_block while the text box is open. The moss disappears when the last line has
    // been typed, or earlier if the box is closed. bw_ex() is asked first because is_consumed()
    // reaches into the box.
    Sequence eat_the_moss() {
        while (bw_ex() && !is_consumed()) co_await frames(1);
        for (obj_board_npc& it : each<obj_board_npc>())
            if (it.extflag == "b2bombfun2") it.x = nowhere;  // not destroyed, because it still has to end its talk
        global::flag[flag_moss_eaten] = 1;
        report_trophy(trophy_for::using_an_item);
        // The moss heals Rova's piece completely, whatever was missing.
        rova->myhealth = rova->maxhealth;
        snd_play(snd_board_heal);
        co_await frames(25);
        // Set if the host pointed out the wall earlier; the friends then refer to his words.
        if (hinted) {
            remark("duzazi", {"So THAT'S what it meant!", "moss_meant"}, 90);
            remark("daroz", {"So THAT'S what it meant!", "moss_meant_too"}, 90);
        } else {
            remark("daroz", {"...Nice catch. THIS is why Rova#should be playing.", "moss_nice_catch"}, 90);
        }
        // This scene has replaced the watch, so it must start it again, or the host could not
        // return during this visit.
        co_await wait_for_what_happens();
    }

private:
    static constexpr double nowhere = 99999;
    Ref<> wall, cracks;
    bool hinted = false, has_come_back = false;

    // True once the last line has been typed.
    static bool is_consumed() {
        const Ref<obj_writer> writer = the<obj_board_writer>()->writer;
        return writer && writer->msgno == 1 && writer->halt != obj_writer::typing;
    }

    // Sends Daroz for a stroll, out of the way of a chaser.
    void stroll() const {
        const bool is_chased = exists<obj_quizchaser>(), is_right = daroz->x >= 416;
        const draw::Point to = is_right ? (is_chased ? draw::Point{7, 1} : draw::Point{3, 2}) : (is_chased ? draw::Point{8, 6} : draw::Point{3, 3});
        daroz->sleepy = true;
        scr_pathfind_to_point("daroz", to.x, to.y, facing::down);
    }

    // Never ends by itself; it stops when another story takes its place. Both events below happen
    // once.
    Sequence wait_for_what_happens() {
        while (true) {
            // Any piece can set this off, not just Rova's. It no longer comes once the wall is
            // open or while the host is away.
            if (wall && !hinted && darudhere() && is_piece_on_trigger("bombhint")) {
                hinted = true;
                remark("darud", {"A cracked wall!#What could it MEAN!?", "moss_cracked"}, 60);
            }
            // Needs the wall open, the host away and Rova's piece on the trigger. The watch pauses
            // until he has slid in.
            if (!darudhere() && !wall && !has_come_back && is_on_trigger(rova, "darudback")) co_await host_comes_back();
            co_await frames(1);
        }
    }
    Sequence host_comes_back() {
        has_come_back = true;  // his next absence ends elsewhere
        global::flag[flag_host_is_away] = 0;
        darud->x = 784;
        // Slides 300 pixels to the left, a little past the goal and back. The wait below is one
        // frame longer than the slide.
        scr_lerpvar(darud, &Instance::x, darud->x, 484, 15, ease::back, ease::out);
        snd_play(snd_slide_start);
        co_await frames(16);
        remark("darud", {"Sorry, folks! I had to take a#very important... nap!", "island_nap"}, 90);
    }
};

// Lets other files open the wall without knowing the struct. The screen's object has to exist.
void open_cracked_wall() { the<obj_b2bombfun2>()->open(); }

static const Talk moss = {"board2_moss", {"YOU FOUND THE \\cGMOSS\\cW ON THE WALL!", "IT WAS CONSUMED."}};
// The key is the one that eat_the_moss() looks for in extflag. The scene is started before the
// talk is returned, so that it can follow the typing from the start.
static const BoardSays moss_block{"b2bombfun2", spr_board_mossblock, [](obj_board_npc& it) -> Reply {
                                      it.textside = box_at::bottom;
                                      const Ref<obj_b2bombfun2> here = the<obj_b2bombfun2>();
                                      here->story = here->eat_the_moss();
                                      return moss;
                                  }};
