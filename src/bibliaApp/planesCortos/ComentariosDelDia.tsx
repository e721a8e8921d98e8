/*
 * Places the comments for one day of a short plan under its passage, for signed-in readers only.
 * The account decides what appears: a note, the thread, or neither. The thread gets its data and
 * actions from usarComentariosPlan and shares them between the writing field and the list.
 */
import { usarCuenta } from '../../nube/sesion.ts'
import { CampoComentario } from '../../personas/comentarios/CampoComentario.tsx'
import { ListaComentarios } from '../../personas/comentarios/ListaComentarios.tsx'
import { usarPuedoModerar } from '../../personas/cuenta/moderar.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { TOPE_COMENTARIO_PLAN, usarComentariosPlan } from './comentarios.ts'

/** Lo que a otros les dijo el pasaje de ese día, y a mí. Lo que se escribe sigue ahí al cambiar de día. */
export function ComentariosDelDia({ plan, dia }: { plan: string; dia: number }) {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  // Strictly null, so while the account is still undefined neither the note nor the thread
  // appears.
  const sinCuenta = usarCuenta(cuenta => cuenta === null)
  return (
    <section className="grupo grid gap-4">
      <Etiqueta como="h2">coméntalo · día {dia}</Etiqueta>
      {sinCuenta && <p className="nota">Entra con tu cuenta para comentar y leer a tus hermanos.</p>}
      {yo && <Hilo plan={plan} dia={dia} yo={yo} />}
    </section>
  )
}

/**
 * The draft key joins the account and the plan but leaves the day out, which is why unfinished
 * text survives a change of day.
 */
function Hilo({ plan, dia, yo }: { plan: string; dia: number; yo: string }) {
  const { enviar, ...hilo } = usarComentariosPlan(plan, dia, yo)
  const modera = usarPuedoModerar('borrar')
  return (
    <>
      <CampoComentario
        borrador={`${yo} ${plan}`}
        tope={TOPE_COMENTARIO_PLAN}
        minimo={2}
        filas={2}
        verbo="Comentar"
        pista="¿Qué te habló Dios con este pasaje?"
        enviar={enviar}
        siNo={SIN_PERFIL}
      />
      <ListaComentarios
        {...hilo}
        yo={yo}
        borraTodos={modera}
        cargando="Buscando…"
        vacia="Sé el primero en comentar este día."
      />
    </>
  )
}

/**
 * Keyed by the message of the error comentarPlan throws when the account has no profile.
 */
const SIN_PERFIL = { 'sin-perfil': 'Primero crea tu perfil (Más → Mi cuenta).' }
