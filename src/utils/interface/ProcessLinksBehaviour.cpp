/*
 * Turns a click on a text's link into an action. Both click handlers ask LinkUnder for an id and
 * stop when it is empty; one then acts by LinkAction, the other opens the id as an address.
 * SetLinkToColor has no part in clicks: it writes colours into the vertices of the finished text
 * layout.
 */
#include "utils/interface/ProcessLinksBehaviour.h"

#include "engine/device/Device.h"
#include "engine/frame/Engine.h"

namespace {

/// The id of the link under the pointer; empty when there is none.
std::string LinkUnder(const engine::PointerEventData& pointer, const engine::Component& component) {
  const engine::Ref<engine::Text> label = component.GetComponent<engine::Text>();
  if (!label) return {};
  const int link = label->LinkAt(pointer.Position);
  // A link whose own id is empty looks to the callers like no link.
  return link < 0 ? std::string() : label->Layout().Links[static_cast<std::size_t>(link)].Id;
}

}  // namespace

void ProcessLinksBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  const std::string link = LinkUnder(pointer, *this);
  if (!link.empty()) ProcessLink(link);
}

void ProcessLinksBehaviour::ProcessLink(const std::string& link) {
  engine::Device& device = engine::Engine::Get().GetDevice();
  switch (LinkAction) {
    case ProcessLinkAction::OpenURL: return device.OpenUrl(link);
    case ProcessLinkAction::CopyToClipboard: return device.SetClipboard(link);
    case ProcessLinkAction::Custom: return CustomAction.Invoke(link);
  }
}

void OpenHyperlinks::OnPointerClick(engine::PointerEventData& pointer) {
  const std::string link = LinkUnder(pointer, *this);
  if (!link.empty()) engine::Engine::Get().GetDevice().OpenUrl(link);
}

std::vector<std::vector<engine::Color32>> OpenHyperlinks::SetLinkToColor(
    int linkIndex, const std::function<engine::Color32(int, int)>& colorFor) {
  engine::Text& label = *GetComponent<engine::Text>();
  engine::TextLayout& layout = label.EditLayout();
  const engine::TextLink link = layout.Links.at(static_cast<std::size_t>(linkIndex));
  const auto letterAt = [&](int i) { return layout.Characters.at(static_cast<std::size_t>(link.FirstCharacter + i)); };
  const auto verticesOf = [&](const engine::TextCharacter& letter) -> std::vector<engine::TextVertex>& {
    return layout.Meshes.at(static_cast<std::size_t>(letter.Mesh)).Vertices;
  };
  // One entry a letter, invisible ones included; letters that share a mesh repeat the same
  // colours.
  std::vector<std::vector<engine::Color32>> before;
  for (int i = 0; i < link.Length; ++i) {
    std::vector<engine::Color32>& colors = before.emplace_back();
    for (const engine::TextVertex& vertex : verticesOf(letterAt(i))) colors.push_back(vertex.Color);
  }
  // A second loop, because colouring while gathering would put new colours into the later letters'
  // entries.
  for (int i = 0; i < link.Length; ++i) {
    const engine::TextCharacter letter = letterAt(i);
    if (!letter.IsVisible) continue;
    // Gets the letter's number within the link, from 0, and its first corner's index in the mesh.
    const engine::Color32 color = colorFor(i, letter.FirstVertex);
    // A letter is a quad of four neighbouring vertices: first vertex 8 means 8 to 11.
    for (int corner = 0; corner < 4; ++corner)
      verticesOf(letter)[static_cast<std::size_t>(letter.FirstVertex + corner)].Color = color;
  }
  label.MarkDirty();
  return before;
}
