/*
 * Gathers in one list the Bible, devotional and task streaks plus one for each active plan that
 * counts. The entries are there from the first render, with dias missing while the slower counts
 * arrive, so callers must tell undefined from 0. The day key, taken from the minute clock, and the
 * document together drive the plan recounts. Whether today already counts is worked out during
 * render, except for the devotional, whose count and flag come together from its own hook.
 */
import { useEffect, useState } from 'react'
import type { DatosLocales } from '../../documento/tipos.ts'
import { agendaVista } from '../../rutina/agenda.ts'
import { cuentasDelDia } from '../../rutina/hoy/cuentas.ts'
import { usarRachas } from '../../rutina/hoy/usarRachas.ts'
import { esDiaEnPie, estadoDePlan, rachaDePlan, seCuenta } from '../../rutina/planes/estado.ts'
import { abrioLaBiblia } from '../../rutina/rachas.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import type { PorCumplir } from '../../shell/estado/irACumplir.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha, fechaDeClave } from '../../shell/fechas.ts'
import { trasPintar } from '../../shell/movimiento/trasPintar.ts'
import { usarRachaDevocional } from './usarRachaDevocional.ts'

export interface MiRacha {
  id: string
  nombre: string
  detalle: string
  /** Falta mientras se cuenta. */
  dias?: number
  /** Hoy ya cuenta. */
  hoy?: boolean
  seCumpleEn: PorCumplir
}

/** Todas las rachas de la persona, la de cada plan también. */
export function usarMisRachas(datos: DatosLocales): MiRacha[] {
  const ahora = usarMinuto(ahora => ahora)
  const hoy = claveDeFecha(ahora)
  // Until usarRachas has a result, both counts stay undefined and read as still being counted.
  const { racha, rachaBiblia } = usarRachas(datos, hoy) ?? {}
  const devocional = usarRachaDevocional()
  const planes = usarRachasDePlanes(datos, hoy)
  return [
    {
      id: 'biblia',
      nombre: 'Biblia',
      detalle: 'días seguidos leyendo o escuchando',
      dias: rachaBiblia,
      hoy: abrioLaBiblia(datos, hoy),
      seCumpleEn: 'biblia',
    },
    {
      id: 'devocional',
      nombre: 'Devocional',
      detalle: 'días seguidos en la reunión, o leyendo lo que leyeron',
      dias: devocional?.dias,
      hoy: devocional?.hoy,
      seCumpleEn: DEVOCIONAL.id,
    },
    {
      id: 'disciplina',
      nombre: 'Tareas',
      detalle: 'días seguidos cumpliendo tus alarmas y tareas',
      dias: racha,
      hoy: cuentasDelDia(agendaVista(datos, hoy, ahora), ahora, datos.ajustes.graciaMin).vaSumando,
      seCumpleEn: 'tareas',
    },
    ...datos.planes
      .filter(plan => plan.activo && seCuenta(plan))
      .map(
        (plan): MiRacha => ({
          id: `plan:${plan.id}`,
          nombre: plan.nombre,
          detalle: 'días seguidos en este plan',
          dias: planes?.get(plan.id),
          hoy: esDiaEnPie(estadoDePlan(plan, hoy, datos, true)),
          seCumpleEn: 'planes',
        }),
      ),
  ]
}

/** Cada una mira cientos de días: se cuentan después de pintar. */
function usarRachasDePlanes(datos: DatosLocales, hoy: string): Map<string, number> | undefined {
  const [rachas, setRachas] = useState<Map<string, number>>()
  useEffect(
    () =>
      trasPintar(() => {
        // Starts from the day key and not from the current minute, so the recount is needed only
        // when the day or the document changes.
        const empiezaHoy = fechaDeClave(hoy)
        // Keys are bare plan ids, without the «plan:» prefix the list adds. Inactive plans are
        // counted too and filtered out by the caller.
        setRachas(new Map(datos.planes.map(plan => [plan.id, rachaDePlan(plan, datos, empiezaHoy)])))
      }),
    [datos, hoy],
  )
  // During a recount the previous map is still returned, so known numbers stay visible; a plan
  // just added is missing from it and reads as undefined.
  return rachas
}
