import Check from 'lucide-react/icons/check'
import X from 'lucide-react/icons/x'
import { useState } from 'react'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { horaDe } from '../../shell/minutos.ts'
import { pararDespertador } from '../alarmas/despertador.ts'
import { abrirElDeLaMarca, consejoDeFabricante } from './consejo.ts'
import { probarDespertador, sonarYa } from './despertador.ts'
import { usarEntrega } from './entregar.ts'
import { comprobaciones } from './estado.ts'
import {
  abrirAjustesDeLaApp,
  pedirAccesoNoMolestar,
  pedirExencionBateria,
  pedirPantallaCompleta,
  pedirPermisoExactas,
} from './permisos.ts'
import { usarEstadoDespertador } from './usarEstadoDespertador.ts'

/** Lo que el teléfono dice ahora de sus alarmas, con cada permiso que falta a un toque. */
export function TarjetaDespertador() {
  const [estado, releer] = usarEstadoDespertador()
  const [dicho, setDicho] = useState('')
  const rechazo = usarEntrega(({ error }) => error)
  if (!estado) return null

  /** Lo que se concede fuera se ve al volver; lo que suena, enseguida. */
  const hacer = (que: () => Promise<unknown>) => async () => {
    const respuesta = await que()
    if (typeof respuesta === 'string') setDicho(respuesta)
    await releer()
  }
  const { fabricante, inicioAutomatico, ahorroDeEnergia, sonandoAhora, ultimoFallo } = estado
  const enSilencio = estado.filtroNoMolestar === 'SILENCIO TOTAL'
  const acciones: [texto: string, que: () => Promise<unknown>, toca?: boolean][] = [
    ['Probar con la pantalla apagada (1 min)', probar],
    ['Sacar Pradelo del ahorro de batería', pedirExencionBateria, !estado.exentaDeBateria],
    ['Conceder alarmas exactas', pedirPermisoExactas, !estado.puedeExactas],
    ['Permitir saltarse No molestar', pedirAccesoNoMolestar, !estado.accesoNoMolestar],
    ['Permitir que encienda la pantalla', pedirPantallaCompleta, !estado.puedePantallaCompleta],
    [
      `Abrir «inicio automático» de ${fabricante}`,
      () => abrirElDeLaMarca(fabricante),
      consejoDeFabricante(fabricante) !== null && inicioAutomatico !== 'NO',
    ],
    ['Abrir los ajustes de Pradelo en Android', abrirAjustesDeLaApp],
  ]

  return (
    <section className="arriba">
      <Etiqueta como="h3">el despertador</Etiqueta>
      <p>
        Las alarmas van por el canal de alarma del teléfono, el mismo que usa el despertador.{' '}
        {enSilencio ? (
          <b className="perdido">Ahora No molestar está en silencio total: no puede sonar ninguna.</b>
        ) : (
          'No molestar no lo silencia.'
        )}
      </p>
      {rechazo && <p className="mt-3 perdido">Al entregarle las alarmas: {rechazo}</p>}
      {ahorroDeEnergia && (
        <div className="arriba">
          <b className="perdido">El ahorro de batería está activo</b>
          <p>
            Con el <b className="font-medio">modo ultra</b>, el teléfono cierra las aplicaciones y les retira
            las alarmas. Ninguna app puede evitarlo: está hecho justo para eso, y sólo sobrevive el reloj del
            propio sistema.
          </p>
          <p className="mt-3">
            Si duermes con ese modo puesto, añade Pradelo a sus aplicaciones permitidas — o apágalo por la
            noche.
          </p>
        </div>
      )}
      {inicioAutomatico === 'NO' && (
        <div className="arriba">
          <b className="perdido">Falta el «inicio automático»</b>
          <p>
            Sin él, tu Xiaomi cierra Pradelo de madrugada y no la deja arrancar para sonar: las alarmas de la
            tarde suenan y las de la mañana no.
          </p>
          <Boton className="mt-3" onClick={hacer(() => abrirElDeLaMarca(fabricante))}>
            Activar el inicio automático
          </Boton>
        </div>
      )}
      <div className="lista corta mt-3">
        {comprobaciones(estado).map(({ bien, titulo, detalle }) => (
          <Fila
            key={titulo}
            margen={
              bien ? (
                <Check className="vivo" aria-label="Bien" />
              ) : (
                <X className="perdido" aria-label="Falta" />
              )
            }
            nombre={titulo}
            detalle={detalle}
          />
        ))}
      </div>
      {ultimoFallo && (
        <p className="nota mt-3">
          Último tropiezo del sistema al sonar:{' '}
          <b className="font-medio">{ultimoFallo.split('|').slice(1).join('|')}</b>
        </p>
      )}
      <div className="my-4 flex flex-wrap gap-3">
        <Boton onClick={hacer(sonar)}>Hacerla sonar ahora mismo</Boton>
        {sonandoAhora && (
          <Boton variante="fallo" onClick={hacer(pararDespertador)}>
            Parar
          </Boton>
        )}
      </div>
      <div className="grid justify-items-start">
        {acciones
          .filter(([, , toca = true]) => toca)
          .map(([texto, que]) => (
            <button key={texto} type="button" className="palabra toque text-left" onClick={hacer(que)}>
              {texto}
            </button>
          ))}
      </div>
      {dicho && <p className="mt-3 ahora">{dicho}</p>}
      <Anuncio>{dicho}</Anuncio>
      <p className="nota mt-3">
        Si aun así falla: en Xiaomi hay que activar el inicio automático, y en Samsung quitar Pradelo de
        «Aplicaciones en suspensión». Son ajustes del fabricante y ninguna app puede tocarlos por su cuenta.
      </p>
    </section>
  )
}

async function sonar() {
  const error = await sonarYa()
  return error ? `No arrancó: ${error}` : 'Debería estar sonando ya. Púlsalo en «Parar» cuando lo oigas.'
}

async function probar() {
  const cuando = await probarDespertador(60)
  return cuando
    ? `Sonará a las ${horaDe(cuando)}. Bloquea el móvil y no lo toques.`
    : 'No se pudo programar la prueba.'
}
