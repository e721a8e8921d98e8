import { useState } from 'react'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { comoFallo } from '../cuenta/comoFallo.ts'
import { entrarConGoogle, salir } from '../cuenta/entrar.ts'
import { usarFoto } from '../cuenta/fotos.ts'
import { nombreBonito } from '../cuenta/nombreBonito.ts'
import { type UsuarioSesion, vigilarSesion } from '../cuenta/sesion.ts'

export function PantallaCuenta() {
  const [vez, setVez] = useState(0)
  return (
    <>
      <h1 className="titulo mb-6">Mi cuenta</h1>
      {/* Antes de la primera entrada no hay sesión que vigilar: al entrar se empieza de nuevo. */}
      <Sesion key={vez} alEmpezar={() => setVez(vez + 1)} />
    </>
  )
}

function Sesion({ alEmpezar }: { alEmpezar: () => void }) {
  const sesion = usarEscucha<UsuarioSesion | null>(vigilarSesion, [])
  if (sesion.fase === 'cargando') return <Espera>Un momento…</Espera>
  if (sesion.fase === 'fallo') {
    return <Perdido accion={{ texto: 'Reintentar', hacer: alEmpezar }}>{comoFallo(sesion.error)}</Perdido>
  }
  return sesion.valor ? <Dentro usuario={sesion.valor} /> : <Fuera alEntrar={alEmpezar} />
}

function Fuera({ alEntrar }: { alEntrar: () => void }) {
  const [entrando, setEntrando] = useState(false)
  const [fallo, setFallo] = useState('')

  async function entrar() {
    if (entrando) return
    setEntrando(true)
    setFallo('')
    try {
      await entrarConGoogle()
      alEntrar()
    } catch (error) {
      setFallo(comoFallo(error))
      setEntrando(false)
    }
  }

  return (
    <div className="grid gap-6">
      <p>La app funciona entera sin cuenta, y va a seguir funcionando.</p>
      {/* Sin deshabilitarlo: al cerrar la hoja de las cuentas, el foco vuelve aquí. */}
      <Boton variante="fuerte" ancho aria-busy={entrando} onClick={entrar}>
        {entrando ? 'Entrando…' : 'Entrar con Google'}
      </Boton>
      {fallo && <Perdido>{fallo}</Perdido>}
    </div>
  )
}

function Dentro({ usuario: { uid, nombre = '', correo, foto } }: { usuario: UsuarioSesion }) {
  const suya = usarFoto(uid)
  return (
    <>
      <div className="grid grid-cols-[80px_1fr] items-center gap-5">
        <Cara uid={uid} nombre={nombre} foto={suya || foto} lado={80} />
        <p className="grid gap-0.5">
          <span className="titulo">{nombreBonito(nombre)}</span>
          <span className="nota wrap-anywhere">{correo}</span>
        </p>
      </div>
      {/* Si no se pudo salir, la sesión sigue y la pantalla no cambia. */}
      <Boton ancho className="mt-grupo" onClick={() => salir().catch(() => {})}>
        Salir de la cuenta
      </Boton>
    </>
  )
}
