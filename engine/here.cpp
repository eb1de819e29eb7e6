/*
 * Reports the machine's clock and region until a pretended value is set, which then takes their
 * place.
 */
#include "here.hpp"

#include <SDL.h>

#include <optional>

namespace here {

namespace {
std::optional<std::time_t> pretended_time;
std::optional<std::string> pretended_region;
constexpr std::time_t some_sunday = 20240 * 86400;  // 1 June 2025
}  // namespace

std::tm local_time() {
    std::tm local{};
    const std::time_t now = std::time(nullptr);
    // The pretended time is counted in UTC, so it is also split in UTC; localtime_r would shift
    // the hour by the machine's time zone.
    if (pretended_time) gmtime_r(&*pretended_time, &local);
    else localtime_r(&now, &local);
    return local;
}

std::string region() {
    if (pretended_region) return *pretended_region;
    std::string country;
    SDL_Locale* preferred = SDL_GetPreferredLocales();  // the best one first
    if (preferred && preferred->language && preferred->country) country = preferred->country;
    SDL_free(preferred);
    for (char& letter : country) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    return country;
}

// Weekday 2 at 13:05:00 is ((48 + 13) * 60 + 5) * 60 = 219900 seconds after that Sunday's
// midnight.
void pretend_time(int weekday, int hour, int minute, int second) { pretended_time = some_sunday + ((weekday * 24 + hour) * 60 + minute) * 60 + second; }
void pretend_region(const std::string& country) { pretended_region = country; }

}  // namespace here
