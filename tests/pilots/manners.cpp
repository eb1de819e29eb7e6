// Manners imitate other players. Each one gets the play's next line and does something of its own before it, or instead of it.
#include "tests/pilots/manners.hpp"

#include <filesystem>

#include "battle/state.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/storage.hpp"
#include "engine/engine.hpp"
#include "flags/plot.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "rooms/green_room.hpp"
#include "rooms/menus.hpp"
#include "save/chapter_file.hpp"
#include "show/stealth/searchlight.hpp"
#include "text/dialoguer.hpp"

struct obj_battlecontroller;
struct obj_chaseenemy;
struct obj_codeentry;
struct obj_enemy_marker;
struct obj_gameover_minigame;
struct obj_savepoint;

bool walks_freely() { return exists<obj_mainchara>() && global::interact == 0 && !d_ex() && !controlled_piece() && !world::leaving(); }

bool time_matters() { return exists<obj_dw__backstagelight>() || exists<obj_chaseenemy>() || exists<obj_enemy_marker>(); }

bool try_line(const Play& play, const std::string& line) try {
    play(line);
    return true;
} catch (const std::runtime_error&) {
    return false;
}

bool FirstVisits::is_first(const Play& play, Number point) {
    const std::pair<std::uint32_t, int> now(world::room().hash, static_cast<int>(point));
    if (!walks_freely() || known.contains(now)) return false;
    play("wait 5");
    return walks_freely() && known.insert(now).second;
}

// Returns the figure that the player controls, in a room or on a board.
static Instance* figure() {
    if (const Ref<obj_mainchara_board> piece = controlled_piece()) return &*piece;
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    return rova ? &*rova : nullptr;
}

Place::Place() {
    if (const Instance* it = figure()) x = it->x, y = it->y;
}
void Place::come_back() const {
    if (Instance* it = figure()) it->x = x, it->y = y;
}
double Place::distance() const {
    const Place now;
    return std::hypot(now.x - x, now.y - y);
}

namespace {

constexpr std::string_view end_talk = "press confirm until global.interact == 0, at most 6000";

bool is_walk(const std::string& line) { return line.starts_with("hold ") || line.starts_with("walk "); }

}  // namespace

void runs(const std::string& line, const Play& play) {
    if (!walks_freely() || !is_walk(line) || time_matters()) return play(line);
    play("always hold cancel");
    play(line);
    play("always nothing");
}

void hammers(const std::string& line, const Play& play) {
    const auto is = [&](const char* what) { return line.starts_with(std::string("expect ") + what); };
    if (is("global.interact == 0")) return play("press confirm until global.interact == 0, at most 3000");
    if (is("") && !is("global.plot") && !is("room") && !is("lost")) return;  // answers and names differ from the play's
    if (is_walk(line) && line.find("obj_mainchara.") != std::string::npos && d_ex()) play(std::string(end_talk));
    const bool steers = walks_freely() && line.find("until room == ") == std::string::npos;  // confirm would examine each thing on the way
    if (controlled_piece() || steers || line.starts_with("dodge ") || exists<obj_codeentry>() || exists<obj_battlecontroller>()) return play(line);
    play("always press confirm");
    play(line);
    play("always nothing");
}

void saves(const std::string& line, const Play& play) {
    static FirstVisits visits;
    if (exists<obj_savepoint>() && visits.is_first(play)) {
        const Place place;
        play("set obj_mainchara.x = obj_savepoint.x");
        play("set obj_mainchara.y = obj_savepoint.y + 40");
        for (int tries = 0; tries < 2; tries++) {  // a talk may begin on the way
            play("walk to obj_savepoint 40");
            play(std::string(end_talk));
        }
        play("press confirm until obj_savemenu, at most 400");
        play("press confirm until obj_savemenu.saved == 1, at most 20");
        play("press confirm until no obj_savemenu, at most 20");
        const int file = static_cast<int>(global::filechoice);
        play("restart");
        play("wait until room == PLACE_MENU, at most 500");
        play("wait 20");
        for (int above = 0; above < file; above++) play("press down");
        play("press confirm until room != PLACE_MENU, at most 60");
        play("wait 20");
        play("expect global.interact == 0");
        play("expect obj_mainchara.x > obj_savepoint.x - 100 and obj_mainchara.x < obj_savepoint.x + 100");
        play("expect obj_mainchara.y > obj_savepoint.y - 100 and obj_mainchara.y < obj_savepoint.y + 100");
        place.come_back();
    }
    play(line);
}

