import { CHAT_PRIVADO, resumenDe } from '../../../src/personas/privados/registros.ts'
import { bloqueo, nombreDe } from '../admision.ts'
import { crearOrden } from '../aSuTiempo.ts'
import { type Atiende, conCuenta } from '../atender.ts'
import type { BaseDelPortero } from '../base.ts'
import type { Campana } from '../campana.ts'
import { Negativa } from '../negativa.ts'
import { lePidioAyuda } from './ayuda.ts'
import type { Cuaderno } from './cuaderno.ts'
import { enteroDe, textoDe } from './lectura.ts'

/** A quien le escribieron le queda un aviso en el buzón, sin nada de lo que dice el mensaje. */
export function peticionesDePrivados(
  cuaderno: Cuaderno,
  base: Pick<BaseDelPortero, 'leer' | 'existe'>,
  campana: Campana,
): Atiende<'/buzon/privado'> {
  /** De cada conversación queda el aviso del último mensaje. */
  const enOrden = crearOrden()

  async function avisar(par: string, yo: string) {
    const { personas, ultimo } = CHAT_PRIVADO.leer(
      /^[^/]+$/.test(par) ? await base.leer(`privados/${par}`) : undefined,
    )
    const otro = personas.find(uid => uid !== yo)
    if (!personas.includes(yo) || !otro)
      throw new Negativa(403, 'no-participa', 'Esa conversación no es tuya.')
    if (ultimo?.uid !== yo) return

    const [existe, loBloqueo, miNombre, mePidio, lePedi] = await Promise.all([
      base.existe(otro),
      bloqueo(base, otro, yo),
      nombreDe(base, yo),
      lePidioAyuda(base, otro, yo),
      lePidioAyuda(base, yo, otro),
    ])
    if (!existe || loBloqueo) return
    const aviso = {
      id: `privado-${par}-${ultimo.cuando}`,
      tipo: 'aviso',
      titulo: `${miNombre} te escribió`,
      texto: 'Está en Más → Mensajes privados.',
      en: enteroDe(ultimo.cuando, Date.now()),
    }
    cuaderno.deUnaVez(() => {
      cuaderno.retirarAvisos(`privado-${par}-`, otro)
      cuaderno.avisar(aviso, otro)
    })
    // Lo que espera quien pidió ayuda, y lo que le cuenta a quien se la pidió, se sabe en el momento.
    if (mePidio || lePedi) await campana.tocar([otro])
  }

  return conCuenta({
    async '/buzon/privado'(pide, { persona }) {
      const par = textoDe(pide.par, 260)
      await enOrden(par, () => avisar(par, persona.uid))
      // Al teléfono no llega nada: se ve al abrir la aplicación.
      return { push: false }
    },
  })
}

/** Si ese aviso es de un mensaje que ya leyó. */
export async function esDeLoLeido(
  base: Pick<BaseDelPortero, 'leer'>,
  aviso: string,
  uid: string,
): Promise<boolean> {
  const [, par] = /^privado-([^/]+)-\d+$/.exec(aviso) ?? []
  return par !== undefined && !resumenDe(par, (await base.leer(`privados/${par}`)) ?? {}, uid)[0]?.sinLeer
}
