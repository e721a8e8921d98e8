/*
 * Draws the overview page of one plan day from what usarLectura returns and the handlers of
 * LectorDevocional. The value of texto steers the page: an object gives the list of sections with
 * a reading button, while null or undefined hands over to SinTexto. Choosing a day or a section
 * writes to the shared store in sitio.ts, and the reader then renders again with the new place.
 * The component holds no state of its own, so everything it shows follows from props and that
 * store.
 */
import Check from 'lucide-react/icons/check'
import ChevronRight from 'lucide-react/icons/chevron-right'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Volver } from '../../shell/pantallas/Subpantalla.tsx'
import { DIAS_DEL_PLAN, fechaDelDia, NOMBRE_PLAN } from '../plan.ts'
import { comentaristaDe } from '../rueda.ts'
import { usarOrden } from '../usarOrden.ts'
import { VersosGuardadosDe } from '../versos/VersosGuardadosDe.tsx'
import type { Deslizar } from './LectorDevocional.tsx'
import { abrirDia, abrirSeccion } from './sitio.ts'
import { TiraDeDias } from './TiraDeDias.tsx'
import type { usarLectura } from './usarLectura.ts'

/**
 * Extends the result of usarLectura because LectorDevocional spreads that whole object into this
 * component. A field added to the hook arrives here with its type and needs no second declaration.
 */
interface Props extends ReturnType<typeof usarLectura> {
  dia: number
  hoy: number
  /** La de hoy. */
  fecha: string
  deslizar: Deslizar
  /** Sólo para quien puede ponerlo. */
  alPegar?: () => void
  alCerrar: () => void
}

/** Un día del plan: de qué va, quién lo comenta y sus partes, con las que ya se leyeron. */
export function DiaEntero(props: Props) {
  const { dia, hoy, texto, secciones, leidas, alPegar } = props
  // Index of the first section not yet read, or -1 when none is left. With sections A, B, C and
  // only A read it is 1, so the button says "Seguir leyendo" and opens B. With all three read it
  // is -1, the label becomes "Volver a leer", and Math.max(-1, 0) opens the first one again.
  const porLeer = secciones.findIndex(({ id }) => !leidas.has(id))
  const leer = porLeer === 0 ? 'Iniciar lectura' : porLeer > 0 ? 'Seguir leyendo' : 'Volver a leer'
  const cuando = dia === hoy ? 'Hoy' : dia < hoy ? 'Ya pasó' : 'Próximamente'
  return (
    <>
      <div className="pagina" {...props.deslizar}>
        <Volver volverA="Juntos" onVolver={props.alCerrar} />
        <p className="nota">
          La Biblia en un año, «{NOMBRE_PLAN}» · {DIAS_DEL_PLAN} días
        </p>
        <TiraDeDias dia={dia} hoy={hoy} estaCompleto={props.estaCompleto} alElegir={abrirDia} />
        <p className={dia === hoy ? 'etiqueta ahora' : 'etiqueta'}>
          {cuando} · día {dia}
        </p>
        {texto ? (
          <>
            <h1 className="nombre">{texto.tema || `Día ${dia}`}</h1>
            <QuienComenta {...props} />
            <ul className="lista corta arriba">
              {secciones.map(({ id, titulo }, puesto) => (
                <li key={id}>
                  <Fila
                    margen={leidas.has(id) && <Leida />}
                    nombre={titulo}
                    acto={<ChevronRight className="flecha" />}
                    onClick={() => abrirSeccion(puesto)}
                  />
                </li>
              ))}
            </ul>
            <div className="arriba flex flex-wrap gap-x-8">
              <VersosGuardadosDe dia={dia} />
              {alPegar && (
                <button type="button" className="palabra nota toque" onClick={alPegar}>
                  Corregir este día
                </button>
              )}
            </div>
          </>
        ) : (
          <div className="arriba">
            <SinTexto {...props} />
          </div>
        )}
      </div>
      {texto && (
        <footer className="pie">
          <Boton
            variante={porLeer < 0 ? 'normal' : 'fuerte'}
            ancho
            onClick={() => abrirSeccion(Math.max(porLeer, 0))}
          >
            {leer}
          </Boton>
        </footer>
      )}
      {texto === null && alPegar && (
        <footer className="pie">
          <Boton variante="fuerte" ancho onClick={alPegar}>
            Pegar el devocional del día {dia}
          </Boton>
        </footer>
      )}
    </>
  )
}

const Leida = () => (
  <>
    <Check className="vivo" />
    <span className="oculto">Leída:</span>
  </>
)

function QuienComenta({ dia, hoy, fecha }: Props) {
  const orden = usarOrden()
  // For today the date key comes from the reader's own clock value; for another day it is worked
  // out from the day's place in the plan. An order still undefined is loading and keeps a blank
  // line, while a loaded order that yields no commentator renders nothing.
  const comenta = orden && comentaristaDe(orden, dia === hoy ? fecha : claveDeFecha(fechaDelDia(dia)))
  // Mientras llega se le guarda el sitio, y lo de debajo no se mueve.
  if (!comenta) return orden === undefined && <p className="nota arriba">&nbsp;</p>
  const verbo = dia === hoy ? 'Comenta hoy' : dia < hoy ? 'Comentó' : 'Comentará'
  return (
    <p className="nota arriba">
      {verbo}: {comenta.nombre}
    </p>
  )
}

function SinTexto({ texto, fallo, repetir, dia, hoy }: Props) {
  // The order of these checks matters. After a failed load texto is undefined too, so testing it
  // before fallo would show the loading message instead of the error. Permission goes first
  // because retrying does not help someone who has not joined.
  if (fallo === 'permiso') {
    return (
      <p>
        El devocional es para la comunidad, como el grupo. Únete en <b>Juntos → {DEVOCIONAL.nombre}</b> y
        podrás leerlo cada día.
      </p>
    )
  }
  if (fallo) {
    return (
      <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
        No se pudo traer el día. Mira tu conexión: los últimos que abriste se quedan guardados en el móvil.
      </Perdido>
    )
  }
  if (texto === undefined) return <Espera>Cargando el día…</Espera>
  // Only null gets here: the load finished and nobody has published the day. A later day is
  // described as not published yet, today or an earlier one as missing from the archive.
  return <p>{dia > hoy ? 'Este día todavía no está publicado.' : 'Este día no está en el archivo.'}</p>
}
