/*
 * Shows one channel's conversation and the footer for writing in it. Messages come from
 * `usarHilo`, lose those of blocked people, and go to the list, while `enChat` hands the painted
 * messages the actions they can call. Text goes out through `enviarTexto`, which leaves a failure
 * to its caller; photos, voice notes and polls go through `enviarlo`, which turns it into a line
 * above the writing row. Drafts live outside the component under a key, so replying, correcting
 * and recording can swap the row without losing what was typed. A permission failure can replace
 * the whole view with `DeFuera`.
 */
import './chatDeGrupo.css'
import Mic from 'lucide-react/icons/mic'
import Plus from 'lucide-react/icons/plus'
import Smile from 'lucide-react/icons/smile'
import X from 'lucide-react/icons/x'
import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { leerBorrador, ponerBorrador } from '../../personas/chat/borradores.ts'
import { usarHilo } from '../../personas/chat/hilo.ts'
import { ListaMensajes } from '../../personas/chat/ListaMensajes.tsx'
import { RenglonEscribir } from '../../personas/chat/RenglonEscribir.tsx'
import { usarDuenoDentro, usarPuedoModerar } from '../../personas/cuenta/moderar.ts'
import { Nombre } from '../../personas/cuenta/nombres.ts'
import { usarBloqueados } from '../../personas/muro/convivencia.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { claveDeFecha, fechaDeClave } from '../../shell/fechas.ts'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { type CanalChat, canalDe } from './canales.ts'
import { editar, enviar, reaccionar, sigoDentro } from './chat.ts'
import { DeFuera } from './DeFuera.tsx'
import { Chat, type EnChat } from './enChat.ts'
import { Fijado } from './Fijado.tsx'
import { GrabarVoz } from './GrabarVoz.tsx'
import { HojaMensaje } from './HojaMensaje.tsx'
import { pintarMensaje } from './MensajeDeGrupo.tsx'
import { type Contenido, citaDe, MENSAJE, type MensajeChat } from './mensaje.ts'
import { NuevaEncuesta } from './NuevaEncuesta.tsx'
import { marcarVisto } from './nuevos.ts'
import { prepararFoto } from './prepararFoto.ts'

const EMOJIS = [
  ...'🙏 ❤️ 🙌 🔥 😊 🥰 😇 🤗 👏 👍 💪 ✨ 🕊️ 📖 ✝️ ⛪ 😂 😅 😢 😭 😮 🤔 🙂 😍 💛 💙 🌅 ☀️ 🌙 ⭐ 🎉 💯 🤲 👋 🤝 ✅ ❗ ❓ 🎶 🌸'.split(
    ' ',
  ),
]
/**
 * At most this many different uids get a yes from `conCara`.
 */
const CON_CARA = 30
const SIN_CONEXION = 'No se pudo enviar. Mira tu conexión.'

interface Props {
  com: CanalChat
  /** Sin notas de voz: se está en una llamada. */
  sinVoz?: boolean
  /**
   * Offers the reflection row, only while `alEmpezar.reciente` lasts.
   */
  invitarReflexion?: boolean
}

/**
 * What the next text does. With no `Accion` it is an ordinary message.
 */
type Accion = { que: 'responder' | 'editar'; mensaje: MensajeChat }

