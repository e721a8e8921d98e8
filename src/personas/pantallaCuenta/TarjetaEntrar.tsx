import ArrowUp from 'lucide-react/icons/arrow-up'
import Globe from 'lucide-react/icons/globe'
import X from 'lucide-react/icons/x'
import { type ReactNode, useState } from 'react'
import { enSilencio } from '../../shell/fallos.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import { CasillaMayorEdad } from '../cuenta/CasillaMayorEdad.tsx'
import { comoFallo } from '../cuenta/comoFallo.ts'
import { confirmadoAqui, confirmarAqui, subirConfirmacion } from '../cuenta/edad.ts'
import { entrarConGoogle } from '../cuenta/entrar.ts'

export function TarjetaEntrar() {
  const [mayor, setMayor] = useState(() => confirmadoAqui() > 0)
  const [entrando, setEntrando] = useState(false)
  const [fallo, setFallo] = useState('')

  async function entrar() {
    if (entrando) return
    setEntrando(true)
    setFallo('')
    try {
      const momento = confirmarAqui()
      const { uid } = await entrarConGoogle()
      enSilencio(subirConfirmacion(uid, momento), 'mayor de edad')
    } catch (error) {
      setFallo(comoFallo(error))
      setEntrando(false)
    }
  }

  return (
    <>
      <Tarjeta>
        <Etiqueta como="h2">entrar</Etiqueta>
        <p className="my-2">
          Tus alarmas, la Biblia y tu diario funcionan sin cuenta, y van a seguir funcionando. Con ella entras
          en las salas a orar con los demás, y tus hermanos te encuentran.
        </p>
        <CasillaMayorEdad valor={mayor} onCambiar={setMayor} />
        {/* Mientras se entra sigue habilitado: al cerrar la hoja de las cuentas, el foco vuelve aquí. */}
        <Boton
          variante="fuerte"
          ancho
          className="arriba"
          deshabilitado={!mayor && 'Confirma antes que tienes 18 años o más.'}
          aria-busy={entrando}
          onClick={entrar}
        >
          {entrando ? 'Entrando…' : 'Entrar con Google'}
        </Boton>
        {fallo && <Perdido>{fallo}</Perdido>}
      </Tarjeta>
      <QueSube />
    </>
  )
}

function QueSube() {
  return (
    <Tarjeta>
      <Etiqueta como="h2">qué sube y qué no</Etiqueta>
      <ul className="corta mt-1">
        <Punto signo={<ArrowUp />}>
          <b className="font-fuerte">Sube</b> tu nombre, tu foto, tu ciudad y tu país, y quiénes son tus
          amigos. Y <b className="font-fuerte">tu rutina y tu historial</b>, con los repasos de la noche, para
          que cambiar de teléfono no te cueste la racha. Eso sólo lo lees tú.
        </Punto>
        <Punto signo={<X />}>
          <b className="font-fuerte">Tu diario no sube.</b> Ni lo que escribiste el día que te saltaste algo,
          ni en qué caíste si llevas un plan de santidad. Eso se queda en este teléfono. De tus notas puedes
          activar una copia cifrada, que sólo abre quien sabe tu palabra clave.
        </Punto>
        <Punto signo={<Globe />}>
          <b className="font-fuerte">Salvo lo que tú publiques.</b> Cada nota tiene un botón de publicar,
          apagado siempre. Lo que publiques lo puede leer cualquiera, sea hermano tuyo o no, y puedes
          retirarlo cuando quieras.
        </Punto>
      </ul>
      <p className="nota arriba">
        Puedes borrar la cuenta entera desde aquí cuando quieras, y se va de verdad.
      </p>
    </Tarjeta>
  )
}

function Punto({ signo, children }: { signo: ReactNode; children: ReactNode }) {
  return (
    <li className="fila items-start">
      <span className="margen">{signo}</span>
      <p>{children}</p>
    </li>
  )
}
