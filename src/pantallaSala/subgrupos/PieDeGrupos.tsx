/*
 * Tells people where the groups stand and offers the way back. Inside a group it shows the
 * microphone, the time left and how many are missing; in the main room it speaks to those who
 * stayed, except the host. MeQuedo goes through its cases in order: time over, no group, not yet
 * declined, and group declined. Both sides measure time with usarSegundoDelServidor.
 */
import { type EnSala, esAnfitrion, estaDentro, usarEnSala } from '../../salas/enSala/estado.ts'
import { irALaPrincipal, irAlGrupo, usarDejados } from '../../salas/subgrupos/ir.ts'
import { grupoDe, nombreDeGrupo } from '../../salas/subgrupos/quien.ts'
import type { SubgruposEnMarcha } from '../../salas/tipos.ts'
import { estoySilenciado, microAbierto } from '../../salas/voz/reglasMicro.ts'
import { cuentaEnMinutos } from '../../shell/cuentaAtras.ts'
import { usarSegundoDelServidor } from '../usarSegundoDelServidor.ts'

/** Sobre los mandos, dónde están los demás y cuándo se juntan otra vez. */
export function PieDeGrupos() {
  const enUno = usarEnSala(({ ficha }) => ficha?.tipo === 'subgrupo')
  const grupos = usarEnSala(({ ficha }) => ficha?.subgrupos)
  const losLlevo = usarEnSala(esAnfitrion)
  // Checked before the host rule, so a host who enters a group sees the same as the others there.
  if (enUno) return <DentroDelGrupo />
  return grupos && !losLlevo && <MeQuedo grupos={grupos} />
}

function DentroDelGrupo() {
  const hasta = usarEnSala(({ ficha }) => ficha?.hasta)
  // Without an end time this is negative, but it is only drawn when hasta has a value.
  const queda = (hasta ?? 0) - usarSegundoDelServidor()
  const faltan = usarEnSala(losQueFaltan)
  const seMeOye = usarEnSala(microAbierto)
  const dentro = usarEnSala(estaDentro)
  // Lo dice ya el renglón, y en su grupo tampoco habla.
  const cerrado = usarEnSala(estoySilenciado)
  return (
    <>
      {dentro && !cerrado && (
        <p className={seMeOye ? 'nota vivo' : 'nota'}>
          {seMeOye
            ? 'Se te está oyendo en el grupo.'
            : 'Aquí hablan todos: abre tu micrófono cuando quieras.'}
        </p>
      )}
      <div className="entre">
        <span className="hasta-cuando">
          {hasta ? (
            <b role="timer" aria-live="off">
              Vuelven en {cuentaEnMinutos(queda)}
            </b>
          ) : null}
          {faltan > 0 && (
            <span className="nota">
              {faltan === 1 ? 'falta' : 'faltan'} {faltan}
            </span>
          )}
        </span>
        <button type="button" className="palabra toque" onClick={irALaPrincipal}>
          Volver a la sala principal
        </button>
      </div>
    </>
  )
}

/**
 * Counts the members who are not in gente: five members with three of them present gives 2. Before
 * the list has loaded it gives 0, because an empty list would make the whole group look missing.
 */
const losQueFaltan = ({ ficha, gente, listaCargada }: EnSala) =>
  listaCargada ? (ficha?.miembros ?? []).filter(uid => !gente.some(persona => persona.uid === uid)).length : 0

/** En volver. Si nadie cierra los grupos, más tarde ya no viene nadie. */
const TARDAN_MS = 15_000

/** A quien se queda en la sala principal, mientras los demás están en sus grupos. */
function MeQuedo({ grupos }: { grupos: SubgruposEnMarcha }) {
  const { hasta } = grupos
  const ahora = usarSegundoDelServidor()
  const mio = usarEnSala(sala => grupoDe(sala.yo.uid, grupos))
  const dejado = usarDejados(dejados => mio !== undefined && dejados.includes(mio.canal))
  // Becomes false without an end time, and the sentences that use it then leave the time out.
  const vuelven = hasta > 0 && `vuelven en ${cuentaEnMinutos(hasta - ahora)}`
  // A hasta of 0 means no limit and never enters here. After the end the notice lasts 15 seconds:
  // at 14,999 ms it is still shown, and at 15,000 vienen is false and nothing is drawn.
  if (hasta && ahora >= hasta) {
    const vienen = ahora < hasta + TARDAN_MS
    return vienen && <p className="nota">Los grupos ya terminaron: están volviendo a la sala.</p>
  }
  if (!mio) {
    return <p>La sala está en subgrupos. Tú te quedas aquí{vuelven && `: ${vuelven}`}.</p>
  }
  // Has a group and has not declined it, so the sheet that calls them there is still in charge.
  // The way back appears only once the group's channel is among the dejados.
  if (!dejado) return null
  return (
    <div className="entre">
      <span className="hasta-cuando">
        <b>{nombreDeGrupo(mio)}</b>
        {vuelven && <span className="nota">{vuelven}</span>}
      </span>
      <button type="button" className="palabra ahora toque" onClick={() => irAlGrupo(mio)}>
        Volver a tu grupo
      </button>
    </div>
  )
}
