import {
  AVISO_PRESENCIA_MS,
  LEER_PRESENCIA_MS,
  leerPresencia,
  marcarEnSala,
  quitarmeDeLaSala,
} from '../../comunidad/comunidades/presencia.ts'
import { ahoraServidor } from '../../nube/reloj.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { enSilencio } from '../../shell/fallos.ts'
import type { PersonaEnSala } from '../tipos.ts'
import {
  comunidadDe,
  type EnSala,
  enSala,
  entroDe,
  estaDentro,
  estaSiguiendo,
  padreDe,
  poner,
} from './estado.ts'
import { cada, mientras, tras } from './mientras.ts'

const REFRESCO_MS = 15_000
/** Deja que lleguen las señales de quienes entran a la vez. */
const PRIMERA_LECTURA_MS = 1500

/** A quien acaban de sacar ya no se le admite nada de la sala, y eso no es un fallo. */
const siAunPuedo = (hecho: Promise<unknown>) =>
  void enSilencio(
    hecho.catch(fallo => {
      if (!sinPermiso(fallo)) throw fallo
    }),
    'presencia',
  )

/**
 * Los demás ven que tengo la sala abierta y si estoy en la llamada, y yo lo sé de ellos. Sólo hace falta si el portero no lo
 * cuenta: es un documento para todos, y en una sala grande lo escribirían varios cada segundo.
 */
export function llevarPresencia() {
  mientras(
    sala => {
      const comunidad = deQueComunidad(sala)
      return comunidad && ([comunidad, estaDentro(sala)] as const)
    },
    ([comunidad, enLlamada]) => {
      const sala = enSala.getState()
      const { uid, nombre, usuario } = sala.yo
      // En una sala que no es de ninguna comunidad la señal de vida se apunta igual, pero nadie está reunido por ello.
      const enLaSuya = enLlamada && comunidadDe(sala).canal === (padreDe(sala) ?? sala.canal)
      const marcar = () => {
        const conNombre = nombre || usuario || 'Alguien'
        siAunPuedo(marcarEnSala(comunidad, uid, conNombre, enLaSuya, ahoraServidor()))
      }
      marcar()
      return cada(AVISO_PRESENCIA_MS, marcar)
    },
  )
  mientras(deQueComunidad, comunidad => {
    const { uid } = enSala.getState().yo
    return () => siAunPuedo(quitarmeDeLaSala(comunidad, uid))
  })

  // La primera lista se juzga con latidos recién leídos.
  mientras(
    sala => {
      const comunidad = deQueComunidad(sala)
      return comunidad && ([comunidad, sala.listaCargada] as const)
    },
    ([comunidad], sigue) => {
      const leer = async () => {
        const { enSala, latidos } = await leerPresencia(comunidad, ahoraServidor())
        if (sigue()) poner({ enSala, latidos: masRecientes(latidos) })
      }
      const leerSiSePuede = () => siAunPuedo(leer())
      return [tras(PRIMERA_LECTURA_MS, leerSiSePuede), cada(LEER_PRESENCIA_MS, leerSiSePuede)]
    },
  )

  // Si lo cuenta el portero nadie vuelve a darlas: envejecerían, y parecería que todos se han ido.
  mientras(
    ({ loCuenta }) => loCuenta === 'base',
    () => () => poner({ latidos: new Map() }),
  )

  /** De los que ya estaban en la primera lista no se sabe cuándo entraron. */
  let antes: PersonaEnSala[] | undefined
  mientras(
    ({ listaCargada, gente }) => listaCargada && gente,
    gente => {
      const nuevos = antes ? gente.filter(({ uid, entro }) => entroDe(uid, antes!) !== entro) : []
      antes = gente
      // Quien vuelve tras un corte da señales desde ya, aunque lo último que se leyó de él sea de antes.
      if (nuevos.length > 0 && enSala.getState().loCuenta === 'base')
        poner({ latidos: masRecientes(new Map(nuevos.map(({ uid }) => [uid, ahoraServidor()]))) })
    },
  )

  mientras(estaSiguiendo, () => {
    const refrescar = () => poner({ ahora: ahoraServidor() })
    refrescar()
    return cada(REFRESCO_MS, refrescar)
  })
}

/** La llamada de una célula no es de ninguna comunidad, y hasta leer la ficha no se sabe si lo es. */
function deQueComunidad(sala: EnSala) {
  const { ficha, fase, loCuenta } = sala
  if (loCuenta !== 'base') return undefined
  const esDeComunidad = ficha ? ficha.tipo !== 'llamada' : fase !== 'entrando'
  return esDeComunidad && comunidadDe(sala).id
}

function masRecientes(nuevos: ReadonlyMap<string, number>): EnSala['latidos'] {
  const juntos = new Map(enSala.getState().latidos)
  for (const [uid, latido] of nuevos) juntos.set(uid, Math.max(latido, juntos.get(uid) ?? 0))
  return juntos
}

/** Quiénes la miran sin estar en la llamada. Quien dijo estar en ella y ya no está en la lista puede haberse ido. */
export const quienesMiran = ({ enSala, gente }: EnSala) =>
  enSala.filter(({ uid, enLlamada }) => !enLlamada && entroDe(uid, gente) === undefined)
