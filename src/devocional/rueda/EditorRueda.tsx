import Plus from 'lucide-react/icons/plus'
import { useState } from 'react'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import { mostrarAviso, mostrarMensaje, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import type { EntradaOrden } from '../orden.ts'
import { comentaristaDe } from '../rueda.ts'
import { CambioDeHoy } from './CambioDeHoy.tsx'
import { agregar, type Cambio } from './editar.ts'
import { FilaDeLaRueda } from './FilaDeLaRueda.tsx'
import { usarRueda } from './usarRueda.ts'

/** Quién lee y quién comenta en el devocional, y en qué orden. */
export function EditorRueda({ onCerrar }: { onCerrar: () => void }) {
  const { fase, valor, hoy, guardando, cambiar, alCambiarHoy, guardar, repetir } = usarRueda()
  const [abierta, setAbierta] = useState<string>()
  const [hoja, setHoja] = useState<'hoy' | 'otra'>()
  const [fallo, setFallo] = useState('')

  const lista = valor?.orden.lista ?? []
  const comenta = valor && comentaristaDe(valor.orden, hoy)

  function alCambiar(cambio: Cambio) {
    const ahora = valor && comentaristaDe(cambio(valor.orden, hoy), hoy)
    cambiar(cambio)
    if (ahora && ahora.id !== comenta?.id)
      mostrarMensaje(`Cuando guardes, hoy comenta ${nombreBonito(ahora.nombre)}.`)
  }

  async function cerrar() {
    const seguir =
      valor?.cambiado && !(await pedirConfirmacion('¿Salir sin guardar el orden?', { si: 'Salir' }))
    if (!seguir) onCerrar()
  }

  async function alGuardar() {
    setFallo('')
    try {
      await guardar()
      mostrarAviso('Guardado. La sala usa ya este orden.')
    } catch {
      setFallo('No se pudo guardar. Mira tu conexión.')
    }
  }

  const pie = valor && (
    <div className="con-palabra">
      {fallo && (
        <p className="perdido col-span-full" role="alert">
          {fallo}
        </p>
      )}
      <Boton
        variante="fuerte"
        deshabilitado={guardando || (!valor.cambiado && 'No hay nada que guardar.')}
        onClick={alGuardar}
      >
        {guardando ? 'Guardando…' : 'Guardar'}
      </Boton>
      <Boton variante="fantasma" deshabilitado={guardando} onClick={() => setHoja('otra')}>
        <Plus /> Añadir
      </Boton>
    </div>
  )

  return (
    <PaginaConVuelta
      titulo="Orden de lectura"
      nota={valor && cuantosSon(lista)}
      volverA="Juntos"
      alCerrar={cerrar}
      pie={pie}
    >
      {fase === 'cargando' && <Espera />}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudo leer el orden de lectura. Mira tu conexión.
        </Perdido>
      )}
      {valor && (
        <div className="fila arriba [--spacing-margen:60px]">
          <span className="margen">
            {comenta && <Cara uid={comenta.uid ?? comenta.id} nombre={comenta.nombre} />}
          </span>
          <span className="cosa">
            <small>Comenta hoy</small>
            <b>{comenta ? nombreBonito(comenta.nombre) : 'Nadie todavía'}</b>
          </span>
          {/* El cambio de un día va en el orden guardado: sin él no hay dónde. */}
          {valor.leido && (
            <button type="button" className="acto toque" onClick={() => setHoja('hoy')}>
              Cambiar
            </button>
          )}
        </div>
      )}
      {valor && !comenta && (
        <p className="nota">Quien llega a la sala sólo lee. Toca a alguien y elige «Lee y comenta».</p>
      )}
      <ol className="lista corta arriba">
        {lista.map((entrada, i) => (
          <FilaDeLaRueda
            key={entrada.id}
            entrada={entrada}
            puesto={i + 1}
            comentaHoy={entrada.id === comenta?.id}
            miembros={valor?.miembros ?? []}
            abierta={entrada.id === abierta}
            alAbrir={() => setAbierta(entrada.id === abierta ? undefined : entrada.id)}
            cambiar={alCambiar}
          />
        ))}
      </ol>
      <p className="nota arriba">
        En la sala, los trozos se reparten en este orden entre quienes están dentro y tienen su cuenta
        vinculada.
      </p>
      {valor && hoja === 'hoy' && (
        <CambioDeHoy
          orden={valor.orden}
          hoy={hoy}
          alCambiar={alCambiarHoy}
          alCerrar={() => setHoja(undefined)}
        />
      )}
      {hoja === 'otra' && (
        <Otra
          alCerrar={() => setHoja(undefined)}
          alAgregar={nombre => {
            alCambiar(agregar(nombre))
            setHoja(undefined)
          }}
        />
      )}
    </PaginaConVuelta>
  )
}

function cuantosSon(lista: EntradaOrden[]): string {
  const personas = lista.length === 1 ? '1 persona' : `${lista.length} personas`
  return `${personas} · ${lista.filter(({ uid }) => uid).length} con su cuenta`
}

function Otra({ alAgregar, alCerrar }: { alAgregar: (nombre: string) => void; alCerrar: () => void }) {
  const [nombre, setNombre] = useState('')
  return (
    <Hoja nombre="Añadir a la lista" alCerrar={alCerrar}>
      <form
        onSubmit={evento => {
          evento.preventDefault()
          if (nombre.trim()) alAgregar(nombre.trim())
        }}
      >
        <h2 className="titulo">Añadir a la lista</h2>
        <Entrada
          autoFocus
          className="arriba"
          aria-label="Cómo se llama"
          placeholder="Nombre y apellido"
          maxLength={40}
          value={nombre}
          onChange={({ currentTarget }) => setNombre(currentTarget.value)}
        />
        <Boton
          tipo="submit"
          variante="fuerte"
          ancho
          className="arriba"
          deshabilitado={!nombre.trim() && 'Falta su nombre.'}
        >
          Añadir
        </Boton>
      </form>
    </Hoja>
  )
}
