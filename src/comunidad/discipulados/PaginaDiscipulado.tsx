import './discipulados.css'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { Casilla } from '../../shell/kit/encender.tsx'
import { Velita } from '../../shell/kit/luz.tsx'
import { ChatDeGrupo } from '../chat/ChatDeGrupo.tsx'
import { BotonesDeCitas } from './BotonesDeCitas.tsx'
import { type Discipulado, leerRachaDePareja, marcarSemana, semanaEnCurso } from './discipulados.ts'
import { elOtro, porDondeVan } from './MisDiscipulados.tsx'
import { SEMANAS_PRIMEROS_PASOS, type SemanaDePasos } from './primerosPasos.ts'

interface Props {
  pareja: Discipulado
  yo: string
  alCerrar: () => void
}

/** El camino de dos: por qué semana van, qué hablar en ella y su racha juntos. */
export function PaginaDiscipulado({ pareja, yo, alCerrar }: Props) {
  const { soyMentor, suNombre } = elOtro(pareja, yo)
  const enCurso = semanaEnCurso(pareja)
  const deAhora = SEMANAS_PRIMEROS_PASOS.at(enCurso)

  function marcar(semana: number, hecha: boolean) {
    marcarSemana(pareja, semana, hecha).catch(() => mostrarAviso('No se pudo guardar. Revisa la conexión.'))
  }

  return (
    <PaginaConVuelta
      titulo={suNombre}
      nota={`${soyMentor ? 'Tu discípulo' : 'Tu mentor'} · Primeros pasos · ${porDondeVan(pareja)}`}
      volverA="Juntos"
      alCerrar={alCerrar}
    >
      <Racha pareja={pareja} />
      <p className="ocho-semanas" role="img" aria-label="Avance de Primeros pasos">
        {SEMANAS_PRIMEROS_PASOS.map(({ titulo }, semana) => (
          <i
            key={titulo}
            className={pareja.pasos.includes(semana) ? 'si' : semana === enCurso ? 'ahora' : undefined}
          />
        ))}
      </p>
      {deAhora ? (
        <section className="grupo">
          <Semana {...deAhora} />
          {soyMentor ? (
            <Boton variante="fuerte" ancho className="arriba" onClick={() => marcar(enCurso, true)}>
              ✓ Ya lo hablamos
            </Boton>
          ) : (
            <p className="nota arriba">Tu mentor la marca cuando la hayan hablado.</p>
          )}
        </section>
      ) : (
        <p className="grupo">🎉 ¡Terminaron las 8 semanas! Gloria a Dios. Sigan caminando juntos.</p>
      )}
      <div className="lista corta grupo">
        <ChatDeGrupo com={`disc:${pareja.id}`} titulo={`Tú y ${primerNombre(suNombre)}`} />
      </div>
      <div className="grupo">
        <Desplegable id="primeros-pasos" titulo="Ver las 8 semanas">
          <ol>
            {SEMANAS_PRIMEROS_PASOS.map(({ icono, titulo }, semana) => {
              const hablada = pareja.pasos.includes(semana)
              const nombre = `${semana + 1}. ${icono} ${titulo}`
              return (
                <li key={titulo} className={hablada ? 'text-tenue' : undefined}>
                  {soyMentor ? (
                    <Casilla
                      aria-label={`Semana ${semana + 1} hablada`}
                      checked={hablada}
                      onChange={({ currentTarget }) => marcar(semana, currentTarget.checked)}
                    >
                      {nombre}
                    </Casilla>
                  ) : (
                    <p className="py-2">
                      {hablada ? '✓' : '·'} {nombre}
                    </p>
                  )}
                </li>
              )
            })}
          </ol>
        </Desplegable>
      </div>
    </PaginaConVuelta>
  )
}

function Racha({ pareja: { mentor, discipulo } }: { pareja: Discipulado }) {
  const { fase, valor: racha = null } = usarPregunta(leerRachaDePareja, mentor, discipulo)
  if (fase === 'cargando') return <p className="arriba">…</p>
  if (racha === null) return <p className="nota arriba">— la racha se ve cuando los dos son del devocional</p>
  return (
    <p className="arriba flex items-center gap-2">
      <Velita encendida={racha > 0} /> {racha} {racha === 1 ? 'día juntos' : 'días juntos'} en el devocional
    </p>
  )
}

function Semana({ icono, titulo, idea, citas, pregunta, hacer }: SemanaDePasos) {
  return (
    <>
      <p className="etiqueta ahora">Esta semana</p>
      <h2 className="nombre">
        {icono} {titulo}
      </h2>
      <p className="mt-3">{idea}</p>
      <BotonesDeCitas citas={citas} />
      <dl className="mt-3 grid gap-3">
        <div>
          <dt className="nota">Para conversar</dt>
          <dd>{pregunta}</dd>
        </div>
        <div>
          <dt className="nota">Para hacer</dt>
          <dd>{hacer}</dd>
        </div>
      </dl>
    </>
  )
}
