import Minimize2 from 'lucide-react/icons/minimize-2'
import { BotonesDeLetra } from '../../bibliaApp/aspecto/BotonesDeLetra.tsx'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { hayLectura, meToca } from '../../salas/lectura/quien.ts'
import { terminada } from '../../salas/lectura/turno.ts'
import { microAbierto } from '../../salas/voz/reglasMicro.ts'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { usarALaVista } from '../aLaVista.ts'
import { minimizar } from '../capa.ts'
import { abrirHoja } from '../hojas/hojas.ts'
import { Grabadora, SenalDeAyuda } from '../llegaLuego.tsx'
import { nombreDeSala } from '../nombres.ts'
import { type ListaDePaneles, Paneles } from '../Paneles.tsx'

const SE_GRABA = 'Se está grabando para los que no pudieron venir'

export function Cabecera() {
  const leoYo = usarEnSala(meToca)
  const seGraba = usarEnSala(({ ficha }) => ficha?.grabando)
  return (
    <>
      {leoYo ? <MeToca /> : <LaSala />}
      {/* A quien se graba ha de saberlo siempre: entero, y también mientras lee. */}
      {seGraba && (
        <div className="se-graba">
          <p>{SE_GRABA}</p>
          <Anuncio>{SE_GRABA}</Anuncio>
          <Paneles lista={PARA_PARARLA} />
        </div>
      )}
    </>
  )
}
const PARA_PARARLA: ListaDePaneles = [['grabadora', Grabadora]]

/** A quien lee, qué le toca y si se le oye: lo demás puede esperar. */
function MeToca() {
  const seMeOye = usarEnSala(microAbierto)
  const meLlaman = usarEnSala(({ avisos }) => avisos.includes('te-llaman'))
  const ref = usarEnSala(({ dia, ficha }) => dia?.trozos[ficha?.lectura?.trozo ?? 0]?.ref)
  const conLetra = usarEnSala(({ dia }) => Boolean(dia))
  return (
    <header className="cabecera-sala me-toca">
      <div>
        <h1 className="titulo ahora">¡Te toca leer!</h1>
        <p className="nota">
          <span className={meLlaman ? 'ahora' : seMeOye ? 'vivo' : undefined}>
            {meLlaman ? 'Te llaman: lee' : seMeOye ? 'Se te oye' : 'Nadie te oye todavía'}
          </span>
          {ref && ` · ${ref}`}
        </p>
      </div>
      {conLetra && <BotonesDeLetra compacto />}
    </header>
  )
}

function LaSala() {
  const nombre = usarEnSala(nombreDeSala)
  const cuantos = usarEnSala(({ gente, listaCargada }) => (listaCargada ? gente.length : '…'))
  const alDia = usarEnSala(({ listaAlDia }) => listaAlDia)
  const aLaVista = usarALaVista()
  const hayTexto = usarEnSala(
    sala => hayLectura(sala) && Boolean(sala.dia) && !terminada(sala.ficha?.lectura),
  )
  // Hay algo que leer, y su letra se puede cambiar.
  const conLetra = ['sala', 'lectura'].includes(aLaVista) ? hayTexto : ['pasaje', 'taller'].includes(aLaVista)
  return (
    <header className="cabecera-sala">
      <button type="button" className="palabra toque" onClick={() => abrirHoja('gente')}>
        <span className="oculto">Ver quién está en la sala: {cuantos}. </span>
        <span className="una-linea">
          <b>{nombre}</b>{' '}
          <span className="cuantos" aria-hidden="true">
            {alDia ? '👥' : '⚠'} {cuantos}
          </span>
        </span>
      </button>
      <SenalDeAyuda />
      {conLetra && (
        <span className="si-cabe">
          <BotonesDeLetra compacto />
        </span>
      )}
      <button
        type="button"
        className="solo toque"
        aria-label="Ir a la app sin salir de la sala"
        onClick={minimizar}
      >
        <Minimize2 />
      </button>
    </header>
  )
}
