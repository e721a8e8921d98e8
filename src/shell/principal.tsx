import './aspecto/aspecto.css'
import { createRoot } from 'react-dom/client'
import { Aplicacion } from './Aplicacion.tsx'

createRoot(document.getElementById('raiz') as HTMLElement).render(<Aplicacion />)
