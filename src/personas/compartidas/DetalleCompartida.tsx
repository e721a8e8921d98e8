import Pause from 'lucide-react/icons/pause'
import Pencil from 'lucide-react/icons/pencil'
import Play from 'lucide-react/icons/play'
import Trash from 'lucide-react/icons/trash'
import UserPlus from 'lucide-react/icons/user-plus'
import { type CSSProperties, useState } from 'react'
import { DondeSuena } from '../../rutina/editor/DondeSuena.tsx'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { usarAtras } from '../../shell/capas/atras.ts'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { conFirma } from '../../shell/compartir/firma.ts'
import { chatDeWhatsapp } from '../../shell/compartir/whatsapp.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha, fechaDeClave, fechaEnPalabras, LETRAS_DIAS } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto, ConEtiqueta } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { Volver } from '../../shell/pantallas/Subpantalla.tsx'
import { PerfilDeHermano } from '../actividad/PerfilDeHermano.tsx'
import { RestaurarRachaAlarma } from '../asistencia/RestaurarRacha.tsx'
import { Nombre, usarNombre } from '../cuenta/nombres.ts'
import { usarBloqueados } from '../muro/convivencia.ts'
import { AnimoDelGrupo, type Versiculo } from './AnimoDelGrupo.tsx'
import {
  type Alguien,
  borrarAlarma,
  cambiarAlarma,
  decidirPropuesta,
  escucharPropuestas,
  responder,
} from './alarmas.ts'
import { CarruselUnidad } from './CarruselUnidad.tsx'
import { diasQueTocaron } from './dias.ts'
import { ponerReloj, quiereReloj } from './enElTelefono.ts'
import { FilaParticipante } from './FilaParticipante.tsx'
import { HojaAlarmaCompartida } from './HojaAlarmaCompartida.tsx'
import { cuantosAceptaron, cuantosCumplieron, participantesDe } from './participantes.ts'
import {
  type AlarmaCompartida,
  cuandoBonito,
  type EstadoRespuesta,
  type PropuestaAlarma,
} from './registros.ts'
import { resumenDelDia } from './resumen.ts'
import { usarPersonas } from './usarGente.ts'

interface Props {
  a: AlarmaCompartida
  yo: Alguien
  /** Lo que contestó quien mira; null si aún nada. */
  miEstado?: EstadoRespuesta | null
  buscarCita: (cita: string) => Promise<Versiculo | null>
  onCerrar: () => void
}

/** Una alarma del grupo: quién se levantó cada día, unas palabras de ánimo y lo que cada uno puede hacer con ella. */
export function DetalleCompartida(props: Props) {
  const { a, yo, miEstado, onCerrar } = props
  usarAtras(true, onCerrar)
  // Sin saber qué contestó no se le quita de delante.
  const estaEnElGrupo = miEstado === 'aceptada' || miEstado === undefined
  const creador = usarNombre(a.creador, a.nombre)
  return (
    <>
      <Volver volverA="Alarmas compartidas" onVolver={onCerrar} />
      <h1 className="titulo">{a.titulo}</h1>
      <p className="nota">
        {cuandoBonito(a)} · {a.creador === yo.uid ? 'la creaste tú' : `la creó ${creador || 'un hermano'}`}
        {!a.activa && ' · en pausa'}
      </p>
      {a.nota && <p className="gente mt-2 wrap-anywhere">«{a.nota}»</p>}
      {estaEnElGrupo ? <ElGrupo {...props} /> : <AceptarAhora a={a} yo={yo} />}
      <CarruselUnidad quieto semilla={[...a.id].reduce((suma, letra) => suma + letra.charCodeAt(0), 0)} />
    </>
  )
}

