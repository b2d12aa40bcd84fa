#pragma once
#include "model/definitions/DefinitionBase.h"

/// A heading inside the job list.
struct JobListDividerDefinition : DefinitionBase {
  static constexpr std::string_view Table = "job_list_divider";

  std::int32_t PriorityThreshold = 0;  ///< stands above the jobs of lower priority
  std::string NameLocaKey;

  std::int32_t Key() const { return PriorityThreshold; }
};
BOOST_DESCRIBE_STRUCT(JobListDividerDefinition, (), (PriorityThreshold, NameLocaKey))
