/*
 * Offers signing in with Google once the age box is ticked, and hands alEntrar whatever
 * entrarYSeguir resolves to: the next step, or null when none is left. Ticking the box unlocks the
 * button and also starts loading nube ahead of the tap. A failed attempt stays on this sheet as a
 * text, and the button can be used again.
 */
import BookOpen from 'lucide-react/icons/book-open'
import Flame from 'lucide-react/icons/flame'
import HandHeart from 'lucide-react/icons/hand-heart'
import Sunrise from 'lucide-react/icons/sunrise'
import { useState } from 'react'
import { nube } from '../../nube/nube.ts'
import { CasillaMayorEdad } from '../../personas/cuenta/CasillaMayorEdad.tsx'
import { yaDijoSuEdad } from '../../personas/cuenta/edad.ts'
import { MarcaGoogle } from '../../personas/cuenta/MarcaGoogle.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { entrarYSeguir, porQueNoEntro } from './entrarYSeguir.ts'
import { Paso } from './Paso.tsx'
import type { PrimerPaso } from './queFalta.ts'

interface Props {
  /** Ya tiene cuenta; recibe lo que le falta ahora. */
  alEntrar: (sigue: PrimerPaso | null) => void
  alAplazar: () => void
}

export function PasoRegistro({ alEntrar, alAplazar }: Props) {
  // yaDijoSuEdad is passed uncalled, so useState runs it on the first render alone; whoever
  // already confirmed starts with the button unlocked.
  const [esMayor, setEsMayor] = useState(yaDijoSuEdad)
  const [entrando, setEntrando] = useState(false)
  const [fallo, setFallo] = useState('')

  function marcar(marcada: boolean) {
    setEsMayor(marcada)
    // Unticking just locks the button again: the last error stays in view and nothing is loaded.
    if (!marcada) return
    setFallo('')
    // Quien la marca va a entrar: lo que hace falta viene ya de camino.
    nube().catch(() => {})
  }

  async function entrar() {
    // The busy label does not stop a second tap; this does, so one sign-in runs at a time.
    if (entrando) return
    setEntrando(true)
    setFallo('')
    try {
      alEntrar(await entrarYSeguir())
    } catch (error) {
      // The button's label goes along because the text for a blocked window quotes it. An empty
      // result, as when the person closes the window, shows no error.
      setFallo(porQueNoEntro(error, 'Continuar con Google'))
      setEntrando(false)
    }
  }

  return (
    <Paso
      titulo="Únete a tu comunidad"
      lema="fe diaria en comunidad"
      alAplazar={alAplazar}
      acto={
        <>
          <Boton
            variante="fuerte"
            deshabilitado={!esMayor && 'Las cuentas son para quien tiene 18 años o más.'}
            aria-busy={entrando}
            onClick={entrar}
          >
            <MarcaGoogle /> {entrando ? 'Entrando…' : 'Continuar con Google'}
          </Boton>
          {fallo && <Perdido>{fallo}</Perdido>}
        </>
      }
    >
      <p className="mt-2">Crea tu cuenta en un toque y vive la fe acompañado.</p>
      <div className="lista corta my-4">
        <Fila margen={<Sunrise />} nombre={'El devocional de las 5\u00a0a.\u00a0m. con tus hermanos'} />
        <Fila margen={<BookOpen />} nombre="Lee la Palabra cuando te toca, en voz alta" />
        <Fila margen={<HandHeart />} nombre="Ora por los demás, y ellos por ti" />
        <Fila margen={<Flame />} nombre="Tu racha guardada aunque cambies de teléfono" />
      </div>
      <CasillaMayorEdad valor={esMayor} onCambiar={marcar} />
    </Paso>
  )
}
