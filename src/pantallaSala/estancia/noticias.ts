import { estaAbierta } from '../../salas/ficha.ts'
import type { EntradaSala, FichaSala, PersonaEnSala } from '../../salas/tipos.ts'
import { type EstadoSala, entroDe, esAnfitrion, estaSiguiendo, hayModerador, meQuitaron } from './estado.ts'
import { entrar, mirar, salir } from './fases.ts'
import {
  DESDE_OTRA_PANTALLA,
  LA_EMPIEZA_UN_MODERADOR,
  NO_SE_ABRIO,
  NO_SE_SIGUE,
  TE_SACO,
  TERMINO,
} from './textosDeSala.ts'

/** Lo que la sala cuenta mientras se sigue, y cómo queda uno con ello. */

export function llegoFicha(estado: EstadoSala, ficha: FichaSala | null): EstadoSala {
  const nueva = {
    ...estado,
    ficha,
    error: estado.error === NO_SE_SIGUE ? '' : estado.error,
    // La abrieron otra vez.
    aviso: estado.aviso === TERMINO && ficha?.abierta ? '' : estado.aviso,
  }
  if (estado.fase === 'sin-abrir') return !estado.abriendo && estaAbierta(ficha) ? mirar(nueva) : nueva
  if (!estaSiguiendo(estado)) return estado

  const termino = estado.ficha?.abierta && ficha?.abierta === false && ficha.tipo !== 'subgrupo'
  if (!termino || estado.terminando || esAnfitrion(nueva)) return nueva
  return estado.fase === 'mirando' ? { ...nueva, aviso: TERMINO } : salir(nueva, TERMINO)
}

/** No se pudo abrir la reunión; si mientras tanto la abrió otro, no importa. */
export const sinAbrir = (estado: EstadoSala) =>
  llegoFicha({ ...estado, abriendo: false, error: NO_SE_ABRIO }, estado.ficha)

export const sinFicha = (estado: EstadoSala) =>
  estaSiguiendo(estado) ? { ...estado, error: NO_SE_SIGUE } : estado

export function yaDentro(estado: EstadoSala, entrada: EntradaSala): EstadoSala {
  const { habla, microfono, micLibre, esAnfitrion } = entrada
  return buscarme({
    ...estado,
    fase: 'dentro',
    seguida: true,
    entrada,
    habla,
    sinMicrofono: !microfono && (micLibre || esAnfitrion),
  })
}

export function llegoGente(estado: EstadoSala, apuntados: PersonaEnSala[]): EstadoSala {
  // A mí me cuento siempre: si se me dio por ausente, ya estoy volviendo.
  const gente = apuntados.filter(({ uid, ausente }) => !ausente || uid === estado.uid)
  // La otra pantalla puede tardar en entrar: quizá su persona aún tiene que dar permiso al micrófono.
  if (estado.error === TE_SACO)
    return estoyEnOtra(estado, gente) ? { ...estado, error: DESDE_OTRA_PANTALLA } : estado
  if (!estaSiguiendo(estado)) return estado
  const igual = JSON.stringify(gente) === JSON.stringify(estado.gente)
  if (igual && estado.listaCargada && estado.listaAlDia) return estado
  const yaSePuedeEntrar = estado.aviso === LA_EMPIEZA_UN_MODERADOR && hayModerador({ gente })
  return buscarme({
    ...estado,
    gente: igual ? estado.gente : gente,
    listaCargada: true,
    listaAlDia: true,
    aviso: yaSePuedeEntrar ? '' : estado.aviso,
  })
}

/** En la llamada, la lista dice si sigo en ella. Una atrasada puede traer todavía mi ficha de otra vez. */
function buscarme(estado: EstadoSala): EstadoSala {
  const { uid, fase, terminando, gente, entrada, enLista } = estado
  if (fase !== 'dentro' || terminando) return estado
  if (estoyEnOtra(estado, gente)) return salir(estado, DESDE_OTRA_PANTALLA)
  if (entroDe(uid, gente) === entrada?.entro) return { ...estado, enLista: true }
  // Entrar desde otra pantalla empieza por quitarme de la lista: la llamada se deja ya, y el porqué se sabrá en seguida.
  return enLista ? { ...estado, llamada: undefined, habla: false } : estado
}

const estoyEnOtra = ({ uid, entrada }: EstadoSala, gente: PersonaEnSala[]) =>
  entrada !== undefined && (entroDe(uid, gente) ?? 0) > entrada.entro

export const sinLista = (estado: EstadoSala): EstadoSala => ({ ...estado, listaAlDia: false })

/** Se esperó un poco, y no volví a salir en la lista. */
export function darmePorSacado(estado: EstadoSala): EstadoSala {
  if (!meQuitaron(estado)) return estado
  const { ficha, entrada } = estado
  if (ficha?.abierta === false) return salir(estado, TERMINO)
  // Se abrió otra vez con gente dentro, y la lista empezó de nuevo.
  if (ficha && entrada && entrada.entro < ficha.desde) return entrar(estado)
  return salir(estado, TE_SACO)
}
