import type { Transaction } from 'firebase/firestore'
import { nube } from '../../nube/nube.ts'
import { conHora } from '../../nube/reloj.ts'
import { conCuenta } from '../../nube/sesion.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import type { De } from '../../shell/forma.ts'
import { contarEnSuChat, misCelulas, SIN_NADIE, todasLasCelulas } from '../celulas/celulas.ts'
import { CELULA, MAX_MIEMBROS } from '../celulas/registros.ts'

/** La célula de quienes moderan: `celulas/moderadores`. */
const SALA = ['celulas', 'moderadores'] as const
export const NOMBRE_DE_LA_SALA = 'Moderadores · reunión semanal'

/** Quiénes están en ella. */
export async function quienesModeran(): Promise<string[]> {
  const { bd, doc, getDoc } = await nube()
  return CELULA.leer((await getDoc(doc(bd, ...SALA))).data()).miembros
}

/** Suma a alguien, y la abre si es el primero. Falla con «sala-llena». */
export const sumarASalaDeModeradores = conCuenta(
  async (yo, { uid, nombre, apellido }: { uid: string; nombre: string; apellido: string }) => {
    const direccion = (await leerPerfil(yo).catch(() => null))?.nombre || 'Dirección'
    const operaciones = await nube()
    const { bd, doc, runTransaction } = operaciones
    const sala = doc(bd, ...SALA)
    const sumar = async (transaccion: Transaction, cuando: number) => {
      const hay = (await transaccion.get(sala)).data()
      const ahora = Date.now()
      const antes = hay ? CELULA.leer(hay) : salaNueva(yo, direccion, ahora)
      if (hay && antes.miembros.includes(uid)) return
      if (antes.miembros.length >= MAX_MIEMBROS) throw new Error('sala-llena')
      const miembros = [...new Set([...antes.miembros, uid])]
      const conElla = CELULA.escribir({
        ...antes,
        miembros,
        nombres: { ...antes.nombres, [uid]: `${nombre} ${apellido}`.trim() || 'Hermano' },
        desde: { ...antes.desde, [uid]: ahora },
      })
      const ahoraEs = { lider: antes.lider, miembros }
      const linea = contarEnSuChat(
        operaciones,
        transaccion,
        sala,
        { por: yo, cuando },
        ahoraEs,
        hay ? antes : SIN_NADIE,
      )
      // `update` deja como está lo que las células guardan aparte.
      if (hay) transaccion.update(sala, { ...conElla, ...linea })
      else transaccion.set(sala, { ...conElla, ...linea })
    }
    await conHora(cuando => runTransaction(bd, transaccion => sumar(transaccion, cuando)))
    misCelulas.olvidar()
    todasLasCelulas.olvidar()
  },
)

const salaNueva = (yo: string, direccion: string, ahora: number): De<typeof CELULA> => ({
  nombre: NOMBRE_DE_LA_SALA,
  com: DEVOCIONAL.id,
  lider: yo,
  miembros: [yo],
  nombres: { [yo]: direccion },
  desde: {},
  creada: ahora,
})
