import type { LecturaViva, ModeloSala } from '../tipos.ts'
import { Luces } from './Luces.tsx'
import { SinTexto } from './SinTexto.tsx'
import { Trozos } from './Trozos.tsx'

/** La sala mientras no se lee por turnos: las personas, como luces, y el texto de hoy para quien quiera leerlo. */
export function PanelReunion({ sala, voz, lectura }: ModeloSala) {
  const hayTexto = lectura.hay && lectura.dia !== null
  return (
    <div className="pagina reunion">
      <Luces sala={sala} voz={voz} enCorro={!hayTexto} />
      {lectura.hay && lectura.dia && <LecturaDeHoy lectura={lectura} trozos={lectura.dia.trozos} />}
      {lectura.hay && !lectura.dia && lectura.falloDia && (
        <section className="grupo">
          <SinTexto lectura={lectura} />
        </section>
      )}
    </div>
  )
}

interface PropsLectura {
  lectura: LecturaViva
  trozos: NonNullable<LecturaViva['dia']>['trozos']
}

function LecturaDeHoy({ lectura: { terminada, versosDe }, trozos }: PropsLectura) {
  return (
    <section className="grupo">
      <h1 className="titulo">
        {terminada
          ? '✓ Terminó la lectura'
          : `Lectura de hoy · ${trozos.length} ${trozos.length === 1 ? 'parte' : 'partes'}`}
      </h1>
      <p className="nota">
        {terminada
          ? 'La lectura ya terminó: aquí la tienes para volver a leerla.'
          : 'La lectura por turnos aún no empieza: puedes ir leyéndola.'}
      </p>
      <Trozos trozos={trozos} versosDe={versosDe} />
    </section>
  )
}
