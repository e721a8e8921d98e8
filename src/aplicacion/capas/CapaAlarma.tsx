import { usarCarga } from '../../shell/cargar/usarCarga.ts'

/**
 * La alarma que suena, delante de todo. Su código llega cuando la pantalla ya está pintada, y llega entero: nada
 * suena sin que se pueda contestar.
 */
export function CapaAlarma() {
  const codigo = usarCarga(async () => (await import('./AlarmaQueSuena.tsx')).AlarmaQueSuena, [])
  // Su barrera lo vuelve a intentar.
  if (codigo.fase === 'fallo') throw codigo.error
  const { valor: AlarmaQueSuena } = codigo
  return AlarmaQueSuena ? <AlarmaQueSuena /> : null
}
