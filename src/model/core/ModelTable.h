#pragma once
#include <memory>
#include <string_view>
#include <typeindex>
#include <vector>

#include "model/core/ModelBase.h"

/// One line per model of the game: its section in the initial data, its class and the interface that screens read.
struct ModelEntry {
  std::string_view DataName;
  std::type_index Model;
  std::type_index ReadOnlyInterface;
  const reflect::Type& (*Section)();
  std::unique_ptr<ModelBase> (*New)();
  void* (*AsReadOnly)(ModelBase& model);
};

template <class TModel, class TReadOnly>
ModelEntry Model(std::string_view dataName) {
  return {dataName,
          typeid(TModel),
          typeid(TReadOnly),
          &reflect::TypeOf<typename TModel::SessionData>,
          []() -> std::unique_ptr<ModelBase> { return std::make_unique<TModel>(); },
          [](ModelBase& model) -> void* { return static_cast<TReadOnly*>(static_cast<TModel*>(&model)); }};
}

/// In the order in which they are built. Two may share a section.
const std::vector<ModelEntry>& AllModels();
