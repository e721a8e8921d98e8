import './hoy.css'
import Plus from 'lucide-react/icons/plus'
import { type ReactNode, useRef, useState } from 'react'
import { ID_ALARMA_PRUEBA } from '../../documento/documento.ts'
import type { Ajustes, Logro, MotivoPorque } from '../../documento/tipos.ts'
import { enTelefono } from '../../shell/enTelefono.ts'
import type { Yo } from '../../shell/estado/sesion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { minutoDelDia } from '../../shell/minutos.ts'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import type { SucesoAgenda } from '../agenda.ts'
import { type Disparo, suHora } from '../alarmas/porSonar.ts'
import { enMarcha, faltaSuHora, faseDeItem } from '../fases.ts'
import { motivoEscrito } from '../motivos.ts'
import { DejarlaVelando } from '../velar/DejarlaVelando.tsx'
import { AnilloDia } from './AnilloDia.tsx'
import { CabeceraHoy } from './CabeceraHoy.tsx'
import { type Camino, haceFaltaLista, piezasDeHoy } from './crece.ts'
import { cuentasDelDia, textoDelDia } from './cuentas.ts'
import { DialogoSaltar } from './DialogoSaltar.tsx'
import { FaltaTocar } from './FaltaTocar.tsx'
import { ListaDelDia } from './ListaDelDia.tsx'
import { conSuReunion, type Momento, momentoDeHoy } from './momento.ts'
import { FilasDeManana, PrimerosDias } from './PrimerosDias.tsx'
import { TarjetaBloque } from './TarjetaBloque.tsx'
import { type DeLaReunion, TarjetaMomento } from './TarjetaMomento.tsx'
import { TiraProximaAlarma } from './TiraProximaAlarma.tsx'
import type { RachaDeHoy } from './TiraRachas.tsx'
import { Trofeo } from './Trofeo.tsx'
import { usarCielo } from './usarCielo.ts'
import { usarCumplir } from './usarCumplir.ts'

const DictarAlarma = aparte(
  async () => (await import('../dictado/DictarAlarma.tsx')).DictarAlarma,
  () => <div className="min-h-15" />,
)
/** Casi seguro: un teléfono puede no traer con qué, y eso se sabe después. */
const seDicta = () => enTelefono() || 'webkitSpeechRecognition' in globalThis

/** Contarlas también viene después de pintar. */
const TiraRachas = aparte(
  async () => (await import('./TiraRachas.tsx')).TiraRachas,
  () => <div className="grupo min-h-[calc(47px+1.25rem)]" />,
)
const PrimeraSemana = aparte(
  async () => (await import('./PrimeraSemana.tsx')).PrimeraSemana,
  () => null,
)
const CuentaFlotante = aparte(
  async () => (await import('../telefono/CuentaFlotante.tsx')).CuentaFlotante,
  () => null,
)

