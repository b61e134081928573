"""The tune of the mall: 48 bars for vibraphone, flute and a small dance band. Change the notes and run make.py mall/tune."""

import numpy as np

from band import Band, read
from synth import *

TEMPO = 115.2

# The bass, then the hand's notes, wide apart. They move as little as they can from one chord to the next.
CHORDS = {
    "CM9": "c3 e3 b3 d4 g4",
    "C6": "c3 e3 a3 d4 g4",
    "Dm9": "d3 f3 c4 e4 a4",
    "G13": "g2 f3 b3 e4 a4",
    "Em7": "e2 g3 b3 d4 g4",
    "A7": "a2 g3 c#4 e4 b4",
    "FM9": "f2 e3 a3 c4 g4",
    "Am9": "a2 g3 c4 e4 b4",
    "GM9": "g2 f#3 b3 d4 a4",
    "D13": "d3 f#3 c4 e4 b4",
    "Bm7": "b2 f#3 a3 d4 b4",
}

# What the bass plays in the second half of a bar.
FIFTHS = {"c3": "g2", "d3": "a2", "e2": "b2", "f2": "c3", "g2": "d3", "a2": "e3", "b2": "f#2"}

# See band.read() for the notation. The vibraphone has the theme, and the flute its gaps.
THEME = """
CM9 CM9  | e5 1.5  g5 1  b5 1  a5 .5   g5 3  - 1                | - 8
Dm9 G13  | f5 1.5  a5 1  c6 1  b5 .5   a5 3  - 1                | - 8
Em7 A7   | g5 1.5  e5 1  d5 1  b4 .5   c#5 2  - .5  d5 .5  e5 1  | - 8
Dm9 G13  | f5 1.5  e5 1  d5 1  c5 .5   b4 1.5  d5 1  e5 1.5     | - 8
"""
HIGHER = """
CM9 CM9    | e5 1.5  g5 1  b5 1  d6 .5   b5 2.5  a5 .5  g5 1      | - 5  e5 .5  d5 .5  e5 1  - 1
Dm9 G13    | f5 1.5  a5 1  c6 1  e6 .5   d6 2.5  b5 .5  a5 1      | - 5  d5 .5  e5 .5  d5 1  - 1
Em7 A7     | g5 1  b5 1  d6 1.5  b5 .5   c#6 1.5  b5 .5  a5 1  g5 1 | - 8
Dm9,G13 C6 | f5 1  e5 .5  d5 .5  b4 1  d5 1   e5 2.5  - 1.5       | - 5  g5 .5  e5 .5  d5 .5  e5 .5  g5 1
"""
# The flute sings over the bar lines, and the vibraphone has the gaps.
FLUTE = """
FM9 FM9    | a5 5  g5 .5  f5 .5  e5 2                             | - 1.5  c5 .5  e5 .5  g5 .5  e5 1  - 4
Em7 Am9    | g5 5  e5 .5  d5 .5  c5 2                             | - 1.5  b4 .5  d5 .5  g5 .5  d5 1  - 4
FM9 Em7,A7 | c5 1  e5 1  a5 2   g5 2  e5 1  c#5 1                 | - 8
Dm9 G13    | d5 1  f5 1  a5 1  c6 1   b5 3.5  - .5                | - 5.5  d5 .5  e5 .5  g5 1  - .5
"""
# The theme's question a fourth lower, in the key of the farm, for the electric piano, which has its own answer.
LOWER = """
GM9 GM9    | b4 1.5  d5 1  f#5 1  e5 .5   d5 3  - 1               | - 8
Am9 D13    | c5 1.5  e5 1  g5 1  f#5 .5   e5 3  - 1               | - 8
Bm7 Em7    | a4 .5  b4 .5  d5 1  f#5 2   e5 1  d5 .5  b4 .5  g4 2 | - 8
Am9 D13    | g4 .5  a4 .5  c5 1  e5 2   f#5 1  e5 .5  c5 .5  b4 2 | - 8
"""
# The shops close for a moment: bass, sticks and a flute that has time.
PAUSE = """
Dm9 G13    | a5 3.5  b5 3.5  - 1                                  | - 8
Dm9 G13    | c6 3.5  b5 2.5  a5 1  - 1                            | - 8
Em7 Am9    | g5 3.5  e5 3.5  - 1                                  | - 8
Dm9 G13    | f5 1.5  a5 1  c6 1  b5 4.5                           | - 5  d5 .5  e5 .5  g5 .5  a5 .5  b5 1
"""
LAST = """
CM9 CM9    | g5 1.5  b5 1  d6 1  c6 .5   b5 2  g5 1  e5 1         | - 8
Dm9 G13    | a5 1.5  c6 1  e6 1  d6 .5   b5 2  a5 1  f5 1         | - 8
Em7 A7     | g5 1  b4 1  d5 1  g5 1   e5 1.5  c#5 1  e5 1.5       | - 8
Dm9 G13    | d5 1.5  f5 1  a5 1  g5 .5   e5 2  d5 1  b4 1         | - 8
"""
PARTS = {THEME: 0.95, HIGHER: 1.0, FLUTE: 0.9, LOWER: 1.0, PAUSE: 0.85, LAST: 1.05}  # and how loud they are


