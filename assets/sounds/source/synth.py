"""The instruments and tools that the sounds are made with. Sounds are numpy arrays between -1 and 1."""

import zlib

import numpy as np

RATE = 44100


def random(name):
    """The same chance for the same sound, every time it is made."""
    return np.random.default_rng(zlib.crc32(name.encode()))


def seconds(length):
    return np.arange(int(round(length * RATE))) / RATE


def note(name):
    """The frequency of a note such as "f#4"; a4 is 440 Hz."""
    steps = {"c": -9, "d": -7, "e": -5, "f": -4, "g": -2, "a": 0, "b": 2}
    step = steps[name[0]] + name.count("#") - name[1:].count("b") + 12 * (int(name[-1]) - 4)
    return 440 * 2 ** (step / 12)


def tone(frequency, length=None):
    """A sine; the frequency may be a curve."""
    if length is not None:
        frequency = np.full(int(round(length * RATE)), float(frequency))
    return np.sin(2 * np.pi * np.cumsum(frequency) / RATE)


def glide(start, end, length, bend=1.0):
    """A curve from one value to another; a bend below 1 hurries at the beginning."""
    way = np.linspace(0, 1, int(round(length * RATE))) ** bend
    return start * (end / start) ** way


def decay(length, half, attack=0.003):
    """Rises softly, then loses half of its level every so many seconds, and ends in silence."""
    time = seconds(length)
    rise = 0.5 - 0.5 * np.cos(np.pi * np.minimum(time / attack, 1))
    fall = 0.5 ** (np.maximum(time - attack, 0) / half)
    end = np.minimum((length - time) / min(0.02, length / 4), 1)
    return rise * fall * end


def swell(length, attack, release):
    """Fades in, stays, and fades out."""
    time = seconds(length)
    rise = np.minimum(time / attack, 1)
    fall = np.clip((length - time) / release, 0, 1)
    return np.sin(np.pi / 2 * rise) ** 2 * np.sin(np.pi / 2 * fall) ** 2


def shaped(sound, curve):
    """Weighs the frequencies of a sound. The sound is taken as a circle, so a loop stays one."""
    spectrum = np.fft.rfft(sound)
    frequencies = np.fft.rfftfreq(len(sound), 1 / RATE)
    return np.fft.irfft(spectrum * curve(np.maximum(frequencies, 1)), len(sound))


def band(sound, low, high, steep=2):
    """Keeps what lies between two frequencies, with soft edges."""
    return shaped(sound, lambda f: 1 / np.sqrt((1 + (low / f) ** (2 * steep)) * (1 + (f / high) ** (2 * steep))))


def noise(rng, length, low, high, steep=2):
    """Noise of one band, with an effective level of 1."""
    sound = band(rng.standard_normal(int(round(length * RATE))), low, high, steep)
    return sound / np.sqrt(np.mean(sound**2))


def mix(*parts):
    """Adds sounds up; a part is a sound or a pair of its start in seconds and the sound."""
    parts = [part if isinstance(part, tuple) else (0, part) for part in parts]
    starts = [int(round(start * RATE)) for start, _ in parts]
    whole = np.zeros(max(start + len(sound) for start, (_, sound) in zip(starts, parts)))
    for start, (_, sound) in zip(starts, parts):
        whole[start : start + len(sound)] += sound
    return whole


def room(sound, size=0.25, share=0.15, rng=None, warmth=2500):
    """Puts a sound into a small warm room; it gets longer by the room's echo."""
    rng = rng or random("room")
    echo = noise(rng, size * 2, 150, warmth, 1) * decay(size * 2, size / 4, 0.008)
    echo /= np.sqrt(np.sum(echo**2))
    count = len(sound) + len(echo) - 1
    wet = np.fft.irfft(np.fft.rfft(sound, count) * np.fft.rfft(echo, count), count)
    return mix(sound, share * wet)


# Instruments


def mallet(frequency, length=0.6, hardness=1.0):
    """Wood under a soft mallet."""
    return (
        tone(frequency, length) * decay(length, 0.09)
        + 0.22 * hardness * tone(3.93 * frequency, length) * decay(length, 0.025)
        + 0.06 * hardness * tone(9.2 * frequency, length) * decay(length, 0.008)
    )


def bell(frequency, length=0.9, brightness=1.0):
    """Small and round, rather a glass than a church."""
    return (
        tone(frequency, length) * decay(length, 0.16)
        + 0.35 * brightness * tone(2.76 * frequency, length) * decay(length, 0.07)
        + 0.12 * brightness * tone(5.4 * frequency, length) * decay(length, 0.03)
    )


def string(frequency, length=2.0, softness=1.0, place=0.27):
    """A plucked string: high partials are weaker and die sooner, the more so the softer it is plucked."""
    sound = np.zeros(int(round(length * RATE)))
    for partial in range(1, 15):
        pitch = partial * frequency * np.sqrt(1 + 0.00008 * partial**2)
        if pitch > 7000:
            break
        level = np.sin(np.pi * partial * place) / partial ** (1.15 + 0.45 * softness)
        half = 0.42 * (220 / frequency) ** 0.35 / (1 + 0.16 * softness * partial**1.5)
        sound += level * tone(pitch, length) * decay(length, half, 0.004)
    return sound


