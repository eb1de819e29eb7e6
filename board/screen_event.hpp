// Base class of screens with a story of their own. The event is an invisible object that the map places on the screen.
//
//     struct obj_b1mailroom : Object<obj_b1mailroom, obj_board_event> {
//         void entered() override {
//             if (visit == 1) story = a_letter();
//         }
//         Sequence a_letter() {
//             co_await walk("daroz", 5, 3, facing::up);      // before the player is taken: from then on no piece walks
//             take_player();
//             co_await say(letter);                          // in the board's own text box
//             free_player();
//             co_await chat(Remark{.who = "daroz", .text = {"Junk mail!", "b1mail_junk"}}, Remark{.who = "duzazi", .text = {"It's for you.", "b1mail_ok"}});
//         }
//     };
//
// The story runs while its screen is shown, and ends when the party leaves it. Remarks on the couch that are left by then are made when the party
// comes back, unless another story begins. A talk that an event steps by itself isn't remembered.
#pragma once

#include "board/moves.hpp"
#include "board/piece.hpp"
#include "core/until.hpp"
#include "text/talk.hpp"

struct obj_mainchara;
struct obj_caterpillarchara;
struct obj_actor_darud;

struct obj_board_event : Object<obj_board_event, obj_board_parent> {
    Con con = 0;
    int timer = 0;  // frames that its screen has been shown in this visit
    int visit = 0;  // number of the party's visits
    Sequence story;
    FIELDS(con, timer, visit)

    Ref<obj_mainchara_board> rova, daroz, duzazi;  // on the board
    Ref<obj_mainchara> rova_real;                  // on the couch
    Ref<obj_caterpillarchara> daroz_real, duzazi_real;
    Ref<obj_actor_darud> darud;

    obj_board_event();
    void step() final;
    void draw() override;
    void screen_left() override;

    // --- Events ----------------------------------------------------------------------------------------------------------
    virtual void comes_into_view() {}  // its screen begins to slide in: things for this visit have to be placed now
    virtual void entered() {}          // the board has come to rest on it, and the player is free
    virtual void shown() {}            // in each frame while the board rests on it
    virtual void left() {}             // the party goes on to another screen

    // --- Actions for stories -----------------------------------------------------------------------------------------------
    struct Place {
        std::string who;
        double x, y;
    };
    void take_player();
    void free_player();
    Sequence say(const Talk&);
    Sequence walk(std::string name, double x, double y, int facing = facing::keep);     // a piece that hasn't arrived after 150 free frames is put there
    Sequence gather(std::vector<Place>);                                                // all at once; on arrival they face up
    Sequence replay(std::string name, std::string presses, double column, double row);  // logs a piece that ends in another cell

    struct Remark {
        int frame = 0;           // frames since the talk's start; in chat(): a pause before the remark
        std::string_view who{};  // "rova", "daroz", "duzazi" or "darud"
        Text text{};
        int lifetime = 90;
        Sprite pose = {};  // on the couch, for as long as the remark is read
        Sound sound = {};
    };
    Sequence couch(std::vector<Remark>);
    // Makes the remarks one after the other, each when the one before has been read.
    template <class... Remarks>
    Sequence chat(const Remarks&... remarks) {
        return in_turn({remarks...});
    }
    bool break_off_talk();  // drops the rest of the story's remarks; false: there were none

private:
    Sequence in_turn(std::vector<Remark>);
    bool is_seen = false, is_here = false, is_telling = false;
    std::vector<Remark> unsaid;  // remarks of a talk on the couch
    Sequence rest_of_talk;
};
