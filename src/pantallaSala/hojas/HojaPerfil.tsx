/*
 * Loads the profile component on demand, with LlegaLaHoja as its waiting sheet, and shows it for
 * the uid held in the sheet store; closing returns to the people list.
 */
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { LlegaLaHoja } from './HojaSala.tsx'
import { abrirHoja, usarHoja } from './hojas.ts'

const PerfilDeHermano = aparte(
  async () => (await import('../../personas/actividad/PerfilDeHermano.tsx')).PerfilDeHermano,
  LlegaLaHoja,
)

/** Quién es alguien que está en la llamada. */
export function HojaPerfil() {
  const uid = usarHoja(({ uid }) => uid)
  return uid && <PerfilDeHermano uid={uid} onCerrar={() => abrirHoja('gente')} />
}
