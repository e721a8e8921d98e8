/*
 * Walks through a review made of a single question, with extra steps when the answer is a fall. A
 * kept day goes from pregunta to limpio; a fall goes through donde and arrepentimiento to cierre,
 * whose page depends on arrepentido. The steps only change local state, and no button leads back
 * to an earlier one. The final button calls cerrar, which turns the path taken into a Repaso and
 * passes it on with the note.
 */
import { useState } from 'react'
import type { PlanDisciplina, RegistroPlan } from '../../documento/tipos.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Horizonte } from '../../shell/kit/luz.tsx'
import { NotaDeRepaso, PaginaDeRepaso, usarNota } from './PaginaDeRepaso.tsx'
import { versiculo } from './plantillas/versiculos.ts'
import { enFrase, type Repaso, repasoDeSantidad } from './repaso.ts'
import { Versiculo } from './Versiculo.tsx'

interface Props {
  plan: PlanDisciplina
  /** El repaso que ya se hizo hoy. */
  registro: RegistroPlan | null
  /** Los de los últimos 30 días, hoy incluido, sin contar este repaso. */
  restauradosEsteMes: number
  onGuardar: (repaso: Repaso, nota: string, publicar: boolean) => void
  onCerrar: () => void
}

/** Una pregunta y, si cayó, el camino de vuelta. */
export function RepasoDeSantidad({ plan, registro, restauradosEsteMes, onGuardar, onCerrar }: Props) {
  // Decides which page is returned below. The order of the branches matters: the last return
  // serves both limpio and a repented cierre, and relies on the others having returned first.
  const [paso, setPaso] = useState<'pregunta' | 'donde' | 'arrepentimiento' | 'limpio' | 'cierre'>('pregunta')
  // Seeded with the places marked earlier today, so a repeated review shows them pressed. They
  // count only if this review also ends in a fall.
  const [caidas, setCaidas] = useState(registro?.caidas ?? [])
  // Starts false even when today's earlier review was a restored one: the question is asked again
  // each time.
  const [arrepentido, setArrepentido] = useState(false)
  const nota = usarNota()
  const marco = { plan, onCerrar }
  const cerrar = () => {
    // null stands for a day without a fall, so places marked earlier are dropped on the limpio
    // path. From cierre, donde may be empty, because the step that asks for it can be passed
    // without marking any.
    const caida = paso === 'cierre' ? { donde: caidas, arrepentido } : null
    onGuardar(repasoDeSantidad(plan, caida), nota.texto.trim(), nota.publicar)
  }
  // The closing pages share one nota, so what was written before pressing «Acabo de hacerlo» is
  // still in the field on the next page.
  const escribir = (ejemplo: string) => (
    <NotaDeRepaso nota={nota} nombre="Si quieres, escríbelo" ejemplo={ejemplo}>
      Se guarda en tu diario. No lo ve nadie más, salvo que la publiques aquí abajo.
    </NotaDeRepaso>
  )

  if (paso === 'pregunta') {
    const batalla = plan.puntos.filter(({ id }) => plan.debilidades.includes(id))
    return (
      <PaginaDeRepaso
        paso={paso}
        {...marco}
        pie={
          <div className="dos">
            <Boton onClick={() => setPaso('limpio')}>Sí, la guardé</Boton>
            <Boton onClick={() => setPaso('donde')}>Hoy caí</Boton>
          </div>
        }
      >
        <div className="al-pie">
          <h2 className="nombre">¿Guardaste hoy tu santidad delante de Dios?</h2>
          <p className="mt-3">
            Responde con sinceridad. Nadie más va a ver esto, y lo que digas aquí no cambia lo que Él ya sabe.
          </p>
          {batalla.length > 0 && (
            <p className="nota mt-3">
              Tu batalla declarada:{' '}
              <b className="claro">{batalla.map(({ texto }) => enFrase(texto)).join(' · ')}</b>
            </p>
          )}
        </div>
      </PaginaDeRepaso>
    )
  }

  if (paso === 'donde') {
    return (
      <PaginaDeRepaso
        paso={paso}
        {...marco}
        pie={
          <Boton variante="fuerte" ancho onClick={() => setPaso('arrepentimiento')}>
            Seguir
          </Boton>
        }
      >
        <h2 className="titulo mt-8 mb-3">No estás solo en esto y no te descalifica.</h2>
        <p>Si quieres, señala dónde fue. Sirve para ver el patrón, no para juzgarte.</p>
        <ul className="lista donde-fue mt-3">
          {plan.puntos.map(({ id, texto }) => {
            const aqui = caidas.includes(id)
            return (
              <li key={id}>
                <Fila
                  nombre={texto}
                  detalle={plan.debilidades.includes(id) && '★ tu batalla'}
                  acto={<span>{aqui && 'aquí'}</span>}
                  aria-pressed={aqui}
                  onClick={() => setCaidas(aqui ? caidas.filter(otro => otro !== id) : [...caidas, id])}
                />
              </li>
            )
          })}
        </ul>
      </PaginaDeRepaso>
    )
  }

  if (paso === 'arrepentimiento') {
    // Both updates happen in one click and React applies them together, so cierre is first drawn
    // with the answer already in place.
    const responder = (si: boolean) => {
      setArrepentido(si)
      setPaso('cierre')
    }
    return (
      <PaginaDeRepaso
        paso={paso}
        {...marco}
        pie={
          <div className="grid gap-3">
            <Boton ancho className="min-h-mayor" onClick={() => responder(true)}>
              Sí, me arrepentí de corazón
            </Boton>
            <Boton ancho className="min-h-mayor" onClick={() => responder(false)}>
              Todavía no
            </Boton>
          </div>
        }
      >
        <div className="al-pie">
          <h2 className="nombre">¿Lo llevaste delante de Dios en oración de arrepentimiento?</h2>
          <p className="mt-3">Esto es lo que decide el día. No la caída: lo que hiciste con ella.</p>
        </div>
      </PaginaDeRepaso>
    )
  }

  // Pressing «Acabo de hacerlo» sets arrepentido while paso stays at cierre, so the next render
  // skips this branch and shows the restored page; closing from there saves the fall as repented.
  // The frame gets its own paso value here, so its content is rebuilt on that change.
  if (paso === 'cierre' && !arrepentido) {
    return (
      <PaginaDeRepaso
        paso="todavia"
        {...marco}
        pie={
          <>
            {escribir('Qué pasó hoy, y qué necesito de Dios...')}
            <Boton variante="fuerte" ancho onClick={() => setArrepentido(true)}>
              Acabo de hacerlo
            </Boton>
            <Boton variante="fantasma" ancho onClick={cerrar}>
              Cerrar el día
            </Boton>
          </>
        }
      >
        <Horizonte encendido={false} />
        <p className="etiqueta">la racha se rompe hoy</p>
        <h2 className="nombre">Pero la relación no.</h2>
        <p className="mt-2">
          Lo que se rompe es una cuenta de días; lo otro sigue intacto y te está esperando.
        </p>
        <Versiculo {...versiculo('Salmos 34:18')} />
        <p className="arriba">
          Puedes hacerlo ahora mismo. No hacen falta palabras bonitas: dile lo que hay, pide perdón, y pídele
          fuerza para mañana.
        </p>
      </PaginaDeRepaso>
    )
  }

  const limpio = paso === 'limpio'
  // Takes away today's earlier review if it was already restored, so that redoing it does not
  // count the day twice. A total of 5 with today among them gives 4, which reaches the warning and
  // reads as 5 days once this one is added; a total of 4 without today gives the same.
  const restaurados = restauradosEsteMes - (registro?.restaurado ? 1 : 0)
  return (
    <PaginaDeRepaso
      paso="en pie"
      {...marco}
      pie={
        <>
          {escribir(
            limpio ? 'Qué me ayudó hoy a mantenerme en pie...' : 'Qué me llevó ahí, y qué le dije a Dios...',
          )}
          <Boton variante="fuerte" ancho onClick={cerrar}>
            Cerrar el día
          </Boton>
        </>
      }
    >
      <Horizonte encendido />
      {limpio ? (
        <>
          <p className="etiqueta vivo">día guardado</p>
          <h2 className="nombre">Bien.</h2>
          <p className="mt-2">Nadie lo vio, y no hace falta: lo viste tú y lo vio Él.</p>
          <Versiculo {...versiculo('Santiago 1:12')} />
        </>
      ) : (
        <>
          <p className="etiqueta vivo">restaurado</p>
          <h2 className="nombre">Tu racha sigue en pie.</h2>
          <p className="mt-2">No por lo que hiciste, sino por su misericordia. Levántate y sigue.</p>
          <Versiculo {...versiculo('1 Juan 1:9')} />
          {restaurados >= 4 && (
            <p className="nota arriba">
              Llevas <b className="claro">{restaurados + 1} días restaurados</b> este mes. Su misericordia no
              se agota — pero volver tan seguido por lo mismo es un aviso. Mira qué te está llevando ahí, y
              quita de en medio lo que haga falta.
            </p>
          )}
        </>
      )}
    </PaginaDeRepaso>
  )
}
