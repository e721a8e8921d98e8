/*
 * Checks the certificate's data and its layout without drawing anything. The first test fixes how
 * the name and the seal's day decide the code; the second runs `componer` on a fake canvas, with
 * short and long names and verses, and looks for lines that collide, overflow or reach the seal.
 */
import { expect, test } from 'vitest'
import { COLUMNA } from '../../shell/compartir/dibujarTarjeta.ts'
import type { Lienzo } from '../../shell/compartir/lienzo.ts'
import { codigoCertificado, type DatosCertificado, datosDe } from './certificado.ts'
import { componer, SELLO } from './componer.ts'

const MODULO = {
  n: 2,
  nivel: 1,
  titulo: 'La gente de todas las casas',
  emoji: '🏠',
  listo: true,
  lecciones: [],
}

test('el código es del nombre, sin contar mayúsculas ni espacios, y del día en que se ganó el sello', () => {
  // Both spellings hash the same text, `abc|2|2025-01-01`. The later `hoy` below proves that the
  // seal's day wins.
  expect(codigoCertificado(' ABC ', 2, '2025-01-01')).toBe('WNWG-M2')
  const ganado = { v: 1, hechas: {}, dias: [], repaso: {}, sellos: { 2: '2025-01-01' } } as const
  expect(datosDe(MODULO, { ...ganado, dias: [] }, '2027-03-09', 'abc')).toMatchObject({
    fecha: '1 de enero de 2025',
    codigo: 'WNWG-M2',
  })
  expect(datosDe(MODULO, { ...ganado, dias: [] }, '2027-03-09', '  ')).toMatchObject({
    nombre: 'Hermano en Cristo',
    codigo: codigoCertificado('hermano', 2, '2025-01-01'),
  })
})

/** Un lienzo en el que cada letra mide esa parte de su cuerpo. */
function lienzoDe(ancho: number) {
  const lienzo = {
    font: '',
    // Reads `font` at each call, so it follows the size last set: «Ana» at 40px and 0.46 measures
    // 55.2. Letter spacing is not counted.
    measureText: (texto: string) => ({
      width: texto.length * ancho * Number(/(\d+)px/.exec(lienzo.font)?.[1]),
    }),
  }
  return lienzo as unknown as Lienzo
}

/**
 * 192 letters, enough for the longest cut of 190.
 */
const VERSICULO = `Oh hombre, él te ha declarado qué sea lo bueno, ${'y humillarte para andar '.repeat(6)}`
const NOMBRES = ['Ana', 'Pedro Ramírez', 'María de los Ángeles Fernández de Rodríguez', 'Ñ'.repeat(40)]

test.each(NOMBRES.flatMap(nombre => [30, 110, 190].map(letras => [nombre, letras] as const)))(
  'en el certificado de %s, con un versículo de %d letras, ningún renglón toca a otro',
  (nombre, letras) => {
    const datos: DatosCertificado = {
      nombre,
      nivel: 1,
      emoji: '🏠',
      modulo: MODULO.titulo,
      lecciones: 6,
      aciertos: { bien: 13, de: 18 },
      versiculo: { cita: '1 Tesalonicenses 5:16-18', texto: VERSICULO.slice(0, letras) },
      fecha: '25 de septiembre de 2027',
      codigo: 'WNWG-M2',
    }
    for (const ancho of [0.46, 0.54]) {
      const renglones = componer(lienzoDe(ancho), datos)
      // A line spans from 0.78 of its size above `y` to 0.22 below. After one of 100px at 600,
      // which ends at 622, one of 40px needs `y` of at least 653.2. This relies on `componer`
      // returning lines from top to bottom.
      const seTocan = renglones.filter(({ y, px }, i) => {
        const anterior = renglones[i - 1]
        return anterior && y - 0.78 * px < anterior.y + 0.22 * anterior.px
      })
      expect(seTocan).toEqual([])
      expect(renglones.filter(({ texto, px }) => texto.length * ancho * px > COLUMNA)).toEqual([])
      // Joined with spaces, so a name split over two lines reads whole again.
      const todo = renglones.map(({ texto }) => texto).join(' ')
      expect(todo).toContain(`que ${nombre} completó`)
      expect(todo).not.toContain('…')
      const cita = renglones.find(({ texto }) => texto.endsWith('RV1909'))!
      expect(cita.y + 0.22 * cita.px).toBeLessThan(SELLO - 18)
    }
  },
)
