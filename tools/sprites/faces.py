"""Everybody who speaks to the player, works for them or plays against them."""
from people import *

NAVAL = '#35598A'
PEOPLE = {
    'Contractors': {
        'ada_fenn': (FAIR, AUBURN, SEA, 'cap parted braid lashes smile shirt'),
        'tom_birch': (TAN, CHESTNUT, MINT, 'beanie short beard moustache smile shirt'),
        'mei_lund': (FAIR, BLACK, BRICK, 'bun parted lashes calm shirt'),
        'otto_rail': (ROSY, SILVER, SLATE, 'peaked short moustache smile buttons'),
        'isla_crag': (BROWN, BLACK, PLUM, 'curls parted band lashes smile scarf'),
        'bess_kettle': (ROSY, AUBURN, GOLD, 'headscarf parted lashes smile apron'),
        'finn_marlow': (FAIR, BLOND, SEA, 'tousled smile stripes scarf'),
        'nora_wick': (DARK, BLACK, MINT, 'parted braid lashes glasses calm shirt'),
        'captain_dune': (TAN, SILVER, NAVAL, 'captain short beard moustache calm buttons'),
        'mayor_pell': (ROSY, CHESTNUT, PLUM, 'top_hat short curled smile jacket tie chain'),
        'jory_sparks': (DARK, BLACK, GOLD, 'goggles short smile shirt'),
        'widow_tansy': (FAIR, SILVER, SLATE, 'bun parted lashes glasses calm shawl'),
        'little_wren': (FAIR, BLOND, BRICK, 'pigtails parted freckles smile shirt'),
        'professor_quill': (FAIR, SNOW, WOOD, 'wild quill beard moustache smile glasses jacket bow'),
        'cook_barnaby': (TAN, BLACK, WHITE, 'toque short curled smile buttons scarf'),
        'sister_maud': (FAIR, SLATE, SLATE, 'veil lashes calm'),
        'old_hob': (TAN, SILVER, GRASS, 'beard moustache smile leather')},
    'Dispatchers': {
        'dispatcher_pip': (FAIR, AUBURN, SEA, 'cap short freckles smile shirt'),
        'dispatcher_mara': (BROWN, BLACK, MINT, 'cap long parted lashes smile shirt'),
        'dispatcher_gus': (TAN, SILVER, PLUM, 'peaked short moustache smile buttons'),
        'dispatcher_nell': (FAIR, BLOND, GOLD, 'cap parted braid lashes smile shirt'),
        'dispatcher_otto': (TAN, BLACK, BRICK, 'flat short beard moustache smile jacket')},
    'Main': {
        'avatar_cap': (FAIR, CHESTNUT, SEA, 'cap short smile shirt'),
        'avatar_scarf': (BROWN, BLACK, MINT, 'long parted lashes smile scarf'),
        'avatar_beard': (ROSY, AUBURN, WOOD, 'tousled beard moustache smile shirt'),
        'avatar_braid': (FAIR, BLOND, PLUM, 'parted braid lashes smile shirt'),
        'avatar_captain': (TAN, SILVER, NAVAL, 'captain short beard moustache smile buttons'),
        'avatar_lantern': (FAIR, BLACK, BRICK, 'bun parted lashes smile scarf')}}


def draw(name, folder, *people):
    size = 128 if folder == 'Main' else 320
    picture = Picture(size, size)
    for x, scale, look in people: person(picture.at(size / 2 + x * size, size * scale / 2, scale * size / 128), *look)
    picture.save(f'{folder}/{name}')


for folder, looks in PEOPLE.items():
    for name, look in looks.items(): draw(name, folder, (0, 1, look))
draw('dispatcher_the_twins', 'Dispatchers', *[(x, 0.72, (FAIR, AUBURN, coat, 'cap short freckles smile shirt'))
                                              for x, coat in ((-0.2, GOLD), (0.2, MINT))])
