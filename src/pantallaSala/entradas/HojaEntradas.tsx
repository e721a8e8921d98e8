/*
 * Shows whoever decides admissions one request at a time and, once that one leaves the pending
 * list, what became of it. The sheet keeps only a uid and the last decision; the request itself is
 * looked up again in the live list on each render. So deciding makes the lookup fail, which
 * switches the sheet to the outcome, and only the button there moves on to the next uid or closes.
 */
import { useState } from 'react'
import { PideEntrar } from '../../comunidad/comunidades/PanelSolicitudes.tsx'
import type { SolicitudDeEntrada } from '../../comunidad/comunidades/solicitudes.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { type EnSala, usarEnSala } from '../../salas/enSala/estado.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { HojaSala } from '../hojas/HojaSala.tsx'
import { abrirPersona, cerrarHoja, usarHoja } from '../hojas/hojas.ts'
import { usarEsperan } from './PideEntrar.tsx'

/**
 * Quien lleva la comunidad decide quién entra en ella sin dejar la reunión. La persona siguiente no aparece sola: un segundo
 * toque la dejaría entrar sin querer.
 */
export function HojaEntradas() {
  const esperan = usarEsperan()
  // Read once, at first render: the person the sheet was opened for wins, otherwise the first one
  // waiting. Later arrivals never change who is being decided.
  const [uid, setUid] = useState(usarHoja.getState().uid ?? esperan[0]?.uid)
  const [decidida, setDecidida] = useState<SolicitudDeEntrada>()
  const actual = esperan.find(solicitud => solicitud.uid === uid)
  // Once the current request is gone, `actual` is undefined and this is simply the first one still
  // waiting.
  const siguiente = esperan.find(solicitud => solicitud !== actual)
  return (
    <HojaSala nombre="Piden entrar en la comunidad">
      {actual ? (
        <>
          <PideEntrar key={uid} solicitud={actual} alDecidir={setDecidida} />
          <YaEscucha uid={actual.uid} />
        </>
      ) : (
        <>
          <p role="status">
            {decidida && decidida.uid === uid ? comoQuedo(decidida) : 'Ya no espera respuesta.'}
          </p>
          {decidida?.estado === 'rechazada' && <SigueAqui uid={decidida.uid} />}
          <Boton ancho className="mt-5" onClick={() => (siguiente ? setUid(siguiente.uid) : cerrarHoja())}>
            {siguiente ? `También espera ${primerNombre(siguiente.nombre) || 'alguien'}` : 'Volver a la sala'}
          </Boton>
        </>
      )}
    </HojaSala>
  )
}

function comoQuedo({ nombre, estado }: SolicitudDeEntrada): string {
  // A name that yields no first name still gives a whole sentence.
  const quien = primerNombre(nombre) || 'esa persona'
  return estado === 'aprobada'
    ? `Le abriste a ${quien}.`
    : `A ${quien} se le dirá que su solicitud no fue aprobada, y que puede volver a pedir.`
}

/**
 * The selector gives a boolean, so changes in the list that don't alter the answer cause no new
 * render.
 */
const estaEnLaLlamada = (uid: string) => (sala: EnSala) => sala.gente.some(una => una.uid === uid)

/** Se pide entrar en la comunidad; a la reunión puede haber venido ya, de oyente. */
function YaEscucha({ uid }: { uid: string }) {
  return (
    usarEnSala(estaEnLaLlamada(uid)) && (
      <p className="nota mt-3">Ya está en la llamada, escuchando. Esto decide si es de la comunidad.</p>
    )
  )
}

/** Decirle que no, no lo saca. */
function SigueAqui({ uid }: { uid: string }) {
  return (
    usarEnSala(estaEnLaLlamada(uid)) && (
      <>
        <p className="mt-2">Sigue en la llamada, escuchando.</p>
        <Boton ancho className="mt-5" onClick={() => abrirPersona(uid)}>
          Decidir si se queda
        </Boton>
      </>
    )
  )
}
