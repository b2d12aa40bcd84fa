/*
 * Declares the leaderboard source that works through the facade, which it holds by reference and
 * which must therefore outlive it.
 */
#pragma once
#include "backend/facade/BackendFacade.h"
#include "model/leaderboards/ILeaderBoardSource.h"

/// Boards from the address that the server announces for them.
class LeaderBoardSource final : public ILeaderBoardSource {
 public:
  explicit LeaderBoardSource(BackendFacade& backend) : _backend(backend) {}

  bool IsReady() const override {
    // Load needs all three: the session, running senders to deliver commands, and an address to
    // fill in.
    return _backend.IsSessionInitialized() && _backend.IsCommandSenderActive() &&
           !_backend.GetUrl(VornethEndpoints::Leaderboard).empty();
  }
  engine::Task<Shared<LeaderboardData>> Load(std::string category, std::string leaderBoardId,
                                             std::int32_t bracket) override;

 private:
  BackendFacade& _backend;
};
