/*
 * Shows the members of one non-private community at a time and lets a moderator remove them, name
 * them moderator or change their permissions. The lists of all those communities arrive in a
 * single load, keyed by id, so switching community only picks another list already in hand. A
 * removal goes to the server first, then edits the loaded lists and drops the stored answer about
 * removed people, which the section at the foot reads. The page keeps only the uid of whoever's
 * permissions are open, and looks up the moderator again on each render.
 */
import { useState } from 'react'
import { PerfilDeHermano } from '../../personas/actividad/PerfilDeHermano.tsx'
import type { Moderador } from '../../personas/cuenta/moderadores.ts'
import { nombreDelRol } from '../../personas/cuenta/roles.ts'
import { ActoConPersona } from '../../personas/pantallaCuenta/hermanos/ActoConPersona.tsx'
import { FilaHermano } from '../../personas/pantallaCuenta/hermanos/FilaHermano.tsx'
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { PorTandas } from '../../shell/cargar/PorTandas.tsx'
import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import {
  COMUNIDADES,
  comunidadDe,
  type DefinicionComunidad,
  esPrivada,
  type IdComunidad,
} from '../../shell/comunidades.ts'
import { fechaCorta } from '../../shell/hace.ts'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import {
  dejarVolver,
  listarMiembros,
  listarQuitados,
  type Miembro,
  quitarMiembro,
} from '../comunidades/membresia.ts'
import { HojaPermisos } from './EditorPermisos.tsx'
import { Quitados } from './Quitados.tsx'
import { porQueNoSeNombro, usarModeradores } from './usarModeradores.ts'

/** A la privada se entra por su lista de invitados. */
const CON_MIEMBROS = COMUNIDADES.filter(comunidad => !esPrivada(comunidad))

/** Quiénes son de cada comunidad. Quien lleva la aplicación elige aquí quién le ayuda, y en qué. */
export function Miembros({ onCerrar }: { onCerrar: () => void }) {
  const [comunidad, setComunidad] = useState(CON_MIEMBROS[0])
  const [perfil, setPerfil] = useState<string>()
  // Holds a uid and not the moderator, so the sheet gets the current entry from `modera`. If that
  // uid is not among the moderators, nothing opens.
  const [conPermisos, setConPermisos] = useState<string>()
  const { valor, fase, repetir, cambiar } = usarCarga(traerMiembros, [])
  const { modera } = usarModeradores()
  // Undefined until the load brings a value. An empty list is what shows that nobody has joined,
  // so the two must stay distinct.
  const lista = valor?.[comunidad.id]
  const suFicha = (uid?: string) => modera?.moderadores.find(moderador => moderador.uid === uid)
  const abierto = suFicha(conPermisos)

  // Names by `usuario` but opens the permissions by uid. If naming fails, the sheet is not opened
  // and the reason is shown with the person's name.
  async function nombrar({ uid, nombre, usuario }: Pick<Miembro, 'uid' | 'nombre' | 'usuario'>) {
    try {
      await modera?.nombrar(usuario)
      setConPermisos(uid)
    } catch (error) {
      mostrarAviso(`${nombre}: ${porQueNoSeNombro(error)}`)
    }
  }

  // Nothing changes if the confirmation is declined, and the lists stay as they were if the server
  // call fails.
  async function quitar(
    { uid, nombre }: Pick<Miembro, 'uid' | 'nombre'>,
    { id, nombre: suNombre }: DefinicionComunidad,
  ) {
    const texto = `¿Quitar a ${nombre || 'esta persona'} de «${suNombre}»?\n\nYa no leerá lo que se dicen ni entrará en la sala, y su teléfono no sonará. Sale también de sus células, y allí lo leen los demás. Podrás dejarle volver a la comunidad.`
    if (!(await pedirConfirmacion(texto, { si: 'Quitar' }))) return
    try {
      await quitarMiembro(id, uid)
      // The counter beside each community comes from these same lists, so with 12 members it falls
      // to 11 together with the row.
      cambiar(listas => ({ ...listas, [id]: listas[id].filter(otro => otro.uid !== uid) }))
      // `QuitadosDe` reads through this same question. Without forgetting the answer, the person
      // just removed could be absent from the section below.
      losQuitados.olvidar(id)
    } catch {
      mostrarAviso('No se pudo. Mira tu conexión y vuelve a probar.')
    }
  }

  return (
    <PaginaConVuelta titulo="Miembros de las comunidades" volverA="Juntos" alCerrar={onCerrar}>
      <div className="arriba">
        <Opciones
          nombre="De qué comunidad"
          opciones={CON_MIEMBROS.map(({ id, nombre }) => ({
            valor: id,
            texto: `${nombre} · ${valor?.[id].length ?? '…'}`,
          }))}
          valor={comunidad.id}
          alElegir={id => setComunidad(comunidadDe(id))}
        />
      </div>
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>No se pudo cargar.</Perdido>
      )}
      {fase === 'cargando' && <Espera />}
      {lista?.length === 0 && <p className="arriba">Todavía no se ha unido nadie.</p>}
      <ul className="lista mt-4 [--spacing-margen:60px]">
        <PorTandas key={comunidad.id} lista={lista ?? []} final="li">
          {persona => {
            const { uid, nombre, usuario, desde } = persona
            // Decides what the row offers: the owner gets no button, another moderator gets only
            // the permissions, and anyone else can be removed. Naming also needs a non-empty
            // `usuario`.
            const ficha = suFicha(uid)
            return (
              <FilaHermano
                key={uid}
                amigo={{ uid, usuario, nombre: nombre || '(sin nombre)' }}
                ademas={[ficha && distintivo(ficha), miembroDesde(desde)].filter(Boolean).join(' · ')}
                onAbrir={setPerfil}
              >
                <span className="grid justify-items-end">
                  {ficha && !ficha.dueno && (
                    <button type="button" className="acto toque" onClick={() => setConPermisos(uid)}>
                      Permisos<span className="oculto"> de {nombre}</span>
                    </button>
                  )}
                  {modera && !ficha && usuario && (
                    <ActoConPersona nombre={nombre} hacer={() => nombrar(persona)}>
                      Hacer moderador
                    </ActoConPersona>
                  )}
                  {modera && !ficha && (
                    <ActoConPersona nombre={nombre} hacer={() => quitar(persona, comunidad)}>
                      Quitar
                    </ActoConPersona>
                  )}
                </span>
              </FilaHermano>
            )
          }}
        </PorTandas>
      </ul>
      {modera && <QuitadosDe comunidad={comunidad.id} />}
      {perfil && <PerfilDeHermano uid={perfil} onCerrar={() => setPerfil(undefined)} />}
      {modera && abierto && (
        <HojaPermisos
          moderador={abierto}
          dar={modera.dar}
          quitar={modera.quitar}
          alCerrar={() => setConPermisos(undefined)}
        />
      )}
    </PaginaConVuelta>
  )
}

