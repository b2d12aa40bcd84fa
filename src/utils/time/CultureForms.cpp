#include "utils/time/CultureForms.h"

#include <langinfo.h>
#include <locale.h>

#include <memory>

namespace {

using Culture = std::unique_ptr<std::remove_pointer_t<locale_t>, decltype(&::freelocale)>;

Culture Find(const char* name) {
  Culture found(::newlocale(LC_TIME_MASK, name, nullptr), &::freelocale);
  // Those of languages begin with a small letter.
  const bool isNeutral = found && *::nl_langinfo_l(_NL_LOCALE_NAME(LC_TIME), found.get()) < 'a';
  return isNeutral ? Culture(nullptr, &::freelocale) : std::move(found);
}

std::string Write(const std::tm& time, const char* pattern, const Culture& culture) {
  std::array<char, 256> text{};
  const std::size_t length = culture ? ::strftime_l(text.data(), text.size(), pattern, &time, culture.get())
                                     : std::strftime(text.data(), text.size(), pattern, &time);
  return {text.data(), length};
}

/// There may be a form for them (T_FMT_AMPM) that the culture does not use.
bool HasHalfDays(const Culture& culture) {
  const std::string_view pattern = culture ? ::nl_langinfo_l(T_FMT, culture.get()) : "";
  return pattern.find("%r") != pattern.npos || pattern.find("%p") != pattern.npos;
}

}  // namespace

std::string CultureForms::ShortDate(const std::tm& time, const char* culture) {
  const Culture found = Find(culture);
  return Write(time, found ? "%x" : "%Y-%m-%d", found);
}

std::string CultureForms::ShortTime(const std::tm& time, const char* culture) {
  const Culture found = Find(culture);
  return Write(time, HasHalfDays(found) ? "%-I:%M %p" : "%H:%M", found);
}
