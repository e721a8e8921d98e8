/*
 * Turns a live room into what the microphone controls show and do. While inside, one `llevarMicro`
 * instance deals with the motor and reports through `ponerQuiero`; after each render the situation
 * is compared with the last one seen, and the resulting orders go to that instance. The effect
 * that creates it must stay above the one that sends orders, because effects run in declaration
 * order and the first orders would otherwise find nobody to obey them.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { apuntarMiMicro, mano } from '../../salas/gente.ts'
import { alPerderElMicro, porElAltavoz } from '../../salas/motor/motorSala.ts'
import { fraseDeFallo } from '../../shell/errores.ts'
import { enSilencio } from '../../shell/fallos.ts'
import type { MicroDeSala, SalaViva } from '../tipos.ts'
import { llevarMicro } from './llevarMicro.ts'
import {
  alEntrar,
  meMandanCallar,
  meTocaLeer,
  ordenesDelMicro,
  type Situacion,
  situacionDe,
} from './reglasMicro.ts'
import { usarLlamadaALeer } from './usarLlamadaALeer.ts'

const REPASO_MS = 120_000
const AVISO_MS = 6_000
/** Lo que ha de durar cerrado para que los demás lo vean. Abierto, se sabe ya: en una sala grande sólo se recibe a quien habla. */
const CERRADO_MS = 600

const HACE_FALTA_LA_NUEVA =
  'Para pasar al auricular hace falta la app nueva: toca «Actualizar» cuando te salga. Mientras, conecta audífonos: el sonido se pasa a ellos solo.'

export function usarMicro(sala: SalaViva): MicroDeSala {
  const { canal, miPersona } = sala
  const dentro = sala.fase === 'dentro'
  const { quiero, meCallaron, alternar } = usarMando(sala, dentro)

  const abierto = dentro && sala.habla && quiero
  const cerrado = miPersona?.silenciado ?? false
  const leo = dentro && meTocaLeer(sala)
  usarLlamadaALeer(leo && !cerrado, sala.ficha?.lectura?.trozo, abierto)

  // A quien dirige o lee no se le cierra con los demás: no hace falta que apunte que lo abrió.
  const seApunta = dentro && !(abierto && (sala.esAnfitrion || leo)) && miPersona !== undefined
  const cambio = seApunta && (miPersona.micro ?? false) !== abierto
  // A change during the wait cancels the timer: closing and reopening within 600 ms, with `micro`
  // already true, sends nothing.
  useEffect(() => {
    if (!cambio) return
    const espera = setTimeout(
      () => enSilencio(apuntarMiMicro(canal, abierto), 'micro'),
      abierto ? 0 : CERRADO_MS,
    )
    return () => clearTimeout(espera)
  }, [cambio, canal, abierto])

  let aviso = ''
  if (meCallaron) aviso = '🔇 Quien dirige cerró tu micrófono. Puedes volver a abrirlo cuando te toque.'
  else if (leo && sala.habla && !abierto && !cerrado) aviso = '🔔 Te toca leer: abre tu micrófono 🎙️'

  return {
    abierto,
    cerrado,
    aviso,
    ...usarAltavoz(sala, dentro),
    alternar,
    alternarMano: () =>
      void mano(canal, !miPersona?.mano).catch(() => sala.decirError('No se pudo. Mira tu conexión.')),
  }
}

/** Cumple las reglas del micrófono mientras se está en la llamada. */
function usarMando(sala: SalaViva, dentro: boolean) {
  const leerSala = useEffectEvent(() => sala)
  const mando = useRef<ReturnType<typeof llevarMicro>>(undefined)
  const vista = useRef<Situacion>(undefined)
  const [quiero, ponerQuiero] = useState(false)
  const [meCallaron, ponerMeCallaron] = useState(0)

  useEffect(() => {
    if (!dentro) return
    const mio = llevarMicro(leerSala, ponerQuiero)
    mando.current = mio
    const dejarDeOir = alPerderElMicro(mio.perder)
    return () => {
      dejarDeOir()
      mio.soltar()
      mando.current = undefined
      // Keeps what was last seen, passed through `alEntrar`, so the next stay is compared with
      // that and not with itself.
      vista.current &&= alEntrar(vista.current)
    }
  }, [dentro])

  useEffect(() => {
    const ahora = dentro && situacionDe(sala)
    if (!ahora) return
    const antes = vista.current ?? alEntrar(ahora)
    // Stored before the orders run, so the render they cause does not send them a second time.
    vista.current = ahora
    mando.current?.cumplir(ordenesDelMicro(antes, ahora))
    if (meMandanCallar(antes, ahora)) ponerMeCallaron(ahora.callar)
  })

  // A new number in `callar` restarts the six seconds.
  useEffect(() => {
    if (!meCallaron) return
    const espera = setTimeout(() => ponerMeCallaron(0), AVISO_MS)
    return () => clearTimeout(espera)
  }, [meCallaron])

  // Reduced to one boolean so that ordinary renders do not restart the two-minute count.
  const seRepasa = dentro && sala.habla && !sala.esAnfitrion
  useEffect(() => {
    if (!seRepasa) return
    const repaso = setInterval(() => mando.current?.cumplir(['repasar-papel']), REPASO_MS)
    return () => clearInterval(repaso)
  }, [seRepasa])

  return { quiero, meCallaron: meCallaron > 0, alternar: () => mando.current?.alternar() }
}

/** Al entrar el sonido va al altavoz, salvo en las llamadas. */
function usarAltavoz({ ficha, decirError }: SalaViva, dentro: boolean) {
  // Undefined means no choice in this stay, so the kind of room decides; entering again returns to
  // that.
  const [elegido, elegir] = useState<boolean>()
  useEffect(() => {
    if (dentro) elegir(undefined)
  }, [dentro])

  return {
    altavoz: elegido ?? ficha?.tipo !== 'llamada',
    ponerAltavoz(puesto: boolean) {
      elegir(puesto)
      porElAltavoz(puesto).catch(fallo => {
        const vieja = fraseDeFallo(fallo, { 'altavoz-sin-apk': HACE_FALTA_LA_NUEVA }, '')
        // Any other failure gives the empty phrase and ends here, leaving the choice as picked.
        if (!vieja) return
        elegir(!puesto)
        decirError(vieja)
      })
    },
  }
}
