/*
 * Checks the alarms of published meetings against an independent calculation of their start times.
 * For each zone, the phone's clock is set there, a meeting goes into an empty routine through
 * `ponerEnRutina`, and `porSonar` lists what would sound. The same span is then walked day by day
 * with `momentoEnZona`, and both lists must match exactly, so a missing, extra or shifted alarm
 * fails.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { reuniones } from '../../../publico/comunidad.json'
import { completarDatos } from '../../documento/completar.ts'
import { leerDocumento, reemplazarDocumento } from '../../documento/usarDocumento.ts'
import { porSonar } from '../../rutina/alarmas/porSonar.ts'
import { momentoEnZona } from '../../shell/zonas.ts'
import { ponerEnRutina } from './enRutina.ts'

afterEach(() => vi.unstubAllEnvs())

const UN_DIA = 86_400_000
const DESDE = Date.parse('2026-01-01T12:00Z')
const HASTA = DESDE + 730 * UN_DIA

/** Cada zona cambia la hora a su manera: a medianoche, media hora, al revés que las demás o nunca. */
const ZONAS = [
  'America/Los_Angeles',
  'America/New_York',
  'America/Havana',
  'America/Santiago',
  'America/Bogota',
  'America/St_Johns',
  'America/Nuuk',
  'Atlantic/Azores',
  'Europe/Madrid',
  'Africa/Cairo',
  'Asia/Beirut',
  'Asia/Kolkata',
  'Australia/Sydney',
  'Australia/Lord_Howe',
  'Pacific/Auckland',
  'Pacific/Chatham',
  'Pacific/Apia',
]

test.each(ZONAS)(
  'en %s, la alarma de cada reunión suena cuando empieza, todos los días de dos años',
  zona => {
    vi.stubEnv('TZ', zona)
    const deOtraZona = { ...reuniones[0], id: 'ny', zona: 'America/New_York', url: 'pradelo://sala/ny' }
    for (const reunion of [...reuniones, deOtraZona]) {
      reemplazarDocumento(completarDatos({}))
      ponerEnRutina(reunion)
      // `ponerEnRutina` stamps the block with the present moment by default; without removing
      // `desde`, the result would depend on the day the test runs.
      const datos = {
        ...leerDocumento(),
        rutina: leerDocumento().rutina.map(({ desde, ...bloque }) => bloque),
      }
      const suenan = porSonar(datos, [], DESDE, HASTA)
        .filter(({ tipo }) => tipo === 'inicio')
        .map(({ momento }) => new Date(momento).toISOString())
      const empiezan: string[] = []
      // One extra day at each end, because a start can fall on a neighbouring UTC date; the check
      // against DESDE and HASTA trims the excess.
      for (let dia = DESDE - UN_DIA; dia <= HASTA + UN_DIA; dia += UN_DIA) {
        const semana = new Date(dia).getUTCDay()
        const inicio = momentoEnZona(reunion.hora, reunion.zona, new Date(dia))
        if (reunion.dias.length && !reunion.dias.includes(semana)) continue
        if (inicio > DESDE && inicio <= HASTA) empiezan.push(new Date(inicio).toISOString())
      }
      expect({ [reunion.nombre]: suenan }).toEqual({ [reunion.nombre]: empiezan })
    }
  },
)
