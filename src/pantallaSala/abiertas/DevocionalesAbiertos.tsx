/*
 * Lists the rooms open now that this person may see, with ways to enter, invite to or close them,
 * and lets those who direct rooms open a new one. The list comes from a subscription, is filtered
 * first by whether each room is still open and then by who may see it, and the channels left are
 * counted to tell which have people inside. Both the open check and the counts are renewed with
 * the minute clock, and the subscription and counting pause while a room covers the screen.
 */
import Plus from 'lucide-react/icons/plus'
import { useEffect, useState } from 'react'
import { invitarALaSala } from '../../comunidad/comunidades/InvitarALaSala.tsx'
import { usarCuenta } from '../../nube/sesion.ts'
import { usarPuedoModerar } from '../../personas/cuenta/moderar.ts'
import { estaAbierta } from '../../salas/abierta.ts'
import { cerrarSala, cuantosHay, salasAbiertas } from '../../salas/ficha.ts'
import { hayVoz } from '../../salas/motor/motorSala.ts'
import type { FichaSala } from '../../salas/tipos.ts'
import { usarGuardar } from '../../shell/cargar/usarGuardar.ts'
import { COMUNIDADES } from '../../shell/comunidades.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { esEnLaQueEstoy, usarCapas } from '../../shell/estado/capas.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { usarDosToques } from '../../shell/kit/usarDosToques.ts'
import { horaDe } from '../../shell/minutos.ts'
import { salirDeLaSala } from '../capa.ts'
import { AbrirDevocional } from './AbrirDevocional.tsx'
import { lasQueVe } from './quienVe.ts'
import './abiertas.css'

interface Props {
  /** Con voz se entra en la llamada; sin ella, se mira antes quién hay. */
  onEntrar: (canal: string, nombre: string, conVoz: boolean) => void
  /** Si se ve algo, cada vez que cambia. */
  onHayAlgo?: (hay: boolean) => void
}

/** Las salas abiertas en este momento. Quien dirige salas abre aquí otra, con el nombre que quiera. */
export function DevocionalesAbiertos({ onEntrar, onHayAlgo }: Props) {
  const yo = usarCuenta(cuenta => cuenta?.uid) ?? ''
  const dirige = usarPuedoModerar('sala')
  // Con una sala delante esto no se ve, y cada turno de su lectura llegaría también aquí.
  const tapado = usarCapas(({ sala }) => sala !== undefined && !sala.minimizada)
  const salas = lasQueVe(usarAbiertas(yo, tapado), yo, dirige)
  const cuantos = usarCuantos(tapado ? [] : salas.map(({ canal }) => canal))
  const [abriendo, setAbriendo] = useState(false)

  // The offer to open a room counts as something to see only where there is voice.
  const hay = salas.length > 0 || (dirige && hayVoz())
  // The callback is a dependency too: a parent that passes a new function on each render is called
  // after each render, not just when the value changes.
  useEffect(() => onHayAlgo?.(hay), [hay, onHayAlgo])
  // This exit has to stay below all the hooks, since React needs them to run in the same order on
  // every render.
  if (salas.length === 0 && !dirige) return null
  // A channel not yet counted is undefined and reads as silent, so the heading says «salas
  // abiertas» until some count above zero arrives.
  const suenan = salas.some(({ canal }) => cuantos[canal])
  return (
    <section className="grupo">
      {salas.length > 0 && <Etiqueta como="h2">{suenan ? 'sonando ahora' : 'salas abiertas'}</Etiqueta>}
      <div className="lista corta">
        {salas.map(sala => (
          <Abierta
            key={sala.canal}
            sala={sala}
            suena={cuantos[sala.canal] > 0}
            laCierro={dirige || sala.anfitrion === yo}
            esMia={sala.anfitrion === yo}
            alEntrar={() => onEntrar(sala.canal, sala.nombre, false)}
          />
        ))}
        {dirige && hayVoz() && (
          <Fila margen={<Plus />} nombre="Abrir un devocional" onClick={() => setAbriendo(true)} />
        )}
      </div>
      {dirige && !hayVoz() && (
        <p className="nota">Para abrir un devocional usa la app de Android: es donde se puede hablar.</p>
      )}
      {abriendo && (
        <AbrirDevocional
          alAbrir={(canal, nombre) => {
            // The form is closed before entering, so it isn't still open when the person comes
            // back to this list. Whoever opens a room enters with voice, unlike a tap on a listed
            // one.
            setAbriendo(false)
            onEntrar(canal, nombre, true)
          }}
          alCerrar={() => setAbriendo(false)}
        />
      )}
    </section>
  )
}

