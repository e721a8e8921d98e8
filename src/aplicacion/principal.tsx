import '../shell/prototipo.ts'
import '../shell/aspecto/aspecto.css'
import './apariencia/antesDePintar.ts'
import { options } from 'preact'
import { createRoot } from 'react-dom/client'
import { traerLetras } from '../shell/aspecto/letras.ts'
import { cuidarFoco } from '../shell/capas/foco.ts'
import { ORDEN_PESTANAS, usarNavegacion } from '../shell/estado/navegacion.ts'
import { vigilarFallos } from '../shell/fallos.ts'
import { leerLocal } from '../shell/local.ts'
import { enOtroTurno } from '../shell/movimiento/enOtroTurno.ts'
import { instalarToque } from '../shell/movimiento/tacto.ts'
import { traerPantallas } from '../shell/pantallas/aparte.tsx'
import { vigilarVersion } from '../shell/pantallas/version.ts'
import { guardarPagina } from '../shell/servicio.ts'
import { despertarAudioAlTocar } from '../shell/sonido/audio.ts'
import { Aplicacion } from './Aplicacion.tsx'
import { cerrarPuerta } from './cerradura/cerrarPuerta.ts'

// `react` es aquí Preact (package.json): 10 kB en vez de 59, y Hoy se ve antes. Deja los efectos para un reloj, y una
// alarma sonaría tarde con la página escondida.
options.requestAnimationFrame = enOtroTurno
vigilarFallos()
instalarToque()
cuidarFoco()
vigilarVersion()
despertarAudioAlTocar()

// En otro turno: quien ya toca algo no espera a que se lea el código y además se pinte la pantalla.
enOtroTurno(() => {
  // Mientras llegaba la aplicación, alguien pudo tocar una pestaña (herramientas/entrada.ts).
  const pestana = [...document.querySelectorAll('.barra > *')].findIndex(boton =>
    boton.matches('[aria-current]'),
  )
  if (pestana > 0) usarNavegacion.setState({ pantalla: ORDEN_PESTANAS[pestana] })
  // Si hoy no hace falta ponerlo, lo sabe el código que llega después (cerradura/Cerradura.tsx).
  if (leerLocal('brisel.cerradura')) cerrarPuerta()
  createRoot(document.getElementById('raiz')!).render(<Aplicacion />)
})
// Sin ellas se lee igual.
traerLetras()
  .catch(() => {})
  .then(cuidarla)
  .catch(() => {})
  .then(traerPantallas)
  .then(guardarPagina)
  .catch(() => {})

/** También si la pantalla no llegó a pintarse: que alguien se entere. */
async function cuidarla() {
  const { empezarMantenimiento } = await import('../mantenimiento/empezar.ts')
  empezarMantenimiento()
}
