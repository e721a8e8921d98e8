import type { DatosLocales, RegistroDia } from './tipos.ts'

type Registros = DatosLocales['registros']

/**
 * Copiar los registros de cinco años tarda más que un fotograma. Por eso la próxima copia se hace antes, en un
 * momento tranquilo, y quien marca algo sólo la estrena.
 */
let preparada: { de: Registros; copia: Registros } | null = null

export function prepararRegistros(registros: Registros) {
  if (preparada?.de !== registros) preparada = { de: registros, copia: copiar(registros) }
}

/** De uno en uno: con miles de claves, `{ ...registros }` tarda cuatro veces más. */
function copiar(registros: Registros): Registros {
  const copia: Registros = {}
  for (const clave in registros) copia[clave] = registros[clave]
  return copia
}

/** Los registros con lo que pasó ese día con esa cosa; `null` lo borra. Toda marca se escribe con ella. */
export function ponerRegistro(
  registros: Registros,
  dia: string,
  id: string,
  registro: RegistroDia | null,
): Registros {
  const copia = preparada?.de === registros ? preparada.copia : copiar(registros)
  preparada = null
  if (registro) copia[`${dia}|${id}`] = registro
  else delete copia[`${dia}|${id}`]
  return copia
}
