"""The pictures that the game data names: articles, containers, places, offers and events."""
from functools import partial as given

from landscapes import *
from people import person


def save(picture, name, folder='Main'): picture.save(f'{folder}/{name}')


def icon(name, motif, folder='Main', size=128):
    picture = Picture(size, size)
    motif(picture.at(size / 2, size / 2, size / 128))
    save(picture, name, folder)


def icons(prefix, size=128, **motifs):
    for name, motif in motifs.items(): icon(prefix + name, motif, size=size)


def marked(motif, mark):
    """With a small second thing in its corner."""
    def draw(p):
        motif(p.at(58, 70, 0.88))
        mark(p.at(94, 34, 0.52))
    return draw


def pile(motif, count):
    places = [(64, 40), (36, 46), (92, 46), (50, 72), (80, 74), (64, 96)][:count]
    def draw(p):
        for x, y in reversed(places): motif(p.at(x, y + (14 if count < 4 else 0), 0.52))
    return draw


LARGE = 256  # what the shop shows large
clerk = given(person, wears='cap short smile shirt')
coal, ore, clay = heap(SLATE), heap('#9C6B62'), heap('#D39B66')

icons('article_', xp=given(shine, paint=SEA), gems=gem, gold=coin, keys=key, social_currency=heart,
      **{name + '_part': given(cog, paint=paint) for name, paint in RARITIES.items()},
      blue_plans=given(plan, paint=SEA), yellow_plans=given(plan, paint='#E5A92F'), red_plans=given(plan, paint=RED),
      special_offer=tag, gift=gift, population=people, video=video, free=tick, ship_pilot=wheel,
      train_bucks=given(ticket, paint=MINT, sign=engine), star=shine, event_point=given(coin, paint=BRICK), ship_ticket=ticket,
      hammer=tool(box(30, 84, 68, 32, 6)), drill=drill, measuring_tape=tape, saw=saw,
      axe=tool(polygon((73, 98), (54, 98), (32, 110), (23, 100), (19, 86), (21, 72), (28, 60), (54, 77), (73, 77), radius=2),
               handle=(57, 4, 14, 102)),
      shovel=tool(both(box(40, 72, 48, 30, 4), oval(64, 100, 24, 28))),
      trowel=tool(polygon((36, 62), (64, 50), (92, 62), (64, 126), radius=2), handle=(55, 4, 18, 52)),
      spirit_level=level, paint=can, timber=timber, herring=fish, salt=salt, coal=coal, wool=wool, barley=barley,
      iron_ore=ore, clay=clay, planks=planks, barrels=barrel, smoked_herring=given(fish, paint='#D9954E'),
      salted_herring=marked(fish, salt), rope=rope, sailcloth=cloth, bread=bread, nails=nails, rails=rails, bricks=bricks,
      ship_bells=bell, ale=tankard, blankets=blankets, anchors=given(anchor, paint=STEEL), dinghies=sloop,
      lanterns=lantern, lamp_oil=bottle)
icons('', event_point=given(coin, paint=BRICK), herring=fish, star=shine, night_market=marked(stall, lantern))
icons('action_', train_dispatch=engine, job_collect=marked(scroll, tick), factory_collect=works, ship_accept=steamer,
      train_upgrade=marked(engine, arrow), city_upgrade=marked(house, arrow), train_collect=marked(engine, shine),
      gold_collect=pile(coin, 3))
icons('item_', container=given(gift, paint=SEA), citybuilding=house, temporarydispatcher=clerk, train=engine,
      destinationmultiplier=marked(crate, arrow), unlockedcontent=padlock,
      eventdispatcher=given(clerk, coat=BRICK), article=crate, generatejob=scroll, fulfillmilestone=cup)
icons('container_', LARGE, crate=crate, oak_chest=chest, fernholt_chest=marked(given(chest, paint='#6E9E6A'), given(shield, paint=PAPER, sign=pine)),
      steam_chest=marked(chest, engine), iron_safe=safe, royal=marked(given(chest, paint=BRICK), cup), lucky=marked(given(chest, paint=PLUM), shine),
      parts_box=marked(given(crate, paint=SEA), cog), parts_wagon=marked(engine, cog), welcome=given(gift, paint=MINT))
