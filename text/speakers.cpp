/*
 * Maps a speaker's name or code letter to a portrait and a text style. scr_speaker() sets the
 * globals typer, fc and fe at once, while scr_anyface() and its relatives write a message of codes
 * that changes face and voice when the text gets there. A speaker's style isn't fixed: style_now()
 * picks it from the world, the battle and a flag at the moment of the call, so a number kept from
 * earlier may no longer fit.
 */
#include "text/speakers.hpp"

#include "core/globals.hpp"
#include "engine/engine.hpp"
#include "flags/texts.hpp"
#include "text/markup.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/styles.hpp"

namespace {

struct Style {
    int light = 0, dark = 0;  // 0: the narrator's
    int battle = 0;           // 0: the same as outside of battles
    constexpr Style() = default;
    // One number stands for all three cases, so 14 means 14 in both worlds and in battle.
    constexpr Style(int always) : light(always), dark(always), battle(always) {}
    constexpr Style(int light, int dark, int battle) : light(light), dark(dark), battle(battle) {}
};

struct Speaker {
    std::string_view name, short_name;
    int portrait;
    Style style;
};
// A style of {} is all zeros: such a speaker has a portrait but talks in the narrator's style.
constexpr Speaker speakers[] = {
    {"silent", "", face::nobody, {2, style_of::silence, 0}},
    {"balloon", "enemy", face::nobody, style_of::balloon},
    {"divo", "", face::divo, 14},
    {"vazore", "vaz", face::vazore, 17},
    {"pollet", "pol", face::nobody, 21},
    {"ruvod", "", face::nobody, 35},
    {"vudod", "", face::vudod, {}},
    {"revedezovo", "rev", face::revedezovo, {}},
    {"zivuz", "ziv", face::zivuz, {}},
    {"zorozo", "zor", face::zorozo, {}},
    {"rozozi", "roz", face::rozozi, {}},
    {"derareruruv", "der", face::derareruruv, {}},
    {"vedirur", "", face::nobody, {66, 66, 68}},
    {"rovu", "", face::nobody, 67},
    {"darud", "", face::nobody, {style_of::host, style_of::host, style_of::host_in_balloon}},
    {"daroz", "dar", face::daroz, {10, 30, 47}},
    {"duzazi", "duz", face::duzazi, {31, 31, 45}},
    {"zideza", "zid", face::zideza, {12, 56, 59}},
    {"rovire", "rir", face::rovire, 7},
    {"vidozo", "vid", face::vidozo, 18},
    {"king", "kin", face::king, {33, 33, 48}},
    {"dazi", "dzi", face::dazi, 55},
    {"dizura", "diz", face::dizura, {32, 32, 46}},
    {"dazaze", "daz", face::dazaze, {13, 57, 77}},
    {"viduru", "vir", face::viduru, 20},
    {"queen", "que", face::queen, 58},
    {"queen_2", "que_2", face::queen, 62},
};

// Each speaker named here needs a row in speakers, because style_by_letter() uses the result of
// the search without checking for the end.
constexpr struct {
    char32_t letter;
    std::string_view speaker;
} style_letters[] = {{U'A', "vidozo"}, {U'a', "viduru"},  {U'N', "zideza"}, {U'B', "dazaze"}, {U'S', "daroz"},  {U'R', "duzazi"},
                     {U'U', "vazore"}, {U'v', "darud"},   {U'L', "dizura"}, {U'r', "dazi"},   {U'T', "rovire"}, {U'J', "ruvod"},
                     {U'K', "king"},   {U'q', "queen_2"}, {U'Q', "queen"},  {U's', "divo"},   {U'p', "rovu"}};

// The codes that put a speaker's face and letters into a running text.
constexpr struct {
    // The codes must contain a "\T", because scr_anyvoice_next() cuts them there; substr() would
    // throw without it.
    std::string_view name, short_name, codes;
} face_changes[] = {
    {"daroz", "dar", "\\FS \\TS"},    {"duzazi", "duz", "\\FR \\TR"}, {"zideza", "zid", "\\FN \\TN"},
    {"rovire", "rir", "\\FT \\TT"},   {"vidozo", "vid", "\\FA \\TA"}, {"king", "kin", "\\FK \\TK"},
    {"dazi", "dzi", "\\Fr \\Tr"},     {"dizura", "diz", "\\FL \\TL"}, {"dazaze", "daz", "\\FB \\TB"},
    {"viduru", "vir", "\\Fa \\Ta"},   {"rozozi", "roz", "\\Fu \\T0"}, {"queen", "que", "\\FQ \\TQ"},
    {"queen2", "que2", "\\F0 \\Tq"},  {"divo", "div", "\\Fs \\Ts"},   {"vazore", "vaz", "\\FU \\TU"},
    {"derareruruv", "", "\\Fb \\T0"}, {"rovu", "", "\\Tp"},           {"darud", "", "\\Tv"},
    {"rerozi", "", "\\Tp"},           {"dezoda", "", "\\Tp"},
};

template <class Rows>
auto find(const Rows& rows, std::string_view name) {
    // Many rows have an empty short name. Without the test for an empty name, "" would match the
    // first of them, "silent", instead of nobody.
    return std::find_if(std::begin(rows), std::end(rows), [name](const auto& row) { return name == row.name || (name == row.short_name && !name.empty()); });
}

// The order of the tests matters, since the two exceptions must come before the battle. Daroz has
// {10, 30, 47}: in the light world he gets 10 even in a battle, in the dark world 30, and in a
// battle there 47. A result of 0 means the narrator's style.
int style_now(const Speaker& speaker) {
    const bool dark = global::darkzone == 1, battle = global::fighting == 1;
    if (speaker.portrait == face::duzazi && global::flag[flag_duzazi_in_dark_style] == 1) return style_of::dark_world;
    if (speaker.portrait == face::daroz && !dark) return speaker.style.light;  // even in a battle
    if (battle && speaker.style.battle) return speaker.style.battle;
    return dark ? speaker.style.dark : speaker.style.light;
}

}  // namespace

