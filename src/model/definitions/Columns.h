#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "model/definitions/DefinitionUtils.h"
#include "model/values/RewardVO.h"

/// What a row works out from its columns: made at the first call and kept. A failure is not kept.
template <class T>
class Kept {
 public:
  template <class Make>
  const T& operator()(Make make) const {
    if (!_value) _value = make();
    return *_value;
  }

 private:
  mutable std::optional<T> _value;
};

/// A text column that is unpacked when it is first asked for: `row->WagonIds()`. `Raw` is the text as it stands.
template <class T, T (*Unpack)(const std::string& text)>
class PackedColumn {
 public:
  std::string Raw;

  const T& operator()() const {
    return _value([this] { return Unpack(Raw); });
  }

  std::string ToText() const { return Raw; }
  static bool FromText(std::string_view text, PackedColumn& result) {
    result.Raw = text;
    return true;
  }
  friend bool operator==(const PackedColumn& left, const PackedColumn& right) { return left.Raw == right.Raw; }

 private:
  Kept<T> _value;
};

using IntListColumn = PackedColumn<std::vector<std::int32_t>, &DefinitionUtils::ParseIds>;
using TextListColumn = PackedColumn<std::vector<std::string>, &DefinitionUtils::ParseTexts>;
using NameListColumn = PackedColumn<std::vector<std::string>, &DefinitionUtils::ParseNames>;
using JobRequirementsColumn = PackedColumn<std::vector<JobRequirementData>, &DefinitionUtils::ParseJobRequirements>;
using ColorColumn = PackedColumn<engine::Color, &DefinitionUtils::ParseColor>;
using ColorListColumn = PackedColumn<std::vector<engine::Color>, &DefinitionUtils::ParseColors>;
using OffsetColumn = PackedColumn<engine::Vector2, &DefinitionUtils::ParseOffset>;

template <class T>
using JsonColumn = PackedColumn<T, &DefinitionUtils::ParseJson<T>>;
using RewardColumn = JsonColumn<RewardVO>;
using PriceColumn = JsonColumn<ArticleVO>;

/// An enumerator by name; a text without one stands for `Fallback`.
template <auto Fallback>
using NameColumn = PackedColumn<decltype(Fallback), &DefinitionUtils::ParseName<Fallback>>;
