import { createHash } from 'node:crypto'
import { readFileSync, writeFileSync } from 'node:fs'
import { resolve, sep } from 'node:path'
import { parseArgs } from 'node:util'
import { crearClaves, firmar } from '../src/mantenimiento/version/firma.ts'

/**
 * Publica para los teléfonos lo último que se compiló: lo firma y lo deja dicho en dist/version.json.
 *
 *   npx node herramientas/publicar.ts --nueva-clave ~/pradelo.clave      una vez: la privada se queda en ese archivo
 *   npx node herramientas/publicar.ts --clave ~/pradelo.clave --paquete 9.10.zip --url https://… --nativo 122-130
 */
const { values } = parseArgs({
  options: {
    'nueva-clave': { type: 'string' },
    clave: { type: 'string' },
    paquete: { type: 'string' },
    url: { type: 'string' },
    nativo: { type: 'string' },
  },
})

if (values['nueva-clave']) {
  const archivo = resolve(values['nueva-clave'])
  if (archivo.startsWith(process.cwd() + sep)) salir('La clave privada no se guarda en el repositorio.')
  const { publica, privada } = await crearClaves()
  // Si ya hay una, no se pierde: los teléfonos sólo aceptan lo firmado con ella.
  writeFileSync(archivo, privada, { mode: 0o600, flag: 'wx' })
  console.log(`Pon esto en la configuración de la aplicación:\n"claveDeVersiones": "${publica}"`)
} else {
  const { clave, paquete, url, nativo } = values
  const [desde, hasta = desde] = (nativo ?? '').split('-').map(Number)
  if (!clave || !paquete || !url?.startsWith('https://') || !desde || !hasta)
    salir('Faltan --clave, --paquete, --url (https) o --nativo (los paquetes de Android: 122-130).')

  const publicada = JSON.parse(readFileSync('dist/version.json', 'utf8'))
  const codigo = {
    ...publicada.historial[0],
    nativo_minimo: desde,
    nativo: hasta,
    url,
    checksum: createHash('sha256').update(readFileSync(paquete)).digest('hex'),
  }
  codigo.firma = await firmar(codigo, readFileSync(clave, 'utf8').trim())
  writeFileSync('dist/version.json', JSON.stringify({ ...publicada, web: codigo }))
  console.log(`Firmada la ${codigo.nombre} (${codigo.version}). Publica dist/version.json.`)
}

function salir(motivo: string): never {
  console.error(motivo)
  process.exit(1)
}
