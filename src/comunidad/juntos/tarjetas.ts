import type { ComponentType } from 'react'
import { MuroDeHermanos } from '../../personas/actividad/MuroDeHermanos.tsx'
import { MuroDeNotas } from '../../personas/muro/MuroDeNotas.tsx'
import { ConocerHermanos } from '../../personas/pantallaCuenta/hermanos/ConocerHermanos.tsx'
import { sinPrisa } from '../../shell/cargar/SinPrisa.tsx'
import { MisGrupos } from '../celulas/MisGrupos.tsx'
import type { SalaDeCelula } from '../celulas/sala.ts'
import { SalasParaOtros } from '../congregaciones/SalasParaOtros.tsx'
import { SeccionEventos } from '../eventos/SeccionEventos.tsx'
import { ComunidadDeVoz } from '../llamada/ComunidadDeVoz.tsx'
import { SeccionPeticiones } from '../peticiones/SeccionPeticiones.tsx'
import { RetosDeLaComunidad } from '../retos/RetosDeLaComunidad.tsx'
import { TarjetaVigilia } from '../vigilias/TarjetaVigilia.tsx'
import { conSitio } from './conSitio.tsx'
import type { SeccionJuntos } from './seccion.ts'

/** Lo que puede pedir cualquier tarjeta. */
export interface PropsTarjeta {
  onIrACuenta: () => void
  /** Sin él no se ofrece entrar en ninguna sala. */
  onEntrarEnSala?: (canal: string, nombre?: string, fin?: string) => void
  /** Lo que otros ponen en la ficha de cada hermano. */
  enPerfil?: ComponentType<{ uid: string; nombre: string }>
  salaDeCelula?: SalaDeCelula
}

/**
 * Las tarjetas de cada sección, de arriba abajo: una nueva es un renglón. Cada una sabe a quién se enseña, y la que no
 * tiene nada que decir no ocupa sitio. En «reuniones» van entre las reuniones y los grupos.
 */
export const TARJETAS: Record<SeccionJuntos, ComponentType<PropsTarjeta>[]> = {
  reuniones: [ComunidadDeVoz, TarjetaVigilia, SeccionEventos, RetosDeLaComunidad, SalasParaOtros],
  hermanos: [
    conSitio('grupos', MisGrupos),
    conSitio('conocer', ConocerHermanos),
    MuroDeHermanos,
    sinPrisa(MuroDeNotas),
  ],
  oracion: [SeccionPeticiones],
  moderar: [],
}
