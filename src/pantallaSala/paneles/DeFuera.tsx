import { useEffect, useState } from 'react'
import { Admision } from '../../comunidad/comunidades/Admision.tsx'
import { SolicitudSala } from '../../comunidad/comunidades/SolicitudSala.tsx'
import { usarMisSitios } from '../../comunidad/comunidades/usarMisSitios.ts'
import { pedirTexto } from '../../salas/lectura/texto.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'

/** A quien vino con el enlace de un hermano y aún no es de la comunidad: qué le falta para leer, y cómo va. */
export function DeFuera() {
  const { sitios, perdido, repetir, alPedirEntrar } = usarMisSitios()
  const [pidiendo, setPidiendo] = useState(false)
  const sitio = sitios[DEVOCIONAL.id]
  const dentro = sitio?.es === 'dentro'
  useEffect(() => {
    if (dentro) pedirTexto()
  }, [dentro])

  if (dentro) return <Espera>Ya eres parte: el texto llega en unos segundos.</Espera>
  if (perdido) {
    return (
      <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
        No se pudo mirar si ya eres de la comunidad.
      </Perdido>
    )
  }
  if (!sitio) return <Espera />
  const pedida = sitio.es === 'por-admitir' ? sitio.solicitud : null
  if (pedida?.estado === 'pendiente') {
    return (
      <p role="status">
        <b className="font-fuerte">Solicitud enviada.</b> Mientras la revisan puedes quedarte a escuchar. En
        cuanto te acepten, te lo digo aquí, y verás lo que se lee.
      </p>
    )
  }
  if (pedida?.estado === 'aprobada') {
    return (
      <>
        <Admision solicitud={pedida} />
        <Boton ancho className="mt-4" onClick={repetir}>
          Probar otra vez
        </Boton>
      </>
    )
  }
  return (
    <>
      {pedida?.estado === 'rechazada' && <Admision solicitud={pedida} />}
      <p className="mb-4">Para ver el texto y leer por turnos hay que estar en la comunidad.</p>
      {sitio.es === 'por-admitir' || sitio.es === 'quitada' ? (
        <Boton ancho onClick={() => setPidiendo(true)}>
          Pedir entrar en la comunidad
        </Boton>
      ) : (
        <p>Únete en Juntos → Devocionales 5&nbsp;a.&nbsp;m.</p>
      )}
      {pidiendo && (
        <SolicitudSala
          enLaSala
          onCerrar={() => setPidiendo(false)}
          onEnviada={solicitud => {
            setPidiendo(false)
            alPedirEntrar(solicitud)
          }}
        />
      )}
    </>
  )
}
