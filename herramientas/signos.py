"""Junta en una letra pequeña los signos que usan los textos de la aplicación, y hace otra que les guarda el sitio.

Noto Emoji llega en diez ficheros que suman más de un mega; aquí quedan sólo los signos de abajo, en un
grosor. El resultado se guarda en el repositorio: esto sólo se ejecuta a mano, al añadir un signo.

    apt install python3-fonttools python3-brotli
    /usr/bin/python3 herramientas/signos.py
"""

from pathlib import Path
from tempfile import TemporaryDirectory

from fontTools.fontBuilder import FontBuilder
from fontTools.merge import Merger
from fontTools.subset import Options, Subsetter
from fontTools.ttLib import TTFont
from fontTools.ttLib.tables._c_m_a_p import CmapSubtable
from fontTools.ttLib.tables._g_l_y_f import Glyph
from fontTools.varLib.instancer import instantiateVariableFont

SIGNOS = """
↔↗↩↪⏩⏪⏭⏮⏰⏱⏳⏸⏹▶◀☀☁☕☝♥⚔⚙⚠⚡⚪⚽⛔⛪⛰✅✈✉✋✍✏✔✖✝✨❌❓❗❤➕⬆⬇⬜⭐〰
🆕🆘🌄🌅🌊🌐🌑🌙🌟🌫🌱🌳🌸🌾🌿🍃🍎🍞🍥🍽🎁🎂🎈🎉🎊🎒🎓🎙🎛🎤🎧🎨🎪🎬🎭🎮🎯🎲🎵🎶🏃🏅🏆🏋🏔🏙🏚🏛🏠🏡🏯🏰🏷🏺
🐄🐇🐎🐑🐒🐓🐘🐢🐪🐻👀👁👂👆👇👈👉👋👍👏👑👣👥👦👧👨👩👵💊💌💍💎💑💖💙💛💝💡💤💧💪💫💬💯💰💳💻💼💾
📁📂📄📅📈📊📋📌📍📎📕📖📗📘📚📜📝📞📡📢📣📤📥📦📨📬📱📲📳📵📶📷📸📺🔁🔄🔇🔈🔉🔊🔋🔍🔎🔐🔑🔒🔓🔔🔕🔖🔗🔟🔢🔤🔥🔦🔨🔭🔳🔴
🕊🕐🕒🕔🕯🖼🗂🗑🗒🗓🗝🗣🗺😂😅😇😊😍😐😔😠😢😭😮😴🙂🙈🙋🙌🙏🚗🚢🚩🚪🚫🚶🛒🛠🛡🟡🟢🟤🟦🟨🟩🟪
🤍🤔🤖🤗🤝🤩🤲🥇🥈🥉🥗🥰🥳🦁🦊🦒🦓🦶🧒🧔🧘🧠🧩🧪🧭🧰🧹🧾🩺🪔🪜🫂🫆
"""

# Los que sólo llevan los planes cortos, en una letra aparte: llega a quien los abre. Sus códigos van en temas.css.
DE_LOS_TEMAS = """
☂☮⚖⛈⛓🌈🌌🌍🌧🌬🌹🌻🌽🎗🎺🏗🐜👫👴👼💐💔💦🔮🕳😄😌😤🙇🛌🛐🛟🤐🤵🥖🦉🦋🦚🧑🧤🧱🧳🧺🧼🩸🩹🪑🪞🪤🪨🪪🫣
"""

raiz = Path(__file__).parent.parent
destino = raiz / "src/shell/aspecto/signos.woff2"


def juntar(signos, destino):
    faltan = {ord(signo) for signo in signos if not signo.isspace()}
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


juntar(SIGNOS, destino)
juntar(DE_LOS_TEMAS, raiz / "src/bibliaApp/planesCortos/signos.woff2")

# Un solo hueco para todos los signos. Mientras llegan los de verdad, el navegador no busca los suyos en color:
# a un teléfono le cuesta casi una décima abrir esa letra, y se vería el cambio.
hueco = FontBuilder(1000, isTTF=True)
hueco.setupGlyphOrder([".notdef", "hueco"])
hueco.setupCharacterMap({0x2600: "hueco"})
hueco.setupGlyf({".notdef": Glyph(), "hueco": Glyph()})
hueco.setupHorizontalMetrics({".notdef": (1245, 0), "hueco": (1245, 0)})
hueco.setupHorizontalHeader(ascent=950, descent=-250)
hueco.setupNameTable({"familyName": "Hueco", "styleName": "Regular"})
hueco.setupOS2(sTypoAscender=950, sTypoDescender=-250, usWinAscent=950, usWinDescent=250)
hueco.setupPost(keepGlyphNames=False)
tabla = CmapSubtable.newSubtable(13)
tabla.platformID, tabla.platEncID, tabla.language = 3, 10, 0
tabla.reserved, tabla.length, tabla.nGroups = 0, 0, 0
rangos = [(0x2194, 0x2BFF), (0x3030, 0x3030), (0x1F000, 0x1FAFF)]
tabla.cmap = {signo: "hueco" for desde, hasta in rangos for signo in range(desde, hasta + 1)}
hueco.font["cmap"].tables = [tabla]
hueco.save(destino.with_name("hueco.ttf"))
