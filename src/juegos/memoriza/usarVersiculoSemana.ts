import { useState } from 'react'
import { type Cita, leerCita, nombreDeCita } from '../../bibliaApp/citas/citas.ts'
import { cargarLibroCompleto } from '../../bibliaApp/texto/cargar.ts'
import { inicioDe, sinCorchetes } from '../../bibliaApp/texto/versos.ts'
import { type IdVersion, usarVersionBiblia } from '../../bibliaApp/versiones.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { versiculoDeLaSemana } from './versiculoSemana.ts'

/** El de esta semana, en la traducción que la persona lee. Quien lo tiene abierto el domingo a medianoche acaba con el que empezó. */
export function usarVersiculoSemana() {
  const [{ semana, cita }] = useState(() => {
    const { semana, ref } = versiculoDeLaSemana()
    return { semana, cita: leerCita(ref)! }
  })
  const version = usarVersionBiblia()
  const texto = usarCarga(() => leerTexto(cita, version), [cita, version])
  return { semana, nombre: nombreDeCita(cita), version, texto }
}

/** Empiezan con «Salmo de David.» o con una letra hebrea, que no se memoriza. */
const CON_ENCABEZADO = ['Salmos 23:1', 'Salmos 27:1', 'Salmos 46:1', 'Salmos 119:105']

async function leerTexto(cita: Cita, version: IdVersion): Promise<string> {
  const { c, r } = await cargarLibroCompleto(cita.libro.cod, version)
  // Los versículos unidos tienen su texto en el primero.
  const conTexto = new Set(cita.versos.map(verso => inicioDe(r, cita.cap, verso)))
  const texto = [...conTexto].map(verso => sinCorchetes(c[cita.cap - 1][verso - 1])).join(' ')
  return version === 'rv1909' && CON_ENCABEZADO.includes(nombreDeCita(cita))
    ? texto.replace(/^.*?\. /, '')
    : texto
}
