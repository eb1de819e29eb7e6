// Rozozi brings his two lovers to the buffet: a laugh in the dark, a light from above, and the two fall down beside it.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/cooking_show.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/chef.hpp"
#include "pictures/heroes.hpp"
#include "scenes/cooking_show/entrance.hpp"
#include "scenes/cooking_show/kitchen.hpp"
#include "scenes/cooking_show/party.hpp"
#include "scenes/cover.hpp"

namespace {

constexpr double near_enough = 630;
constexpr const char* rozozi_song = "rozozivuzod.ogg";

const Talk laugh = {"cook_laughs", {"* Geh-ha-ha-ha..."}};
// The scene waits for certain boxes of this talk and of the next by their number, counted from
// one. Adding or moving a line here shifts those cues in rozozi_introduces_lovers() and
// rozozi_explains().
const Talk him = {"cook_arrives",
                  {{"duzazi", 9, "* R-Rozozi Vuzod!?^1 The candle!?"},
                   {"rozozi", 1, "* And his TWO lovers!^1 Sun Guy!^1 And Moon Girl!"},
                   {"duzazi", 7, "* Th-that's... good for you^1! I think."},
                   {"duzazi", 4, "* Rova^1, get ready^1! He'll want another fight!"},
                   {"rozozi", 6, "* Quell thy mouth^1, my little lampshade moth!"}}};
const Talk snacks = {"cook_snacks",
                     {{"rozozi", 4, "* We are but here for the SNACKS!"},
                      {"rozozi", 9, "* With thee I have no quarrel.^1 I looked.^1 In every pocket."},
                      {"duzazi", 'J', "* But if you captured us... wouldn't the host admire you?"},
                      {"duzazi", 'D', "* N-not that you should!"}}};
const Talk duke = {"cook_duke",
                   {{"rozozi", 2, "* ADMIRE me!^1 Gehahah!^1 I am BEYOND such desires!"},
                    {"rozozi", 1, "* For I have them already!"},
                    {"rozozi", 6, "* My two lovers are&the host's&second-in-command."},
                    {"rozozi", 6, "* I am theirs.^1 They are his.^1 Now carry the one..."},
                    {"rozozi", 8, "* ...and I am the DUKE OF PUZZLES of this world!"}}};
const Talk is_it = {"cook_is_it", {{"rozozi", 3, "* (Sunbeam?^1 Moonpie?^1 That is how it works^1, yes?)"}}};
const Talk no_idea = {"cook_no_idea", {{"no_name", "* ...We thought YOU knew."}}};
const Talk it_works = {"cook_it_works", {{"rozozi", 'C', "* ..."}, {"rozozi", 8, "* It WORKETH!^1 Now begone^1, the chips grow soft!"}}};

}  // namespace

// The cook flag keeps the scene from playing twice: due() asks for not_met, and over() moves it on
// to at_the_counter. The helpers called by play() depend on their order, as each takes over the
// poses, the darkness and the camera where the last one left them.
struct obj_rozozi_arrives : Object<obj_rozozi_arrives, obj_story_scene> {
protected:
    // Both play() and over() reach the three guests through this reference, so it has to be set
    // before either runs.
    void prepare() override { room = the<obj_room_teevie_chef>(); }
    bool due() const override { return global::flag[flag_cook] == cook_is::not_met; }
    // Being far enough to the right isn't enough. The player must also be free, or the scene would
    // start in the middle of another interaction.
    bool ready() override { return the<obj_mainchara>()->x >= near_enough && global::interact == 0; }

    void play() override {
        global::facing = facing::down;
        // Starts fully clear. rozozi_laughs() darkens it to 0.75 and rozozi_appears() fades it
        // from there, so the two numbers must agree or the darkness would jump.
        dark = cover(colour::black, layer::behind_all_boxes, 0);
        rozozi_laughs();
        party_steps_closer();
        rozozi_appears();
        c_wait(60);
        c_mus_initloop(rozozi_song);
        c_msgside("top");  // everybody stands at the bottom
        rozozi_introduces_lovers();
        rozozi_explains();
        c_mus_volume(0, 15);
        c_panobj(cast.rova_actor, 15);
        // One frame longer than the pan back to Rova, so the camera has arrived before panning is
        // switched off.
        c_wait(16);
        c_pannable(false);
        c_party(&obj_dw_teevie_party_people::dance);
        c_party_back();
    }

