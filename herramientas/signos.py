"""Junta en una letra pequeña los signos que usan los textos de la aplicación.

Noto Emoji llega en diez ficheros que suman más de un mega; aquí quedan sólo los signos de abajo, en un
grosor. El resultado se guarda en el repositorio: esto sólo se ejecuta a mano, al añadir un signo.

    apt install python3-fonttools python3-brotli
    /usr/bin/python3 herramientas/signos.py
"""

from pathlib import Path
from tempfile import TemporaryDirectory

from fontTools.merge import Merger
from fontTools.subset import Options, Subsetter
from fontTools.ttLib import TTFont
from fontTools.varLib.instancer import instantiateVariableFont

SIGNOS = """
↔↗↩↪⏩⏪⏭⏮⏰⏱⏳⏸⏹▶◀☀☁☕☝♥⚔⚙⚠⚡⚪⚽⛔⛪⛰✅✈✉✋✍✏✔✖✝✨❌❓❗❤➕⬆⬇⬜⭐〰
🆕🆘🌄🌅🌊🌐🌑🌙🌟🌫🌱🌳🌸🌾🌿🍃🍎🍞🍥🍽🎁🎂🎈🎉🎊🎒🎓🎙🎛🎤🎧🎨🎪🎬🎭🎮🎯🎲🎵🎶🏃🏅🏆🏋🏔🏙🏚🏛🏠🏡🏯🏰🏷🏺
🐄🐇🐎🐑🐒🐓🐘🐢🐪🐻👀👁👂👆👇👈👉👋👍👏👑👣👥👦👧👨👩👵💊💌💍💎💑💖💙💛💝💡💤💧💪💫💬💯💰💳💻💼💾
📁📂📄📅📈📊📋📌📍📎📕📖📗📘📚📜📝📞📡📢📣📤📥📦📨📬📱📲📳📵📶📷📸📺🔁🔄🔇🔈🔉🔊🔋🔍🔎🔐🔑🔒🔓🔔🔕🔖🔗🔟🔢🔤🔥🔦🔭🔳🔴
🕊🕐🕒🕔🕯🖼🗂🗑🗒🗓🗝🗣🗺😂😅😇😊😍😐😔😠😢😭😮😴🙂🙈🙋🙌🙏🚗🚢🚩🚪🚫🚶🛒🛠🛡🟡🟢🟤🟦🟨🟩🟪
🤍🤔🤖🤗🤝🤩🤲🥇🥈🥉🥗🥰🥳🦁🦊🦒🦓🦶🧒🧔🧘🧠🧩🧪🧭🧰🧹🧾🩺🪔🪜🫂🫆
"""

raiz = Path(__file__).parent.parent
destino = raiz / "src/shell/aspecto/signos.woff2"
faltan = {ord(signo) for signo in SIGNOS if not signo.isspace()}

with TemporaryDirectory() as carpeta:
    trozos = []
    for fichero in sorted((raiz / "node_modules/@fontsource-variable/noto-emoji/files").glob("*.woff2")):
        letra = TTFont(fichero)
        aqui = faltan & set(letra.getBestCmap())
        if not aqui:
            continue
        faltan -= aqui
        instantiateVariableFont(letra, {"wght": 400}, inplace=True)
        # 13 y 14 son la licencia, que viaja con la letra
        recorte = Subsetter(Options(name_IDs=[0, 1, 2, 13, 14], drop_tables=["GSUB", "STAT", "vhea", "vmtx"]))
        recorte.populate(unicodes=aqui)
        recorte.subset(letra)
        letra.flavor = None
        trozos.append(f"{carpeta}/{len(trozos)}.ttf")
        letra.save(trozos[-1])
    junta = Merger().merge(trozos)

if faltan:
    raise SystemExit("Noto Emoji no tiene: " + "".join(map(chr, faltan)))
junta.flavor = "woff2"
junta.save(destino)
print(f"{destino.relative_to(raiz)}: {destino.stat().st_size / 1000:.0f} kB")
