import type { DatabaseSync, SQLInputValue } from 'node:sqlite'
import { UN_RATO_MS } from '../../../src/comunidad/ayuda/rato.ts'
import { claveEnCaracas } from '../../../src/shell/fechas.ts'

const DIA_MS = 86_400_000
/** Lo que se conserva cada cosa, en días. Quien borra su cuenta desaparece de todas en el momento. */
const SE_GUARDA = {
  visitas: 400,
  cifras: 400,
  voz: 400,
  vozGente: 400,
  aparatos: 61,
  eventos: 61,
  avisos: 60,
  reportes: 60,
  telefonos: 30,
}
/** De éstas se sabe el día, y no la hora. */
const POR_DIA = ['visitas', 'cifras', 'voz', 'vozGente', 'aparatos']
/** Y de cada persona, como mucho: lo último que llegó. */
const CABEN = { avisos: 40, reportes: 500, telefonos: 20 }
const EVENTOS_POR_DIA = 200
/** Los avisos de quien pide ayuda empiezan así. No los borran el tiempo ni otros avisos: sólo que alguien los atienda. */
const PIDE_AYUDA = 'delicada-'
/** Y así los de quien lo pide para ya. La barra no cabe en el id de una petición. */
export const PIDE_HABLAR = `${PIDE_AYUDA}ayuda/`
/** Los que dicen que alguien ya le habló: sólo para quien lleva la aplicación. */
export const YA_HABLARON = 'hablaron-'

export interface Telefono {
  marca: string
  modelo: string
  android: string
  version: string
  codigo: number
}

export interface Aviso {
  id: string
  tipo: string
  titulo: string
  texto: string
  en: number
  codigo?: number
  /** Sólo se enseña mientras exista este documento, que es de lo que habla. */
  mientras?: string
  /** A quién hay que hablarle. */
  persona?: { uid: string; nombre: string }
  /** Cuándo lo pidió, que puede ser antes de que llegara. */
  pidio?: number
  /** Quién lo escribió, si se le puede contestar. */
  escribe?: { uid: string; nombre: string }
  /** Contesta a quien cuida: si deja de cuidar, ya no sigue por aquí. */
  contesta?: boolean
  /** De quién es, si pide ayuda: por muchos que mande, ocupa el sitio de uno. No sale de aquí. */
  de?: string
}

export interface Reporte {
  id: string
  uid: string
  texto: string
  aparato: string
  version: string
  capturas: number
  estado: string
  en: number
  /** El de su cuenta, si la tenía. */
  correo?: string
}

export type Cuaderno = ReturnType<typeof abrirCuaderno>

/**
 * Lo que el portero apunta para quien lleva la aplicación: quién vino cada día, qué se usó y se gastó, qué falló y qué
 * se avisó a todos. Los días son los de Caracas. `uid` va vacío en lo que no es de nadie.
 */
