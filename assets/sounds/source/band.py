"""A small band that plays written notes into a loop. tune.py and mall_tune.py hold the notes."""

import numpy as np

from synth import *


class Band:
    """Three strips of tape, left, right and the room's share, joined to rings."""

    def __init__(self, name, bars, tempo):
        self.beat = 60 / tempo
        self.bars = bars
        self.count = int(round(bars * 4 * self.beat * RATE))
        self.tape = np.zeros((3, self.count))
        self.volume = 1.0
        self.rng = random(name)
        self.known = {}

    def ready(self, instrument, name, *how):
        """Notes take long to compute, and the same ones come again."""
        key = (instrument, name, how)
        if key not in self.known:
            self.known[key] = instrument(note(name), *how)
        return self.known[key]

    def play(self, beat, sound, level, side=0.0, echo=0.3):
        """Plays at a beat, from -1 (left) to 1 (right). Off-beats come a little late, and nobody is a machine."""
        late = 0.06 * self.beat if beat % 1 == 0.5 else 0
        time = beat * self.beat + late + 0.004 * self.rng.standard_normal()
        level *= self.volume * (1 + 0.06 * self.rng.standard_normal())
        first = int(time * RATE) % self.count
        whole = self.count - first  # what doesn't fit before the end goes to the beginning
        angle = np.pi / 4 * (1 + side)
        for strip, share in zip(self.tape, (np.cos(angle), np.sin(angle), echo)):
            strip[first : first + len(sound)] += level * share * sound[:whole]
            strip[: max(0, len(sound) - whole)] += level * share * sound[whole:]

    def sing(self, start, notes, instrument, level, side=0.0, echo=0.4, held=False):
        """Plays a line of (beat, name, length in beats). A held instrument takes the note's length in seconds."""
        for beat, name, length in notes:
            accent = 1.0 if beat % 2 == 0 else 0.9 if beat % 1 == 0 else 0.82
            how = (round(length * self.beat, 3),) if held else ()
            self.play(start + beat, self.ready(instrument, name, *how), level * accent, side, echo)

    def finish(self, size=1.6, brightness=6000, wetness=0.5):
        sides = []
        for strip, name in zip(self.tape, ("left", "right")):
            echo = np.zeros(self.count)
            hall = noise(random(name), size, 200, brightness, 1) * decay(size, size / 10, 0.02)
            echo[: len(hall)] = hall / np.sqrt(np.sum(hall**2))
            wet = np.fft.irfft(np.fft.rfft(self.tape[2]) * np.fft.rfft(echo), self.count)
            sides.append(shaped(strip + wetness * wet, lambda f: np.sqrt((1 + 4 * (f / 2500) ** 2) / (1 + (f / 2500) ** 2))))
        return np.stack(sides, axis=1)


def read(part, chords):
    """Reads the lines of a part: "G Am,D | d5 1.5 b4 .5 ... | - 4 ..." is two bars, their chords (a comma parts a bar),
    a melody and others beside it, as notes with their length in beats; "-" is a rest. Notes may cross the bar line.

    Returns the chords of each bar, and every melody as (beat, name, length)."""
    bars, lines = [], [[] for _ in range(part.strip().split("\n")[0].count("|"))]
    for text in part.strip().split("\n"):
        names, *melodies = text.split("|")
        start = 4 * len(bars)
        bars += [[chords[name].split() for name in bar.split(",")] for bar in names.split()]
        for line, melody in zip(lines, melodies):
            beat = start
            for name, length in zip(*[iter(melody.split())] * 2):
                if name != "-":
                    line.append((beat, name, float(length)))
                beat += float(length)
            assert beat == 4 * len(bars), f"{beat - start} beats in: {text}"
    return bars, *lines
