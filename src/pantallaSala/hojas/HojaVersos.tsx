import Share from 'lucide-react/icons/share'
import { useState } from 'react'
import { usarVersosDeHoy, type VersoDeHoy } from '../../devocional/versosDeHoy.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { numeroDeDia } from '../../salas/lectura/texto.ts'
import { compartirTexto, textoDe } from '../../shell/compartir/compartir.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { COMO_FUE } from '../frases.ts'
import { HojaSala } from './HojaSala.tsx'

const comoTexto = ({ texto, ref }: VersoDeHoy) => textoDe({ texto, fuente: ref })

/** Los versículos que uno guardó mientras se leía. */
export function HojaVersos() {
  const { lista, alternar } = usarVersosDeHoy(usarEnSala(numeroDeDia))
  const [como, setComo] = useState('')
  const compartir = async (texto: string, titulo: string) =>
    setComo(COMO_FUE[await compartirTexto(texto, titulo)])
  return (
    <HojaSala nombre="Tus versículos de hoy">
      <h2 className="titulo">Tus versículos de hoy</h2>
      <p className="nota">
        {lista.length > 0
          ? 'Quedaron subrayados en tu Biblia. Compártelos para que bendigan a otros.'
          : 'Toca dos veces un versículo durante la lectura para guardarlo.'}
      </p>
      <ul className="lista mt-3">
        {lista.map(verso => (
          <li key={verso.ref} className="verso-de-hoy">
            <p className="escritura">«{verso.texto}»</p>
            <span className="nota">{verso.ref}</span>
            <button
              type="button"
              className="palabra toque"
              aria-label={`Quitar ${verso.ref}`}
              onClick={() => alternar(verso)}
            >
              Quitar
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
              ['⭐ Lo que tocó mi corazón hoy en el devocional:', ...lista.map(comoTexto)].join('\n\n'),
              'Mis versículos de hoy',
            )
          }
        >
          Compartir todos
        </Boton>
      )}
    </HojaSala>
  )
}