export interface PropsHoy {
  /** El día que se enseña. */
  fecha: string
  esHoy: boolean
  ahora: Date
  sucesos: SucesoAgenda[]
  ajustes: Ajustes
  motivos: MotivoPorque[]
  /** Las dos rachas faltan mientras se cuentan. */
  racha?: number
  contandoHoy?: boolean
  /** Hoy se va cumpliendo, se mire el día que se mire. */
  tareasHoy?: boolean
  rachaBiblia?: number
  bibliaHoy?: boolean
  /** Las de sus reuniones, que se saben más tarde. */
  rachasDeComunidad?: RachaDeHoy[]
  alarma: Disparo | null
  /** Todavía no ha puesto nada: sólo está lo que trae la aplicación. */
  sinNadaSuyo?: boolean
  /** Lo de arriba ya le ofrece crear su primera alarma. */
  yaSeOfreceCrear?: boolean
  /** Cuánto lleva con Pradelo: Hoy crece con ella. Sin saberlo, se ve entero. */
  camino?: Camino
  /** Lo de leer, en una fila, mientras Hoy es pequeño. */
  lectura?: ReactNode
  reunion?: DeLaReunion
  /** Hace días que no se sabía de ella. Con una pregunta, va en vez de lo de arriba si no hay nada entre manos. */
  vuelta?: { saludo?: string; pregunta?: ReactNode }
  /** A algún plan le falta su repaso de hoy. */
  quedaRepaso?: boolean
  logro: Logro | null
  yoInvitado: Yo | null
  onCumplir: (suceso: SucesoAgenda) => void
  onSaltar: (suceso: SucesoAgenda, excusa: string) => void
  /** Un día por venir, eso no toca. */
  onQuitar: (suceso: SucesoAgenda) => void
  onDeshacer: (suceso: SucesoAgenda) => void
  onCambiarDia: (dias: number) => void
  onNuevaTarea: () => void
  onCompartidas?: () => void
  onEditarTarea: (suceso: SucesoAgenda) => void
  onRutina: () => void
  onVerPorque: () => void
  onProbarAlarma: () => void
  onComprobar?: () => void
  /** Lo que otros ponen bajo el nombre de cada cosa de la lista. */
  bajoCadaUna?: (suceso: SucesoAgenda) => ReactNode
  /** Todavía no: cae fuera de la vista, y se espera a que lo de arriba esté pintado. */
  sinLista?: boolean
  /** Si es una alarma que se comparte con otros. */
  esCompartida?: (suceso: SucesoAgenda) => boolean
  /** Lo que otros ponen encima de lo que toca. */
  arriba?: ReactNode
  /** Lo que otros ponen debajo de la lista; si lo que corre es un rato con Dios, junto a él. */
  children?: ReactNode
}

/** Las de la casa faltan mientras se cuentan. */
function rachasDe(props: PropsHoy): RachaDeHoy[] {
  const { racha, contandoHoy, tareasHoy = false, rachaBiblia, bibliaHoy = false } = props
  const rachas: RachaDeHoy[] = []
  if (racha !== undefined) {
    const titulo = 'Racha de tus alarmas y tareas'
    rachas.push({ id: 'tareas', titulo, nombre: 'Tareas', dias: racha, hoy: tareasHoy, contandoHoy })
  }
  if (rachaBiblia !== undefined) {
    const titulo = 'Racha de la Biblia'
    rachas.push({ id: 'biblia', titulo, nombre: 'Biblia', dias: rachaBiblia, hoy: bibliaHoy })
  }
  return [...rachas, ...(props.rachasDeComunidad ?? [])]
}

/** Entonces cabe una pregunta. */
const NADA_ENTRE_MANOS: Momento['es'][] = ['vispera', 'libre', 'terminado']

