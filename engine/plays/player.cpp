/*
 * Plays a text file line by line: play reads a line, run_line finds its command, and the command
 * lets time pass through step, which runs one frame. Commands change `devices`; step adds the keys
 * of `always` lines to a copy and hands that to the game. An error in a command is thrown, and
 * play adds the file, the line and the frame to it. A run without a picture folder collects in
 * `needed` the frames that its pictures depend on; a later run can get them as `moments` and skip
 * drawing the rest. start has to come before play.
 */
#include "player.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <stdexcept>

#include "../chance.hpp"
#include "../draw/surfaces.hpp"
#include "../draw/window.hpp"
#include "../globals.hpp"
#include "../here.hpp"
#include "../sound.hpp"
#include "../world.hpp"
#include "fresh_start.hpp"
#include "play_line.hpp"
#include "sheets.hpp"
#include "trace.hpp"

namespace {

constexpr long lead_up = 2;  // frames to draw for a picture: its own, and the one before, because a screen can show the previous frame

// A number is the first alternative of Value, so any other index is refused. Fractions are cut off
// towards zero: 2.9 gives 2.
int whole_number(PlayLine& line, const char* what) {
    const Value value = line.value();
    if (value.index() != 0) throw std::runtime_error(fmt::format("{} should be a number, not '{}'", what, text_of(value)));
    return static_cast<int>(std::get<double>(value));
}

// right + cancel
std::vector<std::string> keys_of(PlayLine& line) {
    std::vector<std::string> words{line.word()};
    while (line.take("+ ")) words.push_back(line.word());
    return words;
}

// plot = 10, hp[1] = 5
void assign(PlayLine& line) {
    line.assignment();
    while (line.take(",")) line.assignment();
}

}  // namespace

// Lets go of all that the lines hold, with the pad and the mouse. Keys of `always` lines, the
// trace count and the pictures' prefix outlast a restart.
void Player::start() {
    world::clear();
    devices = {};
    program.start(program);
}

// The outermost play sets `name`, which stays set, so a Player serves one outermost play. An error
// in an inner play passes through each play around it, so the message reads like outer.play:3:
// frame 40: inner.play:7: frame 40: and then the cause.
void Player::play(const std::string& file) {
    std::ifstream in(file);
    if (!in) throw std::runtime_error("there is no play " + file);
    const bool is_alone = name.empty();
    if (is_alone) name = std::filesystem::path(file).stem();
    // Inner plays are looked for relative to the file that names them, so the folder changes until
    // this file ends.
    const std::string outer = std::exchange(folder, std::filesystem::path(file).parent_path().string());
    int number = 0;
    for (std::string line; std::getline(in, line);) {
        number++;
        if (const std::size_t comment = line.find('#'); comment != std::string::npos) line.erase(comment);
        while (!line.empty() && std::isspace(static_cast<unsigned char>(line.back()))) line.pop_back();
        if (line.find_first_not_of(' ') == std::string::npos) continue;
        // Leading blanks are still there, so `alone` has to be at the very start of the line.
        if (line.starts_with("alone ")) {  // ignored if another play has called this one
            if (!is_alone) continue;
            line.erase(0, 6);
        }
        try {
            if (manner.empty()) run_line(line);
            else program.manners.at(manner)(line.substr(line.find_first_not_of(' ')), [this](const std::string& instead) { try_line(instead); });
        } catch (const std::exception& wrong) {
            throw std::runtime_error(
                fmt::format("{}:{}: frame {}: {}\n    {}", std::filesystem::path(file).filename().string(), number, world::frame(), wrong.what(), line));
        }
    }
    folder = outer;
}

// Releases all keys if the line fails.
void Player::try_line(const std::string& line) try { run_line(line); } catch (...) {
    devices = {};
    throw;
}

