/*
 * Puts at most one new message a day on the player's board. Desk works directly on the board's
 * list: Write checks that today has none yet, then tries the announcements of running events, and
 * only if there is nothing to announce the next letter of the table. Days are counted from the
 * welcome message, so without it nothing is written. The ids of the messages on the board are the
 * only record of what was sent.
 */
#include "server/rules/Letters.h"

#include "model/core/Records.h"
#include "model/events/EventsModel.h"
#include "model/rewards/MessageBoardModel.h"
#include "server/rules/Containers.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

/// The words of "wren" are LETTER_WREN_SUBJECT, _TITLE and _BODY, its picture is Sprites/Letters/wren.
struct Letter {
  // Also the key by which the board is searched, so it must differ from the ids of other letters
  // and announcements.
  std::string Id;
  std::int32_t Day;  ///< of the player's, the first is 0
  std::int32_t LevelFrom;
  std::int32_t LevelTo;  ///< to anybody further on it tells nothing new
  ItemVO Enclosed;
};
constexpr std::int32_t AnyLevel = 1000;
// The order counts: of several letters that are due, the first in the table goes out. The day is
// the earliest one, so a letter that was held up comes later instead of being skipped.
const Letter Letters[]{
    {"wren", 1, 1, AnyLevel, Articles(SpecialArticles::Keys, 5)},
    {"fernholt", 0, 8, 10, Articles(SpecialArticles::RareTrainPart, 5)},
    {"thanks", 6, 1, AnyLevel, {ItemType::Container, ContainerId::OakChest, 1}},
    {"postcard", 13, 1, AnyLevel, Articles(SpecialArticles::Gold, 500)},
    {"moors", 20, 1, AnyLevel, Articles(SpecialArticles::YellowCityPlans, 3)},
    {"month", 29, 1, AnyLevel, Articles(SpecialArticles::Gems, 20)},
};

/// They come again with each of these events, and count the time that is left.
struct Announcement {
  std::string Id;
  std::int32_t EventId;
};
// If both events run and neither is announced, the first goes out today and the second on another
// day.
const Announcement Announcements[]{{"regatta", 2}, {"lanterns", 1}};

class Desk {
 public:
  explicit Desk(World& game)
      : _game(game), _messages(game.Models().Get<MessageBoardModel>()->Data->Messages), _now(game.ServerTime()) {}

  void Write() {
    const Shared<MessageBoardMessageVO> welcome = Find("welcome");  // it has lain there since the first day
    // Any message created today counts, whatever its kind, so a second call on the same day does
    // nothing.
    const auto isOfToday = [&](const auto& message) { return message->CreatedAt.LocalDate() >= _now.LocalDate(); };
    if (!welcome || std::ranges::any_of(_messages, isOfToday)) return;
    // An announcement takes the day's turn, and the letter that was due waits.
    if (!Announce())
      WriteNext(static_cast<std::int32_t>((_now.LocalDate() - welcome->CreatedAt.LocalDate()).TotalDays()));
  }

 private:
  Shared<MessageBoardMessageVO> Find(const std::string& id) const {
    return FindFirst(_messages, [&](const MessageBoardMessageVO& message) { return message.Id == id; });
  }

  bool Announce() {
    for (const Announcement& news : Announcements) {
      const std::string& id = news.Id;
      const Shared<EventData> event = _game.Models().GetReadOnly<IEventsModel>()->Get(news.EventId);
      if (!event || !event->Availability().HasStarted(_now) || event->Availability().HasEnded(_now)) continue;
      // Rounded in the same way as Put stores it, so that the comparison below is between like
      // values.
      const DateTime end = WholeSeconds(event->Availability().EndsAt);
      // A message that lasts to this end is about this run of the event. One with an earlier end
      // is from a run before, and is replaced.
      if (const auto known = Find(id); known && known->AvailableTo >= end) continue;
      std::erase_if(_messages, [&](const auto& message) { return message->Id == id; });
      Put(id, MessageBoardMessageType::Countdown, end, {});
      return true;
    }
    return false;
  }

  void WriteNext(std::int32_t day) {
    constexpr double DaysOnTheBoard = 14;
    const std::int32_t level = LevelOf(_game);
    const auto isDue = [&](const Letter& letter) {
      // On day 7 at level 9, with "wren" on the board, "fernholt" is due as well as "thanks" and
      // goes first. At level 11 it is passed over for good.
      return day >= letter.Day && level >= letter.LevelFrom && level <= letter.LevelTo && !Find(letter.Id);
    };
    const auto next = std::ranges::find_if(Letters, isDue);
    if (next != std::end(Letters))
      Put(next->Id, MessageBoardMessageType::Generic, _now.AddDays(DaysOnTheBoard), RewardVO(next->Enclosed));
  }

  /// The newest lies on top.
  void Put(const std::string& id, std::string_view type, DateTime until, RewardVO reward) {
    // For "moors" this becomes "LETTER_MOORS_", to which the three endings are added.
    std::string texts = "LETTER_" + id + "_";
    // Taken as unsigned, since toupper is not defined for negative characters.
    std::ranges::transform(texts, texts.begin(), [](unsigned char letter) { return std::toupper(letter); });
    // Available from a minute ago, so that a clock which lags a little shows it at once too.
    _messages.insert(_messages.begin(), MakeShared<MessageBoardMessageVO>(
                                            MessageBoardMessageVO{.Id = id,
                                                                  .MessageType = std::string(type),
                                                                  .AvailableFrom = WholeSeconds(_now.AddMinutes(-1)),
                                                                  .AvailableTo = WholeSeconds(until),
                                                                  .Reward = std::move(reward),
                                                                  .Localized = true,
                                                                  .Subject = texts + "SUBJECT",
                                                                  .Title = texts + "TITLE",
                                                                  .Body = texts + "BODY",
                                                                  .HeaderAssetName = "$Letters/" + id,
                                                                  .CreatedAt = WholeSeconds(_now)}));
  }

  World& _game;
  // The list of the board itself, not a copy: what is inserted or erased here changes the model.
  std::vector<Shared<MessageBoardMessageVO>>& _messages;
  // Read once, so that all checks and dates of one letter agree even around midnight.
  const DateTime _now;
};

}  // namespace

void WriteLetter(World& game) { Desk(game).Write(); }

}  // namespace server
