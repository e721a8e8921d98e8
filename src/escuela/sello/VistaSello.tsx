/*
 * Shows the seal earned for a module and lets its owner put a name on the certificate and share
 * it. The typed name drives the rest: it goes through `datosDe` into `usarCertificado`, which
 * gives back the image to preview and share, or a failure with a way to retry. The same name is
 * kept on the phone for the next certificate. A seal just won is also celebrated, once the page
 * has been up for a moment.
 */
import './sello.css'
import { useEffect, useMemo, useRef, useState } from 'react'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { compartirImagen } from '../../shell/compartir/imagen.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { ConEtiqueta, Entrada } from '../../shell/kit/campos.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { Volver } from '../../shell/pantallas/Subpantalla.tsx'
import type { ModuloDelIndice } from '../contenido/formas.ts'
import type { PropsVista } from '../pantalla/props.ts'
import { alInicio } from '../pantalla/vista.ts'
import { Lacre } from '../piezas/Lacre.tsx'
import { CABE_EN_EL_NOMBRE, nombreCertificado, ponerNombreCertificado } from '../progreso/progreso.ts'
import { FIRMA } from '../social/textos.ts'
import { datosDe, textoCertificado } from './certificado.ts'
import { usarCertificado } from './usarCertificado.ts'

const TRAS_VERLO_MS = 250

/** El sello de un módulo, y su certificado para mandárselo a alguien. */
export function VistaSello({
  modulo,
  nuevo,
  progreso,
  hoy,
  nombre,
}: PropsVista & { modulo: ModuloDelIndice; nuevo?: true }) {
  const { n, titulo, emoji } = modulo
  const [escrito, setEscrito] = useState(() => nombreCertificado(nombre))
  // Memoized so `usarCertificado` gets the same object while nothing in it changes. Each edit of
  // the name makes a new one; the date is that of the seal, and `hoy` only stands in when there is
  // none.
  const datos = useMemo(() => datosDe(modulo, progreso, hoy, escrito), [modulo, progreso, hoy, escrito])
  const { imagen, fallo, repetir } = usarCertificado(n, datos)
  const lacre = useRef<HTMLDivElement>(null)
  // Focused by the button that takes the place of sharing while the name is blank. The preview
  // then reads «Hermano en Cristo», but it can't be shared from here.
  const campo = useRef<HTMLInputElement>(null)
  useEffect(() => {
    if (!nuevo) return
    // The seal is measured when the timer fires, not on mount, so the celebration gets its
    // position at that moment. Leaving within the 250 ms cancels it.
    const reloj = setTimeout(() => celebrarDia(lacre.current?.getBoundingClientRect()), TRAS_VERLO_MS)
    return () => clearTimeout(reloj)
  }, [nuevo])

  // Needs an image already drawn: the button stays disabled until there is one, and its handler
  // checks again.
  function compartir({ archivo }: NonNullable<typeof imagen>) {
    darTacto('exito')
    const comoSeLlama = `certificado-escuela-m${n}.jpg`
    compartirImagen(archivo, comoSeLlama, 'Mi certificado de la Escuela', textoCertificado(titulo))
  }

  return (
    <PaginaEncima nombre={`Sello del módulo ${n}: ${titulo}`} alCerrar={alInicio}>
      <div className="pagina sello-escuela">
        <Volver volverA="Escuela" onVolver={alInicio} />
        <div className={nuevo ? 'con-luz aparece' : 'con-luz'} ref={lacre}>
          <Lacre signo={emoji} />
        </div>
        <p className="etiqueta">Sello del módulo {n}</p>
        <h1 className="nombre">{titulo}</h1>
        <p className="nota">
          {datos.lecciones} lecciones · {datos.aciertos.bien} de {datos.aciertos.de} aciertos a la primera
        </p>
        <div className="con-certificado">
          {imagen ? (
            <img src={imagen.direccion} alt={`Certificado del módulo ${titulo} para ${datos.nombre}`} />
          ) : (
            <div className={fallo ? 'por-dibujar' : 'por-dibujar latido'} />
          )}
          <ConEtiqueta etiqueta="Nombre en el certificado">
            <Entrada
              ref={campo}
              value={escrito}
              maxLength={CABE_EN_EL_NOMBRE}
              placeholder="Tu nombre"
              autoComplete="name"
              onChange={({ currentTarget }) => {
                setEscrito(currentTarget.value)
                // The field keeps the text as typed, while the stored copy is trimmed. Showing the
                // trimmed one would eat the space after «Ana» before «María» could be written. A
                // name left blank falls back to the default the next time this view opens.
                ponerNombreCertificado(currentTarget.value)
              }}
            />
          </ConEtiqueta>
        </div>
        {fallo && (
          <Perdido accion={{ texto: 'Intentar de nuevo', hacer: repetir }}>
            No se pudo dibujar el certificado en este teléfono.
          </Perdido>
        )}
        <p className="nota">Sale con «{FIRMA}», para que otros también aprendan.</p>
      </div>
      <footer className="pie border-0">
        {escrito.trim() ? (
          <Boton variante="fuerte" ancho deshabilitado={!imagen} onClick={() => imagen && compartir(imagen)}>
            Compartir en mi Estado
          </Boton>
        ) : (
          <Boton variante="fuerte" ancho onClick={() => campo.current?.focus()}>
            Poner mi nombre
          </Boton>
        )}
      </footer>
    </PaginaEncima>
  )
}
