import { claveDeFecha, fechaDeClave } from '../shell/fechas.ts'
import { TIMBRES } from '../shell/sonido/timbres.ts'
import { AJUSTES_INICIALES, motivosIniciales } from './documento.ts'
import { desplegar } from './plegar.ts'
import type {
  Ajustes,
  BloqueRutina,
  DatosBiblia,
  DatosLocales,
  NotaDiario,
  PlanBiblia,
  PlanDisciplina,
  Tarea,
} from './tipos.ts'
import { conFormaDeAhora, versionDe } from './versiones.ts'

/** Lo que dice ser un documento; null si no es ni siquiera un objeto. */
export function objetoDeTexto(texto: string | null): Partial<DatosLocales> | null {
  try {
    const valor = JSON.parse(texto ?? 'null')
    return esObjeto(valor) ? desplegar(valor) : null
  } catch {
    return null
  }
}

/** El archivo que trae una persona; null si no es una copia de la aplicación. */
export function leerDatosDeTexto(texto: string): DatosLocales | null {
  const guardado = objetoDeTexto(texto)
  return Array.isArray(guardado?.rutina) ? completarDatos(guardado) : null
}

export function textoDeDatos(datos: DatosLocales): string {
  return JSON.stringify(datos, null, 2)
}

/**
 * Lo guardado en el teléfono, en un archivo o en la nube, hecho un documento entero: lo que falta o no es de su
 * clase toma su valor de siempre, y lo demás queda como estaba. Una sola entrada que las reglas no sepan leer
 * impediría abrir la aplicación para siempre: ésa se quita.
 */
export function completarDatos(deAntes: Partial<DatosLocales>): DatosLocales {
  const guardado = conFormaDeAhora(deAntes)
  const {
    planes,
    planesRegistros,
    rutina,
    tareas,
    registros,
    motivos,
    notas,
    biblia,
    historialDias,
    tocaban,
  } = guardado
  return {
    ...guardado,
    version: versionDe(guardado),
    planes: lista(planes, ({ desde }) => esTexto(desde)).map(plan => ({
      ...conCampos(plan, DE_PLAN),
      compromisos: lista(plan.compromisos, tieneHorario).map(compromiso => conCampos(compromiso, DE_BLOQUE)),
      puntos: lista(plan.puntos, tieneTexto),
      debilidades: textos(plan.debilidades),
    })),
    planesRegistros: esObjeto(planesRegistros) ? planesRegistros : {},
    rutina: lista(rutina, tieneHorario).map(bloque => conCampos(bloque, DE_BLOQUE)),
    tareas: lista(tareas, ({ id, fecha }) => esTexto(id) && esTexto(fecha)).map(tarea =>
      conCampos(tarea, DE_TAREA),
    ),
    registros: esObjeto(registros) ? registros : {},
    motivos: Array.isArray(motivos) ? lista(motivos, tieneTexto) : motivosIniciales(),
    ajustes: esObjeto(guardado.ajustes) ? completarAjustes(guardado.ajustes) : AJUSTES_INICIALES,
    notas: Array.isArray(notas) ? lista(notas, tieneTexto).map(completarNota) : undefined,
    biblia: esObjeto(biblia) ? completarBiblia(biblia) : undefined,
    historialDias: esObjeto(historialDias) ? historialDias : undefined,
    tocaban: esObjeto(tocaban) ? tocaban : undefined,
  }
}

/** Qué vale en cada campo, y qué se pone si lo guardado no vale. */
type Campos<T> = { [campo in keyof T]?: [vale: (valor: unknown) => boolean, siNo: T[campo]] }

const DE_TODO = {
  nombre: [esTexto, ''],
  duracionMin: [Number.isFinite, 30],
  // Con un timbre que no existe, la alarma no sonaría.
  timbre: [valor => TIMBRES.some(({ id }) => id === valor), 'campana'],
} satisfies Campos<Tarea>
const DE_PLAN = {
  nombre: [esTexto, ''],
  horaExamen: [esTexto, '21:30'],
} satisfies Campos<PlanDisciplina>
const DE_BLOQUE = {
  ...DE_TODO,
  porque: [esTexto, ''],
  avisoPrevioMin: [Number.isFinite, 0],
} satisfies Campos<BloqueRutina>
const DE_TAREA = {
  ...DE_TODO,
  hora: [valor => valor === null || esTexto(valor), null],
  repiteHasta: [valor => valor === undefined || esTexto(valor), undefined],
  diasSemana: [valor => valor === undefined || Array.isArray(valor), undefined],
} satisfies Campos<Tarea>

