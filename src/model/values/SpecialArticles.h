#pragma once
#include <boost/describe.hpp>
#include <cstdint>

/// The article ids that rules know by name. They are plain article ids: `article.Id == SpecialArticles::Gold`.
namespace SpecialArticles {

enum Id : std::int32_t {
  None = 0,
  Xp = 1,
  Gems = 2,
  Gold = 3,
  Keys = 4,
  SocialCurrency = 5,
  CommonTrainPart = 6,
  RareTrainPart = 7,
  EpicTrainPart = 8,
  LegendaryTrainPart = 9,
  BlueCityPlans = 10,
  YellowCityPlans = 11,
  RedCityPlans = 12,
  SpecialOffer = 13,
  Gift = 14,
  Population = 15,
  VideoReward = 16,  ///< as a price: paid by watching a video
  Free = 17,         ///< as a price: costs nothing
  ShipPilotVisual = 18,
  TrainBucks = 20,
  Star = 31,
  EventPoint = 33,
  ShipTicket = 35,
  Hammer = 50,
  Drill = 51,
  MeasuringTape = 52,
  Saw = 53,
  Axe = 54,
  Shovel = 55,
};
BOOST_DESCRIBE_ENUM(Id, None, Xp, Gems, Gold, Keys, SocialCurrency, CommonTrainPart, RareTrainPart, EpicTrainPart,
                    LegendaryTrainPart, BlueCityPlans, YellowCityPlans, RedCityPlans, SpecialOffer, Gift, Population,
                    VideoReward, Free, ShipPilotVisual, TrainBucks, Star, EventPoint, ShipTicket, Hammer, Drill,
                    MeasuringTape, Saw, Axe, Shovel)

}  // namespace SpecialArticles