// take moves the line on only if it matches, so one command after the other is tried from the same
// place. Pilots and scenes come last: a command of the same name wins over them. Leftover words
// are noticed after the command has run, so `wait 5 6` runs five frames and then fails.
void Player::run_line(const std::string& text) {
    PlayLine line(text);
    if (line.take("room ")) room(line);
    else if (line.take("set ")) line.assignment();
    else if (line.take("hold ")) press(line, true);
    else if (line.take("press ")) press(line, false);
    else if (line.take("wait ")) wait(line);
    else if (line.take("mash ")) mash(line);
    else if (line.take("always ")) always(line);
    else if (line.take("pad ")) pad(line);
    else if (line.take("point ")) {  // the mouse
        devices.mouse_x = whole_number(line, "pixels");
        devices.mouse_y = whole_number(line, "pixels");
    } else if (line.take("trace ")) trace(line);
    else if (line.take("clock ")) clock(line);
    else if (line.take("region ")) here::pretend_region(line.word());
    else if (line.take("print ")) fmt::print("{} = {}\n", text.substr(text.find("print ") + 6), text_of(line.value()));
    else if (line.take("pictures of ")) prefix = line.word() + "_";
    else if (line.take("picture ")) {
        // With the manner `runs` and the line `pictures of hall`, `picture door.png` is saved as
        // runs_hall_door.png.
        const std::string file = picture_folder + "/" + (manner.empty() ? "" : manner + "_") + prefix + line.word();
        if (!file.ends_with(".png")) throw std::runtime_error("a picture's name must end with .png");
        take_picture(file);
    } else if (line.take("play ")) {
        std::string name = line.word();
        while (line.take("/")) name += "/" + line.word();
        play(std::filesystem::path(folder) / (name + ".play"));
    } else if (line.take("restart")) restart(line);
    else if (line.take("expect ")) {
        if (!line.condition()) throw std::runtime_error("the condition is false: " + line.compared_values);
    } else if (!steer(line) && !begin_scene(line)) throw std::runtime_error("unknown command: docs/plays.md lists them");
    if (!line.at_end()) throw std::runtime_error("unexpected words at the end of the line: " + line.up_to(PlayLine("")));
}

// A picture can show surfaces that were drawn earlier, so their frames are needed, too. They come
// as ages: at frame 500, an age of 20 means frame 480. The lists can be unsorted and hold
// duplicates here, but step searches `moments` as sorted lists, so they have to be sorted in
// between.
void Player::need_frame() {
    needed.pictures.push_back(world::frame());
    const draw::Kept kept = draw::kept_pictures();
    for (const long age : kept.made) needed.pictures.push_back(world::frame() - age);
    for (const long age : kept.painted) needed.painted.push_back(world::frame() - age);
}

void Player::take_picture(const std::string& file) {
    // Comes before the folder is checked, because a run without a folder is the one that finds out
    // what to draw.
    need_frame();
    if (!picture_folder.empty() && !draw::save_frame_png(file)) throw std::runtime_error("can't write " + file);
}

// restart [WORDS]: with other command-line arguments, if any are given
void Player::restart(PlayLine& line) {
    if (!line.at_end()) program.arguments.clear();
    for (std::string word = line.word(); !word.empty(); word = line.word()) program.arguments.push_back(word);
    FreshStart::reset_random();
    start();
}

void Player::room(PlayLine& line) {
    const std::string name = line.word();
    const Room room = world::room_named(name);
    if (!room) throw std::runtime_error("there is no room '" + name + "'");
    const std::string entrance = line.take("entrance ") ? line.word() : "";
    // The values are set before the room is entered, so that they are there in its first frame.
    if (line.take("with ")) assign(line);
    if (program.enter_by) program.enter_by(entrance);
    world::go_to(room);
    step();
    if (world::room() != room) throw std::runtime_error("the game didn't enter " + name);
}

void Player::wait(PlayLine& line) {
    if (line.take("until ")) return repeat_until(line, [this] { step(); });
    for (int frames = whole_number(line, "frames"); frames > 0; frames--) step();
}

// press KEYS [until CONDITION, at most N]: down for a frame, up for a frame
// hold KEYS N [until ...]: down for n frames; hold KEYS until CONDITION, at most N: never up in between
void Player::press(PlayLine& line, bool hold) {
    const std::vector<std::string> words = keys_of(line);
    const auto all = [&](bool down) {
        for (const std::string& word : words) hold_key(word, down);
    };
    if (hold && line.take("until ")) {
        all(true);
        repeat_until(line, [this] { step(); });
        all(false);
        return;
    }
    const int frames = hold ? whole_number(line, "frames") : 1;
    // Lets go without running a frame with the keys up. `hold right 5` therefore takes five frames
    // and the next line follows without a gap. `press` adds a step of its own, or two presses of a
    // key in a row would reach the game as one long one.
    const auto tap = [&] {
        all(true);
        for (int i = 0; i < frames; i++) step();
        all(false);
    };
    if (line.take("until ")) {
        repeat_until(line, [&] {
            tap();
            step();
        });
        return;
    }
    tap();
    if (!hold) step();
}

