import UserRoundPlus from 'lucide-react/icons/user-round-plus'
import { type SubmitEvent, useState } from 'react'
import { createRoot } from 'react-dom/client'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { fraseDeFallo } from '../../shell/errores.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { ConEtiqueta, Entrada } from '../../shell/kit/campos.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { abrirCuenta, type CuentaDelServidor, listarCuentas } from './cuentasDelServidor.ts'
import { nombreBonito } from './nombreBonito.ts'

const FRASES = {
  'sin-conexion': 'El servidor no contesta. Vuelve a probar en un momento.',
  'nombre-invalido': 'Escribe tu nombre.',
  'correo-invalido': 'Ese correo no parece completo.',
}
const fraseDe = (error: unknown) => fraseDeFallo(error, FRASES, 'No se pudo. Vuelve a probar.')

/** Abre la hoja con las cuentas de este servidor y devuelve la credencial de la elegida. */
export function elegirCuenta(): Promise<string> {
  const raiz = createRoot(document.createElement('div'))
  const eleccion = new Promise<string>((elegir, fallar) => {
    // El mismo código que al cerrar la ventana de Google: nadie lo toma por un fallo.
    const cerrada = Object.assign(new Error('ventana cerrada'), { code: 'auth/popup-closed-by-user' })
    raiz.render(<ElegirCuenta alElegir={elegir} alCerrar={() => fallar(cerrada)} />)
  })
  return eleccion.finally(() => raiz.unmount())
}

interface Props {
  alElegir: (credencial: string) => void
  alCerrar: () => void
}

function ElegirCuenta({ alElegir, alCerrar }: Props) {
  const cuentas = usarCarga(listarCuentas, [])
  const [nueva, setNueva] = useState(false)

  return (
    <Hoja nombre="Elige tu cuenta" alCerrar={alCerrar}>
      {cuentas.fase === 'cargando' && <Espera />}
      {cuentas.fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: cuentas.repetir }}>{fraseDe(cuentas.error)}</Perdido>
      )}
      {cuentas.fase === 'lista' &&
        (nueva || cuentas.valor.length === 0 ? (
          <CuentaNueva alElegir={alElegir} />
        ) : (
          <Conocidas cuentas={cuentas.valor} alElegir={alElegir} alPedirOtra={() => setNueva(true)} />
        ))}
    </Hoja>
  )
}

interface PropsConocidas {
  cuentas: CuentaDelServidor[]
  alElegir: (credencial: string) => void
  alPedirOtra: () => void
}

function Conocidas({ cuentas, alElegir, alPedirOtra }: PropsConocidas) {
  return (
    <>
      <h2 className="titulo mb-2">Elige tu cuenta</h2>
      <div className="lista [--spacing-margen:60px]">
        {cuentas.map(({ nombre, correo, foto, credencial }) => (
          <Fila
            key={correo}
            margen={<Cara uid={correo} nombre={nombre} foto={foto} />}
            nombre={nombreBonito(nombre)}
            detalle={correo}
            onClick={() => alElegir(credencial)}
          />
        ))}
        <Fila margen={<UserRoundPlus className="i ml-2.5" />} nombre="Otra cuenta" onClick={alPedirOtra} />
      </div>
    </>
  )
}

function CuentaNueva({ alElegir }: Pick<Props, 'alElegir'>) {
  const [enviando, setEnviando] = useState(false)
  const [fallo, setFallo] = useState('')

  async function enviar(evento: SubmitEvent<HTMLFormElement>) {
    evento.preventDefault()
    if (enviando) return
    const datos = new FormData(evento.currentTarget)
    setEnviando(true)
    setFallo('')
    try {
      alElegir(await abrirCuenta(String(datos.get('nombre')), String(datos.get('correo'))))
    } catch (error) {
      setFallo(fraseDe(error))
      setEnviando(false)
    }
  }

  return (
    <form className="grid gap-5" onSubmit={enviar}>
      <h2 className="titulo">Una cuenta nueva</h2>
      <ConEtiqueta etiqueta="Cómo te llamas">
        <Entrada name="nombre" placeholder="Tu nombre y apellido" autoComplete="name" required autoFocus />
      </ConEtiqueta>
      <ConEtiqueta etiqueta="Tu correo">
        <Entrada
          name="correo"
          type="email"
          placeholder="tu.nombre@correo.com"
          autoComplete="email"
          required
        />
      </ConEtiqueta>
      {fallo && <Perdido>{fallo}</Perdido>}
      <Boton variante="fuerte" ancho tipo="submit" aria-busy={enviando}>
        {enviando ? 'Entrando…' : 'Entrar'}
      </Boton>
    </form>
  )
}
