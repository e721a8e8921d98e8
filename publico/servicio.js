/**
 * Abre Pradelo sin esperar a la red, y también sin ella: de madrugada puede no haber. Se ve la última página que llegó
 * entera; si hay otra, se trae mientras tanto y es la de la próxima vez.
 */
const CAJA = 'pradelo'
const PAGINA = '/'

/** En la máquina de quien programa la red es inmediata, y la página cambia a cada rato. */
const EN_CASA = ['localhost', '127.0.0.1'].includes(location.hostname)

/** Cada versión deja aquí las suyas, que la página abierta aún puede pedir: se tiran cuando ya son muchas. */
const DEMASIADAS = 200

/** Los libros de cada traducción, por la carpeta donde están. */
const BIBLIAS = new Map([
  ['biblia', 'biblia-rv1909'],
  ['biblia-nbv', 'biblia-nbv'],
])
/** Cada una tiene 66; los que pasan de aquí sobran. */
const CABEN = 70

self.addEventListener('install', evento => {
  self.skipWaiting()
  evento.waitUntil(traerPagina())
})

// También la página que ya estaba abierta: lo que lea desde ahora queda guardado.
self.addEventListener('activate', evento => evento.waitUntil(clients.claim()))

self.addEventListener('fetch', evento => {
  const { request } = evento
  const { origin, pathname } = new URL(request.url)
  if (request.method !== 'GET' || origin !== location.origin) return
  // Las de Firebase, por donde se entra con una cuenta, no son de la aplicación.
  if (pathname.startsWith('/__/')) return
  const biblia = BIBLIAS.get(pathname.split('/')[1])
  if (request.mode === 'navigate' && !pathname.includes('.')) {
    evento.respondWith(EN_CASA ? fetch(request).catch(abrirGuardada) : abrirGuardada())
    evento.waitUntil(traerPagina().catch(() => {}))
  } else if (pathname.startsWith('/assets/')) {
    evento.respondWith(traerPieza(request.url))
  } else if (biblia && request.cache !== 'no-cache') {
    // Con `no-cache`, la página renueva un texto que ha cambiado (src/bibliaApp/texto/guardar.ts).
    evento.respondWith(traerLibro(request.url, biblia))
  }
})

// Tocar el aviso de una alarma lleva a contestarla.
self.addEventListener('notificationclick', evento => {
  evento.notification.close()
  const abrir = async () => {
    const [ventana] = await clients.matchAll({ type: 'window', includeUncontrolled: true })
    await (ventana ? ventana.focus() : clients.openWindow(PAGINA))
  }
  evento.waitUntil(abrir())
})

async function abrirGuardada() {
  return (await caches.match(PAGINA)) ?? fetch(PAGINA)
}

/** La página nueva se guarda cuando ya está todo lo que nombra: a medias no se abriría sin red. */
async function traerPagina() {
  const caja = await caches.open(CAJA)
  const [nueva, guardada] = await Promise.all([fetch(PAGINA, { cache: 'no-cache' }), caja.match(PAGINA)])
  if (!nueva.ok) return
  const texto = await nueva.clone().text()
  if (texto === (await guardada?.text())) return

  const piezas = [...new Set(texto.match(/\/assets\/[\w.-]+\.(js|woff2|svg)/g))]
  const llegadas = await Promise.all(piezas.map(traerPieza))
  if (llegadas.some(({ ok }) => !ok)) return
  await caja.put(PAGINA, nueva)

  const guardadas = await caja.keys()
  if (guardadas.length < DEMASIADAS) return
  for (const { url } of guardadas) {
    const { pathname } = new URL(url)
    if (pathname !== PAGINA && !piezas.includes(pathname)) await caja.delete(url)
  }
}

/** Cada una lleva su huella en el nombre: la que está guardada nunca cambia. */
async function traerPieza(url) {
  const guardada = await caches.match(url)
  if (guardada) return guardada
  const pieza = await fetch(url)
  if (pieza.ok) {
    const caja = await caches.open(CAJA)
    // Sin sitio para guardarla, vale igual.
    await caja.put(url, pieza.clone()).catch(() => {})
  }
  return pieza
}

/** El libro que se leyó una vez ya no espera a la red, ni la necesita. */
async function traerLibro(url, nombre) {
  const caja = await caches.open(nombre)
  const guardado = await caja.match(url)
  if (guardado) return guardado
  const libro = await fetch(url)
  // Hay servidores que contestan con una página a lo que no encuentran: guardada, el libro no se abriría nunca.
  if (libro.ok && libro.headers.get('content-type')?.includes('json')) {
    await caja.put(url, libro.clone()).catch(() => {})
    for (const sobra of (await caja.keys()).slice(0, -CABEN)) await caja.delete(sobra)
  }
  return libro
}