/** El chat de un grupo: lo que se dice y donde se escribe. Llena el sitio en que está. */
export function Conversacion({ com, sinVoz, invitarReflexion }: Props) {
  const canal = canalDe(com)
  const yo = usarCuenta(cuenta => cuenta?.uid)
  // The hook stays to the left of `&&`, here and in `dirige`, so it runs on every render. On the
  // right, a channel that switches the flag off would change the order of hooks.
  const modera = usarPuedoModerar('borrar') && canal.seModera
  const dirige = usarDuenoDentro() !== undefined && canal.deComunidad
  const bloqueados = usarBloqueados()
  // Computed once per mount, so `desde` keeps its value across renders, even if the chat stays
  // open past midnight.
  const [hoy] = useState(() => fechaDeClave(claveDeFecha(new Date())).getTime())
  const carga = usarHilo<MensajeChat>({ ruta: canal.ruta, leer: MENSAJE.leer, desde: hoy })
  // Holds the latest messages, before blocked people are filtered out, so that `enChat` can look
  // them up without depending on them and being rebuilt with each new message.
  const traidos = useRef<MensajeChat[]>(undefined)
  traidos.current = carga.valor?.mensajes
  const [abierto, setAbierto] = useState<string>()
  const [accion, setAccion] = useState<Accion>()
  const [panel, setPanel] = useState<'emojis' | 'adjuntar'>()
  const [grabando, setGrabando] = useState(false)
  const [preguntando, setPreguntando] = useState(false)
  const [fallo, setFallo] = useState('')
  const [sacado, setSacado] = useState(false)
  const alEmpezar = usarAlEmpezar()
  const campo = useRef<HTMLTextAreaElement>(null)
  const caja = useRef<HTMLDivElement>(null)

  // With nobody blocked the loaded object passes through as it is, keeping its identity. Otherwise
  // only `mensajes` is replaced, so `antes` and `mas` still work. It is undefined until something
  // has loaded.
  const hilo = useMemo(() => {
    if (!carga.valor || bloqueados.length === 0) return carga.valor
    const mensajes = carga.valor.mensajes.filter(({ uid }) => !bloqueados.includes(uid))
    return { ...carga.valor, mensajes }
  }, [carga.valor, bloqueados])
  // Al levantarse, de hoy no hay nada: se empieza por lo de ayer.
  const hoyNoHay = hilo?.antes === 'otros-dias' && hilo.mensajes.length === 0
  // biome-ignore lint/correctness/useExhaustiveDependencies: sólo al saberlo.
  useEffect(() => {
    // Because `hoyNoHay` looks at the filtered list, a day whose only messages are from blocked
    // people also asks for the earlier ones.
    if (hoyNoHay) hilo.mas()
  }, [hoyNoHay])
  // También el de quien no se quiere leer: si no, quedaría siempre uno por ver.
  const ultimo = carga.valor?.mensajes.at(-1)?.cuando
  // Waits for `hilo`, so nothing is marked as seen before messages load, and runs again when a
  // newer message arrives while the chat is open.
  useEffect(() => {
    if (hilo) marcarVisto(com, ultimo)
  }, [com, hilo, ultimo])

  // biome-ignore lint/correctness/useExhaustiveDependencies: si cambiara con cada pintada, se pintarían todos otra vez.
  const enChat = useMemo<EnChat>(() => {
    // Lives as long as this memo: a change of `com`, `yo` or `modera` starts the count again.
    const conCara = new Set<string>()
    return {
      com,
      canal,
      yo,
      modera,
      // Keeps only the id, so the sheet is fed from the current list and not from an old copy of
      // the message.
      abrir: ({ id }) => setAbierto(id),
      reaccionar(mensaje, emoji) {
        // Choosing the same emoji again sends null. If mine is 🙏, tapping 🙏 sends null and tapping
        // 🔥 sends 🔥.
        const mia = mensaje.reacciones?.[yo ?? ''] === emoji
        setFallo('')
        reaccionar(com, mensaje.id, mia ? null : emoji).catch(() =>
          setFallo('No se pudo reaccionar. Mira tu conexión.'),
        )
      },
      // `CSS.escape` keeps an id with quotes or backslashes from breaking the selector. If the
      // message is not painted inside this box, nothing moves.
      irA({ id }) {
        const sitio = caja.current?.querySelector(`[data-mensaje="${CSS.escape(id)}"]`)
        sitio?.scrollIntoView({ block: 'center' })
      },
      traido: id => traidos.current?.find(mensaje => mensaje.id === id),
      // First come, first served: with 30 uids in the set, a 31st gets false while those already
      // in keep getting true. `add` returns the set, so the `Boolean` is true for a newcomer.
      conCara: uid => conCara.has(uid) || (conCara.size < CON_CARA && Boolean(conCara.add(uid))),
    }
  }, [com, yo, modera])

  /** A quien sacaron con el chat abierto, lo primero que se le niega puede ser lo que manda. */
  async function siYaNoEstoy(fallo: unknown): Promise<never> {
    // Membership is asked about only after a permission error, so a lost connection does not lead
    // to `DeFuera`. The original failure is thrown again for the next `catch` to report.
    if (sinPermiso(fallo) && !(await sigoDentro(com))) setSacado(true)
    throw fallo
  }

  // The returned promise resolves even when sending fails, because the last `catch` only writes
  // `siNo` in the footer. Callers can therefore leave it unawaited.
  const enviarlo = (contenido: Contenido, siNo = SIN_CONEXION) => {
    setFallo('')
    setPanel(undefined)
    return enviar(com, contenido)
      .catch(siYaNoEstoy)
      .catch(() => setFallo(siNo))
  }

  async function enviarFoto(archivo?: File) {
    if (!archivo) return
    const siNo = 'No se pudo enviar la foto.'
    try {
      const imagen = await prepararFoto(archivo)
      // Read after the photo is prepared: what was typed meanwhile goes along as its text, and a
      // photo that cannot be prepared leaves the draft untouched.
      const texto = leerBorrador(com)
      ponerBorrador(com, '')
      await enviarlo({ imagen, texto }, siNo)
    } catch {
      // Reached when preparing the photo fails; a failed send has already been reported inside
      // `enviarlo`.
      setFallo(siNo)
    }
  }

  function enviarTexto(texto: string) {
    setPanel(undefined)
    // Clears the state at once, but `accion` below is still this render's value, so the reply or
    // correction goes to the right message.
    setAccion(undefined)
    alEmpezar.acabar()
    if (accion?.que !== 'editar')
      return enviar(com, { texto, responde: accion && citaDe(accion.mensaje) }).catch(siYaNoEstoy)
    return editar(com, accion.mensaje.id, texto).catch(fallo => {
      // Clearing `accion` has changed `clave` and remounted the writing row, so the one that sent
      // this correction is gone and the failure needs a notice of its own.
      mostrarAviso(SIN_CONEXION)
      // Lo escrito vuelve a su borrador: sigue ahí al corregirlo otra vez.
      throw fallo
    })
  }

  // Called with nothing, as the reflection row does, it drops any reply or correction and just
  // focuses the field.
  const escribir = (accion?: Accion) => {
    setAccion(accion)
    // La hoja que lo ofrecía devuelve el foco a lo que la abrió, y el sitio es éste.
    setTimeout(() => campo.current?.focus())
  }
  // One panel at a time: pressing the open one closes it, pressing the other swaps them.
  const alternar = (cual: 'emojis' | 'adjuntar') => setPanel(panel === cual ? undefined : cual)
  // Lo que se corrige no pisa lo que estaba a medio escribir.
  const clave = accion?.que === 'editar' ? `${com} ${accion.mensaje.id}` : com
  // Has to stay below every hook, since returning earlier would skip some of them. It covers both
  // being denied while reading and being found outside after a failed send.
  if (sacado || (carga.fase === 'fallo' && sinPermiso(carga.error)))
    return (
      <div className="conversacion">
        <div className="pagina">
          <DeFuera com={com} />
        </div>
      </div>
    )
  // Searched in the filtered list, so the sheet goes away by itself if the message leaves it or
  // its sender gets blocked.
  const mensajeAbierto = abierto && hilo?.mensajes.find(({ id }) => id === abierto)

  // `key={clave}` mounts a fresh writing row when a correction starts or ends, so each one begins
  // from its own draft.
  return (
    <Chat value={enChat}>
      <div className="conversacion" ref={caja}>
        {canal.deComunidad && <Fijado com={com} dirige={dirige} />}
        {carga.fase === 'fallo' && (
          <div className="pagina">
            <Perdido>No se pudo abrir el chat. Mira tu conexión.</Perdido>
          </div>
        )}
        {carga.fase === 'cargando' && (
          <div className="pagina">
            <Espera />
          </div>
        )}
        {hilo && (
          <ListaMensajes
            hilo={hilo}
            pintar={pintarMensaje}
            arriba={
              hilo.antes === 'otros-dias' &&
              !hoyNoHay && (
                <button type="button" className="palabra toque otros-dias" onClick={hilo.mas}>
                  Sólo los de hoy · Ver los de días anteriores
                </button>
              )
            }
            vacio={
              !hoyNoHay && (
                <p className="nota py-6 text-center">Todavía no hay mensajes. Escribe el primero 🙏</p>
              )
            }
          />
        )}
        <footer className="pie">
          {alEmpezar.reciente && invitarReflexion && (
            <Fila
              nombre="✍️ ¿Qué te habló Dios hoy?"
              detalle="Escribe en dos o tres líneas tu reflexión: lo que aprendiste y cómo lo vas a vivir. Bendice a tus hermanos."
              onClick={() => escribir()}
            />
          )}
          {alEmpezar.reciente && canal.deComunidad && ultimo && !accion && (
            <p className="nota asoma py-1 text-center">
              👆 Mantén pulsado un mensaje para reaccionar o responder
            </p>
          )}
          {fallo && <Perdido>{fallo}</Perdido>}
          {accion?.que === 'responder' && (
            <Sobre quitar="No responder" alQuitar={() => setAccion(undefined)}>
              ↩️ Respondiendo a <Nombre uid={accion.mensaje.uid} escrito={accion.mensaje.nombre} />
              <span className="line-clamp-1">{citaDe(accion.mensaje).texto}</span>
            </Sobre>
          )}
          {accion?.que === 'editar' && (
            <Sobre quitar="Cancelar" alQuitar={() => setAccion(undefined)}>
              ✏️ Editando tu mensaje
            </Sobre>
          )}
          {panel === 'emojis' && (
            <div className="emojis gente">
              {EMOJIS.map(emoji => (
                <button
                  key={emoji}
                  type="button"
                  className="toque"
                  onClick={() => ponerBorrador(clave, leerBorrador(clave) + emoji)}
                >
                  {emoji}
                </button>
              ))}
            </div>
          )}
          {panel === 'adjuntar' && (
            <div className="lista corta">
              <label className="fila toque">
                <span className="margen signo" aria-hidden="true">
                  📷
                </span>
                <span className="cosa">
                  <b>Foto</b>
                </span>
                <input
                  type="file"
                  accept="image/*"
                  className="oculto"
                  onChange={({ currentTarget }) => enviarFoto(currentTarget.files?.[0])}
                />
              </label>
              <Fila nombre="📊 Encuesta" onClick={() => setPreguntando(true)} />
            </div>
          )}
          {grabando ? (
            <GrabarVoz
              alAcabar={audio => {
                setGrabando(false)
                // Finishing without audio just brings the writing row back.
                if (audio) enviarlo({ audio }, 'No se pudo enviar la nota de voz.')
              }}
              alFallar={porque => {
                setGrabando(false)
                setFallo(porque)
              }}
            />
          ) : (
            <RenglonEscribir
              key={clave}
              clave={clave}
              siNo={SIN_CONEXION}
              alEnviar={enviarTexto}
              campo={campo}
              antes={
                <>
                  {accion?.que !== 'editar' && (
                    <button
                      type="button"
                      className="solo toque"
                      aria-label="Adjuntar"
                      aria-expanded={panel === 'adjuntar'}
                      onClick={() => alternar('adjuntar')}
                    >
                      <Plus />
                    </button>
                  )}
                  <button
                    type="button"
                    className="solo toque"
                    aria-label="Emojis"
                    aria-expanded={panel === 'emojis'}
                    onClick={() => alternar('emojis')}
                  >
                    <Smile />
                  </button>
                </>
              }
              sinTexto={
                !sinVoz &&
                accion?.que !== 'editar' && (
                  <button
                    type="button"
                    className="solo toque"
                    aria-label="Grabar una nota de voz"
                    onClick={() => {
                      // The recorder takes the place of the writing row, so an old failure or an
                      // open panel is cleared first.
                      setFallo('')
                      setPanel(undefined)
                      setGrabando(true)
                    }}
                  >
                    <Mic />
                  </button>
                )
              }
            />
          )}
        </footer>
      </div>
      {mensajeAbierto && (
        <HojaMensaje
          mensaje={mensajeAbierto}
          dirige={dirige}
          alResponder={() => escribir({ que: 'responder', mensaje: mensajeAbierto })}
          alEditar={() => {
            // Must be built exactly like `clave` for a correction, or the writing row would open
            // on a different draft.
            const suya = `${com} ${mensajeAbierto.id}`
            // An unfinished correction wins over the sent text. The draft is filled before
            // `escribir` so that the remounted row finds it; a message without text starts empty.
            ponerBorrador(suya, leerBorrador(suya) || (mensajeAbierto.texto ?? ''))
            escribir({ que: 'editar', mensaje: mensajeAbierto })
          }}
          alCerrar={() => setAbierto(undefined)}
        />
      )}
      {preguntando && (
        <NuevaEncuesta
          alCerrar={() => setPreguntando(false)}
          alEnviar={encuesta => {
            // Closes the form before sending, so a failure shows in the footer; `enviarlo` also
            // closes the attach panel.
            setPreguntando(false)
            enviarlo({ encuesta })
          }}
        />
      )}
    </Chat>
  )
}

/** Lo que se está haciendo con lo que se escribe, encima del renglón, y cómo dejarlo. */
function Sobre({
  children,
  quitar,
  alQuitar,
}: {
  children: ReactNode
  /**
   * Spoken label of the X button, which has no visible text.
   */
  quitar: string
  alQuitar: () => void
}) {
  return (
    <div className="sobre-el-renglon nota">
      <p>{children}</p>
      <button type="button" className="solo toque" aria-label={quitar} onClick={alQuitar}>
        <X />
      </button>
    </div>
  )
}

/** Lo que se explica al abrir el chat se quita solo, y ya no vuelve en esta visita. */
function usarAlEmpezar() {
  const [reciente, setReciente] = useState(true)
  useEffect(() => {
    // The third argument is passed on to the callback, so this calls `setReciente(false)` after 8
    // seconds.
    const reloj = setTimeout(setReciente, 8000, false)
    // Leaving the chat sooner cancels the timer.
    return () => clearTimeout(reloj)
  }, [])
  // `acabar` ends it early; `enviarTexto` calls it with the first text sent.
  return { reciente, acabar: () => setReciente(false) }
}
