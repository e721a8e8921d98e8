/*
 * Works out what a phone still needs for a call to ring and show, and guides the person through
 * it. The phone's state becomes a list of steps, and each step carries its explanation and the
 * action that opens the right permission or setting. Steps the phone can verify stay until its
 * state changes, while the rest can be ticked off by hand and are remembered on the device. After
 * an action finishes, the parent is told so that it can read the phone again.
 */
import { useState } from 'react'
import type { EstadoDespertador, InicioAutomatico } from '../../rutina/alarmas/despertador.ts'
import { pedirPermisoAvisos } from '../../rutina/telefono/avisos.ts'
import {
  abrirAjustesDeLaApp,
  abrirInicioAutomatico,
  pedirExencionBateria,
  pedirPantallaCompleta,
} from '../../rutina/telefono/permisos.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { guardarLocal, leerLocalJson } from '../../shell/local.ts'

interface PasoDelTimbre {
  /**
   * Besides being the heading, it is the React key and the name stored when the step is ticked.
   * Titles must therefore be unique, and rewording one makes a step already marked as done appear
   * again.
   */
  que: string
  /** El teléfono dice que falta; si no, no deja comprobarlo. */
  seSabe: boolean
  porque: string
  boton: string
  /**
   * The screen waits for this promise before calling alVolver, so it should settle once the
   * request or the opening of settings is over.
   */
  hacer: () => Promise<unknown>
}

/** Ni los avisos ni su canal pueden estar apagados. */
export const puedeSonar = ({
  avisosActivos,
  canalActivo,
}: Pick<EstadoDespertador, 'avisosActivos' | 'canalActivo'>) => avisosActivos && canalActivo

/** Lo que a este teléfono le falta, o le puede faltar, para que la llamada suene y se vea. */
export function pasosDelTimbre(telefono: EstadoDespertador, inicioAuto?: InicioAutomatico): PasoDelTimbre[] {
  // The maker reported with the automatic start wins, and the general phone state fills in until
  // that answer arrives.
  const fabricante = inicioAuto?.fabricante ?? telefono.fabricante
  // Each pair holds whether the step applies and the step itself. The order here is the order on
  // screen, with the notification permission first.
  const pasos: [hace: boolean, PasoDelTimbre][] = [
    [
      !puedeSonar(telefono),
      {
        que: 'Permitir los avisos de Pradelo',
        seSabe: true,
        porque:
          'Están apagados, y así el móvil descarta la llamada en silencio: ni suena ni sale en la pantalla.',
        boton: 'Permitir los avisos',
        async hacer() {
          // Granting notifications does not switch a disabled channel back on, so the app's
          // settings are opened in that case too, as well as when permission is refused. With
          // permission granted and the channel already active, nothing more opens.
          const { avisos } = await pedirPermisoAvisos()
          if (!avisos || !telefono.canalActivo) await abrirAjustesDeLaApp()
        },
      },
    ],
    [
      !telefono.puedePantallaCompleta,
      {
        que: 'Dejar que encienda la pantalla',
        seSabe: true,
        porque:
          'Sin esto la llamada suena pero no sale en la pantalla: queda como una notificación más y hay que buscarla.',
        boton: 'Permitir pantalla completa',
        hacer: pedirPantallaCompleta,
      },
    ],
    [
      !telefono.exentaDeBateria,
      {
        que: 'Sacar Pradelo del ahorro de batería',
        seSabe: true,
        porque: 'Con la app congelada por el ahorro, el aviso de la llamada puede no llegar nunca.',
        boton: 'Sacarla del ahorro de batería',
        hacer: pedirExencionBateria,
      },
    ],
    [
      inicioAuto?.hay === true,
      {
        que: 'Inicio automático',
        seSabe: false,
        porque: 'Sin esto, con la app cerrada el móvil no la deja despertarse cuando llega la llamada.',
        boton: 'Abrir inicio automático',
        hacer: abrirInicioAutomatico,
      },
    ],
    [
      /xiaomi|redmi|poco/i.test(fabricante),
      {
        que: 'Dos permisos de Xiaomi',
        seSabe: false,
        porque:
          'En Ajustes de la app → «Otros permisos»: activa «Mostrar ventanas emergentes en segundo plano» y «Mostrar en pantalla de bloqueo». Sin esos dos, en Xiaomi la llamada no se ve aunque suene.',
        boton: 'Abrir los ajustes de Pradelo',
        hacer: abrirAjustesDeLaApp,
      },
    ],
  ]
  // An empty array disappears when flattened, so this filters and unwraps the pairs in one pass.
  return pasos.flatMap(([hace, paso]) => (hace ? paso : []))
}

/** Los que la persona dio por hechos, por su título. */
const CLAVE_PASOS_LLAMADA = 'pradelo.llamada.hechos'

/**
 * The stored value could be valid JSON of another shape, and anything that is not an array counts
 * as nothing done, since includes and filter are used on it later.
 */
function leerHechos(): string[] {
  const hechos = leerLocalJson<unknown>(CLAVE_PASOS_LLAMADA, [])
  return Array.isArray(hechos) ? hechos : []
}

interface Props {
  telefono: EstadoDespertador
  inicioAuto?: InicioAutomatico
  alVolver: () => void
}

/** Un paso tras otro: lo que falta de verdad no se puede dar por hecho. */
export function AjustesDelTimbre({ telefono, inicioAuto, alVolver }: Props) {
  // The function itself is passed, so storage is read on the first render only.
  const [hechos, setHechos] = useState(leerHechos)
  const pasos = pasosDelTimbre(telefono, inicioAuto)
  // A verifiable step stays here even if its title is in the saved list; the phone's word outranks
  // the mark.
  const faltan = pasos.filter(({ que, seSabe }) => seSabe || !hechos.includes(que))
  // Taken from the steps that apply now, so an old saved title for a step that is no longer
  // relevant is not shown.
  const marcados = pasos.filter(paso => !faltan.includes(paso)).map(({ que }) => que)
  if (pasos.length === 0) return null

  // State and storage change together, so the screen responds at once and the choice survives a
  // restart. Undoing passes the list without the visible marks and leaves other saved titles
  // alone.
  function marcar(ahora: string[]) {
    setHechos(ahora)
    guardarLocal(CLAVE_PASOS_LLAMADA, JSON.stringify(ahora))
  }

  return (
    <section className="mt-6 grid gap-6" aria-label="Ajustes para que la llamada suene y se vea">
      {faltan.length === 0 && <p className="vivo">✓ Todo listo en este teléfono</p>}
      {faltan.map(({ que, seSabe, porque, boton, hacer }) => (
        <div key={que}>
          <h3 className="font-medio">{que}</h3>
          <p className={seSabe ? 'perdido' : 'nota'}>
            {seSabe
              ? 'Comprobado: falta en este teléfono.'
              : 'El teléfono no deja comprobarlo: si ya lo hiciste, márcalo.'}
          </p>
          <p className="nota">{porque}</p>
          <div className="mt-3 grid gap-1">
            <Boton ancho onClick={() => hacer().then(alVolver)}>
              {boton}
            </Boton>
            {!seSabe && (
              <button type="button" className="palabra toque" onClick={() => marcar([...hechos, que])}>
                ✓ Ya lo hice
              </button>
            )}
          </div>
        </div>
      ))}
      {marcados.length > 0 && (
        <p className="nota">
          Marcado como hecho: {marcados.join(' · ')}.{' '}
          <button
            type="button"
            className="palabra toque"
            onClick={() => marcar(hechos.filter(que => !marcados.includes(que)))}
          >
            Volver a mostrarlo
          </button>
        </p>
      )}
    </section>
  )
}
