"""Frames, buttons, signs and the icons that every screen uses."""
from drawing import *
from motifs import SLATE, heap


def draw_frames():
    # White parts take the colour that a scene gives them.
    page = Picture(64, 64)
    page.fill(box(4, 1, 56, 56, 16), NAVY, 0.22, soft=8)
    page.fill(box(3, 5, 58, 56, 15), '#D9CCAE').fill(box(5, 7, 54, 52, 13), PAPER)
    page.save('Frames/Frame', Border=[22, 24, 22, 22])
    Picture(48, 48).fill(box(0, 0, 48, 48, 12), '#FFFFFF').save('Frames/Box', Border=[16, 16, 16, 16])
    Picture(48, 48).fill(box(1, 1, 46, 46, 11), '#FFFFFF').fill(
        box(4, 4, 40, 40, 8), '#E9EEF1').save('Frames/Field', Border=[16, 16, 16, 16])
    button = Picture(64, 64)
    button.fill(box(3, 1, 58, 58, 17), NAVY, 0.25, soft=5)
    button.fill(box(2, 4, 60, 58, 16), '#C9C9C9').fill(box(2, 9, 60, 53, 16), '#FFFFFF')
    button.save('Frames/Button', Border=[24, 28, 24, 24])
    Picture(32, 32).fill(circle(16, 16, 16), '#FFFFFF').save('Frames/Round', Border=[15, 15, 15, 15])
    Picture(16, 16).fill(circle(8, 8, 8), '#FFFFFF').save('Frames/Bar', Border=[7, 7, 7, 7])
    knob = Picture(64, 64).fill(circle(32, 30, 28), NAVY, 0.3, soft=6)
    knob.fill(circle(32, 33, 27), '#FFFFFF').fill(circle(32, 33, 20), SEA).save('Frames/Knob')


def draw_signs():
    white = '#FFFFFF'
    Picture(64, 64).fill(both(line(14, 32, 27, 18, 11), line(27, 18, 51, 46, 11)), white).save('Frames/Check')
    Picture(64, 64).fill(both(line(17, 17, 47, 47, 11), line(17, 47, 47, 17, 11)), white).save('Frames/Close')
    Picture(64, 64).fill(both(line(14, 40, 32, 22, 11), line(32, 22, 50, 40, 11)), white).save('Frames/ArrowDown')
    Picture(64, 64).fill(both(line(14, 32, 50, 32, 12), line(32, 14, 32, 50, 12)), white).save('Frames/Plus')


def draw_icons():
    icon = lambda: Picture(128, 128)

    coin = icon().outlined(circle(64, 64, 52), GOLD).fill(circle(64, 64, 38), '#FBD982')
    coin.fill(without(circle(64, 64, 40), circle(64, 64, 35)), '#D99A2B')
    coin.fill(star(64, 62, 22, 10), '#D99A2B').save('Icons/Coin')

    gem = icon().outlined(polygon((32, 100), (96, 100), (116, 74), (64, 14), (12, 74), radius=3), '#59B7D9')
    gem.fill(polygon((44, 70), (84, 70), (64, 24)), '#8AD6EE').fill(polygon((36, 94), (92, 94), (80, 76), (48, 76)), '#B9EAF7')
    gem.save('Icons/Gem')

    crate = icon().outlined(box(18, 18, 92, 92, 8), WOOD)
    for y in (28, 54, 80):
        crate.fill(box(28, y, 72, 20, 3), '#D39B66')
    crate.fill(line(34, 34, 94, 94, 13), '#8E5B36').fill(both(box(24, 24, 14, 80, 3), box(90, 24, 14, 80, 3)), '#A06A40')
    crate.save('Icons/Crate')

    coal = icon()
    heap(SLATE)(coal)
    coal.save('Icons/Coal')

    train = icon().fill(box(10, 16, 108, 7, 3), '#7B6A58')
    train.outlined(box(16, 36, 44, 66, 8), BRICK).outlined(box(54, 36, 58, 38, 8), BRICK)
    train.outlined(box(86, 68, 14, 30, 3), NAVY).fill(box(26, 68, 24, 22, 4), '#BFE3F2')
    train.fill(box(62, 44, 46, 8, 3), '#B94F3B').outlined(box(12, 98, 52, 10, 4), GOLD)
    for x in (32, 66, 98):
        train.outlined(circle(x, 32, 13), GREY).fill(circle(x, 32, 4), NAVY)
    train.save('Icons/Train')

    ship = icon().outlined(polygon((12, 50), (116, 50), (96, 20), (30, 20), radius=3), SEA)
    ship.outlined(box(40, 50, 46, 26, 4), PAPER).outlined(box(56, 76, 18, 28, 3), BRICK)
    for x in (50, 63, 76):
        ship.fill(circle(x, 63, 5), SEA)
    ship.fill(box(4, 8, 120, 10, 5), '#A9DCEB').save('Icons/Ship')

    house = icon().outlined(box(28, 18, 72, 54, 4), SAND)
    house.outlined(polygon((12, 66), (64, 110), (116, 66), radius=4), BRICK)
    house.fill(box(54, 22, 20, 32, 3), WOOD).fill(both(box(36, 40, 12, 14, 2), box(80, 40, 12, 14, 2)), SEA).save('Icons/House')

    clock = icon().outlined(circle(64, 64, 50), PAPER).fill(both(line(64, 64, 64, 92, 8), line(64, 64, 84, 54, 8)), NAVY)
    clock.fill(circle(64, 64, 7), BRICK).save('Icons/Clock')

    icon().outlined(star(64, 60, 52, 24), GOLD).save('Icons/Star')

    lock = icon().fill(without(box(36, 50, 56, 68, 28), box(50, 40, 28, 64, 14)), NAVY)
    lock.outlined(box(24, 16, 80, 58, 10), GOLD).fill(both(circle(64, 50, 8), box(60, 30, 8, 18, 3)), NAVY).save('Icons/Lock')

    people = icon().outlined(both(circle(64, 86, 22), common(circle(64, 24, 40), box(0, 18, 128, 60))), MINT)
    people.save('Icons/People')

    missing = icon().outlined(box(18, 18, 92, 92, 16), GREY)
    hook = [(64 + 17 * math.cos(math.radians(a)), 76 + 17 * math.sin(math.radians(a))) for a in range(180, -61, -30)]
    hook += [(64, 52)]
    missing.fill(both(circle(64, 34, 8), *[line(*p, *q, 12) for p, q in zip(hook, hook[1:])]), PAPER)
    missing.save('Icons/Missing')


draw_frames()
draw_signs()
draw_icons()
