import ChevronDown from 'lucide-react/icons/chevron-down'
import { useState } from 'react'
import type { Miembro } from '../../comunidad/comunidades/membresia.ts'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import { Selector } from '../../shell/kit/campos.tsx'
import type { EntradaOrden } from '../orden.ts'
import { alternarComentario, type Cambio, enlazar, mover, queComenteHoy, quitar } from './editar.ts'

interface Props {
  entrada: EntradaOrden
  puesto: number
  comentaHoy: boolean
  miembros: Miembro[]
  abierta: boolean
  alAbrir: () => void
  cambiar: (cambio: Cambio) => void
}

/** Alguien en el orden de lectura; al tocarlo, lo que se puede hacer con su sitio. */
export function FilaDeLaRueda({ entrada, puesto, comentaHoy, miembros, abierta, alAbrir, cambiar }: Props) {
  const { id, nombre, uid, sinComentario } = entrada
  const [eligiendo, setEligiendo] = useState(false)
  const cuenta = uid && (miembros.find(miembro => miembro.uid === uid)?.usuario ?? '')
  const queHace = sinComentario ? 'sólo lee, no comenta' : 'lee y comenta'
  const acto = (texto: string, cambio: Cambio, clase = '') => (
    <button type="button" className={`palabra toque ${clase}`} onClick={() => cambiar(cambio)}>
      {texto}
    </button>
  )

  return (
    <li>
      <button type="button" className="fila toque" aria-expanded={abierta} onClick={alAbrir}>
        <span className="margen">{puesto}</span>
        <span className="cosa">
          <b className={abierta ? 'font-fuerte' : undefined}>{nombreBonito(nombre)}</b>
          <small className={uid ? undefined : 'perdido'}>
            {uid
              ? [
                  queHace,
                  comentaHoy && 'comenta hoy',
                  abierta && (cuenta ? `@${cuenta}` : 'cuenta vinculada'),
                ]
                  .filter(Boolean)
                  .join(' · ')
              : 'sin cuenta: no le toca leer'}
          </small>
        </span>
        <span className="acto">
          <ChevronDown className={`flecha ${abierta ? 'rotate-180' : ''}`} />
        </span>
      </button>
      {abierta && (
        <div className="flex flex-wrap gap-x-6 pb-4 pl-(--spacing-margen)">
          {acto('Subir', mover(id, -1))}
          {acto('Bajar', mover(id, 1))}
          {acto(sinComentario ? 'Lee y comenta' : 'Sólo lee', alternarComentario(id))}
          {/* Al subir, la fila se va de debajo del dedo: lo que llega a su sitio no cambia nada. */}
          <button
            type="button"
            className="palabra toque"
            aria-expanded={eligiendo}
            onClick={() => setEligiendo(!eligiendo)}
          >
            {uid ? 'Cambiar cuenta' : 'Vincular cuenta'}
          </button>
          {acto('Que comente hoy', queComenteHoy(id))}
          {acto('Quitar', quitar(id), 'peligro')}
          {eligiendo && miembros.length === 0 && (
            <p className="nota w-full">Nadie se ha apuntado aún a la comunidad de voz.</p>
          )}
          {eligiendo && miembros.length > 0 && (
            <div className="w-full">
              <Selector
                aria-label={`Cuenta de ${nombre}`}
                value={uid ?? ''}
                onChange={({ currentTarget }) => {
                  cambiar(enlazar(id, currentTarget.value || undefined))
                  setEligiendo(false)
                }}
              >
                <option value="">— sin cuenta —</option>
                {miembros.map(({ uid, nombre, usuario }) => (
                  <option key={uid} value={uid}>
                    {nombre} (@{usuario})
                  </option>
                ))}
              </Selector>
            </div>
          )}
        </div>
      )}
    </li>
  )
}
