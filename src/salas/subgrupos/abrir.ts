/*
 * Splits a room into subgroup rooms and gathers them again. Both operations go through
 * `cambiarSala`, whose transaction changes the subgroup documents and the `subgrupos` field of the
 * main room together, so neither side is left describing groups the other lacks. For private
 * communities the members go to a separate `REPARTO` document instead of the room records.
 */
import { nube } from '../../nube/nube.ts'
import { ahoraServidor } from '../../nube/reloj.ts'
import { miUid } from '../../nube/sesion.ts'
import { comunidadDeCanal, esPrivada } from '../../shell/comunidades.ts'
import { cambiarSala } from '../cambiarSala.ts'
import { canalDeSubgrupo, REPARTO } from '../canales.ts'
import type { CampanaDeSala, Subgrupo, SubgruposEnMarcha } from '../tipos.ts'

/** Parte una sala en grupos, cada uno con su sala, por unos minutos o, con 0, hasta que se les reúna. */
export async function abrirSubgrupos(
  padre: string,
  grupos: Omit<Subgrupo, 'canal'>[],
  minutos: number,
  nombres: Record<string, string>,
  campana?: CampanaDeSala,
) {
  const uid = await miUid()
  if (!uid) throw new Error('sin-cuenta')
  const desde = ahoraServidor()
  // With 5 minutes, `hasta` is `desde` + 300000; with 0 it stays 0, which `llevarSubgrupos` takes
  // as no end time.
  const hasta = minutos > 0 ? desde + minutos * 60_000 : 0
  const conCanal = grupos.map(grupo => ({ ...grupo, canal: canalDeSubgrupo(padre, grupo.letra, desde) }))
  const repartidos = new Set(grupos.flatMap(({ miembros }) => miembros))
  // Las fichas las lee cualquiera: de quienes van por invitación no dicen quiénes son.
  const seDicen = !esPrivada(comunidadDeCanal(padre))
  const dichos = (miembros: string[]) => (seDicen ? miembros : [])
  // Keeps only the names of people placed in a group: with names for `ana` and `berta` but only
  // `ana` assigned, just hers is stored. In a private community the result is empty. This `uid`
  // hides the outer one, which is the host.
  const suyos = Object.entries(nombres).filter(([uid]) => seDicen && repartidos.has(uid))

  const { bd, doc } = await nube()
  await cambiarSala(padre, (_sala, transaccion, principal) => {
    for (const { letra, canal, miembros } of conCanal) {
      transaccion.set(doc(bd, 'salas', canal), {
        nombre: `Grupo ${letra}`,
        anfitrion: uid,
        abierta: true,
        desde,
        tipo: 'subgrupo',
        micLibre: true,
        padre,
        miembros: dichos(miembros),
        hasta,
        campana,
      })
      if (!seDicen) transaccion.set(doc(bd, `salas/${canal}/${REPARTO}`), { miembros })
    }
    const enLaFicha = conCanal.map(grupo => ({ ...grupo, miembros: dichos(grupo.miembros) }))
    transaccion.update(principal, {
      subgrupos: { desde, hasta, grupos: enLaFicha, nombres: Object.fromEntries(suyos) },
    })
  })
}

/** Reúne a todos otra vez en la sala principal. */
export async function cerrarSubgrupos(padre: string, { grupos }: Pick<SubgruposEnMarcha, 'grupos'>) {
  const { bd, deleteField, doc } = await nube()
  await cambiarSala(padre, (_sala, transaccion, principal) => {
    for (const { canal } of grupos) transaccion.update(doc(bd, 'salas', canal), { abierta: false })
    transaccion.update(principal, { subgrupos: deleteField() })
  })
}
