/*
 * Shows the comments of one activity entry and, for someone signed in, the field to add another.
 * usarComentarios owns the thread: its enviar goes into comentar, and the rest passes straight to
 * the list. Being the entry's author changes the wording, allows deleting others' comments and
 * leaves out the notice.
 */
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { aLaVista } from '../../shell/movimiento/aLaVista.ts'
import { CampoComentario } from '../comentarios/CampoComentario.tsx'
import { ListaComentarios } from '../comentarios/ListaComentarios.tsx'
import { usarPuedoModerar } from '../cuenta/moderar.ts'
import { avisarDelComentario, TOPE_COMENTARIO } from './comentarios.ts'
import type { EntradaActividad } from './leer.ts'
import { usarComentarios } from './usarComentarios.ts'

interface Props {
  id: string
  entrada: EntradaActividad
  yo?: string | null
}

export function PanelComentarios({ id, entrada, yo }: Props) {
  const { enviar, ...hilo } = usarComentarios(entrada)
  const modera = usarPuedoModerar('borrar')
  const esMia = entrada.uid === yo
  // First word of the name: 'Luis Mora' gives 'Luis'.
  const [autor] = entrada.nombre.split(' ')

  // A failed enviar stops here, before any notice or confirmation, and the rejection passes to the
  // caller. On one's own entry avisarDelComentario isn't called, and the message promises a notice
  // only when that call returned a truthy value.
  async function comentar(texto: string) {
    const comentario = await enviar(texto)
    const leLlega = !esMia && (await avisarDelComentario(entrada.id, comentario.id))
    mostrarAviso(leLlega ? `Comentado. A ${autor} le llega el aviso.` : 'Comentado.', { ms: 2000 })
  }

  return (
    <section id={id} ref={aLaVista} aria-label="Comentarios" className="asoma grid scroll-mb-5 gap-3 pb-3">
      <ListaComentarios
        {...hilo}
        yo={yo}
        borraTodos={esMia || modera}
        vacia={`Sé el primero en animar${esMia ? '' : ` a ${autor}`}.`}
      />
      {yo ? (
        <CampoComentario
          borrador={`${yo} ${entrada.id}`}
          tope={TOPE_COMENTARIO}
          pista={esMia ? 'Escribe un comentario…' : `Anima a ${autor}…`}
          enviar={comentar}
          siNo={NO_SE_ENVIO}
        />
      ) : (
        <p className="nota">Entra con tu cuenta para comentar.</p>
      )}
    </section>
  )
}

/**
 * Text for the field by failure code: an error 'sin-perfil' shows the first one.
 */
const NO_SE_ENVIO = {
  'sin-perfil': 'Para comentar, crea antes tu perfil en Más → Mi cuenta.',
  // Se retiró mientras tanto, o quien lo contó no quiere saber de esta persona.
  'permission-denied': 'Aquí no puedes comentar.',
}
