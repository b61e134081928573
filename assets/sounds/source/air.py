"""What is heard when nothing happens: the air of the farm, the map and the mall, as loops."""

import numpy as np

from effects import A, E, M, O, U
from farmyard import call
from rewards import whoosh
from synth import *


class Air:
    """A stereo ring of air into which near and far things are put."""

    # From each side an echo takes a way of its own. With a single one, its loudest note would hum through all voices.
    WAYS = 8

    def __init__(self, name, length):
        self.rng = random(name)
        self.length = length
        self.count = int(round(length * RATE))
        self.sides = np.zeros((2, self.count))
        self.far = np.zeros((self.WAYS, self.count))

    def gusts(self, slowest, fastest):
        """A curve around 1 that breathes and returns to its beginning."""
        time = np.arange(self.count) / self.count
        curve = np.zeros(self.count)
        for times in range(slowest, fastest + 1):
            curve += np.sin(2 * np.pi * (times * time + self.rng.random())) / times**0.5
        return np.exp(0.3 * curve / np.std(curve))

    def breeze(self, level, low, high):
        halfMinutes = round(self.length / 30)
        shared = self.gusts(2 * halfMinutes, 7 * halfMinutes)
        for side in self.sides:
            side += level * shared * self.gusts(3 * halfMinutes, 11 * halfMinutes) ** 0.5 * noise(self.rng, self.length, low, high, 1.5)

    def put(self, time, sound, level, side=0.0, distance=0.5):
        """Distance 0 is beside the listener; at 1 only the echo is left."""
        places = (int(time * RATE) + np.arange(len(sound))) % self.count
        angle = np.pi / 4 * (1 + side)
        self.sides[0][places] += level * (1 - distance) * np.cos(angle) * sound
        self.sides[1][places] += level * (1 - distance) * np.sin(angle) * sound
        self.far[int(0.499 * self.WAYS * (1 + side))][places] += level * distance * sound

    def finish(self):
        for way, far in enumerate(np.fft.rfft(self.far)):
            for side, name in zip(self.sides, ("left", "right")):
                valley = noise(random(f"{name}{way}"), 2.2, 250, 3200, 1) * decay(2.2, 0.22, 0.03)
                valley /= np.sqrt(np.sum(valley**2))
                side += np.fft.irfft(far * np.fft.rfft(valley, self.count), self.count)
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
    return mix((0, chirp(note("g5"), note("g5"), 0.2)), (0.36, chirp(note("e5"), note("e5"), 0.32)))


def buzzard():
    """High up, one long note that sinks."""
    return chirp(2500, 1700, 0.9, 0.01, 35)


def woodpecker(rng):
    beats = [(i * 0.055 * 0.985**i, (1 - 0.5 * i / 14) * mallet(880, 0.05, 2)) for i in range(rng.integers(11, 15))]
    return mix(*beats)


def hen(rng):
    """Bok, bok, bok, and sometimes a bagawk."""
    parts, time = [], 0.0
    size = 0.85 + 0.35 * rng.random()
    vowels = ((700, 1300, 2600), (900, 1700, 2800), (650, 1200, 2500))
    for last in [False] * rng.integers(2, 6) + [True] * (rng.random() < 0.5):
        length = 0.3 + 0.1 * rng.random() if last else 0.07 + 0.04 * rng.random()
        way = np.linspace(0, 1, int(round(length * RATE)))
        pitch = size * ((420 + 260 * np.sin(np.pi * way**0.7)) if last else 400 - 70 * way + 40 * rng.random())
        cluck = voice(pitch, vowels, length)
        parts.append((time, (1 if last else 0.6) * cluck * swell(length, 0.012, length * 0.6)))
        time += length + 0.12 + 0.25 * rng.random()
    return band(mix(*parts), 250, 2200)


def far_cow(rng):
    pitch = 110 + 25 * rng.random()
    return band(call((pitch, 1.15 * pitch, 1.3 * pitch, 1.2 * pitch, pitch), (M, M, O, O, U), 0.8 + 0.5 * rng.random(), 0.05), 80, 1800)


def far_sheep(rng):
    pitch = 260 + 90 * rng.random()
    return band(call((pitch, 1.1 * pitch, pitch), (M, E, A, E), 0.45 + 0.35 * rng.random(), 0.45, 10 + 2 * rng.random()), 200, 3200)


