import type { DatosLocales } from '../../documento/tipos.ts'
import { enTelefono } from '../../shell/enTelefono.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { horaDeMinutos, minutoDelDia } from '../../shell/minutos.ts'
import type { SucesoAgenda } from '../agenda.ts'
import { tieneCopiaEnReloj } from '../telefono/reloj.ts'
import {
  type AlarmaEnCola,
  deTexto,
  type EntradaDiarioAlarma,
  type EstadoDespertador,
} from './despertador.ts'
import type { Memoria } from './memoria.ts'
import { type Disparo, porSonar, textoDeAlarma } from './porSonar.ts'

/** Lo que el despertador del teléfono ya está haciendo sonar, para contestarlo al abrir la aplicación. */
export function disparoDelDespertador(
  { diario, cola }: Pick<EstadoDespertador, 'diario' | 'cola'>,
  datos: DatosLocales,
  ahora: Date,
): Disparo | null {
  const ultima = leerDiario(diario).sort((una, otra) => otra.real - una.real)[0]
  if (!ultima?.real || ahora.getTime() - ultima.real > 30 * 60_000) return null
  const enCola = deTexto<AlarmaEnCola[]>(cola, [])
  const { idSuceso = 'sonando', titulo = 'Alarma' } =
    enCola.find(({ cuando }) => cuando === ultima.prevista) ?? {}
  if (idSuceso.startsWith('sala:')) return null

  const deLaAgenda = porSonar(datos, [], ultima.prevista - 1, ultima.prevista).find(
    ({ suceso }) => suceso.id === idSuceso,
  )
  if (deLaAgenda) return deLaAgenda
  const cuando = new Date(ultima.prevista)
  return {
    suceso: sucesoInventado(idSuceso, titulo, cuando),
    tipo: 'inicio',
    fecha: claveDeFecha(cuando),
    momento: ultima.prevista,
    clave: `sonando-${ultima.prevista}`,
    soloParar: true,
  }
}

/** Si esa alarma ya la hace oír el teléfono, o la hizo, con su despertador o con su reloj. */
export function loHizoSonar(
  { sonandoAhora, diario }: Pick<EstadoDespertador, 'sonandoAhora' | 'diario'>,
  { suceso, tipo, momento }: Disparo,
): boolean {
  const sono = leerDiario(diario).some(
    ({ prevista, real, noLlego, sono }) => prevista === momento && real > 0 && !noLlego && sono !== false,
  )
  const enReloj = tipo === 'inicio' && suceso.enReloj && tieneCopiaEnReloj(suceso.id, new Date(momento))
  return sonandoAhora || sono || Boolean(enReloj)
}

/** Lo que alguien pospuso en la notificación del teléfono y la aplicación aún no sabe. */
export function pospuestasEnElTelefono(
  { diario }: Pick<EstadoDespertador, 'diario'>,
  datos: DatosLocales,
  { calladas, pospuestas }: Memoria,
): { disparo: Disparo; pedida: number }[] {
  return leerDiario(diario).flatMap(({ prevista, pospuesto, titulo }) => {
    // De lo que sonó, el teléfono sólo apunta la hora y el título: la llamada de una sala puede tener la misma hora.
    const disparo =
      pospuesto &&
      porSonar(datos, pospuestas, prevista - 1, prevista).find(uno => textoDeAlarma(uno).titulo === titulo)
    return disparo && !calladas.includes(disparo.clave) ? [{ disparo, pedida: pospuesto }] : []
  })
}

const leerDiario = (diario: string) => deTexto<EntradaDiarioAlarma[]>(diario, [])

export function disparoDePrueba(ahora: Date): Disparo {
  const suceso: SucesoAgenda = {
    ...sucesoInventado('prueba', 'Prueba de alarma', ahora),
    duracionMin: 1,
    categoria: 'cuerpo',
    porque: `Si ves esta pantalla y la oyes sonar, la alarma funciona.${enTelefono() ? '' : ' Con la pantalla apagada, no.'}`,
    timbre: 'diana',
  }
  const fecha = claveDeFecha(ahora)
  return { suceso, tipo: 'inicio', fecha, momento: ahora.getTime(), clave: 'prueba', esPrueba: true }
}

/** Algo que suena sin estar en la agenda. */
function sucesoInventado(id: string, nombre: string, cuando: Date): SucesoAgenda {
  const minuto = minutoDelDia(cuando)
  return {
    id,
    origen: 'rutina',
    nombre,
    hora: horaDeMinutos(minuto),
    minuto,
    duracionMin: 0,
    categoria: 'fe',
    porque: '',
    timbre: 'campana',
    avisoPrevioMin: 0,
    registro: null,
  }
}
