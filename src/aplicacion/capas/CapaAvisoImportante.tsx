import { useEffect, useRef } from 'react'
import { AvisoImportante } from '../../mantenimiento/buzon/AvisoImportante.tsx'
import { clamores, importantesPendientes, yaHablaron } from '../../mantenimiento/buzon/buzon.ts'
import { entender, usarAvisoALaVista, usarBuzon, verAviso } from '../../mantenimiento/buzon/usarBuzon.ts'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { enSala, estaSiguiendo } from '../../salas/enSala/estado.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { usarAbiertos } from '../../shell/capas/atras.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { hayTextoAMedias } from '../../shell/pantallas/aMedias.ts'
import { CON_CAMPANA } from '../navegacion/conCampana.ts'

/** Lo de hace más está en el buzón. */
const RECIENTE_MS = 5 * 60_000

/**
 * El primero de los importantes, en cuanto no estorbe; una vez a la vista, ahí sigue hasta que se entienda. Si estorba y es
 * alguien que pide ayuda, se dice al pie; en la sala, en su cabecera (`SenalDeAyuda`).
 */
export function CapaAvisoImportante() {
  const { mensajes } = usarBuzon()
  const aLaVista = usarAvisoALaVista()
  const pantalla = usarNavegacion(({ pantalla }) => pantalla)
  const abiertos = usarAbiertos(abiertos => abiertos.length)
  const minuto = usarMinuto(ahora => ahora.getMinutes())
  const dichos = useRef(new Set<string>())
  const primero = importantesPendientes(mensajes)[0]
  const [acompanada] = yaHablaron(mensajes)
  const clamor = clamores(mensajes).findLast(({ id }) => !dichos.current.has(id))

  // biome-ignore lint/correctness/useExhaustiveDependencies: lo que estorba puede irse con cada cosa que se cierra y con cada minuto.
  useEffect(() => {
    if (aLaVista) return
    if (primero && CON_CAMPANA.includes(pantalla) && !hayAlgoDelante()) verAviso(primero)
    else if (clamor && !seVeLaSala()) {
      dichos.current.add(clamor.id)
      mostrarAviso(clamor.titulo, { accion: 'Leer', hacer: () => verAviso(clamor) })
    }
  }, [primero?.id, clamor?.id, aLaVista, pantalla, abiertos, minuto])

  // Otra persona le habló: se dice, y deja de esperar.
  // biome-ignore lint/correctness/useExhaustiveDependencies: el mismo aviso llega muchas veces.
  useEffect(() => {
    if (acompanada && Date.now() - acompanada.en < RECIENTE_MS && !seVeLaSala())
      mostrarAviso(`${acompanada.titulo}.`, { ms: 8000 })
  }, [acompanada?.id])

  return aLaVista && <AvisoImportante aviso={aLaVista} onEntendido={() => entender(aLaVista)} />
}

/** Suena una alarma, se está en una sala o hay algo abierto o a medio escribir: un aviso puede esperar. */
function hayAlgoDelante(): boolean {
  const { sala, cerradura } = usarCapas.getState()
  const suena = usarDisparos.getState().fila.length > 0
  return Boolean(sala || cerradura) || suena || usarAbiertos.getState().length > 0 || hayTextoAMedias()
}

function seVeLaSala(): boolean {
  const { sala } = usarCapas.getState()
  return sala !== undefined && !sala.minimizada && estaSiguiendo(enSala.getState())
}
