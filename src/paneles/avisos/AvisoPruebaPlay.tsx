/*
 * Waits a few seconds after the app is free, works out which day of the trial has been reached,
 * and shows a sheet for it if this is the owner and that day has not been dismissed on this
 * device. The day passes from the effect into state, and from there to the sheet, which derives
 * its texts and bar from that number. Closing the sheet writes the day to local storage, and the
 * next check compares against it. Arrivals of the last 24 hours are loaded separately, once the
 * sheet is mounted, so the sheet does not wait for them.
 */
import { useEffect, useState } from 'react'
import { todasLasVersiones } from '../../mantenimiento/miembros/versiones.ts'
import { soyDueno } from '../../personas/cuenta/moderar.ts'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { cuantos, fechaLargaDelDia } from '../cifras/formatos.ts'
import { DIAS_DE_PRUEBA, diasDePrueba, finDeLaPrueba, PROBADORES_META } from '../cifras/pruebaPlay.ts'
import { CITADOS } from './citados.ts'

/**
 * Holds the last day dismissed, as text. One value is enough, because a later day differs from it
 * and shows again.
 */
const VISTO = 'pradelo.play.dia.visto'
const AL_ABRIR_MS = 6000
const SI_HAY_OTRO_MS = 5000
const DIA_MS = 86_400_000

interface Props {
  /** Dónde se sigue la prueba. */
  consola: string
  /** No hay nada delante ni se está escribiendo. */
  libre: boolean
}

/** Cada día de la prueba de Google Play, una vez, a quien lleva la aplicación. */
export function AvisoPruebaPlay({ consola, libre }: Props) {
  const [dia, setDia] = useState<number | 'visto'>()

  useEffect(() => {
    // Once `dia` has a value, be it a number or 'visto', no timer is armed again while this
    // component stays mounted. If `libre` goes false earlier, the cleanup cancels the wait and the
    // next true starts it from zero.
    if (!libre || dia !== undefined) return
    let reloj = setTimeout(mirar, AL_ABRIR_MS)
    let sigue = true
    async function mirar() {
      // Capped so the end of the trial is a single notice: on day 20 this gives 14, and once '14'
      // is stored the later days match it and stay quiet.
      const van = Math.min(diasDePrueba(), DIAS_DE_PRUEBA)
      // Sin dónde apuntar que se vio, saldría cada vez.
      const seApunta = guardarLocal(VISTO, leerLocal(VISTO))
      if (van < 1 || !seApunta || leerLocal(VISTO) === `${van}`) return
      // `sigue` is read after the await because clearing the timer cannot stop a check already
      // waiting for its answer. A failed ownership check counts as not being the owner.
      if (!(await soyDueno().catch(() => false)) || !sigue) return
      if (document.querySelector('[role=dialog], [role=alertdialog]')) {
        // The new timer goes into the same `reloj`, so the cleanup reaches it too. The retry runs
        // the whole check again, and the day may have moved on meanwhile.
        reloj = setTimeout(mirar, SI_HAY_OTRO_MS)
        return
      }
      setDia(van)
      celebrarDia()
    }
    return () => {
      sigue = false
      clearTimeout(reloj)
    }
  }, [libre, dia])

  // Both `undefined`, nothing to show yet, and 'visto', already closed, end here.
  if (typeof dia !== 'number') return null
  return (
    <Cumplido
      dia={dia}
      consola={consola}
      alCerrar={() => {
        // Noted on closing, not on showing: if the page is reloaded with the sheet open, the day
        // is still pending.
        guardarLocal(VISTO, `${dia}`)
        setDia('visto')
      }}
    />
  )
}

