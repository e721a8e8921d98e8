/*
 * Chooses which view of the school to show, from the shared view state, the loaded index and the
 * progress. Until the index arrives, or while a request to go straight to a lesson or the review
 * is pending, it shows a waiting or error screen. Such a request is held until progress from other
 * phones has arrived or the wait has run out, because that progress can change what is allowed
 * today. Once settled, the request is cleared and either its view opens or the start page remains.
 */
import { useEffect, useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { Subpantalla } from '../../shell/pantallas/Subpantalla.tsx'
import { cargarIndice } from '../contenido/cargar.ts'
import type { IndiceEscuela } from '../contenido/formas.ts'
import { loDeHoy } from '../inicio/deHoy.ts'
import { InicioEscuela } from '../inicio/InicioEscuela.tsx'
import { VistaModulo } from '../inicio/VistaModulo.tsx'
import { VistaLeccion } from '../leccion/VistaLeccion.tsx'
import { usarProgreso } from '../progreso/progreso.ts'
import type { ProgresoEscuela } from '../progreso/registro.ts'
import { SesionRepaso } from '../repaso/SesionRepaso.tsx'
import type { PropsVista } from './props.ts'
import { alInicio, irA, usarVista, type VistaEscuela } from './vista.ts'

/**
 * Loaded with a dynamic import, so the workshop's code, like the seal's below, is fetched apart
 * from the main screens.
 */
const TallerSemilla = aparte(async () => (await import('../semilla/TallerSemilla.tsx')).TallerSemilla)
const VistaSello = aparte(async () => (await import('../sello/VistaSello.tsx')).VistaSello)

interface Props {
  nombre: string
  /** Cómo se llama adonde se vuelve. */
  volverA: string
  onVolver: () => void
}

/** Una lección al día: el inicio, y lo que se abre desde él. */
export function Escuela({ nombre, volverA, onVolver }: Props) {
  const carga = usarPregunta(cargarIndice)
  const progreso = usarProgreso()
  const hoy = usarMinuto(claveDeFecha)
  const vista = usarVista(({ vista }) => vista)
  const pedido = usarVista(({ pedido }) => pedido)
  // False at first unless it is already known that there is no account; once true, it stays true
  // while this screen is mounted.
  const alDia = usarLoDeOtrosTelefonos()

  const indice = carga.fase === 'lista' ? carga.valor : undefined
  // Passing no index keeps the request waiting, even if the index itself has already loaded.
  usarLoPedido(alDia ? indice : undefined, progreso, hoy)
  const deInicio = { volverA, onVolver }
  // Quien vino a su lección no ve antes el inicio.
  if (!indice || pedido) {
    return (
      <Subpantalla {...deInicio}>
        <h1 className="titulo">Escuela</h1>
        {carga.fase === 'fallo' ? (
          <Perdido accion={{ texto: 'Intentar de nuevo', hacer: carga.repetir }}>
            No se pudo abrir la Escuela. Revisa tu conexión y vuelve a intentarlo.
          </Perdido>
        ) : (
          <Espera />
        )}
      </Subpantalla>
    )
  }
  return <Vista vista={vista} indice={indice} progreso={progreso} hoy={hoy} nombre={nombre} {...deInicio} />
}

function Vista({
  vista,
  volverA,
  onVolver,
  ...props
}: PropsVista & Omit<Props, 'nombre'> & { vista: VistaEscuela }) {
  // Only the `modulo` and `sello` views carry `n`. If the index has no such module, this is
  // undefined and the start page is shown at the end.
  const modulo = 'n' in vista ? props.indice.modulos.find(({ n }) => n === vista.n) : undefined
  // The key makes going from one lesson to another mount a new view, so no local state passes
  // between them.
  if (vista.tipo === 'leccion') return <VistaLeccion key={vista.id} {...props} id={vista.id} />
  if (vista.tipo === 'repaso') return <SesionRepaso {...props} />
  if (vista.tipo === 'taller') return <TallerSemilla onCerrar={alInicio} />
  if (vista.tipo === 'modulo' && modulo) return <VistaModulo {...props} modulo={modulo} />
  if (vista.tipo === 'sello' && modulo) return <VistaSello {...props} modulo={modulo} nuevo={vista.nuevo} />
  return <InicioEscuela {...props} volverA={volverA} onVolver={onVolver} />
}

/** Se vino a algo: si hoy se puede, se abre; si no, queda el inicio, que dice por qué. */
function usarLoPedido(indice: IndiceEscuela | undefined, progreso: ProgresoEscuela, hoy: string) {
  const pedido = usarVista(({ pedido }) => pedido)
  useEffect(() => {
    // Both are needed: the request says what to open, and the index lets today's rules be worked
    // out.
    if (!indice || !pedido) return
    // Cleared before moving on, so the request is served once. When the effect runs again because
    // of this change, it stops at the check above.
    usarVista.setState({ pedido: undefined })
    const { leccion, cabe, porRepasar } = loDeHoy(indice, progreso, hoy)
    if (pedido === 'repaso' && porRepasar > 0) irA({ tipo: 'repaso' })
    // A lesson opens only if there is a next one and it still fits in today's share.
    if (pedido === 'leccion' && leccion && cabe) irA({ tipo: 'leccion', id: leccion.id })
  }, [indice, pedido, progreso, hoy])
}

/** Sin red, o con ella mala, se sigue con lo que hay. */
const ESPERA_MS = 1000

/** Lo que se aprendió en otro teléfono está aquí antes de empezar otra lección. Responde si ya se sabe. */
function usarLoDeOtrosTelefonos(): boolean {
  const uid = usarCuenta(cuenta => cuenta?.uid)
  const sinCuenta = usarCuenta(cuenta => cuenta === null)
  // An account of `null` means nobody is signed in, so there is nothing to wait for. While that is
  // still unknown, the value is not `null` and the wait applies.
  const [alDia, setAlDia] = useState(sinCuenta)
  useEffect(() => {
    const seguir = () => setAlDia(true)
    // The clock and the copy race, and whichever ends first lets the screen go on. A slow copy
    // keeps running and still updates the progress when it arrives.
    const reloj = setTimeout(seguir, sinCuenta ? 0 : ESPERA_MS)
    if (uid) {
      // Success and failure both continue, so a failed import or a rejected read does not block
      // the school.
      import('../progreso/copia.ts')
        .then(({ ponerAlDia }) => ponerAlDia(uid, { otraVez: true }))
        .then(seguir, seguir)
    }
    // If the account becomes known during the wait, the old clock is dropped and a new one starts
    // for that account.
    return () => clearTimeout(reloj)
  }, [uid, sinCuenta])
  return alDia
}
