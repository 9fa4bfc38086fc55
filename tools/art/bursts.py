"""What bursts and falls in moments to celebrate: content/marks/confetti, coins, stars and content/chat/sparkle. Each has one animation."""
import random

import figures

OUT = figures.OUT.parent / "marks"
COLOURS = [[1, 0.59, 0.17], [0.24, 0.71, 0.4], [0.43, 0.34, 0.78], [0.23, 0.56, 0.94], [0.93, 0.29, 0.36], [1, 0.85, 0.4]]


def burst(picture, count, size, length, reach, height, fall, colours=None, clip="animation", lowest=0.6):
    """reach and height of the highest pieces, and how far below the start they end. The lowest rise to that part of the height."""
    chance = random.Random(count)
    names = [f"piece{i + 1}" for i in range(count)]
    entries, moves, fades = [], [], []
    for i, name in enumerate(names):
        share = chance.uniform(0.7, 1)
        shown = dict(picture=picture, size=[round(size[0] * share), round(size[1] * share)])
        if colours:
            shown["color"] = colours[i % len(colours)]
        entries.append(dict(slot=name, attachment=shown))
        x, y, peak = chance.uniform(-reach, reach), height * chance.uniform(lowest, 1), length * chance.uniform(0.3, 0.38)
        moves += [f"{name}.x 0:0 {length * 0.4:.2f}:{x * 0.75:.0f} {length}:{x:.0f}",
                  f"{name}.y 0:0 {peak:.2f}:{y:.0f} {length}:{-fall * chance.uniform(0.5, 1.5):.0f}",
                  f"{name}.angle linear 0:0 {length}:{chance.choice((-1, 1)) * chance.randint(200, 800)}",
                  f"{name}.scaleX 0:-1 0.12:0 {length}:0", f"{name}.scaleY 0:-1 0.12:0 {length}:0"]
        fades.append(dict(slot=name, alpha=f"0:1 {length * 0.7:.2f}:1 {length}:0"))
    return dict(width=2 * reach, height=height, bones=[dict(name=name) for name in names],
                slots=[dict(name=name, attachment=name) for name in names],
                skins=[dict(entries=entries)], animations={clip: dict(duration=length, bones=moves, slots=fades)})


def save_all():
    figures.save("confetti", burst("ui/white_round", 28, (40, 20), 2.2, 420, 520, 260, COLOURS, "chang"), OUT)
    figures.save("coins", burst("icon:coin", 12, (70, 70), 1.0, 260, 300, 150), OUT)
    figures.save("stars", burst("marks/spark", 12, (70, 70), 0.9, 240, 230, -60), OUT)
    figures.save("sparkle", burst("marks/spark", 14, (70, 70), 1.2, 330, 420, 120, clip="chang", lowest=0.1), OUT.parent / "chat")
