/*
 * Keeps the session's esDueno in step with what eraDueno answers and, once it is true, adds a
 * nightly sharing block to the routine. The answer goes into the session store, the hook reads it
 * back from there, and the second effect reacts to it. A check that fails writes nothing, so the
 * former value stands.
 */
import { useEffect } from 'react'
import { ID_COMPARTIR_NOCHE } from '../../documento/documento.ts'
import type { BloqueRutina } from '../../documento/tipos.ts'
import { cambiarDocumento } from '../../documento/usarDocumento.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { eraDueno } from '../../personas/cuenta/moderar.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { ponerDueno, usarSesion } from '../../shell/estado/sesion.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'

const CLAVE_COMPARTIR = 'pradelo.compartir.alarma'

const COMPARTIR_DE_NOCHE: BloqueRutina = {
  id: ID_COMPARTIR_NOCHE,
  nombre: 'Compartir el devocional y los motivos de oración',
  hora: '21:00',
  duracionMin: 30,
  dias: TODOS_LOS_DIAS,
  activo: true,
  categoria: 'fe',
  porque: 'Que los hermanos reciban cada noche la Palabra y los motivos para orar.',
  timbre: 'campana',
  avisoPrevioMin: 0,
  compartir: true,
}

/** Sabe si quien usa la aplicación es quien la lleva: lo mira al abrirla, al cambiar de cuenta y al entrar en Más. */
export function usarDueno() {
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  // Only null counts as having no account; undefined goes on to ask.
  const sinCuenta = usarCuenta(cuenta => cuenta === null)

  useEffect(() => {
    if (sinCuenta) return ponerDueno(false)
    let sigue = true
    const mirar = async () => {
      const esDueno = await eraDueno()
      // An answer that arrives after signing out or unmounting is dropped, or it could set the
      // value again.
      if (sigue) ponerDueno(esDueno)
    }
    enSilencio(mirar(), 'dueño')
    const soltar = usarNavegacion.subscribe(({ pantalla }, antes) => {
      if (pantalla === 'mas' && antes.pantalla !== 'mas') enSilencio(mirar(), 'dueño')
    })
    return () => {
      sigue = false
      soltar()
    }
  }, [sinCuenta])

  useEffect(() => {
    if (esDueno) ofrecerCompartirDeNoche()
  }, [esDueno])
}

/** Una sola vez en cada teléfono: quien lo borra no lo vuelve a encontrar. */
function ofrecerCompartirDeNoche() {
  if (leerLocal(CLAVE_COMPARTIR) !== null) return
  guardarLocal(CLAVE_COMPARTIR, `${Date.now()}`)
  // Reads the mark back: if it was not kept, nothing is added, because each start would offer the
  // block again to someone who had deleted it.
  if (leerLocal(CLAVE_COMPARTIR) === null) return
  // Returns the same datos when some block already shares or has this id.
  cambiarDocumento(datos =>
    datos.rutina.some(({ id, compartir }) => compartir || id === ID_COMPARTIR_NOCHE)
      ? datos
      : { ...datos, rutina: [...datos.rutina, COMPARTIR_DE_NOCHE] },
  )
}
