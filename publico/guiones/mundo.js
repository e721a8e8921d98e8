// Abre la aplicación del mundo en el lugar que se pidió. Si no está en el teléfono, Android vuelve aquí y se ofrece.
const abrir = document.getElementById('abrir')
const pedido = new URLSearchParams(location.search)
const faltaInstalar = pedido.get('instalar') === '1'

if (abrir && faltaInstalar) {
  document.getElementById('falta').hidden = false
  document.getElementById('descargar').classList.add('fuerte')
} else if (abrir && /android/i.test(navigator.userAgent)) {
  const lugar = (pedido.get('a') || 'plaza').replace(/[^a-z]/g, '')
  const vuelta = encodeURIComponent(`${location.origin}/mundo?instalar=1`)
  abrir.href =
    `intent://abrir?a=${lugar}#Intent;scheme=mundopradelo;package=${abrir.dataset.paquete};` +
    `S.browser_fallback_url=${vuelta};end`
  abrir.hidden = false
  if (location.pathname.includes('/mundo/abrir')) setTimeout(() => location.assign(abrir.href), 250)
}
