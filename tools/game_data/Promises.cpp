/*
 * Opens the draft data file as the game would and looks for rows that read well but cannot be
 * fulfilled. Check first runs typed checks table by table: Each hands every definition to one
 * check and moves a marker along the matching source rows, so that Refuse can name file and line.
 * A last pass walks the raw cells instead, gathering which articles are given and then comparing
 * them with those asked for. Both walks need definitions, cells and source rows in the same order
 * and number. A refusal goes to Problems and the next row is still checked.
 */
#include "Promises.h"

#include <fmt/format.h>

#include <numeric>
#include <set>

#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/CityBuildingDefinition.h"
#include "model/definitions/CityBuildingPrice.h"
#include "model/definitions/CityBuildingUnlockDefinition.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/EventShopItemDefinition.h"
#include "model/definitions/MilestoneDefinition.h"
#include "model/definitions/MilestoneRewardDefinition.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/definitions/OfferRegionProbabilityDefinition.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/ProductDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/definitions/TrainSetDefinition.h"
#include "model/definitions/TrainUpgradeDefinition.h"
#include "model/definitions/WarehouseLevelDefinition.h"
#include "model/shop/ShopUtils.h"
#include "model/values/SpecialArticles.h"

namespace {

using Ids = std::set<std::int32_t>;
using Articles = std::vector<ArticleVO>;

// Keeps references to the cells, the source and the problems, so it must not outlive what the
// caller passed in.
class Promises {
 public:
  Promises(const std::filesystem::path& file, const std::vector<TableCells>& cells, const Source& source,
           Problems& problems)
      : _data(Definitions::Open("", file)), _cells(cells), _source(source), _problems(problems) {}

  // The checks do not depend on each other, since each pass sets the marker anew. Their order is
  // only the order of the messages.
  void Check() {
    Each<TrainDefinition>(&Promises::CheckTrain);
    Each<ContainerDefinition>(&Promises::CheckContainer);
    Each<CityBuildingDefinition>(&Promises::CheckBuilding);
    Each<CityBuildingUnlockDefinition>(&Promises::CheckUnlocks);
    Each<TrainUpgradeDefinition>(&Promises::CheckUpgrade);
    Each<WarehouseLevelDefinition>(&Promises::CheckWarehouse);
    Each<CityBuildingPrice>(&Promises::CheckBuildingPrice);
    Each<MilestoneRewardDefinition>(&Promises::CheckStep);
    Each<ProductDefinition>(&Promises::CheckProduct);
    Each<OfferContainerDefinition>(&Promises::CheckContainerOffer);
    Each<OfferSpecialDefinition>(&Promises::CheckSpecialOffer);
    Each<OfferSpecialPackDefinition>(&Promises::CheckSale);
    Each<EventShopItemDefinition>(&Promises::CheckSale);
    CheckWhatIsAskedFor();
  }

 private:
  // The table is looked up without a test for a miss, which works because ReadSource makes an
  // entry for every table, even one without a file. The marker moves once per definition, so a
  // source row left out of the data file would shift all later messages to wrong lines. That is
  // why main comes here only when no line was refused before.
  template <class T>
  void Each(void (Promises::*check)(const T& row)) {
    _table = &_source.find(T::Table)->second;
    _row = _table->Rows.begin();
    for (const Row<T>& row : _data->Get<T>()) {
      (this->*check)(*row);
      ++_row;
    }
  }
  // Works only inside Each or EachCell: before them the marker points to no row.
  void Refuse(const std::string& what) { _problems.Add(*_table, *_row, what); }

  void CheckTrain(const TrainDefinition& train) {
    if (!_data->Find<TrainSetDefinition>(train.Id)) Refuse("train_set has no wagons for it");
    if ((train.EventId != 0 || train.HasCustomUnlock()) && !train.IsReward())
      Refuse("only a train with \"reward\": 1 stays out of the containers");
    // A container counts only when this train is its single prize; one that lists the train among
    // others does not. The && keeps front() from being called on containers of another kind.
    const auto isMadeForIt = [&](const ContainerDefinition& box) {
      return box.HasUniqueTrain() && box.SpecificTrains().front() == train.Id;
    };
    if (train.IsReward() && !_data->Find<ContainerDefinition>(isMadeForIt))
      Refuse("it needs a container for it alone, in which it is shown when it is won");
    // Levels count from 1 and include the last: a MaxLevel of 3 asks for rows 1, 2 and 3, and each
    // missing one gets its own message.
    for (std::int32_t level = 1; level <= train.MaxLevel; ++level) {
      if (!_data->GetTrainUpgradeDefinition(level, train.Region, train.Rarity))
        Refuse(fmt::format("train_upgrade has no level {} for its region and rarity", level));
    }
  }

