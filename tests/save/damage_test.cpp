// Tests saves with cut ends, flipped bits and numbers out of range. The game must load a save completely or not at all, and must not crash.
//
// A long run with sanitizers:
//     cmake --preset release -B build-watched -DSANITIZE=ON && ninja -C build-watched mossgrove-tests
//     DAMAGED_SAVES=100000 build-watched/mossgrove-tests -tc="damaged saves*"
#include <doctest/doctest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>
#include <random>
#include <thread>
#include <tuple>

#include "core/storage.hpp"
#include "save/layout.hpp"
#include "tests/save/saves.hpp"

namespace {

using Random = std::mt19937;
std::size_t below(std::size_t top, Random& random) { return random() % top; }

void cut(std::string& text, Random& random) { text.resize(below(text.size(), random)); }

void flip_bits(std::string& text, Random& random) {
    for (std::size_t times = 1 + below(8, random); times > 0; times--) text[below(text.size(), random)] ^= static_cast<char>(1 << below(8, random));
}

void change_number(std::string& text, Random& random) {
    constexpr const char* numbers[] = {"-1", "1e300", "-1e300", "nan", "inf", "2147483648", "9999999999", "", "0.5", "5", "20", "73", "[[[[", "1,2"};
    const std::size_t from = text.find_first_of("0123456789", below(text.size(), random));
    if (from == std::string::npos) return;
    text.replace(from, text.find_first_not_of("0123456789.", from) - from, numbers[below(std::size(numbers), random)]);
}

void lose_a_piece(std::string& text, Random& random) { text.erase(below(text.size(), random), below(200, random)); }

void repeat_a_piece(std::string& text, Random& random) {
    const std::size_t from = below(text.size(), random);
    text.insert(from, text.substr(from, below(200, random)));
}

constexpr void (*damages[])(std::string&, Random&){cut, flip_bits, change_number, lose_a_piece, repeat_a_piece};

// Values from a save's first line to its last. A save that is loaded in part changes some of them.
using Sample = std::tuple<std::string, std::array<int, 3>, double, std::array<Number, 9999>, double>;
Sample sample() { return {global::truename, global::party, global::gold, global::flag.all, global::time}; }

// Loads one damaged file after the other.
class Player {
public:
    // Returns an error message, or "".
    std::string load(const std::string& text) {
        if (global::is_console) global::savedata["filech3_0"] = text;
        else std::ofstream(global::savepath + "filech3_0", std::ios::binary) << text;
        if (!scr_load().empty()) return sample() == before ? "" : "a refused save left something behind";
        before = sample();
        if (!same(global::time, std::strtod(text.c_str() + text.rfind('\n') + 1, nullptr))) return "a save was loaded in part";
        const SaveFormat format{3, global::is_console};
        return SavedGame(saved_lines(format), format).wrong();  // an error if the game could never have saved these values
    }

private:
    Sample before = sample();
};

int run(int count, unsigned seed) {
    Saves saves;
    Random random(seed);
    for (const System system : {System::linux_desktop, System::ps5}) {
        pretend_system(system);
        change_saved_values(3);
        scr_save();
        const std::string whole = global::is_console ? global::savedata["filech3_0"] : *files::read(global::savepath + "filech3_0");
        files::remove(global::savepath + "filech3_0.sum");  // the checksum would refuse all of them
        Player player;
        for (int i = 0; i < count / 2; i++) {
            std::string text = whole;
            damages[i % std::size(damages)](text, random);
            if (const std::string wrong = player.load(text); !wrong.empty()) return std::puts(wrong.c_str()), 1;
        }
    }
    return 0;
}

}  // namespace

TEST_CASE("damaged saves are loaded completely or not at all") {
    const char* wanted = std::getenv("DAMAGED_SAVES");
    const int count = wanted ? std::atoi(wanted) : 2000;
    const unsigned processes = std::max(1u, std::thread::hardware_concurrency());
    std::fflush(stdout);
    for (unsigned seed = 0; seed < processes; seed++)
        if (fork() == 0) _exit(run(count / static_cast<int>(processes) + 1, seed));
    for (unsigned i = 0; i < processes; i++) {
        int status = 0;
        wait(&status);
        CHECK(status == 0);
    }
}
