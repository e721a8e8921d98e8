/*
 * Heads the chapter with its testament, book and number, adding today's plan line and the reading
 * button only when they apply.
 */
import Headphones from 'lucide-react/icons/headphones'
import type { Libro } from '../libros.ts'
import { usarSePuedeOir } from '../voz/usarSePuedeOir.ts'
import type { lecturaDeHoy } from './reglas.ts'

interface Props {
  libro: Libro
  cap: number
  lectura: ReturnType<typeof lecturaDeHoy>
  /**
   * Left out by the reader until the chapter has loaded, which hides the button.
   */
  alLeerConmigo?: () => void
}

export function TituloCapitulo({ libro: { nombre, testamento }, cap, lectura, alLeerConmigo }: Props) {
  // Called before any condition, as hooks must run in the same order on every render.
  const sePuedeOir = usarSePuedeOir()
  return (
    <header className="titulo-capitulo">
      <p className="nota">{testamento === 'AT' ? 'ANTIGUO TESTAMENTO' : 'NUEVO TESTAMENTO'}</p>
      <h1 className="nombre">{nombre}</h1>
      <p className="nota">Capítulo {cap}</p>
      {lectura && (
        <p className="nota">
          ✦ Lectura de hoy: {lectura.titulo} · capítulo {lectura.puesto} de {lectura.de}
          {lectura.hecho && ' · ya leída ✓'}
        </p>
      )}
      {alLeerConmigo && sePuedeOir && (
        <button type="button" className="palabra toque" onClick={alLeerConmigo}>
          <Headphones /> Leer conmigo
        </button>
      )}
    </header>
  )
}
