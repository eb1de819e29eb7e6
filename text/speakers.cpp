#include "text/speakers.hpp"

#include "core/easing.hpp"
#include "core/globals.hpp"
#include "pictures/host.hpp"
#include "pictures/menu.hpp"
#include "text/markup.hpp"
#include "text/messages.hpp"

namespace {

constexpr int host_pointing = 22, durid = 18, rovire = 4;
constexpr int shared_expression = 61;  // one picture for everybody

constexpr Face all_faces[] = {
    {1, 'S', "spr_face_daroz", -5, 0},      {2, 'R', "spr_face_duzazi", -15, -10}, {3, 'N', "spr_face_zideza", -12, -10},      {4, 'T', "spr_face_rovire", 0, 0},
    {5, 'L', "spr_face_dizura", -15, -10},  {6, 's', "spr_face_divo", 0, 0},       {9, 'U', "spr_face_vazore", -10, 0},        {10, 'A', "spr_face_vidozo", -10, 0},
    {11, 'a', "spr_face_viduru", -10, 0},   {12, 'B', "spr_face_dazaze", -10, 0},  {13, 0, "spr_face_vudod", -10, 0},          {14, 0, "spr_face_revedezovo", -10, 0},
    {15, 'r', "spr_face_dazi", -12, -10},   {16, 0, "spr_face_zivuz", -10, 0},     {17, 0, "spr_face_zorozo", -5, 2},          {18, 'u', "spr_face_rozozi", -10, 0},
    {19, 'b', "spr_face_derareruruv", -5, -5}, {20, 'K', "spr_face_king", -5, -5}, {21, 'Q', "spr_face_queen", 0, 0},          {host_pointing, 0, "", 60, 0},
};

// What a speaker's texts look like: light world, dark world, battle; -1: as for everybody.
struct Speaker {
    const char* name;
    const char* short_name;
    int light, dark, battle;
    int face;
    char face_letter, style_letter;  // for the silent message that changes faces; 0: as scr_speaker only
};
constexpr Speaker speakers[] = {
    {"silent", "", 2, 36, -2, 0, 0, 0},        {"balloon", "enemy", 50, 50, 50, 0, 0, 0},     {"divo", "div", 14, 14, 14, 6, 's', 's'},
    {"vazore", "vaz", 17, 17, 17, 9, 'U', 'U'}, {"pollet", "pol", 21, 21, 21, 0, 0, 0},        {"ruvod", "", 35, 35, 35, 0, 0, 0},
    {"vudod", "", -1, -1, -1, 13, 0, 0},        {"revedezovo", "rev", -1, -1, -1, 14, 0, 0},   {"zivuz", "ziv", -1, -1, -1, 16, 0, 0},
    {"zorozo", "zor", -1, -1, -1, 17, 0, 0},    {"rozozi", "roz", -1, -1, -1, 18, 'u', '0'},   {"derareruruv", "der", -1, -1, -1, 19, 'b', '0'},
    {"vedirur", "", 66, 66, 68, 0, 0, 0},       {"rovu", "", 67, 67, 67, 0, '0', 'p'},         {"darud", "", 80, 80, 81, 0, '0', 'v'},
    {"daroz", "dar", 10, 30, 47, 1, 'S', 'S'},  {"duzazi", "duz", 31, 31, 45, 2, 'R', 'R'},    {"zideza", "zid", 12, 56, 59, 3, 'N', 'N'},
    {"rovire", "rir", 7, 7, 7, 4, 'T', 'T'},    {"vidozo", "vid", 18, 18, 18, 10, 'A', 'A'},   {"king", "kin", 33, 33, 48, 20, 'K', 'K'},
    {"dazi", "dzi", 55, 55, 55, 15, 'r', 'r'},  {"dizura", "diz", 32, 32, 46, 5, 'L', 'L'},    {"dazaze", "daz", 13, 57, 77, 12, 'B', 'B'},
    {"viduru", "vir", 20, 20, 20, 11, 'a', 'a'}, {"queen", "que", 58, 58, 58, 21, 'Q', 'Q'},   {"queen_2", "que_2", 62, 62, 62, 21, 0, 0},
    {"queen2", "que2", -3, -3, -3, 0, '0', 'q'},
};

const Speaker* find(std::string_view name) {
    for (const Speaker& speaker : speakers)
        if (name == speaker.name || (speaker.short_name[0] && name == speaker.short_name)) return &speaker;
    return nullptr;
}

}  // namespace

