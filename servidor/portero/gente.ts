import { COMUNIDADES, type IdComunidad } from '../../src/shell/comunidades.ts'
import type { Base, Datos } from '../tipos.ts'
import { esDeFuera } from './admision.ts'

/** Lo que se espera a que cambie algo más: quienes llegan a la vez se cuentan juntos. */
const JUNTAR_MS = 100

export interface OpcionesDeGente {
  base: Pick<Base, 'leer' | 'listar' | 'seguir'>
  /** Si esa persona tiene la sala abierta en este momento. */
  estaAqui(uid: string, canal: string): boolean
  /** Consta en la lista. Puede ser de otro día, o haberse apuntado sin entrar en la llamada: lo dirá su voz. */
  alEncontrar(uid: string, canal: string): void
  /** Se lo dice a todos los que siguen la lista. */
  contar(canal: string, mensaje: object): void
}

interface Lista {
  /** Lo último que se contó de cada uno. */
  contado: Map<string, Datos>
  pendientes: Set<string>
  reloj?: ReturnType<typeof setTimeout>
  soltar: (() => void)[]
}

export type Gente = ReturnType<typeof llevarGente>

/**
 * Quién hay en cada sala que alguien sigue: los de la llamada, como dice su ficha, y quienes sólo la miran. El portero los
 * oye a todos, y lo cuenta a todos a la vez: que cada teléfono siguiera a los demás en la base costaría el cuadrado de la gente.
 */
export function llevarGente({ base, estaAqui, alEncontrar, contar }: OpcionesDeGente) {
  const listas = new Map<string, Lista>()
  const listaDe = (canal: string) => listas.get(canal) ?? abrir(canal)

  function abrir(canal: string): Lista {
    const coleccion = `salas/${canal}/dentro`
    const comunidad = comunidadDe(base, canal)
    const soltar = [coleccion, `comunidad/${comunidad}/miembros`].map(coleccion =>
      base.seguir(coleccion, uid => cambio(uid, canal)),
    )
    const pendientes = new Set(base.listar(coleccion).map(({ id }) => id))
    const lista: Lista = { contado: new Map(), pendientes, soltar }
    listas.set(canal, lista)
    return lista
  }

  /** Algo pasó con esa persona; se cuenta en seguida lo que haya cambiado. */
  function cambio(uid: string, canal: string) {
    const lista = listas.get(canal)
    if (!lista) return
    lista.pendientes.add(uid)
    lista.reloj ??= setTimeout(contarLoNuevo, JUNTAR_MS, canal, lista)
  }

  function contarLoNuevo(canal: string, lista: Lista) {
    clearTimeout(lista.reloj)
    lista.reloj = undefined
    const g: Datos[] = []
    const x: string[] = []
    for (const uid of lista.pendientes) {
      const antes = lista.contado.get(uid)
      const ahora = retratar(uid, canal)
      if (ahora) {
        const cambios = diferencia(antes, ahora)
        if (Object.keys(cambios).length > 0) g.push({ uid, ...cambios })
        lista.contado.set(uid, ahora)
        if (ahora.entro !== undefined && ahora.entro !== antes?.entro) alEncontrar(uid, canal)
      } else if (lista.contado.delete(uid)) x.push(uid)
    }
    lista.pendientes.clear()
    if (g.length + x.length > 0) contar(canal, { g, x })
  }

  /** Cómo está ahora; nada, si ni está en la llamada ni tiene la sala abierta. */
  function retratar(uid: string, canal: string): Datos | undefined {
    const ficha = base.leer(`salas/${canal}/dentro/${uid}`)
    if (!ficha) return estaAqui(uid, canal) ? { nombre: base.leer(`usuarios/${uid}`)?.nombre } : undefined
    // La foto pesa más que todo lo demás, y se ven pocas: quien la enseña la trae de su perfil.
    const { foto, ...datos } = ficha
    return { ...datos, oyente: esDeFuera(base, uid, canal) || undefined }
  }

  return {
    /** Todo lo que se sabe, para quien empieza a seguirla. */
    empezar(uid: string, canal: string): object {
      const lista = listaDe(canal)
      lista.pendientes.add(uid)
      contarLoNuevo(canal, lista)
      return { todos: 1, g: [...lista.contado].map(([uid, datos]) => ({ uid, ...datos })) }
    },
    cambio,
    /** Ya no la sigue nadie. */
    olvidar(canal: string) {
      const lista = listas.get(canal)
      clearTimeout(lista?.reloj)
      for (const soltar of lista?.soltar ?? []) soltar()
      listas.delete(canal)
    },
    /** Lo que se contó de cada uno, en cada sala. */
    todas: () => [...listas].map(([canal, { contado }]) => ({ canal, gente: contado })),
  }
}

/** De qué comunidad es la reunión; la llamada de una célula, o una sala abierta con otro nombre, de ninguna. */
export function comunidadDe(base: Pick<Base, 'leer'>, canal: string): IdComunidad | undefined {
  const principal = base.leer(`salas/${canal}`)?.padre ?? canal
  return COMUNIDADES.find(comunidad => comunidad.canal === principal)?.id
}

/** Los campos que cambiaron; null, los que ya no están. */
function diferencia(antes: Datos = {}, ahora: Datos): Datos {
  const campos = new Set([...Object.keys(antes), ...Object.keys(ahora)])
  const cambian = [...campos].filter(campo => antes[campo] !== ahora[campo])
  return Object.fromEntries(cambian.map(campo => [campo, ahora[campo] ?? null]))
}
