import './sonando.css'
import { useState } from 'react'
import type { Ajustes, MotivoPorque } from '../../documento/tipos.ts'
import { usarAtras } from '../../shell/capas/atras.ts'
import { retenerFoco } from '../../shell/capas/foco.ts'
import { Portal } from '../../shell/capas/Portal.tsx'
import { usarLista } from '../../shell/capas/usarLista.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { CitaGuardable } from '../../shell/kit/CitaGuardable.tsx'
import { horaDe, minutosYSegundos } from '../../shell/minutos.ts'
import { reanudarTimbre, seOyeElTimbre } from '../../shell/sonido/timbre.ts'
import { hayDespertador } from '../alarmas/despertador.ts'
import { type Disparo, suHora } from '../alarmas/porSonar.ts'
import { fraseDelBanco } from '../frases/frases.ts'
import { motivoEscrito } from '../motivos.ts'
import { AvisoMudo, usarSegundos } from './AvisoMudo.tsx'

export interface PropsAlarma {
  disparo: Disparo
  /** Lo que suena con ella, en el mismo minuto: la respuesta vale para todo. */
  otros?: Disparo[]
  ajustes: Ajustes
  motivos: MotivoPorque[]
  /** El del día, sobre la presencia de Dios. */
  verso: { texto: string; ref: string }
  onCumplir: () => void
  onPosponer: (minutos: number) => void
  onSaltar: () => void
  onCerrar: () => void
  /** Sólo si el bloque es una reunión a la que se puede entrar. */
  onEntrarEnSala?: () => void
  /** Sólo si hay dónde abrir lo que se comparte. */
  onCompartir?: () => void
}

/** La alarma, delante de todo: la lee alguien medio dormido, con el brazo estirado. */
export function PantallaAlarma(props: PropsAlarma) {
  const { disparo, otros = [], ajustes, motivos, verso } = props
  const { suceso } = disparo
  const ahora = usarMinuto(ahora => ahora)
  const semilla = `${disparo.fecha}|${suceso.id}|alarma`
  const frase = fraseDelBanco('empuje', ajustes, semilla, suceso.categoria)
  const motivo = motivoEscrito(motivos)
  const suyo = loQueEscribio([disparo, ...otros]) || motivo
  const lista = usarLista()

  // A su hora hay que contestar: «atrás» y Escape no la callan. Lo demás se puede cerrar sin perder nada.
  const hayQueContestar = disparo.tipo === 'inicio' && !disparo.esPrueba && !disparo.soloParar
  usarAtras(true, () => !hayQueContestar && props.onCerrar())

  return (
    <Portal>
      <section
        className="pantalla timbre asoma outline-none"
        data-tema="noche"
        data-area={suceso.categoria}
        role="alertdialog"
        aria-modal="true"
        aria-labelledby="alarma-aviso alarma-nombre"
        tabIndex={-1}
        ref={retenerFoco}
        onPointerUp={reanudarTimbre}
      >
        {/* Se ve al pie y se oye lo primero: con la alarma sonando, lo que hace falta es contestarla. */}
        <div className="pie" inert={!lista}>
          <AvisoMudo />
          <Respuestas {...props} />
        </div>
        <div className="pagina">
          {/* A medio despertar se lee una sola cosa: lo demás está más abajo, para quien lo busque. */}
          <div className="primero">
            <p className="nota">Dios contigo</p>
            <p className="etiqueta ahora" id="alarma-aviso">
              {queAvisa(disparo, ahora)}
            </p>
            <p className="hora">{horaDe(ahora)}</p>
            <h1 className="titulo" id="alarma-nombre">
              {[disparo, ...otros].map(uno => (
                <span key={uno.clave} className="block">
                  {uno.tipo === 'previo' && uno !== disparo
                    ? `Pronto: ${uno.suceso.nombre}`
                    : uno.suceso.nombre}{' '}
                </span>
              ))}
            </h1>
            <p className="nota">
              {otros.length > 0 ? (
                <>{otros.length === 1 ? 'Las dos' : `Las ${otros.length + 1}`} a la vez · </>
              ) : (
                <>
                  {suceso.hora && `${suceso.hora} · `}
                  {suceso.duracionMin > 0 && `${suceso.duracionMin} min · `}
                </>
              )}
              <Sonando desde={disparo.desde} />
            </p>
            {suyo ? <p className="lo-suyo">{suyo}</p> : <Verso {...verso} />}
          </div>
          {suyo && <Verso {...verso} />}
          <dl>
            {[disparo, ...otros].map(({ clave, esPrueba, suceso: { porque } }) => (
              <Razon
                key={clave}
                titulo={esPrueba ? 'qué se prueba' : 'por qué lo pusiste'}
                texto={porque === suyo ? '' : porque}
              />
            ))}
            <Razon titulo="y por qué haces todo esto" texto={motivo === suyo ? '' : motivo} />
          </dl>
          <CitaGuardable
            texto={frase.texto}
            fuente={frase.fuente}
            escritura={frase.banco === 'versiculos'}
            grande
          />
        </div>
      </section>
    </Portal>
  )
}

