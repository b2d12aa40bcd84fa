#pragma once
#include <string>
#include <string_view>

/// The white space of all scripts, in UTF-8 texts.
namespace engine {

std::string WithoutWhiteSpace(std::string_view text);
/// Empty or nothing but white space.
bool IsBlank(std::string_view text);

}  // namespace engine
