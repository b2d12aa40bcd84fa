#pragma once
#include "backend/localization/LocalizationProvider.h"
#include "model/values/ArticleVO.h"

namespace GameFormatUtils {

/// A price as buttons show it: its amount, or "Free".
inline std::string FormatArticle(const ArticleVO& article) {
  return article.Amount > 0 ? std::to_string(article.Amount) : LocalizationProvider::Translate("GUI553");
}

}  // namespace GameFormatUtils
