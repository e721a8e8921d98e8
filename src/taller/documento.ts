import { escuchar, nube } from '../nube/nube.ts'
import { type Campo, type De, forma, numero, texto } from '../shell/forma.ts'
import { entero, registroSiHay } from '../shell/formaDeDentro.ts'
import { RELOJ, type RelojTaller } from './reloj.ts'

const siHay = registroSiHay(RELOJ)
const relojONinguno: Campo<RelojTaller | null> = {
  leer: valor => siHay.leer(valor) ?? null,
  escribir: valor => valor && RELOJ.escribir(valor),
  lleno: RELOJ.lleno,
}

/** La última; la 0 es la bienvenida. */
export const ULTIMA = 6
const actividad: Campo<number> = {
  ...entero,
  leer(valor) {
    const cual = entero.leer(valor)
    return cual >= 0 && cual <= ULTIMA ? cual : 0
  },
  lleno: ULTIMA,
}

/** Por dónde va el taller de una sala, `tallerSala/{canal}`. Si no existe, no hay taller. */
export const TALLER_SALA = forma({
  actividad,
  /** Cuándo se puso esta actividad, según el servidor. Cada paso estrena uno, aunque sea a la misma. */
  desde: numero,
  quien: texto(128),
  reloj: relojONinguno,
})
export type TallerSala = De<typeof TALLER_SALA>

/** Avisa con null mientras no hay taller, y también si no se puede saber. */
export function escucharTaller(canal: string, avisar: (taller: TallerSala | null) => void): () => void {
  const ninguno = () => avisar(null)
  return escuchar(
    ({ bd, doc, onSnapshot }) =>
      onSnapshot(
        doc(bd, 'tallerSala', canal),
        foto => {
          // Lo que este teléfono recuerda puede ser un taller que ya terminó.
          if (!foto.metadata.fromCache) avisar(foto.exists() ? TALLER_SALA.leer(foto.data()) : null)
        },
        ninguno,
        { includeMetadataChanges: true },
      ),
    ninguno,
  )
}

/** Cambia el que haya; con null termina, y sin nada sigue igual. Pasa ahora o falla: más tarde ya no vendría al caso. */
export async function cambiarTaller(
  canal: string,
  cambiar: (taller: TallerSala | null) => TallerSala | null | undefined,
) {
  const { bd, doc, runTransaction } = await nube()
  const documento = doc(bd, 'tallerSala', canal)
  await runTransaction(bd, async transaccion => {
    const foto = await transaccion.get(documento)
    const taller = cambiar(foto.exists() ? TALLER_SALA.leer(foto.data()) : null)
    if (taller) transaccion.set(documento, TALLER_SALA.escribir(taller))
    else if (taller === null) transaccion.delete(documento)
  })
}
