import { expect, test } from 'vitest'
import { completarDatos } from '../../documento/completar.ts'
import type { BloqueRutina } from '../../documento/tipos.ts'
import { TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import { disparoDelDespertador } from './fueraDeAgenda.ts'

const a = (hora: string) => new Date(`2026-03-09T${hora}`).getTime()

test.each([
  ['lo pendiente se contesta', 'orar', a('05:00'), { tipo: 'inicio', fecha: '2026-03-09' }],
  ['su aviso previo sigue siendo un aviso', 'orar', a('04:50'), { tipo: 'previo' }],
  ['lo que ya no está sólo se puede parar', 'borrada', a('05:00'), { soloParar: true }],
  ['la llamada de una sala no es cosa suya', 'sala:voz', a('05:00'), null],
  ['lo de hace más de media hora, tampoco', 'orar', a('04:30'), null],
])('el despertador del teléfono está sonando: %s', (_caso, idSuceso, prevista, esperado) => {
  const estado = {
    sonandoAhora: true,
    diario: JSON.stringify([
      { prevista, real: prevista + 900 },
      { prevista: 5, real: 0 },
    ]),
    cola: JSON.stringify([{ cuando: prevista, titulo: 'Orar', idSuceso }]),
  }
  const bloque = { id: 'orar', hora: '05:00', dias: TODOS_LOS_DIAS, activo: true, avisoPrevioMin: 10 }
  const datos = completarDatos({ rutina: [bloque as BloqueRutina] })
  const disparo = disparoDelDespertador(estado, datos, new Date('2026-03-09T05:02:00'))
  if (esperado) expect(disparo).toMatchObject(esperado)
  else expect(disparo).toBeNull()
})
