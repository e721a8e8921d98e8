/*
 * Covers the app when a call comes in, rings for what is left of its time and offers to enter or
 * dismiss. The same screen serves the ring test, told apart by its channel, with a result to read
 * and a single button. Sound lives in an effect tied to the call, which also reports whether the
 * ring can be heard. When the ringing ends the screen stays, and its wording can change from being
 * called to having been called.
 */
import '../../rutina/sonando/sonando.css'
import { useEffect } from 'react'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { AvisoMudo } from '../../rutina/sonando/AvisoMudo.tsx'
import { usarAtras } from '../../shell/capas/atras.ts'
import { retenerFoco } from '../../shell/capas/foco.ts'
import { Portal } from '../../shell/capas/Portal.tsx'
import { usarLista } from '../../shell/capas/usarLista.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { tiempoRelativo } from '../../shell/hace.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { horaDe } from '../../shell/minutos.ts'
import { reanudarTimbre, seOyeElTimbre, sonarTimbre } from '../../shell/sonido/timbre.ts'
import { CANAL_PRUEBA, contarSiSono, haceDe, type LlamadaEntrante, SUENA_MS } from './entrante.ts'

interface Props {
  llamada: LlamadaEntrante
  /** Con la aplicación cerrada con código no se dice quién llama ni a dónde. */
  cerrada: boolean
  onEntrar: () => void
  onCerrar: () => void
}

/** Alguien llama desde una sala: suena un minuto, delante de todo, y luego queda dicho que llamó. */
export function PantallaLlamada({ llamada, cerrada, onEntrar, onCerrar }: Props) {
  // The minute tick also renders the screen again, which lets the text about when they called move
  // on.
  const ahora = usarMinuto(ahora => ahora)
  const lista = usarLista()
  // Undefined for a real call, and that alone decides the buttons, the heading and the
  // description.
  const prueba = llamada.canal === CANAL_PRUEBA ? comoSalioLaPrueba(llamada) : undefined
  usarSonido(llamada)
  // Going back counts as dismissing the call, the same as «Ahora no».
  usarAtras(true, onCerrar)

  return (
    <Portal>
      <section
        className="pantalla timbre asoma outline-none"
        data-tema="noche"
        data-area="fe"
        role="alertdialog"
        aria-modal="true"
        aria-labelledby="llamada-aviso llamada-nombre"
        aria-describedby={prueba && 'llamada-prueba'}
        tabIndex={-1}
        ref={retenerFoco}
        onPointerUp={reanudarTimbre}
      >
        <div className="pie" inert={!lista}>
          <AvisoMudo />
          {prueba ? (
            <Boton variante="fuerte" ancho onClick={onCerrar}>
              Listo
            </Boton>
          ) : (
            <>
              <Boton variante="fuerte" ancho onClick={onEntrar}>
                Entrar
              </Boton>
              <button type="button" className="palabra toque" onClick={onCerrar}>
                Ahora no
              </button>
            </>
          )}
        </div>
        <div className="pagina">
          <p className="nota">Dios contigo</p>
          <p className="etiqueta ahora" id="llamada-aviso">
            {prueba ? 'prueba del timbre' : cuandoLlaman(llamada)}
          </p>
          <p className="hora">{horaDe(ahora)}</p>
          <h1 className="titulo" id="llamada-nombre">
            {prueba ? prueba.titulo : cerrada ? 'Los hermanos te esperan' : llamada.nombre}
          </h1>
          {prueba && (
            <p className="nota" id="llamada-prueba">
              {prueba.texto}
            </p>
          )}
          {!cerrada && llamada.quien && <p className="nota">Te llama {llamada.quien}</p>}
        </div>
      </section>
    </Portal>
  )
}

function comoSalioLaPrueba({ enElTelefono }: LlamadaEntrante): { titulo: string; texto: string } {
  // Ringing with the app in front is treated as an unfinished test, because it says nothing about
  // the app being closed; this comes before looking at sono.
  if (enElTelefono?.conLaAppDelante)
    return {
      titulo: 'Sonó, con la app abierta',
      texto:
        'Eso no prueba lo importante. Vuelve a probar, y esta vez cierra la app del todo (quítala de las recientes) o apaga la pantalla antes de que pasen los 15 segundos.',
    }
  return {
    titulo: '¡Te sonó!',
    texto: enElTelefono?.sono
      ? 'Así te sonará cuando llamen al devocional, aunque tengas la app cerrada.'
      : 'Llegó, pero tu móvil frenó el timbre y sonó como alarma. Mira en Juntos → comunidad de voz qué le falta a tu móvil.',
  }
}

function cuandoLlaman(llamada: LlamadaEntrante): string {
  const hace = haceDe(llamada)
  // The elapsed time goes in as negative against a base of 0, so it is worded as the past.
  return hace < SUENA_MS ? 'te están llamando' : `te llamaron ${tiempoRelativo(-hace, 0)}`
}

/** Suena lo que queda de su minuto, y quien llama sabe si aquí se oye. */
function usarSonido(llamada: LlamadaEntrante) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: cada llamada suena una vez.
  useEffect(() => {
    // Counted from when the call was made: one that arrives 20 seconds late rings for 20 seconds
    // less.
    const queda = SUENA_MS - haceDe(llamada)
    // If the phone has already dealt with the call, playing it here would ring twice. An expired
    // call only shows its text.
    if (llamada.enElTelefono || queda <= 0) return
    const parar = sonarTimbre('diana', leerDocumento().ajustes.volumen)
    // Starts as neither true nor false, so the first check is reported even if nothing is heard.
    let contado: boolean | undefined
    const reloj = setInterval(() => {
      // El sonido tarda un momento en arrancar; y si el navegador no lo deja, puede que alguien toque la página.
      const seOye = seOyeElTimbre()
      // Only changes are reported. If the browser blocks sound until a touch in the third second,
      // false is sent at the first check and true at the next one after the touch.
      if (seOye === contado) return
      contado = seOye
      contarSiSono(llamada, seOye)
      // Once heard there is nothing more to find out, so checking stops while the ring goes on.
      if (seOye) clearInterval(reloj)
    }, 1000)
    // Ends the ring when its time is up, even if nobody touches the screen.
    const fin = setTimeout(callar, queda)
    function callar() {
      clearInterval(reloj)
      clearTimeout(fin)
      parar()
    }
    // The same function serves as cleanup, so entering, dismissing or a new call silences this one
    // and clears both timers.
    return callar
  }, [llamada.llamada, llamada.en])
}
