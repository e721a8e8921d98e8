import { pedirAlPortero } from '../../nube/portero.ts'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import type { IdComunidad } from '../../shell/comunidades.ts'
import { leerFallo } from '../../shell/errores.ts'
import { type De, numero, siNo, texto, textoSiHay } from '../../shell/forma.ts'
import { parte } from '../../shell/formaDeDentro.ts'
import { miTokenDeAvisos } from './telefono.ts'

declare global {
  interface AlPortero {
    '/llamar': {
      pide: { canal: string; nombre: string; comunidad: IdComunidad; miToken?: string; solo?: string[] }
      da: { llamada: string; resultados: ResultadoDeUno[]; vuelta: boolean; tema: boolean }
    }
    '/llamar/acuses': { pide: { llamada: string }; da: { acuses: AcuseDelPortero[] } }
  }
}

export interface ResultadoDeUno {
  uid: string
  nombre: string
  /** Lo que dijo el portero: si salió el aviso a su teléfono, o por qué no se le llama. */
  estado: string
}

/** Lo que contesta el teléfono de alguien, o la página que tiene abierta. Lo que no dice no es un problema. */
const ESTADO = parte({
  /** Que no: le llegó, y no le dejan hacer ruido. */
  sono: siNo(true),
  avisos: siNo(true),
  canal: siNo(true),
  pantalla: siNo(true),
  bateria: siNo(true),
  ahorro: siNo(false),
  noMolestar: textoSiHay(40),
  cajon: textoSiHay(40),
  fabricante: texto(40),
})
export type EstadoDelMovil = De<typeof ESTADO>
export interface AcuseDeLlamada {
  para: string
  /** Lo que tardó en sonar, en milisegundos. */
  tarda: number
  estado: EstadoDelMovil
}

type AcuseDelPortero = Omit<AcuseDeLlamada, 'estado'> & { estado: Partial<EstadoDelMovil> }

export type ResultadoLlamada =
  | { enviado: false; porque: string }
  | {
      enviado: true
      /** Con qué nombre se pregunta a quién le sonó. */
      llamada: string
      /** Falta si el portero no cuenta cómo le fue con cada uno. */
      resultados?: ResultadoDeUno[]
      /** Los teléfonos dirán si sonaron. */
      vuelta: boolean
      /** A algunos, por su nombre. */
      soloAlgunos?: boolean
      en: number
    }

/** Hace sonar los teléfonos de una comunidad para que entren en una sala. Nunca falla: dice por qué no se pudo. */
export async function llamarALaComunidad(
  canal: string,
  nombre: string,
  comunidad: IdComunidad,
  /** Sólo a éstos, a la hora que sea. */
  solo?: string[],
): Promise<ResultadoLlamada> {
  const en = Date.now()
  try {
    const miToken = (await miTokenDeAvisos()) || undefined
    const { llamada, resultados, vuelta } = await pedirAlPortero(
      '/llamar',
      { canal, nombre, comunidad, miToken, solo },
      { siNo: 'No se pudo llamar.' },
    )
    return {
      enviado: true,
      llamada: String(llamada ?? ''),
      resultados: leerResultados(resultados),
      vuelta: vuelta === true,
      soloAlgunos: solo !== undefined,
      en,
    }
  } catch (fallo) {
    // Lo que el portero explica trae su respuesta; lo demás es la red.
    const { mensaje } = leerFallo(fallo)
    if (mensaje === 'sin-cuenta') return { enviado: false, porque: 'Hace falta entrar con tu cuenta.' }
    const seNego = Object(Object(fallo).cause).estado !== undefined
    return { enviado: false, porque: seNego ? mensaje : 'No se pudo llamar. Mira tu conexión.' }
  }
}

const CADA_MS = 2000

/** Sigue a quién le va sonando esa llamada. Devuelve cómo dejar de preguntar. */
export function escucharAcuses(
  llamada: string,
  avisar: (acuses: Map<string, AcuseDeLlamada>) => void,
): () => void {
  const preguntar = async () => {
    const { acuses } = await pedirAlPortero('/llamar/acuses', { llamada })
    avisar(leerAcuses(acuses))
  }
  const reloj = setInterval(() => preguntar().catch(() => {}), CADA_MS)
  return () => clearInterval(reloj)
}

const ACUSE = parte({ para: texto(128), tarda: numero })
const leerAcuses = (valor: unknown) =>
  new Map(
    (Array.isArray(valor) ? valor : []).map(uno => {
      const acuse = { ...ACUSE.leer(Object(uno)), estado: ESTADO.leer(Object(Object(uno).estado)) }
      return [acuse.para, acuse]
    }),
  )

const leerResultados = (valor: unknown): ResultadoDeUno[] | undefined =>
  Array.isArray(valor)
    ? valor
        .filter(uno => typeof uno?.uid === 'string' && typeof uno.estado === 'string')
        .map(({ uid, nombre, estado }) => ({ uid, nombre: nombreBonito(nombre) || 'Sin nombre', estado }))
        .sort((uno, otro) => uno.nombre.localeCompare(otro.nombre, 'es'))
    : undefined
