// A page of the field menu. It keeps its marks while the room lasts.
#pragma once

#include <string>

// A button that did something rests: it is taken again when its frames have fallen below 0.
struct MenuBuffers {
    int onebuffer = 0, twobuffer = 0, threebuffer = 0;  // confirm, cancel, menu
    void pass() { onebuffer--, twobuffer--, threebuffer--; }
};

class MenuPage {
public:
    virtual ~MenuPage() = default;
    virtual void open() = 0;  // it was chosen in the top bar
    virtual bool step() = 0;  // a frame with the player's presses; false: back to the top bar
    virtual void draw() const = 0;
    virtual std::string about() const { return ""; }  // written in place of the top bar

    inline static MenuBuffers buffers;  // one menu is open at a time
    static constexpr int rests = 2;

    static bool confirms(int rest = rests);  // with their sounds
    static bool cancels();
    static bool confirms_silently(int rest = rests);  // what follows has a sound of its own

    // Move a mark, with its sound, when the player wants it to.
    static bool move(int& at, int count, bool back, bool forth);         // from either end to the other
    static bool move_within(int& at, int count, bool back, bool forth);  // and no further than the ends
};
