#pragma once
#include "backend/localization/LocalizationProvider.h"
#include "model/values/ArticleVO.h"

namespace GameFormatUtils {

/// A price as buttons show it: its amount, or "Free".
inline std::string FormatArticle(const ArticleVO& article) {
  return article.Amount > 0 ? std::to_string(article.Amount) : LocalizationProvider::Translate("GUI553");
}

/// That the player has not enough of it, and how more comes.
std::string FormatMissing(std::int32_t articleId);

}  // namespace GameFormatUtils
