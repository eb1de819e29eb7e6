/*
 * Encodes a short film into a test folder and plays it back through Film, checking time, picture
 * and sound for each frame. The picture number i ties everything together: it gives the expected
 * position, colour and loudness. Drawing and audio are opened before the Film and closed
 * afterwards, and the checks on pixels and sound run only where a device can deliver them.
 */
#include "engine/film.hpp"

#include <doctest/doctest.h>

#include <cmath>
#include <filesystem>
#include <numbers>

#include "tests/folder.hpp"
#include "tests/media.hpp"

namespace {

constexpr double frame_seconds = 1.0 / 30;
constexpr Colour colours[] = {colour::red, colour::lime, colour::blue, colour::white};
constexpr std::size_t pictures = 60;

bool alike(Colour a, Colour b) {  // video compression isn't exact
    // Compares the three lowest bytes one by one, so 200 against 212 still passes and 200 against
    // 213 doesn't. The casts to int keep a negative difference from wrapping around.
    for (int shift = 0; shift < 24; shift += 8)
        if (std::abs(static_cast<int>(a >> shift & 255) - static_cast<int>(b >> shift & 255)) > 12) return false;
    return true;
}

// Two seconds of film: another colour every 10 pictures, and a sound that is loud in the second half.
void make_film(const TestFolder& folder, bool with_sound) {
    std::vector<Colour> film;
    for (std::size_t i = 0; i < pictures; i++) film.push_back(colours[i / 10 % 4]);
    std::vector<float> sound;
    // Without sound the loop never starts and `sound` stays empty. Otherwise each step adds two
    // equal samples, one per channel.
    for (std::size_t i = 0; with_sound && i < 2 * media::rate; i++) {
        const double wave = i < media::rate ? 0 : 0.5 * std::sin(2 * std::numbers::pi * 441 * static_cast<double>(i) / media::rate);
        sound.insert(sound.end(), 2, static_cast<float>(wave));
    }
    media::write(folder / "vid/test.mp4", sound, film);
}

double loudness() {
    std::size_t count = 0;
    const float* mix = audio::last_mix(count);
    float most = 0;
    for (std::size_t i = 0; i < count; i++) most = std::max(most, std::abs(mix[i]));
    return most;
}

}  // namespace

TEST_CASE("a film shows one picture per frame, in time with its sound, with and without speakers or display") {
    for (const bool with_sound : {true, false})
        for (const bool shown : {true, false}) {
            CAPTURE(with_sound);
            CAPTURE(shown);
            const TestFolder folder;
            make_film(folder, with_sound);
            REQUIRE(draw::open(shown ? draw::Renderer::offscreen : draw::Renderer::null, "test", folder));
            REQUIRE(audio::open(shown ? audio::Device::memory : audio::Device::none, folder));
            {
                // The inner block ends the film's life before audio and drawing are closed.
                Film film("test.mp4");
                CHECK(film.length() == doctest::Approx(2).epsilon(0.02));
                for (std::size_t i = 0; i < pictures; i++) {
                    CAPTURE(i);
                    CHECK_FALSE(film.over());
                    const draw::Surface& screen = film.frame();
                    CHECK(film.position() == doctest::Approx(static_cast<double>(i) * frame_seconds));
                    if (shown) CHECK(alike(draw::surface_pixel(screen, 30, 20), colours[i / 10 % 4]));
                    audio::frame(frame_seconds);
                    // The sound sets in at one second, which is picture 30, so the two pictures
                    // around the change are left out. Approx scales its epsilon by 1 plus the
                    // larger value, which allows about 0.15 around 0.5.
                    if (shown && with_sound && i != 29 && i != 30) CHECK(loudness() == doctest::Approx(i < 30 ? 0 : 0.5).epsilon(0.1));
                }
                // The film isn't over while its 60th picture is shown, only after one more call.
                film.frame();
                CHECK(film.over());
            }
            audio::close();
            draw::close();
        }
}

TEST_CASE("A missing film is over at once") {
    for (const draw::Renderer renderer : {draw::Renderer::null, draw::Renderer::offscreen}) {
        REQUIRE(draw::open(renderer, "test", "/nowhere"));
        REQUIRE(audio::open(audio::Device::none, "/nowhere"));
        Film film("nothing.mp4");
        CHECK_FALSE(film.frame());
        CHECK(film.over());
        audio::close();
        draw::close();
    }
}
