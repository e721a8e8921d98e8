import { configuracion } from '../../shell/configuracion.ts'
import { leerLocal } from '../../shell/local.ts'
import { aplicarLetraApp } from './letra.ts'
import { leerTemaDeEntrada, tocaTemaNoche } from './tema.ts'

/**
 * Lo que la página ha de saber antes de pintarse por primera vez: el tamaño de la letra, si ya tiene las suyas y si
 * es de día. Compilada lo lleva dentro (herramientas/entrada.ts), porque la aplicación llega medio segundo después.
 */
const raiz = document.documentElement
aplicarLetraApp()
if (leerLocal('pradelo.letras')) {
  raiz.dataset.letras = ''
  // Así están listos antes del primer texto que los lleva, y no se ven llegar.
  document.fonts.load('1em Signos', '⏰')
}
const oscuro = matchMedia('(prefers-color-scheme: dark)').matches
if (!tocaTemaNoche(leerTemaDeEntrada(), new Date(), oscuro)) delete raiz.dataset.tema

// Quien llega al sitio público en un navegador ve primero de qué se trata. Por /app se entra siempre.
const { dominio } = configuracion
const { hostname, pathname, search, hash } = location
const instalada =
  matchMedia('(display-mode: standalone)').matches || (navigator as { standalone?: boolean }).standalone
if (dominio && `.${hostname}`.endsWith(`.${dominio}`) && pathname === '/' && !instalada)
  location.replace(`/inicio.html${search}${hash}`)
