import { useEffect } from 'react'
import { type IdPantalla, type IdPestana, PESTANAS, usarNavegacion } from '../../shell/estado/navegacion.ts'

type IdDeMas = Exclude<IdPantalla, IdPestana>

/** Cómo se llaman las que no son pestañas. */
const DE_MAS: Record<IdDeMas, string> = {
  escuela: 'Escuela',
  mensaje: 'Mensaje',
  porque: 'Mi porqué',
  planes: 'Planes',
  rutina: 'Mi rutina',
  compartidas: 'Alarmas compartidas',
  asistente: 'Asistente',
  campana: 'Campaña',
  consumo: 'Panel de control',
  fallo: 'Avisar de un fallo',
  cuenta: 'Mi cuenta',
  progreso: 'Progreso',
  ajustes: 'Ajustes',
}

export const nombreDePantalla = (pantalla: IdPantalla) =>
  PESTANAS.find(({ id }) => id === pantalla)?.nombre ?? DE_MAS[pantalla as IdDeMas]

/** Lo que un lector de pantalla dice al llegar, y lo que se lee en la pestaña del navegador. */
export function usarTitulo() {
  const nombre = usarNavegacion(({ pantalla }) => nombreDePantalla(pantalla))
  useEffect(() => {
    document.title = `${nombre} · Pradelo`
  }, [nombre])
}
