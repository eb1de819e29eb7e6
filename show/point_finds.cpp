// POINTs to find: coins, and chests with ten. Also the box in the scenery that shows how many the player has.
#include "show/point_finds.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "flags/show.hpp"
#include "fonts.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/points.hpp"
#include "pictures/props.hpp"
#include "pictures/studio.hpp"
#include "show/points_box.hpp"
#include "sounds/items.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"

namespace {
constexpr int in_a_chest = 10;
// Numbers of 0 or less stand for no flag: they aren't written here, and is_taken answers false for
// them.
void remember(int flag) {
    if (flag > 0) global::flag[Flag(flag)] = 1;
}
bool is_taken(int flag) { return flag > 0 && global::flag[Flag(flag)] == 1; }
}  // namespace

// The number of POINTs won, such as "+1". It rises and disappears.
struct obj_dw_points_get_display : Object<obj_dw_points_get_display> {
    static constexpr int shown_for = 30, rises_for = 24;  // frames
    int amount = 0, timer = 0;
    FIELDS(amount, timer)

    obj_dw_points_get_display() { depth = layer::behind_all_boxes; }
    // Needs the final position, because the rise starts from the current y. It ends 20 pixels
    // higher after 24 frames, shortly before the number disappears.
    void init(int points) {
        amount = points;
        scr_lerpvar(this, &Instance::y, y, y - 20, rises_for, ease::expo);
    }
    void draw() override {
        if (++timer >= shown_for) return destroy();
        // Comes after the timer, so that a display without an amount goes away as well.
        if (amount <= 0) return;
        const draw::Keep keep;
        draw::state().font = fnt_8bit;
        draw::state().align = draw::Align::centre;
        draw::state().valign = draw::Valign::middle;
        const std::string words = fmt::format("+{}", amount);
        draw::state().colour = colour::black;
        // Nine black copies, up to 2 pixels off, form an outline; the white text must come last to
        // lie on top.
        for (const int dx : {-2, 0, 2})
            for (const int dy : {-2, 0, 2}) draw::text(scr_even(x) + dx, scr_even(y) + dy, words);
        draw::state().colour = colour::white;
        draw::text(scr_even(x), scr_even(y), words);
    }
};

// Both sums are raised before anything is shown, so the points don't depend on how long the
// display lives.
Ref<> give_points(double x, double y, int points) {
    global::flag[flag_points] += points;
    global::flag[flag_points_earned] += points;
    return show_points(x, y, points);
}

Ref<> show_points(double x, double y, int points) {
    const Ref<obj_dw_points_get_display> display = make<obj_dw_points_get_display>(x, y);
    display->init(points);
    return display;
}

struct obj_dw_points_coin : Object<obj_dw_points_coin> {
    int points = 1;
    int flag = -1;  // number of the flag that is set when the coin is taken; -1: it comes back
    FIELDS(points, flag)

    obj_dw_points_coin() {
        sprite = spr_dw_points_coin;
        xscale = yscale = 2;
        frame_speed = 1.0 / 6;
    }
    void create() override {
        if (is_taken(flag)) return destroy();
        scr_depth(this);
    }
    void collect(obj_mainchara& /*player*/) {
        // This is what keeps the coin from returning: create destroys a coin whose flag is 1.
        remember(flag);
        snd_restart(snd_item, 1, 1.2);
        give_points(centerx(*this), centery(*this), points);
        destroy();
    }
    static void collisions(Touch<obj_dw_points_coin>& when) { when.touches<&obj_dw_points_coin::collect>(); }
};

struct obj_dw_treasure_points : Object<obj_dw_treasure_points, obj_interactablesolid> {
    int treasure_flag = 0;  // number of the flag that is set when the chest is opened
    FIELDS(treasure_flag)

    obj_dw_treasure_points() { sprite = spr_treasurebox; }
    void create() override {
        Parent::create();
        scr_darksize(this);
        // The frame is also the chest's state: 0 is shut, 1 is open.
        frame = is_taken(treasure_flag) ? 1 : 0;
        scr_depth(this);
    }
    void addressed() override {
        begin_talk();
        myinteract = interaction::on;
        // Opens the chest and learns at once whether it was open before: 0 starts give, 1 starts
        // be_empty. As the frame changes right away, the next look finds the chest empty, even
        // though the flag is set only at the end of give.
        talk = std::exchange(frame, 1) > 0 ? be_empty() : give();
    }
    // Drives the conversation; without it, the sequences would halt and not reach release_player.
    void step() override { talk.step(); }

private:
    Sequence talk;

    // The text is taken by value, so that it lives on in the coroutine while this waits; the
    // callers pass temporaries.
    Sequence says(Text line) {
        msgset(0, line());
        mydialoguer = d_make();
        while (d_ex()) co_await frames(1);
    }
    Sequence be_empty() {
        co_await says({"* (It's pointless.)/%", "points_chest_empty"});
        // Both sequences end with this, to match the begin_talk in addressed.
        release_player(*this);
    }
    Sequence give() {
        snd_play(snd_locker);
        co_await says({"* You opened the chest./%", "points_chest_open"});
        const Ref<obj_dw_points_fake_ui> box = make<obj_dw_points_fake_ui>();
        // The points count from here on, though the box shows the old sum until
        // show_point_increase.
        box->add_points(in_a_chest);
        co_await says({"* Inside was 10 POINTs!/%", "points_chest_inside"});
        snd_play(snd_item);
        box->show_point_increase();
        // If this text is closed early, the loop after it lets the box finish counting before it
        // is destroyed.
        co_await says({"* 10 POINTs was added to your SCORE./%", "points_chest_added"});
        while (box->increase_points) co_await frames(1);
        box->destroy();
        remember(treasure_flag);
        release_player(*this);
    }
};

// A part of the scenery that shows the player's POINTs.
struct obj_gameshow_ui_scorebox : Object<obj_gameshow_ui_scorebox> {
    obj_gameshow_ui_scorebox() { depth = layer::flat; }
    void draw() override {
        draw::sprite(spr_gameshow_ui_window_50w_top, 0, x, y, {2, 2, 0, colour});
        draw::sprite(spr_gameshow_ui_window_50w_mid, 0, x, y + 8, {2, 20, 0, colour});
        draw::sprite(spr_gameshow_ui_window_50w_bottom, 0, x, y + 28, {2, 2, 0, colour});
        const draw::Keep keep;
        draw::state().font = fnt_8bit;
        draw::state().align = draw::Align::right;
        const std::string points = fmt::format("{}", static_cast<int>(global::flag[flag_points]));
        // Drops the G from five characters on, which limits the width: 9999 becomes 9999G, but
        // 10000 stays as it is.
        draw::text(x + 92, y + 11, points.size() < 5 ? points + "G" : points);
    }
};
