/*
 * Proposes one friend to call today and disappears once the person calls, writes or says not
 * today. The choice comes from elegirAQuienBuscar and is made again only when the set of friends
 * changes. Dismissing does two things: it records the friend as sought, and it hides the card for
 * the current list.
 */
import ChevronRight from 'lucide-react/icons/chevron-right'
import { useState } from 'react'
import { usarCarga } from '../../../shell/cargar/usarCarga.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { Cara } from '../../../shell/kit/Cara.tsx'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Tarjeta } from '../../../shell/kit/Tarjeta.tsx'
import type { Amigo } from '../../cuenta/amigos.ts'
import { primerNombre } from '../../cuenta/nombreBonito.ts'
import { elegirAQuienBuscar, marcarBuscado } from './aQuienBuscar.ts'
import { LlamarOEscribir } from './LlamarOEscribir.tsx'

interface Props {
  /** Los hermanos ya aceptados. */
  amigos: Amigo[]
  onVerFicha: (uid: string) => void
}

/** Uno solo de los hermanos: el que hoy más necesita una llamada. */
export function TarjetaAQuienBuscar({ amigos, onVerFicha }: Props) {
  // Joined uids, such as "a,b", compare by content, so a new array with the same people in the
  // same order does not trigger another search.
  const quienes = amigos.map(({ uid }) => uid).join()
  // biome-ignore lint/correctness/useExhaustiveDependencies: sólo importa quiénes son.
  const elegido = usarCarga(() => elegirAQuienBuscar(amigos), [quienes]).valor
  // Con otra lista se vuelve a proponer a alguien.
  const [dejadoEn, setDejadoEn] = useState<string>()
  // What is stored is the dismissed list, not a flag: after dismissing on "a,b", the arrival of c
  // makes "a,b,c" and the card can return.
  if (!elegido || dejadoEn === quienes) return null

  const { uid, nombre, usuario, foto, motivo, empuje, whatsapp } = elegido

  function dejarlo() {
    // The mark alone would not hide the card, because the list is unchanged and the choice is not
    // made again; the next line does that.
    marcarBuscado(uid)
    setDejadoEn(quienes)
  }

  return (
    <Tarjeta>
      <Etiqueta como="h2">a quién buscar hoy</Etiqueta>
      <button
        type="button"
        className="toque mt-2 flex w-full items-center gap-4"
        onClick={() => onVerFicha(uid)}
      >
        <Cara uid={uid} nombre={nombre} foto={foto} lado={56} />
        <span className="grid min-w-0 flex-1 grid-cols-1">
          <b className="titulo">{nombre}</b>
          <span className="nota">@{usuario}</span>
        </span>
        <ChevronRight className="text-tenue" />
      </button>
      <p className="mt-3">{motivo}</p>
      <p className="nota">{empuje}</p>
      {whatsapp ? (
        <LlamarOEscribir whatsapp={whatsapp} llamar={`Llamar a ${primerNombre(nombre)}`} alAbrir={dejarlo} />
      ) : (
        <p className="nota mt-3">
          No ha publicado su WhatsApp, así que desde aquí no se le puede llamar. Toca su nombre para ver su
          ficha.
        </p>
      )}
      <Boton variante="fantasma" ancho onClick={dejarlo}>
        Hoy no
      </Boton>
    </Tarjeta>
  )
}
