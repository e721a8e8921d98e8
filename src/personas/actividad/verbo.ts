import { insigniaDeDias } from './insignias.ts'
import type { EntradaActividad } from './leer.ts'

/** Dónde se llevan los días seguidos, por la `fuente` de la entrada. */
const FUENTES_RACHA = new Map([
  ['devocional', 'en el devocional'],
  ['biblia', 'leyendo la Biblia'],
  ['disciplina', 'cumpliendo su rutina'],
  ['oracion', 'en Oración y ayuno'],
  ['plan', 'en un plan personal'],
])

type Hecho = Pick<EntradaActividad, 'tipo' | 'ref' | 'fuente' | 'valor' | 'total'>

/**
 * Lo que hizo, para leerlo tras su nombre: «Marta» «resaltó» «Juan 3:16»; o tras «Tú», si `mio`. De lo que no se conoce
 * no se dice nada.
 */
export function verboDeActividad(
  { tipo, ref, fuente = '', valor = 0, total = 0 }: Hecho,
  mio = false,
): { verbo: string; que?: string } {
  const dicho = (suyo: string, tuyo: string) => (mio ? tuyo : suyo)
  switch (tipo) {
    case 'resalto':
      return { verbo: dicho('resaltó', 'resaltaste'), que: ref }
    case 'gusta':
      return { verbo: dicho('le gustó', 'te gustó'), que: ref }
    case 'insignia':
      return { verbo: dicho('ganó la insignia', 'ganaste la insignia'), que: nombreDeInsignia(valor) }
    case 'racha':
      return { verbo: `${dicho('lleva', 'llevas')} ${valor} días seguidos`, que: FUENTES_RACHA.get(fuente) }
    case 'plan':
      return {
        verbo:
          total && valor >= total
            ? dicho('terminó el plan', 'terminaste el plan')
            : dicho('avanzó en el plan', 'avanzaste en el plan'),
        que: ref,
      }
    case 'comunidad':
      return { verbo: dicho('se unió a', 'te uniste a'), que: ref }
    case 'devocional':
      return { verbo: dicho('completó el devocional', 'completaste el devocional'), que: ref }
    case 'testimonio':
      return { verbo: dicho('cuenta que', 'cuentas que'), que: '¡Dios respondió! 🙌' }
    default:
      return { verbo: '' }
  }
}

function nombreDeInsignia(valor: number): string {
  const insignia = insigniaDeDias(valor)
  return insignia ? `${insignia.piedra} · ${insignia.dias} días` : `${valor} días`
}
