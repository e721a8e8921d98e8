import BookOpen from 'lucide-react/icons/book-open'
import { useState } from 'react'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import { haceCuanto } from '../../shell/hace.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { AreaTexto, Entrada } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { usarFoto } from '../cuenta/fotos.ts'
import { usarNombre } from '../cuenta/nombres.ts'
import { usarBloqueados } from '../muro/convivencia.ts'
import { type Alguien, borrarComentario, comentar, escucharComentarios } from './alarmas.ts'
import { CITADOS } from './citados.ts'
import type { ComentarioAlarma } from './registros.ts'

export interface Versiculo {
  ref: string
  texto: string
}

interface Props {
  id: string
  yo: Alguien
  /** Cómo se llama cada uno del grupo: un comentario puede traer el nombre de otro. */
  nombres: Record<string, string>
  /** La creó quien mira. */
  puedoQuitarTodo: boolean
  /** Las palabras de una cita escrita a mano; null si no la encuentra. */
  buscarCita: (cita: string) => Promise<Versiculo | null>
}

/** Unas palabras o un versículo para los demás del grupo. */
export function AnimoDelGrupo({ id, yo, nombres, puedoQuitarTodo, buscarCita }: Props) {
  const bloqueados = usarBloqueados()
  const lista = usarEscucha<ComentarioAlarma[]>(
    (avisar, fallar) => escucharComentarios(id, avisar, fallar),
    [id],
  )
  const [texto, setTexto] = useState('')
  const [versiculo, setVersiculo] = useState<Versiculo>()
  const [eligiendo, setEligiendo] = useState(false)
  const [enviando, setEnviando] = useState(false)
  const [fallo, setFallo] = useState('')

  async function publicar() {
    setEnviando(true)
    setFallo('')
    try {
      await comentar(id, yo, texto, versiculo?.ref, versiculo?.texto)
      setTexto('')
      setVersiculo(undefined)
    } catch {
      setFallo('No se pudo publicar. Revisa la conexión.')
    }
    setEnviando(false)
  }

  const comentarios = lista.valor?.filter(({ uid }) => !bloqueados.includes(uid))
  return (
    <section className="grupo gente-y-dias">
      <Etiqueta como="h2">ánimo del grupo</Etiqueta>
      <form
        onSubmit={evento => {
          evento.preventDefault()
          publicar()
        }}
      >
        <div className="con-palabra items-end">
          <AreaTexto
            className="gente field-sizing-content max-h-[8lh]"
            rows={1}
            maxLength={500}
            aria-label="Ánimo del grupo"
            placeholder="Una palabra de ánimo…"
            value={texto}
            onInput={({ currentTarget }) => setTexto(currentTarget.value)}
          />
          <button
            type="button"
            className="solo toque"
            aria-label={versiculo ? 'Cambiar versículo' : 'Añadir un versículo'}
            aria-expanded={eligiendo}
            onClick={() => setEligiendo(!eligiendo)}
          >
            <BookOpen />
          </button>
        </div>
        <AyudaSi texto={texto} />
        {versiculo && (
          <p className="arriba">
            <span className="escritura block">«{versiculo.texto}»</span>{' '}
            <span className="nota">{versiculo.ref}</span>{' '}
            <button
              type="button"
              className="palabra toque text-tenue"
              onClick={() => setVersiculo(undefined)}
            >
              Quitar el versículo
            </button>
          </p>
        )}
        {(texto.trim() || versiculo) && (
          <button type="submit" className="palabra toque ahora" disabled={enviando}>
            {enviando ? 'Publicando…' : 'Publicar'}
          </button>
        )}
      </form>
      {eligiendo && (
        <ElegirVersiculo
          buscarCita={buscarCita}
          alElegir={elegido => {
            setVersiculo(elegido)
            setEligiendo(false)
          }}
        />
      )}
      {fallo && <Perdido>{fallo}</Perdido>}
      {lista.fase === 'cargando' && <Espera />}
      {lista.fase === 'fallo' && <Perdido>No se pudo leer lo que escribieron. Revisa la conexión.</Perdido>}
      {comentarios?.length === 0 && (
        <p className="nota arriba">
          Sé el primero en animar al grupo. Un versículo a tiempo levanta al que está por desmayar.
        </p>
      )}
      <ol className="lista">
        {comentarios?.map(comentario => (
          <Comentario
            key={comentario.id}
            comentario={{ ...comentario, nombre: nombres[comentario.uid] || comentario.nombre }}
            alQuitar={
              puedoQuitarTodo || comentario.uid === yo.uid
                ? () =>
                    borrarComentario(id, comentario.id).catch(() =>
                      setFallo('No se pudo quitar. Revisa la conexión.'),
                    )
                : undefined
            }
          />
        ))}
      </ol>
    </section>
  )
}

