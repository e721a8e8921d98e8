import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { telefonoDe } from './contacto.ts'

/** Con qué llamarle, para no ofrecer lo que no hay. Falta mientras no se sabe, y va vacío si no lo tenemos. */
export function usarTelefonoDe({ uid = '', nombre = '' }: { uid?: string; nombre?: string } = {}) {
  return usarCarga(async () => (uid ? telefonoDe(uid, nombre) : ''), [uid, nombre]).valor
}
