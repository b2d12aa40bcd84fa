#pragma once
#include <memory>
#include <optional>
#include <set>

#include "app/cloud/ChatRoom.h"
#include "app/presentation/Manager.h"
#include "backend/cloud/VornethCloudAuth.h"
#include "engine/services/DocumentStore.h"

class MainContext;
struct OfferWallRewardVO;
struct PlayerData;

/// Chat, changed texts, other players' profiles and the rewards of the offer wall. Without a sign-in it does nothing.
class CloudServicesManager : public Manager {
 public:
  using OverrideCallback = VornethRealtimeDB::OverrideCallback;
  using ClaimCallback = engine::Delegate<const OfferWallRewardVO&>;

  using Manager::Manager;
  void Init() override;

  /// Signed in. Chat needs more: see MainContext::IsCloudReady.
  bool IsCloudReady() const;
  /// Hands over what has arrived in the rooms.
  void Tick();
  ChatRoom& AddOrGetGuildChatRoom(const std::string& guildId);
  engine::Ref<ChatRoom> GetGuildChatRoom(const std::string& guildId) const;

  engine::Task<> DownloadUpdateForLanguage(std::string languageName, OverrideCallback callback);
  /// From the realtime store, where changed texts used to be kept. Use DownloadUpdateForLanguage instead!
  void DownloadLanguageOverrides(const std::string& languageName, OverrideCallback callback);
  /// Calls back with none for a player without a profile, and not at all when the cloud cannot be asked.
  engine::Task<> GetPlayerDataAsync(std::string playerId, std::string cloudUserId,
                                    engine::Delegate<const std::optional<PlayerData>&> completed);
  /// It gets each reward once in a run, also when the sign-in comes later.
  void SetOfferWallListener(ClaimCallback claim);

 private:
  MainContext& Main() const;
  bool CheckReady() const;
  void OnAuthenticated(const VornethCloudAuth::CloudAuthenticatedEvent& event);
  void OfferWallSnapshotCallback(const std::vector<engine::DocumentStore::Document>& snapshot);

  std::vector<std::unique_ptr<ChatRoom>> _chatRooms;
  std::set<std::string> _presentedRewards;
  ClaimCallback _claim;
  engine::DocumentStore::Listening _offerWallListening;
};
