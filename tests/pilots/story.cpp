// Returns the events since the last call as text: the party's rooms and directions, sounds, spoken lines, and at each change of room the new
// possessions and flags. Battles and minigames are left out, and everything else that depends on random numbers.
#include <map>
#include <regex>
#include <set>

#include "core/autoplay.hpp"
#include "core/globals.hpp"
#include "cutscene/actor.hpp"
#include "engine/engine.hpp"
#include "engine/sound/heard.hpp"
#include "party/equipment.hpp"
#include "party/items.hpp"
#include "party/keyitems.hpp"
#include "party/lightitems.hpp"
#include "party/party.hpp"
#include "rooms/menus.hpp"
#include "tests/pilots/pilots.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/writer.hpp"

namespace {

constexpr struct {
    std::string_view name;
    double number;
} names[] = {
#include "flag_names.inc"
#include "thing_names.inc"
};

// Names that depend on random numbers, and sounds of typing.
constexpr std::string_view random_names[] = {"flag.points",     "flag.points_earned", "flag.points_in_battles",
                                             "flag.hits_taken", "flag.machine_parts", "snd_food_burn",
                                             "snd_hurt",        "snd_right",          "snd_wrong"};
constexpr std::string_view typing[] = {"snd_text", "snd_txt", "snd_tv_voice", "snd_caption", "snd_silence", "snd_podium_key", "snd_menu_"};
constexpr std::string_view ways[] = {"d", "r", "u", "l"};  // by facing

std::map<std::string_view, double> possessions() {
    std::map<std::string_view, double> all{{"plot", global::plot}, {"gold", global::gold}};
    for (const auto& [name, number] : names) {
        const auto count = [&, id = static_cast<int>(number)](std::string_view kind, const auto& bag) {
            if (id != 0 && name.starts_with(kind)) all[name] = static_cast<double>(std::ranges::count(bag, id));
        };
        count("item.", global::item);
        count("key.", global::keyitem);
        count("weapon.", global::weapon);
        count("armor.", global::armor);
        if (name.starts_with("flag.")) all[name] = global::flag.all[static_cast<std::size_t>(number)];
    }
    for (const std::string_view name : random_names) all.erase(name);
    return all;
}

std::vector<std::string> gains() {
    static std::map<std::string_view, double> before;
    std::vector<std::string> lines;
    const std::map<std::string_view, double> now = possessions();
    for (const auto& [name, value] : now)
        if (!same(value, before[name])) lines.push_back(fmt::format("{} = {}", name, value));
    before = now;
    return lines;
}

// Returns the sounds that can be heard since this frame, without numbers at their end: the game picks one of several similar sounds at random.
// While the player walks freely, only songs count.
std::set<std::string> new_sounds() {
    static const std::regex details(R"(^.*/|\..*$|_?\d+$)");
    static std::vector<std::string> before;
    std::set<std::string> begun;
    std::vector<std::string> now;
    for (const audio::Heard& it : audio::all_heard()) now.push_back(it.name);
    for (const std::string& it : now)
        if ((global::interact || it.ends_with(".ogg")) && std::ranges::find(before, it) == before.end()) begun.insert(std::regex_replace(it, details, ""));
    before = std::move(now);
    std::erase_if(begun, [](const std::string& it) { return std::ranges::find(random_names, it) != std::end(random_names) || is_typing(it); });
    return begun;
}

// Returns a line for each actor that stands still and has turned since the last call, and after a scene for Rova.
std::vector<std::string> turns() {
    static std::map<std::string, std::string> before;
    static bool scene = false;
    std::vector<std::string> lines;
    const auto looks = [&](const std::string& name, std::string_view way) {
        if (std::exchange(before[name], way) != way) lines.push_back(fmt::format("    ({} looks {})", name, way));
    };
    for (const obj_actor& it : each<obj_actor>())
        if (same(it.x, it.xprevious) && same(it.y, it.yprevious)) looks(it.name, it.facing);
    if (exists<obj_actor>()) scene = true;
    else if (global::interact == 0 && std::exchange(scene, false)) looks("rova", ways[global::facing]);
    return lines;
}

// Removes pauses, line breaks and invisible codes.
std::string plain(const std::string& text) {
    static const std::regex signs(R"(\\[^O].|\^.|\||[/%]+$)"), breaks("&");
    return std::regex_replace(std::regex_replace(text, signs, ""), breaks, " ");
}

std::string speaker() {
    const std::string sheet = draw::sprite_name(face_sheet(global::fc));
    return sheet.empty() ? "" : sheet.substr(std::string_view("spr_face_").size()) + ": ";
}

}  // namespace

bool is_typing(std::string_view sound) {
    return std::ranges::any_of(typing, [&](std::string_view key) { return sound.starts_with(key); });
}

bool plays_a_game() {
    for (const Instance& it : each<Instance>())
        if (dynamic_cast<const KeyHints*>(&it)) return true;
    return global::fighting;
}

std::vector<std::string> story() {
    static Room room;
    static bool was_game = false;
    static std::vector<std::pair<Ref<obj_writer>, std::string>> shown;
    static std::set<std::string> heard;  // sounds since the last spoken line
    std::vector<std::string> lines;
    const bool is_game = plays_a_game(), leaves = world::room() != room;
    if (world::room() == PLACE_MENU || world::room() == room_intro_ch3) return {};
    if (leaves || is_game != was_game)
        if (std::vector<std::string> gained = gains(); !was_game) lines = std::move(gained);
    was_game = is_game;
    if (leaves) lines.push_back(fmt::format("\n{}, looking {}", world::room_name(room = world::room()), ways[global::facing]));
    if (!is_game)
        for (const std::string& it : turns()) lines.push_back(it);
    for (const std::string& it : new_sounds())
        if (!is_game && heard.insert(it).second) lines.push_back(fmt::format("    ({})", it));
    std::erase_if(shown, [](const auto& said) { return !said.first; });
    for (const obj_writer& writer : each<obj_writer>()) {
        const Ref<obj_writer> ref = writer;
        auto said = std::ranges::find(shown, ref, &std::pair<Ref<obj_writer>, std::string>::first);
        if (said == shown.end()) said = shown.emplace(said, ref, "");
        const std::string text = plain(writer.message());
        if (std::exchange(said->second, text) == text || is_game || text.find_first_not_of(' ') == std::string::npos) continue;
        lines.push_back(speaker() + text);
        heard.clear();
    }
    return lines;
}