def breath(frequency, length, attack, release, partials, vibrato=0.004, rate=5.2):
    """A held note of an instrument that is blown or bowed. It begins a little low and trembles when it is long."""
    time = seconds(length + release)
    tremble = np.sin(2 * np.pi * rate * time) * np.clip((time - 0.3) / 0.4, 0, 1)
    pitch = frequency * (1 + vibrato * tremble) * (1 - 0.012 * np.exp(-time / 0.03))
    phase = 2 * np.pi * np.cumsum(pitch) / RATE
    sound = sum(level * np.sin(partial * phase) for partial, level in enumerate(partials, 1) if partial * frequency < 12000)
    shape = swell(len(time) / RATE, attack, release) * (0.8 + 0.2 * np.exp(-time / 0.5)) * (1 + 12 * vibrato * tremble)
    return sound * shape


def whistle(frequency, length):
    """A wooden flute."""
    release = 0.12
    air = noise(random(f"whistle{frequency:.0f}"), length + release, 0.9 * frequency, 3.2 * frequency)
    tones = breath(frequency, length, 0.05, release, (1, 0.2, 0.14, 0.04, 0.02))
    return tones + 0.02 * air * swell(length + release, 0.03, 0.14)


def bowed(frequency, length):
    """A string under a slow bow, with a warm body."""
    partials = [(1 / k**1.1) * (1 / (1 + (k * frequency / 2600) ** 3)) for k in range(1, 13)]
    return 0.75 * breath(frequency, length, 0.14, 0.3, partials, 0.005, 5.6)


def vibraphone(frequency, length=2.2):
    """Metal bars over turning discs."""
    time = seconds(length)
    return (1 - 0.16 + 0.16 * np.cos(2 * np.pi * 4.6 * time)) * (
        tone(frequency, length) * decay(length, 0.42)
        + 0.25 * tone(4 * frequency, length) * decay(length, 0.14)
        + 0.07 * tone(10.1 * frequency if frequency < 1100 else 6 * frequency, length) * decay(length, 0.02)
    )


def electric_piano(frequency, length=1.6):
    """A hammer on a small fork: bright while it is loud."""
    time = seconds(length)
    phase = 2 * np.pi * frequency * time
    fork = np.sin(phase + 1.1 * np.exp(-time / 0.25) * np.sin(phase)) + 0.12 * np.exp(-time / 0.05) * np.sin(7 * phase)
    return fork * decay(length, 0.35, 0.004)


def pop(start, end, length=0.12, half=0.03):
    """A round blip that glides."""
    return tone(glide(start, end, length, 0.6)) * decay(length, half, 0.004)


def thump(frequency=90, length=0.25, half=0.04):
    """A dull blow. Small speakers play only its knock."""
    knock = tone(glide(frequency * 6.5, frequency * 4.5, length, 0.3)) * decay(length, half / 2, 0.003)
    return 0.8 * tone(glide(frequency * 1.8, frequency, length, 0.25)) * decay(length, half, 0.004) + 0.45 * knock


def puff(rng, low, high, length, half, attack=0.006):
    """A touch of noise."""
    return 0.3 * noise(rng, length, low, high) * decay(length, half, attack)


def voice(pitch, vowels, length):
    """A hummed syllable or two. The pitch is a curve; the vowels are triples of resonances, passed one after another."""
    count = len(pitch)
    phase = 2 * np.pi * np.cumsum(pitch) / RATE
    places = np.linspace(0, 1, len(vowels))
    resonances = [np.interp(np.linspace(0, 1, count), places, [vowel[i] for vowel in vowels]) for i in range(3)]
    sound = np.zeros(count)
    for partial in range(1, 14):
        frequency = partial * pitch
        level = sum(
            share / (1 + ((frequency - center) / width) ** 2)
            for center, width, share in zip(resonances, (90, 130, 200), (1, 0.5, 0.12))
        )
        sound += (level + 0.04) / partial**0.6 * np.sin(partial * phase)
    return sound


# Loudness


def decibels(level):
    return 20 * np.log10(max(level, 1e-9))


def loudness(sound):
    """How loud it seems, on the scale of broadcasters (LUFS), without their gate for pauses."""
    channels = sound.reshape(len(sound), -1)
    total = 0
    for channel in channels.T:
        heard = shaped(channel, lambda f: _head(f) * _bass(f))
        total += np.mean(heard**2) * (2 if channels.shape[1] == 1 else 1)
    return -0.691 + 10 * np.log10(max(total, 1e-12))


def loudest(sound):
    """How loud its loudest 0.2 seconds seem."""
    window = int(0.2 * RATE)
    heard = shaped(np.pad(sound, window), lambda f: _head(f) * _bass(f)) ** 2  # padded, or the filters would join its ends
    total = np.cumsum(heard)
    return -0.691 + 10 * np.log10(2 * np.max(total[window:] - total[:-window]) / window)  # 2: it comes from both speakers


def _head(f):
    """The shelf that a head adds: 4 dB above 1.7 kHz."""
    return np.sqrt((1 + 2.51 * (f / 1680) ** 4) / (1 + (f / 1680) ** 4))


def _bass(f):
    """Ears take little notice of the lowest notes."""
    return (f / 38) ** 2 / (1 + (f / 38) ** 2)
