import type { FichaSala } from '../../salas/tipos.ts'
import {
  type EstadoSala,
  hayModerador,
  hayQueAbrirla,
  puedeAbrir,
  puedeEmpezar,
  puedeTerminar,
} from './estado.ts'
import { LA_EMPIEZA_UN_MODERADOR, NO_SE_CERRO } from './textosDeSala.ts'

/** Cada función es un paso, y dice cómo queda la sala. Un paso que ya no viene al caso lo deja todo igual. */

/** Fuera de la llamada no quedan ni la voz ni lo que dependía de ella. */
const SIN_LLAMADA = { llamada: undefined, enLista: false, habla: false, sinMicrofono: false }
/** La lista que no se sigue envejece: al volver se espera a la nueva. */
const SIN_LISTA = { gente: [], listaCargada: false, listaAlDia: true }

export const salir = (estado: EstadoSala, porque: string): EstadoSala => ({
  ...estado,
  ...SIN_LLAMADA,
  ...SIN_LISTA,
  fase: 'fuera',
  error: porque,
})

export const mirar = (estado: EstadoSala, aviso = ''): EstadoSala => ({
  ...estado,
  ...SIN_LLAMADA,
  fase: 'mirando',
  seguida: true,
  error: '',
  aviso,
})

export const entrar = (estado: EstadoSala): EstadoSala => ({
  ...estado,
  ...SIN_LLAMADA,
  llamada: {},
  fase: 'entrando',
  error: '',
  aviso: '',
})

const esperarAQueAbra = (estado: EstadoSala): EstadoSala => ({
  ...estado,
  ...SIN_LISTA,
  fase: 'sin-abrir',
  aviso: '',
})

/** Lo primero que se sabe de la sala decide dónde se empieza. */
export function empezar(estado: EstadoSala, ficha: FichaSala | null, conVoz: boolean): EstadoSala {
  const leida = { ...estado, ficha }
  if (hayQueAbrirla(leida)) return esperarAQueAbra(leida)
  return conVoz ? entrar(leida) : mirar(leida)
}

export function unirme(estado: EstadoSala): EstadoSala {
  if (estado.fase !== 'mirando') return estado
  // Si terminó mientras se miraba, en su llamada ya no entraría nadie más.
  if (hayQueAbrirla(estado)) return esperarAQueAbra(estado)
  const falta = estado.listaCargada && !hayModerador(estado) && !puedeEmpezar(estado)
  return falta ? { ...estado, aviso: LA_EMPIEZA_UN_MODERADOR } : entrar(estado)
}

export function abrir(estado: EstadoSala): EstadoSala {
  if (estado.fase !== 'sin-abrir' || !puedeAbrir(estado)) return estado
  return { ...estado, abriendo: true, error: '' }
}

export const yaAbierta = (estado: EstadoSala) => entrar({ ...estado, abriendo: false })

export const volverAEntrar = (estado: EstadoSala) => (estado.fase === 'fuera' ? entrar(estado) : estado)

export const volverAMirar = (estado: EstadoSala) => (estado.fase === 'fuera' ? mirar(estado) : estado)

export const quedarFuera = (estado: EstadoSala, porque: string) =>
  estado.fase === 'dentro' ? salir(estado, porque) : estado

export const quedarMirando = (estado: EstadoSala, aviso: string) =>
  estado.fase === 'dentro' ? mirar(estado, aviso) : estado

export const finalizar = (estado: EstadoSala) =>
  puedeTerminar(estado) ? { ...estado, terminando: true } : estado

export const sinTerminar = (estado: EstadoSala): EstadoSala => ({
  ...estado,
  terminando: false,
  error: NO_SE_CERRO,
})

/** Lo que contesta tarde el motor ya no cambia nada: fuera, `error` es el porqué, y sin llamada no hay voz. */
export const ponerHabla = (estado: EstadoSala, habla: boolean) =>
  estado.fase === 'dentro' ? { ...estado, habla } : estado

export const decirError = (estado: EstadoSala, error: string) =>
  estado.fase === 'fuera' ? estado : { ...estado, error }

export const callarError = (estado: EstadoSala, error: string) =>
  estado.error === error && estado.fase !== 'fuera' ? { ...estado, error: '' } : estado
