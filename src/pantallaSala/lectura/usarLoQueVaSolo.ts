import { comentaristaDe } from '../../devocional/rueda.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import type { SalaViva } from '../tipos.ts'
import { enMarcha } from './lectura.ts'
import { aQuienOigo, usarAQuienOigo } from './usarAQuienOigo.ts'
import type { DiaYOrden } from './usarDiaYOrden.ts'
import { usarAvisoSinTexto, usarMarcaDeLectura } from './usarMientrasSeLee.ts'
import { usarOrdenAlDia } from './usarOrdenAlDia.ts'
import { usarPaseSolo } from './usarPaseSolo.ts'
import type { QuienLee } from './usarQuienLee.ts'

/** Lo que la lectura hace sin que nadie toque nada. */
export function usarLoQueVaSolo(
  sala: SalaViva,
  { dia, orden, falloDia, falloOrden }: DiaYOrden,
  { dirige, miembros, puedeLeer, falta }: QuienLee,
  pasarSolo: () => Promise<boolean>,
) {
  const { ficha, gente, listaAlDia } = sala
  const dentro = sala.fase === 'dentro'
  const lectura = ficha?.lectura
  const seLee = enMarcha(lectura)
  const lista = orden?.lista ?? []

  // Con la lista parada no se sabe quién se fue ni quién llegó: ni se quita el turno ni se deja de oír a nadie.
  const vigila = dentro && dirige && listaAlDia && !ficha?.subgrupos && lista.some(puedeLeer)
  usarPaseSolo(vigila ? falta : '', lectura?.desde, pasarSolo)
  usarOrdenAlDia(orden, gente, ficha?.anfitrion, dentro ? miembros : undefined)

  const hoy = usarMinuto(claveDeFecha)
  const comenta = orden ? comentaristaDe(orden, hoy)?.uid : undefined
  usarAQuienOigo(listaAlDia ? aQuienOigo(ficha, gente, lista, puedeLeer, comenta) : null)

  usarMarcaDeLectura(seLee && sala.siguiendo)
  const conOrden = falloOrden ?? (orden ? 'ok' : 'vacío')
  usarAvisoSinTexto(
    dentro && seLee && !dia
      ? `orden=${conOrden} · devocional=${falloDia ?? 'cargando'} · día ${lectura.dia} trozo ${lectura.trozo}`
      : '',
  )
}
