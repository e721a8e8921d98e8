import { useEffect } from 'react'
import { CAMBIO_DE_COMUNIDAD } from '../../comunidad/comunidades/membresia.ts'
import { enSilencio } from '../../shell/fallos.ts'

/** Una vez al día, y sin prisa: que entré, en mis células, y que lo que el teléfono recordará sigue en pie. */
export function usarGrupos() {
  useEffect(() => {
    const reloj = setTimeout(() => enSilencio(revisar(), 'grupos'), 8000)
    // A los de una comunidad se les recuerdan sus vigilias; a quien la deja, ya no.
    addEventListener(CAMBIO_DE_COMUNIDAD, revisarVigilias)
    return () => {
      clearTimeout(reloj)
      removeEventListener(CAMBIO_DE_COMUNIDAD, revisarVigilias)
    }
  }, [])
}

async function revisar() {
  const [{ apuntarVistoEnMisCelulas }, { revisarRecordatoriosDeEventos }, vigilias] = await Promise.all([
    import('../../comunidad/celulas/celulas.ts'),
    import('../../comunidad/eventos/eventos.ts'),
    import('../../comunidad/vigilias/recordatorios.ts'),
  ])
  await Promise.all([
    apuntarVistoEnMisCelulas(),
    revisarRecordatoriosDeEventos(),
    vigilias.programarRecordatoriosDeVigilia(),
  ])
}

async function revisarVigilias() {
  const { programarRecordatoriosDeVigilia } = await import('../../comunidad/vigilias/recordatorios.ts')
  await programarRecordatoriosDeVigilia(true)
}
