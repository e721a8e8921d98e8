import type { DocumentData } from 'firebase/firestore'
import { type Campo, forma, mapaDe, numero, texto, textoSiHay, textos } from '../../shell/forma.ts'
import { recortar } from '../../shell/textos.ts'
import { nombreDePersona } from '../cuenta/nombreBonito.ts'

/** Lo que cabe en un mensaje. */
export const MAX_MENSAJE = 2000

/** Algo de cada uno de los dos, por su uid. */
const deCadaUno = <T>(suyo: Campo<T>): Campo<Record<string, T>> => {
  const cambiar = (mapa: unknown, cambio: (valor: never) => unknown) =>
    mapaDe(Object.entries(Object(mapa)).map(([uid, valor]) => [uid, cambio(valor as never)]))
  return {
    leer: valor => cambiar(valor, suyo.leer) as Record<string, T>,
    escribir: valor => cambiar(valor, suyo.escribir),
    lleno: { ana: suyo.lleno, leo: suyo.lleno },
  }
}

interface Ultimo {
  uid: string
  texto: string
  cuando: number
}

const ultimo: Campo<Ultimo | undefined> = {
  leer: valor => {
    const { uid, texto, cuando } = Object(valor)
    if (typeof uid !== 'string') return undefined
    return { uid, texto: typeof texto === 'string' ? texto : '', cuando: numero.leer(cuando) }
  },
  escribir: valor => valor && { ...valor, texto: recortar(valor.texto.replace(/\s+/g, ' '), 140) },
  lleno: { uid: 'ana', texto: '€'.repeat(140), cuando: numero.lleno },
}

/** Lo que los dos ven de su conversación en la lista: cambia con cada mensaje. */
export const CHAT_PRIVADO = forma({
  personas: textos(2, 128),
  nombres: deCadaUno(nombreDePersona(40)),
  ultimo,
  cuando: numero,
  /** Hasta cuándo leyó cada uno. */
  leido: deCadaUno(numero),
  /** La célula en la que uno lidera al otro: con ella se escriben aunque no sean hermanos. */
  celula: textoSiHay(40),
})

export const MENSAJE_PRIVADO = forma({
  uid: texto(128),
  nombre: nombreDePersona(40),
  texto: texto(MAX_MENSAJE),
  cuando: numero,
})

/** Una conversación, como la ve uno de los dos. */
export interface ResumenChat {
  par: string
  otro: string
  nombreOtro: string
  ultimo?: Ultimo
  cuando: number
  sinLeer: boolean
}

/** El id de lo que hay entre dos personas: el mismo, lo pregunte quien lo pregunte. */
export const parDe = (una: string, otra: string) => [una, otra].sort().join('_')

/** Bajo ella se guarda lo que se está escribiendo en ese chat. */
export const claveDeBorrador = (una: string, otra: string) => `privado:${parDe(una, otra)}`

/** Vacío, si no se sabe con quién es. */
export function resumenDe(par: string, datos: DocumentData, yo: string): ResumenChat[] {
  const { personas, nombres, ultimo, cuando, leido } = CHAT_PRIVADO.leer(datos)
  const otro = personas.find(uid => uid !== yo)
  if (!otro) return []
  const sinLeer = ultimo !== undefined && ultimo.uid !== yo && ultimo.cuando > (leido[yo] ?? 0)
  return [{ par, otro, nombreOtro: nombres[otro] || 'Hermano', ultimo, cuando, sinLeer }]
}
