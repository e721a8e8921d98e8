import type { TrozoDeLectura } from '../../devocional/dias.ts'
import type { EntradaOrden } from '../../devocional/orden.ts'
import { puestoVivo, siguienteLector } from '../../devocional/rueda.ts'
import type { PuedeLeer } from '../lectura/turno.ts'
import type { LecturaDeSala } from '../tipos.ts'

/** Los trozos que este teléfono ha visto leer: cuándo empezó cada uno, y quién lo leyó. Con ellos se aprende el ritmo. */
export interface Inicios {
  dia: number
  trozos: readonly (Inicio | undefined)[]
}
interface Inicio {
  en: number
  lectorUid: string
}

export interface TurnoPrevisto {
  trozo: number
  /** Falta en el primero, si quien lee no está en el orden. */
  lector?: EntradaOrden
  /** En segundos, desde ahora. */
  empiezaEn: number
}

const LETRAS_POR_SEGUNDO = 14
const RELEVO_S = 6
const SIN_TEXTO_S = 60
const UN_TROZO_S = 600
/** Aunque se pase de su tiempo, quien lee aún tiene que acabar. */
const LE_QUEDA_S = 10

/**
 * Los inicios, con el trozo de ahora. Una lectura que se quita y se empieza otra vez estrena los suyos; y al volver atrás,
 * lo de ese trozo y los siguientes se mide de nuevo.
 */
export function conInicio(
  antes: Inicios | undefined,
  lectura: LecturaDeSala | undefined,
  ahora: number,
): Inicios | undefined {
  if (!lectura) return undefined
  const { dia, trozo, desde, lectorUid } = lectura
  const vistos = antes?.dia === dia ? antes.trozos : []
  // El mismo trozo puede pasar a otro: lo leyó quien lo acabó.
  const sigue = vistos.length === trozo + 1 ? vistos[trozo] : undefined
  if (sigue?.lectorUid === lectorUid) return antes
  const trozos = vistos.slice(0, trozo)
  trozos[trozo] = { en: sigue?.en ?? empezo(desde, ahora), lectorUid }
  return { dia, trozos }
}

const empezo = (desde: number, ahora: number) => (desde > 0 ? Math.min(desde, ahora) : ahora)

/** Los minutos que duró una lectura que ya terminó; sin haberla visto empezar no se sabe. */
export function duracionDe(inicios?: Inicios, lectura?: LecturaDeSala): number | undefined {
  const empezo = inicios?.dia === lectura?.dia ? inicios?.trozos[0]?.en : undefined
  if (!lectura || !empezo || lectura.desde <= empezo) return undefined
  return Math.max(1, Math.round((lectura.desde - empezo) / 60_000))
}

/** A una voz tranquila, con el relevo. */
export function segundosDelTrozo(trozo?: Pick<TrozoDeLectura, 'texto'>): number {
  if (!trozo) return SIN_TEXTO_S
  return Math.min(300, Math.max(12, trozo.texto.length / LETRAS_POR_SEGUNDO)) + RELEVO_S
}

interface Datos {
  lista: EntradaOrden[]
  lectura: LecturaDeSala
  total: number
  puede: PuedeLeer
  /** Los del día que se lee, si ya llegaron. */
  trozos?: TrozoDeLectura[]
  inicios?: Inicios
  ahora: number
}

/** Quién leerá cada trozo que falta y cuándo, al ritmo de los que ya se leyeron. El primero es el de ahora. */
export function planDeTurnos({
  lista,
  lectura,
  total,
  puede,
  trozos,
  inicios,
  ahora,
}: Datos): TurnoPrevisto[] {
  const { trozo, desde, lector } = lectura
  if (total <= 0 || trozo >= total) return []
  const vistos = inicios?.dia === lectura.dia ? inicios.trozos : []
  const ritmo = ritmoDe(vistos.slice(0, trozo + 1), trozos)
  const dura = (k: number) => segundosDelTrozo(trozos?.[k]) * ritmo

  const plan: TurnoPrevisto[] = [{ trozo, lector: lista.find(({ id }) => id && id === lector), empiezaEn: 0 }]
  const lleva = Math.max(0, ahora - (vistos[trozo]?.en ?? empezo(desde, ahora))) / 1000
  let empiezaEn = Math.max(LE_QUEDA_S, dura(trozo) - lleva)
  let puesto = puestoVivo(lista, lectura)
  for (let k = trozo + 1; k < total; k++) {
    const sigue = siguienteLector(lista, puesto, puede)
    if (!sigue) break
    plan.push({ trozo: k, lector: sigue.lector, empiezaEn })
    puesto = sigue.puesto
    empiezaEn += dura(k)
  }
  return plan
}

/** Cuántas veces más de lo esperado tardaron los trozos que se vieron de principio a fin. */
function ritmoDe(inicios: Inicios['trozos'], trozos?: TrozoDeLectura[]): number {
  let medido = 0
  let esperado = 0
  for (let k = 0; k + 1 < inicios.length; k++) {
    const [empieza, acaba] = [inicios[k]?.en, inicios[k + 1]?.en]
    if (!empieza || !acaba || acaba <= empieza) continue
    medido += Math.min(UN_TROZO_S, (acaba - empieza) / 1000)
    esperado += segundosDelTrozo(trozos?.[k])
  }
  return esperado > 0 ? Math.min(2.5, Math.max(0.5, medido / esperado)) : 1
}