std::span<const Face> faces() { return all_faces; }

void scr_speaker(std::string_view name) {
    const bool dark = global::darkzone == 1, battle = global::fighting == 1;
    global::typer = battle ? 4 : dark ? 6 : 5;
    global::fc = global::fe = 0;
    const Speaker* speaker = find(name);
    if (!speaker || speaker->light == -3 || name == "div") return;  // these names only change faces
    global::fc = speaker->face;
    // In the light world Daroz sounds the same in and out of battle; a silent text stays silent.
    const int style = battle && speaker->battle != -2 && !(speaker->face == 1 && !dark) ? speaker->battle : dark ? speaker->dark : speaker->light;
    if (style >= 0) global::typer = style;
    if (speaker->face == 2 && global::flag[30] == 1) global::typer = 6;
}

void scr_anyface(std::string_view speaker, int slot, int expression) { scr_anyface(speaker, slot, std::string(1, markup::expression_letter(expression))); }

void scr_anyface(std::string_view speaker, int slot, std::string_view expression) {
    std::string name(speaker);
    for (char& letter : name) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    if (name == "none" || name == "x" || name == "no name" || name == "no_name") return msgset(slot, "\\TX \\F0 \\T0 %");
    if (name == "rerozi" || name == "dezoda") {
        global::fc = name == "rerozi" ? 23 : 24;
        global::typer = 50;
        return msgset(slot, fmt::format("\\TX \\F0 \\E{} \\Tp %", expression));
    }
    const Speaker* found = find(name);
    if (!found || !found->face_letter || name == "der") return msgset(slot, fmt::format("* Face {} not found/", name));
    // Speakers without a portrait change only their letters.
    const bool has_face = found->face_letter != '0' || found->style_letter == 'q';
    msgset(slot, fmt::format("\\TX \\F0 \\E{} {}\\T{} %", expression, has_face ? fmt::format("\\F{} ", found->face_letter) : "", found->style_letter));
}

void scr_anyface_next(std::string_view speaker, int expression) { scr_anyface(speaker, global::msgno + 1, expression); }

// --- The portrait ------------------------------------------------------------------------------------------------------

void obj_face::create() { f = global::darkzone == 1 ? 2 : 1; }

void obj_face::step() {
    constexpr int mouth_opens_until = 5, mouth_rests_from = 9;
    buffer--;
    if (buffer < 0 && mouthmove && mouthtimer == 0) mouthtimer = 1;
    else if (mouthtimer > 0) mouthtimer++;
    face_index = mouthtimer >= 1 && mouthtimer <= mouth_opens_until;
    if (mouthtimer >= mouth_rests_from) mouthtimer = mouthmove = 0;
    battletimer++;
}

void obj_face::draw() {
    facechange--;
    if (global::fc != nowface) facechange = 3;
    nowface = global::fc;
    if (global::fc == host_pointing) return draw_pointing_host();
    if (facechange > 0) return;
    for (const Face& face : all_faces) {
        if (face.number != global::fc || !face.sheet[0]) continue;
        const draw::Look look{f, f};
        if (face.number == rovire) draw::sprite(spr_face_tbody, 0, x - 7, y + 29, look);
        if (global::fe == shared_expression) return draw::sprite(spr_face_special, 0, x + face.dx, y + face.dy, look);
        const Sprite sheet(face.sheet);
        const int expression = global::fe < draw::sprite_frames(sheet) ? global::fe : 0;
        draw::sprite(sheet, expression, x + face.dx, y + face.dy, look);
        if (face.number == durid && global::flag[326] == 1) draw::sprite(spr_face_durid_piratehat, expression, x - 10 - 3 * f, y - 4 * f, look);
    }
}

void obj_face::draw_pointing_host() const {
    const double rise = std::clamp(battletimer / 10.0, 0.0, 1.0);
    draw::sprite(spr_darud_point_up, 0, x + 60, y + lerp_ease_in(440, 224, rise, ease::quad), {f, f, angle + 2 * std::sin(battletimer / 2.0), colour, alpha});
}
