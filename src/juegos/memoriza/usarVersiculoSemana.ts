import { useState } from 'react'
import { type Cita, leerCita } from '../../bibliaApp/citas/citas.ts'
import { cargarLibroCompleto } from '../../bibliaApp/texto/cargar.ts'
import { inicioDe, sinCorchetes } from '../../bibliaApp/texto/versos.ts'
import { type IdVersion, usarVersionBiblia } from '../../bibliaApp/versiones.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { versiculoDeLaSemana } from './versiculoSemana.ts'

interface VersiculoSemana {
  semana: string
  nombre: string
  /** De la que son las palabras. */
  version: IdVersion
  /** Sólo falta mientras llega la otra traducción. */
  texto?: string
}

/**
 * El de esta semana, en la traducción que la persona lee; si no llega, en la que va con la aplicación. Quien lo tiene abierto
 * el domingo a medianoche acaba con el que empezó.
 */
export function usarVersiculoSemana(): VersiculoSemana {
  const [{ semana, fuente: nombre, texto }] = useState(() => versiculoDeLaSemana())
  const version = usarVersionBiblia()
  const otra = usarCarga(
    async () => (version === 'rv1909' ? '' : leerTexto(leerCita(nombre)!, version)),
    [nombre, version],
  )
  if (version === 'rv1909' || otra.fase === 'fallo') return { semana, nombre, version: 'rv1909', texto }
  return { semana, nombre, version, texto: otra.valor }
}

async function leerTexto({ libro, cap, versos }: Cita, version: IdVersion): Promise<string> {
  const { c, r } = await cargarLibroCompleto(libro.cod, version)
  // Los versículos unidos tienen su texto en el primero.
  const conTexto = new Set(versos.map(verso => inicioDe(r, cap, verso)))
  return [...conTexto].map(verso => sinCorchetes(c[cap - 1][verso - 1])).join(' ')
}