function Comentario({ comentario, alQuitar }: { comentario: ComentarioAlarma; alQuitar?: () => void }) {
  const { uid, texto, ref, versiculo, cuando } = comentario
  const nombre = usarNombre(uid, comentario.nombre)
  const [seguro, setSeguro] = useState(false)
  return (
    <li className="grid grid-cols-[60px_minmax(0,1fr)] py-4">
      <Cara uid={uid} nombre={nombre} foto={usarFoto(uid)} />
      <div>
        <p className="cosa">
          <b>{nombre || 'Hermano'}</b>
          <small>{haceCuanto(cuando)}</small>
        </p>
        {texto && <p className="gente whitespace-pre-wrap wrap-anywhere">{texto}</p>}
        {versiculo && (
          <p>
            <span className="escritura block">«{versiculo}»</span> <span className="nota">{ref}</span>
          </p>
        )}
        {alQuitar && (
          <button
            type="button"
            className="palabra toque nota"
            onClick={() => (seguro ? alQuitar() : setSeguro(true))}
          >
            {seguro ? '¿Quitar?' : 'Quitar'}
            {!seguro && <span className="oculto"> el comentario</span>}
          </button>
        )}
      </div>
    </li>
  )
}

type PropsElegir = Pick<Props, 'buscarCita'> & { alElegir: (versiculo: Versiculo) => void }

function ElegirVersiculo({ buscarCita, alElegir }: PropsElegir) {
  const [cita, setCita] = useState('')
  const [estado, setEstado] = useState<'buscando' | 'no-esta'>()

  async function buscar() {
    setEstado('buscando')
    const hallado = await buscarCita(cita).catch(() => null)
    setEstado(hallado ? undefined : 'no-esta')
    if (hallado) alElegir(hallado)
  }

  return (
    <div className="arriba">
      <p className="nota">Elige uno de unidad, o escribe cualquier cita:</p>
      <form
        className="con-palabra items-end"
        onSubmit={evento => {
          evento.preventDefault()
          if (cita.trim()) buscar()
        }}
      >
        <Entrada
          aria-label="Cita"
          placeholder="Isaías 40:31"
          enterKeyHint="search"
          value={cita}
          onInput={({ currentTarget }) => setCita(currentTarget.value)}
        />
        <button type="submit" className="palabra toque" disabled={!cita.trim() || estado === 'buscando'}>
          {estado === 'buscando' ? '…' : 'Buscar'}
        </button>
      </form>
      {estado === 'no-esta' && (
        <Perdido>No encontré esa cita. Escríbela así: Isaías 40:31 o Juan 17:20-23.</Perdido>
      )}
      <ul className="max-h-72 overflow-y-auto">
        {CITADOS.unidad.map(({ fuente, texto }) => (
          <li key={fuente}>
            <button
              type="button"
              className="toque w-full py-2"
              onClick={() => alElegir({ ref: fuente, texto })}
            >
              {fuente} <span className="nota line-clamp-1">{texto}</span>
            </button>
          </li>
        ))}
      </ul>
    </div>
  )
}
