/**
 * El único sitio por el que Pradelo llega a un teléfono que la tiene cerrada. Hace falta un servicio de fuera (el del
 * fabricante del teléfono, o uno propio), que este servidor no trae: quien lo tenga escribe aquí su `mandar` y se lo da a
 * `abrirPortero`. Sin él no suena ningún teléfono cerrado, y a nadie se le dice lo contrario.
 *
 * Un aviso lleva sólo lo que hace falta para entrar: se lee también con el teléfono bloqueado. Al sonar una llamada, el
 * teléfono contesta a `/sono` con la cuenta de su dueño, como hace una página abierta.
 */
export interface ServicioDeAvisos {
  /**
   * Entrega el aviso al teléfono que tiene ese token. «enviado»: el servicio se hace cargo, que no es que haya sonado.
   * «no-registrado»: ese token ya no es de ningún teléfono. Si falla o rechaza, no salió.
   */
  mandar(token: string, aviso: AvisoAlTelefono): Promise<'enviado' | 'no-registrado' | 'fallo'>
}

export type AvisoAlTelefono =
  /** Suena como una llamada, también en silencio. `llamada` es lo que el teléfono repite al contestar. */
  | { que: 'llamada'; llamada: string; canal: string; nombre: string; quien: string }
  /** En silencio, por el canal «avisos-suaves» del teléfono. */
  | { que: 'video'; canal: string; titulo: string }

export type ComoSalio = 'enviado' | 'no-registrado' | 'fallo' | 'sin-token'

/** A todos los teléfonos de una persona: con que salga a uno, salió. */
export async function avisarA(
  telefonos: string[],
  aviso: AvisoAlTelefono,
  servicio?: ServicioDeAvisos,
): Promise<ComoSalio> {
  if (telefonos.length === 0) return 'sin-token'
  if (!servicio) return 'fallo'
  const salidas = await Promise.all(
    telefonos.map(token => servicio.mandar(token, aviso).catch(() => 'fallo' as const)),
  )
  if (salidas.includes('enviado')) return 'enviado'
  return salidas.includes('fallo') ? 'fallo' : 'no-registrado'
}

/** Los teléfonos que constan en la ficha de un miembro. */
export function telefonosDe({ token, moviles }: Record<string, unknown>): string[] {
  const suyos = [token, ...Object.values(Object(moviles)).map(movil => Object(movil).token)]
  return [...new Set(suyos.filter((uno): uno is string => typeof uno === 'string' && uno !== ''))]
}
