import { manosEnOrden } from '../../salas/direccion/quien.ts'
import { estaDentro, type Fase, usarEnSala } from '../../salas/enSala/estado.ts'
import { microAbierto } from '../../salas/voz/reglasMicro.ts'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { avisoDelMicro } from '../frases.ts'

const DONDE: Partial<Record<Fase, string>> = {
  mirando: 'La reunión está abierta: ya puedes unirte.',
  dentro: 'Estás en la llamada.',
}

/** Lo que cambia sin que nadie lo toque, para quien no ve la sala. */
export function Anuncios() {
  const fase = usarEnSala(({ fase }) => fase)
  const micro = usarEnSala(
    sala =>
      estaDentro(sala) &&
      (avisoDelMicro(sala) || (microAbierto(sala) ? 'Micrófono abierto' : 'Micrófono cerrado')),
  )
  const piden = usarEnSala(sala =>
    manosEnOrden(sala)
      .filter(({ uid }) => uid !== sala.yo.uid)
      .map(({ nombre }) => nombre),
  )
  return (
    <>
      <Anuncio>{DONDE[fase]}</Anuncio>
      <Anuncio>{micro}</Anuncio>
      <Anuncio>{piden.length > 0 && `Pide la palabra: ${piden.join(', ')}`}</Anuncio>
    </>
  )
}
