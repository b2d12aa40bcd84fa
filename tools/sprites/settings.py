"""The icons beside the switches of the settings, and the sun of the start screen."""
from motifs import *


def notes(p):
    stems = both(box(44, 32, 8, 66, 2), box(98, 42, 8, 66, 2))
    beam = polygon((44, 84), (106, 94), (106, 114), (44, 104), radius=2)
    p.outlined(both(stems, beam, circle(35, 32, 17), circle(89, 42, 17)), SEA)


def speaker(p):
    p.outlined(polygon((14, 46), (36, 46), (66, 20), (66, 108), (36, 82), (14, 82), radius=3), GOLD)
    p.fill(both(arc(66, 64, 24, -42, 42, 8), arc(66, 64, 44, -46, 46, 8)), NAVY)


def battery(p):
    p.outlined(both(box(10, 36, 96, 56, 10), box(100, 52, 18, 24, 5)), PAPER)
    for x in (20, 46, 72):
        p.fill(box(x, 46, 21, 36, 4), MINT)


for name, motif in dict(Music=notes, Sound=speaker, Battery=battery).items():
    picture = Picture(128, 128)
    motif(picture)
    picture.save('Icons/' + name)
Picture(256, 256).fill(circle(128, 128, 126), WHITE).save('Frames/Sun')
