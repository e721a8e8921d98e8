import { useState } from 'react'
import { cambiarNota } from '../../documento/notas.ts'
import { miUid } from '../../nube/sesion.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { fraseDeFallo } from '../../shell/errores.ts'
import { puedoModerar } from '../cuenta/moderar.ts'
import { bloquear, denunciarNota, leerBloqueados } from './convivencia.ts'
import { despublicarNota, leerMuro, type NotaMuro } from './notas.ts'

async function traerMuro() {
  const [notas, bloqueados, yo, modera] = await Promise.all([
    leerMuro(),
    leerBloqueados(),
    miUid(),
    puedoModerar('borrar'),
  ])
  return { notas, bloqueados, yo, modera }
}

/** Lo que se dice al acabar. */
interface Frases {
  hecho: string
  sinCuenta?: string
  fallo: string
}

/** Las notas del muro, sin las de quien no se quiere ver, y lo que se puede hacer con ellas. */
export function usarMuroDeNotas() {
  const [trayendo, setTrayendo] = useState(true)
  const { fase, valor, cambiar, repetir } = usarCarga(() => traerMuro().finally(() => setTrayendo(false)), [])
  const [enCamino, setEnCamino] = useState<string[]>([])

  async function hacer({ id }: NotaMuro, pedir: () => Promise<void>, { hecho, sinCuenta, fallo }: Frases) {
    setEnCamino(ids => [...ids, id])
    const frase = await pedir().then(
      () => hecho,
      error => fraseDeFallo(error, { 'sin-cuenta': sinCuenta ?? fallo }, fallo),
    )
    setEnCamino(ids => ids.filter(otro => otro !== id))
    mostrarAviso(frase, { ms: 4000 })
  }

  return {
    fase,
    notas: valor?.notas.filter(({ uid }) => !valor.bloqueados.has(uid)) ?? [],
    yo: valor?.yo,
    modera: valor?.modera ?? false,
    trayendo,
    actualizar() {
      setTrayendo(true)
      repetir()
    },
    /** Los ids de las notas con las que se está haciendo algo. */
    enCamino,
    retirar(nota: NotaMuro) {
      const quitarla = async () => {
        await despublicarNota(nota.id)
        // La suya sigue en su diario, que ya no debe decir que es pública.
        cambiarNota(nota.id, { publica: false })
        cambiar(muro => ({ ...muro, notas: muro.notas.filter(({ id }) => id !== nota.id) }))
      }
      return hacer(nota, quitarla, {
        hecho: nota.uid === valor?.yo ? 'Retirada del muro.' : 'Retirada del muro para todos.',
        fallo: 'No se pudo retirar. Prueba otra vez.',
      })
    },
    denunciar: (nota: NotaMuro) =>
      hacer(nota, () => denunciarNota(nota.id, 'Denunciada desde el muro'), {
        hecho: 'Gracias. Queda avisado.',
        sinCuenta: 'Para denunciar hace falta entrar en tu cuenta.',
        fallo: 'No se pudo avisar. Prueba luego.',
      }),
    dejarDeVer(nota: NotaMuro) {
      const noVerlo = async () => {
        await bloquear(nota.uid)
        cambiar(muro => ({ ...muro, bloqueados: new Set(muro.bloqueados).add(nota.uid) }))
      }
      return hacer(nota, noVerlo, {
        hecho: 'Bloqueado. No verás nada más suyo, y no se le avisa.',
        sinCuenta: 'Para bloquear hace falta entrar en tu cuenta.',
        fallo: 'No se pudo bloquear. Prueba luego.',
      })
    },
  }
}
