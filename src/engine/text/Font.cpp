/*
 * Picks a font face for a single character by walking a font's files in order. File names are
 * resolved to paths, and the opened faces are kept in a map for the whole run, shared by all fonts
 * that name the same file.
 */
#include "engine/text/Font.h"

#include <filesystem>
#include <map>

#include "engine/frame/Engine.h"
#include "engine/log/Logger.h"
#include "engine/text/FontFace.h"

namespace engine {
namespace {

std::filesystem::path Locate(const std::string& name) {
  std::vector<std::filesystem::path> folders{"/usr/share/fonts"};
  if (const Engine* engine = Engine::Find()) {
    // Put in front, so the game's own copy wins over a system font of the same name; without an
    // engine only the system folder is searched.
    folders.insert(folders.begin(), engine->Options().ContentFolder / "resources/fonts");
  }
  for (const std::filesystem::path& folder : folders) {
    if (std::filesystem::is_regular_file(folder / name)) return folder / name;
  }
  return {};
}

/// Opened once and kept; a missing one is reported once.
const FontFace* FaceOf(const std::string& name) {
  static std::map<std::string, std::unique_ptr<FontFace>> faces;
  const auto known = faces.find(name);
  if (known != faces.end()) return known->second.get();
  std::unique_ptr<FontFace> face = FontFace::Open(Locate(name).string());
  if (face == nullptr) {
    Logger::Write(LogType::Error, "Font file " + name + " is missing: tools/prepare installs the game's fonts");
  }
  // A failed open is stored as null too, which keeps later lookups from searching the disk and
  // logging again.
  return faces.emplace(name, std::move(face)).first->second.get();
}

}  // namespace

Font::Choice Font::FaceFor(char32_t character, bool bold) const {
  Choice first;
  for (const File& file : Files) {
    // Bold text in a file without a bold version uses the regular face and asks for emboldening:
    // the second default file does so for Japanese.
    const bool hasBold = bold && !file.Bold.empty();
    const FontFace* face = FaceOf(hasBold ? file.Bold : file.Regular);
    if (face == nullptr) continue;
    if (face->Has(character)) return {face, bold && !hasBold};
    // Remembers the first face that opened, so a character found nowhere still gets a face to be
    // drawn with.
    if (first.Face == nullptr) first = {face, bold && !hasBold};
  }
  return first;
}

const Font& Font::Default() {
  static const Font font = [] {
    Font made;
    made.Files = {{"truetype/manrope/Manrope-Medium.ttf", "truetype/manrope/Manrope-ExtraBold.ttf"},
                  {"truetype/motoya-l-maruberi/MTLmr3m.ttf", ""},
                  {"truetype/dejavu/DejaVuSans.ttf", "truetype/dejavu/DejaVuSans-Bold.ttf"}};
    return made;
  }();
  return font;
}

}  // namespace engine
