/*
 * Draws the row of daily circles and opens what each one holds. usarHistorias decides which
 * circles there are, vistas holds the ids already opened and abierta the one now on screen. A tap
 * goes through abrir, which records the id and then either calls the help layer or sets abierta.
 * The matching viewer is rendered after the list until cerrar empties abierta.
 */
import './historias.css'
import { type CSSProperties, useState } from 'react'
import { cumplesPropiosDeHoy } from '../../comunidad/cumples/propios/propios.ts'
import { usarCumplesDeHoy } from '../../comunidad/cumples/usarCumples.ts'
import { leerDiaGuardado } from '../../devocional/diasGuardados.ts'
import { EstarConDios } from '../../devocional/diosContigo/EstarConDios.tsx'
import { versiculoDelDia } from '../../devocional/diosContigo/versiculos.ts'
import { diaDelPlan } from '../../devocional/plan.ts'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { abrirAyuda } from '../capas/CapaTutoriales.tsx'
import { CumplesDeHoy } from '../pantallas/conectores/Cumples.tsx'
import { VisorHistoria } from './VisorHistoria.tsx'
import { apuntarHistoria, historiasVistas } from './vistas.ts'

const Ensenanzas = aparte(
  async () => (await import('../../devocional/ensenanzas/VisorEnsenanzas.tsx')).Ensenanzas,
)

interface Historia {
  /**
   * Serves as React key, as the value saved by apuntarHistoria and as what the JSX compares with
   * abierta, so a change here has to reach all three.
   */
  id: string
  icono: string
  titulo: string
  /** Mientras dura el día no deja de ser nueva. */
  fiesta?: true
}

function usarHistorias(): Historia[] {
  // Salen del texto del día, que es de los miembros: sin él no habría nada que enseñar.
  const conTexto = usarMinuto(() => leerDiaGuardado(diaDelPlan()) !== null)
  // Own birthdays go first because only the first entry gets a circle: with one own and three from
  // others, the circle carries the own one's name. The spread also calls a hook, so it must run on
  // every render.
  const deHoy = [...cumplesPropiosDeHoy(), ...usarCumplesDeHoy()]
  return [
    { id: 'versiculo', icono: '📖', titulo: 'Versículo' },
    ...(conTexto ? [{ id: 'ensenanza', icono: '✨', titulo: 'Enseñanza' }] : []),
    ...deHoy.slice(0, 1).map(({ nombre }): Historia => {
      // Only the first word fits the circle's label: 'Ana María' would be shown as 'Ana'.
      const [titulo] = nombreBonito(nombre).split(' ')
      return { id: 'cumple', icono: '🎂', titulo, fiesta: true }
    }),
    { id: 'ayuda', icono: '🎬', titulo: 'Ayuda' },
  ]
}

/** Lo de cada día, en un círculo: al abrirlo se apaga hasta mañana. */
export function HistoriasDeHoy() {
  const hoy = usarMinuto(claveDeFecha)
  const historias = usarHistorias()
  const [vistas, setVistas] = useState(() => historiasVistas(hoy))
  const [abierta, setAbierta] = useState<string>()

  function abrir(id: string) {
    darTacto('suave')
    // apuntarHistoria returns the same list it saves, so the state and local storage agree without
    // reading again.
    setVistas(apuntarHistoria(id, hoy))
    // Help has no branch in the JSX below because another layer shows it. Any other id needs its
    // own branch there, or its tap would open nothing.
    if (id === 'ayuda') abrirAyuda()
    else setAbierta(id)
  }

  const cerrar = () => setAbierta(undefined)

  return (
    <>
      <ul className="historias">
        {historias.map(({ id, icono, titulo, fiesta }, i) => (
          <li key={id} className="asoma" style={{ animationDelay: `${i * 70}ms` } as CSSProperties}>
            <button type="button" className="toque" onClick={() => abrir(id)}>
              <span className="signo" aria-hidden="true">
                {icono}
              </span>
              {vistas.includes(id) && !fiesta ? (
                titulo
              ) : (
                <b>
                  {titulo}
                  <span className="oculto">, nueva</span>
                </b>
              )}
            </button>
          </li>
        ))}
      </ul>
      {abierta === 'versiculo' && <EstarConDios versiculo={versiculoDelDia()} alCerrar={cerrar} />}
      {abierta === 'ensenanza' && (
        <VisorHistoria titulo="Enseñanza de hoy" alCerrar={cerrar}>
          <Ensenanzas dia={diaDelPlan()} />
        </VisorHistoria>
      )}
      {abierta === 'cumple' && (
        <VisorHistoria titulo="Cumpleaños" alCerrar={cerrar}>
          <CumplesDeHoy />
        </VisorHistoria>
      )}
    </>
  )
}
