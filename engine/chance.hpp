// Random numbers. Test plays set the seed, so that every run gets the same ones.
#pragma once

#include <initializer_list>

namespace chance {
void seed(unsigned);
double below(double top);  // 0 <= result < top
double between(double low, double high);
int whole(int low, int high);  // both ends included
template <class T>
T one_of(std::initializer_list<T> choices) {
    return choices.begin()[whole(0, static_cast<int>(choices.size()) - 1)];
}
}  // namespace chance
