import { useEffect } from 'react'
import { enSilencio } from '../../shell/fallos.ts'

/** Una vez al día, y sin prisa: que entré, en mis células, y que lo que el teléfono recordará sigue en pie. */
export function usarGrupos() {
  useEffect(() => {
    const reloj = setTimeout(() => enSilencio(revisar(), 'grupos'), 8000)
    return () => clearTimeout(reloj)
  }, [])
}

async function revisar() {
  const [{ apuntarVistoEnMisCelulas }, { revisarRecordatoriosDeEventos }] = await Promise.all([
    import('../../comunidad/celulas/celulas.ts'),
    import('../../comunidad/eventos/eventos.ts'),
  ])
  await Promise.all([apuntarVistoEnMisCelulas(), revisarRecordatoriosDeEventos()])
}
