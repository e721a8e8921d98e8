import { AsyncLocalStorage } from 'node:async_hooks'
import { readFileSync } from 'node:fs'
import { getAuth } from 'firebase/auth'
import type { Firestore } from 'firebase/firestore'
import { Window } from 'happy-dom'
import { afterAll, vi } from 'vitest'
import { abrirBanco } from '../../../servidor/base/comportamiento/banco.ts'
import type { Datos } from '../../../servidor/tipos.ts'

/**
 * La base de verdad, con `firestore.rules`, para probar lo que la aplicación hace con ella. Es de las pruebas que se
 * llaman `….base.test.ts`: en ellas `nube()` y `miUid()` son los de siempre, en nombre de quien diga `como`.
 */
const quien = new AsyncLocalStorage<{ bd: Firestore }>()

// Corren en Node, donde el SDK habla con la base sin las trabas de una página; de ella, sólo lo que la aplicación pide.
const pagina = new Window({ url: 'http://localhost/' })
const { document, localStorage, location } = pagina
const ventana = new EventTarget()
for (const [nombre, valor] of Object.entries({
  document,
  localStorage,
  location,
  addEventListener: ventana.addEventListener.bind(ventana),
  dispatchEvent: ventana.dispatchEvent.bind(ventana),
  requestAnimationFrame: setTimeout,
  cancelAnimationFrame: clearTimeout,
}))
  vi.stubGlobal(nombre, valor)

vi.mock('firebase/firestore', async () => ({
  ...(await import('../../../servidor/base/comportamiento/sdk.ts')).firestore,
}))
vi.mock('../arranque.ts', async () => {
  const [base, cuentas] = await Promise.all([import('../base.ts'), import('../cuentas.ts')])
  const nube = {
    ...cuentas,
    ...base,
    get bd() {
      return quien.getStore()?.bd
    },
    get auth() {
      return getAuth(quien.getStore()?.bd.app)
    },
  }
  return { arrancar: () => nube }
})

export async function conBase(documentos: Record<string, Datos> = {}) {
  const banco = await abrirBanco(readFileSync('firestore.rules', 'utf8'))
  afterAll(() => banco.cerrar())
  await banco.sembrar(documentos)
  const [{ usarCuenta }, { vaciarPreguntas }] = await Promise.all([
    import('../sesion.ts'),
    import('../../shell/cargar/pregunta.ts'),
  ])
  const conexiones = new Map<string, Promise<Firestore>>()
  localStorage.setItem('brisel.cuenta.hubo', '1')

  const conectar = async (persona: string) => {
    const [uid] = persona.split('@')
    if (!conexiones.has(persona)) conexiones.set(persona, banco.conectar(uid || undefined))
    const bd = await conexiones.get(persona)!
    // Lo que se respondió a una persona no vale para la siguiente.
    vaciarPreguntas()
    usarCuenta.setState(uid ? { uid } : null, true)
    return bd
  }

  /**
   * Hace algo como lo haría esa persona, que ya entró en su cuenta; vacía, como quien no tiene. «ana@tableta» es ella en otro
   * aparato. `hacer` recibe cómo entrar con otra a mitad.
   */
  async function como<T>(
    persona: string,
    hacer: (entrar: (otra: string) => Promise<void>) => Promise<T>,
  ): Promise<T> {
    const aqui = { bd: await conectar(persona) }
    return quien.run(aqui, () =>
      hacer(async otra => {
        aqui.bd = await conectar(otra)
      }),
    )
  }
  return { como, sembrar: banco.sembrar, leer: banco.leer }
}

/** Alguien con perfil y nombre de usuario, como los deja la aplicación. */
export function conPerfil(...personas: string[]): Record<string, Datos> {
  return Object.fromEntries(
    personas.flatMap(uid => [
      [`usuarios/${uid}`, { nombre: uid, usuario: uid, busca: uid, desde: 1 }],
      [`handles/${uid}`, { uid }],
    ]),
  )
}
