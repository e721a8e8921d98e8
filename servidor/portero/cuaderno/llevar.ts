import type { DatabaseSync } from 'node:sqlite'
import { claveEnCaracas } from '../../../src/shell/fechas.ts'
import type { Base } from '../../tipos.ts'
import { LIMITES } from '../limites.ts'
import { Negativa } from '../negativa.ts'
import type { Visita } from '../portero.ts'
import { olvidarExcluidos } from '../timbre.ts'
import { peticionesDeAlarmas } from './alarmas.ts'
import { peticionesDeAyuda } from './ayuda.ts'
import { peticionesDelBuzon } from './buzon.ts'
import { peticionesDeCelulas } from './celulas.ts'
import { peticionesDeComentarios } from './comentarios.ts'
import { abrirCuaderno } from './cuaderno.ts'
import { limpiarFallos } from './fallos.ts'
import { leerPase, peticionesDeMetricas } from './metricas.ts'
import { peticionesDeOracion } from './peticiones.ts'
import { peticionesDePrivados } from './privados.ts'

type Peticion = (cuerpo: Record<string, unknown>, llegada: number, visita: Visita) => object

const MINUTO_MS = 60_000
const HORA_MS = 60 * MINUTO_MS

/** Tiene al día el cuaderno: lo que mide el propio servidor, lo que le cuentan los teléfonos y lo que ya no toca guardar. */
export function llevarCuaderno(
  almacen: DatabaseSync,
  base: Pick<Base, 'leer' | 'listar' | 'ultimos' | 'escribir' | 'existe' | 'seguir' | 'tomarUso'>,
  clave: Buffer,
) {
  const cuaderno = abrirCuaderno(almacen)
  /** Minutos de voz desde la última vez que se apuntaron, por persona y sala. */
  let voz = new Map<string, { uid: string; canal: string; minutos: number }>()
  let recados = new Map<string, number>()
  let minuto = Date.now()
  let hora = 0

  /** Lo que se mide aquí se apunta junto, una vez por minuto: así no hay un viaje al disco por cada cosa. */
  const apuntar = () => cuaderno.deUnaVez(apuntarLoMedido)
  function apuntarLoMedido() {
    const dia = claveEnCaracas(new Date())
    const hablado = [...voz.values()]
    voz = new Map()
    const minutosVoz = hablado.reduce((total, { minutos }) => total + minutos, 0)
    cuaderno.sumar(dia, '', [
      ...base.tomarUso(),
      ...(minutosVoz ? [['minutosVoz', minutosVoz] as const] : []),
    ])
    for (const { uid, canal, minutos } of hablado) cuaderno.sumar(dia, uid, [[`v:${canal}`, minutos]])
  }

  function limpiar() {
    cuaderno.deUnaVez(() => cuaderno.limpiar(base.existe))
    limpiarFallos(base)
    olvidarExcluidos(base)
  }

  const quienEs = ({ pase }: Record<string, unknown>, { persona }: Visita) =>
    persona?.uid ?? leerPase(clave, pase, base.existe)

  const deOracion = peticionesDeOracion(cuaderno, base)
  const peticiones: Record<string, Peticion> = {
    ...deOracion.peticiones,
    ...peticionesDeMetricas(cuaderno, clave, quienEs),
    ...peticionesDeAlarmas(cuaderno, base),
    ...peticionesDeComentarios(cuaderno, base),
    ...peticionesDeCelulas(cuaderno, base),
    ...peticionesDelBuzon(cuaderno, base, quienEs, () => {
      apuntar()
      cuaderno.limpiar(base.existe)
    }),
  }

  return {
    peticiones: {
      ...Object.fromEntries(
        Object.entries(peticiones).map(([ruta, atender]): [string, Peticion] => [
          ruta,
          (...pedido) => cuaderno.deUnaVez(() => atender(...pedido)),
        ]),
      ),
      // Escriben también en la base, y lo que dicen que llegó no se pierde con la luz.
      '/avisar-peticion': deOracion.peticiones['/avisar-peticion'],
      ...(peticionesDeAyuda(cuaderno, base) as Record<string, Peticion>),
      ...peticionesDePrivados(cuaderno, base),
    },
    vino(uid: string) {
      try {
        cuaderno.vino(uid)
      } catch (error) {
        sinApuntar(error)
      }
    },

    hablo(uid: string, canal: string, ms: number) {
      const suyo = voz.get(`${uid}|${canal}`) ?? { uid, canal, minutos: 0 }
      voz.set(`${uid}|${canal}`, { ...suyo, minutos: suyo.minutos + ms / MINUTO_MS })
    },

    /** Lo que puede mandar cualquiera, también sin cuenta, tiene un ritmo. */
    frenar({ persona, desde }: Visita) {
      const quien = persona?.uid ?? desde
      const veces = (recados.get(quien) ?? 0) + 1
      recados.set(quien, veces)
      if (veces > LIMITES.recadosPorMinuto)
        throw new Negativa(429, 'demasiadas', 'Son demasiadas a la vez. Prueba dentro de un minuto.')
    },

    ronda() {
      const ahora = Date.now()
      if (ahora - minuto < MINUTO_MS) return
      minuto = ahora
      recados = new Map()
      try {
        apuntar()
        if (ahora - hora < HORA_MS) return
        hora = ahora
        limpiar()
      } catch (error) {
        sinApuntar(error)
      }
    },

    cerrar() {
      deOracion.soltar()
      apuntar()
    },
  }
}

/** Con el disco lleno las salas siguen, aunque falten cifras. */
function sinApuntar(error: unknown) {
  console.error('No se pudo llevar el cuaderno:', error)
}
