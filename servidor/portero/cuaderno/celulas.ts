import { animoDeDoc, celulaDeDoc } from '../../../src/comunidad/celulas/registros.ts'
import { alertasDe, ultimaDificil } from '../../../src/comunidad/celulas/reglas.ts'
import type { Base } from '../../tipos.ts'
import { Negativa } from '../negativa.ts'
import type { Visita } from '../portero.ts'
import type { Cuaderno } from './cuaderno.ts'
import { textoDe } from './lectura.ts'

/**
 * Quien marca dos semanas difíciles seguidas avisa a su líder. Sólo dice en qué célula: si es así sale de la base, y nadie
 * más que el líder lo lee.
 */
export const peticionesDeCelulas = (cuaderno: Cuaderno, base: Pick<Base, 'leer'>) => ({
  '/avisar-lider'(cuerpo: Record<string, unknown>, _llegada: number, { persona }: Visita) {
    const id = textoDe(cuerpo.id, 40)
    const yo = persona?.uid ?? ''
    const datos = /^\w+$/.test(id) ? base.leer(`celulas/${id}`) : undefined
    const celula = celulaDeDoc(id, datos ?? {})
    if (!celula.miembros.includes(yo)) throw new Negativa(403, 'no-es-tuya', 'No estás en esa célula.')

    const animo = animoDeDoc(yo, base.leer(`celulas/${id}/animo/${yo}`))
    const alerta = alertasDe({ ...celula, miembros: [yo] }, [animo]).find(({ motivo }) => motivo === 'triste')
    if (alerta && celula.lider) {
      // De cada uno, un aviso: quien cambia lo que marcó no tapa a los demás.
      const suyo = `celula-${id}-${yo}-`
      cuaderno.retirarAvisos(suyo, celula.lider)
      cuaderno.avisar(
        {
          id: suyo + ultimaDificil(animo.historial),
          tipo: 'aviso',
          titulo: `${alerta.nombre} necesita una llamada`,
          texto: `${alerta.detalle} Está en Juntos → Hermanos → «${celula.nombre}».`,
          en: Date.now(),
        },
        celula.lider,
      )
    }
    // Al teléfono no llega nada: se ve al abrir la aplicación.
    return { push: false }
  },
})
