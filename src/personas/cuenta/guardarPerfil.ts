import type { DocumentData } from 'firebase/firestore'
import { nube } from '../../nube/nube.ts'
import { sinTildes } from '../../shell/textos.ts'
import { avisarEvento } from '../../shell/uso.ts'
import { confirmadoAqui } from './edad.ts'
import { fotoDe } from './fotos.ts'
import { nombreBonito } from './nombreBonito.ts'
import { leerPerfil, PERFIL, type PerfilUsuario, perfilDe } from './perfil.ts'

export interface Cifras {
  racha: number
  diasEnPie: number
  cumplidos: number
}

/** Lo que la persona escribe en su perfil. Sus cifras se publican aparte. */
export type PerfilEscrito = Omit<PerfilUsuario, 'desde' | 'mayorDeEdad' | keyof Cifras>

/**
 * Guarda el perfil y, a la vez, reserva su nombre de usuario y suelta el que tenía. Falla con «nombre-ocupado» si ya
 * es de otro.
 */
export async function guardarPerfil(perfil: PerfilEscrito) {
  const { bd, doc, runTransaction } = await nube()
  const { uid, usuario } = perfil
  const nombre = nombreBonito(perfil.nombre)
  let estrena = false

  const guardado = await runTransaction(bd, async transaccion => {
    const documento = doc(bd, 'usuarios', uid)
    const antes = (await transaccion.get(documento)).data()
    estrena = !antes?.usuario
    if (usuario !== antes?.usuario) {
      const reserva = doc(bd, 'handles', usuario)
      const suyo = (await transaccion.get(reserva)).data()
      if (suyo && suyo.uid !== uid) throw new Error('nombre-ocupado')
      transaccion.set(reserva, { uid })
      if (antes?.usuario) transaccion.delete(doc(bd, 'handles', antes.usuario))
    }
    const nuevo = aDocumento({ ...perfil, nombre }, antes)
    transaccion.set(documento, nuevo)
    return nuevo
  })

  if (estrena) avisarEvento('registro', 'creó su cuenta en Pradelo')
  leerPerfil.poner(perfilDe(uid, guardado), uid)
  fotoDe.poner(perfil.foto ?? '', uid)
  // De lo que escribe una transacción no queda copia en el aparato: sin leerlo ahora, sin red se vería el de antes.
  leerPerfil
    .conVigencia(0)(uid)
    .catch(() => {})
}

/** De lo que había sigue cuándo llegó la persona y cuándo dijo ser mayor de edad. */
function aDocumento(perfil: PerfilEscrito, antes: DocumentData = {}): DocumentData {
  const nuevo = PERFIL.escribir({
    ...perfil,
    desde: antes.desde ?? Date.now(),
    mayorDeEdad: antes.mayorDeEdad ?? (confirmadoAqui() || undefined),
  })
  return { ...nuevo, busca: sinTildes(perfil.nombre) }
}

/**
 * Enseña las cifras a los demás, o las borra del servidor si la persona no quiere. Lo que ella eligió no se toca: esto
 * puede llegar tarde, cuando ya haya elegido otra cosa.
 */
export async function publicarCifras(uid: string, cifras: Cifras, muestraRachas: boolean) {
  const { bd, deleteField, doc, updateDoc } = await nube()
  const { racha, diasEnPie, cumplidos } = cifras
  const ninguna = { racha: deleteField(), diasEnPie: deleteField(), cumplidos: deleteField() }
  await updateDoc(doc(bd, 'usuarios', uid), muestraRachas ? { racha, diasEnPie, cumplidos } : ninguna)
}
