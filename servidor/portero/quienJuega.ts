import { DE_JUEGOS } from '../../src/salas/canales.ts'
import { nombreDe } from './admision.ts'
import { crearOrden, siSale } from './aSuTiempo.ts'
import type { BaseDelPortero } from './base.ts'

/**
 * Quién está en cada sala de juegos, apuntado en la base: las reglas no ven los enchufes, y así nadie da por ido a quien sigue ni
 * acaba lo que otros juegan sin estar con ellos.
 */
export function apuntarQuienJuega(
  base: Pick<BaseDelPortero, 'leer' | 'cambiar'>,
  /** Tiene abierta la sala, y su teléfono contesta. */
  estaAqui: (uid: string, canal: string) => boolean,
) {
  const enOrden = crearOrden()

  return (uid: string, canal: string) => {
    if (!canal.startsWith(DE_JUEGOS)) return
    const marca = `frasePalabra/${canal}/jugadores/${uid}`
    void siSale('apuntar quién juega', () =>
      enOrden(marca, async () => {
        const nombre = estaAqui(uid, canal) && (await nombreDe(base, uid))
        await base.cambiar({
          [marca]: () => (estaAqui(uid, canal) ? { nombre, en: Date.now() } : undefined),
        })
      }),
    )
  }
}
