/*
 * Takes whatever has run out in a player's state and puts in its place what a new player would
 * get, with all that hung on it cleared away. Renew makes a set of fresh sections and gives it,
 * with the player, to a Visit, whose steps change the player's sections in place and share one
 * flag for what has begun. Events, seasons and competitions find their successor by id in the
 * fresh sections; rewards are dated anew where they are. HasNews runs the same steps on a copy,
 * while HasEnd just looks. Without definitions both the renewal and the look are skipped.
 */
#include "server/Periods.h"

#include "model/competitions/CompetitionModel.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/EventDefinition.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/MilestoneDefinition.h"
#include "model/definitions/PrestigeDefinition.h"
#include "model/goals/PrestigeModel.h"
#include "server/NewPlayer.h"
#include "server/Records.h"
#include "server/rules/Boards.h"

namespace server {
namespace {

using Ids = std::vector<std::int32_t>;

// Whether the text could be read is not passed on, so a caller that must tell a missing date from
// a real one looks at the text first, as HasPassed does.
DateTime TimeOf(const json::value& record, std::string_view member) {
  DateTime time;
  DateTime::FromText(TextOf(record, member), time);
  return time;
}

/// Without an end it stays.
bool HasPassed(const json::value& record, std::string_view member, DateTime now) {
  // The instant of the end itself counts as passed.
  return !TextOf(record, member).empty() && TimeOf(record, member) <= now;
}

/// Older versions counted the days in UTC.
bool IsDayInUtc(DateTime from) { return from == from.Date() && from != from.LocalDate(); }

bool IsOfSeason(const json::value& competition) {
  return NumberOf(competition, "Type") == static_cast<std::int32_t>(CompetitionType::Prestige);
}

bool HasEntered(const json::value& competition) {
  return static_cast<bool>(reflect::FromJson<CompetitionSessionData>(competition).Progress);
}

/// One that the player has won and not claimed.
bool HasPrize(const json::value& record, DateTime now) {
  // The ranking works on a competition parsed anew from the record, so asking for the prize leaves
  // the player's state as it was.
  const auto competition = reflect::FromJson<CompetitionSessionData>(record);
  const Shared<ProgressData>& own = competition.Progress;
  if (!own || own->RewardClaimed) return false;
  RankAmongRivals(own, competition, now);
  return !RewardOfRank(competition.Rewards, own->Position).IsEmpty();
}

/// One player's visit.
class Visit {
 public:
  // Keeps references, so what they refer to must outlive the visit. Periods::Renew passes a
  // temporary as fresh, which lasts until the end of the expression that also calls Renew here.
  Visit(Player& player, const Sections& fresh, const ::Definitions& definitions, DateTime now)
      : _player(player), _fresh(fresh), _definitions(definitions), _now(now) {}

  // The order matters. Ending events takes their vouchers away, and DropMarkets then closes the
  // markets that have lost theirs. AwaitLastLevel comes after RenewCompetitions and so also sees
  // the competitions that have just been put in.
  bool Renew() {
    RenewEvents();
    RenewSeasons();
    RenewCompetitions();
    AwaitLastLevel();
    DropMarkets();
    ForgetOldClaims();
    Change("shop", "SpecialOffers", [&](json::array& offers) { DropPassed(offers, "ExpireAt"); });
    ChangeRewards("daily_reward", [&](json::object& rewards) { RenewDaily(rewards); });
    ChangeRewards("monthly_reward", [&](json::object& rewards) { RenewMonthly(rewards); });
    return _hasBegun;
  }

 private:
  // A missing or empty section is left alone. The change works on a copy that is written back as a
  // whole, so it must not touch the same section by another way: that would be overwritten.
  void ChangeSection(const std::string& name, const std::function<void(json::value&)>& change) {
    const auto found = _player.Sections.find(name);
    if (found == _player.Sections.end() || found->second.IsEmpty()) return;
    json::value section = found->second.Get();
    change(section);
    found->second = reflect::JsonTree(section);
  }

