/*
 * Builds a ready-made drawing on loading, in the same Trazo shape the game uses. Each line goes
 * from a few corners to many slightly shaken points, and all of them draw on one shared generator,
 * in order.
 */
import { azarConSemilla } from '../../shell/azar.ts'
import { type ColorDibujo, GROSOR, type Trazo } from './trazos.ts'

const pulso = azarConSemilla(5)
const POR_LADO = 8

/** Una línea por esos puntos, como la haría una mano. */
function aMano(c: ColorDibujo, ...esquinas: number[]): Trazo {
  const p: number[] = []
  for (let i = 0; i < esquinas.length - 2; i++) {
    // i runs over loose coordinates, even for x and odd for y. With i = 3, the y of the second
    // stretch, writing starts at 16 + 1 = 17 and goes up by twos.
    const tramo = 2 * POR_LADO * Math.floor(i / 2) + (i % 2)
    for (let paso = 0; paso < POR_LADO; paso++) {
      const recta = esquinas[i] + ((esquinas[i + 2] - esquinas[i]) * paso) / POR_LADO
      p[tramo + 2 * paso] = Math.round(recta + (pulso() - 0.5) * 7)
    }
  }
  // Each stretch stops one step short of its end, so the last corner is added here, unshaken.
  return { id: esquinas.join(' '), r: '', c, w: GROSOR, p: [...p, ...esquinas.slice(-2)], en: 0 }
}

/** El arca, en el mar: se entiende a qué se juega antes de leerlo. */
export const MUESTRA: Trazo[] = [
  aMano('#f2c86b', 130, 560, 190, 700, 270, 760, 740, 760, 820, 690, 880, 555, 130, 560),
  aMano('#f2c86b', 300, 555, 300, 400, 700, 400, 705, 555),
  aMano('#ff8a96', 250, 405, 370, 290, 640, 288, 755, 402, 250, 405),
  aMano(
    '#5ee7ff',
    40,
    800,
    110,
    770,
    180,
    805,
    250,
    775,
    320,
    806,
    400,
    778,
    480,
    808,
    560,
    776,
    640,
    806,
    720,
    778,
    800,
    808,
    880,
    776,
    960,
    800,
  ),
  aMano('#ffffff', 460, 555, 462, 470, 540, 470, 542, 555),
  aMano('#7dffc8', 770, 552, 772, 420, 800, 400, 838, 412, 836, 432, 800, 436, 802, 552),
  aMano('#ffffff', 150, 250, 190, 220, 220, 250, 250, 218, 292, 246),
  aMano('#5ee7ff', 120, 870, 200, 842, 280, 872, 360, 846, 440, 874),
]
