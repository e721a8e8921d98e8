import type { ComponentType } from 'react'
import { CapaAvisos } from '../../shell/avisos/CapaAvisos.tsx'
import { CapaConfirmacion } from '../../shell/avisos/CapaConfirmacion.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { BarraPestanas } from '../navegacion/BarraPestanas.tsx'
import { CapaAlarma } from './CapaAlarma.tsx'
import { CapaEditor } from './CapaEditor.tsx'
import { CapaIntro } from './CapaIntro.tsx'
import { CapaMiniLector } from './CapaMiniLector.tsx'
import { CapaRepaso } from './CapaRepaso.tsx'
import { CapaSala } from './CapaSala.tsx'

const CapaFrase = aparte(
  async () => (await import('./CapaFrase.tsx')).CapaFrase,
  () => null,
)
const SegundoPlano = aparte(
  async () => (await import('../segundoPlano/SegundoPlano.tsx')).SegundoPlano,
  () => null,
)

/** Lo que se pinta sobre la pantalla, de abajo arriba. Cada capa decide si tiene algo que enseñar. */
export const CAPAS: [string, ComponentType][] = [
  ['avisos', CapaAvisos],
  ['confirmacion', CapaConfirmacion],
  ['frase', CapaFrase],
  ['pestanas', BarraPestanas],
  ['mini lector', CapaMiniLector],
  ['segundo plano', SegundoPlano],
  ['sala', CapaSala],
  ['repaso', CapaRepaso],
  ['editor', CapaEditor],
  ['intro', CapaIntro],
  ['alarma', CapaAlarma],
]
