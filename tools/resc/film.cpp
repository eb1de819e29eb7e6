/*
 * Turns film scripts into video files. film_steps() gives one step for each script, with a hash of
 * what goes into the film. When the step runs, a Script reads the commands into shots and sound
 * cues, then shoot() mixes the sound and hands the encoder a function that paints one picture at a
 * time. Commands act on the shot begun last, so their order in the script matters.
 */
#include "film.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "audio.hpp"
#include "encoder.hpp"
#include "makers.hpp"

namespace resc {

namespace fs = std::filesystem;

namespace {

constexpr int pixel = 2;  // pixels of the film for each pixel of the art

// The position is where the picture's origin goes, not its corner. put() fills the first five
// members by position, so their order must stay.
struct PlacedPicture {
    std::vector<Image> frames;
    int xorigin = 0, yorigin = 0;
    double x = 0, y = 0, to_x = 0, to_y = 0;
    int arrives_in = 1, after = 0;  // film frames
    double pace = 0;                // animation frames per film frame
    int frame = 0, scale = 1;
    double sway = 0, swing = 1;  // pixels up and down; film frames per period
    bool tiled = false;          // true: covers everything; `to_x`, `to_y`: pixels per film frame
};

// begin() fills the members by position.
struct Shot {
    int length = 0;
    std::uint32_t fill = 0xff000000;
    std::vector<PlacedPicture> pictures;
};

// `at`, `from` and `length` count samples of one channel: `at` in the film, `from` in the sound.
// The default length plays the sound to its end.
struct Cue {
    std::vector<float> samples;
    std::size_t at = 0, from = 0, length = SIZE_MAX;
    float volume = 1;
};

// Reads the whole script in the constructor. The stock is only referred to and must outlive the
// object.
class Script {
public:
    Script(const path& source, const FilmStock& stock) : stock(stock) {
        each_line(source, [this](const std::string& line) { read(words(line)); });
    }

    void shoot(const path& file) const {
        // One entry for each picture of the film, so that any of them can be painted by its number
        // alone. Shots of 2 and 3 pictures give the ages 0, 1, 0, 1, 2. The pointers hold because
        // no shots are added after the constructor.
        std::vector<const Shot*> by_picture;
        std::vector<int> since;
        for (const Shot& shot : shots)
            for (int i = 0; i < shot.length; i++) by_picture.push_back(&shot), since.push_back(i);
        const auto paint = [&](std::size_t number, std::uint32_t* pixels) {
            const Image picture = draw(*by_picture[number], since[number]);
            // Repeats each pixel of the art as a square of 2 by 2.
            for (int y = 0; y < height * pixel; y++)
                for (int x = 0; x < width * pixel; x++) *pixels++ = picture.at(x / pixel, y / pixel);
        };
        media::encode(file, soundtrack(by_picture.size()), {width * pixel, height * pixel, by_picture.size(), paint});
    }

private:
    using Words = std::vector<std::string>;

    void read(const Words& w) {
        if (w.empty()) return;
        if (w[0] == "size" && w.size() == 3) width = number(w[1]), height = number(w[2]);
        else if (w[0] == "shot" && w.size() == 2) begin(number(w[1]));
        else if (w[0] == "sound" || w[0] == "song") hear(w);
        else if (shots.empty()) throw std::runtime_error("a film starts with: shot LENGTH");
        else if (w[0] == "fill" && w.size() == 2) shots.back().fill = stock.palette[w[1][0]];
        else if ((w[0] == "put" || w[0] == "tile") && w.size() >= 4) put(w);
        else throw std::runtime_error(fmt::format("'{}' is no command of a film, or has the wrong number of words", w[0]));
    }

    void begin(int length) {
        // The length of a shot is added when the next one begins, so this is always the start of
        // the current shot: 0, 30 and 75 for shots of 30, 45 and any length.
        length_so_far += shots.empty() ? 0 : shots.back().length;
        shots.push_back({length, stock.palette['0'], {}});
    }

