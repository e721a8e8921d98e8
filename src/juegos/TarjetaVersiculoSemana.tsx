/*
 * Shows the week's verse in the Bible version the person uses and can turn it into a wallpaper
 * image. The verse is chosen once, when the card mounts, and its text is loaded again only if the
 * version changes. While loading, an empty card holds the space; without a text the card
 * disappears.
 */
import Imagen from 'lucide-react/icons/image'
import { useState } from 'react'
import { type Cita, leerCita, nombreDeCita } from '../bibliaApp/citas/citas.ts'
import { cargarLibroCompleto } from '../bibliaApp/texto/cargar.ts'
import { inicioDe, sinCorchetes } from '../bibliaApp/texto/versos.ts'
import { type IdVersion, usarVersionBiblia, VERSIONES } from '../bibliaApp/versiones.ts'
import { usarCarga } from '../shell/cargar/usarCarga.ts'
import { CitaGuardable } from '../shell/kit/CitaGuardable.tsx'
import { Etiqueta } from '../shell/kit/Etiqueta.tsx'
import { Tarjeta } from '../shell/kit/Tarjeta.tsx'
import { versiculoDeLaSemana } from './versiculoSemana.ts'

/** El versículo que toda la comunidad aprende esta semana. */
export function TarjetaVersiculoSemana() {
  // Quien la tiene abierta el domingo a medianoche acaba con el que empezó.
  const [{ semana, cita }] = useState(elDeHoy)
  const version = usarVersionBiblia()
  // Depends on cita keeping its identity, which the state above guarantees. Calling elDeHoy on
  // every render would give a new object each time and restart the load.
  const texto = usarCarga(() => leerTexto(cita, version), [cita, version])
  // Lo que va debajo no se escapa del dedo cuando llega: casi todos ocupan esto.
  if (texto.fase === 'cargando') return <Tarjeta className="min-h-80" />
  // Reached once loading is over: a failed load or an empty text shows no card.
  if (!texto.valor) return null

  const nombre = nombreDeCita(cita)
  return (
    <Tarjeta className="grid justify-items-start gap-1">
      <Etiqueta como="h2">versículo de la semana</Etiqueta>
      <CitaGuardable texto={texto.valor} fuente={nombre} compartible={false} escritura />
      <p className="nota">Toda la comunidad memoriza el mismo esta semana. Repásalo un ratito cada día.</p>
      <FondoDePantalla
        texto={texto.valor}
        nombre={nombre}
        fuente={version === 'rv1909' ? nombre : `${nombre} (${VERSIONES[version].nombre})`}
        archivo={`fondo-${semana}.jpg`}
      />
    </Tarjeta>
  )
}

interface PropsFondo {
  texto: string
  nombre: string
  fuente: string
  archivo: string
}

function FondoDePantalla({ texto, nombre, fuente, archivo }: PropsFondo) {
  // Undefined until the first press, when neither message is shown.
  const [estado, setEstado] = useState<'creando' | 'hecho' | 'fallo'>()

  async function crear() {
    setEstado('creando')
    try {
      // Loaded on the first press, so the drawing code does not weigh on the card. Being inside
      // the try, a failed download of the module also ends as 'fallo'.
      const { compartirImagen, dibujarVersiculo } = await import('../shell/compartir/imagen.ts')
      const imagen = await dibujarVersiculo(texto, fuente, { noche: true, fondo: true })
      // Sharing can report failure by its result as well as by throwing, so both ways are covered.
      // Any other result counts as done.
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

function elDeHoy() {
  const { semana, ref } = versiculoDeLaSemana()
  // The assertion requires each weekly ref to be one leerCita can parse; a null would break the
  // card at nombreDeCita.
  return { semana, cita: leerCita(ref)! }
}

/**
 * Each verse is first mapped to the one that holds its text, and the Set removes repeats in order:
 * if 3 and 4 are joined under 3, both give 3 and the text appears once.
 */
async function leerTexto(cita: Cita, version: IdVersion): Promise<string> {
  const { c, r } = await cargarLibroCompleto(cita.libro.cod, version)
  // Los versículos unidos tienen su texto en el primero.
  const conTexto = new Set(cita.versos.map(verso => inicioDe(r, cita.cap, verso)))
  // Chapters and verses count from 1 and the arrays from 0: chapter 3, verse 16 is c[2][15].
  return [...conTexto].map(verso => sinCorchetes(c[cita.cap - 1][verso - 1])).join(' ')
}
