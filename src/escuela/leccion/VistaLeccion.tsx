/*
 * Runs a lesson from loading to result. The lesson comes from cargarLeccion, while the step, the
 * answers and the scroll position live in the shared usarVista store, which is why they outlast a
 * trip to the Bible; the direction of movement and the final result are local. contenido picks the
 * screen in a fixed order: waiting or failure, then result, full reading, and last the steps.
 */
import { useEffect, useLayoutEffect, useState } from 'react'
import { contarLecturaBiblica } from '../../bibliaApp/lecturaBiblica.ts'
import { usarAtras } from '../../shell/capas/atras.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { cargarLeccion, enOrden } from '../contenido/cargar.ts'
import type { PropsVista } from '../pantalla/props.ts'
import { terminarLeccion } from '../pantalla/terminar.ts'
import { alInicio, type LeccionEmpezada, usarVista } from '../pantalla/vista.ts'
import { CabezaClase, Clase } from './Clase.tsx'
import { empezar, PASO, respuestasDe } from './empezada.ts'
import { LecturaCompleta } from './LecturaCompleta.tsx'
import { Pasos } from './Pasos.tsx'
import { type Fin, ResultadoLeccion } from './ResultadoLeccion.tsx'

/** Seis pasos: el vídeo, la Palabra, la enseñanza y tres preguntas. Quien sale a la Biblia vuelve adonde estaba. */
export function VistaLeccion({ id, ...props }: PropsVista & { id: string }) {
  const carga = usarPregunta(cargarLeccion, id)
  const leccion = carga.valor?.leccion
  // A started lesson with another id counts as none, so the effect below replaces it with a fresh
  // one.
  const empezada = usarVista(({ empezada }) => (empezada?.id === id ? empezada : undefined))
  // Undefined until the first move, which tells Paso to restore the scroll position instead of
  // taking the focus.
  const [direccion, setDireccion] = useState<number>()
  const [fin, setFin] = useState<Fin>()

  // A layout effect runs before the browser paints, so a lesson that is already loaded doesn't
  // flash the waiting screen first.
  useLayoutEffect(() => {
    if (leccion && !empezada) usarVista.setState({ empezada: empezar(leccion) })
  }, [leccion, empezada])
  const enLaPalabra = empezada?.paso === PASO.palabra
  // Depends on the boolean alone, so other changes to empezada don't count the reading twice;
  // leaving the step and coming back does count again.
  useEffect(() => {
    if (enLaPalabra) contarLecturaBiblica()
  }, [enLaPalabra])

  function cambiar(cambio: Partial<LeccionEmpezada>) {
    if (empezada) usarVista.setState({ empezada: { ...empezada, ...cambio } })
  }
  function ir(paso: number) {
    setDireccion(paso < empezada!.paso ? -1 : 1)
    cambiar({ paso, leyendo: false, bajado: 0 })
  }
  // paso is left alone, so closing the full reading returns to the step it was opened from.
  function leer(leyendo: boolean) {
    setDireccion(leyendo ? 1 : -1)
    cambiar({ leyendo, bajado: 0 })
  }
  usarAtras(Boolean(empezada?.leyendo && !fin), () => leer(false))

  const { indice, progreso, hoy } = props
  // The index can give the title while the lesson is still loading.
  const titulo = enOrden(indice).find(otra => otra.id === id)?.titulo ?? leccion?.titulo ?? ''

  function terminar() {
    const respuestas = respuestasDe(empezada!)
    // Has to be read before terminarLeccion, since it asks whether the lesson was done before this
    // time.
    const nueva = !progreso.hechas[id]
    const { sello } = terminarLeccion(indice, id, respuestas, hoy)
    // Counts the true values: [true, false, true] gives 2.
    setFin({ aciertos: respuestas.filter(Boolean).length, nueva, sello })
  }

  function contenido() {
    if (!carga.valor || !empezada) {
      return (
        <>
          <CabezaClase cerrar="Cerrar la lección" titulo={`${id} · ${titulo}`} />
          <div className="pagina">
            {carga.fase === 'fallo' ? (
              <Perdido accion={{ texto: 'Volver', hacer: alInicio }}>No se pudo abrir la lección.</Perdido>
            ) : (
              <Espera />
            )}
          </div>
        </>
      )
    }
    const { leccion, modulo } = carga.valor
    if (fin) return <ResultadoLeccion {...props} leccion={leccion} fin={fin} />
    if (empezada.leyendo) {
      return (
        <LecturaCompleta
          leccion={leccion}
          modulo={modulo}
          direccion={direccion}
          onVolver={() => leer(false)}
          onVideo={() => ir(PASO.video)}
          onPreguntas={() => ir(PASO.preguntas)}
        />
      )
    }
    return (
      <Pasos
        leccion={leccion}
        titulo={titulo}
        nombre={props.nombre}
        empezada={empezada}
        hecha={Boolean(progreso.hechas[id])}
        direccion={direccion}
        cambiar={cambiar}
        onIr={ir}
        onLeer={() => leer(true)}
        onTerminar={terminar}
      />
    )
  }
  return <Clase nombre={`Lección ${id}: ${titulo}`}>{contenido()}</Clase>
}