/** Cómo les va a todos: lo ven los que la aceptaron. */
function ElGrupo({ a, yo, miEstado, buscarCita, onCerrar }: Props) {
  const ahora = usarMinuto(ahora => ahora)
  const hoy = claveDeFecha(ahora)
  const dias = diasQueTocaron(a, 7, ahora).reverse()
  const [elegido, setElegido] = useState<string>()
  const dia = dias.find(dia => dia === elegido) ?? dias.at(-1)
  const gente = usarPersonas(a.id)
  const mia = gente.valor?.find(({ uid }) => uid === yo.uid)
  const [perfil, setPerfil] = useState<string>()
  const esMia = a.creador === yo.uid
  const participantes = participantesDe(a, gente.valor ?? [], dia ?? a.fecha, ahora)
  const bloqueados = usarBloqueados()
  // El grupo es el mismo para todos; lo que no se ve es a quien uno bloqueó, ni lo que dijo.
  const seVen = participantes.filter(({ uid }) => !bloqueados.includes(uid))
  // Antes de la hora nadie ha podido cumplir; quien se adelantó, sí.
  const yaToca = dia !== undefined && participantes.some(({ esta, estado }) => esta && estado !== 'espera')
  const sonaron = participantes.filter(({ esta, marcas }) => esta && marcas.sono).length

  return (
    <>
      {gente.fase === 'lista' && !yaToca && <p className="nota mt-2">{cuantosAceptaron(participantes)}</p>}
      {gente.fase === 'lista' && yaToca && (
        <p className="mt-2">
          <b className="vivo font-medio">{cuantosCumplieron(a, participantes, dia === hoy)}</b>
          {sonaron > 0 && <span className="nota"> · a {sonaron} les sonó</span>}
        </p>
      )}
      {esMia && <PropuestasPorDecidir a={a} yo={yo} />}

      {dias.length === 0 && (
        <p className="nota arriba">
          Todavía no ha tocado ningún día{a.fecha > hoy && `: empieza el ${fechaEnPalabras(a.fecha)}`}.
        </p>
      )}
      {dia && <TiraDeDias dias={dias} dia={dia} hoy={hoy} alElegir={setElegido} />}
      {gente.fase === 'cargando' && <Espera />}
      {gente.fase === 'fallo' && <Perdido>No se pudo saber cómo va el grupo. Mira tu conexión.</Perdido>}
      {gente.fase === 'lista' && (
        <ul className="lista gente-y-dias">
          {seVen.map(participante => (
            <li key={participante.uid}>
              <FilaParticipante
                alarma={a}
                participante={participante}
                soyYo={participante.uid === yo.uid}
                dias={dias}
                dia={dia}
                ahora={ahora}
                onAbrir={() => setPerfil(participante.uid)}
              />
            </li>
          ))}
        </ul>
      )}
      {mia?.estado === 'aceptada' && <RestaurarRachaAlarma alarma={a} persona={mia} />}
      {perfil && <PerfilDeHermano uid={perfil} onCerrar={() => setPerfil(undefined)} />}
      {dia && gente.fase === 'lista' && (
        <Boton
          ancho
          className="arriba"
          onClick={() =>
            abrirEnlace(chatDeWhatsapp('', conFirma(resumenDelDia(a, participantes, dia, ahora))))
          }
        >
          Enviar el resumen al grupo
        </Boton>
      )}

      <AnimoDelGrupo id={a.id} yo={yo} nombres={a.nombres} puedoQuitarTodo={esMia} buscarCita={buscarCita} />
      {miEstado === 'aceptada' && <EnMiReloj id={a.id} />}
      {esMia ? (
        <DeQuienLaCreo a={a} yo={yo} onCerrar={onCerrar} />
      ) : miEstado === 'aceptada' ? (
        <DeQuienLaAcepto a={a} yo={yo} onCerrar={onCerrar} />
      ) : (
        <AceptarAhora a={a} yo={yo} />
      )}
    </>
  )
}

interface PropsTira {
  dias: string[]
  dia: string
  hoy: string
  alElegir: (dia: string) => void
}

