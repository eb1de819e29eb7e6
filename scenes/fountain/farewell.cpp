// The end of a visit to the dark world: Rova and Daroz walk up to its fountain, black against its colours.
//
// The room places this where Rova stands in the end.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "gfx/fades.hpp"
#include "gfx/sprites.hpp"
#include "overworld/scenery/darkfountain.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "text/messages.hpp"
#include "text/styles.hpp"
#include "text/talk.hpp"

struct obj_writer;
struct obj_darkfountain_event;

namespace {

constexpr double way = 260;  // pixels; they walk one a frame, Rova the last 40 alone
constexpr double pictures_a_pixel = 0.1;
constexpr int slow_daroz = 37;  // text style

const Talk farewell = {"fountain",
                       {"So that's what keeps&it dark in here.", "Don't look at me.&I can't turn it off.", "Go on, Rova.^2&I'll stand here&and look dangerous.",
                        "(Somebody has to be the light.)"}};

void tell(int line, double x, int style) {
    farewell.set_line(line);
    global::typer = style;
    make<obj_writer>(x + langopt(0, 50), 80);
}
bool silence() { return !exists<obj_writer>(); }

// With a rim of the fountain's colour, and a long shadow.
void draw_against(Colour light, Sprite sprite, double frame, double x, double y) {
    const double feet = y + 2 * draw::sprite_height(sprite), shadow = 6 * draw::sprite_height(sprite) - 8;
    draw_sprite_ext_flash(sprite, frame, x, y - 4, 2, 2, 0, light, 1);
    draw_sprite_ext_flash(sprite, frame, x, y, 2, 2, 0, colour::black, 1);
    draw_sprite_ext_flash(sprite, frame, x, feet + shadow, 2, -6, 0, colour::black, 1);
}

}  // namespace

struct obj_fountainrova : Object<obj_fountainrova> {
    Con con = 0;
    double darozx = 0, darozy = 0, daroz_frame = 0;
    Sprite daroz = spr_daroz_walk_up_dw;
    FIELDS(con, darozx, darozy)

    obj_fountainrova() {
        sprite = spr_rovau_dark;
        depth = -10;  // before the fountain
        xscale = yscale = 2;
        frame_speed = 0;
    }

    void create() override {
        y += way;
        darozx = x - 80;
        darozy = y + 20;
        make<obj_fadein>()->fadespeed = -1.0 / 200;
        snd_free_all();
        mus_play_ext("SOLEMN.ogg", true, 0.8, 0.9);
    }
    void room_start() override {
        hold_player(*this);
        the<obj_mainchara>()->visible = false;
    }
    void alarm4() override { con += 1; }

    void step() override {
        if (con == 0) wait(1, 220);
        if (con == 1) {
            rova_walks();
            darozy--;
            daroz_frame += pictures_a_pixel;
        }
        if (con == 2) {
            frame = daroz_frame = 0;
            wait(2.1, 60);
        }
        if (con == 3.1) {
            tell(1, 100, slow_daroz);
            con = 4;
        }
        if (con == 4 && silence()) {
            daroz = spr_daroz_right_dw;
            wait(3.2, 30);
        }
        if (con == 4.2) {
            tell(2, 100, slow_daroz);
            con = 6;
        }
        if (con == 6 && silence()) {
            daroz = spr_daroz_walk_up_dw;
            wait(7, 40);
        }
        if (con == 8) {
            tell(3, 100, slow_daroz);
            con = 8.1;
        }
        if (con == 8.1 && silence()) wait(9, 40);
        if (con == 9) rova_walks();
        if (con == 10) {
            frame = 0;
            wait(9.1, 30);
        }
        if (con == 10.1) {
            tell(4, 80, style_of::slow_silence);
            con = 12;
        }
        if (con == 12 && silence()) {
            snd_free_all();
            make<obj_darkfountain_event>(x + width() / 2, y + width() / 2 + 20);
            con = 13;
        }
    }

    void draw() override {
        const Colour light = the<obj_darkfountain>()->colcol;
        draw_against(light, daroz, daroz_frame, darozx, darozy);
        draw_against(light, sprite, frame, x, y);
    }

private:
    void wait(double step, int frames) {  // the next one begins after so many frames
        con = step;
        alarm[4] = frames;
    }
    void rova_walks() {
        y--;
        frame += pictures_a_pixel;
    }
};
