import { estaAbierta } from '../../salas/abierta.ts'
import { comentoYo, quienComenta } from '../../salas/comentario/quien.ts'
import { manosEnOrden } from '../../salas/direccion/quien.ts'
import type { Aviso } from '../../salas/enSala/avisos.ts'
import { type EnSala, estaDentro, estaSiguiendo, miPersona, usarEnSala } from '../../salas/enSala/estado.ts'
import { lectorDe, meToca, seLee } from '../../salas/lectura/quien.ts'
import { terminada } from '../../salas/lectura/turno.ts'
import { gruposEnMarcha } from '../../salas/subgrupos/quien.ts'
import type { PasajeProyectado } from '../../salas/tipos.ts'
import { faltaAbrirMicro } from '../../salas/voz/micro.ts'
import { callaElVideo, microAbierto } from '../../salas/voz/reglasMicro.ts'
import { Anuncio, AnuncioAlAcabar } from '../../shell/kit/Anuncio.tsx'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { fraseDe } from '../frases.ts'
import { miLugar } from '../turnos/frases.ts'

/** Lo que a quien lee no se le enseña, porque taparía el texto, y aun así ha de saber. */
const TAMBIEN_AL_LEER: Aviso[] = ['te-callaron', 'te-llaman', 'decidido']

type QuePasa = (sala: EnSala) => string | false | undefined

/** Lo que cambia en la sala sin que nadie lo toque, y sólo se ve. A quien lee no se le interrumpe. */
const EN_MARCHA: QuePasa[] = [
  sala => estaDentro(sala) && comoEstaElMicro(sala),
  sala => estaDentro(sala) && miPersona(sala)?.palabra && 'Tienes la palabra: ya puedes abrir tu micrófono.',
  sala => seLee(sala) && !meToca(sala) && lectorDe(sala)?.nombre && `Lee ${lectorDe(sala)?.nombre}`,
  sala =>
    estaDentro(sala) &&
    seLee(sala) &&
    !meToca(sala) &&
    (sala.preguntaSiLee ? '¿Hoy lees en la lectura?' : miLugar(sala).texto),
  sala => terminada(sala.ficha?.lectura) && `Terminó la lectura. ${quienSigue(sala)}`,
  sala => !meToca(sala) && sala.ficha?.pasaje && loQueSeMuestra(sala.ficha.pasaje),
  sala => !seLee(sala) && sala.ficha?.video && `Se muestra un vídeo: ${sala.ficha.video.titulo ?? ''}`,
  sala => {
    const aviso = meToca(sala) && sala.avisos.findLast(aviso => TAMBIEN_AL_LEER.includes(aviso))
    return aviso && apartarSigno(fraseDe(aviso, sala))[1]
  },
  sala => {
    const piden = manosEnOrden(sala).filter(({ uid }) => uid !== sala.yo.uid)
    return piden.length > 0 && `Pide la palabra: ${piden.map(({ nombre }) => nombre).join(', ')}`
  },
]

/** La que se cerró guarda lo último que se enseñó en ella, hasta que la abren otra vez. */
const estaEnMarcha = (sala: EnSala) => estaSiguiendo(sala) && sala.ficha?.abierta === true

function soloEnMarcha(que: QuePasa): QuePasa {
  return sala => estaEnMarcha(sala) && que(sala)
}

const LO_QUE_PASA: QuePasa[] = [
  // También lo oye quien esperaba a que la abrieran.
  ({ fase, ficha }) =>
    fase === 'mirando' && estaAbierta(ficha) && 'La reunión está abierta. No estás en la llamada.',
  sala => estaDentro(sala) && 'Estás en la llamada.',
  ({ fase, salida }) => fase === 'fuera' && salida === 'termino' && 'La reunión terminó. Gracias por venir.',
  ...EN_MARCHA.map(soloEnMarcha),
]

function comoEstaElMicro(sala: EnSala): string {
  if (callaElVideo(sala)) return 'Mientras suena el vídeo, los micrófonos están cerrados.'
  if (faltaAbrirMicro(sala)) return 'Para que te oigan, abre tu micrófono.'
  if (!sala.habla) return meToca(sala) ? '' : 'Para hablar, pide la palabra.'
  return microAbierto(sala) ? 'Micrófono abierto' : 'Micrófono cerrado'
}

/** Sin los números de los versículos. */
const loQueSeMuestra = ({ ref, texto }: PasajeProyectado) =>
  `Se muestra ${ref}. ${texto.replace(/^\d+ /gm, '')}`

function quienSigue(sala: EnSala): string {
  const comenta = quienComenta(sala)
  if (comentoYo(sala)) return 'Comentas tú.'
  return comenta ? `Comenta ${comenta.nombre}.` : ''
}

/** Para quien no ve la sala. */
export function Anuncios() {
  const meTocaLeer = usarEnSala(meToca)
  const enMarcha = usarEnSala(estaEnMarcha)
  const enGrupos = usarEnSala(sala => gruposEnMarcha(sala) !== undefined)
  return (
    <>
      {/* Lo único que no espera a que se acabe de decir otra cosa. */}
      <p className="oculto" role="alert">
        {meTocaLeer && 'Te toca leer'}
      </p>
      {LO_QUE_PASA.map((que, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: la lista no cambia.
        <LoQuePasa key={i} que={que} />
      ))}
      {enMarcha && (
        <AnuncioAlAcabar si={enGrupos}>Los grupos terminaron: están volviendo a la sala.</AnuncioAlAcabar>
      )}
    </>
  )
}

const LoQuePasa = ({ que }: { que: QuePasa }) => (
  <Anuncio>{usarEnSala((sala): string | false => que(sala) || false)}</Anuncio>
)
