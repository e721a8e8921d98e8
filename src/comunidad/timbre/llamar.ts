import { pedirAlPortero } from '../../nube/portero.ts'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import type { IdComunidad } from '../../shell/comunidades.ts'
import { leerFallo } from '../../shell/errores.ts'
import { miTokenDeAvisos } from '../comunidades/timbre.ts'

export interface ResultadoDeUno {
  uid: string
  nombre: string
  /** Lo que dijo el servicio que despierta los teléfonos. */
  estado: string
}

export type ResultadoLlamada =
  | { enviado: false; porque: string }
  | {
      enviado: true
      /** Falta si el portero no cuenta cómo le fue con cada uno. */
      resultados?: ResultadoDeUno[]
      /** Los teléfonos dirán si sonaron. */
      vuelta: boolean
      en: number
    }

/** Hace sonar los teléfonos de una comunidad para que entren en una sala. Nunca falla: dice por qué no se pudo. */
export async function llamarALaComunidad(
  canal: string,
  nombre: string,
  comunidad: IdComunidad,
): Promise<ResultadoLlamada> {
  const en = Date.now()
  try {
    const miToken = (await miTokenDeAvisos()) || undefined
    const { resultados, vuelta } = await pedirAlPortero<{ resultados?: unknown; vuelta?: unknown }>(
      '/llamar',
      { canal, nombre, comunidad, miToken },
      { siNo: 'No se pudo llamar.' },
    )
    return { enviado: true, resultados: leerResultados(resultados), vuelta: vuelta === true, en }
  } catch (fallo) {
    // Lo que el portero explica trae su respuesta; lo demás es la red.
    const { mensaje } = leerFallo(fallo)
    if (mensaje === 'sin-cuenta') return { enviado: false, porque: 'Hace falta entrar con tu cuenta.' }
    const seNego = Object(Object(fallo).cause).estado !== undefined
    return { enviado: false, porque: seNego ? mensaje : 'No se pudo llamar. Mira tu conexión.' }
  }
}

const leerResultados = (valor: unknown): ResultadoDeUno[] | undefined =>
  Array.isArray(valor)
    ? valor
        .filter(uno => typeof uno?.uid === 'string' && typeof uno.estado === 'string')
        .map(({ uid, nombre, estado }) => ({ uid, nombre: nombreBonito(nombre) || 'Sin nombre', estado }))
        .sort((uno, otro) => uno.nombre.localeCompare(otro.nombre, 'es'))
    : undefined
