#pragma once
#include "engine/core/Ref.h"

namespace engine {
class Text;
}

namespace Ostrel {

struct TextMeshTweenUtils {
  /// Shows one character of a text larger or smaller around its own centre. Others and the text itself stay.
  static void Scale(const engine::Ref<engine::Text>& text, int characterIndex, float scale);
};

}  // namespace Ostrel