def tune():
    band = Band("mall tune", 8 * len(PARTS), TEMPO)
    shaker = [0.3 * noise(band.rng, 0.07, 4500, 12000, 1) * decay(0.07, 0.01, 0.012) for _ in range(5)]
    stick = mix(0.6 * mallet(784, 0.06, 1.6), 0.3 * puff(band.rng, 1200, 4500, 0.03, 0.004, 0.001))
    drum = thump(55, 0.25, 0.045)

    for number, (part, band.volume) in enumerate(PARTS.items()):
        start = 32 * number
        bars, melody, second = read(part, CHORDS)
        if part in (FLUTE, PAUSE):
            band.sing(start, melody, whistle, 0.25, 0.2, 0.6, held=True)
            band.sing(start, second, vibraphone, 0.20, -0.35, 0.5)
        elif part is LOWER:
            band.sing(start, melody, electric_piano, 0.50, 0.15, 0.4)
        else:
            band.sing(start, melody, vibraphone, 0.38, 0.2, 0.45)
            band.sing(start, second, whistle, 0.14, -0.35, 0.7, held=True)
        if part is LAST:
            band.sing(start, melody, whistle, 0.11, -0.3, 0.7, held=True)

        for bar, chords in enumerate(bars):
            beat = start + 4 * bar
            accompany(band, beat, chords, bar, light=part is PAUSE)
            for eighth in range(8):
                if part is not PAUSE:
                    band.play(beat + eighth / 2, shaker[eighth % 5], 0.15 if eighth % 2 else 0.09, 0.45, 0.2)
            if part is not THEME or bar >= 4:
                for knock in (0, 1.5, 3) if bar % 2 == 0 else (1, 2.5):
                    band.play(beat + knock, stick, 0.10, -0.4, 0.4)
            if part not in (LOWER, PAUSE):
                band.play(beat, drum, 0.2, 0, 0.05)
                band.play(beat + 2, drum, 0.16, 0, 0.05)
    return band.finish(1.2, 6000, 0.45)


def accompany(band, beat, chords, bar, light):
    """Bass and guitar of one bar. The guitar plays between the beats, in a pattern of two bars."""
    for half, chord in enumerate(chords if len(chords) > 1 else chords * 2):
        name = chord[0] if half == 0 or len(chords) > 1 else FIFTHS[chord[0]]
        band.play(beat + 2 * half, band.ready(string, name, 0.9, 1.6, 0.4), 0.35, 0, 0.05)
        if not light:
            band.play(beat + 2 * half + 1.5, band.ready(string, name, 0.5, 1.6, 0.4), 0.20, 0, 0.05)
    for time in ((0, 1.5, 3) if bar % 2 == 0 else (0.5, 2, 3.5)) if not light else (0,):
        for finger, name in enumerate(chords[int(time // 2) if len(chords) > 1 else 0][1:]):
            sound = band.ready(electric_piano, name, 1.8) if light else band.ready(string, name, 0.7, 0.5)
            band.play(beat + time + 0.02 * finger, sound, 0.06 if light else 0.11, -0.3, 0.35)
