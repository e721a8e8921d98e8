import { expect, test } from 'vitest'
import type { DatosLocales, RegistroDia, Tarea } from '../documento/tipos.ts'
import { proximoDiaPermitido, sumarDiasAClave } from '../shell/fechas.ts'
import { agendaDelDia } from './agenda.ts'
import { claveDeRepeticion, deshacerCorte, ultimaDeLaCadena } from './cadena.ts'
import { rachaDeTareas } from './rachas.ts'
import { resultadoDelDia, sellarHistorial } from './resultados.ts'
import { conTarea, conTareaBorrada, sinTarea } from './tareas.ts'

const hecho = { estado: 'cumplido', momento: 1 } as const
const orar = { id: 'orar', nombre: 'Orar', hora: '07:00', duracionMin: 30 } as Tarea

function documento(tareas: Tarea[], registros: Record<string, RegistroDia> = {}): DatosLocales {
  return { planes: [], rutina: [], tareas, registros, ajustes: { graciaMin: 20 } } as unknown as DatosLocales
}

test('una diaria ya hecha hoy, miércoles, pasa a los fines de semana sin perder lo hecho', () => {
  const diaria = { ...orar, fecha: '2026-03-02', repiteHasta: 'siempre' }
  const antes = documento([diaria], { '2026-03-10|orar': hecho, '2026-03-11|orar': hecho })

  const { datos } = conTarea(antes, { ...diaria, diasSemana: [0, 6] }, 'nueva', new Date(2026, 2, 11, 8))

  expect(datos.tareas).toMatchObject([
    { id: 'orar', fecha: '2026-03-02', repiteHasta: '2026-03-11', sigue: 'nueva' },
    { id: 'nueva', fecha: '2026-03-14', repiteHasta: 'siempre', diasSemana: [0, 6] },
  ])
  expect(datos.registros).toEqual(antes.registros)
  expect(sinTarea(datos, 'orar')).toMatchObject({ tareas: [], registros: {} })
})

test('lo ya hecho hoy pasa a la tarea nueva si hoy le toca a ella', () => {
  const diaria = { ...orar, fecha: '2026-03-02', repiteHasta: 'siempre' }
  const antes = documento([diaria], { '2026-03-10|orar': hecho, '2026-03-11|orar': hecho })

  const { datos } = conTarea(antes, { ...diaria, diasSemana: [1, 2, 3] }, 'nueva', new Date(2026, 2, 11, 8))

  expect(datos.registros).toEqual({ '2026-03-10|orar': hecho, '2026-03-11|nueva': hecho })
})

/** Números que parecen al azar y son siempre los mismos. */
function dado(semilla: number) {
  let estado = semilla
  return (caras: number) => {
    estado = (Math.imul(estado, 1103515245) + 12345) & 0x7fffffff
    return (estado >> 8) % caras
  }
}

/** Un cambio como los del editor, que no deja empezar en un día pasado distinto del que ya tenía. */
function cambiar(
  { id, nombre, hora, duracionMin, fecha: suya }: Tarea,
  hoy: string,
  tirar: (caras: number) => number,
) {
  const fecha = tirar(2) ? suya : sumarDiasAClave(hoy, tirar(6))
  const diasSemana = [0, 1, 2, 3, 4, 5, 6].filter(() => tirar(2))
  const primero = fecha < hoy ? fecha : proximoDiaPermitido(fecha, diasSemana)
  const repiteHasta = tirar(2) ? 'siempre' : sumarDiasAClave(primero > hoy ? primero : hoy, tirar(12))
  const suelta = { id, nombre, hora, duracionMin, fecha } as Tarea
  const posibles: Tarea[] = [
    suelta,
    { ...suelta, repiteHasta },
    { ...suelta, repiteHasta: 'siempre', cada: 'quincena' },
    { ...suelta, repiteHasta, fecha: primero, diasSemana },
  ]
  return posibles[tirar(posibles.length)]
}

test('por mucho que se cambie, lo vivido no cambia y ningún día la tiene dos veces', () => {
  for (let semilla = 0; semilla < 40; semilla++) vivirCambiando(semilla)
})

