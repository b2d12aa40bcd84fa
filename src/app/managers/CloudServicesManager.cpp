/*
 * Connects the game to the cloud: guild chat runs over the realtime database, while changed texts,
 * player profiles and offer wall rewards come from the document store. The cloud sign-in decides
 * readiness, and document requests made before it end with a debug line. An offer wall listener
 * may be set too early, because its callback is kept and the sign-in event sets it up again. Chat
 * rooms live in one list, which Tick walks and the guild lookup searches.
 */
#include "app/managers/CloudServicesManager.h"

#include <boost/json.hpp>

#include "app/main/MainContext.h"
#include "app/presentation/PresentationContext.h"
#include "app/startup/GameApplication.h"
#include "engine/services/PhoneServices.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/OfferWallRewards.h"
#include "reflect/Json.h"

namespace {

constexpr const char* CloudTag = "CloudServicesManager";
constexpr const char* GuildChatPrefix = "guild_chat";
constexpr std::size_t ChatPageSize = 10;

using Document = engine::DocumentStore::Document;

// The members are spelled like the fields of the stored document, because the description below
// hands these names to the JSON reader. Renaming one changes which field is read.
struct ProfileDocument {
  std::int32_t company_rank = 1;
  std::int32_t company_value = 0;
  std::int32_t avatar_id = 1;
  std::int32_t level = 1;
  std::string name = "N/A";
};
BOOST_DESCRIBE_STRUCT(ProfileDocument, (), (company_rank, company_value, avatar_id, level, name))

struct RewardDocument {
  std::int32_t article_id = 0;
  std::int32_t amount = 0;
};
BOOST_DESCRIBE_STRUCT(RewardDocument, (), (article_id, amount))

engine::DocumentStore& Documents() { return *engine::Engine::Get().GetPhone().Documents; }

// The id becomes one step of a document path, so it is tested as such before a path is built from
// it.
bool CheckUserId(const std::string& cloudUserId) {
  if (!IsCloudPathStep(cloudUserId)) Log::Debug("The cloud user id is missing", CloudTag);
  return IsCloudPathStep(cloudUserId);
}

// The player id comes from the caller, because the profile has no field for it: the document is
// found by the cloud user id.
PlayerData CreatePlayerFromSnapshot(const std::string& playerId, const Document& document) {
  const auto profile = reflect::FromJson<ProfileDocument>(document.Json);
  const auto session = MakeShared<PlayerSessionData>();
  session->PlayerId = playerId;
  session->PlayerLevel = profile.level;
  session->PlayerName = profile.name;
  session->AvatarId = profile.avatar_id;
  session->Company.Rank = profile.company_rank;
  session->Company.Value = profile.company_value;
  return {session, {}};
}

}  // namespace

ChatRoom::ChatRoom(PresentationContext& context, std::string roomDbPrefix, std::string roomId, std::string playerId,
                   const VornethRealtimeDB& database, std::size_t messagesBulkCount)
    : VornethChatRoom(std::move(roomDbPrefix), std::move(roomId), std::move(playerId), database, messagesBulkCount),
      _context(context) {}

void ChatRoom::SendDebugMessage(const std::string& text, const std::string& playerId, std::int64_t secondsOffset) {
  // The offset shifts the message against server time: -60 dates it one minute back, 0 dates it
  // now.
  const auto now = static_cast<std::int64_t>(_context.ServerTime().UnixSeconds());
  VornethChatRoom::SendMessage({.Time = now + secondsOffset, .Pid = playerId, .Txt = text});
}

CloudServicesManager& CloudServicesManager::Of(const PresentationContext& context) {
  // The cast is to a reference, so an application of another type throws std::bad_cast and no null
  // comes back.
  return dynamic_cast<GameApplication&>(*context.Application()).GetCloudServices();
}

void CloudServicesManager::Init() {
  Context().EventAggregator()->Register(engine::Bind<&CloudServicesManager::OnAuthenticated>(this));
}

MainContext& CloudServicesManager::Main() const { return Context().Application()->GetContext<MainContext>(); }
bool CloudServicesManager::IsCloudReady() const { return Main().CloudAuth->IsSignedIn(); }

bool CloudServicesManager::CheckReady() const {
  if (!IsCloudReady()) Log::Debug("The cloud services are not ready yet", CloudTag);
  return IsCloudReady();
}

