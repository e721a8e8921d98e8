/*
 * Tells the owner whether there is a recent backup and lets them ask for another.
 * `TarjetaRespaldo` reads the state at intervals and decides how much to show; `Copia` draws the
 * detail and asks for the backup. The request replaces the shared state with the reply, and if
 * that reply is pending the card starts asking more often until it no longer is.
 */
import '../vistas.css'
import Check from 'lucide-react/icons/check'
import { useEffect, useState } from 'react'
import { usarPregunta } from '../../../shell/cargar/pregunta.ts'
import { usarGuardar } from '../../../shell/cargar/usarGuardar.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { Espera } from '../../../shell/kit/estados.tsx'
import { usarCadaRato } from '../../cadaRato.ts'
import { enCasa } from '../../casa.ts'
import { COLOR_TONO, Marca } from '../../pantalla/bloques/Marca.tsx'
import { Veredicto } from '../../pantalla/bloques/Veredicto.tsx'
import { estadoDelRespaldo, leerRespaldo, pedirRespaldo } from './estado.ts'
import type { EstadoRespaldo } from './pedir.ts'

const CADA_MS = 60_000
/** Hacerla es cosa de segundos. */
const MIENTRAS_SE_HACE_MS = 2000

/**
 * Si hay copia de todo, en el renglón que abre el panel. Al día son dos palabras, que se abren; la que falla se ve sin abrir nada. A
 * quien no lleva la aplicación no le dice nada.
 */
export function TarjetaRespaldo() {
  // Three cases: undefined while nothing has been read, null for someone who isn't the owner, and
  // otherwise the state itself.
  const { valor: estado, perdida, repetir } = usarPregunta(estadoDelRespaldo)
  // Every 2 seconds while a backup is pending, so its end is seen soon; once a minute the rest of
  // the time.
  usarCadaRato(repetir, estado?.pedido_pendiente ? MIENTRAS_SE_HACE_MS : CADA_MS)
  const [tocada, setTocada] = useState<boolean>()
  // Only null hides the card. Undefined has to go on, to show that it is reading or that the read
  // failed.
  if (estado === null) return null

  const { alDia = false, fallo } = estado ? leerRespaldo(estado) : {}
  // Until someone taps, it opens by itself if the backup is old or the last attempt failed. A good
  // copy from 5 hours ago followed by a failed attempt is up to date and still starts open. After
  // a tap the user's choice wins, but only while up to date: otherwise there is no button and the
  // detail is shown regardless.
  const abierta = tocada ?? (!alDia || !!fallo)
  return (
    <>
      {!estado && !perdida && <p className="max-w-36 text-right">Leyendo el último respaldo…</p>}
      {alDia && (
        <button
          type="button"
          className="palabra toque vivo"
          aria-expanded={abierta}
          aria-label="Respaldo de todo: al día"
          onClick={() => setTocada(!abierta)}
        >
          <span className="signo" aria-hidden="true">
            💾
          </span>
          Al día <Check />
        </button>
      )}
      {estado && (abierta || !alDia) && (
        <div className="debajo">
          <Copia estado={estado} />
        </div>
      )}
      {perdida && (
        <p role="alert" className="debajo nota perdido">
          No se pudo leer el respaldo. Mira tu conexión.
        </p>
      )}
    </>
  )
}

/**
 * Two errors meet here and mean different things: `noSePidio` says the request didn't get through,
 * `fallo` that the last backup attempt went wrong.
 */
function Copia({ estado }: { estado: EstadoRespaldo }) {
  const { guardando: pidiendo, fallo: noSePidio, setFallo, guardar } = usarGuardar()
  // biome-ignore lint/correctness/useExhaustiveDependencies: lo que no se pudo pedir deja de importar cuando se sabe otra vez cómo está.
  useEffect(() => setFallo(''), [estado, setFallo])
  const { alDia, hay, ultimo, detalle, fallo } = leerRespaldo(estado)
  // En un servidor recién encendido no hay ninguna, y la primera se hace sola.
  const urge = !alDia && (hay || !!fallo)

  // Built once and placed in whichever of the two layouts below is returned. While a request is
  // pending the button gives way to the wait, so another can't be asked for from here.
  const hacerla = (
    <div className="mt-5">
      {estado.pedido_pendiente ? (
        <Espera>Haciendo la copia…</Espera>
      ) : (
        <Boton
          ancho
          variante={urge ? 'fuerte' : 'normal'}
          deshabilitado={pidiendo}
          onClick={() => guardar(pedirRespaldo, 'No se pudo pedir el respaldo. Mira tu conexión.')}
        >
          {!urge && (
            <span className="signo" aria-hidden="true">
              💾
            </span>
          )}
          {pidiendo ? 'Pidiendo…' : 'Respaldar ahora'}
        </Boton>
      )}
      {noSePidio && (
        <p role="alert" className="nota perdido mt-2">
          {noSePidio}
        </p>
      )}
      {enCasa && (
        <p className="nota mt-2">
          La copia lleva las cuentas y lo escrito en Pradelo; las reuniones grabadas, no. Está en esta misma
          máquina, en la carpeta «respaldos» de los datos: guarda también una fuera.
        </p>
      )}
    </div>
  )
  // The failure leads when there is one, with the last good backup beneath it. A copy 40 hours old
  // with no failed attempt also lands here, and then its age is the main text.
  if (urge)
    return (
      <Veredicto tono="mal" titulo="Respaldo de todo · Revisar" texto={fallo ?? ultimo}>
        {fallo && <p>{ultimo}</p>}
        {hacerla}
      </Veredicto>
    )

  // What reaches this point is either up to date, perhaps with a failed attempt since, or a server
  // with no backup and no failure yet; hence just two labels.
  const [tono, como] = alDia ? (['bien', 'Al día'] as const) : (['neutro', 'Aún no hay'] as const)
  return (
    <section aria-label="Respaldo" className="asoma mt-1">
      <div className="flex items-center justify-between gap-4">
        <h2 className="font-medio">Respaldo de todo</h2>
        <span className={`palabra ${COLOR_TONO[tono]}`}>
          <Marca tono={tono} /> {como}
        </span>
      </div>
      <p className="mt-2">{ultimo}</p>
      {detalle && <p className="nota">{detalle}</p>}
      {fallo && <p className="perdido mt-1">{fallo}</p>}
      {hacerla}
    </section>
  )
}
