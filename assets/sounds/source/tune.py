"""The tune of the farm: 32 bars that begin again without a seam. Change the notes below and run make.py tune."""

import numpy as np

from synth import *

BEAT = 60 / 100
BARS = 32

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

# A line is a bar: its chords, then the melody as notes with their length in beats ("-" is a rest).
FIRST = """
G    | d5 1  b4 .5  a4 .5  g4 1  - 1
Em   | e5 1  d5 .5  b4 .5  d5 1  - 1
C    | e5 .5  g5 .5  e5 1  d5 .5  c5 .5  - 1
D    | d5 1.5  a4 .5  - 2
G    | d5 1  b4 .5  a4 .5  g4 1  - 1
Em   | b4 .5  d5 .5  e5 1  d5 1  - 1
Am D | c5 1  b4 .5  a4 .5  b4 .5  a4 .5  f#4 1
G    | g4 2  - 2
"""
SECOND = """
G    | d5 1  g5 .5  f#5 .5  d5 1  - 1
Bm   | b4 1  a4 .5  b4 .5  d5 1  - 1
C    | e5 1  d5 .5  c5 .5  e5 1  - 1
D    | f#5 .5  e5 .5  d5 1  a4 1  - 1
Em   | g5 1  e5 .5  d5 .5  b4 1  - 1
C    | c5 .5  d5 .5  e5 1  d5 .5  c5 .5  - 1
Am D | c5 1  b4 .5  a4 .5  d5 1  c5 .5  a4 .5
G    | b4 .5  a4 .5  g4 1  - 2
"""
MIDDLE = """
C    | e5 1.5  d5 .5  c5 1  - 1
G/B  | d5 1.5  b4 .5  g4 1  - 1
Am   | c5 1  e5 1  d5 .5  c5 .5  - 1
G    | b4 2  - 2
C    | e5 1.5  g5 .5  e5 1  - 1
G/B  | d5 1.5  g5 .5  d5 1  - 1
Am   | c5 .5  d5 .5  e5 1  c5 1  - 1
D7   | d5 1.5  c5 .5  a4 1  - 1
"""
LAST = """
G    | - 4
Em   | - 2  b4 .5  d5 .5  e5 1
C    | e5 .5  g5 .5  e5 1  d5 .5  c5 .5  - 1
D    | d5 1.5  a4 .5  - 2
G    | d5 1  b4 .5  a4 .5  g4 1  - 1
Em   | b4 .5  d5 .5  e5 1  d5 1  - 1
Am D | c5 1  b4 .5  a4 .5  b4 .5  a4 .5  f#4 1
G    | g4 1.5  d4 .5  - 2
"""


class Band:
    """Three strips of tape, left, right and the room's share, joined to rings."""

    def __init__(self):
        self.count = int(round(BARS * 4 * BEAT * RATE))
        self.tape = np.zeros((3, self.count))
        self.rng = random("tune")

    def play(self, beat, sound, level, side=0.0, echo=0.3):
        """Plays at a beat, from -1 (left) to 1 (right). Off-beats come a little late, and nobody is a machine."""
        late = 0.06 * BEAT if beat % 1 == 0.5 else 0
        time = beat * BEAT + late + 0.004 * self.rng.standard_normal()
        level *= 1 + 0.08 * self.rng.standard_normal()
        places = (int(time * RATE) + np.arange(len(sound))) % self.count
        angle = np.pi / 4 * (1 + side)
        for strip, share in zip(self.tape, (np.cos(angle), np.sin(angle), echo)):
            strip[places] += level * share * sound

    def finish(self):
        sides = []
        for strip, name in zip(self.tape, ("left", "right")):
            echo = np.zeros(self.count)
            hall = noise(random(name), 1.6, 200, 2800, 1) * decay(1.6, 0.16, 0.02)
            echo[: len(hall)] = hall / np.sqrt(np.sum(hall**2))
            wet = np.fft.irfft(np.fft.rfft(self.tape[2]) * np.fft.rfft(echo), self.count)
            sides.append(strip + 0.55 * wet)
        return np.stack(sides, axis=1)


def tune():
    band = Band()
    known = {}

    def ready(instrument, name, *how):
        """Strings take long to compute, and the same ones come again."""
        key = (instrument, name, how)
        if key not in known:
            known[key] = instrument(note(name), *how)
        return known[key]

    shaker = [0.3 * noise(band.rng, 0.09, 2500, 6500, 1) * decay(0.09, 0.014, 0.018) for _ in range(5)]
    tap = mix(0.6 * mallet(380, 0.12, 0.6), 0.15 * puff(band.rng, 500, 1800, 0.05, 0.01))
    drum = thump(58, 0.3, 0.05)

    bars = [line for part in (FIRST, SECOND, MIDDLE, LAST) for line in part.strip().split("\n")]
    assert len(bars) == BARS
    for number, line in enumerate(bars):
        start = 4 * number
        part = number // 8
        chords, melody = line.split("|")
        chords = [CHORDS[name].split() for name in chords.split()]

        # The accompanying strings: the thumb on the strong beats, the fingers between them.
        for eighth, finger in enumerate([0, 2, 3, 4, 1, 3, 4, 2] if number % 2 else [0, 2, 3, 2, 1, 3, 4, 3]):
            chord = chords[eighth * len(chords) // 8]
            if eighth == 4 and len(chords) > 1:
                finger = 0
            level = 0.36 if eighth % 4 == 0 else 0.25 + 0.03 * (eighth % 2)
            if part == 2 and eighth in (1, 5):
                continue
            band.play(start + eighth / 2, ready(string, chord[finger], 1.8, 1.1), level, -0.35)

        # The bass rests on the first beat and leans into the next bar.
        for half, chord in enumerate(chords if len(chords) > 1 else chords * 2):
            if half == 0 or len(chords) > 1:
                band.play(start + 2 * half, ready(string, chord[0], 1.3, 1.9, 0.4), 0.5, 0, 0.05)
            elif number % 2:
                band.play(start + 3, ready(string, chord[0], 0.6, 1.9, 0.4), 0.32, 0, 0.05)

        beat = start
        for name, length in zip(*[iter(melody.split())] * 2):
            if name != "-":
                accent = 1.0 if beat % 2 == 0 else 0.85
                if part == 2:
                    band.play(beat, ready(mallet, name, 0.9, 0.5), 0.34 * accent, 0.3, 0.6)
                    band.play(beat, ready(string, name, 1.6, 1.2), 0.16 * accent, 0.3, 0.5)
                else:
                    band.play(beat, ready(string, name, 1.8, 0.75), 0.44 * accent, 0.25, 0.45)
            beat += float(length)
        assert beat == start + 4, line

        # Percussion comes in with the second part and leaves the middle some air.
        if part in (1, 3):
            for eighth in range(8):
                band.play(start + eighth / 2, shaker[eighth % 5], 0.10 if eighth % 2 else 0.06, 0.45, 0.2)
            band.play(start + 1, tap, 0.10, -0.2, 0.4)
            band.play(start + 3, tap, 0.13, -0.2, 0.4)
        if part != 0 or number >= 4:
            band.play(start, drum, 0.2, 0, 0.05)
            if part in (1, 3):
                band.play(start + 2.5, drum, 0.12, 0, 0.05)
    return band.finish()