function queAvisa(disparo: Disparo, ahora: Date): string {
  if (disparo.esPrueba) return 'prueba'
  // Puede sonar tarde, o pospuesto: lo que falta se cuenta desde ahora.
  const faltan = Math.ceil((suHora(disparo) - ahora.getTime()) / 60_000)
  if (disparo.tipo === 'inicio' || faltan <= 0) return 'es la hora'
  return faltan === 1 ? 'falta 1 minuto' : `faltan ${faltan} minutos`
}

/** El porqué que puso la persona. El de una reunión o el de un plan venía ya escrito. */
function loQueEscribio(suenan: Disparo[]): string | undefined {
  return suenan.find(({ suceso: { porque, sala, plan } }) => porque && !sala && !plan)?.suceso.porque
}

function Verso({ texto, ref }: PropsAlarma['verso']) {
  if (!texto) return null
  return (
    <figure>
      <blockquote className="escritura">«{texto}»</blockquote>
      <figcaption className="nota">{ref}</figcaption>
    </figure>
  )
}

function Razon({ titulo, texto }: { titulo: string; texto?: string }) {
  if (!texto) return null
  return (
    <div>
      <dt className="nota">{titulo}</dt>
      <dd>{texto}</dd>
    </div>
  )
}

/** Lo que se puede contestar a cada alarma, con lo que toca hacer en dorado. */
function Respuestas({ disparo, ajustes: { posponerMin }, ...al }: PropsAlarma) {
  const { suceso, tipo, esPrueba, soloParar } = disparo
  const posponer = () => al.onPosponer(posponerMin)

  if (esPrueba) return <DeLaPrueba onCerrar={al.onCerrar} />
  if (soloParar) {
    return (
      <>
        <Boton variante="fuerte" ancho onClick={al.onCerrar}>
          Parar la alarma
        </Boton>
        <p>Esta tarea ya no está pendiente hoy: se borró, se cambió o ya la marcaste.</p>
      </>
    )
  }
  if (tipo === 'previo') {
    const llegaAntes = suHora(disparo) - Date.now() <= posponerMin * 60_000
    return (
      <>
        <Boton variante="fuerte" ancho onClick={al.onCerrar}>
          Entendido, me preparo
        </Boton>
        <Boton ancho onClick={posponer}>
          Recuérdamelo {llegaAntes ? 'a su hora' : `en ${posponerMin} min`}
        </Boton>
      </>
    )
  }

  const entrar = suceso.sala && al.onEntrarEnSala
  const compartir = suceso.compartir && al.onCompartir
  const empezarEsLoPrimero = !entrar && !compartir
  return (
    <>
      {entrar && (
        <Boton variante="fuerte" ancho onClick={entrar}>
          {suceso.sala === DEVOCIONAL.canal ? 'Entrar al devocional' : 'Entrar a la reunión'}
        </Boton>
      )}
      {compartir && (
        <Boton variante={entrar ? 'normal' : 'fuerte'} ancho onClick={compartir}>
          📖 Abrir para compartir
        </Boton>
      )}
      {empezarEsLoPrimero && (
        <Boton variante="fuerte" ancho onClick={al.onCumplir}>
          Empiezo ahora
        </Boton>
      )}
      <div className="otras">
        {!empezarEsLoPrimero && (
          <button type="button" className="palabra toque" onClick={al.onCumplir}>
            Empiezo ahora
          </button>
        )}
        <button type="button" className="palabra toque" onClick={posponer}>
          {posponerMin} minutos más
        </button>
        <button type="button" className="palabra toque peligro" onClick={al.onSaltar}>
          Hoy no puedo
        </button>
      </div>
    </>
  )
}

/** A quien no la oye se le dice qué hacer, y sigue sonando mientras lo hace. */
function DeLaPrueba({ onCerrar }: Pick<PropsAlarma, 'onCerrar'>) {
  const [noSeOye, setNoSeOye] = useState(false)
  return (
    <>
      {noSeOye && (
        <p role="alert">
          Sube el volumen con los botones del teléfono, y quita el silencio. Si usas audífonos, suena en
          ellos.
        </p>
      )}
      <Boton variante="fuerte" ancho onClick={onCerrar}>
        Funciona. Cerrar
      </Boton>
      <div className="otras">
        {noSeOye ? (
          <button type="button" className="palabra toque" onClick={onCerrar}>
            Sigue sin oírse. Cerrar
          </button>
        ) : (
          <button type="button" className="palabra toque" onClick={() => setNoSeOye(true)}>
            No la oigo
          </button>
        )}
      </div>
    </>
  )
}

/** «sonando 00:07», o sólo el tiempo que lleva si no se oye nada. */
function Sonando({ desde }: { desde?: number }) {
  const segundos = usarSegundos(desde)
  // En el teléfono suena su despertador, y no la página.
  const seOye = hayDespertador() || seOyeElTimbre()
  return (
    <>
      {seOye ? 'sonando' : 'sin sonido'} <b className="text-texto">{minutosYSegundos(segundos)}</b>
    </>
  )
}