// Reads the condition anew from a copy of the line before each round, so it sees the current
// values. The reading before the loop just moves `line` on to `, at most N`; its result is
// ignored. The limit is checked between rounds, not within them: if a round takes two frames, `at
// most 3` fails after four.
void Player::repeat_until(PlayLine& line, const std::function<void()>& action) {
    const PlayLine condition = line;
    line.condition();
    const std::string awaited = condition.up_to(line);
    const int most = line.take(", at most ") ? whole_number(line, "frames") : 300;
    for (const long end = world::frame() + most;; action()) {
        PlayLine now = condition;
        // Checked before the limit, so a condition that comes true in the last round still counts,
        // and one that is true from the start takes no frame.
        if (now.condition()) return;
        if (world::frame() >= end) throw std::runtime_error(fmt::format("waited {} frames for {}, but: {}", most, awaited, now.compared_values));
    }
}

// mash N [seed 7] [with KEYS]: presses random keys for n frames
void Player::mash(PlayLine& line) {
    const int frames = whole_number(line, "frames");
    if (line.take("seed ")) chance::seed(static_cast<unsigned>(whole_number(line, "the seed")));
    std::vector<std::string> words;
    if (line.take("with ")) words = keys_of(line);
    else
        for (const auto& [word, key] : program.keys) words.push_back(word);
    for (int i = 0; i < frames; i++) {
        // A key gets a new state in about one of eight frames, and this can be the state it has.
        // Otherwise it stays as it is, so that keys are held for varying lengths.
        for (const std::string& word : words)
            if (chance::whole(0, 7) == 0) hold_key(word, chance::whole(0, 1) == 1);
        step();
    }
    for (const std::string& word : words) hold_key(word, false);
}

// always hold KEYS / always press KEYS: from here on, in addition to what the lines say; always nothing: ends it
void Player::always(PlayLine& line) {
    if (line.take("nothing")) {
        always_held = always_pressed = {};
        return;
    }
    // Keys of several `always` lines add up until `always nothing` clears both sets.
    input::Devices& keys = line.take("hold ") ? always_held : always_pressed;
    if (&keys == &always_pressed && !line.take("press ")) throw std::runtime_error("write: always hold KEYS, always press KEYS, or always nothing");
    for (const std::string& word : keys_of(line)) set_held(keys, program.keys, word, true);
}

// PILOT [to PLAN] [N | until CONDITION]: an automatic player has the keys, by default until it has pressed nothing for a second
bool Player::steer(PlayLine& line) {
    // The search itself skips the pilot's name in the line. If none matches, the line is unchanged
    // and run_line can try begin_scene with it.
    const auto pilot = std::ranges::find_if(program.pilots, [&](const auto& known) { return line.take(known.first); });
    if (pilot == program.pilots.end()) return false;
    const std::string plan = line.take("to ") ? line.word() : "";
    std::vector<std::string> held;
    const auto hold = [&](std::vector<std::string> words) {
        // No frame runs between letting go and pressing, so a key that is in both lists stays down
        // for the game.
        for (const std::string& word : held) hold_key(word, false);
        for (const std::string& word : words) hold_key(word, true);
        held = std::move(words);
    };
    const auto fly = [&] {
        hold(pilot->second(plan));
        step();
    };
    if (line.take("until ")) repeat_until(line, fly);
    else if (line.at_end())
        for (int idle = 0, frames = 0; idle < 30; idle = held.empty() ? idle + 1 : 0) {
            // Counts all frames, while `idle` goes back to 0 when the pilot holds a key: the loop
            // ends after 30 frames in a row without one.
            if (++frames > 30000) throw std::runtime_error("the automatic player still presses keys after 30000 frames");
            fly();
        }
    else
        for (int frames = whole_number(line, "frames"); frames > 0; frames--) fly();
    hold({});
    return true;
}

// SCENE ... [with ASSIGNMENTS]: begins one of the game's own scenes, then sets these values
bool Player::begin_scene(PlayLine& line) {
    const auto scene = std::ranges::find_if(program.scenes, [&](const auto& known) { return line.take(known.first); });
    if (scene == program.scenes.end()) return false;
    std::vector<std::string> words;
    for (std::string word = line.word(); !word.empty() && word != "with"; word = line.word()) words.push_back(word);
    constexpr long patience = 300;
    // The scene is asked before each step, with 0, 1, 2 and so on, until it returns true. One that
    // does so at once takes no frame.
    for (long frame = 0; !scene->second(words, frame); frame++) {
        if (frame == patience) throw std::runtime_error("the scene hasn't begun after 300 frames");
        step();
    }
    if (!line.at_end()) assign(line);
    return true;
}

