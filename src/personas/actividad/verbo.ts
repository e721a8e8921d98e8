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

/** Lo que hizo, para leerlo tras su nombre: «Marta» «resaltó» «Juan 3:16». De lo que no se conoce no se dice nada. */
export function verboDeActividad({ tipo, ref, fuente = '', valor = 0, total = 0 }: Hecho): {
  verbo: string
  que?: string
} {
  switch (tipo) {
    case 'resalto':
      return { verbo: 'resaltó', que: ref }
    case 'gusta':
      return { verbo: 'le gustó', que: ref }
    case 'insignia':
      return { verbo: 'ganó la insignia', que: nombreDeInsignia(valor) }
    case 'racha':
      return { verbo: `lleva ${valor} días seguidos`, que: FUENTES_RACHA.get(fuente) }
    case 'plan':
      return { verbo: total && valor >= total ? 'terminó el plan' : 'avanzó en el plan', que: ref }
    case 'comunidad':
      return { verbo: 'se unió a', que: ref }
    case 'devocional':
      return { verbo: 'completó el devocional', que: ref }
    case 'testimonio':
      return { verbo: 'cuenta que', que: '¡Dios respondió! 🙌' }
    default:
      return { verbo: '' }
  }
}

function nombreDeInsignia(valor: number): string {
  const insignia = insigniaDeDias(valor)
  return insignia ? `${insignia.piedra} · ${insignia.dias} días` : `${valor} días`
}
