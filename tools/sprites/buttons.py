"""Buttons in the colours of the stylesheet, tabs, and the signs of dialogs."""
from drawing import *

WHITE = '#FFFFFF'
# Darker than those of the pictures: on them also small white letters stand out. Scenes use the same.
PAINTS = dict(Sea='#2C7BA5', Mint='#2B835C', Brick='#C4472F', Gold='#AA660A', Grey='#6A7882', Wood='#9F683F')

for name, paint in PAINTS.items():
    large = Picture(64, 64).fill(box(3, 1, 58, 58, 17), NAVY, 0.25, soft=5)
    large.fill(box(2, 4, 60, 58, 16), darker(paint, 0.3)).fill(box(2, 9, 60, 53, 16), lighter(paint, 0.3)).fill(box(2, 9, 60, 51, 16), paint)
    large.save('Buttons/' + name, Border=[20, 26, 20, 20])
    if name != 'Wood':
        small = Picture(40, 40).fill(box(1, 1, 38, 38, 11), darker(paint, 0.3)).fill(box(1, 5, 38, 34, 11), lighter(paint, 0.3)).fill(box(1, 5, 38, 32.5, 11), paint)
        small.save('Buttons/' + name + 'Small', Border=[14, 17, 14, 14])

Picture(64, 64).fill(without(box(3, 10, 58, 44, 10), polygon((26, 22), (26, 42), (43, 32), radius=1)), WHITE).save('Buttons/Video')
Picture(64, 64).fill(both(circle(32, 50, 7), line(32, 12, 32, 33, 12)), WHITE).save('Buttons/Info')
Picture(64, 64).fill(path(11, (40, 14), (22, 32), (40, 50)), WHITE).save('Buttons/Left')
Picture(64, 64).fill(path(11, (24, 14), (42, 32), (24, 50)), WHITE).save('Buttons/Right')