void turns_back(const std::string& line, const Play& play) {
    static FirstVisits visits;
    static Room before, here;
    if (!time_matters() && visits.is_first(play, 0)) {
        before = std::exchange(here, world::room());
        const Place place;
        const auto way_to = [](Room to) { return fmt::format("leave to {0} until room == {0}, at most 200", world::room_name(to)); };
        if (before && !leave(world::room_name(before)).empty() && try_line(play, way_to(before))) {  // some doors are shut for a while
            play("wait 20");
            play(std::string(end_talk));
            const bool is_a_door = !leave(world::room_name(here)).empty();  // some doors set their target later
            play(is_a_door ? way_to(here) : fmt::format("leave until room == {}, at most 200", world::room_name(here)));
            play("wait 20");
            play(std::string(end_talk));
        }
        place.come_back();
    } else if (walks_freely()) here = world::room();
    play(line);
}

void reads(const std::string& line, const Play& play) {
    static FirstVisits visits;
    const bool guard_is_asked_later = world::room() == room_dw_green_room && global::plot == plot::had_enough;
    if (line.find("until room == ") != std::string::npos && !guard_is_asked_later && visits.is_first(play)) {
        const Place place;
        const Room here = world::room();
        play("ask");
        if (world::room() != here) play("room " + std::string(world::room_name(here)));  // a talk has led to another room
        place.come_back();
    }
    play(line);
}

void spares(const std::string& line, const Play& play) {
    constexpr std::string_view usual = "fight to win";
    play(line.starts_with(usual) ? "fight to spare" + line.substr(usual.size()) : line);
}

// Loses each battle and minigame once. A defeat leads back to the last save, so all lines since then are played again. On a board, Rova stands up and
// can walk to the foe again, unless the story goes on after the defeat. The show's games restart by themselves.
void loses(const std::string& line, const Play& play) {
    struct PlayedLine {
        std::string line;
        Room room = world::room();
        Place from = {};
    };
    static std::vector<PlayedLine> lines_since_save;
    static std::filesystem::file_time_type save_time;
    const std::string file = global::savepath + chapter_file(static_cast<int>(global::chapter), slot::temporary);
    if (std::filesystem::exists(file) && save_time != std::filesystem::last_write_time(file)) {
        save_time = std::filesystem::last_write_time(file);
        auto first = lines_since_save.end();  // first line in that room, because a defeat leads back to its entrance
        while (first != lines_since_save.begin() && (first == lines_since_save.end() || (first - 1)->room == first->room)) --first;
        lines_since_save.erase(lines_since_save.begin(), first);
    }
    const auto do_again = [&](auto from) {
        if (from == lines_since_save.end()) return false;
        from->from.come_back();
        for (; from != lines_since_save.end(); ++from)
            if (!try_line(play, from->line)) return false;
        return true;
    };
    const auto last = [&](const char* of_these) {  // the last walk with these words in its line
        const auto is_it = [&](const PlayedLine& done) { return is_walk(done.line) && done.line.find(of_these) != std::string::npos; };
        const auto found = std::find_if(lines_since_save.rbegin(), lines_since_save.rend(), is_it);
        return found == lines_since_save.rend() ? lines_since_save.end() : found.base() - 1;
    };

    static std::set<std::pair<std::uint32_t, int>> lost;
    const bool in_battle = exists<obj_battlecontroller>();
    const bool on_stage = line == "set obj_rhythmgame.auto_play = 1" && try_line(play, "expect obj_rhythmgame.song_id == 0");
    const bool is_game = on_stage || line.starts_with(in_battle ? "fight to win " : "dodge until ");
    const std::pair<std::uint32_t, int> this_game(world::room().hash, in_battle ? global::encounterno : 0);
    if (on_stage && !lost.contains(this_game)) play("set obj_rhythmgame.auto_play = -1");
    const std::string losing_line = in_battle ? "fight to lose" : "wait";
    if (is_game && !lost.contains(this_game))
        for (const int who : {who::rova, who::daroz, who::duzazi}) global::hp[who] = 1;  // else some games can't be lost
    if (is_game && !lost.contains(this_game) && try_line(play, losing_line + " until obj_gameover_minigame or room == PLACE_FAILURE, at most 5000")) {
        lost.insert(this_game);
        if (world::room() == PLACE_FAILURE) {
            play("press confirm until room != PLACE_FAILURE, at most 100");
            play("wait 40");
            if (std::filesystem::exists(file)) save_time = std::filesystem::last_write_time(file);  // the reloaded save isn't a new one
            for (const PlayedLine& done : lines_since_save) {  // the save was made during one of these lines, and talks are shorter the second time
                if (in_battle && exists<obj_battlecontroller>() && global::encounterno == this_game.second) break;
                std::string again = done.line;
                if (const std::size_t end = again.find(", at most "); in_battle && again.starts_with("press ") && end != std::string::npos)
                    again.insert(end, " or obj_battlecontroller");
                try_line(play, again);
            }
        } else {
            play("press confirm until no obj_gameover_minigame, at most 6000");
            play(in_battle ? "wait until global.interact == 0, at most 300" : "wait 20");
            const bool story_goes_on = !in_battle || try_line(play, "wait until global.interact != 0, at most 600");
            if (!story_goes_on && !do_again(last(" until ")))
                do_again(last(" until obj_board_camera.con > 0"));  // after a board's battle, the player may stand one screen before the enemy
        }
    }
    if (!line.starts_with("play ")) lines_since_save.push_back({line});
    play(line);
}

