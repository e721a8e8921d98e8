import type { DatosLocales } from '../../documento/tipos.ts'
import { claveDeFecha, fechaDeClave, sumarDiasAClave, TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import { guardarLocal, leerLocal, leerLocalJson, leerLocalMapa } from '../../shell/local.ts'
import { horaDe, minutosDeHora } from '../../shell/minutos.ts'
import { agendaDelDia, conHorarioDe, estaContestado } from '../agenda.ts'
import { hayDespertador } from '../alarmas/despertador.ts'
import { copiarAlReloj } from './despertador.ts'

/**
 * Lo marcado «También en el reloj del móvil» tiene una alarma en la aplicación Reloj. Pradelo puede ponerlas y no
 * quitarlas: apunta aquí las que puso, y las que ya sobran para que la persona las borre.
 */

/** Una alarma del reloj que se repite esos días. */
export interface Copia {
  hora: string
  dias: number[]
  nombre: string
}

const MINUTO = 60_000
const UN_DIA = 1440 * MINUTO

const REPETIDAS = 'brisel.reloj.repetidas'
/** «id|momento» de las que suenan una vez. */
const SUELTAS = 'brisel.reloj.copiadas'
const POR_BORRAR = 'brisel.reloj.porBorrar'
/** «no», «pendiente» o «hecho»: las primeras versiones ponían en el reloj una alarma nueva cada día. */
const LIMPIEZA = 'brisel.reloj.limpieza'

const leerRepetidas = () => leerLocalMapa<{ nombre: string; desde: number }>(REPETIDAS)
const leerSueltas = () => leerLocalJson<string[]>(SUELTAS, [])
export const porBorrarDelReloj = () => leerLocalJson<Copia[]>(POR_BORRAR, [])
const guardar = (clave: string, valor: unknown) => guardarLocal(clave, JSON.stringify(valor))

/** «05:30|1,2,3,4,5» */
const claveDe = ({ hora, dias }: Pick<Copia, 'hora' | 'dias'>) =>
  `${hora}|${[...new Set(dias)].sort().join(',')}`

function copiaDe(clave: string, nombre: string): Copia {
  const [hora, dias = ''] = clave.split('|')
  return { hora, dias: dias ? dias.split(',').map(Number) : [], nombre }
}

/** Las que tiene que haber, por su clave, con los ids de lo que cubre cada una. */
function copiasDeseadas(datos: DatosLocales, hoy: string): Map<string, Copia & { ids: string[] }> {
  const deseadas = new Map<string, Copia & { ids: string[] }>()
  const querer = (id: string, copia: Copia) => {
    const misma = deseadas.get(claveDe(copia))
    if (misma) misma.ids.push(id)
    else deseadas.set(claveDe(copia), { ...copia, ids: [id] })
  }
  for (const bloque of datos.rutina) {
    const { id, nombre, hora, dias } = conHorarioDe(bloque, hoy)
    if (bloque.enReloj && bloque.activo && hora && dias.length) querer(id, { hora, dias, nombre })
  }
  for (const { id, nombre, hora, enReloj, repiteHasta, cada, diasSemana } of datos.tareas) {
    const sigue = repiteHasta && (repiteHasta === 'siempre' || repiteHasta >= hoy)
    if (enReloj && hora && sigue && !cada)
      querer(id, { hora, dias: diasSemana?.length ? diasSemana : TODOS_LOS_DIAS, nombre })
  }
  return deseadas
}

/** Qué alarmas que se repiten faltan en el reloj, y cuáles sobran. */
export function planDeCopiasEnReloj(datos: DatosLocales, ahora: Date): { crear: Copia[]; soltar: Copia[] } {
  const deseadas = copiasDeseadas(datos, claveDeFecha(ahora))
  const puestas = leerRepetidas()
  // Un documento vacío es de quien aún no ha recuperado el suyo.
  const hayAlgo = datos.rutina.length + datos.tareas.length > 0
  const soltar = Object.entries(puestas)
    .filter(([clave]) => hayAlgo && !deseadas.has(clave))
    .map(([clave, { nombre }]) => copiaDe(clave, nombre))

  const sueltas = leerSueltas().map(suelta => suelta.split('|'))
  const crear = [...deseadas].flatMap(([clave, { ids, ...copia }]) => {
    const dia = proximoDia(copia, ahora)
    if (clave in puestas || !dia) return []
    const tocaEseDia = agendaDelDia(datos, dia).some(
      ({ id, hora, yaSono }) => ids.includes(id) && hora === copia.hora && !yaSono,
    )
    const yaHayUnaSuelta = sueltas.some(
      ([id, momento]) => ids.includes(id) && Number(momento) > ahora.getTime(),
    )
    return tocaEseDia && !yaHayUnaSuelta ? [copia] : []
  })
  return { crear, soltar }
}

/** El primero de los próximos ocho días en que sonará. */
function proximoDia({ hora, dias }: Copia, ahora: Date): string | undefined {
  const hoy = claveDeFecha(ahora)
  return [0, 1, 2, 3, 4, 5, 6, 7]
    .map(pasan => sumarDiasAClave(hoy, pasan))
    .find(
      dia =>
        dias.includes(fechaDeClave(dia).getDay()) &&
        momentoDe(dia, minutosDeHora(hora)) >= ahora.getTime() + MINUTO,
    )
}

const momentoDe = (dia: string, minuto: number) => fechaDeClave(dia).setHours(0, minuto)

/** Deja el reloj del teléfono como pide la rutina. Responde cuántas alarmas puso. */
export async function copiarRutinaAlReloj(datos: DatosLocales, ahora = new Date()): Promise<number> {
  if (!hayDespertador()) return 0
  if (!leerLocal(LIMPIEZA)) guardarLocal(LIMPIEZA, leerLocal(SUELTAS) ? 'pendiente' : 'no')
  const { crear, soltar } = planDeCopiasEnReloj(datos, ahora)
  const repetidas = leerRepetidas()
  const sobran = new Map(porBorrarDelReloj().map(copia => [claveDe(copia), copia]))
  for (const copia of soltar) {
    delete repetidas[claveDe(copia)]
    if (!sobran.has(claveDe(copia))) sobran.set(claveDe(copia), copia)
  }

  let puestas = 0
  for (const copia of crear) {
    // Se apunta antes: si la aplicación se cierra a medias, la próxima vez no la pone dos veces.
    repetidas[claveDe(copia)] = { nombre: copia.nombre, desde: ahora.getTime() }
    guardar(REPETIDAS, repetidas)
    sobran.delete(claveDe(copia))
    if (await copiarAlReloj([copia])) puestas++
    else delete repetidas[claveDe(copia)]
  }
  guardar(REPETIDAS, repetidas)
  guardar(POR_BORRAR, [...sobran.values()])
  return puestas + (await copiarSueltas(datos, ahora))
}

/** Lo que no se repite por semanas va al reloj para una sola vez, el día antes. */
async function copiarSueltas(datos: DatosLocales, ahora: Date): Promise<number> {
  const hoy = claveDeFecha(ahora)
  const conRepetida = new Set([...copiasDeseadas(datos, hoy).values()].flatMap(({ ids }) => ids))
  const pendientes = [hoy, sumarDiasAClave(hoy, 1)].flatMap(dia =>
    agendaDelDia(datos, dia).flatMap(suceso => {
      const { id, nombre, enReloj, minuto, yaSono } = suceso
      if (!enReloj || minuto === null || estaContestado(suceso) || yaSono || conRepetida.has(id)) return []
      const cuando = new Date(momentoDe(dia, minuto))
      const falta = cuando.getTime() - ahora.getTime()
      return falta >= MINUTO && falta <= UN_DIA && !tieneCopiaEnReloj(id, cuando)
        ? [{ id, nombre, cuando }]
        : []
    }),
  )
  let puestas = 0
  for (const { id, nombre, cuando } of pendientes) {
    const suelta = `${id}|${cuando.getTime()}`
    const otras = leerSueltas().filter(otra => Number(otra.split('|')[1]) > ahora.getTime() - 2 * UN_DIA)
    guardar(SUELTAS, [...otras, suelta])
    if (await copiarAlReloj([{ hora: horaDe(cuando), nombre, dias: [] }])) puestas++
    else guardar(SUELTAS, otras)
  }
  return puestas
}

/** Si el reloj del teléfono hace sonar eso en ese momento. */
export function tieneCopiaEnReloj(idSuceso: string, cuando: Date): boolean {
  const momento = cuando.getTime()
  return (
    leerSueltas().includes(`${idSuceso}|${momento}`) ||
    Object.entries(leerRepetidas()).some(([clave, { nombre, desde }]) => {
      const { hora, dias } = copiaDe(clave, nombre)
      return hora === horaDe(cuando) && dias.includes(cuando.getDay()) && desde <= momento - MINUTO
    })
  )
}

/** Toca pedir que se borren las de las primeras versiones: ya no queda ninguna por sonar. */
export function tocaLimpiezaDelReloj(ahora = Date.now()): boolean {
  return (
    leerLocal(LIMPIEZA) === 'pendiente' && !leerSueltas().some(suelta => Number(suelta.split('|')[1]) > ahora)
  )
}

export function limpiezaDelRelojHecha() {
  guardarLocal(POR_BORRAR, null)
  guardarLocal(LIMPIEZA, 'hecho')
}
