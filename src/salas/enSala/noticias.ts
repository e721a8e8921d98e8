import type { Presente } from '../../comunidad/comunidades/presencia.ts'
import { estaAbierta } from '../abierta.ts'
import type { EntradaSala, FichaSala, PersonaEnSala } from '../tipos.ts'
import { conAviso, sinAvisos } from './avisos.ts'
import { type EnSala, entroDe, esAnfitrion, estaSiguiendo, hayModerador, meQuitaron } from './estado.ts'
import { entrar, mirar, salir } from './fases.ts'

/** Lo que la sala cuenta mientras se sigue, y cómo queda uno con ello. */

export function llegoFicha(sala: EnSala, ficha: FichaSala | null): EnSala {
  if (sala.fase === 'sin-abrir') {
    const nueva = { ...sala, ficha }
    if (sala.abriendo || !estaAbierta(ficha)) return nueva
    // La abrí yo: lo que no llegó a tiempo fue la respuesta.
    return esAnfitrion(nueva) && sala.avisos.includes('no-se-abrio') ? entrar(nueva) : mirar(nueva)
  }
  if (!estaSiguiendo(sala)) return sala

  const nueva = sinAvisos({ ...sala, ficha }, 'no-se-sigue')
  const termino = sala.ficha?.abierta && ficha?.abierta === false && ficha.tipo !== 'subgrupo'
  if (termino && !sala.terminando && !esAnfitrion(nueva))
    return sala.fase === 'mirando' ? conAviso(nueva, 'termino') : salir(nueva, 'termino')
  // La abrieron otra vez.
  return ficha?.abierta ? sinAvisos(nueva, 'termino') : nueva
}

/** No se pudo abrir la reunión; si mientras tanto la abrió otro, no importa. */
export const sinAbrir = (sala: EnSala) =>
  llegoFicha(conAviso({ ...sala, abriendo: false }, 'no-se-abrio'), sala.ficha)

export const sinFicha = (sala: EnSala) => (estaSiguiendo(sala) ? conAviso(sala, 'no-se-sigue') : sala)

export function yaDentro(sala: EnSala, entrada: EntradaSala): EnSala {
  const { habla, microfono, micLibre, esAnfitrion } = entrada
  const dentro: EnSala = { ...sala, fase: 'dentro', seguida: true, entrada, habla, altavoz: undefined }
  const lesFalta = !microfono && (micLibre || esAnfitrion)
  return buscarme(lesFalta ? conAviso(dentro, 'sin-microfono') : dentro)
}

/** El portero sabe también quién la mira. Sin él, eso lo dice la presencia que apunta cada uno. */
export function llegoPresencia(sala: EnSala, gente: PersonaEnSala[], miran?: Presente[]): EnSala {
  if (!miran) return { ...sala, loCuenta: 'base', sinNoticias: false }
  const dentro = gente.filter(({ ausente }) => !ausente)
  const enLlamada = dentro.map(({ uid, nombre }) => ({ uid, nombre, enLlamada: true }))
  return { ...sala, loCuenta: 'portero', sinNoticias: false, enSala: [...enLlamada, ...miran] }
}

export function llegoGente(sala: EnSala, apuntados: PersonaEnSala[]): EnSala {
  // A mí me cuento siempre: si se me dio por ausente, ya estoy volviendo.
  const gente = apuntados.filter(({ uid, ausente }) => !ausente || uid === sala.yo.uid)
  // La otra pantalla puede tardar en entrar: quizá su persona aún tiene que dar permiso al micrófono.
  if (sala.salida === 'te-sacaron')
    return estoyEnOtra(sala, gente) ? { ...sala, salida: 'otra-pantalla' } : sala
  if (!estaSiguiendo(sala)) return sala
  const igual = JSON.stringify(gente) === JSON.stringify(sala.gente)
  if (igual && sala.listaCargada && sala.listaAlDia) return sala
  const nueva = { ...sala, gente: igual ? sala.gente : gente, listaCargada: true, listaAlDia: true }
  return buscarme(siYaLaEmpiezan(nueva))
}

/** A quien tocó antes de que llegara un moderador se le dice que ahora sí: su toque no entró en ninguna llamada. */
function siYaLaEmpiezan(sala: EnSala): EnSala {
  if (!hayModerador(sala)) return sinAvisos(sala, 'ya-hay-moderador')
  if (!sala.avisos.includes('falta-moderador')) return sala
  return conAviso(sinAvisos(sala, 'falta-moderador'), 'ya-hay-moderador')
}

/** En la llamada, la lista dice si sigo en ella. Una atrasada puede traer todavía mi ficha de otra vez. */
function buscarme(sala: EnSala): EnSala {
  const { yo, fase, terminando, gente, entrada, enLista } = sala
  if (fase !== 'dentro' || terminando) return sala
  if (estoyEnOtra(sala, gente)) return salir(sala, 'otra-pantalla')
  if (entroDe(yo.uid, gente) === entrada?.entro) return enLista ? sala : { ...sala, enLista: true }
  // Entrar desde otra pantalla empieza por quitarme de la lista: la llamada se deja ya, y el porqué se sabrá en seguida.
  return enLista ? { ...sala, llamada: undefined, habla: false } : sala
}

const estoyEnOtra = ({ yo, entrada }: EnSala, gente: PersonaEnSala[]) =>
  entrada !== undefined && (entroDe(yo.uid, gente) ?? 0) > entrada.entro

export const sinLista = (sala: EnSala): EnSala => ({ ...sala, listaAlDia: false, loCuenta: 'base' })

/** Se esperó un poco, y no volví a salir en la lista. */
export function darmePorSacado(sala: EnSala): EnSala {
  if (!meQuitaron(sala)) return sala
  const { ficha, entrada } = sala
  if (ficha?.abierta === false) return salir(sala, 'termino')
  // Se abrió otra vez con gente dentro, y la lista empezó de nuevo.
  if (ficha && entrada && entrada.entro < ficha.desde) return entrar(sala)
  return salir(sala, 'te-sacaron')
}
