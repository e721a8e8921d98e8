import { useState } from 'react'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { claveDeFecha, NOMBRES_DIAS } from '../../shell/fechas.ts'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { horaDe } from '../../shell/minutos.ts'
import { CopiarAlReloj } from './CopiarAlReloj.tsx'
import { abrirElDeLaMarca } from './consejo.ts'
import type { AlarmaPerdida } from './despertador.ts'
import { ListaDeHoras } from './ListaDeHoras.tsx'
import { hayInicioAutomatico, pedirExencionBateria } from './permisos.ts'

interface Props {
  perdidas: AlarmaPerdida[]
  onCerrar: () => void
  /** Hace que las que se llamen así suenen también en el reloj del teléfono; responde cuántas eran. */
  onSiempreEnReloj?: (nombres: string[]) => number
}

/** Las alarmas que el teléfono se tragó, y cómo hacer que no vuelva a pasar. */
export function HojaAlarmasPerdidas({ perdidas, onCerrar, onSiempreEnReloj }: Props) {
  const { hay, fabricante } = usarCarga(hayInicioAutomatico, []).valor ?? { hay: false, fabricante: '' }
  const [deLaMarca, setDeLaMarca] = useState('')
  const [enReloj, setEnReloj] = useState<number>()
  const hoy = claveDeFecha(new Date())
  const nombres = perdidas.map(({ titulo }) => titulo.replace(/^En unos minutos: /, ''))

  return (
    <Hoja nombre="Alarmas que no sonaron" alCerrar={onCerrar}>
      <p className="etiqueta">hay que decirlo</p>
      <h2 className="titulo">
        {perdidas.length === 1 ? 'Una alarma no sonó' : `${perdidas.length} alarmas no sonaron`}
      </h2>
      <p className="mt-3">
        El sistema no llegó a dispararlas. No fue un despiste tuyo, y no vamos a pasarlo por alto.
      </p>
      <ListaDeHoras
        horas={perdidas.slice(0, 8).map(({ cuando, titulo }, id) => ({
          id,
          hora: horaDe(cuando),
          nombre: titulo,
          detalle: claveDeFecha(cuando) === hoy ? 'hoy' : NOMBRES_DIAS[cuando.getDay()],
        }))}
      />

      {hay && (
        <section className="grupo">
          <Etiqueta como="h3">{`lo primero en un ${fabricante}`}</Etiqueta>
          <p>
            Tu móvil trae un <b className="font-medio">«inicio automático»</b> propio, aparte de los permisos
            de Android. Si Pradelo no lo tiene activado, el sistema congela la app y sus alarmas no llegan a
            sonar — aunque todo lo demás esté bien.
          </p>
          <Boton
            variante="fuerte"
            ancho
            className="mt-3"
            onClick={async () => setDeLaMarca(await abrirElDeLaMarca(fabricante))}
          >
            Abrir «inicio automático»
          </Boton>
          {deLaMarca && <p className="nota mt-2">{deLaMarca}</p>}
          <Anuncio>{deLaMarca}</Anuncio>
        </section>
      )}
      <section className="grupo">
        <Etiqueta como="h3">{hay ? 'y además' : 'lo que casi siempre lo causa'}</Etiqueta>
        <p>
          El ahorro de batería congela la app y el sistema se traga sus alarmas. Sacar a Pradelo de esa lista
          lo arregla, y no gasta batería de forma apreciable: el despertador no hace nada hasta que llega la
          hora.
        </p>
        <Boton variante={hay ? 'normal' : 'fuerte'} ancho className="mt-3" onClick={pedirExencionBateria}>
          Sacar Pradelo del ahorro de batería
        </Boton>
      </section>
      {onSiempreEnReloj && (
        <section className="grupo">
          <Etiqueta como="h3">que no vuelva a pasar</Etiqueta>
          <p>
            Marca estas alarmas con <b className="font-medio">«También en el reloj del móvil»</b>: cada día
            sonarán en el reloj del sistema, que ningún ahorro de batería apaga, y Pradelo te dejará un aviso
            fijo hasta que confirmes.
          </p>
          <Boton className="mt-3" onClick={() => setEnReloj(onSiempreEnReloj(nombres))}>
            Que suenen siempre también en el reloj
          </Boton>
          {enReloj !== undefined && <p className="nota mt-2">{textoEnReloj(enReloj)}</p>}
          <Anuncio>{enReloj !== undefined && textoEnReloj(enReloj)}</Anuncio>
        </section>
      )}
      <section className="grupo">
        <Etiqueta como="h3">la red que no depende de nosotros</Etiqueta>
        <p>
          El reloj de tu móvil es del sistema, y ninguna capa del fabricante lo congela. Podemos copiar ahí
          estas alarmas: sonarán las dos, la nuestra y la suya. Es feo, y es a propósito — más vale un pitido
          de más que un silencio a las cinco.
        </p>
        <CopiarAlReloj
          copias={perdidas.map(({ cuando, titulo }) => ({ hora: horaDe(cuando), nombre: titulo, dias: [] }))}
          resultado={puestas =>
            puestas
              ? `Copiadas ${puestas}. Míralas en la app Reloj.`
              : 'No se pudo. Ponlas a mano en la app Reloj de tu móvil.'
          }
        >
          Copiarlas al reloj del móvil
        </CopiarAlReloj>
      </section>
      <Boton variante="fantasma" ancho className="mt-5" onClick={onCerrar}>
        Entendido
      </Boton>
    </Hoja>
  )
}

function textoEnReloj(cuantas: number): string {
  if (cuantas === 0) return 'No encontré esos bloques. Márcalos a mano al editarlos.'
  return `Listo: ${cuantas} ${cuantas === 1 ? 'alarma sonará' : 'alarmas sonarán'} también en el reloj del móvil.`
}