// pad plug "its name" / pad unplug
void Player::pad(PlayLine& line) {
    input::Pad& first = devices.pad[0];
    first = {};
    if (line.take("unplug")) return;
    if (!line.take("plug")) throw std::runtime_error("write: pad plug \"NAME\", or pad unplug");
    first.connected = true;
    first.name = line.at_end() ? "Xbox 360 Controller" : text_of(line.value());
}

// trace TYPE N frames: compares the positions of all its instances in the next n frames with a file
void Player::trace(PlayLine& line) {
    const std::string type = line.word();
    const int frames = whole_number(line, "frames");
    if (!line.take("frames")) throw std::runtime_error("write: trace TYPE N frames");
    Trace now(type);
    for (int i = 0; i < frames; i++) {
        step();
        now.add();
    }
    // The number counts the `trace` lines of the whole run, inner plays included, so a line added
    // in front renames the files of those after it. The folder is that of the running file, but
    // the name is the outermost play's.
    const std::string file = fmt::format("{}/traces/{}_{}.txt", folder, name, ++traces);
    if (picture_folder.empty()) return;
    if (renews_traces) now.keep(file);
    else now.compare(file);
}

// clock thursday 23:59:40: sets the clock, which then stands still
void Player::clock(PlayLine& line) {
    const std::string day = line.word();
    constexpr std::string_view days[] = {"sunday", "monday", "tuesday", "wednesday", "thursday", "friday", "saturday"};
    const auto* found = std::ranges::find(days, day);
    if (found == std::end(days)) throw std::runtime_error("there is no weekday '" + day + "'");
    // Parts that are left out keep these values: `clock monday` means 12:00:00, and `clock monday
    // 9` means 9:00:00.
    int time[3] = {12, 0, 0};  // hour, minute, second
    for (int i = 0; i < 3 && !line.at_end(); i++) {
        time[i] = whole_number(line, "the time");
        line.take(":");
    }
    here::pretend_time(static_cast<int>(found - days), time[0], time[1], time[2]);
}

void Player::run_game() {
    audio::frame(1.0 / world::frames_per_second);
    world::run_frame();
}

void Player::step() {
    // True if a listed frame is the current one or at most `within` ahead. For a picture at frame
    // 100, the steps that begin at 98, 99 and 100 draw in full.
    const auto comes = [](const std::vector<long>& frames, long within) {
        const auto next = std::ranges::lower_bound(frames, world::frame());
        return next != frames.end() && *next <= world::frame() + within;
    };
    draw::skip_drawing(comes(moments.pictures, lead_up) ? draw::Skipped::none : comes(moments.painted, 1) ? draw::Skipped::frame : draw::Skipped::all);
    input::Devices now = devices;
    // A key of `always press` is added if it was up in the previous frame, so it goes down, up,
    // down by turns, unless the lines hold it as well. `last` therefore has to be replaced after
    // both calls.
    const auto add_always = [this](auto& held, const auto& of) { held |= of(always_held) | (of(always_pressed) & ~of(last)); };
    add_always(now.keys, [](const input::Devices& it) { return it.keys; });
    add_always(now.pad[0].held, [](const input::Devices& it) { return it.pad[0].held; });
    last = now;
    input::frame(now);
    run_frame();
    if (std::ranges::binary_search(shown_frames, world::frame())) take_picture(fmt::format("{}/{}_{}.png", picture_folder, name, world::frame()));
    constexpr long frames_a_sheet_picture = 10;
    if (sheets && world::frame() % frames_a_sheet_picture == 0) {
        need_frame();
        if (!picture_folder.empty()) sheets->add(draw::frame_pixels(), world::frame());
    }
    if (sums) sums->add();
    if (story)
        for (const std::string& line : program.story()) *story << line << '\n';
    if (watch_log)
        for (const std::string& fault : program.watch(*watch_log)) {
            fmt::print("FAILED  {}: frame {}: {}\n", name, world::frame(), fault);
            faults++;
        }
    // Comes last, so that pictures, sums and logs still get the frame in which the game asked for
    // it.
    if (world::asked_to_restart()) start();
}
