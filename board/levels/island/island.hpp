// What the screens of the island know of each other.
#pragma once

#include "board/screen_event.hpp"
#include "core/language.hpp"

// The host leaves his seat now and then. While he is away nobody comments, warns or forbids.
bool darudhere();

// Whose piece the player steers from now on: "rova" or "daroz".
void hand_controller_to(std::string_view name);
Ref<obj_board_marker> point_at_steered();  // until it takes a step, whatever the others do and say meanwhile
// Duzazi has Rova's, the camera with it, and the player Daroz's.
void let_duzazi_play_rova();
bool controllers_are_swapped();  // until the party has seen the bombs, unless the player has asked for Rova's again
// On the couch Daroz gets up, plugs the controllers in otherwise, and sits down again.
Sequence rewire(Ref<> daroz_on_couch, Sprite wires, int frames_to_console = 8, int frames_to_bend = 5);

bool squabble_is_over();          // everybody knows who has which controller
void first_bridge_falls_apart();  // when the host has gone: the way back is another one
bool shrine_shines();             // there are photos enough, and nobody has fetched the raft for them yet
void shopping_is_over();          // the party stands where the host has left it

bool ice_is_known();        // they have been up north while nobody looked
bool ice_was_cut();         // and the host has pulled them back from there
void ice_is_left_behind();  // nothing more is said to it
// Who waits to be fetched to Lover's Peak, from wherever one stands.
inline constexpr Text somebody_sniffles{"Somebody's sniffling, far in the SOUTHWEST...", "guide_sniffs"};

void end_fern_talk();
void put_sign_into_river(double x, double y);

// The first screen.
struct obj_b2intro : Object<obj_b2intro, obj_board_event> {
    bool makeboat = false;  // somebody has earned the raft: it comes as soon as the party is here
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
