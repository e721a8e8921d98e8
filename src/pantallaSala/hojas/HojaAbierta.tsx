import type { ComponentType } from 'react'
import { Hoja, SitioDeHojas } from '../../shell/capas/Hoja.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { BarreraDeFallo } from '../../shell/pantallas/BarreraDeFallo.tsx'
import { HojaTurnos } from '../turnos/HojaTurnos.tsx'
import { DialogoSalir } from './DialogoSalir.tsx'
import { HojaCampana } from './HojaCampana.tsx'
import { HojaGente } from './HojaGente.tsx'
import { HojaLectura } from './HojaLectura.tsx'
import { HojaMas } from './HojaMas.tsx'
import { HojaPersona } from './HojaPersona.tsx'
import { HojaQuienLee } from './HojaQuienLee.tsx'
import { HojaVersos } from './HojaVersos.tsx'
import { HojaVolumen } from './HojaVolumen.tsx'
import { cerrarHoja, type NombreDeHoja, usarHoja } from './hojas.ts'
import { SobreLosMandos } from './SobreLosMandos.tsx'

const HOJAS: Record<NombreDeHoja, ComponentType> = {
  gente: HojaGente,
  persona: HojaPersona,
  turnos: HojaTurnos,
  lectura: HojaLectura,
  versos: HojaVersos,
  mas: HojaMas,
  campana: HojaCampana,
  volumen: HojaVolumen,
  salir: DialogoSalir,
  'quien-lee': HojaQuienLee,
}

/** La hoja que se abrió sobre la sala. Si falla, se cierra como cualquier otra. */
export function HojaAbierta() {
  const hoja = usarHoja(({ hoja }) => hoja)
  if (!hoja) return null
  const Contenido = HOJAS[hoja]
  return (
    <SitioDeHojas.Provider value={SobreLosMandos}>
      <BarreraDeFallo
        key={hoja}
        lugar={`sala · hoja ${hoja}`}
        enSuLugar={reintentar => (
          <Hoja nombre="No se pudo mostrar" alCerrar={cerrarHoja}>
            <Perdido accion={{ texto: 'Reintentar', hacer: reintentar }}>
              Esto no se pudo mostrar. La sala sigue.
            </Perdido>
          </Hoja>
        )}
      >
        <Contenido />
      </BarreraDeFallo>
    </SitioDeHojas.Provider>
  )
}