    // sound|song NAME [volume V] [after N] [for N] [from SECONDS]
    void hear(const Words& w) {
        const auto found = stock.sounds.find(w.at(1));
        if (found == stock.sounds.end()) throw std::runtime_error(fmt::format("there is no sound or song called {}", w[1]));
        // Without `after`, the sound starts together with the current shot, or with the film if
        // there is no shot yet.
        Cue cue{read_sound(found->second.file), samples(length_so_far)};
        for (std::size_t i = 2; i + 1 < w.size(); i += 2) {
            if (w[i] == "volume") cue.volume = std::stof(w[i + 1]);
            else if (w[i] == "after") cue.at = samples(length_so_far + number(w[i + 1]));
            else if (w[i] == "for") cue.length = samples(number(w[i + 1]));
            else if (w[i] == "from") cue.from = static_cast<std::size_t>(std::stod(w[i + 1]) * sample_rate);
            else throw std::runtime_error(fmt::format("`sound` and `song` have no setting '{}'", w[i]));
        }
        cues.push_back(std::move(cue));
    }

    void put(const Words& w) {
        const auto found = stock.pictures.find(w[1]);
        if (found == stock.pictures.end()) throw std::runtime_error(fmt::format("{} isn't drawn", w[1]));
        const Row& row = stock.registry.at(w[1]);
        PlacedPicture placed{{}, row.xorigin, row.yorigin, std::stod(w[2]), std::stod(w[3])};
        placed.tiled = w[0] == "tile";
        // Without `to`, a picture's target is its own place and a tile's speed is zero, so both
        // stand still.
        placed.to_x = placed.tiled ? 0 : placed.x;
        placed.to_y = placed.tiled ? 0 : placed.y;
        // By default, the movement takes the whole shot.
        placed.arrives_in = shots.back().length;
        bool mirrored = false;
        for (std::size_t i = 4; i < w.size(); i++) {
            // Moves on to the next word and reads it, so a setting takes as many words as it calls
            // this. If the line ends too early, at() throws.
            const auto next = [&] { return std::stod(w.at(++i)); };
            if (w[i] == "to") placed.to_x = next(), placed.to_y = next();
            else if (w[i] == "in") placed.arrives_in = static_cast<int>(next());
            else if (w[i] == "after") placed.after = static_cast<int>(next());
            else if (w[i] == "pace") placed.pace = next();
            else if (w[i] == "frame") placed.frame = static_cast<int>(next());
            else if (w[i] == "scale") placed.scale = static_cast<int>(next());
            else if (w[i] == "sway") placed.sway = next(), placed.swing = next();
            else if (w[i] == "mirrored") mirrored = true;
            else throw std::runtime_error(fmt::format("`put` and `tile` have no setting '{}'", w[i]));
        }
        for (const Canvas& frame : found->second.frames) placed.frames.push_back(stock.palette.image(mirrored ? frame.mirrored() : frame));
        // The origin is now measured from the other side: 5 in a picture 16 wide becomes 11.
        if (mirrored) placed.xorigin = row.width - row.xorigin;
        shots.back().pictures.push_back(std::move(placed));
    }

