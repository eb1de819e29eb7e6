// A placeholder for a picture that hasn't been drawn yet.
#pragma once

#include <string>

#include "png.hpp"

Image labelled_box(int width, int height, const std::string& name, int frame);
