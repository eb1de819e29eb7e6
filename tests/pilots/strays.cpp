// Leaves the play's way: at each new place, it acts at random in copies of the game, and must then be able to go on with the play. LUCK=7 sets
// another random seed. If a copy fails, its play is written into the folder `strays` beside the program.
#include <cstdlib>
#include <deque>
#include <filesystem>
#include <fstream>
#include <map>
#include <optional>
#include <random>

#include "battle/state.hpp"
#include "board/camera.hpp"
#include "board/cells.hpp"
#include "board/piece.hpp"
#include "board/props/raft.hpp"
#include "board/text_box.hpp"
#include "core/storage.hpp"
#include "engine/files.hpp"
#include "engine/plays/copy.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/walking/player.hpp"
#include "tests/pilots/manners.hpp"
#include "text/choices.hpp"

struct obj_battlecontroller;
struct obj_board_playercamera;
struct obj_codeentry;
struct obj_gameshow_battlemanager;
struct obj_quizsequence;

namespace {

constexpr int copies = 4;        // at each new place
constexpr int patience = 40000;  // frames: some talks are long
constexpr int line_limit = 120;  // lines of the play within which it has to lead to the next place
constexpr const char* ways[] = {"down", "right", "up", "left"};

std::mt19937 dice;
int roll(int sides) { return static_cast<int>(dice() % static_cast<unsigned>(sides)); }
bool one_in(int sides) { return roll(sides) == 0; }
std::string any_way() { return ways[roll(4)]; }

std::string here() { return world::room_name(world::room()); }
bool is_on_raft() { return exists<obj_board_boat>() && the<obj_board_boat>()->engaged; }
bool plays_freely() {  // on a board
    const Ref<obj_mainchara_board> piece = controlled_piece();
    const bool is_busy = global::interact != 0 || bw_ex() || exists<obj_battlecontroller>() || exists<obj_quizsequence>() ||
                         exists<obj_gameshow_battlemanager>() || exists<obj_board_playercamera>() || world::leaving();
    return piece && !is_busy && exists<obj_board_camera>() && board_idle() && (is_on_raft() ? the<obj_board_boat>()->canfreemove : piece->canfreemove);
}
bool is_free() { return walks_freely() || plays_freely(); }

// A room, or one screen of a board.
struct Spot {
    std::string room = here();
    int x = exists<obj_board_camera>() ? static_cast<int>(std::lround(board::origin().x)) : 0;
    int y = exists<obj_board_camera>() ? static_cast<int>(std::lround(board::origin().y)) : 0;
    auto operator<=>(const Spot&) const = default;
};

std::map<std::string, std::set<std::string>> doors_of;  // rooms behind the doors of each room seen so far
void look_for_doors() {
    for (const obj_doorparent& door : each<obj_doorparent>())
        if (const std::string to = world::room_name(door.target()); !to.empty() && !door.shut) doors_of[here()].insert(to);
}

class Stray {
public:
    explicit Stray(const Play& play) : play(play) {}

