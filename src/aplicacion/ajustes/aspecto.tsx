/*
 * Holds the settings for phrases, colours, movement and letter size. Two kinds of value live side
 * by side: those from usarAjustes are changed with cambiarAjustes, while the signature, the
 * vibration and the app's letter have their own storage and are read through usarGuardado. For the
 * second kind the order is fixed: write first, then call the reread function, or the control would
 * go on showing the old value.
 */
import { BotonesDeLetra } from '../../bibliaApp/aspecto/BotonesDeLetra.tsx'
import { interlineadoDe, medidaDeLetra, usarLetraBiblia } from '../../bibliaApp/aspecto/letra.ts'
import { VERSIONES } from '../../bibliaApp/versiones.ts'
import type { Tema as IdTema } from '../../documento/tipos.ts'
import { activarFirma, conFirma, firmaActiva } from '../../shell/compartir/firma.ts'
import { AreaTexto, ConEtiqueta, Selector } from '../../shell/kit/campos.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { darTacto, ponerTacto, tactoActivo } from '../../shell/movimiento/tacto.ts'
import { sonarLogroSiempre } from '../../shell/sonido/efectos.ts'
import { sabeVibrar } from '../../shell/sonido/vibrar.ts'
import { leerLetraApp, ponerLetraApp } from '../apariencia/letra.ts'
import { temaDeLaApp } from '../apariencia/tema.ts'
import { CITADOS } from './citados.ts'
import { InterruptorAjuste } from './InterruptorAjuste.tsx'
import { cambiarAjustes, usarAjustes, usarGuardado } from './usarAjustes.ts'

export function Frases() {
  // The phrases are a list, but they are edited as text with one per line. Blank lines are kept on
  // purpose of the round trip: "a" plus Enter is stored as "a" and "", and joining them gives back
  // the line break just typed.
  const { usarVersiculos, usarEstoicos, frasesPropias } = usarAjustes()
  const [firma, releerFirma] = usarGuardado(firmaActiva)
  return (
    <>
      <InterruptorAjuste
        titulo="Versículos"
        detalle={`${VERSIONES.rv1909.nombre}.`}
        valor={usarVersiculos}
        onCambiar={si => cambiarAjustes({ usarVersiculos: si })}
      />
      <InterruptorAjuste
        titulo="Estoicos y refranes"
        detalle="Marco Aurelio, Epicteto y Séneca."
        valor={usarEstoicos}
        onCambiar={si => cambiarAjustes({ usarEstoicos: si })}
      />
      <InterruptorAjuste
        titulo="Firmar con mi usuario"
        detalle="La invitación a descargar Pradelo va siempre; esto añade tu usuario encima"
        valor={firma}
        onCambiar={si => {
          activarFirma(si)
          // Refreshes the switch and also redraws the sample signature below it, which conFirma
          // builds during render.
          releerFirma()
        }}
      />
      <p className="nota mb-6 whitespace-pre-line wrap-anywhere">{conFirma('…')}</p>
      <ConEtiqueta etiqueta="Tus propias frases (una por línea)">
        <AreaTexto
          rows={5}
          placeholder={'Acuérdate de por qué empezaste.\nNadie va a hacerlo por ti.'}
          value={frasesPropias.join('\n')}
          onInput={({ currentTarget }) => cambiarAjustes({ frasesPropias: currentTarget.value.split('\n') })}
        />
      </ConEtiqueta>
      <p className="nota mt-2">Las tuyas salen con el doble de frecuencia que las del banco.</p>
    </>
  )
}

/**
 * Typing it by IdTema makes a theme without a label a compile error. The order written here is the
 * order of the options.
 */
const TEMAS: Record<IdTema, string> = {
  auto: 'Automático (oscuro de noche)',
  dia: 'Claro siempre',
  noche: 'Oscuro siempre',
  sistema: 'Según el móvil',
}

