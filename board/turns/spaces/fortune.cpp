// Spaces with PLEASURE or PAIN, or with tasks. Nothing of it is ever done: a figure makes a remark, and the show goes on.
#include "board/levels/remarks.hpp"
#include "board/turns/space.hpp"
#include "core/sounds.hpp"
#include "pictures/board_turns.hpp"
#include "sounds/board.hpp"
#include "sounds/board_places.hpp"
#include "sounds/board_turns.hpp"

// Derived spaces supply own_slices(), and happens() does the rest: it builds the wheel's labels
// from them, waits for the spin, and plays the sound and the remark of the chosen slice.
struct obj_board_fortune : Object<obj_board_fortune, obj_boardtile> {
    int eventset = 0;      // 0: the space's own remarks, any other: none
    int wheeloptions = 0;  // 0: as many as the set has
    FIELDS(eventset, wheeloptions)

protected:
    struct Slice {
        Text label;
        Sound sound;
        const char* who;
        Text remark;
    };
    bool has_event() const override { return true; }
    // No box is opened here, so the space darkens the board while another one, such as a space to
    // dodge on, has its box open.
    bool dims_board() const override { return true; }
    virtual std::vector<Slice> own_slices() const { return {}; }
    Sequence happens() override {
        // With another set the list is empty. The wheel still turns, with wheeloptions as its
        // number of slices, but no remark follows.
        const std::vector<Slice> slices = eventset == 0 ? own_slices() : std::vector<Slice>();
        std::vector<std::string> labels;
        for (const Slice& it : slices) labels.push_back(it.label());
        co_await spin(labels, wheeloptions);
        // The wheel may have more slices than there are remarks. A negative choice turns into a
        // huge number here, so the one comparison below catches both cases.
        const std::size_t chosen = static_cast<std::size_t>(quizchoice);
        if (chosen >= slices.size()) co_return;
        snd_play(slices[chosen].sound);
        // Nothing waits for the remark. The sequence ends here, and run() gives the phase back and
        // destroys the space.
        remark(slices[chosen].who, slices[chosen].remark, 90);
    }
};

struct obj_board_pptile : Object<obj_board_pptile, obj_board_fortune> {
    obj_board_pptile() { sprite = spr_board_space_fortune; }
    std::vector<Slice> own_slices() const override {
        // The order counts, because quizchoice is used as the index: 0 is PLEASURE, 1 is PAIN.
        return {{{"PLEASURE", "turns_wheel_pleasure"}, snd_board_heal, "darud", {"PLEASURE!#It's a feeling.#Look it up!", "turns_pleasure"}},
                {{"PAIN", "turns_wheel_pain"}, snd_board_hurt, "daroz", {"That's it?#I've stubbed worse.", "turns_pain"}}};
    }
};

struct obj_board_eventtile : Object<obj_board_eventtile, obj_board_fortune> {
    obj_board_eventtile() { sprite = spr_board_space_event; }
    std::vector<Slice> own_slices() const override {
        return {{{"DO A SWEAR", "turns_wheel_swear"}, snd_turns_swear, "daroz", {"...They BLEEPED me!", "turns_swear"}},
                {{"HUG DUZAZI", "turns_wheel_hug"}, snd_turns_gain, "duzazi", {"From all of you?#At o-once?", "turns_hug"}},
                {{"CANCEL VEDIRUR", "turns_wheel_cancel"}, snd_turns_cancel, "darud", {"He had ONE viewer.#Sorry, Mother!", "turns_cancel"}},
                {{"COMMIT TAX FRAUD", "turns_wheel_fraud"}, snd_turns_fraud, "daroz", {"Dunno what a tax is.#Felt good, though.", "turns_fraud"}}};
    }
};
