// A page of the field menu. It keeps its marks while the room lasts.
#pragma once

#include <string>

class MenuPage {
public:
    virtual ~MenuPage() = default;
    virtual void open() = 0;   // it was chosen in the top bar
    virtual bool step() = 0;   // a frame with the player's presses; false: back to the top bar
    virtual void draw() const = 0;
    virtual std::string about() const { return ""; }  // written in place of the top bar

    // Move a mark, with its sound, when the player wants it to.
    static bool move(int& at, int count, bool back, bool forth);         // from either end to the other
    static bool move_within(int& at, int count, bool back, bool forth);  // and no further than the ends
    static bool confirms();  // with their sounds, too
    static bool cancels();
};
