import { COMUNIDADES, esPrivada } from '../../../src/shell/comunidades.ts'
import { bloqueo, nombreDe, puede } from '../admision.ts'
import { crearOrden } from '../aSuTiempo.ts'
import { type Atiende, conCuenta } from '../atender.ts'
import type { BaseDelPortero } from '../base.ts'
import { Negativa } from '../negativa.ts'
import type { Cuaderno } from './cuaderno.ts'
import { textoDe } from './lectura.ts'

const DIA_MS = 86_400_000
const CABE = 500

/**
 * Unas palabras para quien aún no es hermano de quien las escribe. Las manda quien cuida de los miembros, a uno de ellos, y
 * quien las recibe puede contestarle: nadie más llega así a nadie, y cada uno escribe una vez al día mientras el otro calle.
 */
export function peticionesDePalabras(
  cuaderno: Cuaderno,
  base: Pick<BaseDelPortero, 'leer' | 'existe'>,
): Atiende<'/buzon/palabra'> {
  const enOrden = crearOrden()

  const deQuien = (uid: string, para: string) =>
    cuaderno.avisosPara(para).find(({ id }) => id.startsWith(claseDe(uid, para)))

  /** También consta quien vino a la reunión y no se apuntó a nada. */
  async function esDeAqui(uid: string) {
    const fichas = COMUNIDADES.filter(comunidad => !esPrivada(comunidad)).flatMap(({ id }) =>
      ['miembros', 'asistencia'].map(lista => base.leer(`comunidad/${id}/${lista}/${uid}`)),
    )
    return (await Promise.all(fichas)).some(Boolean)
  }

  /** Si le llega, si es porque le contesta, y lo último que esa persona le escribió. */
  async function comoLlega(yo: string, para: string) {
    const [existe, loBloqueo, cuida, esUnoDeEllos] = await Promise.all([
      base.existe(para),
      bloqueo(base, para, yo),
      puede(base, yo, 'miembros'),
      esDeAqui(para),
    ])
    const contesta = !(cuida && esUnoDeEllos)
    const suya = deQuien(para, yo)
    return { llega: existe && !loBloqueo && (!contesta || (suya && !suya.contesta)), contesta, suya }
  }

  return conCuenta({
    async '/buzon/palabra'(pide, { persona: { uid: yo }, en }) {
      const para = textoDe(pide.para, 128)
      const texto = textoDe(pide.texto, CABE)
      if (!texto || !ES_UID.test(para) || para === yo)
        throw new Negativa(400, 'vacio', 'Falta el mensaje, o para quién es.')
      await enOrden(`${yo} ${para}`, async () => {
        const { llega, contesta, suya } = await comoLlega(yo, para)
        if (!llega) throw new Negativa(403, 'no-le-llega', 'A esta persona no se le puede escribir por aquí.')
        const anterior = deQuien(yo, para)
        // A quien contestó no se le hace esperar a mañana.
        if (anterior && anterior.en >= (suya?.en ?? 0) && en - anterior.en < DIA_MS)
          throw new Negativa(429, 'ya-hoy', 'Ya le escribiste hace poco. Mañana puedes otra vez.')
        const escribe = { uid: yo, nombre: await nombreDe(base, yo) }
        const titulo = `${escribe.nombre} te escribió`
        const aviso = { id: `${claseDe(yo, para)}${en}`, tipo: 'aviso', titulo, texto, escribe, contesta, en }
        cuaderno.deUnaVez(() => {
          cuaderno.avisar(aviso, para)
        })
      })
      return { push: false }
    },
  })
}

const ES_UID = /^[^/]+$/
const claseDe = (de: string, para: string) => `palabra-${de}/${para}/`