    void acts_at_random() {
        play("always nothing");
        for (int things = 1 + roll(6); things > 0 && !is_story_elsewhere(); things--) {
            look_for_doors();
            const std::set<std::string>& doors = doors_of[here()];
            if (one_in(3)) roam();
            else if (!controlled_piece() && one_in(2)) approach_figure();
            else if (controlled_piece()) leave_screen(any_way());
            else if (!doors.empty()) leave_room(*std::next(doors.begin(), roll(static_cast<int>(doors.size()))));
            come_free();
        }
    }
    // Checks that the player can walk away from the place.
    void walks_about() {
        const double far = global::darkzone ? 80 : 40;  // pixels
        const Spot from;
        const Place began;
        for (int steps = 0; steps < 32; steps++) {
            const int way = steps % 4;
            const bool aslant = steps / 4 % 2;
            play(fmt::format("hold {}{} {}", ways[way], aslant ? fmt::format(" + {}", ways[(way + 1) % 4]) : "", 20 + steps));
            play("press confirm");
            come_free();
            if (is_story_elsewhere() || Spot() != from || began.distance() > far) return;
        }
        fail("is shut in");
    }
    // Returns to the place where the copy began. False: the play can't go on line by line, because a door leads only one way, or because the player
    // was on a board or at a console, where much can be done only once.
    bool return_home() {
        for (int doors = 0; doors < 15 && !is_story_elsewhere() && here() != home.room; doors++) {
            leave_room(way_home());
            come_free();
        }
        if (is_story_elsewhere() || here() != home.room || exists<obj_board_camera>() || was_at_console) return false;
        play(fmt::format("set obj_mainchara.x = {}", place.x));
        play(fmt::format("set obj_mainchara.y = {}", place.y));
        return true;
    }
    // Plays a line. Returns true once the play has led to the next place. Lines may fail, because some things have been done before.
    bool goes_on(const std::string& line) {
        if (is_story_elsewhere() || Spot() != home) return true;
        if (line.starts_with("expect ") || line.starts_with("picture")) return false;
        constexpr std::string_view door = "until room == ";
        const std::size_t leaves = line.find(door);
        if (!try_line(play, line) && leaves != std::string::npos) leave_room(line.substr(leaves + door.size(), line.find(',') - leaves - door.size()));
        if (++lines < line_limit) return false;
        for (const std::string& to : doors_of[home.room]) {
            come_free();
            leave_room(to);
            if (is_story_elsewhere() || here() != home.room) return true;
        }
        fail("can't go on");
    }

private:
    const Play play;
    const Spot home;
    const Place place;
    const Number plot = global::plot;
    bool was_at_console = false;
    int lines = 0;

    bool is_story_elsewhere() const { return !same(global::plot, plot) || (exists<obj_board_camera>() && here() != home.room); }
    [[noreturn]] void fail(const std::string& what) const {
        const Place now;
        throw std::runtime_error(
            fmt::format("after leaving the play's way in {}, the player {}: {} at {}, {}, plot {}", home.room, what, here(), now.x, now.y, global::plot));
    }

    void roam() {
        for (int steps = 3 + roll(12); steps > 0; steps--) {
            const int way = roll(4);
            const std::string aslant = one_in(3) ? std::string(" + ") + ways[(way + 1) % 4] : "", runs = one_in(3) ? " + cancel" : "";
            play(fmt::format("hold {}{}{} {}", ways[way], aslant, runs, 3 + roll(one_in(3) ? 60 : 20)));
            for (int presses = one_in(3) ? 1 + roll(4) : 0; presses > 0; presses--) play("press confirm"), play(fmt::format("wait {}", 1 + roll(8)));
        }
    }
    void approach_figure() {  // or a thing, from any side
        std::vector<draw::Point> places;
        for (const Instance& it : each<Instance>())
            if (dynamic_cast<const Addressable*>(&it)) places.push_back({it.x, it.y});
        if (places.empty()) return;
        const auto [to_x, to_y] = places[static_cast<std::size_t>(roll(static_cast<int>(places.size())))];
        const auto walk_to = [&](double x, double y, int frames) { play(fmt::format("walk to {:.0f}_{:.0f} {}", std::max(0.0, x), std::max(0.0, y), frames)); };
        constexpr int aside = 60;
        walk_to(to_x + roll(2 * aside) - aside, to_y + roll(2 * aside) - aside, 30 + roll(60));
        walk_to(to_x, to_y, 15);
        play("press confirm");
    }
    void leave_room(const std::string& door) {
        const std::string from = here();
        if (door.empty()) return roam();
        for (int tries = 0; tries < 30 && here() == from && walks_freely(); tries++) play(fmt::format("leave to {} 20", door));
        play("wait 20");
    }
    void leave_screen(const std::string& way) {
        const Spot from;
        if (is_on_raft()) return roam();
        for (int tries = 0; tries < 12 && Spot() == from && plays_freely(); tries++) play(fmt::format("walk to {} 20", way));
    }
    // Returns the next room on the shortest way home through the doors seen so far.
    std::string way_home() const {
        look_for_doors();
        std::map<std::string, std::string> first{{here(), ""}};
        for (std::deque<std::string> next{here()}; !next.empty(); next.pop_front())
            for (const std::string& to : doors_of[next.front()]) {
                const std::string& so_far = first[next.front()];
                if (first.emplace(to, so_far.empty() ? to : so_far).second) next.push_back(to);
            }
        return first[home.room];
    }

