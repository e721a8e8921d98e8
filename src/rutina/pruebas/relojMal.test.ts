/*
 * Tests that a clock set wrong, backwards or forwards, neither loses marks and seals nor silences
 * an alarm. telefono keeps datos and the alarm memory together, and mirar and contestar move them
 * on at whatever time they are given, so the order of the calls is the story of what the clock
 * said. No real time passes and no system clock is changed. The tests then compare marks, seals,
 * streaks and what is ringing.
 */
import { afterEach, expect, test } from 'vitest'
import { completarDatos } from '../../documento/completar.ts'
import type { BloqueRutina, DatosLocales, PlanDisciplina, RegistroDia } from '../../documento/tipos.ts'
import { claveDeFecha, fechaDeClave, sumarDiasAClave, TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import { agendaVista } from '../agenda.ts'
import { abrirMemoria, alCallar, alMirar, conDudas, type Memoria, sinPruebas } from '../alarmas/memoria.ts'
import { type Disparo, porSonar } from '../alarmas/porSonar.ts'
import { claveDePlan, faltaRepasar } from '../planes/estado.ts'
import { rachaDeTareas } from '../rachas.ts'
import { sellarHistorial } from '../resultados.ts'

/** Un teléfono cuyo reloj puede decir cualquier cosa: tras quedarse sin batería, o porque alguien lo cambia. */

const HOY = '2027-01-10'
const HORAS = ['06:00', '09:00', '21:00']
const MINUTO = 60_000

// Leaves the storage empty, so nothing kept by one test reaches the next.
afterEach(() => localStorage.clear())

function telefono(datos: DatosLocales) {
  let memoria: Memoria = abrirMemoria(0)
  return {
    datos: () => datos,
    suenan: () => memoria.fila.map(({ clave }) => clave),
    /** Como la aplicación abierta a esa hora, el tiempo de sellar los días. */
    mirar(ahora: number) {
      // The order matters: the doubts are settled first, the alarms are looked at with those
      // datos, and the days are sealed last, over the marks that result.
      datos = conDudas(datos, memoria, ahora)
      memoria = alMirar(sinPruebas(memoria, ahora), datos, ahora)
      datos = sellarHistorial(datos, fechaDeClave(claveDeFecha(new Date(ahora))))
    },
    contestar(ahora: number, responde: (disparo: Disparo) => RegistroDia['estado'] = () => 'cumplido') {
      // The loop walks the fila there was at the start, although memoria is replaced on each turn.
      // The mark goes under the day of the alarm, which need not be the day the clock says.
      for (const disparo of memoria.fila) {
        const hecho = {
          [`${disparo.fecha}|${disparo.suceso.id}`]: { estado: responde(disparo), momento: ahora },
        }
        datos = { ...datos, registros: { ...datos.registros, ...hecho } }
        memoria = alCallar(memoria, disparo.clave, ahora)
      }
    },
  }
}

const rutina = HORAS.map(
  hora =>
    ({ id: hora, nombre: hora, hora, dias: TODOS_LOS_DIAS, duracionMin: 30, activo: true }) as BloqueRutina,
)

/** Sesenta días con todo hecho diez minutos después de su hora; hoy, también lo de la noche, antes de tiempo. */
function dosMeses() {
  const registros: DatosLocales['registros'] = {}
  for (let hace = 0; hace <= 60; hace++) {
    const dia = sumarDiasAClave(HOY, -hace)
    for (const hora of HORAS) {
      const aSuHora = +new Date(`${dia}T${hora}`) + 10 * MINUTO
      // Today's 21:00 block would be marked at 21:10, so it is brought back to 09:20. That way no
      // mark is later than 09:30, when the test begins.
      const momento = Math.min(aSuHora, +new Date(`${HOY}T09:20`))
      registros[`${dia}|${hora}`] = { estado: 'cumplido', momento }
    }
  }
  return completarDatos({ rutina, registros })
}

test.each([
  ['un día atrás', '2027-01-09T09:00'],
  ['doce horas atrás', '2027-01-09T21:00'],
  ['un rato atrás, el mismo día', '2027-01-10T06:00'],
  ['un mes atrás', '2026-12-10T09:00'],
  ['como recién salido de fábrica', '2015-01-01T06:00'],
])('el reloj %s y corregido: la racha, las marcas y los sellos son los de antes', (_caso, mal) => {
  // Each wrong clock is tried twice, leaving the alarm unanswered and answering it, because an
  // answer writes a mark dated with the wrong time.
  for (const contesta of [false, true]) {
    const ahora = +new Date(`${HOY}T09:30`)
    const suyo = telefono(dosMeses())
    suyo.mirar(ahora)
    const { registros, historialDias } = suyo.datos()
    // Only the estado is kept for comparing; the momento of a mark may change.
    const estados = Object.entries(registros).map(([clave, { estado }]) => [clave, { estado }])

    // Looks one minute before and then on the hour, as an open application would. All the wrong
    // times fall on one of the HORAS, so exactly one alarm rings.
    suyo.mirar(+new Date(mal) - MINUTO)
    suyo.mirar(+new Date(mal))
    expect(suyo.suenan()).toHaveLength(1)
    if (contesta) suyo.contestar(+new Date(mal))
    suyo.mirar(+new Date(mal) + MINUTO)
    suyo.mirar(ahora + 2 * MINUTO)

    // toMatchObject lets new marks and seals appear, but the earlier ones must still be there with
    // the same value.
    expect(suyo.datos().registros).toMatchObject(Object.fromEntries(estados))
    expect(suyo.datos().historialDias).toMatchObject(historialDias!)
    // The sixty days before and today, which was already complete.
    expect(rachaDeTareas(suyo.datos(), new Date(ahora))).toBe(61)
  }
})

test('los días que se ganaron en otro teléfono aguantan un reloj atrasado', () => {
  const ganados = Object.fromEntries([1, 2, 3].map(hace => [sumarDiasAClave(HOY, -hace), 1 as const]))
  // Yesterday has one mark out of three, too few to win it here, so its place in the streak rests
  // on the seal.
  const registros = { [`${sumarDiasAClave(HOY, -1)}|06:00`]: { estado: 'cumplido' as const, momento: 1 } }
  const suyo = telefono(completarDatos({ rutina, registros, historialDias: ganados }))
  // Right, two days back, and right again. Today has nothing done and does not break the three
  // days before it.
  for (const dia of [HOY, sumarDiasAClave(HOY, -2), HOY]) suyo.mirar(+new Date(`${dia}T12:00`))
  expect(rachaDeTareas(suyo.datos(), new Date(`${HOY}T12:00`))).toBe(3)
})

test('lo que se contestó con el reloj un día adelantado suena mañana, y vale lo que se responda entonces', () => {
  const manana = sumarDiasAClave(HOY, 1)
  const plan = { id: 'paz', activo: true, desde: HOY, puntos: [{ id: 'a' }], horaExamen: '21:30' }
  const suyo = telefono(completarDatos({ rutina }))
  const enManana = (hora: string) => +new Date(`${manana}T${hora}`)
  suyo.mirar(enManana('06:00'))
  suyo.contestar(enManana('06:01'))
  // También lo de la noche, en la lista del día.
  const deNoche = { [`${manana}|21:00`]: { estado: 'cumplido' as const, momento: enManana('06:02') } }
  const datos = { ...suyo.datos(), registros: { ...suyo.datos().registros, ...deNoche } }
  // Starts again from the same datos with its memory opened anew, as if the application had been
  // closed in between.
  const probado = telefono(datos)

  const deVerdad = new Date(`${HOY}T22:00`)
  probado.mirar(+deVerdad)
  // The 1440 minutes run from 22:00 today to 22:00 tomorrow, so tomorrow's three alarms fit and
  // today's are past. They must all appear although 06:00 and 21:00 already carry marks, dated
  // later than the clock.
  const suenan = porSonar(probado.datos(), [], +deVerdad, +deVerdad + 1440 * MINUTO)
  expect(suenan.map(({ suceso }) => suceso.id)).toEqual(HORAS)
  expect(agendaVista(probado.datos(), manana, deVerdad).every(({ registro }) => !registro)).toBe(true)

  for (const hora of HORAS) {
    probado.mirar(enManana(hora))
    probado.mirar(enManana(hora) + 5 * MINUTO)
    // The key has to begin with tomorrow's date and that hour, and be alone: the answers to
    // earlier hours must not leave anything ringing.
    expect(probado.suenan()).toEqual([expect.stringContaining(`${manana}|${hora}|inicio`)])
    probado.contestar(enManana(hora) + 5 * MINUTO, () => 'saltado')
    probado.mirar(enManana(hora) + 6 * MINUTO)
    expect(probado.suenan()).toEqual([])
  }
  // Nothing was done on HOY and all three of the next day were skipped, so no day counts.
  expect(rachaDeTareas(probado.datos(), new Date(`${manana}T23:00`))).toBe(0)

  const repasado = { [claveDePlan(manana, 'paz')]: { puntos: {}, repasado: enManana('22:00') } }
  const falta = (hora: string) =>
    faltaRepasar(
      plan as unknown as PlanDisciplina,
      { planesRegistros: repasado },
      manana,
      new Date(enManana(hora)),
    )
  // The review is dated 22:00. At 21:30 that is still to come, so the review is pending; at 22:01
  // it is past and counts.
  expect([falta('21:30'), falta('22:01')]).toEqual([true, false])
})
