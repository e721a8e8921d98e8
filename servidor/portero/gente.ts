import { COMUNIDADES, type IdComunidad } from '../../src/shell/comunidades.ts'
import type { Datos } from '../tipos.ts'
import { cierreDe, esDeFuera, principalDe } from './admision.ts'
import { crearOrden, siSale } from './aSuTiempo.ts'
import type { BaseDelPortero } from './base.ts'
import { LIMITES } from './limites.ts'

/** Lo que se espera a que cambie algo más: quienes llegan a la vez se cuentan juntos. */
const JUNTAR_MS = 100

export interface OpcionesDeGente {
  base: Pick<BaseDelPortero, 'leer' | 'listar' | 'seguir'>
  /** Si esa persona tiene la sala abierta en este momento. */
  estaAqui(uid: string, canal: string): boolean
  /** La tiene abierta, y su teléfono no contesta. */
  sinRed(uid: string, canal: string): boolean
  /** Consta en la lista. Puede ser de otro día, o haberse apuntado sin entrar en la llamada: lo dirá su voz. */
  alEncontrar(uid: string, canal: string): void
  /** Se lo dice a todos los que siguen la lista. */
  contar(canal: string, mensaje: object): void
}

interface Lista {
  /** De qué comunidad es la reunión; la llamada de una célula, o una sala abierta con otro nombre, de ninguna. */
  comunidad?: IdComunidad
  /** Lo último que se contó de cada uno. */
  contado: Map<string, Datos>
  pendientes: Set<string>
  reloj?: ReturnType<typeof setTimeout>
  soltar: (() => void)[]
  /** Ya se sabe quiénes constan en ella. */
  abierta: Promise<void>
}

export type Gente = ReturnType<typeof llevarGente>

/**
 * Quién hay en cada sala que alguien sigue: los de la llamada, como dice su ficha, y quienes sólo la miran. El portero los
 * oye a todos, y lo cuenta a todos a la vez: que cada teléfono siguiera a los demás en la base costaría el cuadrado de la gente.
 */
