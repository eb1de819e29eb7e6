// Plays a film: its pictures into a surface, its sound through the mixer. A missing film ends at once.
#pragma once

#include <memory>
#include <string>

#include "draw.hpp"
#include "sound.hpp"

class FilmTrack;

class Film {
public:
    explicit Film(const std::string& name);  // a file in the assets' folder vid/
    ~Film();
    Film(const Film&) = delete;
    Film& operator=(const Film&) = delete;

    const draw::Surface& frame();             // the current picture. The first call starts the film; call it once per frame
    double position() const { return time; }  // seconds
    double length() const;                    // seconds
    bool over() const;
    Sound sound() const { return playing; }  // to set its volume, and to pause the film with it

private:
    std::unique_ptr<FilmTrack> pictures;
    draw::Surface screen;
    Sound stream, playing;
    double time = 0;
    bool started = false;
};
