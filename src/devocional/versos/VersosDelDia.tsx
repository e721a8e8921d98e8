/*
 * Lists the verses saved on one plan day, with buttons to remove each one, share it, or share them
 * together. The list comes from usarVersosDeHoy, whose store is shared, so removing a verse here
 * also updates other components that show the same day. Both ways of sharing go through compartir,
 * which waits for the outcome and puts its message in the status line.
 */
import Share from 'lucide-react/icons/share'
import { useState } from 'react'
import { COMO_FUE, compartirTexto, textoDe } from '../../shell/compartir/compartir.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { diaDelPlan } from '../plan.ts'
import { usarVersosDeHoy, type VersoDeHoy } from '../versosDeHoy.ts'
import './versos.css'

const comoTexto = ({ texto, ref }: VersoDeHoy) => textoDe({ texto, fuente: ref })

export const tituloDeVersos = (dia: number) =>
  dia === diaDelPlan() ? 'Tus versículos de hoy' : `Tus versículos del día ${dia}`

/** Los versículos que uno guardó de la lectura de un día, para compartirlos o quitarlos. Va en una hoja. */
export function VersosDelDia({ dia }: { dia: number }) {
  // Calling alternar on a listed verse finds it by book, chapter and verse and takes it out, so
  // the same function that saves also serves as the remove button.
  const { lista, alternar } = usarVersosDeHoy(dia)
  const [como, setComo] = useState('')
  const compartir = async (texto: string, titulo: string) =>
    setComo(COMO_FUE[await compartirTexto(texto, titulo)])
  // Carries its own trailing space so the heading reads well both ways: «corazón hoy en el
  // devocional» today, «corazón en el devocional» on another day.
  const cuando = dia === diaDelPlan() ? 'hoy ' : ''
  return (
    <>
      <h2 className="titulo">{tituloDeVersos(dia)}</h2>
      <p className="nota">
        {lista.length > 0
          ? 'Quedaron subrayados en tu Biblia. Compártelos para que bendigan a otros.'
          : 'Toca dos veces un versículo durante la lectura para guardarlo.'}
      </p>
      <ul className="lista mt-3 [--spacing-margen:0px]">
        {lista.map(verso => (
          <li key={verso.ref} className="verso-de-hoy">
            <p className="escritura">«{verso.texto}»</p>
            <span className="nota">{verso.ref}</span>
            <button type="button" className="palabra toque" onClick={() => alternar(verso)}>
              Quitar<span className="oculto"> {verso.ref}</span>
            </button>
            <button
              type="button"
              className="solo toque"
              aria-label={`Compartir ${verso.ref}`}
              onClick={() => compartir(comoTexto(verso), verso.ref)}
            >
              <Share />
            </button>
          </li>
        ))}
      </ul>
      <p className="nota" role="status">
        {como}
      </p>
      {lista.length > 1 && (
        <Boton
          ancho
          className="mt-3"
          onClick={() =>
            compartir(
              [`⭐ Lo que tocó mi corazón ${cuando}en el devocional:`, ...lista.map(comoTexto)].join('\n\n'),
              'Mis versículos de hoy',
            )
          }
        >
          Compartir todos
        </Boton>
      )}
    </>
  )
}
