import { miUid } from '../../nube/sesion.ts'

/**
 * Lo que este aparato recuerda de quien está dentro, para enseñarlo sin esperar a la red. Se borra al salir de la cuenta:
 * lo nuevo que se recuerde de alguien lleva aquí su clave.
 */
export const RECUERDOS = {
  muro: 'pradelo.muro.guardado',
  sitios: 'pradelo.juntos.sitios',
  rachas: 'pradelo.rachas.comunidades',
  /** El día en que eligió sólo escuchar: vale para todas las salas de ese día. */
  soloEscucho: 'pradelo.sala.escucha',
  /** Lo que usó y aún no se ha contado, y con qué pase se cuenta hoy (mantenimiento/metricas). */
  usoPendiente: 'pradelo.metricas.pendiente',
  usoDeHoy: 'pradelo.metricas.hoy',
  /** Entre los avisos los hay sólo para quien entró. */
  buzon: 'pradelo.buzon.mensajes',
}

/** Se mira antes de recordar algo suyo: lo que llega cuando ya salió lo vería quien entre después. */
export async function sigueDentro(uid: string | null): Promise<boolean> {
  return uid !== null && uid === (await miUid())
}
