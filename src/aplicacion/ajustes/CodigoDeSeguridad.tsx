/*
 * Manages the code that locks the app and, where a reader is available, opening by fingerprint.
 * The form collects the fields, guardar checks them in order and stores the code, and quitar
 * removes code and fingerprint together. Fingerprint opening depends on a code: asking for it
 * without one opens the form and leaves esperaHuella set, so guardar continues with the
 * fingerprint once the code is stored. Stored values are read again after each change so that the
 * screen follows them, and a single mensaje reports every outcome.
 */
import { Capacitor } from '@capacitor/core'
import { useEffect, useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import { ConEtiqueta, Entrada, Selector } from '../../shell/kit/campos.tsx'
import {
  comprobarCodigo,
  DIGITOS_CODIGO,
  ponerCerradura,
  quitarCerradura,
  segundosDeEspera,
  textoDeEspera,
} from '../cerradura/codigo.ts'
import { activarHuella, comprobarHuella, huellaActivada, huellaDisponible } from '../cerradura/huella.ts'
import { graciaCerradura, hayCerradura } from '../cerradura/llave.ts'
import { InterruptorAjuste } from './InterruptorAjuste.tsx'
import { usarGuardado } from './usarAjustes.ts'

/**
 * Gives the form its blank state and, through keyof, the field names that campo accepts.
 */
const VACIO = { actual: '', nuevo: '', otra: '' }

/**
 * Pairs of minutes away and their label. The 0 is a real choice, asking on each return, and the
 * introductory text relies on it being falsy: 5 reads as more than 5 minutes away, 0 as always.
 */
const GRACIAS = [
  [0, 'siempre, al volver'],
  [2, '2 minutos'],
  [5, '5 minutos'],
  [15, '15 minutos'],
  [60, '1 hora'],
] as const

export function CodigoDeSeguridad() {
  const [conCodigo, releerCodigo] = usarGuardado(hayCerradura)
  const [conHuella, releerHuella] = usarGuardado(huellaActivada)
  const [hayLector, setHayLector] = useState(false)
  const [gracia, setGracia] = useState(graciaCerradura)
  const [abierto, setAbierto] = useState(false)
  const [campos, setCampos] = useState(VACIO)
  const [mensaje, setMensaje] = useState('')
  /** Se quiso abrir con la huella, y antes hace falta un código. */
  const [esperaHuella, setEsperaHuella] = useState(false)

  // Asked once on mount. Until the answer arrives hayLector is false, so the note appears in place
  // of the switch.
  useEffect(() => {
    huellaDisponible().then(setHayLector)
  }, [])

  // Opening and closing both wipe the fields, so typed digits do not survive into the next use.
  // Without a text it also clears the previous message.
  function abrirFormulario(abrir: boolean, dicho = '') {
    setAbierto(abrir)
    setCampos(VACIO)
    setMensaje(dicho)
  }

  // The current code is checked first, and only if there is one. Then come the length and the
  // match between both entries, and nothing is stored until all of them pass.
  async function guardar() {
    if (conCodigo && !(await comprobarCodigo(campos.actual)))
      return setMensaje(porQueNo('El código de ahora no es ese.'))
    if (campos.nuevo.length !== DIGITOS_CODIGO) return setMensaje('El código son cuatro números.')
    if (campos.nuevo !== campos.otra) return setMensaje('Los dos no coinciden.')
    try {
      // The waiting time is saved together with the code, so changing the selector alone stores
      // nothing.
      await ponerCerradura(campos.nuevo, gracia)
    } catch {
      return setMensaje('No se pudo guardar: no queda sitio en el teléfono.')
    }
    releerCodigo()
    abrirFormulario(false, 'Código guardado.')
    // Stops here unless the form was opened from the fingerprint switch. The flag is lowered
    // before asking, so a rejected fingerprint does not make the next save ask again.
    if (!esperaHuella) return
    setEsperaHuella(false)
    await ponerHuella()
  }

  async function quitar() {
    if (!(await quitarCerradura(campos.actual))) return setMensaje(porQueNo('Para quitarlo hay que saberlo.'))
    // Reached only after the code was accepted. The fingerprint goes off too, because it is
    // offered as another way past a code that no longer exists.
    activarHuella(false)
    releerCodigo()
    releerHuella()
    abrirFormulario(false, 'Ya no pide código.')
  }

  // The preference is stored only after the reader confirms, so a cancelled or failed reading
  // leaves it as it was.
  async function ponerHuella() {
    if (!(await comprobarHuella('Pon tu huella para activarla')))
      return setMensaje('No se activó: la huella no se confirmó.')
    activarHuella(true)
    releerHuella()
    setMensaje('Listo: se abrirá con tu huella.')
  }

  // Turning on with a code asks for the finger at once; without one it goes through the form
  // first. Turning off takes effect directly and keeps the code.
  function cambiarHuella(si: boolean) {
    if (si && conCodigo) return ponerHuella()
    if (si) {
      setEsperaHuella(true)
      return abrirFormulario(true, 'Pon un código de cuatro números y guárdalo: luego te pedirá la huella.')
    }
    activarHuella(false)
    releerHuella()
    setMensaje('Ya sólo se abre con el código.')
  }

  // Called as a plain function, not used as a component: a component created on each render would
  // be remounted and the field would lose focus while typing.
  const campo = (id: keyof typeof VACIO, etiqueta: string) => (
    <ConEtiqueta etiqueta={etiqueta}>
      <Entrada
        type="password"
        className="tracking-[0.3em]"
        inputMode="numeric"
        autoComplete="off"
        placeholder="····"
        value={campos[id]}
        onInput={({ currentTarget }) => {
          // Cleans the field itself before storing, so the screen and the state hold the same
          // digits. With a limit of 4, "12a345" becomes "1234".
          currentTarget.value = currentTarget.value.replace(/\D/g, '').slice(0, DIGITOS_CODIGO)
          setCampos({ ...campos, [id]: currentTarget.value })
        }}
      />
    </ConEtiqueta>
  )

  return (
    <>
      <p>
        {conCodigo
          ? `La app pide un código al abrirse, y otra vez ${gracia ? `si pasan más de ${gracia} min fuera` : 'siempre que vuelves'}.`
          : 'Pide cuatro números al abrir la app. Tu diario y tus repasos son lo más íntimo que hay aquí dentro.'}
      </p>
      {abierto ? (
        <form
          className="mt-6 grid gap-6"
          onSubmit={evento => {
            // Keeps the browser from submitting the form and reloading the page.
            evento.preventDefault()
            guardar()
          }}
        >
          {conCodigo && campo('actual', 'el código de ahora')}
          {campo('nuevo', conCodigo ? 'el nuevo' : 'cuatro números')}
          {campo('otra', 'otra vez, para estar seguros')}
          <ConEtiqueta etiqueta="volver a pedirlo tras estar fuera">
            <Selector value={gracia} onChange={({ currentTarget }) => setGracia(Number(currentTarget.value))}>
              {GRACIAS.map(([minutos, texto]) => (
                <option key={minutos} value={minutos}>
                  {texto}
                </option>
              ))}
            </Selector>
          </ConEtiqueta>
          <div className="dos">
            <Boton tipo="submit">Guardar</Boton>
            <Boton variante="fantasma" onClick={() => abrirFormulario(false)}>
              Dejarlo
            </Boton>
          </div>
          {conCodigo && (
            <Boton variante="fallo" ancho onClick={quitar}>
              Quitar el código
            </Boton>
          )}
        </form>
      ) : (
        <Boton ancho className="mt-4" onClick={() => abrirFormulario(true)}>
          {conCodigo ? 'Cambiar o quitar el código' : 'Poner un código'}
        </Boton>
      )}
      <p role="status" className="mt-3 empty:hidden">
        {mensaje}
      </p>
      {hayLector ? (
        <InterruptorAjuste
          titulo="🫆 Abrir con la huella"
          detalle={
            conCodigo
              ? 'En vez de teclear el código, pon el dedo. El código sigue valiendo si la huella no te reconoce.'
              : 'Primero se pone un código de cuatro números (por si la huella falla); después basta el dedo.'
          }
          valor={conHuella && conCodigo}
          onCambiar={cambiarHuella}
        />
      ) : (
        <p className="nota mt-4">
          🫆 Abrir con la huella:{' '}
          {Capacitor.isNativePlatform()
            ? 'tu teléfono no tiene ninguna huella registrada. Regístrala en los ajustes del teléfono (Seguridad → Huella) y vuelve aquí.'
            : 'sólo en la app instalada en el teléfono.'}
        </p>
      )}
      <p className="nota mt-4">
        Esto impide que alguien abra la app y se ponga a leer. No cifra lo guardado, y{' '}
        <b className="font-fuerte">no hay forma de recuperarlo si lo olvidas</b>: elige uno que no se te vaya.
      </p>
    </>
  )
}

/** También aquí se espera tras fallar muchas veces: si no, con la aplicación abierta se podría ir probando. */
function porQueNo(texto: string): string {
  // Read after the failed attempt. With seconds left to wait, the waiting text replaces the given
  // reason; at 0 the reason is shown.
  const espera = segundosDeEspera()
  return espera > 0 ? textoDeEspera(espera) : texto
}
