import {
  alarmaDeDoc,
  cuandoBonito,
  type PersonaAlarma,
  personaDeDoc,
  propuestaDeDoc,
} from '../../../src/personas/compartidas/registros.ts'
import { bloqueo, nombreDe } from '../admision.ts'
import { crearOrden } from '../aSuTiempo.ts'
import { type Atiende, conCuenta } from '../atender.ts'
import type { BaseDelPortero } from '../base.ts'
import { Negativa } from '../negativa.ts'
import type { Aviso, Cuaderno } from './cuaderno.ts'
import { enteroDe, textoDe } from './lectura.ts'

/**
 * Lo que pasa con una alarma compartida queda en el buzón de quien le toca saberlo. Quien pide sólo dice qué miró cambiar:
 * qué pasó, y quién lo hizo, sale de la base. Repetido, es el mismo aviso.
 */
export function peticionesDeAlarmas(
  cuaderno: Cuaderno,
  base: Pick<BaseDelPortero, 'leer' | 'existe'>,
): Atiende<'/buzon/alarma'> {
  /** Quien contesta mientras se le invita otra vez no se queda con la invitación. */
  const enOrden = crearOrden()

  async function avisar(
    id: string,
    yo: string,
    pide: { accion?: unknown; horario?: unknown; quienes?: unknown; quien?: unknown },
  ) {
    const ruta = `alarmasCompartidas/${id}`
    const datos = /^\w+$/.test(id) ? await base.leer(ruta) : undefined
    const alarma = datos && alarmaDeDoc(id, datos)
    if (!alarma || ![alarma.creador, ...alarma.invitados].includes(yo))
      throw new Negativa(403, 'no-participa', 'Esa alarma ya no está, o no es tuya.')

    const { creador, invitados, titulo, cambiada } = alarma
    const miNombre = await nombreDe(base, yo)
    const respuestaDe = async (uid: string): Promise<PersonaAlarma | undefined> => {
      const ficha = await base.leer(`${ruta}/personas/${uid}`)
      return ficha && personaDeDoc(uid, ficha)
    }
    const propuestaDe = async (uid: unknown) => {
      const propuesto = textoDe(uid, 128)
      const propuesta = /^[^/]+$/.test(propuesto) && (await base.leer(`${ruta}/propuestas/${propuesto}`))
      return propuesta ? propuestaDeDoc(propuesto, propuesta) : undefined
    }
    /** Se dicen todos a la vez, cuando ya se sabe a quién le llegan. */
    const avisos: { para: string; aviso: Aviso }[] = []
    async function decir(
      para: string,
      titulo: string,
      texto: string,
      cuando: number,
      vez: number | string = cuando,
    ) {
      const [existe, loBloqueo] = await Promise.all([base.existe(para), bloqueo(base, para, yo)])
      if (para === yo || !existe || loBloqueo) return
      // La hora la escribió un teléfono: en el futuro taparía para siempre los demás avisos.
      const en = enteroDe(cuando, Date.now())
      const aviso = {
        id: `alarma-${id}-${vez}-${yo}-${para}`,
        tipo: 'aviso',
        titulo,
        texto,
        en,
        mientras: ruta,
      }
      avisos.push({ para, aviso })
    }

    let contesto = false
    if (pide.accion === 'invitar' && yo === creador) {
      const cuando = cuandoBonito(alarma)
      await Promise.all(
        invitados.map(async uid => {
          const suya = await respuestaDe(uid)
          // A quien aún no contestó no se le repite cada vez que invitan a otro.
          if (!suya) {
            const texto = `${cuando}. Contesta en Más → Alarmas compartidas.`
            await decir(uid, `${miNombre} te invita a «${titulo}»`, texto, cambiada, cuando)
          } else if (suya.estado === 'aceptada' && pide.horario === true)
            await decir(uid, `Cambió «${titulo}»`, `${cuando}.`, cambiada)
        }),
      )
    } else if (pide.accion === 'respuesta') {
      const mia = await respuestaDe(yo)
      if (mia) {
        // La invitación ya no espera que la conteste.
        contesto = yo !== creador
        const hizo = { aceptada: 'aceptó', rechazada: 'no puede con', salio: 'se salió de' }[mia.estado]
        await decir(creador, `${miNombre} ${hizo} «${titulo}»`, mia.motivo, mia.respondio)
      }
    } else if (pide.accion === 'propuesta' && Array.isArray(pide.quienes)) {
      for (const propuesta of await Promise.all(pide.quienes.slice(0, 10).map(propuestaDe))) {
        if (propuesta?.propone !== yo) continue
        const que = `${miNombre} propone a ${await nombreDe(base, propuesta.uid)}`
        await decir(creador, que, `Para «${titulo}». Tú decides.`, propuesta.cuando)
      }
    } else if (pide.accion === 'propuestaResuelta' && yo === creador) {
      const propuesta = await propuestaDe(pide.quien)
      if (propuesta && propuesta.estado !== 'pendiente') {
        const nombre = await nombreDe(base, propuesta.uid)
        const que = `${propuesta.estado === 'aprobada' ? 'Invitaron' : 'Esta vez no invitan'} a ${nombre}`
        await decir(propuesta.propone, que, `Lo propusiste para «${titulo}».`, propuesta.cuando + 1)
      }
    }

    cuaderno.deUnaVez(() => {
      if (contesto) cuaderno.retirarAvisos(`alarma-${id}-`, yo)
      for (const { para, aviso } of avisos) cuaderno.avisar(aviso, para)
    })
  }

  return conCuenta({
    async '/buzon/alarma'(pide, { persona }) {
      const id = textoDe(pide.id, 40)
      await enOrden(id, () => avisar(id, persona.uid, pide))
      // Al teléfono no llega nada: se ve al abrir la aplicación.
      return { push: false }
    },
  })
}
