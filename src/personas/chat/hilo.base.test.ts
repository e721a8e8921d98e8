/*
 * Follows a chat thread through seguirHilo against a seeded database, signed in as one member or
 * another, and waits on what the callback last delivered. It covers climbing to the oldest
 * message, pending writes and reopening from what the device remembers. The tests share one
 * database and depend on their order.
 */
import { expect, test, vi } from 'vitest'
import { nube } from '../../nube/nube.ts'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { uso } from '../../nube/uso.ts'
import { type Hilo, type Mensaje, POR_TANDA, seguirHilo } from './hilo.ts'

const RUTA = 'chats/oracion/mensajes'
const leer = ({ uid, nombre, texto, cuando }: Partial<Mensaje>) => ({ uid, nombre, texto, cuando }) as Mensaje
const mensaje = (cuando: number, uid = 'ana') => ({ uid, nombre: uid, texto: `m${cuando}`, cuando })
const miembro = { nombre: '', usuario: '', desde: 1 }
/**
 * Fifty, with pages of 20: the climb reads 31–50, 12–31 and 1–12, since each page asks again for
 * the oldest one known, and the last, being short, ends it.
 */
const CUANTOS = 2 * POR_TANDA + 10

const { como, sembrar } = await conBase({
  ...conPerfil('ana', 'eva'),
  'comunidad/oracion/miembros/ana': miembro,
  'comunidad/oracion/miembros/eva': miembro,
  ...Object.fromEntries(Array.from({ length: CUANTOS }, (_, i) => [`${RUTA}/m${i + 1}`, mensaje(i + 1)])),
})

test('se sube hasta el principio sin perder nada, y de lo que ya se ve se sigue sabiendo todo', () =>
  como('ana', async () => {
    let hilo = {} as Hilo<Mensaje>
    const soltar = seguirHilo({ ruta: RUTA, leer }, nuevo => (hilo = nuevo))
    const textos = () => hilo.mensajes?.map(({ texto }) => texto)
    const cuantos = (total: number) => vi.waitFor(() => expect(textos()).toHaveLength(total), 10_000)

    await cuantos(POR_TANDA)
    const [quieto] = hilo.mensajes
    // Quien escribe mientras tanto no empuja a los viejos fuera de la vista.
    await sembrar({ [`${RUTA}/n1`]: mensaje(1000, 'eva') })
    await cuantos(POR_TANDA + 1)
    // The new message pushes m31 out of the newest twenty; it must stay, and as the same object,
    // because the list compares messages by identity to skip repainting.
    expect(hilo.mensajes[0]).toBe(quieto)

    while (hilo.antes === 'mas') {
      const { length } = hilo.mensajes
      hilo.mas()
      await vi.waitFor(() => expect(hilo.mensajes.length > length || hilo.antes === 'nada').toBe(true))
    }
    expect(textos()).toEqual([...Array.from({ length: CUANTOS }, (_, i) => `m${i + 1}`), 'm1000'])

    const { bd, deleteDoc, doc, updateDoc } = await nube()
    // m1 and m2 sit in the top page, which is not full, so a removal there means deleted, not
    // displaced.
    await deleteDoc(doc(bd, RUTA, 'm2'))
    await updateDoc(doc(bd, RUTA, 'm1'), { texto: 'Corregido', editado: 5 })
    await vi.waitFor(() => expect(textos().slice(0, 2)).toEqual(['Corregido', 'm3']))
    soltar()
  }))

test('lo que se escribe se ve antes de que el servidor lo tenga, y entonces deja de esperar', () =>
  como('eva', async () => {
    const vistos: (boolean | undefined)[] = []
    // Starting at 2000 leaves out everything seeded so far, so the flags gathered are those of e1
    // alone.
    const soltar = seguirHilo<Mensaje>({ ruta: RUTA, leer, desde: 2000 }, ({ mensajes }) => {
      vistos.push(...mensajes.map(({ espera }) => espera))
    })
    const { bd, doc, escribirCuandoSePueda } = await nube()
    await escribirCuandoSePueda(bd, lote =>
      lote.set(doc(bd, RUTA, 'e1'), mensaje(2001, 'eva'), { merge: true }),
    )
    await vi.waitFor(() => expect(vistos.at(-1)).toBe(false))
    expect(vistos[0]).toBe(true)
    soltar()
  }))

test('una conversación que se abre otra vez no llega entera: lo nuevo sí, y lo que se borró ya no está', () =>
  como('ana', async () => {
    const abrir = async (...ultimos: string[]) => {
      let textos: (string | undefined)[] = []
      const antes = uso.lecturas
      const soltar = seguirHilo({ ruta: RUTA, leer, sinCorregir: true }, ({ mensajes }) => {
        textos = mensajes.map(({ texto }) => texto)
      })
      await vi.waitFor(() => expect(textos.slice(-ultimos.length)).toEqual(ultimos), 10_000)
      soltar()
      return uso.lecturas - antes
    }
    await sembrar({ [`${RUTA}/z1`]: mensaje(5000), [`${RUTA}/z2`]: mensaje(5001) })
    await abrir('m5000', 'm5001')
    await sembrar({ [`${RUTA}/z3`]: mensaje(5002) })
    // The listener starts at m5001, the last one remembered, so it brings two messages and not a
    // page of 20.
    expect(await abrir('m5000', 'm5001', 'm5002')).toBeLessThan(5)

    const { bd, deleteDoc, doc } = await nube()
    await deleteDoc(doc(bd, RUTA, 'z1'))
    // With z1 gone, third from the end is what eva wrote in the previous test.
    await abrir('m2001', 'm5001', 'm5002')

    // Con un servidor que calla se lee igual, y enseguida.
    const calla = vi.spyOn(await nube(), 'getCountFromServer').mockReturnValue(new Promise(() => {}))
    const empieza = Date.now()
    // The count is requested after the remembered messages are delivered, so a promise that never
    // settles holds nothing back.
    await abrir('m5001', 'm5002')
    expect(Date.now() - empieza).toBeLessThan(5000)
    calla.mockRestore()
  }))
