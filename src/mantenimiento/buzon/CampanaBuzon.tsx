import Bell from 'lucide-react/icons/bell'
import { useEffect, useState } from 'react'
import { usarAbiertos } from '../../shell/capas/atras.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Insignia } from '../../shell/kit/marcas.tsx'
import { AvisoImportante } from './AvisoImportante.tsx'
import {
  ABRIR_BUZON,
  type AvisoBuzon,
  type Buzon,
  entendido,
  importantesPendientes,
  leerBuzon,
  marcarLeidos,
  mensajesGuardados,
  sinLeer,
} from './buzon.ts'
import { HojaBuzon } from './HojaBuzon.tsx'

interface Props {
  /** Quien lleva la aplicación escribe a todos desde aquí. */
  esDueno: boolean
  /** Hay algo que un aviso no debe tapar: una sala, una alarma por contestar. */
  hayAlgoDelante: () => boolean
}

/** En la esquina de las pantallas principales: los avisos de quien lleva la aplicación. */
export function CampanaBuzon({ esDueno, hayAlgoDelante }: Props) {
  const { buzon, leer } = usarBuzon()
  const [abierto, setAbierto] = useState(false)
  const [, repintar] = useState(0)
  const nuevos = sinLeer(buzon.mensajes)
  const importante = usarImportante(abierto ? [] : importantesPendientes(buzon.mensajes), hayAlgoDelante)

  function abrir() {
    setAbierto(true)
    // Los que se conocen pueden ser de hace un minuto.
    leer(leerBuzon.conVigencia(2000))
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: hace lo mismo en cada pintada.
  useEffect(() => {
    addEventListener(ABRIR_BUZON, abrir)
    return () => removeEventListener(ABRIR_BUZON, abrir)
  }, [])

  function cerrar() {
    marcarLeidos(buzon.mensajes)
    setAbierto(false)
  }

  function entender(aviso: AvisoBuzon) {
    entendido(aviso)
    marcarLeidos([aviso])
    repintar(vez => vez + 1)
  }

  return (
    <>
      <button
        type="button"
        className="solo toque text-tenue"
        aria-label={nuevos.length > 0 ? `Avisos: ${nuevos.length} sin leer` : 'Avisos'}
        onClick={abrir}
      >
        <Bell />
        {nuevos.length > 0 && (
          <span className="absolute top-0 right-0 grid text-[0.8125rem]">
            <Insignia>{nuevos.length}</Insignia>
          </span>
        )}
      </button>
      {abierto && (
        <HojaBuzon
          {...buzon}
          esDueno={esDueno}
          onEnviado={() => leer(leerBuzon.conVigencia(0))}
          onCerrar={cerrar}
        />
      )}
      {importante && <AvisoImportante aviso={importante} onEntendido={() => entender(importante)} />}
    </>
  )
}

/** Primero, los avisos que ya se conocían; al abrir y al volver, los que haya. */
function usarBuzon() {
  const [buzon, setBuzon] = useState<Buzon>(() => ({ mensajes: mensajesGuardados(), push: false }))
  // Sin red siguen los de antes.
  const leer = (pedir: () => Promise<Buzon> = leerBuzon) => pedir().then(setBuzon, () => {})

  // biome-ignore lint/correctness/useExhaustiveDependencies: se lee al montarse, no en cada pintada.
  useEffect(() => {
    const alVolver = () => document.hidden || leer()
    alVolver()
    document.addEventListener('visibilitychange', alVolver)
    return () => document.removeEventListener('visibilitychange', alVolver)
  }, [])
  return { buzon, leer }
}

/** El primero de los pendientes, en cuanto no estorbe; una vez a la vista, ahí sigue hasta que se entienda. */
function usarImportante(pendientes: AvisoBuzon[], hayAlgoDelante: () => boolean) {
  const [aLaVista, setALaVista] = useState<string>()
  const abiertos = usarAbiertos(abiertos => abiertos.length)
  const minuto = usarMinuto(ahora => ahora.getMinutes())
  const primero = pendientes[0]

  // biome-ignore lint/correctness/useExhaustiveDependencies: lo que estorba puede irse con cada cosa que se cierra y con cada minuto.
  useEffect(() => {
    if (primero && primero.id !== aLaVista && !hayAlgoDelante()) setALaVista(primero.id)
  }, [primero?.id, abiertos, minuto])

  return primero?.id === aLaVista ? primero : undefined
}
