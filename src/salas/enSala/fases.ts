import type { FichaSala } from '../tipos.ts'
import { conAviso, type Salida } from './avisos.ts'
import {
  type EnSala,
  hayModerador,
  hayQueAbrirla,
  puedeAbrir,
  puedeEmpezar,
  puedeTerminar,
} from './estado.ts'

/**
 * Lo que una persona puede hacer con estar en la sala: `cambiar(unirme)`. Cada paso dice cómo queda la sala, y el que ya no
 * viene al caso lo deja todo igual.
 */

/** Fuera de la llamada no queda ni la voz ni lo que se dijo de ella. */
const SIN_LLAMADA = { llamada: undefined, enLista: false, habla: false, avisos: [] }
/** La lista que no se sigue envejece: al volver se espera a la nueva. */
const SIN_LISTA = { gente: [], listaCargada: false, listaAlDia: true }

export const salir = (sala: EnSala, salida: Salida, fallo?: unknown): EnSala => ({
  ...sala,
  ...SIN_LLAMADA,
  ...SIN_LISTA,
  fase: 'fuera',
  salida,
  fallo,
})

export const mirar = (sala: EnSala): EnSala => ({
  ...sala,
  ...SIN_LLAMADA,
  fase: 'mirando',
  salida: undefined,
  seguida: true,
})

export const entrar = (sala: EnSala): EnSala => ({
  ...sala,
  ...SIN_LLAMADA,
  llamada: Symbol('llamada'),
  fase: 'entrando',
  salida: undefined,
})

const esperarAQueAbra = (sala: EnSala): EnSala => ({ ...sala, ...SIN_LISTA, fase: 'sin-abrir', avisos: [] })

/** Lo primero que se sabe de la sala decide dónde se empieza. */
export function empezar(sala: EnSala, ficha: FichaSala | null): EnSala {
  const leida = { ...sala, ficha }
  if (hayQueAbrirla(leida)) return esperarAQueAbra(leida)
  return sala.conVoz ? entrar(leida) : mirar(leida)
}

export function unirme(sala: EnSala): EnSala {
  if (sala.fase !== 'mirando') return sala
  // Si terminó mientras se miraba, en su llamada ya no entraría nadie más.
  if (hayQueAbrirla(sala)) return esperarAQueAbra(sala)
  if (puedeEmpezar(sala) || hayModerador(sala) || !sala.listaAlDia) return entrar(sala)
  // Aún no se sabe si hay quien la empiece: en cuanto se sepa, se entra o se dice.
  return sala.listaCargada ? conAviso(sala, 'falta-moderador') : { ...sala, conVoz: true }
}

/** Abre la reunión y entra. */
export function abrir(sala: EnSala): EnSala {
  if (sala.fase !== 'sin-abrir' || !puedeAbrir(sala)) return sala
  return { ...sala, abriendo: true, avisos: [] }
}

export const yaAbierta = (sala: EnSala) => entrar({ ...sala, abriendo: false })

/** Desde fuera, entra otra vez en la llamada. */
export const volverAEntrar = (sala: EnSala) => (sala.fase === 'fuera' ? entrar(sala) : sala)

/** Desde fuera, vuelve a mirar la sala. */
export const volverAMirar = (sala: EnSala) => (sala.fase === 'fuera' ? mirar(sala) : sala)

/** Termina la reunión para todos. */
export const finalizar = (sala: EnSala) => (puedeTerminar(sala) ? { ...sala, terminando: true } : sala)

export const sinTerminar = (sala: EnSala) => conAviso({ ...sala, terminando: false }, 'no-se-cerro')

/** Deja la llamada y sale, porque la conexión no vuelve. */
export const cortarse = (sala: EnSala) =>
  sala.fase === 'dentro'
    ? salir(
        sala,
        'se-corto',
        sala.avisos.find(aviso => aviso === 'voz-sin-paso'),
      )
    : sala

/** Deja la llamada, que se queda sin nadie que la lleve, y sigue mirando. */
export const quedarMirando = (sala: EnSala) =>
  sala.fase === 'dentro' ? conAviso(mirar(sala), 'acabo-sin-moderador') : sala

/** Lo que contesta tarde el motor ya no cambia nada: sin llamada no hay voz. */
export const ponerHabla = (sala: EnSala, habla: boolean) =>
  sala.fase === 'dentro' ? { ...sala, habla } : sala
