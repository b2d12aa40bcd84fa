/*
 * Shows a contractor's skeleton on a set of graphics. Init notes the skin, sets flip and offset,
 * and starts a load; when that arrives, Show hands the figure to the graphics and then applies the
 * noted skin. Flip and offset are worked out from the state in which a graphic was first seen, so
 * repeated calls do not add up.
 */
#include "ui/framework/animation/ContractorSkeletonBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/definitions/ContractorDefinition.h"
#include "ui/framework/animation/SkeletonGraphicUtils.h"

using engine::Ref;

void ContractorSkeletonBehaviour::Init(const ContractorDefinition& contractor) {
  Init(contractor.Skeleton, contractor.Skin, contractor.FlipX, contractor.PosOffset());
}

void ContractorSkeletonBehaviour::Init(const std::string& skeleton, std::string skin, int flipMode,
                                       engine::Vector2 offset) {
  if (SkeletonGraphics.empty()) return;
  _skin = std::move(skin);
  // Begins before the check for an empty name, so that hiding the figure also outdates a load that
  // is still under way.
  const auto isLatest = _request.Begin();
  if (skeleton.empty()) return Show(nullptr);

  ApplyXFlip(flipMode);
  ApplyOffset(offset);
  const auto onLoaded = [this, isLatest](Ref<engine::Lived> loaded) {
    const auto figure = engine::Resources::Pick<engine::SkeletonDataAsset>(loaded);
    // A figure that arrives after a newer Init is dropped, or it would replace the one asked for
    // last.
    if (figure && isLatest()) Show(figure);
  };
  // The callback captures this component, so it is tied to it as its owner.
  Context()->AssetManager->LoadContractorSkeleton(skeleton,
                                                  engine::Delegate<Ref<engine::Lived>>(onLoaded).OwnedBy(this));
}

void ContractorSkeletonBehaviour::Show(const Ref<engine::SkeletonDataAsset>& figure) {
  for (const Ref<engine::SkeletonGraphic>& graphic : SkeletonGraphics) {
    if (graphic) {
      SkeletonGraphicUtils::SetSkeletonDataAsset(*graphic, figure);
    } else if (Context()->IsDebug()) {
      Log::Error("Object: '" + Object().Name + "' has NULL in list: 'SkeletonGraphics'", "ART");
    }
  }
  // Comes after the new data is set, because SetSkin passes over graphics that have none.
  SetSkin(_skin);
}

void ContractorSkeletonBehaviour::SetSkin(const std::string& name) {
  if (name.empty()) return;
  // Kept even when no graphic has data yet, so a skin chosen during a load is applied once the
  // figure is there.
  _skin = name;
  for (const Ref<engine::SkeletonGraphic>& graphic : SkeletonGraphics) {
    if (graphic && graphic->SkeletonData) graphic->SetSkin(name);
  }
}

void ContractorSkeletonBehaviour::ApplyXFlip(int mode) {
  if (mode < 0 || mode > 3) return;
  for (const Original& original : Originals()) {
    // Indexed by the mode. For a template that is flipped, 0 gives true, 1 false, 2 false and 3
    // true.
    const bool flips[] = {original.FlipX, !original.FlipX, false, true};
    original.Graphic->FlipX = flips[mode];
  }
}

// A template at x 10 with an offset of 5 ends at 15, however often this is called.
void ContractorSkeletonBehaviour::ApplyOffset(engine::Vector2 offset) {
  for (const Original& original : Originals())
    original.Graphic->GetRect().SetAnchoredPosition(original.Position + offset);
}

const std::vector<ContractorSkeletonBehaviour::Original>& ContractorSkeletonBehaviour::Originals() {
  for (const Ref<engine::SkeletonGraphic>& graphic : SkeletonGraphics) {
    // Each graphic is recorded once, before its first change here. Recording it again would take a
    // moved or flipped state for the template's.
    if (!graphic || std::ranges::count(_originals, graphic, &Original::Graphic) > 0) continue;
    _originals.push_back({graphic, graphic->GetRect().AnchoredPosition(), graphic->FlipX});
  }
  return _originals;
}
