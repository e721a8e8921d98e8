import { usarDocumento } from '../../documento/usarDocumento.ts'
import { usarRachas } from '../../rutina/hoy/usarRachas.ts'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { IconoMenu } from '../../shell/kit/iconosMenu.tsx'
import { Insignia } from '../../shell/kit/marcas.tsx'
import { abrirTutoriales } from '../capas/CapaTutoriales.tsx'

export function PantallaMas() {
  const datos = usarDocumento(datos => datos)
  const racha = usarRachas(datos, usarMinuto(claveDeFecha))?.racha
  const solicitudes = usarSesion(({ solicitudes }) => solicitudes)
  const { nombre } = datos.ajustes
  return (
    <>
      <h1 className="titulo">{nombre ? `Hola, ${nombre}` : 'Más'}</h1>
      <p className="nota">{seguidos(racha)}</p>
      <nav className="corta arriba" aria-label="Más">
        <Fila
          margen={<IconoMenu id="cuenta" />}
          nombre="Mi cuenta"
          detalle={quienEspera(solicitudes)}
          acto={solicitudes > 0 && <Insignia>{solicitudes}</Insignia>}
          onClick={() => irAPantalla('cuenta')}
        />
        <Fila margen={<IconoMenu id="planes" />} nombre="Planes" onClick={() => irAPantalla('planes')} />
        <Fila margen={<IconoMenu id="ajustes" />} nombre="Ajustes" onClick={() => irAPantalla('ajustes')} />
        <Fila margen={<IconoMenu id="porque" />} nombre="Mi porqué" onClick={() => irAPantalla('porque')} />
        <Fila margen={<IconoMenu id="tutoriales" />} nombre="Tutoriales" onClick={abrirTutoriales} />
        <Fila
          margen={<IconoMenu id="progreso" />}
          nombre="Progreso"
          onClick={() => irAPantalla('progreso')}
        />
        <Fila
          margen={<IconoMenu id="fallo" />}
          nombre="Avisar de un fallo"
          onClick={() => irAPantalla('fallo')}
        />
      </nav>
    </>
  )
}

function seguidos(racha = 0): string {
  if (racha === 0) return 'Todo lo que no usas cada día.'
  return `Llevas ${racha} ${racha === 1 ? 'día seguido' : 'días seguidos'}. No lo sueltes.`
}

/** Sólo las filas en las que alguien espera tienen segunda línea. */
function quienEspera(solicitudes: number): string | undefined {
  if (solicitudes === 0) return
  return solicitudes === 1 ? 'Un hermano te está esperando' : `${solicitudes} hermanos te están esperando`
}
