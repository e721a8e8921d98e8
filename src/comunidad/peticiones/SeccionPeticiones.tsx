/*
 * Draws the prayer-request section: the button to ask, the moderators' queue, the three tabs and
 * the form. The data comes from one hook, and each card reports its result back through sustituir
 * or quitar, while the form uses poner. The early returns for minors and signed-out people come
 * after the hook calls, since React needs the same hooks on every render. Until the data arrives,
 * valor is undefined and the locally saved communities stand in, so asking is already possible.
 */
import { Fragment, type ReactNode, useState } from 'react'
import { usarSoyMenor } from '../../personas/cuenta/menores.ts'
import { usarBloqueados } from '../../personas/muro/convivencia.ts'
import { COMUNIDADES } from '../../shell/comunidades.ts'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { usarPonerPorAtender } from '../../shell/estado/sesion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido, Vacio } from '../../shell/kit/estados.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { sitiosGuardados } from '../comunidades/miSitio.ts'
import { elegirSeccion } from '../juntos/seccion.ts'
import { FormularioPeticion, SIN_ESCRIBIR } from './FormularioPeticion.tsx'
import type { Peticion } from './peticion.ts'
import { TarjetaPeticion } from './TarjetaPeticion.tsx'
import { lasQueEsperan, porTurno, usarPeticiones } from './usarPeticiones.ts'
import './peticiones.css'

/**
 * The literal values kept by "as const" make Pestana the union 'todas' | 'respuestas' | 'mias'. A
 * tab added here fails to compile until VACIAS has a message for it.
 */
const PESTANAS = [
  { valor: 'todas', texto: 'Peticiones' },
  { valor: 'respuestas', texto: 'Respuestas' },
  { valor: 'mias', texto: 'Mías' },
] as const
type Pestana = (typeof PESTANAS)[number]['valor']

const VACIAS: Record<Pestana, string> = {
  todas: 'No hay peticiones por ahora.',
  respuestas: 'Aquí saldrán las peticiones que Dios respondió, con su testimonio.',
  mias: 'Todavía no has pedido oración.',
}

/**
 * Starts from COMUNIDADES and not from the saved keys, so the order is that of the list and a
 * saved id that is not in it drops out.
 */
const misComunidadesGuardadas = () => {
  const sitios = sitiosGuardados()
  return COMUNIDADES.map(({ id }) => id).filter(id => sitios[id]?.es === 'dentro')
}

