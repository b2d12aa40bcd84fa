/*
 * Describes one choice for hiring a dispatcher for a limited time, with its price in articles and
 * its duration, found by Id.
 */
#pragma once
#include "model/definitions/DefinitionBase.h"
#include "model/values/ArticleVO.h"

/// One way to hire a temporary dispatcher.
struct OfferTemporaryDispatcherDefinition : DefinitionBase {
  static constexpr std::string_view Table = "offer_temporary_dispatcher";

  std::int32_t Id = 0;
  std::int32_t ArticleId = 0;
  std::int32_t ArticleAmount = 0;
  std::int32_t Duration = 0;  ///< seconds
  std::int32_t DispatcherId = 0;
  std::int32_t Ordering = 0;

  std::int32_t Key() const { return Id; }
  // Joins the two price columns: article 5 and amount 20 give {5, 20}.
  ArticleVO PriceArticle() const { return {ArticleId, ArticleAmount}; }
};
BOOST_DESCRIBE_STRUCT(OfferTemporaryDispatcherDefinition, (),
                      (Id, ArticleId, ArticleAmount, Duration, DispatcherId, Ordering))