  /// Where there are none, none come.
  void ChangeRewards(const std::string& name, const std::function<void(json::object&)>& change) {
    // A list that is not empty also proves that the section is an object, so as_object cannot
    // fail. RenewDaily and RenewMonthly rely on having at least one reward.
    ChangeSection(name, [&](json::value& section) {
      if (!ListOf(section, "Rewards").empty()) change(section.as_object());
    });
  }

  /// Without a name of its own the section is the list.
  void Change(const std::string& section, std::string_view list, const std::function<void(json::array&)>& change) {
    ChangeSection(section, [&](json::value& value) {
      json::value* records = list.empty() ? &value : value.as_object().if_contains(list);
      if (records != nullptr && records->is_array()) change(records->get_array());
    });
  }

  /// Puts the next one in the place of each that has gone, and gives the ids of those that began.
  Ids BeginAnew(const std::string& section, std::string_view list, std::string_view id,
                const std::function<bool(const json::value&)>& hasGone) {
    // Successor and predecessor have the same id, so the ids given back name both, and callers can
    // use them to clear up after the old one.
    Ids begun;
    const auto fresh = _fresh.find(section);
    if (fresh == _fresh.end()) return begun;
    const json::array successors = ListOf(fresh->second.Get(), list);
    Change(section, list, [&](json::array& records) {
      for (json::value& record : records) {
        const auto next =
            std::ranges::find_if(successors, [&](const json::value& other) { return other.at(id) == record.at(id); });
        // A record without a successor stays, even when its time is over. The successor is looked
        // for first because hasGone may have effects, such as setting _hasBegun or noting the
        // competition, which must happen only for a record that is really replaced.
        if (next == successors.end() || !hasGone(record)) continue;
        record = *next;
        begun.push_back(NumberOf(record, id));
      }
    });
    return begun;
  }

  void Drop(const std::string& section, std::string_view list, std::string_view id, const Ids& ids) {
    Change(section, list, [&](json::array& records) {
      Erase(records, [&](const json::value& record) { return std::ranges::count(ids, NumberOf(record, id)) > 0; });
    });
  }

  // Unlike IsOver this leaves _hasBegun alone, since nothing follows what is dropped here.
  void DropPassed(json::array& records, std::string_view end) {
    Erase(records, [&](const json::value& record) { return HasPassed(record, end, _now); });
  }

  /// For what the player would miss.
  bool IsOver(const json::value& record, std::string_view end) {
    // Asking has an effect: once something is over, the flag stays set for the whole visit.
    // HasPassed is the one to use for a mere look.
    const bool isOver = HasPassed(record, end, _now);
    _hasBegun |= isOver;
    return isOver;
  }

  static void Erase(json::array& records, const auto& isGone) {
    records.erase(std::remove_if(records.begin(), records.end(), isGone), records.end());
  }

  void RenewEvents() {
    const auto hasGone = [&](const json::value& event) { return IsOver(event, "ExpiresAt"); };
    for (const std::int32_t id : BeginAnew("events", "Events", "EventId", hasGone))
      ForgetEvent(*_definitions.Get<EventDefinition>(id));
  }

  // The successor is already in its place when this runs. It clears the progress and belongings of
  // the old run, so that the same id starts from nothing.
  void ForgetEvent(const EventDefinition& event) {
    ForgetTracks(event.MilestoneIds());
    Drop("calendars", "Calendars", "CalendarId", {event.CalendarId});
    Drop("communities", "SelectedCommunityTeams", "CommunityId", {event.CommunityId});
    Drop("communities", "ContestWinners", "CommunityId", {event.CommunityId});
    Drop("regions", "RegionProgressions", "RegionId", {event.ContentRegionId});
    Drop("ship_contracts", "Contracts", "ContractListId", {event.ShipContractListId});
    Drop("factories", "Factories", "DefinitionId", event.ContentFactoryIds());
    Drop("vouchers", "Vouchers", "DefinitionId", {event.VoucherId});
    Ids goods;
    for (const auto& article : _definitions.Get<ArticleDefinition>()) {
      if (article->EventId == event.Id) goods.push_back(article->Id);
    }
    Drop("warehouse", "Articles", "Id", goods);
    // The space at the end keeps community 1 from taking the memories of community 12 with it. The
    // count of past seasons starts with other words and survives.
    ForgetMemories(CommunityMemory + std::to_string(event.CommunityId) + " ");
    if (event.CommunityId != 0) ++_player.Memory[PastSeasonsMemory + std::to_string(event.CommunityId)];
    for (const auto& place : _definitions.Get<JobLocationDefinition>()) {
      if (place->RegionId == event.ContentRegionId) _player.Memory.erase(StoryMemory + std::to_string(place->Id));
    }
  }

