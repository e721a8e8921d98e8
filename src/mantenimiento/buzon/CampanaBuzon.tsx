import Bell from 'lucide-react/icons/bell'
import { useEffect, useState } from 'react'
import { contarLosDeHoy, usarNuevosDeHoy } from '../../comunidad/chat/nuevosDeHoy.ts'
import { Insignia } from '../../shell/kit/marcas.tsx'
import { ABRIR_BUZON, leerBuzon, quienesEsperan, sinLeer } from './buzon.ts'
import { HojaBuzon } from './HojaBuzon.tsx'
import { darPorLeidos, usarBuzon } from './usarBuzon.ts'

interface Props {
  /** Quien lleva la aplicación escribe a todos desde aquí. */
  esDueno: boolean
}

/** En la esquina de las pantallas principales: los avisos de quien lleva la aplicación. */
export function CampanaBuzon({ esDueno }: Props) {
  const buzon = usarBuzon()
  const [abierto, setAbierto] = useState(false)
  const enElChat = usarNuevosDeHoy()
  const esperan = quienesEsperan(buzon.mensajes)
  const sinVer = sinLeer(buzon.mensajes).filter(aviso => !esperan.includes(aviso)).length + (enElChat ? 1 : 0)
  // A quien pide ayuda se le cuenta hasta que alguien le hable, se haya leído o no.
  const nuevos = esperan.length + sinVer
  const dice = [
    esperan.length > 0 &&
      `${esperan.length} ${esperan.length === 1 ? 'espera' : 'esperan'} que le${esperan.length === 1 ? '' : 's'} hables`,
    sinVer > 0 && `${sinVer} sin leer`,
  ].filter(Boolean)

  function abrir() {
    setAbierto(true)
    // Los que se conocen pueden ser de hace un minuto.
    leerSiSePuede(2000)
    contarLosDeHoy(true).catch(() => {})
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: hace lo mismo en cada pintada.
  useEffect(() => {
    addEventListener(ABRIR_BUZON, abrir)
    return () => removeEventListener(ABRIR_BUZON, abrir)
  }, [])

  function cerrar() {
    darPorLeidos(buzon.mensajes)
    setAbierto(false)
  }

  return (
    <>
      <button
        type="button"
        className="solo toque text-tenue"
        aria-label={dice.length > 0 ? `Avisos: ${dice.join(' y ')}` : 'Avisos'}
        onClick={abrir}
      >
        <Bell />
        {nuevos > 0 && (
          <span className="absolute -top-1 -right-1 grid *:min-h-[1.5em] *:min-w-[1.5em] *:px-1 *:text-[0.8125rem]">
            <Insignia>{nuevos}</Insignia>
          </span>
        )}
      </button>
      {abierto && (
        <HojaBuzon
          {...buzon}
          enElChat={enElChat}
          esDueno={esDueno}
          onEnviado={() => leerSiSePuede(0)}
          onCerrar={cerrar}
        />
      )}
    </>
  )
}

/** Sin red siguen los de antes. */
const leerSiSePuede = (vigencia: number) =>
  void leerBuzon
    .conVigencia(vigencia)()
    .catch(() => {})
