/*
 * Draws one prayer request and the actions its viewer may take on it. A press usually goes through
 * hacer, which runs the write and, only when it succeeds, hands the parent the changed request
 * through onCambio or the id through onBorrada. The card keeps no copy of the request, so its
 * content changes when the parent passes a new p. Its own state covers just the passing things:
 * busy, failed, testimony box open, author looked up, chat or profile open.
 */
import { useState } from 'react'
import { TextoDeGente } from '../../personas/actividad/TextoDeGente.tsx'
import { usarFoto } from '../../personas/cuenta/fotos.ts'
import type { PerfilUsuario } from '../../personas/cuenta/perfil.ts'
import { usarTelefonoDe } from '../../personas/cuenta/usarTelefonoDe.ts'
import { Acompanar } from '../../personas/privados/Acompanar.tsx'
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { refrescarPreguntas } from '../../shell/cargar/pregunta.ts'
import { comunidadDe, esPrivada } from '../../shell/comunidades.ts'
import { tiempoRelativo } from '../../shell/hace.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { AreaTexto } from '../../shell/kit/campos.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { ATENDIDA, limpiar, type Peticion, TESTIMONIO_MAX } from './peticion.ts'
import {
  aprobar,
  atendida,
  autorDe,
  borrarAtendida,
  borrarPeticion,
  cambiarQuienLaVe,
  marcarRespondida,
  orePor,
  sinAtender,
} from './peticiones.ts'

interface Props {
  p: Peticion
  yo?: string
  /** La pidió quien mira. */
  esMia: boolean
  /**
   * SeccionPeticiones already turns this off for a delicate request outside the viewer's queue, so
   * together with riesgo it means that this viewer attends to it.
   */
  modera: boolean
  /** Se dice de cuál es: quien mira es de varias. */
  conComunidad: boolean
  /**
   * Gets the whole request, not just the changed fields. After an approval its id is a new one, so
   * the parent has to replace the entry under the old id.
   */
  onCambio: (cambiada: Peticion) => void
  onBorrada: (id: string) => void
}