    // Ends talks, battles and consoles until the player is free.
    void come_free() {
        const long began = world::frame();
        for (int free_for = 0; free_for < 4 && !is_story_elsewhere(); free_for = is_free() ? free_for + 1 : 0) {
            if (world::frame() - began > patience) fail("is never free again");
            const bool is_at_console = controlled_piece() && !exists<obj_board_camera>();
            was_at_console = was_at_console || is_at_console;
            if (exists<obj_battlecontroller>()) play("fight to win 30");
            else if (is_free()) play("wait 3");
            else if (exists<obj_choicer_neo>()) play("wait 8"), play("press " + any_way()), play("press confirm");
            else if (is_at_console && one_in(3)) play(fmt::format("hold {} {}", any_way(), 5 + roll(30))), play("press confirm");
            else if (is_at_console || one_in(20)) play("hold cancel 40");
            else if (one_in(12)) play("press cancel"), play("wait 4");
            else if (one_in(20)) play("press " + any_way());
            else play("press confirm"), play("wait 1");
        }
    }
};

// Records all lines from the beginning, so that they can be played again. A line that has failed is recorded with its duration in frames.
class Diary {
public:
    void play(const std::string& line, const Play& play) {
        if (line.starts_with("play ")) return play(line);
        const long began = world::frame();
        try {
            play(line);
            if (!line.starts_with("picture")) lines.push_back(line);  // keep() adds one at the end
        } catch (const std::runtime_error&) {
            const std::size_t until = line.find(" until ");
            const std::string action = line.substr(0, until), frames = std::to_string(world::frame() - began);
            if (until == std::string::npos) lines.push_back("wait " + frames);
            else if (action.starts_with("press ")) lines.insert(lines.end(), {"always " + action, "wait " + frames, "always nothing"});
            else lines.push_back(action + " " + frames);
            throw;
        }
    }
    std::string keep(int number) const {
        const std::string folder = folder_of_program() + "strays/", name = fmt::format("{}_{}", here(), number), file = folder + name + ".play";
        std::filesystem::create_directories(folder);
        std::ofstream out(file);
        for (const std::string& line : lines) out << line << '\n';
        out << "picture " << name << ".png\n";
        return file;
    }

private:
    std::vector<std::string> lines;
};

bool is_new_place(const Play& play) {
    static FirstVisits rooms;
    static std::set<std::pair<Spot, std::string>> screens;
    if (controlled_piece()) return plays_freely() && screens.insert({Spot(), controlled_piece()->name}).second;
    if (walks_freely()) look_for_doors();
    return !time_matters() && !exists<obj_codeentry>() && rooms.is_first(play);
}

}  // namespace

void strays(const std::string& line, const Play& play) {
    static Diary diary;
    static int number = 0;  // of the copy
    static std::optional<Stray> stray;
    const Play recorded_play = [play](const std::string& it) { diary.play(it, play); };
    const auto tries = [](const auto& what) {
        try {
            if (what()) end_copy();
        } catch (const std::runtime_error& wrong) {
            throw std::runtime_error(fmt::format("{}\n    {}", wrong.what(), diary.keep(number)));
        }
    };
    if (!stray && is_new_place(recorded_play))
        for (int i = 0; i < copies && !stray; i++) {
            number++;
            if (!begin_copy()) continue;
            global::savepath = files::user_folder();
            const char* const luck = std::getenv("LUCK");
            dice.seed(static_cast<unsigned>(number + 10000 * (luck ? std::atoi(luck) : 1)));
            stray.emplace(recorded_play);
            tries([] {
                stray->acts_at_random();
                stray->walks_about();
                return !stray->return_home();
            });
        }
    if (!stray || line.starts_with("play ")) return recorded_play(line);
    tries([&] { return stray->goes_on(line); });
}
