/*
 * Shows how a lesson just finished went, celebrates it and offers what to do next. The score, the
 * seal and whether it was the first time arrive in fin, while the module's count, the streak and
 * the next lesson are worked out again from progreso. The main button leads to the seal if one was
 * won, otherwise to another lesson if one fits today; going back to the Escuela is possible in
 * every case.
 */
import { type CSSProperties, useEffect, useRef } from 'react'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Velita } from '../../shell/kit/luz.tsx'
import { usarYaPintada } from '../../shell/movimiento/usarYaPintada.ts'
import { moduloDe } from '../contenido/cargar.ts'
import type { LeccionEscuela } from '../contenido/formas.ts'
import { hechasDe, loDeHoy } from '../inicio/deHoy.ts'
import type { PropsVista } from '../pantalla/props.ts'
import { alInicio, irA } from '../pantalla/vista.ts'
import { carasEncendidas, LlamaModulo } from '../piezas/LlamaModulo.tsx'
import { hoyCuenta } from '../progreso/racha.ts'
import { AvisoParaHoy } from './AvisoParaHoy.tsx'
import { Paso } from './Clase.tsx'

export interface Fin {
  aciertos: number
  /** No se había hecho nunca: la llama de su módulo gana una cara. */
  nueva: boolean
  /** El módulo del que se acaba de ganar el sello. */
  sello?: number
}

/**
 * Indexed by the number of right answers, from 0 to 3, so it needs one entry more than there are
 * questions.
 */
const TITULARES = ['¡Lo lograste!', '¡Lo lograste!', '¡Muy bien!', '¡Las tres a la primera!']
const TRAS_VERLA_MS = 120

export function ResultadoLeccion({
  leccion,
  fin,
  indice,
  progreso,
  hoy,
}: Omit<PropsVista, 'nombre'> & { leccion: LeccionEscuela; fin: Fin }) {
  const { id, ideaClave, paraHoy, preguntas } = leccion
  const { aciertos, nueva, sello } = fin
  const llama = useRef<HTMLDivElement>(null)
  // The empty list makes this run on arrival only, not each time progreso changes. Leaving before
  // the delay ends cancels the celebration.
  useEffect(() => {
    // The flame is measured when the timer fires, not when it is set, so the celebration gets its
    // position at that moment.
    const reloj = setTimeout(() => celebrarDia(llama.current?.getBoundingClientRect()), TRAS_VERLA_MS)
    return () => clearTimeout(reloj)
  }, [])

  const pintada = usarYaPintada()
  // The assertion relies on the lesson's module being in the index; the next line would throw
  // without it.
  const { lecciones } = indice.modulos.find(({ n }) => n === moduloDe(id))!
  const hechas = hechasDe({ lecciones }, progreso)
  // Starts one short so that the new face is seen lighting up. If this was the third lesson done,
  // hechas is 3 and the flame gets 2 until pintada is true, then 3. A repeated lesson adds no
  // face, so it shows the full count from the start.
  const seVen = nueva && !pintada ? hechas - 1 : hechas
  const toca = loDeHoy(indice, progreso, hoy)
  // Undefined both when no lesson is left and when today's limit is reached, so either case hides
  // the button to continue.
  const otra = toca.cabe ? toca.leccion?.id : undefined
  const seguidos = toca.racha.n
  // With something to go on to, the return button gives up the strong style to the one above it.
  const seguir = sello !== undefined || otra !== undefined

  return (
    <>
      <Paso nombre={`Lección ${id} completada`} direccion={1} className="pagina fin-de-clase">
        <div
          className="horizonte"
          style={{ '--van': carasEncendidas(hechas, lecciones.length) } as CSSProperties}
          ref={llama}
        >
          <LlamaModulo hechas={seVen} lecciones={lecciones.length} />
        </div>
        <p className="etiqueta vivo">Lección {id} completada</p>
        <h1 className="nombre">{TITULARES[aciertos]}</h1>
        <p className="titulo">{ideaClave}</p>
        <dl className="dos-cifras">
          <div>
            <dt>Aciertos</dt>
            <dd>
              {aciertos}/{preguntas.length}
            </dd>
          </div>
          {/* Quien empieza en sábado aún no lleva ninguno. */}
          {seguidos > 0 && (
            <div>
              <dt>Días seguidos</dt>
              <dd>
                <Velita encendida={hoyCuenta(progreso, hoy)} />
                {seguidos}
              </dd>
            </div>
          )}
        </dl>
        {/* Hacerla otra vez no cambia cuándo vuelven. */}
        {nueva && (
          <p className="nota">
            {aciertos < preguntas.length
              ? 'Las que fallaste vuelven en 3 días, en el repaso.'
              : 'Sus preguntas vuelven en 7 días, para que se queden.'}
          </p>
        )}
        <AvisoParaHoy paraHoy={paraHoy} />
      </Paso>
      <footer className="pie">
        {sello !== undefined ? (
          <Boton variante="fuerte" ancho onClick={() => irA({ tipo: 'sello', n: sello, nuevo: true })}>
            🏅 ¡Ganaste el sello! Ver tu certificado
          </Boton>
        ) : (
          otra && (
            <Boton variante="fuerte" ancho onClick={() => irA({ tipo: 'leccion', id: otra })}>
              Seguir con la {otra}
            </Boton>
          )
        )}
        <Boton variante={seguir ? 'fantasma' : 'fuerte'} ancho onClick={alInicio}>
          Volver a la Escuela
        </Boton>
      </footer>
    </>
  )
}
