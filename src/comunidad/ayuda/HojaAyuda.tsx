/*
 * Shows whom to call right now, from the contacts stored on the phone, and refreshes them in the
 * background. The guard and the lines are joined into one list: its first contact gets the large
 * card and the rest become rows; with none, ConQuienHablar takes over. The same sheet turns into
 * the companion page when acompanar is given. For the owner it also opens the editor, whose result
 * goes straight back into the list on screen.
 */
import MessageCircle from 'lucide-react/icons/message-circle'
import Phone from 'lucide-react/icons/phone'
import X from 'lucide-react/icons/x'
import { useEffect, useState } from 'react'
import { usarDuenoDentro } from '../../personas/cuenta/moderar.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { enlaceWhatsapp } from '../../shell/compartir/whatsapp.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Vela } from '../../shell/kit/luz.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { Acompanar } from './Acompanar.tsx'
import { ConQuienHablar, FilaDecirselo, SiHayPeligro } from './ConQuienHablar.tsx'
import { CITADOS } from './citados.ts'
import { ayudaGuardada, type ContactoAyuda, cargarAyuda, llamadaDeAyuda } from './contactos.ts'
import { DeConfianza } from './DeConfianza.tsx'
import { saberQuienLleva } from './decirselo.ts'
import { LlamarAEmergencias } from './LlamarAEmergencias.tsx'
import './ayuda.css'

/**
 * Loaded on demand, since it is mounted just for the owner who asks to change the numbers.
 */
const EditorAyuda = aparte(async () => (await import('./EditorAyuda.tsx')).EditorAyuda)

/**
 * Takes the first quote of the group, which is shown at the top of the sheet.
 */
const [CERCA] = CITADOS.cerca

interface Props {
  /** El nombre de quien está en peligro, si la abre quien le acompaña. */
  acompanar?: string
  onCerrar: () => void
}

/** A quién llamar ahora. Se abre con lo que guarda el teléfono: sin red, sin cuenta y sin esperar. */
export function HojaAyuda({ acompanar, onCerrar }: Props) {
  // The function itself is passed, so React calls it once, on the first render, and the stored
  // contacts are there before the request ends.
  const [ayuda, setAyuda] = useState(ayudaGuardada)
  // Stays false until cargarAyuda reports fresh data. The edit button depends on it because saving
  // replaces the whole list: editing an old copy could wipe out newer numbers.
  const [alDia, setAlDia] = useState(false)
  const [cambiando, setCambiando] = useState(false)
  const esDueno = usarDuenoDentro() !== undefined

  // Runs once on mounting. If the load brings no contacts, the ones already on screen stay.
  useEffect(() => {
    cargarAyuda().then(({ ayuda, alDia }) => {
      setAyuda(actual => ayuda ?? actual)
      setAlDia(alDia)
    })
    // A failure here is swallowed because the sheet still works without that name.
    saberQuienLleva().catch(() => {})
  }, [])

  // Sin nadie de guardia, la primera línea toma su lugar.
  const [principal, ...demas] = [ayuda?.guardia ?? [], ayuda?.lineas ?? []].flat()
  // By now a missing guard has vanished in the flat(): with no guard and lines A and B, principal
  // is A and demas holds B. The companion page gets just principal; if there is none, children is
  // undefined and Acompanar puts its emergency card there.
  if (acompanar) {
    return (
      <Acompanar nombre={acompanar} onCerrar={onCerrar}>
        {principal && <Guardia contacto={principal} />}
      </Acompanar>
    )
  }
  return (
    <PaginaEncima nombre="No estás solo" alCerrar={onCerrar}>
      <div className="pagina">
        <header className="-my-2 flex items-center justify-between">
          <h1 className="titulo">No estás solo</h1>
          <button type="button" className="solo toque -mr-3" aria-label="Cerrar" onClick={onCerrar}>
            <X />
          </button>
        </header>
        <figure className="arriba">
          <blockquote className="escritura">«{CERCA.texto}»</blockquote>
          <figcaption className="nota">{CERCA.fuente}</figcaption>
        </figure>
        {principal ? (
          <>
            <p className="arriba">
              Lo que sientes importa, y hay personas que quieren acompañarte{' '}
              <b className="ahora">ahora mismo</b>. Llama a alguien de esta lista.
            </p>
            <Guardia contacto={principal} />
            {demas.length > 0 && (
              <ul className="lista lineas arriba [--spacing-margen:0px]">
                {demas.map((contacto, puesto) => (
                  // biome-ignore lint/suspicious/noArrayIndexKey: dos líneas pueden ser iguales, y nada suyo cambia.
                  <Linea key={puesto} contacto={contacto} />
                ))}
              </ul>
            )}
            <div className="lista corta grupo">
              <FilaDecirselo />
              <DeConfianza />
            </div>
            <SiHayPeligro />
          </>
        ) : (
          <ConQuienHablar>
            <div className="lista corta grupo">
              <DeConfianza />
            </div>
          </ConQuienHablar>
        )}
        {esDueno && (
          <Boton
            variante="fantasma"
            ancho
            className="arriba"
            deshabilitado={!alDia && 'Para cambiarlos hay que ver antes los que hay: mira tu conexión.'}
            onClick={() => setCambiando(true)}
          >
            Cambiar estos teléfonos (sólo tú)
          </Boton>
        )}
      </div>
      {cambiando && (
        <EditorAyuda
          actual={ayuda}
          onListo={guardada => {
            // The saved contacts go into the state directly, so the sheet shows them without
            // loading again.
            setAyuda(guardada)
            setCambiando(false)
          }}
          onCerrar={() => setCambiando(false)}
        />
      )}
    </PaginaEncima>
  )
}

