import type { Base } from '../../tipos.ts'
import { bloqueo, nombreDe } from '../admision.ts'
import { Negativa } from '../negativa.ts'
import type { Visita } from '../portero.ts'
import type { Cuaderno } from './cuaderno.ts'
import { enteroDe, textoDe } from './lectura.ts'

/** Quien contó algo a sus hermanos sabe por el buzón que se lo comentaron. */
export const peticionesDeComentarios = (cuaderno: Cuaderno, base: Pick<Base, 'leer' | 'existe'>) => ({
  '/buzon/comentario'(cuerpo: Record<string, unknown>, _llegada: number, { persona }: Visita) {
    const [entrada, comentario] = [textoDe(cuerpo.id, 250), textoDe(cuerpo.comentario, 40)]
    const seSabe = [entrada, comentario].every(id => /^[^/]+$/.test(id))
    const ruta = `actividad/${entrada}/comentarios/${comentario}`
    const suyo = seSabe ? base.leer(ruta) : undefined
    const para = String(base.leer(`actividad/${entrada}`)?.uid ?? '')
    if (!suyo || suyo.uid !== persona?.uid || para === persona?.uid || !base.existe(para))
      throw new Negativa(404, 'no-existe', 'Ese comentario ya no está.')
    // Lo pudo comentar antes.
    if (bloqueo(base, para, String(suyo.uid))) return { push: false }

    cuaderno.avisar(
      {
        // El id de un comentario lo elige quien lo escribe: con el de otra persona, taparía su aviso.
        id: `comentario-${entrada}-${comentario}`,
        tipo: 'aviso',
        titulo: `${nombreDe(base, String(suyo.uid))} comentó lo que compartiste`,
        texto: 'Está en Juntos → Hermanos.',
        en: enteroDe(suyo.cuando, Date.now()),
        mientras: ruta,
      },
      para,
    )
    // Al teléfono no llega nada: se ve al abrir la aplicación.
    return { push: false }
  },
})
