import { useState } from 'react'
import type { Moderador } from '../../personas/cuenta/moderadores.ts'
import type { PermisosModerador } from '../../personas/cuenta/permisos.ts'
import { PERMISOS, ROLES } from '../../personas/cuenta/roles.ts'
import { pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Interruptor } from '../../shell/kit/encender.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import type { MandosDeModeradores } from './usarModeradores.ts'

interface Props extends Pick<MandosDeModeradores, 'dar' | 'quitar'> {
  moderador: Moderador
  alCerrar: () => void
}

/** Qué puede hacer alguien por la comunidad. Cada cambio vale al momento. */
export function EditorPermisos({ moderador, dar, quitar, alCerrar }: Props) {
  const { uid, nombre, usuario, permisos, rol } = moderador
  const quien = nombre || usuario
  const [ocupado, setOcupado] = useState(false)
  const [mensaje, setMensaje] = useState('')

  async function hacer(cambio: () => Promise<unknown>, bien: string, mal: string) {
    setOcupado(true)
    setMensaje('')
    const salio = await cambio().then(
      () => true,
      () => false,
    )
    setMensaje(salio ? bien : mal)
    setOcupado(false)
    return salio
  }

  function guardar(nuevos: PermisosModerador, texto: string) {
    if (ocupado) return
    darTacto('suave')
    hacer(() => dar(uid, nuevos), `✓ ${texto}`, 'No se pudo guardar. Mira tu conexión y vuelve a probar.')
  }

  async function despedir() {
    const texto = `¿Quitarle el distintivo a ${quien}? Pierde todos los permisos al momento.`
    if (!(await pedirConfirmacion(texto, { si: 'Sí, quitarlo' }))) return
    if (await hacer(() => quitar(uid), '', 'No se pudo quitar. Mira tu conexión.')) alCerrar()
  }

  const elegido = ROLES.find(({ id }) => id === rol)
  return (
    <Hoja nombre={`Permisos de ${quien}`} alCerrar={alCerrar}>
      <h2 className="nombre">{quien}</h2>
      <p className="nota">Sólo tú ves esto</p>
      <section className="arriba">
        <Opciones
          nombre="Tipo de moderador"
          opciones={ROLES.map(({ id, titulo }) => ({ valor: id, texto: titulo }))}
          valor={rol}
          alElegir={elegido => {
            const { permisos, titulo } = ROLES.find(({ id }) => id === elegido)!
            guardar(permisos, `${quien} ahora es «${titulo}».`)
          }}
        />
        <p className="nota mt-2">{elegido?.detalle ?? 'Ahora tiene permisos a tu medida.'}</p>
        <p className="nota" role="status">
          {mensaje}
        </p>
      </section>
      <section className="arriba">
        <Etiqueta como="h3">qué puede hacer</Etiqueta>
        {PERMISOS.map(({ id, titulo, detalle }) => (
          <Interruptor
            key={id}
            encendido={permisos[id]}
            deshabilitado={ocupado}
            alCambiar={puede =>
              guardar(
                { ...permisos, [id]: puede },
                `${quien} ${puede ? 'ya puede' : 'ya no puede'}: ${titulo.toLocaleLowerCase('es')}.`,
              )
            }
          >
            <b>{titulo}</b>
            <small>{detalle}</small>
          </Interruptor>
        ))}
      </section>
      <Boton variante="fallo" ancho className="arriba" deshabilitado={ocupado} onClick={despedir}>
        Quitar como moderador
      </Boton>
    </Hoja>
  )
}