    void over() override {
        global::facing = facing::down;
        global::flag[flag_cook] = cook_is::at_the_counter;
        // Releases the guests from the poses of the scene.
        for (const Ref<obj_snack_guest>& it : {room->rozozi, room->dezoda, room->rerozi}) it->posed = false;
        // The scene has faded out the music and played a song of its own, so the hall's has to be
        // started again.
        play_hall_song();
    }

private:
    Ref<obj_room_teevie_chef> room;
    Ref<obj_marker> dark;

    void rozozi_laughs() {
        c_var_lerp_instance(dark, &Instance::alpha, 0, 0.75, 30);
        c_mus_volume(0, 30);
        // The darkness takes 30 frames, which leaves 15 in full gloom before the others stop.
        c_wait(45);
        c_party(&obj_dw_teevie_party_people::stop);
        c_speak_from_the_dark(laugh, 40, 40);
    }

    void party_steps_closer() {
        c_pannable(true);
        c_pan(560, cameray(), 30);
        c_sel(cast.rova);
        c_walkdirect_speed(714, 297, 6);
        c_sel(cast.daroz);
        c_walkdirect_speed(645, 280, 6);
        c_sel(cast.duzazi);
        // Only this last walk is waited for. Rova and Daroz set off just before it, so all three
        // walk at the same time.
        c_walkdirect_speed_wait(582, 284, 6);
        c_all_look("r");
        c_wait(30);
        c_sel(cast.daroz);
        // Without this the walking pictures could replace the shocked one. It stays off until
        // rozozi_introduces_lovers() turns it on again for both.
        c_autowalk(false);
        c_sprite(spr_daroz_shock_r);
        c_sel(cast.duzazi);
        c_autowalk(false);
        c_sprite(spr_duzazi_shocked_right);
        c_party(&obj_dw_teevie_party_people::be_shocked);
    }

    void rozozi_appears() {
        c_var_lerp_instance(dark, &Instance::alpha, 0.75, 0, 10);
        c_wait(10);
        c_appear_in_a_light(room->rozozi);
    }

    // The talk is opened with c_say_on so that the scene can go on beside it: the two heroes calm
    // down at the third box, and Duzazi looks down at the fifth, when she is told to be quiet.
    void rozozi_introduces_lovers() {
        c_say_on(him);
        c_wait_box(him.message(3));
        for (const int who : {cast.daroz, cast.duzazi}) {
            c_sel(who);
            c_autowalk(true);
            c_facing("r");
        }
        c_wait_box(him.message(5));
        c_sel(cast.duzazi);
        c_facing("d");
        // She looks up again only when the last box is closed.
        c_wait_talk();
        c_facing("r");
    }

    // Changes the picture at once and moves him to y over the given frames. Any picture but the
    // plain chef counts as a pose. He is shown the last picture of the sprite: with four pictures,
    // that is number 3.
    void pose_rozozi(Sprite pose, double y, int frames) {
        // The guest and the pose are captured by value, so the script doesn't lean on this
        // method's locals when it runs.
        c_script([he = room->rozozi, pose] { he->posed = pose != spr_rozozi_chef, he->sprite = pose, he->frame = draw::sprite_frames(pose) - 1; });
        c_var_lerp_to_instance(room->rozozi, &Instance::y, y, frames);
    }

    void rozozi_explains() {
        pose_rozozi(spr_rozozi_chef_cards, room->rozozi_y - 20, 10);
        c_wait(30);
        c_say_on(snacks);
        c_wait_box(snacks.message(2));
        // The song breaks off at the second box, where he says he has no quarrel with them.
        c_mus_free_all();
        c_wait_box(snacks.message(4));
        c_sel(cast.duzazi);
        c_autowalk(false);
        c_sprite(spr_duzazi_shocked_standing_right);
        c_wait_talk();
        c_autowalk(true);
        c_facing("r");
        // He is already 20 pixels up, so only the picture changes here. He comes down after the
        // next talk.
        pose_rozozi(spr_rozozi_chef, room->rozozi_y - 20, 1);
        c_wait(5);
        c_say(duke);
        c_wait(60);
        pose_rozozi(spr_rozozi_chef, room->rozozi_y, 10);
        c_wait(20);
        c_say(is_it);
        c_wait(30);
        // The lovers answer his whispered question with the picture after their sitting one, and
        // go back to sitting before he declares that it works.
        pair_shows(obj_snack_guest::sits + 1);
        c_say(no_idea);
        c_wait(30);
        pair_shows(obj_snack_guest::sits);
        c_say(it_works);
    }
    void pair_shows(int picture) {
        for (const Ref<obj_snack_guest>& it : {room->dezoda, room->rerozi}) c_var_instance(it, &Instance::frame, picture);
    }
};
