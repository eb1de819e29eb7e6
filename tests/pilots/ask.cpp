// Talks to each figure in the room and looks at each thing, in four rounds, each with another answer to questions. Then it makes an obj_all_asked.
// The play fails if a figure has no text of its own, or doesn't let the player go.
#include <array>
#include <map>
#include <stdexcept>

#include "battle/controller.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"
#include "engine/engine.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/walking/player.hpp"
#include "party/menu/town_menu.hpp"
#include "party/party.hpp"
#include "tests/pilots/pilots.hpp"
#include "text/choices.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

struct obj_savepoint;
struct obj_all_asked : Object<obj_all_asked> {};

namespace {

constexpr std::array answers_of_round = {"right", "left", "up", "down"};
constexpr int patience = 3000, pause_between_talks = 10;  // frames

struct Tour {
    Room room{};
    long frame = -1;                             // the last frame in which ask() was called
    std::map<std::string, std::size_t> asked{};  // number of rounds, by type and place: in a room that is entered again, all instances are new
    std::string whom{};
    std::size_t round = 0;
    int talking_frames = 0, choosing_frames = 0, menu_frames = 0, idle_frames = 0;
    int frames_away = 0;                            // since a talk has led to another room, or into a battle
    decltype(global::party) party = global::party;  // some rooms change it
} tour;

// An answer may lead to another room, or into a battle. Enters the tour's room again, so that the tour can go on.
void come_back() {
    constexpr int frames_until_return = 30;
    if (++tour.frames_away < frames_until_return) return;
    tour.frames_away = tour.talking_frames = 0;
    global::party = tour.party;
    global::fighting = global::interact = 0;
    world::go_to(tour.room);
}

void check_words() {
    for (const char* nothing :
         {"readable_placeholder", "readable_nothing_there", "sign_strange", "npc_nothing_to_say", "npc_animated_nothing_to_say", "npc_facing_nothing_to_say"})
        if (global::msg[0].starts_with(Talk::named(nothing)->all_lines()[0].text)) throw std::runtime_error("there is no text for " + tour.whom);
}

// Returns the keys that bring a talk to its end: they answer its questions and close its menus, a shop by its last row, the castle's lists by cancel.
Keys talk(int frames) {
    if (frames > patience) throw std::runtime_error(tour.whom + " doesn't let the player go");
    if (const Ref<obj_choicer_neo> question = the<obj_choicer_neo>()) {
        if (!question->canchoose) return {};
        const int beat = tour.choosing_frames++ % 16;  // if this answer doesn't exist, the one to the right is taken
        return beat == 0 ? Keys{answers_of_round[tour.round]} : beat == 8 ? Keys{"right"} : beat % 8 == 4 ? Keys{"confirm"} : Keys{};
    }
    tour.choosing_frames = 0;
    if (d_ex()) return tour.menu_frames = 0, frames % 2 ? Keys{} : Keys{"confirm"};
    if (exists<obj_fusionmenu>()) return frames % 8 ? Keys{} : Keys{"cancel"};
    const int beat = tour.menu_frames++ % 8;  // counted from the end of the text, so that confirm never comes first
    return beat == 0 ? Keys{"up"} : beat == 4 ? Keys{"confirm"} : Keys{};
}

}  // namespace

Keys ask(const std::string&) {
    if (world::frame() - std::exchange(tour.frame, world::frame()) > 1) {
        tour = {.room = world::room(), .frame = world::frame()};
        destroy_all<obj_all_asked>();  // the story may have changed since
    }
    if (world::room() != tour.room || exists<obj_battlecontroller>()) return come_back(), Keys{};
    if (controlled_piece()) return {"cancel"};  // leaves a console again
    if (global::interact != 0 || d_ex()) {
        if (d_ex()) check_words();
        tour.idle_frames = 0;
        return talk(++tour.talking_frames);
    }
    tour.talking_frames = 0;
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    if (player && player->freeze != 0) return {};  // televisions are warming up
    if (++tour.idle_frames < pause_between_talks || exists<obj_all_asked>()) return {};
    for (Instance& one : each<Instance>()) {
        const auto* answers = dynamic_cast<const Addressable*>(&one);
        if (!answers || one.type().is(type_of<obj_savepoint>())) continue;
        const std::string whom = fmt::format("{} {} {} at {}, {}", one.type().name, answers->extflag, answers->says, one.xstart, one.ystart);
        if (tour.asked[whom] > tour.round) continue;
        tour.asked[whom] = tour.round + 1;
        tour.whom = whom;
        scr_interact(&one);
        return {};
    }
    if (++tour.round == answers_of_round.size()) make<obj_all_asked>();
    return {};
}
