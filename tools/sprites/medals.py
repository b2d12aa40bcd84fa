"""The discs behind the first three places of a leaderboard, and the sign of the quest log's summary."""
from motifs import *

for name, paint in dict(gold=GOLD, silver=lighter(GREY), bronze=lighter(WOOD)).items():
    picture = Picture(128, 128)
    picture.outlined(circle(64, 64, 56), paint).fill(circle(64, 64, 42), lighter(paint))
    picture.save('Main/medal_' + name)

picture = Picture(128, 128)
picture.outlined(circle(64, 64, 54), PAPER).fill(both(circle(64, 92, 9), line(64, 36, 64, 66, 16)), SEA)
picture.save('Main/info')
