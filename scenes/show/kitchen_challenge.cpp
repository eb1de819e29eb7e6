// The first round's challenge: the introduction to the cooking game, and its start.
#include "core/border.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/verbs.hpp"
#include "flags/minigames.hpp"
#include "flags/overworld.hpp"
#include "flags/plot.hpp"
#include "minigames/chef/game.hpp"
#include "minigames/chef/screen.hpp"
#include "overworld/walking/members.hpp"
#include "scenes/cover.hpp"
#include "scenes/show/cooks.hpp"
#include "scenes/show/take_card.hpp"
#include "show/stage/before_the_light.hpp"
#include "show/stage/laugh_track.hpp"
#include "sounds/host.hpp"

namespace {

constexpr double host_depth = layer::foreground - 100;
// The host waits at 840 and performs at 430, so one entrance or exit is a slide of 410 pixels.
constexpr double host_x = 430, host_away = 840, host_y = 470;

const Talk welcome = {"kitchen_welcome", {{"darud", "* The board is over^1, and everybody's HUNGRY!\\M2"}, {"darud", "* So this is...!"}}};
const Talk who_cooks = {"kitchen_who_cooks",
                        {{"duzazi", '2', "* Oh^1, I love baking^1! I'll take this stove!"},
                         {"daroz", '9', "* I'll take FIRE."},
                         {"duzazi", '9', "* ...D-Daroz^1, fire is not a dish."},
                         {"darud", "* It is TONIGHT!^1 Rova^1, darling^1, you're the waiter!\\M1"}}};
// The two choices belong to the two callbacks that begin() hands to c_ask(), in the same order:
// "Instructions" runs host_explains(), "Let's go" runs host_approves().
const Talk recipe = {"kitchen_recipe", {}, {"#Instructions#please", "#Let's go"}};
const Talk no_recipe = {"kitchen_no_recipe", {{"darud", "* Didn't even ask where the EXITS are!^1 I LIKE you!\\M2"}}};
const Talk catch_food = {"kitchen_catch", {{"darud", "* Food falls down.^1 Your hat goes UNDER it!"}}};
const Talk throw_food = {"kitchen_throw", {{"darud", "* A guest below?^1 Drop the whole stack!^1 The higher^1, the RICHER!"}}};
const Talk jump = {"kitchen_jump", {{"darud", "* And what Daroz cooks^1, you jump over."}}};
const Talk go = {"kitchen_go", {{"darud", "* Bore them^1, and you're off the air!^1 Aprons on...^1 COOK!!!\\M2"}}};

}  // namespace

// Runs as a small state machine. begin() either queues the whole introduction as cutscene commands
// and moves to is_introduced, or skips it and calls start_cooking() directly. While the cutscene
// plays, step() merely watches for its end. The c_ calls queue work for later frames, so values
// that come into being during the cutscene have to be read inside c_script().
struct obj_ch3_GSA04 : Object<obj_ch3_GSA04> {
    enum { begins, is_introduced, cooking };
    Con con = begins;
    FIELDS(con)

    void create() override {
        hold_player(*this);
        global::flag[flag_menu_shut] = 0;
    }

    void step() override {
        if (con == begins) begin();
        // This test already runs in the step in which begin() has queued the introduction, so it
        // relies on scr_cutscene_make() having created the cutscene master by then. Otherwise the
        // game would start at once.
        if (con == is_introduced && !exists<obj_cutscene_master>()) {
            // From now on begin() takes its short way: whoever enters again goes straight to the
            // cooking.
            global::plot = plot::kitchen_open;
            start_cooking();
        }
    }

private:
    Ref<obj_dw_chef_screen> kitchen;
    Ref<obj_dw_chef_lessons> lessons;
    Ref<obj_marker> dark;
    Cast cast;
    int host = 0;

