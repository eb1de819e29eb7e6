// State and actions that the island's screens share.
#pragma once

#include "board/screen_event.hpp"
#include "core/language.hpp"

// False while the host is away from his seat. Then he can't comment, warn or forbid.
bool darudhere();

// Lets the player steer this piece from now on: "rova" or "daroz".
void hand_controller_to(std::string_view name);
Ref<obj_board_marker> point_at_steered();  // shows a sign over the steered piece until it takes a step
// Gives Duzazi the controller of Rova, with the camera, and the player that of Daroz.
void let_duzazi_play_rova();
bool controllers_are_swapped();  // true until the party has seen the bombs, unless the player has asked for Rova's again
// Daroz gets up from the couch, plugs the controllers in differently, and sits down again. `plugged_in` is called as soon as they work.
Sequence rewire(Ref<> daroz_on_couch, Sprite wires, int frames_to_console = 8, int frames_to_bend = 5, std::function<void()> plugged_in = {});

bool squabble_is_over();          // all know who has which controller
void first_bridge_falls_apart();  // when the host has left: the party has to go back another way
bool shrine_shines();             // there are enough photos, and the party hasn't got the raft for them yet
void shopping_is_over();          // call it when the party comes back from the second shop for clothes

bool ice_is_known();        // the party has been up north while the host was away
bool ice_was_cut();         // the host has cut the broadcast there
void ice_is_left_behind();  // ends the remarks on it
// Hints at the lover who waits to be carried to Lover's Peak. It is true on every screen.
inline constexpr Text somebody_sniffles{"Somebody's sniffling, far in the SOUTHWEST...", "guide_sniffs"};

void end_fern_talk();
void put_sign_into_river(double x, double y);

// The first screen.
struct obj_b2intro : Object<obj_b2intro, obj_board_event> {
    bool makeboat = false;  // the party has earned the raft: it comes as soon as the party is here
    FIELDS(makeboat)

    void create() override;
    void entered() override;
    void shown() override;

private:
    Sequence arrive();
    Sequence remember_cactus();
    Sequence bring_raft();
    bool was_hinted = false, said_hello = false, daroz_wanders = false;
    int wander_timer = 0;
};