  void CheckContainer(const ContainerDefinition& container) {
    const auto sum = [](const std::vector<std::int32_t>& chances) {
      return std::accumulate(chances.begin(), chances.end(), 0);
    };
    // Chances and amounts are two lists read side by side, one place for each rarity. Chances of
    // 70, 30 with the single amount 5 are refused, and so are chances of 70, 0, because a 0 counts
    // as missing.
    if (container.HasAnyTrainParts()) {
      const auto& chances = container.TrainPartRarityChance();
      const auto& amounts = container.TrainPartRarityAmount();
      const auto isMissing = [](std::int32_t number) { return number < 1; };
      // The test for an empty list is needed: two empty lists have the same size and contain no
      // number below 1, so they would pass the other tests.
      if (chances.empty() || chances.size() != amounts.size() || std::ranges::any_of(chances, isMissing) ||
          std::ranges::any_of(amounts, isMissing))
        Refuse("its train parts need a chance and an amount for each rarity: the screens show all of them");
    } else if (sum(container.TrainRarityChance()) == 0) {
      Refuse("its trains need a chance for each rarity");
    }
    // Without a chance for trains there are no published rarities to compare. This also ends the
    // check after the refusal just above, so the same gap is not reported twice.
    if (sum(container.TrainRarityChance()) == 0) return;
    // Which trains can come out depends on the regions, so every row of region probabilities is
    // tried. A container with regions of its own uses those in place of the row's.
    for (const auto& regions : _data->Get<OfferRegionProbabilityDefinition>())
      CheckTrainsOf(container,
                    container.HasRegionTrains() ? container.TrainRegions() : regions->ProbabilityRegionIds());
  }

  /// The screens publish the chances and show these trains.
  void CheckTrainsOf(const ContainerDefinition& container, const std::vector<std::int32_t>& regions) {
    const auto published = ShopUtils::ConvertRarityChancesToFilter(container.TrainRarityChance());
    // Trains that are named are taken as they stand, whatever their region or rarity. Otherwise
    // regions and published rarities choose them.
    const std::vector<std::int32_t> trains =
        container.HasSpecificTrains() ? container.SpecificTrains()
                                      : ShopUtils::FilterTrains(_data->Get<TrainDefinition>(), regions, published);
    std::set<Rarity> given;
    for (const std::int32_t id : trains) {
      const auto train = _data->Get<TrainDefinition>(id);
      given.insert(train->Rarity);
      // The filter above is not told about eras, so a train of another era can be among those
      // shown. The first one ends the check, as one message is enough to send the designer to the
      // row.
      if (container.HasEraTrains() && std::ranges::count(container.TrainEras(), train->Era) == 0)
        return Refuse(fmt::format("it shows {}, which is of another era: name its trains", train->AssetName));
    }
    // The set is sorted and free of duplicates, and the comparison goes place by place, so the
    // published rarities must come in ascending order too. It fails both ways: published 1 and 2
    // with trains of rarity 2 only, or a named train of rarity 3 that has no chance.
    if (!std::ranges::equal(given, published)) Refuse("its chances are not for the rarities of its trains");
  }

  void CheckBuilding(const CityBuildingDefinition& building) {
    const auto levels = static_cast<std::int32_t>(building.UnlockLevels().size());
    // Equal truth values mean both ways or neither: a custom unlock with two levels is refused,
    // and so is no custom unlock with no level.
    if (building.HasCustomUnlock() == (levels > 0)) Refuse("either unlock_level or unlocked_by opens it");
    // Three unlock levels need exactly three price rows. A building with a custom unlock is
    // exempt, as it has no levels to count.
    if (!building.HasCustomUnlock() && _data->GetCityBuildingPriceCount(building.Id) != levels)
      Refuse("city_building_price needs a row for each unlock_level");
    for (const std::int32_t level : building.UnlockLevels()) {
      const auto isOfLevel = [&](const CityBuildingUnlockDefinition& unlock) { return unlock.PlayerLevel == level; };
      if (!_data->Find<CityBuildingUnlockDefinition>(isOfLevel))
        Refuse(fmt::format("city_building_unlock needs a row for player level {}", level));
    }
  }

