import { useState } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { fraseDeFallo } from '../../shell/errores.ts'
import { haceCuanto } from '../../shell/hace.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { AreaTexto } from '../../shell/kit/campos.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { aLaVista } from '../../shell/movimiento/aLaVista.ts'
import { usarPuedoModerar } from '../cuenta/moderar.ts'
import { usarBloqueados } from '../muro/convivencia.ts'
import { avisarDelComentario, type ComentarioActividad, TOPE_COMENTARIO } from './comentarios.ts'
import type { EntradaActividad } from './leer.ts'
import { TextoDeGente } from './TextoDeGente.tsx'
import { usarComentarios } from './usarComentarios.ts'

interface Props {
  id: string
  entrada: EntradaActividad
  yo?: string | null
}

/** Lo que cada uno dejó a medio escribir, por si cierra los comentarios antes de enviarlo o de saber que no salió. */
const aMedias = new Map<string, string>()

export function PanelComentarios({ id, entrada, yo }: Props) {
  const { fase, lista: todos, repetir, enviar, borrar } = usarComentarios(entrada)
  const bloqueados = usarBloqueados()
  const lista = todos.filter(({ uid }) => !bloqueados.includes(uid))
  const modera = usarPuedoModerar('borrar')
  // En el mismo teléfono puede entrar otra persona.
  const borrador = `${yo} ${entrada.id}`
  const [texto, ponerTexto] = useState(aMedias.get(borrador) ?? '')
  const [enviando, setEnviando] = useState(false)
  const [fallo, setFallo] = useState('')
  const esMia = entrada.uid === yo
  const [autor] = entrada.nombre.split(' ')

  function escribir(texto: string) {
    aMedias.set(borrador, texto)
    ponerTexto(texto)
  }

  async function enviarlo() {
    setEnviando(true)
    setFallo('')
    escribir('')
    try {
      const comentario = await enviar(texto)
      const leLlega = !esMia && (await avisarDelComentario(entrada.id, comentario.id))
      mostrarAviso(leLlega ? `Comentado. A ${autor} le llega el aviso.` : 'Comentado.', { ms: 2000 })
    } catch (fallo) {
      // Lo que haya escrito mientras tanto va detrás.
      escribir([texto, aMedias.get(borrador)].filter(Boolean).join('\n'))
      setFallo(fraseDeFallo(fallo, NO_SE_ENVIO, 'No se pudo enviar. Revisa tu conexión y vuelve a probar.'))
    }
    setEnviando(false)
  }

  function borrarlo(comentario: string) {
    setFallo('')
    borrar(comentario).catch(() => setFallo('No se pudo borrar. Mira tu conexión y vuelve a probar.'))
  }

  return (
    <section id={id} ref={aLaVista} aria-label="Comentarios" className="asoma grid scroll-mb-5 gap-3 pb-3">
      {fase === 'cargando' && <Espera>Cargando comentarios…</Espera>}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudieron cargar los comentarios.
        </Perdido>
      )}
      {fase === 'lista' && lista.length === 0 && (
        <p className="nota">Sé el primero en animar{!esMia && ` a ${autor}`}.</p>
      )}
      {lista.length > 0 && (
        <ol className="grid gap-3">
          {lista.map(comentario => (
            <Comentario
              key={comentario.id}
              comentario={comentario}
              esMio={comentario.uid === yo}
              alBorrar={
                comentario.id && yo && (esMia || modera || comentario.uid === yo)
                  ? () => borrarlo(comentario.id)
                  : undefined
              }
            />
          ))}
        </ol>
      )}
      {yo ? (
        <form
          className="con-palabra items-end"
          onSubmit={evento => {
            evento.preventDefault()
            enviarlo()
          }}
        >
          <AreaTexto
            className="gente field-sizing-content max-h-[8lh]"
            rows={1}
            maxLength={TOPE_COMENTARIO}
            aria-label="Tu comentario"
            placeholder={esMia ? 'Escribe un comentario…' : `Anima a ${autor}…`}
            value={texto}
            onInput={({ currentTarget }) => escribir(currentTarget.value)}
          />
          <button type="submit" className="palabra toque ahora" disabled={enviando || !texto.trim()}>
            {enviando ? '…' : 'Enviar'}
          </button>
        </form>
      ) : (
        <p className="nota">Entra con tu cuenta para comentar.</p>
      )}
      <AyudaSi texto={texto} />
      {fallo && <Perdido>{fallo}</Perdido>}
    </section>
  )
}

const NO_SE_ENVIO = {
  'sin-perfil': 'Para comentar, crea antes tu perfil en Más → Mi cuenta.',
  // Se retiró mientras tanto, o quien lo contó no quiere saber de esta persona.
  'permission-denied': 'Aquí no puedes comentar.',
}

interface PropsComentario {
  comentario: Omit<ComentarioActividad, 'usuario'>
  esMio: boolean
  alBorrar?: () => void
}

export function Comentario({ comentario, esMio, alBorrar }: PropsComentario) {
  const { id, uid, nombre, texto, cuando } = comentario
  return (
    // Apagado, todavía no ha salido.
    <li className={`grid grid-cols-[36px_minmax(0,1fr)] gap-3 ${id ? '' : 'opacity-60'}`}>
      <Cara uid={uid} nombre={nombre} lado={36} />
      <div>
        <header className="nota flex justify-between gap-3">
          <p className="wrap-anywhere">
            <b className="font-medio text-texto">{esMio ? 'Tú' : nombre}</b> {haceCuanto(cuando)}
          </p>
          {alBorrar && (
            <button type="button" className="toque -my-3.5 text-right underline" onClick={alBorrar}>
              Borrar
            </button>
          )}
        </header>
        <p className="gente">
          <TextoDeGente texto={texto} />
        </p>
      </div>
    </li>
  )
}
