/*
 * Holds the state of the room screen and assembles the SalaViva it returns. One estado is created
 * on arrival; the hooks called here watch it, do the outside work and answer through cambiar, and
 * the new state sets off the next step. User actions take the same path, as functions over the
 * previous state. Rights such as puedeAbrir are derived from estado on each render, not stored.
 */
import { useEffect, useState } from 'react'
import { medirReloj } from '../../nube/reloj.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { misPermisos, soyDueno } from '../../personas/cuenta/moderar.ts'
import { leerSala } from '../../salas/ficha.ts'
import { comunidadDeCanal } from '../../shell/comunidades.ts'
import type { Derechos, PropsSala, SalaViva } from '../tipos.ts'
import {
  alLlegar,
  type Cambiar,
  esAnfitrion,
  estaSiguiendo,
  hayQueAbrirla,
  puedeAbrir,
  puedeEmpezar,
  puedeTerminar,
} from './estado.ts'
import * as fases from './fases.ts'
import { SIN_TU_CUENTA, textoDeErrorAlMirar } from './textosDeSala.ts'
import { usarLlamada } from './usarLlamada.ts'
import { usarReunion } from './usarReunion.ts'
import { usarSeguimiento } from './usarSeguimiento.ts'

export function usarSala(props: PropsSala): SalaViva {
  const { canal, quien, nombre, conVoz = false, minimizada = false } = props
  const [estado, cambiar] = useState(() => alLlegar(quien.uid, nombre))
  // Built once, so each action keeps its identity between renders and effects that list it as a
  // dependency do not restart.
  const [acciones] = useState(() => accionesDe(cambiar))
  const { fase, ficha, listaCargada } = estado

  usarMarcaDeSala()
  usarLlegada(props, cambiar)
  usarMiCuenta(quien.uid, cambiar)
  usarLlamada(estado, cambiar, canal, quien)
  usarSeguimiento(estado, cambiar, canal, minimizada)
  usarReunion(estado, cambiar, props)

  // With conVoz nobody has to press anything to join, but the list must have loaded first, because
  // who is inside affects whether the call can start.
  useEffect(() => {
    if (conVoz && fase === 'mirando' && listaCargada) acciones.unirme()
  }, [conVoz, fase, listaCargada, acciones])

  // The ficha's padre wins; until it is read, or if it has none, the one from props is used.
  // Without either, the channel itself decides the community.
  const padre = ficha?.padre ?? props.padre
  return {
    ...estado,
    ...acciones,
    canal,
    padre,
    comunidad: comunidadDeCanal(padre ?? canal),
    yo: quien,
    siguiendo: estaSiguiendo(estado),
    miPersona: estado.gente.find(({ uid }) => uid === quien.uid),
    esAnfitrion: esAnfitrion(estado),
    puedeEmpezar: puedeEmpezar(estado),
    puedeAbrir: puedeAbrir(estado),
    puedeTerminar: puedeTerminar(estado),
  }
}

/** Las mismas mientras la pantalla está abierta. */
function accionesDe(cambiar: Cambiar) {
  // Each change receives the latest estado, so two actions fired together add up instead of
  // overwriting each other.
  return {
    ponerHabla: (habla: boolean) => cambiar(estado => fases.ponerHabla(estado, habla)),
    ponerSinMicrofono: (sinMicrofono: boolean) => cambiar(estado => ({ ...estado, sinMicrofono })),
    decirError: (texto: string) => cambiar(estado => fases.decirError(estado, texto)),
    callarError: (texto: string) => cambiar(estado => fases.callarError(estado, texto)),
    decirAviso: (aviso: string) => cambiar(estado => ({ ...estado, aviso })),
    unirme: () => cambiar(fases.unirme),
    abrir: () => cambiar(fases.abrir),
    volverAEntrar: () => cambiar(fases.volverAEntrar),
    volverAMirar: () => cambiar(fases.volverAMirar),
    finalizar: () => cambiar(fases.finalizar),
    quedarFuera: (porque: string) => cambiar(estado => fases.quedarFuera(estado, porque)),
    quedarMirando: (aviso: string) => cambiar(estado => fases.quedarMirando(estado, aviso)),
  }
}

function usarMarcaDeSala() {
  useEffect(() => {
    document.body.dataset.sala = '1'
    return () => {
      delete document.body.dataset.sala
    }
  }, [])
}

/** Al abrir la pantalla mira cómo está la sala, y qué puede hacer en ella quien la abre. */
function usarLlegada({ canal, nombre, conVoz = false }: PropsSala, cambiar: Cambiar) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: se llega una sola vez; otra sala es otra pantalla.
  useEffect(() => {
    // Answers that arrive after the screen closes are dropped through siSigue.
    let abierta = true
    const siSigue: Cambiar = paso => abierta && cambiar(paso)
    // Para cuando se abra la reunión, que se fecha con la hora del servidor.
    medirReloj()
    // Starts without waiting for the room, so both reads run at once. The promise settles after
    // derechos is stored, so awaiting it below puts the rights in the state before empezar
    // presents an unopened meeting.
    const derechos = leerDerechos().then(derechos => siSigue(estado => ({ ...estado, derechos })))
    leerSala(canal).then(
      async ficha => {
        // Una reunión sin abrir se presenta de otra manera a quien la puede abrir.
        if (hayQueAbrirla({ ficha, nombre })) await derechos
        siSigue(estado => fases.empezar(estado, ficha, conVoz))
      },
      fallo => siSigue(estado => fases.salir(estado, textoDeErrorAlMirar(fallo))),
    )
    return () => {
      abierta = false
    }
  }, [])
}

/** Quien sale de su cuenta, aunque sea en otra pestaña, no sigue oyéndose en la sala con su nombre. */
function usarMiCuenta(uid: string, cambiar: Cambiar) {
  // undefined means the account is not known yet and does not count as leaving; null, or another
  // uid, does.
  const salio = usarCuenta(cuenta => cuenta !== undefined && cuenta?.uid !== uid)
  useEffect(() => {
    if (salio) cambiar(estado => fases.salir(estado, SIN_TU_CUENTA))
  }, [salio, cambiar])
}

async function leerDerechos(): Promise<Derechos> {
  const [dueno, permisos] = await Promise.all([soyDueno().catch(() => false), misPermisos()])
  // null permissions give modera false and all four rights false; { sala: true } gives modera and
  // sala true and the other three false.
  const { micros = false, sala = false, terminar = false, miembros = false } = permisos ?? {}
  return { dueno, modera: permisos !== null, micros, sala, terminar, miembros }
}
