import type { DatosLocales, Disparo, SucesoAgenda } from '../../documento/tipos.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { horaDeMinutos, minutoDelDia } from '../../shell/minutos.ts'
import type { AlarmaEnCola, EntradaDiarioAlarma, EstadoDespertador } from './despertador.ts'
import { porSonar } from './porSonar.ts'

/** Lo que el despertador del teléfono ya está haciendo sonar, para contestarlo al abrir la aplicación. */
export function disparoDelDespertador(
  { diario, cola }: EstadoDespertador,
  datos: DatosLocales,
  ahora: Date,
): Disparo | null {
  const sonadas: EntradaDiarioAlarma[] = JSON.parse(diario)
  const ultima = sonadas.sort((una, otra) => otra.real - una.real)[0]
  if (!ultima?.real || ahora.getTime() - ultima.real > 30 * 60_000) return null
  const enCola: AlarmaEnCola[] = JSON.parse(cola)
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

export function disparoDePrueba(ahora: Date): Disparo {
  const suceso: SucesoAgenda = {
    ...sucesoInventado('prueba', 'Prueba de alarma', ahora),
    duracionMin: 1,
    categoria: 'cuerpo',
    porque: 'Si ves esta pantalla y la oyes sonar, la alarma funciona.',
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