function usarAbiertas(yo: string, tapado: boolean): FichaSala[] {
  const [salas, setSalas] = useState<FichaSala[]>([])
  useEffect(() => {
    if (!yo) return setSalas([])
    // What salasAbiertas returns becomes the effect's cleanup, so it runs when the account changes
    // or a room covers the screen. While covered, the last list stays in state; a failed
    // subscription empties it.
    if (!tapado) return salasAbiertas(setSalas, () => setSalas([]))
  }, [yo, tapado])
  // The value is not used: the call is here to render again as the minute changes, so that
  // estaAbierta can drop rooms whose time has run out even if no new data arrives.
  usarMinuto(ahora => ahora)
  return salas.filter(sala => estaAbierta(sala))
}

/** Si en una sala hay reunión lo dice su gente: la abierta puede haberse quedado vacía. */
function usarCuantos(canales: string[]): Record<string, number> {
  const [cuantos, setCuantos] = useState<Record<string, number>>({})
  const minuto = usarMinuto(ahora => ahora.getTime())
  // The caller builds a new array on each render. Joined into a string it compares by content, so
  // the effect runs again only when the channels or the minute change.
  const cuales = canales.join()
  // biome-ignore lint/correctness/useExhaustiveDependencies: con cada minuto se cuentan otra vez.
  useEffect(() => {
    for (const canal of cuales.split(',').filter(Boolean)) {
      // Answers arrive in any order, so each is merged into the latest state rather than replacing
      // it. A failed count is noted as 0, which shows the room as silent.
      const anotar = (hay: number) => setCuantos(antes => ({ ...antes, [canal]: hay }))
      cuantosHay(canal).then(anotar, () => anotar(0))
    }
  }, [cuales, minuto])
  return cuantos
}

interface PropsAbierta {
  sala: FichaSala
  suena: boolean
  laCierro: boolean
  esMia: boolean
  alEntrar: () => void
}

function Abierta({ sala, suena, laCierro, esMia, alEntrar }: PropsAbierta) {
  const { canal, tipo, desde } = sala
  const comunidad = COMUNIDADES.find(una => una.canal === canal)
  const nombre = comunidad?.nombre ?? sala.nombre
  const estoy = usarCapas(capas => esEnLaQueEstoy(canal, capas))
  const { guardando, fallo, guardar } = usarGuardar()
  const cerrar = usarDosToques(() =>
    guardar(
      async () => {
        // Leaving waits for the close to succeed: if it fails, the person stays in the room and
        // sees the message below.
        await cerrarSala(canal)
        if (estoy) salirDeLaSala()
      },
      error =>
        sinPermiso(error) && !esMia
          ? 'No se pudo cerrar: su anfitrión sigue dentro. Con él dentro, sólo el dueño de la app la cierra.'
          : 'No se pudo cerrar. Revisa la conexión.',
    ),
  )
  return (
    <div>
      <Fila
        margen={<span className={suena ? 'luz-de-sala suena' : 'luz-de-sala'} />}
        nombre={nombre}
        detalle={`${tipo === 'llamada' ? 'llamada' : 'devocional'} · abierto desde las ${horaDe(desde)}`}
        acto={estoy ? 'Volver' : 'Entrar'}
        onClick={alEntrar}
      />
      {laCierro && (
        <p className="ml-margen flex gap-6">
          {/* A la de una comunidad se invita desde ella. */}
          {!comunidad && tipo === 'devocional' && (
            <button type="button" className="palabra nota toque py-2" onClick={() => invitarALaSala(sala)}>
              Invitar
            </button>
          )}
          <button
            type="button"
            className={cerrar.armado ? 'palabra peligro toque py-2' : 'palabra nota toque py-2'}
            disabled={guardando}
            onClick={cerrar.tocar}
          >
            {cerrar.armado ? '¿Para todos? Toca otra vez' : 'Cerrar'}
            {!cerrar.armado && <span className="oculto"> {nombre} para todos</span>}
          </button>
        </p>
      )}
      {fallo && <Perdido>{fallo}</Perdido>}
    </div>
  )
}