/**
 * The card for the first contact, used by both the sheet and the companion page. If llamadaDeAyuda
 * gives null, undefined makes React leave out the href. The WhatsApp button depends on
 * enlaceWhatsapp returning a link for that number.
 */
function Guardia({ contacto }: { contacto: ContactoAyuda }) {
  const { nombre, telefono, nota } = contacto
  const chat = enlaceWhatsapp(telefono)
  return (
    <section className="turno guardia" data-area="fe">
      <h2 className="nombre wrap-anywhere">{nombre}</h2>
      <p className="nota">
        {telefono}
        {nota && <span className="block">{nota}</span>}
      </p>
      <Vela queda={1} />
      <a className="boton fuerte toque" href={llamadaDeAyuda(telefono) ?? undefined}>
        <Phone /> Llamar
      </a>
      <LlamarAEmergencias />
      {chat && (
        <Boton variante="fantasma" onClick={() => escribir(chat)}>
          Escribirle por WhatsApp
        </Boton>
      )}
    </section>
  )
}

/**
 * The compact version for the remaining contacts. Filtering out empty parts keeps the separator
 * from dangling when there is no note. The contact's name in the labels tells a screen reader
 * which row a button belongs to.
 */
function Linea({ contacto: { nombre, telefono, nota } }: { contacto: ContactoAyuda }) {
  const chat = enlaceWhatsapp(telefono)
  return (
    <li className="fila">
      <span />
      <span className="cosa">
        <b>{nombre}</b>
        <small>{[telefono, nota].filter(Boolean).join(' · ')}</small>
      </span>
      <span className="acto">
        {chat && (
          <button
            type="button"
            className="solo toque text-tenue"
            aria-label={`Escribir por WhatsApp a ${nombre}`}
            onClick={() => escribir(chat)}
          >
            <MessageCircle />
          </button>
        )}
        <a className="palabra toque" href={llamadaDeAyuda(telefono) ?? undefined}>
          Llamar<span className="oculto"> a {nombre}</span>
        </a>
      </span>
    </li>
  )
}

/**
 * Shared by the card and the rows. If the link does not open, the notice points to the call, which
 * does not depend on WhatsApp.
 */
async function escribir(chat: string) {
  if (!(await abrirEnlace(chat))) mostrarAviso('No se pudo abrir WhatsApp. Prueba a llamar.')
}
