"""The tune of the farm and the map: 40 bars that begin again without a seam. Change the notes below and run make.py tune."""

import numpy as np

from band import Band, read
from synth import *

TEMPO = 96

# The strings' chords from low to high, the first one for the thumb.
CHORDS = {
    "G": "g2 d3 g3 b3 d4",
    "G/B": "b2 d3 g3 b3 d4",
    "Em": "e2 e3 g3 b3 d4",
    "Bm": "b2 f#3 a3 b3 d4",
    "C": "c3 e3 g3 c4 e4",
    "Am": "a2 e3 g3 c4 e4",
    "D": "d3 f#3 a3 d4 f#4",
    "D7": "d3 f#3 a3 c4 f#4",
}

# The theme, asked twice and answered twice, on one guitar. See band.read() for the notation.
THEME = """
G Em   | d5 1.5  b4 .5  a4 .5  b4 .5  g4 1   e5 1.5  d5 .5  b4 2
C D    | e5 .5  g5 1  e5 .5  d5 .5  c5 .5  b4 1   a4 2.5  - .5  b4 .5  c5 .5
G Em   | d5 1.5  b4 .5  a4 .5  b4 .5  g4 1   b4 .5  d5 .5  e5 1  g5 2
Am,D G | e5 1  c5 .5  a4 .5  b4 .5  a4 .5  f#4 1   g4 3  - 1
"""
# The flute climbs, and wood answers whenever it holds a note.
CLIMB = """
G Bm   | d5 1  g5 1.5  f#5 .5  e5 1   d5 2.5  - .5  b4 .5  d5 .5      | - 5  f#5 .5  d5 .5  b4 1  - 1
C D    | e5 1.5  d5 .5  e5 .5  g5 .5  e5 1   f#5 1.5  e5 .5  d5 2     | - 6  a4 .5  d5 .5  f#5 1
Em C   | g5 1.5  f#5 .5  e5 1  b4 1   c5 .5  d5 .5  e5 1  g5 2        | - 6  e5 .5  c5 .5  g4 1
Am,D G | a5 1  g5 .5  e5 .5  f#5 1  d5 1   g5 3  - 1                  | - 5  d5 .5  b4 .5  g4 1  - 1
"""
# Wood and guitar pass a falling line to and fro.
TALK = """
C G/B  | e5 1.5  d5 .5  c5 2   d5 1.5  c5 .5  b4 2                    | - 2.5  g4 .5  c5 .5  e5 .5   - 2.5  g4 .5  b4 .5  d5 .5
Am G   | c5 1.5  b4 .5  a4 1  e5 1   d5 3  - 1                        | - 5  b4 .5  d5 .5  g5 1  - 1
C G/B  | g5 1.5  e5 .5  c5 1  e5 1   g5 1.5  d5 .5  b4 1  d5 1        | - 8
Am D7  | c5 .5  d5 .5  e5 1  g5 1  e5 1   f#5 3  - 1                  | - 5  a4 .5  d5 .5  a4 1  - 1
"""
# The theme comes back late and goes up where it went down; everybody plays.
RETURN = """
G Em   | - 1  d5 .5  e5 .5  d5 .5  b4 .5  a4 1   g4 1  b4 .5  d5 .5  e5 2      | - 6  g4 .5  b4 .5  d5 1
C D    | g5 1.5  e5 .5  d5 .5  c5 .5  e5 1   d5 1  f#5 1  a5 2                 | - 6  d5 .5  c5 .5  a4 1
G/B C  | b5 1.5  a5 .5  g5 1  d5 1   e5 1  g5 .5  e5 .5  c5 2                  | - 6  e4 .5  g4 .5  e4 1
Am,D G | a4 .5  b4 .5  c5 1  b4 .5  a4 .5  f#4 1   g4 4                        | - 5  b4 .5  d5 .5  e5 .5  d5 .5  b4 1
"""
# Evening: long low notes that lie over the bar lines, and a few bells. The guitar leads back to the theme.
REST = """
Em Bm  | g4 3  f#4 3  d4 2                   | - 6  f#5 .5  b5 1.5      | - 8
C G    | e4 3  g4 3  b4 2                    | - 6  d5 .5  g5 1.5       | - 8
Am Em  | c5 3  b4 3  g4 2                    | - 6  e5 .5  b5 1.5       | - 8
C D    | a4 3  d5 3.5  - 1.5                 | - 8                      | - 7  b4 .5  c5 .5
"""
PARTS = {THEME: 0.9, CLIMB: 0.92, TALK: 0.88, RETURN: 0.96, REST: 0.84}  # and how loud they are


