#!/usr/bin/env python3
"""Makes all that is written by a program in content/: people and their busts, the wardrobe, the cases' covers, confetti, busy furniture."""
import pathlib

import animals
import bursts
import castle
import chapters
import comics
import covers
import fair
import figures
import garden
import hotel
import people
import prison
import travel
import wardrobe
import wares

animals.save_all()
bursts.save_all()
castle.save_all()
chapters.save_all()
comics.save_all()
covers.save_all()
fair.save_all()
figures.save_all()
garden.save_all()
hotel.save_all()
prison.save_all()
travel.save_all()
wardrobe.save_all()
wares.save_all()
for name, palettes in figures.WORN.items():
    people.write(name, palettes)
for name, palettes in figures.NEAR.items():
    people.write(name, palettes, figures.ART / "near", 2)
for line in pathlib.Path(__file__).with_name("sounds.txt").read_text().splitlines()[1:]:
    sound, *names = line.split()
    for picture in (found for name in names for found in figures.ART.glob(f"{name}.svg")):
        picture.write_text(picture.read_text().replace(">", f' data-sound="{sound}">', 1))
