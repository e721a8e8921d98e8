import { hayModerador } from '../estancia/estado.ts'
import { nombreCorto } from '../estancia/nombres.ts'
import { meToca } from '../lectura/turnos.ts'
import type { FaltaDelLector, ModeloSala } from '../tipos.ts'
import { SinTexto } from './SinTexto.tsx'
import { Trozos } from './Trozos.tsx'
import { Turnos } from './Turnos.tsx'

const FALTAS: Record<Exclude<FaltaDelLector, ''>, string> = {
  nadie: 'buscando quién lee',
  fuera: 'No está en la sala',
  caido: 'No está en la sala',
  escucha: 'Sólo escucha hoy',
  silenciado: 'Tiene el micrófono cerrado',
  nomiembro: 'No está en la comunidad',
}

/** La lectura por turnos: quién lee, arriba y quieto, y debajo el texto, que se coloca en lo que se lee. */
export function PanelLectura(props: Pick<ModeloSala, 'sala' | 'voz' | 'lectura'>) {
  const { sala, lectura } = props
  const { lector, total, dia } = lectura
  const leoYo = meToca(props)
  const trozo = lectura.lectura?.trozo ?? 0
  const losDemas = sala.gente.filter(({ uid }) => uid !== lector?.uid && uid !== sala.yo.uid)
  const hablan = losDemas.filter(({ uid }) => props.voz.hablan.includes(uid))
  const pidenLaPalabra = losDemas.filter(({ mano }) => mano)
  const nombres = (personas: typeof losDemas) =>
    personas.map(persona => nombreCorto(persona, sala.yo.uid)).join(', ')
  return (
    <>
      <div className="quien-lee">
        <Turnos {...props} />
        <p className="etiqueta">
          <span className="ahora">📖 {total > 0 && `${trozo + 1}/${total}`}</span>
          <span>{queLePasa(props)}</span>
          {hablan.length > 0 && (
            <span className="vivo" aria-hidden="true">
              Habla: {nombres(hablan)}
            </span>
          )}
          {pidenLaPalabra.length > 0 && <span>✋ {nombres(pidenLaPalabra)}</span>}
        </p>
        <h1 className={leoYo ? 'titulo ahora' : 'titulo'}>
          {leoYo ? '¡Te toca a ti!' : lector?.nombre || '…'}
        </h1>
        <p className="oculto" role="alert">
          {leoYo && 'Te toca leer'}
        </p>
        <p className="oculto" role="status">
          {lector && !leoYo && `Lee ${lector.nombre}`}
        </p>
      </div>
      <div className="pagina texto-de-sala">
        {dia ? (
          <Trozos trozos={dia.trozos} actual={trozo} versosDe={lectura.versosDe} />
        ) : (
          <SinTexto lectura={lectura} />
        )}
      </div>
    </>
  )
}

/** Por qué no se le oye, o por qué se le oye mal. */
function queLePasa({ sala, lectura }: Pick<ModeloSala, 'sala' | 'lectura'>): string {
  const { falta, soyLector, senal } = lectura
  if (falta && !soyLector) {
    // El turno lo pasa quien lleva la sala.
    const hayQuienLoPase = hayModerador(sala) || sala.gente.some(({ uid }) => uid === sala.ficha?.anfitrion)
    return falta === 'nadie' || !hayQuienLoPase ? FALTAS[falta] : `${FALTAS[falta]} · pasa a otro`
  }
  if (senal === 'lector') return 'Quien lee tiene señal débil'
  if (senal === 'mia') return soyLector ? 'Tu señal está débil' : 'Tu internet va lento'
  return ''
}
