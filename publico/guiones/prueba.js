// En Android, Chrome abre la página de la prueba; sin decírselo la abriría la tienda, que no la enseña.
const enAndroid = /android/i.test(navigator.userAgent)
for (const enlace of document.querySelectorAll('[data-prueba]')) {
  const { host, pathname, href } = new URL(enlace.href)
  if (enAndroid)
    enlace.href =
      `intent://${host}${pathname}#Intent;scheme=https;package=com.android.chrome;` +
      `S.browser_fallback_url=${encodeURIComponent(href)};end`
}

const copiar = document.getElementById('copiar')
copiar?.addEventListener('click', async () => {
  const { enlace } = copiar.dataset
  try {
    await navigator.clipboard.writeText(enlace)
    copiar.textContent = '✓ Copiado: ábrelo en Chrome y pégalo arriba'
    navigator.vibrate?.(15)
  } catch {
    prompt('Copia este enlace:', enlace)
  }
})
