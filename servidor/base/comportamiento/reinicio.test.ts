/*
 * Restarts the server halfway through twenty increments and checks that the writes and a live
 * query both recover. The total must be exactly 20, so no increment is lost or repeated.
 */
import { expect, test } from 'vitest'
import { ABIERTO, abrirBanco, hasta } from './banco.ts'
import { firestore } from './sdk.ts'

const { collection, deleteDoc, doc, increment, orderBy, query, setDoc, updateDoc } = firestore

test.skipIf(process.env.EMULADOR)(
  'nadie nota que el servidor se reinicia, salvo en la espera',
  async () => {
    const banco = await abrirBanco(ABIERTO)
    const ana = await banco.conectar('ana')
    const beto = await banco.conectar('beto')
    await setDoc(doc(ana, 'cosas/cuenta'), { n: 0 })
    await setDoc(doc(ana, 'cosas/otra'), { n: -1 })
    const vistas = query(collection(beto, 'cosas'), orderBy('n'))
    await hasta(vistas, foto => foto.size === 2 && !foto.metadata.fromCache)

    // Listening starts before the writes, so this same listener has to survive the restart.
    const todo = hasta(
      vistas,
      foto => foto.size === 1 && foto.docs[0].get('n') === 20 && !foto.metadata.fromCache,
    )
    const sumas = Array.from({ length: 20 }, () => updateDoc(doc(ana, 'cosas/cuenta'), { n: increment(1) }))
    // Waiting for the fourth puts the restart after some confirmed increments.
    await sumas[3]
    await banco.reiniciar()
    await Promise.all([...sumas, deleteDoc(doc(ana, 'cosas/otra'))])
    expect((await todo).docs[0].id).toBe('cuenta')
    await banco.cerrar()
  },
  20_000,
)
