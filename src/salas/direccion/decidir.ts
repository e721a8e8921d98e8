import { nombrarModerador, quitarModerador } from '../../personas/cuenta/moderadores.ts'
import { leerFicha } from '../../personas/cuenta/moderar.ts'
import { ROLES } from '../../personas/cuenta/roles.ts'
import { leerFallo } from '../../shell/errores.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { avisarUnRato, type Fallo, intentar } from '../enSala/avisos.ts'
import { enSala, poner } from '../enSala/estado.ts'
import { grabarSala, ponerMicLibre, quitarAvisoGrabando } from '../ficha.ts'
import * as gente from '../gente.ts'
import { estoyGrabando } from '../motor/motorSala.ts'
import type { PersonaEnSala } from '../tipos.ts'
import { lectorAparte, losCallados, losQueCallarian, sinCandado } from './quien.ts'

/** Lo que quien dirige decide sobre los demás. Si no se pudo, se dice; si se pudo y no se ve, también. */

export type Decision =
  | { que: SobreUno; nombre: string }
  | { que: 'callado'; nombre: string; uid: string }
  | { que: 'callados'; como: 'todos' | 'menos-quien-lee' | 'con-candado' }
  | { que: 'permitidos' }
  | { que: 'a-medias'; fallaron: number; eran: number }
  | { que: 'sin-grabar'; como: Parada; nombre?: string }

type SobreUno =
  | 'con-candado'
  | 'sacado'
  | 'expulsado'
  | 'puede-volver'
  | 'modera'
  | 'ya-moderaba'
  | 'ya-no-modera'
  | 'sin-usuario'

type Alguien = Pick<PersonaEnSala, 'uid' | 'nombre'>

const SE_LEE_MS = 8000

/** Hace algo en esta sala; lo que hay que decir de ello se dice si aún se está en ella. */
async function decidir(
  // biome-ignore lint/suspicious/noConfusingVoidType: muchas veces lo hecho ya se ve.
  hacer: (canal: string) => Promise<Decision | undefined | void>,
  fallo: Fallo = 'sin-decidir',
) {
  const { canal } = enSala.getState()
  darTacto()
  const hecho = hacer(canal)
  if (!(await intentar(fallo, hecho))) return
  const decidido = await hecho
  if (!decidido || enSala.getState().canal !== canal) return
  poner({ decidido })
  avisarUnRato('decidido', SE_LEE_MS)
}

export const darPalabra = ({ uid }: Alguien) =>
  decidir(canal => gente.darLaPalabra(canal, uid, true), 'palabra-sin-dar')
export const quitarPalabra = ({ uid }: Alguien) => decidir(canal => gente.darLaPalabra(canal, uid, false))
export const bajarMano = ({ uid }: Alguien) => decidir(canal => gente.bajarManoDe(canal, uid))

/** Le cierra el micrófono hasta que le toque. */
export const callarA = ({ uid, nombre }: Alguien) =>
  decidir(async canal => {
    const como = await gente.cerrarMicroA(canal, uid, true)
    return como === 'suave' ? { que: 'callado', nombre, uid } : { que: 'con-candado', nombre }
  })

/** Lo mismo a varios, todos a la vez. Si con alguno no se pudo, de eso se habla. */
const decidirSobreVarios = <T>(
  quienes: Alguien[],
  hacer: (canal: string, uid: string) => Promise<T>,
  siSePudo: (como: T[]) => Decision,
) =>
  decidir(async canal => {
    const como = await Promise.allSettled(quienes.map(({ uid }) => hacer(canal, uid)))
    const hechos = como.flatMap(uno => (uno.status === 'fulfilled' ? [uno.value] : []))
    const fallaron = como.length - hechos.length
    return fallaron > 0 ? { que: 'a-medias', fallaron, eran: como.length } : siSePudo(hechos)
  })

