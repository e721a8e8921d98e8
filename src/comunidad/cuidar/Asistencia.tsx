import ChevronLeft from 'lucide-react/icons/chevron-left'
import ChevronRight from 'lucide-react/icons/chevron-right'
import { useMemo, useState } from 'react'
import { PerfilDeHermano } from '../../personas/actividad/PerfilDeHermano.tsx'
import {
  diaDeReunion,
  type FilaAsistencia,
  listarAsistencia,
  reiniciarAsistencia,
} from '../../personas/asistencia/asistencia.ts'
import { usarDuenoDentro } from '../../personas/cuenta/moderar.ts'
import { Cifra } from '../../personas/pantallaCuenta/Cifra.tsx'
import { FilaHermano } from '../../personas/pantallaCuenta/hermanos/FilaHermano.tsx'
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { PorTandas } from '../../shell/cargar/PorTandas.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { copiar } from '../../shell/compartir/compartir.ts'
import { conFirma } from '../../shell/compartir/firma.ts'
import { chatDeWhatsapp } from '../../shell/compartir/whatsapp.ts'
import { COMUNIDADES, comunidadDe, DEVOCIONAL, esPrivada, type IdComunidad } from '../../shell/comunidades.ts'
import { usarCierres } from '../../shell/estado/cierres.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { comunidadGuardada } from '../comunidades/configuracion.ts'
import { listarMiembros } from '../comunidades/membresia.ts'
import { estadoDeReunion, reunionDe } from '../comunidades/reuniones.ts'
import { mensajeDeSeguimiento } from '../juntos/seguimiento.ts'
import { apuntarEscrito } from './aQuienEscribir.ts'
import {
  comoSeLlama,
  comoVanHoy,
  empezoEl,
  fechaConMayuscula,
  informeDe,
  type Lector,
  otraReunion,
  textoDelInforme,
} from './informe.ts'

interface Props {
  onCerrar: () => void
  /** Quiénes están en el orden de lectura del devocional. */
  traerLectores: () => Promise<Lector[]>
}

const SE_VEN = 3
const SEGUIDOS: Record<IdComunidad, string> = {
  voz: 'días seguidos viniendo',
  oracion: 'viernes seguidos viniendo',
  semanal: 'lunes seguidos viniendo',
}

/** Quién vino a cada reunión, cómo decírselo al grupo y cómo escribir a quien faltó. */
export function Asistencia({ onCerrar, traerLectores }: Props) {
  const [id, setId] = useState<IdComunidad>(DEVOCIONAL.id)
  const dueno = usarDuenoDentro()
  const suyas = COMUNIDADES.filter(comunidad => dueno || !esPrivada(comunidad))
  const carga = usarCarga(async () => {
    const [asistencia, miembros, lectores] = await Promise.all([
      listarAsistencia(id),
      listarMiembros(id),
      id === DEVOCIONAL.id ? traerLectores().catch(() => []) : [],
    ])
    return { asistencia, miembros, lectores }
  }, [id, traerLectores])

  return (
    <PaginaConVuelta titulo="Asistencia" volverA="Juntos" alCerrar={onCerrar}>
      <div className="mt-2">
        <Opciones
          nombre="De qué comunidad"
          opciones={suyas.map(({ id, nombre }) => ({ valor: id, texto: nombre }))}
          valor={id}
          alElegir={setId}
        />
      </div>
      {carga.fase === 'cargando' && <Espera />}
      {carga.fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: carga.repetir }}>No se pudo cargar.</Perdido>
      )}
      {carga.valor && (
        <DeUnaComunidad key={id} id={id} {...carga.valor} alReiniciar={dueno ? carga.repetir : undefined} />
      )}
    </PaginaConVuelta>
  )
}

interface PropsComunidad {
  id: IdComunidad
  asistencia: FilaAsistencia[]
  miembros: Awaited<ReturnType<typeof listarMiembros>>
  lectores: Lector[]
  /** Sólo quien lleva la aplicación borra rachas. */
  alReiniciar?: () => void
}

