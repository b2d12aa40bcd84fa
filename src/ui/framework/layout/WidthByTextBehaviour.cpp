/*
 * Sets the text's width to its preferred width plus 1 in each update.
 */
#include "ui/framework/layout/WidthByTextBehaviour.h"

void WidthByTextBehaviour::Update() {
  if (const auto text = GetComponent<engine::Text>())
    text->GetRect().SetSize(engine::Horizontal, text->PreferredWidth() + 1);
}