export function callarATodos() {
  const sala = enSala.getState()
  const menosQuienLee = lectorAparte(sala) !== undefined
  return decidirSobreVarios(
    losQueCallarian(sala),
    (canal, uid) => gente.cerrarMicroA(canal, uid),
    como => ({
      que: 'callados',
      como: como.includes('candado') ? 'con-candado' : menosQuienLee ? 'menos-quien-lee' : 'todos',
    }),
  )
}

/** Nadie vuelve a abrir el suyo hasta que se le permita. */
export const cerrarTodos = () =>
  decidirSobreVarios(
    sinCandado(enSala.getState()),
    (canal, uid) => gente.silenciar(canal, uid, true),
    () => ({ que: 'callados', como: 'con-candado' }),
  )

export const permitirATodos = () =>
  decidirSobreVarios(
    losCallados(enSala.getState()),
    (canal, uid) => gente.silenciar(canal, uid, false),
    () => ({ que: 'permitidos' }),
  )

/** Cualquiera abre el suyo, o sólo a quien se le dé la palabra. */
export const ponerMicrosLibres = (libres: boolean) => decidir(canal => ponerMicLibre(canal, libres))

/** Le cierra el micrófono con candado, o se lo quita. */
export const ponerCandado = ({ uid, nombre }: Alguien, cerrado: boolean) =>
  decidir(async canal => {
    await gente.silenciar(canal, uid, cerrado)
    return cerrado ? { que: 'con-candado', nombre } : undefined
  })

export const sacar = ({ uid, nombre }: Alguien) =>
  decidir(async canal => {
    await gente.sacarDeLaLista(canal, uid)
    return { que: 'sacado', nombre }
  })

export const expulsar = ({ uid, nombre }: Alguien) =>
  decidir(async canal => {
    await gente.expulsar(canal, uid)
    return { que: 'expulsado', nombre }
  })

export const dejarVolver = ({ uid, nombre }: Alguien) =>
  decidir(async canal => {
    await gente.dejarVolver(canal, uid)
    return { que: 'puede-volver', nombre }
  })

/** Cómo fue parar la grabación: «ajena», si la hace el teléfono de otro, que está en la llamada. */
type Parada = 'guardada' | 'no-era-mia' | 'ajena'

/** La sala deja de decir que se graba cuando de verdad ya no se graba. */
export const dejarDeGrabar = () =>
  decidir(async canal => {
    const { ficha, yo, gente } = enSala.getState()
    const { grabando } = await estoyGrabando()
    const anfitrion = gente.find(({ uid }) => uid === ficha?.anfitrion && uid !== yo.uid)
    if (!grabando && anfitrion) return { que: 'sin-grabar', como: 'ajena', nombre: anfitrion.nombre }
    if (grabando) await grabarSala(canal, false)
    else await quitarAvisoGrabando(canal)
    return { que: 'sin-grabar', como: grabando ? 'guardada' : 'no-era-mia' }
  }, 'grabacion-sin-parar')

const LIDER_DE_SALA = ROLES.find(({ id }) => id === 'sala')!.permisos

/** Por qué no se pudo nombrar a alguien. */
const SIN_NOMBRAR: Record<string, SobreUno> = {
  'usuario-invalido': 'sin-usuario',
  'no-existe': 'sin-usuario',
  'ya-modera': 'ya-moderaba',
}

export const hacerModerador = ({ uid, nombre, usuario }: Pick<PersonaEnSala, 'uid' | 'nombre' | 'usuario'>) =>
  decidir(async () => {
    try {
      await nombrarModerador(usuario, LIDER_DE_SALA)
      return { que: 'modera', nombre }
    } catch (fallo) {
      const que = SIN_NOMBRAR[leerFallo(fallo).mensaje]
      if (!que) throw fallo
      return { que, nombre }
    } finally {
      leerFicha.olvidar(uid)
    }
  })

export const dejarDeModerar = ({ uid, nombre }: Alguien) =>
  decidir(async () => {
    await quitarModerador(uid)
    return { que: 'ya-no-modera', nombre }
  })
