import { useMemo, useState } from 'react'
import { usarEscucha } from '../../../shell/cargar/usarEscucha.ts'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../../shell/kit/estados.tsx'
import { Tarjeta } from '../../../shell/kit/Tarjeta.tsx'
import { type Amigo, escucharAmigos } from '../../cuenta/amigos.ts'
import { comoFallo } from '../../cuenta/comoFallo.ts'
import type { PerfilUsuario } from '../../cuenta/perfil.ts'
import { TarjetaAQuienBuscar } from '../aQuienBuscar/TarjetaAQuienBuscar.tsx'
import { FichaDeAmigo } from '../ficha/FichaDeAmigo.tsx'
import { BuscarHermanos } from './BuscarHermanos.tsx'
import { GruposDeHermanos } from './GruposDeHermanos.tsx'
import { usarBusqueda } from './usarBusqueda.ts'
import { usarEnComun } from './usarEnComun.ts'
import { usarIdaYVuelta } from './usarIdaYVuelta.ts'

/** Los hermanos de una persona, y con quién quiere serlo. La ficha de cada uno se abre en el sitio de la lista. */
export function SeccionMisHermanos({ yo }: { yo: PerfilUsuario }) {
  const lista = usarEscucha<Amigo[]>((avisar, fallar) => escucharAmigos(yo.uid, avisar, fallar), [yo.uid])
  const amigos = useMemo(() => porNombre(lista.valor ?? []), [lista.valor])
  const aceptados = amigos.filter(({ estado }) => estado === 'aceptada')
  const busqueda = usarBusqueda()
  const hallados = busqueda.hallados?.filter(({ uid }) => uid !== yo.uid) ?? []
  const pendientes = amigos.filter(({ estado }) => estado !== 'aceptada')
  const enComun = usarEnComun([...hallados, ...pendientes], aceptados)

  const [abierta, setAbierta] = useState<string>()
  const [todos, setTodos] = useState(false)
  const lugar = usarIdaYVuelta(abierta)

  return (
    // Con el alto de la pantalla, la ficha se ve desde el principio también mientras llega lo que trae.
    <div ref={lugar} className={`grupo scroll-mt-7 outline-none ${abierta ? 'min-h-dvh' : ''}`}>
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
          {aceptados.length > 0 && <TarjetaAQuienBuscar amigos={aceptados} onVerFicha={setAbierta} />}
          <Tarjeta>
            <Etiqueta como="h2">hermanos{lista.valor && ` · ${aceptados.length}`}</Etiqueta>
            <BuscarHermanos busqueda={busqueda} yo={yo} amigos={amigos} enComun={enComun} />
            {lista.fase !== 'lista' && (
              <div className="mt-3">
                {lista.fase === 'cargando' ? (
                  <Espera>Un momento…</Espera>
                ) : (
                  <Perdido>{comoFallo(lista.error)}</Perdido>
                )}
              </div>
            )}
            {lista.fase === 'lista' && (
              <GruposDeHermanos
                yo={yo}
                amigos={amigos}
                enComun={enComun}
                todos={todos}
                alVerTodos={() => setTodos(true)}
                onAbrir={setAbierta}
              />
            )}
          </Tarjeta>
        </>
      )}
    </div>
  )
}

const letras = new Intl.Collator('es')

function porNombre(amigos: Amigo[]): Amigo[] {
  return [...amigos].sort((uno, otro) => letras.compare(uno.nombre, otro.nombre))
}
