import { useState } from 'react'
import { dicenLoMismo } from '../../documento/parche.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { type Campo, type De, siNo, texto, unoDe } from '../../shell/forma.ts'
import { parte } from '../../shell/formaDeDentro.ts'
import { guardarLocal, leerLocalMapa } from '../../shell/local.ts'

const CLAVE_TALLER_MIO = 'pradelo.taller.mio'
export const CABEN = { testimonio: 600, llevo: 600, notas: 400 }

/** Tantos como sean, siempre: el que falte o esté dañado, vacío. */
const lista = <T>(cuantos: number, campo: Campo<T>): Campo<T[]> => ({
  leer: valor => Array.from({ length: cuantos }, (_, i) => campo.leer(Object(valor)[i])),
  escribir: valor => valor.map(campo.escribir),
  lleno: Array(cuantos).fill(campo.lleno),
})

/** Lo que cada uno escribe y marca en el taller. Sólo sale de su teléfono en el archivo que él se lleva. */
const TALLER_MIO = parte({
  testimonio: lista(3, texto(CABEN.testimonio)),
  compromiso: lista(3, siNo(false)),
  llevo: texto(CABEN.llevo),
  /** Vacío hasta que se elige. */
  papel: unoDe('', 'cristiano', 'incredulo', 'observador'),
  /** Qué pasos vio quien observa. */
  eepo: lista(4, siNo(false)),
  /** Qué comenzar, qué parar y qué continuar. */
  notas: lista(3, texto(CABEN.notas)),
})
export type TallerMio = De<typeof TALLER_MIO>

/** Los que no cupieron en el teléfono: duran mientras esté abierta la aplicación. */
const sinSitio = new Map<string, TallerMio>()

const apartado = (uid: unknown) => `${CLAVE_TALLER_MIO}.${uid}`

/** El de esa persona: el de otra que use el mismo teléfono no se abre. El que no dice de quién es, es de quien no tiene otro. */
export function leerTallerMio(uid: string): TallerMio {
  const guardado = leerLocalMapa(CLAVE_TALLER_MIO)
  const suyoAparte = leerLocalMapa(apartado(uid))
  const esSuyo = guardado.uid === uid || (!guardado.uid && !suyoAparte.uid)
  return sinSitio.get(uid) ?? TALLER_MIO.leer(esSuyo ? guardado : suyoAparte)
}

/** Si había uno de otra persona, se aparta: al volver, ella lo encuentra como lo dejó. */
export function guardarTallerMio(uid: string, mio: TallerMio) {
  const guardado = leerLocalMapa(CLAVE_TALLER_MIO)
  if (guardado.uid && guardado.uid !== uid) {
    guardarLocal(apartado(guardado.uid), JSON.stringify(guardado))
  }
  const cupo = guardarLocal(CLAVE_TALLER_MIO, JSON.stringify({ uid, ...TALLER_MIO.escribir(mio) }))
  if (cupo) sinSitio.delete(uid)
  else sinSitio.set(uid, mio)
}

/** El suyo, para llevárselo a otro teléfono o a otra cuenta; nada, si está en blanco. */
export function sacarTallerMio(uid: string): object | undefined {
  const escrito = TALLER_MIO.escribir(leerTallerMio(uid))
  return dicenLoMismo(escrito, TALLER_MIO.escribir(TALLER_MIO.leer({}))) ? undefined : escrito
}

export const traerTallerMio = (uid: string, escrito: unknown) =>
  guardarTallerMio(uid, TALLER_MIO.leer(Object(escrito)))

/** Quien borra su cuenta no podría volver a abrirlo. */
export function borrarTallerMio(uid: string) {
  sinSitio.delete(uid)
  guardarLocal(apartado(uid), null)
  if (leerLocalMapa(CLAVE_TALLER_MIO).uid === uid) guardarLocal(CLAVE_TALLER_MIO, null)
}

export interface Cuaderno {
  mio: TallerMio
  cambiar: (cambios: Partial<TallerMio>) => void
}

export function usarCuaderno(): Cuaderno {
  const uid = usarEnSala(({ yo }) => yo.uid)
  const [mio, setMio] = useState(() => leerTallerMio(uid))
  return {
    mio,
    cambiar(cambios) {
      const nuevo = { ...mio, ...cambios }
      setMio(nuevo)
      guardarTallerMio(uid, nuevo)
    },
  }
}
