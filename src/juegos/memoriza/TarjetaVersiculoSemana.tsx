/*
 * Shows the weekly verse as a card, with a page for memorising it and a button that makes a
 * wallpaper from it. Finished exercises come back through onLogrado and are saved under the week,
 * in the same record the game reads, but no tournament points are added from here. The wallpaper
 * part keeps its own state, so its failure leaves the rest of the card working.
 */
import Imagen from 'lucide-react/icons/image'
import { useState } from 'react'
import { VERSIONES } from '../../bibliaApp/versiones.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { CitaGuardable } from '../../shell/kit/CitaGuardable.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import { Memorizar } from './Memorizar.tsx'
import { anotarMemoria, comoVa, leerProgresoMemoria } from './progreso.ts'
import { usarVersiculoSemana } from './usarVersiculoSemana.ts'

/** El versículo que toda la comunidad aprende esta semana. */
export function TarjetaVersiculoSemana() {
  // Here version is that of the words actually shown: if the chosen translation fails to load, it
  // comes back as rv1909 along with that text, so the source on the wallpaper always matches its
  // words.
  const { semana, nombre, version, texto } = usarVersiculoSemana()
  const [progreso, setProgreso] = useState(() => leerProgresoMemoria(semana))
  const [memorizando, setMemorizando] = useState(false)
  // Lo que va debajo no se escapa del dedo cuando llega: casi todos ocupan esto.
  if (!texto) return <Tarjeta className="min-h-80" />

  return (
    <Tarjeta className="grid justify-items-start gap-1">
      <Etiqueta como="h2">versículo de la semana</Etiqueta>
      <CitaGuardable texto={texto} fuente={nombre} compartible={false} escritura />
      <p className="nota">Toda la comunidad memoriza el mismo esta semana. {comoVa(progreso)}</p>
      <Boton onClick={() => setMemorizando(true)}>🧠 Memorizar</Boton>
      <FondoDePantalla
        texto={texto}
        nombre={nombre}
        fuente={version === 'rv1909' ? nombre : `${nombre} (${VERSIONES[version].nombre})`}
        archivo={`fondo-${semana}.jpg`}
      />
      {memorizando && (
        <PaginaConVuelta titulo={nombre} volverA="Biblia" alCerrar={() => setMemorizando(false)}>
          <Memorizar texto={texto} onLogrado={nivel => setProgreso(anotarMemoria(semana, nivel))} />
        </PaginaConVuelta>
      )}
    </Tarjeta>
  )
}

/**
 * Two captions with different uses: fuente is drawn on the image and may carry the translation's
 * name, while nombre is just the reference and goes along when sharing. A file name looks like
 * fondo-2026-W03.jpg.
 */
interface PropsFondo {
  texto: string
  nombre: string
  fuente: string
  archivo: string
}

function FondoDePantalla({ texto, nombre, fuente, archivo }: PropsFondo) {
  // Undefined until the first attempt, when neither message is shown.
  const [estado, setEstado] = useState<'creando' | 'hecho' | 'fallo'>()

  async function crear() {
    // Set before any waiting, since this is what disables the button and keeps a second tap from
    // starting another image.
    setEstado('creando')
    try {
      // Loaded on demand, when the button is tapped. Being inside the try, a module that fails to
      // load ends in the same message as a drawing that fails.
      const { compartirImagen, dibujarVersiculo } = await import('../../shell/compartir/imagen.ts')
      const imagen = await dibujarVersiculo(texto, fuente, { noche: true, fondo: true })
      // Sharing can report failure as a result instead of throwing, so both ways have to end in
      // the same state. Any other result counts as done.
      setEstado((await compartirImagen(imagen, archivo, nombre)) === 'fallo' ? 'fallo' : 'hecho')
    } catch {
      setEstado('fallo')
    }
  }

  return (
    <>
      <button type="button" className="palabra toque" disabled={estado === 'creando'} onClick={crear}>
        <Imagen />
        {estado === 'creando' ? 'Creando…' : 'Fondo de pantalla'}
      </button>
      <p className="nota" role="status">
        {estado === 'hecho' &&
          'Guárdala en tu galería y elígela como fondo de la pantalla de bloqueo: lo verás cada vez que mires el teléfono.'}
        {estado === 'fallo' && <span className="perdido">No se pudo crear la imagen.</span>}
      </p>
    </>
  )
}
