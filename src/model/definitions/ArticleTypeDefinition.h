#pragma once
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// How a type of article looks in the regular game and in an event.
struct ArticleTypeDefinition : DefinitionBase {
  static constexpr std::string_view Table = "article_type";

  std::int32_t Id = 0;
  std::int32_t EventId = 0;  ///< 0: the regular game
  ColorColumn UiBackgroundColor;

  ::ArticleType ArticleType() const { return static_cast<::ArticleType>(Id); }
};
BOOST_DESCRIBE_STRUCT(ArticleTypeDefinition, (), (Id, EventId, UiBackgroundColor))
