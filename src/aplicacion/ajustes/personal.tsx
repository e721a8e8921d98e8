/*
 * Three small settings that join the settings screen to pieces living elsewhere: what is shared,
 * the backup in the phone's clock and the name. They take no props, as the catalogue requires, and
 * read the document through hooks.
 */
import { usarDocumento } from '../../documento/usarDocumento.ts'
import { QueComparto } from '../../personas/actividad/QueComparto.tsx'
import { cifraAqui } from '../../rutina/diario/cifrado/estado.ts'
import { RespaldoEnReloj } from '../../rutina/telefono/RespaldoEnReloj.tsx'
import { ConEtiqueta, Entrada } from '../../shell/kit/campos.tsx'
import { cambiarAjustes, usarAjustes } from './usarAjustes.ts'

export function TuActividad() {
  return <QueComparto />
}

export function EnElReloj() {
  return <RespaldoEnReloj rutina={usarDocumento(({ rutina }) => rutina)} />
}

/**
 * The field keeps no draft: each keystroke goes through cambiarAjustes, which replaces only
 * nombre, and the value comes back from the document. An empty name is accepted as it is.
 */
export function Nombre() {
  const { nombre } = usarAjustes()
  return (
    <>
      <p className="mb-4">
        Con tu cuenta, la rutina, las alarmas y la racha tienen copia en la nube.{' '}
        {cifraAqui()
          ? 'El diario tiene la suya, cifrada: en otro teléfono se abre con tu palabra clave.'
          : 'El diario sólo vive en este teléfono: para pasarlo a otro teléfono o a otra cuenta, usa «📦 Tus datos» (aquí debajo).'}
      </p>
      <ConEtiqueta etiqueta="Tu nombre (opcional)">
        <Entrada
          placeholder="Tu nombre de pila"
          autoComplete="given-name"
          value={nombre}
          onInput={({ currentTarget }) => cambiarAjustes({ nombre: currentTarget.value })}
        />
      </ConEtiqueta>
    </>
  )
}
