#pragma once
#include <string>
#include <vector>

#include "engine/resources/Asset.h"

namespace engine {

class FontFace;

/// Font files in the order in which a character is looked for. A path starts below content/resources/fonts or the
/// system's font folder.
///
///   {"Type": "Font", "Files": [{"Regular": "truetype/manrope/Manrope-Medium.ttf", "Bold": "…"}, …]}
class Font : public Asset {
 public:
  struct File {
    std::string Regular;
    std::string Bold;  ///< may be empty: then the regular one is thickened
    BOOST_DESCRIBE_CLASS(File, (), (Regular, Bold), (), ())
  };
  std::vector<File> Files;

  /// A face for the character; the first one when none has it. Fails only when there is no font at all.
  struct Choice {
    const FontFace* Face = nullptr;
    bool Embolden = false;
  };
  Choice FaceFor(char32_t character, bool bold) const;

  /// What texts without a font use: Latin, Cyrillic, Greek, Japanese, Hebrew and Arabic letters.
  static const Font& Default();

  BOOST_DESCRIBE_CLASS(Font, (), (Files), (), ())
};

}  // namespace engine
