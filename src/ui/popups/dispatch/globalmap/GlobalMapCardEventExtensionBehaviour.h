/*
 * Declares the event part of a region's card. Init takes the region and its progression, Update
 * overrides the behaviour's update hook, and the private helpers deal with the header's text,
 * colour and end moment.
 */
#pragma once
#include "engine/core/Shared.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class CountdownBehaviour;
class PresentationContext;
struct EventData;
struct RegionDefinition;
struct RegionProgressionData;

/// What the card of an event's region shows on top: whether the event has begun, and for how long.
class GlobalMapCardEventExtensionBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const RegionDefinition& region, Shared<RegionProgressionData> progression);
  void Update() override;

 private:
  void UpdateHeader();
  void SetHeader(const std::string& text, engine::Color color, DateTime until);

  engine::Ref<engine::SceneObject> Ribbon, RegionHolder;
  engine::Ref<CountdownBehaviour> Countdown;
  engine::Ref<engine::Text> SubtitleText;
  // Opaque white. The colours are described below together with the scene references, while the
  // underscored runtime state is not.
  engine::Color DefaultColor{1, 1, 1, 1};
  engine::Color NotStartedColor{0, 1, 0, 1};
  engine::Color EndedColor{1, 0, 0, 1};
  Shared<EventData> _event;
  Shared<RegionProgressionData> _progression;
  // MaxValue stands for no known change, as no current time gets past it.
  DateTime _headerChangesAt = DateTime::MaxValue();
  BOOST_DESCRIBE_CLASS(GlobalMapCardEventExtensionBehaviour, (), (), (),
                       (Ribbon, RegionHolder, Countdown, SubtitleText, DefaultColor, NotStartedColor, EndedColor))
};
