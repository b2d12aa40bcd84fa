#pragma once
#include <string>

namespace engine {

/// 128 bits that nobody can guess, as 32 lower-case hexadecimal digits.
std::string NewId();
/// A random GUID: "0f8fad5b-d9cb-469f-a165-70867728950e".
std::string NewGuid();

}  // namespace engine
