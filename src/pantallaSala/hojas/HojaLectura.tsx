/*
 * Shows the whole of today's text as a numbered list, marking the portions already read and the
 * one being read. The room store supplies the day and the current index; that index drives the
 * leido class, the aria-current mark and the scroll, which finds its target through that mark.
 * While the room follows turns, each row also gets a reader label, worked out by quienLee from the
 * same store.
 */
import { type CSSProperties, useEffect, useRef } from 'react'
import { BotonesDeLetra } from '../../bibliaApp/aspecto/BotonesDeLetra.tsx'
import { medidaDeLetra, usarLetraBiblia } from '../../bibliaApp/aspecto/letra.ts'
import { TrozoDevocional } from '../../devocional/TrozoDevocional.tsx'
import { type EnSala, estaSiguiendo, usarEnSala } from '../../salas/enSala/estado.ts'
import { seLee } from '../../salas/lectura/quien.ts'
import { turnosDe } from '../../salas/turnos/misTurnos.ts'
import { llevarALaVista } from '../../shell/movimiento/aLaVista.ts'
import { nombreCorto } from '../nombres.ts'
import { SinTexto } from '../paneles/SinTexto.tsx'
import { usarVersos } from '../paneles/usarVersos.ts'
import { HojaSala } from './HojaSala.tsx'

/** El texto entero de hoy: lo que ya se leyó, lo que se lee y lo que falta, con quien lee cada parte. */
export function HojaLectura() {
  const dia = usarEnSala(({ dia }) => dia)
  // Antes de que abran, la sala aún guarda los turnos de la última vez.
  const porTurnos = usarEnSala(estaSiguiendo)
  // Index of the portion being read, counted from 0, or undefined when turns are not followed or
  // nobody reads. Zero is a valid index, so the checks below compare with undefined instead of
  // testing truthiness.
  const ahora = usarEnSala(sala => (porTurnos && seLee(sala) ? sala.ficha?.lectura?.trozo : undefined))
  const letra = medidaDeLetra(usarLetraBiblia())
  const versosDe = usarVersos()
  const texto = useRef<HTMLOListElement>(null)
  // Finds the row by its aria-current mark, so it has to run once that row is rendered. With no
  // current portion the lookup gives null.
  const irAlDeAhora = () => llevarALaVista(texto.current?.querySelector('[aria-current]'), 'start')
  // biome-ignore lint/correctness/useExhaustiveDependencies: se coloca al abrirse y con cada turno.
  useEffect(irAlDeAhora, [ahora])

  return (
    <HojaSala nombre="Toda la lectura">
      <div className="titulo-con-letra">
        <h2 className="titulo">Lectura de hoy</h2>
        <BotonesDeLetra compacto />
      </div>
      {!dia && <SinTexto />}
      {dia && (
        <>
          <p className="nota">
            {[...dia.capitulos, `${dia.trozos.length} ${dia.trozos.length === 1 ? 'trozo' : 'trozos'}`].join(
              ' · ',
            )}
          </p>
          <ol className="trozos de-corrido" ref={texto} style={{ '--letra': letra } as CSSProperties}>
            {dia.trozos.map((trozo, i) => (
              <li
                // biome-ignore lint/suspicious/noArrayIndexKey: un trozo no tiene más nombre que su puesto.
                key={i}
                className={ahora !== undefined && i < ahora ? 'leido' : undefined}
                aria-current={i === ahora ? 'step' : undefined}
              >
                <h3 className="nota">
                  {i + 1} · {trozo.ref}
                  {porTurnos && <QuienLeeEse trozo={i} />}
                </h3>
                <TrozoDevocional trozo={trozo} fijo versosDe={versosDe} />
              </li>
            ))}
          </ol>
          {ahora !== undefined && (
            <button type="button" className="palabra toque a-lo-de-ahora" onClick={irAlDeAhora}>
              Ir a lo que se lee
            </button>
          )}
        </>
      )}
    </HojaSala>
  )
}

const QuienLeeEse = ({ trozo }: { trozo: number }) => usarEnSala(sala => quienLee(trozo, sala))

/** « · Samuel ✓», « · lee Rosa · ahora», « · tú»; vacío si no se sabe. */
function quienLee(trozo: number, sala: EnSala): string {
  const { ficha, inicios, orden, gente, yo } = sala
  // With no reading, -1 puts every portion on the future side, so names come from the planned
  // turns.
  const ahora = ficha?.lectura?.trozo ?? -1
  const previsto = turnosDe(sala).find(turno => turno.trozo === trozo)?.lector
  // With ahora = 2, portion 0 takes whoever is recorded in inicios, portion 2 the reader in ficha,
  // and portion 4 the planned one.
  const uid =
    trozo < ahora
      ? inicios?.trozos[trozo]?.lectorUid
      : trozo === ahora
        ? ficha?.lectura?.lectorUid
        : previsto?.uid
  // The order list goes before the people present, so a reader listed there keeps a name after
  // leaving the room.
  const persona =
    uid && (orden?.lista.find(una => una.uid === uid) ?? gente.find(una => una.uid === uid) ?? previsto)
  const nombre = persona && nombreCorto({ uid, nombre: persona.nombre }, yo.uid)
  // Decided before the missing-name check: the current portion still says «· ahora» when its
  // reader has no name to show.
  if (trozo === ahora) return seLee(sala) ? `${nombre ? ` · lee ${nombre}` : ''} · ahora` : ''
  if (!nombre) return ''
  return trozo < ahora ? ` · ${nombre} ✓` : ` · ${nombre}`
}
