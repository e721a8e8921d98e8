import { create } from 'zustand'
import { usarMisChats } from '../../personas/privados/misChats.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import {
  type AvisoBuzon,
  type Buzon,
  entendido,
  leerBuzon,
  marcarLeidos,
  mensajesGuardados,
  quienesEsperan,
} from './buzon.ts'

/** El aviso importante que se está viendo, y cuántas veces se ha marcado alguno: las marcas las guarda el teléfono. */
const usarMarcas = create<{ aLaVista?: AvisoBuzon; marcas: number }>(() => ({ marcas: 0 }))

export const usarAvisoALaVista = () => usarMarcas(({ aLaVista }) => aLaVista)
export const verAviso = (aLaVista?: AvisoBuzon) => usarMarcas.setState({ aLaVista })

export function darPorLeidos(avisos: AvisoBuzon[]) {
  marcarLeidos(avisos)
  usarMarcas.setState(({ marcas }) => ({ marcas: marcas + 1 }))
}

export function entender(aviso: AvisoBuzon) {
  entendido(aviso)
  darPorLeidos([aviso])
  verAviso()
}

/** Quienes piden ayuda y con quienes nadie ha hablado aún. */
export const usarQuienesEsperan = () => quienesEsperan(usarBuzon().mensajes)

/** Los avisos, al día en todos los sitios que los enseñan. Hasta que llegan, los de la última vez. */
export function usarBuzon(): Buzon {
  usarMarcas(({ marcas }) => marcas)
  const { valor } = usarPregunta(leerBuzon)
  const chats = usarMisChats(({ chats }) => chats)
  const { mensajes, push } = valor ?? { mensajes: mensajesGuardados(), push: false }
  // El mensaje que ya se leyó no espera a que se pregunte otra vez.
  const leidos = chats?.flatMap(({ par, sinLeer }) => (sinLeer ? [] : `privado-${par}-`)) ?? []
  return { mensajes: mensajes.filter(({ id }) => !leidos.some(leido => id.startsWith(leido))), push }
}