  /// A building that the last row does not list would be sold as a special one too.
  void CheckUnlocks(const CityBuildingUnlockDefinition& unlock) {
    // The listed count is a running total, not what is new at this level. With unlock levels 2, 5
    // and 5, the row for player level 4 must say 1 and the row for level 5 must say 3.
    for (const auto& building : _data->Get<CityBuildingDefinition>()) {
      const auto isOpen = [&](std::int32_t level) { return level <= unlock.PlayerLevel; };
      const auto count = static_cast<std::int32_t>(std::ranges::count_if(building->UnlockLevels(), isOpen));
      const auto& listed = unlock.BuildingsIdsUnlocked();
      const auto row = std::ranges::find(listed, building->Id, &BuildingsVO::BuildingId);
      // A building that is not listed counts as 0, so it may be left out until its first level is
      // reached.
      if ((row == listed.end() ? 0 : row->Count) != count)
        Refuse(fmt::format("city_building opens {} of {} at this level", count, building->ToString()));
    }
  }

  // The first level finds no row before it and is not compared; the same holds after a gap in the
  // levels.
  void CheckUpgrade(const TrainUpgradeDefinition& upgrade) {
    const auto before = _data->GetTrainUpgradeDefinition(upgrade.Level - 1, upgrade.Region, upgrade.Rarity);
    if (before) CheckRise(before->Price(), upgrade.Price());
    // Only the first article of the price is looked at, so parts have to stand before any gold.
    // The test for an empty price comes first because front() needs an element.
    if (upgrade.Price().empty() || upgrade.Price().front().Id == SpecialArticles::Gold)
      Refuse("a train that is dismantled gives back parts: it needs some");
  }
  void CheckWarehouse(const WarehouseLevelDefinition& level) {
    const auto before = _data->Find<WarehouseLevelDefinition>(level.Level - 1);
    if (before) CheckRise(before->UpgradePrice(), level.UpgradePrice());
  }
  // Offers are numbered within one building, so the earlier price is found by building and number
  // together.
  void CheckBuildingPrice(const CityBuildingPrice& price) {
    const auto before = _data->Find<CityBuildingPrice>([&](const CityBuildingPrice& other) {
      return other.BuildingId == price.BuildingId && other.Offer == price.Offer - 1;
    });
    if (before) CheckRise(before->PriceArticles(), price.PriceArticles());
  }
  void CheckStep(const MilestoneRewardDefinition& step) {
    const std::int32_t end = _data->Get<MilestoneDefinition>(step.MilestoneId)->MaxProgress;
    // A step exactly at the end of the track is still allowed.
    if (step.MilestoneMarkAmount > end) Refuse(fmt::format("its track ends at {}", end));
  }
  // Looks for a product that needs itself, directly or through others. If 5 is made of 7 and 7 of
  // 5, the way grows from 5 to 5, 7 and then 5, 7, 5, and the message names all three. Both
  // products get a message, while one that merely uses 5 gets none, because its own way never
  // returns to its start.
  void CheckProduct(const ProductDefinition& product) {
    std::vector<std::int32_t> way{product.Id};
    if (!LeadsBack(way)) return;
    std::string names;
    for (const std::int32_t article : way) names += (names.empty() ? "" : ", of ") + NameOf(article);
    Refuse("nobody can make the first one: " + names);
  }
  /// Follows the ingredients of the last one, until they come to the first one.
  bool LeadsBack(std::vector<std::int32_t>& way) const {
    // An article without a product row needs no ingredients, so the way ends there.
    const auto product = _data->Find<ProductDefinition>([&](const auto& row) { return row.Id == way.back(); });
    if (!product) return false;
    for (const ArticleVO& part : product->Articles()) {
      // Has to be asked before the push, after which the article would always be found. It also
      // stops the search in circles that do not contain the first product, which would otherwise
      // never end.
      const bool isNew = std::ranges::count(way, part.Id) == 0;
      way.push_back(part.Id);
      // On success the way is left as it is, for CheckProduct to print; on failure the article is
      // taken off again, so the way holds only the current path.
      if (part.Id == way.front() || (isNew && LeadsBack(way))) return true;
      way.pop_back();
    }
    return false;
  }
  void CheckContainerOffer(const OfferContainerDefinition& offer) {
    if (offer.Containers().empty()) Refuse("it sells no container");
  }
  void CheckSpecialOffer(const OfferSpecialDefinition& offer) {
    if (offer.OfferSpecialPackIds().empty()) Refuse("it sells no pack");
  }
  // One check for two row types: the type given to Each decides which version is meant.
  template <class T>
  void CheckSale(const T& row) {
    if (row.Reward().IsEmpty()) Refuse("it sells nothing");
  }
  // Compares article by article. After a price of 10 of one article, 10 of it plus 5 of a new one
  // passes, and 8 of it is refused. An article that the earlier price lacks, or that the new one
  // drops, is not compared.
  void CheckRise(const Articles& before, const Articles& price) {
    for (const ArticleVO& article : price) {
      const auto other = std::ranges::find(before, article.Id, &ArticleVO::Id);
      if (other != before.end() && other->Amount > article.Amount)
        Refuse(
            fmt::format("it costs {} {}, and the one before it {}", article.Amount, NameOf(article.Id), other->Amount));
    }
  }

