"""Writes the templates of furniture that is more than a picture. Each function gives one element; `more` are its attributes."""
import figures
from shapes import each

OUT = figures.OUT.parent / "hotel"


def element(kind, name, inside="", **more):
    written = f'<{kind} name="{name}"' + each(more.items(), lambda one: f' {one[0]}="{one[1]}"')
    return written + (f">{inside}</{kind}>" if inside else "/>")


def image(name, picture, inside="", **more):
    return element("Image", name, inside, picture=picture if "/" in picture or ":" in picture else "hotel_furniture/" + picture, **more)


def body(picture, name="body", inside="", **more):
    """What glints when it is new."""
    return image(name, picture, '<Shine enabled="false"/>' + inside, **more)


def mark(name, x=0, y=0, inside="", **more):
    return element("Node", name, inside, **dict(at=f"{x:g} {y:g}", size="0 0") | more)


def looping(**curves):
    return ('<Animator><clip name="idle" loop="true">'
            + each(curves.items(), lambda one: f'<track property="{one[0].replace("_", ".")}" curve="{one[1]}"/>') + "</clip></Animator>")


def template(folder, name, root, children, **fields):
    head = f"<{root}" + each((dict(size="0 0", parts="body") | fields).items(), lambda one: f' {one[0]}="{one[1]}"')
    (OUT / folder).mkdir(parents=True, exist_ok=True)
    ((OUT / folder / f"{name}.xml")
     .write_text(f"<!-- Written by tools/art/make.py. -->\n{head}>\n" + each(children, lambda child: f"  {child}\n") + f"</{root}>\n"))
