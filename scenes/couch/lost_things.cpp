// What fell into the couch one day, and grew there. Whoever looks at it is told what it was.
#include "overworld/readables.hpp"
#include "overworld/scenery.hpp"
#include "pictures/couch.hpp"
#include "pictures/shapes.hpp"
#include "text/talk.hpp"

namespace {

const Talk coin = {"lost_coin", {"* (It's a coin as tall as you.)", "* (You can't afford to pick it up.)"}};
const Talk button = {"lost_button", {"* (It's a button.^1 Somewhere^1, a coat has been open for years.)"}};
const Talk spring = {"lost_spring", {"* (It's a spring of the couch.)", "* (It has been waiting to jump on somebody.)"}};
const Talk battery = {"lost_battery", {"* (It's a battery.^1 It hums.)", {"daroz", 'K', "* Don't lick it.^1 Trust me."}}};
const Talk pencil = {"lost_pencil", {"* (It's a pencil^1, chewed at the top.)", {"daroz", 0, "* ...Wasn't me."}}};
const Talk cassette = {"lost_cassette", {"* (It's a cassette.^1 \"SONGS FOR THE CAR\".)", "* (There is no car.)"}};
const Talk die = {"lost_die", {"* (It's a die.^1 It shows a six.)", "* (Now that nobody plays.)"}};
const Talk remote = {"lost_remote", {"* (It's the remote control.)", "* (A whole family once looked for this.)"}};
const Talk glasses = {"lost_glasses", {"* (Cardboard glasses^1, one red eye and one blue.)", "* (Without them^1, you are flat.)"}};
const Talk spool = {"lost_spool", {"* (It's a spool.^1 Its thread leads away from here.)", "* (It seems to know where to.)"}};
const Talk alarm_clock = {"lost_clock", {"* (It's a clock.^1 It blinks 12:00.)", "* (Nobody ever told it the time.)"}};
const Talk sock = {"lost_sock", {"* (It's the other sock.)"}};
const Talk card = {"lost_card", {"* (It's a playing card^1, fast asleep.)"}};

const std::pair<Sprite, const Talk*> things[] = {
    {spr_couch_coin, &coin},         {spr_couch_button, &button}, {spr_couch_button_blue, &button}, {spr_couch_spring, &spring}, {spr_couch_battery, &battery},
    {spr_couch_pencil, &pencil},     {spr_couch_cassette, &cassette}, {spr_couch_die, &die},        {spr_couch_remote, &remote}, {spr_couch_glasses, &glasses},
    {spr_couch_spool, &spool},       {spr_couch_clock, &alarm_clock},  {spr_couch_sock, &sock},          {spr_couch_card, &card}};

}  // namespace

struct obj_lost_thing : Object<obj_lost_thing, obj_scenery> {
    void create() override {
        Parent::create();
        for (const auto& [picture, talk] : things) {
            if (picture != sprite) continue;
            const Ref<obj_readable_room1> text = make<obj_readable_room1>(x, y);
            text->says = talk->name();
            text->xscale = width() / draw::sprite_width(shape_area);
            text->yscale = height() / draw::sprite_height(shape_area);
        }
    }
};
