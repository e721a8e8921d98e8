import type { EntradaOrden } from '../../devocional/orden.ts'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import type { EnSala } from '../../salas/enSala/estado.ts'
import { type FaltaDelLector, faltaDe, seLee } from '../../salas/lectura/quien.ts'
import { turnosDe } from '../../salas/turnos/misTurnos.ts'
import { horaDe } from '../../shell/minutos.ts'

/** Una persona en el orden de lectura de hoy. */
export interface FilaDeTurno {
  uid: string
  nombre: string
  /** «05:13», «ahora»; vacío si hoy no lee. */
  hora: string
  /** Lo que lee, o por qué no. */
  detalle: string
  cuando: 'ya' | 'lee' | 'luego' | 'no'
}

const POR_QUE: Partial<Record<FaltaDelLector, string>> = {
  nadie: 'no conectado',
  fuera: 'no conectado',
  caido: 'sin señal',
  escucha: 'hoy sólo escucha',
  silenciado: 'micrófono cerrado',
  nomiembro: 'no es de la comunidad',
}

/** A quien no es de la comunidad no le llega el orden: sabe quién lee ahora, y quién está. */
function filasSinOrden(sala: EnSala): FilaDeTurno[] {
  const { gente, ficha } = sala
  const lector = seLee(sala) ? ficha?.lectura?.lectorUid : undefined
  const filas = gente.map(({ uid, nombre, escucha, oyente }): FilaDeTurno => {
    if (uid === lector)
      return { uid, nombre, hora: 'ahora', detalle: ficha?.lectura?.lee ?? 'lee', cuando: 'lee' }
    return { uid, nombre, hora: '', detalle: escucha || oyente ? 'escucha' : 'en la llamada', cuando: 'no' }
  })
  return filas.sort((una, otra) => Number(otra.cuando === 'lee') - Number(una.cuando === 'lee'))
}

/** Quienes ya leyeron, quien lee, quienes siguen a su hora y, al final, quienes hoy no leen. Cada uno, una vez. */
export function filasDeTurnos(sala: EnSala): FilaDeTurno[] {
  const { orden, dia, inicios, ahora, gente, ficha } = sala
  if (!orden) return filasSinOrden(sala)
  const { lista } = orden
  const trozos = dia?.dia === ficha?.lectura?.dia ? dia?.trozos : undefined
  const queLee = (trozo: number) => trozos?.[trozo]?.ref || `Trozo ${trozo + 1}`
  const nombreDe = (uid: string) =>
    nombreBonito((lista.find(una => una.uid === uid) ?? gente.find(una => una.uid === uid))?.nombre)
  const turnos = turnosDe(sala)

  const filas = new Map<string, FilaDeTurno>()
  const poner = (clave: string, fila: FilaDeTurno) => filas.has(clave) || filas.set(clave, fila)
  turnos.forEach(({ trozo, lector, empiezaEn }, i) => {
    const uid = lector?.uid ?? (i === 0 ? (ficha?.lectura?.lectorUid ?? '') : '')
    const hora = i === 0 ? 'ahora' : horaDe(ahora + empiezaEn * 1000)
    const nombre = lector ? nombreBonito(lector.nombre) : nombreDe(uid)
    if (uid) poner(uid, { uid, nombre, hora, detalle: queLee(trozo), cuando: i === 0 ? 'lee' : 'luego' })
  })
  // Quien ya leyó y no vuelve a leer.
  const yaLeyeron = new Map<string, FilaDeTurno>()
  inicios?.trozos.slice(0, ficha?.lectura?.trozo).forEach((inicio, trozo) => {
    const uid = inicio?.lectorUid
    if (!uid || filas.has(uid)) return
    const detalle = `${queLee(trozo)} · ya leyó`
    yaLeyeron.set(uid, { uid, nombre: nombreDe(uid), hora: horaDe(inicio.en), detalle, cuando: 'ya' })
  })
  const noLeen = lista.filter(({ id, uid = '' }) => id && !filas.has(uid) && !yaLeyeron.has(uid))
  const deVisita = gente.filter(({ uid }) => !filas.has(uid) && !lista.some(una => una.uid === uid))
  return [
    ...yaLeyeron.values(),
    ...filas.values(),
    ...noLeen.map(entrada => sinTurno(entrada, sala)),
    ...deVisita.map(({ uid, nombre }) => ({
      uid,
      nombre,
      hora: '',
      detalle: 'escucha',
      cuando: 'no' as const,
    })),
  ]
}

function sinTurno({ uid = '', nombre }: EntradaOrden, sala: EnSala): FilaDeTurno {
  const detalle = POR_QUE[faltaDe(uid, sala)] ?? 'hoy ya no le toca'
  return { uid, nombre: nombreBonito(nombre), hora: '', detalle, cuando: 'no' }
}