export function PantallaHoy(props: PropsHoy) {
  const { fecha, esHoy, ahora, sucesos, ajustes, motivos, alarma, logro, onCumplir } = props
  const [saltando, setSaltando] = useState<SucesoAgenda | null>(null)
  const lista = useRef<HTMLElement>(null)
  const minuto = minutoDelDia(ahora)
  const haciendose = (suceso: SucesoAgenda) => esHoy && enMarcha(suceso, minuto)
  // Se contestó mientras tanto, quizá en su alarma: ya no hay nada que saltar.
  if (saltando && sucesos.some(otro => otro.id === saltando.id && otro.registro && !haciendose(otro)))
    setSaltando(null)

  const cuentas = cuentasDelDia(sucesos, ahora, ajustes.graciaMin)
  const { hechos, total, meta, vaSumando } = cuentas
  // Quien contestó «Empiezo ahora» aún lo está haciendo: el día se celebra cuando acaba.
  const quedan = total - hechos + sucesos.filter(haciendose).length
  // Oír la alarma de prueba no es un día completo: está por hacer.
  const hayDia = sucesos.some(({ id }) => id !== ID_ALARMA_PRUEBA)
  const suma = esHoy && total > 0 && (hechos >= meta || vaSumando)
  const momento: Momento = esHoy
    ? conSuReunion(
        momentoDeHoy(sucesos, ahora, alarma !== null, props.bibliaHoy, props.reunion?.puertaMin),
        props.reunion?.sinAlarma,
      )
    : { es: 'libre' }
  const completo = esHoy && hayDia && quedan === 0 && momento.es !== 'bloque'
  const siguiente = momento.es === 'bloque' ? momento.suceso : null
  // La tarjeta con que se abre la pantalla ya está ahí; las que vengan después entran.
  const [laPrimera] = useState(siguiente?.id)
  const motivo = motivoEscrito(motivos)
  const conRachas = Boolean(props.rachaBiblia || props.rachasDeComunidad?.length)
  const primerMinuto =
    props.sinNadaSuyo && esHoy && !conRachas && (siguiente?.id === ID_ALARMA_PRUEBA || total === 0)
  const conDios = siguiente?.categoria === 'fe' && faseDeItem(siguiente, minuto, true) === 'ahora'
  const rachas = rachasDe(props)
  // La tarjeta de arriba ya lo dice.
  const yaSeLee = siguiente
    ? alarma?.suceso.id === siguiente.id && alarma.fecha === fecha && alarma.momento === suHora(alarma)
    : alarma !== null && momento.es !== 'libre' && momento.es !== 'descansa'
  const { camino, reunion, esCompartida = () => false } = props
  const sinAlarma = siguiente !== null && siguiente === reunion?.sinAlarma
  const piezas = camino && esHoy ? piezasDeHoy(camino, motivo !== undefined) : undefined
  const pequeno = piezas !== undefined && !piezas.has('entero')
  const conLista = !pequeno || (momento.es !== 'descansa' && haceFaltaLista(sucesos, esCompartida))
  const pregunta = NADA_ENTRE_MANOS.includes(momento.es) && props.vuelta?.pregunta
  const velar = esHoy && <DejarlaVelando alarma={alarma} ahora={ahora} />
  const seAcabo = momento.es === 'completo' || momento.es === 'terminado'
  const deManana = (momento.es === 'aunEsHoy' || momento.es === 'leiste') && (
    <FilasDeManana
      alarma={alarma}
      ahora={ahora}
      salvo={momento.suceso.id}
      sinOir={!momento.suceso.registro}
      onRutina={props.onRutina}
      onComprobar={() => props.onComprobar?.()}
    />
  )

  usarCielo(total > 0 ? Math.min(1, hechos / meta) : 0)
  const { recienCompleto, cumplir, cumplirBloque } = usarCumplir({
    fecha,
    faltaSuHora: suceso => esHoy && faltaSuHora(suceso, minuto),
    completo,
    faltaUna: quedan === 1,
    onCumplir,
  })
  // Si se borró lo que se cumplió, ya no hay trofeo que enseñar.
  const conTrofeo = esHoy && sucesos.some(suceso => suceso.id === logro?.id && !haciendose(suceso))

  return (
    <>
      <CabeceraHoy
        fecha={fecha}
        ahora={ahora}
        nombre={props.yoInvitado?.nombre}
        onCambiarDia={props.onCambiarDia}
      />
      {/* Mientras se le pregunta algo, nada lo aparta del pulgar. */}
      {!pregunta && props.arriba}
      {momento.es === 'bloque' ? (
        <TarjetaBloque
          key={momento.suceso.id}
          suceso={momento.suceso}
          ahora={ahora}
          entra={momento.suceso.id !== laPrimera}
          onCumplir={desde => cumplirBloque(momento.suceso, desde)}
          onSaltar={() => setSaltando(momento.suceso)}
          onEntrar={momento.puerta && reunion ? () => reunion.onEntrar(momento.suceso) : undefined}
          estaDentro={reunion?.estaDentro}
          porAbrir={reunion?.porAbrir}
          onAhoraNo={sinAlarma && reunion ? () => reunion.onAhoraNo(momento.suceso) : undefined}
          onAbrir={conLista || sinAlarma ? undefined : () => props.onEditarTarea(momento.suceso)}
          onProbarAlarma={props.onProbarAlarma}
        />
      ) : (
        pregunta || (
          <TarjetaMomento
            momento={momento}
            fecha={fecha}
            ahora={ahora}
            ajustes={ajustes}
            alarma={alarma}
            algoHecho={hechos > 0}
            quedaSinHora={sucesos.some(({ minuto, registro }) => minuto === null && !registro)}
            quedaRepaso={props.quedaRepaso}
            recienCompleto={recienCompleto}
            velar={velar}
            saludo={props.vuelta?.saludo}
            reunion={reunion}
            onCumplir={cumplir}
            onAbrir={conLista ? undefined : props.onEditarTarea}
          />
        )
      )}
      {conDios && props.children}
      {!(seAcabo && !pregunta) && velar}
      {primerMinuto && !pregunta ? (
        !props.yaSeOfreceCrear && (
          <Fila
            className="grupo"
            margen={<Plus />}
            nombre="Crear mi primera alarma"
            detalle="Qué vas a hacer, y a qué hora"
            onClick={props.onNuevaTarea}
          />
        )
      ) : (
        <>
          {piezas?.has('semana') && <PrimeraSemana dias={camino!.semana} />}
          {conLista && (
            <div className="lista grupo">
              <AnilloDia
                hechos={hechos}
                total={total}
                texto={textoDelDia(cuentas, esHoy)}
                suma={suma}
                completo={completo}
                onTocar={() =>
                  lista.current?.scrollIntoView({ behavior: movimientoReducido() ? 'instant' : 'smooth' })
                }
              />
              {esHoy && seDicta() && (!piezas || piezas.has('dictar')) && <DictarAlarma />}
            </div>
          )}
          {pequeno ? (
            <PrimerosDias
              rachas={rachas}
              conLista={conLista}
              onEscribirla={props.onNuevaTarea}
              onCompartidas={props.onCompartidas}
              onOir={props.onProbarAlarma}
              onRutina={props.onRutina}
            >
              {momento.es !== 'aunEsHoy' && props.lectura}
              {deManana}
            </PrimerosDias>
          ) : (
            <>
              {deManana && <div className="lista corta grupo">{deManana}</div>}
              <TiraRachas rachas={props.vuelta ? rachas.filter(({ dias }) => dias > 0) : rachas} />
            </>
          )}
          {!yaSeLee && conLista && (
            <div className="lista grupo">
              <TiraProximaAlarma alarma={alarma} />
            </div>
          )}
          {alarma && enTelefono() && <CuentaFlotante alarma={alarma} />}
          {!conLista ? null : props.sinLista ? (
            <section id="el-dia" className="grupo min-h-dvh" />
          ) : (
            <ListaDelDia
              ref={lista}
              fecha={fecha}
              esHoy={esHoy}
              ahora={ahora}
              sucesos={sucesos}
              graciaMin={ajustes.graciaMin}
              siguiente={siguiente}
              bajoCadaUna={props.bajoCadaUna}
              esCompartida={props.esCompartida}
              onCumplir={cumplir}
              onSaltar={setSaltando}
              onQuitar={props.onQuitar}
              onDeshacer={props.onDeshacer}
              onEditarTarea={props.onEditarTarea}
              onNuevaTarea={props.onNuevaTarea}
              onCompartidas={props.onCompartidas}
              onRutina={props.onRutina}
            />
          )}
        </>
      )}
      {!conDios && props.children}
      {logro && conTrofeo && <Trofeo key={logro.id} logro={logro} hechos={hechos} total={total} />}
      {piezas?.has('porque') && (
        <section className="grupo">
          <p className="etiqueta">Ya van {camino!.mananas === 3 ? 'tres' : camino!.mananas} mañanas</p>
          <h2 className="titulo">¿Por qué te levantas?</h2>
          <p className="my-3">Escríbelo una vez. Te lo digo cuando cueste.</p>
          <Boton ancho onClick={props.onVerPorque}>
            Escribir mi porqué
          </Boton>
        </section>
      )}
      {motivo && (
        <button type="button" className="grupo motivo toque" onClick={props.onVerPorque}>
          <span className="etiqueta">por esto te esfuerzas</span>
          <span className="titulo">{motivo}</span>
        </button>
      )}
      {saltando && (
        <DialogoSaltar
          suceso={saltando}
          motivo={motivoEscrito(motivos)}
          onCumplir={desde => cumplir(saltando, desde)}
          onSaltar={excusa => props.onSaltar(saltando, excusa)}
          onCerrar={() => setSaltando(null)}
        />
      )}
      <FaltaTocar alarma={alarma} />
    </>
  )
}
