/*
 * Gathers in one sheet what surrounds the reading: streak, letter size, colours, translation,
 * marked verses, the caller's extras and the year plan. It keeps no state of its own: the streak
 * is worked out from the props on each render, and moving elsewhere is left to the callbacks. The
 * letter, appearance and translation controls read and change their own shared settings, so
 * nothing is passed to them.
 */
import ChevronRight from 'lucide-react/icons/chevron-right'
import Highlighter from 'lucide-react/icons/highlighter'
import type { ReactNode } from 'react'
import type { DatosBiblia } from '../documento/tipos.ts'
import { BotonRachaGrande } from '../rutina/racha/BotonRachaGrande.tsx'
import { detalleDeRachas, diasSeguidosHasta } from '../rutina/rachas.ts'
import { Hoja } from '../shell/capas/Hoja.tsx'
import { fechaDeClave } from '../shell/fechas.ts'
import { Fila } from '../shell/kit/Fila.tsx'
import { AspectoLectura } from './aspecto/AspectoLectura.tsx'
import { BotonesDeLetra } from './aspecto/BotonesDeLetra.tsx'
import { TarjetaPlanBiblia } from './plan/TarjetaPlanBiblia.tsx'
import { SelectorTraduccion } from './SelectorTraduccion.tsx'
import { AVISO_NBV } from './versiones.ts'

interface Props {
  datos: DatosBiblia
  /**
   * A day key in the same form as the streak's days: it is parsed to count back and also searched
   * for as it is.
   */
  hoy: string
  alLeer: (cod: string, cap: number) => void
  alVerMarcas: () => void
  onCerrar: () => void
  children?: ReactNode
}

/** Lo que acompaña a la lectura y no cabe en su cabecera. */
export function HojaMasBiblia({ datos, hoy, alLeer, alVerMarcas, onCerrar, children }: Props) {
  const dias = detalleDeRachas({ biblia: datos }).biblia
  // The count and today's mark travel separately, so the button can tell whether today is already
  // among the days. Its alIr just closes the sheet, because the Bible is what lies underneath.
  const racha = {
    dias,
    n: diasSeguidosHasta(dias, fechaDeClave(hoy)),
    hoy: dias.includes(hoy),
    alIr: onCerrar,
  }
  // The translation row repeats the condition that SelectorTraduccion checks inside; without it, a
  // label would remain with no control beside it.
  return (
    <Hoja nombre="Más de la Biblia" alCerrar={onCerrar}>
      <BotonRachaGrande id="biblia" {...racha} />
      <Ajuste nombre="Tamaño de la letra">
        <BotonesDeLetra />
      </Ajuste>
      <AspectoLectura />
      {AVISO_NBV.length > 0 && (
        <Ajuste nombre="Traducción">
          <SelectorTraduccion />
        </Ajuste>
      )}
      <Fila
        className="corta"
        margen={<Highlighter />}
        nombre="Mis versículos marcados"
        acto={
          <>
            {datos.marcas.length}
            <ChevronRight className="flecha" />
          </>
        }
        onClick={alVerMarcas}
      />
      {children}
      <TarjetaPlanBiblia plan={datos.plan} hoy={hoy} alLeer={alLeer} />
    </Hoja>
  )
}

/**
 * Label and control sit at opposite ends, and the control wraps onto another line when both do not
 * fit.
 */
function Ajuste({ nombre, children }: { nombre: string; children: ReactNode }) {
  return (
    <div className="flex min-h-15 flex-wrap items-center justify-between gap-x-4">
      <span>{nombre}</span>
      {children}
    </div>
  )
}
