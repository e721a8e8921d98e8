import type { DatosLocales, Tarea } from '../documento/tipos.ts'
import { claveDeFecha } from '../shell/fechas.ts'
import { minutoDelDia } from '../shell/minutos.ts'
import { estaContestado, tocaEnFecha } from './agenda.ts'
import { cadenaDeTarea, fundirConAnterior, ultimaDeLaCadena } from './cadena.ts'
import { partirDesdeHoy } from './partir.ts'

/** El documento con la tarea guardada, y la que vale desde hoy: si hay que partirla es otra, con el id nuevo. */
export function conTarea(
  datos: DatosLocales,
  escrita: Tarea,
  idNuevo: string,
  ahora: Date,
): { datos: DatosLocales; desdeHoy: Tarea } {
  const hoy = claveDeFecha(ahora)
  const tarea = enSuUltima(datos.tareas, escrita)
  const guardada = datos.tareas.find(({ id }) => id === tarea.id)
  const suDia = guardada?.repiteHasta ? hoy : guardada?.fecha
  const quedan = partirDesdeHoy(guardada, tarea, idNuevo, {
    hoy,
    minutoAhora: minutoDelDia(ahora),
    graciaMin: datos.ajustes.graciaMin,
    respondida: estaContestado({ registro: datos.registros[`${suDia}|${tarea.id}`] ?? null }),
  })
  const desdeHoy = quedan[quedan.length - 1]
  const puestas = guardada
    ? datos.tareas.flatMap(otra => (otra === guardada ? quedan : otra))
    : [...datos.tareas, ...quedan]
  const { tareas, registros } = fundirConAnterior(puestas, datos.registros, desdeHoy, hoy)
  return {
    datos: {
      ...datos,
      tareas,
      registros: quedan.length > 1 ? pasarRegistros(registros, quedan[0], desdeHoy, hoy) : registros,
    },
    desdeHoy,
  }
}

/** Si otra pestaña la partió mientras se escribía, lo escrito es de la que vale ahora. */
function enSuUltima(tareas: Tarea[], tarea: Tarea): Tarea {
  const [vieja, ultima] = [tarea.id, ultimaDeLaCadena(tareas, tarea.id)].map(id =>
    tareas.find(otra => otra.id === id),
  )
  if (!vieja || !ultima || vieja === ultima) return tarea
  return { ...tarea, id: ultima.id, fecha: tarea.fecha === vieja.fecha ? ultima.fecha : tarea.fecha }
}

/** Lo que ya se dijo de hoy en adelante va con la tarea que toca ese día. */
function pasarRegistros(registros: DatosLocales['registros'], de: Tarea, a: Tarea, hoy: string) {
  const pasan = Object.keys(registros)
    .filter(clave => clave >= hoy)
    .map(clave => clave.split('|'))
    .filter(([dia, id]) => id === de.id && !tocaEnFecha(de, dia) && tocaEnFecha(a, dia))
  if (pasan.length === 0) return registros

  const pasados = { ...registros }
  for (const [dia] of pasan) {
    pasados[`${dia}|${a.id}`] = registros[`${dia}|${de.id}`]
    delete pasados[`${dia}|${de.id}`]
  }
  return pasados
}

/** Sin la tarea, lo que fue antes de cambiarla ni nada de lo que se apuntó de ella. */
export function sinTarea(datos: DatosLocales, id: string): DatosLocales {
  const cadena = cadenaDeTarea(datos.tareas, id)
  const registros: DatosLocales['registros'] = {}
  const suyas: string[] = []
  for (const clave in datos.registros) {
    if (cadena.has(clave.split('|')[1])) suyas.push(clave)
    else registros[clave] = datos.registros[clave]
  }
  return {
    ...datos,
    tareas: datos.tareas.filter(({ id }) => !cadena.has(id)),
    registros,
    tocaban: conLoHecho(datos, datos.registros, suyas, -1),
  }
}

/** Lo hecho se va con su tarea: en los días que la tenían, tocaba una cosa menos. */
function conLoHecho(
  { tocaban }: DatosLocales,
  registros: DatosLocales['registros'],
  suyas: string[],
  mas: 1 | -1,
) {
  if (!tocaban) return tocaban
  const dias = { ...tocaban }
  for (const clave of suyas) {
    const dia = clave.slice(0, 10)
    if (dias[dia] !== undefined && registros[clave].estado === 'cumplido') dias[dia] += mas
  }
  return dias
}

/** Vuelve la tarea que se borró de `antes`, con todo lo suyo; lo que cambió desde entonces se queda como está. */
export function conTareaBorrada(datos: DatosLocales, antes: DatosLocales, id: string): DatosLocales {
  const cadena = cadenaDeTarea(antes.tareas, id)
  const tareas = [...datos.tareas]
  antes.tareas.forEach((tarea, sitio) => {
    if (cadena.has(tarea.id)) tareas.splice(sitio, 0, tarea)
  })
  const suyas = Object.keys(antes.registros).filter(clave => cadena.has(clave.split('|')[1]))
  const registros = { ...datos.registros }
  for (const clave of suyas) registros[clave] = antes.registros[clave]
  return { ...datos, tareas, registros, tocaban: conLoHecho(datos, antes.registros, suyas, 1) }
}