export function TarjetaPeticion({ p, yo, esMia, modera, conComunidad, onCambio, onBorrada }: Props) {
  const [ocupada, setOcupada] = useState(false)
  const [fallo, setFallo] = useState(false)
  const [contando, setContando] = useState(false)
  // Three states: undefined while nobody has asked, null when the answer is not known, or the
  // profile. Null also hides the button that asks.
  const [autor, setAutor] = useState<PerfilUsuario | null>()
  const [por, setPor] = useState<'chat' | 'perfil'>()

  const { id, texto, estado, riesgo, visible, anonima, oraron, testimonio } = p
  const nombre = anonima ? 'Anónimo' : p.nombre
  // An anonymous request has no uid, so this stays empty until "¿De quién es?" brings the author.
  // Only then can leHabla be true and the chat be offered.
  const deQuien = p.uid ? { uid: p.uid, nombre } : autor
  const cuida = modera && riesgo
  const leHabla = cuida && !esMia && Boolean(deQuien)
  const ore = yo !== undefined && yo in oraron
  // The hook runs on every render, as React needs, but it is given a person only when the viewer
  // is to talk to them.
  const numero = usarTelefonoDe((leHabla && deQuien) || undefined)

  /** De una en una; lo que se ve cambia cuando ya está hecho. */
  async function hacer<T>(pedir: () => Promise<T>, alAcabar: (hecho: T) => void) {
    // A press that finds the card busy is dropped, not queued.
    if (ocupada) return
    setOcupada(true)
    setFallo(false)
    try {
      // The callback runs after the write has succeeded, so a failure leaves the card as it was,
      // with the error below.
      alAcabar(await pedir())
    } catch {
      setFallo(true)
    }
    // Reached after success and failure alike, because the catch swallows the error. Without it
    // the card would stay busy and ignore later presses.
    setOcupada(false)
  }
  const cambiar = (pedir: () => Promise<unknown>, cambio: Partial<Peticion>) =>
    hacer(pedir, () => onCambio({ ...p, ...cambio }))

  function orar() {
    darTacto('exito')
    // The time in this local copy comes from the device, while orePor stores the server's. The
    // card reads only the keys, so the difference does not show.
    cambiar(() => orePor(p), { oraron: { ...oraron, [yo!]: Date.now() } })
  }
  function contar(escrito: string) {
    // The same trimming and cutting as marcarRespondida does, so the local copy matches what is
    // stored. Blank text becomes undefined and no testimony paragraph is drawn.
    const testimonio = limpiar(escrito, TESTIMONIO_MAX) || undefined
    hacer(
      () => marcarRespondida(p, escrito),
      () => {
        // The box closes only once the write is done, so a failure keeps the typed text for
        // another try.
        setContando(false)
        onCambio({ ...p, estado: 'respondida', testimonio })
      },
    )
  }
  async function borrar() {
    const pregunta = `¿Borrar esta petición?${esMia && riesgo ? ` ${queSabran(anonima)}` : ''}`
    // Asked outside hacer, so cancelling never marks the card busy. Whoever attends to a delicate
    // request that is not their own deletes it through borrarAtendida, which first records it as
    // attended.
    if (await pedirConfirmacion(pregunta, { si: 'Borrar' }))
      hacer(
        () => (cuida && !esMia ? borrarAtendida(p) : borrarPeticion(p)),
        () => onBorrada(id),
      )
  }

  const otraVista = visible === 'comunidad' ? 'lideres' : 'comunidad'
  // Skips hacer because autorDe turns its own errors into null, which the card shows as "De: no se
  // sabe".
  const verDeQuien = async () => setAutor(await autorDe(id))
  const sigueEsperando = () =>
    hacer(
      () => sinAtender(p),
      () => {
        // This p is the request as it was before being attended, so handing it back restores its
        // risk flag and visibility.
        onCambio(p)
        refrescarPreguntas()
      },
    )
  const atender = () =>
    hacer(
      () => atendida(p),
      () => {
        // Spreads the same constant that atendida writes, which keeps the screen and the stored
        // request in step.
        onCambio({ ...p, ...ATENDIDA })
        // Su aviso se va con ella.
        refrescarPreguntas()
        const quienMas = esPrivada(comunidadDe(p.com)) ? '' : ' Ya pueden leerla también los demás líderes.'
        mostrarAviso(`Petición atendida.${quienMas}`, { accion: 'Deshacer', hacer: sigueEsperando })
      },
    )
  // The button is hidden for a delicate request, which cambiarQuienLaVe would keep at 'lideres'
  // whatever is asked. That is why otraVista can be shown as the result.
  const cambiarVista = () => cambiar(() => cambiarQuienLaVe(p, otraVista), { visible: otraVista })
  // A pending request can be neither prayed for nor shown to others. For example, a moderator
  // facing someone else's pending anonymous request without risk gets Aprobar, "¿De quién es?" and
  // Borrar.
  const porAprobar = estado === 'pendiente'
  /** Lo que se puede hacer con ella. En oro, lo que toca: a quien está en peligro, hablarle. */
  const actos: [toca: boolean, dice: string, hacer: () => void, clase?: string][] = [
    [leHabla, 'Hablar con quien la escribió', () => setPor('chat'), 'ahora'],
    [leHabla, numero ? 'Su perfil y su teléfono' : 'Su perfil', () => setPor('perfil')],
    [!porAprobar && !esMia && !ore, '🙏 Oré por ti', orar, riesgo ? '' : 'ahora'],
    [esMia && estado === 'publicada', '🙌 ¡Dios respondió!', () => setContando(!contando)],
    [modera && porAprobar && !riesgo, '✓ Aprobar', () => hacer(() => aprobar(p), onCambio), 'ahora'],
    [modera && anonima && autor === undefined, '¿De quién es?', verDeQuien, riesgo ? 'ahora' : 'nota'],
    [cuida, 'Ya la atendí', atender],
    [
      esMia && !riesgo && !porAprobar,
      otraVista === 'lideres' ? 'Que la vean sólo los líderes' : 'Que la vea la comunidad',
      cambiarVista,
      'nota',
    ],
    [esMia || modera, 'Borrar', borrar, 'nota'],
  ]

  // The small line drops false and empty parts before joining, so a request with no community name
  // and no mark shows just its time, with no loose dots. Each action's label is also its key, so
  // labels shown together must differ.
  return (
    <article className="peticion" aria-label={nombre}>
      <Quien peticion={p} nombre={nombre} />
      <div className="min-w-0">
        <p className="cosa">
          <b>{nombre}</b>
          <small>
            {[tiempoRelativo(p.cuando), conComunidad && comunidadDe(p.com).nombre, marcaDe(p, modera)]
              .filter(Boolean)
              .join(' · ')}
          </small>
        </p>
        <p className={estado === 'respondida' ? 'gente text-tenue' : 'gente'}>
          <TextoDeGente texto={texto} />
        </p>
        {estado === 'respondida' && (
          <>
            <p className="vivo mt-2">¡Dios respondió!</p>
            {testimonio && (
              <p className="gente text-fila">
                <TextoDeGente texto={testimonio} />
              </p>
            )}
          </>
        )}
        {autor !== undefined && (
          <p className="nota mt-1">
            {autor ? `De: ${autor.nombre} (@${autor.usuario}) (sólo lo ven los líderes)` : 'De: no se sabe'}
          </p>
        )}
        <div className="actos">
          {ore && !esMia && <span className="palabra vivo min-h-toque">Oraste ✓</span>}
          {actos.map(
            ([toca, dice, hacer, clase = '']) =>
              toca && (
                <button
                  key={dice}
                  type="button"
                  className={`palabra toque ${clase}`}
                  aria-busy={ocupada}
                  onClick={hacer}
                >
                  {dice}
                </button>
              ),
          )}
          <span className="nota cuantos">{cuantosOraron(oraron)}</span>
        </div>
        {contando && <Testimonio seAvisa={visible === 'comunidad'} ocupada={ocupada} alContar={contar} />}
        {fallo && <Perdido>No se pudo. Revisa la conexión.</Perdido>}
      </div>
      {por && deQuien && <Acompanar persona={deQuien} por={por} onCerrar={() => setPor(undefined)} />}
    </article>
  )
}

