// Up or down in a long list: a press moves the mark at once, and who holds it moves on from the 8th frame, every 2nd.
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