void scr_speaker(std::string_view name) {
    // The narrator's values are set first, so an unknown or empty name leaves a complete state and
    // nothing of the previous speaker.
    global::typer = style_of::narrator();
    global::fc = face::nobody;
    global::fe = 0;
    const auto speaker = find(speakers, name);
    if (speaker == std::end(speakers)) return;
    global::fc = speaker->portrait;
    if (const int style = style_now(*speaker)) global::typer = style;
}

// Either table will do: "rerozi", for example, has codes for a running text but no row in
// speakers.
bool is_speaker(std::string_view name) {
    return name == "no_name" || find(speakers, name) != std::end(speakers) || find(face_changes, name) != std::end(face_changes);
}

std::optional<int> style_by_letter(char32_t letter) {
    // This letter ignores battles: it gives style 6 in the dark world and 5 in the light one,
    // never the battle style 4.
    if (letter == U'0') return global::darkzone == 1 ? style_of::dark_world : style_of::light_world;
    if (letter == U'1') return 2;
    if (letter == U'n') return 23;
    if (letter == U'X') return 40;
    for (const auto& row : style_letters)
        if (row.letter == letter) return style_now(*find(speakers, row.speaker));
    return {};
}

void scr_anyface(std::string_view speaker, int slot, int expression) {
    std::string name(speaker);
    // Upper and lower case don't matter here, unlike in scr_speaker(). The letter is taken as
    // unsigned because std::tolower() is undefined for negative values, which bytes outside ASCII
    // can have.
    std::transform(name.begin(), name.end(), name.begin(), [](unsigned char letter) { return static_cast<char>(std::tolower(letter)); });
    if (name == "none" || name == "x" || name == "no name" || name == "no_name") return msgset(slot, "\\TX \\F0 \\T0 %");
    const auto change = find(face_changes, name);
    // An unknown name shows up as a visible message in the box and doesn't stop the game.
    if (change == std::end(face_changes)) return msgset(slot, fmt::format("* Face {} not found/", name));
    // The old voice and face are reset before the new codes. For daroz the message is "\TX \F0
    // \E", the letter of the expression, then " \FS \TS %".
    msgset(slot, fmt::format("\\TX \\F0 \\E{} {} %", markup::expression_letter(expression), change->codes));
    // These two change the globals right away, during this call, and not when the message is
    // reached.
    if (name == "rerozi" || name == "dezoda") {
        global::fc = name == "rerozi" ? 23 : 24;  // no portrait, but room for one
        global::typer = style_of::balloon;
    }
}

void scr_anyface_next(std::string_view speaker, int expression) { scr_anyface(speaker, global::msgno + 1, expression); }
void scr_anyvoice_next(std::string_view speaker) {
    const auto change = find(face_changes, speaker);
    if (change == std::end(face_changes)) return scr_anyface_next(speaker, 0);
    // Keeps the part from "\T" on: "\FS \TS" becomes "\TS", so the voice changes and the face
    // stays away.
    msgnext(fmt::format("\\TX \\F0 {} %", change->codes.substr(change->codes.find("\\T"))));
}
