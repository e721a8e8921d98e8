import { type ComponentType, useEffect } from 'react'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { meToca } from '../../salas/lectura/quien.ts'
import { Perdido } from '../../shell/kit/estados.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { BarreraDeFallo } from '../../shell/pantallas/BarreraDeFallo.tsx'
import { HojaTurnos } from '../turnos/HojaTurnos.tsx'
import { DialogoSalir } from './DialogoSalir.tsx'
import { HojaChat } from './HojaChat.tsx'
import { HojaDevocional } from './HojaDevocional.tsx'
import { HojaGente } from './HojaGente.tsx'
import { HojaPerfil } from './HojaPerfil.tsx'
import { HojaPersona } from './HojaPersona.tsx'
import { HojaQuienLee } from './HojaQuienLee.tsx'
import { HojaSala, LlegaLaHoja } from './HojaSala.tsx'
import { cerrarHoja, type NombreDeHoja, usarHoja } from './hojas.ts'

const HOJAS: Record<NombreDeHoja, ComponentType> = {
  chat: HojaChat,
  gente: HojaGente,
  persona: HojaPersona,
  perfil: HojaPerfil,
  turnos: HojaTurnos,
  // En la puerta de la sala no se espera por ellas.
  lectura: aparte(async () => (await import('./HojaLectura.tsx')).HojaLectura, LlegaLaHoja),
  versos: aparte(async () => (await import('./HojaVersos.tsx')).HojaVersos, LlegaLaHoja),
  ensenanzas: aparte(async () => (await import('./HojaEnsenanzas.tsx')).HojaEnsenanzas, LlegaLaHoja),
  mas: aparte(async () => (await import('./HojaMas.tsx')).HojaMas, LlegaLaHoja),
  avanzado: aparte(async () => (await import('./HojaAvanzado.tsx')).HojaAvanzado, LlegaLaHoja),
  micros: aparte(async () => (await import('./HojaMicros.tsx')).HojaMicros, LlegaLaHoja),
  campana: aparte(async () => (await import('./HojaCampana.tsx')).HojaCampana, LlegaLaHoja),
  llamar: aparte(async () => (await import('./HojaLlamar.tsx')).HojaLlamar, LlegaLaHoja),
  devocional: HojaDevocional,
  volumen: aparte(async () => (await import('./HojaVolumen.tsx')).HojaVolumen, LlegaLaHoja),
  salir: DialogoSalir,
  'quien-lee': HojaQuienLee,
  palabra: aparte(async () => (await import('../palabra/HojaPalabra.tsx')).HojaPalabra, LlegaLaHoja),
  reacciones: aparte(
    async () => (await import('../reacciones/Bandeja.tsx')).Bandeja,
    () => null,
  ),
  'poner-video': aparte(
    async () => (await import('../videoteca/HojaPonerVideo.tsx')).HojaPonerVideo,
    LlegaLaHoja,
  ),
  grabar: aparte(async () => (await import('../grabar/HojaGrabar.tsx')).HojaGrabar, LlegaLaHoja),
  proyectar: aparte(async () => (await import('../pasaje/HojaProyectar.tsx')).HojaProyectar, LlegaLaHoja),
  entradas: aparte(async () => (await import('../entradas/HojaEntradas.tsx')).HojaEntradas, LlegaLaHoja),
  reto: aparte(async () => (await import('../reto/HojaReto.tsx')).HojaReto, LlegaLaHoja),
  subgrupos: aparte(async () => (await import('../subgrupos/HojaSubgrupos.tsx')).HojaSubgrupos, LlegaLaHoja),
}

/** La hoja que se abrió sobre la sala. Si falla, se cierra como cualquier otra. */
export function HojaAbierta() {
  const hoja = usarHoja(({ hoja }) => hoja)
  const leo = usarEnSala(sala => meToca(sala) && sala.ficha?.lectura?.trozo)
  // A quien le toca leer no lo tapa lo que estuviera mirando.
  useEffect(() => {
    if (leo !== false) cerrarHoja()
  }, [leo])
  if (!hoja) return null
  const Contenido = HOJAS[hoja]
  return (
    <BarreraDeFallo
      key={hoja}
      lugar={`sala · hoja ${hoja}`}
      enSuLugar={reintentar => (
        <HojaSala nombre="No se pudo mostrar">
          <Perdido accion={{ texto: 'Reintentar', hacer: reintentar }}>
            Esto no se pudo mostrar. La sala sigue.
          </Perdido>
        </HojaSala>
      )}
    >
      <Contenido />
    </BarreraDeFallo>
  )
}
