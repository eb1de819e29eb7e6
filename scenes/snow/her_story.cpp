// Under the lamp, Daroz tells her story, with pictures of its places.
#include "core/layers.hpp"
#include "pictures/snow.hpp"
#include "scenes/cover.hpp"
#include "scenes/snow/two_lamps.hpp"

namespace {

constexpr double before_the_black = layer::behind_the_scene - 10;

const Talk scary_girl = {"lamps_scary_girl",
                         {{"daroz", "* I never could make friends."},
                          {"daroz", "* I was the scary girl^1. The bad kid^1. Every school has one."},
                          {"daroz", "* If somebody sat down next to me^1, it was a dare."},
                          {"daroz", "* I could hear them counting."},
                          {"daroz", "* And if it wasn't a dare..."},
                          {"daroz", "* If somebody just LIKED me..."}}};
const Talk came_home = {"lamps_came_home", {{"daroz", "* ...I came home^1, and there were boxes in the hall."}}};
const Talk moving = {"lamps_moving", {{"daroz", "* We were moving."}}};
const Talk back_row = {"lamps_back_row",
                       {{"daroz", "* So when we came here^1, I took the last row."},
                        {"daroz", "* Didn't learn anybody's name."},
                        {"daroz", "* I was like you^1, Darud^1.&A toy with a leg off."}}};
const Talk bench = {"lamps_bench", {{"daroz", "* ..."}, {"daroz", "* There's a bench at the graveyard.^1 Good for crying^1. Nobody comes."}}};
const Talk mom_came = {"lamps_mom_came", {{"daroz", "* Rova's mom came."}, {"daroz", "* She sat down^1, and asked what's wrong."}}};
const Talk all_right = {"lamps_all_right", {{"daroz", "* \"It'll be all right^1, honey\"^1, she said."}}};
const Talk chocolate = {"lamps_chocolate",
                        {{"daroz", "* Then she took me to the diner^1, and bought me a hot chocolate."},
                         {"daroz", "* We talked about pie."},
                         {"daroz", "* \"You'll make friends\"^1, she said.^1 Like it was the weather."},
                         {"daroz", "* So I waited for it."}}};

// Fades a marker in 60 frames, and waits for 30 more.
void c_fade(Ref<obj_marker> it, double from, double to) {
    c_var_lerp_instance(it, &Instance::alpha, from, to, 60);
    c_wait(90);
}
// On the black cover, and before the bar below the snow.
void c_show(Sprite picture, const std::function<void()>& words) {
    // Made at once, while the steps are still being lined up, so all pictures exist before the
    // first is shown. Alpha 0 keeps each one unseen until its own fade.
    const Ref<obj_marker> told = scr_dark_marker_depth(TwoLamps::view_x, 0, layer::before_the_room - 10, picture);
    told->alpha = 0;
    c_fade(told, 0, 1);
    c_msgside("top");
    // Lines up the talk here, between the two fades; this is why the words come as a function.
    words();
    c_wait(30);
    c_fade(told, 1, 0);
    // Has to be a step of its own: a direct call would destroy the picture before it was ever
    // shown.
    c_script([told] { told->destroy(); });
}

}  // namespace

void TwoLamps::c_daroz_tells(const Cast& cast) const {
    // The talk runs on while the steps continue. The music changes when the box picked by
    // message(2) comes up, and c_wait_talk() then waits for the rest.
    c_say_on(scary_girl);
    c_wait_box(scary_girl.message(2));
    c_mus_free_all();
    c_mus_initloop("zideza_normal.ogg");
    c_wait_talk();
    c_sel(cast.daroz);
    // Without this, the automatic depth could replace the one set next, which keeps Daroz in sight
    // while the black fades in around her.
    c_autodepth(false);
    c_depth(before_the_black);
    c_fade(black, 0, 1);
    c_say(came_home);
    // Fades the selected actor, so Daroz leaves the black last. Her alpha stays 0 after this, so
    // showing her again takes more than c_visible().
    c_var_lerp(&Instance::alpha, 1, 0, 60);
    c_wait(90);
    c_visible(false);
    c_say(moving);
    c_wait(60);

    // From here on, pictures alternate with words on plain black. Each picture takes 90 frames to
    // come and 90 to go, besides its talk and a rest of 30.
    c_show(spr_told_classroom, [] { c_say(back_row); });
    c_say(bench);  // before the picture, in which Rovire sits there
    c_wait(30);
    c_show(spr_told_graveyard, [] { c_say(mom_came); });
    c_say(all_right);
    c_wait(30);
    // Nothing here takes the black away: the scene goes on from a full cover.
    c_show(spr_told_diner, [] { c_say(chocolate); });
}
