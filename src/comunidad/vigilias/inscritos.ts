import { TODO_EL_DIA } from '../../nube/hacePoco.ts'
import { nube } from '../../nube/nube.ts'
import { conCuenta } from '../../nube/sesion.ts'
import { nombresDePersonas } from '../../personas/cuenta/nombreBonito.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { type De, forma } from '../../shell/forma.ts'
import { recortar } from '../../shell/textos.ts'
import { programarRecordatoriosDeVigilia } from './recordatorios.ts'

/** El documento de una vigilia es su fecha, y existe desde que alguien se inscribe. */
export const INSCRIPCION_VIGILIA = forma({
  /** Quiénes van, y cómo se llaman. */
  van: nombresDePersonas(0),
})
export type Inscritos = De<typeof INSCRIPCION_VIGILIA>['van']

/** Quiénes van a la vigilia de ese día. */
export const leerInscritos = pregunta(
  async (dia: string): Promise<Inscritos> => {
    const { bd, doc, getDoc } = await nube()
    return INSCRIPCION_VIGILIA.leer((await getDoc(doc(bd, 'vigilias', dia), { vale: TODO_EL_DIA })).data())
      .van
  },
  { dura: 30_000 },
)

/** Me apunta, o me quita: cada uno toca sólo su nombre. Falla con «sin-cuenta» o «sin-perfil». */
export const inscribirme = conCuenta(async (yo, dia: string, voy: boolean) => {
  const perfil = voy ? await leerPerfil(yo) : undefined
  if (perfil === null) throw new Error('sin-perfil')
  const nombre = recortar(perfil?.nombre || 'Hermano', 40)
  const guardar = async () => {
    const { bd, deleteField, doc, setDoc } = await nube()
    await setDoc(doc(bd, 'vigilias', dia), { van: { [yo]: voy ? nombre : deleteField() } }, { merge: true })
  }
  await leerInscritos.mientras(
    guardar(),
    ({ [yo]: _, ...otros }) => (voy ? { ...otros, [yo]: nombre } : otros),
    dia,
  )
  programarRecordatoriosDeVigilia(true)
})
