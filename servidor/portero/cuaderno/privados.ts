import { CHAT_PRIVADO, resumenDe } from '../../../src/personas/privados/registros.ts'
import type { Base } from '../../tipos.ts'
import { bloqueo, nombreDe } from '../admision.ts'
import { Negativa } from '../negativa.ts'
import type { Visita } from '../portero.ts'
import { tocarCampana } from '../timbre.ts'
import { lePidioAyuda } from './ayuda.ts'
import type { Cuaderno } from './cuaderno.ts'
import { enteroDe, textoDe } from './lectura.ts'

/** A quien le escribieron le queda un aviso en el buzón, sin nada de lo que dice el mensaje. */
export function peticionesDePrivados(cuaderno: Cuaderno, base: Pick<Base, 'leer' | 'existe' | 'escribir'>) {
  return {
    '/buzon/privado'(cuerpo: Record<string, unknown>, llegada: number, { persona }: Visita) {
      const par = textoDe(cuerpo.par, 260)
      const yo = persona?.uid ?? ''
      const { personas, ultimo } = CHAT_PRIVADO.leer(
        /^[^/]+$/.test(par) ? base.leer(`privados/${par}`) : undefined,
      )
      const otro = personas.find(uid => uid !== yo)
      if (!personas.includes(yo) || !otro)
        throw new Negativa(403, 'no-participa', 'Esa conversación no es tuya.')

      if (ultimo?.uid === yo && base.existe(otro) && !bloqueo(base, otro, yo)) {
        const titulo = `${nombreDe(base, yo)} te escribió`
        const texto = 'Está en Más → Mensajes privados.'
        const en = enteroDe(ultimo.cuando, Date.now())
        cuaderno.deUnaVez(() => {
          // De cada conversación, uno.
          cuaderno.retirarAvisos(`privado-${par}-`, otro)
          cuaderno.avisar({ id: `privado-${par}-${ultimo.cuando}`, tipo: 'aviso', titulo, texto, en }, otro)
        })
        // Lo que espera quien pidió ayuda, y lo que le cuenta a quien se la pidió, se sabe en el momento.
        if (lePidioAyuda(base, otro, yo) || lePidioAyuda(base, yo, otro)) tocarCampana(base, [otro], llegada)
      }
      // Al teléfono no llega nada: se ve al abrir la aplicación.
      return { push: false }
    },
  }
}

/** Si ese aviso es de un mensaje que ya leyó. */
export function esDeLoLeido(base: Pick<Base, 'leer'>, aviso: string, uid: string): boolean {
  const [, par] = /^privado-([^/]+)-\d+$/.exec(aviso) ?? []
  return par !== undefined && !resumenDe(par, base.leer(`privados/${par}`) ?? {}, uid)[0]?.sinLeer
}
