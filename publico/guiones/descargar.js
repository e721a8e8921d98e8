// El navegador que puede instalar Pradelo desde aquí lo dice; a los demás se les explica cómo.
const boton = document.getElementById('instalar')
let instalador

addEventListener('beforeinstallprompt', evento => {
  evento.preventDefault()
  instalador = evento
  boton.hidden = false
})
boton.onclick = () => instalador.prompt()
addEventListener('appinstalled', () => {
  boton.hidden = true
  document.getElementById('instalada').hidden = false
})

// Si se ha publicado un paquete de Android, está dicho junto a la versión.
fetch('/version.json')
  .then(respuesta => respuesta.json())
  .then(({ enlace }) => {
    if (!/^https:/.test(enlace)) return
    const paquete = document.getElementById('paquete')
    paquete.href = enlace
    paquete.hidden = false
  })
  .catch(() => {})
