/*
 * Lists and records the decision taken on each publication, with both routes behind `soloDueno`.
 * Each decision is a document under `decisionesCampana` whose id is the publication's.
 */
import type { DecisionCampana, EstadoDecision } from '../../../src/paneles/campana/pedir.ts'
import { type Atiende, soloDueno } from '../atender.ts'
import type { BaseDelPortero } from '../base.ts'
import { Negativa } from '../negativa.ts'

const DECISIONES = 'decisionesCampana'
/**
 * Typed as `unknown[]` so that `includes` accepts an `estado` not yet checked, while `satisfies`
 * still ties the values to `EstadoDecision`.
 */
const ESTADOS: unknown[] = ['aprobada', 'pendiente', 'cambiar'] satisfies EstadoDecision[]

/** Lo que quien lleva la aplicación decide de cada publicación de la campaña. */
export const peticionesDeCampana = (
  base: Pick<BaseDelPortero, 'listar' | 'escribir'>,
): Atiende<'/campana/decisiones' | '/campana/decidir'> =>
  soloDueno({
    async '/campana/decisiones'() {
      const decididas = await base.listar(DECISIONES)
      return {
        decisiones: Object.fromEntries(
          decididas.map(({ id, datos }) => [id, datos as object as DecisionCampana]),
        ),
      }
    },

    // The pattern lets no slash through, so the id stays a single segment of the path written
    // below. An empty `nota` is valid.
    async '/campana/decidir'({ id, estado, nota }, { en }) {
      const vale =
        typeof id === 'string' &&
        /^[\w-]{1,80}$/.test(id) &&
        ESTADOS.includes(estado) &&
        typeof nota === 'string' &&
        nota.length <= 1000
      if (!vale) throw new Negativa(400, 'no-vale', 'Eso no se puede decidir así.')
      await base.escribir({ [`${DECISIONES}/${id}`]: { estado, nota, en } })
    },
  })
