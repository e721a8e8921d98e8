import { useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { Comentario } from '../../personas/actividad/PanelComentarios.tsx'
import { usarPuedoModerar } from '../../personas/cuenta/moderar.ts'
import { usarBloqueados } from '../../personas/muro/convivencia.ts'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { fraseDeFallo } from '../../shell/errores.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { TOPE_COMENTARIO_PLAN, usarComentariosPlan } from './comentarios.ts'

/** Lo que a otros les dijo el pasaje de ese día, y a mí. Lo que se escribe sigue ahí al cambiar de día. */
export function ComentariosDelDia({ plan, dia }: { plan: string; dia: number }) {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const sinCuenta = usarCuenta(cuenta => cuenta === null)
  return (
    <section className="grupo grid gap-4">
      <Etiqueta como="h2">coméntalo · día {dia}</Etiqueta>
      {sinCuenta && <p className="nota">Entra con tu cuenta para comentar y leer a tus hermanos.</p>}
      {yo && <Hilo plan={plan} dia={dia} yo={yo} />}
    </section>
  )
}

function Hilo({ plan, dia, yo }: { plan: string; dia: number; yo: string }) {
  const { fase, lista, repetir, enviar, borrar } = usarComentariosPlan(plan, dia, yo)
  const modera = usarPuedoModerar('borrar')
  const bloqueados = usarBloqueados()
  const [texto, setTexto] = useState('')
  const [enviando, setEnviando] = useState(false)
  const [fallo, setFallo] = useState('')
  const seLeen = lista.filter(({ uid }) => !bloqueados.includes(uid))

  async function comentar() {
    setEnviando(true)
    setFallo('')
    try {
      await enviar(texto)
      setTexto(actual => (actual === texto ? '' : actual))
    } catch (error) {
      setFallo(fraseDeFallo(error, SIN_PERFIL, 'No se pudo enviar.'))
    }
    setEnviando(false)
  }

  return (
    <>
      <AreaTexto
        className="gente field-sizing-content"
        rows={2}
        maxLength={TOPE_COMENTARIO_PLAN}
        aria-label="Tu comentario"
        placeholder="¿Qué te habló Dios con este pasaje?"
        value={texto}
        onInput={({ currentTarget }) => setTexto(currentTarget.value)}
      />
      <AyudaSi texto={texto} />
      <Boton
        deshabilitado={enviando || (texto.trim().length < 2 && 'Escribe antes algo.')}
        onClick={comentar}
      >
        {enviando ? 'Enviando…' : 'Comentar'}
      </Boton>
      {fallo && <Perdido>{fallo}</Perdido>}
      {fase === 'cargando' && <Espera>Buscando…</Espera>}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudieron cargar los comentarios.
        </Perdido>
      )}
      {fase === 'lista' && seLeen.length === 0 && <p className="nota">Sé el primero en comentar este día.</p>}
      <ul className="grid gap-4 empty:hidden">
        {seLeen.map(comentario => (
          <Comentario
            key={comentario.id}
            comentario={comentario}
            esMio={comentario.uid === yo}
            alBorrar={
              comentario.uid === yo || modera
                ? () => {
                    setFallo('')
                    borrar(comentario.id).catch(() => setFallo('No se pudo borrar.'))
                  }
                : undefined
            }
          />
        ))}
      </ul>
    </>
  )
}

const SIN_PERFIL = { 'sin-perfil': 'Primero crea tu perfil (Más → Mi cuenta).' }