export function abrirCuaderno(almacen: DatabaseSync) {
  const sinVoz = !almacen.prepare("SELECT 1 FROM sqlite_master WHERE name = 'voz'").get()
  almacen.exec(`
    CREATE TABLE IF NOT EXISTS visitas (
      dia TEXT NOT NULL, uid TEXT NOT NULL, PRIMARY KEY (dia, uid)
    ) STRICT, WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS cifras (
      dia TEXT NOT NULL, uid TEXT NOT NULL, nombre TEXT NOT NULL, valor REAL NOT NULL,
      PRIMARY KEY (dia, uid, nombre)
    ) STRICT, WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS voz (
      dia TEXT NOT NULL, sala TEXT NOT NULL, segundos INTEGER NOT NULL, pico INTEGER NOT NULL, PRIMARY KEY (dia, sala)
    ) STRICT, WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS vozGente (
      dia TEXT NOT NULL, sala TEXT NOT NULL, uid TEXT NOT NULL, PRIMARY KEY (dia, sala, uid)
    ) STRICT, WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS aparatos (
      dia TEXT NOT NULL, uid TEXT NOT NULL, datos TEXT NOT NULL, PRIMARY KEY (dia, uid)
    ) STRICT, WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS eventos (
      en INTEGER NOT NULL, dia TEXT NOT NULL, uid TEXT NOT NULL, tipo TEXT NOT NULL, detalle TEXT NOT NULL
    ) STRICT;
    CREATE INDEX IF NOT EXISTS eventosPorMomento ON eventos (en);
    CREATE INDEX IF NOT EXISTS eventosPorPersona ON eventos (uid, dia);
    CREATE TABLE IF NOT EXISTS telefonos (
      id TEXT PRIMARY KEY, uid TEXT NOT NULL, en INTEGER NOT NULL, datos TEXT NOT NULL, permisos TEXT
    ) STRICT;
    CREATE TABLE IF NOT EXISTS reportes (
      id TEXT PRIMARY KEY, uid TEXT NOT NULL, en INTEGER NOT NULL, datos TEXT NOT NULL, estado TEXT NOT NULL
    ) STRICT;
    CREATE TABLE IF NOT EXISTS avisos (
      id TEXT PRIMARY KEY, para TEXT NOT NULL, en INTEGER NOT NULL, datos TEXT NOT NULL
    ) STRICT;
    CREATE INDEX IF NOT EXISTS telefonosPorPersona ON telefonos (uid, en);
    CREATE INDEX IF NOT EXISTS reportesPorPersona ON reportes (uid, en);
    CREATE INDEX IF NOT EXISTS avisosPorPersona ON avisos (para, en);
    CREATE TABLE IF NOT EXISTS esperan (
      id TEXT PRIMARY KEY, para TEXT NOT NULL, de TEXT NOT NULL, en INTEGER NOT NULL, datos TEXT NOT NULL
    ) STRICT;
    CREATE INDEX IF NOT EXISTS esperanPorPersona ON esperan (para, de, en);
    INSERT OR IGNORE INTO esperan SELECT id, para, id, en, datos FROM avisos WHERE id GLOB '${PIDE_AYUDA}*';
    DELETE FROM avisos WHERE id GLOB '${PIDE_AYUDA}*';
  `)
  if (sinVoz) traerLaVozDeAntes(almacen)
  const frases = new Map<string, ReturnType<DatabaseSync['prepare']>>()
  /** Cada frase se prepara una vez. */
  function sql(texto: string) {
    const frase = frases.get(texto) ?? almacen.prepare(texto)
    frases.set(texto, frase)
    return frase
  }
  const filas = <T>(texto: string, ...valores: SQLInputValue[]) => sql(texto).all(...valores) as T[]

  /** Quien manda sin parar sólo borra lo suyo, y de la misma clase: lo que dice su `id` hasta el primer guion. */
  function dejarLosUltimos(tabla: keyof typeof CABEN, quien: string, clase = '') {
    const suyos = `${tabla === 'avisos' ? 'para' : 'uid'} = ? AND substr(id, 1, length(?)) = ?`
    sql(`
      DELETE FROM ${tabla} WHERE rowid IN
        (SELECT rowid FROM ${tabla} WHERE ${suyos} ORDER BY en DESC, rowid DESC LIMIT -1 OFFSET ${CABEN[tabla]})
    `).run(quien, clase, clase)
  }

  /** Quiénes ya constan hoy: la mayoría de las peticiones no llegan al disco. */
  let hoy = ''
  let vistos = new Set<string>()

  return {
    /**
     * Todo lo que se apunte mientras espera al disco una sola vez, y no una por renglón: entretanto este proceso no
     * atiende a nadie ni reenvía la voz. Si se va la luz puede faltar lo último, que son cifras. Dentro no se espera a nada: lo
     * que escribieran otros iría con ello.
     */
    deUnaVez(hacer: () => undefined) {
      if (almacen.isTransaction) return hacer()
      almacen.exec('PRAGMA synchronous = NORMAL; BEGIN')
      try {
        hacer()
        almacen.exec('COMMIT')
      } finally {
        if (almacen.isTransaction) almacen.exec('ROLLBACK')
        almacen.exec('PRAGMA synchronous = FULL')
      }
    },

    /** Alguien ha usado la aplicación ahora. */
    vino(uid: string) {
      const dia = claveEnCaracas(new Date())
      if (dia !== hoy) [hoy, vistos] = [dia, new Set()]
      if (vistos.has(uid)) return
      sql('INSERT OR IGNORE INTO visitas VALUES (?, ?)').run(dia, uid)
      vistos.add(uid)
    },

    /** Con `topes`, el día entero no pasa de ahí. */
    sumar(
      dia: string,
      uid: string,
      cifras: Iterable<readonly [nombre: string, valor: number]>,
      topes: Record<string, number> = {},
    ) {
      const poner = sql(`
        INSERT INTO cifras VALUES (?, ?, ?, ?)
        ON CONFLICT (dia, uid, nombre) DO UPDATE SET valor = min(valor + excluded.valor, ?)
      `)
      for (const [nombre, valor] of cifras)
        poner.run(dia, uid, nombre, valor, topes[nombre] ?? Number.MAX_SAFE_INTEGER)
    },

    /** Lo más que llegó a haber de algo en todo el día. */
    alcanzar(dia: string, nombre: string, valor: number) {
      sql(`
        INSERT INTO cifras VALUES (?, '', ?, ?)
        ON CONFLICT (dia, uid, nombre) DO UPDATE SET valor = excluded.valor WHERE excluded.valor > valor
      `).run(dia, nombre, valor)
    },

    /** Lo que se estuvo en una sala entre todos, cuántos a la vez como mucho, y quiénes. */
    hablaron(
      dia: string,
      sala: string,
      { segundos, pico, gente }: { segundos: number; pico: number; gente: Iterable<string> },
    ) {
      sql(`
        INSERT INTO voz VALUES (?, ?, ?, ?)
        ON CONFLICT (dia, sala) DO UPDATE SET segundos = segundos + excluded.segundos, pico = max(pico, excluded.pico)
      `).run(dia, sala, segundos, pico)
      for (const uid of gente) sql('INSERT OR IGNORE INTO vozGente VALUES (?, ?, ?)').run(dia, sala, uid)
    },

    /** Cuántas cosas distintas se apuntaron ya de alguien ese día. */
    cuantasCifras: (dia: string, uid: string) =>
      filas<{ n: number }>('SELECT count(*) AS n FROM cifras WHERE dia = ? AND uid = ?', dia, uid)[0].n,

    apuntarEvento(uid: string, tipo: string, detalle: string, en: number) {
      const dia = claveEnCaracas(new Date(en))
      const suyos = 'SELECT count(*) FROM eventos WHERE uid = ? AND dia = ?'
      sql(`INSERT INTO eventos SELECT ?, ?, ?, ?, ? WHERE (${suyos}) < ${EVENTOS_POR_DIA}`).run(
        en,
        dia,
        uid,
        tipo,
        detalle,
        uid,
        dia,
      )
    },

    apuntarTelefono(id: string, uid: string, telefono: Telefono) {
      sql(`
        INSERT INTO telefonos (id, uid, en, datos) VALUES (?, ?, ?, ?)
        ON CONFLICT (id) DO UPDATE SET uid = excluded.uid, en = excluded.en, datos = excluded.datos
      `).run(id, uid, Date.now(), JSON.stringify(telefono))
      dejarLosUltimos('telefonos', uid)
      if (uid)
        sql('INSERT OR REPLACE INTO aparatos VALUES (?, ?, ?)').run(
          claveEnCaracas(new Date()),
          uid,
          JSON.stringify(telefono),
        )
    },

    apuntarPermisos(uid: string, permisos: Record<string, boolean>) {
      sql('UPDATE telefonos SET permisos = ? WHERE uid = ?').run(JSON.stringify(permisos), uid)
    },

    apuntarReporte({ id, uid, en, estado, texto, aparato, version, capturas, correo }: Reporte) {
      const datos = JSON.stringify({ texto, aparato, version, capturas, correo })
      sql('INSERT OR IGNORE INTO reportes VALUES (?, ?, ?, ?, ?)').run(id, uid, en, datos, estado)
      dejarLosUltimos('reportes', uid)
    },

    marcarReporte(id: string, estado: string) {
      sql('UPDATE reportes SET estado = ? WHERE id = ?').run(estado, id)
    },

    reportes: () =>
      filas<{ id: string; uid: string; en: number; datos: string; estado: string }>(
        'SELECT * FROM reportes ORDER BY en DESC LIMIT 500',
      ).map(({ datos, ...fila }): Reporte => ({ ...JSON.parse(datos), ...fila })),

    /** Sin `para`, a todos. */
    avisar({ id, en, de = id, ...datos }: Aviso, para = '') {
      if (tablaDe(id) === 'esperan') {
        // Repetido, sigue esperando desde la primera vez.
        sql(`
          INSERT INTO esperan VALUES (?, ?, ?, ?, ?) ON CONFLICT (id) DO UPDATE SET de = excluded.de, datos = excluded.datos
        `).run(id, para, de, en, JSON.stringify(datos))
        return
      }
      sql('INSERT OR REPLACE INTO avisos VALUES (?, ?, ?, ?)').run(id, para, en, JSON.stringify(datos))
      // Cien invitaciones no tapan lo demás.
      dejarLosUltimos('avisos', para, para && id.slice(0, id.indexOf('-') + 1))
    },

    /** Lo que ya no hay que decirle a alguien: los avisos cuyo `id` empieza así. */
    retirarAvisos(principio: string, para: string) {
      const suyos = 'para = ? AND substr(id, 1, length(?)) = ?'
      sql(`DELETE FROM ${tablaDe(principio)} WHERE ${suyos}`).run(para, principio, principio)
    },

    /** Lo mismo, en todos los buzones. */
    retirarDeTodos(principio: string) {
      const suyos = `FROM ${tablaDe(principio)} WHERE id > ? AND id < ?`
      const hasta = `${principio}~`
      // Casi nunca hay, y mirarlo no cuesta un viaje al disco.
      if (filas(`SELECT 1 ${suyos} LIMIT 1`, principio, hasta).length > 0)
        sql(`DELETE ${suyos}`).run(principio, hasta)
    },

    /** Los que esperan en todos los buzones y cuyo `id` empieza así. */
    losQueEsperan: (principio: string) =>
      filas<Fila & { para: string }>(
        'SELECT id, para, en, datos FROM esperan WHERE id > ? AND id < ?',
        principio,
        `${principio}~`,
      ).map(({ para, ...fila }) => ({ para, aviso: avisoDe(fila) })),

    /** Los avisos que esperan de alguien, hasta ese momento, tal como se dejaron. */
    loQuePidio: (de: string, hasta: number) =>
      filas<Fila & { para: string }>(
        'SELECT id, para, en, datos FROM esperan WHERE de = ? AND en <= ?',
        de,
        hasta,
      ).map(({ para, ...fila }) => ({ para, aviso: { ...avisoDe(fila), de } })),

    atendido(id: string) {
      sql('DELETE FROM esperan WHERE id = ?').run(id)
    },

    /** Los que son para todos están siempre, por muchos que le manden otros. */
    avisosPara: (uid: string) =>
      filas<Fila>("SELECT id, en, datos FROM avisos WHERE para IN ('', ?) ORDER BY en DESC", uid).map(
        avisoDe,
      ),

    /**
     * Quienes le piden ayuda y nadie ha atendido, de cada uno cuántas veces y un solo aviso; delante, quien más lleva
     * esperando. Quien insiste en el mismo rato no estrena aviso, que volvería a estar sin leer; sólo si pide hablar ya.
     */
    esperan: (uid: string) =>
      filas<Fila & { de: string; veces: number }>(
        `
        SELECT id, ultimo AS en, datos, de, veces FROM (
          SELECT id, datos, de, count(*) OVER suyos AS veces, min(en) OVER suyos AS desde, max(en) OVER suyos AS ultimo,
            row_number() OVER (PARTITION BY de ORDER BY en / ${UN_RATO_MS} DESC, id GLOB '${PIDE_HABLAR}*' DESC, en, id) AS puesto
          FROM esperan WHERE para = ? WINDOW suyos AS (PARTITION BY de)
        ) WHERE puesto = 1 ORDER BY desde, de
        `,
        uid,
      ).map(({ de, veces, ...fila }) => ({ de, veces, aviso: avisoDe(fila) })),

    /** Lo que se pregunta para el panel. */
    filas,

    /** De quiénes hay algo apuntado. Quien tiene cifras, voz o un aparato vino algún día: mirar ahí también costaría mucho más. */
    conocidos: () =>
      filas<{ uid: string | null }>(`
        SELECT uid FROM visitas UNION SELECT uid FROM eventos
        UNION SELECT uid FROM telefonos UNION SELECT uid FROM reportes UNION SELECT para FROM avisos
        UNION SELECT datos ->> '$.escribe.uid' FROM avisos UNION SELECT para FROM esperan UNION SELECT datos ->> '$.persona.uid' FROM esperan
      `).flatMap(({ uid }) => uid || []),

    olvidarLoViejo() {
      const ahora = Date.now()
      for (const [tabla, dias] of Object.entries(SE_GUARDA)) {
        const desde = ahora - dias * DIA_MS
        const porDia = POR_DIA.includes(tabla)
        sql(`DELETE FROM ${tabla} WHERE ${porDia ? 'dia' : 'en'} < ?`).run(
          porDia ? claveEnCaracas(new Date(desde)) : desde,
        )
      }
    },

    olvidar(uid: string) {
      vistos.delete(uid)
      for (const tabla of ['visitas', 'cifras', 'vozGente', 'aparatos', 'eventos', 'telefonos'])
        sql(`DELETE FROM ${tabla} WHERE uid = ?`).run(uid)
      // El fallo que contó sigue en la base, sin decir de quién es: lo que ya se decidió de él no vuelve a ser nuevo.
      sql(
        "UPDATE reportes SET uid = '', datos = json_remove(datos, '$.correo', '$.texto') WHERE uid = ?",
      ).run(uid)
      for (const tabla of ['avisos', 'esperan']) sql(`DELETE FROM ${tabla} WHERE para = ?`).run(uid)
      sql("DELETE FROM esperan WHERE datos ->> '$.persona.uid' = ?").run(uid)
      sql("DELETE FROM avisos WHERE datos ->> '$.escribe.uid' = ?").run(uid)
      this.retirarDeTodos(`${YA_HABLARON}${uid}/`)
    },
  }
}

/** Antes se apuntaba con las demás cifras, por persona y sala, en minutos. */
function traerLaVozDeAntes(almacen: DatabaseSync) {
  const sala = "substr(nombre, 3, ifnull(nullif(instr(nombre, '~'), 0), 99) - 3)"
  almacen.exec(`
    BEGIN;
    INSERT INTO voz SELECT dia, ${sala}, round(sum(valor) * 60), 0 FROM cifras WHERE nombre GLOB 'v:*' GROUP BY 1, 2;
    INSERT INTO vozGente SELECT DISTINCT dia, ${sala}, uid FROM cifras WHERE nombre GLOB 'v:*';
    DELETE FROM cifras WHERE nombre GLOB 'v:*' OR nombre = 'minutosVoz';
    COMMIT;
  `)
}

const tablaDe = (id: string) => (id.startsWith(PIDE_AYUDA) ? 'esperan' : 'avisos')

interface Fila {
  id: string
  en: number
  datos: string
}
const avisoDe = ({ id, en, datos }: Fila): Aviso => ({ id, en, ...JSON.parse(datos) })