export function llevarGente({ base, estaAqui, sinRed, alEncontrar, contar }: OpcionesDeGente) {
  const listas = new Map<string, Lista>()
  /** Cada lista se cuenta de una en una: lo que se supo antes no se dice después. */
  const enOrden = crearOrden()

  function listaDe(canal: string): Lista {
    const yaEsta = listas.get(canal)
    if (yaEsta) return yaEsta
    const lista: Lista = { contado: new Map(), pendientes: new Set(), soltar: [], abierta: Promise.resolve() }
    listas.set(canal, lista)
    lista.abierta = abrir(canal, lista).catch(error => {
      // Quien la pida otra vez la abre de nuevo.
      olvidar(canal, lista)
      throw error
    })
    return lista
  }

  async function abrir(canal: string, lista: Lista) {
    const coleccion = `salas/${canal}/dentro`
    const seguir = (coleccion: string) => {
      if (listas.get(canal) === lista) lista.soltar.push(base.seguir(coleccion, uid => cambio(uid, canal)))
    }
    // Antes de preguntar quién hay, para no perderse a quien entre mientras contesta.
    seguir(coleccion)
    const [principal, fichas] = await Promise.all([principalDe(base, canal), base.listar(coleccion)])
    seguir(`salas/${principal}/callados`)
    const comunidad = COMUNIDADES.find(comunidad => comunidad.canal === principal)?.id
    lista.comunidad = comunidad
    if (comunidad) seguir(`comunidad/${comunidad}/miembros`)
    for (const { id } of fichas) lista.pendientes.add(id)
  }

  /** Algo pasó con esa persona; se cuenta en seguida lo que haya cambiado. */
  function cambio(uid: string, canal: string) {
    const lista = listas.get(canal)
    if (!lista) return
    lista.pendientes.add(uid)
    contarDentroDe(JUNTAR_MS, canal, lista)
  }

  function contarDentroDe(ms: number, canal: string, lista: Lista) {
    lista.reloj ??= setTimeout(() => {
      lista.reloj = undefined
      void siSale('contar quién hay en la sala', () => contarLoNuevo(canal, lista))
    }, ms)
  }

  const contarLoNuevo = (canal: string, lista: Lista) =>
    enOrden(canal, async () => {
      await lista.abierta
      const tanda = [...lista.pendientes]
      lista.pendientes.clear()
      let retratos: (Datos | undefined)[]
      try {
        retratos = await Promise.all(tanda.map(uid => retratar(uid, canal)))
      } catch (error) {
        for (const uid of tanda) lista.pendientes.add(uid)
        if (listas.get(canal) === lista) contarDentroDe(LIMITES.rondaMs, canal, lista)
        throw error
      }
      if (listas.get(canal) !== lista) return
      const g: Datos[] = []
      const x: string[] = []
      for (const [puesto, uid] of tanda.entries()) {
        const antes = lista.contado.get(uid)
        const ahora = retratos[puesto]
        if (ahora) {
          const cambios = diferencia(antes, ahora)
          // De quien aún no dijo su nombre no hay nada que contar, salvo que está.
          if (!antes || Object.keys(cambios).length > 0) g.push({ uid, ...cambios })
          lista.contado.set(uid, ahora)
          if (ahora.entro !== undefined && ahora.entro !== antes?.entro) alEncontrar(uid, canal)
        } else if (lista.contado.delete(uid)) x.push(uid)
      }
      if (g.length + x.length > 0) contar(canal, { g, x })
    })

  /** Cómo está ahora; nada, si ni está en la llamada ni tiene la sala abierta. */
  async function retratar(uid: string, canal: string): Promise<Datos | undefined> {
    const [ficha, oyente, cierre] = await Promise.all([
      base.leer(`salas/${canal}/dentro/${uid}`),
      esDeFuera(base, uid, canal),
      cierreDe(base, uid, canal),
    ])
    if (!ficha) {
      if (!estaAqui(uid, canal)) return
      const nombre = (await base.leer(`usuarios/${uid}`))?.nombre
      return { nombre, sinRed: sinRed(uid, canal) || undefined }
    }
    // La foto pesa más que todo lo demás, y se ven pocas: quien la enseña la trae de su perfil.
    const { foto, ...datos } = ficha
    return { ...datos, ...cierre, oyente: oyente || undefined }
  }

  function olvidar(canal: string, cual = listas.get(canal)) {
    if (!cual || listas.get(canal) !== cual) return
    clearTimeout(cual.reloj)
    for (const soltar of cual.soltar) soltar()
    listas.delete(canal)
  }

  return {
    /** Alguien va a seguirla: cuando acaba, `todos` sabe quién hay, también esa persona. */
    async ponerAlDia(uid: string, canal: string) {
      const lista = listaDe(canal)
      await lista.abierta
      lista.pendientes.add(uid)
      await contarLoNuevo(canal, lista)
    },
    todos: (canal: string): object => ({
      todos: 1,
      g: [...(listas.get(canal)?.contado ?? [])].map(([uid, datos]) => ({ uid, ...datos })),
    }),
    hayLlamada: (canal: string) =>
      [...(listas.get(canal)?.contado.values() ?? [])].some(({ entro }) => entro !== undefined),
    cambio,
    /** Ya no la sigue nadie. */
    olvidar,
    /** Lo que se contó de cada uno, en cada sala de una comunidad. */
    todas: () =>
      [...listas].flatMap(([canal, { comunidad, contado }]) =>
        comunidad ? { canal, comunidad, gente: contado } : [],
      ),
  }
}

/** Los campos que cambiaron; null, los que ya no están. */
function diferencia(antes: Datos = {}, ahora: Datos): Datos {
  const campos = new Set([...Object.keys(antes), ...Object.keys(ahora)])
  const cambian = [...campos].filter(campo => antes[campo] !== ahora[campo])
  return Object.fromEntries(cambian.map(campo => [campo, ahora[campo] ?? null]))
}
