/*
 * Tells the caller how a call went, as one summary sentence and a row per person. The send result
 * gives the starting point, and acknowledgements arriving from the phones refine it while the
 * waiting time lasts. Results, acknowledgements and the current time are combined into rows, and
 * the summary is made from those same rows, so the two cannot disagree.
 */
import { useEffect, useState } from 'react'
import { usarSegundo } from '../../shell/estado/reloj.ts'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { type AcuseDeLlamada, escucharAcuses, type ResultadoLlamada } from './llamar.ts'
import { type ComoFue, ESPERA_ACUSE_MS, filasDelInforme, resumenDeLlamada } from './resultados.ts'

/** Cómo se pinta; lo demás es que no le sonó. */
const MARCAS: Partial<Record<ComoFue, [icono: string, clase: string]>> = {
  sono: ['✓', 'text-logro'],
  frenado: ['!', 'text-acento-tinta'],
  'app-vieja': ['↑', 'text-acento-tinta'],
  esperando: ['…', 'text-tenue'],
  'sin-confirmar': ['·', 'text-tenue'],
  'hace-un-momento': ['–', 'text-tenue'],
  'no-quiere': ['–', 'text-tenue'],
  quitada: ['–', 'text-tenue'],
}

/** Cómo fue una llamada: lo que hay que saber y, debajo, qué pasó con cada uno. */
export function InformeDeLlamada({ llamada }: { llamada: ResultadoLlamada }) {
  const acuses = usarAcuses(llamada)
  // Pasado el minuto ya no cambia nada.
  const ahora = usarSegundo(ahora =>
    llamada.enviado ? Math.min(ahora.getTime(), llamada.en + ESPERA_ACUSE_MS) : 0,
  )
  // The cases go from least to most detail: not sent gives the reason, sent without per-person
  // results gives a plain confirmation, and only then is there a list.
  if (!llamada.enviado) return <Dicho>{llamada.porque}</Dicho>
  if (!llamada.resultados) return <Dicho>Llamada enviada.</Dicho>
  const filas = filasDelInforme(llamada, acuses, ahora)
  return (
    <>
      <Dicho>
        {resumenDeLlamada(
          filas.map(({ como }) => como),
          llamada.soloAlgunos,
        )}
      </Dicho>
      <ul className="lista corta mt-2">
        {filas.map(({ uid, nombre, como, texto }) => {
          // A result missing from MARCAS is painted as a failure, so a new kind that is not one
          // needs its own entry there.
          const [icono, clase] = MARCAS[como] ?? ['✕', 'text-fallo']
          return (
            <li key={uid}>
              <Fila margen={<span className={clase}>{icono}</span>} nombre={nombre} detalle={texto} />
            </li>
          )
        })}
      </ul>
    </>
  )
}

/**
 * The text is given twice, once to be seen and once inside Anuncio, and it must be a single
 * string.
 */
const Dicho = ({ children }: { children: string }) => (
  <p className="mt-4">
    {children}
    <Anuncio>{children}</Anuncio>
  </p>
)

/** Los que han contestado, mientras se espera a alguno. */
function usarAcuses(llamada: ResultadoLlamada) {
  const [acuses, setAcuses] = useState(new Map<string, AcuseDeLlamada>())
  // An empty id means there is nothing to listen for, either because the call was not sent or
  // because it has no vuelta.
  const id = llamada.enviado && llamada.vuelta ? llamada.llamada : ''
  useEffect(() => {
    // Answers from the previous call are dropped first, or they would be mixed with the new one's.
    setAcuses(new Map())
    if (!id) return
    const soltar = escucharAcuses(id, setAcuses)
    // Listening goes on two seconds past the waiting time, leaving room for an answer sent at the
    // last moment.
    const fin = setTimeout(soltar, ESPERA_ACUSE_MS + 2000)
    return () => {
      // Leaving early stops the listener and also cancels the timer. After the time runs out
      // soltar is called a second time here, so it must accept that.
      soltar()
      clearTimeout(fin)
    }
  }, [id])
  return acuses
}