    void begin() {
        hold_player(*this);
        hide_party();
        if (const Ref<obj_border_controller> border = the<obj_border_controller>()) border->show_border();
        if (global::plot >= plot::kitchen_open) {
            // Coming back after a loss, while the first round is still open, announces the number
            // of the attempt: two losses make this take 3.
            if (global::flag[flag_chef_losses] > 0 && global::plot < plot::first_round_over)
                make<obj_gameover_retry>()->take = 1 + static_cast<int>(global::flag[flag_chef_losses]);
            start_cooking();
            return;
        }
        con = is_introduced;
        make<obj_laugh_track>();
        scr_cutscene_make(this);
        set_the_stage();
        title();
        host_welcomes();
        c_ask(recipe, {[this] { host_explains(); }, [this] { host_approves(); }});
        c_say(go);
        c_mus_free_all();
    }

    void start_cooking() {
        con = cooking;
        // Neither object has been made when the introduction was skipped, and `lessons` is also
        // unset when the player declined the instructions.
        safe_delete(kitchen);
        safe_delete(lessons);
        destroy_all<obj_actor>();  // in the same frame that shows the cooks
        hold_player(*this);
        scr_chefs_start(0);
    }

    // --- The parts, in order ----------------------------------------------------------------------------------------------------------

    void set_the_stage() {
        kitchen = make<obj_dw_chef_screen>();
        dark = cover(colour::black, layer::bubbles);
        cast = scr_maincharacters_actors();
        host = add_host(cast, camerax() + host_away, cameray() + host_y);
        c_stand_at_the_stoves(cast);
        c_sel(host);
        // Automatic depth has to be off, or it would compete with the fixed depth set next.
        c_autodepth(false);
        c_depth(host_depth);
    }

    void title() {
        c_mus_free_all();
        c_wait(15);
        // A smaller depth is nearer to the viewer, so ten less than the cover's puts the ladder
        // and the title card in front of the black.
        c_in_the_dark(early::ladder, dark->depth - 10);
        c_title_card(dark->depth - 10);
        // The big screen is switched to its food picture while the cover is still opaque; the fade
        // three commands later then reveals it finished.
        c_var_instance(kitchen, &obj_dw_chef_screen::con, 0);
        c_var_instance(kitchen, &obj_dw_chef_screen::food_screen, true);
        c_mus_initloop("ch3_tvtime.ogg");
        c_var_lerp_instance(dark, &Instance::alpha, 1, 0, 8);
        c_wait(40);
    }

    void host_welcomes() const {
        c_soundplay(snd_host_leap);
        c_host(stance::cheering);
        c_sel(host);
        c_var_lerp_to<Instance>(&Instance::x, host_x, 15, ease::quad, ease::out);
        // The slide takes 15 frames and does not block, so he stands still for 5 frames before he
        // speaks.
        c_wait(20);
        c_msgside("top");
        c_say(welcome);
        c_wait(40);  // the logo on the big screen finishes his sentence
        c_host(stance::laughing);
        c_say(who_cooks);
    }
    void host_leaves() const {
        c_sel(host);
        c_var_lerp_to<Instance>(&Instance::x, host_away, 15, ease::quad, ease::in);
        // Shorter than the slide of 15 frames: whatever follows begins while he is still on his
        // way out.
        c_wait(10);
    }

    void host_approves() {
        c_host(stance::cheering);
        c_say(no_recipe);
        host_leaves();
    }

    void host_explains() {
        host_leaves();
        // `lessons` is filled when this script runs, not when it is queued. That is why the later
        // steps look it up inside their own scripts instead of passing its value along.
        c_script([this] { lessons = make<obj_dw_chef_lessons>(); });
        c_wait(24);
        c_msgside("bottom");
        teach(lesson::catch_food, catch_food);
        teach(lesson::throw_food, throw_food);
        teach(lesson::jump, jump);
        c_script([this] { lessons->target_scale = 2; });
        c_wait(24);
    }
    // Shows one lesson for as long as its text is open, with 8 frames to appear and 6 to close.
    // `which` is captured by value because the script runs long after this method has returned.
    void teach(lesson::Lesson which, const Talk& words) {
        c_script([this, which] { lessons->open(which); });
        c_wait(8);
        c_say(words);
        c_script([this] { lessons->close(); });
        c_wait(6);
    }
};
