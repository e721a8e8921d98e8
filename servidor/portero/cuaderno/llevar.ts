import type { DatabaseSync } from 'node:sqlite'
import { claveEnCaracas } from '../../../src/shell/fechas.ts'
import { sinPisarse } from '../aSuTiempo.ts'
import type { Visita } from '../atender.ts'
import type { BaseDelPortero } from '../base.ts'
import { abrirCampana } from '../campana.ts'
import { LIMITES } from '../limites.ts'
import { Negativa } from '../negativa.ts'
import { olvidarExcluidos } from '../timbre.ts'
import { peticionesDeAlarmas } from './alarmas.ts'
import { peticionesDeAyuda } from './ayuda.ts'
import { peticionesDelBuzon, peticionesDelDueno } from './buzon.ts'
import { peticionesDeCelulas } from './celulas.ts'
import { peticionesDeComentarios } from './comentarios.ts'
import { abrirCuaderno } from './cuaderno.ts'
import { avisarAQuienDecide, avisarDeLoDecidido } from './decisiones.ts'
import { limpiarFallos } from './fallos.ts'
import { leerPase, peticionesDeMetricas } from './metricas.ts'
import { peticionesDePalabras } from './palabras.ts'
import { medirMaquina } from './panel/maquina.ts'
import type { DeDondeSale } from './panel.ts'
import { peticionesDeOracion } from './peticiones.ts'
import { peticionesDePrivados } from './privados.ts'
import { contarVoz } from './voz.ts'

const MINUTO_MS = 60_000
const HORA_MS = 60 * MINUTO_MS

interface Opciones extends Omit<DeDondeSale, 'cuaderno' | 'base'> {
  almacen: DatabaseSync
  base: Omit<BaseDelPortero, 'personaDe'>
  clave: Buffer
}

/** Tiene al día el cuaderno: lo que mide el propio servidor, lo que le cuentan los teléfonos y lo que ya no toca guardar. */
export function llevarCuaderno(
  { almacen, base, clave, carpeta, versionVigente }: Opciones,
  /** Quita de otro sitio lo de quien ya no tiene cuenta. */
  olvidarTambien: (uid: string) => Promise<void>,
) {
  const cuaderno = abrirCuaderno(almacen)
  const voz = contarVoz()
  let recados = new Map<string, number>()
  let minuto = Date.now()
  let hora = 0

  /** Lo que se mide aquí se apunta junto, una vez por minuto: así no hay un viaje al disco por cada cosa. */
  async function apuntar() {
    const aqui = await medirMaquina(carpeta)
    const uso = await base.tomarUso()
    const dia = claveEnCaracas(new Date())
    cuaderno.deUnaVez(() => {
      cuaderno.sumar(dia, '', uso)
      voz.apuntar(cuaderno, dia)
      for (const { clave, usado } of aqui) cuaderno.alcanzar(dia, clave, usado)
    })
  }

  /** Olvida lo viejo, y a quien ya no tiene cuenta. */
  async function olvidar() {
    const conocidos = cuaderno.conocidos()
    const siguen = await Promise.all(conocidos.map(uid => base.existe(uid)))
    const idos = conocidos.filter((_, puesto) => !siguen[puesto])
    // Antes que de aquí: si no sale, la próxima vez aún se sabe a quién olvidar.
    for (const uid of idos) await olvidarTambien(uid)
    cuaderno.deUnaVez(() => {
      cuaderno.olvidarLoViejo()
      for (const uid of idos) cuaderno.olvidar(uid)
    })
  }

  const cadaMinuto = sinPisarse('llevar el cuaderno', apuntar)
  const cadaHora = [
    sinPisarse('olvidar lo viejo', olvidar),
    sinPisarse('borrar los fallos viejos', () => limpiarFallos(base)),
    sinPisarse('olvidar a los excluidos', () => olvidarExcluidos(base)),
  ]

  const quienEs = async ({ pase }: { pase?: unknown }, { persona }: Visita) =>
    persona?.uid ?? leerPase(clave, pase, uid => base.existe(uid))

  const campana = abrirCampana(base)
  const deOracion = peticionesDeOracion(cuaderno, base, campana)
  const dejarLoDecidido = avisarDeLoDecidido(cuaderno, base, campana)
  const dejarLoQueEspera = avisarAQuienDecide(base, campana)

  return {
    peticiones: {
      ...deOracion.peticiones,
      ...peticionesDeMetricas(cuaderno, clave, quienEs),
      ...peticionesDeAlarmas(cuaderno, base),
      ...peticionesDeAyuda(cuaderno, base, deOracion.alDia, campana),
      ...peticionesDeComentarios(cuaderno, base),
      ...peticionesDeCelulas(cuaderno, base),
      ...peticionesDePrivados(cuaderno, base, campana),
      ...peticionesDePalabras(cuaderno, base),
      ...peticionesDelBuzon(cuaderno, base, quienEs, deOracion.alDia),
      ...peticionesDelDueno({ cuaderno, base, carpeta, versionVigente }, () => apuntar().then(olvidar)),
    },
    vino(uid: string) {
      try {
        cuaderno.vino(uid)
      } catch (error) {
        sinApuntar(error)
      }
    },

    /**
     * Lo que puede mandar cualquiera, también sin cuenta, tiene un ritmo. Leer el buzón lleva el suyo: quien toca la campana de
     * alguien no le quita de lo demás.
     */
    frenar({ persona, desde }: Visita, ruta: string) {
      const quien = `${ruta === '/buzon/leer' ? ruta : ''} ${persona?.uid ?? desde}`
      const veces = (recados.get(quien) ?? 0) + 1
      recados.set(quien, veces)
      if (veces > LIMITES.recadosPorMinuto)
        throw new Negativa(429, 'demasiadas', 'Son demasiadas a la vez. Prueba dentro de un minuto.')
    },

    /** Cada `rondaMs`, con las voces abiertas. */
    ronda(plazas: Iterable<{ uid: string; canal: string }>) {
      void campana.ronda()
      voz.ronda(plazas, LIMITES.rondaMs)
      const ahora = Date.now()
      if (ahora - minuto < MINUTO_MS) return
      minuto = ahora
      recados = new Map()
      void cadaMinuto()
      if (ahora - hora < HORA_MS) return
      hora = ahora
      for (const hacer of cadaHora) void hacer()
    },

    async cerrar() {
      dejarLoDecidido()
      dejarLoQueEspera()
      deOracion.soltar()
      await deOracion.alDia()
      await campana.ronda()
      await cadaMinuto()
    },
  }
}

/** Con el disco lleno las salas siguen, aunque falten cifras. */
function sinApuntar(error: unknown) {
  console.error('No se pudo llevar el cuaderno:', error)
}
