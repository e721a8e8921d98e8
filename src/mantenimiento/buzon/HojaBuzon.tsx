import { Capacitor } from '@capacitor/core'
import { useState } from 'react'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { IconoMenu } from '../../shell/kit/iconosMenu.tsx'
import { codigoNativo, fechaCorta } from '../identidad.ts'
import { vieneDePlay } from '../version/instalador.ts'
import { type Buzon, buscarActualizacion, quienesEsperan, sinLeer } from './buzon.ts'
import { ChatEnElBuzon } from './ChatEnElBuzon.tsx'
import { Contestar } from './Contestar.tsx'
import { EscribirATodos } from './EscribirATodos.tsx'
import { GuiaActualizar } from './GuiaActualizar.tsx'
import { marcaDe } from './guia.ts'
import { HablarCon } from './HablarCon.tsx'
import { TarjetaVersion } from './TarjetaVersion.tsx'

interface Props extends Buzon {
  /** Cuántos hay por ver en el chat del devocional; sin valor, para quien no es de él. */
  enElChat?: number
  esDueno: boolean
  /** Hay que leerlos otra vez. */
  onEnviado: () => void
  onCerrar: () => void
}

/** Los avisos, con la versión que se tiene; quien lleva la aplicación escribe aquí a todos. */
export function HojaBuzon({ mensajes, push, enElChat, esDueno, onEnviado, onCerrar }: Props) {
  // Los que estaban sin leer al abrirla lo siguen pareciendo hasta cerrarla.
  const [nuevos] = useState(() => new Set(sinLeer(mensajes).map(({ id }) => id)))
  const { valor: aqui } = usarCarga(comoSeActualiza, [])
  // De una actualización sólo se avisa a quien le falta ese paquete.
  const visibles = mensajes.filter(
    ({ tipo, codigo }) => tipo !== 'actualizacion' || (aqui && (!codigo || codigo > aqui.codigo)),
  )

  const esperan = quienesEsperan(mensajes)

  function actualizar() {
    onCerrar()
    buscarActualizacion()
  }

  return (
    <Hoja nombre="Avisos" alCerrar={onCerrar}>
      <h2 className="titulo">Avisos</h2>
      {enElChat !== undefined && <ChatEnElBuzon nuevos={enElChat} onCerrar={onCerrar} />}
      {esDueno && <EscribirATodos push={push} onEnviado={onEnviado} />}
      <section className="grupo grid gap-7">
        {visibles.length === 0 && (
          <p className="nota">
            No tienes mensajes. Aquí te avisaremos de las versiones nuevas y de lo que reportes.
          </p>
        )}
        {visibles.map(aviso => (
          // Quien insiste estrena aviso, y la conversación abierta desde el de antes sigue.
          <article key={aviso.persona?.uid ?? aviso.id}>
            <h3 className="gente font-medio">{aviso.titulo}</h3>
            <p className="nota">
              {esperan.includes(aviso) ? (
                <span className="ahora">Espera que le hablen · </span>
              ) : (
                nuevos.has(aviso.id) && <span className="ahora">Sin leer · </span>
              )}
              {cuando(aviso.en)}
            </p>
            <p className="gente mt-2 whitespace-pre-line [overflow-wrap:anywhere]">{aviso.texto}</p>
            <HablarCon aviso={aviso} />
            {aviso.escribe && <Contestar a={aviso.escribe} />}
            {aviso.tipo === 'actualizacion' && aqui?.conPasos && <GuiaActualizar />}
            {aviso.tipo === 'actualizacion' && aqui?.conBoton && (
              <Boton ancho className="mt-4" onClick={actualizar}>
                Actualizar ahora
              </Boton>
            )}
          </article>
        ))}
      </section>
      <TarjetaVersion modera={esDueno} onActualizar={actualizar} />
      <div className="lista corta grupo">
        <Fila
          margen={<IconoMenu id="asistente" />}
          nombre="¿Tienes una duda?"
          detalle="Pregúntale al asistente: te responde al momento."
          onClick={() => {
            onCerrar()
            irAPantalla('asistente')
          }}
        />
      </div>
    </Hoja>
  )
}

/** Lo que aquí se puede hacer con una versión nueva. Al navegador le llega sola; al iPhone hay que enseñarle dónde. */
async function comoSeActualiza() {
  if (!Capacitor.isNativePlatform())
    return {
      codigo: Number.POSITIVE_INFINITY,
      conPasos: marcaDe(navigator.userAgent) === 'iphone',
      conBoton: false,
    }
  return { codigo: await codigoNativo(), conPasos: !(await vieneDePlay()), conBoton: true }
}

/** «jue 31 dic., 20:15» */
const cuando = (momento: number) => fechaCorta(momento, true)
