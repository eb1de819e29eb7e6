// The list of all games. The files in games/ add their rows to it.
#include "battle/bullets/patterns.hpp"
#include "enemies/darud/on_air.hpp"

static std::vector<const Game*>& games() {
    static std::vector<const Game*> all;
    return all;
}

// An empty pattern: the host's leap and the game do all the work.
struct OnAir : Pattern {};

Game::Game(const GameRow& row) : GameRow(row) {
    games().push_back(this);
    know_pattern(number, []() -> std::unique_ptr<Pattern> { return std::make_unique<OnAir>(); });
}

const Game* game_named(std::string_view name) {
    for (const Game* const it : games())
        if (it->name == name) return it;
    return name == "lights" ? nullptr : game_named("lights");
}
const Game* game_numbered(double number) {
    const auto found = std::ranges::find_if(games(), [number](const Game* it) { return same(it->number, number); });
    return found == games().end() ? nullptr : *found;
}
