import './aspecto/aspecto.css'
import { createRoot } from 'react-dom/client'
import { Aplicacion } from './Aplicacion.tsx'
import { aplicarLetraApp } from './apariencia/letra.ts'
import { instalarToque } from './movimiento/tacto.ts'

instalarToque()
aplicarLetraApp()
createRoot(document.getElementById('raiz')!).render(<Aplicacion />)