/** Donde se pide oración, se ora por los demás y se cuenta lo que Dios respondió. */
export function SeccionPeticiones() {
  const { yo, sinCuenta, valor, cargando, perdida, actualizar, poner, sustituir, quitar } = usarPeticiones()
  const menor = usarSoyMenor()
  // Passed uncalled, so React reads the saved communities once, on mount. Later renders keep that
  // first answer.
  const [deAntes] = useState(misComunidadesGuardadas)
  const bloqueados = usarBloqueados()
  const [pestana, setPestana] = useState<Pestana>('todas')
  const [pidiendo, setPidiendo] = useState(false)
  // Lo que se estaba escribiendo sigue ahí aunque se cierre la hoja sin querer.
  const [borrador, setBorrador] = useState(SIN_ESCRIBIR)
  const porAtender = valor ? lasQueEsperan(valor) : []
  // Undefined, and not 0, is sent both for someone who does not moderate and while nothing has
  // loaded.
  usarPonerPorAtender('peticiones', valor?.modera ? porAtender.length : undefined)

  if (menor)
    return (
      <Vacio>
        Aquí oran juntos los mayores de 18. Tú puedes pedirle a alguien de tu casa, o de tu iglesia, que ore
        contigo.
      </Vacio>
    )
  if (sinCuenta) {
    return (
      <Vacio accion={{ texto: 'Ir a mi cuenta', hacer: () => irAPantalla('cuenta') }}>
        Entra con tu cuenta para pedir oración y orar por tus hermanos.
      </Vacio>
    )
  }

  // Pedir no espera a que llegue lo de los demás.
  const { modera = false, comunidades = deAntes, mias = [] } = valor ?? {}
  // A request with no uid stays in, since there is no author to look up among the blocked.
  const deTodos = valor?.deTodos.filter(({ uid }) => !uid || !bloqueados.includes(uid)) ?? []
  const { sitios, sobran } = porTurno(porAtender, valor?.detras ?? [], bloqueados)
  // What waits in the queue is not repeated under 'todas'. The includes test compares objects, not
  // ids, so porAtender has to hold the same objects as deTodos.
  const lista = {
    todas: deTodos.filter(una => una.estado !== 'respondida' && !porAtender.includes(una)),
    respuestas: deTodos.filter(({ estado }) => estado === 'respondida'),
    mias,
  }[pestana]
  // Shared by the queue, its folded groups and the tab list. An anonymous request carries no uid,
  // so its author is recognised by finding its id in mias.
  const tarjeta = (peticion: Peticion) => (
    <TarjetaPeticion
      key={peticion.id}
      p={peticion}
      yo={yo}
      esMia={peticion.uid === yo || mias.some(({ id }) => id === peticion.id)}
      // Una delicada sólo la atiende quien lleva la comunidad, también si es de quien modera.
      modera={modera && (!peticion.riesgo || porAtender.some(({ id }) => id === peticion.id))}
      conComunidad={comunidades.length > 1}
      onCambio={nueva => sustituir(peticion.id, nueva)}
      onBorrada={quitar}
    />
  )

  // Decirle que no hay peticiones sería falso: las hay, y no las ve.
  if (valor && comunidades.length === 0 && mias.length === 0) {
    // Someone in no community who still has requests of their own gets past this, and can reach
    // them under 'mias' without the button to ask.
    return (
      <Vacio accion={{ texto: 'Ver las reuniones', hacer: () => elegirSeccion('reuniones') }}>
        Únete a una comunidad en la pestaña Reuniones (arriba del todo) para ver las peticiones de tus
        hermanos y pedir oración.
      </Vacio>
    )
  }

  // The waiting text appears only on a first load. A later refresh leaves the old list in place
  // and shows its progress in the bottom button.
  return (
    <>
      {comunidades.length > 0 && (
        <Boton variante="fuerte" ancho onClick={() => setPidiendo(true)}>
          Pedir oración
        </Boton>
      )}
      {porAtender.length > 0 && (
        <section className="por-aprobar">
          <Etiqueta como="h2">Sólo para quien modera · {porAtender.length}</Etiqueta>
          {sitios.map(([primera, ...otras]) => (
            <Fragment key={primera.uid ?? primera.id}>
              {tarjeta(primera)}
              {otras.length > 0 && (
                <Otras dice={`… y ${otras.length} más ${otras.length === 1 ? 'suya' : 'suyas'}`}>
                  {() => otras.map(tarjeta)}
                </Otras>
              )}
            </Fragment>
          ))}
          {sobran.length > 0 && (
            <Otras dice={`… y ${sobran.length} ${sobran.length === 1 ? 'anónima' : 'anónimas'} más`}>
              {() => sobran.map(tarjeta)}
            </Otras>
          )}
        </section>
      )}
      <div className="mt-5">
        <Opciones nombre="Qué peticiones" opciones={PESTANAS} valor={pestana} alElegir={setPestana} />
      </div>
      {cargando && !valor && (
        <div className="mt-5">
          <Espera>Buscando…</Espera>
        </div>
      )}
      {perdida && (
        <Perdido accion={{ texto: 'Reintentar', hacer: actualizar }}>
          No se pudieron cargar las peticiones. Revisa la conexión.
        </Perdido>
      )}
      {valor && lista.length === 0 && <p className="mt-5">{VACIAS[pestana]}</p>}
      <section className="peticiones" aria-label={PESTANAS.find(({ valor }) => valor === pestana)?.texto}>
        {lista.map(tarjeta)}
      </section>
      {valor && (
        <Boton variante="fantasma" ancho className="mt-2" deshabilitado={cargando} onClick={actualizar}>
          {cargando ? 'Buscando…' : 'Actualizar'}
        </Boton>
      )}
      {pidiendo && (
        <FormularioPeticion
          comunidades={comunidades}
          borrador={borrador}
          alEscribir={setBorrador}
          onPedida={poner}
          onCerrar={() => setPidiendo(false)}
        />
      )}
    </>
  )
}

/** Las que sobran de quien pidió muchas veces, que así no tapan a nadie. */
function Otras({ dice, children }: { dice: string; children: () => ReactNode }) {
  // The children come as a function, so the folded cards are not built until the button is
  // pressed. Once open, the group stays open while it is mounted.
  const [abiertas, setAbiertas] = useState(false)
  if (abiertas) return children()
  return (
    <button type="button" className="palabra toque nota" onClick={() => setAbiertas(true)}>
      {dice}
    </button>
  )
}
