import { usarDocumento } from '../../documento/usarDocumento.ts'
import { abrirCompartidas, invitacionesDe, usarMisAlarmas } from '../../personas/compartidas/misAlarmas.ts'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { IconoMenu } from '../../shell/kit/iconos.tsx'
import { Insignia } from '../../shell/kit/marcas.tsx'

export function PantallaMas() {
  const nombre = usarDocumento(({ ajustes }) => ajustes.nombre)
  const solicitudes = usarSesion(({ solicitudes }) => solicitudes)
  const invitaciones = usarMisAlarmas(mias => invitacionesDe(mias).length)
  return (
    <>
      <h1 className="titulo">{nombre ? `Hola, ${nombre}` : 'Más'}</h1>
      <p className="nota">Todo lo que no usas cada día.</p>
      <nav className="lista corta arriba" aria-label="Más">
        <Fila
          margen={<IconoMenu id="cuenta" />}
          nombre="Mi cuenta"
          detalle={quienEspera(solicitudes)}
          acto={solicitudes > 0 && <Insignia>{solicitudes}</Insignia>}
          onClick={() => irAPantalla('cuenta')}
        />
        <Fila
          margen={<IconoMenu id="compartidas" />}
          nombre="Alarmas compartidas"
          detalle={quienInvita(invitaciones)}
          acto={invitaciones > 0 && <Insignia>{invitaciones}</Insignia>}
          onClick={() => abrirCompartidas()}
        />
        <Fila
          margen={<IconoMenu id="porque" />}
          nombre="Mi porqué"
          detalle="Las razones por las que te esfuerzas"
          onClick={() => irAPantalla('porque')}
        />
        <Fila
          margen={<IconoMenu id="fallo" />}
          nombre="Avisar de un fallo"
          detalle="Si algo no funciona, cuéntalo con capturas"
          onClick={() => irAPantalla('fallo')}
        />
      </nav>
    </>
  )
}

function quienEspera(solicitudes: number): string {
  if (solicitudes === 0) return 'Tu perfil y los hermanos que caminan contigo'
  return solicitudes === 1 ? 'Un hermano te está esperando' : `${solicitudes} hermanos te están esperando`
}

function quienInvita(invitaciones: number): string | undefined {
  if (invitaciones === 0) return
  return invitaciones === 1
    ? 'Te invitan a una alarma: acéptala o di por qué no'
    : `${invitaciones} invitaciones esperan tu respuesta`
}
