import { nube } from '../../nube/nube.ts'
import { conCuenta } from '../../nube/sesion.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { recortar } from '../../shell/textos.ts'

/** La célula de quienes moderan: `celulas/moderadores`. */
const SALA = ['celulas', 'moderadores'] as const
export const NOMBRE_DE_LA_SALA = 'Moderadores · reunión semanal'
/** Los que caben en cualquier célula. */
const MAX_MIEMBROS = 30

/** Quiénes están en ella. */
export async function quienesModeran(): Promise<string[]> {
  const { bd, doc, getDoc } = await nube()
  return (await getDoc(doc(bd, ...SALA))).data()?.miembros ?? []
}

/** Suma a alguien, y la abre si es el primero. Falla con «sala-llena». */
export const sumarASalaDeModeradores = conCuenta(
  async (yo, { uid, nombre, apellido }: { uid: string; nombre: string; apellido: string }) => {
    const direccion = (await leerPerfil(yo).catch(() => null))?.nombre || 'Dirección'
    const suyo = recortar(`${nombre} ${apellido}`.trim(), 40) || 'Hermano'
    const { bd, doc, runTransaction } = await nube()
    const sala = doc(bd, ...SALA)
    await runTransaction(bd, async transaccion => {
      const hay = (await transaccion.get(sala)).data()
      const ahora = Date.now()
      if (!hay) {
        transaccion.set(sala, {
          nombre: NOMBRE_DE_LA_SALA,
          com: DEVOCIONAL.id,
          lider: yo,
          miembros: [...new Set([yo, uid])],
          nombres: { [uid]: suyo, [yo]: recortar(direccion, 40) },
          creada: ahora,
        })
        return
      }
      const miembros: string[] = hay.miembros ?? []
      if (miembros.includes(uid)) return
      if (miembros.length >= MAX_MIEMBROS) throw new Error('sala-llena')
      transaccion.update(sala, {
        miembros: [...miembros, uid],
        nombres: { ...hay.nombres, [uid]: suyo },
        desde: { ...hay.desde, [uid]: ahora },
      })
    })
  },
)
