// After the cooking game: the host praises the party, then the results of the board are shown.
#include "board/battles/grade.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/verbs.hpp"
#include "flags/board.hpp"
#include "flags/minigames.hpp"
#include "flags/plot.hpp"
#include "minigames/chef/cook.hpp"
#include "minigames/chef/fire.hpp"
#include "minigames/chef/food.hpp"
#include "minigames/chef/game.hpp"
#include "minigames/chef/guests.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "rooms/challenges.hpp"
#include "scenes/show/cooks.hpp"
#include "show/evaluation.hpp"
#include "sounds/host.hpp"

namespace {

// The guests are drawn in front of the host, since a smaller depth is nearer to the viewer.
constexpr double host_depth = layer::foreground - 100, guests_depth = layer::foreground - 1000;
constexpr double host_y = 400, host_here = 407, host_aside = 496, host_middle = 333;

const Talk thats_it = {"kitchen_won_thats_it", {{"darud", "* THAAAAT'S IT!!!"}}};
const Talk smiling = {"kitchen_won_smiling", {{"darud", "* Well^1, would you LOOK at those smiling customers!?"}}};
const Talk clams = {"kitchen_won_clams", {{"darud", "* They're happy as yet-to-be-cooked clams!"}}};
const Talk praise = {"kitchen_won_praise",
                     {{"darud", "* And Rova^1, YOU'RE just as happy^1, aren't you?"},
                      {"darud", "* You remember how FUN watching cooking shows was too^1, don't you!?"},
                      {"daroz", 'K', "* So did we win?"},
                      {"darud", "* What do you THINK? That was the most UNFORGETTABLE show in prime time!!"},
                      {"darud", "* ZOVA^1! Show the results OF THE BOARD!!!"}}};

}  // namespace

// Two threads of control take turns here: the coroutine `story`, resumed once per step, and the
// queued cutscene. The cutscene stops at c_waitcustom() and reports this through customcon;
// all_is_said() waits for that, the coroutine then changes the stage directly, and
// c_waitcustom_end() lets the cutscene go on.
struct obj_victory_chef : Object<obj_victory_chef> {
    Con con = 0;  // 1: the host ends the game, 10: the stage is cleared, 11: the host praises the party, -1: over
    int customcon = 0;
    FIELDS(con, customcon)

    void draw() override {}
    void step() override { story.step(); }

private:
    // Kept as a member so that its place in celebrate() survives from frame to frame. `cast`,
    // `host` and `host_actor` are declared further down and initialised after it, so a body that
    // started running at this very line would have its results overwritten.
    Sequence story = celebrate();

    Sequence celebrate() {
        con = 1;
        take_places();
        freeze_the_stage();
        co_await frames(1);
        c_wait(30);
        c_msgside("top");
        c_say(thats_it);
        c_waitcustom();
        co_await frames(30);
        co_await all_is_said();

        con = 10;
        clear_the_stage();
        // One frame more than the 15 that the food and Rova need in clear_the_stage(), so the
        // cooks are not hidden before Rova has reached the new place.
        co_await frames(16);

        con = 11;
        // The cooks of the game give way to the actors, which have stood invisibly at the stoves
        // since take_places() and are shown by host_comes().
        the<obj_chefs_rova>()->visible = the<obj_chefs_daroz>()->visible = the<obj_chefs_duzazi>()->visible = false;
        c_waitcustom_end();
        host_comes();
        host_praises();
        host_leaps();
        co_await all_is_said();

        con = -1;
        global::plot = plot::kitchen_won;
        // The 30 frames match the fade of the music that host_leaps() queues last; freeing the
        // sounds sooner would cut it off.
        scr_script_delayed(this, 30, [] { snd_free_all(); });
        make<obj_round_evaluation>();
    }
    Sequence all_is_said() {
        while (customcon != 1 || exists<obj_dialoguer>()) co_await frames(1);
        // Lowered again for the next use. If it stayed at 1, the second call in celebrate() would
        // not wait for the host's praise.
        customcon = 0;
    }

