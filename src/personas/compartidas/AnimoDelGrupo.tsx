import BookOpen from 'lucide-react/icons/book-open'
import { useState } from 'react'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import { haceCuanto } from '../../shell/hace.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { usarDosToques } from '../../shell/kit/usarDosToques.ts'
import { TextoDeGente } from '../actividad/TextoDeGente.tsx'
import { CampoComentario } from '../comentarios/CampoComentario.tsx'
import { ListaComentarios } from '../comentarios/ListaComentarios.tsx'
import { usarFoto } from '../cuenta/fotos.ts'
import { usarNombre } from '../cuenta/nombres.ts'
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
  const { fase, valor } = usarEscucha<ComentarioAlarma[]>(
    (avisar, fallar) => escucharComentarios(id, avisar, fallar),
    [id],
  )
  const [versiculo, setVersiculo] = useState<Versiculo>()
  const [eligiendo, setEligiendo] = useState(false)

  async function publicar(texto: string) {
    await comentar(id, yo, texto, versiculo?.ref, versiculo?.texto)
    setVersiculo(undefined)
  }

  return (
    <section className="grupo gente-y-dias grid gap-4">
      <Etiqueta como="h2">ánimo del grupo</Etiqueta>
      <CampoComentario
        borrador={`${yo.uid} ${id}`}
        nombre="Ánimo del grupo"
        pista="Una palabra de ánimo…"
        tope={500}
        verbo="Publicar"
        enviar={publicar}
        adjunto={{
          boton: (
            <button
              type="button"
              className="solo toque"
              aria-label={versiculo ? 'Cambiar versículo' : 'Añadir un versículo'}
              aria-expanded={eligiendo}
              onClick={() => setEligiendo(!eligiendo)}
            >
              <BookOpen />
            </button>
          ),
          elegido: versiculo && (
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
          ),
        }}
      />
      {eligiendo && (
        <ElegirVersiculo
          buscarCita={buscarCita}
          alElegir={elegido => {
            setVersiculo(elegido)
            setEligiendo(false)
          }}
        />
      )}
      <ListaComentarios
        fase={fase}
        lista={valor}
        yo={yo.uid}
        borraTodos={puedoQuitarTodo}
        borrar={comentario => borrarComentario(id, comentario)}
        vacia="Sé el primero en animar al grupo. Un versículo a tiempo levanta al que está por desmayar."
      >
        {(comentario, alQuitar) => (
          <Comentario
            key={comentario.id}
            comentario={{ ...comentario, nombre: nombres[comentario.uid] || comentario.nombre }}
            alQuitar={alQuitar}
          />
        )}
      </ListaComentarios>
    </section>
  )
}

function Comentario({ comentario, alQuitar }: { comentario: ComentarioAlarma; alQuitar?: () => void }) {
  const { uid, texto, ref, versiculo, cuando } = comentario
  const nombre = usarNombre(uid, comentario.nombre)
  const quitar = usarDosToques(() => alQuitar?.())
  return (
    <li className="grid grid-cols-[60px_minmax(0,1fr)]">
      <Cara uid={uid} nombre={nombre} foto={usarFoto(uid)} />
      <div>
        <p className="cosa">
          <b>{nombre || 'Hermano'}</b>
          <small>{haceCuanto(cuando)}</small>
        </p>
        {texto && (
          <p className="gente">
            <TextoDeGente texto={texto} />
          </p>
        )}
        {versiculo && (
          <p>
            <span className="escritura block">«{versiculo}»</span> <span className="nota">{ref}</span>
          </p>
        )}
        {alQuitar && (
          <button type="button" className="palabra toque nota" onClick={quitar.tocar}>
            {quitar.armado ? '¿Quitar?' : 'Quitar'}
            {!quitar.armado && <span className="oculto"> el comentario</span>}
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