/**
 * The photo hook sits in ConFoto because it is not needed for an anonymous request, and a hook may
 * not be called conditionally inside one component.
 */
function Quien({ peticion: { uid = '', anonima }, nombre }: { peticion: Peticion; nombre: string }) {
  return anonima ? <span className="cara apagada" /> : <ConFoto uid={uid} nombre={nombre} />
}

const ConFoto = (persona: { uid: string; nombre: string }) => (
  <Cara {...persona} foto={usarFoto(persona.uid)} />
)

/** De una delicada que su autor borra antes de que le hablen. */
const queSabran = (anonima: boolean) =>
  anonima
    ? 'Quien lleva la comunidad dejará de saber que necesitas compañía.'
    : 'Se borra lo que escribiste. Quien lleva la comunidad seguirá sabiendo que puedes necesitar compañía.'

/** A quien la escribió no se le pone nombre a cómo está. */
function marcaDe({ riesgo, estado, visible }: Peticion, modera: boolean): string {
  // Risk is tested first: a delicate anonymous request is also pending, and would otherwise read
  // 'por aprobar'.
  if (riesgo) return modera ? 'delicada' : 'sólo quien lleva la comunidad'
  if (estado === 'pendiente') return 'por aprobar'
  return visible === 'lideres' ? 'sólo los líderes' : ''
}

/**
 * Keys are people, so praying twice still counts once.
 */
function cuantosOraron(oraron: Peticion['oraron']): string {
  const cuantos = Object.keys(oraron).length
  if (cuantos === 0) return ''
  return cuantos === 1 ? '1 hermano oró' : `${cuantos} hermanos oraron`
}

interface PropsTestimonio {
  /** Lo sabrán quienes oraron. */
  seAvisa: boolean
  ocupada: boolean
  alContar: (escrito: string) => void
}

function Testimonio({ seAvisa, ocupada, alContar }: PropsTestimonio) {
  // The text lives in this component, so folding the box away discards it.
  const [escrito, setEscrito] = useState('')
  return (
    <div className="asoma mb-3">
      <AreaTexto
        rows={3}
        maxLength={TESTIMONIO_MAX}
        aria-label="Cuenta cómo respondió Dios"
        placeholder={`Cuenta cómo respondió Dios${seAvisa ? ' (se avisará a quienes oraron)' : ''}`}
        value={escrito}
        onInput={({ currentTarget }) => setEscrito(currentTarget.value)}
      />
      <Boton ancho className="mt-3" deshabilitado={ocupada} onClick={() => alContar(escrito)}>
        Contarlo
      </Boton>
    </div>
  )
}
