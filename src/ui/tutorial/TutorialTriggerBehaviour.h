#pragma once
#include "app/screens/ScreenInitParameters.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ArticleVO.h"
#include "utils/scene/ReferencableTypes.h"

class PresentationContext;
class TutorialSequenceBehaviour;

/// Starts the sequence beside it when an event finds all its conditions met.
class TutorialTriggerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  ReferencableEvent EventType;
  bool CheckConditionsOnStart = false;
  /// On: it works only against a development server.
  bool EditorOnly = true;

  std::vector<std::string> CompletedTutorialSequences;
  bool AnySequence = false;  ///< one of those is enough
  std::vector<std::string> IncompleteTutorialSequences;
  std::int32_t LevelCondition = 0;
  std::int32_t MaxLevelCondition = 0;  ///< 0: none
  std::vector<ArticleVO> ArticleConditions;
  std::vector<std::int32_t> TrainsObtained;
  std::vector<std::int32_t> LocationsMustExist;
  ScreenEnum ScreenCondition = ScreenEnum::Station;
  bool ExcludeChosenScreen = false;
  std::int32_t ActiveRegionId = -1;  ///< 0 or less: any
  ReferencablePopup PopupCondition;

  /// Logs the number of each condition that fails now, for the authors of lessons.
  void TestConditions() const;

  void Start() override;

 private:
  engine::Routine Begin();
  /// For the next event only.
  void RegisterEvent();
  void CheckConditions();
  void TriggerTutorialSequence() const;
  /// Counted from 1. The region, and sequences of which one is enough or none may be done, are not among them.
  std::vector<int> FailingConditions() const;
  bool IsRunning() const;
  bool IsAboveMaxLevel() const;
  bool IsRegionRight() const;
  bool AreSequencesRight() const;
  static bool IsLessonCompleted(const std::string& sequenceId);
  static bool OwnsTrain(std::int32_t definitionId);
  static bool KnowsLocation(std::int32_t locationId);

  engine::Ref<TutorialSequenceBehaviour> _sequence;

  BOOST_DESCRIBE_CLASS(TutorialTriggerBehaviour, (),
                       (EventType, CheckConditionsOnStart, EditorOnly, CompletedTutorialSequences, AnySequence,
                        IncompleteTutorialSequences, LevelCondition, MaxLevelCondition, ArticleConditions,
                        TrainsObtained, LocationsMustExist, ScreenCondition, ExcludeChosenScreen, ActiveRegionId,
                        PopupCondition, TestConditions),
                       (), ())
};
