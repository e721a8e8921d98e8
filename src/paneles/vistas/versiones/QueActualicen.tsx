/*
 * Offers two ways to ask people to update: copying a message for the group, or sending a reminder
 * to their phones after a second, confirming tap. What recordatorio says decides whether the
 * reminder is possible, and with that which button comes first and stands out. The outcome of
 * either one is written to the same status line.
 */
import { useState } from 'react'
import { type Recordatorio, recordarActualizar } from '../../../mantenimiento/buzon/buzon.ts'
import { ENLACE_DESCARGA } from '../../../mantenimiento/miembros/escribirle.ts'
import { copiar } from '../../../shell/compartir/compartir.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { usarDosToques } from '../../../shell/kit/usarDosToques.ts'
import { duracionMinutos } from '../../cifras/hace.ts'
import { type Miembro, mensajeParaElGrupo } from './estados.ts'

/** El portero no dijo a cuántos les falta, y quizá por qué. */
export type SinRecordatorio = { porque?: string } & { [Dato in keyof Recordatorio]?: undefined }

interface Props {
  faltan: Miembro[]
  /** La que les falta. */
  version: string
  /**
   * Either the real figures or the failed form, whose other keys are typed as undefined so that
   * both can be destructured alike.
   */
  recordatorio: Recordatorio | SinRecordatorio
  /** Cambió a cuántos les falta, o cuándo se les puede recordar. */
  alRecordar: () => void
}

/** Las dos maneras de decírselo a todos. La que ahora se puede es la de oro. */
export function QueActualicen({ faltan, version, recordatorio, alRecordar }: Props) {
  // With the defaults, a failed read behaves like nobody being behind, and sePuede comes out
  // false.
  const { atrasados = 0, apk, esperaMin, porMarca = [] } = recordatorio
  // Both conditions count: 3 phones behind with esperaMin at 40 is still false, and becomes true
  // with a wait of 0 or none.
  const sePuede = atrasados > 0 && !esperaMin
  const [dicho, setDicho] = useState('')
  // The refresh comes after the result is written, and runs on failure too, since recordar turns
  // its errors into text instead of rejecting.
  const { armado, tocar } = usarDosToques(async () => {
    setDicho('Enviando…')
    setDicho(await recordar())
    alRecordar()
  })

  async function copiarMensaje() {
    const como = await copiar(mensajeParaElGrupo(faltan, version, ENLACE_DESCARGA))
    setDicho(como === 'fallo' ? 'No se pudo copiar.' : 'Copiado: pégalo en el grupo.')
  }

  const porRecordar = esperaMin
    ? `Recordado · otra vez en ${duracionMinutos(esperaMin)}`
    : 'Recordar ahora (notificación flotante)'
  // The keys let each button keep its identity when the order is swapped.
  const botones = [
    <Boton key="copiar" ancho variante={sePuede ? 'normal' : 'fuerte'} onClick={copiarMensaje}>
      Copiar el mensaje para el grupo de WhatsApp
    </Boton>,
    <Boton
      key="recordar"
      ancho
      variante={armado ? 'borra' : sePuede ? 'fuerte' : 'normal'}
      deshabilitado={!sePuede && ('porque' in recordatorio ? recordatorio.porque : true)}
      onClick={tocar}
    >
      {armado ? `¿Seguro? Toca otra vez para avisar a ${atrasados}` : porRecordar}
    </Boton>,
  ]
  // Reversing in place has no lasting effect because the array is built anew on each render.
  if (sePuede) botones.reverse()
  return (
    <section className="grupo">
      <Etiqueta como="h3">Que actualicen</Etiqueta>
      <p className="mt-2">
        {apk && `${atrasados} ${atrasados === 1 ? 'móvil sigue' : 'móviles siguen'} sin el APK ${apk}. `}
        Al abrir la app ya les sale el aviso de versión nueva; esto les llega aunque no la abran.
      </p>
      <div className="mt-5 grid gap-3">{botones}</div>
      <p role="status" className="nota mt-2">
        {dicho}
      </p>
      {porMarca.length > 0 && (
        <p className="nota">
          Móviles de los últimos 30 días:{' '}
          {porMarca.map(({ marca, n }) => `${marca || 'otros'} ${n}`).join(' · ')}. Cada uno recibe la guía de
          su marca.
        </p>
      )}
    </section>
  )
}

/** Manda el aviso a los teléfonos y cuenta cómo fue. */
async function recordar(): Promise<string> {
  try {
    // The true is what separates sending from the plain read the panel makes with no argument.
    const { error, esperaMin = 0, notificado, atrasados, nombre } = await recordarActualizar(true)
    // This goes before the check on notificado so that a refusal for being too soon gives the
    // remaining wait and not the general failure.
    if (error === 'pronto')
      return `Ya se recordó hace poco. Podrás volver a hacerlo en ${duracionMinutos(esperaMin)}.`
    if (!notificado) return 'No se pudo enviar ahora. Prueba en un rato.'
    return `Enviado a los ${atrasados} móviles sin la ${nombre || 'última'}. Les sale flotando.`
  } catch {
    return 'No se pudo enviar. Revisa la conexión.'
  }
}
