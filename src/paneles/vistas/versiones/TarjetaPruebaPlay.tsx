/*
 * Shows how far the closed test has got and where the recent users came from. The days come from
 * the helpers in pruebaPlay, and the origins are counted from the versions it is given. It holds
 * no state, so the figures are as of the last render.
 */
import type { VersionDeMiembro } from '../../../mantenimiento/miembros/versiones.ts'
import { abrirEnlace } from '../../../shell/compartir/abrirEnlace.ts'
import { claveDeFecha, fechaEnPalabras } from '../../../shell/fechas.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { cuantos } from '../../cifras/formatos.ts'
import { DIAS_DE_PRUEBA, diasDePrueba, finDeLaPrueba, PROBADORES_META } from '../../cifras/pruebaPlay.ts'

const SIETE_DIAS_MS = 7 * 86_400_000

interface Props {
  todas: VersionDeMiembro[]
  prueba: { consola: string }
}

/** Cuánto falta de la prueba cerrada, y por dónde llega la gente. */
export function TarjetaPruebaPlay({ todas, prueba }: Props) {
  // Capped at the full length, so faltan never goes below 0. With a length of 14, day 20 gives van
  // 14 and faltan 0, which switches the text to '¡Cumplido!'.
  const van = Math.min(diasDePrueba(), DIAS_DE_PRUEBA)
  const faltan = DIAS_DE_PRUEBA - van
  // Whoever last opened the app seven days ago or more is left out of the three counts.
  const deLaSemana = todas.filter(({ cuando }) => cuando > Date.now() - SIETE_DIAS_MS)
  const desde = (origen: VersionDeMiembro['origen']) =>
    deLaSemana.filter(otra => otra.origen === origen).length
  // The cells count from 0, so dia < van fills exactly the first van of them: with van at 3, cells
  // 0, 1 and 2.
  return (
    <section className="grupo">
      <Etiqueta>Google Play</Etiqueta>
      <h3 className="titulo">
        Día {van} de {DIAS_DE_PRUEBA}{' '}
        <small className="text-fila text-tenue">{PROBADORES_META} probadores</small>
      </h3>
      <div aria-hidden="true" className="my-3 grid auto-cols-fr grid-flow-col gap-1">
        {Array.from({ length: DIAS_DE_PRUEBA }, (_, dia) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: son los días, en orden.
          <i key={dia} className={`h-2 rounded-full ${dia < van ? 'bg-logro' : 'bg-borde'}`} />
        ))}
      </div>
      <p>
        {faltan > 0
          ? `Faltan ${cuantos(faltan, 'día')}: el ${fechaEnPalabras(claveDeFecha(finDeLaPrueba()))}.`
          : '¡Cumplido! Ya se puede pedir el acceso a producción.'}
      </p>
      <dl className="mt-4 grid grid-cols-3 gap-3">
        <Desde cuantos={desde('play')} donde="▶ desde Play" />
        <Desde cuantos={desde('apk')} donde="APK directo" />
        <Desde cuantos={desde('web')} donde="web / iPhone" />
      </dl>
      <p className="nota mt-2">De los que abrieron la app en los últimos 7 días.</p>
      <Boton ancho className="mt-4" onClick={() => abrirEnlace(prueba.consola)}>
        Ver en Play Console
      </Boton>
    </section>
  )
}

/**
 * The label comes first in the markup, as a dl expects, and the reversed column puts the number
 * above it on screen.
 */
function Desde({ cuantos, donde }: { cuantos: number; donde: string }) {
  return (
    <div className="flex flex-col-reverse justify-end">
      <dt className="nota">{donde}</dt>
      <dd className="titulo">{cuantos}</dd>
    </div>
  )
}
