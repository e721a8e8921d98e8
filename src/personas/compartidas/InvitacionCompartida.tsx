import './compartidas.css'
import { Fragment, useState } from 'react'
import { DondeSuena } from '../../rutina/editor/DondeSuena.tsx'
import { enRelojPorDefecto } from '../../rutina/editor/enReloj.ts'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto, ConEtiqueta } from '../../shell/kit/campos.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Nombre, usarNombre } from '../cuenta/nombres.ts'
import { leerPerfil } from '../cuenta/perfil.ts'
import { type Alguien, responder } from './alarmas.ts'
import { ponerReloj } from './enElTelefono.ts'
import { type AlarmaCompartida, diasBonitos } from './registros.ts'

interface Props {
  a: AlarmaCompartida
  yo: Alguien
}

const MAX_MOTIVO = 200

/** Alguien invita a despertarse, orar o caminar juntos: se acepta, o se dice por qué no. */
export function InvitacionCompartida({ a, yo }: Props) {
  const [enReloj, setEnReloj] = useState(enRelojPorDefecto)
  const [motivo, setMotivo] = useState<string>()
  const [enviando, setEnviando] = useState(false)
  const [perdido, setPerdido] = useState(false)
  const quien = usarNombre(a.creador, a.nombre) || 'Un hermano'
  const { valor: perfil } = usarPregunta(leerPerfil, a.creador)
  const otros = a.invitados.filter(uid => uid !== yo.uid)

  async function contestar(estado: 'aceptada' | 'rechazada') {
    setEnviando(true)
    setPerdido(false)
    if (estado === 'aceptada') ponerReloj(a.id, enReloj)
    // Si llega, la invitación se va sola de la pantalla.
    await responder(a.id, yo, estado, motivo).catch(() => setPerdido(true))
    setEnviando(false)
  }

  return (
    <section className="cita-a" aria-label={`${quien} te invita a ${a.titulo}`}>
      <div>
        <p className="etiqueta ahora">{quien} te invita</p>
        {/* Llamarse como otro puede cualquiera; el nombre de usuario no lo lleva nadie más. */}
        <p className="nota">{perfil?.usuario ? `@${perfil.usuario}` : '\u00a0'}</p>
      </div>
      <p className="reloj">{a.hora}</p>
      <h1 className="titulo">{a.titulo}</h1>
      <p className="nota first-letter:uppercase">{diasBonitos(a)}</p>
      {a.nota && <p className="gente wrap-anywhere">«{a.nota}»</p>}
      {otros.length > 0 && (
        <p className="nota">
          También invitados:{' '}
          {otros.map((uid, i) => (
            <Fragment key={uid}>
              {i > 0 && ', '}
              <Nombre uid={uid} escrito={a.nombres[uid]} />
            </Fragment>
          ))}
        </p>
      )}
      {motivo === undefined ? (
        <>
          <DondeSuena valor={enReloj} onCambiar={setEnReloj} />
          <Boton variante="fuerte" ancho deshabilitado={enviando} onClick={() => contestar('aceptada')}>
            {enviando ? 'Enviando…' : 'Aceptar'}
          </Boton>
          <Boton variante="fantasma" ancho deshabilitado={enviando} onClick={() => setMotivo('')}>
            No puedo
          </Boton>
        </>
      ) : (
        <>
          <ConEtiqueta etiqueta="¿Por qué no puedes? (breve, lo verá el grupo)">
            <AreaTexto
              className="gente"
              rows={2}
              maxLength={MAX_MOTIVO}
              placeholder="Trabajo a esa hora, estoy de viaje…"
              value={motivo}
              onChange={({ target }) => setMotivo(target.value)}
            />
          </ConEtiqueta>
          <AyudaSi texto={motivo} />
          <p className="nota">
            {motivo.length}/{MAX_MOTIVO}
          </p>
          <div className="dos">
            <Boton variante="fantasma" deshabilitado={enviando} onClick={() => setMotivo(undefined)}>
              Volver
            </Boton>
            <Boton deshabilitado={enviando} onClick={() => contestar('rechazada')}>
              {enviando ? 'Enviando…' : 'Enviar y rechazar'}
            </Boton>
          </div>
        </>
      )}
      {perdido && <Perdido>No se pudo enviar. Revisa la conexión y vuelve a intentarlo.</Perdido>}
    </section>
  )
}
