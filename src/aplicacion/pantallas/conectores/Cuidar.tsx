/*
 * Draws the page for those who look after others out of one table, `CUIDADOS`, whose entries say
 * who may see them, what waits there and what they open. Each render crosses that table with the
 * person's permissions, the pending counts and the tasks from `usarLoQueToca`. The first task goes
 * on top, then pending things that are not tasks, then the index by groups. Tasks and pending rows
 * open their page through `abierto`, while index entries receive the page component directly.
 */
import { type ComponentType, useState } from 'react'
import { faltanTelefonos } from '../../../comunidad/ayuda/contactos.ts'
import { PanelSolicitudes } from '../../../comunidad/comunidades/PanelSolicitudes.tsx'
import { PidenAyuda } from '../../../mantenimiento/buzon/PidenAyuda.tsx'
import { usarDuenoDentro, usarMisPermisos } from '../../../personas/cuenta/moderar.ts'
import type { Permiso } from '../../../personas/cuenta/permisos.ts'
import { PaginaConVuelta } from '../../../shell/capas/PaginaConVuelta.tsx'
import { type QueEspera, usarSesion } from '../../../shell/estado/sesion.ts'
import { Fila } from '../../../shell/kit/Fila.tsx'
import { EntradaDeIndice, Indice, Palabra } from '../../../shell/kit/Indice.tsx'
import { aparte } from '../../../shell/pantallas/aparte.tsx'
import { LoPrimero } from './LoPrimero.tsx'
import { type QueToca, usarLoQueToca } from './usarLoQueToca.ts'

/**
 * An entry needs `Pagina` or `ir`: with neither, the index draws nothing for it. If it had both,
 * the index would use the page and the pending row would use `ir`.
 */
interface Cuidado {
  nombre: string
  /** Cómo empieza y cómo sigue su nombre entero: sólo se oye. */
  empieza?: string
  sigue?: string
  /** Lo que hace falta para verlo; sin esto, llevar la aplicación. */
  permiso?: Permiso
  /** Lo que se decide ahí. */
  espera?: QueEspera
  /** Lo que se hace ahí, que puede ser lo primero. */
  toca?: QueToca
  alCerrar?: () => void
  Pagina?: ComponentType<{ onCerrar: () => void }>
  /** Lo que se hace en otra pantalla, en vez de en una página suya. */
  ir?: () => void
}

const EntradaGrabaciones = aparte(
  async () => (await import('../../../grabaciones/telefono/ListaGrabaciones.tsx')).EntradaGrabaciones,
  () => null,
)

