#pragma once
#include "model/definitions/DefinitionBase.h"

/// A kind of task list.
struct TaskListDefinition : DefinitionBase {
  static constexpr std::string_view Table = "task_list";
  static constexpr ColumnName Columns[] = {{"ListType", "type"}, {"IsCancelable", "cancelable"}};

  std::string ListType;
  bool IsCancelable = false;  ///< its tasks can be cancelled
};
BOOST_DESCRIBE_STRUCT(TaskListDefinition, (), (ListType, IsCancelable))
