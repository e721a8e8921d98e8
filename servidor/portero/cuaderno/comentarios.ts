import { bloqueo, nombreDe } from '../admision.ts'
import { type Atiende, conCuenta } from '../atender.ts'
import type { BaseDelPortero } from '../base.ts'
import { Negativa } from '../negativa.ts'
import type { Cuaderno } from './cuaderno.ts'
import { enteroDe, textoDe } from './lectura.ts'

/** Quien contó algo a sus hermanos sabe por el buzón que se lo comentaron. */
export const peticionesDeComentarios = (
  cuaderno: Cuaderno,
  base: Pick<BaseDelPortero, 'leer' | 'existe'>,
): Atiende<'/buzon/comentario'> =>
  conCuenta({
    async '/buzon/comentario'(pide, { persona: { uid: yo } }) {
      const [entrada, comentario] = [textoDe(pide.id, 250), textoDe(pide.comentario, 40)]
      const seSabe = [entrada, comentario].every(id => /^[^/]+$/.test(id))
      const ruta = `actividad/${entrada}/comentarios/${comentario}`
      const [suyo, contado] = seSabe
        ? await Promise.all([base.leer(ruta), base.leer(`actividad/${entrada}`)])
        : []
      const para = String(contado?.uid ?? '')
      if (!suyo || suyo.uid !== yo || para === yo || !(await base.existe(para)))
        throw new Negativa(404, 'no-existe', 'Ese comentario ya no está.')
      const [loBloqueo, miNombre] = await Promise.all([bloqueo(base, para, yo), nombreDe(base, yo)])
      // Lo pudo comentar antes.
      if (loBloqueo) return { push: false }

      const aviso = {
        // El id de un comentario lo elige quien lo escribe: con el de otra persona, taparía su aviso.
        id: `comentario-${entrada}-${comentario}`,
        tipo: 'aviso',
        titulo: `${miNombre} comentó lo que compartiste`,
        texto: 'Está en Juntos → Hermanos.',
        en: enteroDe(suyo.cuando, Date.now()),
        mientras: ruta,
      }
      cuaderno.deUnaVez(() => {
        cuaderno.avisar(aviso, para)
      })
      // Al teléfono no llega nada: se ve al abrir la aplicación.
      return { push: false }
    },
  })
