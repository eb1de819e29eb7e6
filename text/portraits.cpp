/*
 * Draws the speaker's portrait beside the text. The current portrait and expression are read from
 * the global settings at each draw, so a text can change them while it runs. step() runs the
 * mouth's cycle and the timers, and draw() picks the sheet from the result. One table links a
 * portrait's number, its letter in messages, its sheets and its offset; the host isn't in it and
 * has a drawing method of his own.
 */
#include "text/portraits.hpp"

#include "core/easing.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "flags/earlier_chapters.hpp"
#include "pictures/host.hpp"
#include "pictures/portraits.hpp"
#include "text/messages.hpp"

namespace {

constexpr int open_mouth = 5, mouth_cycle = 9;  // frames
constexpr int special_expression = 61;          // one picture for all portraits

struct Face {
    int number;
    char32_t letter;  // 0: messages can't name it
    const char* sheet;
    // Halved in the light world, where f is 1: -10 moves a portrait by 5 pixels.
    double dx, dy;                   // offset in the dark world's pixels
    const char* speaking = nullptr;  // the sheet with open mouths, if they move
};
constexpr Face faces[] = {
    {face::daroz, U'S', "spr_face_daroz", -5, 0},
    {face::duzazi, U'R', "spr_face_duzazi", -15, -10},
    {face::zideza, U'N', "spr_face_zideza", -12, -10},
    {face::rovire, U'T', "spr_face_rovire", 0, 0, "spr_face_rovire_speaking"},
    {face::dizura, U'L', "spr_face_dizura", -15, -10},
    {face::divo, U's', "spr_face_divo", 0, 0, "spr_face_divo_speaking"},
    {face::vazore, U'U', "spr_face_vazore", -10, 0},
    {face::vidozo, U'A', "spr_face_vidozo", -10, 0, "spr_face_vidozo_speaking"},
    {face::viduru, U'a', "spr_face_viduru", -10, 0},
    {face::dazaze, U'B', "spr_face_dazaze", -10, 0, "spr_face_dazaze_speaking"},
    {face::vudod, 0, "spr_face_vudod", -10, 0, "spr_face_vudod_speaking"},
    {face::revedezovo, 0, "spr_face_revedezovo", -10, 0, "spr_face_revedezovo_speaking"},
    {face::dazi, U'r', "spr_face_dazi", -12, -10},
    {face::zivuz, 0, "spr_face_zivuz", -10, 0},
    {face::zorozo, 0, "spr_face_zorozo", -5, 2},
    {face::rozozi, U'u', "spr_face_rozozi", -10, 0},
    {face::derareruruv, U'b', "spr_face_derareruruv", -5, -5},
    {face::king, U'K', "spr_face_king", -5, -5},
    {face::queen, U'Q', "spr_face_queen", 0, 0},
};

// Null for numbers without a row, such as the host's.
const Face* face_numbered(int number) {
    const auto found = std::find_if(std::begin(faces), std::end(faces), [number](const Face& face) { return face.number == number; });
    return found == std::end(faces) ? nullptr : found;
}

// In the dark world Dazaze keeps his beak still.
bool mouth_moves(const Face& face) { return face.speaking && (face.number != face::dazaze || global::darkzone != 1); }

}  // namespace

std::optional<int> face_by_letter(char32_t letter) {
    if (letter == U'0') return face::nobody;
    for (const Face& face : faces)
        if (face.letter && face.letter == letter) return face.number;
    return {};
}

Sprite face_sheet(int number) {
    const Face* face = face_numbered(number);
    return face ? scr_loc_get_sprite(face->sheet) : Sprite();
}

void obj_face::create() {
    f = global::darkzone == 1 ? 2 : 1;
    // Otherwise the first draw could take the portrait for a changed one and hide it.
    nowface = global::fc;
}

void obj_face::step() {
    buffer--;
    // A cycle starts only when the last one is over, and goes to 2 in the same step. The mouth is
    // then open at 2 to 5 and closed at 6 to 9.
    if (mouthtimer == 0 && buffer < 0 && mouthmove) mouthtimer = 1;
    if (mouthtimer > 0) mouthtimer++;
    face_index = mouthtimer >= 1 && mouthtimer <= open_mouth;
    // Clears the request too, so mouthmove has to be set again for the next cycle.
    if (mouthtimer >= mouth_cycle) mouthtimer = mouthmove = 0;
    battletimer++;
}

void obj_face::draw() {
    facechange--;
    // Compares the previous portrait with the current one and stores the current one at the same
    // time. After a change the portrait stays hidden for three draws, while the count goes 3, 2,
    // 1.
    if (std::exchange(nowface, global::fc) != global::fc) facechange = 3;
    if (global::fc == face::host) return draw_host();
    const Face* face = face_numbered(global::fc);
    if (!face || facechange > 0) return;

    const draw::Look look{f, f};
    if (global::fc == face::rovire) draw::sprite(spr_face_tbody, 0, x - 7, y + 29, look);
    const bool special = global::fe == special_expression;
    // The special expression comes first, so it has no moving mouth.
    const Sprite sheet = special ? spr_face_special : face_index == 1 && mouth_moves(*face) ? Sprite(face->speaking) : face_sheet(global::fc);
    // An expression that the sheet lacks falls back to its first picture, as does the special
    // sheet.
    const int expression = !special && global::fe < draw::sprite_frames(sheet) ? global::fe : 0;
    const double lowest = cameray() + cameraheight() - draw::sprite_height(sheet) * f;  // a tall portrait is higher than the battle's panel
    // The offset is subtracted here because it is added again when drawing. The limit thus holds
    // for the final position; only `lowered` can push the portrait below it.
    const double top = std::min(y, lowest - round_even(face->dy * f / 2)) + lowered;
    draw::sprite(sheet, expression, x + round_even(face->dx * f / 2), top + round_even(face->dy * f / 2), look);
    if (global::fc == face::rozozi && global::flag[flag_rozozi_pirate_hat] == 1)
        draw::sprite(spr_face_durid_piratehat, expression, x - 10 - 3 * f, top - 4 * f, look);
}

// The host rises from below, pointing.
void obj_face::draw_host() const {
    constexpr double shift_right = 50;  // keeps his finger beside the text
    // Reaches 1 after ten steps and stays there, so he rises once and then only sways by up to 2
    // degrees.
    const double rise = clamp01(battletimer / 10.0);
    draw::sprite(spr_darud_point_up, 0, x + shift_right, y + lowered + lerp_ease_in(440, 224, rise, ease::quad),
                 {f, f, angle + 2 * std::sin(battletimer / 2.0), colour, alpha});
}
