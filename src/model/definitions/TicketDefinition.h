/*
 * Describes the ticket rows, which say how a category's tickets are made. The row stores plain
 * numbers; methods turn them into a time span and into the article's own row.
 */
#pragma once
#include "engine/time/TimeSpan.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/DefinitionStore.h"

/// A category of tickets for the harbour.
struct TicketDefinition : DefinitionBase {
  static constexpr std::string_view Table = "ticket";
  static constexpr ColumnName Columns[] = {{"MaxCount", "max_tickets"}, {"GeneratesInSeconds", "generates_in"}};

  std::string Category;
  std::int32_t LevelFrom = 0;
  std::int32_t ArticleId = 0;
  std::int32_t MaxCount = 0;  ///< no more are made once the player has so many
  std::int32_t GeneratesInSeconds = 0;

  // A view into Category, valid only as long as this row is.
  std::string_view Key() const { return Category; }
  TimeSpan GeneratesIn() const { return TimeSpan::FromSeconds(GeneratesInSeconds); }
  // Looked up in the store on each call.
  Row<ArticleDefinition> Article() const { return GetDefinitions().Get<ArticleDefinition>(ArticleId); }
};
BOOST_DESCRIBE_STRUCT(TicketDefinition, (), (Category, LevelFrom, ArticleId, MaxCount, GeneratesInSeconds))
