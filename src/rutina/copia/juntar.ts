import { completarDatos } from '../../documento/completar.ts'
import { dicenLoMismo } from '../../documento/parche.ts'
import type {
  DatosBiblia,
  DatosLocales,
  HistorialDias,
  MarcaBiblia,
  PlanBiblia,
  PlanDisciplina,
} from '../../documento/tipos.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { agendaDelDia } from '../agenda.ts'
import { juntarHistorial, sellarHistorial, UMBRAL_DIA_GANADO } from '../resultados.ts'
import { cosasDe, cosasPropias, DIAS_SELLADOS, diasConHistoria, type RespaldoRutina } from './respaldo.ts'

/** Lo leído y lo subrayado en dos sitios. De un versículo subrayado en los dos vale lo último que se hizo. */
export function juntarBiblia(una?: DatosBiblia, otra?: DatosBiblia): DatosBiblia | undefined {
  if (!una || !otra) return una ?? otra
  const marcas = new Map<string, MarcaBiblia>()
  for (const marca of [...una.marcas, ...otra.marcas]) {
    const clave = `${marca.cod} ${marca.cap}:${marca.v}`
    const puesta = marcas.get(clave)
    if (!puesta || puesta.momento <= marca.momento) marcas.set(clave, marca)
  }
  const plan = juntarPlan(una.plan, otra.plan)
  return {
    ...una,
    marcas: [...marcas.values()],
    leidos: unirDias(una.leidos, otra.leidos),
    ...(plan && { plan }),
  }
}

function juntarPlan(uno?: PlanBiblia, otro?: PlanBiblia): PlanBiblia | undefined {
  if (!uno || !otro) return uno ?? otro
  return { ...(otro.siguiente > uno.siguiente ? otro : uno), dias: unirDias(uno.dias, otro.dias) }
}

const unirDias = (unos: string[], otros: string[]) => [...new Set([...unos, ...otros])].sort()

/**
 * El documento con la copia en su sitio. El diario se queda, porque la copia no lo trae; y lo ganado y lo leído en
 * este teléfono se suma.
 */
export function aplicarRespaldo(datos: DatosLocales, copia: RespaldoRutina): DatosLocales {
  const { ajustes = datos.ajustes, motivos = [] } = copia
  const traido = completarDatos({ ...copia, ajustes, motivos })
  return {
    ...datos,
    version: traido.version,
    planes: traido.planes.map(plan => conSuBatalla(plan, datos.planes)),
    planesRegistros: traido.planesRegistros,
    rutina: traido.rutina,
    tareas: traido.tareas,
    registros: traido.registros,
    motivos: traido.motivos,
    ajustes: traido.ajustes,
    historialDias: juntarHistorial(datos.historialDias, traido.historialDias),
    tocaban: { ...datos.tocaban, ...traido.tocaban },
    biblia: juntarBiblia(datos.biblia, traido.biblia),
  }
}

/** Lo mismo, en un teléfono recién estrenado: la reunión a la que ya puso alarma sigue, con lo que contestó. */
export function estrenarCon(copia: RespaldoRutina, datos: DatosLocales): DatosLocales {
  const traido = aplicarRespaldo(datos, copia)
  const deAqui = datos.rutina.filter(({ id }) => !traido.rutina.some(bloque => bloque.id === id))
  const registros = { ...datos.registros, ...traido.registros }
  return { ...traido, registros, rutina: [...traido.rutina, ...deAqui] }
}

/** Dónde es débil no viaja: vale lo que diga este teléfono. */
function conSuBatalla(plan: PlanDisciplina, deAqui: PlanDisciplina[]): PlanDisciplina {
  const suyo = plan.modoExamen === 'unSoloCheck' && deAqui.find(({ id }) => id === plan.id)
  return suyo ? { ...plan, debilidades: suyo.debilidades } : plan
}

/** El documento con lo que la copia tiene de ganado y de leído, y nada más; el mismo, si no trae nada nuevo. */
export function juntarHistoria(datos: DatosLocales, copia: RespaldoRutina, ahora = new Date()): DatosLocales {
  // Sellado con la copia puesta: también cuentan los días que ganan sus marcas y aún no tenían sello.
  const traido = sellarHistorial(aplicarRespaldo(datos, copia), ahora, DIAS_SELLADOS)
  const historialDias = juntarHistorial(datos.historialDias, traido.historialDias)
  const { biblia } = traido
  const nada = dicenLoMismo(datos.historialDias ?? {}, historialDias) && dicenLoMismo(datos.biblia, biblia)
  return nada ? datos : { ...datos, historialDias, ...(biblia && { biblia }) }
}

/** Lo que la copia tiene de más, y cuánto hay de ello en los dos sitios. */
export interface DeMas {
  que: 'días' | 'alarmas y planes'
  enLaCopia: number
  aqui: number
}

/**
 * La nube guarda más que este teléfono: uno nuevo, o uno que perdió lo que tenía, no la sustituye por su cuenta. De
 * alarmas y planes, si lo que aquí falta es más que lo que hay.
 */
export function traeMas(copia: RespaldoRutina, datos: DatosLocales): DeMas | null {
  const dias = { enLaCopia: diasConHistoria(copia), aqui: diasConHistoria(datos) }
  if (dias.enLaCopia > dias.aqui) return { que: 'días', ...dias }
  const hay = new Set(cosasDe(datos).map(({ id }) => id))
  const deLaCopia = cosasDe(copia)
  const aqui = cosasPropias(datos).length
  const faltan = deLaCopia.filter(({ id }) => !hay.has(id)).length
  return faltan > aqui ? { que: 'alarmas y planes', enLaCopia: deLaCopia.length, aqui } : null
}

/** La copia que trae más se queda como estaba, y recibe lo que se ganó y se leyó aquí. */
export function copiaConLoGanado(
  copia: RespaldoRutina,
  { historialDias, biblia, devocionales }: RespaldoRutina,
): RespaldoRutina {
  return { ...copia, historialDias, ...(biblia && { biblia }), ...(devocionales && { devocionales }) }
}

/**
 * La copia lleva las marcas de un solo aparato, y mañana el día se juzga por ellas. Del otro lleva hoy, si ya está ganado
 * aunque no se haga nada más; y lo que ya dijera la copia.
 */
export function hoyGanado(
  copia: RespaldoRutina | null,
  otro: RespaldoRutina | null,
  ahora = new Date(),
): HistorialDias {
  const hoy = claveDeFecha(ahora)
  const agenda = otro ? agendaDelDia(completarDatos(otro), hoy) : []
  const hechas = agenda.filter(({ registro }) => registro?.estado === 'cumplido').length
  const ganado = hechas > 0 && hechas >= agenda.length * UMBRAL_DIA_GANADO
  return ganado || copia?.historialDias?.[hoy] === 1 ? { [hoy]: 1 } : {}
}
