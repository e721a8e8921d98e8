import { type Permiso, permisosDeFicha } from '../../../src/personas/cuenta/permisos.ts'
import { DEVOCIONAL } from '../../../src/shell/comunidades.ts'
import type { Datos } from '../../tipos.ts'
import { siSale } from '../aSuTiempo.ts'
import type { BaseDelPortero } from '../base.ts'
import type { Campana } from '../campana.ts'
import type { Cuaderno } from './cuaderno.ts'
import { enteroDe, textoDe } from './lectura.ts'

interface Decision {
  titulo: string
  texto: string
}
interface SePide {
  /** Quién lo pidió, si no lo dice el id. */
  de?: (datos: Datos) => string
  /** Cuándo se decidió, y lo que escribió quien decidió. */
  en: string
  nota: string
  si: (datos: Datos) => Decision
  no: Decision
}

/** Lo que una persona pide y otra decide. Sólo quien lleva la aplicación puede escribir que sí o que no. */
const SE_PIDE: Record<string, SePide> = {
  [`comunidad/${DEVOCIONAL.id}/solicitudes`]: {
    en: 'decididaEn',
    nota: 'motivo',
    si: () => ({ titulo: `Te dejaron entrar en ${DEVOCIONAL.nombre}`, texto: 'La sala está en Juntos.' }),
    no: {
      titulo: `Todavía no entras en ${DEVOCIONAL.nombre}`,
      texto: 'Puedes pedirlo otra vez en Juntos.',
    },
  },
  postulaciones: {
    en: 'decididaEn',
    nota: 'nota',
    si: () => ({
      titulo: 'Tu registro de moderador está aprobado',
      texto: 'Gracias por decir que sí. Pronto recibes tu célula.',
    }),
    no: {
      titulo: 'Tu registro de moderador no se aprobó',
      texto: 'Si quieres, puedes mandarlo otra vez.',
    },
  },
  solicitudesRacha: {
    de: ({ uid }) => textoDe(uid, 128),
    en: 'resuelta',
    nota: 'respuesta',
    // La de una comunidad sólo vuelve entera si se unió a la que se había roto.
    si: ({ alarma, racha }) => ({
      titulo: alarma || racha ? 'Tu racha volvió' : 'Te devolvieron los días que pediste',
      texto: 'Gracias por contar lo que pasó.',
    }),
    no: { titulo: 'Esta vez no se restauró tu racha', texto: 'Los días que viniste siguen contados.' },
  },
}

/** De lo que se decidió hace más ya se supo: lo que cambie ahora en ese documento es otra cosa. */
const RECIENTE_MS = 86_400_000

/** Lo que espera que alguien decida, y con qué permiso se decide; sin él, quien lleva la aplicación. */
const ESPERA: Record<string, Permiso | undefined> = {
  denuncias: 'borrar',
  postulaciones: undefined,
  solicitudesRacha: undefined,
}

/** A quien le toca decidir se le dice en el momento que hay algo más esperando. Devuelve cómo dejar de hacerlo. */
export function avisarAQuienDecide(
  base: Pick<BaseDelPortero, 'seguir' | 'listar'>,
  campana: Campana,
): () => void {
  const seguidas = Object.entries(ESPERA).map(([coleccion, permiso]) =>
    base.seguir(coleccion, (_id, datos) => {
      if (!datos || (datos.estado ?? 'pendiente') !== 'pendiente') return
      siSale('avisar de lo que espera', async () => {
        const deciden = (await base.listar('moderadores')).filter(({ datos }) =>
          permiso ? permisosDeFicha(datos)?.[permiso] : datos.dueno === true,
        )
        await campana.tocar(deciden.map(({ id }) => id))
      })
    }),
  )
  return () => {
    for (const soltar of seguidas) soltar()
  }
}

/** A quien pidió algo le queda en su buzón lo que se decidió. Devuelve cómo dejar de hacerlo. */
export function avisarDeLoDecidido(
  cuaderno: Cuaderno,
  base: Pick<BaseDelPortero, 'seguir'>,
  campana: Campana,
): () => void {
  const seguidas = Object.entries(SE_PIDE).map(([coleccion, sePide]) =>
    base.seguir(coleccion, (id, datos) => {
      const quien = datos && (sePide.de?.(datos) ?? id)
      const en = enteroDe(datos?.[sePide.en], Number.MAX_SAFE_INTEGER)
      const esSi = datos?.estado === 'aprobada'
      if (!quien || !(esSi || datos.estado === 'rechazada') || Math.abs(Date.now() - en) > RECIENTE_MS) return
      const { titulo, texto } = esSi ? sePide.si(datos) : sePide.no
      const nota = textoDe(datos[sePide.nota], 300)
      const aviso = {
        id: `decidido-${id}-${en}`,
        tipo: 'aviso',
        titulo,
        texto: nota ? `«${nota}»\n\n${texto}` : texto,
        en,
      }
      try {
        cuaderno.deUnaVez(() => {
          cuaderno.avisar(aviso, quien)
        })
        siSale('avisar de lo decidido', () => campana.tocar([quien]))
      } catch (error) {
        console.error('No se pudo avisar de lo decidido:', error)
      }
    }),
  )
  return () => {
    for (const soltar of seguidas) soltar()
  }
}
