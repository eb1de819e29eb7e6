/*
 * Draws a stretch of a sound as a picture with a caption, a time grid, the wave and, if there is a
 * chart, its notes in lanes below. The layers are painted in that need: grid first, then the wave
 * over it column by column, then the notes. The pass over the columns also gathers the peak and
 * the power for the caption, which therefore comes last.
 */
#include "plot.hpp"

#include <fmt/format.h>

#include <cmath>

#include "audio.hpp"
#include "label.hpp"

namespace resc {

namespace {

constexpr int width = 1200, height = 300, top = 24, middle = top + height / 2;
constexpr int lanes = 3, lane_height = 14;
constexpr std::uint32_t paper = 0xff281e1eu, grid = 0xff4a3c3cu, wave = 0xffc0c034u, body = 0xfff0f8a8u, note = 0xff40a0e8u;

// Full loudness 1 gives 0 and 0.5 gives about -6. Silence has no logarithm, so -99 stands for it.
double decibels(double loudness) { return loudness > 0 ? 20 * std::log10(loudness) : -99; }

}  // namespace

// A line holds the start, the lane and the end, as in "1.5,0,2". Empty lines are skipped; at()
// throws if a field is absent.
std::vector<ChartNote> read_chart(const path& file) {
    std::vector<ChartNote> notes;
    each_line(file, [&](const std::string& line) {
        if (line.empty()) return;
        const std::vector<std::string> row = split(line, ',');
        notes.push_back({std::stod(row.at(0)), number(row.at(1)), std::stod(row.at(2))});
    });
    return notes;
}

Image plot(const std::vector<float>& all, const std::string& name, Stretch stretch, const std::vector<ChartNote>& chart) {
    // Turns a time into an index within the sound: times below 0 give the first sample, times past
    // the end give the size. A stretch beyond the sound is thus shortened or empty.
    const auto sample = [&](double time) { return std::min(all.size(), static_cast<std::size_t>(std::max(0.0, time) * sample_rate)); };
    const std::size_t first = sample(stretch.from), last = stretch.length > 0 ? sample(stretch.from + stretch.length) : all.size();
    const std::vector<float> samples(all.begin() + static_cast<std::ptrdiff_t>(first), all.begin() + static_cast<std::ptrdiff_t>(last));
    Image image(width, top + height + 8 + (chart.empty() ? 0 : lanes * lane_height), paper);
    const double seconds = static_cast<double>(samples.size()) / sample_rate;
    // A sound of 30 s gets a line every 10 s, one of 5 s every second, one of 0.5 s every tenth.
    const double step = seconds > 20 ? 10 : seconds > 2 ? 1 : 0.1;  // between two grid lines
    for (double t = 0; t < seconds; t += step)
        for (int y = top; y < top + height; y++) image.at(static_cast<int>(t / seconds * width), y) = grid;

    double peak = 0, power = 0;
    for (int x = 0; x < width; x++) {
        // Multiplying before dividing makes neighbouring ranges meet without gaps: 48000 samples
        // give 40 to a column. The maximum keeps a range from being empty when there are fewer
        // samples than columns.
        const std::size_t from = samples.size() * static_cast<std::size_t>(x) / width,
                          to = std::max(from + 1, samples.size() * static_cast<std::size_t>(x + 1) / width);
        double low = 0, high = 0, square = 0;
        for (std::size_t i = from; i < to && i < samples.size(); i++) {
            low = std::min<double>(low, samples[i]);
            high = std::max<double>(high, samples[i]);
            square += samples[i] * samples[i];
        }
        // Rows count downwards, so louder means a smaller y: 0.5 reaches row 174 - 75 = 99.
        // Clipping keeps samples beyond full scale out of the caption and the lanes.
        const auto bar = [&](double down, double up, std::uint32_t colour) {
            for (int y = middle - static_cast<int>(up * height / 2); y <= middle - static_cast<int>(down * height / 2); y++)
                if (y >= top && y < top + height) image.at(x, y) = colour;
        };
        // The root of the mean square. Its bar is drawn after the one from lowest to highest
        // sample, so that it stays visible on top.
        const double mean = std::sqrt(square / static_cast<double>(to - from));
        bar(low, high, wave);
        bar(-mean, mean, body);
        peak = std::max({peak, -low, high});
        power += square;
    }
    for (const ChartNote& one : chart) {
        const auto place = [&](double time) { return static_cast<int>((time - stretch.from) / seconds * width); };
        // Even a very short note is at least 2 pixels wide.
        const int from = place(one.time), to = std::max(from + 2, place(one.end));
        for (int x = std::max(0, from); x < std::min(width, to); x++)
            for (int y = 0; y < lane_height - 4; y++) image.at(x, top + height + 4 + one.lane * lane_height + y) = note;
        // Marks the note's start in the wave, unless it lies outside the stretch; a note that
        // began earlier shows just the rest of its bar.
        for (int y = top; from >= 0 && from < width && y < top + height; y++) image.at(from, y) = note;
    }
    const double loudness = samples.empty() ? 0 : std::sqrt(power / static_cast<double>(samples.size()));
    label(image, 8, 6, fmt::format("{}  {:.2f} S  PEAK {:.1f} DB  MEAN {:.1f} DB  GRID {} S", name, seconds, decibels(peak), decibels(loudness), step));
    return image;
}

}  // namespace resc
