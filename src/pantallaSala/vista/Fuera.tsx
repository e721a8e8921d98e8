/*
 * The page shown once out of the room. salidaDe picks the title and the possible actions from the
 * room state, and this component ties each action to what it does and draws its button.
 */
import { Boton } from '../../shell/kit/Boton.tsx'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { type AccionDeSalida, salidaDe } from '../estancia/fuera.ts'
import type { PropsSala, SalaViva } from '../tipos.ts'
import { PaginaQuieta } from './PaginaQuieta.tsx'

interface Props extends Pick<PropsSala, 'onCerrar' | 'onIrA'> {
  sala: SalaViva
}

/** Ya no se está en la sala: por qué, y cómo volver. */
export function Fuera({ sala, onCerrar, onIrA }: Props) {
  const { titulo, acciones } = salidaDe(sala)
  // A single action is drawn as 'normal'; with two, the first is 'fuerte' and the second
  // 'fantasma', so the order from salidaDe sets the emphasis.
  const sola = acciones.length === 1
  // The Record type makes the compiler demand an entry here for each new kind of action. Going to
  // the main room does nothing when sala.padre is missing.
  const hacer: Record<AccionDeSalida['hace'], () => void> = {
    entrar: sala.volverAEntrar,
    mirar: sala.volverAMirar,
    'ir-a-la-principal': () => sala.padre && onIrA({ canal: sala.padre, nombre: 'Devocional' }),
    cerrar: onCerrar,
  }
  return (
    <PaginaQuieta
      titulo={titulo}
      botones={acciones.map(({ texto, hace }, i) => (
        <Boton key={hace} variante={sola ? 'normal' : i === 0 ? 'fuerte' : 'fantasma'} onClick={hacer[hace]}>
          {apartarSigno(texto)[1]}
        </Boton>
      ))}
    >
      <p role="alert">{sala.error}</p>
    </PaginaQuieta>
  )
}
