import './sala.css'
import './luces.css'
import './pie.css'
import { useState } from 'react'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Espera } from '../../shell/kit/estados.tsx'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { nombreDeSala } from '../estancia/nombres.ts'
import type { ModeloSala, PropsSala } from '../tipos.ts'
import { Cabecera } from './Cabecera.tsx'
import { DialogoSalir } from './DialogoSalir.tsx'
import { Fuera } from './Fuera.tsx'
import { HojaGente } from './HojaGente.tsx'
import { HojaVolumen } from './HojaVolumen.tsx'
import { PaginaQuieta } from './PaginaQuieta.tsx'
import { PanelLectura } from './PanelLectura.tsx'
import { PanelReunion } from './PanelReunion.tsx'
import { Pie } from './Pie.tsx'
import { SinAbrir } from './SinAbrir.tsx'

interface Props extends Pick<PropsSala, 'nombre' | 'onCerrar' | 'onMinimizar' | 'onIrA'> {
  modelo: ModeloSala
}

/** La sala, delante de toda la aplicación. */
export function VistaSala(props: Props) {
  const { modelo, onCerrar, onMinimizar, onIrA } = props
  const { sala } = modelo
  const nombre = props.nombre ?? nombreDeSala(sala)
  return (
    // Con la sala a la vista «atrás» deja la llamada en marcha; si aún no se está en ella, la deja.
    <PaginaEncima
      nombre={`Sala ${nombre}`}
      className="sala llega"
      alCerrar={sala.siguiendo ? onMinimizar : onCerrar}
    >
      <Anuncios {...modelo} />
      {sala.fase === 'fuera' && <Fuera sala={sala} onCerrar={onCerrar} onIrA={onIrA} />}
      {sala.fase === 'sin-abrir' && <SinAbrir {...modelo} nombre={nombre} onSalir={onCerrar} />}
      {sala.siguiendo && <Dentro modelo={modelo} onSalir={onCerrar} onMinimizar={onMinimizar} />}
      {sala.fase === 'entrando' && !sala.siguiendo && (
        <PaginaQuieta
          titulo={nombre}
          encendida
          botones={
            <>
              <Espera>Entrando en la sala…</Espera>
              <Boton variante="fantasma" onClick={onCerrar}>
                Cancelar
              </Boton>
            </>
          }
        />
      )}
    </PaginaEncima>
  )
}

const DONDE: Partial<Record<ModeloSala['sala']['fase'], string>> = {
  mirando: 'La reunión está abierta: ya puedes unirte.',
  dentro: 'Estás en la llamada.',
}

/** Lo que cambia sin que nadie lo toque, para quien no ve la sala. Está siempre: lo que nace con texto no se dice. */
function Anuncios({ sala, micro }: ModeloSala) {
  const piden = sala.gente.filter(({ uid, mano }) => mano && uid !== sala.yo.uid)
  const microfono =
    apartarSigno(micro.aviso)[1] || (micro.abierto ? 'Micrófono abierto' : 'Micrófono cerrado')
  return (
    <>
      <p className="oculto" role="status">
        {DONDE[sala.fase]}
      </p>
      <p className="oculto" role="status">
        {sala.fase === 'dentro' && microfono}
      </p>
      <p className="oculto" role="status">
        {piden.length > 0 && `Pide la palabra: ${piden.map(({ nombre }) => nombre).join(', ')}`}
      </p>
    </>
  )
}

interface PropsDentro {
  modelo: ModeloSala
  onSalir: () => void
  onMinimizar: () => void
}

function Dentro({ modelo, onSalir, onMinimizar }: PropsDentro) {
  const { sala, lectura, micro } = modelo
  const [hoja, setHoja] = useState<'gente' | 'volumen' | 'salir'>()
  const cerrarHoja = () => setHoja(undefined)
  const puedeTerminarAlgo = sala.puedeTerminar || (lectura.enMarcha && lectura.puedeQuitar)
  return (
    <>
      <Cabecera
        sala={sala}
        conLetra={lectura.hay && Boolean(lectura.dia)}
        alVerGente={() => setHoja('gente')}
        onMinimizar={onMinimizar}
      />
      {lectura.enMarcha ? <PanelLectura {...modelo} /> : <PanelReunion {...modelo} />}
      <Pie
        modelo={modelo}
        alVerVolumen={() => setHoja('volumen')}
        alSalir={puedeTerminarAlgo ? () => setHoja('salir') : onSalir}
        onSalir={onSalir}
      />
      {hoja === 'gente' && <HojaGente {...modelo} onCerrar={cerrarHoja} />}
      {hoja === 'volumen' && <HojaVolumen micro={micro} onCerrar={cerrarHoja} />}
      {hoja === 'salir' && (
        <DialogoSalir sala={sala} lectura={lectura} onSalir={onSalir} onCerrar={cerrarHoja} />
      )}
    </>
  )
}
