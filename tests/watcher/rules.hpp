// Rules for what happens between two pictures. Each is called for every frame, and returns the faults that are certain by then:
// "duzazi leaps (by 64 pixels)". The words before the bracket are those of tests/plays/stories/meant.txt.
#pragma once

#include "tests/watcher/sight.hpp"

using Faults = std::vector<std::string>;

// Characters who leap, slide, walk on the spot or backwards, and who are seen or missing for a moment only. Others who stand on the floor are
// characters, too.
class CharacterRules {
public:
    Faults check(const Sight& before, const Sight& now);

private:
    // A character from one picture to the next. Several instances may show it in turn, such as the player, and the actor of a scene.
    struct Track {
        std::string name;
        Figure figure;
        long since = 0;                    // frame in which it appeared, 0: not within the room
        double step = 0, step_before = 0;  // pixels
        struct Way {
            int frames = 0;
            double pixels = 0;
            void go_on(double more) { frames++, pixels += more; }
        } slide, backwards;
        int treads = 0;  // pictures of a walk that leads nowhere
        int stop = 0;    // frames in the middle of a step
    };
    std::map<Id, Track>::iterator track_of(const Sight&, Id, const std::string& name, const Figure&);
    static void check_feet(Track&, const Figure& now, draw::Point moved, const std::function<void(const std::string&)>& report);

    std::map<Id, Track> tracks;
    std::map<std::string, long> gone_since;  // frames, by name
};

// Heroes and enemies who are missing for a moment in a battle.
class FighterRule {
public:
    Faults check(const Sight& now);

private:
    std::map<Id, long> seen;  // last frames
};

// A view that leaps, or doesn't follow the player.
class ViewRule {
public:
    Faults check(const Sight& before, const Sight& now);

private:
    double last = 0, last_but_one = 0;  // steps in pixels
    int lost = 0;                       // frames without the player
};

// A fade that is cut short by a change of room, and a half-darkness that changes for a frame.
class LightRule {
public:
    Faults check(const Sight& before, const Sight& now);

private:
    double last_but_one = 0;  // darkness
    bool has_left = false;    // the room was changed in the last frame, and the next one is drawn from now on
};

// Texts that disappear before they can be read.
class TextRule {
public:
    Faults check(const Sight& before, const Sight& now);

private:
    std::map<std::pair<Id, std::string>, int> shown;  // frames in this room: a text may blink
};

// Sounds that are heard twice.
class SoundRule {
public:
    Faults check(const Sight& before, const Sight& now);

private:
    std::map<std::pair<std::string, long>, long> begun;  // frames, by name and pitch
};

class AllRules {
public:
    Faults check(const Sight& before, const Sight& now);

private:
    CharacterRules characters;
    FighterRule fighters;
    ViewRule view;
    LightRule light;
    TextRule texts;
    SoundRule sounds;
};
