import { claveEnCaracas, sumarDiasAClave } from '../../../src/shell/fechas.ts'
import type { Contador, TipoDeEvento } from '../../../src/shell/uso.ts'
import { firmar, leerFirmado } from '../firma.ts'
import { Negativa } from '../negativa.ts'
import type { Visita } from '../portero.ts'
import type { Cuaderno } from './cuaderno.ts'
import { enteroDe, paresDe, textoDe } from './lectura.ts'

const DIA_MS = 86_400_000

/**
 * Lo que un teléfono puede contar de sí, y lo más que cabe en un informe: nadie le pone al panel un número a su gusto.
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
export function leerPase(clave: Buffer, pase: unknown, existe: (uid: string) => boolean): string {
  const { uid = '', dia } = leerFirmado<Pase>(clave, 'uso', pase) ?? {}
  return dia === claveEnCaracas(new Date()) && existe(uid) ? uid : ''
}

export function peticionesDeMetricas(
  cuaderno: Cuaderno,
  clave: Buffer,
  quienEs: (cuerpo: Record<string, unknown>, visita: Visita) => string,
) {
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
    '/metricas/consumo'(cuerpo: Record<string, unknown>, _llegada: number, visita: Visita) {
      const hoy = claveEnCaracas(new Date())
      const uid = quienEs(cuerpo, visita)
      if (!uid && cuerpo.pase) throw new Negativa(401, 'pase-caducado', 'Vuelve a entrar con tu cuenta.')
      // Lo de ayer que no salió a tiempo sigue siendo de ayer.
      const dia = diaReciente(cuerpo.dia) ? cuerpo.dia : hoy
      const campos = paresDe(cuerpo.campos, 20).flatMap(([nombre, valor]) => {
        const tope = Object.hasOwn(TOPES, nombre) ? TOPES[nombre as Contador] : 0
        return typeof valor === 'number' && valor > 0 && tope
          ? [[nombre, Math.min(valor, tope)] as const]
          : []
      })
      cuaderno.sumar(dia, uid, campos)
      if (!uid) return {}

      cuaderno.vino(uid)
      const usos = paresDe(cuerpo.usos, 80).flatMap(([nombre, veces]) =>
        /^[a-z0-9:_-]{2,40}$/.test(nombre) && enteroDe(veces, 1000)
          ? [[`u:${nombre}`, enteroDe(veces, 1000)] as const]
          : [],
      )
      if (cuaderno.cuantasCifras(dia, uid) < POR_PERSONA) cuaderno.sumar(dia, uid, usos)
      apuntarEventos(uid, cuerpo.eventos)
      const permisos = paresDe(cuerpo.permisos, 10).filter(
        (par): par is [string, boolean] => PERMISOS.includes(par[0]) && typeof par[1] === 'boolean',
      )
      if (permisos.length) cuaderno.apuntarPermisos(uid, Object.fromEntries(permisos))
      return { pase: firmar(clave, 'uso', { uid, dia: hoy } satisfies Pase) }
    },

    '/metricas/evento'({ tipo, detalle }: Record<string, unknown>, llegada: number, { persona }: Visita) {
      if (persona) apuntarEventos(persona.uid, [[tipo, detalle, llegada]])
      return {}
    },

    '/metricas/reporte'(cuerpo: Record<string, unknown>, en: number, { persona }: Visita) {
      cuaderno.apuntarReporte({
        id: textoDe(cuerpo.id, 60) || `r${en}`,
        uid: persona?.uid ?? '',
        texto: textoDe(cuerpo.texto, 600),
        aparato: textoDe(cuerpo.aparato, 80),
        version: textoDe(cuerpo.version, 40),
        capturas: enteroDe(cuerpo.capturas, 3),
        estado: 'nuevo',
        en,
      })
      return {}
    },
  }
}

function diaReciente(dia: unknown): dia is string {
  const hoy = claveEnCaracas(new Date())
  return [0, 1, 2, 3, 4, 5, 6, 7].some(hace => dia === sumarDiasAClave(hoy, -hace))
}
