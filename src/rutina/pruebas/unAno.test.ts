/*
 * Plays sixty days minute by minute from a seeded sequence, with the clock in `ahora`, the
 * document in `datos` and two tabs' alarm memories in `pestanas`. Each turn of the main loop moves
 * the clock to the next alarm or to an earlier random moment, lets both tabs look, and answers
 * whatever is ringing. Edits, time zone changes and trials with the clock ahead are thrown in at
 * random. Meanwhile `vivido` keeps its own tally of each finished day, and the app's streak is
 * compared with it whenever the date changes.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { completarDatos } from '../../documento/completar.ts'
import type { DatosLocales, Tarea } from '../../documento/tipos.ts'
import { claveDeFecha, fechaDeClave, sumarDiasAClave, TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import { horaDeMinutos } from '../../shell/minutos.ts'
import { agendaDelDia } from '../agenda.ts'
import {
  abrirMemoria,
  alCallar,
  alMirar,
  alPosponer,
  conDudas,
  conLaDeOtra,
  guardarMemoria,
  type Memoria,
  sinPruebas,
} from '../alarmas/memoria.ts'
import { porSonar } from '../alarmas/porSonar.ts'
import { rachaDeTareas } from '../rachas.ts'
import { resultadoDelDia, sellarHistorial } from '../resultados.ts'
import { conTarea, sinTarea } from '../tareas.ts'

/**
 * Una persona vive dos meses con sus alarmas: las cambia, las pospone, recarga la página, tiene otra pestaña abierta,
 * viaja y prueba con el reloj adelantado. Ninguna ha de perderse ni sonar dos veces, y la racha es la que vivió.
 */

const MINUTO = 60_000
const UN_DIA = 1440 * MINUTO
const ZONAS = ['Europe/Madrid', 'America/Caracas', 'America/Havana', 'Pacific/Auckland']

afterEach(() => {
  vi.unstubAllEnvs()
  localStorage.clear()
})

