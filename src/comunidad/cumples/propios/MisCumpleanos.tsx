/*
 * Keeps a private list of birthdays on this phone: a form adds one, and each row can remove its
 * own. Both go through cambiar, which reads the stored list, applies the change, saves it and only
 * then updates the screen. The rows are sorted on each render by the days left from today.
 */
import X from 'lucide-react/icons/x'
import { useState } from 'react'
import { mostrarAviso } from '../../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../../shell/capas/PaginaConVuelta.tsx'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { claveDeFecha, fechaDeClave } from '../../../shell/fechas.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { Entrada } from '../../../shell/kit/campos.tsx'
import { Fila } from '../../../shell/kit/Fila.tsx'
import { darTacto } from '../../../shell/movimiento/tacto.ts'
import { diaYMes, enCuanto, porLlegada } from '../cumples.ts'
import { ElegirDia } from '../ElegirDia.tsx'
import { type CumplePropio, guardarCumplesPropios, leerCumplesPropios } from './propios.ts'

/** Los cumpleaños de la familia y los amigos, que sólo ve quien los apunta. */
export function MisCumpleanos({ onCerrar }: { onCerrar: () => void }) {
  const hoy = fechaDeClave(usarMinuto(claveDeFecha))
  // The function itself is passed, not its result, so storage is read on the first render and not
  // on each one.
  const [lista, setLista] = useState(leerCumplesPropios)
  const [nombre, setNombre] = useState('')
  // getMonth counts from zero and mes from one. Today is just the starting choice: it stays as
  // chosen if the date changes while the page is open.
  const [fecha, setFecha] = useState({ dia: hoy.getDate(), mes: hoy.getMonth() + 1 })

  /** Otra pestaña pudo cambiarla: se parte de lo guardado. */
  function cambiar(cambio: (guardada: CumplePropio[]) => CumplePropio[], tacto: 'exito' | 'suave') {
    const nueva = cambio(leerCumplesPropios())
    // On failure the list on screen is left as it was, so it doesn't show a change that wasn't
    // stored.
    if (!guardarCumplesPropios(nueva)) return mostrarAviso('No se pudo guardar en este teléfono.')
    setLista(nueva)
    darTacto(tacto)
  }

  function anadir() {
    // The id is the time of adding. It tells apart two people with the same name and date, both as
    // row key and when removing one.
    cambiar(guardada => [...guardada, { id: `${Date.now()}`, nombre: nombre.trim(), ...fecha }], 'exito')
    setNombre('')
  }

  return (
    <PaginaConVuelta
      titulo="Cumpleaños de mis seres queridos"
      nota="Sólo tú los ves: se guardan en este teléfono. El día de cada cumpleaños te sale en «Hoy», con una bendición lista para enviarle."
      volverA="Más"
      alCerrar={onCerrar}
    >
      <form
        className="arriba grid gap-3"
        onSubmit={evento => {
          // Otherwise the browser would submit the form itself and reload the page.
          evento.preventDefault()
          // A name made only of spaces is not added.
          if (nombre.trim()) anadir()
        }}
      >
        <Entrada
          aria-label="Nombre"
          placeholder="Nombre (mamá, mi esposa, Juan…)"
          maxLength={40}
          autoComplete="off"
          value={nombre}
          onChange={({ currentTarget }) => setNombre(currentTarget.value)}
        />
        <ElegirDia {...fecha} alElegir={setFecha} />
        <Boton
          tipo="submit"
          variante={lista.length === 0 ? 'fuerte' : 'normal'}
          ancho
          deshabilitado={!nombre.trim() && 'Escribe antes su nombre.'}
        >
          ＋ Añadir cumpleaños
        </Boton>
      </form>
      {lista.length === 0 && <p className="arriba">Aún no has añadido ninguno.</p>}
      <div className="lista corta grupo">
        {porLlegada(lista, hoy).map(({ cumple, faltan }) => (
          <Fila
            key={cumple.id}
            margen={<span className="signo">{faltan === 0 ? '🎉' : '🎂'}</span>}
            nombre={cumple.nombre}
            detalle={`${diaYMes(cumple)} · ${faltan === 0 ? '¡hoy!' : enCuanto(faltan)}`}
            acto={
              <button
                type="button"
                className="solo toque"
                aria-label={`Quitar el cumpleaños de ${cumple.nombre}`}
                onClick={() => cambiar(guardada => guardada.filter(({ id }) => id !== cumple.id), 'suave')}
              >
                <X />
              </button>
            }
          />
        ))}
      </div>
    </PaginaConVuelta>
  )
}