function TiraDeDias({ dias, dia, hoy, alElegir }: PropsTira) {
  const huecos = 7 - dias.length
  return (
    <div className="que-dia" style={{ '--huecos': huecos } as CSSProperties}>
      <Opciones
        nombre="Día"
        reparto="semana"
        valor={dia}
        alElegir={alElegir}
        opciones={dias.map(clave => ({
          valor: clave,
          texto: clave === hoy ? 'Hoy' : LETRAS_DIAS[fechaDeClave(clave).getDay()],
          nombre: clave === hoy ? 'Hoy' : fechaEnPalabras(clave),
        }))}
      />
    </div>
  )
}

type PropsGrupo = Pick<Props, 'a' | 'yo'>

function usarPropuestas({ a: { id, creador }, yo: { uid } }: PropsGrupo): PropuestaAlarma[] {
  const { valor = [] } = usarEscucha<PropuestaAlarma[]>(
    (avisar, fallar) => escucharPropuestas({ id, creador }, uid, avisar, fallar),
    [id, creador, uid],
  )
  return valor
}

function PropuestasPorDecidir({ a, yo }: PropsGrupo) {
  const bloqueados = usarBloqueados()
  const pendientes = usarPropuestas({ a, yo }).filter(
    ({ estado, propone }) => estado === 'pendiente' && !bloqueados.includes(propone),
  )
  if (pendientes.length === 0) return null

  async function decidir(propuesta: PropuestaAlarma, aprobar: boolean) {
    try {
      await decidirPropuesta(a, propuesta, aprobar)
      mostrarAviso(aprobar ? `Invitaste a ${propuesta.nombre || 'tu hermano'}.` : 'Listo: no se le invita.')
    } catch {
      mostrarAviso(aprobar ? 'No se pudo invitar. Revisa la conexión.' : 'No se pudo guardar.')
    }
  }

  return (
    <section className="arriba">
      <Etiqueta como="h2">propuestas de los hermanos</Etiqueta>
      {pendientes.map(propuesta => (
        <div key={propuesta.uid}>
          <p>
            <Nombre uid={propuesta.propone} escrito={propuesta.proponeNombre} /> propone a{' '}
            <b>
              <Nombre uid={propuesta.uid} escrito={propuesta.nombre} />
            </b>
          </p>
          <button type="button" className="palabra toque ahora" onClick={() => decidir(propuesta, true)}>
            Invitarlo
          </button>
          <button
            type="button"
            className="palabra toque ml-6 text-tenue"
            onClick={() => decidir(propuesta, false)}
          >
            Mejor no
          </button>
        </div>
      ))}
      <p className="nota">
        Tú decides quién entra: así la alarma sigue siendo entre hermanos que se conocen.
      </p>
    </section>
  )
}

function EnMiReloj({ id }: { id: string }) {
  const [enReloj, setEnReloj] = useState(() => quiereReloj(id))
  return (
    <div className="arriba">
      <DondeSuena
        valor={enReloj}
        onCambiar={quiere => {
          setEnReloj(quiere)
          ponerReloj(id, quiere)
        }}
      />
    </div>
  )
}

type PropsActos = PropsGrupo & Pick<Props, 'onCerrar'>

