// The end of a visit to the dark world: Rova and Daroz walk up to its fountain, black against its colours.
//
// The room places this object at Rova's final position.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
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

constexpr double way = 260;           // pixels; the two walk one per frame
constexpr int frames_together = 220;  // frames; Rova goes the rest alone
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

// Draws a black figure with a rim in the fountain's colour and a long shadow.
void draw_against(Colour light, Sprite sprite, double frame, double x, double y) {
    const double feet = y + 2 * draw::sprite_height(sprite), shadow = 6 * draw::sprite_height(sprite) - 8;
    draw_sprite_ext_flash(sprite, frame, x, feet + shadow, 2, -6, 0, colour::black, 0.5);
    draw_sprite_ext_flash(sprite, frame, x, y - 4, 2, 2, 0, light, 1);
    draw_sprite_ext_flash(sprite, frame, x, y, 2, 2, 0, colour::black, 1);
}

}  // namespace

struct obj_fountainrova : Object<obj_fountainrova> {
    Con con = 0;  // the present step; 13 when the light comes
    double darozx = 0, darozy = 0, daroz_frame = 0;
    Sprite daroz = spr_daroz_walk_up_dw;
    FIELDS(con, darozx, darozy)

    obj_fountainrova() {
        sprite = spr_rovau_dark;
        depth = layer::letters;  // in front of the fountain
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
    void step() override { story.step(); }

    void draw() override {
        const Colour light = the<obj_darkfountain>()->colcol;
        draw_against(light, daroz, daroz_frame, darozx, darozy);
        draw_against(light, sprite, frame, x, y);
    }

private:
    Sequence story = say_farewell();

    Sequence say_farewell() {
        co_await walk_up();
        co_await pause(60, 3.1);
        co_await says(1, 100, slow_daroz, 4);
        daroz = spr_daroz_right_dw;
        co_await pause(30, 4.2);
        co_await says(2, 100, slow_daroz, 6);
        daroz = spr_daroz_walk_up_dw;
        co_await pause(40, 8);
        co_await says(3, 100, slow_daroz, 8.1);
        co_await rova_goes_on();
        co_await pause(30, 10.1);
        co_await says(4, 80, style_of::slow_silence, 12);
        snd_free_all();
        make<obj_darkfountain_event>(x + width() / 2, y + width() / 2 + 20);
        con = 13;
    }

    Sequence walk_up() {
        con = 1;
        for (int i = 0; i < frames_together; i++) {
            rova_walks();
            darozy--;
            daroz_frame += pictures_a_pixel;
            co_await frames(1);
        }
        con = 2;
        frame = daroz_frame = 0;
    }

    Sequence rova_goes_on() {
        con = 9;
        for (int i = 0; i < way - frames_together; i++) {
            rova_walks();
            co_await frames(1);
        }
        con = 10;
        frame = 0;
    }

    Sequence says(int line, double x, int style, double until_read) {
        tell(line, x, style);
        con = until_read;
        while (!silence()) co_await frames(1);
    }
    Sequence pause(int count, double next_step) {  // `con` is one less during the pause
        con = next_step - 1;
        co_await frames(count);
        con = next_step;
    }
    void rova_walks() {
        y--;
        frame += pictures_a_pixel;
    }
};
