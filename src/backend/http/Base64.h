#pragma once
#include <string>
#include <string_view>

/// The standard alphabet, padded, on one line.
std::string ToBase64(std::string_view bytes);
