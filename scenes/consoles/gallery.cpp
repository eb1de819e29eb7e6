// A television as long as the wall, with four consoles below it, each with a Dizura. The player can take three controllers. From then on, every
// console behind the halls lets the player control that many Dizuras. A taken Dizura leaves a free place on the screen. There the player's own Dizura
// starts, and can dig in the desert, on the island and in the city.
#include "board/effects.hpp"
#include "board/props/dig_spot.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "flags/consoles.hpp"
#include "flags/party.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "party/keyitems.hpp"
#include "pictures/board.hpp"
#include "pictures/cast.hpp"
#include "pictures/consoles.hpp"
#include "pictures/effects.hpp"
#include "rooms/backstage.hpp"
#include "scenes/consoles/console_room.hpp"
#include "sounds/items.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

namespace {

struct Stand {
    double x, dizura_y, view;
};
constexpr Stand stands[] = {{266, 192, 0}, {586, 192, 305}, {906, 176, 625}, {1226, 160, 946}};
constexpr double stands_y = 268, player_y = 270;
constexpr int dizuras_own = 0;

const Talk take_it = {"gallery_take_it", {"* (It's a controller that lets you play as Dizura. Take it?)"}, {"#Take", "#No"}};
const Talk another = {"gallery_another", {"* (Dizura controller.)"}, {"#Take", "#No"}};
const Talk first_one = {"gallery_first_one", {"* (You can now play as Dizura.)"}};
const Talk so_many = {"gallery_so_many", {"* (You can now play as ~1 Dizuras.)"}};
const Talk free_place = {"gallery_free_place", {{"dizura", 3, "* A free place on the screen! Play there^1, dear friend^1, and DIG!"}}};

}  // namespace

struct obj_b3bs_dizuraget_console;

struct obj_b3bs_dizuraget : Object<obj_b3bs_dizuraget, obj_console_room> {
    bool knows_controllers = false, has_played = false;  // during this visit

    void create() override;
    void step() override { has_played |= the<obj_b3bs_console>()->con != obj_b3bs_console::idle; }
    bool is_dark() const { return consoles_are_dead(); }
};

struct obj_b3bs_dizuraget_console : Object<obj_b3bs_dizuraget_console, obj_interactablesolid> {
    int number = 0;  // from the left
    bool hascontroller = true;
    FIELDS(number, hascontroller)

    obj_b3bs_dizuraget_console() {
        sprite = spr_consoles_stand;
        frame_speed = 0;
    }
    void create() override {
        scr_darksize(this);
        Parent::create();
        if (hascontroller) put_dizura();
    }

    void addressed() override {
        if (number == dizuras_own) return scr_interact(the<obj_npc_room>());  // Dizura answers for it
        if (buffer > 0 || !act.over()) return;
        if (!hascontroller || room->is_dark()) return play();
        hold_player(*this);
        act = offer();
    }
    void step() override {
        buffer--;
        act.step();
        frame = hascontroller && !room->is_dark();
    }

    // Free consoles glitter until one of them has been played.
    void draw() override {
        draw_self();
        if (hascontroller || room->has_played || room->is_dark()) return;
        const double seen = 1.5 + 1.25 * std::sin(++glitters / 30.0);
        draw::sprite(spr_5x5shine, glitters / 16.0 + x, x + 14, y + 22, {2, 2, 0, colour::white, clamp01(seen)});
    }

private:
    Ref<obj_b3bs_dizuraget> room = the<obj_b3bs_dizuraget>();
    Ref<obj_board_marker> mydizura;
    Ref<> in_dizuras_way;
    Sequence act;
    int buffer = 0, glitters = 0;

    void put_dizura() {
        mydizura = scr_board_marker(board::round_to_cell(x + 12), stands[number].dizura_y, spr_board_dizura_spin, 0.25);
        mydizura->frame = x / 32;
        scr_depth_board(mydizura);
        in_dizuras_way = make<obj_board_solid>(mydizura->x, mydizura->y);
    }

    Sequence offer() {
        co_await say(std::exchange(room->knows_controllers, true) ? another : take_it);
        if (global::choice == 0) {
            hascontroller = false;
            board_puff(mydizura->x, mydizura->y);
            mydizura->destroy();
            in_dizuras_way->destroy();
            global::flag[flag_controllers_given] += 1;
            const int taken = static_cast<int>(global::flag[flag_controllers_given]);
            if (taken == 1) scr_keyitemget(key::dizura_con);
            snd_play(snd_item);
            co_await say(taken == 1 ? first_one : so_many, {std::to_string(taken)});
            if (taken == 1) co_await say(free_place);
        }
        free_player(*this);
        buffer = 3;
    }

    // Moves the room's only game to this console and starts it.
    void play() {
        const Ref<obj_b3bs_console> console = the<obj_b3bs_console>();
        console->controlxpos = x + 20, console->controlypos = player_y;
        console->camx = stands[number].view;
        console->view_follows_piece = true;
        console->playx = board::round_to_cell(x + 12), console->playy = stands[number].dizura_y;
        console->addressed();
        buffer = 3;
    }
};

// On entering, it is always the last consoles that have no controller, whichever ones were taken.
void obj_b3bs_dizuraget::create() {
    const int count = static_cast<int>(std::size(stands)), taken = static_cast<int>(global::flag[flag_controllers_given]);
    for (int i = 0; i < count; i++)
        make<obj_b3bs_dizuraget_console>(stands[i].x, stands_y, [&](obj_b3bs_dizuraget_console& it) {
            it.number = i;
            it.hascontroller = i < count - taken || i == dizuras_own;
        });
    const Ref<obj_npc_room> he = make<obj_npc_room>(224, 258);  // with a hand on his own controller
    he->extflag = "dizura";
    he->sprite = spr_dizura_rt;
}

// A mark to dig at. It pays a hundred POINTs the first time, and ten on later visits.
struct obj_hole_beside_picture : Object<obj_hole_beside_picture, obj_board_treasuremarker> {
    void create() override { amount = global::flag[flag_gallery_hundred] == 0 ? 100 : 10; }
    void dug() override {
        global::flag[flag_gallery_hundred] = 1;
        Parent::dug();
    }
};

// --- Dizura in front of his gallery ----------------------------------------------------------------------------------------------------------

namespace {

const Talk four_of_him = {"gallery_dizura",
                          {{"dizura", 3, "* Welcome^1, dear friend^1, to the Dizura Gallery!"},
                           {"dizura", 1, "* They needed ONE to spin on the screen. Dizura sent four!"},
                           {"dizura", 0, "* Take a controller! Take three! This one^1, Dizura is holding for himself."}}};
const Talk still_holding = {"gallery_dizura_again", {{"dizura", 1, "* If Dizura let go of it^1, who would be Dizura? Take the next one!"}}};
const Talk dark_gallery = {"gallery_dizura_dark", {{"dizura", 3, "* It's dark on purpose! Dizura pressed ALL the buttons!"}}};
const Says curator{room_dw_b3bs_dizuraget, "dizura", [](Addressable&, int talked) -> Reply {
                       if (the<obj_b3bs_dizuraget>()->is_dark()) return dark_gallery;
                       if (!talked) return four_of_him;
                       return global::flag[flag_controllers_given] == 0 ? still_holding : free_place;
                   }};

}  // namespace
