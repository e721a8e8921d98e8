import { claveEnCaracas } from '../../../src/shell/fechas.ts'
import type { Contador, TipoDeEvento } from '../../../src/shell/uso.ts'
import type { Atiende, Visita } from '../atender.ts'
import { firmar, leerFirmado } from '../firma.ts'
import { Negativa } from '../negativa.ts'
import type { Cuaderno } from './cuaderno.ts'
import { enteroDe, esReciente, paresDe, textoDe } from './lectura.ts'

const DIA_MS = 86_400_000

/**
 * Lo que un teléfono puede contar de sí, y lo más que cabe en un informe, y de una persona en un día: nadie le pone al panel un número a su gusto.
 * Los minutos de voz y lo que se lee de la base no están: los cuenta el servidor.
 */
const TOPES: Record<Contador, number> = {
  fallosApp: 100,
  cierresFondo: 200,
  mbCodigo: 100,
  vozSalidaTemprana: 100,
  vozUnionOk: 100,
  vozUnionMs: 60 * 60_000,
  vozUnionFallo: 100,
}
const EVENTOS: TipoDeEvento[] = ['registro', 'union', 'alarma', 'conexion', 'actualizacion', 'biblia']
const PERMISOS = ['avisos', 'exactas', 'bateria', 'pantalla', 'noMolestar', 'microfono']
/** Cosas distintas que se apuntan de una persona en un día. */
const POR_PERSONA = 150

/** El token de sesión pesa un kilobyte: tras el primer informe del día basta con esto. */
interface Pase {
  uid: string
  dia: string
}

/** De quién es el pase, si es de hoy y esa cuenta sigue ahí; si no, de nadie. */
export async function leerPase(
  clave: Buffer,
  pase: unknown,
  existe: (uid: string) => Promise<boolean>,
): Promise<string> {
  const { uid = '', dia } = leerFirmado<Pase>(clave, 'uso', pase) ?? {}
  return dia === claveEnCaracas(new Date()) && (await existe(uid)) ? uid : ''
}

type Ruta = '/metricas/consumo' | '/metricas/evento' | '/metricas/reporte'

export function peticionesDeMetricas(
  cuaderno: Cuaderno,
  clave: Buffer,
  quienEs: (pide: { pase?: unknown }, visita: Visita) => Promise<string>,
): Atiende<Ruta> {
  function apuntarEventos(uid: string, eventos: unknown) {
    if (!Array.isArray(eventos)) return
    for (const evento of eventos.slice(0, 60)) {
      const [tipo, detalle, en] = Array.isArray(evento) ? evento : []
      // El reloj del teléfono puede ir mal: aquí no pasa nada mañana, ni hace un mes.
      const momento = Math.max(Math.min(Number(en) || Date.now(), Date.now()), Date.now() - 7 * DIA_MS)
      if (EVENTOS.includes(tipo))
        cuaderno.apuntarEvento(uid, tipo, textoDe(detalle, 120), Math.floor(momento))
    }
  }

  return {
    async '/metricas/consumo'(pide, visita) {
      const hoy = claveEnCaracas(new Date())
      const uid = await quienEs(pide, visita)
      if (!uid && pide.pase) throw new Negativa(401, 'pase-caducado', 'Vuelve a entrar con tu cuenta.')
      // Lo de ayer que no salió a tiempo sigue siendo de ayer.
      const dia = esReciente(pide.dia, 7) ? pide.dia : hoy
      const campos = paresDe(pide.campos, 20).flatMap(([nombre, valor]) => {
        const tope = Object.hasOwn(TOPES, nombre) ? TOPES[nombre as Contador] : 0
        return typeof valor === 'number' && valor > 0 && tope
          ? [[nombre, Math.min(valor, tope)] as const]
          : []
      })
      const usos = paresDe(pide.usos, 80).flatMap(([nombre, veces]) =>
        /^[a-z0-9:_-]{2,40}$/.test(nombre) && enteroDe(veces, 1000)
          ? [[`u:${nombre}`, enteroDe(veces, 1000)] as const]
          : [],
      )
      const permisos = paresDe(pide.permisos, 10).filter(
        (par): par is [string, boolean] => PERMISOS.includes(par[0]) && typeof par[1] === 'boolean',
      )
      cuaderno.deUnaVez(() => {
        // Sin cuenta son muchos teléfonos juntos.
        cuaderno.sumar(dia, uid, campos, uid ? TOPES : {})
        if (!uid) return
        cuaderno.vino(uid)
        if (cuaderno.cuantasCifras(dia, uid) < POR_PERSONA) cuaderno.sumar(dia, uid, usos)
        apuntarEventos(uid, pide.eventos)
        if (permisos.length) cuaderno.apuntarPermisos(uid, Object.fromEntries(permisos))
      })
      return uid ? { pase: firmar(clave, 'uso', { uid, dia: hoy } satisfies Pase) } : {}
    },

    async '/metricas/evento'({ tipo, detalle }, { persona, en }) {
      if (!persona) return
      cuaderno.deUnaVez(() => {
        apuntarEventos(persona.uid, [[tipo, detalle, en]])
      })
    },

    async '/metricas/reporte'(pide, { persona, en }) {
      const reporte = {
        id: textoDe(pide.id, 60) || `r${en}`,
        uid: persona?.uid ?? '',
        correo: persona?.correo,
        texto: textoDe(pide.texto, 600),
        aparato: textoDe(pide.aparato, 80),
        version: textoDe(pide.version, 40),
        capturas: enteroDe(pide.capturas, 3),
        estado: 'nuevo',
        en,
      }
      cuaderno.deUnaVez(() => {
        cuaderno.apuntarReporte(reporte)
      })
    },
  }
}
