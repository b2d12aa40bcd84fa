#pragma once
#include <string>
#include <vector>

#include "engine/animation/SkeletonGraphic.h"
#include "engine/tasks/LatestRequest.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;
struct ContractorDefinition;

/// A character's animated figure, which is loaded when it is asked for.
class ContractorSkeletonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  std::vector<engine::Ref<engine::SkeletonGraphic>> SkeletonGraphics;

  void Init(const ContractorDefinition& contractor);
  /// An empty name hides the figure.
  void Init(const std::string& skeleton, std::string skin, int flipMode, engine::Vector2 offset);
  /// An empty or unknown one changes nothing.
  void SetSkin(const std::string& name);
  /// 0: as the template has it, 1: the other way round, 2: not flipped, 3: flipped. Any other changes nothing.
  void ApplyXFlip(int mode);
  /// From where the template has it.
  void ApplyOffset(engine::Vector2 offset);

 private:
  struct Original {
    engine::Ref<engine::SkeletonGraphic> Graphic;
    engine::Vector2 Position;
    bool FlipX;
  };

  /// The graphics as they were first seen.
  const std::vector<Original>& Originals();
  void Show(const engine::Ref<engine::SkeletonDataAsset>& figure);

  std::vector<Original> _originals;
  std::string _skin;
  engine::LatestRequest _request;

  BOOST_DESCRIBE_CLASS(ContractorSkeletonBehaviour, (), (SkeletonGraphics), (), ())
};
