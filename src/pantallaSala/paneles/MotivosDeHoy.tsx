/*
 * Shows today's prayer requests inside the room, but only for a community that has them switched
 * on and only in a devotional meeting. It works out the community, the date key and the edit right
 * from shared state and leaves the list itself to MotivosDeOracion.
 */
import { MotivosDeOracion } from '../../comunidad/motivos/MotivosDeOracion.tsx'
import { comunidadDe, esAnfitrion, usarEnSala } from '../../salas/enSala/estado.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveEnCaracas } from '../../shell/fechas.ts'

/** Por qué se ora hoy. Los escribe quien abrió la reunión, o quien cuida de los miembros. */
export function MotivosDeHoy() {
  const { id, conMotivos } = usarEnSala(comunidadDe)
  const enDevocional = usarEnSala(({ ficha }) => ficha?.tipo === 'devocional')
  // Either condition is enough: hosting this meeting, or holding the members right.
  const puedeEditar = usarEnSala(sala => esAnfitrion(sala) || sala.derechos.miembros)
  const fecha = usarMinuto(claveEnCaracas)
  if (!conMotivos || !enDevocional) return null
  return (
    <div className="motivos-de-hoy mt-6">
      <MotivosDeOracion
        com={id}
        fecha={fecha}
        puedeEditar={puedeEditar}
        titulo="🙏 motivos de hoy"
        sinNinguno="Todavía no hay motivos para hoy."
      />
    </div>
  )
}
