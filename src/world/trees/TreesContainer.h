#pragma once
#include "world/trees/TreesBuilder.h"

/// In content it names the template with its points: {"Type": "TreesContainer", "Source": "trees/StationPoints"}.
class TreesContainer : public engine::Asset {
 public:
  std::optional<Trees> Data;
  engine::Ref<engine::SceneObject> Source;

  TreesContainer& Init(std::optional<Trees> data) {
    Data = std::move(data);
    return *this;
  }
  void OnLoad() override { Init(TreesBuilder::Build(Source)); }

  BOOST_DESCRIBE_CLASS(TreesContainer, (), (Source), (), ())
};
