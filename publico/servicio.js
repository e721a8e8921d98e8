/**
 * Abre Pradelo sin esperar a la red, y también sin ella: de madrugada puede no haber. Cada versión se guarda entera en
 * su propia caja, y hasta que no está toda se abre la anterior: nunca se mezclan. La página está sólo en una caja, la
 * de la versión que se abre, y la abre el servicio que haya: Chromium puede tardar minutos en dar paso al nuevo.
 */

// Las escribe la compilación (herramientas/sello.ts).
const VERSION = 'local'
const PIEZAS = []

const CAJA = `pradelo-${VERSION}`
const PAGINA = '/'

/** Con qué dirección está guardada cada una: la suya, más lo que cambia cuando cambia ella. */
const GUARDADAS = new Map(PIEZAS.map(pieza => [pieza.split('?')[0], pieza]))

/** En la máquina de quien programa la red es inmediata, y la página cambia a cada rato. */
const EN_CASA = ['localhost', '127.0.0.1'].includes(location.hostname)

/** Lo que se pide a la vez: la persona ya está usando la aplicación, y lo suyo va primero. */
const A_LA_VEZ = 4

/** Lo demás que se guarda, por su carpeta: dónde, y cuántos archivos caben. */
const APARTE = new Map([
  ['biblia', { nombre: 'biblia-rv1909', caben: 70 }],
  ['biblia-nbv', { nombre: 'biblia-nbv', caben: 70 }],
  ['escuela', { nombre: 'escuela', caben: 120, renovar: true }],
])

self.addEventListener('install', evento => {
  self.skipWaiting()
  evento.waitUntil(guardarVersion())
})

// También la página que ya estaba abierta: lo que lea desde ahora queda guardado.
self.addEventListener('activate', evento =>
  evento.waitUntil(Promise.all([olvidarAnteriores(), clients.claim()])),
)

self.addEventListener('fetch', evento => {
  const { request } = evento
  const { origin, pathname } = new URL(request.url)
  if (request.method !== 'GET' || origin !== location.origin) return
  const carpeta = pathname.split('/')[1]
  // Las de Firebase, por donde se entra con una cuenta, y lo que se descarga no son de la aplicación.
  if (['__', 'apk', 'video'].includes(carpeta)) return

  const aparte = APARTE.get(carpeta)
  if (request.mode === 'navigate') {
    const suya = GUARDADAS.get(pathname) ?? (!pathname.includes('.') && GUARDADAS.get(`/${carpeta}.html`))
    if (suya) evento.respondWith(EN_CASA ? fetch(request).catch(() => traerPieza(suya)) : traerPieza(suya))
    else if (!pathname.includes('.'))
      evento.respondWith(EN_CASA ? fetch(request).catch(abrirGuardada) : abrirGuardada(evento))
  } else if (carpeta === 'assets' || GUARDADAS.has(pathname)) {
    evento.respondWith(traerPieza(GUARDADAS.get(pathname) ?? pathname))
  } else if (aparte && !pathname.endsWith('.mp4') && request.cache !== 'no-cache') {
    // Con `no-cache`, la página renueva un texto que ha cambiado (src/bibliaApp/texto/guardar.ts).
    evento.respondWith(traerAparte(evento, aparte))
  }
})

self.addEventListener('push', evento => {
  const { titulo = 'Brisel', cuerpo = 'Es la hora.', clave } = leerAviso(evento.data)
  const aviso = self.registration.showNotification(titulo, {
    body: cuerpo,
    icon: '/icono-192.png',
    badge: '/icono-192.png',
    tag: clave ?? 'brisel',
    requireInteraction: true,
    vibrate: [300, 150, 300, 150, 500],
    data: { clave: clave ?? null },
  })
  evento.waitUntil(aviso)
})

function leerAviso(datos) {
  try {
    return Object(datos?.json())
  } catch {
    return { cuerpo: datos.text() }
  }
}

// Tocar el aviso de una alarma lleva a contestarla.
self.addEventListener('notificationclick', evento => {
  const { notification } = evento
  notification.close()
  const abrir = async () => {
    const [ventana] = await clients.matchAll({ type: 'window', includeUncontrolled: true })
    if (!ventana) return clients.openWindow('/app')
    ventana.postMessage({ tipo: 'avisoTocado', clave: notification.data?.clave ?? null })
    await ventana.focus()
  }
  evento.waitUntil(abrir())
})

async function abrirGuardada(evento) {
  const guardada = await caches.match(PAGINA)
  // El navegador pudo tirarla, o la página misma, si no le servía.
  if (!guardada) evento?.waitUntil(guardarVersion().catch(() => {}))
  return guardada ?? fetch(PAGINA)
}

/** La página va la última, y sólo con ella se abre esta versión. Lo que ya se guardó no se vuelve a pedir. */
async function guardarVersion() {
  const caja = await caches.open(CAJA)
  const faltan = PIEZAS.values()
  const traer = async () => {
    for (const pieza of faltan) {
      if (await caja.match(pieza)) continue
      const llegada = (await caches.match(pieza)) ?? (await fetch(pieza, { priority: 'low' }))
      // Hay servidores que contestan con una página a lo que ya no tienen.
      const esPagina = /html/.test(llegada.headers.get('content-type'))
      if (!llegada.ok || esPagina !== pieza.includes('.html')) throw new Error(pieza)
      await caja.put(pieza, llegada)
    }
  }
  await Promise.all(Array.from({ length: A_LA_VEZ }, traer))

  const pagina = await fetch(PAGINA, { cache: 'no-cache' })
  // Mientras tanto se pudo publicar otra: de ésa se encargará su propio servicio.
  if (!pagina.ok || !(await pagina.clone().text()).includes(VERSION)) throw new Error('otra versión')
  await caja.put(PAGINA, pagina)
  for (const nombre of await otrasCajas()) await (await caches.open(nombre)).delete(PAGINA)
}

/** Las de otras versiones. La de las reuniones grabadas es de la persona. */
const otrasCajas = async () =>
  (await caches.keys()).filter(
    nombre => nombre.startsWith('pradelo') && ![CAJA, 'pradelo-grabaciones'].includes(nombre),
  )

/** De la última quedan las piezas, que una página abierta aún puede pedir. */
async function olvidarAnteriores() {
  for (const nombre of (await otrasCajas()).slice(0, -1)) await caches.delete(nombre)
}

/** La dirección dice qué contiene: la que está guardada, sea de la versión que sea, vale. */
async function traerPieza(direccion) {
  return (await caches.match(direccion)) ?? fetch(direccion)
}

/** El libro que se leyó una vez ya no espera a la red, ni la necesita. */
async function traerAparte(evento, { nombre, caben, renovar }) {
  const { url } = evento.request
  const caja = await caches.open(nombre)
  const guardado = await caja.match(url)
  if (guardado && !renovar) return guardado
  const traer = async () => {
    const nuevo = await fetch(url)
    // Hay servidores que contestan con una página a lo que no encuentran: guardado, no se abriría nunca.
    if (nuevo.ok && /json|svg/.test(nuevo.headers.get('content-type'))) {
      await caja.put(url, nuevo.clone()).catch(() => {})
      for (const sobra of (await caja.keys()).slice(0, -caben)) await caja.delete(sobra)
    }
    return nuevo
  }
  const llega = traer()
  if (!guardado) return llega
  evento.waitUntil(llega.catch(() => {}))
  return guardado
}
