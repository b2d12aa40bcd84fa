/*
 * Sets the text's box to its preferred height, and the container to that plus both paddings, when
 * Recalculate is called.
 */
#include "ui/framework/layout/TextFitterBehaviour.h"

void TextFitterBehaviour::Recalculate() {
  const float height = _text->PreferredHeight();
  (_textRect ? *_textRect : _text->GetRect()).SetSize(engine::Vertical, height);
  if (_container) _container->SetSize(engine::Vertical, height + _padding.Top + _padding.Bottom);
}
