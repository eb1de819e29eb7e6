/*
 * Shows the host's words for a limited time next to a dancing picture of him, either freely in the
 * view or in a text box. Both kinds set themselves up in their first step and not when they are
 * made, because the caller fills in the text and the life only afterwards. From then on a timer
 * runs until the shout destroys itself, and its writer is deleted with it.
 */
#include "minigames/arena/shouts.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/letters.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "gfx/shaders.hpp"
#include "pictures/host.hpp"
#include "pictures/palettes.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

namespace {
constexpr draw::Point words{192, 394}, dancer{152, 478};  // places in the view
constexpr int frames_a_letter = 3;

int reading_time(const std::string& text) { return frames_a_letter * static_cast<int>(letters_of(text).size()); }

// Breaks the text at spaces, into lines of at most `letters` letters if possible. Returns the number of lines.
int break_lines(Letters& text) {
    constexpr std::size_t letters = 27;
    int lines = 1;
    std::size_t line = 0, space = 0;  // start of the line, last space; 0: no space yet
    for (std::size_t i = 0; i < text.size(); i++) {
        if (text[i] == U' ') space = i;
        // Acts once the line is full, and breaks at its last space. With spaces at 10 and 24 in a
        // text of 40 letters, the break comes at 24 and the second line starts at 25. A word
        // longer than a line has no space to break at, so it stays whole and the break follows at
        // the next space.
        if (i - line < letters || space <= line) continue;
        text[space] = U'&';
        line = space + 1;
        lines++;
    }
    return lines;
}
}  // namespace

Ref<obj_ch3_darudshouter_alt> scr_darudshouter(const std::string& text, int life, bool skippable) {
    destroy_all<obj_ch3_darudshouter_alt>();
    const Ref<obj_ch3_darudshouter_alt> shout = make<obj_ch3_darudshouter_alt>();
    shout->mystring = text;
    shout->customlife = life;
    shout->skippable = skippable;
    return shout;
}

void obj_ch3_darudshouter_alt::begin() {
    // Three frames a letter unless a life is given: 20 letters stay for 60 frames.
    lifetime = customlife > 0 ? customlife : reading_time(mystring);
    msgset(0, mystring);
    global::typer = style_of::host;
    writer = make<obj_writer>(camerax() + words.x, cameray() + words.y);
    writer->depth = depth;
    writer->myfont = scr_loc_get_font("dotumche");
    writer->charline = writer->originalcharline = 26;
    writer->hspace = langopt(9, 12);
    writer->vspace = writer->line_step = 18;
    writer->special = 0;
    writer->f = 1;
    writer->skippable = skippable;
}

void obj_ch3_darudshouter_alt::step() {
    if (lifetime == 0) begin();
    // An empty text without a life of its own has a lifetime of 0, so it ends in its first step.
    if (++lifetimer >= lifetime) destroy();
}
void obj_ch3_darudshouter_alt::destroyed() { safe_delete(writer); }

void obj_ch3_darudshouter_alt::end_step() {
    if (!writer) return;
    // The places are relative to the view, so the writer must be moved along whenever the camera
    // moves.
    writer->writingx = camerax() + words.x;
    writer->writingy = cameray() + words.y;
}

void obj_ch3_darudshouter_alt::draw() {
    if (!writer) return;
    animindex += 0.25;
    pal_swap_set(spr_darud_palette, 1);
    draw::sprite(spr_darud_dance_cabbage, animindex, camerax() + dancer.x, cameray() + dancer.y);
    pal_swap_reset();
}

// --- In a box --------------------------------------------------------------------------------------------------------------------------------

void obj_ch3_darudshouter::step() {
    if (boxlife == 0) {
        boxlife = customlife > 0 ? customlife : reading_time(mystring);
        global::fc = face::nobody;
        global::typer = style_of::host;
        // Works on whole letters and not on bytes, so the line length is also right for letters
        // that take several bytes in UTF-8.
        Letters text = letters_of(mystring);
        const int lines = break_lines(text);
        msgset(0, utf8_of(text));
        d = d_make();
        // The box is made as high as the number of lines that the text was broken into.
        d->boxheight = lines;
        d->side = side;
        d->zurasu = 0;
    }
    if (++timer >= boxlife) destroy();
}
void obj_ch3_darudshouter::destroyed() {
    // There is no dialoguer yet if the shout is destroyed before its first step.
    if (d) safe_delete(d->writer);
}

void obj_ch3_darudshouter::draw() {
    constexpr double words_x = 142, dancer_x = 100, dancer_y = 120, to_lower_row = 310;  // places in the view
    if (!d || !d->writer) return;
    d->writer->writingx = camerax() + words_x;
    animindex += 0.25;
    pal_swap_set(spr_darud_palette, 1);
    // Side 0 puts the dancer 120 below the top of the view, side 1 puts him at 430.
    draw::sprite(spr_darud_dance_cabbage_small, animindex, camerax() + dancer_x, cameray() + dancer_y + to_lower_row * side, {2, 2});
    pal_swap_reset();
}
