/*
 * Gathers reasons to mark the station as bit flags and triggers an event when it raises or clears
 * them. The checks run at Init, on entering the local map and, through Update, while that map is
 * the active screen. Population, factories and ships are compared with the result of the last
 * check, so a condition that merely lasts is not new. Entering the station clears the flags but
 * not those remembered results.
 */
#include "app/presentation/StationPresenter.h"

#include <algorithm>

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenManager.h"
#include "model/city/PopulationModel.h"
#include "model/factories/FactoryModel.h"
#include "model/factories/FactoryProductsInfo.h"
#include "model/ships/ShipModel.h"

void StationPresenter::Init() {
  Context.EventAggregator()->Register(engine::Bind<&StationPresenter::OnScreenChanged>(this));
  Context.EventAggregator()->Register(engine::Bind<&StationPresenter::OnAvatarUnlocked>(this));
  Context.EventAggregator()->Register(engine::Bind<&StationPresenter::OnCompanyRankClaimed>(this));
  CheckStation();
  CheckCompanyRank();
}

void StationPresenter::Dispose() {
  Context.EventAggregator()->Unregister(engine::Bind<&StationPresenter::OnScreenChanged>(this));
  Context.EventAggregator()->Unregister(engine::Bind<&StationPresenter::OnAvatarUnlocked>(this));
  Context.EventAggregator()->Unregister(engine::Bind<&StationPresenter::OnCompanyRankClaimed>(this));
}

void StationPresenter::Update() {
  if (Context.ScreenManager->ActiveScreen() == ScreenEnum::LocalMap) CheckStation();
}

void StationPresenter::CheckStation() {
  CheckPopulation();
  CheckFactories();
  CheckShips();
}

void StationPresenter::CheckPopulation() {
  // While the city loop is inactive, the remembered state stays as it was.
  if (!Context.GetModel<ICityLoopModel>()->IsActive()) return;
  const auto population = Context.GetModel<IPopulationModel>();
  const bool isFull = population->GetCurrent(Context.ServerTime()) >= population->MaxCount();
  // The exchange stands first so that the new state is stored whatever the outcome. Only a change
  // from not full to full raises the flag.
  if (!std::exchange(_wasPopulationFull, isFull) && isFull) RaiseOnce(Population);
}

void StationPresenter::CheckFactories() {
  bool isAnyNew = false;
  FactoryProductsInfo products;
  for (const Shared<FactoryData>& factory : Context.GetModel<IFactoryModel>()->GetFactories()) {
    products.Update(*factory, Context.ServerTime());
    if (products.IsStuck()) {
      // True only for an id that was not in the set: with 3 known and 3 and 5 stuck, only 5 counts
      // as new.
      isAnyNew |= _stuckFactories.insert(factory->Id()).second;
    } else {
      // Forgetting it lets the same factory count again when it next gets stuck.
      _stuckFactories.erase(factory->Id());
    }
  }
  if (isAnyNew) RaiseOnce(Factory);
}

void StationPresenter::CheckShips() {
  const bool hasArrived = std::ranges::any_of(Context.GetModel<IShipModel>()->GetShips(),
                                              [&](const auto& ship) { return ship->Arrived(Context.ServerTime()); });
  // One flag stands for all ships, so a second arrival while the first still waits raises nothing.
  if (!std::exchange(_hadShipArrived, hasArrived) && hasArrived) RaiseOnce(Ship);
}

void StationPresenter::CheckCompanyRank() {
  // Also runs after a claim, since another rank may be claimable by then.
  if (Context.GetModel<IPlayerModel>()->GetCompanyRankStatus() == CompanyRankClaimStatus::CanClaim) Raise(CompanyRank);
}

void StationPresenter::Raise(NotificationType flag) {
  _notification = static_cast<NotificationType>(_notification | flag);
  Context.EventAggregator()->Trigger(OnStationNotificationChanged{});
}

void StationPresenter::RaiseOnce(NotificationType flag) {
  if ((_notification & flag) == 0) Raise(flag);
}

void StationPresenter::OnScreenChanged(const OnScreenChangedEvent& event) {
  if (event.ToScreen == ScreenEnum::LocalMap) CheckStation();
  if (event.ToScreen != ScreenEnum::Station) return;
  // A factory that is still stuck stays in its set and does not bring the marker back.
  _notification = None;
  Context.EventAggregator()->Trigger(OnStationNotificationChanged{});
}

void StationPresenter::OnAvatarUnlocked(const PlayerPresenter::OnAvatarUnlocked&) {
  if (Context.PlayerPresenter->AnyRecentlyUnlockedAvatars()) Raise(Avatar);
}
