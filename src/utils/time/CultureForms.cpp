#include "utils/time/CultureForms.h"

#include <langinfo.h>
#include <locale.h>

#include <memory>

#include "engine/text/Font.h"
#include "engine/text/FontFace.h"
#include "engine/text/Utf8.h"

namespace {

using Culture = std::unique_ptr<std::remove_pointer_t<locale_t>, decltype(&::freelocale)>;

Culture Find(const char* name) {
  Culture found(::newlocale(LC_TIME_MASK, name, nullptr), &::freelocale);
  // Those of languages begin with a small letter.
  const bool isNeutral = found && *::nl_langinfo_l(_NL_LOCALE_NAME(LC_TIME), found.get()) < 'a';
  return isNeutral ? Culture(nullptr, &::freelocale) : std::move(found);
}

/// The game's fonts have all its signs: not those of Korean dates.
bool CanBeShown(std::string_view text) {
  return std::ranges::all_of(engine::FromUtf8(text), [](char32_t sign) {
    const engine::FontFace* face = engine::Font::Default().FaceFor(sign, false).Face;
    return face != nullptr && face->Has(sign);
  });
}

std::string Write(const std::tm& time, const char* pattern, const Culture& culture, const char* plainPattern) {
  std::array<char, 256> text{};
  if (culture) ::strftime_l(text.data(), text.size(), pattern, &time, culture.get());
  if (!culture || !CanBeShown(text.data())) std::strftime(text.data(), text.size(), plainPattern, &time);
  return text.data();
}

/// There may be a form for them (T_FMT_AMPM) that the culture does not use.
bool HasHalfDays(const Culture& culture) {
  const std::string_view pattern = culture ? ::nl_langinfo_l(T_FMT, culture.get()) : "";
  return pattern.find("%r") != pattern.npos || pattern.find("%p") != pattern.npos;
}

}  // namespace

std::string CultureForms::ShortDate(const std::tm& time, const char* culture) {
  return Write(time, "%x", Find(culture), "%Y-%m-%d");
}

std::string CultureForms::ShortTime(const std::tm& time, const char* culture) {
  const Culture found = Find(culture);
  return Write(time, HasHalfDays(found) ? "%-I:%M %p" : "%H:%M", found, "%H:%M");
}
