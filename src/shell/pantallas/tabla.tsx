/*
 * Maps screen ids to the components that draw them. The record is Partial: an id may have no
 * entry, so whoever looks one up must allow for undefined.
 */
import type { ComponentType } from 'react'
import { PantallaBiblia } from '../../bibliaApp/PantallaBiblia.tsx'
import { PantallaComunidad } from '../../comunidad/juntos/PantallaComunidad.tsx'
import { MiDiario } from '../../rutina/diario/MiDiario.tsx'
import { PantallaHoy } from '../../rutina/hoy/PantallaHoy.tsx'
import { type IdPantalla, irAPantalla } from '../estado/navegacion.ts'
import { PantallaMas } from '../mas/PantallaMas.tsx'
import { Subpantalla } from '../mas/Subpantalla.tsx'
import { aparte } from './aparte.tsx'

/**
 * Its code comes by dynamic import, apart from this module's. The function picks out the named
 * export, so what it resolves to is the component and not the whole module.
 */
const PantallaCuenta = aparte(
  async () => (await import('../../personas/pantallaCuenta/PantallaCuenta.tsx')).PantallaCuenta,
)

export const PANTALLAS: Partial<Record<IdPantalla, ComponentType>> = {
  hoy: PantallaHoy,
  biblia: PantallaBiblia,
  comunidad: PantallaComunidad,
  diario: MiDiario,
  mas: PantallaMas,
  cuenta: () => (
    <Subpantalla onVolver={() => irAPantalla('mas')}>
      <PantallaCuenta />
    </Subpantalla>
  ),
}
