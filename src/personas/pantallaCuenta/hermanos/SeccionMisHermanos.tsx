import { useState } from 'react'
import { Espera, Perdido } from '../../../shell/kit/estados.tsx'
import { comoFallo } from '../../cuenta/comoFallo.ts'
import { usarBloqueados } from '../../muro/convivencia.ts'
import { TarjetaAQuienBuscar } from '../aQuienBuscar/TarjetaAQuienBuscar.tsx'
import { FichaDeAmigo } from '../ficha/FichaDeAmigo.tsx'
import { BuscarHermanos } from './BuscarHermanos.tsx'
import { GruposDeHermanos } from './GruposDeHermanos.tsx'
import { usarIdaYVuelta } from './usarIdaYVuelta.ts'
import type { MisHermanos } from './usarMisHermanos.ts'

/** Los hermanos de una persona, y con quién quiere serlo. La ficha de cada uno se abre en el sitio de la lista. */
export function SeccionMisHermanos({ hermanos }: { hermanos: MisHermanos }) {
  const { yo, lista, amigos, aceptados } = hermanos
  const [abierta, setAbierta] = useState<string>()
  const [todos, setTodos] = useState(false)
  const bloqueados = usarBloqueados()
  const porBuscar = aceptados.filter(({ uid }) => !bloqueados.includes(uid))
  const lugar = usarIdaYVuelta(abierta)

  return (
    // Con el alto de la pantalla, la ficha se ve desde el principio también mientras llega lo que trae.
    <div ref={lugar} className={`scroll-mt-7 outline-none ${abierta ? 'min-h-dvh' : ''}`}>
      {abierta ? (
        <FichaDeAmigo
          key={abierta}
          uid={abierta}
          misAmigos={aceptados}
          yo={yo.uid}
          estado={amigos.find(({ uid }) => uid === abierta)?.estado}
          onAbrir={setAbierta}
          // Si contesta tarde, ya puede estar abierta otra.
          onVolver={() => setAbierta(actual => (actual === abierta ? undefined : actual))}
        />
      ) : (
        <>
          <BuscarHermanos {...hermanos} />
          {lista.fase === 'cargando' && <Espera>Un momento…</Espera>}
          {lista.fase === 'fallo' && <Perdido>{comoFallo(lista.error)}</Perdido>}
          {lista.fase === 'lista' && (
            <GruposDeHermanos
              {...hermanos}
              todos={todos}
              alVerTodos={() => setTodos(true)}
              onAbrir={setAbierta}
            />
          )}
          {porBuscar.length > 0 && <TarjetaAQuienBuscar amigos={porBuscar} onVerFicha={setAbierta} />}
        </>
      )}
    </div>
  )
}
