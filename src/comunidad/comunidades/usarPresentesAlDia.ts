import { useEffect, useState } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { COMUNIDADES, type IdComunidad } from '../../shell/comunidades.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { usarPresentes } from '../../shell/estado/presentes.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { sitiosGuardados } from './miSitio.ts'
import { type EntradaDePresencia, escucharPresencia, presentesEn } from './presencia.ts'

type Entradas = Partial<Record<IdComunidad, EntradaDePresencia[]>>

/** Sabe quiénes hay en las salas mientras alguien pueda verlo. Sin cuenta no se puede preguntar. */
export function usarPresentesAlDia() {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  // Con una sala delante esto no se ve, y en ella llega un aviso por cada señal de vida de cada uno.
  const tapado = usarCapas(({ sala }) => sala !== undefined && !sala.minimizada)
  const [entradas, setEntradas] = useState<Entradas>({})
  // Lo que se sabe de uno mismo puede ser de antes de salir.
  const enUna = usarCapas(({ sala }) => sala !== undefined)
  const [sali, setSali] = useState(0)
  useEffect(() => (enUna ? () => setSali(ahoraServidor()) : undefined), [enUna])
  // Quien se fue sin despedirse deja de contar con el tiempo.
  const ahora = usarMinuto(ahora => ahora)

  useEffect(() => {
    if (!yo) return setEntradas({})
    if (tapado) return
    const sitios = sitiosGuardados()
    const soltar = COMUNIDADES.filter(({ id }) => sitios[id]?.es !== 'oculta').map(({ id }) =>
      escucharPresencia(id, suyas => setEntradas(antes => ({ ...antes, [id]: suyas }))),
    )
    return () => {
      for (const dejar of soltar) dejar()
    }
  }, [yo, tapado])

  // biome-ignore lint/correctness/useExhaustiveDependencies: con cada minuto se mira quién sigue.
  useEffect(() => {
    const sigue = ({ uid, t }: EntradaDePresencia) => uid !== yo || t > sali
    const presentes = Object.entries(entradas).map(([id, suyas]) => [id, presentesEn(suyas.filter(sigue))])
    usarPresentes.setState(Object.fromEntries(presentes), true)
  }, [entradas, ahora, sali])
}