    Image draw(const Shot& shot, int time) const {
        Image picture(width, height, shot.fill);
        for (const PlacedPicture& placed : shot.pictures) {
            if (time < placed.after) continue;
            const int age = time - placed.after;
            // Starts at `frame` and repeats. With four frames, `frame` 1 and a pace of 0.25, the
            // age 10 gives 3.5 and so frame 3; the age 12 gives 4 and so frame 0 again.
            const Image& image = placed.frames[static_cast<std::size_t>(placed.frame + age * placed.pace) % placed.frames.size()];
            // Halfway through the time, `left` is 0.5 and `way` already 0.75. From `arrives_in`
            // on, `way` stays 1 and the picture stays at its target.
            const double left = 1 - std::min(1.0, static_cast<double>(age) / placed.arrives_in), way = 1 - left * left;  // it slows down
            double x = placed.x + (placed.to_x - placed.x) * way, y = placed.y + (placed.to_y - placed.y) * way;
            if (placed.tiled) {
                // Gives a start from -size to -1, so that the first tile reaches over the edge and
                // leaves no gap. With a size of 16, the place 20 gives -12 and -3 stays -3; the
                // second fmod is for such negative places.
                const auto first = [](double place, int size) { return static_cast<int>(std::fmod(std::fmod(place, size) + size, size)) - size; };
                for (int row = first(placed.y + placed.to_y * age, image.h); row < height; row += image.h)
                    for (int column = first(placed.x + placed.to_x * age, image.w); column < width; column += image.w) picture.blit(image, column, row);
                continue;
            }
            // One full wave takes `swing` pictures. After a quarter of it, the picture is at its
            // lowest, `sway` pixels down.
            y += placed.sway * std::sin(age * 6.2832 / placed.swing);
            // The origin grows with the picture, so it is scaled too.
            picture.blit(image, static_cast<int>(std::lround(x)) - placed.xorigin * placed.scale,
                         static_cast<int>(std::lround(y)) - placed.yorigin * placed.scale, placed.scale);
        }
        return picture;
    }

    // Multiplies before it divides, so that rounding doesn't add up over the pictures.
    static std::size_t samples(int pictures) { return static_cast<std::size_t>(pictures) * sample_rate / media::pictures_a_second; }

    std::vector<float> soundtrack(std::size_t pictures) const {
        if (cues.empty()) return {};
        // Left and right samples alternate, which is why places in it are doubled.
        std::vector<float> stereo(2 * samples(static_cast<int>(pictures)));
        // Cues that overlap are added up. A cue ends with its sound, its length or the film,
        // whichever comes first; each sample goes to both sides.
        for (const Cue& cue : cues)
            for (std::size_t i = cue.from, to = 2 * cue.at; i < cue.samples.size() && i - cue.from < cue.length && to < stereo.size(); i++)
                for (int side = 0; side < 2; side++) stereo[to++] += cue.samples[i] * cue.volume;
        // The sum of several sounds can exceed the range of a sample.
        for (float& sample : stereo) sample = std::clamp(sample, -1.0f, 1.0f);
        return stereo;
    }

    const FilmStock& stock;
    int width = 320, height = 240, length_so_far = 0;
    std::vector<Shot> shots;
    std::vector<Cue> cues;
};

// Hash of the film's source, the palette, and all pictures (with their origins), sounds and songs that the film uses.
std::string hash_of(const path& source, const std::string& palette, const FilmStock& stock) {
    const std::string text = read_text(source);
    Hash hash;
    hash << makers::all << palette << text;
    // Looks up the second word of each line, whatever the command is. A word that happens to match
    // a name only adds to the hash; an unknown name adds nothing, and the script reports it when
    // the film is made.
    for (const std::string& line : split(text, '\n')) {
        const auto w = words(line);
        if (w.size() < 2) continue;
        if (const auto sound = stock.sounds.find(w[1]); sound != stock.sounds.end()) hash << sound->second.hash;
        if (const auto drawn = stock.pictures.find(w[1]); drawn != stock.pictures.end()) {
            const Row& row = stock.registry.at(w[1]);
            hash << fmt::format("{} {} {} {}", row.width, row.height, row.xorigin, row.yorigin);
            for (const Canvas& frame : drawn->second.frames) hash << frame.px;
        }
    }
    return hash.text();
}

}  // namespace

std::vector<Step> film_steps(const path& assets, const FilmStock& stock) {
    std::vector<Step> steps;
    if (!fs::exists(assets / "films")) return steps;
    const std::string palette = read_text(assets / "palette.txt");
    for (const auto& entry : fs::directory_iterator(assets / "films")) {
        const path source = entry.path();
        if (source.extension() != ".film") continue;
        // The step runs later, so it keeps its own copy of the path. It only refers to the stock,
        // which must still exist then.
        steps.push_back({source.string(), hash_of(source, palette, stock), "vid",
                         [source, &stock](const path& into) { Script(source, stock).shoot(into / (source.stem().string() + ".mp4")); }});
    }
    return steps;
}

}  // namespace resc
