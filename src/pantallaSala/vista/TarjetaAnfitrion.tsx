import ChevronLeft from 'lucide-react/icons/chevron-left'
import ChevronRight from 'lucide-react/icons/chevron-right'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import type { LecturaViva } from '../tipos.ts'

/** Lo que hace con la lectura quien la lleva: empezarla, moverla y, al final, quitarla. */
export function TarjetaAnfitrion({ lectura }: { lectura: LecturaViva }) {
  const { terminada, enMarcha, soyLector, puedeEmpezar, puedeDirigir, puedeQuitar } = lectura
  if (terminada) return (puedeDirigir || puedeQuitar) && <Acabada lectura={lectura} />
  if (enMarcha) return puedeDirigir && !soyLector && <Dirigir lectura={lectura} />
  return puedeEmpezar && <PorEmpezar lectura={lectura} />
}

const SIN_ORDEN = {
  permiso: 'Tu cuenta no puede leer el orden de lectura.',
  red: 'No se pudo leer el orden de lectura. Mira tu conexión.',
}
const SIN_DIA = {
  permiso: 'Tu cuenta no puede leer el devocional.',
  red: 'No se pudo leer el devocional de hoy. Mira tu conexión.',
}

function PorEmpezar({ lectura }: { lectura: LecturaViva }) {
  const { dia, orden, falloDia, falloOrden, lectores, deLaCopia, encargo, reintentar, empezar } = lectura
  const fallo = (falloOrden && SIN_ORDEN[falloOrden]) ?? (!dia && falloDia && SIN_DIA[falloDia])
  if (fallo) return <Perdido accion={{ texto: 'Reintentar', hacer: reintentar }}>{fallo}</Perdido>
  if (orden === undefined) return <Espera>Cargando el orden de lectura…</Espera>
  if (!orden) return <p>Falta el orden de lectura.</p>
  if (dia === undefined) return <Espera>Cargando el devocional de hoy…</Espera>
  if (!dia) return <p>El devocional de hoy todavía no está.</p>
  return (
    <>
      <p className="nota">{comoEsta(dia.trozos.length, lectores, deLaCopia)}</p>
      <Boton
        variante="fuerte"
        ancho
        deshabilitado={lectores === 0 || deLaCopia || Boolean(encargo)}
        onClick={empezar}
      >
        {encargo === 'empezar' ? 'Empezando…' : `Empezar la lectura del día ${dia.dia}`}
      </Boton>
    </>
  )
}

function comoEsta(trozos: number, lectores: number, deLaCopia: boolean): string {
  if (deLaCopia) {
    return 'Es la copia del móvil: esperando al servidor para empezar, por si el día se corrigió.'
  }
  if (lectores === 0) {
    return 'Todavía no hay nadie de la comunidad en la sala. Cada uno entra en los turnos solo al llegar.'
  }
  return `${trozos} trozos para ${lectores === 1 ? '1 lector' : `${lectores} lectores`} en la sala.`
}

function Dirigir({ lectura }: { lectura: LecturaViva }) {
  const { calma, encargo, atras, otroLee, pasar } = lectura
  const espera = calma || Boolean(encargo)
  return (
    <>
      {lectura.lectorCallado && (
        <p>
          ¿Sigue ahí {lectura.lector?.nombre ?? 'quien lee'}? No se le oye desde que le tocó. Si no responde,
          «Otro lee».
        </p>
      )}
      {lectura.totalCorregido !== undefined && (
        <p className="con-palabra">
          El devocional se corrigió: ahora tiene {lectura.totalCorregido} turnos y la lectura contaba{' '}
          {lectura.total}.
          <button type="button" className="palabra toque" onClick={lectura.ajustarTotal}>
            Ajustar a {lectura.totalCorregido}
          </button>
        </p>
      )}
      <div className="entre">
        <button
          type="button"
          className="palabra toque"
          disabled={espera || lectura.lectura?.trozo === 0}
          onClick={atras}
        >
          <ChevronLeft />
          Atrás
        </button>
        <button type="button" className="palabra toque" disabled={espera} onClick={otroLee}>
          Otro lee
        </button>
        <button type="button" className="palabra toque" disabled={espera} onClick={pasar}>
          Siguiente
          <ChevronRight />
        </button>
      </div>
    </>
  )
}

function Acabada({ lectura }: { lectura: LecturaViva }) {
  const { puedeDirigir, puedeQuitar, calma, encargo, atras, quitar } = lectura
  return (
    <div className="entre">
      {puedeDirigir && (
        <button type="button" className="palabra toque" disabled={calma || Boolean(encargo)} onClick={atras}>
          <ChevronLeft />
          Atrás
        </button>
      )}
      {puedeQuitar && (
        <button type="button" className="palabra toque" disabled={Boolean(encargo)} onClick={quitar}>
          Quitar la lectura
        </button>
      )}
    </div>
  )
}
