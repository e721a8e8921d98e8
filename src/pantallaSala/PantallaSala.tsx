import './sala.css'
import './paneles/luces.css'
import './paneles/pie.css'
import { useEffect } from 'react'
import { estaSiguiendo, type Fase, usarEnSala } from '../salas/enSala/estado.ts'
import { PaginaEncima } from '../shell/capas/PaginaEncima.tsx'
import { usarCapas } from '../shell/estado/capas.ts'
import { BarreraDeFallo } from '../shell/pantallas/BarreraDeFallo.tsx'
import { minimizar, salirDeLaSala } from './capa.ts'
import { HojaAbierta } from './hojas/HojaAbierta.tsx'
import { cerrarHoja } from './hojas/hojas.ts'
import {
  BarraDeRegreso,
  Clasica,
  EnGrupos,
  EnVivo,
  MeDanLaPalabra,
  MeLlamaMiGrupo,
  Pasaje,
  Plegadas,
  Reacciones,
  Reto,
  SigueElReto,
  Taller,
  Video,
  VozTapada,
} from './llegaLuego.tsx'
import { tituloDeSala } from './nombres.ts'
import { type ListaDePaneles, Paneles } from './Paneles.tsx'
import { SaleLaPalabra } from './palabra/SaleLaPalabra.tsx'
import { Anuncios } from './paneles/Anuncios.tsx'
import { Cabecera } from './paneles/Cabecera.tsx'
import { Llamada5 } from './paneles/Llamada5.tsx'
import { PanelLectura } from './paneles/PanelLectura.tsx'
import { PanelReunion } from './paneles/PanelReunion.tsx'
import { Pie } from './paneles/Pie.tsx'
import { Entrando, Fuera, SinAbrir } from './quietas.tsx'
import { Celebracion } from './turnos/Celebracion.tsx'

const ANUNCIOS: ListaDePaneles[number] = ['anuncios', Anuncios]

/**
 * Lo que se ve mientras se sigue la sala, de arriba abajo. En la vista clásica las páginas tapan lo que va antes del pie: lo que
 * hay que ver siempre va después.
 */
const SIGUIENDO: ListaDePaneles = [
  ['cabecera', Cabecera],
  ['vista clásica', Clasica],
  ['lectura', PanelLectura],
  ['reunión', PanelReunion],
  ['pasaje', Pasaje],
  ['en grupos', EnGrupos],
  ['taller', Taller],
  ['vídeo', Video],
  ['plegadas', Plegadas],
  ['pie', Pie],
  ['celebración', Celebracion],
  ['reacciones', Reacciones],
  ['reto', Reto],
  ['palabra', SaleLaPalabra],
  ['llamada de las 5', Llamada5],
  ['hoja', HojaAbierta],
  ['voz tapada', VozTapada],
  ['me dan la palabra', MeDanLaPalabra],
  ['mi grupo', MeLlamaMiGrupo],
]

/** Antes de estar en ella, y después. */
const SIN_SEGUIR: Partial<Record<Fase, ListaDePaneles>> = {
  entrando: [['entrando', Entrando]],
  'sin-abrir': [
    ['sin abrir', SinAbrir],
    ['palabra', SaleLaPalabra],
    ['hoja', HojaAbierta],
  ],
  fuera: [['fuera', Fuera]],
}

/** Una sala, delante de toda la aplicación o minimizada sobre ella. La llamada no vive aquí: se cierre o falle lo que sea, sigue. */
export function PantallaSala() {
  const minimizada = usarCapas(({ sala }) => sala?.minimizada)
  const canal = usarEnSala(({ canal }) => canal)
  return (
    <>
      {/* Un grupo es otra sala: lo que se abrió en la de antes se queda en ella. */}
      {minimizada ? <BarraDeRegreso /> : <SalaALaVista key={canal} />}
      {/* Sin ello la sala sigue igual. */}
      <BarreraDeFallo lugar="sala · en vivo" enSuLugar={() => null}>
        <EnVivo />
      </BarreraDeFallo>
      <BarreraDeFallo lugar="sala · reto" enSuLugar={() => null}>
        <SigueElReto />
      </BarreraDeFallo>
    </>
  )
}

function SalaALaVista() {
  const siguiendo = usarEnSala(estaSiguiendo)
  const fase = usarEnSala(({ fase }) => fase)
  const titulo = usarEnSala(tituloDeSala)
  useEffect(() => cerrarHoja, [])
  return (
    // Con la sala a la vista «atrás» deja la llamada en marcha; si aún no se está en ella, la deja.
    <PaginaEncima
      nombre={`Sala ${titulo}`}
      className="sala llega"
      deNoche
      alCerrar={siguiendo ? minimizar : salirDeLaSala}
    >
      <Paneles lista={[ANUNCIOS, ...(siguiendo ? SIGUIENDO : (SIN_SEGUIR[fase] ?? []))]} />
    </PaginaEncima>
  )
}
