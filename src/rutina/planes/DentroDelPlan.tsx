import Star from 'lucide-react/icons/star'
import X from 'lucide-react/icons/x'
import { useState } from 'react'
import { idAlAzar } from '../../documento/documento.ts'
import type { DatosLocales, EstadoPlan, PlanDisciplina } from '../../documento/tipos.ts'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto, ConEtiqueta, Entrada } from '../../shell/kit/campos.tsx'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { ponerBorrador, usarBorrador } from '../diario/borradores.ts'
import { etiquetaDeDia } from '../diario/diario.ts'
import { BotonDictar } from '../dictado/BotonDictar.tsx'
import { CampoHora } from '../editor/campos.tsx'
import { CasillaPublicar } from './CasillaPublicar.tsx'
import { cuentaDeLaBatalla } from './estado.ts'

interface Props {
  plan: PlanDisciplina
  datos: DatosLocales
  ahora: Date
  onCambiar: (plan: PlanDisciplina) => void
  onAnotar: (texto: string, publicar: boolean) => void
}

const FINALES: Partial<Record<EstadoPlan, string>> = {
  ganado: ' · día guardado',
  restaurado: ' · restaurado',
  fallado: ' · día caído',
}

export function EscribirSobrePlan({ plan, datos, ahora, onAnotar }: Omit<Props, 'onCambiar'>) {
  const borrador = `plan:${plan.id}`
  const escrito = usarBorrador(borrador) ?? ''
  const [publicar, setPublicar] = useState(false)
  const texto = escrito.trim()
  const notas = (datos.notas ?? []).filter(nota => nota.plan === plan.id)
  const ultimas = notas.toSorted((una, otra) => otra.momento - una.momento).slice(0, 5)
  const hoy = claveDeFecha(ahora)
  return (
    <Desplegable
      id="plan-notas"
      titulo="✍️ escribe sobre este plan"
      resumen={notas.length > 0 && `${notas.length} ${notas.length === 1 ? 'nota' : 'notas'} en tu diario`}
    >
      <form
        onSubmit={evento => {
          evento.preventDefault()
          if (!texto) return
          onAnotar(texto, publicar)
          ponerBorrador(borrador)
          setPublicar(false)
        }}
      >
        <AreaTexto
          rows={2}
          className="field-sizing-content"
          aria-label="Escribe sobre este plan"
          placeholder="Lo que quieras dejar anotado hoy..."
          value={escrito}
          onChange={({ target }) => ponerBorrador(borrador, target.value || undefined)}
        />
        <BotonDictar valor={escrito} onTexto={texto => ponerBorrador(borrador, texto)} />
        <AyudaSi texto={escrito} />
        <CasillaPublicar valor={publicar} onCambiar={setPublicar} hayTexto={texto !== ''} />
        <Boton tipo="submit" ancho className="arriba" deshabilitado={!texto && 'Escribe antes la nota.'}>
          {publicar && texto ? 'Guardar y publicar' : 'Guardar en mi diario'}
        </Boton>
      </form>
      {ultimas.length > 0 && (
        <div className="arriba">
          <Etiqueta como="h3">lo que llevas escrito</Etiqueta>
          {ultimas.map(nota => (
            <article key={nota.id} className="mt-3">
              <p className="etiqueta">
                {etiquetaDeDia(nota.fecha, hoy)}
                {nota.estado && FINALES[nota.estado]}
              </p>
              <p className="gente whitespace-pre-line wrap-anywhere">{nota.texto}</p>
            </article>
          ))}
        </div>
      )}
    </Desplegable>
  )
}

const CABEN = 8

