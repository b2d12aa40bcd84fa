"""The pins that float over the world, and the signs on them and on the cards of jobs and trains."""
from drawing import *
from people import person

WHITE = '#FFFFFF'


def icon(): return Picture(96, 96)


def draw_pins():
    # White parts take the colour that a template gives them.
    pin = both(circle(64, 86, 58), polygon((44, 36), (84, 36), (64, 9), radius=2))
    Picture(128, 150).outlined(pin, WHITE, width=6, shade=0).save('Markers/Pin')
    Picture(128, 128).fill(circle(64, 64, 63), WHITE).save('Markers/Disc')
    Picture(128, 128).fill(without(circle(64, 64, 63), circle(64, 64, 51)), WHITE).save('Markers/Ring')
    Picture(64, 64).outlined(polygon((10, 14), (54, 14), (32, 52), radius=2), GOLD, width=6).save('Markers/Arrow')


def draw_signs():
    mark = icon().outlined(circle(48, 48, 41), BRICK, width=6)
    mark.fill(both(line(48, 70, 48, 44, 13), circle(48, 26, 7)), WHITE).save('Markers/Attention')

    icon().outlined(circle(48, 48, 41), MINT, width=6).fill(path(12, (29, 48), (43, 34), (68, 62)), WHITE).save('Markers/Done')

    story = icon().outlined(both(box(8, 30, 80, 54, 18), polygon((24, 36), (48, 36), (20, 10), radius=2)), PAPER, width=6)
    story.fill(both(*[circle(x, 57, 6) for x in (30, 48, 66)]), NAVY).save('Markers/Story')

    up = polygon((48, 88), (84, 48), (62, 48), (62, 10), (34, 10), (34, 48), (12, 48), radius=2)
    icon().outlined(up, MINT, width=6).save('Markers/Upgrade')

    whistle = icon().outlined(both(circle(60, 38, 26), box(8, 44, 54, 20, 5)), WHITE, width=6).fill(circle(60, 38, 9), NAVY)
    whistle.fill(both(line(40, 76, 36, 88, 6), line(56, 76, 58, 90, 6), line(70, 72, 80, 84, 6)), NAVY).save('Markers/Whistle')

    weight = icon().fill(without(circle(48, 72, 17), circle(48, 72, 9)), NAVY)
    weight.outlined(polygon((28, 62), (68, 62), (82, 14), (14, 14), radius=3), GREY, width=6).save('Markers/Power')

    flag = icon().outlined(line(18, 12, 18, 84, 13), PAPER, width=6)
    cloth = curve((27, 82), (44, 86), (64, 78), (86, 82), (84, 60), (86, 40), (64, 36), (44, 44), (27, 40))
    flag.outlined(cloth, SEA, width=6).save('Markers/Region')

    man = icon()
    person(man.at(48, 47, 0.75), wears='cap short smile shirt')
    man.save('Markers/Dispatcher')

    icon().fill(both(*[polygon((x, 18), (x + 38, 48), (x, 78), radius=3) for x in (10, 48)]), WHITE).save('Markers/SpeedUp')
    icon().fill(both(line(48, 14, 48, 54, 18), circle(48, 80, 11)), WHITE).save('Markers/Info')

    turn = both(arc(48, 48, 27, 30, 310, 12), polygon((56, 54), (88, 50), (80, 82), radius=1))
    icon().fill(turn, WHITE).save('Markers/Replace')


draw_pins()
draw_signs()
