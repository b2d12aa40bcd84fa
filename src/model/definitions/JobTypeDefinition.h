#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// How one kind of job behaves.
struct JobTypeDefinition : DefinitionBase {
  static constexpr std::string_view Table = "job_type";
  static constexpr ColumnName Columns[] = {{"IsVisibleInJobList", "show_in_joblist"},
                                           {"PriorityInJobList", "priority_in_joblist"},
                                           {"HasVisibleDifficulty", "show_difficulty"},
                                           {"WaitTimeInSeconds", "wait_time"}};

  // These have windows of their own.
  static constexpr std::string_view FactoryPopup = "factory";
  static constexpr std::string_view JourneyPopup = "journey";

  std::int32_t Id = 0;
  ColorColumn BackgroundColor;
  bool Repeatable = false;
  bool Cancelable = false;
  bool HasLine = false;  ///< it belongs to the story of a job location
  bool IsVisibleInJobList = false;
  std::int32_t PriorityInJobList = 0;  ///< higher stands higher
  bool ForceRegionCollect = false;
  bool HasVisibleDifficulty = false;
  std::string PopupType;
  bool IsSingleExpedition = false;     ///< done by one trip
  std::int32_t WaitTimeInSeconds = 0;  ///< before such a job becomes available

  std::int32_t Key() const { return Id; }
  bool ShowCountdown() const { return WaitTimeInSeconds > 0; }
  std::string ToString() const {
    return "job_type id=" + std::to_string(Id) + " show_in_joblist=" + (IsVisibleInJobList ? "True" : "False");
  }
};
BOOST_DESCRIBE_STRUCT(JobTypeDefinition, (),
                      (Id, BackgroundColor, Repeatable, Cancelable, HasLine, IsVisibleInJobList, PriorityInJobList,
                       ForceRegionCollect, HasVisibleDifficulty, PopupType, IsSingleExpedition, WaitTimeInSeconds))
