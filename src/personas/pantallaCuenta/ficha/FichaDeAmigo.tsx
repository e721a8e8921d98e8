/*
 * Loads everything one person shows and lays it out as a page, with parts that depend on the
 * friendship between that person and the viewer. A single load gathers the profile, the WhatsApp
 * number, the wall notes and the phrases, and the page then shows waiting, failure with a retry, a
 * missing profile or the full content. An accepted friendship adds private writing and the number;
 * a sent or received request adds its own card instead. Leaving goes through the same callback
 * whether it comes from the link, the back action or a rejected request.
 */
import { usarAtras } from '../../../shell/capas/atras.ts'
import { usarCarga } from '../../../shell/cargar/usarCarga.ts'
import { enlaceWhatsapp } from '../../../shell/compartir/whatsapp.ts'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido, Vacio } from '../../../shell/kit/estados.tsx'
import { Tarjeta } from '../../../shell/kit/Tarjeta.tsx'
import { Volver } from '../../../shell/pantallas/Subpantalla.tsx'
import { ActividadDePerfil } from '../../actividad/ActividadDePerfil.tsx'
import { DejarDeVer } from '../../actividad/DejarDeVer.tsx'
import { type Amigo, type EstadoAmistad, quitarAmistad } from '../../cuenta/amigos.ts'
import { comoFallo } from '../../cuenta/comoFallo.ts'
import { leerWhatsapp } from '../../cuenta/contacto.ts'
import { nombreBonito } from '../../cuenta/nombreBonito.ts'
import { leerPerfil } from '../../cuenta/perfil.ts'
import { leerFrasesDe } from '../../muro/frases.ts'
import { leerMuroDe } from '../../muro/notas.ts'
import { EscribirEnPrivado } from '../../privados/EscribirEnPrivado.tsx'
import { marcarBuscado } from '../aQuienBuscar/aQuienBuscar.ts'
import { LlamarOEscribir } from '../aQuienBuscar/LlamarOEscribir.tsx'
import { ActoConPersona } from '../hermanos/ActoConPersona.tsx'
import { LoQueHaPublicado, LoQueLeSostiene } from './LoPublicado.tsx'
import { QuienEs } from './QuienEs.tsx'

interface Props {
  uid: string
  misAmigos: Amigo[]
  /**
   * The viewer's uid, passed first to quitarAmistad when a request is rejected.
   */
  yo: string
  /** Lo que hay entre los dos, si hay algo. */
  estado?: EstadoAmistad
  /** Abre en este sitio la ficha de otra persona. */
  onAbrir: (uid: string) => void
  onVolver: () => void
}

export function FichaDeAmigo({ uid, misAmigos, yo, estado, onAbrir, onVolver }: Props) {
  usarAtras(true, onVolver)
  const somosHermanos = estado === 'aceptada'
  // The friendship is part of the key because it decides whether the number is read: if a request
  // is accepted while the page is open, the load runs again and brings it.
  const ficha = usarCarga(() => leerFicha(uid, somosHermanos), [uid, somosHermanos])

  // The null test is strict on purpose: null is a finished load that found no profile, whereas an
  // undefined value must not announce that the person is gone.
  return (
    <>
      <Volver onVolver={onVolver} volverA="Mis hermanos" />
      {ficha.fase === 'cargando' && <Espera>Un momento…</Espera>}
      {ficha.fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: ficha.repetir }}>{comoFallo(ficha.error)}</Perdido>
      )}
      {ficha.valor === null && <Vacio>Ese hermano ya no tiene perfil.</Vacio>}
      {ficha.valor && (
        <>
          <QuienEs perfil={ficha.valor.perfil} misAmigos={misAmigos} yo={yo} onAbrir={onAbrir} />
          {somosHermanos && (
            <EscribirEnPrivado otro={{ uid, nombre: nombreBonito(ficha.valor.perfil.nombre) }} />
          )}
          <ActividadDePerfil uid={uid} foto={ficha.valor.perfil.foto} />
          {estado === 'enviada' && (
            <Tarjeta>
              Le mandaste la solicitud y todavía no la ha aceptado. Cuando lo haga podrán ver el WhatsApp del
              otro, si lo han puesto.
            </Tarjeta>
          )}
          {estado === 'recibida' && (
            <Tarjeta>
              <p>
                Te ha pedido ser tu hermano y todavía no le has contestado. Vuelve atrás y toca{' '}
                <b className="font-fuerte">Aceptar</b>.
              </p>
              <ActoConPersona
                className="palabra nota"
                nombre={ficha.valor.perfil.nombre}
                hacer={() => quitarAmistad(yo, uid).then(onVolver)}
              >
                Rechazar la solicitud
              </ActoConPersona>
            </Tarjeta>
          )}
          <LoQueLeSostiene frases={ficha.valor.frases} />
          <LoQueHaPublicado notas={ficha.valor.notas} />
          <Buscalo uid={uid} whatsapp={ficha.valor.whatsapp} />
          <DejarDeVer uid={uid} nombre={ficha.valor.perfil.nombre} />
        </>
      )}
    </>
  )
}

/**
 * The four reads run together. A failure in the profile or the number fails the whole load and
 * offers a retry, while notes and phrases fall back to empty lists, so a broken wall does not hide
 * the person. For anyone who is not an accepted friend the number is null without asking.
 */
async function leerFicha(uid: string, somosHermanos: boolean) {
  const [perfil, whatsapp, notas, frases] = await Promise.all([
    leerPerfil(uid),
    somosHermanos ? leerWhatsapp(uid) : null,
    leerMuroDe(uid).catch(() => []),
    leerFrasesDe(uid).catch(() => []),
  ])
  // Without a profile the result is that missing value itself, whatever the other reads brought,
  // and this is what the page recognises as a person who no longer has one.
  return perfil && { perfil, whatsapp, notas, frases }
}

/**
 * Draws nothing unless there is a number that enlaceWhatsapp can turn into a link, so strangers,
 * empty numbers and unusable ones all end the same way. Opening the contact calls marcarBuscado
 * with this uid.
 */
function Buscalo({ uid, whatsapp }: { uid: string; whatsapp: string | null }) {
  if (!whatsapp || !enlaceWhatsapp(whatsapp)) return null
  return (
    <Tarjeta>
      <Etiqueta como="h3">búscalo</Etiqueta>
      <p className="mt-2">
        Una palabra a tiempo sostiene más que diez consejos tarde. Y hay cosas que no se arreglan escribiendo.
      </p>
      <LlamarOEscribir whatsapp={whatsapp} llamar="Llamarle" alAbrir={() => marcarBuscado(uid)} />
    </Tarjeta>
  )
}
