#include "plot.hpp"

#include <fmt/format.h>

#include <cmath>

#include "audio.hpp"
#include "label.hpp"

namespace resc {

namespace {

constexpr int width = 1200, height = 300, top = 24, middle = top + height / 2;
constexpr std::uint32_t paper = 0xff281e1eu, grid = 0xff4a3c3cu, wave = 0xffc0c034u, body = 0xfff0f8a8u;

double decibels(double loudness) { return loudness > 0 ? 20 * std::log10(loudness) : -99; }

}  // namespace

Image plot(const std::vector<float>& samples, const std::string& name) {
    Image image(width, top + height + 8, paper);
    const double seconds = static_cast<double>(samples.size()) / sample_rate;
    const double step = seconds > 20 ? 10 : seconds > 2 ? 1 : 0.1;  // between two grid lines
    for (double t = 0; t < seconds; t += step)
        for (int y = top; y < top + height; y++) image.at(static_cast<int>(t / seconds * width), y) = grid;

    double peak = 0, power = 0;
    for (int x = 0; x < width; x++) {
        const std::size_t from = samples.size() * static_cast<std::size_t>(x) / width,
                          to = std::max(from + 1, samples.size() * static_cast<std::size_t>(x + 1) / width);
        double low = 0, high = 0, square = 0;
        for (std::size_t i = from; i < to && i < samples.size(); i++) {
            low = std::min<double>(low, samples[i]);
            high = std::max<double>(high, samples[i]);
            square += samples[i] * samples[i];
        }
        const auto bar = [&](double down, double up, std::uint32_t colour) {
            for (int y = middle - static_cast<int>(up * height / 2); y <= middle - static_cast<int>(down * height / 2); y++)
                if (y >= top && y < top + height) image.at(x, y) = colour;
        };
        const double mean = std::sqrt(square / static_cast<double>(to - from));
        bar(low, high, wave);
        bar(-mean, mean, body);
        peak = std::max({peak, -low, high});
        power += square;
    }
    const double loudness = samples.empty() ? 0 : std::sqrt(power / static_cast<double>(samples.size()));
    label(image, 8, 6, fmt::format("{}  {:.2f} S  PEAK {:.1f} DB  MEAN {:.1f} DB  GRID {} S", name, seconds, decibels(peak), decibels(loudness), step));
    return image;
}

}  // namespace resc
