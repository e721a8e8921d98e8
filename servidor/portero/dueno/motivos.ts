/*
 * Lists the group's prayer requests from today on, and stores a pasted week split into days by
 * `partirSemana`. Each day is kept with its date as id; those ids are year-month-day keys, so
 * comparing them as text compares them in time. Pasting also clears the days already past.
 */
import type { DiaDeMotivos } from '../../../src/paneles/vistas/motivos/pedir.ts'
import { claveEnCaracas } from '../../../src/shell/fechas.ts'
import { type Atiende, soloDueno } from '../atender.ts'
import type { BaseDelPortero } from '../base.ts'
import { Negativa } from '../negativa.ts'
import { partirSemana } from './partirSemana.ts'

const MOTIVOS = 'motivosDelGrupo'
const CABEN = { pegado: 40_000, dias: 14, porDia: 4000 }

/** Por lo que ora el grupo cada día, como lo escribe quien prepara la semana. */
export const peticionesDeMotivos = (
  base: Pick<BaseDelPortero, 'listar' | 'escribir'>,
): Atiende<'/motivos/mios' | '/motivos/pegar'> =>
  soloDueno({
    async '/motivos/mios'() {
      const hoy = claveEnCaracas(new Date())
      const dias = (await base.listar(MOTIVOS)).filter(({ id }) => id >= hoy)
      return { dias: dias.map(({ id, datos }) => ({ ...(datos as Omit<DiaDeMotivos, 'fecha'>), fecha: id })) }
    },

    async '/motivos/pegar'({ texto }) {
      // The whole text is measured before it is split, so an oversized paste costs no parsing.
      if (typeof texto !== 'string' || texto.length > CABEN.pegado) throw NO_CABE
      const hoy = claveEnCaracas(new Date())
      const dias = partirSemana(texto, hoy)
      if (dias.length > CABEN.dias || dias.some(({ texto }) => texto.length > CABEN.porDia)) throw NO_CABE
      // Los que pasaron ya no se enseñan, y dicen qué le ocurre a gente con su nombre.
      const pasados = (await base.listar(MOTIVOS)).filter(({ id }) => id < hoy)
      // An `undefined` value removes the entry. The new days are spread last, so if a pasted day
      // is also a stored past one, the pasted text wins over its removal.
      await base.escribir({
        ...Object.fromEntries(pasados.map(({ id }) => [`${MOTIVOS}/${id}`, undefined])),
        ...Object.fromEntries(dias.map(({ fecha, ...dia }) => [`${MOTIVOS}/${fecha}`, dia])),
      })
      return { dias }
    },
  })

const NO_CABE = new Negativa(400, 'no-cabe', 'Es demasiado largo. Pega sólo los siete mensajes de la semana.')
