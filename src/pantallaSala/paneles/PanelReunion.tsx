/*
 * Draws the room page for every moment when no turn-by-turn reading is running; while one runs it
 * returns null. Two facts from the room state shape the page: whether this meeting has a reading
 * at all, and whether that reading has finished. Before the end it offers today's text through
 * LecturaDeHoy, and afterwards it swaps that block for the comment panels.
 */
import type { DiaDevocional } from '../../devocional/dias.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { hayLectura, seLee } from '../../salas/lectura/quien.ts'
import { terminada } from '../../salas/lectura/turno.ts'
import { usarALaVista } from '../aLaVista.ts'
import { CITADOS } from '../citados.ts'
import { FinDeLectura } from '../comentario/FinDeLectura.tsx'
import { LlamadaACompartir } from '../comentario/LlamadaACompartir.tsx'
import { PanelComentario } from '../comentario/PanelComentario.tsx'
import { Cumple } from '../llegaLuego.tsx'
import { SinPuesto } from '../turnos/SinPuesto.tsx'
import { Luces } from './Luces.tsx'
import { MotivosDeHoy } from './MotivosDeHoy.tsx'
import { SinTexto } from './SinTexto.tsx'
import { Trozos } from './Trozos.tsx'
import { Turnos } from './Turnos.tsx'

const [VERSO_DE_LA_SALA] = CITADOS.sala

/** La sala mientras no se lee por turnos: las personas y, donde se lee, el texto de hoy o quien lo comenta. */
export function PanelReunion() {
  const leyendo = usarEnSala(seLee)
  const conLectura = usarEnSala(hayLectura)
  // Strictly null, meaning there is no text for today. While dia is undefined it is still
  // unresolved, so the page keeps showing Turnos instead of switching to Luces.
  const sinPoner = usarEnSala(({ dia }) => dia === null)
  const acabo = usarEnSala(({ ficha }) => terminada(ficha?.lectura))
  const enDevocional = usarEnSala(({ ficha }) => ficha?.tipo === 'devocional')
  const loPongo = usarEnSala(({ derechos }) => derechos.sala)
  const enCorro = !conLectura || sinPoner
  // When another view is in front, the page only gains the class "tapado"; its children stay
  // mounted and keep their local state.
  const seVe = usarALaVista() === 'sala'
  if (leyendo) return null
  return (
    <div className={`pagina reunion ${acabo ? 'comentando' : ''} ${seVe ? '' : 'tapado'}`}>
      {conLectura && sinPoner && !acabo && !loPongo && (
        <p className="aun-sin-texto nota">
          Cuando quien dirige empiece la lectura, aquí verás el texto, quién lee y cuándo te toca.
        </p>
      )}
      {enCorro ? <Luces /> : <Turnos />}
      {enCorro && enDevocional && <VersoDeLaSala />}
      <Cumple />
      <MotivosDeHoy />
      {conLectura && acabo && (
        <>
          <PanelComentario />
          <FinDeLectura />
        </>
      )}
      {conLectura && !acabo && (
        <>
          <LlamadaACompartir />
          <SinPuesto />
          <LecturaDeHoy />
        </>
      )}
    </div>
  )
}

function VersoDeLaSala() {
  const { texto, fuente } = VERSO_DE_LA_SALA
  return (
    <p className="verso-de-sala">
      <span className="escritura">«{texto}»</span> <span className="nota">{fuente}</span>
    </p>
  )
}

/** «Juan 1:1-3 y 8 más». */
export function loDeHoy({ trozos: [primero, ...otros] }: DiaDevocional): string {
  // Nine pieces starting at Juan 1:1-3 leave eight in otros, hence "y 8 más". A single piece gives
  // just its reference, and an empty list gives an empty string.
  return `${primero?.ref ?? ''}${otros.length > 0 ? ` y ${otros.length} más` : ''}`
}

function LecturaDeHoy() {
  const dia = usarEnSala(({ dia }) => dia)
  const falta = usarEnSala(({ faltaDia }) => faltaDia)
  const yaSeLeyo = usarEnSala(({ diaLeido }) => diaLeido !== undefined)
  const cerrada = usarEnSala(({ ficha }) => ficha?.abierta === false)
  const aMedias = usarEnSala(({ ficha }) => ficha?.lectura !== undefined)
  // Nothing is drawn when there is no text for today, nor while it is undefined without a recorded
  // failure. Undefined with a failure goes on to SinTexto, which explains the problem.
  if (dia === null || (!dia && !falta)) return null
  if (!dia) {
    return (
      <section className="grupo">
        <SinTexto />
      </section>
    )
  }
  // A day already read replaces the whole note. Otherwise a closed meeting contributes false to
  // the array, and filter(Boolean) drops it so no stray " · " is left after the reference.
  return (
    <section className="grupo">
      <h1 className="titulo">La lectura de hoy</h1>
      <p className="nota">
        {yaSeLeyo
          ? 'La lectura ya terminó: aquí la tienes para volver a leerla.'
          : [loDeHoy(dia), !cerrada && (aMedias ? 'sigue cuando vuelvan los grupos' : 'aún no empieza')]
              .filter(Boolean)
              .join(' · ')}
      </p>
      <Trozos trozos={dia.trozos} />
    </section>
  )
}
