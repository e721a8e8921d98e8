import { expect, test } from 'vitest'
import type { Da, Pide } from '../../src/nube/portero.ts'
import { type Atiende, conCuenta, soloDueno, type Visita } from './atender.ts'

const visita = (uid: string): Visita => ({
  persona: uid ? { uid, correo: '', nombre: uid, creada: 0 } : undefined,
  desde: '127.0.0.1',
  en: 1,
  esDueno: async () => uid === 'duena',
})

test.each([
  ['', 403, 401],
  ['ana', 403, 'hecho'],
  ['duena', 'hecho', 'hecho'],
])('a «%s» se le atiende si puede pedirlo', async (uid, loDelDueno, loDeCadaUno) => {
  const peticion = { '/avisar-lider': async () => ({ push: false }) }
  const pedirlo = (tabla: Atiende<'/avisar-lider'>) =>
    tabla['/avisar-lider']({}, visita(uid)).then(
      () => 'hecho',
      ({ estado }) => estado,
    )
  expect([await pedirlo(soloDueno(peticion)), await pedirlo(conCuenta(peticion))]).toEqual([
    loDelDueno,
    loDeCadaUno,
  ])
})

/** No corre: lo mira `tsc`, que falla si algo de esto compilara. */
void ((probado: Da<'/probar'>, avisar: (pide: Pide<'/avisar-lider'>) => void) => {
  // @ts-expect-error La página manda un campo que nadie declaró.
  avisar({ id: 'una', celula: 'una' })
  // @ts-expect-error La página lee lo que el portero no contesta.
  probado.segundo
  conCuenta({
    // @ts-expect-error El portero lee lo que la página no manda.
    '/avisar-lider': async ({ celula }) => ({ push: !celula }),
  })
  // @ts-expect-error Lo que es sólo del dueño se atendería a cualquiera.
  void ({ '/buzon/enviar': async () => ({ push: false }) } satisfies Atiende<'/buzon/enviar'>)
  conCuenta({
    // @ts-expect-error El portero no contesta lo que la página espera.
    '/avisar-lider': async () => ({ enviado: false }),
  })
})