function DeUnaComunidad({ id, asistencia, miembros, lectores, alReiniciar }: PropsComunidad) {
  const comunidad = comunidadDe(id)
  const hoy = diaDeReunion(id, new Date())
  const [dia, setDia] = useState(
    () =>
      asistencia
        .map(({ ultimo }) => ultimo)
        .sort()
        .at(-1) || hoy,
  )
  const [todos, setTodos] = useState(false)
  const [perfil, setPerfil] = useState<{ uid: string; mensaje?: string }>()
  const [escritos, setEscritos] = useState<string[]>([])
  const ahora = usarMinuto(ahora => ahora)
  const reunion = reunionDe(comunidad, comunidadGuardada().reuniones, usarCierres())
  const aTiempo = dia === hoy && reunion !== undefined && estadoDeReunion(reunion, ahora).estado !== 'otroDia'
  const informe = informeDe({ dia, empezo: empezoEl(dia, reunion) }, asistencia, miembros, lectores)
  const { vinieron, faltaron, sinRegistrar } = informe
  const texto = textoDelInforme(comunidad, dia, informe, aTiempo)

  async function copiarlo() {
    mostrarAviso((await copiar(texto)) === 'copiado' ? 'Copiado: pégalo en WhatsApp.' : 'No se pudo copiar.')
  }
  async function enviar() {
    if (!(await abrirEnlace(chatDeWhatsapp('', conFirma(texto))))) await copiarlo()
  }
  const irA = (paso: 1 | -1) => otraReunion(dia, paso, hoy, comunidad.dias)
  const flecha = (paso: 1 | -1, nombre: string, Icono: typeof ChevronLeft) => (
    <button
      type="button"
      className="solo toque"
      aria-label={nombre}
      disabled={irA(paso) === dia}
      onClick={() => setDia(irA(paso))}
    >
      <Icono />
    </button>
  )

  return (
    <>
      <div className="-mx-3 mt-4 grid grid-cols-[auto_1fr_auto] items-center text-center">
        {flecha(-1, 'Día anterior', ChevronLeft)}
        <h2 className="titulo" aria-live="polite">
          {fechaConMayuscula(dia)}
        </h2>
        {flecha(1, 'Día siguiente', ChevronRight)}
      </div>
      <dl className="mt-3 mb-5 flex justify-between gap-4">
        <Cifra valor={vinieron.length} etiqueta="se conectaron" />
        <Cifra valor={faltaron.length} etiqueta={aTiempo ? 'aún no se conectan' : 'no se conectaron'} />
        {sinRegistrar.length > 0 && <Cifra valor={sinRegistrar.length} etiqueta="sin registrarse" />}
      </dl>
      <Boton variante="fuerte" ancho onClick={enviar}>
        Enviar por WhatsApp
      </Boton>
      <Boton variante="fantasma" ancho onClick={copiarlo}>
        Copiar
      </Boton>
      {faltaron.length > 0 && !aTiempo && (
        <section className="mt-6">
          <Etiqueta como="h2">no se conectaron</Etiqueta>
          <ul className="lista [--spacing-margen:60px]">
            {faltaron.slice(0, todos ? undefined : SE_VEN).map(persona => {
              const { uid, nombre } = persona
              const ultimo = asistencia.find(otra => otra.uid === uid)?.ultimo
              return (
                <FilaHermano
                  key={uid}
                  amigo={{ uid, nombre: comoSeLlama(persona), usuario: '' }}
                  ademas={ultimo && `último día: ${fechaConMayuscula(ultimo).toLocaleLowerCase('es')}`}
                >
                  <button
                    type="button"
                    className={`acto toque ${escritos.includes(uid) ? 'vivo' : ''}`}
                    aria-description={nombre}
                    onClick={() => {
                      setEscritos([...escritos, uid])
                      setPerfil({ uid, mensaje: mensajeDeSeguimiento(comoSeLlama(persona), uid, dia, hoy) })
                    }}
                  >
                    {escritos.includes(uid) ? '✓ Abierto' : 'Escribirle'}
                  </button>
                </FilaHermano>
              )
            })}
          </ul>
          {faltaron.length > SE_VEN && (
            <button type="button" className="palabra toque" onClick={() => setTodos(!todos)}>
              {todos ? 'Ver menos' : `Ver los ${faltaron.length}`}
            </button>
          )}
        </section>
      )}
      {sinRegistrar.length > 0 && (
        <section className="mt-6">
          <Etiqueta como="h2">aún sin registrarse</Etiqueta>
          <p className="mt-1">{sinRegistrar.join(' · ')}</p>
        </section>
      )}
      <Rachas
        id={id}
        asistencia={asistencia}
        hoy={hoy}
        alTocar={uid => setPerfil({ uid })}
        alReiniciar={alReiniciar}
      />
      {perfil && (
        <PerfilDeHermano
          {...perfil}
          alEnviar={() => apuntarEscrito(perfil.uid)}
          onCerrar={() => setPerfil(undefined)}
        />
      )}
    </>
  )
}