icons('rarity_', **{name: given(shine, paint=paint) for name, paint in RARITIES.items()})
icons('era_', steam=engine, diesel=given(engine, paint=MINT, era='diesel'), electric=given(engine, paint=SEA, era='electric'))
icons('ship_', starting_ship_1=steamer, sloop=sloop, steamer=given(steamer, paint=SLATE))
icons('location_', pinewood=timber, herring_bay=fish, salt_pans=salt, coal_staithe=coal, harbour_bank=marked(house, coin),
      sheep_fold=wool, barley_fields=barley, iron_pit=ore, clay_pit=clay, market_town=stall, old_castle=castle, lamp_oil_well=bottle,
      cape_station=marked(house, engine))
icons('quest_', lighthouse=lighthouse, fish_market=marked(stall, fish), boatyard=sloop, quay_factory=works, observatory=dome,
      forge=marked(works, bell), inn=marked(house, bread), lantern_pier=lantern)
icons('gems_', LARGE, handful=pile(gem, 3), pouch=given(sack, paint=PLUM, sign=gem), chest=marked(chest, gem), cart=pile(gem, 6),
      wagon=marked(engine, gem))
icons('gold_', LARGE, purse=pile(coin, 3), sack=given(sack, sign=coin), strongbox=marked(safe, coin), heap=pile(coin, 6),
      wagon=marked(engine, coin), ship=marked(steamer, coin))
icons('shop_', special=tag, daily=calendar, containers=chest, gems=gem, gold=coin, dispatchers=clerk)
icons('daily_', LARGE, porter=marked(crate, cog), bargain=marked(sack, tag), surprise=gift, catch=marked(barrel, fish))
icons('pack_', LARGE, starter=marked(engine, gift), stage_1=marked(crate, gem), stage_2=marked(chest, gem), stage_3=marked(safe, gem),
      supplies=marked(barrel, planks), lantern_pass=given(ticket, paint=GOLD, sign=lantern), gem_exchange=marked(gem, coin),
      old_castle=marked(castle, coin), lucky=shine, crew=people,
      lamplighter=marked(given(clerk, coat=BRICK), lantern), last_lanterns=marked(lantern, tick))
icons('market_', stall=stall, treasure=marked(chest, coin))
icons('milestone_', lantern_track=lantern, lantern_track_pass=given(ticket, paint=GOLD, sign=lantern), regatta_track=sloop,
      grand_tour=marked(engine, cup))
icons('competition_', hauler=cup, tour=given(cup, paint=STEEL))
icons('contracts_', lantern_fleet=marked(sloop, lantern))
icons('info_', workshop=marked(works, lantern), pier=marked(sloop, lantern), track=marked(cup, gift), team=people, fish=fish)
icons('calendar_', tab=calendar)

for number, (name, paint, sign) in enumerate(
        (('halt', GREY, rails), ('station', MINT, house), ('depot', SEA, cog), ('line', PLUM, engine), ('company', BRICK, works),
         ('legend', GOLD, cup)), 1):
    icon('rank_' + name, given(shield, paint=paint, sign=sign))
    icon(f'rank_grade_{number}', pile(shine, number))

for name, paint, product in (('sawmill', WOOD, planks), ('smokehouse', GREY, fish), ('ropewalk', SAND, rope),
                             ('foundry', BRICK, nails), ('lantern_works', '#E08A4A', lantern)):
    icon('factory_' + name, marked(given(works, walls=paint), product))
    save(landscape(Picture(1064, 180), sky=mix(SKY, paint, 0.12), shore=0), f'factory_{name}_background')

for name, paint, animal in (('gulls', SEA, gull), ('seals', MINT, seal), ('crabs', GOLD, crab)):
    emblem = given(shield, paint=paint, sign=animal)
    icons('team_' + name, **{'': emblem, '_hud': animal})

icons('event_', lantern_festival=lantern, regatta=sloop, lantern_voucher=marked(stall, lantern), grand_tour=marked(engine, cup))
save(landscape(Picture(128, 128), sky=lighter(GOLD, 0.7)), 'gold_background')

for name, motif in {'lighthouse_white': given(lighthouse, stripes=PAPER), 'lighthouse_striped': lighthouse,
                    'chapel_stone': chapel, 'chapel_lights': given(chapel, windows=GOLD),
                    'inn_oak': given(house, roof=WOOD), 'inn_winter': given(house, roof=WHITE)}.items():
    icon(name, motif)
