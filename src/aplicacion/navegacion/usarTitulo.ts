import { useEffect } from 'react'
import { type IdPantalla, PESTANAS, usarNavegacion } from '../../shell/estado/navegacion.ts'

const NOMBRES: Partial<Record<IdPantalla, string>> = {
  ...Object.fromEntries(PESTANAS.map(({ id, nombre }) => [id, nombre])),
  rutina: 'Mi rutina',
  porque: 'Mi porqué',
  cuenta: 'Mi cuenta',
  fallo: 'Avisar de un fallo',
  ajustes: 'Ajustes',
}

/** Lo que un lector de pantalla dice al llegar, y lo que se lee en la pestaña del navegador. */
export function usarTitulo() {
  const nombre = usarNavegacion(({ pantalla }) => NOMBRES[pantalla])
  useEffect(() => {
    document.title = nombre ? `${nombre} · Pradelo` : 'Pradelo'
  }, [nombre])
}