  /// With the passes that were bought for them.
  void ForgetTracks(const Ids& tracks) {
    Drop("milestones", "Milestones", "MilestoneId", tracks);
    Ids passes;
    for (const std::int32_t track : tracks)
      passes.push_back(_definitions.Get<MilestoneDefinition>(track)->UnlockedById);
    Drop("unlocked_contents", "UnlockedContents", "DefinitionId", passes);
  }

  void ForgetMemories(const std::string& start) {
    // The names are gathered first, because erasing while going through the same map would upset
    // the loop.
    std::vector<std::string> names;
    for (const auto& [name, number] : _player.Memory) {
      if (name.starts_with(start)) names.push_back(name);
    }
    for (const std::string& name : names) _player.Memory.erase(name);
  }

  void RenewSeasons() {
    const auto hasGone = [&](const json::value& season) { return IsOver(season, "ExpirationDate"); };
    for (const std::int32_t id : BeginAnew("prestige", "", "DefinitionId", hasGone))
      ForgetTracks(_definitions.Get<PrestigeDefinition>(id)->MilestoneIds());
  }

  /// A season's competition lasts as long as the season. The others need not wait when no prize does, and whoever can
  /// no longer enter one gets the next.
  void RenewCompetitions() {
    // There are two ways to go. After ExpiresAt a competition goes whatever is left in it, and
    // this counts as something begun. Before that, one that was entered goes after FinishesAt
    // unless a prize waits, and one that was not entered goes after EnrolmentAvailableTo; neither
    // sets the flag.
    const auto hasGone = [&](const json::value& competition) {
      if (IsOver(competition, "ExpiresAt")) return true;
      const char* const end = HasEntered(competition) ? "FinishesAt" : "EnrolmentAvailableTo";
      return !IsOfSeason(competition) && HasPassed(competition, end, _now) && !HasPrize(competition, _now);
    };
    std::vector<CompetitionSessionData> gone;
    BeginAnew("competitions", "", "CompetitionId", [&](const json::value& competition) {
      if (!hasGone(competition)) return false;
      // The copy is taken now because BeginAnew overwrites the record as soon as this returns
      // true.
      gone.push_back(reflect::FromJson<CompetitionSessionData>(competition));
      return true;
    });
    std::ranges::for_each(gone, [&](const CompetitionSessionData& competition) { CountPlacement(competition); });
  }

  /// A claim has counted it already.
  void CountPlacement(const CompetitionSessionData& competition) {
    if (!competition.Progress || competition.Progress->RewardClaimed) return;
    ChangeSection("placements", [&](json::value& section) {
      auto known = reflect::FromJson<PlacementsSessionData>(section).Competition;
      // A new entry takes the place of the known one with the same DefinitionId, so that no
      // placement is listed twice.
      for (const auto& entry : Placements(_definitions, known, competition.Type, competition.Progress->Progress)) {
        std::erase_if(known, [&](const auto& other) { return other.DefinitionId == entry.DefinitionId; });
        known.push_back(entry);
      }
      section = Json(PlacementsSessionData{known});
    });
  }

