/*
 * Estimates a month's bill from a number of daily people and what each one uses.
 * `consumoPorPersona` picks measured or estimated use, and `costeMensual` turns it into one entry
 * per service and adds them up. The per-service functions share the `PRECIOS` table and charge
 * only what exceeds the free allowances. Nothing is kept between calls, so a change of price or
 * allowance reaches every later result.
 */
import type { ConsumoMedido } from '../../mantenimiento/metricas/datosPanel.ts'
import { entero } from './formatos.ts'

/** Lo que costarían al mes los servicios alojados, con sus precios públicos, en dólares. */

export const PRECIOS = {
  fecha: '7-10-2026',
  firestore: {
    lectura100k: 0.06,
    escritura100k: 0.18,
    borrado100k: 0.02,
    gratisLecturasDia: 50_000,
    gratisEscriturasDia: 20_000,
    gratisBorradosDia: 20_000,
    kbPorLectura: 0.5,
    salidaGratisGb: 10,
    salidaGb: 0.12,
    kbPorPersona: 60,
    almacenGratisGb: 1,
    almacenGb: 0.18,
  },
  agora: { gratisMin: 10_000, min1000: 0.99 },
  cloudflareRealtime: { mbPorMinuto: 0.75, gratisGb: 1000, gb: 0.05 },
  workers: {
    gratisDia: 100_000,
    base: 5,
    incluidasMes: 10_000_000,
    millon: 0.3,
    doIncluidasMes: 1_000_000,
    doMillon: 0.15,
    porPersonaDia: 16,
    doPorPersonaDia: 12,
  },
  auth: { gratisMau: 50_000, mau100k: 0.0055, mau1m: 0.0046 },
}

/** Lo que gasta una persona en un día. */
export type ConsumoPersona = Required<ConsumoMedido>

/** Calculado del código: vale hasta que algún día se mida. */
export const CONSUMO_POR_PERSONA: ConsumoPersona = {
  lecturas: 875,
  escrituras: 35,
  borrados: 3,
  minutosVoz: 42,
}

export const ESCALA_PERSONAS = [30, 50, 100, 500, 1000, 5000, 10_000, 20_000, 100_000, 500_000, 1_000_000]
export const ESCALA_CORTA = [30, 100, 1000, 20_000, 100_000]

interface PartidaCoste {
  clave: 'bd' | 'voz' | 'act' | 'portero' | 'auth'
  nombre: string
  /** Como está hoy. */
  hoy: number
  barato: number
  nota: string
}

export interface CosteMensual {
  personas: number
  partidas: PartidaCoste[]
  totalHoy: number
  totalBarato: number
  gratisHoy: boolean
  porPersonaHoy: number
  porPersonaBarato: number
}

const DIAS = 30
/**
 * For amounts in KB; the voice traffic is in MB and is divided by 1024 just once.
 */
const KB_POR_GB = 1024 ** 2

/**
 * Stops at zero, so unused allowance in one item never lowers the cost of another.
 */
const exceso = (a: number, b: number) => Math.max(0, a - b)

/** Agora rebaja a quien gasta mucho. */
function descuentoAgora(minutos: number) {
  // The highest threshold goes first, as the first match wins. The rate applies to the whole
  // charge: 5000 people make 6,300,000 minutes and get 10 % off all of it.
  if (minutos >= 1_000_000) return 0.1
  if (minutos >= 500_000) return 0.07
  return minutos >= 100_000 ? 0.05 : 0
}

export function consumoPorPersona(medido?: ConsumoMedido): { consumo: ConsumoPersona; medido: boolean } {
  // Without reads above zero the whole measurement is set aside, other fields included. Past this
  // point each absent field is filled separately, and a measured 0 is kept.
  if (!medido || !(medido.lecturas > 0)) return { consumo: CONSUMO_POR_PERSONA, medido: false }
  const { lecturas, escrituras, borrados, minutosVoz } = medido
  return {
    consumo: {
      lecturas,
      escrituras: escrituras ?? CONSUMO_POR_PERSONA.escrituras,
      borrados: borrados ?? CONSUMO_POR_PERSONA.borrados,
      minutosVoz: minutosVoz ?? CONSUMO_POR_PERSONA.minutosVoz,
    },
    medido: true,
  }
}