/** Lo que se hace por los demás fuera de la sala, cada cosa en su página. */
const CUIDADOS: Record<'reunion' | 'mi gente' | 'cuidar la casa', Cuidado[]> = {
  reunion: [
    {
      nombre: 'El devocional',
      permiso: 'sala',
      toca: 'texto',
      Pagina: aparte(async () => (await import('./PegarElQueToca.tsx')).PegarElQueToca),
    },
    {
      nombre: 'Orden de lectura',
      permiso: 'miembros',
      Pagina: aparte(async () => (await import('../../../devocional/rueda/EditorRueda.tsx')).EditorRueda),
    },
    {
      nombre: 'La llamada de las 5',
      permiso: 'llamar',
      Pagina: aparte(
        async () => (await import('../../../comunidad/llamada/PanelLlamada5.tsx')).PanelLlamada5,
      ),
    },
  ],
  'mi gente': [
    {
      nombre: 'Cómo está tu gente',
      permiso: 'miembros',
      toca: 'escribir',
      Pagina: aparte(async () => (await import('../../../comunidad/cuidar/ComoEstan.tsx')).ComoEstan),
    },
    {
      nombre: 'Asistencia',
      permiso: 'miembros',
      Pagina: aparte(async () => {
        // The loader has to end in a component, so it brings both modules at once and returns a
        // wrapper that gives `Asistencia` its way of fetching the readers.
        const [{ Asistencia }, { leerOrden }] = await Promise.all([
          import('../../../comunidad/cuidar/Asistencia.tsx'),
          import('../../../devocional/orden.ts'),
        ])
        // A missing reading order becomes an empty list, so `Asistencia` does not have to handle
        // null.
        const traerLectores = async () => (await leerOrden())?.lista ?? []
        return ({ onCerrar }) => <Asistencia onCerrar={onCerrar} traerLectores={traerLectores} />
      }),
    },
    {
      nombre: 'Miembros',
      sigue: 'de las comunidades',
      permiso: 'miembros',
      Pagina: aparte(async () => (await import('../../../comunidad/cuidar/Miembros.tsx')).Miembros),
    },
    {
      nombre: 'Células',
      permiso: 'crear',
      Pagina: aparte(async () => (await import('../../../comunidad/celulas/AdminCelulas.tsx')).AdminCelulas),
    },
    {
      nombre: 'Mentores y discípulos',
      permiso: 'crear',
      Pagina: aparte(
        async () => (await import('../../../comunidad/discipulados/AdminDiscipulado.tsx')).AdminDiscipulado,
      ),
    },
    {
      nombre: 'Invitados',
      sigue: 'a la reunión semanal',
      Pagina: aparte(async () => (await import('../../../comunidad/cuidar/Invitados.tsx')).Invitados),
    },
    {
      nombre: 'Solicitudes',
      sigue: 'para entrar a la sala',
      espera: 'entradas',
      toca: 'entrar',
      // Written in place, without `aparte`: the requests panel is imported with this module.
      Pagina: ({ onCerrar }) => (
        <PaginaConVuelta titulo="Solicitudes para entrar a la sala" volverA="Juntos" alCerrar={onCerrar}>
          <PanelSolicitudes />
        </PaginaConVuelta>
      ),
    },
    {
      nombre: 'Directorio',
      Pagina: aparte(
        async () => (await import('../../../comunidad/cumples/PegarDirectorio.tsx')).PegarDirectorio,
      ),
    },
  ],
  'cuidar la casa': [
    {
      nombre: 'Teléfonos de ayuda',
      toca: 'telefonos',
      // The page may just have changed the phone numbers, so what `faltanTelefonos` held is
      // dropped on closing.
      alCerrar: () => faltanTelefonos.olvidar(),
      Pagina: aparte(
        async () => (await import('../../../comunidad/ayuda/PonerTelefonos.tsx')).PonerTelefonos,
      ),
    },
    {
      empieza: 'Registro de',
      nombre: 'moderadores',
      espera: 'moderadores',
      Pagina: aparte(
        async () =>
          (await import('../../../comunidad/postulaciones/PanelPostulaciones.tsx')).PanelPostulaciones,
      ),
    },
    {
      empieza: 'Moderadores y',
      nombre: 'permisos',
      Pagina: aparte(
        async () =>
          (await import('../../../paneles/vistas/moderadores/PanelModeradores.tsx')).PaginaModeradores,
      ),
    },
    {
      nombre: 'Restaurar rachas',
      espera: 'rachas',
      Pagina: aparte(
        async () => (await import('../../../comunidad/cuidar/Restauraciones.tsx')).Restauraciones,
      ),
    },
    {
      nombre: 'Notas denunciadas',
      permiso: 'borrar',
      espera: 'denuncias',
      Pagina: aparte(async () => (await import('../../../personas/muro/PanelDenuncias.tsx')).PanelDenuncias),
    },
    {
      nombre: 'Comentarios de la escuela',
      espera: 'escuela',
      // With no `Pagina`, this entry is drawn as a plain word in the index, and its pending row
      // calls this function instead of setting `abierto`.
      ir: async () => (await import('../../../paneles/pantalla/sitio.ts')).abrirPanel('escuela'),
    },
    {
      nombre: 'Menores de 18',
      Pagina: aparte(async () => (await import('../../../comunidad/cuidar/Menores.tsx')).Menores),
    },
    {
      nombre: 'Versiones',
      sigue: 'de todos',
      permiso: 'informes',
      Pagina: aparte(
        async () => (await import('../../../mantenimiento/miembros/Versiones.tsx')).VersionesDeTodos,
      ),
    },
  ],
}

/**
 * Keeps the order of the table, which is also the order of the pending rows. Opening a task looks
 * for the first entry with its `toca`, so two entries must not share one.
 */
const TODOS = Object.values(CUIDADOS).flat()

