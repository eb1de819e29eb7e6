// The city's first screen: the three arrive as stars, in front of a tower that asks for two Qs.
#include "board/game_room.hpp"
#include "board/levels/quiet.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/stars.hpp"
#include "board/text_box.hpp"
#include "engine/chance.hpp"
#include "flags/board.hpp"
#include "flags/overworld.hpp"
#include "flags/plot.hpp"
#include "flags/show.hpp"
#include "flags/texts.hpp"
#include "flags/third_board.hpp"
#include "pictures/heroes.hpp"

struct obj_quizsequence;

// Three sequences run here: the arrival as the screen's story, and welcome and cheer, which
// end_step drives. The arrival starts the welcome; the cheer waits on its own from the beginning.
struct obj_b3intro : Object<obj_b3intro, QuietScreen> {
    void create() override {
        Parent::create();
        // The larger value wins, so that entering this board can't set back a plot that is already
        // further on.
        global::plot = std::max<double>(global::plot, plot::third_board);
        for (const Flag it : {flag_texts_take_their_time, flag_host_is_away, flag_city_is_weeded}) global::flag[it] = 0;
        for (const Flag it : {flag_menu_shut, flag_daroz_can_lift, flag_lifts_no_pieces}) global::flag[it] = 1;
    }
    void entered() override {
        if (visit == 1) story = arrive();
    }
    // In end_step, so that a talk that has begun goes on wherever the party is.
    void end_step() override {
        welcome.step();
        cheer.step();
    }

protected:
    // False until the stars have landed, so the screen doesn't count as quiet during the arrival.
    bool is_quiet() const override { return has_arrived; }
    // Drawn anew at each call, so two calls can give different cells.
    Spot spot() const override { return {static_cast<double>(chance::whole(4, 7)), static_cast<double>(chance::whole(5, 6))}; }

private:
    bool has_arrived = false;
    Sequence welcome, cheer = cheer_for_both_qs();

    Sequence arrive() {
        co_await arrive_as_stars(*this);
        has_arrived = true;
        // Handed to welcome instead of awaited: the story ends here, and the greeting goes on in
        // end_step.
        welcome = greet();
    }

    Sequence greet() {
        remark("darud", {"Welcome to DE-rideriva!!!", "board3_welcome"}, 60);
        co_await frames(59);
        pose(*this, "daroz", spr_daroz_walk_right_dw_unhappy, 60);
        remark("daroz", {"Alright, let's just get this over with.", "board3_get_it_over"}, 60);
    }

    static Sequence cheer_for_both_qs() {
        constexpr int frames_of_quiet = 15;
        while (!exists<obj_board_inventory>() || the<obj_board_inventory>()->qcount < 2) co_await frames(1);
        // Counts 15 frames without a quiz or a text box. A busy frame adds nothing but doesn't
        // start the count again, so the quiet frames needn't be in a row.
        for (int quiet = 0; quiet < frames_of_quiet; quiet += !exists<obj_quizsequence>() && !bw_ex()) co_await frames(1);
        remark("darud", {"Both Q's! Head for TV tower!!!", "board3_both_qs"}, 80);
    }
};