function Cumplido({ dia, consola, alCerrar }: { dia: number; consola: string; alCerrar: () => void }) {
  const llegaron = usarCarga(quienesLlegaron, []).valor
  // Day 13 leaves 1, which switches the sentence to the singular; day 14 leaves 0 and turns the
  // sheet into its finished version.
  const faltan = DIAS_DE_PRUEBA - dia
  const acabada = faltan <= 0
  const [{ texto, fuente }] = CITADOS.oracion
  return (
    <Hoja nombre="Los días de la prueba de Google Play" alCerrar={alCerrar}>
      <Etiqueta>{acabada ? '¡Meta cumplida en Google Play!' : 'Google Play · sólo lo ves tú'}</Etiqueta>
      <p className="nombre">
        {dia} <small className="text-titulo text-tenue">de {DIAS_DE_PRUEBA}</small>
      </p>
      <h2 className="titulo mt-1">{acabada ? '🏆 ¡Cumplimos los 14 días!' : `🎉 ¡Día ${dia} cumplido!`}</h2>
      <div aria-hidden="true" className="my-4 grid auto-cols-fr grid-flow-col gap-1">
        {Array.from({ length: DIAS_DE_PRUEBA }, (_, i) => {
          // Index 0 is day 1. On day 5, indexes 0 to 3 are past days, 4 is the one being
          // celebrated and 5 to 13 are still to come.
          const color = i < dia - 1 ? 'bg-logro' : i === dia - 1 ? 'bg-acento' : 'bg-borde'
          // biome-ignore lint/suspicious/noArrayIndexKey: son los días, en orden.
          return <i key={i} className={`h-2 rounded-todo ${color}`} />
        })}
      </div>
      {acabada ? (
        <p>
          {PROBADORES_META} probadores durante {DIAS_DE_PRUEBA} días sin interrupciones. Ya puedes pedir que
          Pradelo salga para todos en Play Store:{' '}
          <b className="font-fuerte">Panel → Solicitar acceso a producción</b>.
        </p>
      ) : (
        <p>
          {PROBADORES_META} probadores en la prueba cerrada, sin interrupciones.{' '}
          {faltan === 1 ? 'Falta' : 'Faltan'} <b className="font-fuerte">{cuantos(faltan, 'día')}</b>: el{' '}
          {fechaLargaDelDia(claveDeFecha(finDeLaPrueba()))} se podrá pedir que Pradelo salga para todos en
          Play Store.
        </p>
      )}
      {llegaron && llegaron.play + llegaron.apk > 0 && (
        <p className="mt-3">
          En las últimas 24 horas entraron <b className="vivo font-fuerte">{llegaron.play} desde Play</b> y{' '}
          {llegaron.apk} con el APK directo.
        </p>
      )}
      {!acabada && (
        <p className="nota mt-3">
          Que ningún probador se salga de la prueba: si bajan de {PROBADORES_META}, Google vuelve a contar.
        </p>
      )}
      <section className="arriba">
        <Etiqueta como="h3">🙏 Oremos</Etiqueta>
        <p>Para que muy pronto Pradelo esté en Play Store y llegue fácilmente a muchos más hermanos.</p>
        <p className="escritura mt-2">
          «{texto}» <span className="whitespace-nowrap">— {fuente}</span>
        </p>
      </section>
      <Boton variante="fuerte" ancho className="arriba" onClick={alCerrar}>
        🙏 Amén
      </Boton>
      <Boton
        variante="fantasma"
        ancho
        onClick={async () => {
          // Closing comes after the link has been opened, and goes through `alCerrar`, so visiting
          // the console also marks the day as seen.
          await abrirEnlace(consola)
          alCerrar()
        }}
      >
        {acabada ? 'Pedirlo' : 'Ver en Play'}
      </Boton>
    </Hoja>
  )
}

/** Los que han abierto la aplicación en un día, por dónde la instalaron. */
async function quienesLlegaron() {
  // A sliding 24 hours, not the calendar day: an entry exactly 24 hours old is already out.
  const deHoy = (await todasLasVersiones()).filter(({ cuando }) => cuando > Date.now() - DIA_MS)
  // Origins other than the two asked for, such as 'web', are counted in neither figure.
  const desde = (donde: string) => deHoy.filter(({ origen }) => origen === donde).length
  return { play: desde('play'), apk: desde('apk') }
}
