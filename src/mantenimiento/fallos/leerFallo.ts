import { nube } from '../../nube/nube.ts'
import { MAX_CAPTURAS } from './reporte.ts'

/** Un dibujo hecho de código puede no acabar nunca de pintarse: sólo las que hace una cámara o una pantalla. */
const CAPTURA = /^data:image\/(?:jpeg|png|webp|heic|gif);base64,/

/** Lo que llegó con un fallo, además de lo que se contó: sólo para quien lleva la aplicación. */
export async function leerFallo(id: string, cuantas: number): Promise<{ parte: string; capturas: string[] }> {
  const { bd, doc, getDoc } = await nube()
  const fallo = doc(bd, 'fallos', id)
  const puestos = Array.from({ length: Math.min(cuantas, MAX_CAPTURAS) }, (_, puesto) => `${puesto}`)
  const [escrito, ...fotos] = await Promise.all(
    [fallo, ...puestos.map(puesto => doc(fallo, 'capturas', puesto))].map(documento => getDoc(documento)),
  )
  return {
    parte: String(escrito.data()?.parte ?? ''),
    capturas: fotos.map(foto => String(foto.data()?.imagen)).filter(imagen => CAPTURA.test(imagen)),
  }
}
