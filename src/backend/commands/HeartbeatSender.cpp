/*
 * Queues a heartbeat as a non-urgent command whenever the interval since the last one has passed.
 */
#include "backend/commands/HeartbeatSender.h"

#include <boost/json.hpp>

#include "engine/frame/Time.h"

void HeartbeatSender::Update() {
  if (_lastHeartbeat + Interval() <= engine::Time::Now()) SendHeartbeat();
}

void HeartbeatSender::SendHeartbeat() {
  // Returns before the time is noted, so a heartbeat is due as soon as the sender runs again.
  if (_commandsSender.IsStopped()) return;
  _lastHeartbeat = engine::Time::Now();
  CommandData heartbeat;
  heartbeat.Command = CommandData::Heartbeat;
  heartbeat.Parameters = reflect::JsonTree(boost::json::object());
  _commandsSender.AddCommand(std::move(heartbeat), false);
}

double HeartbeatSender::Interval() const {
  const double proposed = _autoSendCallback ? _autoSendCallback().TotalSeconds() : 0;
  // A proposal of 20 seconds is taken; 0, a negative one or 90 gives 60.
  return proposed > 0 && proposed < MaxAutoSendTime ? proposed : MaxAutoSendTime;
}
