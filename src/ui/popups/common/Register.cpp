/*
 * Makes the shared popups and tiles of this folder known to the engine in one call.
 */
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/common/ArticleBehaviour.h"
#include "ui/popups/common/ArticleInfoPopupBehaviour.h"
#include "ui/popups/common/ArticlePopupBehaviour.h"
#include "ui/popups/common/CityPlansTooltipBehaviour.h"
#include "ui/popups/common/ReplacePopupBehaviour.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
#include "ui/popups/common/TrainCardLimitBehaviour.h"

void RegisterUiPopupsCommon() {
  // The list and the includes go together: a new component needs both its header above and its
  // class here. Headers of components that are not in the list do not register anything by
  // themselves.
  engine::RegisterComponents<ArticleBehaviour, ArticleInfoPopupBehaviour, ArticlePopupBehaviour,
                             CityPlansTooltipBehaviour, ReplacePopupBehaviour, RequiredArticleElementBehaviour,
                             TrainCardLimitBehaviour>();
}
