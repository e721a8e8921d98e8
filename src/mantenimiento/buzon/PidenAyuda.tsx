import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { quePide } from './buzon.ts'
import { usarQuienesEsperan, verAviso } from './usarBuzon.ts'

/** Delante de todo lo que toca hacer, mientras alguien espera que le hablen. */
export function PidenAyuda() {
  const [primero] = usarQuienesEsperan()
  if (!primero) return null
  return (
    <section aria-label="Piden ayuda" className="mb-8">
      <p className="etiqueta ahora">Antes que nada</p>
      <h2 className="nombre mb-5">{quePide(primero)}</h2>
      <HablarleYa />
    </section>
  )
}

/** Abre su aviso, con cómo llegar a esa persona. Lo que se escriba ahí sigue aunque otra le hable antes. */
export function HablarleYa() {
  const [primero, ...otros] = usarQuienesEsperan()
  if (!primero) return null
  return (
    <>
      <Boton variante="fuerte" ancho onClick={() => verAviso(primero)}>
        {primero.persona ? `Hablar con ${primerNombre(primero.persona.nombre)}` : 'Ver qué necesita'}
      </Boton>
      {otros.length > 0 && (
        <p className="nota mt-2">
          {otros.length === 1 ? 'Otra persona espera' : `Otras ${otros.length} personas esperan`} también.
          Están en la campana.
        </p>
      )}
    </>
  )
}
