#pragma once
#include "model/core/ModelBase.h"

struct TaskListSessionData {};
BOOST_DESCRIBE_STRUCT(TaskListSessionData, (), ())

class ITaskListModel : public IReadOnlyModel {};

class TaskListModel : public ModelOf<std::vector<TaskListSessionData>>, public ITaskListModel {
 public:
  void Init() override {}
};