/** Los últimos que llegaron, delante. */
async function traerMiembros() {
  // If one list fails the whole load fails, and the page offers a retry instead of showing some
  // communities without their people.
  const listas = await Promise.all(CON_MIEMBROS.map(({ id }) => listarMiembros(id)))
  // Results keep the order of `CON_MIEMBROS`, so index `i` joins each id to its list. A `desde` of
  // 0 sorts last.
  return Object.fromEntries(
    CON_MIEMBROS.map(({ id }, i) => [id, listas[i].toSorted((uno, otro) => otro.desde - uno.desde)]),
  )
}

/**
 * Lives outside the components because `quitar` clears it and `QuitadosDe` reads it.
 */
const losQuitados = pregunta((comunidad: IdComunidad) => listarQuitados(comunidad), { dura: 2000 })

function QuitadosDe({ comunidad }: { comunidad: IdComunidad }) {
  const { valor: uids = [] } = usarPregunta(losQuitados, comunidad)
  // Builds the change handed to `mientras` along with the pending promise: `sin('a')` turns ['a',
  // 'b'] into ['b'].
  const sin = (uid: string) => (todos: string[]) => todos.filter(otro => otro !== uid)
  return (
    <Quitados
      uids={uids}
      queLeToca={
        comunidadDe(comunidad).entrada === 'solicitud'
          ? 'tiene que pedir entrar en Juntos, y tú lo apruebas.'
          : 'tiene que tocar «Unirme» en Juntos.'
      }
      dejarVolver={uid => losQuitados.mientras(dejarVolver(comunidad, uid), sin(uid), comunidad)}
    />
  )
}

const distintivo = ({ dueno, rol }: Moderador) => (dueno ? 'Dueño' : nombreDelRol(rol))

/**
 * Counts full spans of 24 hours, not calendar dates: 36 hours give 1.5, floored to 1, so «ayer».
 * At 29 it still says «hace 29 d», and from 30 it gives the date.
 */
function miembroDesde(momento: number): string {
  // Without a moment it returns an empty text, which the row filters out so that no separator is
  // left hanging.
  if (!momento) return ''
  const dias = Math.floor((Date.now() - momento) / 86_400_000)
  if (dias <= 0) return 'hoy'
  if (dias === 1) return 'ayer'
  return dias < 30 ? `hace ${dias} d` : fechaCorta(momento)
}
