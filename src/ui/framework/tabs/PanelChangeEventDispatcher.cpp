/*
 * Works out the page from how far the content is scrolled, and reports it during a drag only when
 * it changes.
 */
#include "ui/framework/tabs/PanelChangeEventDispatcher.h"

using engine::RectTransform;

int PanelChangeEventDispatcher::ActivePanel() const {
  const RectTransform& content = *(MainScrollRect ? MainScrollRect : GetComponent<engine::ScrollView>())->Content;
  // Keeps the division from a zero width and the clamp from an upper bound below 0.
  if (NumberOfPanels < 1 || content.Width() <= 0) return 0;
  // Five panels in a width of 5000 are 1000 each: x = -1400 gives 1.4, page 1, and x = -1600 gives
  // 1.6, page 2.
  const float panels = -content.AnchoredPosition().x / (content.Width() / static_cast<float>(NumberOfPanels));
  return std::clamp(engine::RoundToInt(panels), 0, NumberOfPanels - 1);
}

void PanelChangeEventDispatcher::OnDrag(engine::PointerEventData&) {
  const int panel = ActivePanel();
  // The new page is stored before the callback runs. Page 0 counts as reported from the start.
  if (std::exchange(_reportedPanel, panel) != panel) OnPanelChanged(panel);
}
