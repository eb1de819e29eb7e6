// Key repeat for up and down in long lists: a press moves at once, a held key from the 8th frame on, every 2 frames.
#pragma once

class HeldKey {
public:
    bool moves(bool held, bool pressed) {
        if (!held) return frames = 0, false;
        if (++frames < again_after) return pressed;
        frames = again_after - again_every;
        return true;
    }

private:
    static constexpr int again_after = 8, again_every = 2;
    int frames = 0;
};
