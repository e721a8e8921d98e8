/*
 * Maps screen ids to the components that draw them. All but the home screen go through `aparte`
 * with a dynamic import, so a bundler can keep their code out of the main chunk; `HoyPrimero` is
 * imported statically and is ready as soon as the table is. The map is partial, so whoever looks
 * up an id has to cope with undefined.
 */
import type { ComponentType } from 'react'
import type { IdPantalla } from '../../shell/estado/navegacion.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { HoyPrimero } from './conectores/HoyPrimero.tsx'

/**
 * `aparte` is given a function that resolves to the component itself, hence the named export
 * picked out of the module. The path stays a literal so that the bundler can find the chunk.
 */
const Biblia = aparte(async () => (await import('./conectores/Biblia.tsx')).Biblia)
const Juntos = aparte(async () => (await import('./conectores/Juntos.tsx')).Juntos)
const Diario = aparte(async () => (await import('./conectores/Diario.tsx')).Diario)
const Mas = aparte(async () => (await import('./PantallaMas.tsx')).PantallaMas)
const Cuenta = aparte(async () => (await import('./conectores/Cuenta.tsx')).Cuenta)
const Rutina = aparte(async () => (await import('./conectores/Rutina.tsx')).Rutina)
const Compartidas = aparte(async () => (await import('./conectores/Compartidas.tsx')).Compartidas)
const Porque = aparte(async () => (await import('./conectores/Porque.tsx')).Porque)
const Planes = aparte(async () => (await import('./conectores/Planes.tsx')).Planes)
const Progreso = aparte(async () => (await import('./conectores/Progreso.tsx')).Progreso)
const Ajustes = aparte(async () => (await import('./conectores/Ajustes.tsx')).Ajustes)
const Mensaje = aparte(async () => (await import('./conectores/Mensaje.tsx')).Mensaje)
const Escuela = aparte(async () => (await import('./conectores/Escuela.tsx')).Escuela)
const Asistente = aparte(async () => (await import('../asistente/Asistente.tsx')).Asistente)
const Campana = aparte(async () => (await import('./conectores/Campana.tsx')).Campana)
const Panel = aparte(async () => (await import('./conectores/Panel.tsx')).Panel)
const Fallo = aparte(async () => (await import('./conectores/Fallo.tsx')).Fallo)

/**
 * Some ids differ from the component's name: `comunidad` opens Juntos and `consumo` opens Panel.
 * Because of `Partial`, dropping an entry raises no type error.
 */
export const PANTALLAS: Partial<Record<IdPantalla, ComponentType>> = {
  hoy: HoyPrimero,
  biblia: Biblia,
  comunidad: Juntos,
  diario: Diario,
  mas: Mas,
  rutina: Rutina,
  compartidas: Compartidas,
  porque: Porque,
  planes: Planes,
  progreso: Progreso,
  escuela: Escuela,
  mensaje: Mensaje,
  cuenta: Cuenta,
  asistente: Asistente,
  campana: Campana,
  consumo: Panel,
  fallo: Fallo,
  ajustes: Ajustes,
}
