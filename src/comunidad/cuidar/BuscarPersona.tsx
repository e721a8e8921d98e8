import { type ReactNode, useEffect, useState } from 'react'
import { buscarHermanos } from '../../personas/cuenta/buscarHermanos.ts'
import type { PerfilUsuario } from '../../personas/cuenta/perfil.ts'
import { FilaHermano } from '../../personas/pantallaCuenta/hermanos/FilaHermano.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'

const MINIMO = 3
/** Se busca cuando deja de escribir. */
const PAUSA_MS = 350

interface Props {
  /** Para qué se busca: lo oye quien no ve. */
  nombre: string
  placeholder?: string
  /** Lo que se puede hacer con cada persona; `limpiar` deja de buscar. */
  acto: (persona: PerfilUsuario, limpiar: () => void) => ReactNode
}

/** Un campo donde se escribe un nombre, y debajo las personas que se llaman así. */
export function BuscarPersona({ nombre, placeholder = 'Nombre o @usuario', acto }: Props) {
  const [texto, setTexto] = useState('')
  const busqueda = usarHallados(texto.trim())
  return (
    <>
      <Entrada
        className="arriba"
        aria-label={nombre}
        placeholder={placeholder}
        autoComplete="off"
        autoCapitalize="none"
        enterKeyHint="search"
        value={texto}
        onChange={({ currentTarget }) => setTexto(currentTarget.value)}
      />
      {busqueda.fase === 'fallo' && <Perdido>No se pudo buscar. Mira tu conexión.</Perdido>}
      {busqueda.valor?.length === 0 && (
        <p className="nota mt-3" role="status">
          Nadie con ese nombre. Tiene que haber creado su cuenta en la app.
        </p>
      )}
      <ul className="lista [--spacing-margen:60px]" aria-label="Encontrados">
        {busqueda.valor?.map(persona => (
          <FilaHermano key={persona.uid} amigo={persona}>
            {acto(persona, () => setTexto(''))}
          </FilaHermano>
        ))}
      </ul>
    </>
  )
}

/** A quiénes se encuentra con lo último que se escribió; con menos de tres letras no se busca. */
function usarHallados(texto: string) {
  const [buscado, setBuscado] = useState('')
  const corto = texto.length < MINIMO
  useEffect(() => {
    const reloj = setTimeout(() => setBuscado(corto ? '' : texto), corto ? 0 : PAUSA_MS)
    return () => clearTimeout(reloj)
  }, [texto, corto])
  const carga = usarCarga(async () => (buscado ? buscarHermanos(buscado) : undefined), [buscado])
  return corto ? { fase: 'cargando', valor: undefined } : carga
}
