import { expect, onTestFinished, test } from 'vitest'
import { encenderContando } from './contar.ts'
import { dejarQuePase, entraSamuel, estrenarCuenta } from './medir.ts'
import { abrirNavegador } from './navegador.ts'
import { ponerEnHora } from './reloj.ts'
import { pasaUnRato, ponerUnAno, YO } from './unAno.ts'

/** Qué se mira cada vez que se abre, además de Hoy. */
const UN_DIA = {
  '05:40': 'Juntos',
  '07:30': 'Biblia',
  '09:30': 'Mensajes',
  '12:30': 'Juntos',
  '15:00': 'Biblia',
  '18:40': 'Mensajes',
  '20:30': 'Biblia',
  '22:30': 'Juntos',
}

test('un día sin sala, abriendo Pradelo ocho veces, cuesta menos de 150 lecturas', async () => {
  const manana = new Date(Date.now() + 86_400_000)
  const aLas = (hora: string, dias = 0) => {
    const [horas, minutos] = hora.split(':').map(Number)
    return new Date(
      manana.getFullYear(),
      manana.getMonth(),
      manana.getDate() + dias,
      horas,
      minutos,
    ).getTime()
  }
  const horas = Object.entries(UN_DIA).map(([hora, que]) => ({ cuando: aLas(hora, 1), que }))
  const vispera = aLas('10:30')
  await ponerEnHora(vispera)
  const servidor = await encenderContando(YO.uid, ponerUnAno)
  // La primera que entra lleva la aplicación, y ve más.
  await estrenarCuenta(servidor.origen, 'Dueña', 'duena@ejemplo.org')
  const navegador = await abrirNavegador()
  onTestFinished(() => navegador.close())
  const samuel = await entraSamuel(navegador, servidor.origen, vispera)
  const tocar = (name: string | RegExp) => samuel.getByRole('button', { name, exact: true }).first().click()
  const mirar: Record<string, () => Promise<void>> = {
    async Juntos() {
      await tocar(/^Juntos/)
      await samuel.getByText('Hebreos 10:24').first().waitFor()
    },
    async Biblia() {
      await tocar(/^Biblia/)
      await samuel
        .getByRole('button', { name: /^Juan 1/ })
        .first()
        .waitFor()
    },
    async Mensajes() {
      await tocar(/^Más/)
      await tocar(/^Mensajes/)
      await tocar(/^Hermano Número 0/)
      await samuel.getByRole('log').getByText('Gracias, Señor').first().waitFor()
    },
  }
  const contado = () => servidor.lecturas() + servidor.deLasReglas()

  // El teléfono es nuevo: la víspera lo trae todo.
  await tocar(/^Juntos/)
  await tocar(/^Hermanos/)
  await mirar.Juntos()
  await mirar.Mensajes()
  await dejarQuePase(30_000, samuel, servidor)
  const alEstrenar = contado()

  servidor.empezarDeCero()
  const octetos = servidor.octetos()
  for (const [vez, { cuando, que }] of horas.entries()) {
    await samuel.goto('about:blank')
    await ponerEnHora(cuando, samuel.context())
    pasaUnRato(servidor.base, vez)
    servidor.pasaMediaHora()
    await samuel.goto(servidor.origen)
    await samuel
      .getByRole('button', { name: /^Juntos/ })
      .first()
      .waitFor()
    await dejarQuePase(15_000, samuel, servidor)
    await mirar[que]()
    await dejarQuePase(5000, samuel, servidor)
  }
  console.log(
    `un día: ${servidor.lecturas()} lecturas y ${servidor.deLasReglas()} de las reglas, ` +
      `${((servidor.octetos() - octetos) / 1e6).toFixed(2)} MB; al estrenar el teléfono, ${alEstrenar}. ` +
      servidor.desglose(),
  )
  expect(contado()).toBeLessThan(150)
})
