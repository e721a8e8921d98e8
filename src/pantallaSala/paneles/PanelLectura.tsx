import { InsigniaRacha } from '../../personas/asistencia/InsigniaRacha.tsx'
import { type EnSala, hayModerador, usarEnSala } from '../../salas/enSala/estado.ts'
import {
  type FaltaDelLector,
  faltaDelLector,
  lectorDe,
  meToca,
  seLee,
  soyLector,
  totalDeTrozos,
} from '../../salas/lectura/quien.ts'
import { esMala } from '../../salas/voz/senal.ts'
import { usarALaVista } from '../aLaVista.ts'
import { nombreCorto } from '../nombres.ts'
import { Franja } from '../texto/Franja.tsx'
import { Guardados } from '../texto/Guardados.tsx'
import { alMoverElTexto, ModoLectura } from '../texto/ModoLectura.tsx'
import { SinTexto } from './SinTexto.tsx'
import { irALoQueSeLee, Trozos } from './Trozos.tsx'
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
export function PanelLectura() {
  const hay = usarEnSala(seLee)
  const dia = usarEnSala(({ dia }) => dia)
  const trozo = usarEnSala(({ ficha }) => ficha?.lectura?.trozo)
  const leoYo = usarEnSala(meToca)
  const aLaVista = usarALaVista()
  if (!hay) return null
  const seVe = aLaVista === 'lectura'
  return (
    <>
      {(seVe || aLaVista === 'pasaje') && <QuienLee />}
      {seVe && <ModoLectura />}
      {/* A quien lee puede no quedarle dentro nada que reciba el foco, y Safari no deja desplazarlo con el teclado. */}
      <div
        className={seVe ? 'pagina texto-de-sala' : 'pagina texto-de-sala tapado'}
        tabIndex={leoYo ? 0 : undefined}
        {...alMoverElTexto}
      >
        <Franja />
        {dia ? <Trozos trozos={dia.trozos} actual={trozo} solo={leoYo} /> : <SinTexto />}
      </div>
    </>
  )
}

function QuienLee() {
  const leoYo = usarEnSala(meToca)
  const lector = usarEnSala(sala => lectorDe(sala)?.nombre)
  const racha = usarEnSala(sala => {
    const { racha, mejor } = lectorDe(sala)?.persona ?? {}
    return { racha, mejor }
  })
  return (
    <div className="quien-lee">
      {/* A quien lee le basta el texto: que le toca lo dice la cabecera. */}
      {!leoYo && (
        <>
          <Turnos />
          <h1 className="titulo">
            {lector || '…'} <InsigniaRacha {...racha} />
          </h1>
          <PorDondeVa />
        </>
      )}
    </div>
  )
}

function PorDondeVa() {
  const total = usarEnSala(totalDeTrozos)
  const trozo = usarEnSala(({ ficha }) => ficha?.lectura?.trozo ?? 0)
  const ref = usarEnSala(({ dia, ficha }) => dia?.trozos[trozo]?.ref ?? ficha?.lectura?.lee)
  const queLePasa = usarEnSala(loQueLePasa)
  const hablan = usarEnSala(sala => losDemas(sala, ({ uid }) => sala.hablan.includes(uid)))
  const piden = usarEnSala(sala => losDemas(sala, ({ mano }) => mano))
  return (
    <p className="nota por-donde-va">
      <button type="button" className="toque" onClick={irALoQueSeLee}>
        <span className="oculto">Ir a lo que se lee: </span>
        {!queLePasa && 'lee '}
        {ref ?? 'el trozo'}
        {total > 0 && ` · ${trozo + 1} de ${total}`}
      </button>
      {queLePasa && <span className="aviso-del-lector">{queLePasa}</span>}
      {hablan && (
        <span className="vivo" aria-hidden="true">
          Habla: {hablan}
        </span>
      )}
      {piden && <span>✋ {piden}</span>}
      {!queLePasa && !hablan && !piden && <Guardados />}
    </p>
  )
}

/** Los nombres de quienes, sin contar a quien lee ni a mí, están así. */
function losDemas({ gente, yo, ficha }: EnSala, asi: (persona: EnSala['gente'][number]) => boolean): string {
  const lector = ficha?.lectura?.lectorUid
  return gente
    .filter(persona => persona.uid !== lector && persona.uid !== yo.uid && asi(persona))
    .map(persona => nombreCorto(persona, yo.uid))
    .join(', ')
}

/** Por qué no se le oye, o por qué se le oye mal. */
export function loQueLePasa(sala: EnSala): string {
  const falta = faltaDelLector(sala)
  const leoYo = soyLector(sala)
  if (falta && !leoYo) {
    // El turno lo pasa quien lleva la sala.
    const hayQuienLoPase = hayModerador(sala) || sala.gente.some(({ uid }) => uid === sala.ficha?.anfitrion)
    return falta === 'nadie' || !hayQuienLoPase ? FALTAS[falta] : `${FALTAS[falta]} · pasa a otro`
  }
  if (sala.senalMala) return leoYo ? 'Tu señal está débil' : 'Tu internet va lento'
  return !leoYo && esMala(lectorDe(sala)?.persona?.senal ?? 0) ? 'Quien lee tiene señal débil' : ''
}