  /// Whoever gets to the last level, or is not in its ranking yet, has the whole season before them.
  void AwaitLastLevel() {
    // Neither of the two conditions looks at the clock: at each visit the competition and its
    // season are replaced together until the player enters. The flag is not set, or HasNews would
    // report news for as long as the player waits.
    const auto isWaiting = [](const json::value& competition) {
      return IsOfSeason(competition) && !HasEntered(competition);
    };
    if (!BeginAnew("competitions", "", "CompetitionId", isWaiting).empty()) {
      BeginAnew("prestige", "", "DefinitionId", [&](const json::value& season) {
        return _definitions.Get<PrestigeDefinition>(NumberOf(season, "DefinitionId"))->PrestigeType ==
               PrestigeTypes::LAST_LEVEL;
      });
    }
  }

  /// A market is there for the voucher that opens it.
  void DropMarkets() {
    const auto vouchers = _player.Sections.find("vouchers");
    const json::array open =
        vouchers == _player.Sections.end() ? json::array() : ListOf(vouchers->second.Get(), "Vouchers");
    // Markets and vouchers need each other. First the markets go that have expired or have no
    // voucher, then the vouchers whose market is not among those left. An expired market thus
    // takes its voucher along.
    std::vector<std::string> markets;
    Change("markets", "Markets", [&](json::array& records) {
      DropPassed(records, "ExpiresAt");
      Erase(records, [&](const json::value& market) {
        return std::ranges::none_of(
            open, [&](const json::value& voucher) { return TextOf(voucher, "MarketId") == TextOf(market, "Id"); });
      });
      for (const json::value& market : records) markets.push_back(TextOf(market, "Id"));
    });
    Change("vouchers", "Vouchers", [&](json::array& records) {
      Erase(records,
            [&](const json::value& voucher) { return std::ranges::count(markets, TextOf(voucher, "MarketId")) == 0; });
    });
  }

  /// Only the latest can be asked for again.
  void ForgetOldClaims() {
    constexpr std::ptrdiff_t Most = 100;
    ChangeSection("shop", [&](json::value& shop) {
      boost::system::error_code isMissing;
      json::value* claimed = shop.find_pointer("/OfferWall/Claimed", isMissing);
      if (claimed == nullptr || !claimed->is_array()) return;
      json::array& ids = claimed->get_array();
      // Takes from the front: of 130 ids the first 30 go, while for 40 the difference of -60
      // becomes 0 and nothing does.
      ids.erase(ids.begin(), ids.begin() + std::max<std::ptrdiff_t>(std::ssize(ids) - Most, 0));
    });
  }

  /// The next reward comes on the day after this one was claimed.
  void RenewDaily(json::object& reward) {
    // A claimed reward has its window closed at the beginning.
    const DateTime from = TimeOf(reward, "AvailableFrom");
    const bool isClaimed = from == TimeOf(reward, "ExpireAt");
    if (!isClaimed) OpenDay(reward, from);  // a new player's first day has begun before they came
    // A day counted in UTC does not tell the local day of the claim, so the player's last visit
    // stands in for it.
    const DateTime claimedAt = IsDayInUtc(from) ? _player.LastSeen : from;
    // A claimed reward waits for a later local day, an unclaimed one until its window has closed.
    if (isClaimed ? claimedAt.LocalDate() >= _now.LocalDate() : !HasPassed(reward, "ExpireAt", _now)) return;
    // A missed day is offered again, a claimed one moves on. With 7 rewards, a claimed Day 6 gives
    // 7 % 7 = 0, and a missed Day 3 stays 3.
    const std::int32_t day = std::max(NumberOf(reward, "Day"), 0) + (isClaimed ? 1 : 0);
    reward["Day"] = day % std::ssize(reward.at("Rewards").as_array());
    OpenDay(reward, _now.LocalDate());
    // Who has begun with the monthly rewards does not see the daily ones any more.
    const auto monthly = _player.Sections.find("monthly_reward");
    _hasBegun |=
        monthly == _player.Sections.end() || TimeOf(monthly->second.Get(), "LastClaimedAt") == DateTime::MinValue();
  }

