"""The sounds of the animals and the hotel."""

import numpy as np

from effects import A, E, M, O, U
from synth import *


def call(pitches, vowels, length, flutter=0.0, rate=6):
    """One syllable whose pitch passes through `pitches`; flutter makes pitch and level tremble."""
    time = seconds(length)
    tremble = np.sin(2 * np.pi * rate * time)
    curve = np.interp(time / length, np.linspace(0, 1, len(pitches)), pitches) * (1 + 0.12 * flutter * tremble)
    return voice(curve, vowels, length) * (1 + flutter * tremble) * swell(length, 0.15 * length, 0.35 * length)


def cluck():
    """Three short notes and a proud long one."""
    short = [(0.11 * i, 0.7 * call((pitch, pitch * 1.15, pitch * 0.85), (U, O, U), 0.07)) for i, pitch in enumerate((400, 430, 410))]
    return room(band(mix(*short, (0.36, call((520, 760, 720, 600), (O, A, A, O), 0.24, 0.15, 45))), 250, 3200), 0.12, 0.1)


def moo():
    return room(band(call((112, 128, 147, 142, 110), (M, M, O, O, U), 0.95, 0.05), 80, 1800), 0.25, 0.18)


def baa():
    return room(band(call((300, 335, 330, 300), (M, E, A, E), 0.65, 0.45, 11), 200, 3200), 0.2, 0.14)


def sweep():
    """Three strokes of a broom."""
    rng = random("sweep")
    return mix(*[(0.3 * i, noise(rng, 0.26, 700 + 300 * (i % 2), 3000, 3) * swell(0.26, 0.12, 0.12)) for i in range(3)])


def sparkle():
    return room(mix(*[(0.06 * i, bell(note(name), 0.5, 0.4)) for i, name in enumerate(("b5", "d6", "g6"))]), 0.3, 0.2)


def desk_bell():
    return room(mix(bell(note("g6"), 0.9, 0.5), (0.16, 0.7 * bell(note("g6"), 0.9, 0.5))), 0.25, 0.15)


EFFECTS = {
    "cluck": cluck,
    "moo": moo,
    "baa": baa,
    "sweep": sweep,
    "sparkle": sparkle,
    "desk-bell": desk_bell,
}