/** Con tantas personas al día, y gastando cada una eso. */
export function costeMensual(cuantas: number, consumo: ConsumoPersona): CosteMensual {
  // Every item works from this whole, non-negative number. With 0 people the averages below stay
  // at 0, because `personas &&` skips the division.
  const personas = Math.max(0, Math.round(cuantas))
  const minutos = personas * consumo.minutosVoz * DIAS
  const { agora } = PRECIOS
  // Only for the comparison in the voice note; it enters no total.
  const conAgora = (exceso(minutos, agora.gratisMin) / 1000) * agora.min1000 * (1 - descuentoAgora(minutos))

  // Both columns receive the same cost, so the two totals match.
  const partida = (clave: PartidaCoste['clave'], nombre: string, coste: number, nota: string) => ({
    clave,
    nombre,
    hoy: coste,
    barato: coste,
    nota,
  })
  // The order matters: the tests take the voice entry by its position, the second.
  const partidas = [
    partida('bd', 'Base de datos', deLaBase(personas, consumo), 'Firestore: lecturas, escrituras y datos'),
    partida(
      'voz',
      'Voz del devocional',
      deLaVoz(minutos),
      `Cloudflare Realtime: 1.000 GB al mes gratis (con Agora serían ${entero(conAgora)} $)`,
    ),
    partida('act', 'Actualizaciones', 0, 'Hoy Firebase Hosting; lo más barato, Cloudflare R2'),
    partida('portero', 'Portero y métricas', delPortero(personas), 'Cloudflare Workers'),
    partida('auth', 'Inicio de sesión', deLasCuentas(personas), 'Gratis hasta 50.000 personas al mes'),
  ]
  const totalHoy = partidas.reduce((suma, { hoy }) => suma + hoy, 0)
  const totalBarato = partidas.reduce((suma, { barato }) => suma + barato, 0)
  return {
    personas,
    partidas,
    totalHoy,
    totalBarato,
    gratisHoy: totalHoy < 0.5,
    porPersonaHoy: personas && totalHoy / personas,
    porPersonaBarato: personas && totalBarato / personas,
  }
}

function deLaBase(personas: number, { lecturas, escrituras, borrados }: ConsumoPersona) {
  const precios = PRECIOS.firestore
  // The free operations are counted per day, so the excess is taken daily and multiplied by `DIAS`
  // afterwards. With 5000 people and the estimated use, reads add 2.595 $ and writes 0.279 $ a
  // day, deletes stay free, and the month comes to 86.22 $.
  const alDia =
    (exceso(personas * lecturas, precios.gratisLecturasDia) / 100_000) * precios.lectura100k +
    (exceso(personas * escrituras, precios.gratisEscriturasDia) / 100_000) * precios.escritura100k +
    (exceso(personas * borrados, precios.gratisBorradosDia) / 100_000) * precios.borrado100k
  // Traffic builds up over the month, while the stored data below is counted once per person.
  const salida = (personas * lecturas * DIAS * precios.kbPorLectura) / KB_POR_GB
  const guardado = (personas * precios.kbPorPersona) / KB_POR_GB
  return (
    alDia * DIAS +
    exceso(salida, precios.salidaGratisGb) * precios.salidaGb +
    exceso(guardado, precios.almacenGratisGb) * precios.almacenGb
  )
}

function deLaVoz(minutos: number) {
  const { mbPorMinuto, gratisGb, gb } = PRECIOS.cloudflareRealtime
  // For 6,300,000 minutes: 4614 GB, less 1000 free, at 0.05 $ make 180.71 $.
  return exceso((minutos * mbPorMinuto) / 1024, gratisGb) * gb
}

function delPortero(personas: number) {
  const precios = PRECIOS.workers
  const alDia = personas * precios.porPersonaDia
  // Up to the daily limit nothing is owed, not even the base: 6250 people make exactly 100,000
  // requests and pay 0. At 10,000 people the base applies, requests fit in the included ones, and
  // 2.6 million `do` units over add 0.39 $, for 5.39 $.
  if (alDia <= precios.gratisDia) return 0
  return (
    precios.base +
    (exceso(alDia * DIAS, precios.incluidasMes) / 1e6) * precios.millon +
    (exceso(personas * precios.doPorPersonaDia * DIAS, precios.doIncluidasMes) / 1e6) * precios.doMillon
  )
}

function deLasCuentas(personas: number) {
  const { gratisMau, mau100k, mau1m } = PRECIOS.auth
  // The 50,000 is the width of the first paid band, from `gratisMau` to 100,000, so it must change
  // along with either end. For 500,000 people: 275 $ + 400,000 × 0.0046 $ = 2115 $.
  return Math.min(exceso(personas, gratisMau), 50_000) * mau100k + exceso(personas, 100_000) * mau1m
}
