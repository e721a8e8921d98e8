/*
 * Makes dated copies under `respaldos`, on request or when the hourly look finds today's missing,
 * and reports how the last one went. Each copy is built in `a-medias` and takes the day's name
 * once complete, so a dated folder is not left half written by a failed copy. `haciendo` ties the
 * parts together: it stops two copies from overlapping, shows as pending in the status and is what
 * `cerrar` waits for. The database must stay open until that wait is over.
 */
import { cpSync, existsSync, globSync, mkdirSync, renameSync, rmSync, statSync } from 'node:fs'
import { statfs } from 'node:fs/promises'
import { join } from 'node:path'
import { backup, type DatabaseSync } from 'node:sqlite'
import type { EstadoRespaldo } from '../../../src/paneles/vistas/respaldo/pedir.ts'
import { claveEnCaracas } from '../../../src/shell/fechas.ts'
import { type Atiende, soloDueno } from '../atender.ts'
import { LIMITES } from '../limites.ts'

const HORA_MS = 3_600_000
const SE_GUARDAN = 7
const SIN_SITIO = 'no queda sitio en el disco'

/**
 * Copias de la base entera y de las listas de quien lleva la aplicación, una por día: cada una es una carpeta de datos, con la que
 * se puede encender otro Pradelo. Mientras se hace, lo demás sigue.
 */
export function llevarRespaldos(almacen: DatabaseSync, carpeta: string) {
  const sitio = join(carpeta, 'respaldos')
  const aMedias = join(sitio, 'a-medias')
  let haciendo: Promise<void> | undefined
  /** Recién encendido hay cosas más urgentes. */
  let siguiente = Date.now() + HORA_MS / 60
  let intento: EstadoRespaldo['ultimo_intento']

  // Names are year-month-day, so sorting them as text puts the newest last; the pattern leaves
  // `a-medias` out.
  const copias = () => globSync('????-??-??', { cwd: sitio }).sort()

  async function copiar() {
    rmSync(aMedias, { recursive: true, force: true })
    mkdirSync(aMedias, { recursive: true, mode: 0o700 })
    const { bavail, bsize } = await statfs(sitio)
    // Room is needed for a whole new copy plus the margin, because today's earlier copy is still
    // in place while this one is made.
    if (bavail * bsize < ocupa(almacen) + LIMITES.sitioQueQueda) throw new Error(SIN_SITIO)
    await backup(almacen, join(aMedias, 'pradelo.db'))
    const listas = join(carpeta, 'panel')
    if (existsSync(listas)) cpSync(listas, join(aMedias, 'panel'), { recursive: true })
    const deHoy = join(sitio, claveEnCaracas(new Date()))
    // A rename cannot replace a folder with content, so today's earlier copy goes first, and not
    // until the new one is complete.
    rmSync(deHoy, { recursive: true, force: true })
    renameSync(aMedias, deHoy)
    // With nine copies, `slice(0, -7)` gives the two oldest; with seven or fewer it gives none.
    for (const vieja of copias().slice(0, -SE_GUARDAN)) rmSync(join(sitio, vieja), { recursive: true })
  }

  function respaldar() {
    // A request made during a copy gets the promise of the one running. `intento` is set before
    // `haciendo` is cleared, so the status does not show a finished copy without its result.
    haciendo ??= copiar()
      .then(
        () => {
          intento = { ok: true }
        },
        (error: Error) => {
          console.error('No se pudo hacer la copia:', error)
          // Just the lack of space is explained to the owner; other errors stay in the log.
          intento = { ok: false, ...(error.message === SIN_SITIO && { nota: SIN_SITIO }) }
          rmSync(aMedias, { recursive: true, force: true })
        },
      )
      .finally(() => {
        haciendo = undefined
      })
    return haciendo
  }

  function estado(): EstadoRespaldo {
    const ultima = copias().at(-1)
    // A dated folder without a database counts as no good copy, instead of making the status fail.
    const archivo = ultima && statSync(join(sitio, ultima, 'pradelo.db'), { throwIfNoEntry: false })
    // Small sizes are left out of the answer: 40 MB is 0.04 and is omitted, 50 MB is 0.05 and is
    // given.
    const gb = archivo ? archivo.size / 1e9 : 0
    return {
      ...(archivo && {
        ultimo_ok: { terminado_en: archivo.mtimeMs, ...(gb >= 0.05 && { gb }) },
        horas_desde_ultimo_ok: (Date.now() - archivo.mtimeMs) / HORA_MS,
      }),
      ...(intento && { ultimo_intento: intento }),
      pedido_pendiente: haciendo !== undefined,
    }
  }

  const peticiones: Atiende<'/respaldo/estado' | '/respaldo/pedir'> = soloDueno({
    '/respaldo/estado': async () => ({ d: estado() }),
    async '/respaldo/pedir'() {
      // Not awaited, so the answer is immediate; `haciendo` is already set, and the status says
      // pending.
      void respaldar()
      return { d: estado() }
    },
  })

  return {
    peticiones,
    /** Cada hora mira si está la de hoy. */
    ronda() {
      if (Date.now() < siguiente) return
      // Set before the copy is tried, so one that fails is tried again at the next hourly look,
      // not on every round.
      siguiente = Date.now() + HORA_MS
      if (copias().at(-1) !== claveEnCaracas(new Date())) void respaldar()
    },
    /** La que se esté haciendo acaba: la base aún está abierta. */
    cerrar: async () => haciendo,
  }
}

/**
 * The size of the database in bytes: 1000 pages of 4096 are 4,096,000.
 */
function ocupa(almacen: DatabaseSync): number {
  const { octetos } = almacen
    .prepare('SELECT page_count * page_size AS octetos FROM pragma_page_count, pragma_page_size')
    .get() as { octetos: number }
  return octetos
}
