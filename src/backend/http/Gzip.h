#pragma once
#include <string>
#include <string_view>

std::string Gzip(std::string_view text);
