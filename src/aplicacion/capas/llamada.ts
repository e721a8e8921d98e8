import { cuandoEmpieza } from '../../pantallaSala/cuandoEmpieza.ts'
import { entrar } from '../../salas/enSala/entrar.ts'
import { type EnSala, enSala, estaDentro, poner } from '../../salas/enSala/estado.ts'
import { type Capas, usarCapas } from '../../shell/estado/capas.ts'
import { recordarAlRecargar } from '../segundoPlano/salaAlRecargar.ts'
import { usarEnLlamada } from './enLlamada.ts'

let abierta: { canal: string; colgar: () => void } | undefined

/** Se está en la sala que haya abierta, se pinte lo que se pinte: sólo cerrarla, o abrir otra, cuelga. */
export function llamarMientrasHayaSala() {
  seguir(usarCapas.getState())
  usarCapas.subscribe(seguir)
  enSala.subscribe(() => usarEnLlamada.setState(estaDentro(enSala.getState()), true))
}

function seguir({ sala }: Partial<Capas>) {
  if (sala && sala.canal === abierta?.canal) {
    // Quien la estaba mirando quiere ahora entrar en la llamada.
    if (sala.conVoz) poner({ conVoz: true })
    return
  }
  abierta?.colgar()
  abierta = sala && { canal: sala.canal, colgar: abrir(sala) }
}

function abrir(sala: NonNullable<Capas['sala']>) {
  const colgar = entrar(sala)
  const olvidar = recordarAlRecargar(() => {
    if (yaNoHayNada(enSala.getState())) return undefined
    const deAhora = usarCapas.getState().sala ?? sala
    return { ...deAhora, conVoz: deAhora.conVoz || estaDentro(enSala.getState()) }
  })
  return () => {
    colgar()
    olvidar()
  }
}

/** La reunión terminó, o a la próxima le falta mucho. */
function yaNoHayNada(sala: EnSala): boolean {
  if (sala.fase !== 'sin-abrir') return sala.fase === 'fuera' && sala.salida === 'termino'
  const { termino, lejos } = cuandoEmpieza(sala, new Date())
  return Boolean(termino || lejos)
}
