/*
 * Shows which app version people carry: in a group's foldout, on one person's card and on a page
 * with everyone. The first two load through usarVersiones, which reads one document per person and
 * yields nothing to those who may not moderate reports; the page reads the whole collection at
 * once. Either way the result is a list of people plus the latest version, and queLeFalta compares
 * the two to decide who is behind and what each row says.
 */
import { useState } from 'react'
import { usarPuedoModerar } from '../../personas/cuenta/moderar.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { copiar } from '../../shell/compartir/compartir.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import type { VersionVigente } from '../version/vigente.ts'
import { ENLACE_DESCARGA } from './escribirle.ts'
import { FilaVersion } from './FilaVersion.tsx'
import {
  queLeFalta,
  todasLasVersiones,
  ultimaVersion,
  type VersionDeMiembro,
  versionesDe,
} from './versiones.ts'

interface Persona {
  uid: string
  nombre: string
}
/**
 * Without suya, the person has no version on record or it could not be read, and queLeFalta
 * answers 'no-se'.
 */
interface ConVersion extends Persona {
  suya?: VersionDeMiembro
}
/**
 * vigente is null when the latest version could not be found out; nobody can then be judged up to
 * date.
 */
interface Versiones {
  gente: ConVersion[]
  vigente: VersionVigente | null
}

/** Las de estas personas, para quien lleva los informes; a los demás no se les enseña nada. */
function usarVersiones(gente: Persona[]): Versiones | undefined {
  const puede = usarPuedoModerar('informes')
  // One sorted string stands for the group, so the load depends on who is in it and not on array
  // identity or order: b, a and a, b both give "a,b". The map makes a new array, so sorting leaves
  // gente untouched.
  const quienes = gente
    .map(({ uid }) => uid)
    .sort()
    .join()
  const { valor } = usarCarga(async () => {
    if (!puede) return undefined
    const sinNada = () => new Map<string, VersionDeMiembro>()
    // Each read has its own fallback, so losing one still shows what the other brought.
    return Promise.all([versionesDe(quienes.split(',')).catch(sinNada), ultimaVersion().catch(() => null)])
  }, [puede, quienes])
  if (!valor) return undefined
  const [suyas, vigente] = valor
  // Names come from the current gente and versions from the loaded map, so a changed name shows
  // without loading again.
  return { gente: gente.map(persona => ({ ...persona, suya: suyas.get(persona.uid) })), vigente }
}

/**
 * Counts 'no-se' as behind too. With vigente null that is everyone, which is why callers check
 * vigente before showing a number.
 */
const atrasados = ({ gente, vigente }: Versiones) =>
  gente.filter(({ suya }) => queLeFalta(suya, vigente) !== 'al-dia')

/** Con qué versión va cada uno de un grupo, y cómo decírselo a los que les falta la última. */
export function VersionesDelGrupo({ gente }: { gente: Persona[] }) {
  const versiones = usarVersiones(gente)
  // Covers both someone without permission and a load that has not finished.
  if (!versiones) return null
  const { vigente } = versiones
  const faltan = atrasados(versiones)
  return (
    <Desplegable
      id="versiones-del-grupo"
      titulo="📲 versiones · sólo quien modera"
      resumen={
        vigente && (faltan.length ? cuantosFaltan(faltan.length) : `Todos al día (${vigente.version}) 🙌`)
      }
    >
      <Lista {...versiones} />
      {vigente && faltan.length > 0 && <CopiarLista faltan={faltan} vigente={vigente} />}
      <p className="nota mt-3">
        «¿? versión vieja»: su app es anterior a la 7.19 y todavía no lo dice. «Escribir» abre WhatsApp con el
        mensaje y el enlace ya escritos.
      </p>
    </Desplegable>
  )
}

const cuantosFaltan = (cuantos: number) =>
  cuantos === 1 ? '1 tiene que actualizar' : `${cuantos} tienen que actualizar`

