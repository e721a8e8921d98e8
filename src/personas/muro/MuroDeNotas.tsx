/*
 * Draws the wall of published notes, with its waiting, failure and empty states. usarMuroDeNotas
 * supplies the notes and the actions on them; here only two things are kept: whether the whole
 * list is shown and which note has its options open. On opening, lasPrimeras chooses up to three
 * notes, and a button reveals the rest.
 */
import ChevronDown from 'lucide-react/icons/chevron-down'
import { useState } from 'react'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido, Vacio } from '../../shell/kit/estados.tsx'
import { NotaDelMuro } from './NotaDelMuro.tsx'
import type { NotaMuro } from './notas.ts'
import { usarMuroDeNotas } from './usarMuroDeNotas.ts'

/** Lo que la gente ha publicado de su diario. Se lee también sin cuenta. */
export function MuroDeNotas() {
  // What is left in alTocar is spread over every NotaDelMuro: retirar, denunciar and dejarDeVer. A
  // field added to the hook ends up there too unless it is taken out here.
  const { fase, notas, yo, modera, trayendo, actualizar, enCamino, ...alTocar } = usarMuroDeNotas()
  const [todas, setTodas] = useState(false)
  // A single id for the whole wall, so opening the options of one note closes those of another.
  const [abierta, setAbierta] = useState<string>()
  // Worked out on each render, so when a note is taken down another moves into its place.
  const vistas = todas ? notas : lasPrimeras(notas)

  return (
    <section className="grupo">
      <div className="flex items-center justify-between gap-4">
        <Etiqueta como="h2">lo que escriben los hermanos</Etiqueta>
        <button
          type="button"
          className="palabra toque flex-none text-tenue"
          disabled={trayendo}
          onClick={actualizar}
        >
          actualizar
        </button>
      </div>
      {fase === 'cargando' && <Espera>Un momento…</Espera>}
      {fase === 'fallo' && <Perdido>No se pudo abrir el muro. Mira tu conexión y vuelve a probar.</Perdido>}
      {fase === 'lista' && notas.length === 0 && (
        <Vacio>
          Todavía no hay nada publicado. Puedes ser el primero: escribe en tu diario y toca «publicar».
        </Vacio>
      )}
      <div className="lista [--spacing-margen:60px]">
        {vistas.map(nota => (
          <NotaDelMuro
            key={nota.id}
            nota={nota}
            esMia={nota.uid === yo}
            modera={modera}
            enCamino={enCamino.includes(nota.id)}
            abierta={abierta === nota.id}
            alAbrir={abrir => setAbierta(abrir ? nota.id : undefined)}
            {...alTocar}
          />
        ))}
      </div>
      {notas.length > vistas.length && (
        <button type="button" className="palabra toque" onClick={() => setTodas(true)}>
          Ver {notas.length - vistas.length} más <ChevronDown />
        </button>
      )}
    </section>
  )
}

/** Las tres que se ven al abrirlo: de personas distintas, si las hay. */
function lasPrimeras(notas: NotaMuro[]): NotaMuro[] {
  // Keeps a note only if it is the first with its uid, that is, one for each person.
  const deCadaUno = notas.filter(({ uid }, puesto) => notas.findIndex(nota => nota.uid === uid) === puesto)
  // Everyone's first goes ahead and the rest fill what is missing; the Set drops the repeated
  // objects. With one note from ana and four from leo: ana's, leo's first and leo's second.
  const primeras = [...new Set([...deCadaUno, ...notas])].slice(0, 3)
  // Filtering the original list gives back the order of the wall, which the choice above had
  // altered.
  return notas.filter(nota => primeras.includes(nota))
}
