import { useState } from 'react'
import { cambiarNota } from '../../documento/notas.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { fraseDeFallo } from '../../shell/errores.ts'
import { usarPuedoModerar } from '../cuenta/moderar.ts'
import { bloquear, denunciarNota, usarBloqueados } from './convivencia.ts'
import { despublicarNota, leerMuro, type NotaMuro } from './notas.ts'

const notasDelMuro = pregunta(leerMuro, { dura: 2000 })

/** Lo que se dice al acabar. */
interface Frases {
  hecho: string
  sinCuenta?: string
  fallo: string
}

/** Las notas del muro, sin las de quien no se quiere ver, y lo que se puede hacer con ellas. */
export function usarMuroDeNotas() {
  const { fase, valor: notas = [], trayendo, repetir } = usarPregunta(notasDelMuro)
  const bloqueados = usarBloqueados()
  const modera = usarPuedoModerar('borrar')
  const yo = usarCuenta(cuenta => cuenta?.uid)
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
    notas: notas.filter(({ uid }) => !bloqueados.includes(uid)),
    yo,
    modera,
    trayendo,
    actualizar: repetir,
    /** Los ids de las notas con las que se está haciendo algo. */
    enCamino,
    retirar(nota: NotaMuro) {
      const quitarla = async () => {
        await notasDelMuro.mientras(despublicarNota(nota.id), notas =>
          notas.filter(({ id }) => id !== nota.id),
        )
        // La suya sigue en su diario, que ya no debe decir que es pública.
        cambiarNota(nota.id, { publica: false })
      }
      return hacer(nota, quitarla, {
        hecho: nota.uid === yo ? 'Retirada del muro.' : 'Retirada del muro para todos.',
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
      // En el sitio de las suyas vienen las siguientes.
      const apartarlo = () => bloquear(nota.uid).then(repetir)
      return hacer(nota, apartarlo, {
        hecho: 'Bloqueado. No verás nada más suyo, y no se le avisa.',
        sinCuenta: 'Para bloquear hace falta entrar en tu cuenta.',
        fallo: 'No se pudo bloquear. Prueba luego.',
      })
    },
  }
}
