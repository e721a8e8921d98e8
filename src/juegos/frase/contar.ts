import { type PartidaFrase, PUNTOS_FRASE } from './partida.ts'

/** Lo último que pasó, dicho a quien mira. `quien` es el nombre de quien lo hizo; sin él, fue quien mira. */
export function contarUltimo({ fase, ultimo, orden }: PartidaFrase, quien?: string): string {
  if (!ultimo) return ''
  const { tipo, letra, bien, n = 0 } = ultimo
  if (tipo === 'letra') {
    const dicha = `${quien ?? 'Tú'}: «${letra}»`
    if (!bien) return `${dicha} ✗ no está`
    const completa = fase === 'resuelta' ? `, y +${PUNTOS_FRASE.completar} por completarla` : ''
    return `${dicha} ✓ ${n} ${n === 1 ? 'letra' : 'letras'} +${n}${completa}`
  }
  if (tipo === 'tiempo') {
    if (!quien) return 'Se acabó tu tiempo'
    return orden.includes(ultimo.uid) ? `Se acabó el tiempo de ${quien}` : `${quien} no contesta: seguimos`
  }
  if (tipo === 'pista') return `${quien ? `${quien} pidió` : 'Pediste'} la pista: ${PUNTOS_FRASE.pista}`
  if (bien) return `${quien ? `${quien} dijo` : 'Dijiste'} la frase: +${n}`
  return `${quien ? `${quien} no acertó` : 'No acertaste'} la frase: ${PUNTOS_FRASE.fallarResolver}`
}