static std::map<std::string, std::string> asked_texts;  // English texts that the game has asked for, by key

// Returns what is seen in Japanese: the picture's other version, or the beginning of the shortest text with these words. Words of no text stay as they are.
static std::string in_japanese(const std::string& words) {
    if (words.starts_with("spr_")) {
        const std::size_t end = std::min(words.find(' '), words.size());
        return draw::sprite_name(scr_loc_get_sprite(words.substr(0, end))) + words.substr(end);
    }
    const std::pair<const std::string, std::string>* text = nullptr;
    for (const auto& asked : asked_texts)
        if (asked.second.find(words) != std::string::npos && (!text || asked.second.size() < text->second.size())) text = &asked;
    if (!text) return words;
    constexpr std::string_view marks = "#&^~/\\\"";
    const std::string japanese = scr_loc_get_lang_string(text->first);
    const std::size_t begin = japanese.find_first_not_of(marks);
    return japanese.substr(begin, japanese.find_first_of(marks, begin) - begin);
}

static std::string with_japanese_words(std::string line) {
    constexpr std::string_view seen = "seen(\"";
    for (std::size_t at = line.find(seen); at != std::string::npos; at = line.find(seen, at + 1)) {
        const std::size_t from = at + seen.size(), length = line.find('"', from) - from;
        line.replace(from, length, in_japanese(line.substr(from, length)));
    }
    return line;
}

// Plays in Japanese. Fails if a text or a letter is missing. Messages, and the name on the podium, are others, so checks of them are skipped.
void reads_japanese(const std::string& line, const Play& play) {
    list_texts(&asked_texts);
    if (is_english()) scr_change_language();
    if (line.starts_with("expect "))
        for (const char* text : {"mystring", "show_name", "msg[0] == \"", "battlemsg == \""})
            if (line.find(text) != std::string::npos) return;
    constexpr std::string_view until = "wait until ";
    if (line.starts_with(until) && line.find("seen(\"") != std::string::npos) {  // its text may not have been asked for yet
        const std::size_t end = line.find(", at most ");
        const std::string expected = "expect " + line.substr(until.size(), end - until.size());
        for (int left = end == std::string::npos ? 300 : std::stoi(line.substr(end + 10)); left > 0 && !try_line(play, with_japanese_words(expected)); left--)
            play("wait 1");
        return play(with_japanese_words(expected));
    }
    play(with_japanese_words(line));
    for (const char* gap : {"has no letter", "for language ja is missing"})
        if (const int gaps = logbook::count(gap)) throw std::runtime_error(fmt::format("the log has {} lines with \"{}\"", gaps, gap));
}
