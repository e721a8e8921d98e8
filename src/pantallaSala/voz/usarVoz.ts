/*
 * Turns a live voice room into what its screen shows: who is talking, whose voice dropped and
 * whether this person's own signal is poor. The connection itself is not returned; its troubles go
 * out through the callbacks of `sala`. The three effects here subscribe to the room engine only
 * while `fase` is 'dentro', and each undoes its subscriptions and its messages or state on
 * cleanup, so a change of room or phase starts clean.
 */
import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react'
import { nube } from '../../nube/nube.ts'
import {
  alCaducarElToken,
  alCambiarLaCalidad,
  alCambiarLaRed,
  verLlegadasYSalidas,
} from '../../salas/motor/motorSala.ts'
import { renovarToken } from '../../salas/sesion.ts'
import { anotarFallo } from '../../shell/fallos.ts'
import { entroDe } from '../estancia/estado.ts'
import { SE_CORTO } from '../estancia/textosDeSala.ts'
import type { SalaViva, VozDeSala } from '../tipos.ts'
import { anotarMedida, apuntadorDeSenal, esMala, media } from './senal.ts'
import { usarQuienHabla } from './usarQuienHabla.ts'

const RECONECTANDO = 'Reconectando…'
const SIN_PERMISO = 'Se perdió el permiso de la sala. Vuelve a entrar.'
const OTRO_INTENTO_MS = 10_000
/**
 * Values of `estado` that get a reaction; any other one passes through without touching the
 * messages.
 */
const CONECTADA = 3
const RECONECTA = 4
const SE_RINDIO = 5

export function usarVoz(sala: SalaViva, microAbierto: boolean): VozDeSala {
  usarConexion(sala)
  return {
    ...usarQuienHabla(sala),
    caidos: usarCaidos(sala),
    senalMala: usarSenal(sala, microAbierto),
  }
}

function usarConexion({ canal, fase, decirError, callarError, quedarFuera }: SalaViva) {
  const dentro = fase === 'dentro'
  const cortada = useRef(false)
  // An effect event reads the latest callbacks of `sala` without being a dependency, so a new
  // render doesn't drop and remake the subscriptions.
  const alCambiarRed = useEffectEvent((estado: number, motivo: number) => {
    if (estado === RECONECTA) {
      cortada.current = true
      decirError(RECONECTANDO)
    }
    if (estado === CONECTADA) {
      callarError(RECONECTANDO)
      // Only a return after a cut wakes the database: 4 then 3 does it, while a first 3 just
      // clears the message. The flag is lowered afterwards so the next 3 doesn't repeat it.
      if (cortada.current) despertarLaBase()
      cortada.current = false
    }
    if (estado === SE_RINDIO) {
      anotarFallo(new Error(`la voz se rindió · red=${estado} motivo=${motivo}`), 'sala-red')
      quedarFuera(SE_CORTO)
    }
  })
  const alRenovar = useEffectEvent((renovado: boolean) =>
    renovado ? callarError(SIN_PERMISO) : decirError(SIN_PERMISO),
  )
  // Once unsubscribed, no later state could clear the message, so leaving has to do it.
  const alSalir = useEffectEvent(() => callarError(RECONECTANDO))

  useEffect(() => {
    if (!dentro) return
    let sigo = true
    let reloj: ReturnType<typeof setTimeout>
    // Quien pasa por un túnel justo entonces no tiene que volver a entrar al salir de él.
    async function renovar() {
      const renovado = await renovarToken(canal).then(
        () => true,
        () => false,
      )
      // The renewal may settle after cleanup; going on would touch the messages of a room already
      // left and set a timer nobody clears.
      if (!sigo) return
      alRenovar(renovado)
      // A failure tries again after 10 seconds, and so on until one succeeds or the effect is
      // cleaned up.
      if (!renovado) reloj = setTimeout(renovar, OTRO_INTENTO_MS)
    }
    const soltarRed = alCambiarLaRed(alCambiarRed)
    const soltarPermiso = alCaducarElToken(renovar)
    return () => {
      sigo = false
      clearTimeout(reloj)
      soltarRed()
      soltarPermiso()
      alSalir()
    }
  }, [dentro, canal])
}

/** Si ha vuelto la voz, hay red; la base sola puede tardar un minuto en probar, y hasta entonces no se ve pasar el turno. */
function despertarLaBase() {
  nube().then(
    ({ bd, llamarYa }) => llamarYa(bd),
    () => {},
  )
}

/** Si mi conexión va mal: lo que subo, mientras hablo; lo que me llega, mientras escucho. */
function usarSenal({ canal, fase }: SalaViva, microAbierto: boolean): boolean {
  const dentro = fase === 'dentro'
  const [mala, ponerMala] = useState(false)
  const hablo = useEffectEvent(() => microAbierto)

  useEffect(() => {
    if (!dentro) return
    const apuntador = apuntadorDeSenal(canal)
    let subidas: number[] = []
    let bajadas: number[] = []
    const soltar = alCambiarLaCalidad((subida, bajada) => {
      // Both directions are recorded at each measure, whichever one counts now, so opening or
      // closing the microphone finds its history ready.
      subidas = anotarMedida(subidas, subida)
      bajadas = anotarMedida(bajadas, bajada)
      const cuentan = hablo() ? subidas : bajadas
      // With no measures there is no average, and the last verdict stays.
      if (cuentan.length > 0) ponerMala(esMala(media(cuentan)))
      // One upload sample is too few to offer: it takes two, and the microphone open.
      if (hablo() && subidas.length > 1) apuntador.ofrecer(Math.round(media(subidas)))
    })
    return () => {
      soltar()
      apuntador.soltar()
      ponerMala(false)
    }
  }, [dentro, canal])

  return mala
}

const NINGUNO: ReadonlyMap<string, number> = new Map()

/** A quién se le cortó la voz, con el `entro` que tenía: con otro, ha vuelto a entrar. */
function usarCaidos({ fase, esAnfitrion, gente }: SalaViva): ReadonlyMap<string, number> {
  const vigilo = fase === 'dentro' && esAnfitrion
  const [cortados, ponerCortados] = useState(NINGUNO)
  const alSalir = useEffectEvent((uid: string) => {
    // Someone already missing from `gente` is stored with -1; when they reappear with another
    // `entro`, the filter below drops them.
    const entro = entroDe(uid, gente) ?? -1
    ponerCortados(antes => new Map(antes).set(uid, entro))
  })

  useEffect(() => {
    if (!vigilo) return
    const soltar = verLlegadasYSalidas({
      alSalir,
      alEntrar: uid => ponerCortados(antes => new Map([...antes].filter(([otro]) => otro !== uid))),
    })
    return () => {
      soltar()
      ponerCortados(NINGUNO)
    }
  }, [vigilo])

  // Stored 5 and now 5, or no longer in `gente`: still listed. Stored 5 and now 9: they came in
  // again, so they go.
  return useMemo(
    () => new Map([...cortados].filter(([uid, entro]) => (entroDe(uid, gente) ?? entro) === entro)),
    [cortados, gente],
  )
}