/** En el plan propio, lo que se repasa lo escribe la persona. */
export function MisPreguntas({ plan, onCambiar }: Pick<Props, 'plan' | 'onCambiar'>) {
  const { puntos, debilidades } = plan
  const [texto, setTexto] = useState('')
  const nueva = texto.trim()
  return (
    <Desplegable id="plan-preguntas" titulo="❓ lo que repaso cada noche" abierta>
      <div className="lista corta">
        {puntos.map(({ id, texto }) => (
          <Fila
            key={id}
            nombre={texto}
            acto={
              <button
                type="button"
                className="solo toque"
                aria-label={`Quitar: ${texto}`}
                onClick={() =>
                  onCambiar({
                    ...plan,
                    puntos: puntos.filter(otro => otro.id !== id),
                    debilidades: debilidades.filter(otra => otra !== id),
                  })
                }
              >
                <X />
              </button>
            }
          />
        ))}
      </div>
      {puntos.length < CABEN && (
        <form
          className="arriba"
          onSubmit={evento => {
            evento.preventDefault()
            if (!nueva) return
            onCambiar({
              ...plan,
              puntos: [...puntos, { id: idAlAzar(), texto: nueva, versiculo: '', cita: '' }],
            })
            setTexto('')
          }}
        >
          <ConEtiqueta etiqueta="Algo de tu día que se conteste con sí o no">
            <Entrada
              maxLength={120}
              placeholder="Hoy escuché sin mirar el teléfono."
              value={texto}
              onInput={({ currentTarget }) => setTexto(currentTarget.value)}
            />
          </ConEtiqueta>
          <Boton
            tipo="submit"
            ancho
            className="mt-3"
            deshabilitado={!nueva && 'Escribe antes qué vas a repasar.'}
          >
            Añadir
          </Boton>
        </form>
      )}
    </Desplegable>
  )
}

/** Los puntos donde la persona dice que es más débil. */
export function MiBatalla({ plan, datos, ahora, onCambiar }: Omit<Props, 'onAnotar'>) {
  const { puntos, debilidades } = plan
  const { vencidos, caidos } = cuentaDeLaBatalla(plan, datos, 30, ahora)
  return (
    <Desplegable id="plan-batalla" titulo="⚔️ mi batalla">
      <p>
        Cada uno tiene la suya, y no es la misma para todos. Marca dónde está tu mayor debilidad: se te
        preguntará siempre por ella y vencer ahí es la victoria que más cuenta.
      </p>
      <ul className="lista corta batalla">
        {puntos.map(({ id, texto }) => {
          const marcado = debilidades.includes(id)
          return (
            <li key={id}>
              <Fila
                margen={<Star />}
                nombre={texto}
                aria-pressed={marcado}
                onClick={() =>
                  onCambiar({
                    ...plan,
                    debilidades: marcado ? debilidades.filter(otro => otro !== id) : [...debilidades, id],
                  })
                }
              />
            </li>
          )
        })}
      </ul>
      {debilidades.length === 0 && (
        <p className="nota">
          Sin marcar todavía. No pasa nada por reconocerla: el que sabe dónde es débil ya está peleando mejor
          que el que lo niega.
        </p>
      )}
      {debilidades.length > 0 && vencidos + caidos > 0 && (
        <p className="nota">
          En tu batalla llevas{' '}
          <b className="claro">
            {vencidos} {vencidos === 1 ? 'día vencido' : 'días vencidos'}
          </b>
          {caidos > 0 && (
            <>
              {' '}
              y{' '}
              <b className="claro">
                {caidos} {caidos === 1 ? 'caído' : 'caídos'}
              </b>
            </>
          )}{' '}
          en los últimos 30.
        </p>
      )}
    </Desplegable>
  )
}

export function HorasDelPlan({ plan, onCambiar }: Pick<Props, 'plan' | 'onCambiar'>) {
  const { compromisos, puntos, horaExamen } = plan
  const conRepaso = puntos.length > 0
  if (compromisos.length === 0 && !conRepaso) return null
  const resumen = [
    ...compromisos.map(({ nombre, hora }) => `${nombre} a las ${hora}`),
    ...(conRepaso ? [`repaso a las ${horaExamen}`] : []),
  ].join(' · ')
  return (
    <Desplegable
      id="plan-horas"
      titulo="⏰ a qué hora"
      resumen={resumen.charAt(0).toUpperCase() + resumen.slice(1)}
    >
      {compromisos.map(({ id, nombre, hora }) => (
        <Hora
          key={id}
          nombre={nombre}
          hora={hora}
          alCambiar={hora =>
            onCambiar({
              ...plan,
              compromisos: compromisos.map(otro => (otro.id === id ? { ...otro, hora } : otro)),
            })
          }
        />
      ))}
      {conRepaso && (
        <Hora
          nombre="Recordatorio del repaso"
          hora={horaExamen}
          alCambiar={horaExamen => onCambiar({ ...plan, horaExamen })}
        />
      )}
    </Desplegable>
  )
}

interface PropsHora {
  nombre: string
  hora: string
  alCambiar: (hora: string) => void
}

function Hora({ nombre, hora, alCambiar }: PropsHora) {
  return (
    <div className="arriba hora-de-plan">
      <ConEtiqueta etiqueta={nombre}>
        <CampoHora hora={hora} alCambiar={alCambiar} />
      </ConEtiqueta>
    </div>
  )
}
