// How much the points of a game are worth, and where they are counted.
#include "core/numbers.hpp"
#include "enemies/darud/host.hpp"
#include "enemies/darud/on_air.hpp"

void scr_darud_add_score(double points) {
    constexpr double of_two_games = 0.65;
    const Ref<obj_darud_enemy_bg> stage = the<obj_darud_enemy_bg>();
    if (!stage) return;
    double worth = 1;
    if (const Ref<obj_darud_enemy> host = the<obj_darud_enemy>(); host && host->minigameactivated) {
        // With 2 for this turn, 1 in general and two games at once, 100 points become 100 * (2 +
        // 1) * 0.65 = 195.
        worth = (host->pointsmultiplierthisturn + host->pointsmultiplier) * (host->minigamecount >= obj_darud_enemy::two_games_from ? of_two_games : 1);
        // Each award uses up one step of this turn's multiplier, down to 1.
        host->pointsmultiplierthisturn = std::max(1.0, host->pointsmultiplierthisturn - 1);
    }
    points = round_even(points * worth);
    // On air, the game's display collects the points and the stage's own count stays as it is.
    if (!exists<obj_darud_zoom>()) stage->addscore += points;
    else if (const Ref<obj_darud_minigame_ui> display = the<obj_darud_minigame_ui>()) display->myscore += points;
}
