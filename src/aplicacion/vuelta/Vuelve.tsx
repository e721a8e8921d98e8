/*
 * Greets someone who has been away with today's circle, a card asking whether to call them for the
 * next gathering, and a line for an unread private chat. The card takes its wording from the
 * gathering's next date, worked out again as the minute clock advances. Accepting edits the
 * routine in the document; declining stores a date in local storage and then tells the parent,
 * since that store alone causes no render.
 */
import { useState } from 'react'
import { A_SU_HORA, ponerEnRutina } from '../../comunidad/comunidades/enRutina.ts'
import { proximaCita } from '../../comunidad/comunidades/proximaCita.ts'
import type { Reunion } from '../../comunidad/comunidades/reuniones.ts'
import { cambiarDocumento } from '../../documento/usarDocumento.ts'
import { usarMisChats } from '../../personas/privados/misChats.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { CorroDeHoy } from '../pantallas/conectores/DeLaReunion.tsx'
import { usarReunionDe } from '../primerosPasos/usarReunionDe.ts'
import { callarHastaElLunes } from './alVolver.ts'

/**
 * Loaded through a dynamic import, so the chat view is not among this module's static imports.
 */
const Escribirle = aparte(async () => (await import('../../personas/privados/Escribirle.tsx')).Escribirle)

/** Quien vuelve encuentra la pregunta del principio y su sitio: ninguna cuenta a cero. */
export function Vuelve({ alContestar }: { alContestar: () => void }) {
  const ahora = usarMinuto(ahora => ahora)
  const reunion = usarReunionDe(DEVOCIONAL)
  // Without a gathering there is no time to offer, so everything is withheld, the unread chat line
  // included.
  if (!reunion) return null
  const { cuando, deMadrugada } = proximaCita(reunion, ahora)
  return (
    <>
      <CorroDeHoy miSitio="libre" />
      <section className="turno apagado" data-area="fe">
        <p className="etiqueta ahora">Qué alegría verte. Tu sitio sigue aquí.</p>
        <h2 className="nombre first-letter:uppercase">
          {cuando} oran juntos. ¿Te {deMadrugada ? 'despierto' : 'aviso'}?
        </h2>
        <Boton variante="fuerte" className="arriba" onClick={() => despertarla(reunion)}>
          Sí, {deMadrugada ? 'despiértame' : 'avísame'}
        </Boton>
        <Boton
          variante="fallo"
          onClick={() => {
            // The date goes in before the answer is announced: the callback from usarVuelta makes
            // comoSeRecibe run again, and that reads the stored date.
            callarHastaElLunes(claveDeFecha(ahora))
            alContestar()
          }}
        >
          Esta semana no
        </Boton>
      </section>
      <LeEscribieron />
    </>
  )
}

/** La que apagó al irse vuelve a sonar como la tenía. */
function despertarla(reunion: Reunion) {
  // A truthy result from ponerEnRutina ends the job; otherwise the block already in the routine is
  // switched on below. Only activo changes there, so the block keeps its other settings, and
  // blocks of other rooms pass through untouched.
  if (ponerEnRutina(reunion, A_SU_HORA)) return
  cambiarDocumento(datos => ({
    ...datos,
    rutina: datos.rutina.map(bloque =>
      bloque.sala === DEVOCIONAL.canal ? { ...bloque, activo: true } : bloque,
    ),
  }))
}

function LeEscribieron() {
  // Takes the first chat with a truthy sinLeer, so a zero does not count and further unread chats
  // wait. While the list is undefined nothing is found and nothing is drawn.
  const chat = usarMisChats(({ chats }) => chats?.find(({ sinLeer }) => sinLeer))
  const [leyendo, setLeyendo] = useState(false)
  if (!chat) return null
  const { otro, nombreOtro, ultimo } = chat
  return (
    <>
      <Fila
        className="persona arriba"
        margen={<Cara uid={otro} nombre={nombreOtro} />}
        nombre={`${nombreOtro.split(' ')[0]} te escribió`}
        detalle={ultimo?.texto && `«${ultimo.texto}»`}
        acto="Leer"
        onClick={() => setLeyendo(true)}
      />
      {leyendo && <Escribirle otro={{ uid: otro, nombre: nombreOtro }} onCerrar={() => setLeyendo(false)} />}
    </>
  )
}