function DeQuienLaCreo({ a, yo, onCerrar }: PropsActos) {
  const [hoja, setHoja] = useState<'invitar' | 'cambiar'>()
  const [borrando, setBorrando] = useState(false)
  const cerrar = () => setHoja(undefined)

  async function pausar() {
    try {
      await cambiarAlarma(a, { activa: !a.activa })
      mostrarAviso(a.activa ? 'Pausada: no sonará a nadie hasta que la actives.' : 'Activa otra vez.')
    } catch {
      mostrarAviso('No se pudo cambiar.')
    }
  }

  async function borrar() {
    if (!borrando) return setBorrando(true)
    await borrarAlarma(a.id).then(onCerrar, () => {
      setBorrando(false)
      mostrarAviso('No se pudo borrar. Mira tu conexión.')
    })
  }

  return (
    <div className="lista corta grupo">
      <Fila breve margen={<UserPlus />} nombre="Invitar a más hermanos" onClick={() => setHoja('invitar')} />
      <Fila
        breve
        margen={<Pencil />}
        nombre="Cambiar la hora, los días o la nota"
        onClick={() => setHoja('cambiar')}
      />
      <Fila
        breve
        margen={a.activa ? <Pause /> : <Play />}
        nombre={a.activa ? 'Pausarla para todos' : 'Activarla otra vez'}
        onClick={pausar}
      />
      <Fila
        breve
        margen={<Trash />}
        nombre={borrando ? '¿Seguro? Toca otra vez: se borra para todos' : 'Borrar la alarma'}
        onClick={borrar}
      />
      {hoja && (
        <HojaAlarmaCompartida
          yo={yo}
          alarma={a}
          soloGente={hoja === 'invitar' ? 'invitar' : undefined}
          onCerrar={cerrar}
          onHecho={cerrar}
        />
      )}
    </div>
  )
}

function DeQuienLaAcepto({ a, yo, onCerrar }: PropsActos) {
  const [proponiendo, setProponiendo] = useState(false)
  const [motivo, setMotivo] = useState<string>()
  const propuestas = usarPropuestas({ a, yo })
  const quien = usarNombre(a.creador, a.nombre) || 'quien creó la alarma'
  const estados = {
    aprobada: 'ya está en el grupo',
    rechazada: 'no esta vez',
    pendiente: `lo decide ${quien}`,
  }

  async function salir() {
    await responder(a.id, yo, 'salio', motivo).then(onCerrar, () =>
      mostrarAviso('No se pudo enviar. Revisa la conexión.'),
    )
  }

  return (
    <>
      {propuestas.length > 0 && (
        <section className="grupo">
          <Etiqueta como="h2">tus propuestas</Etiqueta>
          {propuestas.map(({ uid, nombre, estado }) => (
            <p key={uid}>
              {nombre || 'Hermano'} <span className="nota">{estados[estado]}</span>
            </p>
          ))}
        </section>
      )}
      <div className="lista corta grupo">
        <Fila
          breve
          margen={<UserPlus />}
          nombre="Proponer a un hermano"
          onClick={() => setProponiendo(true)}
        />
      </div>
      {motivo === undefined ? (
        <Boton variante="fallo" ancho onClick={() => setMotivo('')}>
          Salirme de esta alarma
        </Boton>
      ) : (
        <div className="arriba">
          <ConEtiqueta etiqueta="¿Por qué te sales? (breve, opcional)">
            <AreaTexto
              className="gente"
              rows={1}
              maxLength={200}
              value={motivo}
              onChange={({ target }) => setMotivo(target.value)}
            />
          </ConEtiqueta>
          <AyudaSi texto={motivo} />
          <div className="dos arriba">
            <Boton variante="fantasma" onClick={() => setMotivo(undefined)}>
              Volver
            </Boton>
            <Boton onClick={salir}>Salirme</Boton>
          </div>
        </div>
      )}
      {proponiendo && (
        <HojaAlarmaCompartida
          yo={yo}
          alarma={a}
          soloGente="proponer"
          yaPropuestos={propuestas.map(({ uid }) => uid)}
          onCerrar={() => setProponiendo(false)}
          onHecho={() => {
            setProponiendo(false)
            mostrarAviso(`Listo: lo decide ${quien}.`)
          }}
        />
      )}
    </>
  )
}

function AceptarAhora({ a, yo }: PropsGrupo) {
  const aceptar = () =>
    responder(a.id, yo, 'aceptada').catch(() => mostrarAviso('No se pudo enviar. Revisa la conexión.'))
  return (
    <Boton variante="fuerte" ancho className="arriba" onClick={aceptar}>
      Aceptarla ahora
    </Boton>
  )
}
