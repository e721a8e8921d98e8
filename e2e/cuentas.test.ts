import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { quedaGuardada, recargar } from './apoyo.ts'
import { abrirConGente, boton, irAJuntos, irAMiCuenta } from './gente.ts'

const pradelo = abrirConGente()

test('el diario vuelve en un teléfono nuevo con su palabra clave, y sin red no parece que no haya copia', async () => {
  const copia = () => pradelo.base.leer('usuarios/ejemplo-samuel/diarioCifrado/copia')
  const viejo = await pradelo.entrar('Samuel Rojas')
  await boton(viejo, 'Diario').click()
  await viejo.getByLabel('Nota nueva').fill('Hoy costó, y aquí estoy.')
  await boton(viejo, 'Guardar').click()
  await boton(viejo, 'Activar la copia cifrada').click()
  await viejo.getByLabel(/^Elige tu palabra/).fill('alba de marzo')
  await viejo.getByLabel('Repítela').fill('alba de marzo')
  await boton(viejo, 'Activar').click()
  await viejo.getByText('tu diario ya tiene copia cifrada').first().waitFor()
  expect(JSON.stringify(copia())).not.toContain('costó')

  const nuevo = await pradelo.entrar('Samuel Rojas')
  const antes = copia()
  await quedaGuardada(nuevo)
  // La respuesta de la base no llega.
  await nuevo.context().setOffline(true)
  await boton(nuevo, 'Diario').click()
  await nuevo.getByText('No se pudo traer ahora.').first().waitFor()
  expect(await boton(nuevo, 'Activar la copia cifrada').count()).toBe(0)
  await nuevo.context().setOffline(false)
  await boton(nuevo, 'Reintentar').click()

  const palabra = nuevo.getByLabel('Tu palabra clave del diario')
  await palabra.fill('alba de abril')
  await boton(nuevo, 'Traer mi diario').click()
  await nuevo.getByText('Esa no es la palabra clave.').first().waitFor()
  expect(copia()).toEqual(antes)
  await palabra.fill('alba de marzo')
  await boton(nuevo, 'Traer mi diario').click()
  await nuevo.getByText('¡Listo! Llegó 1 nota').first().waitFor()
  await boton(nuevo, 'Hoy costó, y aquí estoy.').waitFor()
})

test('quien borra su cuenta se va de verdad, también de las listas de sus hermanos', async () => {
  const rosa = await pradelo.entrar('Rosa Méndez')
  await irAMiCuenta(rosa)
  const uid = 'ejemplo-rosa'
  const loSuyo = [
    `usuarios/${uid}`,
    'handles/rosa.mendez',
    `usuarios/${uid}/amigos/ejemplo-marta`,
    `usuarios/ejemplo-marta/amigos/${uid}`,
    `comunidad/voz/miembros/${uid}`,
    'notas/ejemplo-2',
  ]
  const quedan = () => loSuyo.filter(ruta => pradelo.base.leer(ruta))
  expect(quedan()).toEqual(loSuyo)
  await boton(rosa, /^cerrar/i).click()
  await boton(rosa, 'Borrar mi cuenta').click()
  await boton(rosa, 'Sí, bórrala').click()
  await boton(rosa, 'Entrar con Google').waitFor()
  expect(quedan()).toEqual([])
  expect(pradelo.base.listar('actividad').filter(({ datos }) => datos.uid === uid)).toEqual([])
  expect(pradelo.base.leer('usuarios/ejemplo-marta')).toBeDefined()
})

/** Todo lo que el navegador guarda de esta página, como texto. */
function loGuardado(pagina: Page): Promise<string> {
  return pagina.evaluate(async () => {
    const cumplir = <T>(pedido: IDBRequest<T>) =>
      new Promise<T>((bien, mal) => {
        pedido.onsuccess = () => bien(pedido.result)
        pedido.onerror = () => mal(pedido.error)
      })
    const partes: unknown[] = [{ ...localStorage }, { ...sessionStorage }]
    for (const { name } of await indexedDB.databases()) {
      const bd = await cumplir(indexedDB.open(name!))
      for (const almacen of bd.objectStoreNames) {
        const datos = bd.transaction(almacen).objectStore(almacen)
        partes.push(await cumplir(datos.getAllKeys()), await cumplir(datos.getAll()))
      }
      bd.close()
    }
    for (const nombre of await caches.keys()) {
      const cache = await caches.open(nombre)
      for (const pedido of await cache.keys()) {
        const respuesta = await cache.match(pedido)
        // El código y la Biblia son los mismos para todos.
        if (!/\/(assets|biblia)/.test(pedido.url)) partes.push(pedido.url, await respuesta?.text())
      }
    }
    return JSON.stringify(partes)
  })
}

test('quien sale de su cuenta no deja en el teléfono nada suyo, ni de los demás', async () => {
  const samuel = await pradelo.entrar('Samuel Rojas')
  await irAJuntos(samuel, 'Hermanos')
  await samuel.getByText('Marta Rivas').first().waitFor()
  await irAJuntos(samuel, 'Reuniones')
  // A la hora de su reunión es lo primero, y a otras, una fila.
  await samuel.getByText('Devocionales 5').first().click()

  const gente = pradelo.base.listar('usuarios').flatMap(({ id, datos }) => [id, datos.nombre, datos.usuario])
  const dias = pradelo.base
    .listar('devocionales/caminemos-2026/dias')
    .map(({ datos }) => (datos.trozos as { texto: string }[])[0].texto.split('\n')[0])
  const buscar = async () => {
    const guardado = await loGuardado(samuel)
    return [...gente, ...dias].filter(palabra => guardado.includes(`${palabra}`))
  }
  await expect.poll(buscar).toEqual(expect.arrayContaining(['ejemplo-samuel', 'Marta Rivas', ...dias]))

  // El código que guardó lo de Juntos no está en la página que se abre ahora.
  await recargar(samuel)
  await irAMiCuenta(samuel)
  await boton(samuel, /^cerrar/i).click()
  await boton(samuel, 'Salir de la cuenta').click()
  await boton(samuel, 'Entrar con Google').waitFor()
  await expect.poll(buscar).toEqual([])
})
