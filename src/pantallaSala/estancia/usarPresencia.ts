import { useEffect, useMemo, useState } from 'react'
import {
  AVISO_PRESENCIA_MS,
  LEER_PRESENCIA_MS,
  leerPresencia,
  marcarEnSala,
  type Presente,
  quitarmeDeLaSala,
} from '../../comunidad/comunidades/presencia.ts'
import { ahoraServidor } from '../../nube/reloj.ts'
import type { PersonaEnSala, QuienSoy } from '../../salas/tipos.ts'
import type { IdComunidad } from '../../shell/comunidades.ts'
import { enSilencio } from '../../shell/fallos.ts'
import type { PresenciaDeSala, SalaViva } from '../tipos.ts'
import { entroDe } from './estado.ts'
import { lineaDeLlamada, resumenDePresencia } from './textosDeSala.ts'

const REFRESCO_MS = 15_000
/** Deja que lleguen las señales de quienes entran a la vez. */
const PRIMERA_LECTURA_MS = 1500

type Latidos = ReadonlyMap<string, number>

export function usarPresencia(sala: SalaViva): PresenciaDeSala {
  const { fase, ficha, gente, listaCargada, yo } = sala
  // La llamada de una célula no es de ninguna comunidad, y hasta leer la ficha no se sabe si lo es.
  const esDeComunidad = ficha ? ficha.tipo !== 'llamada' : fase !== 'entrando'
  const comunidad = esDeComunidad ? sala.comunidad.id : undefined

  usarMiPresencia(comunidad, yo, fase === 'dentro')
  const { enSala, latidos } = usarPresentes(comunidad, listaCargada)
  const vistos = usarVistosEntrar(gente, listaCargada)
  // Quien dijo estar en la llamada y ya no está en la lista puede haberse ido: no se cuenta que mire.
  const mirando = enSala.filter(
    ({ uid, enLlamada }) => !enLlamada && entroDe(uid, gente) === undefined,
  ).length

  return {
    enSala,
    latidos: useMemo(() => masRecientes(latidos, vistos), [latidos, vistos]),
    ahora: usarAhora(sala.siguiendo),
    mirando,
    linea: lineaDeLlamada({ ...sala, enSala, mirando }),
    resumen: resumenDePresencia(enSala, yo.uid),
  }
}

/** Los demás ven que estoy mientras la pantalla está abierta, y si estoy en la llamada. */
function usarMiPresencia(comunidad: IdComunidad | undefined, yo: QuienSoy, enLlamada: boolean) {
  const { uid } = yo
  const nombre = yo.nombre || yo.usuario || 'Alguien'

  useEffect(() => {
    if (!comunidad) return
    const marcar = () =>
      void enSilencio(marcarEnSala(comunidad, uid, nombre, enLlamada, ahoraServidor()), 'presencia')
    marcar()
    const reloj = setInterval(marcar, AVISO_PRESENCIA_MS)
    return () => clearInterval(reloj)
  }, [comunidad, uid, nombre, enLlamada])

  useEffect(() => {
    if (comunidad) return () => void enSilencio(quitarmeDeLaSala(comunidad, uid), 'presencia')
  }, [comunidad, uid])
}

function usarPresentes(comunidad: IdComunidad | undefined, listaCargada: boolean) {
  const [leido, setLeido] = useState<{ enSala: Presente[]; latidos: Latidos }>({
    enSala: [],
    latidos: new Map(),
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: la primera lista se juzga con latidos recién leídos.
  useEffect(() => {
    if (!comunidad) return
    let sigue = true
    const leer = () =>
      leerPresencia(comunidad, ahoraServidor()).then(
        leido => sigue && setLeido(leido),
        () => {},
      )
    const primera = setTimeout(leer, PRIMERA_LECTURA_MS)
    const reloj = setInterval(leer, LEER_PRESENCIA_MS)
    return () => {
      sigue = false
      clearTimeout(primera)
      clearInterval(reloj)
    }
  }, [comunidad, listaCargada])
  return leido
}

/**
 * Cuándo se vio entrar a cada uno. Quien vuelve después de un corte da señales desde ya, aunque lo último que se leyó
 * de él sea de antes. De los que ya estaban en la primera lista no se sabe.
 */
function usarVistosEntrar(gente: PersonaEnSala[], listaCargada: boolean): Latidos {
  const [vista, setVista] = useState({ gente, listaCargada, llegadas: new Map<string, number>() })
  if (vista.gente !== gente || vista.listaCargada !== listaCargada) {
    const nuevos = vista.listaCargada
      ? gente.filter(({ uid, entro }) => entroDe(uid, vista.gente) !== entro)
      : []
    const ahora = ahoraServidor()
    const llegadas = nuevos.length
      ? new Map([...vista.llegadas, ...nuevos.map(({ uid }) => [uid, ahora] as const)])
      : vista.llegadas
    setVista({ gente, listaCargada, llegadas })
    return llegadas
  }
  return vista.llegadas
}

function masRecientes(unos: Latidos, otros: Latidos): Latidos {
  const juntos = new Map(unos)
  for (const [uid, latido] of otros) juntos.set(uid, Math.max(latido, juntos.get(uid) ?? 0))
  return juntos
}

function usarAhora(siguiendo: boolean): number {
  const [ahora, setAhora] = useState(ahoraServidor)
  useEffect(() => {
    if (!siguiendo) return
    const refrescar = () => setAhora(ahoraServidor())
    refrescar()
    const reloj = setInterval(refrescar, REFRESCO_MS)
    return () => clearInterval(reloj)
  }, [siguiendo])
  return ahora
}
