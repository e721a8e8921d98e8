import type { EstadoPlan, NotaDiario, PlanDisciplina } from '../../documento/tipos.ts'
import { diasEntre, fechaEnPalabras, NOMBRES_MESES } from '../../shell/fechas.ts'

/** Las que dicen eso, por días: la última que se escribió, primero. Las tildes cuentan. */
export function notasPorDia(notas: NotaDiario[], busca = ''): [fecha: string, notas: NotaDiario[]][] {
  const buscado = busca.trim().toLowerCase()
  const vistas = notas.filter(({ texto }) => texto.toLowerCase().includes(buscado))
  vistas.sort((una, otra) => otra.momento - una.momento)
  const dias = new Map<string, NotaDiario[]>()
  for (const nota of vistas) dias.set(nota.fecha, [...(dias.get(nota.fecha) ?? []), nota])
  return [...dias]
}

/** «hoy», «ayer», «lunes 9 de marzo» o, si fue otro año, «lunes 9 de marzo de 2025». */
export function etiquetaDeDia(clave: string, hoy: string): string {
  const hace = diasEntre(clave, hoy)
  if (hace === 0) return 'hoy'
  if (hace === 1) return 'ayer'
  const año = clave.slice(0, 4)
  return fechaEnPalabras(clave) + (año === hoy.slice(0, 4) ? '' : ` de ${año}`)
}

/** «9 de marzo de 2026»; lo que no es una fecha se queda como está. */
export function fechaConAnio(clave: string): string {
  const [año, mes, dia] = clave.split('-').map(Number)
  return año && mes && dia ? `${dia} de ${NOMBRES_MESES[mes - 1]} de ${año}` : clave
}

interface FinalDelDia {
  marca: string
  tono: string
  /** Lo que se lee en el diario, y lo que se pone detrás al sacarlo del teléfono. */
  texto: string
  fuera: string
}

const FINALES: Partial<Record<EstadoPlan, FinalDelDia>> = {
  ganado: { marca: '✓', tono: 'vivo', texto: 'lo guardaste', fuera: ' (día guardado)' },
  restaurado: { marca: '↺', tono: 'ahora', texto: 'restaurado', fuera: ' (restaurado)' },
  fallado: { marca: '✕', tono: 'perdido', texto: 'ese día caíste', fuera: ' (día caído)' },
}
const SIN_FINAL: FinalDelDia = { marca: '·', tono: 'perdido', texto: '', fuera: '' }

/** De qué plan salió la nota y cómo acabó él aquel día; nada, si no salió de ninguno. */
export function planDeNota({ plan, estado }: NotaDiario, planes: PlanDisciplina[]) {
  if (!plan) return undefined
  const nombre = planes.find(({ id }) => id === plan)?.nombre
  return {
    nombre: nombre ?? 'un plan',
    existe: nombre !== undefined,
    ...((estado && FINALES[estado]) ?? SIN_FINAL),
  }
}