void CloudServicesManager::Tick() {
  // By index: a callback may add a room.
  for (std::size_t i = 0; i < _chatRooms.size(); ++i) _chatRooms[i]->Tick();
}

ChatRoom& CloudServicesManager::AddOrGetGuildChatRoom(const std::string& guildId) {
  // A known room is returned before the database is looked at; only creating a room needs the
  // cloud connection.
  if (const engine::Ref<ChatRoom> known = GetGuildChatRoom(guildId)) return *known;
  if (!Main().RealtimeDB) throw std::logic_error("There is no chat before the cloud is ready");
  // The list holds pointers to the rooms, so a reference returned here stays valid when the list
  // later grows and moves its elements.
  return *_chatRooms.emplace_back(std::make_unique<ChatRoom>(
      Context(), GuildChatPrefix, guildId, Context().GetModel<IPlayerModel>()->Id(), *Main().RealtimeDB, ChatPageSize));
}

engine::Ref<ChatRoom> CloudServicesManager::GetGuildChatRoom(const std::string& guildId) const {
  for (const std::unique_ptr<ChatRoom>& room : _chatRooms) {
    if (room->RoomId == guildId) return room.get();
  }
  return {};
}

engine::Task<> CloudServicesManager::DownloadUpdateForLanguage(std::string languageName, OverrideCallback callback) {
  // The callback does not run at all when the cloud is not ready, nor when the language has no
  // document. Callers therefore cannot take it as a sign that the download has ended.
  if (!CheckReady()) co_return;
  const engine::Task<std::optional<Document>> reading = Documents().Read("localization/" + languageName);
  const std::optional<Document> document = co_await reading;
  if (!document) co_return;
  const boost::json::value fields = reflect::ParseJson(document->Json);
  for (const boost::json::key_value_pair& field : fields.as_object()) {
    const std::string key = field.key();
    const std::string text =
        field.value().is_string() ? std::string(field.value().get_string()) : reflect::ToText(field.value());
    Log::Debug(key + " : " + text, CloudTag);
    callback(key, text);
  }
}

engine::Task<> CloudServicesManager::GetPlayerDataAsync(std::string playerId, std::string cloudUserId,
                                                        engine::Delegate<const std::optional<PlayerData>&> completed) {
  // Stopping here means that the completion delegate is not called. A profile that does not exist
  // is a different case: the delegate then runs with an empty optional.
  if (!CheckReady() || !CheckUserId(cloudUserId)) co_return;
  const engine::Task<std::optional<Document>> reading =
      Documents().Read("player/" + cloudUserId + "/player_data/profile");
  const std::optional<Document> document = co_await reading;
  std::optional<PlayerData> player;
  if (document) player = CreatePlayerFromSnapshot(playerId, *document);
  completed(player);
}

void CloudServicesManager::SetOfferWallListener(ClaimCallback claim) {
  // Stored ahead of the checks on purpose: if they fail, OnAuthenticated finds the callback here
  // and repeats the call after sign-in.
  _claim = std::move(claim);
  // The earlier handle is dropped before the checks as well, so a call that ends at them does not
  // keep the handle of a former user's path.
  _offerWallListening = nullptr;
  if (!CheckReady() || !CheckUserId(Main().CloudAuth->Uid())) return;
  _offerWallListening = Documents().Listen("player/" + Main().CloudAuth->Uid() + "/offer_wall",
                                           engine::Bind<&CloudServicesManager::OfferWallSnapshotCallback>(this));
}

void CloudServicesManager::OnAuthenticated(const VornethCloudAuth::CloudAuthenticatedEvent&) {
  // Without a callback nobody has asked for rewards yet. With one, the path is built anew from the
  // id of the user now signed in. The argument is a copy, so moving it into the member does not
  // empty its own source.
  if (_claim) SetOfferWallListener(_claim);
}

void CloudServicesManager::OfferWallSnapshotCallback(const std::vector<Document>& snapshot) {
  for (const Document& document : snapshot) {
    // Snapshots can repeat documents that were handled before, so the id decides whether a reward
    // is new. After a snapshot with a, one with a and b claims only b.
    if (!_presentedRewards.insert(document.Id).second) continue;
    engine::Guard("Offer wall reward", [&] {
      const auto reward = reflect::FromJson<RewardDocument>(document.Json);
      _claim(OfferWallRewardVO{document.Id, reward.article_id, reward.amount});
    });
  }
}
