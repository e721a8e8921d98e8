import { contarLecturaBiblica } from '../../bibliaApp/lecturaBiblica.ts'
import { escucharMiembros } from '../../comunidad/comunidades/membresia.ts'
import { anotarFallo } from '../../shell/fallos.ts'
import {
  comunidadDe,
  type EnSala,
  enSala,
  estaDentro,
  estaSiguiendo,
  miPersona,
  poner,
} from '../enSala/estado.ts'
import { mientras, tras } from '../enSala/mientras.ts'
import { recibirSoloA } from '../motor/motorSala.ts'
import { gruposEnMarcha } from '../subgrupos/quien.ts'
import { oidoEn } from '../voz/conexion.ts'
import { aQuienOigo } from './aQuienOigo.ts'
import { pasarSolo } from './mandos.ts'
import { llevarOrden } from './orden.ts'
import { dirige, type FaltaDelLector, faltaDelLector, hayLectura, puedeLeerEn, seLee } from './quien.ts'

/** Recién cambiado el turno los mandos esperan: quien toca tarde no pasa también el siguiente. */
const CALMA_MS = 1500
const CALLADO_MS = 45_000

/** Lo que se espera antes de dar el turno a otro: quien se fue puede estar volviendo. */
const ESPERA_MS: Record<Exclude<FaltaDelLector, ''>, number> = {
  nadie: 800,
  fuera: 10_000,
  caido: 4000,
  escucha: 1500,
  silenciado: 1500,
  nomiembro: 1500,
}

/** Lo que la lectura hace sin que nadie toque nada. */
export function llevarLectura() {
  llevarOrden()

  // El portero ya dice quién no es de la comunidad.
  mientras(
    sala =>
      sala.loCuenta === 'base' &&
      hayLectura(sala) &&
      dirige(sala) &&
      estaSiguiendo(sala) &&
      comunidadDe(sala).id,
    (comunidad, sigue) => {
      const soltar = escucharMiembros(comunidad, miembros => sigue() && poner({ miembros }))
      return [soltar, () => poner({ miembros: undefined })]
    },
  )

  mientras(
    sala => {
      const falta = faltaDelLector(sala)
      return loVigilo(sala) && falta && ([falta, turnoDe(sala)] as const)
    },
    ([falta], sigue) => {
      let dejar = () => {}
      const pasarLuego = () => {
        dejar = tras(ESPERA_MS[falta], async () => {
          if (!(await pasarSolo()) && sigue()) pasarLuego()
        })
      }
      pasarLuego()
      return () => dejar()
    },
  )

  mientras(turnoDe, desde => {
    const visto = Date.now()
    return [
      tras(CALMA_MS, () => poner({ turnoAsentado: desde })),
      tras(CALLADO_MS, () => {
        if (oidoEn(lectorUid(enSala.getState())) < visto) poner({ turnoCallado: desde })
      }),
    ]
  })
  mientras(
    sala => sala.turnoCallado && sala.oidos.includes(lectorUid(sala)),
    () => poner({ turnoCallado: undefined }),
  )

  mientras(
    sala => [JSON.stringify(aQuienOigo(sala))],
    ([oidos]) => recibirSoloA(JSON.parse(oidos)),
  )
  mientras(
    ({ canal }) => canal,
    () => () => recibirSoloA(null),
  )

  // La página se marca, para que nada tape lo que se lee. Tras seguirlo un rato, hoy se leyó la Biblia.
  mientras(
    sala => seLee(sala) && estaSiguiendo(sala),
    () => {
      const { dataset } = document.documentElement
      dataset.leyendo = '1'
      return [tras(30_000, contarLecturaBiblica), () => void delete dataset.leyendo]
    },
  )

  let apuntado = false
  mientras(
    // A quien sólo escucha no le falta: el texto es de la comunidad.
    sala =>
      !apuntado && estaDentro(sala) && seLee(sala) && !sala.dia && !miPersona(sala)?.oyente && sinTexto(sala),
    como =>
      tras(15_000, () => {
        apuntado = true
        anotarFallo(new Error(`lectura sin texto 15 s · ${como}`), 'sala-lectura')
      }),
  )
}

const turnoDe = ({ ficha }: EnSala) => ficha?.lectura?.desde
const lectorUid = ({ ficha }: EnSala) => ficha?.lectura?.lectorUid ?? ''

/** Con la lista parada no se sabe quién se fue: no se quita el turno a nadie. */
function loVigilo(sala: EnSala): boolean {
  const { listaAlDia, orden } = sala
  const vigilo = estaDentro(sala) && dirige(sala) && listaAlDia && !gruposEnMarcha(sala)
  return vigilo && (orden?.lista ?? []).some(puedeLeerEn(sala))
}

/** En qué quedó lo que falta, para quien lo arregle. */
function sinTexto({ ficha, orden, faltaOrden, faltaDia }: EnSala): string {
  const conOrden = faltaOrden ?? (orden ? 'ok' : 'vacío')
  const { dia, trozo } = ficha?.lectura ?? {}
  return `orden=${conOrden} · devocional=${faltaDia ?? 'cargando'} · día ${dia} trozo ${trozo}`
}
