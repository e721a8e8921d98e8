import './hoy.css'
import Plus from 'lucide-react/icons/plus'
import { type ReactNode, useRef, useState } from 'react'
import { ID_ALARMA_PRUEBA } from '../../documento/documento.ts'
import type { Ajustes, Logro, MotivoPorque } from '../../documento/tipos.ts'
import { enTelefono } from '../../shell/enTelefono.ts'
import type { Yo } from '../../shell/estado/sesion.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { minutoDelDia } from '../../shell/minutos.ts'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import type { SucesoAgenda } from '../agenda.ts'
import { type Disparo, suHora } from '../alarmas/porSonar.ts'
import { enMarcha, faltaSuHora, faseDeItem, siguientePendiente } from '../fases.ts'
import { motivoEscrito } from '../motivos.ts'
import { DejarlaVelando } from '../velar/DejarlaVelando.tsx'
import { AnilloDia } from './AnilloDia.tsx'
import { CabeceraHoy } from './CabeceraHoy.tsx'
import { cuentasDelDia, textoDelDia } from './cuentas.ts'
import { DialogoSaltar } from './DialogoSaltar.tsx'
import { FaltaTocar } from './FaltaTocar.tsx'
import { ListaDelDia } from './ListaDelDia.tsx'
import { TarjetaBloque } from './TarjetaBloque.tsx'
import { TarjetaFin } from './TarjetaFin.tsx'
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
  const completo = esHoy && hayDia && quedan === 0
  const suma = esHoy && total > 0 && (hechos >= meta || vaSumando)
  const siguiente = esHoy ? siguientePendiente(sucesos, minuto) : null
  // La tarjeta con que se abre la pantalla ya está ahí; las que vengan después entran.
  const [laPrimera] = useState(siguiente?.id)
  const hayHoras = hayDia && sucesos.some(({ minuto }) => minuto !== null)
  const motivo = motivoEscrito(motivos)
  const conRachas = Boolean(props.rachaBiblia || props.rachasDeComunidad?.length)
  const primerMinuto =
    props.sinNadaSuyo && esHoy && !conRachas && (siguiente?.id === ID_ALARMA_PRUEBA || total === 0)
  const conDios = siguiente?.categoria === 'fe' && faseDeItem(siguiente, minuto, true) === 'ahora'
  const {
    racha,
    contandoHoy,
    tareasHoy = false,
    rachaBiblia,
    bibliaHoy = false,
    rachasDeComunidad = [],
  } = props
  const rachas: RachaDeHoy[] = [
    ...(racha === undefined
      ? []
      : [
          {
            id: 'tareas',
            titulo: 'Racha de tus alarmas y tareas',
            nombre: 'Tareas',
            dias: racha,
            hoy: tareasHoy,
            contandoHoy,
          } as const,
        ]),
    ...(rachaBiblia === undefined
      ? []
      : [
          {
            id: 'biblia',
            titulo: 'Racha de la Biblia',
            nombre: 'Biblia',
            dias: rachaBiblia,
            hoy: bibliaHoy,
          } as const,
        ]),
    ...rachasDeComunidad,
  ]
  // La tarjeta de arriba ya lo dice.
  const yaSeLee = siguiente
    ? alarma?.suceso.id === siguiente.id && alarma.fecha === fecha && alarma.momento === suHora(alarma)
    : alarma !== null && esHoy && hayHoras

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
      {props.arriba}
      {siguiente && (
        <TarjetaBloque
          key={siguiente.id}
          suceso={siguiente}
          ahora={ahora}
          entra={siguiente.id !== laPrimera}
          onCumplir={desde => cumplirBloque(siguiente, desde)}
          onSaltar={() => setSaltando(siguiente)}
          onProbarAlarma={props.onProbarAlarma}
        />
      )}
      {conDios && props.children}
      {esHoy && !siguiente && hayHoras && (
        <TarjetaFin
          fecha={fecha}
          ahora={ahora}
          ajustes={ajustes}
          completo={completo}
          algoHecho={hechos > 0}
          quedaSinHora={sucesos.some(({ minuto, registro }) => minuto === null && !registro)}
          quedaRepaso={props.quedaRepaso}
          recienCompleto={recienCompleto}
          alarma={alarma}
        />
      )}
      {yaSeLee && <DejarlaVelando alarma={alarma} ahora={ahora} />}
      {primerMinuto ? (
        <Fila
          className="grupo"
          margen={<Plus />}
          nombre="Crear mi primera alarma"
          detalle="Qué vas a hacer, y a qué hora"
          onClick={props.onNuevaTarea}
        />
      ) : (
        <>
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
            {esHoy && seDicta() && <DictarAlarma />}
          </div>
          <TiraRachas rachas={rachas} />
          {!yaSeLee && (
            <div className="lista grupo">
              <TiraProximaAlarma alarma={alarma} />
              <DejarlaVelando alarma={alarma} ahora={ahora} />
            </div>
          )}
          {alarma && enTelefono() && <CuentaFlotante alarma={alarma} />}
          {props.sinLista ? (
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
