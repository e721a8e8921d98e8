/*
 * Opens a sheet with the running version, whether there is a newer one, and what each published
 * version brought. traer gathers the three answers in one go, and until they arrive the sheet
 * shows a search text and a placeholder. The button doesn't update anything itself: it closes the
 * sheet and fires the search event. Historial marks the running entry and the ones that updating
 * would bring.
 */
import { useState } from 'react'
import { usarPuedoModerar } from '../../personas/cuenta/moderar.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Espera } from '../../shell/kit/estados.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { fechaCorta, fechaWeb, nombreInstalado, nombreNativo, versionWeb } from '../identidad.ts'
import { novedadesPara } from '../novedades.ts'
import { type EntradaHistorial, historialDeVersiones, textosDe } from './manifiesto.ts'
import { versionActual } from './versiones.ts'

const VERSIONES_VISIBLES = 6

async function traer() {
  // A failed versionActual becomes undefined so that the history can still show; then neither «Ya
  // salió» nor «Al día» appears, because nueva and seSabe are missing.
  const [actual, historial, base] = await Promise.all([
    versionActual().catch(() => undefined),
    historialDeVersiones(),
    nombreNativo(),
  ])
  // base is null when it matches the installed name, which hides the paragraph about Android's
  // number.
  return { ...actual, historial, base: base === nombreInstalado ? null : base }
}

/** Qué versión se tiene, si hay otra, y lo que trajo cada una. */
export function HojaTuApp({ onCerrar }: { onCerrar: () => void }) {
  const { valor } = usarCarga(traer, [])
  const modera = usarPuedoModerar()

  function buscar() {
    hacerVibrar(12)
    onCerrar()
    dispatchEvent(new Event('pradelo:buscar-actualizacion'))
  }

  return (
    <Hoja nombre="Tu app" alCerrar={onCerrar}>
      <p className="nota">📲 Tu app</p>
      <h2 className="titulo">Pradelo {nombreInstalado}</h2>
      {fechaWeb > 0 && <p className="nota">Publicada el {fechaCorta(fechaWeb, true)}</p>}
      <p className="arriba" role="status">
        {!valor && '🔎 Mirando si hay otra…'}
        {valor?.nueva && `✨ Ya salió la ${valor.nueva}`}
        {valor?.seSabe && !valor.nueva && <span className="text-logro">✓ Al día</span>}
      </p>
      <Boton variante={valor?.nueva ? 'fuerte' : 'normal'} ancho className="mt-3" onClick={buscar}>
        {valor?.nueva ? `⬆️ Actualizar a la ${valor.nueva}` : '🔄 Buscar actualización'}
      </Boton>
      {valor?.base && (
        <p className="nota mt-3">
          Base del teléfono: {valor.base}, el número que sale en los ajustes de Android.
        </p>
      )}
      <h3 className="etiqueta grupo">📜 Novedades de cada versión</h3>
      {valor ? <Historial historial={valor.historial} modera={modera} /> : <Espera />}
    </Hoja>
  )
}

function Historial({ historial, modera }: { historial: EntradaHistorial[] | null; modera: boolean }) {
  const [todas, setTodas] = useState(false)
  if (!historial)
    return <p>Sin internet no se puede ver el historial. Ábrelo otra vez cuando tengas conexión.</p>

  // Found in the whole list, not in the visible part. The two share positions because visibles is
  // cut from the start: of 10 entries, 0 to 5 show and 4 wait behind the button.
  const corre = enMarcha(historial)
  const visibles = todas ? historial : historial.slice(0, VERSIONES_VISIBLES)
  const ocultas = historial.length - visibles.length
  return (
    <>
      <ol className="grid gap-6 pt-3">
        {visibles.map((entrada, puesto) => (
          <li key={`${entrada.nombre} ${entrada.publicado}`} className="grid gap-1">
            <h4 className="m-0 flex flex-wrap items-baseline gap-x-3 font-medio">
              Pradelo {entrada.nombre}
              {puesto === corre && <small className="text-nota text-logro">La que tienes</small>}
              {llega(entrada, puesto, corre) && (
                <small className="text-nota text-acento-tinta">Llega al actualizar</small>
              )}
            </h4>
            {Date.parse(entrada.publicado) > 0 && (
              <p className="nota">{fechaCorta(Date.parse(entrada.publicado), true)}</p>
            )}
            <Novedades lineas={novedadesPara(textosDe(entrada.novedades), modera)} />
          </li>
        ))}
      </ol>
      {ocultas > 0 && (
        <Boton variante="fantasma" ancho onClick={() => setTodas(true)}>
          Ver las {ocultas} anteriores
        </Boton>
      )}
    </>
  )
}

function Novedades({ lineas }: { lineas: string[] }) {
  // Reached also when every line was for moderators and the filter took them out.
  if (lineas.length === 0) return <p>Arreglos y mejoras por dentro.</p>
  return lineas.map(linea => <p key={linea}>· {linea}</p>)
}

/** En qué puesto está la que se tiene; −1 si no se cuenta. */
function enMarcha(historial: EntradaHistorial[]): number {
  // The exact version goes first, in case two entries share a nombre; failing that, the first with
  // the installed name counts.
  const exacta = historial.findIndex(({ version }) => version === versionWeb)
  return exacta < 0 ? historial.findIndex(({ nombre }) => nombre === nombreInstalado) : exacta
}

function llega({ publicado }: EntradaHistorial, puesto: number, corre: number): boolean {
  // The list is taken as newest first: with corre at 2, entries 0 and 1 arrive on updating. If the
  // running version isn't listed, dates decide; an unreadable one gives NaN, which is never
  // greater, and with fechaWeb at 0 no entry is marked.
  return corre < 0 ? fechaWeb > 0 && Date.parse(publicado) > fechaWeb : puesto < corre
}