/** La página de quien cuida de los demás: una cosa que hacer, y el índice de las demás. */
export function Cuidar() {
  const permisos = usarMisPermisos()
  // Ownership is told by `usarDuenoDentro` returning anything other than undefined.
  const esDueno = usarDuenoDentro() !== undefined
  const porAtender = usarSesion(({ porAtender }) => porAtender)
  const { primero, luego, cuando } = usarLoQueToca()
  // Keeps the whole entry and not just its page, so that its `alCerrar` is at hand on closing.
  const [abierto, setAbierto] = useState<Cuidado>()

  // An entry with a permission looks at that permission alone, and being the owner does not count
  // here. "Miembros" needs `permisos.miembros`, while "Invitados", which names none, needs
  // `esDueno`. While the permissions have no value, entries that ask for one stay out.
  const esSuyo = ({ permiso }: Cuidado) => (permiso ? permisos?.[permiso] : esDueno)
  // An entry that decides nothing counts as 0, so it cannot reach the pending rows.
  const cuantosEn = ({ espera }: Cuidado) => (espera ? porAtender[espera] : 0)
  /** Lo que cuenta el número de ⚙ y no va en «Lo primero». */
  const porRevisar = TODOS.filter(cuidado => esSuyo(cuidado) && !cuidado.toca && cuantosEn(cuidado) > 0)

  /** Lo que ya está arriba no se señala otra vez. */
  function loQueEspera(cuidado: Cuidado) {
    // Entries without `toca` leave here because their pending count already has a row above. Take
    // "Solicitudes", whose `toca` is `entrar`, with 3 waiting: it is marked "3 por revisar" if the
    // first task is `texto`, and not marked if the first task is `entrar`.
    if (!cuidado.toca || cuidado.toca === primero?.que) return false
    const cuantos = cuantosEn(cuidado)
    if (cuantos > 0) return `${cuantos} por revisar`
    // With nothing to count, a task still in the queue gives the word 'espera', and one that is
    // not gives false.
    return luego.some(({ que }) => que === cuidado.toca) && 'espera'
  }

  return (
    <>
      <PidenAyuda />
      {primero && (
        <LoPrimero
          primero={primero}
          luego={luego}
          abrir={que => setAbierto(TODOS.find(({ toca }) => toca === que))}
        />
      )}
      {porRevisar.length > 0 && (
        <section aria-label="Por revisar" className="lista -mt-3 mb-3 [--spacing-margen:0px]">
          {porRevisar.map(cuidado => (
            <Fila
              key={cuidado.nombre}
              breve
              nombre={[cuidado.empieza, cuidado.nombre].filter(Boolean).join(' ')}
              acto={`${cuantosEn(cuidado)} por revisar`}
              onClick={cuidado.ir ?? (() => setAbierto(cuidado))}
            />
          ))}
        </section>
      )}
      {Object.entries(CUIDADOS).map(([grupo, cuidados]) => {
        const suyos = cuidados.filter(esSuyo)
        // Compared by reference, which works because `Object.entries` hands back the same arrays
        // the table holds.
        const esLaCasa = cuidados === CUIDADOS['cuidar la casa']
        // This group stays even without entries of the person's own, because the recordings entry
        // hangs from it.
        if (suyos.length === 0 && !esLaCasa) return null
        return (
          <Indice key={grupo} nombre={grupo === 'reunion' ? cuando : grupo}>
            {suyos.map(cuidado => {
              const { nombre, ir, Pagina, toca } = cuidado
              const sigue = toca === 'texto' ? `de ${cuando}` : cuidado.sigue
              // The last two keys must come after the spread. `espera` stops being the name of a
              // count, such as `entradas`, and becomes the mark to show or false.
              const palabra = { ...cuidado, sigue, espera: loQueEspera(cuidado) }
              if (Pagina) return <EntradaDeIndice key={nombre} {...palabra} Pagina={Pagina} />
              return ir && <Palabra key={nombre} {...palabra} onClick={ir} />
            })}
            {esLaCasa && <EntradaGrabaciones />}
          </Indice>
        )
      })}
      {abierto?.Pagina && (
        <abierto.Pagina
          onCerrar={() => {
            // Clearing the state does not change the `abierto` this function captured, so the
            // closed entry's `alCerrar` can still be called afterwards.
            setAbierto(undefined)
            abierto.alCerrar?.()
          }}
        />
      )}
    </>
  )
}