/** Primero, a los que les falta algo. */
function Lista({ gente, vigente }: Versiones) {
  // Both halves keep their incoming order: with only the second of three behind, the order becomes
  // 2, 1, 3. The includes test works by reference, because atrasados returns the same objects it
  // was given.
  const faltan = atrasados({ gente, vigente })
  const enOrden = [...faltan, ...gente.filter(persona => !faltan.includes(persona))]
  return (
    <>
      {!vigente && <Perdido>No se pudo saber cuál es la última versión. Mira tu conexión.</Perdido>}
      <ul className="lista">
        {enOrden.map(({ uid, nombre, suya }) => (
          <li key={uid}>
            <FilaVersion uid={uid} nombre={nombre} suya={suya} vigente={vigente} />
          </li>
        ))}
      </ul>
    </>
  )
}

function CopiarLista({ faltan, vigente }: { faltan: ConVersion[]; vigente: VersionVigente }) {
  // Undefined until the first press, so neither message shows before then.
  const [como, setComo] = useState<'copiado' | 'fallo'>()
  // One bullet per person, then an empty line that sets the download link apart from the names.
  const texto = [
    `Hermanos que deben actualizar Pradelo a la ${vigente.version}:`,
    ...faltan.map(({ nombre }) => `• ${nombre}`),
    '',
    `Abran la app y toquen «Actualizar», o descárguenla aquí: ${ENLACE_DESCARGA}`,
  ].join('\n')
  // The status paragraph stays mounted while empty, so that screen readers announce the text when
  // it appears.
  return (
    <>
      <Boton ancho className="mt-4" onClick={async () => setComo(await copiar(texto))}>
        Copiar la lista
      </Boton>
      <p role="status" className="nota mt-2">
        {como === 'copiado' && 'Copiada: pégala en el chat o léela en el devocional.'}
        {como === 'fallo' && 'No se pudo copiar.'}
      </p>
    </>
  )
}

/** En la ficha de alguien: con qué versión va. */
export function VersionDeHermano({ uid, nombre }: Persona) {
  // A new array on each render does not cause a new load, since usarVersiones depends on the
  // joined uids.
  const versiones = usarVersiones([{ uid, nombre }])
  if (!versiones) return null
  // One person in, one out, so the first element is there even when suya is not.
  const [{ suya }] = versiones.gente
  return (
    <section className="grupo">
      <FilaVersion
        uid={uid}
        nombre={nombre}
        etiqueta={`📲 ${primerNombre(nombre)}`}
        suya={suya}
        vigente={versiones.vigente}
      />
    </section>
  )
}

/** Con qué versión va cada uno de los que usan la aplicación. */
export function VersionesDeTodos({ onCerrar }: { onCerrar: () => void }) {
  return (
    <PaginaConVuelta titulo="Versiones de todos" volverA="Juntos" alCerrar={onCerrar}>
      <div className="arriba">
        <Todas />
      </div>
    </PaginaConVuelta>
  )
}

function Todas() {
  const { valor } = usarCarga(async () => {
    // A failed list becomes an empty one and a failed latest version becomes null, so the page
    // leaves its waiting state in both cases.
    const [todas, vigente] = await Promise.all([
      todasLasVersiones().catch(() => []),
      ultimaVersion().catch(() => null),
    ])
    // The list arrives sorted by persona. That field can be empty, as when the profile could not
    // be read at the time the version was noted.
    const gente = todas.map(suya => ({ uid: suya.uid, nombre: suya.persona || 'Sin nombre', suya }))
    return { gente, vigente }
  }, [])
  if (!valor) return <Espera>Buscando…</Espera>
  // Everyone here has a version on record, so once vigente is known the count holds only people
  // who must update or reinstall.
  const { gente, vigente } = valor
  return (
    <>
      {vigente && (
        <p>
          {atrasados(valor).length} de {gente.length} deben actualizar a la {vigente.version}.
        </p>
      )}
      <Lista {...valor} />
      <p className="nota mt-3">
        Sólo salen quienes abrieron la app desde la 7.19. Quien no sale aquí tiene una versión más vieja.
      </p>
    </>
  )
}
