import { claveEnCaracas } from '../../../src/shell/fechas.ts'
import { huella } from '../../../src/shell/huella.ts'
import type { BaseDelPortero } from '../base.ts'
import type { Aviso, Cuaderno, Reporte } from './cuaderno.ts'
import { enteroDe, textoDe } from './lectura.ts'

const DIA_MS = 86_400_000
const SE_GUARDAN_MS = 60 * DIA_MS
/** Quien no tiene cuenta también avisa de un fallo: que nadie llene el disco con ellos. */
const COMO_MUCHO = 3000
/** Los que se miran. Leerlos todos cada vez que suena la campana pararía el servidor. */
const SE_MIRAN = 500
/** Lo que se borra de una vez. */
const POR_TANDA = 500

/** Así empiezan los que manda la aplicación sola; de una alarma muda, con la segunda. */
const AUTOMATICO = /^(?:\[automático\]|Automático:) /
/** Lo que dice el código, que a quien no programa no le dice nada: «TypeError: x is not a function». */
const DEL_CODIGO = /^\w*Error: /

export interface ReporteDeFallo extends Reporte {
  automatico: boolean
  /** Versión, aparato y sitio, como los escribió la aplicación. */
  parte: string
}

/** Lo último que llegó a `fallos`, con lo que el portero sabe de quien lo mandó. */
export async function leerFallos(
  base: Pick<BaseDelPortero, 'ultimos'>,
  cuaderno: Cuaderno,
): Promise<ReporteDeFallo[]> {
  const ultimos = await base.ultimos('fallos', SE_MIRAN)
  const conocidos = new Map(cuaderno.reportes().map(reporte => [reporte.id, reporte]))
  const escritos = ultimos.map(({ id, datos }): ReporteDeFallo => {
    const texto = textoDe(datos.texto, 2000)
    const parte = textoDe(datos.parte, 4000)
    const conocido = conocidos.get(id)
    conocidos.delete(id)
    return {
      id,
      uid: '',
      aparato: lineaDe(parte, /^(?:Navegador|Teléfono): (.+)$/m),
      version: lineaDe(parte, /^(?:Versión web: |Pradelo )(\S+)/m),
      capturas: 0,
      estado: 'nuevo',
      en: enteroDe(datos.cuando, Date.now()),
      ...conocido,
      texto,
      parte,
      automatico: AUTOMATICO.test(texto),
    }
  })
  const sinEscribir = [...conocidos.values()]
    // De quien borró su cuenta queda aquí lo decidido, y no lo que dijo.
    .filter(({ texto }) => texto)
    .map(reporte => ({ ...reporte, parte: '', automatico: false }))
  return [...escritos, ...sinEscribir].sort((a, b) => b.en - a.en)
}

const lineaDe = (parte: string, patron: RegExp) => patron.exec(parte)?.[1] ?? ''

/** Los de esta semana, como avisos para quien lleva la aplicación. El mismo fallo en muchos teléfonos es un aviso. */
export function avisosDeFallos(fallos: ReporteDeFallo[]): Aviso[] {
  const desde = Date.now() - 7 * DIA_MS
  const porTexto = Map.groupBy(
    fallos.filter(({ en, estado }) => en > desde && estado === 'nuevo'),
    ({ id, texto, automatico }) => (automatico ? texto.split('\n')[0] : id),
  )
  return [...porTexto].slice(0, 20).map(([titulo, [ultimo, ...otros]]) => {
    const loQueDice = titulo.replace(AUTOMATICO, '')
    const esDelCodigo = ultimo.automatico && DEL_CODIGO.test(loQueDice)
    const elTitulo = esDelCodigo ? 'Algo de Pradelo falló en un teléfono' : loQueDice
    return {
      // El mismo vuelve a estar sin leer una vez al día.
      id: ultimo.automatico
        ? `fallo-${claveEnCaracas(new Date(ultimo.en))}-${huella(titulo)}`
        : `fallo-${ultimo.id}`,
      tipo: 'fallo',
      titulo: ultimo.automatico ? elTitulo : 'Alguien avisa de un fallo',
      texto: [
        otros.length ? `${otros.length + 1} veces esta semana.` : '',
        esDelCodigo ? `Para quien lo arregle:\n${loQueDice}` : '',
        ultimo.automatico ? '' : ultimo.texto,
        ultimo.parte || `${ultimo.aparato} · ${ultimo.version}`,
      ]
        .filter(Boolean)
        .join('\n\n'),
      en: ultimo.en,
    }
  })
}

/** Borra los viejos con sus capturas. */
export async function limpiarFallos(base: Pick<BaseDelPortero, 'listar' | 'escribir'>) {
  const fallos = (await base.listar('fallos')).sort((a, b) => Number(b.datos.cuando) - Number(a.datos.cuando))
  const viejos = fallos.filter(
    ({ datos }, puesto) => puesto >= COMO_MUCHO || !(Number(datos.cuando) > Date.now() - SE_GUARDAN_MS),
  )
  const deCadaUno = viejos.map(async ({ id }) => {
    const capturas = await base.listar(`fallos/${id}/capturas`)
    return [...capturas.map(captura => `fallos/${id}/capturas/${captura.id}`), `fallos/${id}`]
  })
  const sobran = (await Promise.all(deCadaUno)).flat()
  for (let desde = 0; desde < sobran.length; desde += POR_TANDA)
    await base.escribir(
      Object.fromEntries(sobran.slice(desde, desde + POR_TANDA).map(ruta => [ruta, undefined])),
    )
}
