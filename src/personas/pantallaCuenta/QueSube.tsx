/*
 * Explains in fixed text what goes up with the account and what stays on the phone, as three
 * points with an icon each and a closing note on deleting the account. It takes no props and reads
 * no state, so the encrypted copy of the notes is described alike whether or not it is active. If
 * what gets uploaded changes, this wording has to be changed by hand.
 */
import ArrowUp from 'lucide-react/icons/arrow-up'
import Globe from 'lucide-react/icons/globe'
import X from 'lucide-react/icons/x'
import type { ReactNode } from 'react'

/** Lo que se lleva la cuenta y lo que se queda en el teléfono. */
export function QueSube() {
  return (
    <>
      <ul className="corta mt-1">
        <Punto signo={<ArrowUp />}>
          <b className="font-fuerte">Sube</b> tu nombre, tu foto, tu ciudad y tu país, y quiénes son tus
          amigos. Y <b className="font-fuerte">tu rutina y tu historial</b>, con los repasos de la noche, para
          que cambiar de teléfono no te cueste la racha. Eso sólo lo lees tú.
        </Punto>
        <Punto signo={<X />}>
          <b className="font-fuerte">Tu diario no sube.</b> Ni lo que escribiste el día que te saltaste algo,
          ni en qué caíste si llevas un plan de santidad. Eso se queda en este teléfono. De tus notas puedes
          activar una copia cifrada, que sólo abre quien sabe tu palabra clave.
        </Punto>
        <Punto signo={<Globe />}>
          <b className="font-fuerte">Salvo lo que tú publiques.</b> Cada nota tiene un botón de publicar,
          apagado siempre. Lo que publiques lo puede leer cualquiera, sea hermano tuyo o no, y puedes
          retirarlo cuando quieras.
        </Punto>
      </ul>
      <p className="nota arriba">
        Puedes borrar la cuenta entera desde aquí cuando quieras, y se va de verdad.
      </p>
    </>
  )
}

/**
 * The children land inside a single p, so they must be inline content such as text and b, not
 * blocks or lists.
 */
function Punto({ signo, children }: { signo: ReactNode; children: ReactNode }) {
  return (
    <li className="fila items-start">
      <span className="margen">{signo}</span>
      <p>{children}</p>
    </li>
  )
}
