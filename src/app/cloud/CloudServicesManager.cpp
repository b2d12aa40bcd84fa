/*
 * Connects the game to its cloud: guild chat over the realtime database, and text overrides,
 * player profiles and offer wall rewards over the document store. The document paths check the
 * sign-in first and return with a log line when it is missing, while creating a chat room throws
 * without the database. Init has to run for a later sign-in to start the offer wall listener.
 * Rewards then arrive as snapshots, are filtered by the ids already presented and go to the stored
 * claim callback.
 */
#include "app/cloud/CloudServicesManager.h"

#include <fmt/format.h>

#include <boost/json.hpp>

#include "app/main/MainContext.h"
#include "app/presentation/PresentationContext.h"
#include "backend/cloud/TextOverride.h"
#include "engine/services/PhoneServices.h"
#include "framework/application/CommonApplication.h"
#include "model/player/PlayerUtils.h"
#include "model/rewards/OfferWallRewards.h"
#include "reflect/Json.h"

namespace {

constexpr const char* CloudTag = "CloudServicesManager";
constexpr const char* CloudNotReady = "The cloud services are not ready yet";
constexpr const char* GuildChatPrefix = "guild_chat";
constexpr std::size_t ChatPageSize = 10;

using Document = engine::DocumentStore::Document;

struct RewardDocument {
  std::int32_t article_id = 0;
  std::int32_t amount = 0;
};
// Boost.Describe knows only the members listed here, so a new field has to be added to the list as
// well.
BOOST_DESCRIBE_STRUCT(RewardDocument, (), (article_id, amount))

engine::DocumentStore& Documents() { return *engine::Engine::Get().GetPhone().Documents; }

// The id becomes one step of a document path, so it is checked before a path is built from it.
bool CheckUserId(const std::string& cloudUserId) {
  if (!IsCloudPathStep(cloudUserId)) Log::Debug("The cloud user id is missing", CloudTag);
  return IsCloudPathStep(cloudUserId);
}

}  // namespace

void CloudServicesManager::Init() {
  Context().EventAggregator()->Register(engine::Bind<&CloudServicesManager::OnAuthenticated>(this));
}

MainContext& CloudServicesManager::Main() const { return Context().Application()->GetContext<MainContext>(); }
bool CloudServicesManager::IsCloudReady() const { return Main().CloudAuth->IsSignedIn(); }

bool CloudServicesManager::CheckReady() const {
  if (!IsCloudReady()) Log::Debug(CloudNotReady, CloudTag);
  return IsCloudReady();
}

void CloudServicesManager::Tick() {
  // By index: a callback may add a room.
  for (std::size_t i = 0; i < _chatRooms.size(); ++i) _chatRooms[i]->Tick();
}

ChatRoom& CloudServicesManager::AddOrGetGuildChatRoom(const std::string& guildId) {
  // A known room is returned even while the database is gone; only a new one needs it.
  if (const engine::Ref<ChatRoom> known = GetGuildChatRoom(guildId)) return *known;
  if (!Main().CloudDB) throw std::logic_error("There is no chat before the cloud is ready");
  // The rooms are held by pointer, so a reference handed out earlier stays valid when the vector
  // grows.
  return *_chatRooms.emplace_back(std::make_unique<ChatRoom>(
      Context(), GuildChatPrefix, guildId, Context().GetModel<IPlayerModel>()->Id(), *Main().CloudDB, ChatPageSize));
}

engine::Ref<ChatRoom> CloudServicesManager::GetGuildChatRoom(const std::string& guildId) const {
  for (const std::unique_ptr<ChatRoom>& room : _chatRooms) {
    if (room->RoomId == guildId) return room.get();
  }
  return {};
}

// The name is taken by value because the coroutine may outlive the caller's string while it waits.
engine::Task<> CloudServicesManager::DownloadUpdateForLanguage(std::string languageName, OverrideCallback callback) {
  if (!CheckReady()) co_return;
  const engine::Task<std::optional<Document>> reading = Documents().Read("localization/" + languageName);
  const std::optional<Document> document = co_await reading;
  // Without a document the callback is not called at all.
  if (!document) co_return;
  const boost::json::value fields = reflect::ParseJson(document->Json);
  // Each field of the document is one override, so the callback may run many times for one
  // download.
  for (const boost::json::key_value_pair& field : fields.as_object()) {
    HandOverTextOverride(field.key(), field.value(), callback, CloudTag);
  }
}

void CloudServicesManager::DownloadLanguageOverrides(const std::string& languageName, OverrideCallback callback) {
  // Asks the main context and not CheckReady, since this path needs the realtime database and not
  // just a sign-in.
  if (!Main().IsCloudReady()) return Log::Debug(CloudNotReady, CloudTag);
  Main().CloudDB->DownloadLocalisationOverrides(languageName, std::move(callback)).Forget();
}

engine::Task<> CloudServicesManager::GetPlayerDataAsync(std::string playerId, std::string cloudUserId,
                                                        engine::Delegate<const std::optional<PlayerData>&> completed) {
  if (!CheckReady() || !CheckUserId(cloudUserId)) co_return;
  const engine::Task<std::optional<Document>> reading = Documents().Read(
      fmt::format("player/{}/{}/{}", cloudUserId, PlayerUtils::DATA_COLLECTION, PlayerUtils::PROFILE_DOCUMENT));
  const std::optional<Document> document = co_await reading;
  // Runs for a missing document too, so the caller can tell a player without a profile from a
  // cloud that was not asked.
  completed(PlayerUtils::CreatePlayerFromSnapshot(playerId, document));
}

void CloudServicesManager::SetOfferWallListener(ClaimCallback claim) {
  // Stored before the checks, so that OnAuthenticated can try again with it when there is no
  // sign-in yet.
  _claim = std::move(claim);
  // The old listening is dropped before the checks, so it is not kept when they fail.
  _offerWallListening = nullptr;
  if (!CheckReady() || !CheckUserId(Main().CloudAuth->Uid())) return;
  _offerWallListening = Documents().Listen("player/" + Main().CloudAuth->Uid() + "/offer_wall",
                                           engine::Bind<&CloudServicesManager::OfferWallSnapshotCallback>(this));
}

void CloudServicesManager::OnAuthenticated(const VornethCloudAuth::CloudAuthenticatedEvent&) {
  // Passes a copy, as the parameter is taken by value; it is then moved back into the same member.
  if (_claim) SetOfferWallListener(_claim);
}

void CloudServicesManager::OfferWallSnapshotCallback(const std::vector<Document>& snapshot) {
  for (const Document& document : snapshot) {
    // A snapshot may repeat earlier documents: after one with a, another with a and b presents
    // only b. The id is recorded before the document is read, so a reward that fails is not tried
    // again in this run. A new listener does not reset the set either.
    if (!_presentedRewards.insert(document.Id).second) continue;
    engine::Guard("Offer wall reward", [&] {
      const auto reward = reflect::FromJson<RewardDocument>(document.Json);
      _claim(OfferWallRewardVO{document.Id, reward.article_id, reward.amount});
    });
  }
}
