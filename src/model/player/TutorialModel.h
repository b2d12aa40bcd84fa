#pragma once
#include <array>
#include <string>
#include <vector>

#include "model/core/GameModelContext.h"

struct TutorialSessionData {
  std::vector<std::string> Groups;  ///< the completed sequences
};
BOOST_DESCRIBE_STRUCT(TutorialSessionData, (), (Groups))

class ITutorialModel : public IReadOnlyModel {
 public:
  virtual bool IsTutorialSequenceCompleted(const std::string& sequenceId) const = 0;
};

/// Remembers which sequences of the tutorial the player has completed.
class TutorialModel : public ModelOf<TutorialSessionData>, public ITutorialModel {
 public:
  struct OnTutorialSequenceFinished : IEvent {};
  struct OnTutorialSequenceChanged : IEvent {};

  /// While one of these runs, the shop's tutorial containers are free and the turntable opens at its end.
  static constexpr std::array<std::string_view, 3> TRIGGER_REGION2_UNLOCK{
      "trigger_region2_unlocked", "trigger_region2_unlockedB", "trigger_region2_unlockedC"};

  void Init() override {
    if (!Data) Data = MakeShared<TutorialSessionData>();
  }
  void SetTutorialSequenceComplete(const std::string& sequenceId) {
    if (!IsTutorialSequenceCompleted(sequenceId)) Data->Groups.push_back(sequenceId);
    Context().Trigger(OnTutorialSequenceFinished{});
  }
  bool IsTutorialSequenceCompleted(const std::string& sequenceId) const override {
    return std::ranges::find(Data->Groups, sequenceId) != Data->Groups.end();
  }
};

struct TutorialSequenceCompleteInput {
  std::string Group;
};
BOOST_DESCRIBE_STRUCT(TutorialSequenceCompleteInput, (), (Group))