  void RenewMonthly(json::object& reward) {
    const std::int32_t day = NumberOf(reward, "Day");
    const bool isUnderWay = day > 0 && day < std::ssize(reward.at("Rewards").as_array());
    // Moves a window counted in UTC to the local day after the last claim: claimed on the 3rd at
    // 15:00, it is open from the 4th at 0:00 to the 5th at 0:00. The new start is a local
    // midnight, so this is not done again.
    if (isUnderWay && IsDayInUtc(TimeOf(reward, "AvailableFrom"))) {
      OpenDay(reward, TimeOf(reward, "LastClaimedAt").LocalDate(1));
      reward["Claimable"] = true;
    }
    // The restart is tested first, since by then the day's window may have passed as well. On day
    // 0 a passed window just begins the month again today, without counting as news.
    if (HasPassed(reward, "WillRestartAt", _now)) {
      BeginMonth(reward, _now);
      _hasBegun = true;
    } else if (!HasPassed(reward, "ExpireAt", _now)) {
      return;
    } else if (day == 0) {
      BeginMonth(reward, _now);
    } else {
      reward["Claimable"] = false;  // a day was missed: the player goes on or begins again
    }
  }

  Player& _player;
  const Sections& _fresh;
  const ::Definitions& _definitions;
  const DateTime _now;
  bool _hasBegun = false;
};

}  // namespace

void OpenDay(json::object& reward, DateTime from) {
  reward["AvailableFrom"] = from.ToText();
  // The window ends at the next local midnight and not 24 hours later: opened at 15:00, it lasts
  // nine hours.
  reward["ExpireAt"] = from.LocalDate(1).ToText();
}

void BeginMonth(json::object& reward, DateTime now) {
  reward["Day"] = 0;
  reward["Claimable"] = true;
  OpenDay(reward, now.LocalDate());
  // With 28 rewards, a month begun on 1 March restarts on 29 March, which leaves a day for each.
  reward["WillRestartAt"] = now.LocalDate(static_cast<int>(reward.at("Rewards").as_array().size())).ToText();
}

Periods::Periods(std::filesystem::path newPlayerFile, const std::filesystem::path& gameData)
    : _newPlayerFile(std::move(newPlayerFile)) {
  // Without a path _definitions stays null, which HasEnd and Renew test before they use it.
  if (!gameData.empty()) _definitions = ::Definitions::Open("server", gameData);
}

bool Periods::HasEnd(const Player& player, DateTime now) const {
  if (_definitions == nullptr) return false;
  // An empty list name means that the section itself is the list. Unlike Renew, this does not ask
  // whether a successor exists.
  const std::tuple<const char*, const char*, const char*> kinds[]{
      {"events", "Events", "ExpiresAt"}, {"prestige", "", "ExpirationDate"}, {"competitions", "", "ExpiresAt"}};
  return std::ranges::any_of(kinds, [&](const auto& kind) {
    const auto& [name, list, end] = kind;
    const auto section = player.Sections.find(name);
    return section != player.Sections.end() &&
           std::ranges::any_of(ListOf(section->second.Get(), list),
                               [&, end = end](const json::value& record) { return HasPassed(record, end, now); });
  });
}

bool Periods::Renew(Player& player, DateTime now) const {
  const bool hasBegun =
      _definitions != nullptr &&
      Visit(player, NewPlayerSections(_newPlayerFile, player.PlayerId, now), *_definitions, now).Renew();
  // Set after the visit, because RenewDaily may need the old LastSeen as the time of a claim. This
  // happens without game data too.
  player.LastSeen = player.LastDeed = now;
  return hasBegun;
}

bool Periods::HasNews(const Player& player, DateTime now) const {
  constexpr double MinutesOfPlay = 10;  // for which somebody may only look
  constexpr double EndOfNight = 4;      // o'clock
  if (now < player.LastDeed.AddMinutes(MinutesOfPlay)) return false;
  // Renew changes the player it is given, so the question is put to a copy.
  Player later = player;
  // This is the latest 4 o'clock: at 9:00 on Tuesday it gives Tuesday 4:00, at 2:00 still Monday
  // 4:00. Renewing as of then leaves out what has ended since.
  later.LastSeen = now.AddHours(-EndOfNight).LocalDate().AddHours(EndOfNight);
  return Renew(later, later.LastSeen);
}

}  // namespace server