function vivirCambiando(semilla: number) {
  const tirar = dado(semilla)
  const dias = Array.from({ length: 45 }, (_, i) => sumarDiasAClave('2026-03-02', i))
  let hoy = dias[0]
  let datos = documento([{ ...orar, fecha: hoy, repiteHasta: 'siempre' }])
  for (let paso = 1; paso <= 12; paso++) {
    hoy = sumarDiasAClave(hoy, tirar(3))
    datos = marcar(datos, sumarDiasAClave(hoy, -tirar(3)), hoy, paso)

    const tarea = datos.tareas.find(({ id }) => id === ultimaDeLaCadena(datos.tareas, datos.tareas[0].id))!
    const editada = cambiar(tarea, hoy, tirar)
    // Cada cuánto se repite se corrige también hacia atrás; y lo que un día suelto no se hizo, se lleva a otro.
    if (editada.cada !== tarea.cada && claveDeRepeticion(editada) === claveDeRepeticion(tarea)) continue
    if (!tarea.repiteHasta && editada.fecha !== tarea.fecha && !datos.registros[`${tarea.fecha}|${tarea.id}`])
      continue
    const antes = datos
    datos = conTarea(datos, editada, `${paso}`, new Date(`${hoy}T${tirar(2) ? '06' : '09'}:00`)).datos

    for (const dia of dias) {
      const ahora = momentosDe(datos, dia)
      const lugar = `el ${dia}, tras ${paso} cambios con la semilla ${semilla}`
      expect(ahora.length, lugar).toBeLessThan(2)
      if (dia < hoy || momentosDe(antes, dia)[0]) expect(ahora, lugar).toEqual(momentosDe(antes, dia))
    }
  }
}

/** Marca lo de ese día o, si ya lo estaba, le quita la marca. */
function marcar(datos: DatosLocales, dia: string, hoy: string, momento: number): DatosLocales {
  const [suceso] = agendaDelDia(datos, dia)
  if (!suceso) return datos
  const { [`${dia}|${suceso.id}`]: registro, ...registros } = datos.registros
  if (!registro)
    return { ...datos, registros: { ...registros, [`${dia}|${suceso.id}`]: { ...hecho, momento } } }
  return {
    ...datos,
    registros,
    tareas: dia === hoy ? deshacerCorte(datos.tareas, suceso.id, hoy) : datos.tareas,
  }
}

const momentosDe = (datos: DatosLocales, dia: string) =>
  agendaDelDia(datos, dia).map(({ registro }) => registro?.momento)

test('borrar una alarma, cambiada o no, deja los días de atrás como fueron sin ella; y deshacerlo, como estaban', () => {
  const [lunes, martes, miercoles] = ['2026-03-09', '2026-03-10', '2026-03-11']
  const diaria = { ...orar, fecha: lunes, repiteHasta: 'siempre' }
  const otras = ['leer', 'correr'].map(id => ({ ...diaria, id }))
  const saltado = { estado: 'saltado', momento: 1 } as const
  const marcas = {
    [lunes]: [hecho, hecho, hecho],
    [martes]: [saltado, hecho, hecho],
    [miercoles]: [hecho, hecho],
  }
  const registros = Object.fromEntries(
    Object.entries(marcas).flatMap(([dia, suyas]) =>
      suyas.map((marca, i) => [`${dia}|${['orar', 'leer', 'correr'][i]}`, marca]),
    ),
  )
  const ahora = new Date(2026, 2, 12, 8)
  // El miércoles cambió de días: desde entonces es otra tarea.
  const cambiada = conTarea(
    documento([diaria, ...otras], registros),
    { ...diaria, diasSemana: [3, 5] },
    'orar miércoles',
    new Date(2026, 2, 11, 8),
  ).datos
  expect(cambiada.registros[`${miercoles}|orar miércoles`]).toBe(hecho)
  const antes = sellarHistorial(cambiada, ahora)
  const como = (datos: DatosLocales) =>
    [lunes, martes, miercoles].map(dia => {
      const { cumplidos, total } = resultadoDelDia(datos, dia, ahora)
      return `${cumplidos}/${total}`
    })
  expect(como(antes)).toEqual(['3/3', '2/3', '2/3'])

  const sinOrar = sinTarea(antes, 'orar miércoles')
  // Lo que se saltó se saltó.
  expect(como(sinOrar)).toEqual(['2/2', '2/3', '1/2'])
  expect(sellarHistorial(sinOrar, ahora)).toBe(sinOrar)
  const sinNinguna = sinTarea(sinTarea(sinOrar, 'leer'), 'correr')
  expect(como(sinNinguna)).toEqual(['0/0', '0/1', '0/1'])
  expect(rachaDeTareas(sinNinguna, new Date(2026, 2, 10, 8))).toBe(1)
  expect(conTareaBorrada(sinOrar, antes, 'orar miércoles')).toEqual(antes)
})
