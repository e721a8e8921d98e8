/*
 * Pairs the time of the next meeting with an estimate of how long today's text takes to read. The
 * text is offered only for the devotional's channel and only if the day is already saved;
 * otherwise the card suggests praying alone. Its button goes to the devotional's community first
 * and then opens the day in the reader.
 */
import { comunidadGuardada } from '../../../comunidad/comunidades/configuracion.ts'
import { proximoDia } from '../../../comunidad/comunidades/horarios.ts'
import { horaDeInicioLocal, reunionDe } from '../../../comunidad/comunidades/reuniones.ts'
import { leerDiaGuardado } from '../../../devocional/diasGuardados.ts'
import { abrirDia } from '../../../devocional/lector/sitio.ts'
import { diaDelPlan } from '../../../devocional/plan.ts'
import { DEVOCIONAL } from '../../../shell/comunidades.ts'
import { usarCierres } from '../../../shell/estado/cierres.ts'
import { irACumplir } from '../../../shell/estado/irACumplir.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { Horizonte } from '../../../shell/kit/luz.tsx'

const PALABRAS_POR_MINUTO = 200

/** En Hoy, para quien llega cuando su reunión ya se cerró: cuándo es la próxima, y lo que hoy se lee. */
export function YaTermino({ canal }: { canal: string }) {
  const ahora = usarMinuto(ahora => ahora)
  // May be missing: then the next date is left out of the label and the rest of the card still
  // shows.
  const reunion = reunionDe({ canal }, comunidadGuardada().reuniones, usarCierres())
  const texto = canal === DEVOCIONAL.canal ? leerDiaGuardado(diaDelPlan())?.dev : undefined
  // Splits on runs of whitespace; with no text the count is 0 and is not shown.
  const palabras = texto?.trozos.reduce((suma, trozo) => suma + trozo.texto.split(/\s+/).length, 0) ?? 0
  return (
    <section className="ganado mb-7">
      <Horizonte encendido={false} />
      <p className="etiqueta">
        La de hoy ya terminó
        {reunion && ` · ${proximoDia(reunion, ahora)} a las ${horaDeInicioLocal(reunion, ahora)}`}
      </p>
      <h2 className="nombre">Aún es hoy</h2>
      {texto ? (
        <>
          <p>
            Lo de hoy está aquí: {texto.capitulos.join(', ') || texto.tema}. {cuantoEs(palabras)}
          </p>
          <Boton variante="fuerte" ancho className="mt-5" onClick={leer}>
            Leer lo de hoy
          </Boton>
        </>
      ) : (
        <p>Ora tú un rato, a la hora que quieras.</p>
      )}
    </section>
  )
}

function cuantoEs(palabras: number): string {
  // Rounds up: 450 words / 200 = 2.25, so 3 minutes. With 200 words or fewer the one-minute
  // sentence is used.
  const minutos = Math.ceil(palabras / PALABRAS_POR_MINUTO)
  return minutos > 1 ? `Son unos ${minutos} minutos.` : 'Es un minuto.'
}

/** El lector vive en Juntos. */
function leer() {
  irACumplir(DEVOCIONAL.id)
  abrirDia()
}
