// The Battle's Master, who answers questions about battles in rhymes and demonstrates how to graze.
#include <cmath>

#include "battle/bullets/box.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "flags/castle.hpp"
#include "flags/texts.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/scenery/depth.hpp"
#include "pictures/castle_people.hpp"
#include "pictures/menu.hpp"
#include "pictures/props.hpp"
#include "rooms/castle.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"

// --- His demonstration: small steps are enough to avoid aimed shots -----------------------------------------------------------------

struct obj_tutorial_bullet : Object<obj_tutorial_bullet> {
    bool fade = false;
    FIELDS(fade)
    obj_tutorial_bullet() { sprite = spr_aimed_shot, frame_speed = 0; }
    // A fading shot is gone after about ten frames; one that isn't fading lives until it has left
    // the view at the bottom.
    void step() override {
        if (fade) alpha -= 0.1;
        if (alpha <= 0 || y > cameray() + cameraheight()) destroy();
    }
    void draw() override {
        scr_draw_in_box_begin();
        draw_self();
        scr_draw_in_box_end();
    }
};

// Walks to and fro at the lower edge of the box.
struct obj_tutorial_puzboy : Object<obj_tutorial_puzboy> {
    enum { appears, right, left };
    int con = appears;
    bool fade = false;
    FIELDS(con, fade)

    obj_tutorial_puzboy() { sprite = spr_tutorial_puzboy, alpha = 0, frame_speed = 0.2; }
    // From full alpha the fade takes 44 frames, as 0.9 to the 44th is the first power below 0.01.
    // The size shrinks faster, so he has dwindled to nothing well before he is destroyed.
    void step() override {
        constexpr double leftmost = 261, rightmost = 380;
        if (fade) {
            alpha *= 0.9;
            xscale *= 0.8, yscale *= 0.8;
            if (alpha < 0.01) destroy();
        }
        // alpha grows only while con is appears, since the second half of the condition isn't
        // evaluated otherwise. Ten steps of 0.1 add up to slightly less than 1 in floating point,
        // so alpha is set to exactly 1 before he starts to walk.
        if (con == appears && at_least(alpha += 0.1, 1)) alpha = 1, con = right;
        if (con == right) {
            if (x < rightmost) x++;
            else con = left;
        }
        // This test comes after the one for right, so at 380 he turns and takes his first step
        // back in the same frame. At 261 he only turns, and walks on in the next frame.
        if (con == left) {
            if (x > leftmost) x--;
            else con = right;
        }
    }
};

// Runs the demonstration for as long as a dialogue is open. The first step makes the box and the
// boy, later ones fire volleys, and when the text ends it tells each part to fade or close and
// destroys itself; the boy and the shots then finish fading on their own.
struct obj_tutorial_graze : Object<obj_tutorial_graze> {
    int timer = 0;  // frames since the last volley
    Ref<obj_growtangle> box;
    Ref<obj_tutorial_puzboy> boy;
    FIELDS(timer)

    void step() override {
        const double middle = camerax() + 320, top = cameray();
        if (!boy) {
            box = make<obj_growtangle>(middle, top + 160);
            boy = make<obj_tutorial_puzboy>(middle, top + 212);
            boy->depth = box->depth - 5;
        }
        // The timer counts in every frame, also while he is outside the range, so a volley is
        // ready when he enters it. Walking right at one pixel per frame, he draws eight volleys on
        // the way through, at x 301, 306 and so on up to 336.
        if (++timer > 4 && boy->x > 300 && boy->x < 340) {
            timer = 0;
            // One shot goes straight at him and two pass 33 degrees to either side.
            for (const double aside : {0, -33, 33}) shoot(middle, top + 80, aside);
        }
        if (d_ex()) return;
        boy->fade = true;
        for (obj_tutorial_bullet& it : each<obj_tutorial_bullet>()) it.fade = true;
        box->growcon = obj_growtangle::closing;
        destroy();
    }

private:
    void shoot(double from_x, double from_y, double aside) {
        const Ref<obj_tutorial_bullet> it = make<obj_tutorial_bullet>(from_x, from_y);
        // The aim is taken once, from where he is now, and isn't corrected in flight. A shot
        // straight down covers the 132 pixels to him in about 26 frames, and by then he has walked
        // 26 pixels on, which is what the demonstration is meant to show.
        it->direction = it->angle = direction_to(from_x, from_y, boy->x, boy->y) + aside;
        it->speed = 5;
        it->depth = box->depth - 5;
    }
};

