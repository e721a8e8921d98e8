import { COLUMNA, ESCRITURA } from '../../shell/compartir/dibujarTarjeta.ts'
import { COLORES, encajar, type Lienzo } from '../../shell/compartir/lienzo.ts'
import { FIRMA } from '../social/textos.ts'
import type { DatosCertificado } from './certificado.ts'

const INTERFAZ = 'Outfit, Signos, system-ui, sans-serif'
const { texto: BLANCO, tenue: TENUE, oro: ORO } = COLORES.noche
const CLARO = '#c3cbdd'

/** Dónde empieza el sello de cera. */
export const SELLO = 1388
/** Lo más abajo que llega la cita del versículo, para no tocarlo. */
const HASTA = 1370
/** Lo menos que separa el versículo de lo de arriba. */
const AIRE = 48
/** La cita, con lo que la separa de sus palabras. */
const CITA = 64

interface Estilo {
  color: string
  /** El cuerpo de la letra. */
  mayor: number
  letra?: string
  peso?: number
  interlinea?: number
  /** Entre letras, en píxeles. */
  espacio?: number
  /** Lo que ocupa como mucho; si falta, un renglón. */
  alto?: number
}

/** Un renglón, centrado. `y` es la altura sobre la que se escribe. */
export interface Renglon {
  texto: string
  y: number
  px: number
  fuente: string
  color: string
  espacio: number
}

/** Cada cosa empieza donde acaba la anterior, y la letra de lo que es largo mengua hasta que cabe. */
export function componer(lienzo: Lienzo, datos: DatosCertificado): Renglon[] {
  const { nombre, nivel, modulo, lecciones, aciertos, versiculo, fecha, codigo } = datos
  const renglones: Renglon[] = []

  function medir(texto: string, estilo: Estilo) {
    const { color, mayor, letra = INTERFAZ, interlinea = 1.3, espacio = 0 } = estilo
    const { peso = 400, alto = mayor * interlinea } = estilo
    lienzo.letterSpacing = `${espacio}px`
    const caja = { ancho: COLUMNA, alto, mayor, menor: 24, interlinea, peso }
    const { px, fuente, lineas } = encajar(lienzo, texto, letra, caja)
    const salto = px * interlinea
    return {
      alto: lineas.length * salto,
      /** Responde a qué altura acaba. */
      poner(arriba: number) {
        const primera = arriba + salto / 2 + px * 0.37
        renglones.push(
          ...lineas.map((texto, i) => ({ texto, y: primera + i * salto, px, fuente, color, espacio })),
        )
        return arriba + lineas.length * salto
      },
    }
  }
  const poner = (texto: string, arriba: number, estilo: Estilo) => medir(texto, estilo).poner(arriba)

  poner(`ESCUELA PRADELO · NIVEL ${nivel}`, 140, { mayor: 34, peso: 600, espacio: 6, color: ORO })
  poner('Certificamos que', 534, { mayor: 40, color: CLARO })
  const grande = { peso: 500, interlinea: 1.08 }
  let y = poner(nombre, 606, { ...grande, mayor: 104, alto: 192, espacio: -2.5, color: BLANCO })
  y = poner('completó el módulo', y + 22, { mayor: 40, color: BLANCO })
  y = poner(modulo, y + 8, { ...grande, mayor: 68, espacio: -1.4, color: ORO })
  const bien = `${aciertos.bien} de ${aciertos.de} aciertos`
  y = poner(`${lecciones} lecciones · ${bien}`, y + 14, { mayor: 38, color: CLARO })

  const palabras = medir(`«${versiculo.texto}»`, {
    letra: ESCRITURA,
    mayor: 52,
    interlinea: 1.4,
    // Cuatro renglones, o lo que deje un nombre de dos.
    alto: Math.min(4 * 52 * 1.4, HASTA - CITA - AIRE - y),
    color: BLANCO,
  })
  const libre = SELLO - CITA - palabras.alto - y
  y = palabras.poner(y + Math.max(AIRE, libre / 2))
  poner(`${versiculo.cita} · RV1909`, y + 20, { mayor: 34, color: TENUE })

  y = poner(`Todo para la gloria de Dios · ${fecha}`, 1626, { mayor: 34, color: CLARO })
  poner(`Código ${codigo}`, y + 10, { mayor: 30, espacio: 3, color: TENUE })
  poner(FIRMA, 1768, { mayor: 38, peso: 500, color: ORO })
  return renglones
}
