/*
 * Shows every community the viewer may know about: the one meeting now or soonest as a full card,
 * the others as rows that open in a sheet. Membership comes from usarMisSitios and presence from
 * usarPresentes, and both are combined with the clock on each render, so the front card can change
 * by itself. Card, rows and sheet take their props from one builder. Asking to join goes from any
 * of them to a single request form, whose result is handed back to usarMisSitios.
 */
import { useState } from 'react'
import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { COMUNIDADES, type DefinicionComunidad, esPrivada } from '../../shell/comunidades.ts'
import { hayLlamada, type Presentes, usarPresentes } from '../../shell/estado/presentes.ts'
import { Perdido } from '../../shell/kit/estados.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { ChatDeGrupo } from '../chat/ChatDeGrupo.tsx'
import { MotivosDeLaProxima } from '../motivos/MotivosDeLaProxima.tsx'
import { veniaAUnirse } from './aQueVenia.ts'
import { FilaComunidad } from './FilaComunidad.tsx'
import { InvitarALaSala } from './InvitarALaSala.tsx'
import { RachaComunidad } from './RachaComunidad.tsx'
import { faltanPara, type Reunion, reunionDe } from './reuniones.ts'
import { TarjetaComunidad } from './TarjetaComunidad.tsx'
import type { PropsComunidad } from './usarLoQueToca.ts'
import { usarMisSitios } from './usarMisSitios.ts'

const SolicitudSala = aparte(
  async () => (await import('./SolicitudSala.tsx')).SolicitudSala,
  () => null,
)

interface Props extends Pick<PropsComunidad, 'ahora' | 'onIrACuenta' | 'onEntrar'> {
  reuniones: Reunion[]
  onPonerEnRutina: (reunion: Reunion) => void
}

/** La comunidad que se reúne ahora, o la que antes lo hará, entera. Las demás, en filas que se abren. */
export function TusComunidades({ reuniones, ahora, onIrACuenta, onEntrar, onPonerEnRutina }: Props) {
  const { sitios, noticia, perdido, repetir, alPedirEntrar } = usarMisSitios()
  // The function is passed uncalled, so session storage is read only on mount. Whoever left to
  // create an account finds the community they were joining open again.
  const [abierta, setAbierta] = useState(veniaAUnirse)
  const [pidiendo, setPidiendo] = useState(false)

  // Until a community's sitio is known, a private one stays out of the list, so its name is not
  // shown to someone who may not be invited. Once known, only 'oculta' hides it.
  const visibles = COMUNIDADES.filter(comunidad => {
    const sitio = sitios[comunidad.id]
    return sitio ? sitio.es !== 'oculta' : !esPrivada(comunidad)
  })
  const mias = visibles.filter(({ id }) => sitios[id]?.es === 'dentro').map(({ id }) => id)
  const presentes = usarPresentes()
  const primera = laQueAntesSeReune(visibles, reuniones, presentes, ahora)
  const lasDemas = visibles.filter(comunidad => comunidad !== primera)
  const puedeInvitar = (comunidad: DefinicionComunidad) =>
    mias.includes(comunidad.id) && !esPrivada(comunidad)
  // The front community is preferred for the invitation; otherwise the first other one that is
  // public and has the viewer as a member is used.
  const invita = [primera, ...lasDemas].find(puedeInvitar)
  // Searching only lasDemas means that a community which moves to the front stops being in the
  // sheet, so its full card is not drawn twice. An id that is no longer visible opens nothing.
  const enHoja = lasDemas.find(({ id }) => id === abierta)

  const motivosDe = (comunidad: DefinicionComunidad) =>
    comunidad.conMotivos && (
      <MotivosDeLaProxima comunidad={comunidad} esParte={mias.includes(comunidad.id)} ahora={ahora} />
    )
  const propsDe = (comunidad: DefinicionComunidad) => ({
    comunidad,
    reunion: reunionDe(comunidad, reuniones),
    sitio: sitios[comunidad.id],
    enSala: presentes[comunidad.id],
    ahora,
    onIrACuenta,
    onEntrar,
    onPonerEnRutina,
    // Closes the sheet in the same step that opens the form, so the form does not end up stacked
    // over it.
    onPedir() {
      setAbierta(undefined)
      setPidiendo(true)
    },
  })

  // The front card is keyed by community id: when another community takes its place it mounts
  // afresh instead of inheriting the previous one's local state.
  return (
    <>
      {noticia && (
        <p role="status" className="vivo mb-6">
          {noticia}
        </p>
      )}
      <TarjetaComunidad key={primera.id} {...propsDe(primera)} />
      {perdido && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudo mirar en cuáles estás. Mira tu conexión.
        </Perdido>
      )}
      <div className="lista corta grupo">
        {mias.includes(primera.id) && <ChatDeGrupo key={primera.id} com={primera.id} />}
        {motivosDe(primera)}
        {lasDemas.map(comunidad => (
          <FilaComunidad
            key={comunidad.id}
            {...propsDe(comunidad)}
            alAbrir={() => setAbierta(comunidad.id)}
          />
        ))}
        {mias.map(id => (
          <RachaComunidad key={id} id={id} />
        ))}
        {invita && <InvitarALaSala comunidad={invita} />}
      </div>
      {enHoja && (
        <Hoja nombre={enHoja.nombre} alCerrar={() => setAbierta(undefined)}>
          <TarjetaComunidad {...propsDe(enHoja)} />
          {mias.includes(enHoja.id) && (
            <div className="lista corta mt-6">
              <ChatDeGrupo com={enHoja.id} />
            </div>
          )}
          {motivosDe(enHoja)}
        </Hoja>
      )}
      {pidiendo && (
        <SolicitudSala
          onCerrar={() => setPidiendo(false)}
          onEnviada={solicitud => {
            setPidiendo(false)
            alPedirEntrar(solicitud)
            mostrarMensaje('Solicitud enviada. El equipo de Pradelo la está revisando.')
          }}
          onIrACuenta={onIrACuenta}
        />
      )}
    </>
  )
}

/**
 * Needs at least one community, because reduce has no initial value here and throws on an empty
 * list.
 */
function laQueAntesSeReune(
  comunidades: DefinicionComunidad[],
  reuniones: Reunion[],
  presentes: Presentes,
  ahora: Date,
) {
  // A live call scores -1, ahead of any countdown, and a community without a meeting scores
  // MAX_VALUE and goes last. At 04:50 the 05:00 devotional scores 10, so a live «Oración y ayuno»
  // beats it; once that call empties, the devotional returns to the front. Ties keep the earlier
  // one in the list.
  const espera = (comunidad: DefinicionComunidad) => {
    if (hayLlamada(presentes[comunidad.id])) return -1
    const reunion = reunionDe(comunidad, reuniones)
    return reunion ? faltanPara(reunion, ahora) : Number.MAX_VALUE
  }
  return comunidades.reduce((una, otra) => (espera(otra) < espera(una) ? otra : una))
}
