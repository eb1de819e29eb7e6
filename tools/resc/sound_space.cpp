/*
 * Computes reverb and echoes, folds loops, and measures and adjusts loudness. room and echoes
 * leave their input alone and return only what is added to it, longer than the input by its tail,
 * for the caller to mix in. fold, amplify and limit change the sound in place. Both loudness
 * measures rest on heard_power, which filters the sound roughly as the ear does; the difference
 * between a wanted loudness and the measured one is what amplify takes, and limit then lowers the
 * peaks that this raised too far.
 */
#include "sound_space.hpp"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "audio.hpp"

namespace resc {

namespace {

constexpr double rate = sample_rate;

// The lower bound keeps silence finite, at -120 dB.
double in_db(double power) { return 10 * std::log10(std::max(power, 1e-12)); }

// --- The room ----------------------------------------------------------------------------------------------------------

class Delay {
public:
    explicit Delay(std::size_t samples) : line(samples) {}
    // The sample put in size() calls ago, or silence before that. It has to be read before put,
    // which overwrites it.
    float oldest() const { return line[place]; }
    void put(float sample) {
        line[place] = sample;
        if (++place == line.size()) place = 0;
    }
    std::size_t size() const { return line.size(); }

private:
    std::vector<float> line;
    std::size_t place = 0;
};

// A single 1 comes out as -0.6, then 0.64, 0.384 and so on, one delay apart; the squares add up to
// 1, so no power is lost or gained.
float smear(Delay& delay, float in) {  // an all-pass: the same loudness at every pitch, spread in time
    const float old = delay.oldest(), out = old - 0.6f * in;
    delay.put(in + 0.6f * out);
    return out;
}

// A feedback delay network: eight walls at different distances. What one of them reflects goes to all of them.
constexpr std::size_t walls = 8;
constexpr std::array<std::size_t, walls> distances = {2437, 2729, 3041, 3371, 3709, 4049, 4409, 4751};  // in samples, of a hall
constexpr double hall = 2.5;  // seconds that a hall rings; the walls of smaller rooms are nearer

// Adds and subtracts pairs that are 1, 2 and then 4 apart, so each output holds all eight inputs.
// This needs a power of two as the number of walls.
void scatter(std::array<float, walls>& at) {
    for (std::size_t apart = 1; apart < walls; apart *= 2)
        for (std::size_t i = 0; i < walls; i++)
            if ((i & apart) == 0) {
                const float a = at[i], b = at[i + apart];
                at[i] = a + b;
                at[i + apart] = a - b;
            }
    // One over the root of 8 keeps the total power: a single 1 becomes eight values of 0.354,
    // whose squares add up to 1. Without it the feedback in room would grow without end.
    for (float& sample : at) sample *= 0.35355339f;
}

// --- Loudness ----------------------------------------------------------------------------------------------------------

struct Biquad {
    double b0, b1, b2, a1, a2, x1 = 0, x2 = 0, y1 = 0, y2 = 0;
    double run(double x) {
        const double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
        x2 = x1, x1 = x, y2 = y1, y1 = y;
        return y;
    }
};

// The ear's curve that broadcasters measure with (ITU-R BS.1770): more above 1.7 kHz, less below 40 Hz.
Biquad head_shelf() {
    // Derived from the sample rate, so the curve stays at the same frequencies if that changes.
    const double k = std::tan(std::numbers::pi * 1681.974 / rate), gain = std::pow(10, 3.99984 / 20), middle = std::pow(gain, 0.4996667), q = 0.7071752;
    const double a0 = 1 + k / q + k * k;
    return {(gain + middle * k / q + k * k) / a0, 2 * (k * k - gain) / a0, (gain - middle * k / q + k * k) / a0, 2 * (k * k - 1) / a0,
            (1 - k / q + k * k) / a0};
}
Biquad low_cut() {
    const double k = std::tan(std::numbers::pi * 38.13547 / rate), q = 0.5003270, a0 = 1 + k / q + k * k;
    // 1, -2 and 1 add up to 0, so a constant offset isn't measured.
    return {1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
}

std::vector<double> heard_power(const Stereo& sound, std::size_t step) {  // the mean power of each stretch of `step` samples
    // One more for the remainder: 1000 samples in steps of 480 make 3 stretches. The last is still
    // divided by the full step and so counts as quieter. The powers of left and right are added,
    // not averaged.
    std::vector<double> power(sound.size() / step + 1);
    for (const auto* side : {&sound.left, &sound.right}) {
        Biquad shelf = head_shelf(), cut = low_cut();
        for (std::size_t i = 0; i < side->size(); i++) {
            const double heard = cut.run(shelf.run((*side)[i]));
            power[i / step] += heard * heard / static_cast<double>(step);
        }
    }
    return power;
}

// Averages powers, not decibels, and leaves out stretches at or below `db`. It gives 0 if none is
// left.
double mean_above(const std::vector<double>& powers, double db) {
    double sum = 0;
    int count = 0;
    for (const double power : powers)
        if (in_db(power) - 0.691 > db) sum += power, count++;
    return count == 0 ? 0 : sum / count;
}

}  // namespace

Stereo room(const Stereo& sound, double seconds, double brightness) {
    std::vector<Delay> lines;
    // One second gives the factor 0.4 and turns 2437 into 974, which | 1 makes 975. Odd lengths
    // don't share the factor 2, so their reflections coincide less often. Below 0.625 seconds the
    // walls come no nearer.
    for (const std::size_t samples : distances)
        lines.emplace_back(static_cast<std::size_t>(static_cast<double>(samples) * std::clamp(seconds / hall, 0.25, 1.0)) | 1);
    std::vector<Delay> smears;
    for (const std::size_t samples : {142, 379, 107, 277, 151, 401, 113, 293}) smears.emplace_back(samples);
    std::array<float, walls> kept{}, dull{};
    // Sound falls by 60 dB, to 0.001, in `seconds`. A longer line is passed less often and must
    // lose more each time: 0.05 seconds of a ring of 2 keep 0.001 ^ 0.025, about 0.84.
    for (std::size_t i = 0; i < walls; i++) kept[i] = static_cast<float>(std::pow(0.001, static_cast<double>(lines[i].size()) / rate / seconds));
    // How much of a new sample passes the low-pass: 0.15 at brightness 0, 0.55 at 0.5, 0.95 at 1.
    const auto edge = static_cast<float>(0.15 + 0.8 * brightness);

    Stereo back;
    back.resize(sound.size() + static_cast<std::size_t>(seconds * rate));
    float left_low = 0, right_low = 0;
    for (std::size_t i = 0; i < back.size(); i++) {
        float left = i < sound.size() ? sound.left[i] : 0, right = i < sound.size() ? sound.right[i] : 0;
        left -= left_low += (left - left_low) * 0.02f;  // the deepest notes would only rumble
        right -= right_low += (right - right_low) * 0.02f;
        for (std::size_t s = 0; s < 4; s++) left = smear(smears[s], left), right = smear(smears[s + 4], right);
        std::array<float, walls> at;
        // All lines are read before one is written, since each gets back a mix of all.
        for (std::size_t w = 0; w < walls; w++) at[w] = lines[w].oldest();
        back.left[i] = (at[0] - at[2] + at[4] - at[6]) * 0.5f;
        back.right[i] = (at[1] - at[3] + at[5] - at[7]) * 0.5f;
        scatter(at);
        for (std::size_t w = 0; w < walls; w++) {
            // The low-pass lies inside the feedback, so high tones lose more with each reflection
            // and die away first.
            dull[w] += (at[w] - dull[w]) * edge;
            lines[w].put((w % 2 == 0 ? left : right) * 0.5f + dull[w] * kept[w]);
        }
    }
    return back;
}

// The sides are crossed in the feedback: what sounded on the left returns on the right and the
// other way round. The right input enters with only 0.4, so an echo of a centred sound visibly
// starts on the left.
Stereo echoes(const Stereo& sound, double every_seconds, double kept) {
    // At least one sample, because each output reads an earlier one that must be finished already.
    const auto every = static_cast<std::size_t>(std::max(1.0, every_seconds * rate));
    // Enough echoes to fall below 0.003: `kept` 0.5 gives 8.4, so 9. The logarithm needs a value
    // between 0 and 1, hence the two special cases, and 40 is the most.
    const int count = kept <= 0 ? 1 : std::clamp(static_cast<int>(std::log(0.003) / std::log(std::min(kept, 0.9))) + 1, 1, 40);
    Stereo back;
    back.resize(sound.size() + every * static_cast<std::size_t>(count));
    float left_low = 0, right_low = 0;  // low-pass filters: each echo is a little duller than the one before
    for (std::size_t i = every; i < back.size(); i++) {
        const std::size_t from = i - every;
        const float again = static_cast<float>(kept);
        left_low += ((from < sound.size() ? sound.left[from] : 0) + back.right[from] - left_low) * 0.55f;
        right_low += ((from < sound.size() ? sound.right[from] : 0) * 0.4f + back.left[from] - right_low) * 0.55f;
        back.left[i] = left_low * again;
        back.right[i] = right_low * again;
    }
    return back;
}

// Adds what lies beyond the loop's end onto its beginning, more than once round if need be: with
// 1000 samples, sample 2300 lands on 300. `samples` must be at least 1.
void fold(Stereo& sound, std::size_t samples) {
    for (std::size_t i = samples; i < sound.size(); i++) {
        sound.left[i % samples] += sound.left[i];
        sound.right[i % samples] += sound.right[i];
    }
    sound.resize(samples);
}

double loudness_of_song(const Stereo& sound) {
    const std::vector<double> tenths = heard_power(sound, sample_rate / 10);
    std::vector<double> stretches;  // of 0.4 seconds
    // Stretches overlap by three quarters. A song too short for four tenths has none and gets the
    // lowest value, about -120.7.
    for (std::size_t i = 0; i + 3 < tenths.size(); i++) stretches.push_back((tenths[i] + tenths[i + 1] + tenths[i + 2] + tenths[i + 3]) / 4);
    const double without_silence = in_db(mean_above(stretches, -70)) - 0.691;
    // The second pass leaves out what is 10 dB or more below the first mean, so quiet passages
    // don't pull the result down.
    return in_db(mean_above(stretches, without_silence - 10)) - 0.691;
}

// Takes the loudest two neighbouring stretches, 40 ms, so a long fading tail doesn't make a short
// hit count as quieter. Powers of 0.01, 0.04 and 0.02 give 0.06 / 2 = 0.03, about -15.9.
double loudness_of_sound(const Stereo& sound) {
    const std::vector<double> moments = heard_power(sound, sample_rate / 50);
    double most = 0;
    for (std::size_t i = 0; i < moments.size(); i++) most = std::max(most, moments[i] + (i + 1 < moments.size() ? moments[i + 1] : 0));
    return in_db(most / 2) - 0.691;
}

void amplify(Stereo& sound, double db) {
    const auto by = static_cast<float>(std::pow(10, db / 20));
    for (auto* side : {&sound.left, &sound.right})
        for (float& sample : *side) sample *= by;
}

void limit(Stereo& sound, double highest_db) {
    constexpr std::size_t step = 64, reach = 8;  // it looks 8 steps (12 ms) ahead and back
    const auto highest = static_cast<float>(std::pow(10, highest_db / 20));
    const std::size_t steps = (sound.size() + step - 1) / step;
    // The factor each step needs by itself; 1 leaves it alone. A peak of 2 with a limit of -1 dB
    // (0.891) needs 0.446.
    std::vector<float> needed(steps, 1);
    for (std::size_t i = 0; i < sound.size(); i++) {
        const float peak = std::max(std::abs(sound.left[i]), std::abs(sound.right[i]));
        if (peak > highest) needed[i / step] = std::min(needed[i / step], highest / peak);
    }
    // An empty sound returns here too, before `around` would divide by 0 steps.
    if (std::ranges::all_of(needed, [](float gain) { return gain == 1; })) return;
    // First the least gain within reach, then the mean of those: never too loud, and no sudden change.
    const auto around = [&](std::size_t i, std::size_t offset) { return (i + steps * reach + offset - reach) % steps; };
    std::vector<float> least(steps), gain(steps + 1);
    for (std::size_t i = 0; i < steps; i++) {
        least[i] = 1;
        for (std::size_t o = 0; o <= 2 * reach; o++) least[i] = std::min(least[i], needed[around(i, o)]);
    }
    for (std::size_t i = 0; i < steps; i++) {
        float sum = 0;
        // Averages 7 steps to each side, one less than `reach`. A sample is scaled between gain[i]
        // and gain[i + 1], and so even the values averaged for the latter still have step i within
        // their reach.
        for (std::size_t o = 1; o < 2 * reach; o++) sum += least[around(i, o)];
        gain[i] = sum / (2 * reach - 1);
    }
    gain[steps] = gain[0];
    for (std::size_t i = 0; i < sound.size(); i++) {
        const float between = static_cast<float>(i % step) / step, now = std::lerp(gain[i / step], gain[i / step + 1], between);
        sound.left[i] *= now;
        sound.right[i] *= now;
    }
}

}  // namespace resc