/** La misma entrada, si todos esos campos valen. */
function conCampos<T extends object>(entrada: T, campos: Campos<T>): T {
  const cambios: Partial<T> = {}
  for (const campo in campos) {
    const [vale, siNo] = campos[campo]!
    if (!vale(entrada[campo])) cambios[campo] = siNo
  }
  return Object.keys(cambios).length ? { ...entrada, ...cambios } : entrada
}

function completarAjustes(guardados: Partial<Ajustes>): Ajustes {
  const deOtraClase = Object.entries(AJUSTES_INICIALES).filter(
    ([nombre, valor]) => typeof guardados[nombre as keyof Ajustes] !== typeof valor,
  )
  return {
    ...AJUSTES_INICIALES,
    ...guardados,
    ...Object.fromEntries(deOtraClase),
    frasesPropias: textos(guardados.frasesPropias),
  }
}

/** Lo que alguien escribió no se pierde porque no se sepa cuándo fue. */
function completarNota(nota: NotaDiario, puesto: number): NotaDiario {
  const tieneFecha = esTexto(nota.fecha) && /^\d{4}-\d\d-\d\d$/.test(nota.fecha)
  const suMomento = tieneFecha ? fechaDeClave(nota.fecha).getTime() : 0
  const momento = Number.isFinite(nota.momento) ? nota.momento : suMomento
  return conCampos(nota, {
    id: [esTexto, `nota-${puesto}`],
    momento: [Number.isFinite, momento],
    fecha: [() => tieneFecha, claveDeFecha(new Date(momento))],
  })
}

function completarBiblia(biblia: DatosBiblia): DatosBiblia {
  const { marcas, leidos, plan } = biblia
  return {
    ...biblia,
    marcas: lista(marcas, ({ cod, cap, v }) => esTexto(cod) && esCuenta(cap) && esCuenta(v) && cap * v > 0),
    leidos: textos(leidos),
    plan: esObjeto(plan) && Array.isArray(plan.dias) ? completarPlan(plan) : undefined,
  }
}

/** Lo que se leyó en otro sitio del que dice el plan no se puede ni enseñar ni deshacer. */
function completarPlan({ siguiente, dias, ultimo, ...plan }: PlanBiblia): PlanBiblia {
  const porDonde = Math.max(0, Math.trunc(Number(siguiente)) || 0)
  const vale =
    esObjeto(ultimo) && esCuenta(ultimo.desde) && ultimo.n > 0 && ultimo.desde + ultimo.n === porDonde
  return { ...plan, siguiente: porDonde, dias: textos(dias), ...(vale && { ultimo }) }
}

/** Lo que hay en la lista que se pueda usar; nada, si no es una lista. */
function lista<T>(valor: T[] | undefined, vale: (entrada: T) => boolean = () => true): T[] {
  return Array.isArray(valor) ? valor.filter(entrada => esObjeto(entrada) && vale(entrada)) : []
}

function textos(valor: unknown): string[] {
  return Array.isArray(valor) ? valor.filter(esTexto) : []
}

function esObjeto<T>(valor: T): valor is T & object {
  return typeof valor === 'object' && valor !== null && !Array.isArray(valor)
}

const esCuenta = (valor: unknown) => Number.isInteger(valor) && (valor as number) >= 0

function esTexto(valor: unknown): valor is string {
  return typeof valor === 'string'
}

const tieneTexto = ({ texto }: { texto: string }) => esTexto(texto)

/** Sin hora o sin días no se sabe cuándo toca. */
const tieneHorario = ({ hora, dias }: { hora: string; dias: number[] }) =>
  esTexto(hora) && Array.isArray(dias)