    Cast cast;
    int host = 0;  // the host's slot
    Ref<obj_actor_darud> host_actor;

    // Prepares the actors behind the running picture: the heroes are invisible, because the game's
    // own cooks are still on view, and the host waits 200 pixels beyond the right edge.
    void take_places() {
        scr_cutscene_make(this);
        cast = scr_maincharacters_actors();
        for (const Ref<obj_actor>& actor : {cast.rova_actor, cast.daroz_actor, cast.duzazi_actor}) actor->visible = false;
        host = add_host(cast, camerax() + camerawidth() + 200, cameray() + host_y);
        host_actor = the<obj_actor_darud>();
        c_sel(host);
        c_autowalk(false);
        c_darud_preset(stance::standing);
        c_stand_at_the_stoves(cast);
    }

    // Stops the animation of cooks and customers, and lets fire and food hang in the air by taking
    // away both speed and gravity. With gravity left on, they would start to fall again.
    static void freeze_the_stage() {
        the<obj_chefs_daroz>()->frame_speed = the<obj_chefs_duzazi>()->frame_speed = 0;
        for (obj_chefs_customer& it : each<obj_chefs_customer>()) it.frame_speed = 0;
        for (obj_chefs_fire& it : each<obj_chefs_fire>()) it.speed = it.gravity = 0;
        for (obj_chefs_food& it : each<obj_chefs_food>()) it.speed = it.gravity = 0;
    }

    // Sends away what the game has left behind. Customers with spriteset 0 sink by 40 pixels; the
    // others leave to the side they face, so a negative xscale means 200 pixels beyond the left
    // edge. Their 30 frames are longer than celebrate() waits, so they are still leaving when the
    // host comes.
    static void clear_the_stage() {
        for (obj_chefs_customer& it : each<obj_chefs_customer>()) {
            it.depth = guests_depth;
            if (it.spriteset == 0) scr_lerpvar(it, &Instance::y, it.y, it.y + 40, 15, ease::quad, ease::out);
            else scr_lerpvar(it, &Instance::xstart, it.x, it.xscale < 0 ? camerax() - 200 : camerax() + camerawidth() + 200, 30, ease::quad, ease::out);
        }
        constexpr int time = 15;
        for (obj_chefs_food& it : each<obj_chefs_food>()) {
            it.firedie = false;
            scr_lerpvar(it, &Instance::y, it.y, cameray() - 100, time, ease::quad, ease::out);
            // Removed one frame after its flight ends, when it is 100 pixels above the view.
            scr_doom(it, time + 1);
        }
        const Ref<obj_chefs_rova> rova = the<obj_chefs_rova>();
        // Rova's stack lets go of its food, which the loop above has already sent off and doomed.
        rova->food.clear();
        rova->sprite = spr_rova_chef;
        scr_lerpvar(rova, &Instance::x, rova->x, 320, time, ease::quad, ease::out);
        scr_lerpvar(rova, &Instance::y, rova->y, 280, time, ease::quad, ease::out);
    }

    void host_comes() const {
        c_sel(host);
        c_autodepth(false);
        c_depth(host_depth);
        for (const int who : {cast.rova, cast.daroz, cast.duzazi}) {
            // A negative slot means that this hero is not in the cast.
            if (who < 0) continue;
            c_sel(who);
            c_visible(true);
        }
        c_soundplay(snd_host_leap);
        slide(host_here, 16);
        // As long as the slide, so the music starts at the moment he arrives.
        c_wait(16);
        c_mus_initloop("zuzi_varozaru.ogg");
        c_wait(60);
    }
    void slide(double x, int time) const {
        // Selected anew each time, because callers such as host_comes() have selected others in
        // between. The method does not wait; callers add their own c_wait().
        c_sel(host);
        c_var_lerp_to<Instance>(&Instance::x, x, time, ease::quad, ease::out);
    }

