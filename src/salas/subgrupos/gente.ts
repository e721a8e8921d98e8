import { nube } from '../../nube/nube.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { comunidadDeCanal, esPrivada } from '../../shell/comunidades.ts'
import { REPARTO } from '../canales.ts'
import { GENTE_DE_GRUPO } from '../formas.ts'
import type { FichaSala } from '../tipos.ts'

/** Se reparten una sola vez: los grupos siguientes son otras salas. */
const genteDe = pregunta(
  async (grupo: string) => {
    const { bd, doc, getDoc } = await nube()
    return GENTE_DE_GRUPO.leer((await getDoc(doc(bd, `salas/${grupo}/${REPARTO}`))).data()).miembros
  },
  { dura: Number.POSITIVE_INFINITY },
)

/** Es un grupo de la reunión por invitación, o está partida en ellos: su ficha no dice quién va en cada uno. */
export const callaSuGente = ({ canal, padre, tipo, subgrupos }: FichaSala) =>
  (tipo === 'subgrupo' || subgrupos !== undefined) && esPrivada(comunidadDeCanal(padre ?? canal))

/** La ficha, con los que van en cada grupo. Lo que no se pueda saber se queda como está. */
export async function conSuGente(ficha: FichaSala): Promise<FichaSala> {
  const completar = async <G extends Pick<FichaSala, 'canal' | 'miembros'>>(grupo: G) => {
    const suyos = await genteDe(grupo.canal).catch(() => [])
    return suyos.length > 0 ? { ...grupo, miembros: suyos } : grupo
  }
  const { subgrupos } = ficha
  if (!subgrupos) return completar(ficha)
  return { ...ficha, subgrupos: { ...subgrupos, grupos: await Promise.all(subgrupos.grupos.map(completar)) } }
}
