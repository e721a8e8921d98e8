/*
 * Gathers the room's panels that load apart from the main screen, each through `aparte` with
 * something to show until its code arrives, nearly always nothing. Many are wrapped in a small
 * component that first asks the room, the view or the session whether the panel is wanted, and
 * renders nothing otherwise. The classic view has its own wrapper, `deLaClasica`, which falls back
 * to the usual component.
 */
import type { ComponentType } from 'react'
import { meLaDan } from '../salas/direccion/meLaDan.ts'
import { comunidadDe, type EnSala, esAnfitrion, usarEnSala } from '../salas/enSala/estado.ts'
import { videoDe } from '../salas/enSala/video.ts'
import { DEVOCIONAL } from '../shell/comunidades.ts'
import { enTelefono } from '../shell/enTelefono.ts'
import { usarSesion } from '../shell/estado/sesion.ts'
import { aparte } from '../shell/pantallas/aparte.tsx'
import { plegar, usarALaVista, usarDeArribaAbajo } from './aLaVista.ts'
import { Mandos } from './paneles/Mandos.tsx'
import { Turnos } from './paneles/Turnos.tsx'
import { usarHayReto } from './reto/estado.ts'
import { usarVistaClasica } from './vista/cual.ts'

/** Paneles cuyo código no se espera en la puerta: llega después, y algunos sólo si la sala los pide. */

const Nada = () => null

/**
 * `aparte` is given the component itself, so each loader picks the named export out of its module.
 */
export const Reacciones = aparte(async () => (await import('./reacciones/Reacciones.tsx')).Reacciones, Nada)

const PasajeEnLaSala = aparte(async () => (await import('./pasaje/PasajeEnLaSala.tsx')).PasajeEnLaSala, Nada)
/**
 * The question is asked out here, so the panel isn't even mounted while something else is in view.
 */
export const Pasaje = () => usarALaVista() === 'pasaje' && <PasajeEnLaSala />

const SusRenglones = aparte(async () => (await import('./Plegadas.tsx')).Plegadas, Nada)
/**
 * With one or none there is nothing to stack.
 */
export const Plegadas = () => usarDeArribaAbajo().length > 1 && <SusRenglones />

const TallerConversaciones = aparte(
  async () => (await import('../taller/TallerConversaciones.tsx')).TallerConversaciones,
  Nada,
)
/**
 * Unlike the passage, this one stays mounted out of view and learns through `aLaVista` whether it
 * shows.
 */
export const Taller = () => (
  <TallerConversaciones
    aLaVista={usarALaVista() === 'taller'}
    alMinimizar={() => plegar('taller')}
    quienes={<Turnos />}
  />
)

export const SigueElReto = aparte(async () => (await import('./reto/SigueElReto.tsx')).SigueElReto, Nada)
const ElReto = aparte(async () => (await import('./reto/Reto.tsx')).Reto, Nada)
export const Reto = () => usarHayReto() && <ElReto />

const VerJuntos = aparte(async () => (await import('./video/VerJuntos.tsx')).VerJuntos, Nada)
/**
 * The test is against undefined alone; any other value mounts the player.
 */
export const Video = () => usarEnSala(sala => videoDe(sala) !== undefined) && <VerJuntos />

const HoyCumple = aparte(async () => (await import('./cumple/Felicitar.tsx')).HoyCumple, Nada)
/** Los cumpleaños sólo los sabe la comunidad de madrugada. */
export function Cumple() {
  // Compared by id, so a room of any other community shows nothing.
  const esSuya = usarEnSala(sala => comunidadDe(sala).id === DEVOCIONAL.id)
  return esSuya && <HoyCumple />
}

export const Animo = aparte(async () => (await import('./gustos/AnimoAgregarse.tsx')).AnimoAgregarse, Nada)

const TeDanLaPalabra = aparte(
  async () => (await import('./comentario/TeDanLaPalabra.tsx')).TeDanLaPalabra,
  Nada,
)
export const MeDanLaPalabra = () => usarEnSala(meLaDan) && <TeDanLaPalabra />

export const VozTapada = aparte(async () => (await import('./paneles/VozTapada.tsx')).VozTapada, Nada)

const PidenAyuda = aparte(
  async () => (await import('../mantenimiento/buzon/SenalDeAyuda.tsx')).SenalDeAyuda,
  Nada,
)
/** A quien piden ayuda es a quien lleva la aplicación. */
export const SenalDeAyuda = (como: { quieta?: boolean }) =>
  usarSesion(({ esDueno }) => esDueno) && <PidenAyuda {...como} />

export const Amistad = aparte(async () => (await import('./hojas/Amistad.tsx')).Amistad, Nada)

/**
 * Having `subgrupos` at all is what counts, even if empty. Before the room's record arrives this
 * is false.
 */
const enGrupos = ({ ficha }: EnSala) => ficha?.subgrupos !== undefined
const EnMarcha = aparte(async () => (await import('./subgrupos/EnMarcha.tsx')).EnMarcha, Nada)
export const EnGrupos = () => usarALaVista() === 'grupos' && <EnMarcha />
const MiGrupo = aparte(async () => (await import('./subgrupos/MiGrupo.tsx')).MiGrupo, Nada)
/**
 * The host is left out: this call is for those who have a group to go to.
 */
export const MeLlamaMiGrupo = () => usarEnSala(sala => enGrupos(sala) && !esAnfitrion(sala)) && <MiGrupo />
const SuPie = aparte(async () => (await import('./subgrupos/PieDeGrupos.tsx')).PieDeGrupos, Nada)
/**
 * Needed on both sides: in the room that was split and inside each group's own room.
 */
export const PieDeGrupos = () =>
  usarEnSala(sala => enGrupos(sala) || sala.ficha?.tipo === 'subgrupo') && <SuPie />

/** Una parte de la vista clásica, que sólo se trae a quien la usa; hasta que llega, y para los demás, lo de siempre. */
function deLaClasica(traer: () => Promise<ComponentType>, Siempre: ComponentType): ComponentType {
  // Kept outside the component so it is created once. A new one on each render would be a
  // different type to React, which would unmount the bar and lose its state.
  let Suya: ComponentType | undefined
  return function DeLaClasica() {
    const seUsa = usarVistaClasica()
    if (!seUsa) return <Siempre />
    // Created on the first render that uses the classic view; those who never use it never reach
    // this line.
    Suya ??= aparte(traer, Siempre)
    return <Suya />
  }
}
export const Clasica = deLaClasica(async () => (await import('./vista/Clasica.tsx')).Clasica, Nada)
/**
 * `Mandos` is imported normally, so there are controls to touch while the classic bar is on its
 * way.
 */
export const LosMandos = deLaClasica(async () => (await import('./vista/Barra.tsx')).Barra, Mandos)

export const BarraDeRegreso = aparte(async () => (await import('./BarraDeRegreso.tsx')).BarraDeRegreso, Nada)

export const EnVivo = aparte(async () => (await import('./enVivo/EnVivo.tsx')).EnVivo, Nada)

export const Grabadora = aparte(async () => (await import('./grabar/Grabadora.tsx')).Grabadora, Nada)

const Recordatorio = aparte(async () => (await import('./grabar/RecordarGrabar.tsx')).RecordarGrabar, Nada)
/** Un navegador no graba. */
export const RecordarGrabar = () => enTelefono() && <Recordatorio />
