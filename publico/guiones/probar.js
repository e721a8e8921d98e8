/**
 * Handles the tester form in the browser: a submit reads the fields into a record, looks for the
 * first problem and, if there is none, posts the record to the address in data-destino. Success
 * swaps the form for the thanks block; failure leaves the answers in place for another try.
 */
const formulario = document.getElementById('formulario')
const boton = formulario.querySelector('button')
const fallo = document.getElementById('fallo')
const LARGOS = {
  nombre: 60,
  whatsapp: 20,
  correo: 80,
  telefono: 10,
  modelo: 40,
  disponible: 10,
  instalada: 2,
  ciudad: 40,
  comentario: 400,
}

function leer() {
  const escrito = new FormData(formulario)
  const dicho = nombre => String(escrito.get(nombre) ?? '')
  // The second trim removes a space the cut may leave at the end.
  const registro = Object.fromEntries(
    Object.entries(LARGOS).map(([nombre, largo]) => [nombre, dicho(nombre).trim().slice(0, largo).trim()]),
  )
  registro.correo = registro.correo.toLowerCase()
  // Starts from the raw text so that spaces don't use up the 20 characters: +58 412 1234567
  // becomes +584121234567.
  registro.whatsapp = dicho('whatsapp').replace(/[^\d+]/g, '').slice(0, LARGOS.whatsapp)
  return { registro, acepto: escrito.has('acepto') }
}

/** Lo primero que falta; nada, si está todo. */
function queFalta({ registro, acepto }) {
  if (registro.nombre.length < 3) return 'Escribe tu nombre y apellido.'
  if (registro.whatsapp.replace(/\D/g, '').length < 8)
    return 'Escribe tu número de WhatsApp con el código del país.'
  if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(registro.correo))
    return 'Escribe un correo válido (el Gmail de tu teléfono).'
  if (!registro.telefono) return 'Dinos si tu teléfono es Android o iPhone.'
  if (!registro.disponible) return 'Dinos si puedes conectarte de 9:00 a 9:15 p. m.'
  return acepto ? '' : 'Marca la casilla para que podamos enviarte la invitación.'
}

formulario.addEventListener('submit', async evento => {
  evento.preventDefault()
  const leido = leer()
  // An empty result also clears the previous message.
  fallo.textContent = queFalta(leido)
  if (fallo.textContent) return

  const rotulo = boton.textContent
  boton.disabled = true
  boton.textContent = 'Enviando…'
  const { registro } = leido
  const textos = Object.entries(registro).map(([nombre, stringValue]) => [nombre, { stringValue }])
  // Firestore's REST format wraps each value in its type, and integers travel as strings.
  const fields = { ...Object.fromEntries(textos), en: { integerValue: String(Date.now()) } }
  try {
    const respuesta = await fetch(formulario.dataset.destino, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ fields }),
      signal: AbortSignal.timeout(15_000),
    })
    // fetch resolves even on a 403 or 500, so this sends those replies to the catch too.
    if (!respuesta.ok) throw new Error(respuesta.status)
    document.getElementById('saludo').textContent = `¡Gracias, ${registro.nombre.split(/\s/)[0]}!`
    formulario.hidden = true
    document.getElementById('presentacion').hidden = true
    const gracias = document.getElementById('gracias')
    gracias.hidden = false
    // Focus works only once the block is visible; preventScroll leaves the movement to the smooth
    // scroll.
    gracias.focus({ preventScroll: true })
    scrollTo({ top: 0, behavior: 'smooth' })
  } catch {
    fallo.textContent = 'No se pudo enviar. Revisa tu conexión y vuelve a tocar el botón.'
    boton.disabled = false
    boton.textContent = rotulo
  }
})
