import { guardarLocal, leerLocal } from '../../shell/local.ts'

const CLAVE = 'brisel.reloj.porDefecto'

/** Si las alarmas nuevas empiezan copiadas también en el reloj del teléfono: como se dejó la última. */
export function enRelojPorDefecto(): boolean {
  return leerLocal(CLAVE) === 'si'
}

export function ponerEnRelojPorDefecto(enReloj: boolean) {
  guardarLocal(CLAVE, enReloj ? 'si' : 'no')
}