  // Each source row has one row of cells, and each cell stands at the place of its column, so both
  // can be found by position. Nulls are columns the designer left out and are skipped. The marker
  // is set here too, so `look` may call Refuse.
  template <class Look>
  void EachCell(Look look) {
    for (const TableCells& cells : _cells) {
      _table = &_source.find(cells.Table->Name)->second;
      _row = _table->Rows.begin();
      for (const auto& row : cells.Rows) {
        for (std::size_t i = 0; i < row.size(); ++i) {
          if (!row[i].is_null()) look(cells.Table->Columns[i], row[i]);
        }
        ++_row;
      }
    }
  }

  /// What a plain game gives: by rewards, by trains, by factories and by the server's own rules.
  Ids GivenArticles() {
    using enum SpecialArticles::Id;
    Ids given{Xp, Population, VideoReward, Free, Star, ShipTicket};
    // Any table may hold rewards, so the type of the column decides, not its name. Reward items
    // that are not articles are passed over.
    EachCell([&](const DefinitionColumn& column, const boost::json::value& cell) {
      if (column.Type->Id != typeid(RewardColumn)) return;
      for (const ItemVO& item : reflect::FromJson<RewardVO>(cell.as_string())) {
        if (item.Id == ItemType::Article) given.insert(item.Value);
      }
    });
    for (const auto& product : _data->Get<ProductDefinition>()) given.insert(product->Id);
    // What a journey's destination yields does not count as given here, unless a reward or a
    // product gives it as well.
    for (const auto& destination : _data->Get<DestinationDefinition>()) {
      const auto region = _data->Find<RegionDefinition>(destination->RegionId);
      if (!region || region->RegionType != RegionType::Journey) given.insert(destination->ArticleId);
    }
    return given;
  }

  void CheckWhatIsAskedFor() {
    constexpr std::string_view Demands[]{"price_article_id", "price_article_ids", "upgrade_article_ids", "article_ids",
                                         "article_id_to_collect"};
    // Has to be complete before the first demand is judged, because a later table can give what an
    // earlier one asks for.
    const Ids given = GivenArticles();
    EachCell([&](const DefinitionColumn& column, const boost::json::value& cell) {
      std::vector<std::int32_t> asked;
      // A price cell holds one article with its amount, while the named columns hold bare ids. The
      // type is asked first, so a price column is never read as a list of ids.
      if (column.Type->Id == typeid(PriceColumn)) {
        asked = {reflect::FromJson<ArticleVO>(cell.as_string()).Id};
      } else if (std::ranges::count(Demands, column.Name) > 0) {
        // A single id may be stored as a number, so it is turned into text first and both forms
        // are parsed alike.
        asked = DefinitionUtils::ParseIds(cell.is_string() ? std::string(cell.get_string()) : reflect::ToText(cell));
      }
      const bool isOfGrowingCity = _table->Table->Name.starts_with("city_loop");  // which gives articles of its own
      for (const std::int32_t article : asked) {
        // 0 stands for no article.
        if (article != 0 && !isOfGrowingCity && !given.contains(article))
          Refuse(fmt::format("{}: nothing gives {}", column.Name, NameOf(article)));
      }
    });
  }

  std::string NameOf(std::int32_t article) const { return _data->Get<ArticleDefinition>(article)->LocaKey; }

  const std::shared_ptr<const Definitions> _data;
  const std::vector<TableCells>& _cells;
  const Source& _source;
  Problems& _problems;
  // Table and row of the source that are being checked. Each and EachCell set them, and Refuse
  // reads them.
  const SourceTable* _table = nullptr;
  std::vector<SourceRow>::const_iterator _row;
};

}  // namespace

void CheckPromises(const std::filesystem::path& file, const std::vector<TableCells>& cells, const Source& source,
                   Problems& problems) {
  // The object is a temporary, so its share of the definitions is given up here, before main
  // renames or removes the draft.
  Promises(file, cells, source, problems).Check();
}
