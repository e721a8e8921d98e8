import { useEffect, useState } from 'react'
import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import type { DefinicionComunidad } from '../../shell/comunidades.ts'
import { fraseDeFallo } from '../../shell/errores.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { cuandoSeReune } from './horarios.ts'
import { type MiSitio, unirmeConMiPerfil } from './miSitio.ts'
import type { Presente } from './presencia.ts'
import { horaDeFinLocal, type Reunion } from './reuniones.ts'
import { hayTimbre, NO_SONARA } from './timbre.ts'

export interface PropsComunidad {
  comunidad: DefinicionComunidad
  reunion?: Reunion
  /** Falta mientras no se sabe. */
  sitio?: MiSitio
  ahora: Date
  /** Quiénes hay en su sala; falta mientras no se sabe. */
  enSala?: Presente[]
  onPedir: () => void
  onIrACuenta: () => void
  /** Sin él, todavía no hay sala en la que entrar. */
  onEntrar?: (canal: string, nombre: string, fin: string) => void
}

interface LoQueToca {
  texto: string
  hacer: () => void
  /** Lleva a la sala. */
  llama?: boolean
  /** Ya se está en ella, y sigue detrás de la aplicación. */
  esVolver?: boolean
  ocupado?: boolean
}

/** Lo que esta persona puede hacer ahora en una comunidad; nada, si sólo queda esperar. */
export function usarLoQueToca(props: PropsComunidad): LoQueToca | undefined {
  const { comunidad, reunion, sitio, ahora, enSala, onPedir, onIrACuenta, onEntrar } = props
  const [ocupado, setOcupado] = useState(false)
  // Unirse acaba cuando se ve que ya se es parte.
  // biome-ignore lint/correctness/useExhaustiveDependencies: cambiar de sitio es el motivo.
  useEffect(() => setOcupado(false), [sitio?.es])
  const estoy = usarCapas(({ sala }) => sala?.canal === comunidad.canal)
  const { enVivo } = cuandoSeReune(comunidad, reunion, ahora, enSala)
  const entrar =
    onEntrar && reunion && (() => onEntrar(comunidad.canal, reunion.nombre, horaDeFinLocal(reunion, ahora)))

  async function unirme() {
    setOcupado(true)
    try {
      await unirmeConMiPerfil(comunidad.id)
      mostrarMensaje(
        hayTimbre()
          ? '¡Ya eres parte!'
          : '¡Ya eres parte! Para que te suene la llamada, usa la app instalada.',
      )
      if (enVivo) entrar?.()
    } catch (fallo) {
      mostrarMensaje(fraseDeFallo(fallo, NO_SE_PUDO, 'No se pudo. Mira tu conexión y vuelve a probar.'))
      setOcupado(false)
    }
  }

  switch (sitio?.es) {
    case 'sin-cuenta':
      return { texto: 'Crear mi cuenta para unirme', hacer: onIrACuenta }
    case 'sin-perfil':
      return { texto: 'Completar mi perfil para unirme', hacer: onIrACuenta }
    case 'por-admitir':
      if (!sitio.solicitud) return { texto: 'Pedir entrar a la sala', hacer: onPedir }
      if (sitio.solicitud.estado === 'rechazada') return { texto: 'Volver a pedir entrar', hacer: onPedir }
      return
    case 'fuera':
      if (ocupado) return { texto: 'Un momento…', hacer: unirme, ocupado }
      return enVivo && entrar
        ? { texto: 'Unirme y entrar ahora', hacer: unirme, llama: true }
        : { texto: 'Unirme', hacer: unirme }
    case 'dentro':
      if (!entrar) return
      if (estoy) return { texto: 'Volver a la sala', hacer: entrar, llama: true, esVolver: true }
      return { texto: enVivo ? 'Entrar ahora' : 'Entrar a la sala', hacer: entrar, llama: true }
  }
}

const NO_SE_PUDO = {
  'sin-perfil': 'Primero completa tu perfil en Mi cuenta.',
  'sin-aprobacion': 'Ya no puedes entrar aquí sin que te inviten.',
  'sin-avisos-de-google': `Ya estás dentro, pero ${NO_SONARA}`,
}
