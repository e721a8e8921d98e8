/**
 * Lo que se ve debajo de las palabras: una noche, y en ella una sola luz. De la mano que dibujó los módulos de la escuela
 * (src/escuela/contenido/dibujos), con sus colores. Mide 412 × 732.
 */
const ANCHO = 412
/**
 * Default lower edge of a scene, and the height the sky is painted to. The drawings have 412 and
 * 732 written into their paths, so changing either constant means redrawing them as well.
 */
const ALTO = 732

/**
 * Each stop is a colour and how far down the full scene it falls, from 0 to 1 and in ascending
 * order. They don't depend on the crop: in `alba` the last stop, 0.73, falls at about y = 534, and
 * from there down the sky keeps that colour.
 */
const CIELOS = {
  noche: [
    ['#0b1024', 0],
    ['#1b1a3a', 0.5],
    ['#3a2a4c', 0.78],
    ['#6b3d3f', 1],
  ],
  alba: [
    ['#0e1430', 0],
    ['#211f48', 0.4],
    ['#4a3558', 0.56],
    ['#b8705a', 0.645],
    ['#f4c27e', 0.73],
  ],
  cuarto: [
    ['#0b1024', 0],
    ['#10132a', 0.6],
    ['#181a33', 1],
  ],
} as const

/** La escena en un SVG, desde la altura `arriba` hasta la altura `abajo`. */
export function escena(nombre: NombreEscena, arriba = 0, abajo = ALTO): string {
  // A scene that names no sky gets the night one. The `Escena` annotation is what allows reading
  // `cielo` here, since in `ESCENAS` some entries don't have it.
  const { cielo = 'noche', dibujo }: Escena = ESCENAS[nombre]
  // Cropping moves the window and not the drawing: from 100 to 500 the image is 400 high and its
  // `viewBox` starts at y = 100, while every shape keeps its coordinates. One unit is still one
  // pixel of the declared size.
  const alto = abajo - arriba
  const paradas = CIELOS[cielo].map(([color, en]) => `<stop offset="${en}" stop-color="${color}"/>`).join('')
  // SVG paints in order, so the sky goes first, the stars over it and the drawing last. The sky
  // gradient uses scene coordinates, which keeps each colour at its height in any crop; the one
  // for light has no such setting and adapts to each circle that uses it. The stars are the
  // exception to fixed positions: they are given `arriba` so they stay near the top edge of
  // whatever is shown.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${ANCHO}" height="${alto}" viewBox="0 ${arriba} ${ANCHO} ${alto}">
<linearGradient id="cielo" gradientUnits="userSpaceOnUse" x2="0" y2="${ALTO}">${paradas}</linearGradient>
<radialGradient id="luz"><stop stop-color="#ffd08a" stop-opacity=".75"/><stop offset=".35" stop-color="#ffb458" stop-opacity=".26"/><stop offset="1" stop-color="#ffb458" stop-opacity="0"/></radialGradient>
<path fill="url(#cielo)" d="M0 0h${ANCHO}v${ALTO}H0z"/>
${cielo === 'noche' ? estrellas(arriba) : ''}
${dibujo}
</svg>`
}

/** Donde no hay palabras. */
const estrellas = (arriba: number) =>
  [
    [372, 30, 1.8],
    [300, 18, 1.1],
    [226, 34, 1.2],
    [392, 74, 1.1],
    [396, 166, 1.3],
    [14, 198, 1.1],
  ]
    .map(([x, y, r]) => `<circle cx="${x}" cy="${arriba + y}" r="${r}" fill="#e9eefc"/>`)
    .join('')

/**
 * Moves the drawing's own origin to that point and scales around it: with scale 2 at (100, 200),
 * the inner point (10, -20) lands on (120, 160). That's why figures are drawn with their origin at
 * a useful spot, such as the floor under the knees. The scale may be text with two factors: «-1.04
 * 1.04» also flips the figure to face left, as with the third one in `tres`.
 */
const poner = (x: number, y: number, escala: number | string, dibujo: string) =>
  `<g transform="translate(${x} ${y}) scale(${escala})">${dibujo}</g>`

/**
 * Flat faces painted in the order they come, so a later one covers those before it: the dark
 * silhouette goes first and its lit side on top. Without `alfa`, or with 0, no opacity is written
 * and the face is solid. In the paths, the pairs of numbers that follow the first point of an `M`
 * are straight lines.
 */
const caras = (...pintadas: [color: string, trazo: string, alfa?: number][]) =>
  pintadas
    .map(([color, trazo, alfa]) => `<path fill="${color}"${alfa ? ` opacity="${alfa}"` : ''} d="${trazo}"/>`)
    .join('')

/**
 * Uses the gradient that `escena` defines, so it shows nothing outside that SVG. The radius is the
 * full reach: the glow has faded to nothing at the edge and is already faint at about a third of
 * the way, so with 200 it is strong for some 70 units. Put before the figures, it stays behind
 * them.
 */
const luz = (x: number, y: number, radio: number) =>
  `<circle cx="${x}" cy="${y}" r="${radio}" fill="url(#luz)"/>`

/** La punta de abajo, en ese sitio. */
function llama(x: number, y: number, escala: number) {
  // Six triangles that meet at (50, 62), lighter above and darker below. Each has a stroke of its
  // own colour to cover the thin seams that smoothing would leave between neighbours.
  const facetas = [
    ['#fff0c4', 'M50 62L57 3L18 49Z'],
    ['#fadfa7', 'M50 62L57 3L81 43Z'],
    ['#eebd73', 'M50 62L79 74L81 43Z'],
    ['#f8daa0', 'M50 62L18 49L21 74Z'],
    ['#dd9440', 'M50 62L50 97L79 74Z'],
    ['#e7ae61', 'M50 62L21 74L50 97Z'],
  ].map(([color, trazo]) => `<path fill="${color}" stroke="${color}" d="${trazo}"/>`)
  // The lower tip is at (50, 97) in the flame's own drawing, so that point, once scaled, is
  // subtracted. With (206, 606) and scale 0.86 the group moves to (163, 522.58), and the tip, 43
  // to the right and 83.42 down, falls exactly on (206, 606).
  return poner(x - 50 * escala, y - 97 * escala, escala, facetas.join(''))
}

/**
 * `suelo` is the height where it stands and `alta` how much wax is left. The body is 18 wide and
 * centred on `x`: 12 of light side and 6 of shadow. The flame rests on the top edge, so a candle
 * at 548 with 34 of wax has it at 514.
 */
const vela = (x: number, suelo: number, alta: number) =>
  caras(
    ['#f0d9ae', `M${x - 9} ${suelo - alta}h12v${alta}h-12z`],
    ['#b98a55', `M${x + 3} ${suelo - alta}h6v${alta}h-6z`],
  ) + llama(x, suelo - alta, 0.44)

/** Lo que queda delante, ya sin luz. */
const DELANTE = caras(['#0b0d1f', 'M0 640 120 622 290 638 412 618V732H0z'])
/**
 * A far ridge, the paler slope of its highest peak, and a nearer ridge that covers the foot of
 * both. The ridges run down to the bottom edge, so no sky shows through below them. The scenes
 * with the night sky begin with this, and their lights and figures go on top.
 */
const MONTES = caras(
  ['#1c1d3a', 'M0 470 96 404 176 448 270 388 412 462V732H0z'],
  ['#25244a', 'M270 388 412 462V530L300 474z'],
  ['#15172f', 'M0 536 130 500 262 522 412 498V732H0z'],
)

/** De medio cuerpo y de perfil, mirando a la derecha, con la mano delante. */
const SENTADA =
  caras(
    ['#161a33', 'M-36 104-38 14-26-8-6-14 8-2 14 22 36 26 36 36 10 40 12 104z'],
    ['#6b4a45', 'M-6-14 8-2 14 22 36 26 36 36 10 40 12 104H-2L-4 30z'],
  ) + cabeza(-8, -32, 16)

/** La misma, sentada en algo, con los pies en el suelo: 146 más abajo. */
const EN_ASIENTO =
  caras(
    [
      '#161a33',
      'M-36 90-38 14-26-8-6-14 8-2 14 22 36 26 36 36 10 40 12 64 48 66 58 78 54 134 70 140 70 146 38 146 36 92z',
    ],
    ['#6b4a45', 'M-6-14 8-2 14 22 36 26 36 36 10 40 12 64 48 66 58 78 20 78-2 72-4 30z'],
  ) + cabeza(-8, -32, 16)

/**
 * Must remain a function declaration: the seated figures above call it while the module is
 * loading, and a `const` in this place wouldn't be ready yet.
 */
function cabeza(x: number, y: number, r: number) {
  // A dark circle, and over it the half that receives the light. The arc goes from the top point
  // to the bottom one by the right, which suits figures that look to the right; the one with the
  // lamp draws its own head because its light comes from the left. With centre (240, 540) and
  // radius 17, the half runs from 523 to 557.
  return `<circle cx="${x}" cy="${y}" r="${r}" fill="#161a33"/><path fill="#6b4a45" d="M${x} ${y - r}a${r} ${r} 0 0 1 0 ${2 * r}z"/>`
}

/** De rodillas, mirando a la derecha. Su sitio es el suelo bajo las rodillas. */
const DE_RODILLAS =
  caras(
    ['#161a33', 'M-42 0-34-50-20-110 2-134 26-128 40-98 66-100 70-90 38-74 30-40 42 0z'],
    ['#6b4a45', 'M26-128 40-98 66-100 70-90 38-74 30-40 42 0H22L14-44 20-90z'],
  ) + cabeza(28, -148, 18)

/** De pie, con una lámpara en la mano izquierda. Su sitio son los pies. */
const CON_LAMPARA =
  caras(
    ['#161a33', 'M52 0 48-56 34-110 10-134-16-128-30-100-28-52-44-22-42 0z'],
    ['#6b4a45', 'M10-134-16-128-30-100-28-52-44-22-42 0H-20L-10-48-12-100z'],
  ) +
  `<circle cx="-10" cy="-152" r="19" fill="#161a33"/><path fill="#6b4a45" d="M-10-171a19 19 0 0 0 0 38z"/>` +
  caras(['#6b4a45', 'M-8-128-34-124-62-108-88-108-88-98-60-98-34-106-12-104z']) +
  llama(-88, -104, 0.52)

/** Dormida, mirando a la izquierda. */
const OVEJA = caras(
  ['#8a7068', 'M-40 0-46-18-36-34-12-44 18-42 40-28 46-8 40 0z'],
  ['#dcc09a', 'M-46-18-36-34-12-44 18-42 8-26-20-22z'],
  ['#6b4a45', 'M-40-20-54-24-68-12-70-2-58 0-42-4z'],
  ['#dcc09a', 'M-52-28-44-34-34-28-38-18-48-18z'],
)

/**
 * The origin is on the ground line, with the house rising 98 above it: front, roof and side wall.
 * The two panes of the window go last so the front doesn't cover them. They span from -44 to -20,
 * and that's why `casas` centres each glow 32 above the ground, multiplied by the scale of the
 * house.
 */
const casa = (encendida: boolean) =>
  caras(
    ['#0e1126', 'M-52 0V-52L-4-92 48-52V0z'],
    ['#191c3a', 'M-4-92 48-52 68-58 16-98z'],
    ['#141731', 'M48-52 68-58V-6L48 0z'],
    ...(encendida
      ? ([
          ['#ffe0a3', 'M-16-44H0v24h-16z'],
          ['#ffc46b', 'M0-44h14v24H0z'],
        ] as [string, string][])
      : []),
  )

/**
 * `x` and `y` mark the left end of the front edge. The top recedes 9 upwards and 12 in from each
 * side, and the front is 14 deep. The legs measure 632 - y and start at y + 14, so they end at 646
 * whatever the height: a table at 556 has legs of 76, from 570. The width should be over 48, or
 * the legs run into each other.
 */
const mesa = (x: number, y: number, ancho: number) =>
  caras(
    ['#3f2c35', `M${x} ${y}h${ancho}l-12-9h-${ancho - 24}z`],
    ['#241d33', `M${x} ${y}h${ancho}v14h-${ancho}z`],
    ['#181628', `M${x + 12} ${y + 14}h12v${632 - y}h-12zM${x + ancho - 24} ${y + 14}h12v${632 - y}h-12z`],
  )
/**
 * Goes right after the glow and before the furniture: it cuts the light off at the floor, and the
 * legs and knees drawn later rest on it. The scenes with a large surface in front draw their own
 * instead.
 */
const PISO = caras(['#0d1024', 'M0 620H412V732H0z'])

/**
 * What `escena` needs from each entry.
 */
interface Escena {
  /**
   * Left out, it means the night sky, the only one with stars.
   */
  cielo?: keyof typeof CIELOS
  /**
   * Loose SVG shapes in scene coordinates, without a root element. `escena` adds that, along with
   * the sky and the gradients these shapes refer to.
   */
  dibujo: string
}

/**
 * Each drawing is joined once, when the module loads, so the helpers and figures it uses have to
 * be defined above. The order of the sum is the order of painting, from the background to what
 * stands in front; moving a term changes what covers what. Apart from the glow, shapes begin at y
 * = 388 or lower, which leaves the upper part for the words. `satisfies` checks each entry and
 * still keeps the exact names.
 */
const ESCENAS = {
  /** Alguien dormido, y la vela de anoche. */
  cama: {
    cielo: 'cuarto',
    dibujo:
      luz(338, 470, 230) +
      PISO +
      caras(
        ['#181628', 'M26 520h12v112H26zM274 486h14v146h-14z'],
        ['#241d33', 'M30 574H282V606H30z'],
        ['#b59680', 'M214 574 220 552 262 546 276 556 276 574z'],
        ['#dcc09a', 'M220 552 262 546 276 556 250 560z'],
      ) +
      cabeza(240, 540, 17) +
      caras(
        ['#23233f', 'M30 590 36 556 70 540 116 548 160 522 204 524 230 548 232 590z'],
        ['#6b4a45', 'M160 522 204 524 230 548 232 590H214L208 552z'],
        ['#33283f', 'M70 540 116 548 160 522 208 552 150 562z'],
      ) +
      mesa(302, 556, 84) +
      vela(344, 548, 34),
  },
  /** De rodillas ante una mesa con papeles. */
  cuentas: {
    cielo: 'cuarto',
    dibujo:
      luz(286, 470, 230) +
      PISO +
      mesa(216, 540, 148) +
      vela(318, 532, 44) +
      caras(
        ['#e0bd8c', 'M236 532 246 524 282 524 278 532z'],
        ['#dcc09a', 'M248 526 262 517 294 519 288 527z'],
        ['#f0d9ae', 'M240 521 256 512 284 515 276 523z'],
      ) +
      poner(124, 632, 1.05, DE_RODILLAS),
  },
  /** Alguien sentado en la cama, con la cara iluminada por el teléfono. */
  telefono: {
    cielo: 'cuarto',
    dibujo:
      luz(206, 496, 220) +
      PISO +
      caras(['#181628', 'M62 470h14v162H62zM352 556h12v76h-12z']) +
      poner(150, 478, 1.24, SENTADA) +
      caras(
        ['#0b0e20', 'M196 482 213 477 224 514 207 519z'],
        ['#fff0c4', 'M191 484 197 482 208 519 202 521z'],
        ['#241d33', 'M66 584H360V614H66z'],
        ['#23233f', 'M92 610V570L142 550 206 546 258 528 302 550 356 566V610z'],
        ['#6b4a45', 'M142 550 206 546 258 528 246 550 184 564z'],
        ['#33283f', 'M258 528 302 550 356 566 246 550z'],
      ),
  },
  /** Un libro abierto, con su cinta. */
  cinta: {
    cielo: 'cuarto',
    dibujo:
      luz(300, 462, 240) +
      caras(['#3f2c35', 'M0 566 60 540H352L412 566V732H0z'], ['#241d33', 'M0 640H412V732H0z']) +
      vela(314, 556, 66) +
      caras(
        ['#4a3542', 'M196 612 58 596 84 540 196 552 306 540 336 596z'],
        ['#e0bd8c', 'M196 604 66 588 92 530 150 526 196 544z'],
        ['#f0d9ae', 'M196 604 326 588 302 530 240 526 196 544z'],
        ['#b98a55', 'M196 604V544L176 534 172 600z'],
        ['#c4653f', 'M192 546H201L206 606 212 664 203 656 196 666 196 606z'],
      ) +
      caras(
        [
          '#a87a58',
          'M112 546 158 542 157 546 111 550zM106 560 160 556 159 560 105 564zM100 574 162 570 161 574 99 578z',
        ],
        [
          '#b98a55',
          'M232 542 280 546 281 550 233 546zM231 556 286 560 287 564 232 560zM230 570 250 571.500 251 575.500 231 574z',
        ],
      ),
  },
  /** Un teléfono de pie en la mesilla: en su pantalla, la llama. */
  alarma: {
    cielo: 'cuarto',
    dibujo:
      luz(206, 500, 240) +
      caras(['#3f2c35', 'M0 612 40 590H372L412 612V732H0z'], ['#241d33', 'M0 650H412V732H0z']) +
      caras(
        ['#f2b35c', 'M150 604H262L300 640H112z', 0.42],
        ['#0b0e20', 'M150 446 156 440H256L262 446V600L256 606H156L150 600z'],
        ['#2b2547', 'M158 450H254V596H158z'],
        ['#6b3d3f', 'M158 540H254V596H158z', 0.8],
      ) +
      luz(206, 516, 78) +
      llama(206, 562, 0.82),
  },
  /** Casas apartadas, todas con su ventana encendida. */
  casas: {
    dibujo:
      MONTES +
      [
        [64, 524, 0.42],
        [318, 512, 0.38],
        [196, 536, 0.5],
        [356, 566, 0.62],
        [92, 594, 0.78],
        [262, 622, 0.98],
      ]
        .map(([x, y, s]) => luz(x, y - 32 * s, 96 * s) + poner(x, y, s, casa(true)))
        .join('') +
      DELANTE,
  },
  /** Alguien lee en una parada, bajo la farola. */
  parada: {
    dibujo:
      MONTES +
      luz(236, 440, 200) +
      caras(
        ['#ffd792', 'M222 440H250L330 630H120z', 0.2],
        ['#7a4a3c', 'M60 632 140 618H320L392 632z', 0.6],
        ['#0e1126', 'M306 424h9v210h-9z'],
        ['#0e1126', 'M232 424H312V432H232z'],
        ['#23233f', 'M214 440 224 426H248L258 440z'],
        ['#fff0c4', 'M220 440H252L246 448H226z'],
        ['#241d33', 'M132 582H282V592H132zM146 592h9v40h-9zM260 592h9v40h-9z'],
      ) +
      poner(
        190,
        500,
        0.92,
        EN_ASIENTO + caras(['#f0d9ae', 'M30 22 52 8 58 20 38 34z'], ['#b98a55', 'M38 34 58 20 60 24 40 38z']),
      ) +
      DELANTE,
  },
  /** Alguien escribe en su mesa. */
  diario: {
    cielo: 'cuarto',
    dibujo:
      luz(296, 462, 240) +
      PISO +
      caras(['#181628', 'M64 488h11v144H64zM64 576h86v11H64zM138 587h11v45h-11z']) +
      poner(118, 476, 1.08, EN_ASIENTO) +
      caras(
        ['#7a5347', 'M146 548 164 532H362L380 548z'],
        ['#3a2420', 'M146 548H380V562H146z'],
        ['#181628', 'M212 562h12v70h-12zM354 562h12v70h-12z'],
        ['#f0d9ae', 'M166 544 176 534H212L210 544z'],
        ['#dcc09a', 'M210 544 212 534H246L254 544z'],
        ['#b98a55', 'M166 544H254V547H166z'],
        ['#ffe0a3', 'M172 538 156 500 160 498 176 536z'],
      ) +
      vela(316, 541, 52),
  },
  /** Una casa con una ventana encendida, y la luna. */
  descanso: {
    dibujo:
      MONTES +
      `<circle cx="338" cy="430" r="19" fill="#f4e7c6"/>` +
      luz(150, 540, 190) +
      poner(150, 600, 1.36, casa(true)) +
      caras(
        ['#f2b35c', 'M128 602H170L236 660H80z', 0.3],
        ['#0e1126', 'M300 612 316 520 332 612zM330 616 350 500 370 616z'],
        ['#191c3a', 'M350 500 370 616H352z'],
      ) +
      DELANTE,
  },
  /** Un pastor despierto, y sus ovejas dormidas. */
  pastor: {
    dibujo:
      MONTES +
      luz(216, 500, 230) +
      caras(['#7a4a3c', 'M0 604 90 590 200 584 320 590 412 582V680H0z', 0.5]) +
      poner(308, 622, 1.06, CON_LAMPARA) +
      poner(92, 596, 0.72, OVEJA) +
      poner(186, 606, 0.86, OVEJA) +
      poner(106, 634, 1.02, OVEJA) +
      DELANTE,
  },
  /** Alguien con una lámpara en un camino: se ve lo que alcanza la luz. */
  camino: {
    dibujo:
      MONTES +
      luz(222, 540, 190) +
      caras(
        ['#7a5347', 'M210 516H220L292 640H116z'],
        ['#a87a58', 'M212 528H220L262 640H146z'],
        ['#33283f', 'M116 640H292L344 732H44z'],
      ) +
      poner(
        188,
        566,
        1.45,
        caras(
          ['#14182a', 'M4 0 10-6 17-6 21 1 23 40H0z'],
          ['#6b4a45', 'M17-6 21 1 23 40H17L15 6z'],
          ['#6b4a45', 'M19 4 32 10 32 14 18 10z'],
        ) +
          `<circle cx="13" cy="-14" r="7.5" fill="#14182a"/><path fill="#6b4a45" d="M13-21.500a7.500 7.500 0 0 1 0 15z"/>`,
      ) +
      llama(236, 584, 0.36) +
      caras(['#0b0d1f', 'M0 640 70 610 112 640 84 732H0zM412 610 344 632 318 668 340 732H412z']),
  },
  /** El sol entre dos montes. */
  alba: {
    cielo: 'alba',
    dibujo:
      luz(212, 508, 190) +
      caras(
        ['#fff0c4', 'M212 508 168 476 196 452 228 450z'],
        ['#fadfa7', 'M212 508 228 450 256 474 264 508z'],
        ['#f8daa0', 'M212 508 168 476 158 508 170 540z'],
        ['#eebd73', 'M212 508 264 508 254 540H170z'],
      ) +
      caras(
        ['#4a3558', 'M0 486 70 440 150 512 190 538 250 520 330 446 412 500V732H0z'],
        ['#6d4a62', 'M70 440 150 512 190 538 120 540z'],
        ['#6d4a62', 'M330 446 250 520 300 536z'],
        ['#2b2547', 'M0 560 110 536 212 548 320 530 412 552V732H0z'],
        ['#e7ae61', 'M176 566H250L238 574H188zM190 584H240L230 591H198zM200 602H228L222 608H206z', 0.75],
        ['#15172f', 'M0 600 80 586 150 624 120 732H0zM412 592 330 600 274 634 300 732H412z'],
        ['#0b0d1f', 'M0 650 120 634 290 648 412 630V732H0z'],
      ),
  },
  /** Tres alrededor de una luz. */
  tres: {
    dibujo:
      MONTES +
      luz(206, 520, 240) +
      caras(['#7a4a3c', 'M0 610 60 590 170 578H250L352 590 412 606V680H0z', 0.5]) +
      poner(178, 500, 0.74, SENTADA) +
      poner(92, 520, 1.04, SENTADA) +
      poner(320, 520, '-1.04 1.04', SENTADA) +
      caras(
        ['#3a2420', 'M160 612 250 598 254 608 164 624z'],
        ['#2a1a1a', 'M160 600 252 614 248 624 156 610z'],
      ) +
      llama(206, 606, 0.86) +
      DELANTE,
  },
} satisfies Record<string, Escena>

/**
 * Comes from the keys, so a new entry above becomes a valid name by itself, and removing one makes
 * the compiler point to whoever still asks for it.
 */
export type NombreEscena = keyof typeof ESCENAS