export function Tema() {
  // The selector shows the theme worked out from the settings, not the raw field. Choosing one
  // also stores temaElegido, which records that the person picked it.
  const tema = temaDeLaApp(usarAjustes())
  return (
    <>
      <ConEtiqueta etiqueta="Colores de la app">
        <Selector
          value={tema}
          onChange={({ currentTarget }) =>
            cambiarAjustes({ tema: currentTarget.value as IdTema, temaElegido: true })
          }
        >
          {Object.entries(TEMAS).map(([id, nombre]) => (
            <option key={id} value={id}>
              {nombre}
            </option>
          ))}
        </Selector>
      </ConEtiqueta>
      <p className="nota mt-2">
        Automático: claro de día y oscuro de las 19:00 a las 7:00, para no cansarte la vista. La sala del
        devocional va siempre en oscuro. La pantalla de la alarma va siempre en oscuro, para no deslumbrarte
        de madrugada.
      </p>
    </>
  )
}

export function Movimiento() {
  // The default gives the switch a real boolean when the setting has not been stored, which leaves
  // the chime off.
  const { menosMovimiento, sonidoAlCumplir = false, volumen } = usarAjustes()
  const [tacto, releerTacto] = usarGuardado(tactoActivo)
  return (
    <>
      <InterruptorAjuste
        titulo="Menos movimiento"
        detalle="Sin animaciones: todo aparece de golpe. Si el móvil ya tiene «reducir movimiento», se apagan solas."
        valor={menosMovimiento}
        onCambiar={si => cambiarAjustes({ menosMovimiento: si })}
      />
      {sabeVibrar() && (
        <InterruptorAjuste
          titulo="Vibración al tocar"
          detalle="Un golpecito suave al cumplir, orar por alguien o acertar. Nunca al desplazar."
          valor={tacto}
          onCambiar={si => {
            // Reached only where the device can vibrate, since otherwise the switch is not drawn.
            ponerTacto(si)
            releerTacto()
          }}
        />
      )}
      <InterruptorAjuste
        titulo="Campanilla al completar el día"
        detalle="Una campanilla de cristal, suave, cuando cumples el último bloque. Nunca suena sola ni de madrugada: sólo cuando tú tocas."
        valor={sonidoAlCumplir}
        onCambiar={si => {
          cambiarAjustes({ sonidoAlCumplir: si })
          // Plays a sample at the current volume when it is turned on, so the person hears what
          // they chose; turning it off stays quiet.
          if (si) sonarLogroSiempre(volumen)
        }}
      />
    </>
  )
}

export function LetraApp() {
  // The options are drawn at growing sizes as a preview. Those whose text is an element also carry
  // a plain nombre, because an element cannot serve as a text label.
  const [letra, releerLetra] = usarGuardado(leerLetraApp)
  return (
    <>
      <p>Si te cuesta leer los botones y los textos, súbela.</p>
      <Opciones
        nombre="Letra de toda la app"
        opciones={[
          { valor: 'normal', texto: 'Normal' },
          { valor: 'grande', texto: <span className="text-[1.3125rem]">Grande</span>, nombre: 'Grande' },
          { valor: 'muy', texto: <span className="text-[1.5625rem]">Muy grande</span>, nombre: 'Muy grande' },
        ]}
        valor={letra}
        alElegir={nueva => {
          darTacto('suave')
          // Stores the new size before reading it again; in the opposite order the previous option
          // would stay marked.
          ponerLetraApp(nueva)
          releerLetra()
        }}
      />
    </>
  )
}

export function LetraLectura() {
  // The same size feeds both the font size and the line spacing of the sample, so it changes along
  // with the real reading text.
  const tamano = usarLetraBiblia()
  // Takes the first quotation of the list, which must not be empty or this would throw. The verse
  // number is what follows the colon: a source such as "Salmo 119:105" gives "105".
  const [{ texto, fuente }] = CITADOS.lampara
  return (
    <>
      <p>
        El tamaño de la letra en la Biblia, el devocional y la lectura de la sala. También se cambia allí con
        A− y A+.
      </p>
      <BotonesDeLetra />
      <p
        className="escritura"
        style={{ fontSize: medidaDeLetra(tamano), lineHeight: interlineadoDe(tamano) }}
      >
        <sup className="nota">{fuente.split(':')[1]}</sup> {texto} <span className="nota">{fuente}</span>
      </p>
    </>
  )
}
