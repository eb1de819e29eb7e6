// A talk for players who look into every corner of the island. They find something behind a fern, and the host wishes that they hadn't.
#include "board/camera.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"

struct obj_b2ferntalk : Object<obj_b2ferntalk, obj_board_event> {
    void end_step() override { talk.step(); }  // so that the talk goes on when the party leaves the screen
    // Drops the talk at whatever point it has reached. Lines that haven't been said by then don't
    // come any more.
    void end_talk() { talk = {}; }

private:
    // The talk starts with the object, not on entering its screen, and waits for its first trigger
    // by itself.
    Sequence talk = talk_about_fern();

    static Sequence come_to(std::string_view place) {
        while (!is_trigger_shown(place)) co_await frames(1);
    }
    static Sequence next_screen() {
        while (board_idle()) co_await frames(1);
        while (!board_idle()) co_await frames(1);
        co_await frames(1);
    }

    Sequence talk_about_fern() {
        co_await come_to("explore1");
        if (darudhere()) remark("darud", {"When I said EXPLORE, I didn't mean THIS MUCH! C'mon!", "b2fern_explore"}, 120);
        co_await come_to("explore2");
        if (darudhere()) remark("darud", {"You're really getting a kick out of this, huh?!", "b2fern_kick"}, 120);
        while (!active || !board_idle()) co_await frames(1);
        remark("daroz", {"Woah, what's in THERE?", "b2fern_there"}, 60);
        if (darudhere()) {
            co_await frames(60);
            // The host may have left during the 60 frames, so he is looked for again.
            if (darudhere()) remark("darud", {"Nothing! Ignore that! It's just a leftover!", "b2fern_ignore"}, 120);
        }
        co_await next_screen();
        // Without the host nobody can answer, and the talk ends here with a different line.
        if (!darudhere()) co_return remark("daroz", {"Man, wish we could get in there.", "b2fern_wish"}, 80);
        co_await said("daroz", {"... a leftover...?", "b2fern_leftover"}, 60);
        remark("darud", {"Huh? I mean... uh... it's unfinished!", "b2fern_unfinished"}, 90);
        co_await next_screen();
        co_await said("daroz", {"What was in it?", "b2fern_in_it"}, 70);
        remark("darud", {"Nothing! It just goes back to...", "b2fern_back_to"}, 120);
        co_await next_screen();
        remark("darud", {"It doesn't matter! Let's get back to the game!", "b2fern_game"}, 120);
    }
};

// The event has to exist when this is called, as the result is used without a check.
void end_fern_talk() { the<obj_b2ferntalk>()->end_talk(); }