def farm():
    """Two minutes of a morning in which no call is like another."""
    air = Air("farm", 120)
    air.breeze(0.020, 180, 800)
    air.breeze(0.005, 1200, 4500)  # leaves
    rng = air.rng
    time = 1.0
    while time < air.length - 3:
        bird = (tit, robin, sparrow, robin)[rng.integers(4)]
        air.put(time, bird(rng), 0.045 * (0.6 + 0.6 * rng.random()), 1.6 * rng.random() - 0.8, 0.45 + 0.35 * rng.random())
        time += 1.5 + 5 * rng.random() ** 1.5
    for time, animal, level in [
        (7, hen, 0.10),
        (24, far_cow, 0.07),
        (33, hen, 0.08),
        (46, woodpecker, 0.03),
        (58, far_sheep, 0.05),
        (61, far_sheep, 0.04),
        (71, hen, 0.09),
        (88, far_cow, 0.05),
        (97, hen, 0.07),
        (108, woodpecker, 0.025),
    ]:
        air.put(time + 3 * rng.random(), animal(rng), level, 1.4 * rng.random() - 0.7, 0.75 + 0.15 * rng.random())
    return air.finish()


def map():
    """From high above: wind, and now and then a bird. The cuckoo sings in the key of the tune."""
    air = Air("map", 80)
    air.breeze(0.020, 250, 900)
    air.breeze(0.006, 900, 2600)
    rng = air.rng
    for time, sound, level, side, distance in [
        (6, buzzard(), 0.030, -0.5, 0.7),
        (8.5, buzzard(), 0.022, -0.3, 0.8),
        (21, cuckoo(), 0.035, 0.3, 0.9),
        (22.4, cuckoo(), 0.035, 0.3, 0.9),
        (23.8, cuckoo(), 0.030, 0.3, 0.9),
        (37, robin(rng), 0.020, 0.6, 0.85),
        (48, buzzard(), 0.026, 0.5, 0.75),
        (60, robin(rng), 0.018, -0.6, 0.85),
        (69, cuckoo(), 0.028, -0.4, 0.93),
        (70.4, cuckoo(), 0.028, -0.4, 0.93),
    ]:
        air.put(time, sound, level, side, distance)
    return air.finish()


def mall():
    """A hall full of people, none of whom can be understood, with a till and a lift far away."""
    air = Air("mall", 120)
    air.breeze(0.005, 90, 500)  # the ventilation
    air.breeze(0.002, 900, 4000)
    rng = air.rng
    for _ in range(14):
        pitch, size = 95 * 2 ** (1.4 * rng.random()), 0.85 + 0.4 * rng.random()
        words = [syllable(rng, pitch, size) for _ in range(20)]
        side, level, distance = 1.8 * rng.random() - 0.9, 0.010 + 0.012 * rng.random(), 0.75 + 0.2 * rng.random()
        time = 6 * rng.random()
        while time < air.length:
            for _ in range(rng.integers(3, 12)):  # a sentence
                air.put(time, words[rng.integers(len(words))], level * (0.6 + 0.6 * rng.random()), side, distance)
                time += 0.13 + 0.12 * rng.random()
            time += 0.6 + 6 * rng.random() ** 2
    lift = mix(bell(note("g5"), 0.9, 0.4), (0.35, 0.8 * bell(note("d5"), 1.2, 0.4)))
    till = mix(0.4 * puff(rng, 700, 2600, 0.08, 0.015), (0.1, 0.5 * bell(note("b5"), 0.6, 0.6)))
    door = 0.5 * whoosh(rng, 1.1, 300, 900)
    for time, sound, level, side in [
        (9, lift, 0.060, -0.6),
        (19, till, 0.056, 0.5),
        (34, door, 0.040, 0.2),
        (43, till, 0.044, -0.3),
        (59, lift, 0.044, 0.7),
        (70, till, 0.052, 0.4),
        (83, door, 0.030, -0.5),
        (96, lift, 0.052, -0.6),
        (109, till, 0.040, 0.1),
    ]:
        air.put(time + 2 * rng.random(), sound, level, side, 0.85)
    return air.finish()


def syllable(rng, pitch, size):
    """A bit of speech without a meaning; a small speaker has higher vowels."""
    length = 0.12 + 0.14 * rng.random()
    curve = glide(pitch * (0.85 + 0.5 * rng.random()), pitch * (0.8 + 0.4 * rng.random()), length)
    vowels = [[size * (0.9 + 0.3 * rng.random()) * f for f in (A, E, O, U)[rng.integers(4)]] for _ in range(3)]
    hiss = 0.15 * noise(rng, length, 1800, 5500) * (rng.random() < 0.4)
    return band(voice(curve, vowels, length) + hiss, 150, 3500) * swell(length, 0.03, 0.06)