interface PropsRachas extends Pick<PropsComunidad, 'id' | 'asistencia' | 'alReiniciar'> {
  hoy: string
  alTocar: (uid: string) => void
}

function Rachas({ id, asistencia, hoy, alTocar, alReiniciar }: PropsRachas) {
  const [reiniciando, setReiniciando] = useState(false)

  async function reiniciar(gente: FilaAsistencia[]) {
    const quien = gente.length === 1 ? comoSeLlama(gente[0]) : `las ${gente.length} rachas`
    const texto = `¿Reiniciar ${quien}? Se borran sus días, su racha, sus faltas y su mejor racha en esta comunidad. No se puede deshacer.`
    if (!(await pedirConfirmacion(texto))) return
    try {
      for (const { uid } of gente) await reiniciarAsistencia(id, uid)
      mostrarAviso(gente.length === 1 ? 'Racha reiniciada.' : 'Rachas reiniciadas.')
    } catch {
      mostrarAviso('No se pudo reiniciar. Mira tu conexión.')
    }
    alReiniciar?.()
  }

  const comoVan = useMemo(() => comoVanHoy(asistencia, hoy, comunidadDe(id).dias), [asistencia, hoy, id])
  if (asistencia.length === 0) return <p className="arriba">Nadie ha entrado todavía.</p>
  return (
    <section className="mt-6">
      <Etiqueta como="h2">{SEGUIDOS[id]}</Etiqueta>
      <ul className="lista [--spacing-margen:60px]">
        <PorTandas lista={comoVan} final="li">
          {persona => {
            const { uid, racha, faltas, ultimo } = persona
            const detalle = [
              ultimo === hoy && 'vino hoy',
              faltas > 0 && `${faltas} ${faltas === 1 ? 'falta' : 'faltas'} en el último mes`,
            ]
            return (
              <FilaHermano
                key={uid}
                amigo={{ uid, nombre: comoSeLlama(persona), usuario: '' }}
                ademas={detalle.filter(Boolean).join(' · ')}
                onAbrir={alTocar}
              >
                {reiniciando ? (
                  <button type="button" className="acto peligro toque" onClick={() => reiniciar([persona])}>
                    Reiniciar
                  </button>
                ) : (
                  racha > 0 && <span className="acto">{racha}</span>
                )}
              </FilaHermano>
            )
          }}
        </PorTandas>
      </ul>
      {alReiniciar && (
        <button type="button" className="palabra nota toque" onClick={() => setReiniciando(!reiniciando)}>
          {reiniciando ? 'Dejarlas como están' : 'Reiniciar rachas'}
        </button>
      )}
      {reiniciando && asistencia.length > 1 && (
        <Boton variante="fallo" ancho onClick={() => reiniciar(asistencia)}>
          Reiniciar todas
        </Boton>
      )}
    </section>
  )
}
