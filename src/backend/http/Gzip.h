#pragma once
#include <optional>
#include <string>
#include <string_view>

std::string Gzip(std::string_view text);

/// None when it is not such a text, or not all of it. Unpacks no more than `most` bytes.
std::optional<std::string> Gunzip(std::string_view packed, std::size_t most);
