/*
 * Draws the page of one module: its heading and progress, its story when there is one, its
 * lessons, and a button to the seal once progreso holds one for it. loDeHoy works out which lesson
 * comes next and whether another may still be started today. Both facts go down to the rows, and
 * each row derives from them its look, its label and what a tap does: open the lesson, or show a
 * notice saying why it stays shut.
 */
import './inicio.css'
import Check from 'lucide-react/icons/check'
import ChevronRight from 'lucide-react/icons/chevron-right'
import Lock from 'lucide-react/icons/lock'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { usarAtras } from '../../shell/capas/atras.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Subpantalla } from '../../shell/pantallas/Subpantalla.tsx'
import { cargarModulo } from '../contenido/cargar.ts'
import type { LeccionDelIndice, ModuloDelIndice } from '../contenido/formas.ts'
import type { PropsVista } from '../pantalla/props.ts'
import { alInicio, irA } from '../pantalla/vista.ts'
import { Lacre } from '../piezas/Lacre.tsx'
import { LlamaModulo } from '../piezas/LlamaModulo.tsx'
import { hechasDe, loDeHoy } from './deHoy.ts'
import { HistoriaModulo } from './HistoriaModulo.tsx'

interface Props extends PropsVista {
  modulo: ModuloDelIndice
}

/** Un módulo: su llama, su historia si la tiene, y sus lecciones. */
export function VistaModulo({ modulo, indice, progreso, hoy, nombre }: Props) {
  usarAtras(true, alInicio)
  // Sus lecciones se podrán abrir sin red.
  usarPregunta(cargarModulo, String(modulo.n))
  // The search covers the whole index, so leccion may belong to another module, or be undefined
  // when none is left. No row here is then the next one.
  const { leccion, cabe } = loDeHoy(indice, progreso, hoy)
  const { n, titulo, emoji, historia, lecciones } = modulo
  return (
    <Subpantalla volverA="Escuela" onVolver={alInicio}>
      <header className="cabeza-modulo">
        <div>
          <p className="etiqueta">Módulo {n}</p>
          <h1 className="nombre">
            <span className="signo">{emoji}</span> {titulo}
          </h1>
        </div>
        <LlamaModulo hechas={hechasDe(modulo, progreso)} lecciones={lecciones.length} />
      </header>
      {historia && <HistoriaModulo modulo={n} titulo={historia.titulo} nombre={nombre} />}
      <section className="lista corta arriba" aria-label="Lecciones">
        {lecciones.map(una => (
          <Leccion
            key={una.id}
            leccion={una}
            hecha={Boolean(progreso.hechas[una.id])}
            esLaSiguiente={una.id === leccion?.id}
            cabe={cabe}
          />
        ))}
      </section>
      {progreso.sellos[n] && (
        <button type="button" className="ver-sello toque arriba" onClick={() => irA({ tipo: 'sello', n })}>
          <Lacre signo={emoji} />
          <span>Ver tu sello y el certificado</span>
          <ChevronRight />
        </button>
      )}
    </Subpantalla>
  )
}

interface PropsLeccion {
  leccion: LeccionDelIndice
  hecha: boolean
  esLaSiguiente: boolean
  /** Hoy se puede empezar otra. */
  cabe: boolean
}

function Leccion({ leccion, hecha, esLaSiguiente, cabe }: PropsLeccion) {
  const { id, titulo, citas, sensible, lista } = leccion
  const deHoy = esLaSiguiente && cabe
  // A done lesson doesn't depend on cabe, so going over it again isn't held back by the limit on
  // new ones.
  const seAbre = lista && (hecha || deHoy)
  // Done wins over today. For an undone, listed lesson that is next while cabe is false, this
  // gives 'luego', the label 'Mañana' and the notice 'Se abre mañana.'.
  const como = hecha ? 'hecha' : deHoy ? 'de-hoy' : 'luego'
  return (
    <Fila
      className={`leccion-escuela ${como}`}
      margen={hecha ? <Check aria-label="Hecha" /> : id}
      nombre={titulo}
      detalle={citas.join(' · ') + (sensible ? ' · con nota para tu iglesia' : '')}
      acto={acto()}
      onClick={() => (seAbre ? irA({ tipo: 'leccion', id }) : mostrarAviso(porQueNo()))}
    />
  )

  // Runs only when seAbre is false. With lista true, that means undone and not for today, so if it
  // is the next one the only obstacle left is cabe.
  function porQueNo() {
    if (!lista) return 'Esta lección llega muy pronto.'
    return esLaSiguiente ? 'Se abre mañana.' : 'Se abre al hacer las de antes.'
  }

  function acto() {
    if (hecha) return 'Repasar'
    if (!lista) return 'Muy pronto'
    if (!esLaSiguiente) return <Lock aria-label="Se abre al hacer las de antes" />
    if (!cabe) return 'Mañana'
    return (
      <>
        Hoy <ChevronRight />
      </>
    )
  }
}
