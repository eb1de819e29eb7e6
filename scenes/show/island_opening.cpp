// The second show begins. The host has brought slides, and not all of them are meant for the public.
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/story_scene.hpp"
#include "scenes/cover.hpp"
#include "show/stage/audience.hpp"
#include "show/stage/before_the_light.hpp"
#include "show/stage/laugh_track.hpp"
#include "show/stage/screen.hpp"
#include "show/stage/screen_wipe.hpp"
#include "sounds/stage.hpp"

namespace {

// Passed to add_host() as they are, without adding the camera's position.
constexpr double host_x = 474, host_y = 290;

const Talk welcome_back = {"island_welcome_back",
                           {{"darud", "* Welcome BACK!^1 You kept my seat warm!^1 Who kept my SEAT warm!?\\M2"},
                            {"darud", "* Round TWO!^1 With a brand-new CARPET!\\M1"},
                            {"daroz", 'K', "* You turned it over."}}};
const Talk what_for = {"island_what_for",
                       {{"darud", "* And whoever wins tonight^1, wins...!\\M3"},
                        {"darud", "* A day at our very own luxury SPA!"},
                        {"duzazi", '5', "* Excuse me^1, that's a Rora Dizuzovi.^1 It isn't for bathing.^1 It's for..."},
                        {"duzazi", 'd', "* ...Where did you take this picture?"},
                        {"darud", "* NEXT slide!"}}};
// The last line breaks off on purpose: the next slide answers it with the wrong picture.
const Talk the_island = {"island_the_island",
                         {{"darud", "* Tonight^1, they'll be washed ashore on an ISLAND!\\M2"},
                          {"darud", "* Palm trees!^1 Crabs!^1 One crab IN a palm tree!"},
                          {"daroz", '2', "* Finally.^1 Can I throw the crabs?"},
                          {"darud", "* And it all comes to you from..."}}};
const Talk wrong_slide = {"island_wrong_slide",
                          {{"darud", "* ..."}, {"duzazi", '3', "* Is that a television^1, on the floor?"}, {"darud", "* That's the wrong slide."}}};
const Talk old_picture = {
    "island_old_picture",
    {{"daroz", '0', "* Who broke it?"}, {"darud", "* Nobody.^1 It was on^1, and then it fell."}, {"duzazi", 'M', "* ...You kept the picture."}}};
const Talk islands_again = {
    "island_again",
    {{"darud", "* ISLANDS!!^1 Who likes ISLANDS!?\\M2"}, {"daroz", '2', "* He's sweating static."}, {"darud", "* Thumbs up!^1 Couch down!^1 Off you GO!"}}};

}  // namespace

struct obj_bows;

// prepare() covers the stage, and play() fetches the screen and the audience, places the actors
// and queues three parts. Those parts share the handles, so they can be queued only after play()
// has set them.
struct obj_ch3_GSB01 : Object<obj_ch3_GSB01, obj_story_scene> {
    obj_ch3_GSB01() { begins = plot::key_card_lost, ends = plot::island_open; }

    void prepare() override {
        // Hides the stage until host_greets() fades it out after the title card.
        dark = cover(colour::black, layer::dark);
        make<obj_laugh_track>();
        make(type_of<obj_bows>(), 0, 0);
    }

    void play() override {
        screen = the<obj_dw_gameshow_screen>();
        audience = the<obj_ch3_audience>();
        // Set directly and not through the queue, so the logo is already there when the first
        // queued command runs.
        screen->screen_state = "tv_logo";
        host = add_host(cast, host_x, host_y);
        stand({100, 250}, {170, 230}, {240, 234}, "r");
        host_greets();
        host_shows_slides();
        go_to_board();
    }

private:
    int host = 0;
    Ref<obj_marker> dark;
    Ref<obj_dw_gameshow_screen> screen;
    Ref<obj_ch3_audience> audience;

    // Changes the picture together with its sound, then holds for 15 frames, so no one comments on
    // a slide before it has been seen.
    void slide(const std::string& picture) const {
        c_soundplay(snd_podium_done);
        c_var_instance(screen, &obj_dw_gameshow_screen::screen_state, picture);
        c_wait(15);
    }

    void host_greets() const {
        c_host(stance::standing);
        c_wait(20);
        // The lamp and the title card come while dark still covers the stage; the cover fades only
        // after the music has started.
        c_in_the_dark(early::lamp);
        c_title_card();
        c_mus_initloop("ch3_tvtime.ogg");
        // A fade of 0 frames sets the volume at once, so the song doesn't start at another level
        // and slide to this one.
        c_mus_volume(0.8, 0);
        c_var_lerp_instance(dark, &obj_marker::alpha, 1, 0, 8);
        // Switched on as the stage becomes visible, and off again in go_to_board().
        c_script([this] { audience->audience_active = true; });
        c_show_audience(audience, true);
        c_host(stance::cheering);
        c_wait(40);
        c_say(welcome_back);
    }

    void host_shows_slides() const {
        slide("dark_fountain");
        c_host(stance::pointing_up);
        c_say(what_for);
        slide("island_board");
        c_host(stance::cheering);
        c_say(the_island);

        // The wrong slide is met with silence: music and audience go quiet before the picture
        // changes. The music is only turned down, so after the last slide the volume alone brings
        // it back.
        c_mus_volume(0, 4);
        c_show_audience(audience, false);
        slide("tv_fallen");
        c_host(stance::standing);
        // With the 15 frames in slide(), the fallen television is on the wall for 65 frames before
        // anyone speaks.
        c_wait(50);
        c_say(wrong_slide);
        slide("tv_sepia");
        // Here the pause is 15 + 60 = 75 frames.
        c_wait(60);
        c_say(old_picture);
        c_wait(40);

        // Back to the picture that was up before the mishap, with music, audience and host
        // restored before he shouts.
        slide("island_board");
        c_mus_volume(0.8, 4);
        c_show_audience(audience, true);
        c_host(stance::laughing);
        c_say(islands_again);
    }

    void go_to_board() const {
        c_mus_volume(0, 10);
        // Follows the volume command without a wait, so the song fades during the wipe.
        c_script([this] {
            // The plot has to move on here, before the wipe starts, because the room changes
            // before the queue reaches its end.
            global::plot = ends;
            audience->audience_active = false;
            // Clears away any wipe left in the room, so that the new one is the only one.
            destroy_all<obj_ch3_screen_wipe>();
            const Ref<obj_ch3_screen_wipe> wipe = make<obj_ch3_screen_wipe>();
            // The target is set before start, so the wipe knows its room by the time it runs.
            wipe->target_room = room_board_2;
            wipe->start = true;
        });
        c_wait(60);  // the room changes before this wait ends
        c_terminatekillactors();
    }
};
