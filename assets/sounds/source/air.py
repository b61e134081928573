"""What is heard when nothing happens: the air of the farm and of the map, as loops."""

import numpy as np

from synth import *


class Air:
    """A stereo ring of air into which near and far things are put."""

    def __init__(self, name, length):
        self.rng = random(name)
        self.length = length
        self.count = int(round(length * RATE))
        self.sides = np.zeros((2, self.count))
        self.far = np.zeros(self.count)

    def gusts(self, slowest, fastest):
        """A curve around 1 that breathes and returns to its beginning."""
        time = np.arange(self.count) / self.count
        curve = np.zeros(self.count)
        for times in range(slowest, fastest + 1):
            curve += np.sin(2 * np.pi * (times * time + self.rng.random())) / times**0.5
        return np.exp(0.3 * curve / np.std(curve))

    def breeze(self, level, low, high):
        shared = self.gusts(2, 7)
        for side in self.sides:
            side += level * shared * self.gusts(3, 11) ** 0.5 * noise(self.rng, self.length, low, high, 1.5)

    def put(self, time, sound, level, side=0.0, distance=0.5):
        """Distance 0 is beside the listener; at 1 only the echo is left."""
        places = (int(time * RATE) + np.arange(len(sound))) % self.count
        angle = np.pi / 4 * (1 + side)
        self.sides[0][places] += level * (1 - distance) * np.cos(angle) * sound
        self.sides[1][places] += level * (1 - distance) * np.sin(angle) * sound
        self.far[places] += level * distance * sound

    def finish(self):
        for side, name in zip(self.sides, ("left", "right")):
            echo = np.zeros(self.count)
            valley = noise(random(name), 2.2, 250, 3200, 1) * decay(2.2, 0.22, 0.03)
            echo[: len(valley)] = valley / np.sqrt(np.sum(valley**2))
            side += np.fft.irfft(np.fft.rfft(self.far) * np.fft.rfft(echo), self.count)
        return np.stack(self.sides, axis=1)


def chirp(start, end, length, wave=0.0, speed=30):
    time = seconds(length)
    curve = glide(start, end, length) * (1 + wave * np.sin(2 * np.pi * speed * time))
    return tone(curve) * swell(length, min(0.02, length / 3), length / 2)


def tit(rng):
    """Two notes, over and over: the spring's bicycle pump."""
    high, low = 3300 + 300 * rng.random(), 2550 + 200 * rng.random()
    return mix(
        *[
            (0.34 * i + 0.16 * j, (0.8, 1)[j] * chirp(pitch, pitch * 0.97, 0.12))
            for i in range(rng.integers(2, 4))
            for j, pitch in enumerate((high, low))
        ]
    )


def robin(rng):
    """A thin sweet phrase that never comes twice."""
    parts, time = [], 0.0
    for _ in range(rng.integers(5, 9)):
        pitch = 2300 + 1500 * rng.random()
        length = 0.06 + 0.12 * rng.random()
        parts.append(
            (
                time,
                (0.5 + 0.5 * rng.random())
                * chirp(pitch, pitch * (0.8 + 0.45 * rng.random()), length, 0.03 * rng.random(), 25),
            )
        )
        time += length + 0.02 + 0.05 * rng.random()
    return mix(*parts)


def sparrow(rng):
    return mix(
        *[
            (0.19 * i + 0.04 * rng.random(), chirp(2900, 2300 + 300 * rng.random(), 0.07, 0.05, 60))
            for i in range(rng.integers(2, 5))
        ]
    )


def cuckoo():
    return mix((0, chirp(700, 690, 0.2)), (0.36, chirp(560, 550, 0.32)))


def hen(rng):
    """Bok, bok, bok ... bagawk."""
    parts, time = [], 0.0
    for last in [False] * rng.integers(3, 5) + [True]:
        length = 0.34 if last else 0.09
        way = np.linspace(0, 1, int(round(length * RATE)))
        pitch = (420 + 260 * np.sin(np.pi * way**0.7)) if last else 400 - 70 * way
        cluck = voice(pitch, ((700, 1300, 2600), (900, 1700, 2800), (650, 1200, 2500)), length)
        parts.append((time, (1 if last else 0.6) * cluck * swell(length, 0.012, length * 0.6)))
        time += length + (0.16 + 0.12 * rng.random() if not last else 0)
    return band(mix(*parts), 250, 2200)


def farm():
    air = Air("farm", 30)
    air.breeze(0.020, 180, 800)
    air.breeze(0.004, 1200, 3600)  # leaves
    rng = air.rng
    for time, bird, side, distance in [
        (1.2, tit(rng), -0.6, 0.5),
        (4.9, robin(rng), 0.5, 0.55),
        (8.3, sparrow(rng), 0.1, 0.5),
        (11.4, tit(rng), -0.7, 0.65),
        (14.6, robin(rng), 0.7, 0.7),
        (17.5, sparrow(rng), -0.3, 0.6),
        (20.4, robin(rng), -0.5, 0.5),
        (24.0, tit(rng), 0.6, 0.7),
        (27.3, sparrow(rng), 0.4, 0.55),
    ]:
        air.put(time, bird, 0.050, side, distance)
    air.put(6.6, hen(rng), 0.11, 0.35, 0.75)
    air.put(22.2, hen(rng), 0.09, -0.45, 0.85)
    return air.finish()


def map():
    """From high above: wind, a chord that hangs in it, and now and then a string far below."""
    air = Air("map", 32)
    air.breeze(0.020, 250, 900)
    time = np.arange(air.count) / RATE
    for name, level in (("g2", 0.7), ("d3", 1), ("g3", 0.8), ("b3", 0.5), ("d4", 0.45), ("a4", 0.22)):
        breath = air.gusts(1, 4)
        for side, detune in zip(air.sides, (-1, 1)):
            turns = np.round((note(name) + 0.15 * detune) * air.length)  # whole ones, or the loop would click
            side += 0.014 * level * breath * np.sin(2 * np.pi * turns / air.length * time)
    for start, name, side in [
        (2, "d5", -0.5),
        (2.9, "g5", -0.4),
        (9.5, "b4", 0.5),
        (10.4, "d5", 0.4),
        (11.3, "a5", 0.3),
        (18, "g5", -0.3),
        (18.9, "e5", -0.2),
        (25.6, "d5", 0.5),
        (26.5, "b4", 0.6),
    ]:
        air.put(start, string(note(name), 2, 1.2), 0.06, side, 0.6)
    air.put(14.5, cuckoo(), 0.03, 0.2, 0.9)
    return air.finish()
