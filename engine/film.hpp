// A film plays into a picture, its sound through the mixer. A missing one is over at once.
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

    const draw::Surface& frame();             // the picture of now; called once in every frame, from the first picture on
    double position() const { return time; }  // seconds
    double length() const;                    // seconds
    bool over() const;
    Sound sound() const { return playing; }  // for its gain, and to pause the film with it

private:
    std::unique_ptr<FilmTrack> pictures;
    draw::Surface screen;
    Sound stream, playing;
    double time = 0;
    bool started = false;
};
