import { createServer } from 'vite'
import { encenderConAviso } from '../servidor/encender.ts'
import { prepararTexto } from './preparar.ts'

// Lo mismo que `npm start`, pero la página se actualiza sola al guardar un archivo.
await prepararTexto()
const vite = await createServer({ server: { middlewareMode: true }, appType: 'spa' })
await encenderConAviso({
  pagina: {
    atender(peticion, respuesta) {
      vite.middlewares(peticion, respuesta)
      return true
    },
    cerrar: () => vite.close(),
  },
})
