import { borrarDocumentos } from '../nube/borrar.ts'
import { nube } from '../nube/nube.ts'
import { salirDeFamilia } from './familias/familias.ts'

/** De quien borra su cuenta no queda nada en los grupos en que estaba. */
export async function dejarGrupos(uid: string) {
  const { arrayRemove, bd, collection, deleteField, doc, escribirAhora, getDocs, query, updateDoc, where } =
    await nube()
  const enQueEsta = async (grupos: string, lista: string) => {
    const suyos = query(collection(bd, grupos), where(lista, 'array-contains', uid))
    return (await getDocs(suyos, { delServidor: true })).docs
  }

  for (const { id } of await enQueEsta('familias', 'miembros')) await salirDeFamilia({ codigo: id })
  for (const celula of await enQueEsta('celulas', 'miembros'))
    await escribirAhora(celula.ref, transaccion => {
      transaccion.delete(doc(celula.ref, 'animo', uid))
      transaccion.update(celula.ref, {
        miembros: arrayRemove(uid),
        [`nombres.${uid}`]: deleteField(),
        [`desde.${uid}`]: deleteField(),
        ...(celula.get('lider') === uid && { lider: '' }),
      })
    })

  for (const aLosQueVa of ['eventos', 'vigilias']) {
    const van = query(collection(bd, aLosQueVa), where(`van.${uid}`, '>', ''))
    for (const { ref } of (await getDocs(van, { delServidor: true })).docs)
      await updateDoc(ref, { [`van.${uid}`]: deleteField() })
  }

  const retos = await getDocs(collection(bd, 'retos'), { delServidor: true })
  await borrarDocumentos([
    ...(await enQueEsta('discipulados', 'personas')).map(({ ref }) => ref),
    ...retos.docs.map(({ ref }) => doc(ref, 'marcas', uid)),
  ])
}
