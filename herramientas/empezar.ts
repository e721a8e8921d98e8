/*
 * Awaits prepararPagina first, then starts the server with dist as its page.
 */
import { encenderConAviso } from '../servidor/encender.ts'
import { abrirEstaticos } from '../servidor/estaticos.ts'
import { prepararPagina } from './preparar.ts'

await prepararPagina()
await encenderConAviso({ pagina: abrirEstaticos('dist') })
