import './clasica.css'
import { type ComponentType, useEffect } from 'react'
import { estaDentro, usarEnSala } from '../../salas/enSala/estado.ts'
import { sobreElTeclado } from '../../shell/capas/teclado.ts'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { usarDeLado } from '../../shell/movimiento/deLado.ts'
import { MiMicro } from '../BarraDeRegreso.tsx'
import { ChatDeSala, NuevosEnElChat } from '../hojas/HojaChat.tsx'
import { Banda } from './Banda.tsx'
import { PaginaControl } from './PaginaControl.tsx'
import { PaginaHoy } from './PaginaHoy.tsx'
import {
  alArrastrar,
  irAPagina,
  type Pagina,
  usarLoQuePasa,
  usarQueSeVe,
  usarVista,
  verEnGrande,
} from './paginas.ts'
import { QuienHabla } from './QuienHabla.tsx'

/** La sala en tres páginas. Sobre ellas, lo que se lee o se enseña a todos, que es lo mismo que ven los demás. */
export function Clasica() {
  usarLoQuePasa()
  usarSobreElTeclado()
  const enGrande = usarVista(({ enGrande }) => enGrande)
  return enGrande ? <Minimizar /> : <Paginas />
}

/** Dentro de la llamada lo hacen los mandos. */
function Minimizar() {
  const dentro = usarEnSala(estaDentro)
  const que = usarQueSeVe()
  if (dentro) return null
  return (
    <button type="button" className="palabra toque minimiza" onClick={() => verEnGrande(false)}>
      Minimizar {que}
    </button>
  )
}

const CONTENIDO: Record<Pagina, ComponentType> = { chat: ChatDeSala, hoy: PaginaHoy, sala: PaginaControl }

function Paginas() {
  const pagina = usarVista(({ pagina }) => pagina)
  const dedo = usarDeLado((dx, dy) => irAPagina(alArrastrar(pagina, dx, dy)), 'textarea')
  const Contenido = CONTENIDO[pagina]
  return (
    <>
      <div className="paginas-de-sala">
        <Opciones<Pagina>
          nombre="Páginas de la sala"
          reparto="tres"
          valor={pagina}
          alElegir={irAPagina}
          opciones={[
            { valor: 'chat', texto: <ConNuevos /> },
            { valor: 'hoy', texto: '✨ Hoy' },
            { valor: 'sala', texto: '🎛️ Control' },
          ]}
        />
      </div>
      <Banda />
      <div className={`pagina-clasica ${pagina}`} {...dedo}>
        <Contenido key={pagina} />
        <QuienHabla />
        {/* Con el teclado abierto no hay sitio para los mandos. */}
        <div className="micro-a-mano">
          <MiMicro />
        </div>
      </div>
    </>
  )
}

const ConNuevos = () => (
  <>
    💬 Chat <NuevosEnElChat />
  </>
)

/** Con el teclado abierto se ve lo que se escribe y lo último que se dijo; también si entonces toca leer. */
function usarSobreElTeclado() {
  useEffect(() => {
    const sala = document.querySelector<HTMLElement>('.sala')!
    const soltar = sobreElTeclado(sala)
    return () => {
      soltar?.()
      Object.assign(sala.style, { height: '', translate: '' })
    }
  }, [])
}
