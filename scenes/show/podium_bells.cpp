// While the host talks, each arrow key rings a bell at Rova's podium. Daroz's bell repeats the note a little flat, Duzazi's a third higher.
#include "core/sounds.hpp"
#include "cutscene/idle_hands.hpp"
#include "pictures/studio.hpp"
#include "show/stage/podium.hpp"
#include "sounds/stage.hpp"

struct obj_gameshow_nameentry;

namespace {
constexpr int flash_time = 10;  // frames
struct Player {
    std::string_view name;
    int after;     // frames
    double pitch;  // factor of Rova's note
};
constexpr Player players[] = {{"rova", 0, 1}, {"daroz", 14, 0.95}, {"duzazi", 28, 1.25}};
}  // namespace

struct obj_podium_bells : Object<obj_podium_bells> {
    int timer = 1000;  // frames since Rova's last note
    double note = 1;
    int rung = 0;
    FIELDS(timer, rung)

    void step() override {
        const Inputs hands = idle_hands();
        if (any_arrow(hands) && !exists<obj_gameshow_nameentry>()) {
            note = hands.press_down ? 0.75 : hands.press_left ? 1 : hands.press_right ? 1.125 : 1.5;
            timer = -1;
            rung++;
        }
        timer++;
        for (const Player& player : players)
            if (timer == player.after) snd_play(snd_podium_bell, 0.6, note * player.pitch);
        if (const Ref<obj_quiz_podium> podium = the<obj_quiz_podium>()) depth = podium->depth - 1;
    }

    void draw() override {
        for (const Player& player : players)
            for (const obj_quiz_podium& podium : each<obj_quiz_podium>()) {
                const int since = timer - player.after;
                if (podium.name != player.name || since < 0 || since >= flash_time) continue;
                draw::sprite(spr_quiz_podium_white, 0, podium.x - 24, podium.y - 44, {2, 2, 0, colour::white, 0.6 * (flash_time - since) / flash_time});
            }
    }
};
