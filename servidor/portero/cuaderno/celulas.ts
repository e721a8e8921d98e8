import { animoDeDoc, celulaDeDoc } from '../../../src/comunidad/celulas/registros.ts'
import { alertasDe, ultimaDificil } from '../../../src/comunidad/celulas/reglas.ts'
import { type Atiende, conCuenta } from '../atender.ts'
import type { BaseDelPortero } from '../base.ts'
import { Negativa } from '../negativa.ts'
import type { Cuaderno } from './cuaderno.ts'
import { textoDe } from './lectura.ts'

/**
 * Quien marca dos semanas difíciles seguidas avisa a su líder. Sólo dice en qué célula: si es así sale de la base, y nadie
 * más que el líder lo lee.
 */
export const peticionesDeCelulas = (
  cuaderno: Cuaderno,
  base: Pick<BaseDelPortero, 'leer'>,
): Atiende<'/avisar-lider'> =>
  conCuenta({
    async '/avisar-lider'(pide, { persona: { uid: yo } }) {
      const id = textoDe(pide.id, 40)
      const datos = /^\w+$/.test(id) ? await base.leer(`celulas/${id}`) : undefined
      const celula = celulaDeDoc(id, datos ?? {})
      if (!celula.miembros.includes(yo)) throw new Negativa(403, 'no-es-tuya', 'No estás en esa célula.')

      const animo = animoDeDoc(yo, await base.leer(`celulas/${id}/animo/${yo}`))
      const alerta = alertasDe({ ...celula, miembros: [yo] }, [animo]).find(
        ({ motivo }) => motivo === 'triste',
      )
      if (alerta && celula.lider) {
        // De cada uno, un aviso: quien cambia lo que marcó no tapa a los demás.
        const suyo = `celula-${id}-${yo}-`
        const aviso = {
          id: suyo + ultimaDificil(animo.historial),
          tipo: 'aviso',
          titulo: `${alerta.nombre} necesita una llamada`,
          texto: `${alerta.detalle} Está en Juntos → Hermanos → «${celula.nombre}».`,
          en: Date.now(),
        }
        cuaderno.deUnaVez(() => {
          cuaderno.retirarAvisos(suyo, celula.lider)
          cuaderno.avisar(aviso, celula.lider)
        })
      }
      // Al teléfono no llega nada: se ve al abrir la aplicación.
      return { push: false }
    },
  })
