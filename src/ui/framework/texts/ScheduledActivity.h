#pragma once
#include <string>

#include "engine/core/Shared.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/IScheduled.h"

class PresentationContext;

/// Says when something starts, when it ends, or that it is over: a text, and the time in a second line.
class ScheduledActivityBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(Shared<const IScheduled> activity);
  void Clear();

  void OnEnable() override { Restart(); }
  void OnDisable() override;

 private:
  void Restart();
  void Refresh();
  void Show(const std::string& key, bool showsTime, TimeSpan time) const;

  engine::Ref<engine::Text> _text;
  std::string _startsInLocaKey = "GUI439";
  bool _showStartsInTime = true;
  std::string _endsInLocaKey = "GUI937";
  bool _showEndsInTime = true;
  std::string _finishedLocaKey = "GUI022";
  bool _showFinishedTime = true;

  Shared<const IScheduled> _activity;

  BOOST_DESCRIBE_CLASS(ScheduledActivityBehaviour, (), (), (),
                       (_text, _startsInLocaKey, _showStartsInTime, _endsInLocaKey, _showEndsInTime, _finishedLocaKey,
                        _showFinishedTime))
};

/// A countdown that hides itself when what it is given cannot be played at that moment.
class ScheduledActivityPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(Shared<const IScheduled> activity);

  void Update() override;

 private:
  void Refresh() const;

  engine::Ref<engine::Text> _countdownText;
  engine::Ref<engine::Text> _startsInText;  ///< may be none

  Shared<const IScheduled> _scheduledActivity;

  BOOST_DESCRIBE_CLASS(ScheduledActivityPanelBehaviour, (), (), (), (_countdownText, _startsInText))
};
