import { type EnSala, usarEnSala } from '../../salas/enSala/estado.ts'
import { hayLectura, seLee } from '../../salas/lectura/quien.ts'
import { terminada } from '../../salas/lectura/turno.ts'
import { CITADOS } from '../citados.ts'
import { PanelComentario } from '../comentario/PanelComentario.tsx'
import { Luces } from './Luces.tsx'
import { SinTexto } from './SinTexto.tsx'
import { Trozos } from './Trozos.tsx'

const [VERSO_DE_LA_SALA] = CITADOS.sala

/** La sala mientras no se lee por turnos: las personas, como luces, y el texto de hoy para quien quiera leerlo. */
export function PanelReunion() {
  const leyendo = usarEnSala(seLee)
  const conLectura = usarEnSala(hayLectura)
  const dia = usarEnSala(({ dia }) => dia)
  const falta = usarEnSala(({ faltaDia }) => faltaDia)
  const enDevocional = usarEnSala(({ ficha }) => ficha?.tipo === 'devocional')
  const enCorro = !conLectura || dia === null
  if (leyendo) return null
  return (
    <div className="pagina reunion">
      <Luces enCorro={enCorro} />
      {enCorro && enDevocional && <VersoDeLaSala />}
      {conLectura && <PanelComentario />}
      {conLectura && dia && <LecturaDeHoy trozos={dia.trozos} />}
      {conLectura && !dia && falta && (
        <section className="grupo">
          <SinTexto />
        </section>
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

function LecturaDeHoy({ trozos }: { trozos: NonNullable<EnSala['dia']>['trozos'] }) {
  const acabo = usarEnSala(({ ficha }) => terminada(ficha?.lectura))
  return (
    <section className="grupo">
      <h1 className="titulo">
        {acabo
          ? '✓ Terminó la lectura'
          : `Lectura de hoy · ${trozos.length} ${trozos.length === 1 ? 'parte' : 'partes'}`}
      </h1>
      <p className="nota">
        {acabo
          ? 'La lectura ya terminó: aquí la tienes para volver a leerla.'
          : 'La lectura por turnos aún no empieza: puedes ir leyéndola.'}
      </p>
      <Trozos trozos={trozos} />
    </section>
  )
}
