import { juntarNombres } from '../../comunidad/cumples/usarAvisoDeCumples.ts'
import { Llama } from '../../shell/kit/luz.tsx'
import { usarReacciones } from '../reacciones/reacciones.ts'
import { usarCumplenHoy } from './cumplenHoy.ts'

/** Toda la sala felicita a quien cumple años: un momento, y sin que nadie tenga que quitarlo. */
export function Felicitacion() {
  const felicitacion = usarReacciones(({ felicitacion }) => felicitacion)
  return felicitacion && <Cartel key={felicitacion.id} de={felicitacion.de} />
}

function Cartel({ de }: { de: string }) {
  const nombres = juntarNombres(usarCumplenHoy())
  return (
    <div className="felicitacion" role="status">
      <Llama />
      <p className="nombre">{nombres ? `¡Felicitaciones, ${nombres}!` : '¡Feliz cumpleaños!'}</p>
      {de && <p className="nota">{de === 'Tú' ? 'Se la mandaste a toda la sala' : `de ${de}`}</p>}
    </div>
  )
}
