/*
 * Plays out 73 days of a phone in daily use and a tablet hardly opened, which share one copy in
 * the cloud. Each opening goes through abrir, which takes a device's datos and the copy and
 * returns both as they end up, so the next device starts from what the last one uploaded. The
 * streak is checked each day, and at the end on a new phone restored from that copy.
 */
import { expect, test } from 'vitest'
import { completarDatos } from '../../documento/completar.ts'
import type { BloqueRutina, DatosLocales } from '../../documento/tipos.ts'
import { fechaDeClave, sumarDiasAClave, TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import { agendaDelDia } from '../agenda.ts'
import { aplicarRespaldo, copiaConLoGanado, juntarHistoria, traeMas } from '../copia/juntar.ts'
import { type RespaldoRutina, soloLoBasico } from '../copia/respaldo.ts'
import { rachaDeTareas } from '../rachas.ts'
import { sellarHistorial } from '../resultados.ts'

const LUNES = '2026-01-05'
const LABORABLES = [1, 2, 3, 4, 5]
const orar = (dias: number[]) =>
  ({ id: 'orar', nombre: 'Orar', hora: '06:00', dias, duracionMin: 30, activo: true }) as BloqueRutina

/** Como quien lo abre un momento: cierra los días pasados, trae lo ganado en otro y sube lo suyo. */
async function abrir(datos: DatosLocales, nube: RespaldoRutina | null, ahora: Date) {
  const sellado = sellarHistorial(datos, ahora)
  const juntos = nube ? juntarHistoria(sellado, nube, ahora) : sellado
  const suya = await soloLoBasico(juntos, [], nube, ahora)
  // The question is put to datos, as the device was before joining: juntos already holds the
  // history from the cloud and would hide what the copy had of its own.
  return { datos: juntos, nube: nube && traeMas(nube, datos) ? copiaConLoGanado(nube, suya) : suya }
}

test('una tableta en un cajón no rompe la racha del teléfono, ni la del teléfono que venga después', async () => {
  let telefono = completarDatos({ rutina: [orar(LABORABLES)] })
  // La tableta se quedó con la rutina de antes, que también tocaba el fin de semana.
  let tableta = completarDatos({ rutina: [orar(TODOS_LOS_DIAS)] })
  let nube: RespaldoRutina | null = null
  let ganados = 0
  for (let pasan = 0; pasan < 73; pasan++) {
    const dia = sumarDiasAClave(LUNES, pasan)
    // Seven in the morning, an hour after the block, so it is already due when marked.
    const ahora = new Date(fechaDeClave(dia).setHours(7))
    const hecho = { [`${dia}|orar`]: { estado: 'cumplido', momento: +ahora } as const }
    // Weekends are not in the phone's agenda, so they add nothing to ganados and must not break
    // the streak.
    if (agendaDelDia(telefono, dia).length > 0) {
      telefono = { ...telefono, registros: { ...telefono.registros, ...hecho } }
      ganados++
    }
    if (pasan === 0) tableta = { ...tableta, registros: hecho }
    ;({ datos: telefono, nube } = await abrir(telefono, nube, ahora))
    // The tablet opens on days 9, 29, 49 and 69, after the phone, so the phone's next opening
    // receives a copy the tablet has touched.
    if (pasan % 20 === 9) ({ datos: tableta, nube } = await abrir(tableta, nube, ahora))
    expect(rachaDeTareas(telefono, ahora)).toBe(ganados)
  }
  // Ten whole weeks give 50 working days, and the Monday, Tuesday and Wednesday left over make 53.
  expect(ganados).toBe(53)
  const fin = fechaDeClave(sumarDiasAClave(LUNES, 73))
  expect(rachaDeTareas(aplicarRespaldo(completarDatos({}), nube!), fin)).toBe(ganados)
})
