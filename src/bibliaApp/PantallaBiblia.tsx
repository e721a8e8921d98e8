/*
 * Decides which part of the Bible is on screen and connects the parts to one another. The route
 * from usarRuta holds it all: the view (reader, marks or search), what lies over it, and a number,
 * vez, that tells one opening from another. Children never navigate by themselves; their callbacks
 * become actions for ir, which yields the next route. Reading data comes down through props, and
 * removing a mark goes through cambiarBiblia.
 */
import { type ReactNode, useEffect } from 'react'
import type { DatosBiblia } from '../documento/tipos.ts'
import { recogerFoco } from '../shell/capas/foco.ts'
import { Hoja } from '../shell/capas/Hoja.tsx'
import type { DestinoBiblia } from '../shell/estado/abrirBiblia.ts'
import { avisarBiblia } from '../shell/uso.ts'
import { traerBarra } from './apartarBarra.ts'
import { usarColoresDeLectura } from './aspecto/ajustes.ts'
import { BusquedaBiblia } from './buscar/BusquedaBiblia.tsx'
import { cambiarBiblia } from './cambiarBiblia.ts'
import { SelectorLibroCapitulo } from './elegir/SelectorLibroCapitulo.tsx'
import { HojaMasBiblia } from './HojaMasBiblia.tsx'
import { LectorCapitulo } from './lector/LectorCapitulo.tsx'
import { MisVersiculos } from './marcas/MisVersiculos.tsx'
import { quitarMarca } from './marcas/marcas.ts'
import { TarjetaPlanBiblia } from './plan/TarjetaPlanBiblia.tsx'
import { guardarBiblia } from './texto/guardar.ts'
import { usarRuta } from './usarRuta.ts'
import { usarVersionBiblia } from './versiones.ts'

interface Props {
  /** Lo que se pidió ver. Cada petición es un objeto nuevo. */
  destino?: DestinoBiblia
  /** Por dónde se vuelve: leyendo, está siempre a la vista. */
  vuelta?: ReactNode
  datos: DatosBiblia
  hoy: string
  /** Deja un texto en el diario. */
  onNota: (texto: string) => void
  /** Lo que otros ponen en «Más de la Biblia». */
  children?: ReactNode
}

export function PantallaBiblia({ destino, vuelta, datos, hoy, onNota, children }: Props) {
  const { ruta, ir, volver } = usarRuta(destino)
  const { vista, vez, encima } = ruta
  // The single way to open a place, shared by the reader, selector, marks, search and plan;
  // callers whose results have another shape unpack them first.
  const abrir = (cod: string, cap: number, v?: number) => ir({ tipo: 'abrir', lugar: { cod, cap, v } })
  // Putting nothing on top closes whatever sheet was there and leaves the view beneath.
  const cerrar = () => ir({ tipo: 'poner' })
  // Passing vez makes the automatic theme be resolved again for each opening, and not in the
  // middle of a chapter.
  usarColoresDeLectura(vez)
  const version = usarVersionBiblia()
  // Runs on mount and whenever the translation changes. The void matters: an effect may return
  // only a cleanup function, so the call's result must not leak out.
  useEffect(() => void guardarBiblia(version), [version])
  useEffect(() => avisarBiblia('abrio'), [])

  // A new vez as key discards the whole subtree, so the next view starts with fresh state and the
  // ref runs for a new element. While vez is 0 no ref is attached, and that view neither scrolls
  // nor takes focus. The ref function lives outside the component so that its identity is stable;
  // an inline one would run again on each render and send the reader back to the top.
  return (
    <div key={vez} className="outline-none" ref={vez ? alCambiarDeVista : undefined}>
      {vista.tipo !== 'lector' && vuelta}
      {vista.tipo === 'lector' && (
        <LectorCapitulo
          vuelta={vuelta}
          cod={vista.cod}
          cap={vista.cap}
          verso={vista.v}
          seguir={vista.seguir}
          datos={datos}
          hoy={hoy}
          onNota={onNota}
          conmigo={encima === 'conmigo'}
          alLeerConmigo={abierto => ir({ tipo: 'poner', encima: abierto ? 'conmigo' : undefined })}
          alOcuparse={ocupado => ir({ tipo: 'ocupar', ocupado })}
          alIr={abrir}
          alLibro={() => ir({ tipo: 'poner', encima: 'elegir' })}
          alBuscar={() => ir({ tipo: 'poner', encima: 'escribir' })}
          alInicio={() => ir({ tipo: 'poner', encima: 'hoja' })}
          alPlan={() => ir({ tipo: 'poner', encima: 'plan' })}
        />
      )}
      {vista.tipo === 'marcas' && (
        <MisVersiculos
          marcas={datos.marcas}
          alAbrir={({ cod, cap, v }) => abrir(cod, cap, v)}
          alQuitar={marca =>
            cambiarBiblia(biblia => ({ ...biblia, marcas: quitarMarca(biblia.marcas, marca) }))
          }
          alVolver={volver}
        />
      )}
      {vista.tipo === 'busqueda' && (
        <BusquedaBiblia
          inicial={vista.consulta}
          alAbrir={({ libro, cap, v }) => abrir(libro.cod, cap, v)}
          alVolver={volver}
        />
      )}
      {vista.tipo === 'lector' && (encima === 'elegir' || encima === 'escribir') && (
        <SelectorLibroCapitulo
          cod={vista.cod}
          cap={vista.cap}
          escribir={encima === 'escribir'}
          alIr={abrir}
          alBuscar={consulta => ir({ tipo: 'buscar', consulta })}
          onCerrar={cerrar}
        />
      )}
      {encima === 'plan' && (
        <Hoja nombre="La Biblia en un año" alCerrar={cerrar}>
          <TarjetaPlanBiblia plan={datos.plan} hoy={hoy} alLeer={abrir} />
        </Hoja>
      )}
      {encima === 'hoja' && (
        <HojaMasBiblia
          datos={datos}
          hoy={hoy}
          alLeer={abrir}
          alVerMarcas={() => ir({ tipo: 'marcas' })}
          onCerrar={cerrar}
        >
          {children}
        </HojaMasBiblia>
      )}
    </div>
  )
}

/** La vista nueva empieza por arriba; el lector, si hace falta, baja luego a su versículo. */
function alCambiarDeVista(vista: HTMLElement | null) {
  // The ref is also called with null when the old view goes away; only the arrival matters.
  if (!vista) return
  vista.closest('main')?.scrollTo(0, 0)
  // Besides showing the bar, this forgets earlier gestures, so the reader's own scroll down to a
  // verse does not hide it again.
  traerBarra()
  // The control that had focus may have vanished with the previous view, so focus is gathered into
  // the new one.
  recogerFoco(vista)
}
