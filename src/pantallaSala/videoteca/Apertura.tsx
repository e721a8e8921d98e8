/*
 * Shows the opening video with its hour, and lets both be changed or the video removed. The stored
 * opening is copied into state on mount; each handler calls the store and then sets the state, so
 * the text follows at once. Picking the video itself is left to the parent through `alElegir`.
 */
import Sunrise from 'lucide-react/icons/sunrise'
import Trash from 'lucide-react/icons/trash'
import { useState } from 'react'
import {
  cambiarHoraDeApertura,
  cuandoApertura,
  HORAS_APERTURA,
  horaDeApertura,
  leerApertura,
  quitarApertura,
} from '../../salas/videos/apertura.ts'
import { usarVideosDePradelo } from '../../salas/videos/usarVideosDePradelo.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'

/** Con qué vídeo empieza el devocional. Sólo lo elige el dueño, entre los que aprobó: lo pone su teléfono. */
export function Apertura({ alElegir }: { alElegir: () => void }) {
  const [apertura, setApertura] = useState(() => leerApertura(new Date()))
  const [hora, setHora] = useState(horaDeApertura)
  const hayDondeElegir = usarVideosDePradelo(true).videos.length > 0
  // A stored opening keeps the section on screen even with no approved videos left, so that it can
  // still be removed.
  if (!apertura && !hayDondeElegir) return null

  return (
    <section className="mt-6">
      <Etiqueta como="h3">vídeo de apertura</Etiqueta>
      <p className="nota">
        {apertura
          ? `«${apertura.titulo}»: se proyecta solo ${cuandoApertura(apertura, new Date())}, con aviso a todos, si tu teléfono está en la sala.`
          : `Elige con qué vídeo empieza el devocional (sólo de los que aprobaste): tu teléfono lo proyecta solo a las ${hora}.`}
      </p>
      <Opciones
        nombre="Hora"
        valor={hora}
        alElegir={nueva => {
          setHora(nueva)
          // What comes back replaces the state, so the sentence above is worked out from the
          // opening as it stands after the change.
          setApertura(cambiarHoraDeApertura(nueva, new Date()))
        }}
        opciones={HORAS_APERTURA.map(valor => ({ valor, texto: valor }))}
      />
      <div className="lista corta">
        <Fila
          margen={<Sunrise />}
          nombre={apertura ? 'Cambiar el vídeo' : 'Elegir el vídeo'}
          onClick={alElegir}
        />
        {apertura && (
          <Fila
            className="peligro"
            margen={<Trash />}
            nombre="Quitar"
            onClick={() => {
              quitarApertura()
              // The state was read just once, on mount: without this the removed title would stay
              // on screen.
              setApertura(undefined)
            }}
          />
        )}
      </div>
    </section>
  )
}