test.each([3, 14, 7920, 2653, 475141, 657278])('dos meses de alarmas (semilla %i)', semilla => {
  let azaroso = semilla
  const azar = (hasta: number) => {
    // The product stays below 2^47, so it is exact in a double, and a given seed repeats the same
    // run. With seed 3 the first value is 144813, and 144813 % 4 = 1 picks America/Caracas. One
    // more or one fewer call to `azar` changes everything that follows.
    azaroso = (azaroso * 48271) % 2147483647
    return azaroso % hasta
  }
  const uno = <T>(...opciones: T[]) => opciones[azar(opciones.length)]

  // The zone is set before the first local date is built, since `ahora` is a local midnight. Sixty
  // days from 1 February cross the March clock change in Madrid and Havana; from 1 August, the
  // September one in Auckland.
  vi.stubEnv('TZ', uno(...ZONAS))
  let ahora = new Date(2026, 1 + 6 * azar(2), 1).getTime()
  let ids = 0
  const idNuevo = () => `t${ids++}`
  const hoy = () => claveDeFecha(new Date(ahora))
  let datos: DatosLocales = completarDatos({})
  let pestanas: Memoria[] = [abrirMemoria(ahora), abrirMemoria(ahora)]
  const contestadas = new Set<string>()
  const vivido = new Map<string, { total: number; hechas: number }>()

  function cambiar(cual: number, memoria: Memoria) {
    // Saving needs the tab's previous memory, so it goes before `pestanas` is replaced.
    guardarMemoria(memoria, pestanas[cual], ahora)
    pestanas = pestanas.map((otra, i) => (i === cual ? memoria : conLaDeOtra(otra, memoria, ahora)))
  }
  function mirar() {
    for (const cual of pestanas.keys()) {
      // Read afresh on each turn: the second tab already holds what the first one has just shared
      // through `cambiar`.
      const antes = pestanas[cual]
      datos = conDudas(datos, antes, ahora)
      cambiar(cual, alMirar(sinPruebas(antes, ahora), datos, ahora))
    }
  }
  /** Como la aplicación, al cambiar de día. */
  function sellar() {
    datos = sellarHistorial(datos, fechaDeClave(hoy()))
  }
  function marcar(fecha: string, id: string) {
    const registro = { estado: 'cumplido', momento: ahora } as const
    datos = { ...datos, registros: { ...datos.registros, [`${fecha}|${id}`]: registro } }
  }
  function contestar() {
    const cual = azar(2)
    // Needs a ringing alarm in the chosen tab. The loops that call this look only at tab 0, so
    // they count on both queues emptying together.
    const [disparo] = pestanas[cual].fila
    const { clave, tipo, fecha, suceso } = disparo
    if (azar(4) === 0) cambiar(cual, alPosponer(pestanas[cual], disparo, 10, ahora))
    else if (tipo === 'inicio') {
      const dia = vivido.get(fecha)
      // A day already in `vivido` was tallied with this task undone, so a late answer adds one to
      // `hechas` and leaves `total` alone. It must be checked before `marcar` creates the record,
      // or it would never add.
      if (dia && !datos.registros[`${fecha}|${suceso.id}`]) dia.hechas++
      marcar(fecha, suceso.id)
    }
    cambiar(cual, alCallar(pestanas[cual], clave, ahora))
    contestadas.add(clave)
  }
  function cambiarAlgo() {
    const vivas = datos.tareas.filter(({ sigue }) => !sigue)
    const ritmo = uno<Partial<Tarea>>(
      {},
      { diasSemana: TODOS_LOS_DIAS.filter(dia => (azaroso >> dia) % 2) },
      { cada: 'quincena' },
      { cada: 'mes' },
    )
    const nueva = {
      id: idNuevo(),
      fecha: hoy(),
      nombre: 'x',
      duracionMin: 20,
      categoria: 'fe',
      timbre: 'campana',
    }
    const antes = vivas.length > 4 ? uno(...vivas) : nueva
    const hora = horaDeMinutos(azar(1440))
    const tarea = {
      ...antes,
      diasSemana: undefined,
      cada: undefined,
      ...ritmo,
      repiteHasta: 'siempre',
      hora,
    } as Tarea
    // Seven times in eight the task is saved; otherwise it is removed, sealing first so that the
    // days already lived keep their result.
    datos = azar(8)
      ? conTarea(datos, tarea, idNuevo(), new Date(ahora)).datos
      : sinTarea(sellarHistorial(datos, new Date(ahora)), antes.id)
  }
  /** Deja pasar el tiempo, o viaja, y al acabar el día apunta cómo fue. */
  function pasar(hasta: number, zona = process.env.TZ) {
    // The day and its agenda are taken before the clock or the zone moves; afterwards `hoy()` may
    // be another date. Travelling west can even turn the date back, and then nothing is tallied.
    const dia = hoy()
    const agenda = agendaDelDia(datos, dia)
    ahora = hasta
    vi.stubEnv('TZ', zona)
    if (hoy() <= dia) return
    // Lo que se marcó en una prueba vale mientras no se conteste otra cosa, aunque ya no toque.
    const hechas = Object.keys(datos.registros).filter(clave => clave.startsWith(dia)).length
    vivido.set(dia, { total: hechas + agenda.filter(({ registro }) => !registro).length, hechas })
  }
  function probarConElRelojAdelantado() {
    const [prueba] = porSonar(datos, pestanas[0].pospuestas, ahora + 5 * MINUTO, ahora + UN_DIA)
    if (!prueba) return
    const deVerdad = ahora
    const porVenir = () =>
      porSonar(datos, pestanas[0].pospuestas, ahora, ahora + 2 * UN_DIA).map(({ clave }) => clave)
    const habiaDeSonar = porVenir()
    // A copy, because the trial adds its own answers to `contestadas`, and those alarms still have
    // to ring at their real time.
    const sonaron = new Set(contestadas)
    ahora = prueba.momento
    mirar()
    sellar()
    while (pestanas[0].fila.length) contestar()
    // También toca lo que aún no ha sonado, en la lista del día.
    for (const { id, registro } of agendaDelDia(datos, hoy())) {
      if (!registro && azar(2)) marcar(hoy(), id)
    }
    ahora = deVerdad
    contestadas.clear()
    for (const clave of sonaron) contestadas.add(clave)
    mirar()
    sellar()
    expect(porVenir()).toEqual(habiaDeSonar)
  }

  const fin = ahora + 60 * UN_DIA
  for (let dia = hoy(); ahora < fin; ) {
    const [anunciada] = porSonar(datos, pestanas[0].pospuestas, ahora, ahora + UN_DIA)
    const otroRato = ahora + (1 + azar(300)) * MINUTO
    pasar(Math.min(anunciada?.momento ?? otroRato, otroRato))
    if (anunciada?.momento === ahora) {
      // A veces el aparato dormía, o la página se recarga mientras suena.
      pasar(ahora + azar(4) * MINUTO)
      mirar()
      if (azar(4) === 0) {
        pestanas[0] = abrirMemoria(ahora)
        mirar()
      }
      for (const { fila } of pestanas) expect(fila.map(({ clave }) => clave)).toContain(anunciada.clave)
      while (pestanas[0].fila.length) {
        expect(contestadas).not.toContain(pestanas[0].fila[0].clave)
        contestar()
        if (azar(5) === 0) cambiarAlgo()
        mirar()
      }
    }
    if (hoy() !== dia) {
      dia = hoy()
      sellar()
      let racha = resultadoDelDia(datos, dia, fechaDeClave(dia)).ganado ? 1 : 0
      for (let atras = 1; ; atras++) {
        // Days without tasks are stepped over until the walk has gone back further than there are
        // tallied days. On the others, 4 of 5 keeps the streak and 3 of 4, 0.75, ends it.
        const { total = 0, hechas = 0 } = vivido.get(sumarDiasAClave(dia, -atras)) ?? {}
        if (total ? hechas / total < 0.8 : atras > vivido.size) break
        if (total) racha++
      }
      expect(rachaDeTareas(datos, fechaDeClave(dia))).toBe(racha)
    }
    if (azar(6) === 0) cambiarAlgo()
    if (azar(60) === 0) probarConElRelojAdelantado()
    if (azar(60) === 0) pasar(ahora, uno(...ZONAS))
    mirar()
  }
  expect(contestadas.size).toBeGreaterThan(40)
})
