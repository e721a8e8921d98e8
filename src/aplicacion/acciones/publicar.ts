import { create } from 'zustand'
import { cambiarNota } from '../../documento/notas.ts'
import type { NotaDiario } from '../../documento/tipos.ts'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { comoFallo } from '../../personas/cuenta/comoFallo.ts'
import { despublicarNota, leerNota, publicarNota } from '../../personas/muro/notas.ts'
import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import { fraseDeFallo } from '../../shell/errores.ts'

/** Los ids de las notas que ahora mismo van o vuelven del muro. */
export const usarNotasEnCamino = create<string[]>(() => [])

/** Lo que lee su autor si la publica otra vez sin cambiarla. */
const RETIRADA = {
  'nota-retirada':
    'Quien cuida el muro retiró estas palabras, y así no vuelven a salir. En tu diario siguen. Si lo dices de otra manera, puedes publicarlo.',
}

/** Publica una nota recién escrita fuera del diario. Si no se puede, allí está. */
export const publicarNotaDelDiario = (nota: NotaDiario) =>
  publicar(nota, fallo =>
    fraseDeFallo(fallo, SIN_PUBLICAR, 'No se pudo publicar. Está guardada en tu diario.'),
  )

const SIN_PUBLICAR = {
  'sin-cuenta': 'Sin cuenta no se puede publicar. Está guardada en tu diario.',
  'sin-perfil': 'Te falta el perfil. La nota está guardada en tu diario.',
  ...RETIRADA,
}

/** La publica quien la está viendo en su diario. */
export const publicarDesdeElDiario = (nota: NotaDiario) =>
  publicar(nota, fallo =>
    fraseDeFallo(
      fallo,
      {
        'sin-cuenta': 'Para publicar hace falta entrar: Más → Mi cuenta.',
        'sin-perfil': 'Primero completa tu perfil en Más → Mi cuenta.',
        ...RETIRADA,
      },
      `No se ha publicado. ${comoFallo(fallo)}`,
    ),
  )

function publicar(nota: NotaDiario, porQueNo: (fallo: unknown) => string) {
  return enCamino(nota, async () => {
    // Desde antes de enviarla: si la página se cierra a medias, mejor creerla pública que creerla privada.
    cambiarNota(nota.id, { publica: true })
    try {
      await publicarNota(nota)
      mostrarMensaje('Publicada. Cualquiera puede leerla.')
    } catch (fallo) {
      cambiarNota(nota.id, { publica: nota.publica })
      // Dice también qué se puede hacer: se lee con más calma.
      mostrarMensaje(porQueNo(fallo), 9000)
    }
  })
}

export function retirarDelMuro(nota: NotaDiario) {
  return enCamino(nota, async () => {
    try {
      await despublicarNota(nota.id)
      cambiarNota(nota.id, { publica: false })
      mostrarMensaje('Retirada del muro.')
    } catch (fallo) {
      mostrarMensaje(fraseDeFallo(fallo, SIN_RETIRAR, `Sigue publicada. ${comoFallo(fallo)}`))
    }
  })
}

/** Las últimas que se publicaron: de las de antes ya se supo. */
const SE_REVISAN = 10

/** Quien modera puede haber retirado alguna: el diario deja de llamarla pública. Sin red no se sabe, y sigue como estaba. */
export async function revisarLasPublicadas() {
  const enCamino = usarNotasEnCamino.getState()
  const publicadas = (leerDocumento().notas ?? []).filter(
    ({ id, publica }) => publica && !enCamino.includes(id),
  )
  await Promise.allSettled(
    publicadas.slice(0, SE_REVISAN).map(async ({ id }) => {
      if (!(await leerNota(id))) cambiarNota(id, { publica: false })
    }),
  )
}

const SIN_RETIRAR = {
  'sin-cuenta': 'Para retirarla hace falta entrar: Más → Mi cuenta.',
  'permission-denied': 'La publicaste con otra cuenta: entra con ella para retirarla.',
}

/** Con la misma nota, una cosa cada vez. */
async function enCamino({ id }: NotaDiario, hacer: () => Promise<void>) {
  if (usarNotasEnCamino.getState().includes(id)) return
  usarNotasEnCamino.setState(ids => [...ids, id], true)
  await hacer()
  usarNotasEnCamino.setState(ids => ids.filter(otro => otro !== id), true)
}
