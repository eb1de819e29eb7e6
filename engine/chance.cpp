/*
 * Draws random numbers from one shared generator; whole(1, 6) cuts below(6) down to 0..5 and then
 * adds 1.
 */
#include "chance.hpp"

#include <random>

namespace chance {

namespace {
std::mt19937 generator{std::random_device{}()};
}

void seed(unsigned value) { generator.seed(value); }
double below(double top) { return generator() / 4294967296.0 * top; }
double between(double low, double high) { return low + below(high - low); }
int whole(int low, int high) { return low + static_cast<int>(below(high - low + 1)); }

}  // namespace chance
