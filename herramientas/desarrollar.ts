import { Server } from 'node:http'
import { createServer } from 'vite'
import { encenderConAviso } from '../servidor/encender.ts'
import { prepararTexto } from './preparar.ts'

// Lo mismo que `npm start`, pero la página se actualiza sola al guardar un archivo.
await prepararTexto()
// Vite avisa a la página por nuestro puerto: el suyo estaría abierto a toda la red, y sólo hay uno por máquina.
const avisos = new Server()
const vite = await createServer({
  server: { middlewareMode: true, ws: { server: avisos } },
  appType: 'spa',
})
await encenderConAviso({
  pagina: {
    atender(peticion, respuesta) {
      vite.middlewares(peticion, respuesta)
      return true
    },
    subir: (...subida) => avisos.emit('upgrade', ...subida),
    cerrar: () => vite.close(),
  },
})