    void host_praises() const {
        c_host(stance::standing);
        c_say(smiling);
        c_host(stance::leaning, spr_darud_hooray);
        c_say(clams);
        c_host(stance::leaning_far, spr_darud_whisper);
        slide(host_aside, 8);
        c_wait(15);
        // Opens the conversation without waiting for its end, so that he can move between the
        // lines. Messages count from 1: he straightens up and returns at the second line, and
        // grasps at the fourth. The fifth is left to host_leaps(), which has to follow directly.
        c_say_on(praise);
        c_wait_box(praise.message(2));
        c_host(stance::standing);
        slide(host_here, 8);
        c_wait_box(praise.message(4));
        c_darud_preset(stance::unchanged);
        c_darud_sprite(spr_darud_grasp);
    }

    // The host leaps towards the camera, then falls out of the view.
    void host_leaps() const {
        c_wait_box(praise.message(5));
        c_soundplay(snd_host_leap);
        c_darud_preset(stance::at_rest);
        c_sel(host);
        c_sprite(spr_darud_hooray_armsup);  // c_darud_sprite() would also start a bounce, which ends at the usual size
        c_var_instance(host_actor, &Instance::x, host_here);
        c_var_lerp_to<Instance>(&Instance::xscale, 3, 16);
        c_var_lerp_to<Instance>(&Instance::yscale, 3, 16);
        c_var_lerp_to<Instance>(&Instance::x, host_middle, 16);
        c_var_lerp_to<Instance>(&Instance::y, 355, 8, ease::sine, ease::out);
        // One frame longer than the rise, so that the fall does not pull at `y` together with it.
        // Growing and drifting to the middle take 16 frames and span both halves of the leap.
        c_wait(9);
        c_var_lerp_to<Instance>(&Instance::y, 900, 8, ease::sine, ease::in);
        c_wait_talk();
        c_mus_volume(0, 30);
        c_waitcustom();
    }
};

// --- The results ----------------------------------------------------------------------------------------------------------------------

static Round kitchen_round() {
    Round it;
    it.battles = ranks_of_board(1, static_cast<int>(global::flag[flag_board_1_battles]));
    // Three keys earn nothing, four give one extra key, and five or more give two.
    if (const int extra_keys = static_cast<int>(global::flag[flag_board_keys]) - 3; extra_keys > 0)
        it.secrets.push_back({{"EXTRA KEY!", "results_key"}, std::min(extra_keys, 2)});
    const Ref<obj_chefs_game> game = the<obj_chefs_game>();
    // Without a game object there are still the battles and the keys to report.
    if (!game) return it;
    it.is_replay = game->replayversion;
    it.has_best_rank = game->t_rank || game->rank == 'T';
    // Compared before the flag is overwritten; a stack that merely equals the record does not
    // count.
    const bool tallest_ever = game->maxstack > global::flag[flag_tallest_stack];
    if (tallest_ever) global::flag[flag_tallest_stack] = game->maxstack;
    it.statistics = {{{"TALLEST STACK", "results_tallest"}, static_cast<double>(game->maxstack), tallest_ever ? colour::yellow : colour::white, tallest_ever},
                     {{"FOODS WASTED", "results_wasted"}, static_cast<double>(game->foodwasted), colour::white, game->foodwasted == 0},
                     {{"HAPPY CUSTOMERS", "results_customers"}, static_cast<double>(game->customersfed)}};
    return it;
}
// Replays are graded with their own, slightly lower thresholds; the last one, 640, is the same in
// both lists.
static const Challenge evaluated{{.room = room_dw_chef,
                                  .round_data = kitchen_round,
                                  .name = {"CHEF SCORE", "results_chef"},
                                  .title = {"CHEF RESULTS", "results_chef_title"},
                                  .thresholds = {210.5, 300.5, 380.5, 450.5, 640},
                                  .replay_thresholds = {200, 300, 380, 450, 640},
                                  .first_row = 14,
                                  .score = flag_chef_score,
                                  .rank = flag_chef_rank,
                                  .round_rank = flag_board_rank + 0,
                                  .trophy = trophy_for::cooking}};
