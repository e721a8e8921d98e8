import ChevronRight from 'lucide-react/icons/chevron-right'
import { useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { type Discipulado, misDiscipulados, semanaEnCurso } from './discipulados.ts'
import { PaginaDiscipulado } from './PaginaDiscipulado.tsx'
import { SEMANAS_PRIMEROS_PASOS } from './primerosPasos.ts'

/** Una fila por cada hermano con quien se camina; a los demás, nada. */
export function MisDiscipulados() {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const { valor: parejas } = usarPregunta(misDiscipulados)
  return yo && parejas?.map(pareja => <FilaDiscipulado key={pareja.id} pareja={pareja} yo={yo} />)
}

function FilaDiscipulado({ pareja, yo }: { pareja: Discipulado; yo: string }) {
  const [abierta, setAbierta] = useState(false)
  const { soyMentor, suNombre } = elOtro(pareja, yo)
  return (
    <div>
      <Fila
        nombre={`🤝 ${suNombre}`}
        detalle={`${soyMentor ? 'Tu discípulo' : 'Tu mentor'} · ${porDondeVan(pareja)}`}
        acto={<ChevronRight className="flecha" />}
        onClick={() => setAbierta(true)}
      />
      {abierta && <PaginaDiscipulado pareja={pareja} yo={yo} alCerrar={() => setAbierta(false)} />}
    </div>
  )
}

/** Con quién camino, y quién es cada uno. */
export function elOtro({ mentor, discipulo, nombres }: Discipulado, yo: string) {
  const soyMentor = mentor === yo
  const uid = soyMentor ? discipulo : mentor
  return { uid, soyMentor, suNombre: nombres[uid] || 'Hermano' }
}

/** «semana 3 de 8» */
export function porDondeVan(pareja: Discipulado): string {
  const semana = semanaEnCurso(pareja)
  const total = SEMANAS_PRIMEROS_PASOS.length
  return semana === total ? '¡completados! 🎉' : `semana ${semana + 1} de ${total}`
}
