/*
 * Draws one report with who sent it, what it says and the three answers, and opens the technical
 * part in a sheet on request. It keeps no decision of its own: the pressed button follows from the
 * `estado` it receives, and a tap is told to `alDecidir`. The technical part is a separate load,
 * which starts when the sheet is opened. The face and the cleaned text are exported because the
 * waiting list uses them too.
 */
import Check from 'lucide-react/icons/check'
import CheckCheck from 'lucide-react/icons/check-check'
import X from 'lucide-react/icons/x'
import { type ComponentType, useState } from 'react'
import { leerFallo } from '../../../mantenimiento/fallos/leerFallo.ts'
import type { EstadoReporte, ReporteBuzon } from '../../../mantenimiento/metricas/datosPanel.ts'
import { Hoja } from '../../../shell/capas/Hoja.tsx'
import { usarCarga } from '../../../shell/cargar/usarCarga.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { Cara } from '../../../shell/kit/Cara.tsx'
import { Espera, Perdido } from '../../../shell/kit/estados.tsx'
import { diaSemanaYFecha } from '../../cifras/formatos.ts'
import { ESTADOS_REPORTE } from '../../cifras/vocabulario.ts'

/** La aplicación escribe delante que lo mandó ella. */
export const loQueDice = ({ texto }: ReporteBuzon) => texto.replace(/^(?:\[automático\]|Automático:) /, '')

/**
 * What the application sent by itself gets a clock, as no person is behind it. The clock is hidden
 * from screen readers; in the open report the word «Automático» says it.
 */
export function CaraDeReporte({ automatico, uid, nombre }: ReporteBuzon) {
  if (!automatico) return <Cara uid={uid} nombre={nombre || '?'} />
  return (
    <span className="cara bg-fallo text-fondo" aria-hidden="true">
      ⏰
    </span>
  )
}

/**
 * There is none for `nuevo`: that state is reached by tapping the answer already given. `puesta`
 * is the colour of the button while its answer is the current one.
 */
const RESPUESTAS: { estado: EstadoReporte; texto: string; Icono: ComponentType; puesta: string }[] = [
  { estado: 'aprobado', texto: 'Aprobar', Icono: Check, puesta: 'bg-logro text-sobre-logro' },
  { estado: 'resuelto', texto: 'Resuelto', Icono: CheckCheck, puesta: 'bg-foco text-fondo' },
  { estado: 'descartado', texto: 'Descartar', Icono: X, puesta: 'bg-tenue text-fondo' },
]

interface Props {
  reporte: ReporteBuzon
  /**
   * Receives the state the report should end up in, which is `nuevo` when an answer is withdrawn.
   */
  alDecidir: (estado: EstadoReporte) => void
}

/** Un reporte con sus tres respuestas. Tocar la que ya tiene lo devuelve a los nuevos. */
export function Reporte({ reporte, alDecidir }: Props) {
  // `correo` was typed by someone else, so the link encodes it: a `?` or `=` left as it is would
  // add fields to the message, such as a `bcc`. Only the first `%40` is turned back into the at
  // sign the address needs.
  const { estado, automatico, nombre, correo, uid, en, aparato, version, capturas } = reporte
  // While false, the sheet is not mounted, so looking through the reports does not load their
  // captures.
  const [mirando, setMirando] = useState(false)
  // `sin-cuenta` is a fixed word in the place of the uid. Those reports also go without the note
  // about the answer reaching their mailbox, since there is no account to receive it.
  const sinCorreo = uid === 'sin-cuenta' ? 'Sin cuenta en la app' : 'Sin correo'
  return (
    <article className="mt-2">
      <div className="fila [--spacing-margen:60px]">
        <span className="margen">
          <CaraDeReporte {...reporte} />
        </span>
        <span className="cosa">
          <b>{nombre || 'Sin nombre'}</b>
          <small>
            {correo ? (
              <a className="text-inherit" href={`mailto:${encodeURIComponent(correo).replace('%40', '@')}`}>
                {correo}
              </a>
            ) : (
              sinCorreo
            )}
          </small>
        </span>
        {estado !== 'nuevo' && <span className="acto nota">{ESTADOS_REPORTE[estado]}</span>}
      </div>
      <p className="gente text-fila leading-snug whitespace-pre-line wrap-anywhere">
        {automatico && <b className="perdido font-fuerte">Automático · </b>}
        {loQueDice(reporte)}
      </p>
      <div className="nota mt-2 flex flex-wrap items-center justify-between gap-x-4">
        <span>
          {diaSemanaYFecha(en)} · {aparato || 'teléfono desconocido'} · {version}
        </span>
        <button
          type="button"
          className="palabra toque ml-auto justify-end text-texto"
          aria-label={capturas ? `Ver las capturas (${capturas}) y la parte técnica` : undefined}
          onClick={() => setMirando(true)}
        >
          {capturas ? `📎 ${capturas}` : 'Parte técnica'}
        </button>
      </div>
      {uid !== 'sin-cuenta' && (
        <p className="nota mt-2">
          Lo que decidas le llega a su buzón: «vamos a arreglarlo», «ya está arreglado» o «por ahora se queda
          como está».
        </p>
      )}
      <div className="respuestas-reporte">
        {RESPUESTAS.map(({ estado: otro, texto, Icono, puesta }) => (
          <Boton
            key={otro}
            variante={estado === 'nuevo' && otro === 'aprobado' ? 'fuerte' : 'normal'}
            aria-pressed={estado === otro}
            className={estado === otro ? puesta : undefined}
            onClick={() => alDecidir(estado === otro ? 'nuevo' : otro)}
          >
            <Icono /> {texto}
          </Boton>
        ))}
      </div>
      {mirando && <LoQueTraia reporte={reporte} alCerrar={() => setMirando(false)} />}
    </article>
  )
}

/**
 * The sheet with the technical part and the captures of one report. It can be closed at any point
 * of the load, as the sheet itself is drawn in all the phases.
 */
function LoQueTraia({
  reporte: { id, capturas },
  alCerrar,
}: {
  reporte: ReporteBuzon
  alCerrar: () => void
}) {
  // Loads again if the id or the number of captures changes, and `repetir` tries once more after a
  // failure. An answer with an empty `parte` is not a failure: it is told as something that is no
  // longer kept.
  const { fase, valor, repetir } = usarCarga(() => leerFallo(id, capturas), [id, capturas])
  return (
    <Hoja nombre="Lo que traía el reporte" alCerrar={alCerrar}>
      {fase === 'cargando' && <Espera />}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>No se pudo leer. Mira tu conexión.</Perdido>
      )}
      {valor && (
        <section className="grid gap-4">
          <p className="nota whitespace-pre-line wrap-anywhere">
            {valor.parte || 'Ya no está lo que mandó.'}
          </p>
          {valor.capturas.map((imagen, i) => (
            <img key={imagen} src={imagen} alt={`Captura ${i + 1}`} className="w-full rounded-marca" />
          ))}
        </section>
      )}
    </Hoja>
  )
}
