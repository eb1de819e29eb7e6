#include "minigames/arena/shouts.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "gfx/shaders.hpp"
#include "pictures/host.hpp"
#include "pictures/palettes.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {
constexpr draw::Point words{192, 394}, dancer{152, 478};  // of the view
constexpr int host_style = 80;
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
    lifetime = customlife > 0 ? customlife : 3 * static_cast<int>(mystring.size());
    msgset(0, mystring);
    global::typer = host_style;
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
    if (++lifetimer >= lifetime) destroy();
}
void obj_ch3_darudshouter_alt::destroyed() { safe_delete(writer); }

void obj_ch3_darudshouter_alt::end_step() {
    if (!writer) return;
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
