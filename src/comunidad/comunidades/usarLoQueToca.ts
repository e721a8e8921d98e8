import { useEffect, useState } from 'react'
import { usarSoyMenor } from '../../personas/cuenta/menores.ts'
import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import type { DefinicionComunidad, IdComunidad } from '../../shell/comunidades.ts'
import { fraseDeFallo } from '../../shell/errores.ts'
import { esEnLaQueEstoy, usarCapas } from '../../shell/estado/capas.ts'
import type { Presente } from '../../shell/estado/presentes.ts'
import { NO_SONARA } from '../llamada/telefono.ts'
import { olvidarAQueVenia, recordarAQueVenia, veniaAUnirse } from './aQueVenia.ts'
import { cuandoSeReune } from './horarios.ts'
import { avisarDelCambio } from './membresia.ts'
import { type MiSitio, unirmeConMiPerfil } from './miSitio.ts'
import { A_PUNTO_MIN } from './proximaCita.ts'
import { faltanPara, horaDeFinLocal, type Reunion } from './reuniones.ts'

export interface PropsComunidad {
  comunidad: DefinicionComunidad
  reunion?: Reunion
  /** Falta mientras no se sabe. */
  sitio?: MiSitio
  ahora: Date
  /** Quiénes hay en su sala; falta mientras no se sabe. */
  enSala?: Presente[]
  /** Quien mira la dirige, ya casi es la hora y no hay nadie: entrar es abrirla. */
  porAbrir?: boolean
  onPedir: () => void
  onIrACuenta: () => void
  /** Sin él, todavía no hay sala en la que entrar. */
  onEntrar?: (canal: string, nombre: string, fin: string, conVoz?: boolean) => void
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
  const menor = usarSoyMenor()
  // Unirse acaba cuando se ve que ya se es parte.
  // biome-ignore lint/correctness/useExhaustiveDependencies: cambiar de sitio es el motivo.
  useEffect(() => setOcupado(false), [sitio?.es])
  const estoy = usarCapas(capas => esEnLaQueEstoy(comunidad.canal, capas))
  const { es } = cuandoSeReune(comunidad, reunion, ahora, enSala)
  const esLaHora = es !== 'luego'
  // Con los demás ya reunidos, entrar es estar en la llamada, con el micrófono cerrado. Abrirla, también.
  const entrar =
    onEntrar &&
    reunion &&
    (() =>
      onEntrar(
        comunidad.canal,
        reunion.nombre,
        horaDeFinLocal(reunion, ahora),
        ((es === 'reunidos' || props.porAbrir) && !estoy) || undefined,
      ))

  /** Y de vuelta: al tener cuenta y perfil se sigue por aquí. */
  function irACuenta() {
    recordarAQueVenia({ unirse: comunidad.id })
    onIrACuenta()
  }

  async function unirme() {
    setOcupado(true)
    try {
      await unirmeConMiPerfil(comunidad.id)
      // Lo dice la tarjeta, que cambia: un mensaje taparía el botón que toca ahora.
      if (esLaHora) entrar?.()
    } catch (fallo) {
      mostrarMensaje(fraseDeFallo(fallo, NO_SE_PUDO, 'No se pudo. Mira tu conexión y vuelve a probar.'))
      setOcupado(false)
    }
  }

  usarSeguirComoVenia(comunidad.id, sitio, { fuera: unirme, 'por-admitir': onPedir })

  switch (sitio?.es) {
    case 'sin-cuenta':
      if (menor) return
      return { texto: 'Crear mi cuenta para unirme', hacer: irACuenta }
    case 'sin-perfil':
      return { texto: 'Completar mi perfil para unirme', hacer: irACuenta }
    case 'por-admitir':
      if (!sitio.solicitud) return { texto: 'Pedir entrar a la sala', hacer: onPedir }
      if (sitio.solicitud.estado === 'rechazada') return { texto: 'Volver a pedir entrar', hacer: onPedir }
      // Al mirarlo otra vez se le apunta, con la alarma como la pidió.
      if (sitio.solicitud.estado === 'aprobada') return { texto: 'Probar otra vez', hacer: avisarDelCambio }
      return
    case 'quitada':
      return comunidad.entrada === 'solicitud'
        ? { texto: 'Pedir entrar otra vez', hacer: onPedir }
        : undefined
    case 'fuera':
      if (ocupado) return { texto: 'Un momento…', hacer: unirme, ocupado }
      return esLaHora && entrar
        ? { texto: 'Unirme y entrar ahora', hacer: unirme, llama: true }
        : { texto: 'Unirme', hacer: unirme }
    case 'dentro':
      if (!entrar) return
      if (estoy) return { texto: 'Volver a la sala', hacer: entrar, llama: true, esVolver: true }
      return { texto: props.porAbrir ? 'Abrir la reunión' : ENTRAR[es], hacer: entrar, llama: true }
  }
}

/**
 * A la que se entra pidiéndolo se puede venir a escuchar sin ser parte: mientras se reúnen, y un rato antes, eso va delante de
 * pedirlo.
 */
export function usarEscuchar(props: PropsComunidad): LoQueToca | undefined {
  const { comunidad, reunion, sitio, ahora, enSala, onIrACuenta, onEntrar } = props
  const menor = usarSoyMenor()
  const estoy = usarCapas(capas => esEnLaQueEstoy(comunidad.canal, capas))
  const { canal, entrada } = comunidad
  const seEntra =
    reunion &&
    (cuandoSeReune(comunidad, reunion, ahora, enSala).es !== 'luego' ||
      faltanPara(reunion, ahora) <= A_PUNTO_MIN)
  if (!seEntra || !onEntrar || menor || entrada !== 'solicitud') return
  switch (sitio?.es) {
    case 'por-admitir':
      return {
        texto: estoy ? 'Volver a la sala' : 'Entrar a escuchar',
        // Para oírlos hay que estar en la llamada; quien vuelve sigue como estaba.
        hacer: () => onEntrar(canal, reunion.nombre, horaDeFinLocal(reunion, ahora), !estoy),
        llama: true,
        esVolver: estoy,
      }
    case 'sin-cuenta':
    case 'sin-perfil':
      return {
        texto: 'Entrar a escuchar',
        hacer() {
          recordarAQueVenia({ sala: canal, conVoz: true })
          onIrACuenta()
        },
        llama: true,
      }
  }
}

/** Quien paró a crear su cuenta para unirse sigue ahora por donde iba. */
function usarSeguirComoVenia(
  id: IdComunidad,
  sitio: MiSitio | undefined,
  seguir: Partial<Record<MiSitio['es'], () => void>>,
) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: sólo importa en qué sitio está.
  useEffect(() => {
    if (!sitio || sitio.es === 'sin-cuenta' || sitio.es === 'sin-perfil' || veniaAUnirse() !== id) return
    olvidarAQueVenia()
    if (sitio.es !== 'por-admitir' || !sitio.solicitud) seguir[sitio.es]?.()
  }, [sitio?.es])
}

const ENTRAR = { reunidos: 'Entrar ahora', esperando: 'Entrar y esperar', luego: 'Entrar a la sala' }

const SIN_PERFIL = 'Primero completa tu perfil en Mi cuenta.'
const NO_SE_PUDO = {
  'sin-cuenta': SIN_PERFIL,
  'sin-perfil': SIN_PERFIL,
  'sin-aprobacion': 'Ya no puedes entrar aquí sin que te inviten.',
  'sin-avisos-de-google': `Ya estás dentro, pero ${NO_SONARA}`,
}
