/*
 * Changes the party's POINTs and shows the change. `scr_board_score` only makes an adder, which
 * moves the amount into the flags part by part, one part per frame; the scoreboard reads the flag
 * at each draw and so is seen counting. A picked up item makes a rising amount, and that one
 * starts the adder in its first step. Right after a call the total is therefore still the old one,
 * and code that checks it with `can_pay` doesn't see what is still to be moved.
 */
#include "board/points.hpp"

#include "board/layers.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "flags/show.hpp"
#include "fonts.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/board_pieces.hpp"
#include "sounds/answers.hpp"
#include "sounds/board_places.hpp"
#include "sounds/board_screens.hpp"

namespace {

constexpr Colour loss_colour = rgb(0xe3, 0x3d, 0x47);
constexpr int display_lasts = 30;

struct obj_board_scoreAdder : Object<obj_board_scoreAdder> {
    int scoreleft = 0, pace = 5;  // points per frame
    Sound mysnd;
    FIELDS(scoreleft)

    void start(int amount, Sound sound) {
        scoreleft = amount;
        mysnd = sound ? sound : snd_board_points;
        // Larger amounts move in larger parts, so that the count stays short: 30 takes 6 frames,
        // 250 takes 25 and 1500 takes 15.
        pace = std::abs(amount) >= 1000 ? 100 : std::abs(amount) >= 100 ? 10 : 5;
        if (amount >= 0) return;
        for (obj_board_scoreboard& board : each<obj_board_scoreboard>()) {
            board.colour = loss_colour;
            scr_shakeobj(board);
        }
    }
    void step() override {
        // Checked before anything moves: an amount of 0 ends without a sound, and others end in
        // the frame after their last part.
        if (scoreleft == 0) {
            for (obj_board_scoreboard& board : each<obj_board_scoreboard>()) board.colour = colour::white;
            return destroy();
        }
        snd_restart(mysnd, 1, scoreleft > 0 ? 1 : 0.8);
        // The limit on both sides keeps the sign and makes the last part the remainder: 12 moves
        // as 5, 5, 2 and -12 as -5, -5, -2.
        const int moved = std::clamp(scoreleft, -pace, pace);
        scoreleft -= moved;
        global::flag[flag_points] += moved;
        global::flag[flag_points_earned] += moved;
    }
};

}  // namespace

void scr_board_score(Ref<> caller, int amount, Sound sound) {
    make<obj_board_scoreAdder>(caller ? caller->x : 0, caller ? caller->y : 0)->start(amount, sound);
}

// Only checks, and takes nothing: the caller still has to pass the negative cost to
// `scr_board_score`.
bool can_pay(int cost) {
    if (global::flag[flag_points] >= cost) return true;
    snd_play(snd_refuse);
    for (obj_board_scoreboard& board : each<obj_board_scoreboard>()) board.refuse();
    return false;
}

// --- Display ------------------------------------------------------------------------------------------------------------------

void obj_board_pointsGetDisplay::step() {
    // This waits for the first step because the maker sets `amount` and the flags only after
    // `make` has returned.
    if (timer == 0) {
        depth = outofboard ? layer::cards : layer::board_front + 2;  // on the board: behind its text box
        if (!onlyvisual) scr_board_score(this, amount);
    }
    if (timer < display_lasts / 2) y -= 2;
    lift_earlier_ones();
    if (++timer > display_lasts) destroy();
}

// Moves earlier amounts up that would touch this one: "+10" and "+10" side by side would read as 1010.
void obj_board_pointsGetDisplay::lift_earlier_ones() {
    static constexpr double letter = 16, height = 18;
    const auto width = [](const obj_board_pointsGetDisplay& it) { return letter * static_cast<double>(fmt::format("{:+}", it.amount).size()); };
    for (obj_board_pointsGetDisplay& it : each<obj_board_pointsGetDisplay>()) {
        // Those after this one in the list are newer and lift it in their own steps. If it is
        // lifted, its next step lifts the ones before it in turn, so a stack grows upwards.
        if (&it == this) return;
        if (std::abs(it.x - x) < (width(it) + width(*this)) / 2 && std::abs(it.y - y) < height) it.y = y - height;
    }
}

void obj_board_pointsGetDisplay::draw_amount() const {
    const draw::Keep keep;
    draw::state().font = fnt_8bit;
    draw::state().align = draw::Align::centre;
    const std::string text = fmt::format("{:+}", amount);
    const double left = scr_even(x), top = scr_even(y);
    draw::state().colour = colour::black;
    // Four black copies, 2 pixels off, form the outline, so they must be drawn before the coloured
    // text.
    for (const auto& [dx, dy] : {draw::Point{-2, 0}, {2, 0}, {0, -2}, {0, 2}}) draw::text(left + dx, top + dy, text);
    draw::state().colour = amount < 0 ? loss_colour : colour::yellow;
    draw::text(left, top, text);
}

obj_board_pointsGet::obj_board_pointsGet() { sprite = spr_board_pointsGet; }

void obj_board_pointsGet::step() {
    if (!active) return;
    scr_depth_board(this);
    if (touching<obj_mainchara_board>(*this)) pick_up();
}

void obj_board_pointsGet::pick_up() {
    snd_restart(snd_board_switch, 1, 1.2);
    make<obj_board_pointsGetDisplay>(centerx(*this), centery(*this))->amount = amount;
    destroy();
}

obj_board_scoreboard::obj_board_scoreboard() {
    depth = layer::board_numbers;
    sprite = spr_board_scoreboard;
    xscale = yscale = 2;
}

void obj_board_scoreboard::refuse() {
    refusal_timer = 30;
    scr_shakeobj(*this);
}

void obj_board_scoreboard::draw() {
    draw_self();
    const draw::Keep keep;
    draw::state().font = fnt_8bit;
    draw::state().colour = refusal_timer > 0 ? loss_colour : colour;
    // Counted per draw and after the colour is chosen, so 30 draws are red.
    if (refusal_timer > 0) refusal_timer--;
    const std::string points = fmt::format("{}", static_cast<int>(global::flag[flag_points]));
    if (points.size() < 5) draw::text(x + 9, y + 8, "P");  // longer numbers need its place
    draw::state().align = draw::Align::right;
    draw::text(x + 94, y + 8, points);
}
