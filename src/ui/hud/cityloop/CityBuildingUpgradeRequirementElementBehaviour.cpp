/*
 * Draws one required article as its icon and "held / needed", with the held amount read from the
 * warehouse by Init or given directly to Set.
 */
#include "ui/hud/cityloop/CityBuildingUpgradeRequirementElementBehaviour.h"

#include <fmt/format.h>

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/warehouse/WarehouseModel.h"
#include "utils/colors/ColorUtils.h"

void CityBuildingUpgradeRequirementElementBehaviour::Init(ArticleVO requiredArticle) {
  Set(requiredArticle, Context()->GetModel<IWarehouseModel>()->GetAmount(requiredArticle.Id));
}

// Holding exactly the required amount is enough: 5 of 5 gives a plain "5 / 5" and the check mark.
// With 3 of 5 the 3 alone is wrapped in the RedText colour and the mark is hidden.
void CityBuildingUpgradeRequirementElementBehaviour::Set(ArticleVO requiredArticle, std::int32_t currentAmount) {
  const bool isEnough = currentAmount >= requiredArticle.Amount;
  const std::string held = isEnough ? std::to_string(currentAmount)
                                    : fmt::format("{}{}</color>", ColorUtils::ToRichTextTag(RedText), currentAmount);
  if (CheckMark) CheckMark->SetActive(isEnough);
  IconAndText.Set(Context()->AssetManager->GetArticleSprite(requiredArticle),
                  fmt::format("{} / {}", held, requiredArticle.Amount));
}
