import { create } from 'zustand'
import type { DatosLocales } from '../../rutina/tipos.ts'
import { guardarLocal, leerLocal } from '../local.ts'

const CLAVE = 'brisel.datos'

const nuevo: DatosLocales = {
  version: 1,
  planes: [],
  planesRegistros: {},
  rutina: [],
  tareas: [],
  registros: {},
  motivos: [],
  ajustes: {
    nombre: '',
    graciaMin: 20,
    usarVersiculos: true,
    usarEstoicos: true,
    frasesPropias: [],
    volumen: 0.7,
    horaRepaso: '21:30',
    posponerMin: 10,
    menosMovimiento: false,
    tema: 'noche',
  },
}

function cargar(): DatosLocales {
  const texto = leerLocal(CLAVE)
  if (!texto) return nuevo
  try {
    const guardado: DatosLocales = JSON.parse(texto)
    return { ...nuevo, ...guardado, ajustes: { ...nuevo.ajustes, ...guardado.ajustes } }
  } catch {
    // El próximo cambio escribirá encima: lo que no se supo leer se aparta para poder recuperarlo.
    guardarLocal(`${CLAVE}.roto`, texto)
    return nuevo
  }
}

/** `usarDocumento(documento => documento.tareas)`: cada componente lee sólo lo que pinta. */
export const usarDocumento = create<DatosLocales>(cargar)

usarDocumento.subscribe(documento => guardarLocal(CLAVE, JSON.stringify(documento)))

export const leerDocumento = usarDocumento.getState

/** El cambio devuelve un documento nuevo; si devuelve el mismo, no hay nada que guardar. */
export function cambiarDocumento(cambio: (actual: DatosLocales) => DatosLocales) {
  usarDocumento.setState(cambio, true)
}
