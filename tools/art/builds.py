"""How people are built. Clothes are drawn once, for the common figure; a build widens and narrows them from neck to hem."""
import re
from dataclasses import dataclass

import people
from rig import BACK, VIEWS


@dataclass(frozen=True)
class Build:
    size: float = 1
    head: tuple = (1, 1)  # wide and high, beside the body
    outline: tuple = (1, 1, 1, 1)  # the width at the shoulders, chest, belly and hips
    arms: float = 1  # how thick
    legs: float = 1
    shoulders: float = 1  # how far apart

    def width(self, above_hips):
        """Of the trunk, in the units of the drawings; it flows from one of the outline's widths into the next."""
        stations = list(zip((215, 185, 130, 55, -20, -200), (1, *self.outline, (1 + self.outline[3]) / 2)))
        for (upper, a), (lower, b) in zip(stations, stations[1:]):
            if above_hips >= lower:
                share = max(upper - above_hips, 0) / (upper - lower)
                return a + (b - a) * share * share * (3 - 2 * share)
        return stations[-1][1]

    def bones(self, scale=1):
        """Those that differ from the common figure's."""
        if self == COMMON:
            return []
        view = VIEWS["qb"]
        made = [dict(name="root", scale=(self.size * scale,) * 2), dict(name="qb_lian", parent="qb_shenti", at=(0, BACK), scale=self.head)]
        for side in "zy":
            made += [dict(name=f"qb_{side}_dabi", parent="qb_shenti", at=(round(view.arms[side] * self.shoulders), BACK - 12)),
                     dict(name=f"qb_{side}_datui", parent="qb_tun", at=(round(view.legs[side] * self.outline[3]), -3))]
        return made

    def box(self):
        return dict(width=round(150 * self.size * max(1, self.shoulders * 0.9)), height=round((205 + 95 * self.head[1]) * self.size))


COMMON = Build()
BUILDS = dict(
    common=COMMON,
    slim=Build(1, (1.02, 1.02), (0.92, 0.92, 0.72, 0.9), arms=0.84, legs=0.84, shoulders=0.9),
    tall=Build(1.13, (0.8, 0.9), (0.9, 0.84, 0.76, 0.78), arms=0.78, legs=0.76, shoulders=0.86),
    stout=Build(1, (1.12, 1.06), (1.08, 1.36, 1.72, 1.4), arms=1.18, legs=1.26, shoulders=1.36),
    broad=Build(1.08, (0.92, 0.9), (1.46, 1.5, 1.16, 1.0), arms=1.34, legs=1.04, shoulders=1.5),
    little=Build(0.82, (1.26, 1.2), (0.96, 1.08, 1.2, 1.22), arms=0.96, legs=1, shoulders=1.04),
    child=Build(0.68, (1.44, 1.4), (1, 1.04, 1.14, 1.1), arms=1.04, legs=1.1, shoulders=1.02),
    cub=Build(0.68, (1.6, 1.56), (1.1, 1.4, 1.76, 1.5), arms=1.2, legs=1.5, shoulders=1.3),
)

ARGUMENTS = dict(M=2, L=2, H=1, V=1, Q=4, T=2, C=6, Z=0)
STEPS = 8  # straight pieces for each stroke of a path


def on_curve(points, share):
    while len(points) > 1:
        points = [a + (b - a) * share for a, b in zip(points, points[1:])]
    return points[0]


def bent_path(d, move):
    """The path with `move` applied to every point along it. Points are complex numbers."""
    made, at, start, handle = [], 0j, 0j, 0j
    write = lambda letter, point: made.append(f"{letter}{move(point).real:.4g} {point.imag:.4g}")
    for letter, text in re.findall(r"([A-Za-z])([^A-Za-z]*)", d):
        kind, numbers = letter.upper(), [float(n) for n in re.findall(r"-?(?:\d+\.?\d*|\.\d+)", text)]
        if kind == "Z":
            text, numbers, letter, kind = "Z", [start.real, start.imag], "L", "L"
        while numbers:
            taken, numbers = numbers[:ARGUMENTS[kind]], numbers[ARGUMENTS[kind]:]
            origin = at if letter.islower() else 0j
            if kind in "HV":
                points = [complex(origin.real + taken[0], at.imag) if kind == "H" else complex(at.real, origin.imag + taken[0])]
            else:
                points = [origin + complex(x, y) for x, y in zip(taken[::2], taken[1::2])]
            if kind == "T":
                points.insert(0, 2 * at - handle)
            if kind == "M":
                start, kind = points[0], "L"
                write("M", start)
            else:
                steps = min(STEPS, round(abs(points[-1] - at) / 8) + len(points))
                for step in range(1, steps + 1):
                    write(" ", on_curve([at, *points], step / steps))
            at, handle = points[-1], points[max(len(points) - 2, 0)]
        if text == "Z":
            made.append("Z")
    return "".join(made)


def fitted(plain, name):
    """The name of a part of the trunk as it is drawn for a build."""
    if name == "common":
        return plain
    (w, h), (x, y), body, family = people.DRAWN[plain]
    margin = w // 4
    move = lambda point: complex(x + margin + (point.real - x) * BUILDS[name].width(y - point.imag), point.imag)
    body = re.sub(r' d="([^"]*)"', lambda found: f' d="{bent_path(found[1], move)}"', body)
    body = re.sub(r'cx="([\d.]+)" cy="([\d.]+)"',
                  lambda found: f'cx="{move(complex(float(found[1]), float(found[2]))).real:.4g}" cy="{found[2]}"', body)
    people.save(f"{plain}-{name}", (w + 2 * margin, h), (x + margin, y), body, family)
    return f"{plain}-{name}"
