import './avisoDeRed.css'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import type { Gente } from './usarGente.ts'

/** Lo que hay que saber de la conexión, en el mismo sitio en todos los juegos de varios. */
export const AvisoDeRed = ({ children }: { children?: string }) => (
  <p role="status" className="aviso-de-red" hidden={!children}>
    {children}
  </p>
)

/** Lo que se lee mientras se espera a alguien que está en un túnel. */
export const sinConexion = ({ sinRed, nombreDe }: Gente, aQuien: string) =>
  sinRed.includes(aQuien)
    ? `${primerNombre(nombreDe(aQuien))} no tiene conexión. Si no vuelve en seguida, seguimos.`
    : undefined