namespace {

// --- What he says ---------------------------------------------------------------------------------------------------------------------

constexpr int grazing = 0, hitbox = 1, hole = 2;

// The order of the choices has to match grazing, hitbox and hole, which are their indices;
// "Nothing" is 3 and ends up at the last return of the handler.
const Talk who_i_am = {"master_who_i_am", {{"no_name", "* I'm the BATTLE'S MASTER! Ask^1, and fight the faster!"}}, {"#Grazing", "#Hitbox", "Hole", "Nothing"}};
const Talk on_grazing = {"master_on_grazing",
                         {{"no_name", "* A shot that's aimed at where you stand..."},
                          {"no_name", "* Won't find you there if you move your hand!"},
                          {"no_name", "* So take it slow^1, a step^1, a pause..."},
                          {"no_name", "* You'll gain TP^1, and feel no claws!"}}};
const Talk on_the_hitbox = {"master_on_the_hitbox",
                            {{"no_name", "* The bigger they are^1, the less they're there!"},
                             {"no_name", "* Only their middle gives you a scare!"},
                             {"no_name", "* What looks like a wall may be a pea..."},
                             {"no_name", "* So learn how small big things can be!"}}};
const Talk goal_missed = {"master_goal_missed",
                          {{"no_name", "* We missed our goal. By all of it."}, {"no_name", "* I can't discuss the hole. It's a sore spot^1, and a deep one."}}};
const Talk goal_reached = {"master_goal_reached",
                           {{"no_name", "* We've reached our monthly goal!"},
                            {"no_name", "* So now I'll talk about THE HOLE!"},
                            {"no_name", "* It's dark^1, it's round^1, it's in the ground..."},
                            {"no_name", "* Our followers stood all around..."},
                            {"no_name", "* They fed it love! They fed it praise!"},
                            {"no_name", "* And ONE whole dollar^1, in all those days!"},
                            {"no_name", "* ..."},
                            {"no_name", "* That was you. Thanks for donating."}}};
const Talk fine = {"master_fine", {{"no_name", "* Okay."}}};
// addressed() passes the same number, 1105, to scr_text(), so the two must be changed together.
// The demonstration is made when the choice falls, while his text is open, and so plays alongside
// the four lines about grazing.
const Dialogue questions{1105, who_i_am, [](int choice) -> Reply {
                             if (choice == grazing) {
                                 make<obj_tutorial_graze>(camerax(), cameray());
                                 return on_grazing;
                             }
                             if (choice == hitbox) return on_the_hitbox;
                             // A donation flag of 0 means the goal was missed; every other value
                             // counts as reached.
                             if (choice == hole) return global::flag[flag_donation] == 0 ? goal_missed : goal_reached;
                             return fine;
                         }};

}  // namespace

struct obj_npc_puzzlemaster2 : Object<obj_npc_puzzlemaster2, obj_interactablesolid> {
    int talked = 0;
    int siner = 0;  // frames since his talk began; 0 between talks
    FIELDS(talked)

    obj_npc_puzzlemaster2() { sprite = spr_puzzlemaster_body, frame_speed = 0, mask = Sprite(); }
    void create() override {
        scr_darksize(this);
        scr_depth(this);
    }
    void addressed() override {
        begin_talk();
        global::flag[flag_mood] = 0;
        scr_text(1105);
        const Ref<obj_dialoguer> box = d_make();
        box->side = world::room() == room_dw_castle_dojo ? box_at::bottom : box_at::top;
        mydialoguer = box;
        // draw() reads this to know that he is talking: he bobs while it is on.
        myinteract = interaction::on;
        talked++;
    }

    // Between talks siner is 0, which makes every sine 0, so he stands still and each talk starts
    // from the same pose. At the top of a bob the body is 3 pixels higher and stretched from 2 to
    // 2.1, while the face sinks by 2; the face also drifts sideways at half that pace.
    void draw() override {
        siner = myinteract == interaction::on ? siner + 1 : 0;
        const double bob = std::sin(siner / 4.0);
        draw::sprite(spr_puzzlemaster_body, 0, x, y - 3 * bob, {2, 2 + 0.1 * bob});
        draw::sprite(spr_puzzlemaster_face0, 0, x + 24 + 4 * std::sin(siner / 8.0), y + 16 + 2 * bob, {2, 2, 0, colour::red});
    }
};
