import {
  alarmaDeDoc,
  cuandoBonito,
  type PersonaAlarma,
  personaDeDoc,
  propuestaDeDoc,
} from '../../../src/personas/compartidas/registros.ts'
import type { Base } from '../../tipos.ts'
import { bloqueo, nombreDe } from '../admision.ts'
import { Negativa } from '../negativa.ts'
import type { Visita } from '../portero.ts'
import type { Aviso, Cuaderno } from './cuaderno.ts'
import { enteroDe, textoDe } from './lectura.ts'

type Cuerpo = Record<string, unknown>

/**
 * Lo que pasa con una alarma compartida queda en el buzón de quien le toca saberlo. Quien pide sólo dice qué miró cambiar:
 * qué pasó, y quién lo hizo, sale de la base. Repetido, es el mismo aviso.
 */
export function peticionesDeAlarmas(cuaderno: Cuaderno, base: Pick<Base, 'leer' | 'existe'>) {
  function avisar(
    para: string,
    de: string,
    id: string,
    vez: number | string,
    aviso: Pick<Aviso, 'titulo' | 'texto' | 'en'>,
  ) {
    if (para === de || !base.existe(para) || bloqueo(base, para, de)) return
    // La hora la escribió un teléfono: en el futuro taparía para siempre los demás avisos.
    const en = enteroDe(aviso.en, Date.now())
    const mientras = `alarmasCompartidas/${id}`
    cuaderno.avisar({ ...aviso, id: `alarma-${id}-${vez}-${de}-${para}`, tipo: 'aviso', en, mientras }, para)
  }

  return {
    '/buzon/alarma'(cuerpo: Cuerpo, _llegada: number, { persona }: Visita) {
      const id = textoDe(cuerpo.id, 40)
      const ruta = `alarmasCompartidas/${id}`
      const datos = /^\w+$/.test(id) ? base.leer(ruta) : undefined
      const yo = persona?.uid ?? ''
      const alarma = datos && alarmaDeDoc(id, datos)
      if (!alarma || ![alarma.creador, ...alarma.invitados].includes(yo))
        throw new Negativa(403, 'no-participa', 'Esa alarma ya no está, o no es tuya.')

      const { creador, invitados, titulo, cambiada } = alarma
      const respuestaDe = (uid: string): PersonaAlarma | undefined => {
        const ficha = base.leer(`${ruta}/personas/${uid}`)
        return ficha && personaDeDoc(uid, ficha)
      }
      const propuestaDe = (uid: unknown) => {
        const propuesto = textoDe(uid, 128)
        const propuesta = /^[^/]+$/.test(propuesto) && base.leer(`${ruta}/propuestas/${propuesto}`)
        return propuesta ? propuestaDeDoc(propuesto, propuesta) : undefined
      }
      const decir = (para: string, titulo: string, texto: string, en: number, vez: number | string = en) =>
        avisar(para, yo, id, vez, { titulo, texto, en })

      if (cuerpo.accion === 'invitar' && yo === creador) {
        const cuando = cuandoBonito(alarma)
        for (const uid of invitados) {
          const mia = respuestaDe(uid)
          // A quien aún no contestó no se le repite cada vez que invitan a otro.
          if (!mia)
            decir(
              uid,
              `${nombreDe(base, yo)} te invita a «${titulo}»`,
              `${cuando}. Contesta en Más → Alarmas compartidas.`,
              cambiada,
              cuando,
            )
          else if (mia.estado === 'aceptada' && cuerpo.horario === true)
            decir(uid, `Cambió «${titulo}»`, `${cuando}.`, cambiada)
        }
      } else if (cuerpo.accion === 'respuesta') {
        const mia = respuestaDe(yo)
        if (mia) {
          // La invitación ya no espera que la conteste.
          if (yo !== creador) cuaderno.retirarAvisos(`alarma-${id}-`, yo)
          const hizo = { aceptada: 'aceptó', rechazada: 'no puede con', salio: 'se salió de' }[mia.estado]
          decir(creador, `${nombreDe(base, yo)} ${hizo} «${titulo}»`, mia.motivo, mia.respondio)
        }
      } else if (cuerpo.accion === 'propuesta' && Array.isArray(cuerpo.quienes)) {
        for (const propuesta of cuerpo.quienes.slice(0, 10).map(propuestaDe)) {
          if (propuesta?.propone !== yo) continue
          const que = `${nombreDe(base, yo)} propone a ${nombreDe(base, propuesta.uid)}`
          decir(creador, que, `Para «${titulo}». Tú decides.`, propuesta.cuando)
        }
      } else if (cuerpo.accion === 'propuestaResuelta' && yo === creador) {
        const propuesta = propuestaDe(cuerpo.quien)
        if (propuesta && propuesta.estado !== 'pendiente') {
          const que = `${propuesta.estado === 'aprobada' ? 'Invitaron' : 'Esta vez no invitan'} a ${nombreDe(base, propuesta.uid)}`
          decir(propuesta.propone, que, `Lo propusiste para «${titulo}».`, propuesta.cuando + 1)
        }
      }
      // Al teléfono no llega nada: se ve al abrir la aplicación.
      return { push: false }
    },
  }
}
