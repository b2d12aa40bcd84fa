#pragma once
#include <ctime>
#include <string>

/// Dates and times of day in the short form of a culture, such as "en_GB.UTF-8": by default that of the player's
/// machine. Where it names none (C, POSIX), one that is not installed or one whose signs the game's fonts lack, they
/// stand as 2027-03-04 and 17:05.
namespace CultureForms {

std::string ShortDate(const std::tm& time, const char* culture = "");
std::string ShortTime(const std::tm& time, const char* culture = "");

}  // namespace CultureForms