def guitar(frequency, length=1.8):
    return string(frequency, length, 0.1)


def wood(frequency):
    return mallet(frequency, 0.9, 0.6) + 0.3 * string(frequency, 0.9, 0.8)


def tune():
    band = Band("tune", 8 * len(PARTS), TEMPO)
    shaker = [0.3 * noise(band.rng, 0.09, 3500, 11000, 1) * decay(0.09, 0.014, 0.018) for _ in range(5)]
    tap = mix(0.6 * mallet(392, 0.12, 0.6), 0.15 * puff(band.rng, 500, 1800, 0.05, 0.01))
    drum = thump(58, 0.3, 0.05)

    for number, (part, band.volume) in enumerate(PARTS.items()):
        start = 32 * number
        bars, melody, *others = read(part, CHORDS)
        if part is THEME:
            band.sing(start, melody, guitar, 0.40, 0.2, 0.45)
        elif part is CLIMB:
            band.sing(start, melody, whistle, 0.27, 0.25, 0.6, held=True)
            band.sing(start, others[0], wood, 0.22, -0.45, 0.5)
        elif part is TALK:
            band.sing(start, melody, wood, 0.52, 0.35, 0.6)
            band.sing(start, others[0], guitar, 0.32, -0.3, 0.45)
        elif part is RETURN:
            band.sing(start, melody, guitar, 0.40, 0.2, 0.45)
            band.sing(start, melody, whistle, 0.17, 0.35, 0.7, held=True)
            band.sing(start, others[0], wood, 0.22, -0.45, 0.5)
        elif part is REST:
            band.sing(start, melody, bowed, 0.30, 0.1, 0.6, held=True)
            band.sing(start, others[0], bell, 0.10, -0.4, 1.0)
            band.sing(start, others[1], guitar, 0.50, 0.2, 0.45)

        for bar, chords in enumerate(bars):
            accompany(band, start + 4 * bar, chords, part, bar)
            if part in (CLIMB, RETURN):
                full = part is RETURN
                for eighth in range(8):
                    level = (0.10, 0.17)[eighth % 2] * (1 if full else 0.8)
                    band.play(start + 4 * bar + eighth / 2, shaker[eighth % 5], level, 0.45, 0.2)
                band.play(start + 4 * bar + 1, tap, 0.10, -0.2, 0.4)
                band.play(start + 4 * bar + 3, tap, 0.13, -0.2, 0.4)
                band.play(start + 4 * bar, drum, 0.24, 0, 0.05)
                band.play(start + 4 * bar + 2.5, drum, 0.15, 0, 0.05)
            elif part is TALK and bar % 2 == 0:
                band.play(start + 4 * bar, drum, 0.16, 0, 0.05)
    return band.finish()


def accompany(band, start, chords, part, bar):
    """The strings' chords and the bass of one bar."""
    if part is REST:  # one slow roll over the chord, then silence
        for finger, name in enumerate(chords[0]):
            band.play(start + 0.12 * finger, band.ready(string, name, 2.6, 0.7), 0.19, -0.35 + 0.1 * finger, 0.5)
        return
    fingers = [0, 2, 3, 4, 1, 3, 4, 2] if bar % 2 else [0, 2, 3, 2, 1, 3, 4, 3]
    for eighth, finger in enumerate(fingers):
        chord = chords[eighth * len(chords) // 8]
        if eighth == 4 and len(chords) > 1:
            finger = 0
        # The hand rests at the end of a sentence, and plays fewer notes while others talk.
        if (part is TALK and eighth in (1, 5, 7)) or (part is THEME and bar in (3, 7) and eighth > 4):
            continue
        level = 0.30 if eighth % 4 == 0 else 0.19 + 0.03 * (eighth % 2)
        band.play(start + eighth / 2, band.ready(string, chord[finger], 1.8, 0.5), level, -0.35)

    if part is THEME and bar < 4:  # the bass joins for the second question
        return
    for half, chord in enumerate(chords if len(chords) > 1 else chords * 2):
        if half == 0 or len(chords) > 1:
            band.play(start + 2 * half, band.ready(string, chord[0], 1.3, 1.9, 0.4), 0.5, 0, 0.05)
        elif bar % 2:
            band.play(start + 3, band.ready(string, chord[0], 0.6, 1.9, 0.4), 0.32, 0, 0.05)
    if part in (TALK, RETURN):  # a held chord behind the others
        for side, name in zip((-0.6, 0, 0.6), chords[0][2:]):
            band.play(start, band.ready(bowed, name, 4 * band.beat), 0.035, side, 0.9)
