/*
 * Starts the application: imports with side effects run first, then touch handling is installed
 * before React renders into #raiz.
 */
import './aspecto/aspecto.css'
import './aspecto/antesDePintar.ts'
import { createRoot } from 'react-dom/client'
import { Aplicacion } from './Aplicacion.tsx'
import { traerLetras } from './aspecto/letras.ts'
import { instalarToque } from './movimiento/tacto.ts'

instalarToque()
createRoot(document.getElementById('raiz')!).render(<Aplicacion />)
traerLetras()
