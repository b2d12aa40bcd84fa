#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

class PresentationContext;
struct ArticleDefinition;

/// Decides where the popups of an article lead the player for more of it.
namespace ArticleInfoHelper {

struct Shortcut {
  engine::Ref<engine::Button> Button;
  engine::Ref<engine::Text> Label;
};

/// Hides what the article has no use for. Its hint shows when there is no first shortcut.
void InitArticleShortcutButtons(const ArticleDefinition& article, const Shortcut& first, const Shortcut& second,
                                engine::Text& otherText, PresentationContext& context);
/// The article has a destination in the player's region or the one before, and the player cannot go there yet.
bool IsDestinationLocked(const ArticleDefinition& article, const PresentationContext& context);

}  // namespace ArticleInfoHelper
